import type { Creature } from './creature';
import { buildExclusivePet } from './exclusive/exclusive_pets';
import { buildPetPlaceholder } from './placeholder';

/** A creature of any kind, at once: first made of boxes, then of its model. Its name hangs over it. */
export function buildPet(id: string, noLabel = false): Creature {
  return buildExclusivePet(id) ?? buildPetPlaceholder(id, noLabel);
}

import type { Creature } from './creature';
import { buildPetPlaceholder } from './placeholder';

/** A creature of any kind, at once: first made of boxes, then of its model. Its name hangs over it. */
export function buildPet(id: string, noLabel = false): Creature {
  return buildPetPlaceholder(id, noLabel);
}

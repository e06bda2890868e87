import type { CompanionId } from '../../../common/goods/companions';
import type { CritterId } from '../../../common/goods/critters';
import { byId } from '../../../common/records';
import { attachPetModel } from './attach';
import type { Creature } from './creature';
import { buildExclusivePet } from './exclusive/exclusive_pets';
import { type CreatureDef, PET_MODELS } from './looks';
import { buildPetPlaceholder } from './placeholder';

const defs = byId<CompanionId | CritterId, CreatureDef>(PET_MODELS);

/** A creature of any kind, at once: first made of boxes, then of its model. Its name hangs over it. */
export function buildPet(id: string, noLabel = false): Creature {
  const giant = buildExclusivePet(id);
  if (giant) return giant;
  const pet = buildPetPlaceholder(id, noLabel);
  const def = defs.get(id);
  return def ? attachPetModel(pet, def, id) : pet;
}

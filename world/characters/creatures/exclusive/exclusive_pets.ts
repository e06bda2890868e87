import { byId } from '../../../../common/records';
import { kidUpdate } from '../../motion';
import { buildArchangel } from './archangel';
import type { ExclusivePet } from './exclusive_pet';
import { buildGiraffe } from './giraffe';
import { buildMammoth } from './mammoth';
import { buildWhale } from './whale';

/** The giants of the pet farm. */
const GIANTS = {
  whale: buildWhale,
  mammoth: buildMammoth,
  giraffe: buildGiraffe,
  archangel: buildArchangel,
};
export type GiantId = keyof typeof GIANTS;
const builders = byId<GiantId, () => ExclusivePet>(GIANTS);

/** All that were built, until they have been out of the scene for so many frames. */
export const exclusiveModels: ExclusivePet[] = [];
const FORGOTTEN_AFTER = 600;

export function buildExclusivePet(id: string): ExclusivePet | null {
  const pet = builders.get(id)?.() ?? null;
  if (pet) exclusiveModels.push(pet);
  return pet;
}

/** They move and pulse in step with the world's clock. */
export function tickExclusiveModels(t: number, dt: number): void {
  for (let i = exclusiveModels.length - 1; i >= 0; i--) {
    const pet = exclusiveModels[i]!;
    const { exc, dead = 0 } = pet.userData;
    if (!pet.parent) {
      pet.userData.dead = dead + 1;
      if (dead >= FORGOTTEN_AFTER) exclusiveModels.splice(i, 1);
      continue;
    }
    pet.userData.dead = 0;
    exc.tk(t);
    if (exc.kid && dt !== 0) kidUpdate(exc.kid, dt);
    exc.h.material.opacity = exc.base + 0.12 * Math.sin(2.4 * t);
  }
}

import type { PerkId } from '../../common/goods/perks';
import { powerOf } from '../../common/goods/worn_powers';
import { readWorldLook, type WorldLook } from '../../common/world_look';

/** Who plays here, as the main page told it: the hero with all it wears and owns, and the name that others see. */
export type OwnProfile = WorldLook & { name: string };

export let ME: OwnProfile = newProfile();

export function newProfile(): OwnProfile {
  return { ...(readWorldLook({}) as WorldLook), name: 'Игрок' };
}

export function setMe(profile: OwnProfile): void {
  ME = profile;
}

/** A perk is bought, or comes with something worn. */
export function hasPerk(id: PerkId): boolean {
  const { perks, outfit } = ME;
  const worn = (item: string | undefined) => powerOf(item).perks?.includes(id) ?? false;
  return perks.includes(id) || worn(outfit.back) || worn(outfit.neck);
}

/*
 * Turns the open profile into the WorldLook that the world is given. Its lists and objects are new
 * ones, so adding to them there doesn't reach the record, and what a profile lacks becomes an
 * empty list, zero, null or a default.
 */
import { COMPANIONS } from '../../common/goods/companions';
import type { WorldLook } from '../../common/world_look';
import { tempSweep } from './loans';
import { S } from './profile';

/** The child's hero as the world shows it. Everything is a copy. */
export function worldLook(): WorldLook {
  // Comes first, so that the copies show the profile as the sweep leaves it.
  tempSweep();
  const look = S.look ?? {};
  const { run = 0, jump = 0, stealth = 0 } = S.csk ?? {};
  return {
    hero: S.hero ?? 'bunny',
    outfit: { ...S.outfit, ...(Object.keys(look).length > 0 && { look: { ...look } }) },
    skin: S.skin ?? null,
    perks: [...(S.perks ?? [])],
    x2: S.boosts?.x2 ?? 0,
    companion: S.companion ?? null,
    comps: (S.compsOwned ?? []).map(id => [id, COMPANIONS.find(row => row.id === id)?.n ?? id]),
    blocks: [...(S.blocksOwned ?? [])],
    gear: ['axe', ...(S.gear ?? [])],
    csk: { run, jump, stealth },
    furn: [...(S.furn ?? [])],
    furnStock: { ...S.furnStock },
    medals: Math.trunc(S.carrots),
  };
}

/** The name that other players see. */
export const pubName = (): string => S.pubName || S.name;

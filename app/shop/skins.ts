import { SKIN_G, SKIN_KEYS, SKINS } from '../../common/goods/skins';
import type { Look } from '../../common/look';
import { owns } from '../core/possessions';
import { type ProfileState, S } from '../core/profile';

/** The look without what belongs to a skin. */
export function withoutSkin(look: Look = {}): Look {
  const rest = { ...look };
  for (const key of SKIN_KEYS) delete rest[key];
  return rest;
}

/** Puts a skin on. Its hat takes the place of an accessory on the head. Does not save. */
export function applySkin(id: string): void {
  const skin = SKINS.find(row => row.id === id);
  if (!skin) return;
  S.skin = id;
  S.look = { ...withoutSkin(S.look), ...skin.look };
  if (!skin.look.hat) return;
  const { hat: _, ...outfit } = S.outfit;
  S.outfit = outfit;
}

/** Takes the skin off, and with it the clothes of its keys. Does not save. */
export function clearSkin(): void {
  S.skin = null;
  S.look = withoutSkin(S.look);
}

/** Is the skin made for this hero and child, or theirs already? */
export function skinFits(id: string, record: ProfileState): boolean {
  const tag = SKIN_G.get(id);
  const { hero, gender, skin } = record;
  return (
    !tag ||
    (hero ?? 'bunny') === 'bunny' ||
    !gender ||
    tag === gender ||
    skin === id ||
    owns(record, 'skins', id)
  );
}

import { SKIN_LOOKS } from '../../../common/goods/skin_looks';
import type { Look } from '../../../common/look';
import type { ProfileState } from './record';

/** Accessories of the first shop that are clothes today: id, wardrobe category, outfit slot. */
const LEGACY_CLOTHES = [
  ['cap', 'hat', 'hat'],
  ['bow', 'hat', 'hat'],
  ['boots', 'shoes', 'feet'],
  ['sneakers', 'shoes', 'feet'],
] as const;

const looks: ReadonlyMap<string, Look> = new Map(Object.entries(SKIN_LOOKS));

/** Brings the shop records of earlier versions up to date, in place. A record that went through stays as it is. */
export function migrateShop(record: ProfileState): ProfileState {
  try {
    record.wardrobe ??= [];
    record.look ??= {};
    record.outfit ??= {};
    const owned = record.owned ?? [];
    for (const [id, category, slot] of LEGACY_CLOTHES) {
      const item = `${category}:${id}`;
      if (owned.includes(id) && !record.wardrobe.includes(item)) record.wardrobe.push(item);
      if (record.outfit[slot] === id) {
        delete record.outfit[slot];
        record.look[category] = id;
      }
    }
    record.owned = owned.filter(id => !LEGACY_CLOTHES.some(([legacy]) => legacy === id));
    record.furnStock ??= Object.fromEntries((record.furn ?? []).map(id => [id, 1]));
    if (record.skin && record.skinMig !== 1) {
      const look = looks.get(record.skin);
      record.skinMig = 1;
      if (look && Object.keys(record.look).length === 0) Object.assign(record.look, look);
    }
  } catch {
    // What was upgraded so far is kept.
  }
  return record;
}

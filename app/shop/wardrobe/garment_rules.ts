import { type GarmentCategory, WR, WR_BASE } from '../../../common/goods/garments';
import type { HeroId } from '../../../common/heroes';
import { S } from '../../core/profile';

/** How the profile names a bought garment. */
export const garmentKey = (category: GarmentCategory, id: string): string => `${category}:${id}`;

export const garmentOf = (category: GarmentCategory, id: string) =>
  WR[category].items.find(item => item.id === id);

/** May the child wear it without buying? What isn't sold, such as the ears of a whole outfit, counts as owned. */
export function wrOwned(hero: HeroId, category: GarmentCategory, id: string): boolean {
  const garment = garmentOf(category, id);
  return (
    !garment?.p || WR_BASE[hero][category] === id || (S.wardrobe?.includes(garmentKey(category, id)) ?? false)
  );
}

/** Is it offered to this child? What is worn is never hidden. */
export function wrFits(hero: HeroId, category: GarmentCategory, id: string, worn: boolean): boolean {
  const gender = garmentOf(category, id)?.g;
  return (
    !gender || hero === 'bunny' || !S.gender || gender === S.gender || worn || WR_BASE[hero][category] === id
  );
}

import { solid } from '../core/blocks';
import { W } from '../core/world_record';
import { flatDistance, type Ground, point } from './builder';

type Accept = (x: number, z: number) => boolean;

const FLOWER_COLORS = ['#F25C9A', '#FFC93C', '#FFFFFF', '#8A5CD1'] as const;

/** Crystals float this high over their ground block. */
export const CRYSTAL_LIFT = 1.9;

/** Adds up to `count` crystal spots, well apart. Found crystals are saved by their order. */
export function scatterCrystals(
  random: () => number,
  size: number,
  count: number,
  accept: Accept,
  ground: Ground,
): void {
  let placed = 0;
  for (let attempt = 0; attempt < 900 && placed < count; attempt++) {
    const x = 4 + Math.floor(random() * (size - 8));
    const z = 4 + Math.floor(random() * (size - 8));
    const y = ground(x, z);
    if (!accept(x, z) || solid.hasAt(x, y + 1, z) || solid.hasAt(x, y + 2, z)) continue;
    if (W.crystalSpots.some(spot => flatDistance(spot.x, spot.z, x, z) < 8)) continue;
    W.crystalSpots.push(point(x, y + CRYSTAL_LIFT, z));
    placed++;
  }
}

export function scatterFlowers(random: () => number, size: number, accept: Accept, ground: Ground): void {
  for (let attempt = 0; attempt < 90; attempt++) {
    const x = Math.floor(random() * size);
    const z = Math.floor(random() * size);
    const y = ground(x, z) + 1;
    if (!accept(x, z) || solid.hasAt(x, y, z)) continue;
    W.decor.push({ t: 'flower', x, y, z, c: FLOWER_COLORS[attempt % 4] as string });
  }
}

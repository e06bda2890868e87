import { setBlock } from '../core/blocks';
import { column } from './builder';

const SPECTATORS = ['baseR', 'baseY', 'baseB', 'baseG', 'candyB', 'cloudB', 'crystalB'] as const;

/** A seat in a row of rising stands, counted from 0, and by chance somebody on it. */
export function buildSeat(x: number, z: number, row: number, random: () => number, chance: number): void {
  setBlock(x, 2 + row, z, 'plank');
  column(x, 2, 1 + row, z, 'plank2');
  if (random() < chance)
    setBlock(x, 3 + row, z, SPECTATORS[Math.floor(random() * SPECTATORS.length)] as string);
}

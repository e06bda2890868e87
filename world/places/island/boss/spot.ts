/*
 * Searches the rings around the spawn from 9 to 15 blocks out and returns the first column with
 * level surroundings, so a nearer ring wins over a farther one. If no column passes, it returns a
 * point 10 blocks from the spawn at the spawn's height, without testing it.
 */
import { topBlockAt } from '../../../core/blocks';
import { type Point, W } from '../../../core/world_record';

const RINGS = [9, 11, 13, 15] as const;
const DIRECTIONS = 16;
/** The cloud island is no ground. */
const HIGHEST = 40;
/**
 * A column where no block is found counts as -1 and so fails this bound too.
 */
const LOWEST = 2;

const top = (x: number, z: number) => topBlockAt(x, z, HIGHEST)?.y ?? -1;

/** Where a boss can land: the nearest place around the start that is level. */
export function bossSpot(): Point {
  const { x: startX, y, z: startZ } = W.spawn;
  for (const radius of RINGS) {
    for (let k = 0; k < DIRECTIONS; k++) {
      const angle = (2 * Math.PI * k) / DIRECTIONS;
      const x = Math.round(startX + Math.cos(angle) * radius);
      const z = Math.round(startZ + Math.sin(angle) * radius);
      const height = top(x, z);
      if (height >= LOWEST && isLevel(x, z, height)) return { x, y: height + 0.5, z };
    }
  }
  return { x: startX, y, z: startZ - 10 };
}

function isLevel(x: number, z: number, height: number): boolean {
  // All 25 columns of the square must be within one block of the middle one: a middle of 5 allows
  // 4 to 6.
  for (let a = -2; a <= 2; a++)
    for (let b = -2; b <= 2; b++) if (Math.abs(top(x + a, z + b) - height) > 1) return false;
  return true;
}

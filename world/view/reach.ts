import { solid } from '../core/blocks';
import type { Point } from '../core/world_record';

const STEP = 0.2;
const WALL_GAP = 0.45;
const NEAREST = 1.2;

/** How far from a point the camera hangs, in a direction of length 1: before the first block, but not in the hero. */
export function freeReach(from: Point, { x, y, z }: Point, reach: number): number {
  // Whole steps: added up, fractions would miss the last one.
  for (let step = 2; step * STEP <= reach; step++) {
    const s = step * STEP;
    const kind = solid.kindAt(
      Math.round(from.x + x * s),
      Math.round(from.y + y * s),
      Math.round(from.z + z * s),
    );
    if (kind && kind !== 'doorO') return Math.max(NEAREST, s - WALL_GAP);
  }
  return reach;
}

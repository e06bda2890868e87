/*
 * Lays a square of grass with a round mat in its middle, and sets sky, fog and the place where
 * players begin.
 */
import { setBlock } from '../../core/blocks';
import { W } from '../../core/world_record';
import { flatDistance, point } from '../../ground/builder';

/** The meadow under the tower of the day. */
export function genTower(): void {
  Object.assign(W, { sky: '#9ED8FF', fog: [60, 160], hasWater: false, killY: -30 } satisfies Partial<
    typeof W
  >);
  for (let x = 0; x < 40; x++)
    for (let z = 0; z < 40; z++) setBlock(x, -3, z, flatDistance(x, z, 20, 20) < 9 ? 'mat' : 'grass');
  // About 8.5 from the middle, so still over the mat.
  W.spawn = point(14, 1.5, 14);
}

import { setBlock } from '../../core/blocks';
import { W } from '../../core/world_record';
import { point } from '../../ground/builder';

/** A meadow; the course over it is built for each round. */
export function genRope(): void {
  Object.assign(W, { sky: '#A8E0FF', fog: [50, 140], hasWater: false, killY: -20 } satisfies Partial<
    typeof W
  >);
  for (let x = -12; x <= 91; x++) for (let z = -12; z <= 65; z++) setBlock(x, 0, z, 'grass');
  W.spawn = point(8, 7.5, 8);
}

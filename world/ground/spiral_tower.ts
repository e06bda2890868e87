import { setBlock } from '../core/blocks';
import { W } from '../core/world_record';
import { column, nearest, point, reserve } from './builder';
import { CRYSTAL_LIFT } from './scatter';

const STEPS = 16;
const CRYSTAL_STEPS = [4, 9, 14];

/** Steps winding up around a pillar on the ground block (x, y, z), with three crystals and the chest on top. */
export function buildSpiralTower(
  x: number,
  z: number,
  y: number,
  stepKind: string,
  markKind: string,
  pillarKind: string,
): void {
  for (let step = 0; step < STEPS; step++) {
    const angle = 0.72 * step;
    const stepX = nearest(x + 3.2 * Math.cos(angle));
    const stepZ = nearest(z + 3.2 * Math.sin(angle));
    const stepY = y + 1 + step;
    setBlock(stepX, stepY, stepZ, step % 4 === 3 ? markKind : stepKind);
    if (CRYSTAL_STEPS.includes(step)) W.crystalSpots.push(point(stepX, stepY + CRYSTAL_LIFT, stepZ));
  }
  column(x, y + 1, y + 17, z, pillarKind);
  W.chest = point(x, y + 18, z);
  reserve(x - 3, x + 3, z - 3, z + 3);
}

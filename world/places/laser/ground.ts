import { setBlock } from '../../core/blocks';
import { W } from '../../core/world_record';
import { column, point } from '../../ground/builder';
import { LASER_ARENA, LASER_COVER } from './layout';

const { x: CX, y: FLOOR, z: CZ, hx: HX, hz: HZ } = LASER_ARENA;
const BASE_FROM = 21;
const WALL_TOP = 5;

function floorKind(a: number, b: number): string {
  if (a <= -BASE_FROM) return 'baseB';
  if (a >= BASE_FROM) return 'baseR';
  if (a === 0 || b === 0) return 'crystalB';
  return (a + b) & 1 ? 'metal' : 'snow';
}

/** Metal from the floor up, with a glowing top. */
function tower(x: number, top: number, z: number): void {
  column(x, 2, top - 1, z, 'metal');
  setBlock(x, top, z, 'crystalB');
}

/** A dark hall with two bases and boxes to hide behind. */
export function genLaser(): void {
  Object.assign(W, { sky: '#120C2E', fog: [38, 130], killY: -30, hasWater: false });
  W.spawn = point(CX - HX + 3, FLOOR, CZ);
  for (let a = -HX - 6; a <= HX + 6; a++) {
    for (let b = -HZ - 6; b <= HZ + 6; b++) {
      const isInside = Math.abs(a) <= HX && Math.abs(b) <= HZ;
      setBlock(CX + a, 0, CZ + b, 'dirt');
      setBlock(CX + a, 1, CZ + b, isInside ? floorKind(a, b) : 'path');
      if (!isInside && Math.abs(a) <= HX + 1 && Math.abs(b) <= HZ + 1) tower(CX + a, WALL_TOP, CZ + b);
    }
  }
  for (const { x, z, hx, hz, h } of LASER_COVER)
    for (let a = x - hx; a <= x + hx; a++)
      for (let b = z - hz; b <= z + hz; b++) tower(CX + a, 1 + h, CZ + b);
}

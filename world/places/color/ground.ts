import { setBlock } from '../../core/blocks';
import { W } from '../../core/world_record';
import { column, point } from '../../ground/builder';
import { ARENA, cellsOf, FLOOR_Y, HALLS, type Hall, stripes, TRACK } from './layout';

/** A floor of mats that catches the fallen, and a wall with lamps around it. */
function buildHall({ x0, x1, z0, z1 }: Hall): void {
  for (let x = x0; x <= x1; x++)
    for (let z = z0; z <= z1; z++) {
      setBlock(x, 0, z, (x + z) % 2 ? 'mat' : 'mat2');
      if (x !== x0 && x !== x1 && z !== z0 && z !== z1) continue;
      column(x, 1, 3, z, 'wallG');
      setBlock(x, 4, z, 'lamp');
    }
}

function buildDanceFloor(): void {
  for (const tile of stripes()) for (const [x, z] of cellsOf(tile)) setBlock(x, FLOOR_Y, z, `c${tile.c}`);
  const { x0, z0, n } = ARENA;
  const [left, right, near, far] = [x0 - 1, x0 + 2 * n, z0 - 1, z0 + 2 * n];
  for (let x = left; x <= right; x++) for (const z of [near, far]) setBlock(x, FLOOR_Y + 1, z, 'glass');
  for (let z = near; z <= far; z++) for (const x of [left, right]) setBlock(x, FLOOR_Y + 1, z, 'glass');
  for (const x of [left, right]) for (const z of [near, far]) column(x, 1, FLOOR_Y, z, 'metal');
}

function buildRunStart(): void {
  const { x0, x1 } = TRACK;
  for (let x = x0; x <= x1; x++)
    for (let z = 5; z < TRACK.z0; z++) setBlock(x, FLOOR_Y, z, (x + z) % 2 ? 'plank' : 'plank2');
  for (const x of [x0 - 1, x1 + 1]) {
    for (let z = 5; z <= TRACK.end; z++) setBlock(x, FLOOR_Y + 1, z, 'glass');
    for (const z of [4, TRACK.end + 1]) column(x, 1, FLOOR_Y, z, 'metal');
  }
}

/** Two halls: over the one hangs a dance floor, over the other begins a long run. The game lays its tiles. */
export function genColor(): void {
  Object.assign(W, { sky: '#D9CCFF', fog: [60, 160], hasWater: false, killY: -10 } satisfies Partial<
    typeof W
  >);
  HALLS.forEach(buildHall);
  buildDanceFloor();
  buildRunStart();
  W.spawn = point(27.5, FLOOR_Y + 0.5, 27.5);
}

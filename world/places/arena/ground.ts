/*
 * Builds the arena's blocks around the middle given by `ARENA_RING`, and sets its sky, fog and
 * spawn point. Later steps draw over earlier ones, so their order shapes the result: markings go
 * over the floor, and masts over the wall. The offsets `a` and `b` count from the middle
 * throughout.
 */
import { seededRandom } from '../../../common/random';
import { setBlock } from '../../core/blocks';
import { W } from '../../core/world_record';
import { around, column, onCircle, point } from '../../ground/builder';
import { buildSeat } from '../../ground/stands';
import { ARENA_RING } from './layout';

const { x: CX, y: FLOOR, z: CZ, r: RADIUS } = ARENA_RING;

function layFloor(): void {
  around(34, (a, b) => {
    setBlock(CX + a, 0, CZ + b, 'dirt');
    const isRing = a * a + b * b <= RADIUS * RADIUS;
    // The lowest bit of `a + b` alternates between neighbours, also for negative offsets, which
    // gives a chessboard inside the ring and a plain path outside.
    setBlock(CX + a, 1, CZ + b, isRing ? ((a + b) & 1 ? 'snow' : 'metal') : 'path');
  });
  onCircle(720, RADIUS - 0.5, (a, b) => setBlock(CX + a, 1, CZ + b, 'gold'));
  onCircle(720, 8, (a, b) => setBlock(CX + a, 1, CZ + b, a < 0 ? 'baseB' : 'baseR'));
  // Drawn last, so the middle line stays unbroken where it crosses the two-coloured circle.
  for (let b = -8; b <= 8; b++) setBlock(CX, 1, CZ + b, 'gold');
}

function buildWall(): void {
  onCircle(1440, RADIUS + 1, (a, b) => {
    setBlock(CX + a, 2, CZ + b, 'brick');
    setBlock(CX + a, 3, CZ + b, 'metal');
    column(CX + a, 4, 8, CZ + b, 'glass');
  });
}

/** Every point draws, also where another has built a seat. */
function buildStands(): void {
  // A fixed seed, so the seats come out the same each time the arena is built.
  const random = seededRandom(909);
  for (let row = 0; row < 6; row++)
    onCircle(1440, RADIUS + 3 + row, (a, b) => buildSeat(CX + a, CZ + b, row, random, 0.75));
}

function buildMasts(): void {
  const buildMast = (a: number, b: number) => {
    column(CX + a, 2, 11, CZ + b, 'metal');
    for (const [i, j] of [
      [0, 0],
      [1, 0],
      [0, 1],
    ] as const)
      setBlock(CX + a + i, 12, CZ + b + j, 'lamp');
  };
  // Eight masts stand on the wall's own circle, so they must come after `buildWall`. The offset is
  // half of the step between two masts.
  onCircle(8, RADIUS + 1, buildMast, Math.PI / 8);
}

/** A round ring in two colours, behind glass, with stands all around. */
export function genArena(): void {
  Object.assign(W, { sky: '#FFC48A', fog: [70, 200], killY: -30, hasWater: false });
  W.spawn = point(CX - 6, FLOOR, CZ);
  layFloor();
  buildWall();
  buildStands();
  buildMasts();
}

import { seededRandom } from '../../../common/random';
import { setBlock } from '../../core/blocks';
import { W } from '../../core/world_record';
import { around, column, onCircle, point } from '../../ground/builder';
import { buildSeat } from '../../ground/stands';
import { CARBALL_FIELD } from './layout';

const { x: CX, floor: FLOOR, z: CZ, HX, HZ, GW, GD } = CARBALL_FIELD;
/** Half the inside of a goal, in whole blocks. */
const MOUTH = Math.floor(GW);
const ROOF = 16;
const GOAL_TOP = 7;
const SIDES = [-1, 1] as const;

const sideKind = (a: number) => (a < 0 ? 'baseB' : 'candyB');

function layPitch(): void {
  for (let a = -50; a <= 50; a++) {
    for (let b = -42; b <= 42; b++) {
      setBlock(CX + a, 0, CZ + b, 'dirt');
      const isInside = Math.abs(a) <= HX && Math.abs(b) <= HZ;
      const isDark = (Math.floor((a + HX) / 4) & 1) === 1;
      setBlock(CX + a, 1, CZ + b, isInside ? (isDark ? 'leaf' : 'grass') : 'path');
    }
  }
}

function drawLines(): void {
  const mark = (a: number, b: number) => setBlock(CX + a, 1, CZ + b, 'snow');
  for (let b = -HZ; b <= HZ; b++) mark(0, b);
  onCircle(120, 7, mark);
  for (const side of SIDES) {
    for (let b = -9; b <= 9; b++) mark(side * (HX - 10), b);
    for (let r = 0; r <= 10; r++) for (const b of [-9, 9]) mark(side * (HX - r), b);
  }
}

function buildWalls(): void {
  const wall = (a: number, b: number, from = 2) => {
    for (let y = from; y <= ROOF; y++)
      setBlock(CX + a, y, CZ + b, y < 4 ? sideKind(a) : y === ROOF ? 'metal' : 'glass');
  };
  for (const side of SIDES) {
    for (let a = -HX - 1; a <= HX + 1; a++) wall(a, side * (HZ + 1));
    for (let b = -HZ; b <= HZ; b++) wall(side * (HX + 1), b, Math.abs(b) <= MOUTH ? GOAL_TOP + 1 : 2);
  }
}

function buildGoal(side: number): void {
  const kind = sideKind(side);
  const post = MOUTH + 1;
  const line = CX + side * (HX + 1);
  for (let depth = 1; depth <= GD; depth++) {
    const x = CX + side * (HX + depth);
    for (let c = -post; c <= post; c++) for (const y of [1, GOAL_TOP + 1]) setBlock(x, y, CZ + c, kind);
    for (const c of [-post, post]) column(x, 2, GOAL_TOP, CZ + c, kind);
  }
  for (let c = -post; c <= post; c++) {
    column(CX + side * (HX + GD + 1), 2, GOAL_TOP, CZ + c, 'glass');
    setBlock(line, GOAL_TOP + 1, CZ + c, 'snow');
  }
  for (const c of [-post, post]) column(line, 2, GOAL_TOP + 1, CZ + c, 'snow');
}

function buildStands(): void {
  const random = seededRandom(515);
  for (const side of SIDES) {
    for (let row = 0; row < 6; row++) {
      for (let a = -40; a <= 40; a++) buildSeat(CX + a, CZ + side * (HZ + 4 + row), row, random, 0.8);
    }
  }
}

function buildMasts(): void {
  for (const a of [-HX - 3, HX + 3]) {
    for (const b of [-HZ - 3, HZ + 3]) {
      column(CX + a, 2, 20, CZ + b, 'metal');
      around(1, (i, j) => setBlock(CX + a + i, 21, CZ + b + j, 'lamp'));
    }
  }
}

/** A pitch behind glass, with two goals, stands and light masts. */
export function genCarball(): void {
  Object.assign(W, { sky: '#7EC8FF', fog: [90, 220], killY: -30, hasWater: false });
  W.spawn = point(CX, FLOOR, CZ);
  layPitch();
  drawLines();
  buildWalls();
  for (const side of SIDES) buildGoal(side);
  buildStands();
  buildMasts();
}

import { solid } from '../../core/blocks';
import { FLOOR_ROWS, SCHOOL_GRID, type Spot } from './layout';

const { width, depth } = SCHOOL_GRID;
const CELLS = width * depth;

/** What a cell is: 0 for a hole. */
const FREE = 1;
const WALL = 2;
const FURNITURE = 3;

/** What each cell is to those who walk and look, drawn from the blocks anew whenever these have changed. */
const cells = new Uint8Array(CELLS);
let drawnAt = -1;

function draw(): void {
  drawnAt = solid.changes;
  cells.fill(0);
  for (let z = 0; z < depth; z++)
    for (let x = 0; x < width; x++) {
      if (solid.hasAt(x, 2, z)) cells[z * width + x] = WALL;
      else if (solid.hasAt(x, 1, z)) cells[z * width + x] = FURNITURE;
    }
  for (const [from, to] of FLOOR_ROWS)
    for (let z = from; z <= to; z++)
      for (let x = 1; x < width - 1; x++)
        if (cells[z * width + x] === 0 && solid.hasAt(x, 0, z)) cells[z * width + x] = FREE;
}

const isInside = (x: number, z: number) => x >= 0 && z >= 0 && x < width && z < depth;

function map(): Uint8Array {
  if (drawnAt !== solid.changes) draw();
  return cells;
}

/** Guards and director can walk on this cell. */
export const scWalk = (x: number, z: number): boolean => isInside(x, z) && map()[z * width + x] === FREE;

/** Something there bars the view: a wall, a locker, a safe. */
export function wallAt(x: number, z: number): boolean {
  const cx = Math.round(x);
  const cz = Math.round(z);
  return isInside(cx, cz) ? map()[cz * width + cx] === WALL : solid.hasAt(cx, 2, cz);
}

/** Straight ways first: the order decides which of two equally long ways is taken. */
const NEIGHBOURS = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
  [1, 1],
  [1, -1],
  [-1, 1],
  [-1, -1],
] as const;

/** Made once: a cell was met in this search if its stamp is the present one. */
const cameFrom = new Int32Array(CELLS);
const stamps = new Int32Array(CELLS);
const queue = new Int32Array(CELLS);
let stamp = 0;

/** Meets all cells that can be reached, the nearest first, until the goal is met. Returns how many it took up. */
function spread(start: number, goal: number): number {
  const ground = map();
  stamp++;
  stamps[start] = stamp;
  queue[0] = start;
  let end = 1;
  for (let next = 0; next < end; next++) {
    const cell = queue[next]!;
    if (cell === goal) return end;
    const x = cell % width;
    for (const [dx, dz] of NEIGHBOURS) {
      const to = cell + dz * width + dx;
      // No free cell lies at the edge, so none is met round it.
      if (ground[to] !== FREE || stamps[to] === stamp || x + dx < 0 || x + dx >= width) continue;
      // Nobody squeezes past a corner.
      if (dx && dz && (ground[cell + dx] !== FREE || ground[cell + dz * width] !== FREE)) continue;
      stamps[to] = stamp;
      cameFrom[to] = cell;
      queue[end++] = to;
    }
  }
  return end;
}

export type Path = [x: number, z: number][];

/** The cells from the first step to the goal; none when there is no way, or no need to go. */
export function scPath(x0: number, z0: number, x1: number, z1: number): Path {
  const [sx, sz, gx, gz] = [x0, z0, x1, z1].map(Math.round) as [number, number, number, number];
  if (!isInside(sx, sz) || !scWalk(gx, gz)) return [];
  const start = sz * width + sx;
  const goal = gz * width + gx;
  spread(start, goal);
  if (stamps[goal] !== stamp) return [];
  const path: Path = [];
  for (let cell = goal; cell !== start; cell = cameFrom[cell]!)
    path.push([cell % width, Math.floor(cell / width)]);
  return path.reverse();
}

/** 1 for each cell that can be reached from there. */
export function scReach(x: number, z: number): Uint8Array {
  const found = spread(Math.round(z) * width + Math.round(x), -1);
  const reached = new Uint8Array(CELLS);
  for (const cell of queue.subarray(0, found)) reached[cell] = 1;
  return reached;
}

/** Metres between two looks along a line. */
const LOOK_STEP = 0.4;

/** No wall stands between two places. The ends are not looked at. */
export function clearSight(x0: number, z0: number, x1: number, z1: number): boolean {
  const looks = Math.ceil(Math.hypot(x1 - x0, z1 - z0) / LOOK_STEP);
  for (let i = 1; i < looks; i++) {
    const share = i / looks;
    if (wallAt(x0 + (x1 - x0) * share, z0 + (z1 - z0) * share)) return false;
  }
  return true;
}

/** Half the width that a runner needs. */
const SHOULDER = 0.25;

/** A chase may lead straight over tables and stages, but neither through the corner of a wall nor over a hole. */
export function canRush({ x, z }: Spot, to: Spot): boolean {
  const length = distance({ x, z }, to);
  const dx = (to.x - x) / length;
  const dz = (to.z - z) / length;
  for (let gone = 0; gone < length; gone += 0.1)
    for (const side of [-SHOULDER, SHOULDER])
      if (!isFirm(x + dx * gone + dz * side, z + dz * gone - dx * side)) return false;
  return true;
}

function isFirm(x: number, z: number): boolean {
  const [cx, cz] = [Math.round(x), Math.round(z)];
  const cell = isInside(cx, cz) ? map()[cz * width + cx] : 0;
  return cell === FREE || cell === FURNITURE;
}

/** The free cell nearest to a place, which may lie in the middle of furniture. */
export function freeCell(spot: Spot): Spot | undefined {
  const [cx, cz] = [Math.round(spot.x), Math.round(spot.z)];
  let best: Spot | undefined;
  for (let x = cx - FAR; x <= cx + FAR; x++)
    for (let z = cz - FAR; z <= cz + FAR; z++)
      if (scWalk(x, z) && (!best || distance(spot, { x, z }) < distance(spot, best))) best = { x, z };
  return best;
}

/** The widest furniture reaches so far from its middle. */
const FAR = 4;

export const distance = (a: Spot, b: Spot): number => Math.hypot(a.x - b.x, a.z - b.z);

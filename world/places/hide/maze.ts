/*
 * Builds a maze of square cells and picks hiding spots in it. First all walls stand, then `carve`
 * opens a way to every cell and `addLoops` opens further walls. The count of ways in each cell
 * then tells dead ends, which are spots as they are, from cells that get a crate to hide behind.
 * All choices draw from the given generator, so the order of steps decides the result.
 */
import { pick, shuffle } from '../../../common/random';
import { setBlock, solid } from '../../core/blocks';
import { column, dig } from '../../ground/builder';
import { stack } from './house';
import { type HideMap, type Spot, VIEW } from './maps';

/** Cells are squares of three blocks between walls of one. */
const STEP = 4;
/** The floor reaches so far beyond the walls. */
const EDGE = 3;
const WALL = 4;
const DEAD_ENDS = 10;
const CORNERS = 22;
/**
 * Spots are cut to this number, even if more crates stand.
 */
export const MOST_SPOTS = 24;

interface Maze {
  corner: Spot;
  /** Cells along x and z. */
  size: readonly [x: number, z: number];
  wall: string;
  /** Chequered. */
  floor: readonly [even: string, odd: string];
  /** Stands in some cells, to hide behind. */
  crate: string;
}

interface Cell {
  i: number;
  j: number;
  /** Openings that lead out of it. */
  ways: number;
  isVisited: boolean;
}

const AHEAD = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
] as const;

/** Builds a maze, the same for the same numbers. */
export function buildMaze({ corner, size, wall, floor, crate }: Maze, random: () => number): HideMap {
  const [x0, z0] = corner;
  const [nx, nz] = size;
  const cells = Array.from(
    { length: nx * nz },
    (_, n): Cell => ({ i: n % nx, j: Math.floor(n / nx), ways: 0, isVisited: false }),
  );
  // Without the check of i, a cell past the end of a row would be the first of the next. A j too
  // large falls off the array and gives undefined too.
  const cellAt = (i: number, j: number) => (i >= 0 && i < nx && j >= 0 ? cells[j * nx + i] : undefined);
  // The first cell of a maze at 4, 60 has its middle at 6, 62.
  const middle = ({ i, j }: Cell): Spot => [x0 + STEP * i + 2, z0 + STEP * j + 2];

  function open(from: Cell, to: Cell): void {
    const [ax, az] = middle(from);
    const [bx, bz] = middle(to);
    // Between middles 6 and 10 the wall is at x 8: it goes over its full height and the three
    // blocks of the cell's width.
    for (let aside = -1; aside <= 1; aside++)
      if (az === bz) dig((ax + bx) / 2, 1, WALL, az + aside);
      else dig(ax + aside, 1, WALL, (az + bz) / 2);
    from.ways++;
    to.ways++;
  }

  function carve(): void {
    const path = [cells[0]!];
    cells[0]!.isVisited = true;
    // Goes on from the newest cell and steps back at a dead end, until the path is empty. Each
    // cell is opened once from a visited one, so all are connected.
    for (let last = path.at(-1); last; last = path.at(-1)) {
      const { i, j } = last;
      const next = AHEAD.map(([a, b]) => cellAt(i + a, j + b)).filter(cell => cell && !cell.isVisited);
      if (next.length === 0) {
        path.pop();
        continue;
      }
      const cell = pick(next, random)!;
      open(last, cell);
      cell.isVisited = true;
      path.push(cell);
    }
  }

  function addLoops(): void {
    for (let n = Math.floor((nx * nz) / 5); n > 0; n--) {
      // The last column and row are left out, so the neighbour one further always exists.
      const i = Math.floor(random() * (nx - 1));
      const j = Math.floor(random() * (nz - 1));
      const [a, b] = random() < 0.5 ? [1, 0] : [0, 1];
      open(cellAt(i, j)!, cellAt(i + a, j + b)!);
    }
  }

  for (let x = x0 - EDGE; x <= x0 + STEP * nx + EDGE; x++)
    for (let z = z0 - EDGE; z <= z0 + STEP * nz + EDGE; z++) {
      setBlock(x, 0, z, floor[(x + z) % 2 === 0 ? 0 : 1]);
      const isIn = x >= x0 && z >= z0 && x <= x0 + STEP * nx && z <= z0 + STEP * nz;
      if (isIn && ((x - x0) % STEP === 0 || (z - z0) % STEP === 0)) column(x, 1, WALL, z, wall);
    }
  carve();
  addLoops();

  // The first cell is where the hero starts: nobody hides there.
  const others = cells.slice(1);
  const ends = shuffle(
    others.filter(({ ways }) => ways <= 1),
    random,
  );
  const corners = shuffle(
    others.filter(({ ways }) => ways > 1),
    random,
  ).slice(0, CORNERS);
  const behindCrates = corners.map((cell): Spot => {
    const [x, z] = middle(cell);
    // The crate fills four of the cell's nine blocks. With the middle at 10, 62 it covers 9 to 10
    // and 61 to 62, and the spot is 11, 63.
    stack([x - 1, x], [z - 1, z], 2, crate);
    return [x + 1, z + 1];
  });
  // Ten dead ends leave room for 14 crates' spots. With fewer dead ends more crates count.
  const spots = [...ends.slice(0, DEAD_ENDS).map(middle), ...behindCrates].slice(0, MOST_SPOTS);
  // The first cell opens along x or z, so the camera looks into an opening rather than at a wall.
  const isOpenAhead = !solid.hasAt(x0 + STEP, 1, z0 + 2);
  return { spawn: middle(cells[0]!), yaw: isOpenAhead ? VIEW.x : VIEW.z, spots };
}

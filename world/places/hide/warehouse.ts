/*
 * Builds the warehouse map from blocks: hall, rows of shelves, random crates and four metal
 * stacks. Each step also notes hiding spots beside what it builds; at the end they get niches, are
 * shuffled and cut to MOST_SPOTS. Crates and shuffle draw from the same random source, so the
 * order of the calls decides the result.
 */
import { shuffle } from '../../../common/random';
import { setBlock } from '../../core/blocks';
import { dig } from '../../ground/builder';
import { stack } from './house';
import { type HideMap, type Spot, VIEW } from './maps';
import { MOST_SPOTS } from './maze';

const EDGE = { x0: 2, z0: 200, x1: 54, z1: 238 };
const ROWS = 5;
/**
 * Rows stand 6 apart, from z = 206 to 230.
 */
const rowZ = (row: number) => 206 + 6 * row;
const SHELVES = [
  [6, 16],
  [20, 32],
  [36, 50],
] as const;
/**
 * The x of the two aisles between the shelves, 16 to 20 and 32 to 36.
 */
const GAPS = [18, 34];
const CRATES = 14;

/** A hall full of shelves. */
export function buildWarehouse(random: () => number): HideMap {
  buildHall();
  const spots: Spot[] = [];
  for (let row = 0; row < ROWS; row++) {
    const z = rowZ(row);
    for (const shelf of SHELVES) {
      stack(shelf, [z, z + 1], 3, 'plank2');
      stack(shelf, z, 4, 'wood');
    }
    for (const x of GAPS) spots.push([x, z + 1.5]);
  }
  for (let i = 0; i < CRATES; i++) {
    // Gives 7 to 48, so the spot 1.2 to the left lies at 5.8 or more, inside the wall at x = 2.
    const x = 7 + Math.floor(random() * 42);
    const z = rowZ(Math.floor(random() * ROWS));
    stack([x, x + 1], [z, z + 1], 2, 'wood');
    spots.push([x - 1.2, z + 0.5]);
  }
  for (const x of [5, 51])
    for (const z of [203, 235]) {
      stack([x, x + 1], [z, z + 1], 4, 'metal');
      spots.push([x + 2.2, z + 0.5]);
    }
  // Has to follow all the stacking, or a later crate could fill a niche again.
  spots.forEach(makeRoom);
  // 10 spots in the aisles, 14 at crates and 4 at the metal stacks make 28; without the shuffle
  // the cut would favour the aisles.
  return { spawn: [28, 236], yaw: VIEW.x, spots: shuffle(spots, random).slice(0, MOST_SPOTS) };
}

function buildHall(): void {
  const { x0, z0, x1, z1 } = EDGE;
  for (let x = x0; x <= x1; x++)
    for (let z = z0; z <= z1; z++) setBlock(x, 0, z, (x + z) % 2 === 1 ? 'plank' : 'stone');
  for (const z of [z0, z1]) stack([x0, x1], z, 5, 'brick');
  for (const x of [x0, x1]) stack(x, [z0, z1], 5, 'brick');
}

/** Some crates stand in a shelf: whoever hides beside them needs a niche in it, or nobody would see them. */
function makeRoom([x, z]: Spot): void {
  const reach = 0.3;
  // Covers the cells that a body 0.3 wide to each side touches: z = 206.5 gives 206 and 207. The
  // set drops a cell that both sides share.
  for (const cx of new Set([Math.round(x - reach), Math.round(x + reach)]))
    for (const cz of new Set([Math.round(z - reach), Math.round(z + reach)])) dig(cx, 1, 2, cz);
}

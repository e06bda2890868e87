/*
 * Builds the bridge's fixed scenery and the whole glass, from the same layout that the rules and
 * the breaking of tiles use. The order is pool, platforms, glass, railings, and last the spawn.
 */
import { setBlock } from '../../core/blocks';
import { W } from '../../core/world_record';
import { column, point } from '../../ground/builder';
import { GLASS_Y, glassPairCells, glassTileKind, TILES } from './layout';

/** The last z of the finish. */
const END = 63;

function buildPool(): void {
  for (let x = -8; x <= 33; x++) {
    for (let z = -12; z <= 76; z++) {
      // The basin's floor lies at -3, far below the deck around it, whose top layer is at 2.
      if (x >= 5 && x <= 20 && z >= 4 && z <= 60) {
        setBlock(x, -3, z, 'poolT');
        continue;
      }
      setBlock(x, 1, z, 'stone');
      setBlock(x, 2, z, (x + z) % 2 === 0 ? 'tileB' : 'tileW');
    }
  }
}

/** Its edge towards the glass is golden. */
function buildPlatform(from: number, to: number, edge: number): void {
  for (let x = 7; x <= 18; x++)
    for (let z = from; z <= to; z++) setBlock(x, GLASS_Y, z, z === edge ? 'gold' : 'plank');
  for (const x of [7, 18]) for (const z of [from, to]) column(x, -2, GLASS_Y - 1, z, 'metal');
}

function buildRailings(): void {
  for (const x of [6, 19]) {
    for (let z = 0; z <= END; z++) setBlock(x, 14, z, z % 6 === 3 ? 'lamp' : 'metal');
    for (const z of [0, 21, 42, END]) column(x, 9, 13, z, 'metal');
  }
}

/** Pairs of glass tiles high over a pool. */
export function genBridge(): void {
  Object.assign(W, { sky: '#A9DEFF', fog: [60, 150], waterColor: '#23B0E0' });
  buildPool();
  buildPlatform(0, 6, 6);
  // The last row of glass covers z 53 and 54, so a gap of one block is left before this golden
  // edge.
  buildPlatform(56, END, 56);
  for (const tile of TILES)
    for (const [x, z] of glassPairCells(tile)) setBlock(x, GLASS_Y, z, glassTileKind(tile));
  buildRailings();
  // Blocks are centred on whole numbers, so half a block above `GLASS_Y` is the platform's
  // surface; 12.5 is midway between x 7 and 18.
  W.spawn = point(12.5, GLASS_Y + 0.5, 2);
}

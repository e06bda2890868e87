/*
 * Lays the farm's blocks into the world and sets its sky, fog and spawn. `genFarm` covers the
 * whole field first, then puts farm parts, trees and gates on it, so later steps replace blocks of
 * earlier ones. Gate positions come from the same constants that the signs use.
 */
import { setBlock } from '../../core/blocks';
import { W } from '../../core/world_record';
import { FARM_LAYOUT, layFarmBlocks } from '../../farm/layout';
import { around, box, column, point } from '../../ground/builder';
import { placePortal } from '../../ground/portal_frame';
import { LOCKED_GATES, TRAIL_GATE } from './gates';

const WIDTH = 92;
const DEPTH = 72;
const TREES: readonly (readonly [x: number, z: number])[] = [
  [3, 3],
  [88, 3],
  [3, 68],
  [88, 68],
  [14, 62],
  [66, 62],
  [36, 66],
  [80, 54],
];

function layField(): void {
  for (let x = 0; x < WIDTH; x++) {
    for (let z = 0; z < DEPTH; z++) {
      setBlock(x, 0, z, 'grass');
      if (x > 0 && x < WIDTH - 1 && z > 0 && z < DEPTH - 1) continue;
      setBlock(x, 1, z, 'plank');
      setBlock(x, 2, z, 'plank2');
    }
  }
  // Paths replace grass at floor level, so they come after the loop.
  for (const z of [26, 48]) box([2, 0, z], [89, 0, z + 1], 'path');
  box([22, 0, 26], [25, 0, 51], 'path');
}

function growTree(x: number, z: number): void {
  column(x, 1, 4, z, 'wood2');
  // The crown narrows upwards: at y 5 a sum of offsets up to 3 gets a leaf, at y 7 only up to 1.
  around(2, (a, b) => {
    for (let y = 0; y < 3; y++) if (Math.abs(a) + Math.abs(b) + y < 4) setBlock(x + a, 5 + y, z + b, 'leaf');
  });
}

function buildTrailGates(): void {
  const [x, z] = TRAIL_GATE;
  placePortal('egg1', x, 0, z, 6.4);
  for (const { x: locked } of LOCKED_GATES) {
    // Posts at 27 and 29 with a block between them on top make the gate at 28.
    for (const side of [locked - 1, locked + 1]) column(side, 1, 4, z, 'stone');
    setBlock(locked, 4, z, 'stone');
  }
}

/** A fenced field with the parts of a farm, and the gates to where eggs are found. */
export function genFarm(): void {
  Object.assign(W, { sky: '#BFE8FF', fog: [80, 190], hasWater: false, killY: -10 });
  const [x, z] = FARM_LAYOUT.spawn;
  W.spawn = point(x, 1.5, z);
  layField();
  layFarmBlocks(FARM_LAYOUT);
  for (const tree of TREES) growTree(...tree);
  buildTrailGates();
}

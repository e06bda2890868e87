/*
 * Lays the undersea floor around SEA_CENTER in layers: sand, the square, corals and the wreck,
 * each written over what was there before. The four steps share one generator with its own seed,
 * so the draws for the island above do not change it, but a draw added in one step changes the
 * steps after it.
 */
import { seededRandom } from '../../../../common/random';
import { setBlock } from '../../../core/blocks';
import { around, column, nearest, onChequer } from '../../../ground/builder';
import { CORAL_BLOCKS, SEA_CENTER, SEA_FLOOR_Y, SEA_RADIUS } from './side_layout';

const [CX, CZ] = SEA_CENTER;
const FLOOR = SEA_FLOOR_Y;
const WRECK = { x: 73, z: 42, length: 15 };

function spreadSand(random: () => number): void {
  // Gives the bowl its shape: 1 to 3 blocks up beyond 30, a single bump in one of twenty columns
  // between 14 and 30, and flat ground within 14, where nothing is drawn.
  const rise = (away: number) => {
    if (away > 30) return 1 + Math.floor(random() * 3);
    return away > 14 && random() < 0.05 ? 1 : 0;
  };
  around(SEA_RADIUS, (a, b) => {
    const away = Math.sqrt(a * a + b * b);
    if (away <= SEA_RADIUS) column(CX + a, FLOOR - 3, FLOOR + rise(away), CZ + b, 'sand');
  });
}

function buildSquare(): void {
  around(10, (a, b) => {
    if (Math.sqrt(a * a + b * b) <= 9.5) {
      setBlock(CX + a, FLOOR, CZ + b, onChequer(a, b) ? 'snow' : 'path');
    }
  });
  // Ten pillars, one each 36 degrees, stand just outside the square's edge of 9.5.
  for (let i = 0; i < 10; i++) {
    const angle = (2 * Math.PI * i) / 10;
    const x = nearest(CX + 10 * Math.cos(angle));
    const z = nearest(CZ + 10 * Math.sin(angle));
    column(x, FLOOR + 1, FLOOR + 2, z, 'cloudB');
    setBlock(x, FLOOR + 3, z, 'glowB');
  }
}

function growCoral(random: () => number): void {
  for (let i = 0; i < 70; i++) {
    const angle = random() * 2 * Math.PI;
    // From 14 to just under 32 blocks out, so stems stay clear of the square and its pillars.
    const away = 14 + random() * 18;
    const x = nearest(CX + away * Math.cos(angle));
    const z = nearest(CZ + away * Math.sin(angle));
    // Picks index 0 to 5, so the list needs at least six kinds; the cast would hide a missing one.
    const kind = CORAL_BLOCKS[Math.floor(random() * 6)] as string;
    const height = 2 + Math.floor(random() * 5);
    column(x, FLOOR + 1, FLOOR + height, z, kind);
    for (const [a, b] of [
      [1, 0],
      [-1, 0],
      [0, 1],
      [0, -1],
    ] as const) {
      if (random() >= 0.5) continue;
      // A branch is at least one block shorter than the stem, so even when lifted by one it ends
      // no higher. A stem of 5 allows a branch of 4, lifted to cells 2 to 5.
      const branch = 1 + Math.floor(random() * (height - 1));
      const lift = height > 3 ? 1 : 0;
      column(x + a, FLOOR + 1 + lift, FLOOR + branch + lift, z + b, kind);
    }
  }
}

function sinkShip(random: () => number): void {
  const { x, z, length } = WRECK;
  for (let i = 0; i < length; i++) {
    for (let b = -3; b <= 3; b++) {
      setBlock(x + i, FLOOR + 1, z + b, 'plank2');
      // Past this test come only the two sides and the two ends; the inner cells keep just their
      // floor.
      if (Math.abs(b) !== 3 && i !== 0 && i !== length - 1) continue;
      for (let y = 2; y <= (i > 10 ? 5 : 4); y++) {
        // Leaves out about one wall block in eight, so the hull looks broken.
        if (random() >= 0.12) setBlock(x + i, FLOOR + y, z + b, y === 4 ? 'plank' : 'wood2');
      }
    }
  }
  const mast = x + 6;
  column(mast, FLOOR + 2, FLOOR + 11, z, 'wood');
  for (let y = 7; y <= 10; y++) {
    // At b = 0 the sail takes the place of the mast's own block.
    for (let b = -2; b <= 2; b++) if (random() < 0.8) setBlock(mast, FLOOR + y, z + b, 'cloudB');
  }
  // The yard comes after the sail, which would otherwise cover it.
  for (let b = -2; b <= 2; b++) setBlock(mast, FLOOR + 9, z + b, 'wood');
  for (const [a, b] of [
    [2, 2],
    [3, -2],
    [9, 2],
    [10, -2],
  ] as const) {
    setBlock(x + a, FLOOR + 2, z + b, 'gold');
  }
}

/** The undersea world's ground: a sand bowl with a square, corals and a wreck. */
export function genSeaFloor(): void {
  const random = seededRandom(4242);
  spreadSand(random);
  buildSquare();
  growCoral(random);
  sinkShip(random);
}

/*
 * Builds the tower defence meadow block by block and sets the sky, the fog and the place where the
 * player appears. The road is laid first and returned as a set of cells, which the decoration then
 * asks to keep clear of it. Later steps write over earlier ones, so the ground has to come first.
 * The decoration and the fence draw from one seeded row of numbers; an added, dropped or reordered
 * draw changes everything that follows it.
 */
import { seededRandom } from '../../../common/random';
import { setBlock } from '../../core/blocks';
import { W } from '../../core/world_record';
import { around, box, column, flatDistance, point } from '../../ground/builder';
import { BOOK, CORNERS, FLOOR, PADS, SPOTS, START } from './layout';

const COLOURFUL = ['candyB', 'rainbowB', 'glowB'] as const;

/** Columns of the road, as "x,z". */
type Road = ReadonlySet<string>;

/**
 * Fills the rectangle between each corner and the one before, widened by one block. From (1, 6) to
 * (14, 6) that is x from 1 to 15 and z from 6 to 7. The first corner pairs with itself, and the
 * set swallows the cells where two stretches overlap.
 */
function layRoad(): Road {
  const road = new Set<string>();
  for (const [i, [x, z]] of CORNERS.entries()) {
    const [fromX, fromZ] = CORNERS[i - 1] ?? [x, z];
    for (let a = Math.min(x, fromX); a <= Math.max(x, fromX) + 1; a++)
      for (let b = Math.min(z, fromZ); b <= Math.max(z, fromZ) + 1; b++) road.add(`${a},${b}`);
  }
  for (const cell of road) {
    const [x, z] = cell.split(',').map(Number) as [number, number];
    setBlock(x, 1, z, 'path');
  }
  return road;
}

/**
 * True if a road cell lies within reach of this column.
 */
function isByRoad(road: Road, x: number, z: number, reach: number): boolean {
  let isBy = false;
  around(reach, (a, b) => {
    isBy ||= road.has(`${x + a},${z + b}`);
  });
  return isBy;
}

function buildCastle(): void {
  for (let x = 46; x <= 50; x++) {
    for (let z = 19; z <= 26; z++) {
      // Leaves the inside empty, so that just the walls are built.
      if (x > 46 && x < 50 && z > 19 && z < 26) continue;
      // Here the wall begins at height 4, which leaves an opening two blocks high where the road
      // arrives.
      const isGate = x === 46 && (z === 22 || z === 23);
      column(x, isGate ? 4 : 2, 5, z, 'brick');
      if ((x + z) % 2 !== 0) setBlock(x, 6, z, 'brick');
    }
  }
  column(48, 2, 6, 22, 'stone');
  column(48, 7, 8, 22, 'gold');
}

/** Where the enemies come from. */
function buildPortal(): void {
  // The outer two columns are posts. Over the road's two rows there is only the beam at height 5.
  for (let z = 5; z <= 8; z++) column(0, z === 5 || z === 8 ? 2 : 5, 5, z, 'portalF');
}

/**
 * A trunk of the given height, then three layers of leaves. At height 3 the trunk fills 2 to 4,
 * the full layer lies at 5, a cross at 6 and the tip at 7.
 */
function plantTree(x: number, z: number, height: number): void {
  column(x, 2, height + 1, z, 'wood');
  around(1, (a, b) => {
    setBlock(x + a, height + 2, z + b, 'leaf');
    if (a === 0 || b === 0) setBlock(x + a, height + 3, z + b, 'leaf');
  });
  setBlock(x, height + 4, z, 'leaf');
}

function buildLamp(x: number, z: number, height: number): void {
  column(x, 2, height, z, 'wood');
  setBlock(x, height + 1, z, 'lamp');
}

/**
 * Covers the pad and one block around it: a pad at 10 has its middle at 10.5, so 9 to 12 count.
 */
const isByPad = (x: number, z: number) =>
  SPOTS.some(spot => Math.abs(x - spot.x) < 2 && Math.abs(z - spot.z) < 2);

/** Stays open, so that nobody gets caught there. */
const isOpen = (x: number, z: number) =>
  x >= 43 || x <= 3 || [BOOK, START].some(spot => flatDistance(x, z, spot.x, spot.z) < 4);

/** Each step draws from the same row of numbers: their order is the picture. */
function decorate(road: Road, random: () => number): void {
  for (let x = 0; x < 46; x++) {
    for (let z = 0; z < 32; z++) {
      if (road.has(`${x},${z}`) || isByPad(x, z)) continue;
      if (isByRoad(road, x, z, 1)) {
        setBlock(x, 1, z, (x + z) % 3 === 0 ? 'stone' : 'sand');
        // The number is drawn before the place is checked, so even open ground uses one up.
        if (random() < 0.05 && !isOpen(x, z)) buildLamp(x, z, 3);
      } else if (!isByRoad(road, x, z, 2) && !isOpen(x, z)) {
        const chance = random();
        // One number decides both cases: a tenth of the cells become colourful, and the next 1.3%
        // are offered a tree, which also has to keep further from the road.
        if (chance < 0.1) setBlock(x, 1, z, COLOURFUL[Math.floor(random() * 3)]!);
        else if (chance < 0.113 && !isByRoad(road, x, z, 3)) plantTree(x, z, 2 + Math.floor(random() * 2));
      }
    }
  }
}

/**
 * A wooden fence with a lamp wherever x + z is divisible by 5, and a loose row of trees just
 * outside it.
 */
function fenceIn(random: () => number): void {
  for (let x = -3; x <= 52; x++) {
    for (let z = -3; z <= 34; z++) {
      if (x === -2 || x === 51 || z === -2 || z === 33) {
        if ((x + z) % 5 === 0) buildLamp(x, z, 3);
        else setBlock(x, 2, z, 'wood');
      } else if (x === -3 || x === 52 || z === -3 || z === 34) {
        if (random() < 0.12) plantTree(x, z, 3);
      }
    }
  }
}

/** A meadow with a winding road from a portal to a castle. */
export function genTowerDefence(): void {
  Object.assign(W, { sky: '#A9DEFF', fog: [60, 140], hasWater: false, killY: -10 } satisfies Partial<
    typeof W
  >);
  box([-4, 0, -4], [53, 0, 35], 'dirt');
  box([-4, 1, -4], [53, 1, 35], 'grass');
  const road = layRoad();
  for (const [x, z] of PADS) box([x, 1, z], [x + 1, 1, z + 1], 'stone');
  buildCastle();
  buildPortal();
  // The fixed seed gives the same meadow on each run.
  const random = seededRandom(4242);
  decorate(road, random);
  fenceIn(random);
  W.spawn = point(START.x, FLOOR, START.z);
}

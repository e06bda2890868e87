/*
 * Builds the camp out of blocks and fills the lists of food and containers in W. Floor and cabins
 * come first, then trees, then bushes and mushrooms, as the later steps look for columns still
 * free. All chance comes from one generator with a fixed seed, so the wood is the same on each
 * run; one draw more or less shifts everything after it.
 */
import { seededRandom } from '../../../common/random';
import { setBlock, solid } from '../../core/blocks';
import { W } from '../../core/world_record';
import { around, box, column, flatDistance, nearest, onRing, point, reserve } from '../../ground/builder';
import { FIRE, GROUND, KITCHEN, MEADOWS } from './layout';

const SIZE = 96;
/** Trunks and bushes begin here. */
const FOOT = 2;

const CABINS = [
  [71, 25],
  [23, 69],
  [73, 73],
  [20, 21],
] as const;

type Draw = () => number;

/** A clearing in the wood, with the fire in its middle. */
export function genCamp(): void {
  const draw = seededRandom(99);
  // The lists must be here before the building starts, since the steps below push into them.
  Object.assign(W, {
    sky: '#9ED8FF',
    fog: [40, 110],
    plainSky: true,
    hasWater: false,
    killY: -5,
    spawn: point(FIRE.x, GROUND, 52),
    kitchen: KITCHEN,
    containers: [],
    bushes: [],
    apples: [],
    mush: [],
  });
  buildFloor();
  for (const [i, [x, z]] of CABINS.entries()) buildCabin(i, x, z);
  for (let i = 0; i < 1500; i++) plantTree(draw);
  growBushes(draw);
  reserve(44, 52, 44, 52);
}

function buildFloor(): void {
  for (let x = 0; x < SIZE; x++) {
    for (let z = 0; z < SIZE; z++) {
      setBlock(x, 0, z, 'dirt');
      setBlock(x, 1, z, flatDistance(x, z, FIRE.x, FIRE.z) < 2.2 ? 'dirt' : 'grass');
    }
  }
}

function buildCabin(cabin: number, x: number, z: number): void {
  box([x - 3, 1, z - 3], [x + 3, 1, z + 3], 'plank');
  around(3, (a, b) => {
    // The middle of the +z side stays open over the full height of the wall.
    const isDoorway = a === 0 && b === 3;
    if (!onRing(a, b, 3) || isDoorway) return;
    column(x + a, 2, 4, z + b, Math.abs(a) === 3 && Math.abs(b) === 3 ? 'wood2' : 'logw');
    const isWindow = (Math.abs(a) === 3 && b === 0) || (Math.abs(a) === 2 && b === -3);
    // Replaces a wall block that the column has just set, so it has to come second.
    if (isWindow) setBlock(x + a, 3, z + b, 'glass');
  });
  around(4, (a, b) => setBlock(x + a, 5, z + b, onRing(a, b, 4) ? 'brick' : 'plank2'));
  around(2, (a, b) => {
    // Leaves out just the four corners, where the sum is 4.
    if (Math.abs(a) + Math.abs(b) <= 3) setBlock(x + a, 6, z + b, 'brick');
  });
  W.containers!.push(
    { id: `c${cabin}a`, k: 'cup', x: x - 2, y: GROUND, z: z - 2 },
    { id: `c${cabin}b`, k: 'chest', x: x + 2, y: GROUND, z: z - 2 },
    { id: `c${cabin}c`, k: 'safe', x: x + 2, y: GROUND, z: z + 1 },
  );
  reserve(x - 3, x + 3, z - 3, z + 4);
}

/** A column at a random angle and distance from the fire. */
function drawSpot(draw: Draw, least: number, width: number): { x: number; z: number; away: number } {
  const angle = draw() * 2 * Math.PI;
  // Distances are even, not areas, so spots lie closer together near the fire. For trees they run
  // from 13 to 45.
  const away = least + width * draw();
  return {
    x: nearest(FIRE.x + away * Math.cos(angle)),
    z: nearest(FIRE.z + away * Math.sin(angle)),
    away,
  };
}

const isInside = (x: number, z: number, edge: number) =>
  Math.min(x, z) >= edge && Math.max(x, z) < SIZE - edge;

/**
 * A trunk stands at least 7 from the middle of a cabin along x or z. Its crown reaches 2 further,
 * to 5, and so misses the roof, which ends at 4.
 */
const isKeptFree = (x: number, z: number) =>
  flatDistance(x, z, FIRE.x, FIRE.z) <= 13 ||
  MEADOWS.some(([cx, cz, radius]) => flatDistance(x, z, cx, cz) <= radius + 1) ||
  CABINS.some(([cx, cz]) => Math.abs(x - cx) < 7 && Math.abs(z - cz) < 7);

/**
 * Looks at the eight neighbours as well, so no two trunks touch, not even at a corner.
 */
function touchesTrunk(x: number, z: number): boolean {
  for (let a = -1; a <= 1; a++) {
    for (let b = -1; b <= 1; b++) {
      const kind = solid.kindAt(x + a, FOOT, z + b);
      if (kind === 'wood' || kind === 'berryB') return true;
    }
  }
  return false;
}

function plantTree(draw: Draw): void {
  const { x, z, away } = drawSpot(draw, 13, 32);
  if (!isInside(x, z, 2) || isKeptFree(x, z) || solid.hasAt(x, FOOT, z) || touchesTrunk(x, z)) return;
  // The draw stands before the distance so that it is also used up for far trees; swapping the two
  // would change the whole wood.
  const isApple = draw() < 0.1 && away < 34;
  // The trunk is 3 blocks high, or 4 for about half of the pines, and the crown starts right above
  // it.
  const crown = FOOT + (!isApple && draw() < 0.5 ? 4 : 3);
  column(x, FOOT, crown - 1, z, 'wood');
  if (isApple) growAppleCrown(x, crown, z);
  else growPineCrown(x, crown, z);
}

function growAppleCrown(x: number, y: number, z: number): void {
  around(2, (a, b) => {
    for (let k = 0; k <= 2; k++) {
      if (Math.abs(a) + Math.abs(b) + k > 3 || (a === 0 && b === 0 && k === 0)) continue;
      // Apples sit on every third diagonal. Negative sums work too: -3 % 3 is -0, which equals 0.
      setBlock(x + a, y + k, z + b, (a + b + k) % 3 === 0 ? 'appleL' : 'leaf');
    }
  });
  W.apples!.push([x, z, FOOT]);
}

function growPineCrown(x: number, y: number, z: number): void {
  for (const [k, reach] of [3, 2, 1, 0].entries()) {
    around(2, (a, b) => {
      // A pine fills only free places and so leaves the crowns of earlier trees whole.
      if (Math.abs(a) + Math.abs(b) <= reach && !solid.hasAt(x + a, y + k, z + b))
        setBlock(x + a, y + k, z + b, 'pine');
    });
  }
}

/** Berry bushes and mushrooms, in turn. */
function growBushes(draw: Draw): void {
  // Stops at 46 finds, 23 of each kind, or after 900 attempts with fewer.
  for (let attempt = 0, found = 0; attempt < 900 && found < 46; attempt++) {
    const { x, z } = drawSpot(draw, 12, 30);
    const isAtCabin = CABINS.some(([cx, cz]) => Math.abs(x - cx) < 5 && Math.abs(z - cz) < 6);
    if (!isInside(x, z, 3) || solid.hasAt(x, FOOT, z) || isAtCabin) continue;
    // Counts the find and tests the number before it, so the first is a bush.
    if (found++ % 2 === 1) {
      W.mush!.push([x + 0.2, z + 0.2]);
      continue;
    }
    setBlock(x, FOOT, z, 'berryB');
    W.bushes!.push([x, z, FOOT]);
  }
}

/*
 * Lays the training hall block by block: floor, walls, runway, three stations, arch and furniture.
 * `genPrep` sets the world record and then calls the builders in a fixed order, and where two of
 * them write the same cell the later one wins. The stations take their centres from
 * `PREP_STATIONS`, while the rest uses fixed coordinates within a square of 40 by 40 cells.
 */
import { setBlock } from '../../core/blocks';
import { W } from '../../core/world_record';
import { box, column, flatDistance, onCircle, point } from '../../ground/builder';
import { PREP_STATIONS } from './layout';

const SIDE = 40;
const LAST = SIDE - 1;

/**
 * Testing the lowest bit also works for negative numbers, where `n % 2` would give -1.
 */
const isOdd = (n: number) => (n & 1) === 1;

/** Calls for every cell from corner to corner; `isEdge` on the border of the rectangle. */
function over(
  [x0, z0]: readonly [number, number],
  [x1, z1]: readonly [number, number],
  visit: (x: number, z: number, isEdge: boolean) => void,
): void {
  for (let x = x0; x <= x1; x++)
    for (let z = z0; z <= z1; z++) visit(x, z, x === x0 || x === x1 || z === z0 || z === z1);
}

function layFloor(): void {
  // Halving x makes planks two cells long, and adding z shifts the pattern from row to row: at z
  // 0, cells 0 and 1 get `plank2` and cells 2 and 3 get `plank`.
  over([0, 0], [LAST, LAST], (x, z) => setBlock(x, 0, z, isOdd(Math.floor(x / 2) + z) ? 'plank' : 'plank2'));
  // A ring of radius 6 around (20, 22). `layRunway` later covers the parts of it that lie within x
  // 17 to 23.
  onCircle(200, 6, (a, b) => setBlock(20 + a, 0, 22 + b, 'snow'));
  for (const x of [5, 34]) box([x, 0, 6], [x, 0, 38], 'snow');
}

function buildWalls(): void {
  for (let p = 0; p < SIDE; p++) {
    // Windows are four cells wide with four solid cells between them: 2 to 5 are glass, 6 to 9 are
    // wall, 10 to 13 are glass again.
    const isWindow = p % 8 >= 2 && p % 8 <= 5;
    for (const [x, z] of [
      [p, 0],
      [p, LAST],
      [0, p],
      [LAST, p],
    ] as const) {
      column(x, 1, 2, z, 'mat');
      column(x, 3, 5, z, 'wallG');
      column(x, 6, 7, z, isWindow ? 'glass' : 'wallG');
      // Corners are written twice. At (0, 39) the pass with p 0 sets `baseB`, then p 39 replaces
      // it with a lamp, because 39 % 6 is 3.
      setBlock(x, 8, z, p % 6 === 3 ? 'lamp' : 'baseB');
    }
  }
  for (const z of [10, 22, 34]) {
    box([1, 9, z], [LAST - 1, 9, z], 'beam');
    // Gives x 3, 10, 17, 24, 31 and 38: a lamp at height 7 on a metal block under the beam.
    for (let x = 3; x < LAST; x += 7) {
      setBlock(x, 8, z, 'metal');
      setBlock(x, 7, z, 'lamp');
    }
  }
}

function layRunway(): void {
  box([18, 0, 2], [22, 0, 37], 'mat');
  for (const x of [17, 23]) box([x, 0, 2], [x, 0, 37], 'snow');
  for (let z = 6; z <= 34; z += 4) setBlock(20, 0, z, 'baseY');
}

/** A treadmill. */
function buildRunStation(): void {
  const { x, z } = PREP_STATIONS.run;
  over([x - 2, z - 3], [x + 2, z + 3], (atX, atZ) =>
    setBlock(atX, 1, atZ, atX === x ? 'metal' : isOdd(atZ) ? 'stone' : 'baseR'),
  );
  // Replaces every other cell of the metal middle strip, at z 6, 8, 10 and 12, so it must follow
  // the belt.
  for (const b of [-3, -1, 1, 3]) setBlock(x, 1, z + b, 'baseY');
  for (const side of [x - 2, x + 2]) {
    for (const end of [z - 3, z + 3]) column(side, 2, 3, end, 'metal');
    box([side, 3, z - 3], [side, 3, z + 3], 'metal');
  }
  box([x - 2, 4, z + 3], [x + 2, 4, z + 3], 'metal');
  box([x - 1, 5, z + 3], [x + 1, 5, z + 3], 'glowB');
  over([x - 4, z - 5], [x + 4, z + 5], (atX, atZ, isEdge) => {
    if (isEdge) setBlock(atX, 0, atZ, 'baseR');
  });
}

/** A trampoline between four lamps. */
function buildJumpStation(): void {
  const { x, z } = PREP_STATIONS.jump;
  over([x - 4, z - 4], [x + 3, z + 3], (atX, atZ) => {
    // The sprung part covers 4 by 4 cells, x 29 to 32 and z 20 to 23, inside a pad of 8 by 8. It
    // is raised to height 1, and the floor below it stays as `layFloor` left it.
    const isSprung = atX >= x - 2 && atX <= x + 1 && atZ >= z - 2 && atZ <= z + 1;
    if (isSprung) setBlock(atX, 1, atZ, 'tramp');
    else setBlock(atX, 0, atZ, isOdd(atX + atZ) ? 'baseY' : 'baseB');
  });
  for (const a of [-4, 3]) {
    for (const b of [-4, 3]) {
      column(x + a, 1, 4, z + b, 'metal');
      setBlock(x + a, 5, z + b, 'lamp');
    }
  }
}

/** A lawn behind a hedge with gaps. */
function buildStealthStation(): void {
  const { x, z } = PREP_STATIONS.stealth;
  box([x - 5, 0, z - 4], [x + 5, 0, z + 4], 'grass');
  over([x - 4, z - 3], [x + 4, z + 3], (atX, atZ, isEdge) => {
    // Only the border grows a hedge, and a cell whose coordinates add up to a multiple of 4 stays
    // open: (30, 6) gives 36, a gap, while (29, 6) gives 35, a bush three blocks high.
    if (!isEdge || (atX + atZ) % 4 === 0) return;
    column(atX, 1, (atX + atZ) % 5 === 0 ? 3 : 2, atZ, 'leaf');
  });
}

/** The way into the chase. */
function buildArch(): void {
  for (const x of [17, 23]) {
    for (let y = 1; y <= 6; y++) setBlock(x, y, 2, y === 6 ? 'gold' : isOdd(y) ? 'cloudB' : 'baseR');
  }
  box([17, 7, 2], [23, 7, 2], 'gold');
  for (const x of [17, 19, 21, 23]) setBlock(x, 8, 2, 'lamp');
  // Covers the first rows of the runway, so the arch has to be built after `layRunway`.
  over([17, 1], [23, 3], (x, z) => setBlock(x, 0, z, isOdd(x + z) ? 'snow' : 'metal'));
}

function furnish(): void {
  over([11, 27], [17, 33], (x, z) => {
    // Rounds the square into a disc under the coach: an offset of (3, 1) is 3.16 away and is
    // painted, (3, 2) is 3.61 away and is not. It also replaces a few snow cells along the edge of
    // the runway.
    if (flatDistance(x, z, 14, 30) <= 3.3) setBlock(x, 0, z, 'baseY');
  });
  for (const y of [3, 4, 5]) box([1, y, 27], [1, y, 33], y === 4 ? 'snow' : 'baseB');
  for (const x of [2, 31]) {
    box([x, 1, 36], [x + 6, 1, 36], 'wood');
    for (const a of [1, 3, 5]) setBlock(x + a, 2, 36, 'metal');
  }
  for (let x = 2; x <= 37; x++) {
    // Leaves x 14 to 26 free, so that the row along the wall does not stand behind the arch.
    if (x > 13 && x < 27) continue;
    column(x, 1, 2, 1, x % 3 === 0 ? 'baseY' : 'baseB');
    setBlock(x, 3, 1, 'metal');
  }
  for (const x of [1, LAST - 1]) {
    for (let z = 14; z <= 24; z++) {
      // Wall bars: even z gets a full post, odd z gets rungs at heights 2, 4 and 6 between the
      // posts.
      if (!isOdd(z)) column(x, 1, 6, z, 'metal');
      else for (const y of [2, 4, 6]) setBlock(x, y, z, 'beam');
    }
  }
  box([2, 1, 2], [4, 1, 4], 'baseG');
  box([2, 2, 2], [3, 2, 3], 'baseG');
  setBlock(2, 3, 2, 'baseG');
  box([35, 1, 2], [37, 1, 4], 'baseG');
  box([36, 2, 2], [37, 2, 3], 'baseG');
  setBlock(37, 3, 2, 'baseG');
}

/** The hall where heroes get ready for the chase: a runway between three stations. */
export function genPrep(): void {
  Object.assign(W, { sky: '#6C5FC4', fog: [50, 120], killY: -8, hasWater: false });
  W.spawn = point(20, 0.5, 34);
  // From here the order matters: the floor fills the whole square, and what follows replaces parts
  // of it.
  layFloor();
  buildWalls();
  layRunway();
  buildRunStation();
  buildJumpStation();
  buildStealthStation();
  buildArch();
  furnish();
}

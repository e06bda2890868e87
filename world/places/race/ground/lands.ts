/*
 * Scatters scenery over the three lands: hills, flowers, clouds and a rainbow in the first, trees,
 * mushrooms and boulders in the second, houses, billboards and street lamps in the third. The
 * scattered pieces get their places from the draws that the caller passes in, and those on the
 * ground ask canPlace for room, so keepTracksFree must have run before. canPlace knows of tracks
 * and lakes but not of other scenery: pieces may overlap, and the later one then sets the shared
 * cells last.
 */
import { setBlock } from '../../../core/blocks';
import { around, column, nearest } from '../../../ground/builder';
import { RACE_LAND_Z } from '../layout';
import { isInGap, type RaceTrack, trackCell } from '../tracks/track';
import { canPlace } from './keep_out';

/** Draws a whole number, both ends included. */
export type Draw = (from: number, to: number) => number;

const RAINBOW = ['baseR', 'candyB', 'baseY', 'baseG', 'baseB', 'crystalB'];

/*
 * Every piece takes its draws in the same order, whether it finds room or not: all devices must see the same park.
 */

export function growRainbowLand(rnd: Draw): void {
  const z0 = RACE_LAND_Z[1];
  const tops = ['candyB', 'baseG', 'baseB', 'crystalB', 'baseY', 'baseR'];
  for (let n = 0; n < 80; n++) {
    // Drawn before the question for room, so a hill that is left out uses up its four draws as
    // well.
    const [x, z, radius, height] = [rnd(4, 492), z0 + rnd(4, 432), rnd(3, 6), rnd(2, 5)];
    if (canPlace(x, z, radius)) buildHill(x, z, radius, height, tops[n % 6]!);
  }
  const flowers = ['baseR', 'baseY', 'crystalB', 'candyB', 'cloudB'];
  for (let n = 0; n < 1600; n++) {
    const [x, z] = [rnd(2, 496), z0 + rnd(0, 440)];
    if (canPlace(x, z, 1)) setBlock(x, 1, z, flowers[n % 5]!);
  }
  for (let n = 0; n < 48; n++) {
    const [x, z, y] = [rnd(6, 488), z0 + rnd(2, 432), rnd(15, 24)];
    // Clouds ask for no room on the ground, as their puffs hang at heights 14 to 25. A puff takes
    // three draws.
    for (let puff = 0; puff < 7; puff++) setBlock(x + rnd(-3, 3), y + rnd(-1, 1), z + rnd(-2, 2), 'cloudB');
  }
  buildGiantRainbow();
}

function buildHill(x: number, z: number, radius: number, height: number, top: string): void {
  around(radius, (a, b) => {
    const away = Math.sqrt(a * a + b * b);
    // Makes a cone: with radius 4 and height 4 the middle gets 4 blocks, a column 2 away gets 2,
    // and the rim at 4 gets none.
    const blocks = nearest(height * (1 - away / radius));
    if (away > radius || blocks < 1) return;
    column(x + a, 1, blocks - 1, z + b, 'grass');
    setBlock(x + a, blocks, z + b, top);
  });
}

/** Stands over the wall of the lobby. */
function buildGiantRainbow(): void {
  for (let k = 0; k <= 360; k++) {
    const angle = (Math.PI * k) / 360;
    for (const [band, kind] of RAINBOW.entries()) {
      // The outer band has a radius of 124 and each further one 3.2 less. The outer feet thus
      // stand at columns 126 and 374, and the factor 0.85 below brings the top down to about 106.
      const radius = (62 - 1.6 * band) * 2;
      const x = nearest(250 + Math.cos(angle) * radius);
      const y = nearest(1 + 0.85 * Math.sin(angle) * radius);
      for (const z of [38, 39, 40]) setBlock(x, y, z, kind);
    }
  }
}

export function growForest(rnd: Draw, random: () => number): void {
  const z0 = RACE_LAND_Z[2];
  for (let n = 0; n < 1400; n++) {
    const [x, z] = [rnd(2, 496), z0 + rnd(0, 440)];
    // The trunk and the kind of tree are drawn only where there is room, so the numbers left for
    // later pieces depend on the marked tracks too.
    if (canPlace(x, z, 1)) plantTree(x, z, rnd(4, 8), random() < 0.5);
  }
  for (let n = 0; n < 120; n++) {
    const [x, z] = [rnd(3, 494), z0 + rnd(0, 440)];
    if (!canPlace(x, z, 2)) continue;
    column(x, 1, 2, z, 'cloudB');
    around(1, (a, b) => setBlock(x + a, 3, z + b, 'baseR'));
  }
  for (let n = 0; n < 120; n++) {
    const [x, z] = [rnd(3, 494), z0 + rnd(0, 440)];
    if (!canPlace(x, z, 2)) continue;
    const size = rnd(1, 2);
    // The boulder slopes off from its middle: with size 2 the upper limit is 3 in the middle, 2.5
    // one step out and 2 at the edge.
    around(size, (a, b) =>
      column(x + a, 1, size + 1 - Math.max(Math.abs(a), Math.abs(b)) / 2, z + b, 'stone'),
    );
  }
}

function plantTree(x: number, z: number, trunk: number, isPine: boolean): void {
  column(x, 1, trunk, z, 'wood');
  if (!isPine) {
    for (let y = 0; y <= 2; y++)
      around(2, (a, b) => {
        // The crown narrows upwards: a full square of 5 by 5, then the square without its corners,
        // then a diamond.
        if (Math.abs(a) + Math.abs(b) + y <= 4) setBlock(x + a, trunk + y, z + b, 'leaf');
      });
    return;
  }
  for (let y = trunk - 2; y <= trunk + 3; y++) {
    // Two layers share a reach: 3, 3, 2, 2, 1, 1 from the lowest needles, two blocks below the top
    // of the trunk, up to the tip.
    const reach = 3 - Math.floor((y - trunk + 2) / 2);
    around(reach, (a, b) => {
      if (Math.abs(a) + Math.abs(b) <= reach + 1) setBlock(x + a, y, z + b, 'pine');
    });
  }
}

export function buildCity(rnd: Draw, track: RaceTrack): void {
  const z0 = RACE_LAND_Z[3];
  const walls = ['brick', 'wallG', 'baseB', 'metal', 'stone', 'baseY'];
  for (let n = 0; n < 400; n++) {
    const [x, z] = [rnd(3, 480), z0 + rnd(0, 432)];
    const [width, depth, height] = [rnd(4, 8), rnd(4, 8), rnd(8, 26)];
    // Looks up four corners and not the columns between them. The far corners lie one past the
    // walls, since the house spans x to x + width - 1.
    const isFree = [x, x + width].every(a => [z, z + depth].every(b => canPlace(a, b, 0)));
    if (isFree) buildHouse(x, z, width, depth, height, walls[n % 6]!);
  }
  const boards = ['glowB', 'candyB', 'crystalB'];
  for (let n = 0; n < 60; n++) {
    const [x, z] = [rnd(4, 488), z0 + rnd(4, 420)];
    if (!canPlace(x, z, 2)) continue;
    column(x, 1, 12, z, 'metal');
    for (let a = -2; a <= 2; a++) column(x + a, 12, 14, z, boards[n % 3]!);
  }
  lightTrack(track);
}

function buildHouse(x: number, z: number, width: number, depth: number, height: number, wall: string): void {
  for (let a = 0; a < width; a++)
    for (let b = 0; b < depth; b++) {
      const isWall = a === 0 || b === 0 || a === width - 1 || b === depth - 1;
      const isOdd = (a + b) % 2 === 1;
      // Inner columns start at the roof, so the house is hollow.
      for (let y = isWall ? 1 : height; y <= height; y++) {
        const isWindow = isWall && isOdd && y % 3 === 2;
        // A window goes before the roof: with height 8, the odd cells of the topmost ring are
        // lamps too, because 8 % 3 is 2.
        setBlock(x + a, y, z + b, isWindow ? 'lamp' : y === height ? 'roofB' : wall);
      }
    }
}

function lightTrack(track: RaceTrack): void {
  for (let i = 0; i < track.N; i += 26) {
    // The posts start from the ground, so stretches where the road is raised, and the gap of the
    // drawbridge, get no lamps.
    if (track.H[i]! > 0.5 || isInGap(track, i)) continue;
    for (const off of [-track.w - 2.2, track.w + 2.2]) {
      const [x, z] = trackCell(track, i, off);
      column(x, 1, 4, z, 'metal');
      setBlock(x, 5, z, 'lamp');
    }
  }
}

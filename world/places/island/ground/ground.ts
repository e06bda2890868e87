/*
 * Builds the island in one run of genIsland and writes its places into W. shapeGround fills the
 * columns and keeps their tops in Heights, whose at function tells the later steps how high the
 * ground is. One generator with a fixed seed serves the hills, plants, crystals and flowers in
 * turn, so a draw added or dropped early changes what comes after it. Steps that reserve land run
 * before the scattering that asks noBuildAt.
 */
import { clamp } from '../../../../common/numbers';
import { seededRandom } from '../../../../common/random';
import type { ZoneId } from '../../../../common/zones';
import { setBlock, solid } from '../../../core/blocks';
import { W } from '../../../core/world_record';
import {
  around,
  column,
  dig,
  flatDistance,
  type Ground,
  groundColumn,
  nearest,
  noBuildAt,
  point,
  reserve,
} from '../../../ground/builder';
import { chosenHills, type HillChoice } from '../../../ground/hills';
import { placePortal } from '../../../ground/portal_frame';
import { scatterCrystals, scatterFlowers } from '../../../ground/scatter';
import { genSeaFloor } from './sea_floor';
import { buildSecretPlaces } from './secret_places';
import { genSkyPlatform } from './sky_platform';

const SIZE = 112;
const MIDDLE = 56;

/** The shore of the dive swirl, the cabins, the meadow and the ship's bay need these. */
const HILLS: HillChoice = { skippedDraws: 148_313, lowest: -0.1, highest: 0.9 };

const TEAMS = [
  { x0: 47, z0: 50, kind: 'baseR', color: '#E0503C' },
  { x0: 47, z0: 59, kind: 'baseB', color: '#3B9BE0' },
  { x0: 61, z0: 50, kind: 'baseG', color: '#3FA66B' },
  { x0: 61, z0: 59, kind: 'baseY', color: '#FFC93C' },
] as const;

/** Rows of portals from the plaza outwards. */
const PORTAL_ROWS: readonly (readonly ZoneId[])[] = [
  ['train', 'carball', 'nursery', 'chase', 'school', 'race'],
  ['bridge', 'rope', 'tower', 'color', 'hide', 'snowball'],
  ['td', 'winter', 'space', 'gym', 'camp', 'park'],
  ['farm'],
];

/** The height of each column's top block. */
class Heights {
  /**
   * A signed byte is enough, as shapeGround clamps its tops to 0 to 30. Column x = 1, z = 2 is at
   * index 114.
   */
  private readonly tops = new Int8Array(SIZE * SIZE);

  /**
   * Takes whole numbers from 0 to 111 only: a z of 112 would write into the next x.
   */
  set(x: number, z: number, top: number): void {
    this.tops[x * SIZE + z] = top;
  }

  /** Of the nearest column on the island. */
  readonly at: Ground = (x, z) => {
    // Rounds and clamps, so any position gives a height: x = -3.2 reads column 0 and x = 140 reads
    // column 111.
    const column = clamp(nearest(x), 0, SIZE - 1) * SIZE + clamp(nearest(z), 0, SIZE - 1);
    return this.tops[column] as number;
  };
}

/**
 * The order of the tests makes the bands: up to 2 is sand, 3 to 9 grass, 10 to 21 stone, and from
 * 22 on snow.
 */
function topKind(top: number): string {
  if (top <= 2) return 'sand';
  if (top >= 22) return 'snow';
  return top >= 10 ? 'stone' : 'grass';
}

function shapeGround(random: () => number): Heights {
  const hills = chosenHills(random, SIZE, 12, HILLS);
  const heights = new Heights();
  for (let x = 0; x < SIZE; x++) {
    for (let z = 0; z < SIZE; z++) {
      const away = flatDistance(x, z, MIDDLE, MIDDLE);
      const rim = away / MIDDLE;
      // Adds 5 at (42, 66), where the owl stands, and fades to nothing 10 blocks away.
      const owlHill = 5 * Math.max(0, 1 - flatDistance(x, z, 42, 66) / 10);
      // Adds 24 at the peak and nothing from 17 blocks on. The power makes the slope hollow: half
      // way out it adds about 9.7, not 12. Math.max has to come first, since a negative number to
      // the power of 1.3 is NaN.
      const mountain = 24 * Math.max(0, 1 - flatDistance(x, z, 86, 32) / 17) ** 1.3;
      let height = (1 - rim * rim) * 6.5 + 5 * hills(x, z) - 1.2 + owlHill + mountain;
      // Flattens the plaza: a difference of 5 blocks shrinks to 2, and the ground is lifted by 3.
      if (away < 12) height = 0.4 * height + 3;
      // Beyond 98% of the radius, about 54.9 blocks out, the top is forced to 0, so the hills
      // cannot raise the outer edge.
      const top = rim > 0.98 ? 0 : clamp(nearest(height), 0, 30);
      heights.set(x, z, top);
      groundColumn(x, z, top, topKind(top));
    }
  }
  return heights;
}

function buildBases(floor: number): void {
  for (const [i, { x0, z0, kind, color }] of TEAMS.entries()) {
    for (let x = x0; x <= x0 + 4; x++) {
      for (let z = z0; z <= z0 + 3; z++) {
        // Fills two layers below the floor and clears four cells above it, so the base is level
        // even on uneven ground.
        column(x, floor - 2, floor - 1, z, 'dirt');
        setBlock(x, floor, z, kind);
        dig(x, floor + 1, floor + 4, z);
      }
    }
    reserve(x0, x0 + 4, z0, z0 + 3);
    const y = floor + 0.5;
    const spots = [
      point(x0 + 1, y, z0 + 0.5),
      point(x0 + 3, y, z0 + 0.5),
      point(x0 + 1, y, z0 + 2.5),
      point(x0 + 3, y, z0 + 2.5),
    ];
    // Blocks are centred on whole numbers, so the five from 47 to 51 span 46.5 to 51.5. The half
    // block added to y is the top face of the floor for the same reason.
    W.bases.push({ i, x0: x0 - 0.5, x1: x0 + 4.5, z0: z0 - 0.5, z1: z0 + 3.5, y, spots, color });
  }
}

function layPetPath(ground: Ground): void {
  for (let x = 44; x <= 68; x++) {
    // The height of row 65 serves both rows, which keeps the path level across its width.
    const y = ground(x, 65);
    for (const z of [65, 66]) {
      setBlock(x, y, z, 'path');
      dig(x, y + 1, y + 3, z);
    }
    W.petPath.push(point(x, y + 0.5, 65.5));
  }
  reserve(44, 68, 65, 66);
}

/** The flat field north of the plaza, where the portals stand. */
function levelPortalField(heights: Heights, floor: number): void {
  for (let x = 31; x <= 79; x++) {
    for (let z = 14; z <= 47; z++) {
      // The old column goes first, or ground higher than the floor would stay standing on it.
      dig(x, 0, 18, z);
      const onPath = Math.abs(x - MIDDLE) <= 1 || z === 38 || z === 30;
      groundColumn(x, z, floor, onPath ? 'path' : 'grass');
      // Without this the portals and later steps would still be given the height of the hills that
      // were here.
      heights.set(x, z, floor);
    }
  }
}

function nearPortals(x: number, z: number): boolean {
  // On x this reaches 3 blocks past the levelled field on both sides, so a tree's crown, which
  // spreads 2 blocks, cannot hang over it.
  return z >= 18 && z <= 50 && x >= 28 && x <= 82;
}

/** Grass that no path, place or portal needs. */
function isWild(x: number, z: number, top: number, fromMiddle: number): boolean {
  // The bounds on top are those of grass in topKind. The last test keeps plants out of a cell that
  // something already fills.
  return (
    top > 2 &&
    top < 10 &&
    flatDistance(x, z, MIDDLE, MIDDLE) >= fromMiddle &&
    !noBuildAt(x, z) &&
    !nearPortals(x, z) &&
    !solid.hasAt(x, top + 1, z)
  );
}

function plantTree(x: number, top: number, z: number, isApple: boolean, trunk: number): void {
  column(x, top + 1, top + trunk, z, 'wood');
  // The crown starts level with the highest trunk block: on ground of 5, a trunk of 3 fills 6 to 8
  // and the crown begins at 8.
  const crown = top + trunk;
  around(2, (a, b) => {
    for (let k = 0; k <= 2; k++) {
      // Each layer is narrower: the lowest allows a and b to add up to 3, the third only to 1.
      // Cells already solid keep their block.
      if (Math.abs(a) + Math.abs(b) + k > 3 || solid.hasAt(x + a, crown + k, z + b)) continue;
      if (a === 0 && b === 0 && k < 2) continue;
      // The pattern needs no random draw. Negative sums work too, as -3 % 3 is -0, which equals 0.
      setBlock(x + a, crown + k, z + b, isApple && (a + b + k) % 3 === 0 ? 'appleL' : 'leaf');
    }
  });
}

function plantTrees(random: () => number, ground: Ground): [x: number, z: number, y: number][] {
  const apples: [number, number, number][] = [];
  const trees: [x: number, z: number][] = [];
  // These are attempts, not trees: a place that fails is not drawn again.
  for (let attempt = 0; attempt < 190; attempt++) {
    // Gives 3 to 108, so the crowns stay within the island's columns.
    const x = 3 + Math.floor(random() * (SIZE - 6));
    const z = 3 + Math.floor(random() * (SIZE - 6));
    const top = ground(x, z);
    if (!isWild(x, z, top, 14)) continue;
    if (trees.some(([treeX, treeZ]) => Math.abs(treeX - x) < 3 && Math.abs(treeZ - z) < 3)) continue;
    // Drawn only for places that passed. A change to the ground or to reserved land therefore also
    // shifts the random numbers that follow.
    const isApple = random() < 0.14;
    plantTree(x, top, z, isApple, random() < 0.4 ? 4 : 3);
    trees.push([x, z]);
    // The order is x, z, y, with the height last. It is the height of the lowest trunk block, not
    // of the apples.
    if (isApple) apples.push([x, z, top + 1]);
  }
  return apples;
}

function plantBushes(random: () => number, ground: Ground): [x: number, z: number, y: number][] {
  const bushes: [number, number, number][] = [];
  // Stops at 24 bushes, while the limit on attempts ends the loop even if the island has too
  // little free grass.
  for (let attempt = 0; attempt < 600 && bushes.length < 24; attempt++) {
    const x = 4 + Math.floor(random() * (SIZE - 8));
    const z = 4 + Math.floor(random() * (SIZE - 8));
    const top = ground(x, z);
    if (!isWild(x, z, top, 13)) continue;
    setBlock(x, top + 1, z, 'berryB');
    bushes.push([x, z, top + 1]);
  }
  return bushes;
}

/** The heroes' island: the hub of the world, with the sky island above it and the sea floor below. */
export function genIsland(): void {
  const random = seededRandom(20260927);
  const heights = shapeGround(random);
  const ground = heights.at;
  const plaza = ground(MIDDLE, MIDDLE);
  W.spawn = point(MIDDLE, plaza + 0.5, MIDDLE);

  buildBases(plaza);
  layPetPath(ground);
  // Has to come before the portals below, which take their height from the ground.
  levelPortalField(heights, plaza);
  // Runs before the planting, so that trees and bushes keep off the land it reserves.
  const caveCrystals = buildSecretPlaces(ground);
  W.apples = plantTrees(random, ground);
  W.bushes = plantBushes(random, ground);

  W.owl = point(42, ground(42, 66) + 0.5, 66);
  W.shop = point(57, ground(57, 62) + 0.5, 62);
  reserve(55, 59, 61, 63);
  for (const [row, zones] of PORTAL_ROWS.entries()) {
    for (const [place, zone] of zones.entries()) {
      // Places are 8 blocks apart and each row is 8 blocks farther from the plaza: place 2 in row
      // 1 is at x = 52, z = 34.
      const x = 36 + 8 * place;
      const z = 42 - 8 * row;
      placePortal(zone, x, ground(x, z), z, row === 0 ? undefined : 6.4);
    }
  }

  const isCrystalGround = (x: number, z: number) =>
    ground(x, z) > 2 && ground(x, z) < 12 && flatDistance(x, z, MIDDLE, MIDDLE) > 10 && !noBuildAt(x, z);
  scatterCrystals(random, SIZE, 18, isCrystalGround, ground);
  // Added only now, though the cave was dug earlier: in front of the scattered crystals they would
  // shift the index of each of those.
  W.crystalSpots.push(...caveCrystals);
  scatterFlowers(random, SIZE, (x, z) => ground(x, z) > 2 && ground(x, z) < 10, ground);
  genSkyPlatform();
  genSeaFloor();
}

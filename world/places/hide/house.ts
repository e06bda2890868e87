/*
 * Builds the day house with its garden, copies it for the night and tells where one can hide.
 * Walls come first, then doors are dug and windows set into them, then furniture is placed. Each
 * furnishing function returns the spots beside the pieces it has just put down, so a piece and its
 * spot have to be moved together. `stack` serves the maze as well.
 */
import { setBlock, solid } from '../../core/blocks';
import { box, column, dig } from '../../ground/builder';
import type { Spot } from './maps';

/** The garden around the house ends here. */
const GARDEN = { x: 43, z: 35 };
/**
 * The outer walls stand on these lines and belong to the house.
 */
export const HOUSE = { x0: 6, z0: 6, x1: 37, z1: 29 };
const WALL = 4;
/**
 * Lies right on the walls, which fill y 1 to 4.
 */
const CEILING = 5;
/** How far behind the day house the night house stands. */
const NIGHT = 140;

/** The middles of the rooms, each with a lamp. */
export const LAMPS: readonly Spot[] = [12, 23].flatMap(z => [11, 21.5, 32].map((x): Spot => [x, z]));

/**
 * Cells of the walls to be dug out. The first group lies in the inner walls along z, the second in
 * the inner wall along x and, at z 29, in the front wall.
 */
const DOORS: readonly Spot[] = [
  ...([
    [16, 12],
    [16, 13],
    [27, 12],
    [27, 13],
    [16, 23],
    [16, 24],
    [27, 23],
    [27, 24],
  ] as const),
  ...([
    [11, 18],
    [12, 18],
    [21, 18],
    [22, 18],
    [32, 18],
    [33, 18],
    [21, 29],
    [22, 29],
  ] as const),
];
/**
 * All in outer walls. The glass takes y 2 and 3, with brick left below and above.
 */
const WINDOWS: readonly Spot[] = [
  ...([
    [10, 6],
    [11, 6],
    [21, 6],
    [22, 6],
    [31, 6],
    [32, 6],
  ] as const),
  ...([
    [6, 11],
    [6, 24],
    [37, 11],
    [37, 24],
    [10, 29],
    [33, 29],
  ] as const),
];

type Range = number | readonly [from: number, to: number];
/**
 * A single number becomes a range of one block: 8 gives 8 to 8.
 */
const ends = (range: Range) => (typeof range === 'number' ? ([range, range] as const) : range);

/** Stands on the floor. */
export function stack(x: Range, z: Range, height: number, kind: string): void {
  const [x0, x1] = ends(x);
  const [z0, z1] = ends(z);
  box([x0, 1, z0], [x1, height, z1], kind);
}

/** A house of six rooms in a garden. Returns where one can hide. */
export function buildHouse(): Spot[] {
  buildWalls();
  return [...furnishLeft(), ...furnishMiddle(), ...furnishRight(), ...plantBushes()];
}

function buildWalls(): void {
  const { x0, z0, x1, z1 } = HOUSE;
  for (let x = 0; x <= GARDEN.x; x++)
    for (let z = 0; z <= GARDEN.z; z++) {
      const isInside = x >= x0 && x <= x1 && z >= z0 && z <= z1;
      const plank = (x + z) % 2 === 1 ? 'plank' : 'plank2';
      setBlock(x, 0, z, isInside ? plank : 'grass');
      if (isInside) setBlock(x, CEILING, z, x % 5 === 1 && z % 5 === 2 ? 'lamp' : 'plank2');
    }
  for (const z of [z0, z1]) stack([x0, x1], z, WALL, 'brick');
  for (const x of [x0, x1]) stack(x, [z0, z1], WALL, 'brick');
  stack([x0, x1], 18, WALL, 'wallG');
  for (const x of [16, 27]) stack(x, [z0, z1], WALL, 'wallG');
  // Dug up to y 3 only, so the wall's block at y 4 stays above the door. Digging before the walls
  // stand would leave them closed.
  for (const [x, z] of DOORS) dig(x, 1, 3, z);
  for (const [x, z] of WINDOWS) column(x, 2, 3, z, 'glass');
}

/** Bedroom and kitchen. */
function furnishLeft(): Spot[] {
  // Three blocks high and one away from the outer wall at x 6: the gap at x 7 is the first spot
  // below.
  stack(8, [8, 9], 3, 'wood');
  stack([12, 13], [8, 10], 1, 'wallG');
  stack([12, 13], 8, 1, 'snow');
  stack([13, 14], 16, 2, 'plank2');
  stack(7, 28, 3, 'tileW');
  stack([8, 12], 28, 1, 'stone');
  stack([11, 12], [22, 23], 1, 'wood');
  stack(14, [20, 21], 2, 'plank2');
  return [
    [7, 8],
    [13.5, 17],
    [15, 20.5],
  ];
}

/** Living room and hall. */
function furnishMiddle(): Spot[] {
  stack([19, 24], 9, 1, 'baseB');
  stack([19, 24], 8, 2, 'baseB');
  stack([21, 22], 15, 2, 'metal');
  stack(25, 16, 2, 'leaf');
  stack(18, [21, 22], 3, 'wood');
  stack(25, 20, 2, 'leaf');
  stack(25, 27, 2, 'leaf');
  stack([24, 25], 25, 2, 'plank2');
  return [
    [21.5, 7],
    [25, 15],
    [17, 21.5],
    [24.5, 26],
  ];
}

/** Playroom and store. */
function furnishRight(): Spot[] {
  stack([29, 30], 8, 2, 'plank2');
  stack([33, 35], [10, 11], 1, 'baseY');
  stack(35, [14, 16], 3, 'wood');
  for (const z of [20, 23, 26])
    for (const x of z === 26 ? [29, 33] : [29, 31, 33]) stack(x, [z, z + 1], 2 + ((x + z) % 2), 'plank2');
  return [
    [29.5, 7],
    [36, 15],
    [30, 21],
    [32, 24],
    [34, 27],
    [35, 20],
  ];
}

function plantBushes(): Spot[] {
  const bushes: Spot[] = [
    [3, 3],
    [40, 4],
    [3, 32],
    [40, 32],
    [14, 32],
    [30, 33],
  ];
  for (const [x, z] of bushes) stack([x, x + 1], [z, z + 1], 2, 'leaf');
  // Beside the bush and halfway along it: the one at 3, 3 fills x 3 to 4 and gives 5.2, 3.5.
  return bushes.map(([x, z]) => [x + 2.2, z + 0.5]);
}

/** The same house once more, without its lamps. */
export function buildNightHouse(): void {
  // Copies what stands in the world at this moment, so anything added to the day house later is
  // missing at night. The shift is larger than the garden, so no copied block is read again.
  for (let x = 0; x <= GARDEN.x; x++)
    for (let z = 0; z <= GARDEN.z; z++)
      for (let y = 0; y <= CEILING; y++) {
        const kind = solid.kindAt(x, y, z);
        if (kind) setBlock(x, y, z + NIGHT, kind === 'lamp' ? 'plank2' : kind);
      }
}

export const atNight = ([x, z]: Spot): Spot => [x, z + NIGHT];

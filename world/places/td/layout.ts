type Cell = readonly [x: number, z: number];

/** The road's corners. It is two blocks wide: a corner is the nearest block of its four to the origin. */
export const CORNERS: readonly Cell[] = [
  [1, 6],
  [14, 6],
  [14, 25],
  [26, 25],
  [26, 8],
  [38, 8],
  [38, 22],
  [45, 22],
];

/** A tower stands on two by two blocks, told in the same way. */
export const PADS: readonly Cell[] = [
  [10, 9],
  [17, 10],
  [17, 19],
  [10, 20],
  [22, 28],
  [22, 21],
  [30, 21],
  [29, 11],
  [22, 11],
  [35, 4],
  [41, 11],
  [34, 18],
  [41, 25],
  [6, 3],
];

export interface Spot {
  x: number;
  z: number;
}

const middle = ([x, z]: Cell): Spot => ({ x: x + 0.5, z: z + 0.5 });

/** The middles of the pads. A pad's place in this list is its number. */
export const SPOTS = PADS.map(middle);

/** The book of knowledge. */
export const BOOK: Spot = { x: 42, z: 13 };
export const START: Spot = { x: 42, z: 16 };
export const CASTLE: Spot = { x: 48, z: 22.5 };
/** How far the meadow reaches inside its fence. */
export const MEADOW = { x: 50, z: 32 };
/** The height of the meadow. */
export const FLOOR = 1.5;

export const path = CORNERS.map(middle);

/** How far along the road each corner lies. */
const pathLen = [0];
for (const [i, { x, z }] of path.entries()) {
  const before = path[i - 1];
  if (before) pathLen.push(pathLen[i - 1]! + Math.hypot(x - before.x, z - before.z));
}
export const ROAD_LENGTH = pathLen.at(-1)!;

/** A point so far along the road, and where it leads there: the angle of a figure that walks. */
export function tdPathPoint(d: number): Spot & { heading: number } {
  const i = pathLen.findIndex((length, corner) => corner > 0 && d <= length);
  if (i < 0) return { ...path.at(-1)!, heading: 0 };
  const from = path[i - 1]!;
  const to = path[i]!;
  const share = (d - pathLen[i - 1]!) / (pathLen[i]! - pathLen[i - 1]!);
  const [dx, dz] = [to.x - from.x, to.z - from.z];
  return { x: from.x + dx * share, z: from.z + dz * share, heading: Math.atan2(dx, dz) };
}

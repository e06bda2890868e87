/**
 * Does the vector arithmetic for places and directions alike. The functions return new points and
 * leave their arguments as they are, so calls can be nested, as `mix` does with `plus` and
 * `times`. To move something to the other side, `mirrored` flips its place and `otherSide` the
 * name of its bone.
 */
export type Point = readonly [x: number, y: number, z: number];

export const plus = (a: Point, b: Point): Point => [a[0] + b[0], a[1] + b[1], a[2] + b[2]];
export const minus = (a: Point, b: Point): Point => [a[0] - b[0], a[1] - b[1], a[2] - b[2]];
export const times = (a: Point, k: number): Point => [a[0] * k, a[1] * k, a[2] * k];
export const mix = (a: Point, b: Point, share: number): Point => plus(times(a, 1 - share), times(b, share));
export const dot = (a: Point, b: Point): number => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];
export const cross = (a: Point, b: Point): Point => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
];
export const length = (a: Point): number => Math.hypot(...a);
/**
 * `|| 1` keeps a vector of length 0 at zero instead of dividing by 0.
 */
export const unit = (a: Point): Point => times(a, 1 / (length(a) || 1));
export const mirrored = ([x, y, z]: Point): Point => [-x, y, z];

/** Turns about x, then y, then z, in radians. */
export function turned([x, y, z]: Point, [ax, ay, az]: Point): Point {
  // Both values are worked out before either is assigned, so the second still sees the old y.
  [y, z] = [y * Math.cos(ax) - z * Math.sin(ax), y * Math.sin(ax) + z * Math.cos(ax)];
  [x, z] = [x * Math.cos(ay) + z * Math.sin(ay), z * Math.cos(ay) - x * Math.sin(ay)];
  return [x * Math.cos(az) - y * Math.sin(az), x * Math.sin(az) + y * Math.cos(az), z];
}

/** The bone of the other side: `EarL` and `EarR`. */
export const otherSide = (bone: string): string =>
  bone.endsWith('L') ? `${bone.slice(0, -1)}R` : bone.endsWith('R') ? `${bone.slice(0, -1)}L` : bone;

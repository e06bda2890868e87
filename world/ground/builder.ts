import { noBuildColumns, setBlock, solid } from '../core/blocks';
import type { Point } from '../core/world_record';

export type Ground = (x: number, z: number) => number;

export function point(x: number, y: number, z: number): Point {
  return { x, y, z };
}

/**
 * The nearest whole number, halves upwards. Sines and powers may differ in their last digit between browsers;
 * the small lift makes a value that is meant to be a half go up on all of them.
 */
export function nearest(value: number): number {
  return Math.floor(value + 0.5 + 1e-9);
}

/** Straight-line distance on the ground plane. */
export function flatDistance(x: number, z: number, toX: number, toZ: number): number {
  return Math.sqrt((x - toX) ** 2 + (z - toZ) ** 2);
}

/** Chequers two cells wide: true on the cells of one colour. */
export function onChequer(a: number, b: number): boolean {
  return ((Math.floor(a / 2) + Math.floor(b / 2)) & 1) === 1;
}

/** One kind in a column, both heights included. */
export function column(x: number, from: number, to: number, z: number, kind: string): void {
  for (let y = from; y <= to; y++) setBlock(x, y, z, kind);
}

type Cell = readonly [x: number, y: number, z: number];

/** One kind from corner to corner, both included. */
export function box([x0, y0, z0]: Cell, [x1, y1, z1]: Cell, kind: string): void {
  for (let x = x0; x <= x1; x++) for (let z = z0; z <= z1; z++) column(x, y0, y1, z, kind);
}

/** Calls for each of so many points on a circle, by their rounded offsets from its middle. `start` is an angle. */
export function onCircle(
  points: number,
  radius: number,
  visit: (a: number, b: number, i: number) => void,
  start = 0,
): void {
  for (let i = 0; i < points; i++) {
    const angle = start + (2 * Math.PI * i) / points;
    visit(nearest(radius * Math.cos(angle)), nearest(radius * Math.sin(angle)), i);
  }
}

/** Ground from height 0 to `top`: rock at the bottom, `depth` blocks of earth, the top block. */
export function groundColumn(x: number, z: number, top: number, topKind: string, depth = 3): void {
  column(x, 0, top - depth - 1, z, 'stone');
  column(x, Math.max(0, top - depth), top - 1, z, 'dirt');
  setBlock(x, top, z, topKind);
}

/** Empties a column, both heights included. */
export function dig(x: number, from: number, to: number, z: number): void {
  for (let y = from; y <= to; y++) solid.deleteAt(x, y, z);
}

/** Calls for every pair of offsets from -reach to reach, the first one outer. */
export function around(reach: number, visit: (a: number, b: number) => void): void {
  for (let a = -reach; a <= reach; a++) for (let b = -reach; b <= reach; b++) visit(a, b);
}

/** Whether offsets lie on the edge of the square of that reach. */
export function onRing(a: number, b: number, reach: number): boolean {
  return Math.abs(a) === reach || Math.abs(b) === reach;
}

/** Nothing may be built or broken in these columns, both ends included. */
export function reserve(fromX: number, toX: number, fromZ: number, toZ: number): void {
  for (let x = fromX; x <= toX; x++) for (let z = fromZ; z <= toZ; z++) noBuildColumns.add(`${x},${z}`);
}

export function noBuildAt(x: number, z: number): boolean {
  return noBuildColumns.has(`${x},${z}`);
}

import { blockKey } from '../core/blocks';
import { W } from '../core/world_record';

/** The village's plots on the shared island. Each child builds on its own. */
export const PLOT = {
  /** The child's own plot; -1 until the server has given one. */
  mine: -1,
  /** Plot to what stands on it: plot key to kind. */
  edits: {} as Record<number, Record<string, string>>,
};

const SIDE = 8;
/** From plot to plot, with the lane between them. */
const STEP = 11;
/** The lane around the village. */
const RIM = 3;
const LOWEST = 3;
const HIGHEST = 15;

/** The lowest x and z of a plot. Only asked where there is a village. */
export function plotOrigin(slot: number): { x: number; z: number } {
  const { X0, Z0, CW } = W.village!;
  return { x: X0 + RIM + (slot % CW) * STEP, z: Z0 + RIM + Math.floor(slot / CW) * STEP };
}

/** The plot that a column belongs to; -1 on the lanes and outside the village. */
export function plotAt(x: number, z: number): number {
  if (!W.village) return -1;
  const { X0, Z0, CW, RW } = W.village;
  const dx = x - X0 - RIM;
  const dz = z - Z0 - RIM;
  const column = Math.floor(dx / STEP);
  const row = Math.floor(dz / STEP);
  if (column < 0 || row < 0 || column >= CW || row >= RW) return -1;
  if (dx - column * STEP >= SIDE || dz - row * STEP >= SIDE) return -1;
  return row * CW + column;
}

export function inMyPlot(x: number, y: number, z: number): boolean {
  return PLOT.mine >= 0 && plotAt(x, z) === PLOT.mine && y >= LOWEST && y <= HIGHEST;
}

/** A cell's key within the own plot: its height stays as it is. */
export function myPlotKey(x: number, y: number, z: number): string {
  const origin = plotOrigin(PLOT.mine);
  return blockKey(x - origin.x, y, z - origin.z);
}

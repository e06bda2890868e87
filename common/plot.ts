import { readBlockKey } from './block_edits';
import type { Reader } from './readers';

/** The heroes' village on the shared island has so many plots, one for each child. Lengths are blocks. */
export const PLOTS = 30;
export const PLOT_SIDE = 8;
/** From plot to plot, with the lane between them. */
export const PLOT_STEP = 11;
/** The lane around the village. */
export const VILLAGE_RIM = 3;
/** What a child builds lies from the one height to the other. */
export const PLOT_LOWEST = 3;
export const PLOT_HIGHEST = 15;
/** So much a child may build on it. */
export const MOST_PLOT_CELLS = 600;

/** The village: its first corner, plots in a row, rows, plots in all. */
export interface Village {
  X0: number;
  Z0: number;
  CW: number;
  RW: number;
  n: number;
}

/** The lowest x and z of a plot. */
export const plotCorner = ({ X0, Z0, CW }: Village, slot: number): { x: number; z: number } => ({
  x: X0 + VILLAGE_RIM + (slot % CW) * PLOT_STEP,
  z: Z0 + VILLAGE_RIM + Math.floor(slot / CW) * PLOT_STEP,
});

/** A cell of a plot counts from its corner; its height stays as it is in the world. */
export const isInPlot = (dx: number, y: number, dz: number): boolean =>
  Math.min(dx, dz) >= 0 && Math.max(dx, dz) < PLOT_SIDE && y >= PLOT_LOWEST && y <= PLOT_HIGHEST;

/** The key of such a cell: "dx,y,dz". */
export const readPlotKey: Reader<string> = value => {
  const key = readBlockKey(value);
  const [dx, y, dz] = key?.split(',').map(Number) ?? [];
  return isInPlot(dx, y, dz) ? key : undefined;
};

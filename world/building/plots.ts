import { isInPlot, MOST_PLOT_CELLS, plotCorner } from '../../common/plot';
import { blockKey } from '../core/blocks';
import { W } from '../core/world_record';

/** The village's plots on the shared island. Each child builds on its own. */
export const PLOT = {
  /** The child's own plot; -1 until the server has given one. */
  mine: -1,
  /** Plot to what stands on it: plot key to kind. */
  edits: {} as Record<number, Record<string, string>>,
};

export const PLOT_IS_FULL = `На участке уже ${MOST_PLOT_CELLS} блоков — больше не помещается.`;

/** The lowest x and z of a plot. Only asked where there is a village. */
export const plotOrigin = (slot: number) => plotCorner(W.village!, slot);

export function inMyPlot(x: number, y: number, z: number): boolean {
  if (PLOT.mine < 0) return false;
  const origin = plotOrigin(PLOT.mine);
  return isInPlot(x - origin.x, y, z - origin.z);
}

/** A cell's key within the own plot: its height stays as it is. */
export function myPlotKey(x: number, y: number, z: number): string {
  const origin = plotOrigin(PLOT.mine);
  return blockKey(x - origin.x, y, z - origin.z);
}

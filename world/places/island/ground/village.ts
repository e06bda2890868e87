/*
 * Lays a slab of dirt and path, puts the grass plots into it and then leads a plank bridge to it
 * from the west, with everything walked on at the height GROUND. The slab has to come before the
 * plots, since it would pave over their grass. The layout is finally put in W.village.
 */
import { PLOT_LOWEST, PLOT_SIDE, PLOT_STEP, PLOTS, plotCorner, VILLAGE_RIM } from '../../../../common/plot';
import { setBlock, topBlockAt } from '../../../core/blocks';
import { W } from '../../../core/world_record';
import { column, reserve } from '../../../ground/builder';

const VILLAGE = { X0: 124, Z0: 28, CW: 6, RW: 5, n: PLOTS };
const GROUND = PLOT_LOWEST - 1;

function buildPlot(slot: number): void {
  const { x: x0, z: z0 } = plotCorner(VILLAGE, slot);
  for (let x = x0; x < x0 + PLOT_SIDE; x++) {
    for (let z = z0; z < z0 + PLOT_SIDE; z++) setBlock(x, GROUND, z, 'grass');
  }
  // The four lamp posts stand just outside the plot's corners, so they take no cell of the plot
  // itself.
  for (const x of [x0 - 1, x0 + PLOT_SIDE]) {
    for (const z of [z0 - 1, z0 + PLOT_SIDE]) {
      setBlock(x, GROUND + 1, z, 'wood');
      setBlock(x, GROUND + 2, z, 'lamp');
      reserve(x, x, z, z);
    }
  }
}

/** A bridge over whatever is lower than the village's ground, up to its gate. */
function buildBridge(): void {
  for (let x = 60; x < VILLAGE.X0; x++) {
    for (let z = 55; z <= 57; z++) {
      const top = topBlockAt(x, z);
      // Ground that is already high enough stays as it is, so the island's blocks must be in place
      // before the bridge is built.
      if (top && top.y >= GROUND) continue;
      setBlock(x, GROUND, z, 'plank');
      if (x % 4 === 0 && z !== 56) column(x, 0, 1, z, 'wood');
    }
  }
}

/** The heroes' village east of the island, with a plot for each child. */
export function genVillage(): void {
  const { X0, Z0, CW, RW, n } = VILLAGE;
  for (let x = X0; x < X0 + CW * PLOT_STEP + VILLAGE_RIM; x++) {
    for (let z = Z0; z < Z0 + RW * PLOT_STEP + VILLAGE_RIM; z++) {
      column(x, 0, 1, z, 'dirt');
      setBlock(x, GROUND, z, 'path');
    }
  }
  for (let slot = 0; slot < n; slot++) buildPlot(slot);
  buildBridge();
  W.village = VILLAGE;
  W.decor.push({ t: 'sign', text: '🏡 Посёлок героев', x: 123, y: 7, z: 56 });
}

import { setCam } from '../../core/orbit';
import { P, placeAt } from '../../core/player';
import { FARM } from '../../farm/farm';
import { upsertLabel } from '../../farm/labels';
import { EGG_HOME, plotLayout, settleAt } from '../../farm/layout';
import { buildFarm } from '../../farm/scene';
import { EGG_ZB } from './map';
import { EGG } from './state';

const VILLAGE = { x: -8, y: 1.5, z: 10 };

/** The plot on which the child's own farm stands. A slot that is told later doesn't move it. */
export let ownPlot: number | null = null;

/** Builds the child's farm as soon as its plot is known and the record has come. */
export function applyPlot(): void {
  const { slot } = EGG;
  if (slot === null || !FARM.s || FARM.built) return;
  ownPlot = slot;
  settleAt(plotLayout(slot));
  buildFarm();
  hangPlotSign(slot, '🏠 Моя база', '#FFE9A8');
  respawnAtBase();
}

export function hangPlotSign(slot: number, text: string, color: string): void {
  const { ox, oz } = plotLayout(slot);
  upsertLabel(`plot${slot}`, text, color, [ox! + 18, 5, oz! + 33], 1.1);
}

export function respawnAtBase(): void {
  const [x, z] = EGG_HOME.spawn;
  placeAt(FARM.built ? { x, y: 1.5, z } : VILLAGE);
  // Every child sees at once where the trail begins.
  P.yaw = Math.atan2(-P.pos.x, EGG_ZB[0]! - P.pos.z);
  setCam(P.yaw + Math.PI, 0.35);
}

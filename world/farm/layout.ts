import { setBlock } from '../core/blocks';
import { box, column } from '../ground/builder';
import { MOST_PADS } from './record';

type Cell = readonly [x: number, z: number];

/** Where the parts of a farm stand, in blocks. The farm and each plot by the trail have one. */
export interface FarmLayout {
  /** A plot by the trail, where everything stands closer. */
  compact?: 1;
  ox?: number;
  oz?: number;
  /** The first pad of a row, the step to the next one, and where the two rows begin. */
  padX0: number;
  padDX: number;
  padZ0: Cell;
  padLen: number;
  padW: number;
  incAt: readonly Cell[];
  trackX: number;
  trackZ0: number;
  trackLen: number;
  spawn: Cell;
  gateAt?: Cell;
  trainer: Cell;
  keeper: Cell;
  merchant: Cell;
}

export const FARM_LAYOUT: FarmLayout = {
  padX0: 46,
  padDX: 6,
  padZ0: [8, 22],
  padLen: 8,
  padW: 3,
  incAt: [
    [10, 12],
    [17, 12],
    [24, 12],
    [31, 12],
  ],
  trackX: 6,
  trackZ0: 30,
  trackLen: 8,
  spawn: [24, 38],
  gateAt: [20, 58],
  trainer: [4, 26],
  keeper: [40, 40],
  merchant: [44, 44],
};

/** One of the ten plots, `slot` 0 to 9. Its people stand at the stalls of the village. */
export function plotLayout(slot: number): FarmLayout {
  const ox = -90 + 40 * (slot % 5);
  const oz = slot < 5 ? -44 : -88;
  return {
    compact: 1,
    ox,
    oz,
    padX0: ox + 3,
    padDX: 5,
    padZ0: [oz + 4, oz + 13],
    padLen: 6,
    padW: 2,
    incAt: [3, 8, 13, 18].map(x => [ox + x, oz + 22]),
    trackX: ox + 27,
    trackZ0: oz + 20,
    trackLen: 8,
    spawn: [ox + 16, oz + 31],
    trainer: [-23, 21.5],
    keeper: [-34, 21.5],
    merchant: [24, 21.5],
  };
}

/** The layout of the child's own farm on this page. */
export let EGG_HOME: Readonly<FarmLayout> = { ...FARM_LAYOUT };

/** Before the farm is built. */
export function settleAt(layout: FarmLayout): void {
  EGG_HOME = layout;
}

/** The first cell of a pad. */
function padCorner({ padX0, padDX, padZ0 }: FarmLayout, pad: number): Cell {
  return [padX0 + (pad % 6) * padDX, padZ0[pad < 6 ? 0 : 1]];
}

/** Where the signs of a pad hang, and from where its distance counts. */
export function padSpot(layout: FarmLayout, pad: number): Cell {
  const [x, z] = padCorner(layout, pad);
  return [x + 1, z + layout.padLen / 2];
}

/** Where the pet of a pad runs. */
export function petSpot(layout: FarmLayout, pad: number): Cell {
  const [x, z] = padCorner(layout, pad);
  return [x + (layout.padW - 1) / 2, z + layout.padLen / 2];
}

export function incubatorSpot({ incAt }: FarmLayout, slot: number): Cell {
  const [x, z] = incAt[slot]!;
  return [x + 1, z + 1];
}

export function layFarmBlocks(layout: FarmLayout): void {
  const { padW, padLen, incAt } = layout;
  for (let pad = 0; pad < MOST_PADS; pad++) {
    const [x, z] = padCorner(layout, pad);
    const end = z + padLen - 1;
    box([x, 0, z], [x + padW - 1, 0, end], 'metal');
    for (const rail of [x - 1, x + padW]) box([rail, 1, z], [rail, 1, end], 'plank2');
  }
  for (const [x, z] of incAt) {
    box([x, 1, z], [x + 1, 1, z + 1], 'stone');
    box([x, 2, z], [x + 1, 2, z + 1], 'baseB');
  }
  layTreadmill(layout);
}

function layTreadmill({ trackX, trackZ0, trackLen }: FarmLayout): void {
  const left = trackX - 1;
  const right = trackX + 4;
  const end = trackZ0 + trackLen;
  box([trackX, 0, trackZ0], [trackX + 3, 0, end - 1], 'baseY');
  for (const side of [left, right]) {
    box([side, 1, trackZ0], [side, 1, end - 1], 'plank2');
    column(side, 1, 4, trackZ0 - 1, 'wood');
  }
  box([left, 1, end], [right, 3, end], 'plank2');
  for (let x = left; x <= right; x++) setBlock(x, 5, trackZ0 - 1, (x - trackX) % 2 === 0 ? 'wallG' : 'c3');
}

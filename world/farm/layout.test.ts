/*
 * Compares positions and laid blocks with numbers worked out by hand for the default layout and
 * for plot 7, whose origin is x -90 + 40 * 2 = -10 and z -88.
 */
import { afterAll, expect, test } from 'vitest';
import { solid } from '../core/blocks';
import { EGG_HOME, FARM_LAYOUT, layFarmBlocks, padSpot, petSpot, plotLayout, settleAt } from './layout';

// `settleAt` replaces `EGG_HOME` for the whole module, so the default is put back at the end.
afterAll(() => settleAt({ ...FARM_LAYOUT }));

test('pads stand in two rows of six, closer together on a plot by the trail', () => {
  expect([0, 5, 6].map(pad => padSpot(FARM_LAYOUT, pad))).toEqual([
    [47, 12],
    [77, 12],
    [47, 26],
  ]);
  settleAt(plotLayout(7));
  expect(EGG_HOME).toMatchObject({ ox: -10, oz: -88, trackX: 17, trackZ0: -68, spawn: [6, -57] });
  expect(EGG_HOME.gateAt, 'nothing is left of the farm').toBeUndefined();
  expect(petSpot(EGG_HOME, 0)).toEqual([-6.5, -81]);
});

test('a layout is laid in blocks', () => {
  layFarmBlocks(plotLayout(7));
  for (const [x, y, z, kind] of [
    [-7, 0, -84, 'metal'],
    [-8, 1, -84, 'plank2'],
    [-7, 2, -66, 'baseB'],
    [17, 0, -68, 'baseY'],
    [16, 5, -69, 'c3'],
    [17, 5, -69, 'wallG'],
  ] as const)
    expect(solid.kindAt(x, y, z), kind).toBe(kind);
});

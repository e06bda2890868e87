/*
 * Checks the geometry of the view without drawing: how far the camera may hang back, which figures
 * are left out before the lens, and where the hero stands beside a panel.
 */
import { Group } from 'three';
import { expect, test } from 'vitest';
import { setBlock, solid } from '../core/blocks';
import type { Point } from '../core/world_record';
import { markFigure } from '../drawing/figures';
import { middleBeside } from './free_part';
import { figuresInLens } from './in_lens';
import { freeReach } from './reach';

const from = { x: 0, y: 1.9, z: 0 };

// The wall at 4 is met at 3.6, the first step that rounds to 4, and 3.6 - 0.45 is 3.15. At 1 the
// same sum gives 0.15, so the least distance of 1.2 holds.
test.each([
  ['nothing in the way', 'stone', 20, 7.5],
  ['a wall', 'stone', 4, 3.15],
  ['a wall at its back', 'stone', 1, 1.2],
  ['an open door', 'doorO', 4, 7.5],
  ['a chair', 'fuchair', 4, 3.15],
] as const)('the camera gets as far as %s lets it', (_, kind, z, reach) => {
  setBlock(0, 2, z, kind);
  expect(freeReach(from, { x: 0, y: 0, z: 1 }, 7.5)).toBeCloseTo(reach, 1);
  // The block map is shared: a block left here would stop the camera in the next case.
  solid.deleteAt(0, 2, z);
});

test('whoever stands in the lens is left out as a whole, and so is what belongs to a hero close to it', () => {
  const scene = new Group();
  const at = (x: number, figure = markFigure(new Group(), 2, 0.5), y = 0) => {
    figure.position.set(x, y, 0);
    scene.add(new Group().add(figure));
    return figure;
  };
  const small = () => markFigure(new Group(), 1, 0.1);
  const figures = {
    hero: at(0),
    inLens: at(1.5),
    itsMount: at(1.6, small()),
    beside: at(3),
    hidden: at(1.4),
    upstairs: at(1.5, small(), 4),
    wall: at(1.2, new Group()),
  };
  figures.hidden.visible = false;
  // Figures are measured by their world matrices, which would otherwise still put them all at the
  // origin.
  scene.updateMatrixWorld();
  const leftOut = (own: Point | null) => {
    const gone = figuresInLens(scene, { x: 1.2, y: 1.6, z: 0 }, own);
    return Object.entries(figures).flatMap(([name, figure]) => (gone.includes(figure) ? name : []));
  };
  // The mount is too low to reach the eye at 1.6, but stands 0.1 from a figure that does.
  expect(leftOut(null)).toEqual(['inLens', 'itsMount']);
  expect(leftOut({ x: 0, y: 0, z: 0 })).toEqual(['hero', 'inLens', 'itsMount']);
});

// On the right, 800 of 1280 stay free, whose middle lies 240 left of the picture's: -240 / 1280 is
// -0.1875.
test.each([
  ['right', { left: 800, right: 1270, top: 80, bottom: 600 }, { x: -0.1875, y: 0 }],
  ['lower', { left: 10, right: 1270, top: 400, bottom: 790 }, { x: 0, y: -0.25 }],
])('the hero stands beside a panel in the %s part', (_, box, middle) => {
  expect(middleBeside(box, 1280, 800)).toEqual(middle);
});

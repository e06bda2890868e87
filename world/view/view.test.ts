import { PerspectiveCamera, Vector3 } from 'three';
import { expect, test } from 'vitest';
import { setBlock, solid } from '../core/blocks';
import { isCleared, shaft } from '../drawing/shaft';
import { middleBeside } from './free_part';
import { freeReach } from './reach';

const from = { x: 0, y: 1.9, z: 0 };

test.each([
  ['nothing in the way', 'stone', 20, 7.5],
  ['a wall', 'stone', 4, 3.05],
  ['an open door', 'doorO', 4, 7.5],
  ['a chair', 'fuchair', 4, 7.5],
] as const)('the camera gets as far as %s lets it', (_, kind, z, reach) => {
  setBlock(0, 2, z, kind);
  expect(freeReach(from, { x: 0, y: 0, z: 1 }, 7.5)).toBeCloseTo(reach, 1);
  solid.deleteAt(0, 2, z);
});

test('a roof stops it too', () => {
  expect(freeReach(from, { x: 0, y: 1, z: 0 }, 7.5, 4.9)).toBeCloseTo(2.55, 1);
});

test('what stands between the lens and the hero gives way, and nothing else', () => {
  shaft.to.set(0, 1.8, 0);
  shaft.feet = 0.5;
  const camera = new PerspectiveCamera();
  camera.position.set(0, 4, 7);
  camera.lookAt(shaft.to);
  camera.updateMatrixWorld();
  const gives = (x: number, y: number, z: number, isScenery = true) =>
    isCleared(camera, new Vector3(x, y, z), isScenery);
  expect(gives(0, 2.7, 3)).toBe(true);
  expect(gives(0, 2.1, 1)).toBe(true);
  // The pet at the hero's heels, the wall beside the way, what lies beyond, and the foot of a wall.
  expect(gives(0, 2.1, 1, false)).toBe(false);
  expect(gives(1.6, 2.7, 3)).toBe(false);
  expect(gives(0, 1.4, -1)).toBe(false);
  expect(gives(0, 1.4, 0.9)).toBe(false);
});

test.each([
  ['right', { left: 800, right: 1270, top: 80, bottom: 600 }, { x: -0.1875, y: 0 }],
  ['lower', { left: 10, right: 1270, top: 400, bottom: 790 }, { x: 0, y: -0.25 }],
])('the hero stands beside a panel in the %s part', (_, box, middle) => {
  expect(middleBeside(box, 1280, 800)).toEqual(middle);
});

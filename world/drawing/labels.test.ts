// @vitest-environment happy-dom
import { PerspectiveCamera, type Sprite } from 'three';
import { beforeAll, expect, test } from 'vitest';
import { makeLabelSprite, showFromAfar } from './labels';

// The pen takes just the calls that a label makes, and each text measures 100 wide, so the biggest
// font fits at once.
beforeAll(() => {
  const pen = {
    measureText: () => ({ width: 100 }),
    beginPath() {},
    moveTo() {},
    arcTo() {},
    closePath() {},
    fill() {},
    fillText() {},
  };
  HTMLCanvasElement.prototype.getContext = function (this: HTMLCanvasElement) {
    return { ...pen, canvas: this };
  } as never;
});

/** The label as it is drawn for somebody so many metres away. */
function seenFrom(label: Sprite, distance: number): { opacity: number; width: number } {
  const camera = new PerspectiveCamera(60, 1);
  camera.position.z = distance;
  camera.updateMatrixWorld();
  const rest = null as never;
  // The second frame would show growth piling up if a label didn't start from its own size each
  // time.
  for (let frame = 0; frame < 2; frame++) {
    label.updateMatrixWorld();
    label.onBeforeRender(rest, rest, camera, rest, rest, rest);
  }
  // Growth is written only into the world matrix, not into `scale`; the label isn't turned, so
  // element 0 is its width.
  return { opacity: label.material.opacity, width: label.matrixWorld.elements[0] };
}

test('a far label fades, but a sign that guides children grows instead', () => {
  const plain = makeLabelSprite('Колодец');
  const guiding = makeLabelSprite('Касса');
  showFromAfar(guiding);
  expect(seenFrom(plain, 10).opacity).toBe(1);
  expect(seenFrom(plain, 80).opacity).toBe(0);
  expect(seenFrom(guiding, 10)).toEqual({ opacity: 1, width: expect.closeTo(4.8) });
  // It may grow up to 3 times, the default of `showFromAfar`: 14.4 units at most.
  const far = seenFrom(guiding, 60);
  expect(far.opacity).toBe(1);
  expect(far.width).toBeGreaterThan(8);
  expect(far.width).toBeLessThanOrEqual(4.8 * 3);
});

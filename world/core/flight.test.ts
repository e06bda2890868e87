import { Vector3 } from 'three';
import { expect, test } from 'vitest';
import { solid } from './blocks';
import { flyOn } from './flight';

test.each([60, 30, 20, 5])('a fast ball meets a thin wall and a body at %i frames a second', frames => {
  solid.setAt(30, 2, 0, 'snow');
  const fly = (isHit?: (at: { x: number }) => boolean) => {
    const at = new Vector3(0.13, 2, 0);
    const speed = new Vector3(40, 0, 0);
    for (let frame = 0; frame < 2 * frames; frame++) if (flyOn(at, speed, 0, 1 / frames, isHit)) return at.x;
    return null;
  };
  expect(Math.round(fly()!)).toBe(30);
  expect(fly(({ x }) => Math.abs(x - 14) <= 0.55)).toBeCloseTo(13.6, 0);
});

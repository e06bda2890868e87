import { expect, test } from 'vitest';
import { setBlock } from '../core/blocks';
import { W } from '../core/world_record';
import { mapShore } from './shore';

test('the shallows end some way off the land, on all sides alike', () => {
  setBlock(5, W.water, 5, 'sand');
  // The sea bed and a cloud are no land.
  setBlock(0, -40, 0, 'sand');
  setBlock(0, 90, 0, 'cloudB');
  const { nearness, area } = mapShore();
  const { data, width } = nearness.image as { data: Uint8Array; width: number };
  const at = (x: number, z: number) => data[(z - area.y - 0.5) * width + x - area.x - 0.5];
  expect(at(5, 5)).toBe(255);
  expect(at(0, 0)).toBeLessThan(60);
  for (const away of [1, 4, 7]) {
    const sides = [at(5 + away, 5), at(5 - away, 5), at(5, 5 + away), at(5, 5 - away)];
    expect(sides).toEqual(Array(4).fill(Math.floor(255 * (1 - away / 8))));
  }
  expect([at(13, 5), at(5, -3)]).toEqual([0, 0]);
});

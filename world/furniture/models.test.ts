import { Box3, Vector3 } from 'three';
import { expect, test } from 'vitest';
import { FURN_CAT } from '../../common/goods/furniture';
import { buildFurniture } from './models';

/** Beds and sofas are longer than a cell. */
const REACH = new Vector3(0.9, 2, 1.5);

test.each(FURN_CAT)('%s stands on the floor, or hangs from the ceiling, and keeps to its place', id => {
  const { min, max } = new Box3().setFromObject(buildFurniture(id), true);
  if (id === 'chand') {
    expect(max.y).toBeCloseTo(1, 2);
    expect(min.y).toBeGreaterThan(0.3);
  } else {
    expect(min.y).toBeGreaterThan(-0.004);
    expect(min.y).toBeLessThan(0.03);
  }
  // A wall may be right behind it.
  expect(min.z).toBeGreaterThan(-0.6);
  expect(max.clone().max(min.clone().negate()).max(REACH)).toEqual(REACH);
});

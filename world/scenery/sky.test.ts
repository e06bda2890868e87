import { expect, test } from 'vitest';
import { createScene, scene } from '../core/graphics';
import { W } from '../core/world_record';
import { clouds, makeSky, skyDome, snowfall, tickSky } from './sky';

test('a plain sky has clouds that drift and come round again, but no dome', () => {
  W.snow = true;
  createScene();
  W.plainSky = true;
  makeSky();
  expect(skyDome).toBeNull();
  expect(clouds).toHaveLength(12);
  const [cloud] = clouds;
  cloud?.position.setX(109.9);
  tickSky(0.5);
  expect(cloud?.position.x).toBe(-30);

  const flakes = snowfall?.geometry.getAttribute('position');
  for (let step = 0; step < 100; step++) tickSky(0.3);
  const heights = Array.from({ length: flakes?.count ?? 0 }, (_, i) => flakes?.getY(i) as number);
  expect(Math.min(...heights)).toBeGreaterThanOrEqual(0);
  expect(Math.max(...heights)).toBeLessThanOrEqual(30);
});

test('a starry zone has stars alone', () => {
  W.stars = true;
  W.snow = false;
  clouds.length = 0;
  createScene();
  const before = scene.children.length;
  makeSky();
  expect(clouds).toHaveLength(0);
  expect(skyDome).toBeNull();
  expect(scene.children.slice(before).map(child => child.type)).toEqual(['Points']);
});

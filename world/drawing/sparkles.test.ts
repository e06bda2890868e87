/*
 * Checks how sparkles reuse sprites, age and pick colours, all through the shared `TRAIL`. The
 * camera stands 10 units off, so nearness dims none of them, and a ready texture spares the tests
 * a canvas. Before each test one huge tick burns out what is still live; the sprites stay in the
 * pool.
 */
import { Texture } from 'three';
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { camera, createScene } from '../core/graphics';
import { emitSparkle, TRAIL, type TrailOwner, tickSparkles, trailEmit } from './sparkles';

beforeAll(() => {
  createScene();
  camera.position.z = 10;
  TRAIL.tex = new Texture();
});
beforeEach(() => tickSparkles(1000));

test('at the limit a new sparkle takes the oldest one’s sprite', () => {
  for (let i = 0; i < 110; i++) emitSparkle(i, 0, 0, '#FFFFFF', 1, 5);
  const [oldest, second] = TRAIL.live;
  // The 110 before it have emptied the pool, so only a live sprite can be taken.
  emitSparkle(500, 0, 0, '#FFFFFF', 1, 5);
  expect(TRAIL.live).toHaveLength(110);
  expect(TRAIL.live[0]).toBe(second);
  expect(TRAIL.live.at(-1)?.sprite).toBe(oldest?.sprite);
});

test('a sparkle rises unless told not to, stays bright, then fades, shrinks and rests', () => {
  emitSparkle(0, 0, 0, '#FFFFFF', 2, 1);
  emitSparkle(0, 0, 0, '#FFFFFF', 2, 1, 0, 0);
  const [rising, still] = TRAIL.live.map(({ sprite }) => sprite);
  tickSparkles(0.3);
  expect(rising?.position.y).toBeCloseTo(0.15);
  expect(still?.position.y).toBe(0);
  expect(rising?.material.opacity).toBe(1);
  tickSparkles(0.5);
  // 0.2 of its life is left: 1.6 * 0.2 = 0.32, while at 0.7 the same product was capped at 1.
  expect(rising?.material.opacity).toBeCloseTo(0.32);
  expect(rising?.scale.x).toBeCloseTo(2 * (0.35 + 0.65 * 0.2));
  tickSparkles(0.3);
  expect(TRAIL.live).toHaveLength(0);
  expect(TRAIL.pool).toContain(rising);
  expect(rising?.visible).toBe(false);
});

test('a trail leaves at most one sparkle a frame and walks its palette from the second colour', () => {
  const owner: TrailOwner = {};
  // An unknown palette name falls back to the rainbow colours. The count goes up before the pick,
  // so index 1 comes first and the sixth wraps to 0.
  for (let frame = 0; frame < 6; frame++) trailEmit(owner, { x: 0, y: 0, z: 0 }, 0.2, 'constructor');
  const colors = TRAIL.live.map(({ sprite }) => `#${sprite.material.color.getHexString().toUpperCase()}`);
  expect(colors).toEqual(['#FF8A1F', '#FFC93C', '#3FA66B', '#3B9BE0', '#8A5CD1', '#E0503C']);
  // 0.01 doesn't use up the wait of 0.045.
  trailEmit(owner, { x: 0, y: 0, z: 0 }, 0.01, 'gold');
  expect(TRAIL.live).toHaveLength(6);
});

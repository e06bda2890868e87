// @vitest-environment happy-dom
import { Group, PerspectiveCamera, Scene } from 'three';
import { beforeAll, expect, test, vi } from 'vitest';
import * as graphics from '../../core/graphics';
import { P } from '../../core/player';
import { W } from '../../core/world_record';
import { showThin } from '../../drawing/see_through';
import { makeStall, tickStall } from './stall';

vi.mock('../../drawing/labels', () => ({ makeLabelSprite: () => new Group() }));
vi.mock('../../drawing/see_through', () => ({ canSeeThrough: () => true, showThin: vi.fn() }));

const camera = new PerspectiveCamera();

beforeAll(() => {
  vi.spyOn(graphics, 'scene', 'get').mockReturnValue(new Scene());
  vi.spyOn(graphics, 'camera', 'get').mockReturnValue(camera);
  W.shop = { x: 50, y: 6, z: 50 };
  makeStall();
});

test('the stall gives way only when it stands before the hero', () => {
  const share = (heroAt: number, cameraAt: number) => {
    P.pos.set(50, 6, heroAt);
    camera.position.set(50, 8, cameraAt);
    tickStall();
    return vi.mocked(showThin).mock.lastCall?.[1] ?? 1;
  };
  expect(share(52, 59)).toBe(1);
  expect(share(48, 55)).toBeLessThan(0.5);
  expect(share(52, 45)).toBeLessThan(0.5);
  // The hero at the counter, seen from behind.
  expect(share(51, 58)).toBe(1);
});

import { Fog, PerspectiveCamera, Scene } from 'three';
import { expect, test, vi } from 'vitest';
import { W } from '../core/world_record';
import { autoLowQuality, lowQ } from './low_quality';

const scene = vi.hoisted(() => ({}) as Scene);
vi.mock('../core/graphics', () => ({
  scene,
  camera: new PerspectiveCamera(),
  renderer: { shadowMap: {}, setPixelRatio() {} },
}));
vi.mock('../core/hud', () => ({ showMsg() {} }));
vi.mock('../voxel/chunk_mesher', () => ({ setChunkShadows() {} }));

test('a slow device sees less far, but sees what is near', () => {
  W.fog = [120, 320];
  const fog = new Fog('#fff', ...W.fog);
  Object.assign(scene, new Scene(), { fog, traverse() {} });
  for (let frame = 0; frame < 240; frame++) autoLowQuality(0.05);
  expect([lowQ, fog.near, fog.far, W.fog]).toEqual([true, 40, 70, [40, 70]]);
});

import { Mesh, PlaneGeometry } from 'three';
import type { ZoneId } from '../../common/zones';
import { GFX, scene } from '../core/graphics';
import { W } from '../core/world_record';
import { makeBlockMaterials } from './block_materials';
import { makeCrystals } from './crystals';
import { makeDecorations } from './decorations';
import { makeLandmarks, tickLandmarks } from './landmarks';
import { waterMaterial, waterTime } from './materials';
import { makeSky, tickSky } from './sky';

/** Everything of the zone that is not made of blocks, from what its generator wrote down. */
export function dressScene(zone: ZoneId): void {
  makeBlockMaterials();
  if (W.hasWater) makeWater();
  makeSky(zone);
  makeDecorations();
  makeLandmarks();
  makeCrystals(zone);
}

export function tickScenery(dt: number): void {
  waterTime.value += dt;
  tickSky(dt);
  tickLandmarks();
}

function makeWater(): void {
  const cells = GFX > 0 ? 160 : 1;
  const water = new Mesh(new PlaneGeometry(500, 500, cells, cells), waterMaterial(W.waterColor, 0.8));
  water.rotation.x = -Math.PI / 2;
  // Around the start point, so that its edge lies in the mist from everywhere.
  water.position.set(W.spawn.x, W.water + 0.35, W.spawn.z);
  water.receiveShadow = GFX > 0;
  scene.add(water);
}

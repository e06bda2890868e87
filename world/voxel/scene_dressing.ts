import type { ZoneId } from '../../common/zones';
import { W } from '../core/world_record';
import { makeBlockMaterials } from './block_materials';
import { hideMistyChunks, prepareShaders } from './chunk_mesher';
import { makeCrystals } from './crystals';
import { makeDecorations } from './decorations';
import { makeLandmarks, tickLandmarks } from './landmarks';
import { makeSky, tickSky } from './sky';
import { makeSea, waterTime } from './water';

/** Everything of the zone that is not made of blocks, from what its generator wrote down. */
export function dressScene(zone: ZoneId): void {
  makeBlockMaterials();
  if (W.hasWater) makeSea();
  makeSky(zone);
  makeDecorations();
  makeLandmarks();
  makeCrystals(zone);
  prepareShaders();
}

export function tickScenery(dt: number): void {
  waterTime.value += dt;
  tickSky(dt);
  tickLandmarks();
  hideMistyChunks();
}

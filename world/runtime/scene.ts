import type { ZoneId } from '../../common/zones';
import { place } from '../core/place';
import { W } from '../core/world_record';
import { waterTime } from '../drawing/materials';
import { makeChest } from '../finds/chest';
import { makeCrystals } from '../finds/crystal_model';
import { makePortal } from '../finds/portals';
import { makeDecorations } from '../scenery/decorations';
import { makeSky, tickSky } from '../scenery/sky';
import { makeSea } from '../scenery/water';
import { makeBlockMaterials } from '../voxel/block_materials';
import { hideMistyChunks, prepareShaders } from '../voxel/chunk_mesher';

/** Everything of the zone that is not made of blocks, from what its generator wrote down. */
export function dressScene(zone: ZoneId): void {
  makeBlockMaterials();
  if (W.hasWater) makeSea();
  makeSky();
  makeDecorations();
  W.portals.forEach(makePortal);
  makeChest();
  makeCrystals(zone);
  place.start?.();
  prepareShaders();
}

export function tickScenery(dt: number): void {
  waterTime.value += dt;
  tickSky(dt);
  hideMistyChunks();
}

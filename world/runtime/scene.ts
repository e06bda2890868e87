import type { ZoneId } from '../../common/zones';
import { drawInHerds } from '../characters/creatures/herds';
import { GFX } from '../core/graphics';
import { type Place, place } from '../core/place';
import { W } from '../core/world_record';
import { waterTime } from '../drawing/materials';
import { makeChest } from '../finds/chest';
import { makeCrystals } from '../finds/crystal_model';
import { makePortal } from '../finds/portals';
import { makeDecorations } from '../scenery/decorations';
import { makeSky, tickSky } from '../scenery/sky';
import { makeSea } from '../scenery/water';
import { makeBlockMaterials } from '../voxel/block_materials';
import { hideMistyChunks, meshMistyChunks, prepareShaders } from '../voxel/chunk_mesher';

/** Fetches the nature models where the place shows some; the answer strews them. A place can do without them. */
export async function loadNature({ nature }: Place, zone: ZoneId): Promise<() => void> {
  const scenery = nature && GFX > 0 ? await import('../scenery/nature').catch(() => null) : null;
  return () => scenery?.decorScatter(zone, nature?.isTaken);
}

/** Everything of the zone that is not made of blocks, from what its generator wrote down. */
export function dressScene(zone: ZoneId, growNature: () => void): void {
  if (GFX > 0) drawInHerds();
  makeBlockMaterials();
  if (W.hasWater) makeSea();
  makeSky();
  makeDecorations();
  W.portals.forEach(makePortal);
  makeChest();
  makeCrystals(zone);
  place.start?.();
  growNature();
  prepareShaders();
}

export function tickScenery(dt: number): void {
  waterTime.value += dt;
  tickSky(dt);
  meshMistyChunks();
  hideMistyChunks();
}

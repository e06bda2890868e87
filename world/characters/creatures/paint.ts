import type { Material, MeshStandardMaterial, MeshToonMaterial, Texture } from 'three';
import { ownToonMaterial } from '../toon';
import type { CreatureDef } from './looks';
import { PET3D } from './pet3d';
import { recolourTexture } from './recolour';

/** All of a def that changes colours; what it leaves open has a place too. */
export function paintKey({ m, hue, fire, gray, tint, mat, rainbow }: CreatureDef): string {
  return JSON.stringify([m, hue, fire, gray, tint, mat, rainbow]);
}

/** The model's own material in toon shading and in the colours of the creature. Shared by all that look alike. */
export function petMaterial(source: Material, def: CreatureDef): MeshToonMaterial {
  const key = source.uuid + paintKey(def);
  let material = PET3D.mats.get(key);
  if (!material) {
    material = mixPaint(source as MeshStandardMaterial, def);
    PET3D.mats.set(key, material);
  }
  return material;
}

function mixPaint(source: MeshStandardMaterial, def: CreatureDef): MeshToonMaterial {
  const { name, vertexColors, transparent, opacity, side, emissive, emissiveMap, emissiveIntensity } = source;
  // What shines in its own colours keeps them: eyes, gold, the fire of a green phoenix.
  const isRecoloured = !emissiveMap && (def.fire || def.gray !== undefined || def.hue !== undefined);
  const map =
    source.map && isRecoloured ? recolourTexture(source.map as Texture<ImageBitmap>, def) : source.map;
  const paint = ownToonMaterial({ name, map, vertexColors, transparent, opacity, side });
  if (source.color) paint.color.copy(source.color);
  if (def.tint && !emissiveMap) paint.color.multiply(paint.color.clone().set(def.tint));
  const own = def.mat?.[name];
  if (own) paint.color.set(own);
  if (def.rainbow && name === 'Hair') {
    glow(paint, '#FF66CC', 0.55);
    PET3D.rainbow = paint;
  }
  if (def.fire) {
    glow(paint, '#FF5A00', 0.5);
    paint.emissiveMap = map;
  }
  if (emissive && emissive.getHex() !== 0) {
    paint.emissive.copy(emissive);
    paint.emissiveMap = emissiveMap;
    paint.emissiveIntensity = emissiveIntensity;
  }
  return paint;
}

function glow(paint: MeshToonMaterial, color: string, intensity: number): void {
  paint.emissive.set(color);
  paint.emissiveIntensity = intensity;
}

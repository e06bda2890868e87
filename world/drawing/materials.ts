import { type ColorRepresentation, MeshLambertMaterial, type MeshLambertMaterialParameters } from 'three';

/** Seconds, shared by all that moves in its material: water, leaves, the glass of portals. */
export const waterTime = { value: 0 };

export function makeMaterial(
  color: ColorRepresentation,
  options?: MeshLambertMaterialParameters,
): MeshLambertMaterial {
  return new MeshLambertMaterial({ color, ...options });
}

/** With an intensity it also shines in its own colour. */
export function glowMaterial(color: ColorRepresentation, intensity = 0): MeshLambertMaterial {
  return makeMaterial(color, intensity ? { emissive: color, emissiveIntensity: intensity } : {});
}

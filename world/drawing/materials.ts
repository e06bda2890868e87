import { type ColorRepresentation, MeshLambertMaterial, type MeshLambertMaterialParameters } from 'three';

export function makeMaterial(
  color: ColorRepresentation,
  options?: MeshLambertMaterialParameters,
): MeshLambertMaterial {
  return new MeshLambertMaterial({ color, ...options });
}

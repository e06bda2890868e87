import {
  type ColorRepresentation,
  type Material,
  MeshLambertMaterial,
  type MeshLambertMaterialParameters,
} from 'three';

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

/** What is coloured by its vertices also shines in their colours. */
export function glowInOwnColor(material: Material): void {
  const glow = '#include <emissivemap_fragment>';
  material.onBeforeCompile = shader => {
    shader.fragmentShader = shader.fragmentShader.replace(
      glow,
      `${glow}\ntotalEmissiveRadiance *= vColor.rgb;`,
    );
  };
  material.customProgramCacheKey = () => 'own glow';
}

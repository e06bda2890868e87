import { ShaderChunk } from 'three';

/**
 * How light becomes colour on the screen. Shade is lifted, so that the side of a tree away from the sun stays
 * green; what is brighter than the screen bends softly to white, so that lamps and snow keep their picture. The
 * warm sun and the green ground would turn snow yellow: the white balance takes that back.
 */
const TONE = `
vec3 CustomToneMapping(vec3 color) {
  color *= toneMappingExposure * vec3(1.0, 0.97, 1.08);
  float strongest = max(max(color.r, color.g), max(color.b, 1e-4));
  float lifted = pow(strongest, 0.8);
  float shown = lifted < 0.75 ? lifted : 1.0 - 0.25 * exp((0.75 - lifted) / 0.25);
  vec3 tinted = color * (shown / strongest);
  return mix(tinted, vec3(shown), 0.6 * smoothstep(1.1, 3.0, strongest));
}`;

/**
 * White things throw light at each other and take the colour of the sky: the side of snow, sails and clouds away from
 * the sun is bright and blue, never grey.
 */
const WHITE_SHADE = `
  float white = smoothstep(0.4, 0.8, min(material.diffuseColor.r, min(material.diffuseColor.g, material.diffuseColor.b)));
  vec3 shade = mix(irradiance, (0.25 + 0.75 * luminance(irradiance)) * vec3(1.45, 1.75, 1.9), white);
  reflectedLight.indirectDiffuse += shade * BRDF_Lambert(material.diffuseColor);`;

/** Gives the renderer its light, before the first material is compiled. */
export function defineTone(): void {
  ShaderChunk.lights_lambert_pars_fragment = ShaderChunk.lights_lambert_pars_fragment.replace(
    'reflectedLight.indirectDiffuse += irradiance * BRDF_Lambert( material.diffuseColor );',
    WHITE_SHADE,
  );
  ShaderChunk.tonemapping_pars_fragment = ShaderChunk.tonemapping_pars_fragment.replace(
    'vec3 CustomToneMapping( vec3 color ) { return color; }',
    TONE,
  );
}

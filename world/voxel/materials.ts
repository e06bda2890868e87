/*
 * Makes the lit materials and the water. On the lowest graphics setting water is a plain
 * transparent material; otherwise its shader is rewritten so that the surface moves with
 * waterTime.
 */
import {
  type ColorRepresentation,
  MeshLambertMaterial,
  type MeshLambertMaterialParameters,
  MeshPhongMaterial,
} from 'three';
import { GFX } from '../core/graphics';

export function makeMaterial(
  color: ColorRepresentation,
  options?: MeshLambertMaterialParameters,
): MeshLambertMaterial {
  return new MeshLambertMaterial({ color, ...options });
}

/** Seconds, shared by all water. */
export const waterTime = { value: 0 };

export function waterMaterial(
  color: ColorRepresentation,
  opacity: number,
): MeshLambertMaterial | MeshPhongMaterial {
  // Here the water stays flat and waterTime has no effect.
  if (GFX === 0) return makeMaterial(color, { transparent: true, opacity });
  const material = new MeshPhongMaterial({
    color,
    transparent: true,
    opacity,
    shininess: 90,
    specular: '#FFFFFF',
  });
  material.onBeforeCompile = shader => {
    // The object itself is handed over, not its number, so one change of value moves every water
    // surface. Two sines times 0.07 lift a vertex by at most 0.14.
    shader.uniforms.waterTime = waterTime;
    shader.vertexShader = `uniform float waterTime;\n${shader.vertexShader}`
      .replace(
        '#include <beginnormal_vertex>',
        `vec2 wave = vec2(0.45 * position.x + 1.4 * waterTime, 0.38 * position.y + 1.1 * waterTime);
        vec3 objectNormal = normalize(vec3(-0.22 * cos(wave.x), -0.22 * cos(wave.y), 1.0));`,
      )
      .replace(
        '#include <begin_vertex>',
        `vec3 transformed = position + normal * 0.07 * (sin(wave.x) + sin(wave.y));`,
      );
  };
  return material;
}

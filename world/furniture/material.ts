import { MeshStandardMaterial, type MeshStandardMaterialParameters } from 'three';

/**
 * One material dresses a whole piece of furniture, so that it is drawn at once: each corner brings its own colour and,
 * in `surface`, how much it shines by itself, how rough it is and how much of a metal. `emissiveIntensity` dims all that
 * shines. Metals have nothing to mirror here, so a bright sky and a warm floor are made up for them.
 */
export function furnMaterial(options: MeshStandardMaterialParameters = {}): MeshStandardMaterial {
  const material = new MeshStandardMaterial({ vertexColors: true, emissive: '#FFFFFF', ...options });
  material.onBeforeCompile = shader => {
    shader.vertexShader = shader.vertexShader
      .replace('#include <common>', '#include <common>\nattribute vec3 surface;\nvarying vec3 vSurface;')
      .replace('#include <begin_vertex>', '#include <begin_vertex>\nvSurface = surface;');
    shader.fragmentShader = shader.fragmentShader
      .replace('#include <common>', '#include <common>\nvarying vec3 vSurface;')
      .replace('#include <roughnessmap_fragment>', 'float roughnessFactor = vSurface.y;')
      .replace('#include <metalnessmap_fragment>', 'float metalnessFactor = vSurface.z;')
      .replace('#include <emissivemap_fragment>', SHINING)
      .replace('#include <lights_fragment_end>', `#include <lights_fragment_end>${MIRRORED}`);
  };
  return material;
}

/** What shines by itself keeps its colour in every light. */
const SHINING = `
  totalEmissiveRadiance *= vColor.rgb * vSurface.x;
  diffuseColor.rgb *= 1.0 - 0.8 * min(1.0, vSurface.x);`;

const MIRRORED = `
  vec3 mirrored = transformDirectionByInverseViewMatrix(reflect(-geometryViewDir, normal), viewMatrix);
  vec3 around = mix(vec3(0.5, 0.38, 0.25), vec3(1.0, 1.05, 1.1), smoothstep(-0.3, 0.5, mirrored.y));
  reflectedLight.indirectSpecular += material.specularColorBlended * around * metalnessFactor;`;

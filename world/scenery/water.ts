import {
  type ColorRepresentation,
  Mesh,
  type MeshLambertMaterial,
  MeshPhongMaterial,
  PlaneGeometry,
  type WebGLProgramParametersWithUniforms,
} from 'three';
import { GFX, scene } from '../core/graphics';
import { W } from '../core/world_record';
import { makeMaterial } from '../drawing/materials';
import { mapShore } from './shore';

/** Seconds, shared by all water. */
export const waterTime = { value: 0 };

export function waterMaterial(
  color: ColorRepresentation,
  opacity: number,
): MeshLambertMaterial | MeshPhongMaterial {
  if (GFX === 0) return makeMaterial(color, { transparent: true, opacity });
  const material = new MeshPhongMaterial({
    color,
    transparent: true,
    opacity,
    shininess: 90,
    specular: '#FFFFFF',
  });
  material.onBeforeCompile = raiseWaves;
  return material;
}

function raiseWaves(shader: WebGLProgramParametersWithUniforms): void {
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
}

/** The sea: clear and light over the shallows, with foam along the land, and closed over the deep. */
export function makeSea(): void {
  const cells = GFX > 0 ? 160 : 1;
  const material = waterMaterial(W.waterColor, 0.8);
  const { nearness, area } = mapShore();
  const makeWaves = material.onBeforeCompile;
  material.onBeforeCompile = (shader, renderer) => {
    makeWaves(shader, renderer);
    Object.assign(shader.uniforms, { waterTime, shore: { value: nearness }, area: { value: area } });
    shader.vertexShader = `varying vec2 place;\n${shader.vertexShader}`.replace(
      '#include <project_vertex>',
      `#include <project_vertex>
      place = (modelMatrix * vec4(transformed, 1.0)).xz;`,
    );
    shader.fragmentShader =
      `uniform float waterTime;\nuniform sampler2D shore;\nuniform vec4 area;\nvarying vec2 place;\n${shader.fragmentShader}`
        .replace(
          '#include <map_fragment>',
          `float land = texture2D(shore, (place - area.xy) / area.zw).r;
          diffuseColor.rgb = mix(diffuseColor.rgb, vec3(0.12, 0.72, 0.78), 0.7 * land * land);
          diffuseColor.a = mix(1.0, diffuseColor.a - 0.15, smoothstep(0.0, 0.6, land));
          float swell = sin(0.9 * place.x + waterTime) * sin(0.8 * place.y - 0.7 * waterTime);
          float edge = land + 0.03 * swell + 0.025 * sin(1.3 * waterTime);
          float foam = smoothstep(0.86, 0.91, edge) + 0.4 * smoothstep(0.025, 0.0, abs(edge - 0.74));
          diffuseColor = mix(diffuseColor, vec4(1.0), 0.75 * min(foam, 1.0) * smoothstep(1.0, 0.97, land));`,
        )
        .replace(
          '#include <normal_fragment_maps>',
          `#include <normal_fragment_maps>
          vec2 ripple = cos(vec2(2.3 * place.x + 1.7 * place.y, 2.7 * place.y - 1.9 * place.x) + 2.0 * waterTime)
            + cos(vec2(5.1 * place.y - 1.3 * place.x, 4.7 * place.x + 2.1 * place.y) - 2.6 * waterTime);
          normal = normalize(normal + 0.07 * (viewMatrix * vec4(ripple.x, 0.0, ripple.y, 0.0)).xyz);
          specularStrength *= 0.4;`,
        );
  };
  const water = new Mesh(new PlaneGeometry(500, 500, cells, cells), material);
  water.rotation.x = -Math.PI / 2;
  // Around the start point, so that its edge lies in the mist from everywhere.
  water.position.set(W.spawn.x, W.water + 0.35, W.spawn.z);
  water.receiveShadow = GFX > 0;
  scene.add(water);
}

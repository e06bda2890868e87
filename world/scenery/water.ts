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
import { makeMaterial, waterTime } from '../drawing/materials';
import { mapShore } from './shore';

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

/**
 * Small waves that cross at odd angles, so that no pattern shows. Far away they would only flicker: there the sea
 * lies calm.
 */
const RIPPLES = `
  vec2 at = place + 1.6 * sin(0.29 * place.yx + 0.5 * waterTime) + 0.5 * sin(0.83 * place.yx - 0.6 * waterTime);
  vec2 slope = vec2(1.0, 0.4) * cos(dot(at, vec2(1.3, 0.5)) + 1.1 * waterTime)
    + vec2(-0.5, 0.9) * cos(dot(at, vec2(-1.0, 1.9)) + 1.5 * waterTime)
    + vec2(0.7, -0.8) * cos(dot(at, vec2(2.6, -2.9)) + 2.1 * waterTime)
    + vec2(0.9, 0.6) * cos(dot(at, vec2(4.3, 3.1)) - 2.6 * waterTime);
  slope *= 0.06 * smoothstep(70.0, 10.0, length(vViewPosition));
  normal = normalize(0.3 * normal + (viewMatrix * vec4(slope.x, 0.7, slope.y, 0.0)).xyz);`;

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
          vec3 look = normalize(cameraPosition - vec3(place.x, 0.0, place.y));
          diffuseColor.rgb = mix(diffuseColor.rgb, vec3(0.35, 0.7, 0.95), 0.5 * pow(1.0 - abs(look.y), 4.0));
          diffuseColor = mix(diffuseColor, vec4(1.0), 0.75 * min(foam, 1.0) * smoothstep(1.0, 0.97, land));`,
        )
        .replace('#include <normal_fragment_maps>', RIPPLES)
        .replace(
          '#include <lights_fragment_end>',
          `#include <lights_fragment_end>
          reflectedLight.directSpecular *= 0.3 / (1.0 + reflectedLight.directSpecular);`,
        );
  };
  const water = new Mesh(new PlaneGeometry(500, 500, cells, cells), material);
  water.rotation.x = -Math.PI / 2;
  // Around the start point, so that its edge lies in the mist from everywhere.
  water.position.set(W.spawn.x, W.water + 0.35, W.spawn.z);
  water.receiveShadow = GFX > 0;
  scene.add(water);
}

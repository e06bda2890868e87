import { type PerspectiveCamera, ShaderChunk, ShaderLib, Vector3 } from 'three';
import type { Point } from '../core/world_record';

/**
 * What stands between the lens and the hero is not drawn: a round shaft runs from one to the other through walls,
 * trees and giants alike. Their lowest metre stays: it tells where the hero can go, and what it stands behind.
 */
export const shaft = {
  /** The hero's middle, and the height of its feet. */
  to: new Vector3(),
  feet: 0,
  /** How wide it is: half of that, in units. */
  radius: 1.3,
  /** Scenery stays when it is so near to the hero, and figures when they are: they are its pet, or its wings. */
  gap: 0.6,
  figureGap: 2.2,
};

/** In the order of the shader: three vectors of four. All materials hold this one array. */
const values = new Float32Array(12);

/** A pixel's depth and its place beside the line to the hero follow from where it lies in the picture. */
const DECLARE = `
#if !defined(DISTANCE) && !defined(DEPTH_PACKING)
  uniform vec4 shaft[3];
#endif
`;
const CLEAR = `
#if !defined(DISTANCE) && !defined(DEPTH_PACKING)
  float shaftDepth = 1.0 / gl_FragCoord.w;
  // Bodies are drawn in flat steps of light, scenery is not.
  #if (defined(LAMBERT) || defined(PHONG)) && !defined(FIGURE)
    bool isBeforeHero = shaftDepth < shaft[2].x;
  #else
    bool isBeforeHero = shaftDepth < shaft[2].y;
  #endif
  if (isBeforeHero) {
    vec2 beside = gl_FragCoord.xy * shaft[0].xy + shaft[0].zw;
    // Its rim is a fine grid of pixels, which needs no order among the things that are drawn.
    float grid = fract(52.9829189 * fract(dot(floor(gl_FragCoord.xy), vec2(0.06711056, 0.00583715))));
    if (shaftDepth * length(beside) < shaft[1].w * (1.0 - 0.2 * grid) && shaftDepth * (shaft[1].x * beside.y + shaft[1].y) > shaft[1].z)
      discard;
  }
#endif
`;

/** Lets all materials know of the shaft, before the first of them is compiled. */
export function defineShaft(): void {
  for (const { uniforms } of Object.values(ShaderLib)) uniforms['shaft'] = { value: values };
  ShaderChunk.clipping_planes_pars_fragment += DECLARE;
  ShaderChunk.clipping_planes_fragment += CLEAR;
}

/** How much of everything stays above the hero's feet: a block. */
export const STUMP = 1;
/** Faces right at that height are not cut. */
const EDGE = 0.003;

const seen = new Vector3();

/** Opens the shaft for the next picture, of so many pixels. */
export function openShaft(camera: PerspectiveCamera, width: number, height: number): void {
  camera.updateMatrixWorld();
  const projection = camera.projectionMatrix.elements as unknown as Float32Array;
  const turn = camera.matrixWorld.elements as unknown as Float32Array;
  seen.copy(shaft.to).applyMatrix4(camera.matrixWorldInverse);
  const depth = -seen.z;
  // Behind the lens, or before the hero's eyes.
  if (depth < 1) return closeShaft();
  const [wide, high] = [projection[0]!, projection[5]!];
  const [x, y] = [seen.x / depth, seen.y / depth];
  values[0] = 2 / (width * wide);
  values[1] = 2 / (height * high);
  values[2] = (projection[8]! - 1) / wide - x;
  values[3] = (projection[9]! - 1) / high - y;
  values[4] = turn[5]!;
  values[5] = turn[5]! * y - turn[9]!;
  values[6] = shaft.feet + STUMP + EDGE - camera.position.y;
  values[7] = shaft.radius;
  values[8] = depth - shaft.gap;
  values[9] = depth - shaft.figureGap;
}

/** Other pictures are drawn whole. */
export function closeShaft(): void {
  values[8] = values[9] = 0;
}

/** Whether a point is taken away from the picture, by the same rule. */
export function isCleared(camera: PerspectiveCamera, point: Point, isScenery: boolean): boolean {
  const depth = -seen.copy(shaft.to).applyMatrix4(camera.matrixWorldInverse).z;
  const [x, y] = [seen.x / depth, seen.y / depth];
  const away = -seen.copy(point).applyMatrix4(camera.matrixWorldInverse).z;
  if (depth < 1 || away > depth - (isScenery ? shaft.gap : shaft.figureGap)) return false;
  const beside = Math.hypot(seen.x - x * away, seen.y - y * away);
  return beside < 0.8 * shaft.radius && point.y > shaft.feet + STUMP + EDGE;
}

import { Vector3 } from 'three';
import { solid } from '../core/blocks';
import { camera, renderer } from '../core/graphics';
import type { Point } from '../core/world_record';

/** The block under a point of the picture, and the empty cell before it. */
export interface Aim {
  hit: Point;
  /** None when the eye is inside a block. */
  free: Point | null;
}

const STEP = 0.05;
const REACH = 40;

const way = new Vector3();

/** `x` and `y` are where the child points, in pixels of the page. */
export function aimAt(x: number, y: number): Aim | null {
  const { left, top, width, height } = renderer.domElement.getBoundingClientRect();
  camera.updateMatrixWorld();
  way.set(((x - left) / width) * 2 - 1, 1 - ((y - top) / height) * 2, 0.5).unproject(camera);
  way.sub(camera.position).normalize();
  return firstBlock(camera.position, way);
}

/** The first block on the way from the eye. */
export function firstBlock(eye: Point, direction: Point): Aim | null {
  let [fx, fy, fz] = [Number.NaN, 0, 0];
  for (let step = 0; step * STEP < REACH; step++) {
    const x = Math.round(eye.x + direction.x * step * STEP);
    const y = Math.round(eye.y + direction.y * step * STEP);
    const z = Math.round(eye.z + direction.z * step * STEP);
    if (x === fx && y === fy && z === fz) continue;
    if (solid.hasAt(x, y, z))
      return { hit: { x, y, z }, free: Number.isNaN(fx) ? null : { x: fx, y: fy, z: fz } };
    [fx, fy, fz] = [x, y, z];
  }
  return null;
}

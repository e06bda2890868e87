import { Vector3 } from 'three';
import { solid } from '../core/blocks';
import { camera, renderer } from '../core/graphics';
import type { Point } from '../core/world_record';

/** The block under a point of the picture, and the empty cell before it. */
export interface Aim {
  hit: Point;
  free: Point;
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

/** The first block on the way from the eye. Near a wall the eye is in it, and sees what lies behind. */
export function firstBlock(eye: Point, direction: Point): Aim | null {
  let free: Point | null = null;
  for (let way = 0; way < REACH; way += STEP) {
    const x = Math.round(eye.x + direction.x * way);
    const y = Math.round(eye.y + direction.y * way);
    const z = Math.round(eye.z + direction.z * way);
    if (!solid.hasAt(x, y, z)) free = { x, y, z };
    else if (free) return { hit: { x, y, z }, free };
  }
  return null;
}

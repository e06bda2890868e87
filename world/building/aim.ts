import { Vector3 } from 'three';
import { solid } from '../core/blocks';
import { camera, renderer } from '../core/graphics';
import type { Point } from '../core/world_record';
import { isCleared } from '../drawing/shaft';

/** The block under a point of the picture, and the empty cell before it. */
export interface Aim {
  hit: Point;
  /** None when another block is there, if only unseen. */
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
  return firstBlock(camera.position, way, point => !isCleared(camera, point, true));
}

/** The first block on the way from the eye, past those that are left out of the picture. */
export function firstBlock(eye: Point, direction: Point, isDrawn = (_: Point) => true): Aim | null {
  let last = { x: Number.NaN, y: 0, z: 0 };
  let isInBlock = false;
  for (let way = 0; way < REACH; way += STEP) {
    const at = { x: eye.x + direction.x * way, y: eye.y + direction.y * way, z: eye.z + direction.z * way };
    const cell = { x: Math.round(at.x), y: Math.round(at.y), z: Math.round(at.z) };
    if (cell.x === last.x && cell.y === last.y && cell.z === last.z) continue;
    const isBlock = solid.hasAt(cell.x, cell.y, cell.z);
    // Between two blocks only the top of a cut wall is seen.
    if (isBlock && (!isInBlock || last.y > cell.y) && isDrawn(at))
      return { hit: cell, free: isInBlock || Number.isNaN(last.x) ? null : last };
    isInBlock = isBlock;
    last = cell;
  }
  return null;
}

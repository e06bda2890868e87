import { P } from './player';
import type { Point } from './world_record';

/** Whether the hero's feet are closer to a point than that. */
export function isNear({ x, y, z }: Point, distance: number): boolean {
  return (P.pos.x - x) ** 2 + (P.pos.y - y) ** 2 + (P.pos.z - z) ** 2 < distance ** 2;
}

/** The same on the map, whatever the heights. */
export function isNearOnMap(x: number, z: number, distance: number): boolean {
  return (P.pos.x - x) ** 2 + (P.pos.z - z) ** 2 < distance ** 2;
}

/** The same on the map, for somebody on about the same floor. */
export function isBeside({ x, y, z }: Point, distance: number, height: number): boolean {
  return isNearOnMap(x, z, distance) && Math.abs(P.pos.y - y) < height;
}

import type { Point } from '../../core/world_record';

/** The fire, in the middle of the clearing. The ground is flat everywhere. */
export const FIRE: Point = { x: 48, y: 1.5, z: 48 };
export const GROUND = FIRE.y;
export const BENCH: Point = { x: 53, y: GROUND, z: 44 };
export const KITCHEN: Point = { x: 43, y: GROUND, z: 44 };
export const TOWER_SPOTS = [
  [54, 54],
  [42, 54],
] as const;

/** Where cows and sheep graze. */
export const MEADOWS = [
  [77, 53, 7],
  [21, 39, 7],
  [53, 17, 6],
  [40, 79, 6],
] as const;

/** Fence and stakes stand in eight parts around the fire. */
export const SECTORS = 8;
export const SECTOR = (2 * Math.PI) / SECTORS;

/** The part of the ring in which a point lies, seen from the fire. */
export function sectorOf(x: number, z: number): number {
  const angle = Math.atan2(z - FIRE.z, x - FIRE.x);
  return Math.floor((angle + 2 * Math.PI) / SECTOR) % SECTORS;
}

export const fromFire = (x: number, z: number): number => Math.hypot(x - FIRE.x, z - FIRE.z);

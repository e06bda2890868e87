import { kindName } from './block_map';
import { isFurniture, solid } from './blocks';
import type { Point } from './world_record';

const HALF_WIDTH = 0.3;
const HEIGHT = 1.7;
/** So much overlap in height is forgiven, so that standing on a block is not standing in it. */
const EPSILON = 0.001;

/** A moving platform. */
export interface MovingBox {
  x0: number;
  x1: number;
  y0: number;
  y1: number;
  z0: number;
  z1: number;
  /** Its last move. */
  dx: number;
  dy: number;
  dz: number;
}

export const DYN: MovingBox[] = [];

/** The platform the last test hit. */
export let hitDyn: MovingBox | null = null;

let walkThrough = (kind: string): boolean => kind === 'doorO';

/** Furniture knows which of its kinds can be walked through, rugs for one. */
export function connectWalkThrough(furniture: (kind: string) => boolean): void {
  walkThrough = kind => kind === 'doorO' || furniture(kind);
}

function blocksWay(x: number, y: number, z: number): boolean {
  const kind = solid.numberAt(x, y, z);
  return kind !== 0 && !walkThrough(kindName(kind));
}

/** Whether a body with its feet there would be inside a block. Blocks are cubes around whole coordinates. */
export function collidesBlock(x: number, y: number, z: number): boolean {
  const x1 = Math.round(x + HALF_WIDTH);
  const y1 = Math.floor(y + HEIGHT + 0.5 - EPSILON);
  const z1 = Math.round(z + HALF_WIDTH);
  for (let cx = Math.round(x - HALF_WIDTH); cx <= x1; cx++)
    for (let cz = Math.round(z - HALF_WIDTH); cz <= z1; cz++)
      for (let cy = Math.ceil(y - 0.5 + EPSILON); cy <= y1; cy++) if (blocksWay(cx, cy, cz)) return true;
  return false;
}

/** Whether a body with its feet there would overlap a block or a moving platform. */
export function collides(x: number, y: number, z: number): boolean {
  hitDyn = null;
  if (collidesBlock(x, y, z)) return true;
  for (const box of DYN) {
    if (
      x + HALF_WIDTH > box.x0 &&
      x - HALF_WIDTH < box.x1 &&
      z + HALF_WIDTH > box.z0 &&
      z - HALF_WIDTH < box.z1 &&
      y + HEIGHT > box.y0 + EPSILON &&
      y < box.y1 - EPSILON
    ) {
      hitDyn = box;
      return true;
    }
  }
  return false;
}

/** The kind of the block someone with feet there stands on. */
export function blockUnder({ x, y, z }: Point): string | undefined {
  return blockAt(x, y - 0.6, z);
}

/** How far from the middle of a body its hands find a net. */
const NET_REACH = 0.85;

/** Heights of the body that find it. The feet are among them, or a climb would end just below the top. */
const CLIMBING = [0, 0.5, 1.5];

/** Whether a climbing net hangs beside a body with its feet there. */
export function onClimbNet({ x, y, z }: Point): boolean {
  const isNet = (dx: number, dz: number) =>
    CLIMBING.some(height => blockAt(x + dx, y + height, z + dz) === 'net');
  return isNet(NET_REACH, 0) || isNet(-NET_REACH, 0) || isNet(0, NET_REACH) || isNet(0, -NET_REACH);
}

const blockAt = (x: number, y: number, z: number) =>
  solid.kindAt(Math.round(x), Math.round(y), Math.round(z));

/** Whether a point lies in a block that hides what is behind it. Furniture hides little, and stands in narrow rooms. */
export function hidesView(x: number, y: number, z: number): boolean {
  const kind = solid.numberAt(Math.round(x), Math.round(y), Math.round(z));
  if (kind === 0) return false;
  const name = kindName(kind);
  return name !== 'doorO' && !isFurniture(name);
}

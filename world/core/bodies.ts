import { collides, DYN, type MovingBox } from './collisions';
import { P, placeAt } from './player';
import type { Point } from './world_record';

/** Width, height and depth. */
type Size = readonly [x: number, y: number, z: number];

/** Nobody walks through what stands there, from its foot up. */
export function addBody({ x, y, z }: Readonly<Point>, [width, height, depth]: Size): MovingBox {
  const body = {
    x0: x - width / 2,
    x1: x + width / 2,
    y0: y,
    y1: y + height,
    z0: z - depth / 2,
    z1: z + depth / 2,
    dx: 0,
    dy: 0,
    dz: 0,
  };
  DYN.push(body);
  return body;
}

export function removeBody(body: MovingBox): void {
  DYN.splice(DYN.indexOf(body), 1);
}

/** A body for something round: boxes that reach its edge at eight sides. */
export function addRoundBody(at: Readonly<Point>, radius: number, height: number): void {
  for (const angle of [Math.PI / 8, Math.PI / 4, (3 * Math.PI) / 8])
    addBody(at, [2 * radius * Math.cos(angle), height, 2 * radius * Math.sin(angle)]);
}

/** From the middle of the largest body there is a way out. */
const FARTHEST = 12;
const SIDES = 16;

/** A hero inside something solid could not move: sets it beside, as near as there is room. */
export function stepAside(): void {
  const { x, y, z } = P.pos;
  if (!collides(x, y, z)) return;
  for (let way = 0.1; way < FARTHEST; way += 0.1)
    for (let side = 0; side < SIDES; side++) {
      const angle = (side / SIDES) * 2 * Math.PI;
      const beside = { x: x + way * Math.sin(angle), y, z: z + way * Math.cos(angle) };
      if (!collides(beside.x, y, beside.z)) return placeAt(beside);
    }
}

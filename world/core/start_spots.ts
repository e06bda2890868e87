import { collides } from './collisions';
import type { Point } from './world_record';

/** Metres between two who stand side by side. */
export const APART = 1;
/** Places around the start: the right and the left hand side of the first, then the same behind and before it. */
const SPOTS = [0, -1, 1].flatMap(ahead => [0, 1, -1].map(aside => ({ aside, ahead })));
/** Solid ground lies no deeper under the feet: some starts are a block above it. */
const GROUND = 1.1;

/** Where several can stand around a start, itself first, as seen by those who look that way. */
export function startSpots({ x, y, z }: Readonly<Point>, yaw: number): Point[] {
  const [sin, cos] = [Math.sin(yaw) * APART, Math.cos(yaw) * APART];
  return SPOTS.map(({ aside, ahead }) => ({
    x: x + ahead * sin - aside * cos,
    y,
    z: z + ahead * cos + aside * sin,
  })).filter(at => !collides(at.x, at.y, at.z) && collides(at.x, at.y - GROUND, at.z));
}

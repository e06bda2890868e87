import type { Vector3 } from 'three';
import { solid } from './blocks';
import type { Point } from './world_record';

/** What flies goes in steps this long, so that it meets all that stands in its way, however seldom there is a frame. */
const STEP = 0.4;

/**
 * Moves something that flies for one frame, in steps: by its speed, which falls by `gravity`. True when it has hit a
 * block or what `isHit` finds; there it stays.
 */
export function flyOn(
  at: Vector3,
  speed: Vector3,
  gravity: number,
  dt: number,
  isHit: (at: Point) => boolean = () => false,
): boolean {
  speed.y -= gravity * dt;
  const steps = Math.max(1, Math.ceil((speed.length() * dt) / STEP));
  for (let step = 0; step < steps; step++) {
    at.addScaledVector(speed, dt / steps);
    if (solid.hasAt(Math.round(at.x), Math.round(at.y), Math.round(at.z)) || isHit(at)) return true;
  }
  return false;
}

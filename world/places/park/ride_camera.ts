import { Vector3 } from 'three';
import { clamp } from '../../../common/numbers';
import { heroAvatar } from '../../characters/own_hero';
import { camera } from '../../core/graphics';
import { turnTowards } from '../../core/heading';
import { orbitDrag, orbitPitch, orbitYaw, setCam } from '../../core/orbit';
import { P } from '../../core/player';
import { PARK } from './park';
import type { RideView } from './rides/ride';

/** The eyes of somebody who sits, over its feet. */
const EYES = 1.25;
/** Radians a second: faster turns of the picture make a child sick. */
const CALM = 1.3;
const ROUND_THE_RIDE = 0.12;

/** How steep the track has been of late: on a slope and in a loop the camera keeps away from the car. */
let steepness = 0;

const eye = new Vector3();
const back = new Vector3();

/** Goes along with the rider, always level. Dragging looks around; then it turns ahead again. */
export function rideCamera(dt: number): boolean {
  if (!PARK.ride) return false;
  const { pose, ride } = PARK.ride;
  const { view, path } = ride;
  if (view.over) {
    eye.set(...view.over);
    if (!orbitDrag) setCam(orbitYaw + ROUND_THE_RIDE * dt, orbitPitch);
  } else {
    eye.copy(P.pos).setY(P.pos.y + EYES + (view.up ?? 0));
    // Through its own eyes the child looks wherever it likes.
    if (!orbitDrag && view.back > 0) lookAhead(view, path ? pose.climb : 0, dt);
  }
  back.set(
    Math.sin(orbitYaw) * Math.cos(orbitPitch),
    Math.sin(orbitPitch),
    Math.cos(orbitYaw) * Math.cos(orbitPitch),
  );
  // An upright phone would cut off the sides of a whole ride.
  const room = view.over ? clamp(1 / camera.aspect, 1, 1.7) : 1;
  const slope = path ? Math.sin(pose.climb) ** 2 : 0;
  steepness += (slope - steepness) * Math.min(1, 2 * dt);
  camera.position.copy(eye).addScaledVector(back, view.back * (1 + 1.2 * steepness) * room);
  camera.lookAt(eye.sub(back));
  heroAvatar.g.visible = view.back > 0;
  return true;
}

/** Where the track goes straight up or over the head, the heading says nothing. */
function lookAhead({ pitch, aside = 0 }: RideView, climb: number, dt: number): void {
  const share = Math.min(1, 3 * dt) * Math.cos(climb) ** 2;
  const most = CALM * dt;
  const way = clamp(turnTowards(orbitYaw, P.yaw + Math.PI + aside, share) - orbitYaw, -most, most);
  setCam(orbitYaw + way, orbitPitch + (pitch - 0.35 * climb - orbitPitch) * Math.min(1, 2 * dt));
}

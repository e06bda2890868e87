import { Vector3 } from 'three';
import { clamp } from '../../../common/numbers';
import { camera } from '../../core/graphics';
import { turnTowards } from '../../core/heading';
import { orbitDrag, orbitPitch, orbitYaw, setCam } from '../../core/orbit';
import type { View } from '../../core/place';
import { P } from '../../core/player';
import { PARK } from './park';
import type { RideView } from './rides/ride';

/** The eyes of somebody who sits, over its feet. */
const EYES = 1.25;
/** Radians a second: faster turns of the picture make a child sick. */
const CALM = 1.3;
/** Before a whole ride the camera swings to and fro against the rider: so many radians for each metre it is off the middle. */
const SWAY = 0.06;

/** How steep the track has been of late: on a slope and in a loop the camera keeps away from the car. */
let steepness = 0;
const shown = { at: new Vector3(), distance: 0 };

/** Turns the picture with the rider, always level. Dragging looks around; then it turns ahead again. */
export function turnWithRide(dt: number): void {
  if (!PARK.ride) return;
  const { pose, ride } = PARK.ride;
  const { view, path } = ride;
  const slope = path && !view.whole ? Math.sin(pose.climb) ** 2 : 0;
  steepness += (slope - steepness) * Math.min(1, 2 * dt);
  if (orbitDrag) return;
  if (view.whole) {
    const { over, side } = view.whole;
    const off = (P.pos.x - over[0]) * Math.cos(side) - (P.pos.z - over[2]) * Math.sin(side);
    turnTo(side - SWAY * off, dt);
  }
  // Through its own eyes the child looks wherever it likes.
  else if (view.back > 0) lookAhead(view, path ? pose.climb : 0, dt);
}

export function rideView(): View | null {
  if (!PARK.ride) return null;
  const { back, up = 0, whole } = PARK.ride.ride.view;
  // An upright phone cannot show the sides: there the camera goes along with the rider.
  if (whole) shown.at.set(...whole.over).lerp(P.pos, Math.max(0, 1 - camera.aspect) ** 0.5);
  else shown.at.copy(P.pos).y += EYES + up;
  const room = whole ? clamp(1 / camera.aspect, 1, 1.7) : 1;
  shown.distance = back * (1 + 1.2 * steepness) * room;
  return shown;
}

/** Where the track goes straight up or over the head, the heading says nothing. */
function lookAhead({ pitch, aside = 0 }: RideView, climb: number, dt: number): void {
  const share = Math.min(1, 3 * dt) * Math.cos(climb) ** 2;
  turnTo(P.yaw + Math.PI + aside, dt, share);
  setCam(orbitYaw, orbitPitch + (pitch - 0.35 * climb - orbitPitch) * Math.min(1, 2 * dt));
}

function turnTo(yaw: number, dt: number, share = Math.min(1, 3 * dt)): void {
  setCam(orbitYaw + clamp(turnTowards(orbitYaw, yaw, share) - orbitYaw, -CALM * dt, CALM * dt), orbitPitch);
}

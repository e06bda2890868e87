import { clamp } from '../../common/numbers';

/** Where the camera hangs around the hero, in radians and units. */
export let orbitYaw = 0;
export let orbitPitch = 0.35;
export let orbitDist = 7.5;

export function turnOrbit(yaw: number, pitch: number): void {
  orbitYaw += yaw;
  orbitPitch = clamp(orbitPitch + pitch, -1.1, 1.3);
}

export function zoomOrbit(by: number): void {
  orbitDist = clamp(orbitDist + by, 3.5, 16);
}

/** Places the camera without limits. Without a distance it keeps its own. */
export function setCam(yaw: number, pitch: number, distance?: number): void {
  orbitYaw = yaw;
  orbitPitch = pitch;
  if (distance) orbitDist = distance;
}

/** A drag that turns the camera. Whatever turns it by itself waits until there is none. */
export interface OrbitDrag {
  x: number;
  y: number;
  /** Where and when (ms) it began, and with which button. */
  sx: number;
  sy: number;
  t: number;
  btn: number;
  id: number;
}

export let orbitDrag: OrbitDrag | null = null;

export function setOrbitDrag(drag: OrbitDrag | null): void {
  orbitDrag = drag;
}

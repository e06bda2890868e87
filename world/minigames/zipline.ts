import { Group, Object3D, Vector3 } from 'three';
import { heroAvatar } from '../characters/own_hero';
import { scene } from '../core/graphics';
import { P, placeAt } from '../core/player';
import type { Point } from '../core/world_record';
import { makeRope } from './courses/ropes';

interface Ride {
  from: Vector3;
  to: Vector3;
  /** Seconds since its start, and in all. */
  t: number;
  dur: number;
  arrive(): void;
}

/** How deep the cable hangs in the middle. */
const SAG = 1.2;
/** Where the handle hangs over the feet, and how far before the face. */
const HANDLE_HEIGHT = 1.78;
const HANDLE_AHEAD = 0.12;

export let zip: Ride | null = null;

/** The hero hangs from a handle, with a hand at each end. */
let handle: Group | null = null;
const grips = [-0.56, 0.56].map(x => new Object3D().translateX(x));

function makeHandle(): Group {
  const bar = makeRope({ x: -0.65, y: 0, z: 0 }, { x: 0.65, y: 0, z: 0 }, '#E0503C', 0.045);
  const strap = makeRope({ x: 0, y: 0, z: 0 }, { x: 0, y: 1.6, z: 0 }, '#26324A', 0.02);
  return new Group().add(bar, strap, ...grips);
}

/** Carries the hero along a cable; `arrive` is called at its end. */
export function rideZip(from: Point, to: Point, dur: number, arrive: () => void): void {
  const point = ({ x, y, z }: Point) => new Vector3(x, y, z);
  zip = { from: point(from), to: point(to), t: 0, dur, arrive };
  handle ??= makeHandle();
  scene.add(handle);
}

/** Lets go. */
export function leaveZip(): void {
  if (!zip) return;
  zip = null;
  handle?.removeFromParent();
}

/** Called first in a frame. */
export function tickZip(dt: number): void {
  if (!zip) return;
  const { from, to, dur, arrive } = zip;
  zip.t += dt;
  const way = Math.min(1, zip.t / dur);
  P.pos.lerpVectors(from, to, way * way * (3 - 2 * way));
  P.pos.y -= Math.sin(way * Math.PI) * SAG;
  P.yaw = Math.atan2(to.x - from.x, to.z - from.z);
  if (way < 1) return;
  placeAt(to);
  leaveZip();
  arrive();
}

/** Called in a frame when the hero's pose is known, before its hands reach out. */
export function holdHandle(): void {
  if (!zip || !handle) return;
  handle.position.copy(P.pos);
  handle.rotation.y = P.yaw;
  handle.translateY(HANDLE_HEIGHT).translateZ(HANDLE_AHEAD);
  heroAvatar.reach = grips;
}

import { Group, Mesh, Object3D, TorusGeometry, Vector3 } from 'three';
import { heroAvatar } from '../characters/own_hero';
import { scene } from '../core/graphics';
import { P, placeAt } from '../core/player';
import type { Point } from '../core/world_record';
import { makeMaterial } from '../drawing/materials';
import { addCourseRope } from './courses/course';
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
/** Where the hands hold on, over the feet, and half the width there: a helmet has room. */
const HANDLE_HEIGHT = 1.78;
const HANDLE_WIDTH = 0.72;

export let zip: Ride | null = null;

/** How far along a ride or its cable is, which sags in the middle. */
function hang(at: Vector3, from: Point, to: Point, way: number): Vector3 {
  at.copy(from).lerp(to as Vector3, way * way * (3 - 2 * way));
  at.y -= Math.sin(way * Math.PI) * SAG;
  return at;
}

const DARK = '#26324A';
const CABLE_PIECES = 16;
/** The ends of the cable that is strung over the visited place. */
let cable = { from: new Vector3(), to: new Vector3() };

/** A part of the course: it goes with it. */
export function stringCable(from: Point, to: Point): void {
  cable = { from: new Vector3().copy(from), to: new Vector3().copy(to) };
  const points = Array.from({ length: CABLE_PIECES + 1 }, (_, i) =>
    hang(new Vector3(), from, to, i / CABLE_PIECES),
  );
  for (const [i, point] of points.slice(1).entries()) addCourseRope(points[i]!, point, DARK, 0.06);
}

/** The hero hangs from a bow around its head, with a hand at each end. */
let handle: { group: Group; strap: Object3D } | null = null;
const grips = [-0.56, 0.56].map(x => new Object3D().translateX(x));

function makeHandle(): NonNullable<typeof handle> {
  const bow = new Mesh(new TorusGeometry(HANDLE_WIDTH, 0.045, 8, 24, Math.PI), makeMaterial('#E0503C'));
  const ends = [-1, 1].map(side =>
    makeRope({ x: side * 0.5, y: 0, z: 0 }, { x: side * HANDLE_WIDTH, y: 0, z: 0 }, '#E0503C', 0.05),
  );
  const strap = makeRope({ x: 0, y: 0, z: 0 }, { x: 0, y: 1, z: 0 }, DARK, 0.03);
  return { group: new Group().add(bow, ...ends, strap, ...grips), strap };
}

/** Carries the hero along a cable; `arrive` is called at its end. */
export function rideZip(from: Point, to: Point, dur: number, arrive: () => void): void {
  const point = ({ x, y, z }: Point) => new Vector3(x, y, z);
  zip = { from: point(from), to: point(to), t: 0, dur, arrive };
  handle ??= makeHandle();
  scene.add(handle.group);
}

/** Lets go. */
export function leaveZip(): void {
  if (!zip) return;
  zip = null;
  handle?.group.removeFromParent();
}

/** Called first in a frame. */
export function tickZip(dt: number): void {
  if (!zip) return;
  const { from, to, dur, arrive } = zip;
  zip.t += dt;
  const way = Math.min(1, zip.t / dur);
  hang(P.pos, from, to, way);
  P.yaw = Math.atan2(to.x - from.x, to.z - from.z);
  if (way < 1) return;
  placeAt(to);
  leaveZip();
  arrive();
}

const top = new Vector3();

/** Called in a frame when the hero's pose is known, before its hands reach out. */
export function holdHandle(): void {
  if (!zip || !handle) return;
  const { group, strap } = handle;
  group.position.copy(P.pos);
  group.rotation.y = P.yaw;
  group.translateY(HANDLE_HEIGHT);
  heroAvatar.reach = grips;
  const length = hang(top, cable.from, cable.to, zip.t / zip.dur).y - group.position.y;
  strap.scale.y = Math.max(0.01, length - HANDLE_WIDTH);
  strap.position.y = (length + HANDLE_WIDTH) / 2;
}

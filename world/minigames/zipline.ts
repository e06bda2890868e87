import { BoxGeometry, Mesh, Object3D, Vector3 } from 'three';
import { heroAvatar } from '../characters/own_hero';
import { scene } from '../core/graphics';
import { P, placeAt } from '../core/player';
import type { Point } from '../core/world_record';
import { makeMaterial } from '../drawing/materials';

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
const HANDLE_HEIGHT = 1.78;
const HANDLE_WIDTH = 1.3;

export let zip: Ride | null = null;

/** The hero hangs from a handle, and its hands hold the ends. */
let handle: Mesh | null = null;

function makeHandle(): Mesh {
  const bar = new Mesh(new BoxGeometry(HANDLE_WIDTH, 0.08, 0.08), makeMaterial('#E0503C'));
  for (const side of [1, -1]) {
    const end = new Object3D();
    end.position.x = side * 0.56;
    bar.add(end);
  }
  return bar;
}

/** Carries the hero along a cable; `arrive` is called at its end. */
export function rideZip(from: Point, to: Point, dur: number, arrive: () => void): void {
  const point = ({ x, y, z }: Point) => new Vector3(x, y, z);
  zip = { from: point(from), to: point(to), t: 0, dur, arrive };
  handle ??= makeHandle();
  scene.add(handle);
  heroAvatar.reach = handle.children;
}

/** Lets go. */
export function leaveZip(): void {
  if (!zip) return;
  zip = null;
  handle?.removeFromParent();
  heroAvatar.reach = null;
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
  handle?.position.copy(P.pos).setY(P.pos.y + HANDLE_HEIGHT);
  handle?.rotation.set(0, P.yaw, 0);
  if (way < 1) return;
  placeAt(to);
  leaveZip();
  arrive();
}

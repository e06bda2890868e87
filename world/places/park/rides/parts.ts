import { Group, Object3D } from 'three';
import { scene } from '../../../core/graphics';

/** A ride's own place on the lawn. */
export function rideBase(x: number, z: number, y = 0.5): Group {
  const base = new Group();
  base.position.set(x, y, z);
  scene.add(base);
  return base;
}

/** An object inside another, turned about the vertical axis. */
export function nodeIn<T extends Object3D>(parent: Object3D, node: T, x = 0, y = 0, z = 0, yaw = 0): T {
  node.position.set(x, y, z);
  node.rotation.y = yaw;
  parent.add(node);
  return node;
}

/** One of `count` places around a rotor. Its z goes forwards and its x towards the middle. */
export function placeAround(rotor: Object3D, radius: number, i: number, count: number): Group {
  const angle = (i / count) * 2 * Math.PI;
  return nodeIn(rotor, new Group(), radius * Math.cos(angle), 0, radius * Math.sin(angle), Math.PI - angle);
}

export const seatIn = (parent: Object3D, x: number, y: number, z: number, yaw = 0): Object3D =>
  nodeIn(parent, new Object3D(), x, y, z, yaw);

/** How high over a rider's feet the seat is under it. */
export const SEAT = 0.35;

import {
  type Material,
  type Mesh,
  type MeshLambertMaterial,
  type MeshLambertMaterialParameters,
  type Object3D,
  SphereGeometry,
} from 'three';
import { makeMaterial } from '../../drawing/materials';
import type { GearParts } from '../avatar_parts';
import { cylinder, type Point, QUARTER_TURN, ring, sharedGeometry } from '../shapes';
import { place } from '../toon';

/** Puts one accessory on; what the animator moves goes into `parts`. */
export type PutOn = (anchor: Object3D, parts: GearParts) => void;

/** A colour that shines by itself; in its own colour if no other is named. */
export function glowing(
  color: string,
  intensity: number,
  emissive = color,
  options: MeshLambertMaterialParameters = {},
): MeshLambertMaterial {
  // Bright light would be toned down to white.
  const toneMapped = intensity < 0.5;
  return makeMaterial(color, { emissive, emissiveIntensity: intensity, toneMapped, ...options });
}

export const gold = (options: MeshLambertMaterialParameters = {}) =>
  glowing('#FFC93C', 0.35, '#5A3A00', options);

export const ball = (radius: number, around = 16, down = 12) =>
  sharedGeometry(`ball ${radius} ${around} ${down}`, () => new SphereGeometry(radius, around, down));

export const bothLegs = ({ legL, legR }: GearParts) => [legL, legR].filter(leg => !!leg);

/** An upright round disc or pole. */
export const pole = (radius: number, height: number, sides: number) =>
  cylinder(radius, radius, height, sides);

/** Lays a ring flat. */
export function hoop(
  parent: Object3D,
  size: Parameters<typeof ring>,
  paint: Material,
  at: Point,
  scale: Point = [1, 1, 1],
): Mesh {
  return place(parent, ring(...size), paint, at, { turn: [QUARTER_TURN, 0, 0], scale });
}

/** Points on a circle around the head: `count` of them, the first in front. */
export function around(count: number, radius: number): [x: number, z: number][] {
  return Array.from({ length: count }, (_, k) => {
    const a = (2 * Math.PI * k) / count;
    return [radius * Math.sin(a), radius * Math.cos(a)];
  });
}

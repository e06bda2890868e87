import {
  type BufferGeometry,
  type Material,
  type Mesh,
  type MeshLambertMaterial,
  type MeshLambertMaterialParameters,
  type Object3D,
  SphereGeometry,
} from 'three';
import { makeMaterial } from '../../voxel/materials';
import type { GearParts } from '../avatar_parts';
import { cylinder, ring, sharedGeometry } from '../shapes';
import { addMesh } from '../toon';
import type { Point } from './hair_strand';

export const SIDES = [-1, 1] as const;
export const QUARTER_TURN = Math.PI / 2;

/** Puts one accessory on; what the animator moves goes into `parts`. */
export type PutOn = (anchor: Object3D, parts: GearParts) => void;

export interface Placing {
  turn?: Point;
  scale?: Point;
}

export function place(
  parent: Object3D,
  geometry: BufferGeometry,
  paint: Material,
  at: Point,
  { turn = [0, 0, 0], scale = [1, 1, 1] }: Placing = {},
): Mesh {
  const piece = addMesh(parent, geometry, paint, ...at, ...scale);
  piece.rotation.set(...turn);
  return piece;
}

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

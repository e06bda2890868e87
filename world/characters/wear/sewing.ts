import type { BufferGeometry, Material, Mesh, Vector3 } from 'three';
import type { Fitting } from '../avatar_parts';
import type { BoneName } from '../bones';
import { type Point, QUARTER_TURN, ring, unitSphere } from '../shapes';
import { addMesh, type Placing } from '../toon';

/** Makes a piece at a distance from a point of the body and hands it to a bone. */
export function sew(
  fit: Fitting,
  bone: BoneName,
  geometry: BufferGeometry,
  paint: Material | string,
  from: Vector3,
  [x, y, z]: Point,
  { turn = [0, 0, 0], scale = [1, 1, 1] }: Placing = {},
): Mesh {
  const piece = addMesh(fit.group, geometry, paint, from.x + x, from.y + y, from.z + z, ...scale);
  piece.rotation.set(...turn, 'YXZ');
  return fit.attach(bone, piece);
}

/** An ellipsoid of three radii; one radius makes a ball. */
export function sewBlob(
  fit: Fitting,
  bone: BoneName,
  paint: Material | string,
  from: Vector3,
  shift: Point,
  radii: Point | number,
  turn?: Point,
): Mesh {
  const scale: Point = typeof radii === 'number' ? [radii, radii, radii] : radii;
  return sew(fit, bone, unitSphere(), paint, from, shift, { scale, turn });
}

/** A ring that lies flat around the body; `squash` narrows it from front to back. */
export function sewHoop(
  fit: Fitting,
  bone: BoneName,
  size: [radius: number, tube: number, around: number, along: number],
  paint: Material | string,
  from: Vector3,
  shift: Point,
  squash = 1,
): Mesh {
  return sew(fit, bone, ring(...size), paint, from, shift, {
    turn: [QUARTER_TURN, 0, 0],
    scale: [1, squash, 1],
  });
}

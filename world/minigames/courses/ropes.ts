/*
 * Draws ropes, cables and posts as one shared cylinder, scaled and turned for each, with one
 * material per colour. Don't dispose of either along with a single rope, since others still use
 * them.
 */
import { CylinderGeometry, type Material, Mesh, Vector3 } from 'three';
import type { Point } from '../../core/world_record';
import { makeMaterial } from '../../drawing/materials';

export const ROPE = '#C9A36B';
export const CABLE = '#8B5A2B';

const cylinder = new CylinderGeometry(1, 1, 1, 6);
const materials = new Map<string, Material>();
const UP = new Vector3(0, 1, 0);

/** A thin round piece between two points: rope, cable or post. */
export function makeRope(from: Point, to: Point, color = ROPE, radius = 0.05): Mesh {
  const material = materials.get(color) ?? makeMaterial(color);
  materials.set(color, material);
  const rope = new Mesh(cylinder, material);
  const way = new Vector3().copy(to).sub(from);
  rope.position.copy(from).addScaledVector(way, 0.5);
  rope.scale.set(radius, way.length(), radius);
  // normalize() changes the vector itself, so the middle and the length must be taken before.
  rope.quaternion.setFromUnitVectors(UP, way.normalize());
  rope.castShadow = true;
  return rope;
}

/*
 * Draws shots as thin beams that fade out: ltBeam stretches a shared cylinder between two points,
 * and tickBeams ages and removes it.
 */
import { CylinderGeometry, Mesh, MeshBasicMaterial, Vector3 } from 'three';
import { scene } from '../../core/graphics';
import type { Point } from '../../core/world_record';

const LIFE = 0.14;
/**
 * Holds until the first tick, which sets the opacity to the share of life left.
 */
const OPACITY = 0.95;

/** From its foot at the origin upwards, one unit long. */
const shape = new CylinderGeometry(0.05, 0.05, 1, 6).translate(0, 0.5, 0);
const UP = new Vector3(0, 1, 0);
const way = new Vector3();

export const beams: { m: Mesh<CylinderGeometry, MeshBasicMaterial>; t: number }[] = [];

export function ltBeam(from: Point, to: Point, color: string): void {
  way.set(to.x - from.x, to.y - from.y, to.z - from.z);
  const length = way.length();
  // Points this close give no dependable direction to turn towards.
  if (length < 0.1) return;
  const m = new Mesh(
    shape,
    new MeshBasicMaterial({ color, transparent: true, opacity: OPACITY, toneMapped: false }),
  );
  m.position.copy(from);
  // normalize changes the vector itself, so the length had to be read before.
  m.quaternion.setFromUnitVectors(UP, way.normalize());
  m.scale.y = length;
  scene.add(m);
  beams.push({ m, t: LIFE });
}

export function tickBeams(dt: number): void {
  // A copy is walked through, because finished beams are cut from the list.
  for (const beam of [...beams]) {
    beam.t -= dt;
    beam.m.material.opacity = Math.max(0, beam.t / LIFE);
    if (beam.t > 0) continue;
    beam.m.removeFromParent();
    // Each beam owns its material, but the geometry is shared and must stay.
    beam.m.material.dispose();
    beams.splice(beams.indexOf(beam), 1);
  }
}

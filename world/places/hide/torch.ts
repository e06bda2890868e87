/*
 * Shows beams of light over given places and takes them away after TIME seconds. showBeams
 * replaces those still standing and restarts the clock, which tickBeams counts down.
 */
import { CylinderGeometry, DoubleSide, Mesh, MeshBasicMaterial } from 'three';
import { scene } from '../../core/graphics';
import type { Point } from '../../core/world_record';

const HEIGHT = 14;
const TIME = 3;

const beams: Mesh[] = [];
let timeLeft = 0;
let look: { shape: CylinderGeometry; light: MeshBasicMaterial } | null = null;

/** Columns of light over some places, seen through all walls for a moment. */
export function showBeams(places: readonly Point[]): void {
  removeBeams();
  // Built on first use and then shared by all beams, so removing a beam must not dispose of
  // either. The shift by half the height puts the foot at the origin: a beam at y = 1 reaches up
  // to 15.
  look ??= {
    shape: new CylinderGeometry(0.5, 0.5, HEIGHT, 16, 1, true).translate(0, HEIGHT / 2, 0),
    light: new MeshBasicMaterial({
      color: '#FFE14D',
      transparent: true,
      opacity: 0.45,
      side: DoubleSide,
      fog: false,
      depthTest: false,
      depthWrite: false,
    }),
  };
  for (const { x, y, z } of places) {
    const beam = new Mesh(look.shape, look.light);
    beam.position.set(x, y, z);
    // Beams write no depth, so transparent things drawn later could paint over them; a higher
    // order draws them after those of a lower one.
    beam.renderOrder = 9;
    beams.push(beam);
    scene.add(beam);
  }
  timeLeft = TIME;
}

export function tickBeams(dt: number): void {
  timeLeft -= dt;
  if (timeLeft <= 0) removeBeams();
}

export function removeBeams(): void {
  // splice empties the list while handing over its beams, so a second call finds nothing to do.
  for (const beam of beams.splice(0)) beam.removeFromParent();
}

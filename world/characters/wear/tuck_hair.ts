import { Mesh, type Object3D, Vector3 } from 'three';
import type { Point } from '../shapes';

interface Crown {
  middle: Point;
  radii: Point;
  /** Hair below the rim hangs freely. */
  rim: number;
}

const CAP: Crown = { middle: [0, 0.16, -0.04], radii: [0.5, 0.42, 0.5], rim: 0.16 };

/** The narrow crowns of tall accessory hats. */
const TALL: Crown = { middle: [0, 0.38, 0], radii: [0.29, 0.3, 0.29], rim: 0.38 };

/** The hats that close over the hair, of the look and among the accessories. */
const CROWNS: ReadonlyMap<string, Crown> = new Map([
  ['cap', CAP],
  ['capBack', CAP],
  ['beanie', { middle: [0, 0.14, -0.05], radii: [0.5, 0.5, 0.5], rim: 0.16 }],
  ['cowboy', { middle: [0, 0.36, 0], radii: [0.34, 0.26, 0.3], rim: 0.24 }],
  ['police', { middle: [0, 0.26, -0.03], radii: [0.5, 0.4, 0.5], rim: 0.26 }],
  ['wizard', TALL],
  ['magichat', TALL],
  ['knight', { middle: [0, 0.22, 0], radii: [0.47, 0.44, 0.47], rim: 0.22 }],
  ['fire', { middle: [0, 0.3, -0.04], radii: [0.48, 0.4, 0.48], rim: 0.2 }],
]);
/** Share of the crown's radii that hair may fill. */
const ROOM = 0.92;

/** Presses hair that would stick out through a hat into its crown. Long ears go through: bunnies like it so. */
export function tuckHair(hair: Object3D, hat: string): void {
  const crown = CROWNS.get(hat);
  if (!crown) return;
  const middle = new Vector3(...crown.middle);
  const radii = new Vector3(...crown.radii);
  const vertex = new Vector3();
  for (const lock of hair.children) {
    if (!(lock instanceof Mesh)) continue;
    lock.updateMatrix();
    const pressed = lock.geometry.clone().applyMatrix4(lock.matrix);
    const places = pressed.getAttribute('position');
    for (let i = 0; i < places.count; i++) {
      if (vertex.fromBufferAttribute(places, i).y < crown.rim) continue;
      const share = vertex.sub(middle).divide(radii).length();
      if (share <= ROOM) continue;
      vertex
        .multiplyScalar(ROOM / share)
        .multiply(radii)
        .add(middle);
      places.setXYZ(i, vertex.x, vertex.y, vertex.z);
    }
    lock.geometry = pressed;
    lock.position.setScalar(0);
    lock.quaternion.identity();
    lock.scale.setScalar(1);
  }
}

import type { Object3D } from 'three';
import { lightFires } from './firelight';
import { screenLook } from './models';
import type { Motion } from './parts';
import { FURN } from './state';

/** `t` in seconds; `n` tells apart the fish of one aquarium, and the flames of one fire. */
const MOTIONS: Readonly<Record<Motion, (part: Object3D, t: number, n: number) => void>> = {
  fish(part, t, n) {
    const way = t * (0.6 + 0.2 * n) + n;
    part.position.x = 0.35 * Math.sin(way);
    part.rotation.y = Math.cos(way) > 0 ? 0 : Math.PI;
  },
  flames(part, t, n) {
    part.scale.y = 0.8 + 0.3 * Math.sin(9 * t + 2 * n);
  },
  jet(part, t) {
    part.scale.y = 0.9 + 0.15 * Math.sin(6 * t);
  },
  globe(part, t) {
    part.rotation.y = 0.4 * t;
  },
  eyes(part, t) {
    part.scale.y = Math.sin(1.3 * t) > 0.97 ? 0.2 : 1;
  },
  // All screens share their look, and few fires get a real light.
  tv() {},
  light() {},
};

/** `t` is the page's time in seconds: pieces of one kind move alike. */
export function animateFurniture(t: number): void {
  screenLook.emissiveIntensity = 0.5 + 0.25 * Math.sin(2.3 * t);
  for (const piece of FURN.live)
    for (const part of piece.children) MOTIONS[part.name as Motion]?.(part, t, part.userData['n']);
  lightFires(t);
}

import { Mesh, TorusGeometry } from 'three';
import type { Avatar } from '../characters/avatar_parts';
import { glowMaterial } from '../drawing/materials';

const shape = new TorusGeometry(0.55, 0.07, 8, 32).rotateX(Math.PI / 2);
/** What heroes share is not freed with one of them. */
shape.userData['shared'] = true;

const looks = new Map<string, ReturnType<typeof glowMaterial>>();
const rings = new WeakMap<Avatar, Mesh>();

function lookOf(color: string) {
  const known = looks.get(color);
  if (known) return known;
  const look = glowMaterial(color, 0.4);
  look.userData['shared'] = true;
  looks.set(color, look);
  return look;
}

/** Lays a ring at a hero's feet, in the colour of its team; null takes it away. May be called every frame. */
export function showRing(hero: Avatar, color: string | null): void {
  let ring = rings.get(hero);
  if (!ring) {
    if (!color) return;
    ring = new Mesh(shape, lookOf(color));
    ring.scale.setScalar(1 / hero.g.scale.x);
    ring.position.y = 0.06;
    rings.set(hero, ring);
    hero.g.add(ring);
  }
  ring.visible = color !== null;
  if (color) ring.material = lookOf(color);
}

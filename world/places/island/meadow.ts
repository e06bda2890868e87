/*
 * Puts the island's cows and sheep into the scene, lets them stroll and lets the hero pet them.
 * startMeadow copies each record from W and adds a mesh, and from then on the list here holds the
 * state. Each tick walks an animal towards its goal (tx, tz); once there it waits, then wander
 * picks the next goal and the next wait. petTarget looks for one beside the hero and hands out the
 * action that pets it.
 */
import type { Object3D } from 'three';
import { farmAnimalModel } from '../../characters/creatures/farm_animals';
import { worldClock } from '../../core/clock';
import { scene } from '../../core/graphics';
import { showMsg } from '../../core/hud';
import { isBeside } from '../../core/near';
import { sfx } from '../../core/sfx';
import type { Target } from '../../core/target';
import { type MeadowAnimal, W } from '../../core/world_record';
import { sparkBurst } from '../../drawing/sparks';
import { groundHeight } from './ground_height';

interface Animal extends MeadowAnimal {
  /** Seconds until it walks on. */
  wait: number;
  mesh: Object3D;
}

/** Cows and sheep to pet. */
export const animals: Animal[] = [];

const SPEED = 0.7;
const ARRIVED = 0.3;
const PET_REST = 3;

export function startMeadow(): void {
  for (const animal of W.animalsIsl ?? []) {
    const mesh = farmAnimalModel(animal.k);
    mesh.position.set(animal.x, groundHeight(animal.x, animal.z), animal.z);
    scene.add(mesh);
    animals.push({ ...animal, wait: 0, mesh });
  }
}

export function tickMeadow(dt: number): void {
  for (const animal of animals) {
    animal.cool -= dt;
    const isWalking = walk(animal, dt);
    // Up to 0.05 of a block, and shifted by the id so that the herd does not hop in step.
    const hop = isWalking ? Math.abs(Math.sin(7 * worldClock + animal.id)) * 0.05 : 0;
    animal.mesh.position.set(animal.x, groundHeight(animal.x, animal.z) + hop, animal.z);
  }
}

/** False while it stands and waits. */
function walk(animal: Animal, dt: number): boolean {
  const [dx, dz] = [animal.tx - animal.x, animal.tz - animal.z];
  const left = Math.hypot(dx, dz);
  // The margin keeps an animal from jittering around its goal, and keeps left from being 0 in the
  // divisions below.
  if (left >= ARRIVED) {
    animal.x += (dx / left) * SPEED * dt;
    animal.z += (dz / left) * SPEED * dt;
    animal.mesh.rotation.y = Math.atan2(dx, dz);
    return true;
  }
  animal.wait -= dt;
  if (animal.wait <= 0) wander(animal);
  return false;
}

function wander(animal: Animal): void {
  const [x, z, radius] = W.meadowIsl!;
  const angle = 2 * Math.PI * Math.random();
  // Stays a block inside the meadow's edge: with radius 8 the goal is less than 7 from the middle.
  const away = (radius - 1) * Math.random();
  animal.tx = x + Math.cos(angle) * away;
  animal.tz = z + Math.sin(angle) * away;
  animal.wait = 1 + 4 * Math.random();
}

export function petTarget(): Target | null {
  const animal = animals.find(({ mesh }) => isBeside(mesh.position, 2, 3));
  if (!animal) return null;
  const whom = animal.k === 'cow' ? 'корову 🐮' : 'овечку 🐑';
  return { kind: 'isl', id: 'pet', text: `[E] Погладить ${whom}`, act: () => pet(animal) };
}

function pet(animal: Animal): void {
  // Within 3 seconds of the last petting the action does nothing, though the prompt is still
  // shown.
  if (animal.cool > 0) return;
  animal.cool = PET_REST;
  const { x, y, z } = animal.mesh.position;
  sparkBurst({ x, y: y + 1.8, z }, '#F25C9A');
  sfx('squeak', 1, animal.k === 'cow' ? 0.5 : 0.8);
  showMsg(animal.k === 'cow' ? 'Му-у-у! 💕' : 'Бе-е-е! 💕', 1.5);
}

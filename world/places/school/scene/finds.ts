/*
 * Draws the bananas and keys of the school to match game.state. Strewn bananas go with their traps
 * by index, and their meshes are kept for later rounds; those put down by players go by id and are
 * removed once the state drops them. A found key is different: raiseKey starts it, and it then
 * runs on its own age.
 */
import type { Mesh, Object3D } from 'three';
import { worldClock } from '../../../core/clock';
import { scene } from '../../../core/graphics';
import { P } from '../../../core/player';
import type { Point } from '../../../core/world_record';
import { makeLabelSprite } from '../../../drawing/labels';
import { game } from '../game';
import { SCHOOL } from '../layout';
import { buildBananaMesh, buildKeyMesh } from './things';

const FLOOR_TOP = 0.5;
/** Farther along z a banana is not drawn. */
const FAR = 60;

function place(object: Object3D, x: number, y: number, z: number): void {
  object.position.set(x, y, z);
  scene.add(object);
}

/** Bananas that lie in the school, as many as any round has strewn. */
const bananas: Mesh[] = [];

function addBanana(): void {
  const banana = buildBananaMesh();
  const label = makeLabelSprite('🍌 Ловушка', '#FFE14D', true);
  label.scale.set(2, 0.26, 1);
  label.position.y = 1.1;
  scene.add(banana.add(label));
  bananas.push(banana);
}

function tickBananas(dt: number): void {
  const { traps, phase } = game.state;
  // The list only grows. If a round with 9 bananas is followed by one with 6, the last three
  // meshes find no trap and stay hidden.
  while (bananas.length < traps.length) addBanana();
  for (const [i, banana] of bananas.entries()) {
    const trap = traps[i];
    banana.visible = phase !== 'lobby' && !!trap && !trap.got && Math.abs(trap.z - P.pos.z) <= FAR;
    if (trap) banana.position.set(trap.x, FLOOR_TOP, trap.z);
    banana.rotation.y += 1.5 * dt;
  }
}

/** Bananas that players have put down, by their ids. */
const placed = new Map<number, Mesh>();

function tickPlaced(): void {
  const { tr } = game.state;
  for (const { id, x, z } of tr) {
    // A banana that has been put down does not move, so its place is set just once.
    if (placed.has(id)) continue;
    const banana = buildBananaMesh();
    place(banana, x, FLOOR_TOP, z);
    placed.set(id, banana);
  }
  for (const [id, banana] of placed) {
    if (tr.some(trap => trap.id === id)) continue;
    banana.removeFromParent();
    // A Map may lose the current entry during its own loop; the others are still visited.
    placed.delete(id);
  }
}

let atticKey: Mesh | null = null;

function tickAtticKey(dt: number): void {
  if (!atticKey) {
    atticKey = buildKeyMesh();
    scene.add(atticKey);
  }
  const { x, z } = SCHOOL.attic.key;
  atticKey.visible = game.state.ak;
  // Floats between 2.05 and 2.35, about 2.5 seconds for each rise and fall.
  atticKey.position.set(x, 2.2 + 0.15 * Math.sin(worldClock * 2.5), z);
  atticKey.rotation.y += 2 * dt;
}

/** Found keys rise and vanish. Their ages in seconds. */
const rising = new Map<Mesh, number>();
/**
 * At 1.5 metres a second a key climbs about 2.1 metres in this time, from 1.5 to some 3.6.
 */
const RISE_TIME = 1.4;

export function raiseKey({ x, z }: Pick<Point, 'x' | 'z'>): void {
  const key = buildKeyMesh();
  place(key, x, 1.5, z);
  rising.set(key, 0);
}

function tickRising(dt: number): void {
  for (const [key, age] of rising) {
    key.position.y += 1.5 * dt;
    key.rotation.y += 6 * dt;
    // Setting a key that the Map already has keeps its place, so the loop does not meet it twice.
    rising.set(key, age + dt);
    if (age + dt < RISE_TIME) continue;
    key.removeFromParent();
    rising.delete(key);
  }
}

export function tickFinds(dt: number): void {
  tickBananas(dt);
  tickPlaced();
  tickAtticKey(dt);
  tickRising(dt);
}

/*
 * Sends wild creatures along the island's path and lets the hero catch one by answering a
 * question. Each tick may add a walker at the start, moves all of them and removes those that
 * reach the end. The catch target leads to the question, and a right answer turns the walker into
 * a carried creature. Ticks go on meanwhile, so a catch holds on to the walker itself and looks up
 * its index only at the end.
 */
import { critterKind, PETS, RARITY_LABELS } from '../../../common/goods/critters';
import { pick } from '../../../common/random';
import { buildPet } from '../../characters/creatures/build_pet';
import type { Creature } from '../../characters/creatures/creature';
import { worldClock } from '../../core/clock';
import { scene } from '../../core/graphics';
import { showMsg } from '../../core/hud';
import { isNear } from '../../core/near';
import { askQuestion } from '../../core/questions';
import { sfx } from '../../core/sfx';
import type { Target } from '../../core/target';
import { W } from '../../core/world_record';
import { removeLabelled } from '../../drawing/labels';
import { carry, carrying } from './carrying';
import { baseColour } from './my_base';

export interface Walker {
  type: string;
  mesh: Creature;
  /** How far along the path it is: 2.5 is between its third and fourth points. */
  at: number;
}

/** Wild creatures on the island's path. */
export const walkers: Walker[] = [];

const MOST = 5;
/**
 * Path points per second, not distance: a path of 12 points takes 10 seconds, and widely spaced
 * points are crossed faster.
 */
const SPEED = 1.1;

/** Seconds to the next one. */
let wildPetTimer = 3;

export function tickWalkers(dt: number): void {
  wildPetTimer -= dt;
  // The timer runs on below zero while the path is full, so a free place is filled on the next
  // tick.
  if (wildPetTimer <= 0 && walkers.length < MOST) {
    wildPetTimer = 6 + Math.random() * 5;
    addWalker();
  }
  const end = W.petPath.length - 1;
  // Backwards, because a removal shifts the later walkers, which have already been handled.
  for (let i = walkers.length - 1; i >= 0; i--) {
    const walker = walkers[i];
    walker.at += SPEED * dt;
    // Removal at the last point also guarantees that place finds a next point to move towards.
    if (walker.at >= end) removeWalker(i);
    else place(walker, i);
  }
}

function addWalker(): void {
  const luck = Math.random();
  // One in ten is of rarity 3, three in ten of rarity 2 and the rest of rarity 1: luck of 0.25
  // gives 2.
  const rarity = luck < 0.1 ? 3 : luck < 0.4 ? 2 : 1;
  const type = pick(PETS.filter(({ r }) => r === rarity)).id;
  const mesh = buildPet(type);
  mesh.rotation.y = Math.PI / 2;
  scene.add(mesh);
  walkers.push({ type, mesh, at: 0 });
}

function removeWalker(index: number): void {
  const [walker] = walkers.splice(index, 1);
  removeLabelled(walker.mesh);
}

function place({ mesh, at }: Walker, index: number): void {
  const from = W.petPath[Math.floor(at)];
  const to = W.petPath[Math.floor(at) + 1];
  // The fraction is the share of the stretch covered: at 2.5 it is halfway.
  mesh.position.copy(from).lerp(to, at % 1);
  // Boxes hop along; a model walks on its feet.
  if (!mesh.userData.model) mesh.position.y += Math.abs(Math.sin(8 * worldClock + index)) * 0.12;
}

export function catchTarget(): Target | null {
  if (carrying) return null;
  // Where several are in reach, the one that set out last is offered.
  const walker = walkers.findLast(({ mesh }) => isNear(mesh.position, 2));
  if (!walker) return null;
  const { n, r } = critterKind(walker.type);
  return { kind: 'catch', text: `[E] Поймать: ${n} (${RARITY_LABELS[r][0]})`, act: () => askToCatch(walker) };
}

function askToCatch(walker: Walker): void {
  askQuestion('catch', critterKind(walker.type).r, right => catchAnswered(right, walker));
}

function catchAnswered(right: boolean, walker: Walker): void {
  if (!right) return showMsg('Чудик убежал! Лови следующего.', 3);
  const index = walkers.indexOf(walker);
  // It has walked off while the child was thinking.
  if (index < 0) return;
  removeWalker(index);
  sfx('catch');
  carry(walker.type);
  const { n } = critterKind(walker.type);
  showMsg(`Поймал! Неси ${n} на свою ${baseColour()} базу — беги за стрелкой к золотому лучу!`, 6);
}

import type { Object3D } from 'three';
import { heroAvatar } from '../../characters/own_hero';
import { worldClock } from '../../core/clock';
import { scene } from '../../core/graphics';
import { showMsg } from '../../core/hud';
import { wsSend } from '../../core/net';
import { P } from '../../core/player';
import { sfx } from '../../core/sfx';
import { sparkBurst } from '../../drawing/sparks';
import { eggTier } from '../../farm/egg_worlds';
import { FARM } from '../../farm/farm';
import { farmChanged } from '../../farm/scene';
import { eggMesh } from './eggs';
import { wakeGuard } from './guard_rules';
import { clearLegendary, setNestTaken } from './nests';
import { EGG, type Egg, type EggDrop, type EggNest, NONE } from './state';

/** Seconds until an egg that fell can be picked up. */
export const REST = 1.2;
/** Milliseconds more after a throw. */
const THROW_REST = 4000;

export let inHands: Object3D | null = null;

/** A new one for an egg on the ground. Traps have shorter ones. */
export const newId = (length: number): string =>
  Array.from({ length }, () => Math.floor(36 * Math.random()).toString(36)).join('');

/** Takes the egg of a nest, or one that lies on the ground. Its guard wakes. */
export function eggTake(n: EggNest, drop?: EggDrop): void {
  if (EGG.carry) return;
  const isLegendary = !drop && EGG.lg === n.k;
  EGG.carry = { tier: n.tier, n, ex: drop?.ex ?? (isLegendary ? EGG.ex : NONE) };
  inHands = eggMesh(EGG.carry, 1, 2.2);
  wakeGuard(EGG.guards[n.w]!);
  sfx('chest');
  if (drop) {
    removeDrop(drop);
    wsSend({ t: 'egu', id: drop.id });
    return showMsg('Яйцо снова у тебя — беги на базу!', 2.5);
  }
  if (isLegendary) clearLegendary();
  setNestTaken(n.k, true);
  wsSend({ t: 'egt', k: n.k });
  sparkBurst({ x: P.pos.x, y: P.pos.y + 1.5, z: P.pos.z }, eggTier(n.w, n.tier).c);
  showMsg(`Яйцо у тебя! Страж проснулся — неси его на свою базу! (⚡${FARM.s?.spd ?? 0})`, 4);
}

export const eggSteal = (nest: EggNest): void => eggTake(nest);

/** The hero may have changed its clothes, and with them its body. */
export function holdEgg(): void {
  if (!inHands || inHands.parent === heroAvatar.g) return;
  inHands.position.set(0, 1.2, -0.55);
  heroAvatar.g.add(inHands);
}

function letGo(): Egg | null {
  const { carry } = EGG;
  EGG.carry = null;
  inHands?.removeFromParent();
  inHands = null;
  return carry;
}

/** Lets the egg fall where the hero stands. For so many ms more than usual nobody can take it. */
export function dropEgg(delay: number): void {
  const carry = letGo();
  if (!carry) return;
  const { x, y, z } = P.pos;
  const id = newId(6);
  layDrop({ n: carry.n, ex: carry.ex, id, x, y, z }, delay);
  wsSend({ t: 'egy', id, k: carry.n.k, x, y, z, dl: delay, ex: carry.ex });
}

export function eggThrow(): void {
  if (!EGG.carry) return;
  dropEgg(THROW_REST);
  sfx('click');
  showMsg('Яйцо выброшено. Подобрать — через 5 секунд, когда отойдёшь.', 3);
}

/** The egg this child carries goes back to its nest. */
export function returnEgg(): void {
  const carry = letGo();
  if (!carry) return;
  setNestTaken(carry.n.k, false);
  wsSend({ t: 'egd', k: carry.n.k });
}

/** The hero has reached the village: the egg waits in the bag for an incubator. */
export function deliverEgg(): void {
  const carry = letGo();
  if (!carry || !FARM.s) return;
  const { n, ex } = carry;
  FARM.s.bag.push({ w: n.w, t: n.tier, ...(ex >= 0 && { ex }) });
  sfx('coin');
  showMsg('🥚 Яйцо на базе! Положи его в инкубатор.', 5);
  farmChanged();
}

export function layDrop(drop: Omit<EggDrop, 'g' | 't0'>, delay: number): void {
  const g = eggMesh(drop, 1.3, 3.2);
  g.position.set(drop.x, Math.max(0, drop.y) + 0.6, drop.z);
  scene.add(g);
  EGG.drops.push({ ...drop, g, t0: worldClock + delay / 1000 });
}

export function removeDrop(drop: EggDrop): void {
  drop.g.removeFromParent();
  EGG.drops.splice(EGG.drops.indexOf(drop), 1);
}

export function clearDrops(): void {
  for (const { g } of EGG.drops) g.removeFromParent();
  EGG.drops.length = 0;
}

export function spinDrops(time: number, dt: number): void {
  for (const { g, y } of EGG.drops) {
    g.rotation.y += 1.5 * dt;
    g.position.y = Math.max(0, y) + 0.7 + 0.08 * Math.sin(3 * time);
  }
}

import { eggMulAt } from '../../farm/economy';
import { EGG_WORLDS } from '../../farm/egg_worlds';
import { nestArea, nestSide } from './map';
import type { EggNest } from './state';

/** On foot they sleep on the ground, others in the air above it. */
const flies = (w: number): boolean => {
  const { guard } = EGG_WORLDS[w]!;
  return guard.kind === 'model' && !guard.def.m.startsWith('G_');
};
/** From this stretch on guards are quick to wake and to run. */
const WILD_FROM = 5;
const isWild = (w: number) => w >= WILD_FROM;

const REACH = 1.9;
const HOME = 0.6;
/** Units a second, on the way back. */
const STROLL = 9;

interface Spot {
  x: number;
  y: number;
  z: number;
}

export interface EggGuard extends Spot {
  w: number;
  /** Its world, and the nests it watches. */
  C: (typeof EGG_WORLDS)[number];
  ns: EggNest[];
  st: 'sleep' | 'wake' | 'chase' | 'back';
  home: Readonly<Spot>;
  yaw: number;
  /** 0 crouched to 1 upright. */
  up: number;
  /** Seconds left until it runs, and since it began to. */
  wt: number;
  ct: number;
}

const restYaw = (w: number) => (-nestSide(w) * Math.PI) / 2;

export function sleepingGuard(w: number): EggGuard {
  const [x, z] = nestArea(w);
  const home = { x, y: flies(w) ? 1.5 : 0.5, z };
  return { w, C: EGG_WORLDS[w]!, ns: [], st: 'sleep', home, ...home, yaw: restYaw(w), up: 0, wt: 0, ct: 0 };
}

export function sendToSleep(guard: EggGuard): void {
  Object.assign(guard, guard.home, { st: 'sleep', yaw: restYaw(guard.w) });
}

/** Units a second at full speed after whoever has an egg of this tier. */
export function eggGuardSp(w: number, tier: number): number {
  const { gs, need } = EGG_WORLDS[w]!;
  return w === 0 && gs ? gs[tier]! : 4.8 * eggMulAt(need) * (isWild(w) ? 1.2 : 0.85) * (1.05 + 0.08 * tier);
}

/** One of its eggs is gone. */
export function wakeGuard(guard: EggGuard): void {
  if (guard.st !== 'sleep' && guard.st !== 'back') return;
  Object.assign(guard, { st: 'wake', wt: isWild(guard.w) ? 0.9 : 2.4, ct: 0 });
}

/** `tier` is that of its egg while the hero carries one. True when it has caught the hero. */
export function moveGuard(guard: EggGuard, hero: Readonly<Spot>, tier: number | null, dt: number): boolean {
  let isCaught = false;
  if (tier === null) {
    if (guard.st !== 'sleep') guard.st = 'back';
  } else if (guard.st === 'wake') {
    guard.wt -= dt;
    if (guard.wt <= 0) guard.st = 'chase';
  } else if (guard.st === 'chase') {
    isCaught = chase(guard, hero, tier, dt);
    if (isCaught) guard.st = 'back';
  }
  if (guard.st === 'back') goHome(guard, dt);
  const isUp = guard.st !== 'sleep';
  guard.up += (Number(isUp) - guard.up) * Math.min(1, (isUp ? 2.2 : 3) * dt);
  return isCaught;
}

function chase(guard: EggGuard, hero: Readonly<Spot>, tier: number, dt: number): boolean {
  guard.ct += dt;
  const share = Math.min(1, (isWild(guard.w) ? 0.8 : 0.55) + 0.15 * guard.ct);
  step(guard, hero, eggGuardSp(guard.w, tier) * share * dt);
  guard.y += (Math.max(guard.home.y, hero.y + 0.4) - guard.y) * Math.min(1, 3 * dt);
  // After its step: a fast hero is far away again in the next frame.
  return Math.hypot(hero.x - guard.x, hero.z - guard.z) < REACH;
}

function goHome(guard: EggGuard, dt: number): void {
  const { home } = guard;
  if (Math.hypot(home.x - guard.x, home.z - guard.z) < HOME) return sendToSleep(guard);
  step(guard, home, STROLL * dt);
  guard.y += (home.y - guard.y) * Math.min(1, 3 * dt);
}

/** Never beyond the goal: a fast guard would leap to and fro over a child that stands still. */
function step(guard: EggGuard, { x, z }: Readonly<Spot>, way: number): void {
  const [dx, dz] = [x - guard.x, z - guard.z];
  const distance = Math.hypot(dx, dz);
  if (distance === 0) return;
  const share = Math.min(1, way / distance);
  guard.x += dx * share;
  guard.z += dz * share;
  guard.yaw = Math.atan2(dx, dz);
}

/*
 * Runs the four machines every tick, and holds the hero on the one it trains on. Each machine has
 * an idle motion and a livelier one, chosen by comparing its number with the current station, or
 * with -1 when nobody trains. Hero, punches and skipping rope follow GYM.t, the hall's own clock,
 * while the heart and the idle rungs follow worldClock.
 */
import { heroAvatar } from '../../characters/own_hero';
import { worldClock } from '../../core/clock';
import { P } from '../../core/player';
import { sfx } from '../../core/sfx';
import { W } from '../../core/world_record';
import { emitSparkle } from '../../drawing/sparkles';
import { sparkBurst } from '../../drawing/sparks';
import { arAnimStart, holdGuard } from '../../fighting/blows';
import { GYM, GYM_STATIONS } from './gym';
import { BELT, type Machines } from './machines';
import { isTraining } from './menu';

/** Seconds from one punch to the next, and until it lands. */
const PUNCH_EVERY = 0.9;
const PUNCH_LANDS = 0.2;
const JUMPS = 6;
const BAG = 0;
const ROPE = 1;
const TREADMILL = 2;
const HEART = 3;

/** The bag's angle and its speed; the last punch that began, and the last that landed. */
export const swing = { a: 0, v: 0, cycle: -1, landed: -1 };

/** Moves all four machines, and the hero on the one that it trains on. */
export function gymTick(machines: Machines, dt: number): void {
  GYM.t += dt;
  // Closing the menu, or opening another one, is what lets the hero off its machine.
  if (!isTraining()) GYM.open = false;
  const at = GYM.open ? GYM.cur : -1;
  if (at >= 0) holdHero(at);
  holdGuard(heroAvatar, at === BAG ? 'ready' : undefined);
  tickBag(machines, at === BAG, dt);
  tickRope(machines, at === ROPE, dt);
  tickTreadmill(machines, at === TREADMILL, dt);
  tickHeart(machines, at === HEART);
}

function holdHero(i: number): void {
  const { x, z } = W.gymSt![i]!;
  const hop = i === ROPE ? 0.55 * Math.abs(Math.sin(JUMPS * GYM.t)) : 0;
  // Written anew each tick, so neither steering nor falling moves the hero away. The hop never
  // goes below the station's height, since the sine is taken without its sign.
  P.pos.set(x, GYM_STATIONS[i]!.y + hop, z);
  P.vel.set(0, 0, 0);
  P.yaw = Math.PI / 2;
}

function tickBag({ bag }: Machines, isOn: boolean, dt: number): void {
  if (isOn) punchOn();
  // A damped spring: the angle pulls the bag back and the speed brakes it. It also runs when
  // nobody trains, so a struck bag swings out instead of stopping askew.
  swing.v += (-18 * swing.a - 1.2 * swing.v) * dt;
  swing.a += swing.v * dt;
  bag.rotation.z = swing.a;
}

function punchOn(): void {
  const cycle = Math.floor(GYM.t / PUNCH_EVERY);
  // Each stretch of 0.9 seconds starts one punch. At 1.95 seconds cycle 2 is running since 1.8,
  // and its blow lands once 2.0 is reached.
  if (cycle !== swing.cycle) {
    swing.cycle = cycle;
    arAnimStart(heroAvatar, 'punch');
  }
  // Lets a blow land once per cycle, and not before the arm has had time to reach the bag.
  if (swing.landed === cycle || GYM.t - cycle * PUNCH_EVERY < PUNCH_LANDS) return;
  swing.landed = cycle;
  swing.v += 2.6;
  sfx('hit', 0.5);
  const { x, z } = W.gymSt![BAG]!;
  sparkBurst({ x: x + 1.6, y: 3.1, z }, '#FFFFFF');
}

function tickRope({ rope, rungs }: Machines, isOn: boolean, dt: number): void {
  // In use it takes its angle from the same phase as the hero's hop, so the two can't drift apart.
  // Idle, it turns on slowly from where it was.
  rope.rotation.x = isOn ? JUMPS * GYM.t : rope.rotation.x + 0.6 * dt;
  for (const [k, { material }] of rungs.entries()) {
    // In use exactly one of the six rungs is lit, and the light moves one rung further with each
    // count.
    const isLit = isOn ? (Math.floor(JUMPS * GYM.t) + k) % 6 === 0 : Math.sin(2 * worldClock + k) > 0.7;
    material.color.set(isLit ? '#FFF2A0' : '#FFFFFF');
    material.emissive.set(isLit ? '#FFE066' : '#000000');
  }
}

function tickTreadmill({ slats }: Machines, isOn: boolean, dt: number): void {
  for (const { position } of slats) {
    position.x -= (isOn ? 5.5 : 0.6) * dt;
    // A slat that leaves the front end comes back one belt length behind.
    if (position.x < BELT.start) position.x += BELT.length;
  }
  // The chance grows with dt, which gives about ten sparks a second at any frame rate.
  if (!isOn || Math.random() >= 10 * dt) return;
  const { x, z } = W.gymSt![TREADMILL]!;
  emitSparkle(x - 1.8, 1.95, z + Math.random() - 0.5, '#FFFFFF', 0.25, 0.45, -1.5, 0.5, 0);
}

function tickHeart({ heart, balls }: Machines, isOn: boolean): void {
  // Cutting off the negative half of the sine leaves a rest between two beats.
  const beat = Math.max(0, Math.sin(worldClock * (isOn ? 7 : 2.5)));
  heart.scale.setScalar(1 + (isOn ? 0.22 : 0.07) * beat);
  heart.rotation.y = 0.5 * Math.sin(1.4 * worldClock);
  for (const [k, ball] of balls.entries()) {
    // Six balls, each a sixth of a circle apart, which bob up and down twice in one round.
    const angle = worldClock * (isOn ? 3.5 : 1) + (k * Math.PI) / 3;
    ball.position.set(1.3 * Math.cos(angle), 0.3 * Math.sin(2 * angle), 1.3 * Math.sin(angle));
  }
}

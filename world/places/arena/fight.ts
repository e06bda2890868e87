/*
 * Advances the player's side of a round by one frame and ends the round when the clock runs out.
 * `fightStep` handles the block, timers, running move, heading and push in that order, and then
 * lets a bot act if there is one. `walkFactor` tells separately how much of the walking speed the
 * present state leaves.
 */
import { collides } from '../../core/collisions';
import { keyState } from '../../core/controls';
import { turnTowards } from '../../core/heading';
import { P } from '../../core/player';
import { arBotTick } from './bot';
import { AR_MOVES, type ArFighter } from './fighter';
import { bearing } from './hits';
import { keepInRing } from './layout';
import { moveOn } from './moves';
import { arTimeUp, verdictNow } from './rounds';
import { AR, arFoePos, type Verdict } from './state';

/** One frame of a round. `decide` hears of a time-out that this page has judged. */
export function fightStep(dt: number, decide: (verdict: Verdict) => void): void {
  const { me, foe } = AR;
  if (!me || !foe) return;
  AR.clock = Math.max(0, AR.clock - dt);
  // In a network fight only the host judges the time-out; the other page stays at 0 and goes on
  // with its frames. `decide` hears the verdict before the round is ended.
  if (AR.clock === 0 && (!AR.net || AR.net.host)) {
    const verdict = verdictNow();
    decide(verdict);
    return arTimeUp(verdict);
  }
  block(me, dt);
  tickTimers(me, dt);
  moveOn(me, dt);
  faceFoe(me, dt);
  slide(me, dt);
  keepInRing(P.pos);
  if (foe.bot) arBotTick(dt);
}

function block(me: ArFighter, dt: number): void {
  const isFree = me.atkT === 0 && me.stun === 0 && me.dashT === 0;
  me.blk = keyState['KeyG'] === true && me.st > 0 && isFree;
  if (!me.blk) return;
  me.st = Math.max(0, me.st - 10 * dt);
  // Blocking comes before the timers and keeps this wait above zero, so no strength flows back
  // while the shield is up.
  me.stP = Math.max(me.stP, 0.5);
}

function tickTimers(me: ArFighter, dt: number): void {
  for (const timer of ['cd', 'dcd', 'dashT', 'stun', 'stP', 'comboT'] as const)
    me[timer] = Math.max(0, me[timer] - dt);
  if (me.comboT === 0) me.combo = 0;
  // Remembers that the full bar is known, and clears the mark once rage has been spent, so that
  // `arRageGain` can announce the next one.
  me.rageSaid = me.rage === 100;
  if (me.stP === 0) me.st = Math.min(me.d.mst, me.st + me.d.reg * dt);
}

function faceFoe(me: ArFighter, dt: number): void {
  const foe = arFoePos();
  if (foe && (me.atkT > 0 || me.blk)) P.yaw = turnTowards(P.yaw, bearing(P.pos, foe), 14 * dt);
}

function slide({ kb }: ArFighter, dt: number): void {
  if (kb.lengthSq() <= 0.01) return void kb.set(0, 0, 0);
  const { pos } = P;
  // Each axis is tried alone, so a push at a slant against a wall still slides along it.
  if (!collides(pos.x + kb.x * dt, pos.y, pos.z)) pos.x += kb.x * dt;
  if (!collides(pos.x, pos.y, pos.z + kb.z * dt)) pos.z += kb.z * dt;
  // After one second 2% of the push is left, however the second is cut into frames: two steps of
  // half a second leave about 14% and then 2%.
  kb.multiplyScalar(0.02 ** dt);
}

/** Factor on the player's walking speed. */
export function walkFactor(): number {
  const { me, ph } = AR;
  if (!me) return 1;
  if (ph === 'count' || ph === 'ko' || me.ko || me.stun > 0 || me.dashT > 0) return 0;
  // A super move leaves a tenth of the speed and a plain one 0.35: with `d.spd` 1.2 a kick gives
  // 0.42.
  const inMove = me.atkK === null ? 1 : AR_MOVES[me.atkK].sup ? 0.1 : 0.35;
  return me.d.spd * (me.blk ? 0.45 : 1) * inMove;
}

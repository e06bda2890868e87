import { turnBetween } from '../../core/heading';
import { P } from '../../core/player';
import type { Point } from '../../core/world_record';
import { type ArAttack, type HitResult, tell } from './events';
import { AR_MOVES, type MoveKey } from './fighter';
import { arKnockOut } from './rounds';
import { AR } from './state';

/** A body is this wide, and a blow meets only what lies this far off its direction. */
const BODY = 0.9;
const CONE = 1.15;
/** How far to the side a shield covers. */
const SHIELD = 1.4;
/** The share of damage and push that gets through a block. */
const blocked = (isSuper: boolean) => (isSuper ? 0.45 : 0.15);
const BLOCKED_PUSH = 0.3;
const FULL = 100;

export const bearing = (from: { x: number; z: number }, to: { x: number; z: number }) =>
  Math.atan2(to.x - from.x, to.z - from.z);

function reaches(attack: ArAttack, target: Point): boolean {
  const { x, z, yaw, rg, all } = attack;
  if (Math.hypot(target.x - x, target.z - z) > rg + BODY) return false;
  return all === 1 || Math.abs(turnBetween(yaw, bearing(attack, target))) <= CONE;
}

/** The way from the attacker, one unit long; none where both stand in one place. */
function away(attack: ArAttack, { x, z }: Point): readonly [x: number, z: number] {
  const length = Math.hypot(x - attack.x, z - attack.z) || 1;
  return [(x - attack.x) / length, (z - attack.z) / length];
}

const byMove = (k: MoveKey, punch: number, kick: number, sup: number) =>
  AR_MOVES[k].sup ? sup : k === 'kick' ? kick : punch;

/** A blow against the player, of a bot or of another child. */
export function arTakeHit(attack: ArAttack): HitResult {
  const { me } = AR;
  const { k, kb } = attack;
  AR.lastDmg = 0;
  if (!me || me.ko || AR.ph !== 'fight' || !reaches(attack, P.pos)) return 'miss';
  if (me.dashT > 0) {
    tell({ e: 'taken', result: 'dodge', k, dmg: 0 });
    return 'dodge';
  }
  const isSuper = AR_MOVES[k].sup === 1;
  const isBlocked = me.blk && me.st > 0 && Math.abs(turnBetween(P.yaw, bearing(P.pos, attack))) <= SHIELD;
  const dmg = attack.dmg * (isBlocked ? blocked(isSuper) : 1);
  if (isBlocked) {
    me.st = Math.max(0, me.st - (isSuper ? 45 : 16) * me.d.sf);
    me.stP = 1;
    if (me.st === 0) {
      me.blk = false;
      me.stun = 0.9;
      tell({ e: 'shieldBroke' });
    }
  } else {
    me.stun = Math.max(me.stun, byMove(k, 0.22, 0.34, 0.55));
    Object.assign(me, { atkK: null, atkT: 0, hitDone: true });
    if (!isSuper) me.rage = Math.min(FULL, me.rage + 10);
  }
  me.hp = Math.max(0, me.hp - dmg);
  AR.lastDmg = dmg;
  const [x, z] = away(attack, P.pos);
  me.kb.set(x, 0, z).multiplyScalar(kb * (isBlocked ? BLOCKED_PUSH : 1));
  const result = isBlocked ? 'block' : 'hit';
  tell({ e: 'taken', result, k, dmg });
  if (me.hp === 0) arKnockOut(true);
  return result;
}

/**
 * The player's blow against a bot. It has a sturdier shield, which covers all sides and never breaks, but gains no rage
 * from what it takes.
 */
export function arHitBot(attack: ArAttack): HitResult {
  const { foe } = AR;
  const bot = foe?.bot;
  const { k, kb } = attack;
  if (!foe || !bot || foe.ko || !reaches(attack, bot.pos)) return 'miss';
  if (foe.dashT > 0) {
    tell({ e: 'given', result: 'dodge', k, dmg: 0 });
    return 'dodge';
  }
  const dmg = attack.dmg * (foe.blk ? blocked(AR_MOVES[k].sup === 1) : 1);
  if (!foe.blk) {
    foe.stun = byMove(k, 0.3, 0.4, 0.6);
    bot.wind = 0;
  }
  foe.hp = Math.max(0, foe.hp - dmg);
  const [x, z] = away(attack, bot.pos);
  const push = kb * (foe.blk ? BLOCKED_PUSH : 1) * 0.2;
  bot.pos.x += x * push;
  bot.pos.z += z * push;
  const result = foe.blk ? 'block' : 'hit';
  tell({ e: 'given', result, k, dmg });
  if (foe.hp === 0) arKnockOut(false);
  return result;
}

/** What the player's own blow brings, once its result is known. */
export function arRageGain(result: HitResult, k: MoveKey): void {
  const { me } = AR;
  if (!me || AR_MOVES[k].sup || (result !== 'hit' && result !== 'block')) return;
  const gain = k === 'kick' ? 18 : 12;
  me.rage = Math.min(FULL, me.rage + gain * (result === 'block' ? 0.4 : 1));
  if (me.rage < FULL || me.rageSaid) return;
  me.rageSaid = true;
  tell({ e: 'ready' });
}

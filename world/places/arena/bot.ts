/*
 * Fights for the computer opponent, one frame at a time. `arBotTick` lowers the timers, turns the
 * bot to the player and lets it answer a blow; unless stunned, it then either goes on with a
 * wind-up or walks and perhaps starts a new one. A finished wind-up strikes through `arTakeHit`,
 * whose result decides about retreat and rage. All state lies in `AR.foe` and its `bot`, and
 * `bot.idx` picks the row of speeds and chances.
 */
import { turnTowards } from '../../core/heading';
import { P } from '../../core/player';
import { tell } from './events';
import { AR_MOVES, AR_REACH, type MoveKey } from './fighter';
import { arTakeHit, bearing } from './hits';
import { keepInRing } from './layout';
import { AR, type ArBot, type Foe } from './state';

interface Style {
  /** Seconds between two blows. */
  gap: number;
  /** Chances to block and to dodge a blow. */
  blk: number;
  dash: number;
  spd: number;
}

/**
 * The rows run parallel to `AR_BOTS`, so both lists need the same length and order; the lookups by
 * `bot.idx` don't check for a missing row.
 */
const AR_BOT_STYLE: readonly Style[] = [
  { gap: 1.7, blk: 0.1, dash: 0, spd: 3.1 },
  { gap: 1.15, blk: 0.35, dash: 0.1, spd: 4 },
  { gap: 0.8, blk: 0.55, dash: 0.3, spd: 4.8 },
  { gap: 0.65, blk: 0.6, dash: 0.35, spd: 5 },
  { gap: 0.5, blk: 0.65, dash: 0.4, spd: 5.3 },
  { gap: 0.4, blk: 0.7, dash: 0.45, spd: 5.6 },
];

/** The child sees a blow coming for so many seconds. */
const WIND_UP: Readonly<Record<MoveKey, number>> = { punch: 0.3, kick: 0.38, sp: 0.7, sk: 0.55 };
const DODGE = { time: 0.34, speed: 14 };
const BLOCK_TIME = 0.6;
const RETREAT_TIME = 0.6;
/** Rows of the bots that kick and that know super moves. */
const KICKS_FROM = 1;
const SUPERS_FROM = 2;

/** One frame of the bot's fight. */
export function arBotTick(dt: number): void {
  const { foe } = AR;
  const bot = foe?.bot;
  if (!foe || !bot) return;
  foe.dashT = Math.max(0, foe.dashT - dt);
  foe.stun = Math.max(0, foe.stun - dt);
  bot.cd -= dt;
  bot.retreat = Math.max(0, bot.retreat - dt);
  bot.blk = Math.max(0, bot.blk - dt);
  // Copied before `react` runs, so a block chosen in this frame starts to protect in the next one.
  foe.blk = bot.blk > 0;

  const towards = bearing(bot.pos, P.pos);
  const distance = Math.hypot(P.pos.x - bot.pos.x, P.pos.z - bot.pos.z);
  bot.yaw = turnTowards(bot.yaw, towards, 10 * dt);
  bot.moving = false;
  // This also runs while the bot is stunned; only walking and striking wait for the stun to end.
  react(foe, bot, distance);
  if (foe.stun === 0) {
    if (bot.wind > 0) windUp(foe, bot, dt);
    else {
      walk(bot, towards, distance, dt);
      attack(foe, bot, distance);
    }
  }
  // Comes last, because both walking and the push from a player's blow move the position without
  // regard to the edge.
  keepInRing(bot.pos);
}

/** It answers each blow of the player once, or not at all. */
function react(foe: Foe, bot: ArBot, distance: number): void {
  if (!AR.me?.atkK) {
    bot.react = false;
    return;
  }
  // A blow counts as near within 3.9 (2.7 + 1.2). Farther off the flag stays unset, so the bot can
  // still answer if the player comes closer during the same move.
  if (distance >= AR_REACH + 1.2 || foe.blk || foe.dashT > 0 || bot.react) return;
  bot.react = true;
  const { blk, dash } = AR_BOT_STYLE[bot.idx]!;
  // The dodge is rolled only when the block fails: with 0.55 and 0.3 the bot blocks 55% of the
  // time and dodges 13.5% (0.45 × 0.3). A dodge sets two timers, `foe.dashT` to let blows pass and
  // `bot.dash` to move it aside.
  if (Math.random() < blk) bot.blk = BLOCK_TIME;
  else if (Math.random() < dash) foe.dashT = bot.dash = DODGE.time;
}

/**
 * The blow lands in the frame in which the time runs out. A hit by the player that isn't blocked
 * sets `wind` to 0 from outside, and then this is no longer called, so the blow is lost.
 */
function windUp(foe: Foe, bot: ArBot, dt: number): void {
  bot.wind = Math.max(0, bot.wind - dt);
  if (bot.wind > 0) return;
  const k = bot.kind;
  const { dm, kb, rg, all, sup } = AR_MOVES[k];
  // The random factor lies between 0.92 and 1.08: base damage 10 with a kick (1.7) gives about
  // 15.6 to 18.4.
  const dmg = foe.d.dmg * dm * (0.92 + 0.16 * Math.random());
  const result = arTakeHit({ k, x: bot.pos.x, z: bot.pos.z, yaw: bot.yaw, dmg, kb, rg, all });
  if (result !== 'miss') bot.retreat = RETREAT_TIME;
  // A super move empties the bar even when it misses, while a plain one fills it only by a hit
  // that wasn't blocked.
  if (sup) foe.rage = 0;
  else if (result === 'hit') foe.rage = Math.min(100, foe.rage + 14);
  // The weakest bot rests 1.7 to 2.2 seconds after a plain blow, and 0.8 longer would follow a
  // super move.
  bot.cd = AR_BOT_STYLE[bot.idx]!.gap + 0.5 * Math.random() + (sup ? 0.8 : 0);
}

function walk(bot: ArBot, towards: number, distance: number, dt: number): void {
  const { spd } = AR_BOT_STYLE[bot.idx]!;
  const aside = towards + (Math.PI / 2) * bot.strafe;
  const step = (heading: number, speed: number) => {
    bot.pos.x += Math.sin(heading) * speed * dt;
    bot.pos.z += Math.cos(heading) * speed * dt;
  };
  if (bot.dash > 0) {
    bot.dash = Math.max(0, bot.dash - dt);
    return step(aside, DODGE.speed);
  }
  bot.moving = true;
  if (bot.retreat > 0) return step(towards + Math.PI, 0.8 * spd);
  // It closes in to 2.2 and then circles slowly. That must stay below the 2.3 from which `attack`
  // starts a punch, or the bot would never strike with one.
  if (distance > AR_REACH - 0.5) return step(towards, spd);
  step(aside, 0.35 * spd);
  // Scaling the chance by `dt` gives about 0.4 changes of side per second at any frame rate.
  if (Math.random() < 0.4 * dt) bot.strafe = bot.strafe === 1 ? -1 : 1;
}

function attack(foe: Foe, bot: ArBot, distance: number): void {
  if (bot.cd > 0 || !AR.me || AR.me.ko || AR.me.dashT > 0) return;
  const kind = pickMove(foe, bot);
  if (distance >= AR_MOVES[kind].rg - 0.4) return;
  bot.kind = kind;
  // `wind` runs down while `windTot` keeps the full length, so the share that has passed can be
  // worked out.
  bot.wind = bot.windTot = WIND_UP[kind];
  tell({ e: 'windUp', k: kind });
}

function pickMove({ rage }: Foe, { idx }: ArBot): MoveKey {
  if (rage === 100 && idx >= SUPERS_FROM) return Math.random() < 0.5 ? 'sp' : 'sk';
  return idx >= KICKS_FROM && Math.random() < 0.3 ? 'kick' : 'punch';
}

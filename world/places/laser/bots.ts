/*
 * Steers the fighters that no child plays. Each step picks a rival to watch, decides from the
 * crystal where to go, walks, and then shoots if the way is clear. The choices are kept on the
 * fighter itself as timers, target and sidestep direction, so they carry over from one step to the
 * next.
 */
import { baseOf, flat, ltBlocked, ltClamp, wayTo } from './layout';
import { isHidden, ltFire } from './shots';
import type { Fighter, Match } from './state';

const SPEED = 5.4;
const CHOOSES_EVERY = 0.5;
/** Comes nearer beyond the first, backs off within the second. */
const FAR = 12;
const NEAR = 6;
const BACK_OFF = 0.8;
const SIDESTEP = 0.5;
const SHOOTS_WITHIN = 30;
const ACCURACY = 0.5;
/** So many of a team run for a crystal that nobody carries. */
const RUNNERS = 2;

export const FAST_RUN = 1.35;
export const CARRIES = 0.75;

type Spot = Readonly<{ x: number; z: number }>;

/** One step of a fighter without a child. */
export function ltBotTick(m: Match, bot: Fighter, dt: number): void {
  chooseTarget(m, bot, dt);
  const { goal, aim } = plan(m, bot);
  walk(m, bot, goal, aim, dt);
  shoot(m, bot, aim, dt);
}

function chooseTarget({ fs }: Match, bot: Fighter, dt: number): void {
  bot.tcd -= dt;
  // A target is kept for half a second, but dropped at once when it is stunned.
  if (bot.tcd > 0 && bot.tgt && bot.tgt.stun <= 0) return;
  bot.tcd = CHOOSES_EVERY;
  const seen = fs.filter(each => each.team !== bot.team && each.stun <= 0 && !isHidden(bot, each));
  bot.tgt = nearest(bot.pos, seen)[0] ?? null;
}

/**
 * Sorts a copy, so the match's own list keeps its order.
 */
const nearest = (to: Spot, fighters: readonly Fighter[]): Fighter[] =>
  [...fighters].sort((a, b) => flat(to, a.pos) - flat(to, b.pos));

/** Where it wants to be, if anywhere, and whom it watches. */
function plan({ cr, fs }: Match, bot: Fighter): { goal: Spot | null; aim: Fighter | null } {
  const { tgt: aim, team } = bot;
  if (!cr) return { goal: null, aim };
  const { holder } = cr;
  if (holder === bot) return { goal: baseOf(team), aim };
  // A teammate with the crystal leaves the bot free to fight; a rival is chased, and also watched
  // unless stunned.
  if (holder)
    return holder.team === team
      ? { goal: null, aim }
      : { goal: holder.pos, aim: holder.stun > 0 ? aim : holder };
  // Only bots that can move are counted, so a child running for the crystal does not take one of
  // the places.
  const free = fs.filter(each => each.team === team && each.ai && each.stun <= 0);
  return { goal: nearest(cr, free).indexOf(bot) < RUNNERS ? cr : null, aim };
}

function walk(m: Match, bot: Fighter, goal: Spot | null, aim: Fighter | null, dt: number): void {
  const { pos } = bot;
  let x = 0;
  let z = 0;
  const add = (to: Spot, weight: number) => {
    // On the very spot the distance is 0, and dividing by 1 instead keeps the sum a number.
    const length = flat(pos, to) || 1;
    x += ((to.x - pos.x) / length) * weight;
    z += ((to.z - pos.z) / length) * weight;
  };
  if (aim) {
    const distance = flat(pos, aim.pos);
    bot.yaw = Math.atan2(aim.pos.x - pos.x, aim.pos.z - pos.z);
    if (!goal && distance > FAR) add(wayTo(pos, aim.pos), 1);
    if (!goal && distance < NEAR) add(aim.pos, -BACK_OFF);
    // A point at a right angle to the rival: with the rival 10 ahead along z, it lies 10 along x.
    // The sign of sx chooses the side.
    add({ x: pos.x + aim.pos.z - pos.z, z: pos.z - aim.pos.x + pos.x }, bot.sx * SIDESTEP);
  }
  if (goal) {
    const next = wayTo(pos, goal);
    add(next, 1);
    if (!aim) bot.yaw = Math.atan2(next.x - pos.x, next.z - pos.z);
  }
  bot.st -= dt;
  if (bot.st <= 0) {
    bot.st = 1 + 1.5 * m.chance();
    bot.sx = bot.sx === 1 ? -1 : 1;
  }
  const length = Math.hypot(x, z);
  bot.moving = length > 0.1;
  // Only the direction of the summed pulls is used, so their weights steer the bot without
  // changing its speed.
  if (length > 0.01) {
    const way = SPEED * paceOf(m, bot) * dt;
    pos.x += (x / length) * way;
    pos.z += (z / length) * way;
  }
  ltClamp(pos);
}

/**
 * Both factors can apply: a carrier with the fast bonus runs at 1.35 × 0.75, about 1.01.
 */
export const paceOf = ({ cr }: Match, who: Fighter): number =>
  (who.fast > 0 ? FAST_RUN : 1) * (cr?.holder === who ? CARRIES : 1);

/** Its pause runs down here and with everybody's: it lasts half as long as it says. */
function shoot(m: Match, bot: Fighter, aim: Fighter | null, dt: number): void {
  bot.cd -= dt;
  // The check for walls comes last, so it runs only when a shot is otherwise possible.
  if (!aim || flat(bot.pos, aim.pos) >= SHOOTS_WITHIN || bot.cd > 0 || ltBlocked(bot.pos, aim.pos)) return;
  bot.acc = ACCURACY;
  ltFire(m, bot);
  bot.cd = 0.8 + 0.8 * m.chance();
}

/*
 * Steers the bots of a snowball round by changing the shared state in place. `moveBots` lets each
 * bot that is not frozen choose a goal, walk, refill at a pile and throw, in that order. Throws
 * are not flown here: `aim` appends them to `state.bs` with a rising number. Randomness and walls
 * come in as arguments.
 */
import type { Point } from '../../core/world_record';
import { FIELD, FORTS, GAPS, PILES, type Spot, type Team } from './field';
import { MOST_THROWS, type SnowBot, type SnowState, type Surroundings } from './state';

const WALK = 3.2;
const SIGHT = 20;
const REFILL = 5;
/** A bot's ball flies so fast over the ground. */
const THROW = 17;
const GRAVITY = 12;
const HAND = 1.5;
const CHEST = 1.1;

type Chance = () => number;
const distance = (a: { x: number; z: number }, x: number, z: number) => Math.hypot(x - a.x, z - a.z);

/** Where a player is, child or bot; null for one who is elsewhere. */
export function snowPosOf({ bots }: SnowState, id: string, { whereIs }: Surroundings): Point | null {
  return bots.find(bot => bot.id === id) ?? whereIs(id);
}

/** One step of all bots: they walk about their half, make snowballs and throw them. */
export function moveBots(state: SnowState, dt: number, around: Surroundings, chance: Chance): void {
  for (const bot of state.bots) {
    // Nothing runs for a frozen bot, so its pause between throws stands still too.
    if (bot.id in state.frozen) continue;
    chooseGoal(bot, dt, around, chance);
    walk(bot, dt, around);
    const isAtPile = PILES.some(([x, z]) => distance(bot, x, z) < 1.5);
    // Only an empty bot refills. Setting `retarget` to 0 makes it pick a new goal in the next step
    // instead of lingering at the pile.
    if (bot.ammo === 0 && isAtPile) Object.assign(bot, { ammo: REFILL, retarget: 0 });
    bot.cd -= dt;
    if (bot.cd <= 0 && bot.ammo > 0) aim(state, bot, around, chance);
  }
}

function chooseGoal(bot: SnowBot, dt: number, around: Surroundings, chance: Chance): void {
  bot.retarget -= dt;
  // An empty bot looks for snow anew in each step, which overrides its wandering. If no spot is in
  // a clear line, it wanders on until one is.
  const pile = bot.ammo === 0 ? wayToSnow(bot, around) : undefined;
  if (pile) [bot.tx, bot.tz] = pile;
  else if (bot.retarget <= 0) {
    // Red roams x from 8 to 15, blue from 30 to 37, both z from 4 to 26.
    const from: Readonly<Record<Team, number>> = { red: 8, blue: FIELD.x - 16 };
    bot.retarget = 2 + 2 * chance();
    bot.tx = from[bot.team] + 7 * chance();
    bot.tz = 4 + (FIELD.z - 8) * chance();
  }
}

/** The nearest pile of its half, or the way through the fort when that stands in between; none from some corners. */
function wayToSnow(bot: SnowBot, { isWall }: Surroundings): Spot | undefined {
  // Looks for walls every 0.1 along the straight line, leaving out the bot's own position.
  const isFree = ([x, z]: Spot) => {
    const way = distance(bot, x, z);
    for (let s = 0.1; s < way; s += 0.1)
      if (isWall(bot.x + ((x - bot.x) * s) / way, bot.z + ((z - bot.z) * s) / way)) return false;
    return true;
  };
  // The middle piles at x 22.5 lie below half of 46, so they count for red: it has four piles to
  // choose from, blue two.
  const piles = PILES.filter(([x]) => x < FIELD.x / 2 === (bot.team === 'red'));
  const back = bot.team === 'red' ? -1.5 : 1.5;
  // Spots just behind the fort's gaps come before those in front: for red x 8.5, then 11.5. A
  // later group is tried only if no spot of the earlier ones can be reached in a straight line.
  const gaps = [back, -back].map(side => GAPS.map((z): Spot => [FORTS[bot.team] + side, z]));
  for (const spots of [piles, ...gaps]) {
    const [nearest] = spots.filter(isFree).sort((a, b) => distance(bot, ...a) - distance(bot, ...b));
    if (nearest) return nearest;
  }
  return undefined;
}

function walk(bot: SnowBot, dt: number, { isWall }: Surroundings): void {
  const left = distance(bot, bot.tx, bot.tz);
  if (left <= 0.3) return;
  const dx = (bot.tx - bot.x) / left;
  const dz = (bot.tz - bot.z) / left;
  bot.yaw = Math.atan2(dx, dz);
  const x = bot.x + dx * WALK * dt;
  const z = bot.z + dz * WALK * dt;
  // The straight step comes first; the added ones keep only its x or its z part, which lets the
  // bot slide along a wall. If all are blocked, it gives up this goal.
  const steps: Spot[] = [[x, z]];
  // On its way to more snow it slips past corners.
  if (bot.ammo === 0) steps.push([x, bot.z], [bot.x, z]);
  const step = steps.find(([a, b]) => !isWall(a, b));
  if (step) [bot.x, bot.z] = step;
  else bot.retarget = 0;
}

function aim(state: SnowState, bot: SnowBot, around: Surroundings, chance: Chance): void {
  const targets = Object.keys(state.teams).flatMap(id => {
    const at = state.teams[id] === bot.team || id in state.frozen ? null : snowPosOf(state, id, around);
    return at && distance(bot, at.x, at.z) < SIGHT ? [at] : [];
  });
  const [target] = targets.sort((a, b) => distance(bot, a.x, a.z) - distance(bot, b.x, b.z));
  // Without a target no snowball is used up, and the bot looks again after half a second.
  if (!target) {
    bot.cd = 0.5;
    return;
  }
  bot.cd = 1.4 + 1.4 * chance();
  bot.ammo--;
  const dx = target.x - bot.x;
  const dz = target.z - bot.z;
  bot.yaw = Math.atan2(dx, dz);
  // Flight time, kept above zero for a target on the same spot. The upward speed makes up for the
  // fall in that time: at 8.5 away on level ground it is 0.5 s, giving -0.4 / 0.5 + 6 * 0.5 = 2.2,
  // which takes the ball from 1.5 to 1.1 high.
  const time = Math.max(0.05, Math.hypot(dx, dz) / THROW);
  // At most 0.8 either way, added to the speed, so the error grows with the distance: after one
  // second up to 0.8 in x and 0.48 in z.
  const miss = 1.6 * (chance() - 0.5);
  state.bn++;
  state.bs.push({
    n: state.bn,
    by: bot.id,
    team: bot.team,
    x: bot.x,
    y: bot.y + HAND,
    z: bot.z,
    vx: dx / time + miss,
    vy: (target.y + CHEST - bot.y - HAND) / time + (GRAVITY / 2) * time,
    vz: dz / time + 0.6 * miss,
  });
  // Drops the oldest throw, so the list stays bounded and holds the newest.
  if (state.bs.length > MOST_THROWS) state.bs.shift();
}

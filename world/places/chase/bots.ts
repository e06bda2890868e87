import type { Point } from '../../core/world_record';
import { MIDDLE, SIDE } from './layout';
import { CHASE } from './settings';
import { type Bot, type ChaseState, chaseRunners, isCatcher } from './state';
import { chaseBotStep } from './walking';

type Chance = () => number;
/** Where a hero of the game is; none when it has left the field. */
export type WhereIs = (id: string) => Point | undefined;

/** How far catchers see a runner who has not practised hiding, and the share of it that practice can take away. */
const SIGHT = 70;
const HIDING = 0.8;
/** Runners flee from catchers within it, and turn away from a border that is nearer than that. */
const FEAR = 26;
const BORDER = 10;

const anyHeading = (chance: Chance) => chance() * 6.28;
const strollTime = (chance: Chance) => 1.5 + chance() * 2;

/** One step of a bot. */
export function chaseBotThink(
  state: ChaseState,
  bot: Bot,
  dt: number,
  whereIs: WhereIs,
  chance: Chance,
): void {
  if (isCatcher(state, bot.id)) hunt(state, bot, dt, whereIs, chance);
  else flee(state, bot, dt, whereIs, chance);
}

const practice = ({ bl }: ChaseState) => 1 + (0.3 * bl) / 1000;

function hunt(state: ChaseState, bot: Bot, dt: number, whereIs: WhereIs, chance: Chance): void {
  const prey = nearestPrey(state, bot, whereIs);
  const speed = CHASE.RUN * practice(state) * (state.el > CHASE.REVEAL ? CHASE.HURRY : 1);
  if (isStuck(bot, dt) && prey) {
    bot.detour = 1.3 + chance() * 1.2;
    const aside = 1.2 + chance() * 1.6;
    bot.da = Math.atan2(prey.x - bot.x, prey.z - bot.z) + (chance() < 0.5 ? aside : -aside);
  }
  const walk = (yaw: number, pace: number) => chaseBotStep(bot, Math.sin(yaw), Math.cos(yaw), pace, dt);
  if (bot.detour > 0) {
    bot.detour -= dt;
    if (!walk(bot.da, CHASE.RUN)) bot.da = anyHeading(chance);
  } else if (prey) {
    const [dx, dz] = [prey.x - bot.x, prey.z - bot.z];
    const away = Math.hypot(dx, dz) || 1;
    const sway = () => chance() * 0.4 - 0.2;
    chaseBotStep(bot, dx / away + sway(), dz / away + sway(), speed, dt);
  } else {
    bot.roamT -= dt;
    if (bot.roamT <= 0) Object.assign(bot, { roamT: strollTime(chance), ra: anyHeading(chance) });
    if (!walk(bot.ra, 0.7 * speed)) bot.ra = anyHeading(chance);
  }
}

/** Late in the game nobody can hide. */
function nearestPrey(state: ChaseState, bot: Bot, whereIs: WhereIs): Point | null {
  let found: Point | null = null;
  let least = Number.POSITIVE_INFINITY;
  for (const id of chaseRunners(state)) {
    const at = whereIs(id);
    if (!at) continue;
    const away = Math.hypot(at.x - bot.x, at.z - bot.z);
    const row = state.score[id];
    const hiding = (row?.bot ? state.bl : (row?.sk ?? 0)) / 1000;
    const isSeen = state.el >= CHASE.REVEAL || away <= SIGHT * (1 - HIDING * hiding);
    if (!isSeen || away >= least) continue;
    found = at;
    least = away;
  }
  return found;
}

/** Looks once a second whether it has come anywhere. */
function isStuck(bot: Bot, dt: number): boolean {
  const { stk, x, z } = bot;
  stk.t += dt;
  if (stk.t <= 1) return false;
  const way = Math.hypot(x - stk.x, z - stk.z);
  bot.stk = { x, z, t: 0 };
  return way < 1.2;
}

function flee(state: ChaseState, bot: Bot, dt: number, whereIs: WhereIs, chance: Chance): void {
  let [dx, dz] = [0, 0];
  for (const id of state.catchers) {
    const at = whereIs(id);
    if (!at) continue;
    const [awayX, awayZ] = [bot.x - at.x, bot.z - at.z];
    const away = Math.hypot(awayX, awayZ) + 0.01;
    const fear = Math.max(0, FEAR - away) / away;
    dx += awayX * fear;
    dz += awayZ * fear;
  }
  if (Math.min(bot.x, bot.z, SIDE - bot.x, SIDE - bot.z) < BORDER) {
    dx += (MIDDLE - bot.x) * 0.25;
    dz += (MIDDLE - bot.z) * 0.25;
  }
  if (Math.abs(dx) + Math.abs(dz) < 0.05) {
    bot.wander -= dt;
    if (bot.wander <= 0) Object.assign(bot, { wander: strollTime(chance), wa: anyHeading(chance) });
    [dx, dz] = [Math.sin(bot.wa), Math.cos(bot.wa)];
  }
  const speed = CHASE.RUN * practice(state);
  if (chaseBotStep(bot, dx, dz, 0.92 * speed, dt)) return;
  Object.assign(bot, { wander: 1, wa: anyHeading(chance) });
  chaseBotStep(bot, Math.sin(bot.wa), Math.cos(bot.wa), 0.8 * speed, dt);
}

/*
 * Decides what boxes, rockets, oil and the other items do to the child and the bots.
 * raceItemsSetup builds the state once, raceItemsTick advances it by one time step, and
 * raceItemUse spends what takeBox put into the child's hand. Hits end in one of two places:
 * raceMeHit slows and spins the child, while raceSpin adds to a bot's lost metres, because a bot's
 * position is a formula of the clock. A box's return and the age of oil are measured on the race
 * clock; shield, spin and boost count down in seconds.
 */
import type { Point } from '../../../core/world_record';
import { isInGap, type RaceTrack } from '../tracks/track';
import type { RaceBot } from './bots';
import { placeOf, SPIN_TIME, surfaceAt } from './racer';
import { type RaceRun, raceProg, type Surroundings } from './state';

/** The weights are percentages. */
export const RACE_ITEMS = {
  rocket: { icon: '🚀', name: 'Ракета', weight: 30 },
  oil: { icon: '🛢️', name: 'Масляное пятно', weight: 20 },
  bolt: { icon: '⚡', name: 'Молния', weight: 10 },
  shield: { icon: '🛡️', name: 'Щит', weight: 15 },
  turbo: { icon: '💨', name: 'Ускорение', weight: 25 },
} as const;
export type ItemId = keyof typeof RACE_ITEMS;

interface Box {
  x: number;
  z: number;
  /** The surface under it. */
  h: number;
  /** It is away until then, by the race clock. */
  off: number;
}

interface Rocket {
  /** The bot it flies to; null for the child. */
  to: RaceBot | null;
  /** The share of its flight that is done. */
  t: number;
  from: Point;
}

interface OilPatch extends Point {
  /** When it was laid. */
  t: number;
  /**
   * Bots that have slipped here already. A bot stays within reach for several ticks and would
   * otherwise lose LOSS.oil on each of them.
   */
  hit: Set<RaceBot>;
}

/**
 * The list of boxes stays as built; only their `off` times change. The other two lists are
 * replaced by filtered ones, so read them from `items` anew rather than keep the array.
 */
export interface Items {
  boxes: readonly Box[];
  proj: Rocket[];
  oil: OilPatch[];
}

/**
 * Seconds from launch to hit, whatever the distance.
 */
const FLIGHT = 0.9;
/** Metres a bot loses. */
const LOSS = { rocket: 9, oil: 5, bolt: 6 };
const SHIELD_TIME = 8;
const ROCKET_HEIGHT = 1.1;

/** Ten rows of three boxes, none over the gap of a drawbridge. */
export function raceItemsSetup(T: RaceTrack): Items {
  const boxes: Box[] = [];
  for (let row = 0; row < 10; row++) {
    // Rows lie at 3%, 13% and so on up to 93% of the samples, so none is on the line itself.
    const i = Math.round((0.03 + row / 10) * T.N) % T.N;
    if (isInGap(T, i)) continue;
    for (const off of [-0.55 * T.w, 0, 0.55 * T.w])
      boxes.push({
        x: T.S[i]!.x + off * T.Nr[i]!.x,
        z: T.S[i]!.z + off * T.Nr[i]!.z,
        h: surfaceAt(T, i),
        off: Number.NEGATIVE_INFINITY,
      });
  }
  return { boxes, proj: [], oil: [] };
}

/**
 * Walks through the weights until the roll is used up: 0.55 gives 55, less 30 and 20 leaves about
 * 5, and the bolt's 10 takes that below zero.
 */
export function raceItemRoll(chance: () => number): ItemId {
  let x = chance() * 100;
  for (const [id, { weight }] of Object.entries(RACE_ITEMS)) {
    x -= weight;
    if (x <= 0) return id as ItemId;
  }
  // The weights add up to 100, so a chance below 1 never gets here.
  return 'turbo';
}

const near = (a: { x: number; z: number }, b: { x: number; z: number }, reach: number) =>
  Math.hypot(a.x - b.x, a.z - b.z) < reach;

export const botPoint = ({ at }: RaceBot, lift = 0): Point => ({ ...at.p, y: at.p.y + at.h + lift });

/**
 * The order matters: shield and spin run down before rockets and oil are checked, so a shield that
 * ends in this tick no longer helps.
 */
export function raceItemsTick(run: RaceRun, dt: number, around: Surroundings): void {
  takeBox(run, around);
  const { me } = run;
  me.shield = Math.max(0, me.shield - dt);
  if (me.spinT > 0) {
    me.spinT -= dt;
    if (me.spinT <= 0) me.yaw = me.yaw0;
  }
  for (const bot of run.bots) {
    // Eases the shown loss towards the full one: at 60 ticks a second, a rocket's 9 metres begin
    // with a step of 0.6. The cap at 1 prevents overshooting when a tick is longer than a quarter
    // of a second.
    bot.pen += (bot.penT - bot.pen) * Math.min(1, 4 * dt);
    bot.spin = Math.max(0, bot.spin - dt);
    if (run.t > bot.nextAtk && run.place === 0) thinkOfShooting(run, bot, around);
  }
  flyRockets(run, dt, around);
  slip(run, around);
}

function takeBox(run: RaceRun, around: Surroundings): void {
  const { me, items, t } = run;
  if (t < 0 || run.place > 0 || me.item) return;
  const box = items.boxes.find(each => each.off <= t && near(each, me, 2.3));
  if (!box) return;
  box.off = t + 6;
  me.item = raceItemRoll(around.chance);
  around.sparks({ x: box.x, y: box.h + 1.2, z: box.z }, '#8E7BFF');
  around.sound('gem');
  const { icon, name } = RACE_ITEMS[me.item];
  around.say(`🎁 ${icon} ${name}! Жми Q / F или кнопку`, 2.2);
}

/**
 * The next time is set before the distance is checked, so a bot out of range waits a full turn
 * instead of asking again every tick. With a patience of 1.7 that is 15.3 to 32.3 seconds.
 */
function thinkOfShooting(run: RaceRun, bot: RaceBot, around: Surroundings): void {
  bot.nextAtk = run.t + (9 + 10 * around.chance()) * bot.atkK;
  const ahead = raceProg(run) * run.T.L - bot.d;
  if (ahead <= 4 || ahead >= 55) return;
  run.items.proj.push({ to: null, t: 0, from: botPoint(bot, ROCKET_HEIGHT) });
  around.sound('shoot');
  around.say(`⚠️ ${bot.nm} пускает ракету!`, 1.6);
}

/** Where a rocket is: on a straight way to where its target is now, in a bow. */
export function rocketPlace(run: RaceRun, { to, t, from }: Rocket): Point {
  const goal = to ? botPoint(to, ROCKET_HEIGHT) : placeOf(run, ROCKET_HEIGHT);
  const mix = (a: number, b: number) => a + (b - a) * t;
  return {
    x: mix(from.x, goal.x),
    y: mix(from.y, goal.y) + 1.2 * Math.sin(Math.PI * t),
    z: mix(from.z, goal.z),
  };
}

/**
 * There is no distance check: a rocket whose time is up hits. It leaves the list before its hit
 * takes effect.
 */
function flyRockets(run: RaceRun, dt: number, around: Surroundings): void {
  const { items } = run;
  for (const rocket of items.proj) rocket.t += dt / FLIGHT;
  const landed = items.proj.filter(({ t }) => t >= 1);
  if (landed.length === 0) return;
  items.proj = items.proj.filter(({ t }) => t < 1);
  for (const { to } of landed) {
    if (!to) raceMeHit(run, around);
    else {
      raceSpin(to, LOSS.rocket, around);
      around.say('💥 Попал!', 1.2);
    }
  }
}

function slip(run: RaceRun, around: Surroundings): void {
  const { items, me, bots, t } = run;
  if (items.oil.length === 0) return;
  items.oil = items.oil.filter(patch => t - patch.t <= 25);
  for (const patch of items.oil)
    for (const bot of bots)
      if (!patch.hit.has(bot) && near(patch, bot.at.p, 2.8)) {
        patch.hit.add(bot);
        raceSpin(bot, LOSS.oil, around);
      }
  // The first second spares the child who has just laid the patch. A spinning child is passed over
  // and the patch stays; otherwise the patch goes, even if a shield takes the hit.
  const under = items.oil.find(patch => t - patch.t > 1 && me.spinT <= 0 && near(patch, me, 2.3));
  if (!under) return;
  items.oil = items.oil.filter(patch => patch !== under);
  raceMeHit(run, around, '🛢️ Поскользнулся на масле!');
}

/** The child uses what it holds. */
export function raceItemUse(run: RaceRun, around: Surroundings): void {
  const { me, items, bots, t } = run;
  if (run.place > 0 || t < 0 || !me.item) return;
  const item = me.item;
  // The hand is emptied first, so a rocket is spent even when there is no bot to fly to.
  me.item = null;
  const use: Record<ItemId, () => void> = {
    rocket() {
      const to = rocketTarget(run);
      if (!to) return;
      items.proj.push({ to, t: 0, from: placeOf(run, ROCKET_HEIGHT) });
      around.sound('shoot');
      around.say('🚀 Ракета летит!', 1.2);
    },
    oil() {
      const { x, y, z } = placeOf(run);
      const behind = { x: x - 3.2 * Math.sin(me.yaw), y, z: z - 3.2 * Math.cos(me.yaw) };
      items.oil.push({ ...behind, t, hit: new Set() });
      around.say('🛢️ Пятно оставлено!', 1.2);
    },
    bolt() {
      for (const bot of bots) raceSpin(bot, LOSS.bolt, around);
      around.sound('boss');
      around.say('⚡ Молния! Все соперники замедлились', 2);
    },
    shield() {
      me.shield = SHIELD_TIME;
      around.sound('magic');
      around.say('🛡️ Щит на 8 секунд', 1.5);
    },
    turbo() {
      me.boost = Math.max(me.boost, 2.4);
      around.sound('whoosh');
      around.say('💨 Ускорение!', 1.2);
    },
  };
  use[item]();
}

/** The nearest bot, one ahead rather than one behind. */
export function rocketTarget(run: RaceRun): RaceBot | null {
  const own = raceProg(run) * run.T.L;
  // A bot behind counts as 60 metres farther off: 50 ahead beats 5 behind (65), but 100 ahead
  // loses to 10 behind (70). On a tie the earlier bot in the list stays.
  const score = ({ d }: RaceBot) => (d > own ? d - own : own - d + 60);
  return run.bots.reduce<RaceBot | null>(
    (best, bot) => (best && score(best) <= score(bot) ? best : bot),
    null,
  );
}

/**
 * The shield is asked first and used up whole, whatever time it had left. A further hit during a
 * spin is ignored, or yaw0 would take over a heading from the middle of the turn.
 */
export function raceMeHit(
  run: Pick<RaceRun, 'me' | 'T'>,
  around: Surroundings,
  text = '💥 В тебя попали!',
): void {
  const { me } = run;
  if (me.shield > 0) {
    me.shield = 0;
    around.sparks(placeOf(run, 1), '#BDE6FF');
    around.say('🛡️ Щит спас тебя!', 2);
    return;
  }
  if (me.spinT > 0) return;
  Object.assign(me, { spinT: SPIN_TIME, yaw0: me.yaw, v: me.v * 0.2 });
  around.sparks(placeOf(run, 1), '#FF8A1F');
  around.sound('hit');
  around.say(text, 2);
}

/**
 * Raises only the goal: raceItemsTick lets `pen` follow `penT`, and botDist subtracts `pen`.
 * Losses add up, while the spin just starts anew.
 */
function raceSpin(bot: RaceBot, loss: number, around: Surroundings): void {
  bot.penT += loss;
  bot.spin = SPIN_TIME;
  around.sparks(botPoint(bot, 1), '#FF8A1F');
}

/*
 * Creates the bots of a game and holds the few moves they can make. A bot heads for the target in
 * `tx` and `tz`: `aim` sets it, `walk` brings the bot closer step by step, and `arrive` skips the
 * rest of the way. Each bot also has a row in `state.score` under its id, which has to exist
 * before `drop` writes to it.
 */
import type { ColorLevel } from './levels';
import { type Bot, type ColorState, ROOM } from './state';

const NAMES = [
  ...['Лиса Лу', 'Мишка Тим', 'Ёжик Шуня', 'Котик Мур', 'Белка Буся', 'Зайка Зу', 'Сова Соня', 'Тигр Рик'],
  ...['Панда Бо', 'Лев Лео', 'Мышка Мими', 'Утёнок Дак', 'Слонёнок Том', 'Пингвин Пин', 'Енот Ёня'],
  ...['Бобр Боря', 'Волчонок Вик', 'Хомяк Хома', 'Кенгуру Кэн', 'Жираф Жора', 'Крот Кузя', 'Лягушка Ква'],
  ...['Олень Ольс', 'Коала Коко', 'Медуза Мэй', 'Попугай Кеша', 'Дино Дима', 'Барсук Барс', 'Тюлень Тим'],
];

interface Spot {
  x: number;
  z: number;
}

/** Fills the game up with bots, each with a row in the results. */
export function addBots(state: ColorState, level: ColorLevel, start: () => Spot, chance: () => number): void {
  // Nobody is added to a full room, and the list of names is the upper limit.
  const count = Math.max(0, ROOM - state.nh);
  state.bots = NAMES.slice(0, count).map((name, i) => {
    const { x, z } = start();
    const id = `bot${state.round}_${i}`;
    // Between 0.88 and 1.12 of the level's speed, so about 3.7 to 4.7 where that is 4.2.
    const spd = level.spd * (0.88 + 0.24 * chance());
    // The target is its own place at first, so it stands still until somebody aims it.
    return { id, name, seed: i + 1, x, z, tx: x, tz: z, out: false, ok: true, spd, fin: false, yaw: 0 };
  });
  for (const { id, name } of state.bots)
    state.score[id] = {
      name,
      hero: 'bunny',
      bot: true,
      out: false,
      rounds: 0,
      coins: 0,
      win: false,
      fin: false,
      place: 0,
      finT: 0,
    };
}

/** A step towards its target, never past it. Nearer than `near` it stands. */
export function walk(bot: Bot, speed: number, near: number, dt: number): void {
  const [dx, dz] = [bot.tx - bot.x, bot.tz - bot.z];
  const way = Math.hypot(dx, dz);
  // This also keeps a distance of 0 out of the division below.
  if (way <= near) return;
  // With 0.3 to go and a step of 0.42 the share is capped at 1, and the bot lands exactly on its
  // target.
  const share = Math.min(1, (speed * dt) / way);
  bot.x += dx * share;
  bot.z += dz * share;
  bot.yaw = Math.atan2(dx, dz);
}

export function aim(bot: Bot, { x, z }: Spot): void {
  bot.tx = x;
  bot.tz = z;
}

/** The floor under it holds. */
export function arrive(bot: Bot): void {
  bot.x = bot.tx;
  bot.z = bot.tz;
}

export function drop(state: ColorState, bot: Bot, rounds: number): void {
  bot.out = true;
  Object.assign(state.score[bot.id]!, { out: true, rounds });
}

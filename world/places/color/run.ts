import { clamp } from '../../../common/numbers';
import { pick } from '../../../common/random';
import type { Players } from '../../net/round';
import { addBots, aim, arrive, drop, walk } from './bots';
import { middleOf, ROW, ROWS, runFinishZ, sectionAt, TRACK, trackTile } from './layout';
import { colorLevel } from './levels';
import { beginRound, below, type Chance, dropTiles, end, namesOf, rowsOf } from './rounds';
import type { Bot, ColorState } from './state';
import { cfTiles } from './tiles';

/** The run: over one section of tiles after the other to the cup, while they come and go. */

const COINS_IN_SECTION = 5;
const DROP_TIME = 2;
const NEAR = 0.08;
/** Bots find the colour a little better here, but not always. */
const BETTER = 0.05;
const BEST = 0.9;
/** The share of a task's time that a bot runs for. */
const RUN_SHARE = 0.6;
/** A bot picks one of so many tiles, those furthest ahead. */
const CHOICE = 3;
/** It looks at the tiles of its own section and of so many ahead. */
const SIGHT = 2;

export function startRun(state: ColorState, chance: Chance): void {
  const level = colorLevel(state);
  for (let section = 1; section <= level.rounds; section++)
    for (let i = 0; i < COINS_IN_SECTION; i++) {
      const column = below(ROW, chance);
      const tile = trackTile(section, below(ROWS, chance), column, 0);
      state.coins.push({ id: 10 * section + i, ...middleOf(tile) });
    }
  addBots(state, level, () => ({ x: across(chance), z: 5.5 + 7 * chance() }), chance);
}

const across = (chance: Chance) => TRACK.x0 + 1 + 18 * chance();

export function tickRun(state: ColorState, dt: number, players: Players, chance: Chance): void {
  if (state.k > 0) {
    state.el += dt;
    for (const bot of state.bots) if (isRunning(bot)) run(state, bot, dt);
  }
  state.t2 -= dt;
  if (state.t2 <= 0) {
    if (state.sub === 'show') dropFloor(state);
    else {
      beginRound(state, chance);
      for (const bot of state.bots) if (isRunning(bot)) planRunBot(state, bot, chance);
    }
  }
  checkEnd(state, players);
}

const isRunning = ({ out, fin }: { out: boolean; fin: boolean }) => !out && !fin;

function run(state: ColorState, bot: Bot, dt: number): void {
  walk(bot, bot.spd, NEAR, dt);
  if (bot.z < runFinishZ(colorLevel(state)) + 0.8) return;
  bot.fin = true;
  reachCup(state, bot.id);
}

/** The next place is that of whoever comes to the cup now. */
export function reachCup(state: ColorState, id: string): void {
  state.fins.push(id);
  Object.assign(state.score[id]!, { fin: true, place: state.fins.length, finT: state.el });
}

function dropFloor(state: ColorState): void {
  for (const bot of state.bots) {
    if (!isRunning(bot) || bot.toFin) continue;
    if (bot.ok) arrive(bot);
    else drop(state, bot, state.k);
  }
  dropTiles(state, DROP_TIME);
}

/** Where a bot runs in this round. */
function planRunBot(state: ColorState, bot: Bot, chance: Chance): void {
  const level = colorLevel(state);
  const finish = runFinishZ(level);
  bot.ok = chance() < Math.min(BEST, level.bp + BETTER);
  const reach = bot.spd * state.tt * RUN_SHARE;
  bot.toFin = bot.z + reach >= finish;
  if (bot.toFin) return aim(bot, { x: across(chance), z: finish + 1.5 + 3 * chance() });

  const own = clamp(sectionAt(bot.z), 1, level.rounds);
  const sections = [];
  for (let i = own; i <= Math.min(own + SIGHT, level.rounds); i++) sections.push(cfTiles(state, i));
  const tiles = sections
    .flat()
    .filter(({ c }) => (c === state.target) === bot.ok)
    .map(middleOf)
    .filter(({ z }) => z >= bot.z - 0.5);
  const way = (tile: { x: number; z: number }) => Math.hypot(tile.x - bot.x, tile.z - bot.z);
  const near = tiles.filter(tile => way(tile) <= reach).sort((a, b) => b.z - a.z);
  const next =
    near.length > 0 ? pick(near.slice(0, CHOICE), chance) : tiles.sort((a, b) => way(a) - way(b))[0];
  if (next) aim(bot, next);
}

function checkEnd(state: ColorState, players: Players): void {
  const rows = rowsOf(state, players);
  const winners = rows.filter(({ fin }) => fin);
  if (rows.length > 0 && !rows.some(isRunning)) {
    if (winners.length === 0) end(state, 'Упал(а) на подушки — до кубка не добежал(а)…');
    else if (winners.length === rows.length) end(state, '🏆 Все добежали до кубка!');
    else end(state, `Забег окончен! Кубок получили: ${namesOf(winners)}`);
  } else if (state.el >= colorLevel(state).limit) {
    if (winners.length === 0) end(state, 'Время вышло — до кубка не добежали…');
    else end(state, `Время вышло! Кубок получили: ${namesOf(winners)}`);
  }
}

/*
 * Plays the dance floor as a chain of countdowns in `state.t2`, with `state.sub` telling what
 * happens when one runs out. Bots are added once at the start; after that each tick walks those
 * still in and then looks at the clock. At the end of 'show' the bots are settled and the tiles
 * drop; at the end of 'drop' the survivors are counted, and the next round begins if the game is
 * still on. Whether a bot will be right is drawn when a round begins, but it takes effect only
 * when the tiles go.
 */
import { pick } from '../../../common/random';
import type { Players } from '../../net/round';
import { addBots, aim, arrive, drop, walk } from './bots';
import { ARENA, middleOf, type Tile } from './layout';
import { colorLevel } from './levels';
import { beginRound, type Chance, dropTiles, end, namesOf, rowsOf } from './rounds';
import type { Bot, ColorState } from './state';
import { cfTiles } from './tiles';

/** The dance floor: whoever stands on the right colour in every round has won. */

const COINS = 9;
const DROP_TIME = 2.4;
/** Around the middle bots begin, so far to each side. */
const START_REACH = 8;
/**
 * 16 + 12 - 0.5 = 27.5. It serves for x and z alike, which holds only while `x0` and `z0` of the
 * arena are equal.
 */
const MIDDLE = ARENA.x0 + ARENA.n - 0.5;
const NEAR = 0.05;

export function startArena(state: ColorState, chance: Chance): void {
  const place = () => MIDDLE + (2 * chance() - 1) * START_REACH;
  addBots(state, colorLevel(state), () => ({ x: place(), z: place() }), chance);
}

export function tickArena(state: ColorState, dt: number, players: Players, chance: Chance): void {
  const level = colorLevel(state);
  for (const bot of state.bots) if (!bot.out) walk(bot, level.spd, NEAR, dt);
  state.t2 -= dt;
  if (state.t2 > 0) return;
  if (state.sub === 'show') {
    for (const bot of state.bots) {
      if (bot.out) continue;
      // A bot that chose right is put on its tile even if it was too slow to get there. For the
      // others the current round does not count: falling in round 5 leaves 4.
      if (bot.ok) arrive(bot);
      else drop(state, bot, state.k - 1);
    }
    return dropTiles(state, DROP_TIME);
  }
  if (state.sub === 'drop') endRound(state, players);
  // The phase is read again because `endRound` may have ended the game just now.
  if (state.phase === 'play') nextRound(state, chance);
}

function nextRound(state: ColorState, chance: Chance): void {
  beginRound(state, chance);
  const tiles = cfTiles(state, 0);
  state.taken = {};
  // Ids stay distinct over the whole game: round 3 has 30 to 38. More than ten coins a round would
  // make them overlap with those of the next one.
  state.coins = Array.from({ length: COINS }, (_, i) => ({
    id: 10 * state.k + i,
    ...middleOf(pick(tiles, chance)),
  }));
  for (const bot of state.bots) if (!bot.out) choose(bot, tiles, state, chance);
}

/** A bot finds the colour or it doesn't. */
function choose(bot: Bot, tiles: readonly Tile[], state: ColorState, chance: Chance): void {
  bot.ok = chance() < colorLevel(state).bp;
  // Keeps the tiles of the target colour for a bot that is right, and the tiles of other colours
  // for one that is wrong.
  const fitting = tiles.filter(({ c }) => (c === state.target) === bot.ok);
  aim(bot, middleOf(pick(fitting.length > 0 ? fitting : tiles, chance)));
}

/** Whoever still stands has survived the round, and may have won. */
function endRound(state: ColorState, players: Players): void {
  const { rounds } = colorLevel(state);
  const standing = rowsOf(state, players).filter(({ out }) => !out);
  const bots = state.bots.filter(({ out }) => !out);
  for (const row of standing) row.rounds = state.k;
  for (const { id } of bots) state.score[id]!.rounds = state.k;
  if (standing.length === 0) return end(state, `Упс, на подушки! Раундов: ${state.k - 1}`);
  // Without the check of `nh`, a child playing with bots only would win as the last one after the
  // first round.
  const isLast = state.nh >= 2 && standing.length === 1;
  if (!isLast && state.k < rounds) return;
  for (const row of standing) row.win = true;
  // In company everybody reads it, also those who have fallen.
  const alone = bots.length === 0 && players.length === 1 ? ' Ты последний на полу!' : '';
  end(state, isLast ? `Победа: ${namesOf(standing)}` : `Все ${rounds} раундов пройдены!${alone}`);
}

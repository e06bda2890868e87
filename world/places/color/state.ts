import {
  decimal,
  flag,
  listOf,
  mapOf,
  oneOf,
  optional,
  orElse,
  orNull,
  type Read,
  type ReadFields,
  recordOf,
  text,
  textLike,
  whole,
} from '../../../common/readers';
import { zoneFacts } from '../../../common/zones';
import { type GameState, rowId, type Score } from '../../minigames/state';
import { COLORS } from './levels';

/** Players and bots of a game together. */
export const ROOM = zoneFacts('color').team;
export const MOST_COINS = 100;
const MOST_COIN_ID = 999;

const place = decimal(-999, 999);

const bot = recordOf({
  id: rowId,
  name: text(16),
  /** Its place among the bots, from 1 on, which gives it its looks. */
  seed: whole(1, ROOM),
  x: place,
  z: place,
  /** Where it walks to. */
  tx: place,
  tz: place,
  out: flag,
  /** It has found the colour. */
  ok: flag,
  spd: decimal(0, 20),
  /** It has the cup, or is on its last way there. */
  fin: flag,
  toFin: optional(flag),
  yaw: decimal(-10, 10),
});
export type Bot = Read<typeof bot>;

const coin = recordOf({ id: whole(0, MOST_COIN_ID), x: place, z: place });
export type Coin = Read<typeof coin>;

export const STATE = {
  /** The number of the round, 0 before the first. */
  k: orElse(whole(0), 0),
  /** A task is shown, then the other tiles are gone. */
  sub: orElse(oneOf(['wait', 'show', 'drop']), 'wait'),
  /** What the tiles are laid from, 0 before the first round. */
  seed: orElse(whole(0), 0),
  target: orElse(whole(0, COLORS.length - 1), 0),
  text: orElse(text(60), ''),
  kind: orElse(oneOf(['ru', 'eng', 'math']), 'ru'),
  nums: orElse(orNull(listOf(whole(0, 99), COLORS.length)), null),
  /** Seconds that the task is shown, and that are left of this part of the round. */
  tt: orElse(decimal(0), 0),
  t2: orElse(decimal(), 0),
  coins: orElse(listOf(coin, MOST_COINS), []),
  /** Who has which coin. */
  taken: orElse(mapOf(textLike(/^\d{1,3}$/), rowId, MOST_COINS), {}),
  bots: orElse(listOf(bot, ROOM - 1), []),
  /** Who has reached the cup, in that order. */
  fins: orElse(listOf(rowId, 2 * ROOM), []),
  /** Seconds of the run. */
  el: orElse(decimal(0), 0),
  /** Children at the start. */
  nh: orElse(whole(0), 0),
};

export const ROW = {
  out: orElse(flag, false),
  rounds: orElse(whole(0), 0),
  coins: orElse(whole(0), 0),
  win: orElse(flag, false),
  /** It has reached the cup: as which, and after how many seconds. */
  fin: orElse(flag, false),
  place: orElse(whole(0), 0),
  finT: orElse(decimal(0), 0),
};

export type ColorState = GameState<ReadFields<typeof STATE>, ReadFields<typeof ROW>>;
export type ColorRow = Score<ReadFields<typeof ROW>>;

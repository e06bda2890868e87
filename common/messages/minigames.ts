import {
  anyRecord,
  mapOf,
  recordOf,
  text as upTo,
  whole as wholeWithin,
  decimal as within,
} from '../readers';
import { type Conversation, decimal, flag, text, textOrNone, the, whole } from './protocol';

const level = wholeWithin(1, 5);

export const MINI_GAMES = {
  start: {
    /** Best times, in seconds. */
    best: the(mapOf(upTo(48), within(0))),
    /** Unlocked levels of the school escape, and of the colour floor in its two ranges. */
    school: the(recordOf({ max: level })),
    color: the(recordOf({ a: level, r: level })),
  },
  toGame: {
    mgWin: {
      g: text,
      n: whole,
      text: textOrNone,
      time: decimal,
      lvl: whole,
      win: flag,
      real: whole,
      online: flag,
    },
  },
} as const satisfies Conversation;

const prep = the(anyRecord);

/** The room where the chase is prepared. */
export const PREPARATION = {
  start: { prep },
  toWorld: { prepState: { prep } },
  toGame: { prepBuy: { k: text }, prepGo: { next: text } },
} as const satisfies Conversation;

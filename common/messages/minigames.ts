import {
  mapOf,
  type Read,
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

const skill = wholeWithin(0, 1000);
const amount = wholeWithin(0);

/** What the preparation room shows of the chase skills. The rules stay on the main page. */
const readPrepInfo = recordOf({
  lv: recordOf({ run: skill, jump: skill, stealth: skill }),
  /** Medals for the next level of each. */
  cost: recordOf({ run: amount, jump: amount, stealth: amount }),
  max: amount,
  medals: wholeWithin(),
  /** Online wins so far, the level of the whole hero, and what a free level takes in all and still. */
  wins: amount,
  gen: skill,
  need: amount,
  left: amount,
});
export type PrepInfo = Read<typeof readPrepInfo>;

const prep = the(readPrepInfo);

/** The room where the chase is prepared. */
export const PREPARATION = {
  start: { prep },
  toWorld: { prepState: { prep } },
  toGame: { prepBuy: { k: text }, prepGo: { next: text } },
} as const satisfies Conversation;

import { anyRecord, listOf, type Read, recordOf, text as upTo, whole as within } from '../readers';
import { type Conversation, decimal, flag, list, text, textOrNone, the, whole } from './protocol';

const state = the(anyRecord);

export const RACE = {
  /** `rev`: the event that the next race belongs to, 0 for none. */
  start: { race: state, rev: whole },
  toWorld: { raceState: { race: state } },
  toGame: {
    raceBuy: { what: text, id: textOrNone, kind: textOrNone, pack: textOrNone },
    raceTurboUse: {},
    raceWin: {
      kind: text,
      place: whole,
      n: whole,
      text: textOrNone,
      veh: text,
      lv: whole,
      online: flag,
      ev: whole,
    },
  },
} as const satisfies Conversation;

export const PARK = {
  start: { park: state },
  toGame: { parkTok: { d: whole }, parkWin: { id: text, n: whole, ride: flag, text: textOrNone } },
} as const satisfies Conversation;

/** What the child chose in the garage. The world knows the cars and trails by their ids. */
const garage = {
  car: upTo(16),
  col: upTo(16),
  trail: upTo(16),
  /** How strong the bots are. */
  lvl: within(1, 3),
  /** Cars in a team. */
  mode: within(1, 2),
};
const readCarFootball = recordOf({
  ...garage,
  wins: within(0),
  goals: within(0),
  /** The driving school is done. */
  tut: within(0, 1),
});
export type CarFootball = Read<typeof readCarFootball>;

export const CAR_FOOTBALL = {
  start: { cb: the(readCarFootball) },
  toGame: {
    cbSave: { cb: the(recordOf(garage)) },
    cbResult: { win: decimal, goals: whole, me: whole, op: whole, lvl: whole, mode: whole },
    cbTut: {},
  },
} as const satisfies Conversation;

export const ARENA = {
  start: { ar: state },
  toWorld: { arInfo: { ar: state } },
  toGame: {
    arBuy: { i: whole, how: text, step: whole },
    arBot: { n: whole },
    arOnline: {},
    arResult: { win: decimal, online: flag, lvl: whole },
  },
} as const satisfies Conversation;

export const LASER = {
  start: { lt: state },
  toGame: {
    ltResult: { win: decimal, hits: whole, mode: text, score: list(listOf(within(0), 2)), online: flag },
  },
} as const satisfies Conversation;

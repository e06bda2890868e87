import { readRaceView } from '../race_view';
import { anyRecord, listOf, oneOf, type Read, recordOf, text as textUpTo, whole as within } from '../readers';
import { type Conversation, decimal, flag, list, text, textOrNone, the, whole } from './protocol';

const state = the(anyRecord);

export const RACE = {
  /** `rev`: the event that the next race belongs to, 0 for none. */
  start: { race: the(readRaceView), rev: whole },
  toWorld: { raceState: { race: the(readRaceView) } },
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

export const CAR_FOOTBALL = {
  start: { cb: state },
  toGame: {
    cbSave: { cb: state },
    cbResult: { win: decimal, goals: whole, me: whole, op: whole, lvl: whole, mode: text },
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

/** How the child plays laser tag. */
const readLaser = recordOf({
  mode: oneOf(['team', 'crystal']),
  wt: oneOf(['rifle', 'pistol']),
  gun: textUpTo(8),
  suit: textUpTo(8),
  name: textUpTo(40),
  coins: within(0),
});
export type LaserInfo = Read<typeof readLaser>;

export const LASER = {
  start: { lt: the(readLaser) },
  toGame: {
    ltResult: { win: decimal, hits: whole, mode: text, score: list(listOf(within(0), 2)), online: flag },
  },
} as const satisfies Conversation;

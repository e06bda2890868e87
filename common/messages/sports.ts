import { readLevels } from '../goods/fighting_skills';
import { readParkStart } from '../park_start';
import { readRaceView } from '../race_view';
import { later, listOf, oneOf, type Read, text as readText, recordOf, whole as within } from '../readers';
import { type Conversation, decimal, flag, list, text, textOrNone, the, whole } from './protocol';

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
  start: { park: the(readParkStart) },
  /** The medals that a win has brought: a day has only so many. */
  toWorld: { parkPaid: { n: whole } },
  toGame: { parkTok: { d: whole }, parkWin: { id: text, n: whole, ride: flag, text: textOrNone } },
} as const satisfies Conversation;

/** What the child chose in the garage. The world knows the cars and trails by their ids. */
const garage = {
  car: readText(16),
  col: readText(16),
  trail: readText(16),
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
    cbSave: { cb: the(recordOf(later(garage))) },
    cbResult: { win: decimal, goals: whole, me: whole, op: whole, lvl: whole, mode: whole },
    cbTut: {},
  },
} as const satisfies Conversation;

const arenaView = recordOf(
  later({
    lv: readLevels,
    medals: within(),
    /** Points that wins bring and the training hall takes. */
    pts: within(0),
    wins: within(0),
    losses: within(0),
    rating: within(0),
    /** The chosen bot. */
    bot: within(1, 6),
    name: readText(40),
  }),
);
/** Where the child stands in the arena. */
export type ArenaView = Required<Read<typeof arenaView>>;

export const ARENA = {
  start: { ar: the(arenaView) },
  toWorld: { arInfo: { ar: the(arenaView) } },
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
  gun: readText(8),
  suit: readText(8),
  name: readText(40),
  coins: within(0),
});
export type LaserInfo = Read<typeof readLaser>;

export const LASER = {
  start: { lt: the(readLaser) },
  toGame: {
    ltResult: { win: decimal, hits: whole, mode: text, score: list(listOf(within(0), 2)), online: flag },
  },
} as const satisfies Conversation;

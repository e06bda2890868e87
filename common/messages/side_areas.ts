import {
  later,
  listOf,
  type Read,
  decimal as readDecimal,
  text as readText,
  whole as readWhole,
  recordOf,
} from '../readers';
import { type Conversation, decimal, text, the, whole } from './protocol';

const indexes = listOf(readWhole());
const day = {
  /** The local date. */
  d: readText(),
  /** 1 for each chest that is open today. */
  c: indexes,
  /** The best time through the rings, in seconds; 0 without one. */
  best: readDecimal(),
  /** Wares of the trader that the child has. */
  owned: listOf(readText()),
  /** Medals that the rings have paid today. */
  ringsToday: readWhole(),
};

/** Where the child stands under the sea today: pearls and shells taken, whether the companion found its own. */
const seaRecord = recordOf(later({ ...day, p: indexes, sh: indexes, pg: readWhole(), pearls: readWhole() }));
export type SeaRecord = Required<Read<typeof seaRecord>>;

/** And in the sky: feathers taken today, feathers in all. */
const skyRecord = recordOf(later({ ...day, f: indexes, feathers: readWhole() }));
export type SkyRecord = Required<Read<typeof skyRecord>>;

/** The world under the sea. */
export const SEA = {
  start: { sea: the(seaRecord) },
  toWorld: { seaState: { sea: the(seaRecord) } },
  toGame: {
    seaChest: { i: whole },
    seaPearl: { i: whole },
    seaShell: { i: whole },
    seaPet: {},
    seaBuy: { id: text },
    seaRings: { n: whole, time: decimal },
  },
} as const satisfies Conversation;

/** The island in the sky. */
export const SKY = {
  start: { sky: the(skyRecord) },
  toWorld: { skyState: { sky: the(skyRecord) } },
  toGame: {
    skyChest: { i: whole },
    skyFeather: { i: whole },
    skyBuy: { id: text },
    skyRings: { n: whole, time: decimal },
  },
} as const satisfies Conversation;

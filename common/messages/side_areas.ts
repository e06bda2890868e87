import { anyRecord } from '../readers';
import { type Conversation, decimal, text, the, whole } from './protocol';

const state = the(anyRecord);

/** The world under the sea. */
export const SEA = {
  start: { sea: state },
  toWorld: { seaState: { sea: state } },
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
  start: { sky: state },
  toWorld: { skyState: { sky: state } },
  toGame: {
    skyChest: { i: whole },
    skyFeather: { i: whole },
    skyBuy: { id: text },
    skyRings: { n: whole, time: decimal },
  },
} as const satisfies Conversation;

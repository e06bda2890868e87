import { anyRecord, mapOf, orNull, text as upTo } from '../readers';
import { type Conversation, maybe, text, the, whole } from './protocol';

const state = the(anyRecord);

/** The pet farm and the trail of the guardians. On both, null means a fresh farm. */
export const FARM = {
  start: { farm: state },
  toGame: { farmSave: { farm: state }, raceEv: { ev: whole } },
} as const satisfies Conversation;

/** The nursery's meadow. */
export const NURSERY = {
  start: { nu: state },
  toWorld: { nuState: { nu: state, ev: maybe(mapOf(upTo(8), orNull(upTo(48)))) } },
  toGame: {
    nuFeed: { u: text, f: text },
    nuStar: { u: text },
    nuPlay: { u: text },
    nuGift: { u: text },
    nuClaim: { id: text },
    nuChest: {},
    nuEgg: {},
    nuPrem: { id: text },
    nuStreak: {},
  },
} as const satisfies Conversation;

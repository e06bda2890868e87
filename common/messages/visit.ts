import { readGuestBook, readWorldEdits } from '../block_edits';
import { HERO_IDS } from '../heroes';
import { readOutfit } from '../look';
import {
  listOf,
  oneOf,
  optional,
  orNull,
  type Read,
  recordOf,
  text as upTo,
  whole as within,
} from '../readers';
import { readSoundChange, readSoundSettings } from '../sound';
import { readWorldLook } from '../world_look';
import { ZONE_IDS } from '../zones';
import { type Conversation, flag, list, maybe, option, text, textOrNone, the, whole } from './protocol';

/** A team that the shared world has brought together. */
const readTeam = recordOf({ code: upTo(16), host: Boolean, n: within(0, 99), lvl: optional(within(0, 99)) });

/** Ready-made opponents or a matched team on the colour floor. */
const readAutoPlay = recordOf({ lvl: within(0, 99), n: within(0, 99) });
export type AutoPlay = Read<typeof readAutoPlay>;

/** Where and how a visit connects to others; none when the child plays alone. */
const readNet = recordOf({
  url: upTo(500),
  /** This player's page decides for the whole room. */
  host: Boolean,
  id: upTo(64),
  /** The shared online world, open to everybody. */
  pub: optional(Boolean),
  match: optional(within(0, 99)),
  lan: optional(upTo(100)),
  hostEdits: optional(readWorldEdits),
  guests: optional(readGuestBook),
  hint: optional(orNull(upTo(500))),
});
export type Net = Read<typeof readNet>;

export const zone = the(oneOf(ZONE_IDS));
export const look = the(readWorldLook);

/** The page of a zone, its child and its questions. */
export const VISIT = {
  start: {
    hero: the(oneOf(HERO_IDS)),
    outfit: the(readOutfit),
    look,
    name: text,
    snd: the(readSoundSettings),
    auto: the(readAutoPlay),
    net: the(readNet),
  },
  toWorld: {
    answer: { ok: option, cancel: option },
    look: { look },
    shopClosed: {},
    key: { code: text, down: flag, repeat: flag },
    medals: { n: whole },
    notices: { texts: list(listOf(upTo(1000))) },
  },
  toGame: {
    ready: { zone },
    gpu: { webgl2: flag, gpu: text },
    error: { msg: text, soft: option },
    /**
     * `alone`: the shared world cannot be reached, or has `refused` the child, so the visit goes on without it. `say`: what
     * the child reads there, as this page is gone at once.
     */
    zone: {
      zone,
      match: maybe(readTeam),
      auto: maybe(readAutoPlay),
      alone: option,
      refused: option,
      say: textOrNone,
    },
    /** Whether the child sees what the main page tells: a countdown and the arcade hide it. */
    readable: { on: flag },
    exit: {},
    shop: {},
    speak: { text },
    sndSet: { cfg: the(readSoundChange) },
    roomCode: { code: text },
    resume: { on: flag },
    ask: { diff: whole, subj: textOrNone },
  },
} as const satisfies Conversation;

import {
  flag,
  listOf,
  mapOf,
  oneOf,
  optional,
  orElse,
  orNull,
  type Read,
  type Reader,
  recordOf,
  text,
  textLike,
  tupleOf,
  whole,
} from './readers';
import { ZONE_IDS } from './zones';

const EDITS_A_ZONE = 5000;

/**
 * How many of a zone's edits are kept, the first ones; later ones are dropped. What is kept already stays: a child who
 * built more together with friends does not lose it by building on alone.
 */
export const editsToKeep = (kept: number): number => Math.max(EDITS_A_ZONE, kept);

/** A cell's whole coordinates: "x,y,z". */
export const readBlockKey = textLike(/^(0|-?[1-9]\d{0,6})(,(0|-?[1-9]\d{0,6})){2}$/);
const kind = textLike(/^[A-Za-z][A-Za-z0-9]{0,31}$/);

/** A block's kind; null, or an empty text, where a generated block was taken away. */
export const kindOrNone: Reader<string | null> = value => (value === '' ? null : orNull(kind)(value));

/** What was built and broken in one zone: block key to kind. */
export const readBlockEdits = mapOf(readBlockKey, kindOrNone);
export type BlockEdits = Read<typeof readBlockEdits>;

/** The same as pairs, as `Object.entries` gives them. */
export const readEditPairs = listOf(tupleOf(readBlockKey, kindOrNone));

export const readWorldEdits = mapOf(oneOf(ZONE_IDS), readBlockEdits);
export type WorldEdits = Read<typeof readWorldEdits>;

/** Furniture that guests have set up in a host's world: zone, block key, and whose it is. */
export const readPlacedPieces = mapOf(oneOf(ZONE_IDS), mapOf(readBlockKey, text(40)));

/** What a host remembers of its guests' furniture. */
export const readGuestBook = recordOf({
  placed: readPlacedPieces,
  /** Which messages were granted: one that comes twice moves one piece. */
  answers: mapOf(text(60), flag),
});
export type GuestBook = Read<typeof readGuestBook>;

/** What a guest has changed in a friend's world, until the friend's page has answered. */
export const readWish = recordOf({
  /** The number of its message: the time, in ms since 1970. */
  n: whole(0),
  zone: oneOf(ZONE_IDS),
  /** The cell changes from `w` to `v`. */
  k: readBlockKey,
  v: orElse(kindOrNone, null),
  w: orElse(kindOrNone, null),
  /** Whose world it is, as the host may open another room; the room's address while no host was seen in it. */
  host: text(40),
  room: text(500),
  /** The host was there, and may have granted it. */
  asked: optional(flag),
  /** Given up: the piece is in the stock again. */
  off: optional(flag),
});
export type Wish = Read<typeof readWish>;

/** What was changed on the own plot of the shared island, and the server has not confirmed yet. */
export const readPlotDraft = recordOf({
  /** Plot key to kind. */
  cells: readBlockEdits,
  /** How often the owner of the server had cleared the plot. */
  cleared: whole(0),
});
export type PlotDraft = Read<typeof readPlotDraft>;

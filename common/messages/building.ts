import {
  readBlockEdits,
  readEditPairs,
  readGuestBook,
  readPlotDraft,
  readWish,
  readWorldEdits,
} from '../block_edits';
import { listOf, mapOf, type Read, tupleOf, text as upTo, whole as within } from '../readers';
import { type Conversation, list, maybe, text, the, whole } from './protocol';
import { zone } from './visit';

/** A piece that leaves the stock (-1) or comes back (1). */
const readPieceMove = tupleOf(upTo(48), within(-1, 1));
export type PieceMove = Read<typeof readPieceMove>;

export const BUILDING = {
  start: { edits: the(readBlockEdits), plotDraft: maybe(readPlotDraft), wishes: list(listOf(readWish)) },
  toWorld: {
    furnState: { own: list(listOf(upTo(48))), stock: the(mapOf(upTo(48), within(0))), medals: whole },
    /** The profile has what the message of this number told. */
    kept: { n: whole },
  },
  toGame: {
    edits: { zone, edits: list(readEditPairs) },
    hostEdits: { edits: the(readWorldEdits), guests: maybe(readGuestBook), n: maybe(within(0)) },
    plotDraft: { draft: the(readPlotDraft) },
    furnBuy: { id: text },
    furnUse: { id: text, d: whole },
    /** What the host of a friend's room has still to answer, and the furniture that moved with the last change. */
    wishes: { wishes: list(listOf(readWish)), moves: list(listOf(readPieceMove)), n: maybe(within(0)) },
  },
} as const satisfies Conversation;

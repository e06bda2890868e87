import { readBlockEdits, readEditPairs, readGuestBook, readPlotDraft, readWorldEdits } from '../block_edits';
import { listOf, mapOf, type Read, tupleOf, text as upTo, whole as within } from '../readers';
import { type Conversation, list, maybe, text, the, whole } from './protocol';
import { zone } from './visit';

/** A piece that leaves the stock (-1) or comes back (1). */
const readPieceMove = tupleOf(upTo(48), within(-1, 1));
export type PieceMove = Read<typeof readPieceMove>;

export const BUILDING = {
  start: { edits: the(readBlockEdits), plotDraft: maybe(readPlotDraft) },
  toWorld: {
    furnState: { own: list(listOf(upTo(48))), stock: the(mapOf(upTo(48), within(0))), medals: whole },
  },
  toGame: {
    edits: { zone, edits: list(readEditPairs) },
    hostEdits: { edits: the(readWorldEdits), guests: maybe(readGuestBook) },
    plotDraft: { draft: the(readPlotDraft) },
    furnBuy: { id: text },
    furnUse: { id: text, d: whole },
    /** What the host of a friend's room was asked for and has not answered yet. */
    furnMoves: { moves: list(listOf(readPieceMove)) },
  },
} as const satisfies Conversation;

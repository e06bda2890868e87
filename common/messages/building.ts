import { readBlockEdits, readEditPairs, readGuestBook, readPlotDraft, readWorldEdits } from '../block_edits';
import { listOf, mapOf, text as upTo, whole as within } from '../readers';
import { type Conversation, list, maybe, text, the, whole } from './protocol';
import { zone } from './visit';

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
  },
} as const satisfies Conversation;

import type { PlotDraft } from '../../common/block_edits';
import { wsSend } from '../core/net';
import { postToParent } from '../core/parent';
import { exchangePieces } from '../furniture/state';
import { nextNumber } from './message_number';
import { PLOT } from './plots';

type Kind = string | null;

/**
 * What was changed on the own plot and the server has not written down yet: cell to its kind and the number of its
 * message. The profile keeps it too, so that neither a lost connection nor a closed page loses anything.
 */
const draft = new Map<string, { v: Kind; n: number }>();
/** How often the plot had been cleared when the draft was made. */
let cleared = 0;

/** Cells that are told at once: the server sends away who says too much in a moment. */
const PORTION = 100;
/** Later than all that the server has confirmed. */
const UNTOLD = Number.POSITIVE_INFINITY;

export function restoreDraft(saved: PlotDraft): void {
  for (const [k, v] of Object.entries(saved.cells)) draft.set(k, { v, n: UNTOLD });
  cleared = saved.cleared;
}

/** The child has changed a cell of its plot. */
export function buildOnPlot(k: string, kind: Kind): void {
  const was = setOwnCell(k, kind);
  tellServer(k, kind);
  reportDraft();
  exchangePieces(was, kind);
}

/** The plot as it is when the server has the draft too. */
export function withDraft(
  cells: Readonly<Record<string, string>>,
  clearedNow: number,
): Record<string, string> {
  if (clearedNow !== cleared) forgetDraft(clearedNow);
  const plot = { ...cells };
  for (const [k, { v }] of draft) setCell(plot, k, v);
  return plot;
}

/** Tells the server all of it anew, the rest after each of its answers. */
export function sendDraft(): void {
  for (const told of draft.values()) told.n = UNTOLD;
  sendPortion();
}

function sendPortion(): void {
  const untold = [...draft].filter(([, { n }]) => n === UNTOLD);
  for (const [k, { v }] of untold.slice(0, PORTION)) tellServer(k, v);
}

/** The server has written down all messages up to this one. */
export function confirmDraft(n: number): void {
  for (const [k, told] of draft) if (told.n <= n) draft.delete(k);
  sendPortion();
  reportDraft();
}

/** The server has not taken a change: `v` is what stands there. False when the cell was changed again meanwhile. */
export function takeBack({ n, k, v }: { n: number; k: string; v: Kind }): boolean {
  if (draft.get(k)?.n !== n) return false;
  draft.delete(k);
  reportDraft();
  exchangePieces(setOwnCell(k, v), v);
  return true;
}

/** A plot that was cleared stays so. What the page knows to have stood there goes back into the stock. */
export function forgetDraft(clearedNow: number, lost: Kind[] = [...draft.values()].map(({ v }) => v)): void {
  draft.clear();
  cleared = clearedNow;
  reportDraft();
  for (const v of lost) exchangePieces(v, null);
}

function tellServer(k: string, v: Kind): void {
  const n = nextNumber();
  // The newest comes last.
  draft.delete(k);
  draft.set(k, { v, n });
  wsSend({ t: 'pb', k, v, n, c: cleared });
}

function reportDraft(): void {
  const cells = Object.fromEntries([...draft].map(([k, { v }]) => [k, v]));
  postToParent({ t: 'plotDraft', draft: { cells, cleared } });
}

/** Hands back what stood there. */
function setOwnCell(k: string, kind: Kind): Kind {
  PLOT.edits[PLOT.mine] ??= {};
  return setCell(PLOT.edits[PLOT.mine]!, k, kind);
}

function setCell(plot: Record<string, string>, k: string, kind: Kind): Kind {
  const was = plot[k] ?? null;
  if (kind) plot[k] = kind;
  else delete plot[k];
  return was;
}

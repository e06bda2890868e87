import { type BlockEdits, editsToKeep } from '../../common/block_edits';
import { generatedBlocks, parseBlockKey, solid } from '../core/blocks';
import { showMsg } from '../core/hud';
import { WNET, wsSend } from '../core/net';
import { zone } from '../core/params';
import { postToParent } from '../core/parent';
import { sfx } from '../core/sfx';
import { exchangePieces } from '../furniture/state';
import { rebuildDirtyChunks } from '../voxel/chunk_mesher';
import { askHost, isGuest } from './guest_wishes';
import { keepHostEdit, notePiece, reportHostEdits } from './host_edits';
import { buildOnPlot } from './plot_draft';
import { inMyPlot, myPlotKey } from './plots';

/** A cell's key and its new kind; null empties it. */
export type Edit = readonly [key: string, kind: string | null];

/** What differs here from the zone as it was generated, in the order in which the cells were first changed. */
export const myEdits = new Map<string, string | null>();

/** Brings back what was built and broken in this zone. */
export function restoreEdits(edits: BlockEdits): void {
  for (const [key, kind] of Object.entries(edits)) {
    // The host of a room also keeps what was set up there and taken away again.
    if (kind === (generatedBlocks.get(key) ?? null)) continue;
    setCell(key, kind);
    myEdits.set(key, kind);
  }
  rebuildDirtyChunks();
  kept = myEdits.size;
}

/** What stands in a cell by what was generated and built; a game may have changed it for a while. */
export function builtAt(key: string): string | null {
  const edit = myEdits.get(key);
  return edit === undefined ? (generatedBlocks.get(key) ?? null) : edit;
}

/**
 * Every change of a cell goes through here: blocks, doors and furniture. Own edits are saved and shared by whoever
 * keeps this world: the main page, the server for a plot, the host's page for its guests.
 */
export function applyEdit(key: string, kind: string | null, fromPeer = false): void {
  applyEdits([[key, kind || null]], fromPeer);
}

/** The same for many cells, which are drawn anew and reported once. */
export function applyEdits(edits: readonly Edit[], fromPeer = false): void {
  if (edits.length === 0) return;
  if (!fromPeer) sfx(edits[0]![1] ? 'place' : 'break', 0.7);
  for (const [key, kind] of edits) setCell(key, kind);
  rebuildDirtyChunks();
  if (WNET.pub && !fromPeer) return edits.forEach(keepInPlot);
  const changes = edits.map(([k, v]) => ({ k, v, w: builtAt(k) }));
  for (const [key, kind] of edits) {
    if (kind === (generatedBlocks.get(key) ?? null)) myEdits.delete(key);
    else myEdits.set(key, kind);
  }
  if (fromPeer) return;
  postToParent({ t: 'edits', zone, edits: [...myEdits] });
  countKept();
  if (isGuest()) return changes.forEach(askHost);
  if (WNET.host) share(edits);
  for (const { w, v } of changes) exchangePieces(w, v);
}

function setCell(key: string, kind: string | null): void {
  if (kind) solid.set(key, kind);
  else solid.delete(key);
}

/** Outside the own plot only this page sees the change. */
function keepInPlot([key, kind]: Edit): void {
  const cell = parseBlockKey(key);
  if (inMyPlot(...cell)) buildOnPlot(myPlotKey(...cell), kind);
}

/** How many of the edits the main page keeps for the next visit. */
let kept = 0;
let isWarned = false;

const TOO_MUCH =
  'Построек уже очень много: новые исчезнут, когда ты выйдешь. Сломай лишнее — и место появится!';
const playsAlone = () => WNET.id === '';

/** Why no more furniture can be set up: it would be gone on the next visit. */
export const whyNoMorePieces = (): string | null =>
  playsAlone() && myEdits.size >= editsToKeep(kept) ? TOO_MUCH : null;

/** A child who builds alone learns once that there is no more room. In a room the host's page keeps everything. */
function countKept(): void {
  kept = Math.min(myEdits.size, editsToKeep(kept));
  if (kept === myEdits.size || !playsAlone() || isWarned) return;
  isWarned = true;
  showMsg(TOO_MUCH, 8);
}

/** The host shows its guests what it has built. */
function share(edits: readonly Edit[]): void {
  for (const [k, v] of edits) {
    wsSend({ t: 'block', zone, k, v });
    keepHostEdit(zone, k, v);
    notePiece(zone, k, undefined);
  }
  reportHostEdits();
}

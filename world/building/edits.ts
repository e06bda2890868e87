import { type BlockEdits, editsToKeep } from '../../common/block_edits';
import { generatedBlocks, parseBlockKey, solid } from '../core/blocks';
import { showMsg } from '../core/hud';
import { WNET, wsSend } from '../core/net';
import { zone } from '../core/params';
import { postToParent } from '../core/parent';
import { sfx } from '../core/sfx';
import { rebuildDirtyChunks } from '../voxel/chunk_mesher';
import { keepHostEdit, reportHostEdits } from './host_edits';
import { inMyPlot, myPlotKey, PLOT } from './plots';

/** A cell's key and its new kind; null empties it. */
export type Edit = readonly [key: string, kind: string | null];

/** What differs here from the zone as it was generated, in the order in which the cells were first changed. */
export const myEdits = new Map<string, string | null>();

/** Brings back what was built and broken in this zone. */
export function restoreEdits(edits: BlockEdits): void {
  for (const [key, kind] of Object.entries(edits)) {
    setCell(key, kind);
    myEdits.set(key, kind);
  }
  rebuildDirtyChunks();
  kept = myEdits.size;
}

/** Every change of a cell goes through here: blocks, doors and furniture. Own edits are saved and shared. */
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
  for (const [key, kind] of edits) {
    if (kind === (generatedBlocks.get(key) ?? null)) myEdits.delete(key);
    else myEdits.set(key, kind);
  }
  if (!fromPeer) report(edits);
}

function setCell(key: string, kind: string | null): void {
  if (kind) solid.set(key, kind);
  else solid.delete(key);
}

/** Outside the own plot only this page sees the change. */
function keepInPlot([key, kind]: Edit): void {
  const cell = parseBlockKey(key);
  if (!inMyPlot(...cell)) return;
  const k = myPlotKey(...cell);
  PLOT.edits[PLOT.mine] ??= {};
  const plot = PLOT.edits[PLOT.mine]!;
  if (kind) plot[k] = kind;
  else delete plot[k];
  wsSend({ t: 'pb', k, v: kind });
}

/** How many of the edits the main page keeps for the next visit. */
let kept = 0;
let isWarned = false;

/** A child who builds alone learns once that there is no more room. In a room the host's page keeps everything. */
function countKept(): void {
  kept = Math.min(myEdits.size, editsToKeep(kept));
  if (kept === myEdits.size || WNET.ws || isWarned) return;
  isWarned = true;
  showMsg('Построек уже очень много: новые исчезнут, когда ты выйдешь. Сломай лишнее — и место появится!', 8);
}

function report(edits: readonly Edit[]): void {
  postToParent({ t: 'edits', zone, edits: [...myEdits] });
  countKept();
  for (const [k, v] of edits) wsSend({ t: 'block', zone, k, v });
  if (!WNET.host) return;
  for (const [key, kind] of edits) keepHostEdit(zone, key, kind);
  reportHostEdits();
}

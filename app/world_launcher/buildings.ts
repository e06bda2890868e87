import { editsToKeep, type PlotDraft, type WorldEdits } from '../../common/block_edits';
import type { WorldMessage } from '../../common/messages/messages';
import type { ZoneId } from '../../common/zones';
import { S, save } from '../core/profile';
import { toast } from '../core/toast';

/** What the child builds and breaks is reported with every block, and lasts with the profile. */

/** Writing a whole profile can take longer than a frame: blocks set in quick succession are written together. */
const PAUSE = 1000;

let pause: ReturnType<typeof setTimeout> | null = null;
let isUnsaved = false;
let isFull = false;

export function keepEdits(zone: ZoneId, edits: WorldMessage<'edits'>['edits']): void {
  const most = editsToKeep(Object.keys(S.worldEdits?.[zone] ?? {}).length);
  S.worldEdits = { ...S.worldEdits, [zone]: Object.fromEntries(edits.slice(0, most)) };
  saveBuildings();
}

/** The host of a room tells of all zones at once, with what its guests built there. */
export function keepHostEdits(edits: WorldEdits): void {
  S.worldEdits = edits;
  saveBuildings();
}

/** The server keeps the plot of the shared island, and the profile what may not have reached it. */
export function keepPlotDraft(draft: PlotDraft): void {
  if (Object.keys(draft.cells).length > 0) S.plotDraft = draft;
  else delete S.plotDraft;
  saveBuildings();
}

function saveBuildings(): void {
  isUnsaved = true;
  if (pause !== null) return;
  write();
  pause = setTimeout(() => {
    pause = null;
    if (isUnsaved) saveBuildings();
  }, PAUSE);
}

/** Whoever leaves in the middle of building loses nothing. */
export function flushBuildings(): void {
  if (isUnsaved) write();
}

/** Once the device has no room, the child hears of it before building on in vain. */
function write(): void {
  isUnsaved = false;
  const wasFull = isFull;
  isFull = !save();
  if (isFull && !wasFull)
    toast('На устройстве нет места: новые постройки не сохранятся. Попроси взрослого освободить память.');
}

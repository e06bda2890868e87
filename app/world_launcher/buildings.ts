import {
  type BlockEdits,
  editsToKeep,
  type GuestBook,
  type PlotDraft,
  type Wish,
  type WorldEdits,
} from '../../common/block_edits';
import type { PieceMove } from '../../common/messages/building';
import type { WorldMessage } from '../../common/messages/messages';
import type { ZoneId } from '../../common/zones';
import { S, save } from '../core/profile';
import { takeIn } from '../core/record/merge';
import { toast } from '../core/toast';
import { moveFurniture } from './furniture';
import { giveUpOldWishes } from './old_wishes';

/** What the child builds and breaks is reported with every block, and lasts with the profile. */

/** Writing a whole profile can take longer than a frame: blocks set in quick succession are written together. */
const PAUSE = 1000;

let pause: ReturnType<typeof setTimeout> | null = null;
let isUnsaved = false;
let isFull = false;

/** What the open page of the world knows to be built. It always tells all of it, and the child may build in another window. */
let told: WorldEdits = {};

/** For a page that begins. */
export function tellEdits(): WorldEdits {
  told = structuredClone(S.worldEdits ?? {});
  return told;
}

export function keepEdits(zone: ZoneId, edits: WorldMessage<'edits'>['edits']): void {
  const before = S.worldEdits?.[zone] ?? {};
  const here = Object.fromEntries(edits.slice(0, editsToKeep(Object.keys(before).length)));
  const now = { ...here };
  takeIn(told[zone] ?? {}, now, before);
  told = { ...told, [zone]: here };
  S.worldEdits = { ...S.worldEdits, [zone]: now };
  forgetOwners(zone, before, now);
  saveBuildings();
}

/** A guest's piece that the child takes away is its own from then on. */
function forgetOwners(zone: ZoneId, before: BlockEdits, now: BlockEdits): void {
  const placed = S.guestBook?.placed[zone] ?? {};
  for (const key of Object.keys(placed)) if (now[key] !== before[key]) delete placed[key];
}

/** The host of a room tells of all zones at once, with what its guests built there. */
export function keepHostEdits(edits: WorldEdits, guests: GuestBook | null): void {
  const now = structuredClone(edits);
  takeIn(told, now, S.worldEdits ?? {});
  S.worldEdits = now;
  told = edits;
  if (guests) S.guestBook = guests;
  saveBuildings();
}

/** The server keeps the plot of the shared island, and the profile what may not have reached it. */
export function keepPlotDraft(draft: PlotDraft): void {
  if (Object.keys(draft.cells).length > 0) S.plotDraft = draft;
  else delete S.plotDraft;
  saveBuildings();
}

/** What the hosts of friends' rooms have still to answer, and the furniture that has moved with it. */
export function keepWishes(wishes: Wish[], moves: readonly PieceMove[] = []): void {
  if (wishes.length > 0) S.wishes = wishes;
  else delete S.wishes;
  for (const [id, d] of moves) moveFurniture(id, d);
  saveBuildings();
}

/** Before a page of the world begins: furniture that waits in vain comes back. */
export function endOldWishes(): void {
  if (!S.wishes) return;
  const { wishes, back } = giveUpOldWishes(S.wishes, Date.now());
  const moves = back.map((id): PieceMove => [id, 1]);
  if (wishes.length < S.wishes.length || moves.length > 0) keepWishes(wishes, moves);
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

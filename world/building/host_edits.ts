import type { PlacedPieces, WorldEdits } from '../../common/block_edits';
import type { ZoneId } from '../../common/zones';
import { wsSend } from '../core/net';
import { postToParent } from '../core/parent';

/** What the host of a room and its guests have built, in all zones: the main page keeps it whole. */
export let hostEdits: WorldEdits = {};

/** The furniture that guests have set up during this game, and whose it is: nobody else may take it along. */
export let placedPieces: PlacedPieces = {};

/** The host begins with all that is saved: its reports take the place of it. */
export function setHostEdits(saved: WorldEdits = {}, placed: PlacedPieces = {}): void {
  hostEdits = saved;
  placedPieces = placed;
}

export function keepHostEdit(zone: ZoneId, key: string, kind: string | null): void {
  hostEdits[zone] ??= {};
  hostEdits[zone][key] = kind;
}

/** `owner`: none for what isn't a guest's piece. */
export function notePiece(zone: ZoneId, key: string, owner: string | undefined): void {
  placedPieces[zone] ??= {};
  if (owner) placedPieces[zone][key] = owner;
  else delete placedPieces[zone][key];
}

export function reportHostEdits(): void {
  postToParent({ t: 'hostEdits', edits: hostEdits, placed: placedPieces });
}

/** Shows a newcomer what stands here. */
export function sendHostEdits(to: string): void {
  wsSend({ t: 'sync', to, edits: hostEdits, placed: placedPieces });
}

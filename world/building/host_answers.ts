import type { ZoneId } from '../../common/zones';
import { parseBlockKey } from '../core/blocks';
import { wsSend } from '../core/net';
import { zone as ownZone } from '../core/params';
import { pieceIn } from '../furniture/state';
import { isFixed } from './build_plan';
import { applyEdit, builtAt } from './edits';
import { guestBook, hostEdits, keepHostEdit, notePiece, ownerOf, reportHostEdits } from './host_edits';

/** A guest has changed a cell from `w` to `v`. */
export interface GuestEdit {
  zone: ZoneId;
  k: string;
  v: string | null;
  w: string | null;
  /** Who, and the number of the message; pages that don't say it get no answer. */
  id: string;
  n: number;
}

/** The host's page decides in which order things happen, and tells everybody how they stand then. */
export function answerGuest(edit: GuestEdit): void {
  const { id, n, zone, k } = edit;
  const ok = guestBook.answers[`${id} ${n}`] ?? decide(edit);
  const v = standsAt(zone, k) ?? null;
  if (n > 0) wsSend({ t: 'built', to: id, n, ok, zone, k, v, owner: ownerOf(zone, k) });
  else if (!ok) wsSend({ t: 'block', zone, k, v });
}

function decide(edit: GuestEdit): boolean {
  const { zone, k, v, w, id, n } = edit;
  const now = standsAt(zone, k);
  const movesPiece = pieceIn(v) || pieceIn(w);
  const isOthers = !!pieceIn(now) && ownerOf(zone, k) !== id;
  const isAsExpected = n === 0 || now === undefined || now === w || (now === v && !movesPiece);
  const ok = isAsExpected && !isOthers && !isLasting(edit, now);
  if (n > 0 && movesPiece) guestBook.answers[`${id} ${n}`] = ok;
  if (ok) take(edit);
  return ok;
}

/** Doors open and close everywhere. */
function isLasting({ zone, k, v }: GuestEdit, now: string | null | undefined): boolean {
  if (zone !== ownZone || (now?.startsWith('door') && v?.startsWith('door'))) return false;
  const [x, y, z] = parseBlockKey(k);
  return isFixed({ x, y, z }, now);
}

/** What another zone's ground is made of is not known here. */
function standsAt(zone: ZoneId, key: string): string | null | undefined {
  const kept = hostEdits[zone]?.[key];
  return kept === undefined && zone === ownZone ? builtAt(key) : kept;
}

function take({ zone, k, v, id }: GuestEdit): void {
  if (zone === ownZone) applyEdit(k, v, true);
  keepHostEdit(zone, k, v);
  notePiece(zone, k, pieceIn(v) && id);
  reportHostEdits();
}

import { pieceIn } from '../../common/goods/furniture';
import type { ZoneId } from '../../common/zones';
import { parseBlockKey } from '../core/blocks';
import { wsSend } from '../core/net';
import { zone as ownZone } from '../core/params';
import { isFixed } from './build_plan';
import { applyEdit, builtAt } from './edits';
import {
  guestBook,
  hostEdits,
  keepHostEdit,
  noteAnswer,
  notePiece,
  ownerOf,
  reportHostEdits,
} from './host_edits';

/** A guest has changed a cell from `w` to `v`. */
export interface GuestEdit {
  zone: ZoneId;
  k: string;
  v: string | null;
  w: string | null;
  /** Who, and the number of the message; pages that don't say it get no answer. */
  id: string;
  n: number;
  /** The guest has given up waiting for the answer. */
  off: boolean;
}

/** The host's page decides in which order things happen, and tells everybody how they stand then. */
export function answerGuest(edit: GuestEdit): void {
  const { id, n, zone, k } = edit;
  const movesPiece = !!(pieceIn(edit.v) || pieceIn(edit.w));
  const ok = guestBook.answers[nameOf(edit)] ?? (edit.off ? undo(edit) : decide(edit, movesPiece));
  const answer = () => {
    const v = standsAt(zone, k) ?? null;
    if (n > 0) wsSend({ t: 'built', to: id, n, ok, zone, k, v, owner: ownerOf(zone, k) });
    else if (!ok) wsSend({ t: 'block', zone, k, v });
  };
  if (n > 0 && movesPiece) {
    noteAnswer(nameOf(edit), ok);
    return reportHostEdits(answer);
  }
  if (ok) reportHostEdits();
  answer();
}

const nameOf = ({ id, n, off }: GuestEdit) => `${id} ${n}${off ? ' off' : ''}`;

function decide(edit: GuestEdit, movesPiece: boolean): boolean {
  const { zone, k, v, w, id, n } = edit;
  const now = standsAt(zone, k);
  const isOthers = !!pieceIn(now) && ownerOf(zone, k) !== id;
  // Furniture is never part of the ground: none stands where nothing is known.
  const isAsExpected =
    n === 0 || now === w || (now === undefined && !pieceIn(w)) || (now === v && !movesPiece);
  const ok = isAsExpected && !isOthers && !isLasting(edit, now);
  if (ok) take(edit);
  return ok;
}

/** The guest has its piece in the stock again. True when it stays granted, as what stands there is no longer the guest's. */
function undo(edit: GuestEdit): boolean {
  const { zone, k, v, w, id } = edit;
  const message = nameOf({ ...edit, off: false });
  const wasGranted = guestBook.answers[message] === true;
  const isThere = standsAt(zone, k) === v && ownerOf(zone, k) === id;
  if (wasGranted && isThere) take({ ...edit, v: w });
  noteAnswer(message, wasGranted && !isThere);
  return wasGranted && !isThere;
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
}

import type { ZoneId } from '../../common/zones';
import { wsSend } from '../core/net';
import { zone as ownZone } from '../core/params';
import { pieceIn } from '../furniture/state';
import { applyEdit, builtAt } from './edits';
import { hostEdits, keepHostEdit, notePiece, placedPieces, reportHostEdits } from './host_edits';

/** A guest has changed a cell from `w` to `v`. */
export interface GuestEdit {
  zone: ZoneId;
  k: string;
  v: string | null;
  w: string | null;
  /** Who, and the number of the message; pages that don't say it get no answer. */
  id: string;
  n: number;
  /** It was said before. */
  again: boolean;
}

/** What each message was answered: one that comes twice changes nothing. */
const answers = new Map<string, boolean>();

/** The host's page decides in which order things happen, and tells everybody how they stand then. */
export function answerGuest(edit: GuestEdit): void {
  const { id, n, zone, k } = edit;
  const message = `${id} ${n}`;
  let ok = n > 0 ? answers.get(message) : undefined;
  if (ok === undefined) {
    ok = isAllowed(edit);
    if (ok) take(edit);
    if (n > 0) answers.set(message, ok);
  }
  const v = standsAt(zone, k) ?? null;
  if (n > 0) wsSend({ t: 'built', to: id, n, ok, zone, k, v, owner: placedPieces[zone]?.[k] });
  else if (!ok) wsSend({ t: 'block', zone, k, v });
}

function isAllowed({ zone, k, v, w, id, n, again }: GuestEdit): boolean {
  const now = standsAt(zone, k);
  if (pieceIn(now) && placedPieces[zone]?.[k] !== id) return false;
  return n === 0 || now === undefined || now === w || (again && now === v);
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

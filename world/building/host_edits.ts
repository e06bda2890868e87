import type { GuestBook, WorldEdits } from '../../common/block_edits';
import type { ZoneId } from '../../common/zones';
import { wsSend } from '../core/net';
import { postToParent } from '../core/parent';
import { onceKept } from './kept_first';

/** What the host of a room and its guests have built, in all zones: the main page keeps it whole. */
export let hostEdits: WorldEdits = {};

/** Whose furniture stands where: only who has set it up may take it along, and the host. */
export let guestBook: GuestBook = { placed: {}, answers: {} };

/** The host begins with all that is saved: its reports take the place of it. */
export function setHostEdits(saved: WorldEdits = {}, guests: GuestBook = { placed: {}, answers: {} }): void {
  hostEdits = saved;
  guestBook = guests;
}

export function keepHostEdit(zone: ZoneId, key: string, kind: string | null): void {
  hostEdits[zone] ??= {};
  hostEdits[zone][key] = kind;
}

/** `owner`: none for what isn't a guest's piece. */
export function notePiece(zone: ZoneId, key: string, owner: string | undefined): void {
  const { placed } = guestBook;
  placed[zone] ??= {};
  if (owner) placed[zone][key] = owner;
  else delete placed[zone][key];
}

/** So many answers are remembered: nobody moves more furniture while another's question is open. */
const MOST_ANSWERS = 500;

export function noteAnswer(message: string, ok: boolean): void {
  const { answers } = guestBook;
  answers[message] = ok;
  const [oldest, ...others] = Object.keys(answers);
  if (others.length >= MOST_ANSWERS) delete answers[oldest!];
}

/** `then` follows once the profile has it. */
export function reportHostEdits(then?: () => void): void {
  postToParent({ t: 'hostEdits', edits: hostEdits, guests: guestBook, n: then && onceKept(then) });
}

/** Shows a newcomer what stands here. */
export function sendHostEdits(to: string): void {
  wsSend({ t: 'sync', to, edits: hostEdits, placed: guestBook.placed });
}

export const ownerOf = (zone: ZoneId, key: string): string | undefined => guestBook.placed[zone]?.[key];

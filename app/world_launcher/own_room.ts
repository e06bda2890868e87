import { type GuestBook, readGuestBook } from '../../common/block_edits';
import type { Net } from '../../common/messages/visit';
import { parseRecord } from '../../common/records';

type Room = Pick<Net, 'url' | 'id' | 'match'>;

/** The room where this window's child decides; a page that is loaded anew still knows it. */
const KEY = 'lorvi-own-room';
const GUESTS = 'lorvi-own-room-guests';

const entry = ({ url, id }: Room) => `${id} ${url}`;

function keep(key: string, value: string): void {
  try {
    sessionStorage.setItem(key, value);
  } catch {
    // Then the child comes back as a guest, and its guests' furniture stays with it.
  }
}

function kept(key: string): string | null {
  try {
    return sessionStorage.getItem(key);
  } catch {
    return null;
  }
}

export const keepOwnRoom = (room: Room): void =>
  keep(KEY, JSON.stringify({ room: entry(room), match: room.match }));

/** How many were matched as a team there, if any; null when this child doesn't decide in the room. */
export function ownRoom(room: Room): Pick<Net, 'match'> | null {
  const own = parseRecord(kept(KEY) ?? '');
  if (own?.['room'] !== entry(room)) return null;
  const match = Number(own['match'] ?? 0);
  return match > 0 ? { match } : {};
}

/** What the host has granted its guests in this room: its next page must know it. */
export const keepGuestBook = (room: Room, guests: GuestBook): void =>
  keep(GUESTS, JSON.stringify({ room: entry(room), guests }));

export function guestBookOf(room: Room): GuestBook | undefined {
  const book = parseRecord(kept(GUESTS) ?? '');
  return book?.['room'] === entry(room) ? readGuestBook(book['guests']) : undefined;
}

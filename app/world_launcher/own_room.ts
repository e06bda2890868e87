import { type GuestBook, readGuestBook } from '../../common/block_edits';
import type { Net } from '../../common/messages/visit';
import { parseRecord } from '../../common/records';

type Room = Pick<Net, 'url' | 'id'>;

/** The room that was opened in this window; a page that is loaded anew still knows it. */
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

export const keepOwnRoom = (room: Room): void => keep(KEY, entry(room));

/** Did this child open it? */
export const isOwnRoom = (room: Room): boolean => kept(KEY) === entry(room);

/** What the host has granted its guests in this room: its next page must know it. */
export const keepGuestBook = (room: Room, guests: GuestBook): void =>
  keep(GUESTS, JSON.stringify({ room: entry(room), guests }));

export function guestBookOf(room: Room): GuestBook | undefined {
  const book = parseRecord(kept(GUESTS) ?? '');
  return book?.['room'] === entry(room) ? readGuestBook(book['guests']) : undefined;
}

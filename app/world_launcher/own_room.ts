import type { Net } from '../../common/messages/visit';
import { parseRecord } from '../../common/records';

type Room = Pick<Net, 'url' | 'id' | 'match'>;

/** The last room where this child decided: it still does when it comes back, also after the window was closed. */
const KEY = 'lorvi-own-room';

const entry = ({ url, id }: Room) => `${id} ${url}`;

export function keepOwnRoom(room: Room): void {
  try {
    localStorage.setItem(KEY, JSON.stringify({ room: entry(room), match: room.match }));
  } catch {
    // Then the child comes back as a guest.
  }
}

function kept(): string | null {
  try {
    return localStorage.getItem(KEY);
  } catch {
    return null;
  }
}

/** How many were matched as a team there, if any; null when this child doesn't decide in the room. */
export function ownRoom(room: Room): Pick<Net, 'match'> | null {
  const own = parseRecord(kept() ?? '');
  if (own?.['room'] !== entry(room)) return null;
  const match = Number(own['match'] ?? 0);
  return match > 0 ? { match } : {};
}

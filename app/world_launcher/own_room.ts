import type { Net } from '../../common/messages/visit';

type Room = Pick<Net, 'url' | 'id'>;

/** The room that was opened in this window; a page that is loaded anew still knows it. */
const KEY = 'lorvi-own-room';

const entry = ({ url, id }: Room) => `${id} ${url}`;

export function keepOwnRoom(room: Room): void {
  try {
    sessionStorage.setItem(KEY, entry(room));
  } catch {
    // Then the child comes back as a guest.
  }
}

/** Did this child open it? */
export function isOwnRoom(room: Room): boolean {
  try {
    return sessionStorage.getItem(KEY) === entry(room);
  } catch {
    return false;
  }
}

/** The room that was opened in this window; a page that is loaded anew still knows it. */
const KEY = 'lorvi-own-room';

const entry = (url: string, child: string) => `${child} ${url}`;

export function keepOwnRoom({ url, id }: { url: string; id: string }): void {
  try {
    sessionStorage.setItem(KEY, entry(url, id));
  } catch {
    // Then the child comes back as a guest.
  }
}

/** Did this child open it? */
export function isOwnRoom(url: string, child: string): boolean {
  try {
    return sessionStorage.getItem(KEY) === entry(url, child);
  } catch {
    return false;
  }
}

import { API } from './host';
import { app } from './page';
import { save } from './profile';

// The server gets a new version while pages are open, and the files that those still want are gone. Such a page begins
// anew where nothing is lost by it: as the child goes on to another screen. The new page then opens that one.

/** Where the child was going; and for which version this window began anew last, so that it never does so in a circle. */
const STEP = 'lorvi-next-step';
const TRIED = 'lorvi-newer';

/** The name of the main script tells the version. */
const versionOf = (page: ParentNode): string | null =>
  page.querySelector('script[type=module][src]')?.getAttribute('src') ?? null;

/** The version that waits at the server, or this one once more, where a part of the page has never come. */
let newer: string | null = null;
let lacksPart = false;

/** A browser may never ask again for a script that it could not get once. */
export function missPart(): void {
  lacksPart = true;
}

/** A page that isn't the game's, as some networks send instead, is no version. */
export async function lookForNewer(): Promise<void> {
  // Without a way to the server this page plays on, and the next one would not come.
  let there: string | null = null;
  try {
    const answer = await fetch(location.pathname, { cache: 'no-store' });
    if (answer.ok) there = versionOf(new DOMParser().parseFromString(await answer.text(), 'text/html'));
  } catch {}
  newer = there === versionOf(document) && !lacksPart ? null : there;
}

/** Loads the newer version, if there is one, with this screen. False when the page has to do as it is. */
export function beginAnew(screen: string, arg: unknown, isPartWanted = false): boolean {
  // The host program's pages begin with the question who plays.
  if (!newer || !navigator.onLine || (API && screen !== 'profiles')) return false;
  // The same version may help after a lost line: once, and again when the child wants what has not come.
  const again = isPartWanted ? Math.trunc(Date.now() / 60_000) : 'again';
  const attempt = lacksPart ? `${newer} ${again}` : newer;
  try {
    if (sessionStorage.getItem(TRIED) === attempt) return false;
    // What could not be stored lives in this page only.
    if (!API && !save()) return false;
    sessionStorage.setItem(TRIED, attempt);
    sessionStorage.setItem(STEP, JSON.stringify(arg === undefined ? [screen] : [screen, arg]));
  } catch {
    return false;
  }
  // On a slow line the child would begin something here that is gone in a moment.
  app().inert = true;
  location.reload();
  return true;
}

/** The screen that the page before this one was asked for. */
export function stepLeft(): [screen: unknown, arg?: unknown] | null {
  try {
    const step = sessionStorage.getItem(STEP);
    sessionStorage.removeItem(STEP);
    return step === null ? null : JSON.parse(step);
  } catch {
    return null;
  }
}

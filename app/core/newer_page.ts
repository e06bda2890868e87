import { API } from './host';
import { app } from './page';
import { save } from './profile';

// The server gets a new version while pages are open, and the files that those still want are gone; or a line that is
// lost in the first seconds keeps a part of the page away. Such a page begins anew where nothing is lost by it: as the
// child goes on to another screen. The new page then opens that one.

/** Where the child was going; and for which version this window began anew last, so that it never does so in a circle. */
const STEP = 'lorvi-next-step';
const TRIED = 'lorvi-newer';
/** Milliseconds until a part that has not come is asked for again. */
const AGAIN = 10_000;

/** The name of the main script tells the version. */
const versionOf = (page: ParentNode): string | null =>
  page.querySelector('script[type=module][src]')?.getAttribute('src') ?? null;

/** The version at the server; none while it can't be reached. */
let there: string | null = null;
/** Where the child was going as this page took the place of another one. */
let begunFor: string | null = null;
let lacksPart = false;

/**
 * What the game starts on its own comes as soon as a lost line is back. Where the browser never asks again for it, the
 * page begins anew, once.
 */
export async function bring<Part>(load: () => Promise<Part>): Promise<Part> {
  try {
    const part = await load();
    lacksPart = false;
    return part;
  } catch {
    lacksPart = true;
    // The line may be lost again: then this page plays on.
    if (there) void lookForNewer();
    await new Promise(resolve => setTimeout(resolve, AGAIN));
    return bring(load);
  }
}

/** A page that isn't the game's, as some networks send instead, is no version. */
export async function lookForNewer(): Promise<void> {
  // Without a way to the server this page plays on, and the next one would not come.
  let found: string | null = null;
  try {
    const answer = await fetch(location.pathname, { cache: 'no-store' });
    if (answer.ok) found = versionOf(new DOMParser().parseFromString(await answer.text(), 'text/html'));
  } catch {}
  there = found;
}

/**
 * Loads the newer version, if there is one, with this screen; or the same one, where the child wants a part that has not
 * come: a browser may never ask again for a script that it could not get once. False when the page has to do as it is.
 */
export function beginAnew(screen: string, arg: unknown, isPartWanted = false): boolean {
  // The host program's pages begin with the question who plays.
  if (!there || !navigator.onLine || (API && screen !== 'profiles')) return false;
  const step = JSON.stringify(arg === undefined ? [screen] : [screen, arg]);
  const isNewer = there !== versionOf(document);
  if (!isNewer && !isPartWanted && (!lacksPart || begunFor !== null)) return false;
  if (!isNewer && step === begunFor) {
    // It has not come this time either: the next try is the child's.
    begunFor = '';
    return false;
  }
  try {
    if (isNewer && sessionStorage.getItem(TRIED) === there) return false;
    // What could not be stored lives in this page only.
    if (!API && !save()) return false;
    sessionStorage.setItem(TRIED, there);
    sessionStorage.setItem(STEP, step);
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
    begunFor = sessionStorage.getItem(STEP);
    sessionStorage.removeItem(STEP);
    return begunFor === null ? null : JSON.parse(begunFor);
  } catch {
    return null;
  }
}

import { $ } from '../core/page';
import { SHOP_HOST } from '../core/shop_host';
import { SHOWN, tellElsewhere, toast } from '../core/toast';
import { send, WORLD } from './visit';

/** So many have room beside the world's own message, on a small phone too. The others wait for their turn. */
const AT_ONCE = 2;

/** What the child has not had the time to read, the oldest first. Each that is shown has a timer. */
const unread = new Map<string, ReturnType<typeof setTimeout> | undefined>();

/** Not while the next page of the world is loading, nor behind a question or a game of the arcade. */
const isInSight = () => !!WORLD?.gpu && !WORLD.frame.inert && !WORLD.covered;

/**
 * Notices stand beside the world's own message, where nothing covers them and they cover nothing. Only the shop and a
 * world that failed show them themselves.
 */
export function noticesInWorld(leaving: AbortSignal): void {
  tellElsewhere(text => {
    if (!WORLD || SHOP_HOST || $('.wfail')) return false;
    clearTimeout(unread.get(text));
    unread.set(text, undefined);
    if (isInSight()) show();
    return true;
  });
  leaving.addEventListener('abort', () => {
    tellElsewhere(null);
    for (const [text, timer] of unread) {
      clearTimeout(timer);
      toast(text);
    }
    unread.clear();
  });
}

function show(): void {
  const texts = [...unread.keys()].slice(0, AT_ONCE);
  for (const text of texts) {
    const end = () => {
      if (!isInSight()) return;
      unread.delete(text);
      show();
    };
    unread.set(text, unread.get(text) ?? setTimeout(end, SHOWN));
  }
  send({ t: 'notices', texts });
}

/** What is true on the present page only. */
let ofPage = '';

/** Tells why the child is on the page that comes now. */
export function tellOnPage(text: string): void {
  ofPage = text;
  toast(text);
}

/** The page of the world is gone, and with it what stood there: it is told on the next. */
export function leavePage(): void {
  clearTimeout(unread.get(ofPage));
  unread.delete(ofPage);
  keepUnread();
}

function keepUnread(): void {
  for (const [text, timer] of unread) {
    clearTimeout(timer);
    unread.set(text, undefined);
  }
}

/** The world is in sight again: its next page, or after a question or a countdown. */
export function tellUnread(): void {
  if (unread.size === 0) return;
  keepUnread();
  show();
}

/** A game of the arcade lies over them, however long it takes; or it no longer does. */
export function coverNotices({ on }: { on: boolean }): void {
  if (!WORLD) return;
  WORLD.covered = !on;
  if (on) tellUnread();
}

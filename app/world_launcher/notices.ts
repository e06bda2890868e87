import { $ } from '../core/page';
import { SHOP_HOST } from '../core/shop_host';
import { SHOWN, tellElsewhere, toast } from '../core/toast';
import { send, WORLD } from './visit';

/** What the child has not had the time to read, the oldest first, each with its timer. */
const unread = new Map<string, ReturnType<typeof setTimeout>>();

/** Not while the next page of the world is loading, nor behind a question. */
const isInSight = () => !!WORLD?.gpu && !WORLD.frame.inert;

/**
 * Notices stand beside the world's own message, where nothing covers them and they cover nothing. Only the shop and a
 * world that failed show them themselves.
 */
export function noticesInWorld(leaving: AbortSignal): void {
  tellElsewhere(text => {
    if (!WORLD || SHOP_HOST || $('.wfail')) return false;
    begin(text);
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

function begin(text: string): void {
  clearTimeout(unread.get(text));
  const end = () => {
    if (!isInSight()) return;
    unread.delete(text);
    show();
  };
  unread.set(text, setTimeout(end, SHOWN));
}

const show = () => send({ t: 'notices', texts: [...unread.keys()] });

/** The world is in sight again: its next page, or after a question. */
export function tellUnread(): void {
  if (unread.size === 0) return;
  for (const text of unread.keys()) begin(text);
  show();
}

import { $ } from '../core/page';
import { SHOP_HOST } from '../core/shop_host';
import { tellElsewhere } from '../core/toast';
import { send, WORLD } from './visit';

/** What the child should read as soon as the world is in sight again: its next page, or after a question. */
const waiting: string[] = [];

/**
 * Notices stand in the world's own line of news, where nothing covers them and they cover nothing. Only the shop and a
 * world that failed show them themselves.
 */
export function noticesInWorld(): void {
  waiting.length = 0;
  tellElsewhere(text => {
    if (!WORLD || SHOP_HOST || $('.wfail')) return false;
    const isInSight = WORLD.gpu && !WORLD.frame.inert;
    if (isInSight) send({ t: 'notice', text });
    else waiting.push(text);
    return true;
  });
}

export function tellWaiting(): void {
  for (const text of waiting.splice(0)) send({ t: 'notice', text });
}

import { $ } from '../core/page';
import { SHOP_HOST } from '../core/shop_host';
import { tellElsewhere } from '../core/toast';
import { send, WORLD } from './visit';

/** What the child should read as soon as the next page of the world is there. */
let waiting = '';

/**
 * Notices stand in the world's own line of news, which keeps them until a question is answered. Only the shop and a
 * world that failed show them themselves.
 */
export function noticesInWorld(): void {
  waiting = '';
  tellElsewhere(text => {
    if (!WORLD || SHOP_HOST || $('.wfail')) return false;
    if (WORLD.gpu) send({ t: 'notice', text });
    else waiting = text;
    return true;
  });
}

export function tellWaiting(): void {
  if (waiting) send({ t: 'notice', text: waiting });
  waiting = '';
}

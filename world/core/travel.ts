import type { WorldPost } from '../../common/messages/messages';
import { postToParent } from './parent';
import { setPaused } from './pause';
import { place } from './place';

/** The main page opens another place instead of this page, which ends at once: `say` is read there. */
export function travel(to: Omit<Extract<WorldPost, { t: 'zone' }>, 't'>): void {
  setPaused(true);
  place.depart?.();
  postToParent({ t: 'zone', ...to });
}

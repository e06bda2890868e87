import type { Markup } from '../../common/html';
import { redraw } from '../core/redraw';

const shown = new WeakMap<HTMLElement, string>();

/**
 * Brings a part of the console up to date. One that shows the same already is left alone, so that a press under way
 * still lands. True when the part was drawn anew.
 */
export function refill(part: HTMLElement, content: Markup): boolean {
  if (shown.get(part) === content.text) return false;
  shown.set(part, content.text);
  redraw(part, content);
  return true;
}

/** Hears presses inside a part, whatever is drawn there meanwhile. */
export function onPressIn(part: HTMLElement, selector: string, handler: (target: HTMLElement) => void): void {
  part.addEventListener('click', event => {
    const target = (event.target as Element).closest<HTMLElement>(selector);
    if (target) handler(target);
  });
}

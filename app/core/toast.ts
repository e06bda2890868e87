import { html } from '../../common/html';
import { EASE_OUT } from './motion';
import { $, el } from './page';

const SHOWN = 3400;

/** Shows notices in its own way; false when it cannot now. */
type Teller = (text: string) => boolean;

let teller: Teller | null = null;

/** The open world tells by itself what its child should read: it knows where nothing else is. */
export function tellElsewhere(other: Teller | null): void {
  teller = other;
}

/** A short notice. The one before gives way to it. */
export function toast(text: string): void {
  $('.toast')?.remove();
  if (teller?.(text)) return;
  const notice = el(html`<div class="toast" role="status">${text}</div>`);
  document.body.append(notice);
  const low = { opacity: 0, transform: 'translate(-50%, 24px)' };
  const up = { opacity: 1, transform: 'translate(-50%, 0)' };
  notice.animate?.([low, up], { duration: 320, easing: EASE_OUT });
  setTimeout(() => {
    notice.animate?.([up, low], { duration: 200, fill: 'forwards' });
    setTimeout(() => notice.remove(), 240);
  }, SHOWN);
}

import { html } from '../../common/html';
import { EASE_OUT } from './motion';
import { el } from './page';

const SHOWN = 3400;

/** A short notice at the bottom of the page. */
export function toast(text: string): void {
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

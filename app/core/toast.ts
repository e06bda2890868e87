import { html } from '../../common/html';
import { EASE_OUT } from './motion';
import { $, el } from './page';

/** How long a notice can be read, in ms. */
export const SHOWN = 3400;
const RETRY = 500;

/** Shows notices in its own way; false when it cannot now. */
type Teller = (text: string) => boolean;

let teller: Teller | null = null;

/** The open world tells by itself what its child should read: it knows where nothing else is. */
export function tellElsewhere(other: Teller | null): void {
  teller = other;
}

/** A short notice. Several stand one over the other; one that is told again begins anew. */
export function toast(text: string): void {
  if (teller?.(text)) return;
  const stack = $('.toasts') ?? document.body.appendChild(el(html`<div class="toasts"></div>`));
  for (const other of stack.children) if (other.textContent === text) other.remove();
  const notice = el(html`<div class="toast" role="status">${text}</div>`);
  stack.append(notice);
  if (coversQuestion(stack)) {
    notice.remove();
    setTimeout(toast, RETRY, text);
    return;
  }
  const low = { opacity: 0, transform: 'translateY(24px)' };
  const up = { opacity: 1, transform: 'none' };
  notice.animate?.([low, up], { duration: 320, easing: EASE_OUT });
  setTimeout(() => {
    notice.animate?.([up, low], { duration: 200, fill: 'forwards' });
    setTimeout(() => notice.remove(), 240);
  }, SHOWN);
}

/** On a small screen a question and what is pressed to answer it need all the room: what is told then waits. */
function coversQuestion(stack: HTMLElement): boolean {
  const card = $('.qcard')?.getBoundingClientRect();
  return card !== undefined && card.bottom > stack.getBoundingClientRect().top;
}

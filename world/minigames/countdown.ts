import { html, type Markup } from '../../common/html';
import { addBefore, fill, pagePart } from '../core/hud';
import { sfx } from '../core/sfx';

let shown = '';

export function startBanner(): void {
  addBefore('lower', html`<div id="mgbig" aria-live="assertive" hidden></div>`);
}

/** Big in the middle of the picture, over the game; null takes it away. May be called every frame. */
export function showBanner(content: Markup | null): void {
  const text = content?.text ?? '';
  if (text === shown) return;
  shown = text;
  pagePart('mgbig').hidden = content === null;
  if (content) fill(pagePart('mgbig'), content);
}

let counted = 0;

/** The seconds before a round, each with a beep. Outside of them it does nothing. */
export function countDown(secondsLeft: number | null): void {
  const second = secondsLeft === null ? 0 : Math.max(1, Math.ceil(secondsLeft));
  if (second === counted) return;
  counted = second;
  showBanner(second > 0 ? html`<b class="count">${second}</b>` : null);
  if (second > 0) sfx('beep');
}

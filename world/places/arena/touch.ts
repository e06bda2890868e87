/*
 * Gives touch pages a button for each fight key and turns a press into that key's code, so that
 * `arKey` serves both fingers and keyboard.
 */
import { html } from '../../../common/html';
import { holdKey } from '../../core/controls';
import { addTo, pagePart } from '../../core/hud';
import { arKey } from './moves';

const BUTTONS = [
  ['X', '⭐', 'Супер-удар'],
  ['V', '🦵', 'Удар ногой'],
  ['F', '👊', 'Удар рукой'],
  ['G', '🛡️', 'Блок'],
  ['R', '💨', 'Рывок'],
] as const;

/** The fight's buttons for the right thumb. Block holds as long as it is pressed. */
export function buildTouchButtons(): void {
  if (pagePart('touch').hidden) return;
  addTo(
    'right',
    html`<div id="arbtn">${BUTTONS.map(([key, icon, label]) => html`<button type="button" data-key="${key}" aria-label="${label}">${icon}</button>`)}</div>`,
  );
  for (const button of pagePart('arbtn').querySelectorAll<HTMLElement>('button')) {
    const code = `Key${button.dataset['key']}`;
    holdKey(button, code, () => {
      // Block is a state that lasts while held, so `holdKey` alone handles it; the others act once
      // per press.
      if (code !== 'KeyG') arKey(code);
    });
  }
}

/*
 * Builds the quick chips and the amount field that the medal cards share, and turns what was typed
 * into a usable number.
 */
import { html, type Markup } from '../../common/html';
import { toast } from '../core/toast';

const MOST = 1_000_000;

export const quickMedals = (shut = false): Markup =>
  html`${[10, 50, 100, 500, 1000, 5000].map(
    medals =>
      html`<button class="chip" data-do="medals ${medals}" data-medals="${medals}" ${shut && html`disabled`}>+${medals}</button>`,
  )}`;

export const AMOUNT_FIELD: Markup = html`<label class="field amount"><input type="number" inputmode="numeric" min="1"
  max="${MOST}" placeholder="Сколько" aria-label="Сколько медалей"></label>`;

/** The typed number of medals; 0, and a word about it, when there is none. */
export function typedMedals(field: HTMLInputElement): number {
  // Typed 2.5 gives 3 and 2000000 gives 1000000. An empty field counts as 0, and 0.4 rounds to 0,
  // so both are refused, as is anything negative.
  const medals = Math.min(MOST, Math.round(Number(field.value)));
  if (medals > 0) return medals;
  toast('Введите число больше нуля');
  return 0;
}

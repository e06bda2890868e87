import { html, type Markup } from '../../common/html';
import { replay } from '../core/motion';
import { $, onPress } from '../core/page';

const MOST_DIGITS = 6;
/** How long a wrong number stays to be looked at. */
const WRONG_SHOWN = 700;

export interface NumberInput {
  box: HTMLElement;
  /** Empties the entry. */
  clear(): void;
  /** Marks the entry as wrong and empties it a moment later. */
  refuse(): void;
  /** Stops listening and keeps what the box shows. */
  detach(): void;
}

export function keypadHTML(): Markup {
  return html`<div class="keypad">
    ${[1, 2, 3, 4, 5, 6, 7, 8, 9, 0].map(digit => html`<button class="key" data-key="${digit}">${digit}</button>`)}
    <button class="key" data-key="Backspace" aria-label="Стереть">⌫</button>
    <button class="key enter" data-key="Enter">Готово ✓</button>
  </div>`;
}

/** Types a whole number into the card's answer box, by the keypad or the keyboard. */
export function numberInput(card: HTMLElement, submit: (value: number) => void): NumberInput {
  const box = $('.abox', card)!;
  // Whoever types goes on from here, so that Enter sends the number.
  box.tabIndex = -1;
  let entry = '';
  let open = true;
  /** A second press of the same number is no second try. */
  let sent = false;
  let clearing: ReturnType<typeof setTimeout> | undefined;

  const show = (digits: string) => {
    entry = digits;
    sent = false;
    box.textContent = entry || '?';
    box.classList.remove('wrong');
  };
  const clear = () => {
    clearTimeout(clearing);
    show('');
  };
  const refuse = () => {
    box.classList.add('wrong');
    replay(box, 'shake');
    clearTimeout(clearing);
    clearing = setTimeout(clear, WRONG_SHOWN);
  };
  const press = (key: string) => {
    if (!open) return;
    if (key === 'Enter') {
      if (!entry || sent) return;
      sent = true;
      submit(Number(entry));
    } else if (key === 'Backspace') show(entry.slice(0, -1));
    else if (entry.length < MOST_DIGITS) show(entry + key);
  };
  const detach = () => {
    open = false;
    clearTimeout(clearing);
    document.removeEventListener('keydown', type);
  };
  const type = (event: KeyboardEvent) => {
    if (!card.isConnected) return detach();
    if (event.ctrlKey || event.altKey || event.metaKey || !/^(\d|Backspace|Enter)$/.test(event.key)) return;
    if (event.key === 'Enter') {
      // Enter belongs to the control that has the focus: the hint, a switch of the sound panel.
      const control = (event.target as Element).closest?.('button, a, input');
      if (control && !control.matches('.key')) return;
    } else box.focus({ preventScroll: true });
    event.preventDefault();
    if (!(event.repeat && event.key === 'Enter')) press(event.key);
  };

  document.addEventListener('keydown', type);
  onPress(card, '.key', key => press(key.dataset['key'] ?? ''));
  show('');
  return { box, clear, refuse, detach };
}

/*
 * Shows the dialog in which a child sets three digits and sends them as the code of a safe. SC.pad
 * holds the number of the room while the dialog is open and null otherwise, and the keys and the
 * closing go by it. Taps and typed keys change the same digits, which showDigits then writes into
 * the wheels. Opening pauses the world, so each way out has to pass through closeSafePad.
 */
import { html } from '../../../../common/html';
import { addCover, fill, onTap, showMsg } from '../../../core/hud';
import { setPaused } from '../../../core/pause';
import { game } from '../game';
import type { SchoolRoom } from '../layout';
import './code_pad.css';
import { SC } from './own_view';

let digits = [0, 0, 0];
/** The wheel that the next typed digit turns. */
let next = 0;

const pad = () => document.getElementById('scpad');

/** Three wheels for the code of a safe. The own world waits behind them. */
export function openSafePad({ id, name }: Pick<SchoolRoom, 'id' | 'name'>): void {
  const safe = game.state.safes[id];
  if (!safe) return;
  if (safe.open) return showMsg('Сейф уже открыт — внутри пусто.', 2);
  setPaused(true);
  SC.pad = id;
  digits = [0, 0, 0];
  next = 0;
  // Only null becomes a question mark, so a found 0 is shown: [null, 5, null] reads "? · 5 · ?".
  const known = safe.clue.map(digit => digit ?? '?').join(' · ');
  addCover(
    html`<div id="scpad" role="dialog" aria-modal="true" aria-labelledby="scpadt">
      <section class="panel">
        <h2 id="scpadt">🔐 Сейф · ${name}</h2>
        <p>Цифры кода лежат в этом кабинете: доска и два предмета — реши их задания.</p>
        <p>Найдено: <b class="known">${known}</b></p>
        <div class="wheels">
          ${digits.map(
            (_, i) => html`<div>
              <button type="button" data-wheel="${i}" data-by="1" aria-label="Цифра ${i + 1}: больше">▲</button>
              <output></output>
              <button type="button" data-wheel="${i}" data-by="9" aria-label="Цифра ${i + 1}: меньше">▼</button>
            </div>`,
          )}
        </div>
        <div class="ends">
          <button type="button" class="big">Открыть</button>
          <button type="button" class="no">Отмена</button>
        </div>
        <small>Неверный код включает сигнализацию — директор услышит!</small>
      </section>
    </div>`,
  );
  const box = pad()!;
  for (const wheel of box.querySelectorAll<HTMLElement>('[data-wheel]'))
    onTap(wheel, () => turn(Number(wheel.dataset['wheel']), Number(wheel.dataset['by'])));
  onTap(box.querySelector<HTMLElement>('.big')!, tryCode);
  onTap(box.querySelector<HTMLElement>('.no')!, closeSafePad);
  // The outputs are empty in the markup and get their first digits here.
  showDigits();
}

function turn(wheel: number, by: number): void {
  // The lower button adds 9 instead of taking 1 away, which keeps the digit within 0 to 9: 3 + 9 =
  // 12 gives 2, and 0 gives 9, where 0 - 1 would give -1.
  digits[wheel] = (digits[wheel]! + by) % 10;
  showDigits();
}

function showDigits(): void {
  pad()
    ?.querySelectorAll('output')
    .forEach((output, i) => {
      fill(output, html`${digits[i]}`);
    });
}

function tryCode(): void {
  // Read before closing, which sets SC.pad to null. The digits outlive the pad, so they can be
  // sent afterwards.
  const room = SC.pad;
  closeSafePad();
  if (room !== null) game.send({ a: 'safe', room, code: [...digits] });
}

export function closeSafePad(): void {
  // A second call does nothing, so it cannot end a pause that something else has begun.
  if (SC.pad === null) return;
  SC.pad = null;
  pad()?.remove();
  setPaused(false);
  window.focus();
}

/** Digits can be typed too. All keys are the pad's while it is open. */
export function padKey(code: string): boolean {
  // False leaves the key to the caller.
  if (SC.pad === null) return false;
  const digit = /^(?:Digit|Numpad)(\d)$/.exec(code)?.[1];
  // digit is still text here, so "0" counts as true and can be typed.
  if (digit) {
    digits[next] = Number(digit);
    // After the third wheel comes the first again: 7, 0, 3, 5 leaves 5, 0, 3.
    next = (next + 1) % digits.length;
    showDigits();
  } else if (code === 'Enter' || code === 'NumpadEnter') tryCode();
  else if (code === 'Escape') closeSafePad();
  return true;
}

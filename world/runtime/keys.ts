import { toggleBuild } from '../building/build_mode';
import { selectSlot } from '../building/hotbar';
import { mountToggle } from '../characters/riding/riding';
import { wingFlightToggle } from '../characters/riding/wing_flight';
import { buildMode } from '../core/build_mode';
import { keyState, releaseKeys } from '../core/controls';
import { showMsg } from '../core/hud';
import { menuKey } from '../core/list_menu';
import { leaveZone, place } from '../core/place';
import { askForJump } from '../core/player';
import { act } from '../core/target';

/** Keys that would scroll the page. */
const SCROLL_KEYS = ['Space', 'ArrowUp', 'ArrowDown', 'ArrowLeft', 'ArrowRight'];

/** Keys that the help already names, and what they wait for. */
const COMING: Readonly<Record<string, string>> = {
  KeyF: '⏳ Скоро! Топор ещё точится.',
};

export function startKeys(): void {
  addEventListener('keydown', event => {
    if (event.target instanceof HTMLInputElement || event.target instanceof HTMLTextAreaElement) return;
    if (SCROLL_KEYS.includes(event.code)) event.preventDefault();
    keyDown(event.code, event.repeat);
  });
  addEventListener('keyup', event => keyUp(event.code));
  addEventListener('blur', releaseKeys);
}

/** One key press, here or passed on by the main page. A held key repeats. */
export function keyDown(code: string, repeat: boolean): void {
  if (menuKey(code) || place.key?.(code, repeat)) return;
  keyState[code] = true;
  if (code === 'Escape') leaveZone();
  if (repeat) return;
  if (code === 'Space') askForJump();
  if (code === 'KeyE') act();
  if (code === 'KeyB') toggleBuild();
  const digit = buildMode && /^Digit(\d)$/.exec(code)?.[1];
  if (digit) selectSlot((Number(digit) + 9) % 10);
  if (code === 'KeyR') mountToggle();
  if (code === 'KeyV') wingFlightToggle();
  // Here: G is the magic hat, T opens the phrases, F uses the tool, digits choose it.
  const coming = COMING[code];
  if (coming) showMsg(coming, 2.5);
}

export function keyUp(code: string): void {
  keyState[code] = false;
  // The open arcade hears of it too.
}

import { keyState, releaseKeys } from '../core/controls';
import { showMsg } from '../core/hud';
import { askForJump } from '../core/player';
import { act, leaveZone } from './actions';

/** Keys that would scroll the page. */
const SCROLL_KEYS = ['Space', 'ArrowUp', 'ArrowDown', 'ArrowLeft', 'ArrowRight'];

/** Keys that the help already names, and what they wait for. */
const COMING: Readonly<Record<string, string>> = {
  KeyB: '⏳ Скоро! Блоки для стройки ещё в пути.',
  KeyF: '⏳ Скоро! Топор ещё точится.',
  KeyR: '⏳ Скоро! Скакуны ещё в пути.',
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

/**
 * One key press, here or passed on by the main page. Held keys repeat Escape, B, E, F and the magic hat:
 * whatever these start guards itself.
 */
export function keyDown(code: string, repeat: boolean): void {
  // First whoever takes a key for itself, and returns: arcade, arena, laser tag, a running race.
  keyState[code] = true;
  const pressed = !repeat;
  if (code === 'Space' && pressed) askForJump();
  if (code === 'Escape') leaveZone();
  // Here, in this order: B builds, G is the magic hat, R rides, V flies, T opens the phrases.
  if (code === 'KeyE') act();
  const coming = COMING[code];
  if (coming && pressed) showMsg(coming, 2.5);
  // Here: F uses the tool, G sets the school's trap, digits choose tools or blocks.
}

export function keyUp(code: string): void {
  keyState[code] = false;
  // The open arcade hears of it too.
}

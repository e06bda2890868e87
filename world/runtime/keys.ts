import { toggleBuild } from '../building/build_mode';
import { selectSlot } from '../building/hotbar';
import { mountToggle } from '../characters/riding/riding';
import { wingFlightToggle } from '../characters/riding/wing_flight';
import { buildMode } from '../core/build_mode';
import { keyState, releaseKeys } from '../core/controls';
import { menuKey } from '../core/list_menu';
import { closePanel } from '../core/panels';
import { leaveZone, place } from '../core/place';
import { askForJump } from '../core/player';
import { act } from '../core/target';
import { guideKey } from '../guide/guide';
import { magicHat } from '../net/magic_hat';
import { togglePhrases } from '../net/phrases';
import { GEAR } from '../tools/gear';
import { selectTool } from '../tools/gear_bar';
import { useTool } from '../tools/use_tool';

/** Keys that would scroll the page. */
const SCROLL_KEYS = ['Space', 'ArrowUp', 'ArrowDown', 'ArrowLeft', 'ArrowRight'];

export function startKeys(): void {
  addEventListener('keydown', pressOnce, true);
  addEventListener('keydown', event => {
    // A slider takes the other keys itself.
    if (event.target instanceof HTMLInputElement && event.code !== 'Escape') return;
    if (SCROLL_KEYS.includes(event.code)) event.preventDefault();
    keyDown(event.code, event.repeat);
  });
  addEventListener('keyup', event => keyUp(event.code));
  addEventListener('blur', releaseKeys);
}

/** A held Enter presses a button once: in a menu it would buy or sell on and on. */
function pressOnce(event: KeyboardEvent): void {
  if (event.repeat && event.key === 'Enter') event.preventDefault();
}

/** One key press, here or passed on by the main page. A held key repeats. */
export function keyDown(code: string, repeat: boolean): void {
  if (menuKey(code) || guideKey(code) || (code === 'Escape' && closePanel()) || place.key?.(code, repeat))
    return;
  keyState[code] = true;
  if (code === 'KeyF') useTool();
  if (repeat) return;
  if (code === 'Escape') stepBack();
  if (code === 'Space') askForJump();
  if (code === 'KeyE') act();
  if (code === 'KeyR') mountToggle();
  if (code === 'KeyV') wingFlightToggle();
  if (code === 'KeyG') magicHat();
  if (code === 'KeyT') togglePhrases();
  if (code === 'KeyB') toggleBuild();
  const digit = /^Digit(\d)$/.exec(code)?.[1];
  if (digit) chooseByDigit((Number(digit) + 9) % 10);
}

/** What is open over the world is closed already. */
function stepBack(): void {
  if (buildMode) toggleBuild();
  else leaveZone();
}

/** The first is 0. */
function chooseByDigit(nth: number): void {
  if (buildMode) selectSlot(nth);
  else if (GEAR.on) selectTool(nth);
}

export function keyUp(code: string): void {
  keyState[code] = false;
  place.keyUp?.(code);
}

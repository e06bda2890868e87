import { forgetNext } from './hud';

/**
 * Who has the room beside the hero. The child opens one panel at a time: menu, help, guide and so on. The boxes of a
 * game, its lobby and results, wait behind it. They only set their `hidden`.
 */
export let openedPanel: HTMLElement | null = null;
let whenClosed: (() => void) | undefined;

/** From the countdown of a round until its results are left, nothing opens by itself. */
export let isRoundOn = false;

/** Takes the place of the panel before it. `onClose` hears of its end, whatever the reason. */
export function openPanel(panel: HTMLElement, onClose?: () => void): void {
  if (panel !== openedPanel) closePanel();
  openedPanel = panel;
  whenClosed = onClose;
  panel.hidden = false;
  document.body.classList.add('reading');
}

/** Closes it if it is the open one; without a name, whichever is. False when there was nothing to close. */
export function closePanel(panel = openedPanel): boolean {
  if (!panel || panel !== openedPanel) return false;
  const heard = whenClosed;
  openedPanel = null;
  whenClosed = undefined;
  panel.hidden = true;
  document.body.classList.remove('reading');
  heard?.();
  return true;
}

export function togglePanel(panel: HTMLElement): void {
  if (!closePanel(panel)) openPanel(panel);
}

/** What the child reads, or would read next, gives way to a round that begins or ends. */
export function setRoundOn(on: boolean): void {
  if (on) closePanel();
  forgetNext();
  isRoundOn = on;
}

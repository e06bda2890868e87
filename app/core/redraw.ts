import type { Markup } from '../../common/html';
import { $$, fill } from './page';

/** Draws a part of the screen anew. Whoever works by keyboard stays on the same button or box, known by its `data-do`. */
export function redraw(part: HTMLElement, content: Markup): void {
  const focused = document.activeElement;
  const pressed = part.contains(focused) ? focused?.getAttribute('data-do') : null;
  fill(part, content);
  if (!pressed) return;
  const buttons = $$(':is(button, input):not(:disabled)', part);
  (buttons.find(button => button.dataset['do'] === pressed) ?? buttons[0])?.focus({ preventScroll: true });
}

import { html, type Markup } from '../../common/html';
import { fill } from '../core/page';

export const MESSAGE_LINE = html`<div class="message" role="status"></div>`;

/** Says how something goes on, in a card's message line. */
export function say(
  line: HTMLElement,
  content: string | Markup,
  tone: 'calm' | 'good' | 'bad' = 'calm',
): void {
  line.className = `message ${tone}`;
  fill(line, html`${content}`);
}

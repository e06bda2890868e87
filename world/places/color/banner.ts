/*
 * Shows the task of a round as a banner with a shrinking time bar, and has the parent page speak
 * it. It can be called again and again during a round: the banner and its bar follow the state
 * each time, while the seed kept in `said` limits the speech to once a task.
 */
import { html, type Markup } from '../../../common/html';
import { clamp } from '../../../common/numbers';
import { pagePart } from '../../core/hud';
import { postToParent } from '../../core/parent';
import { showBanner } from '../../minigames/countdown';
import './banner.css';
import { COLORS } from './levels';
import { type ColorState, ROOM } from './state';

/** The seed of the task that was spoken last. */
let said = 0;

/** The task of the round, big and spoken. */
export function showTask(state: ColorState): void {
  showBanner(taskCard(state));
  const { sub, t2, tt, seed } = state;
  const left = sub === 'show' && tt > 0 ? clamp(t2 / tt, 0, 1) : 0;
  // The bar must be looked up after `showBanner`, which puts it on the page. With 2 of 8 seconds
  // left it is 25% wide.
  pagePart('mgbig').querySelector<HTMLElement>('.bar i')!.style.width = `${100 * left}%`;
  if (sub !== 'show' || seed === said) return;
  // Noted for English tasks too, although `speak` then stays silent.
  said = seed;
  speak(state);
}

const taskCard = ({ text, kind, nums }: ColorState): Markup => html`<div class="task">
  <p class="bt">${text}${kind === 'eng' && html` <small>(по-английски)</small>`}</p>
  ${
    nums &&
    html`<div class="legend">${nums.map(
      (number, i) => html`<span class="chip" style="background: ${COLORS[i]!.hex}">${number}</span>`,
    )}</div>`
  }
  <div class="bar"><i></i></div>
</div>`;

/** English is to be read. */
function speak({ kind, text }: ColorState): void {
  if (kind === 'eng') return;
  // A text such as "Где ответ: 2 + 3?" is spoken as "Где 2 + 3".
  const spoken = kind === 'math' ? text.replace('?', '').replace('Где ответ:', 'Где').trim() : text;
  postToParent({ t: 'speak', text: spoken });
}

export const showGathering = (players: number): void =>
  showBanner(
    html`<div class="task"><p class="bt">ПОДБОР ИГРОКОВ ${Math.min(ROOM, players)}/${ROOM}</p></div>`,
  );

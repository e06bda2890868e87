import { html } from '../../common/html';
import { $, el } from '../core/page';
import { screen } from '../core/screens';

/** In ms; the bar in the styles fills as fast. */
const HOLD = 2000;

/** Keeps small children out: the button must be held. */
export function holdCard(open: () => void): HTMLElement {
  const card = el(html`<section class="card middle lone">
    <span class="gate-icon" aria-hidden="true">🔐</span>
    <h1>Настройки</h1>
    <p>Раздел для родителей. Нажмите и удерживайте кнопку 2 секунды.</p>
    <button class="btn big hold"><i></i><span>Удерживать, чтобы открыть</span></button>
  </section>`);
  const button = $<HTMLButtonElement>('.hold', card)!;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const stop = () => {
    clearTimeout(timer);
    button.classList.remove('held');
  };
  const start = (event: Event) => {
    event.preventDefault();
    stop();
    button.classList.add('held');
    timer = setTimeout(() => {
      // The child may have gone on to another screen meanwhile.
      if (button.isConnected && screen === 'parent') open();
    }, HOLD);
  };
  button.addEventListener('pointerdown', event => {
    // A finger would stay with the button wherever it goes.
    if (button.hasPointerCapture?.(event.pointerId)) button.releasePointerCapture(event.pointerId);
    start(event);
  });
  button.addEventListener('keydown', event => {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    if (event.repeat) event.preventDefault();
    else start(event);
  });
  for (const end of ['pointerup', 'pointerleave', 'pointercancel', 'keyup', 'blur'])
    button.addEventListener(end, stop);
  return card;
}

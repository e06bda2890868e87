import { html, type Markup } from '../../common/html';
import { $, onPress } from '../core/page';
import { openFrame } from './frame';
import { refill } from './refill';

interface ServerView {
  frame: HTMLElement;
  /** Asks the server anew. Only the latest answer counts, and none once the owner has left the view. */
  refresh(): Promise<void>;
}

/** Opens a view of what the game server knows. `ask` gets it, and gives the function that shows it. */
export function openServerView(
  view: 'all' | 'online',
  line: string,
  cards: Markup,
  ask: () => Promise<() => void>,
): ServerView {
  const frame = openFrame(
    view,
    line,
    html`<div class="state" role="status"></div><div class="cards" hidden>${cards}</div>`,
  );
  const state = $('.state', frame)!;
  const body = $('.cards', frame)!;
  refill(state, html`<p class="card note">Спрашиваем сервер…</p>`);

  let asked = 0;
  async function refresh(): Promise<void> {
    const turn = ++asked;
    const isLatest = () => turn === asked && frame.isConnected;
    let show: () => void;
    try {
      show = await ask();
    } catch (error) {
      if (isLatest()) fail((error as Error).message);
      return;
    }
    if (!isLatest()) return;
    show();
    refill(state, html``);
    body.hidden = false;
  }

  function fail(reason: string): void {
    body.hidden = true;
    const failure = html`<section class="card">
      <h2>Не удалось связаться с сервером</h2>
      <p>${reason}</p>
      <button class="btn" data-again>Ещё раз</button>
    </section>`;
    if (refill(state, failure)) onPress(state, '[data-again]', () => void refresh());
  }

  return { frame, refresh };
}

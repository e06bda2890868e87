import { html, type Markup } from '../../common/html';
import { app, el, onPress } from '../core/page';
import { go } from '../core/router';
import type { AdminArgs } from '../core/screens';
import './admin.css';

const VIEWS = [
  ['all', '🌍 Все игроки'],
  ['online', '🟢 Онлайн'],
  ['local', '💻 Этот компьютер'],
] as const;
type View = (typeof VIEWS)[number][0];

/**
 * Opens a view of the console. Its cards stand as long as it is open; only the parts in them that change are drawn
 * anew, so that whatever the owner types stays.
 */
export function openFrame(view: View, line: string, cards: Markup): HTMLElement {
  // The local view knows nothing of the island.
  const views = VIEWS.filter(([id]) => view !== 'local' || id !== 'online');
  const frame = el(html`<div class="admin">
    <header class="stephead"><span class="ic">🛠️</span>
      <div><h1>Админка</h1><p>${line}</p></div>
      <button class="btn soft" data-settings>← Настройки</button></header>
    <nav class="segs">${views.map(
      ([id, label]) =>
        html`<button class="segb ${id === view && 'on'}" data-view="${id}" ${id === view && html`aria-current="page"`}>${label}</button>`,
    )}</nav>
    ${cards}
  </div>`);
  onPress(frame, '[data-settings]', () => go('parent', true));
  onPress(frame, '[data-view]', button => {
    const mode = button.dataset['view'] as View;
    go('admin', mode === 'all' ? undefined : ({ mode } satisfies AdminArgs));
  });
  app().replaceChildren(frame);
  return frame;
}

import { html } from '../../common/html';
import { pl } from '../../common/plural';
import { zoneFacts } from '../../common/zones';
import { fill, onTap, pagePart } from '../core/hud';
import { ME } from '../core/me';
import { WNET } from '../core/net';
import { closePanel, openPanel } from '../core/panels';
import { zone } from '../core/params';

/** Milliseconds. */
const LIST_TIME = 8000;
const MOST_NAMES = 12;

/** Where friends find the room, from their home page on. */
export const WAY_TO_ROOM = {
  '🔑': '«Играть с друзьями» → «С\u00A0друзьями по коду»',
  '📶': '«Играть с друзьями» → «Дома по Wi-Fi»',
} as const;

const HOW_TO_JOIN = {
  '🔑': `Скажи этот код другу: ${WAY_TO_ROOM['🔑']} → «Войти по коду».`,
  '📶': `Друг в этой же сети Wi-Fi: ${WAY_TO_ROOM['📶']} — игра появится в списке (или введи адрес вручную).`,
} as const;

/** The pill that tells where the child plays with others. */
export const ONLINE_BADGE = {
  /** Players in the room, with this child. */
  n: 1,
  full: '',
  /** Which of the shared worlds of the zone this is. */
  code: '',
  /** The code of a room of friends, or an address in the home network. */
  room: '',
  ic: '🔑' as keyof typeof WAY_TO_ROOM,
  /** Hides the list of players. */
  t: 0,
};

const isNarrow = () => innerWidth < 640;
const compactHud = () => (innerWidth > innerHeight && innerHeight <= 540) || isNarrow();

export function startBadge(): void {
  onTap(pagePart('online'), onlineListToggle);
  addEventListener('resize', onlineBadgeRefresh);
  // Other buttons come into the row and leave it.
  new ResizeObserver(onlineBadgeRefresh).observe(pagePart('score'));
  addEventListener('pointerdown', ({ target }) => {
    const isInside = ['online', 'onlinep'].some(id => pagePart(id).contains(target as Node));
    if (!isInside) closePanel(pagePart('onlinep'));
  });
}

export function showBadge(): void {
  pagePart('online').hidden = false;
  onlineBadgeRefresh();
}

/** How many are in the shared world. */
export function onlineCountSet(code: string, players: number): void {
  const n = players || 1;
  const place = zone === 'island' ? 'Общий остров' : `Вместе: ${zoneFacts(zone).title}`;
  Object.assign(ONLINE_BADGE, {
    n,
    code,
    full: `${place} · ${n} ${pl(n, 'игрок', 'игрока', 'игроков')}`,
  });
  showBadge();
}

function onlineBadgeRefresh(): void {
  const { room, ic, full, n, code } = ONLINE_BADGE;
  const badge = pagePart('online');
  if (room) {
    badge.textContent = isNarrow() ? room : `${ic} ${room}`;
    badge.title = ic === '🔑' ? 'Код комнаты — скажи его другу' : 'Адрес для друзей по Wi-Fi';
  } else if (full) {
    badge.textContent = `🌍 ${full}`;
    if (compactHud() || badge.scrollWidth > badge.clientWidth) badge.textContent = `🌍 ${n}`;
    badge.title = code ? `${full} · ${code}` : full;
  }
}

function onlineListToggle(): void {
  const panel = pagePart('onlinep');
  if (closePanel(panel)) return;
  const { room, ic, full, t } = ONLINE_BADGE;
  if (room) navigator.clipboard?.writeText(room).catch(() => undefined);
  const names = [`${ME.name || 'Ты'} (ты)`, ...[...WNET.peers.values()].map(({ name }) => name)];
  const more = names.length - MOST_NAMES;
  fill(
    panel,
    html`
    ${room ? html`<p class="code">${ic} ${room}</p><p>${HOW_TO_JOIN[ic]}</p>` : html`<p><b>🌍 ${full}</b></p>`}
    <ul>
      ${names.slice(0, MOST_NAMES).map(name => html`<li>🧒 ${name.replace(/[<>&]/g, '')}</li>`)}
      ${more > 0 && html`<li>…и ещё ${more}</li>`}
    </ul>`,
  );
  openPanel(panel);
  clearTimeout(t);
  ONLINE_BADGE.t = window.setTimeout(closePanel, LIST_TIME, panel);
}

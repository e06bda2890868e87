/*
 * Builds the box that is seen before a round and refreshes it from the news of each frame.
 * `startLobby` must run first, as it puts in the elements that the rest looks up by class; after
 * that the box is shown, hidden and given new texts. Clicks go out through the callbacks handed
 * over at the start, so a chosen level is marked here only when the news brings it back.
 */
import { html, type Markup } from '../../common/html';
import { zoneFacts } from '../../common/zones';
import { addTo, fill, onTap, pagePart, setText } from '../core/hud';
import { zone } from '../core/params';
import { postToParent } from '../core/parent';
import { ONLINE_BADGE, WAY_TO_ROOM } from '../net/badge';
import type { LevelRow } from './game';
import { goalCard } from './goal_card';

/** What the children see before a round, and what its buttons do. */
export interface Lobby {
  goal?: string | undefined;
  help: Markup;
  /** Stands before the players' names. */
  label?: string;
  start(): void;
  choose(level: number): void;
}

/** What friends need to come too, and where they say it. */
const INVITATIONS = {
  '🔑': ['Код комнаты', `Скажи его другу: ${WAY_TO_ROOM['🔑']}`],
  '📶': ['Адрес для друзей по Wi-Fi', `Друг в этой же сети Wi-Fi: ${WAY_TO_ROOM['📶']}`],
} as const;

/**
 * Looks inside the lobby's box alone, and finds an element only once `startLobby` has added it.
 */
const part = (name: string) => pagePart('camplobby').querySelector<HTMLElement>(`.cl-${name}`)!;

export function startLobby({ goal, help, label = 'Игроки', start, choose }: Lobby): void {
  const { icon, title } = zoneFacts(zone);
  addTo(
    'side',
    html`<section id="camplobby" class="panel gamebox" hidden>
      <h2>${icon} ${title}</h2>
      <div class="gb-body">
        ${goal && goalCard(goal)}
        <div class="cl-lvls" hidden></div>
        <p class="cl-rules">${help}</p>
        <div class="cl-who">
          <p class="cl-code" hidden><span class="cl-what"></span> <b class="cl-room"></b><small class="cl-how"></small></p>
          <span class="cl-plabel">${label}</span> <b class="cl-players"></b>
        </div>
      </div>
      <div class="gb-row">
        <button type="button" class="cl-start big"></button>
        <p class="cl-wait" hidden>Ждём, когда хозяин игры нажмёт «Начать».</p>
        <button type="button" class="cl-isl">🏝️ На остров</button>
      </div>
    </section>`,
  );
  onTap(part('start'), start);
  onTap(part('isl'), toIsland);
  // One listener on the area, because its buttons are replaced whenever the levels change.
  // `closest` also finds the button when something inside it was hit, and gives null for a click
  // in a gap.
  part('lvls').addEventListener('click', ({ target }) => {
    const button = (target as Element).closest('button');
    if (button) choose(Number(button.dataset['lvl']));
  });
}

export function toIsland(): void {
  postToParent({ t: 'zone', zone: 'island' });
}

/** Called every frame; null hides it. Only whoever decides may start and choose. */
export function showLobby(
  news: {
    names: readonly string[];
    decides: boolean;
    levels: readonly LevelRow[];
    startText?: string | undefined;
  } | null,
): void {
  pagePart('camplobby').hidden = news === null;
  // Without news the old texts stay in the hidden box, to be overwritten when it is shown again.
  if (!news) return;
  setText(part('players'), news.names.join(', '));
  setText(part('start'), news.startText ?? 'Начать игру');
  part('start').hidden = !news.decides;
  part('wait').hidden = news.decides;
  const { room, ic } = ONLINE_BADGE;
  const [what, how] = INVITATIONS[ic];
  // While the line is lost, whoever came by the code would meet nobody.
  part('code').hidden = room === '' || pagePart('online').hidden;
  setText(part('what'), `${ic} ${what}:`);
  setText(part('room'), room);
  setText(part('how'), how);
  showLevels(news.levels, news.decides);
}

/**
 * The levels as last filled in. While the text is the same the buttons are kept, so keyboard focus
 * on one of them outlasts the frame.
 */
let shownLevels = '';

function showLevels(rows: readonly LevelRow[], decides: boolean): void {
  const area = part('lvls');
  area.hidden = rows.length === 0;
  const content = html`${rows.map(row => levelRow(row, decides))}`;
  if (content.text === shownLevels) return;
  shownLevels = content.text;
  fill(area, content);
}

/**
 * A button is disabled if its level is locked or the child does not decide. `on` may be left out,
 * and `aria-pressed` needs a word, hence the string 'false'.
 */
const levelRow = ({ title, levels, note }: LevelRow, decides: boolean) => html`
  ${title && html`<b>${title}</b>`}
  <div class="gb-row">
    ${levels.map(
      ({ lvl, label, on, locked }) => html`<button type="button" data-lvl="${lvl}" class="${on && 'on'}"
        aria-pressed="${String(on === true)}" ${(locked || !decides) && 'disabled'}>${label}${locked && ' 🔒'}</button>`,
    )}
  </div>
  ${note && html`<small>${note}</small>`}`;

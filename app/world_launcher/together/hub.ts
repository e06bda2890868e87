import { html, type Markup } from '../../../common/html';
import { type ZoneId, zoneFacts } from '../../../common/zones';
import { API } from '../../core/host';
import { $, $$, app, fill, onPress } from '../../core/page';
import { S, save } from '../../core/profile';
import type { WorldVisitArgs } from '../../core/screens';
import { gameServer } from '../../core/server_link';
import { toast } from '../../core/toast';
import { pubAllowed } from '../availability';
import { gamePicture } from '../game_picture';
import { roomUrl } from '../network_mode';
import { askRoom } from './ask_room';
import { GAMES } from './games';
import './hub.css';
import { enterRoom, launch } from './launch';
import { nearbyMarkup, wireNearby } from './nearby';
import { loadTour, tournamentCard } from './tournament_card';

interface Mode {
  title: string;
  hint: string;
  /** On the button of every game, and what it adds to the visit. */
  button: string;
  visit: WorldVisitArgs;
}

const ALONE_MODE: Mode = {
  title: '🙂 Один',
  hint: 'Играешь сам. В играх помогают боты и зверята.',
  button: '▶ Играть',
  visit: {},
};

const MODES = new Map<NonNullable<typeof S.coopMode>, Mode>([
  ['solo', ALONE_MODE],
  [
    'code',
    {
      title: '🔑 С друзьями по коду',
      hint: 'Нажми на игру — появится код комнаты. Скажи его другу: он выберет «С друзьями по коду» и введёт код ниже. Друг может быть в другом городе.',
      button: '🔑 Создать комнату',
      visit: { online: true },
    },
  ],
]);
// Only the desktop program can host at home.
if (API) {
  MODES.set('wifi', {
    title: '📶 Дома по Wi-Fi',
    hint: 'Друг на другом компьютере в той же домашней сети Wi-Fi увидит твою игру в списке «Игры рядом».',
    button: '📶 Открыть для друзей',
    visit: { host: true },
  });
}

/** A friend's desktop program shows this page to a tablet in the same home network. */
const fromFriend = () =>
  !API &&
  /^https?:$/.test(location.protocol) &&
  /:478\d\d$/.test(location.host) &&
  !location.pathname.startsWith('/play');

/** Where a child chooses with whom to play, and what. */
export function renderCoop(): void {
  const root = fill(
    app(),
    html`<div class="hub">
      <header class="stephead"><span class="ic">🎮</span><div><h1>Игры</h1><p>Выбери, с кем играть, а потом — игру</p></div></header>
      <section class="motiv"><span class="motiv-icon">🏅</span>
        <p><b>Медали для игр зарабатываются заданиями</b> <span>Решай задания в уроках, в играх и на острове. Чем сложнее задание, тем больше медалей. А медали можно потратить в Лавке героев.</span></p>
        <button class="btn soft" data-go="shop">🛍️ В Лавку</button></section>
      ${pubAllowed() && html`${everybodysIsland()}${tournamentCard()}`}
      <section class="card with" aria-labelledby="with-whom">
        <h2 id="with-whom">С кем играть?</h2>
        <div class="segs">${[...MODES].map(([id, { title }]) => html`<button class="segb" data-mode="${id}">${title}</button>`)}</div>
        <p class="mode-hint"></p>
        <div class="mode-way"></div>
        ${fromFriend() && html`<div class="actions"><button class="btn" data-friend="camp">🔥 Подключиться к костру</button><button class="btn" data-friend="island">🏝️ Подключиться к острову</button></div>`}
      </section>
      <div class="hub-games">${[...GAMES].map(gameCard)}</div>
    </div>`,
  );
  onPress(root, '[data-everybody]', () => launch('island', { pub: true }));
  onPress(root, '[data-friend]', button => enterRoom(button.dataset['friend']!, `ws://${location.host}`));
  onPress(root, '[data-mode]', button => {
    S.coopMode = button.dataset['mode'] as typeof S.coopMode;
    save();
    showMode(root);
  });
  onPress(root, '[data-play]', button => launch(button.dataset['play'] as ZoneId, chosenMode().visit));
  showMode(root);
  void loadTour(root);
}

const chosenMode = (): Mode => MODES.get(S.coopMode ?? 'solo') ?? ALONE_MODE;

function showMode(root: HTMLElement): void {
  const mode = chosenMode();
  for (const button of $$('[data-mode]', root)) {
    const chosen = MODES.get(button.dataset['mode'] as 'solo') === mode;
    button.classList.toggle('on', chosen);
    button.ariaPressed = String(chosen);
  }
  $('.mode-hint', root)!.textContent = mode.hint;
  for (const button of $$('[data-play]', root)) {
    button.textContent = mode.button;
    button.classList.toggle('gold', !mode.visit.host);
  }
  const way = $('.mode-way', root)!;
  if (mode.visit.online) wireCode(fill(way, codeForm()));
  else if (mode.visit.host) wireNearby(fill(way, nearbyMarkup()));
  else way.replaceChildren();
}

const codeForm = () => html`<form class="code-form">
  <input name="code" aria-label="Код от друга" placeholder="Код от друга, например СОВА-42" autocomplete="off" autocapitalize="characters" spellcheck="false" maxlength="32">
  <button class="btn">Войти по коду</button>
</form>`;

function wireCode(way: HTMLElement): void {
  const form = $<HTMLFormElement>('form', way)!;
  const button = $<HTMLButtonElement>('button', form)!;
  form.addEventListener('submit', async event => {
    event.preventDefault();
    if (button.disabled) return;
    button.disabled = true;
    button.textContent = 'Ищем комнату…';
    await joinOnline($<HTMLInputElement>('input', form)!.value, () => form.isConnected);
    button.disabled = false;
    button.textContent = 'Войти по коду';
  });
}

/** Finds the room of a code and goes there, if the child still waits for it. */
async function joinOnline(typed: string, waits: () => boolean): Promise<void> {
  const code = typed.trim().toUpperCase().replace(/\s+/g, '-');
  if (!code) return toast('Введите код комнаты');
  const room = await askRoom(code);
  if (!waits()) return;
  if ('refusal' in room) toast(room.refusal);
  else enterRoom(room.game, roomUrl(gameServer(), room.code), `комната ${room.code}`);
}

const everybodysIsland = () => html`<section class="card everybody">
  ${gamePicture('island')}
  <div>
    <h2>🌍 Остров героев онлайн — все, кто сейчас в игре</h2>
    ${story(
      'Бегайте вместе по острову и всем локациям — Зимнему лесу, Космической станции и Гимнастическому залу. Стройте дом на своём участке в Посёлке героев. Игры там — командой: зайди в арку, и соберётся команда из тех, кто онлайн. Каждый час с 8 до 22 прилетает 👹 босс — побеждайте его вместе! Переписки нет, только готовые фразы 💬.',
    )}
    <button class="btn gold" data-everybody>🌍 На общий остров</button>
  </div>
</section>`;

function gameCard([id, blurb]: [ZoneId, string]): Markup {
  const { icon, title } = zoneFacts(id);
  return html`<article class="hub-game">
    ${gamePicture(id)}
    <h3>${icon} ${title}</h3>
    ${story(blurb)}
    <button class="btn" data-play="${id}"></button>
  </article>`;
}

/** The first sentence lets a child choose; the rest is there for who wants to know more. */
function story(text: string): Markup {
  const first = /^.+?[.!…](?= )/.exec(text)?.[0] ?? text;
  const rest = text.slice(first.length).trim();
  if (!rest) return html`<p class="story">${first}</p>`;
  return html`<details class="story"><summary>${first} <span>Подробнее</span></summary>${rest}</details>`;
}

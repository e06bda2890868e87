/*
 * Shows the campfire game and passes the child's presses to the host. renderCoopGame lays out all
 * the parts once; coopUpdate then goes over them with each new state and does nothing while the
 * state or the layout is lacking. Nothing is worked out ahead: feeding only sends a message, and
 * the fire and wood on the page change when a later state says so.
 */
import { html, type Markup } from '../../common/html';
import { medalOf } from '../../common/medal';
import { confetti } from '../core/motion';
import { $, app, fill, onPress } from '../core/page';
import { sWin, tone } from '../core/tones';
import './campfire.css';
import { NET, netSend } from './connection';
import { LOG_SVG } from './log_picture';
import { campQuestion } from './questions';
import { camperPicture, sceneMarkup, updateScene } from './scene';
import { type Camper, FIRE, type FireState, isRunning } from './state';

const leave = html`<button class="btn soft" data-go="coop">Выйти</button>`;

/** The campfire game: the host's computer runs it, this page shows it and asks the questions. */
export function renderCoopGame(): void {
  const root = fill(
    app(),
    html`<div class="camp">
      <div class="clearing">
        ${sceneMarkup()}
        <div class="actions"><button class="btn gold feed">🔥 Подкинуть дрова <b>(${LOG_SVG} <span></span>)</b></button>${leave}</div>
        <div class="camp-log" aria-live="polite"></div>
      </div>
      <div class="camp-question"></div>
      <section class="card middle camp-lobby" hidden></section>
      <section class="card middle camp-result" hidden></section>
    </div>`,
  );
  onPress(root, '.feed', () => {
    netSend({ t: 'feed' });
    tone([300, 420], 0.08);
  });
  coopUpdate();
}

/** Draws the newest state. An open question stays as it is. */
export function coopUpdate(): void {
  const state = NET?.state;
  const root = $('.camp');
  if (!state || !root) return;
  const { phase, night, fire, wood, players, log } = state;
  updateScene(root, state);

  const over = phase === 'win' || phase === 'lose';
  const lobby = $('.camp-lobby', root)!;
  const questions = $('.camp-question', root)!;
  const result = $('.camp-result', root)!;
  lobby.hidden = phase !== 'lobby';
  root.classList.toggle('running', isRunning(state));
  result.hidden = !over;

  const feed = $<HTMLButtonElement>('.feed', root)!;
  // With one log and the fire at 99 the button works; at 100, or without wood, it is shut.
  feed.disabled = wood === 0 || fire >= 100;
  $('span', feed)!.textContent = String(wood);
  rebuild($('.camp-log', root)!, log.join('\n'), () => html`${log.map(line => html`<p>${line}</p>`)}`);

  const heroes = Object.entries(players).map(([id, { hero }]) => [id, hero]);
  // Only ids and heroes decide about a redraw, so the passing time doesn't rebuild the pictures.
  // Out of the lobby the text is empty, which clears the element.
  rebuild(lobby, lobby.hidden ? '' : JSON.stringify(heroes), () => lobbyMarkup(state));
  // The card is looked for first, or each state would replace the question the child is busy with.
  // After an answer campQuestion goes on by itself.
  if (isRunning(state) && !$('.qcard', questions)) campQuestion();
  if (over) questions.replaceChildren();
  // The end is told again and again, but phase and night stay the same, so the confetti comes
  // once. A new game empties the text, and the same outcome can then be celebrated anew.
  rebuild(result, over ? `${phase} ${night}` : '', () => {
    if (phase === 'win') {
      confetti();
      sWin();
    }
    return resultMarkup(state);
  });
}

/** Fills an element only when what it shows has changed: states come several times a second. */
function rebuild(element: HTMLElement, shown: string, content: () => Markup): void {
  // An element never filled counts as showing the empty text. What is passed as shown has to cover
  // everything whose change should be drawn.
  if ((element.dataset['shown'] ?? '') === shown) return;
  element.dataset['shown'] = shown;
  // The content is made only here, after the comparison, so side effects inside it, like the
  // winning tune, don't repeat.
  if (shown) fill(element, content());
  else element.replaceChildren();
}

function lobbyMarkup({ players }: FireState): Markup {
  const campers = Object.values(players);
  return html`<h2>Игроки у костра: ${campers.length}</h2>
    <div class="chips">${campers.map(camper => html`<span class="chip">${camperPicture(camper, 34)} ${camper.name}</span>`)}</div>
    <p>Ждём, когда хозяин игры нажмёт «Начать».</p>${leave}`;
}

function resultMarkup({ phase, night, players }: FireState): Markup {
  const heading =
    phase === 'win'
      ? `🏆 Команда продержалась ${FIRE.NIGHTS} ночей!`
      : `Костёр погас на ${night > 1 ? `${night}-й` : 'первой'} ночи`;
  // Object.entries gives a new array, so sorting leaves the state alone. Campers with equal stars
  // keep their order.
  const best = Object.entries(players).sort(([, a], [, b]) => b.stars - a.stars);
  return html`<h2>${heading}</h2>
    <ol class="camp-best">${best.map(resultRow)}</ol>
    <p>Хозяин может начать новую игру</p>${leave}`;
}

/**
 * Places go by position, so two campers with equal stars still get different ones. The child's own
 * row is found by the id the connection was opened with.
 */
const resultRow = (
  [id, camper]: [string, Camper],
  i: number,
) => html`<li ${id === NET?.id && html`class="me"`}>
  <span class="place">${medalOf(i + 1) ?? i + 1}</span>${camperPicture(camper, 40)}
  <span><b>${camper.name}</b><small>${LOG_SVG} ${camper.wood} · 🐺 ${camper.wolves} · ошибок ${camper.miss}</small></span>
  <b>${camper.stars} ⭐</b>
</li>`;

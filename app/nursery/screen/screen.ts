/*
 * Draws the nursery page: the streak strip, the tabs and the body of the open tab. renderNursery
 * first brings the record up to the present day, hatches the first egg if one is due, and then
 * draws; a new pet is selected and announced over the finished page. Switching tabs and claiming
 * the streak go through renderNursery again, so the page is built anew from the record.
 */
import { html, type Markup } from '../../../common/html';
import { pl } from '../../../common/plural';
import { $, app, fill, onPress } from '../../core/page';
import { awaitsFirstEgg } from '../arrivals';
import { nuD } from '../days';
import { NU_STREAK, streakPlace, streakReward } from '../goals';
import { claimStreak, hatch, nuS, openNursery } from '../nursery';
import type { NurseryPet } from '../record';
import { nuBoard } from './board_tab';
import { showHatched } from './moments';
import './nursery.css';
import { nuPets, selectPet } from './pets_tab';
import { nuShop } from './shop_tab';

const TABS = [
  ['pets', '🐾 Мои питомцы'],
  ['board', '📋 Доска заданий'],
  ['shop', '🥚 Яйца и редкие'],
] as const;

/** The open tab; it stays open when the child comes back. */
let NU_TAB: (typeof TABS)[number][0] = 'pets';

/** The nursery without 3D. */
export function renderNursery(tab?: string): void {
  // An unknown or missing name keeps the tab that is open.
  NU_TAB = TABS.find(([id]) => id === tab)?.[0] ?? NU_TAB;
  openNursery();
  const first = awaitsFirstEgg(nuS()) ? hatch() : null;
  if (first) show(first);
  else draw();
  if (first) showHatched(first);
}

/**
 * Handed to the shop tab as well, so it switches to the pets itself before drawing.
 */
function show(pet: NurseryPet): void {
  selectPet(pet.u);
  NU_TAB = 'pets';
  draw();
  // The slot exists, for the pets tab was just drawn with this pet selected.
  $('.nu-slot.on')!.scrollIntoView?.({ block: 'nearest' });
}

function draw(): void {
  const root = fill(
    app(),
    html`<div class="nursery">
      <header class="stephead"><span class="ic">🌈</span><div><h1>Питомник</h1>
        <p>Ухаживай за питомцами каждый день — и они растут, дарят подарки и становятся легендарными</p></div></header>
      ${streakStrip()}
      <nav class="segs nu-tabs" aria-label="Питомник">${TABS.map(
        ([id, name]) =>
          html`<button class="segb ${id === NU_TAB && 'on'}" data-tab="${id}" aria-pressed="${String(id === NU_TAB)}">${name}</button>`,
      )}</nav>
      <div class="nu-body"></div>
    </div>`,
  );
  const body = $('.nu-body', root)!;
  if (NU_TAB === 'pets') nuPets(body);
  else if (NU_TAB === 'board') nuBoard(body);
  else nuShop(body, show);
  onPress(root, '[data-tab]', button => {
    renderNursery(button.dataset['tab']);
    // The pressed button went with the old page, so the focus moves to its successor.
    $(`[data-tab="${NU_TAB}"]`)?.focus({ preventScroll: true });
  });
  onPress(root, '.nu-claim', () => {
    if (claimStreak()) renderNursery();
  });
}

function streakStrip(): Markup {
  const nu = nuS();
  const { n, freeze } = nu.streak;
  const today = streakPlace(nu);
  // With today at 2, places 0 and 1 are lit, 2 is lit as today and the rest stay plain.
  const look = (i: number) => (i === today ? 'lit today' : i < today ? 'lit' : '');
  return html`<section class="card nu-streak">
    <b class="nu-days">🔥 Серия: ${n} ${pl(n, 'день', 'дня', 'дней')}</b>
    <ol>${NU_STREAK.map((medals, i) => html`<li class="${look(i)}" title="${medals} медалей">${i + 1}</li>`)}</ol>
    ${
      nuD(nu, new Date()).sclaim
        ? html`<span class="nu-taken">Награда дня получена</span>`
        : html`<button class="btn gold nu-claim">Забрать ${streakReward(nu)} 🏅</button>`
    }
    <small>Если пропустишь день, серия не пропадёт: раз в неделю есть «заморозка» ❄️${!freeze && ' (уже использована)'}</small>
  </section>`;
}

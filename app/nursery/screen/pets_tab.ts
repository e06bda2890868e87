/*
 * Draws the scene of pets with the care card of the selected one, and handles feeding, play and
 * gifts. The selection is kept as an id in NU_SEL, and nuPets draws the whole tab from the record,
 * falling back to the first pet. A care button looks the pet up again and lets the nursery's rules
 * change it before the tab is redrawn; growth then opens nuEvo, while other care makes the pet
 * hop.
 */
import { isNight } from '../../../common/dates';
import { html, type Markup } from '../../../common/html';
import { RM } from '../../core/motion';
import { $, $$, el, onPress } from '../../core/page';
import { redraw } from '../../core/redraw';
import { whileShown } from '../../quiz/while_shown';
import { feed, feedStar, isFull, missMeal, nuS, petOf, play, takeGift } from '../nursery';
import { giftReady, growthLeft, lineOf, MOST_PLAYS, nuCared, nuIsPrem, shownPets, stageName } from '../pets';
import type { NurseryPet } from '../record';
import { nuFeed } from './feeding';
import { nuEvo } from './moments';
import { nuPetHTML } from './portrait';

/** The id of the selected pet. */
let NU_SEL: string | null = null;

/**
 * Just stores the id; the caller draws afterwards.
 */
export function selectPet(u: string): void {
  NU_SEL = u;
}

export function nuPets(tab: HTMLElement): void {
  const pets = shownPets(nuS());
  const chosen = pets.find(({ u }) => u === NU_SEL) ?? pets[0];
  if (!chosen) {
    return redraw(
      tab,
      html`<p class="card middle">Питомцев пока нет. Загляни во вкладку «Яйца и редкие»!</p>`,
    );
  }
  const { u } = chosen;
  NU_SEL = u;
  const now = new Date();
  // Read before redraw, while the old scene still stands.
  const scrolled = $('.nu-scene', tab)?.scrollLeft ?? 0;
  redraw(
    tab,
    html`<div class="nu-home">
      <div class="nu-scene ${isNight(now) && 'night'}">${pets.map(pet => slot(pet, pet === chosen, now))}</div>
      ${careCard(chosen, now)}
    </div>`,
  );
  const scene = $('.nu-scene', tab)!;
  // For a slot at 500, 100 wide, in an unscrolled scene 400 wide, the scroll becomes min(500,
  // max(0, 200)) = 200, and the slot ends at the right edge.
  const { offsetLeft, offsetWidth } = $('.nu-slot.on', scene)!;
  // Only as far as the chosen pet needs.
  scene.scrollLeft = Math.min(offsetLeft, Math.max(scrolled, offsetLeft + offsetWidth - scene.clientWidth));
  watchChild(scene);

  onPress(tab, '.nu-slot', button => {
    selectPet(button.dataset['u']!);
    nuPets(tab);
  });
  // Another window may have changed its record since this was drawn.
  const petNow = () => petOf(u) ?? chosen;
  onPress(tab, '[data-do="feed"]', () => {
    if (isFull(petNow())) return;
    nuFeed(isEarned => {
      // Looked up without the fallback: the questions take time, and a pet that has left the
      // record meanwhile must not be fed.
      const pet = petOf(u);
      if (pet && isEarned) return nuFed(tab, pet, feed(pet, false));
      missMeal();
      nuPets(tab);
    });
  });
  onPress(tab, '[data-do="star"]', () => {
    const pet = petNow();
    const grew = feedStar(pet);
    // False still means fed, without growth; null means there was no star food.
    if (grew !== null) nuFed(tab, pet, grew);
  });
  onPress(tab, '[data-do="play"]', () => nuPlay(tab, petNow()));
  onPress(tab, '[data-do="gift"]', () => {
    if (takeGift(petNow())) nuPets(tab);
  });
}

function slot(pet: NurseryPet, isOn: boolean, now: Date): Markup {
  const marks = [isOn && 'on', nuCared(pet) && 'cared'].filter(Boolean).join(' ');
  const hasGift = giftReady(pet, now);
  return html`<button class="nu-slot ${marks}" data-u="${pet.u}" data-do="${pet.u}" aria-pressed="${String(isOn)}">
    ${hasGift && html`<span class="nu-gift" role="img" aria-label="Есть подарок">🎁</span>`}
    ${nuPetHTML(pet)}<b>${lineOf(pet).n}</b></button>`;
}

/**
 * A record may lack food or joy; 60 is shown then.
 */
function careCard(pet: NurseryPet, now: Date): Markup {
  const { ic, n, trait } = lineOf(pet);
  const { star } = nuS();
  const isCared = nuCared(pet);
  return html`<section class="card nu-care">
    <header><h2>${ic} ${n}</h2><span class="nu-stage">${nuIsPrem(pet) ? '🌈 Редкий' : stageName(pet)}</span></header>
    <p class="note">${trait}</p>
    ${need('🍎 Сытость', pet.food ?? 60, '#e0503c')}
    ${need('💛 Радость', pet.joy ?? 60, '#ffc93c')}
    <p class="nu-next">${nuNext(pet)}</p>
    <div class="nu-acts">
      <button class="btn" data-do="feed">🍽️ Покормить (3 задания)</button>
      ${star > 0 && html`<button class="btn soft" data-do="star">✨ Звёздный корм ×${star}</button>`}
      <button class="btn soft" data-do="play">🎾 Поиграть (${Math.max(0, MOST_PLAYS - pet.pl)})</button>
      ${giftReady(pet, now) && html`<button class="btn gold" data-do="gift">🎁 Забрать подарок</button>`}
    </div>
    <p class="note">Сегодня: кормили ${pet.fed} · играли ${pet.pl}${
      isCared ? ' · 💚 заботу засчитали' : ' · нужно покормить и поиграть, чтобы засчитался день'
    }</p>
  </section>`;
}

const need = (name: string, percent: number, color: string): Markup =>
  html`<div class="nu-need"><span>${name}</span><b>${percent}%</b>
    <div class="bar"><i style="width: ${percent}%; background: ${color}"></i></div></div>`;

function nuNext(pet: NurseryPet): string {
  const needs = growthLeft(pet);
  if (!needs) return '⭐ Взрослый — максимум!';
  const { xp, days } = needs;
  const stage = pet.st === 0 ? 'подростка' : 'взрослого';
  // Capped for show: with 95 xp and 2 days at stage 0 it reads 80/80 and 2/3, so one can be full
  // while the other still holds growth back.
  return `⭐ До ${stage}: опыт ${Math.min(pet.xp, xp)}/${xp}, дней заботы ${Math.min(pet.days, days)}/${days}`;
}

function nuFed(tab: HTMLElement, pet: NurseryPet, grew: boolean): void {
  // Drawn first, so that the hop lands on the slot now shown and the dialog opens over the grown
  // pet.
  nuPets(tab);
  if (grew) nuEvo(pet);
  else rejoice(tab, ['😋', '💛', '🍽️']);
}

/**
 * Here the joy comes before the drawing: the play is already saved, and the card catches up after
 * 500 or 700 ms. A press in between still meets the daily limit in play.
 */
function nuPlay(tab: HTMLElement, pet: NurseryPet): void {
  const played = play(pet);
  if (!played) return;
  rejoice(tab, ['💛', '💖', '🎾', '✨']);
  const shown = tab.firstElementChild!;
  whileShown(shown, played.up ? 500 : 700, () => {
    nuPets(tab);
    if (played.up) nuEvo(pet);
  });
}

/** The selected pet hops, and joy rises from it. */
function rejoice(tab: HTMLElement, signs: readonly string[]): void {
  const pet = $('.nu-slot.on', tab)!;
  pet.classList.remove('glad');
  // Reading the width forces a layout between removing and adding the class, so the hop starts
  // over even if the class was still set.
  void pet.offsetWidth;
  pet.classList.add('glad');
  if (RM) return;
  for (const [i, sign] of signs.entries()) whileShown(pet, 120 * i, () => nuFloat(pet, sign));
}

function nuFloat(pet: HTMLElement, sign: string): void {
  const float = el(html`<span class="nu-float" aria-hidden="true">${sign}</span>`);
  float.style.left = `${20 + Math.random() * 60}%`;
  pet.append(float);
  // Without this the signs would pile up in the slot.
  setTimeout(() => float.remove(), 1400);
}

/** Every pet turns to where the child's finger or mouse is. Their pictures look to the left. */
function watchChild(scene: HTMLElement): void {
  const look = ({ clientX }: PointerEvent) => {
    for (const pet of $$('.nupet', scene)) {
      const { left, width } = pet.getBoundingClientRect();
      // Right before the finger a pet stays as it is.
      if (Math.abs(clientX - left - width / 2) < width / 4) continue;
      // For a picture from 100 to 180 the middle is 140: a pointer at 170 turns it, one at 110
      // turns it back, and between 120 and 160 nothing changes.
      pet.classList.toggle('turned', clientX > left + width / 2);
    }
  };
  scene.addEventListener('pointermove', look);
  // A tap may come without a move before it.
  scene.addEventListener('pointerdown', look);
}

/*
 * Shows the food in the backpack as a row of buttons and holds the ways in which pieces come in,
 * are used up and are eaten. Adding and taking write the counts in C3 first and then call invShow,
 * which rebuilds the whole row together with its tap handlers. startBackpack has to run before
 * that, because it creates the row that invShow fills.
 */
import { html } from '../../common/html';
import { addBefore, addTo, fill, onTap, pagePart, showMsg } from '../core/hud';
import { place } from '../core/place';
import { P } from '../core/player';
import { sfx } from '../core/sfx';
import { sparkBurst } from '../drawing/sparks';
import { FOODS, type FoodId, type Pieces } from './foods';
import './panel.css';
import { C3, countOf } from './record';

const MOST = 20;
/** Whoever is so full keeps the food. */
const FULL = 98;

const FOLD_KEY = 'lorvi-inv-fold';
/** Holds where the page has no store. */
let isFolded = false;

/** For places where food is found. */
export function startBackpack(): void {
  // Access to localStorage can throw, for example where the browser blocks it. The row then starts
  // unfolded.
  try {
    isFolded = localStorage.getItem(FOLD_KEY) === '1';
  } catch {}
  const row = html`<div id="inv"></div>`;
  // Food that is eaten lies at hand, with the tools.
  if (place.campfire) addBefore('gearbar', row);
  else addTo('notes', row);
  invShow();
}

function fold(on: boolean): void {
  isFolded = on;
  try {
    localStorage.setItem(FOLD_KEY, on ? '1' : '0');
  } catch {}
  invShow();
}

/** To be called after every change of what is in the backpack. */
export function invShow(): void {
  // A food that is used up keeps its key with a count of 0. It is left out here, and comes back at
  // its old place in the row.
  const foods = (Object.keys(C3.inv) as FoodId[]).filter(countOf);
  const all = foods.reduce((sum, food) => sum + countOf(food), 0);
  const row = pagePart('inv');
  // Read before the contents are replaced and put back afterwards, so that the row doesn't jump
  // while the child is scrolling through it.
  const { scrollLeft } = row;
  fill(
    row,
    html`<button type="button" title="${isFolded ? 'Открыть рюкзак' : 'Свернуть рюкзак'}"
        aria-expanded="${String(!isFolded)}">🎒${isFolded && all > 0 && html`<b>${all}</b>`}</button>
      ${!isFolded && foods.map(foodButton)}
      ${!isFolded && all === 0 && html`<span>пусто — собирай ягоды, яблоки, грибы</span>`}`,
  );
  row.scrollLeft = scrollLeft;
  // The bag is the first button and the others follow in the order of `foods`, so piece number i
  // belongs to foods[i]. Another button in the row would shift this.
  const [bag, ...pieces] = row.querySelectorAll<HTMLElement>('button');
  onTap(bag!, () => fold(!isFolded));
  for (const [i, button] of pieces.entries()) onTap(button, () => eatFood(foods[i]!));
}

function foodButton(food: FoodId) {
  const { icon, n, eat } = FOODS[food];
  const use = eat > 0 ? `съесть (+${eat})` : 'сначала приготовь';
  return html`<button type="button" data-food="${food}" title="${n} — ${use}">${icon}<b>${countOf(food)}</b></button>`;
}

/** What is too much for the backpack is lost. */
export function invAdd(food: FoodId, count: number): void {
  // With 19 berries in the bag, two more make 20 and one is lost.
  C3.inv[food] = Math.min(MOST, countOf(food) + count);
  invShow();
  // While the row is folded there is no button for the food, and nothing is scrolled.
  pagePart('inv')
    .querySelector(`[data-food=${food}]`)
    ?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
}

/**
 * Doesn't check the amounts. cookRecipe and eatFood first make sure that enough is there;
 * otherwise a count would fall below zero.
 */
export function invTake(pieces: Pieces): void {
  for (const [food, count] of Object.entries(pieces) as [FoodId, number][])
    C3.inv[food] = countOf(food) - count;
  invShow();
}

export function eatFood(food: FoodId): void {
  if (!Object.hasOwn(FOODS, food) || countOf(food) === 0) return;
  if (!place.campfire) return showMsg('Фрукты можно обменять у совы 🦉 на медали: 5 фруктов — 1 медаль.', 3);
  const { eat, icon } = FOODS[food];
  if (eat === 0) return showMsg('Сырые грибы есть нельзя! Свари грибной суп на кухне 🍲', 3);
  // At 97 a pie of 60 is still eaten and fills up to 100 only; from 98 on the piece stays in the
  // bag.
  if (C3.hunger >= FULL) return showMsg('Ты сыт! Оставь на потом.', 1.5);
  C3.hunger = Math.min(100, C3.hunger + eat);
  invTake({ [food]: 1 });
  sfx('munch');
  sparkBurst({ x: P.pos.x, y: P.pos.y + 1.8, z: P.pos.z }, '#FFC93C');
  showMsg(`Ням! ${icon} +${eat} сытости`, 2);
}

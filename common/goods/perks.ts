/*
 * Lists what a hero can learn, together with one boost that runs out, and raises the prices to
 * what the shop asks. `perks` fixes the ids as types and lets `priced` apply the factor once, at
 * load. PerkId is then drawn from the list without the boost, so the type covers lasting perks
 * alone while PERKS holds both sorts.
 */
import { priced } from './price';

export interface Perk<Id extends string = string> {
  id: Id;
  n: string;
  d: string;
  /**
   * After the factor in PERKS: 'speed' is written with 150 and costs 3000, 'goldkart' with 30000
   * and costs 600000.
   */
  p: number;
  ic: string;
  prem?: true;
  /** It works for a day and can be bought again. */
  boost?: true;
}

/**
 * Infers the ids before `priced` sees the rows. If they widened to string, the Exclude in PerkId
 * would have nothing to take out.
 */
const perks = <Id extends string>(rows: readonly Perk<Id>[]) => priced(rows);

/** What a hero can learn. Ids are stored in profiles and never change. */
export const PERKS = perks([
  { id: 'speed', ic: '⚡', n: 'Кроссовки скорости', p: 150, d: 'Бегаешь на треть быстрее' },
  { id: 'double', ic: '🦘', n: 'Двойной прыжок', p: 250, d: 'Можно подпрыгнуть ещё раз в воздухе' },
  { id: 'glider', ic: '🪂', n: 'Планер', p: 300, d: 'Держи Пробел в воздухе — паришь' },
  { id: 'magnet', ic: '🧲', n: 'Магнит для кристаллов', p: 200, d: 'Кристаллы сами подлетают ближе' },
  { id: 'baseplus', ic: '🏠', n: 'Большая база', p: 200, d: 'На базе помещается 10 чудиков вместо 8' },
  { id: 'basex1', ic: '🏘️', n: 'База: +2 места', p: 300, d: 'Ещё 2 места для чудиков на твоей базе' },
  { id: 'basex2', ic: '🏘️', n: 'База: ещё +2', p: 600, d: 'Ещё 2 места для чудиков' },
  { id: 'basex3', ic: '🏘️', n: 'База: ещё +2 (3)', p: 1200, d: 'Ещё 2 места для чудиков' },
  { id: 'basex4', ic: '🏰', n: 'База: ещё +2 (4)', p: 2400, d: 'Ещё 2 места для чудиков. Всего до 18!' },
  { id: 'trail', ic: '✨', n: 'Светящийся след', p: 120, d: 'За героем тянутся искры' },
  {
    id: 'goldkart',
    ic: '🏎️',
    n: 'Золотой карт',
    p: 30000,
    prem: true,
    d: 'В Гоночном парке твой карт, самокат и доска — золотые, на 10% быстрее, и на старте уже есть 1 турбо 🚀',
  },
  {
    id: 'portal',
    ic: '🌀',
    n: 'Личный портал',
    p: 20000,
    prem: true,
    d: 'Кнопка 🌀 в 3D-мире: мгновенно в любую локацию, на свой участок или к другу рядом',
  },
  {
    id: 'legend',
    ic: '👑',
    n: 'Звание «Легенда Тилиморы»',
    p: 20000,
    prem: true,
    d: 'Золотое имя с короной над героем, 👑 в рейтинге и особая фраза «Я — Легенда!» на общем острове',
  },
  {
    id: 'x2',
    ic: '💰',
    n: '×2 доход на сутки',
    p: 100,
    boost: true,
    d: 'Чудики приносят вдвое больше 24 часа',
  },
]);
/**
 * The boost is named by hand, not found by its `boost` mark. A second boost would count as a
 * lasting perk until it is added here, and so would this one under a new id, because Exclude
 * ignores names that do not occur.
 */
export type PerkId = Exclude<(typeof PERKS)[number]['id'], 'x2'>;

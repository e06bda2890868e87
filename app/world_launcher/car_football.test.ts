// @vitest-environment happy-dom
import { beforeEach, expect, test } from 'vitest';
import { defaults, openRecord, S } from '../core/profile';
import { CAR_FOOTBALL_NEWS, cbInfo } from './car_football';

const { cbResult, cbSave, cbTut } = CAR_FOOTBALL_NEWS;
const toasts = () => [...document.querySelectorAll('.toast')].map(({ textContent }) => textContent).join('|');
/**
 * The score is fixed at 3:1; the child's own goals are given apart from it.
 */
const match = (win: number, goals: number, lvl: number) =>
  cbResult({ t: 'cbResult', win, goals, me: 3, op: 1, lvl, mode: 2 });

beforeEach(() => {
  document.body.innerHTML = '<main id="app"></main>';
  openRecord(defaults());
});

// Medals by result plus 3 for each of at most five goals: 45 + 15 = 60 for strong bots, 30 for
// strength 0, which counts as 2, 8 for a draw, and 5 + 6 = 11 for a defeat.
test.each([
  ['a win against strong bots, five goals paid', 1, 7, 3, 60],
  ['a win where nobody told the strength', 1, 0, 0, 30],
  ['a draw', 0.5, 0, 2, 8],
  ['a defeat with two goals', 0, 2, 1, 11],
])('%s', (_, win, goals, lvl, medals) => {
  match(win, goals, lvl);
  expect(S.carrots).toBe(medals);
  expect(S.cb).toMatchObject({ goals, wins: Math.trunc(win) });
  expect(toasts()).toContain(`⚽ Матч 3:1 — +${medals} медалей`);
});

test('a day pays 300 medals; later matches still count', () => {
  // Each win is worth 45 + 15 = 60, so five reach the limit of 300 and the last two bring no
  // medals.
  for (let i = 0; i < 7; i++) match(1, 5, 3);
  expect([S.carrots, S.cb?.wins, S.cb?.goals]).toEqual([300, 7, 35]);
  expect(toasts()).toContain('⚽ Сегодня медали за футбол уже все получены (до 300 в день)');
});

test('the school pays once, and the garage changes only what is chosen there', () => {
  cbTut();
  cbTut();
  expect(S.carrots).toBe(30);
  match(1, 2, 1);
  cbSave({ t: 'cbSave', cb: { car: 'mini', col: '#FFFFFF', trail: 'ice', lvl: 3 } });
  // Sends the mode alone: the car chosen before, the win, the goals and the finished school must
  // all survive.
  cbSave({ t: 'cbSave', cb: { mode: 1 } });
  expect(cbInfo()).toEqual({
    car: 'mini',
    col: '#FFFFFF',
    trail: 'ice',
    lvl: 3,
    mode: 1,
    wins: 1,
    goals: 2,
    tut: 1,
  });
});

/*
 * Checks when ensureDay keeps the stored plan and when it makes a new one. Each case puts a plan
 * into the profile under a fixed clock and compares what comes back.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { BOOKS } from '../content/reading/books';
import { type DayPlan, defaults, openRecord, S } from '../core/profile';
import { ensureDay } from './day_plan';

const LAST = BOOKS.story.items.length - 1;
const today: DayPlan = { date: '2026-09-10', step: 4, book: 'story', chapter: 3, done: false };

beforeEach(() => {
  // Five minutes past local midnight: in a zone well ahead of UTC, a date taken in UTC would still
  // be the 9th.
  vi.useFakeTimers({ now: new Date(2026, 8, 10, 0, 5) });
  openRecord({ ...defaults(), age: 8, chapter: 5 }, null);
});

test.each<[string, object | null, Partial<DayPlan>]>([
  ['no plan', null, { step: 0, book: 'story', chapter: 5, done: false }],
  ['a plan of yesterday, finished or not', { ...today, date: '2026-09-09' }, { step: 0, chapter: 5 }],
  ['a plan of today', today, today],
  ['a plan without a book', { ...today, book: undefined }, today],
  ['a plan with a text that is not there', { ...today, chapter: 99 }, { step: 0, chapter: 5 }],
])('%s', (_what, stored, plan) => {
  S.today = stored as DayPlan | null;
  expect(ensureDay()).toMatchObject({ date: '2026-09-10', ...plan });
  // A second call must return the stored object itself, since callers change the plan in place.
  expect(ensureDay()).toBe(S.today);
});

test('good readers get the encyclopedia; a book begins again after its end', () => {
  // One past the last index, taken modulo the number of items, is 0.
  S.chapter = LAST + 1;
  expect(ensureDay().chapter).toBe(0);
  // The plan made above is valid for today and would be kept, so it is cleared first.
  Object.assign(S, { today: null, age: 10, enc: { next: 2, count: 2 } });
  expect(ensureDay()).toMatchObject({ book: 'enc', chapter: 2 });
});

// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { defaults, openRecord, type ProfileState, S } from '../core/profile';
import { AWARDS, checkAwards } from './awards';

// Month 8 is September, so the clock stands at noon on 30 September 2026, the day from which the
// dates below count back.
beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 8, 30, 12) });
  document.body.replaceChildren();
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Opens a fresh record with the given fields, runs the check and passes the 400 ms after which the
 * toast appears.
 */
const check = (record: Partial<ProfileState>) => {
  openRecord({ ...defaults(), hero: 'cosmo', ...record }, null);
  checkAwards();
  vi.advanceTimersByTime(400);
  return S.awards;
};
/**
 * days(3) gives the 30th, 29th and 28th, a streak that ends today. The month limits n to 30.
 */
const days = (n: number) => Array.from({ length: n }, (_, i) => `2026-09-${String(30 - i).padStart(2, '0')}`);
/**
 * The 99 wrong answers are there to show that only right ones count.
 */
const right = (lit: number, math: number, eng: number) => ({
  lit: { ok: lit, bad: 99 },
  math: { ok: math, bad: 0 },
  eng: { ok: eng, bad: 0 },
});

// Each title lists the ids expected as new, in the order of AWARDS. The first row sits just below
// two limits: 20 + 0 + 29 is 49 of 50, and English has 29 of 30.
test.each<[string, Partial<ProfileState>]>([
  ['', { days: ['2026-09-01'], awards: ['first'], stats: right(20, 0, 29) }],
  ['first', { days: ['2026-09-01'] }],
  ['first streak3', { days: days(3) }],
  ['first streak3 streak7', { days: days(7) }],
  ['first streak3 streak7 days30', { days: days(30) }],
  ['ok50 eng30', { stats: right(20, 0, 30) }],
  ['ok50 math100 ok300', { stats: right(200, 100, 0) }],
  ['read5', { readCount: 3, enc: { next: 2, count: 2 } }],
  ['read5 read20', { readCount: 20 }],
  ['lvl', { adj: { rus: -1, eng: 1 } }],
])('earned: %s', (earned, record) => {
  expect(
    check(record)
      .filter(id => !record.awards?.includes(id))
      .join(' '),
  ).toBe(earned);
});

test('only the last of several is announced, and an earned one stays', () => {
  expect(AWARDS).toHaveLength(12);
  check({ days: days(30) });
  expect([...document.querySelectorAll('.toast')].map(toast => toast.textContent)).toEqual([
    '🚀 Новая награда: «Чемпион»!',
  ]);
  // No condition on days holds any more, yet the four awards granted above must remain.
  S.days = [];
  checkAwards();
  expect(S.awards).toHaveLength(4);
});

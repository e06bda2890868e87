/*
 * Checks how booked answers change the open profile: the questions to repeat, the mistakes, the
 * statistics, the stars and the answer times, with the limits of these lists. The last table
 * checks the difficulty that qDiff gives a question. The profile S is shared, so each test starts
 * with a fresh record and a clock set to the same noon.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { InputQuestion, Question } from '../../common/question';
import { qDiff } from '../../common/question_difficulty';
import { defaults, openRecord, S } from '../core/profile';
import { mark, speedAdd, starAdd } from './booking';

beforeEach(() => {
  // Months count from 0, so 8 is September, as in the dates expected below.
  vi.useFakeTimers({ now: new Date(2026, 8, 1, 12) });
  openRecord(defaults(), null);
});

const sum = (n: number, more: Partial<InputQuestion> = {}): InputQuestion => ({
  subj: 'math',
  kind: 'input',
  prompt: 'Реши пример',
  key: `ex-${n}`,
  answer: n,
  ...more,
});

test('a wrong answer is kept to be asked again until it is right at the first try', () => {
  mark(sum(7, { big: '3 + 4 = ?' }), false, 8);
  // Another object with the same key: it adds a second mistake but no second question to repeat.
  mark(sum(7), false, 9);
  expect(S.review).toHaveLength(1);
  expect(S.mistakes).toEqual([
    { d: '2026-09-01', s: 'math', q: '3 + 4 = ?', a: '7', g: '8' },
    { d: '2026-09-01', s: 'math', q: 'Реши пример', a: '7', g: '9' },
  ]);
  mark(sum(7), true);
  expect(S.review).toEqual([]);
  expect(S.stats.math).toEqual({ ok: 1, bad: 2 });
  expect(S.starLog).toEqual({ '2026-09-01': 1 });
});

test('the lists keep the newest', () => {
  for (let n = 1; n <= 201; n++) mark(sum(n), false);
  // Of 201 wrong answers, 162 to 201 stay for review and 2 to 201 as mistakes.
  expect([S.review.length, S.review[0]?.key]).toEqual([40, 'ex-162']);
  expect([S.mistakes.length, S.mistakes[0]?.a]).toEqual([200, '2']);
  // 299 and 300 are refused, as is 120000 below, while 119999.6 passes and is rounded. That makes
  // 42 + 1 times; the oldest three drop out, so 304 is first.
  for (let ms = 299; ms <= 342; ms++) speedAdd(ms);
  speedAdd(120_000);
  speedAdd(119_999.6);
  expect([S.speed?.length, S.speed?.[0], S.speed?.at(-1)]).toEqual([40, 304, 120_000]);
  // Days past 30 run on into October and November. Of 70 days the last 60 stay, from the 11th.
  for (let day = 1; day <= 70; day++) {
    vi.setSystemTime(new Date(2026, 8, day, 12));
    starAdd();
  }
  expect(Object.keys(S.starLog ?? {}).sort()[0]).toBe('2026-09-11');
});

test('what cannot be asked again is only logged; long texts are cut', () => {
  const sorting: Question = {
    subj: 'world',
    kind: 'sort',
    prompt: 'п'.repeat(99),
    key: 's',
    bins: [],
    items: [],
    setId: 's',
  };
  mark(sorting, false);
  const words: Question = { subj: 'eng', kind: 'letters', prompt: '?', key: 'w', tokens: ['I', 'am'] };
  mark(words, false);
  expect(S.review).toEqual([words]);
  expect(S.mistakes.map(({ q, a }) => [q.length, a])).toEqual([
    [90, ''],
    [1, 'I am'],
  ]);
});

// A given difficulty of 3 is taken, while 0 and 99 both end as 2 for these keys. A missing key
// counts as 1.
test.each<[string | undefined, number | undefined, number]>([
  ['story3-1', undefined, 2],
  ['story-x', undefined, 1],
  ['enc12-0', undefined, 3],
  ['enc', undefined, 1],
  ['ex-1 + 2', 0, 2],
  ['ex-1 + 2', 3, 3],
  ['ens-cat', undefined, 2],
  ['eng-cat', undefined, 3],
  ['mulsum-3x4', undefined, 2],
  [undefined, undefined, 1],
  ['ex-1', 99, 2],
])('key %s with difficulty %s counts as %i', (key, diff, difficulty) => {
  expect(qDiff({ key, diff } as Question)).toBe(difficulty);
});

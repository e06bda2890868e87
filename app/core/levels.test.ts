/*
 * Checks how age and offset give a level and how runs of answers move the offset. The tests write
 * into the shared record S, so a record of defaults is opened before each one, and the mocked
 * toast only counts calls.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { L, perfPush } from './levels';
import { defaults, openRecord, S } from './profile';
import { toast } from './toast';

vi.mock('./toast', () => ({ toast: vi.fn() }));

beforeEach(() => {
  vi.mocked(toast).mockClear();
  openRecord(defaults(), null);
});

test.each([
  [null, 0, 3],
  [6, 0, 1],
  [6, -2, 1],
  [17, 0, 12],
  [16, 3, 12],
])('age %j with the offset %i is taught at level %i', (age, math, level) => {
  // Both ends are clamped: 16 years and offset 3 give 16 - 5 + 3 = 14, taught as 12.
  Object.assign(S, { age, adj: { math } });
  expect(L('math')).toBe(level);
});

test.each([
  // Age, offset, right answers of ten; then the offset after them.
  [11, 0, 9, 1],
  [11, 0, 8, 0],
  [12, 0, 10, 0],
  [8, 2, 10, 2],
  [8, 0, 6, 0],
  [8, 0, 5, -1],
  [8, -2, 0, -2],
  [6, 0, 0, 0],
  [8, 4, 10, 4],
  [8, 4, 0, 3],
])('at %i years and offset %i, %i right of ten lead to offset %i', (age, before, right, after) => {
  Object.assign(S, { age, adj: { rus: before } });
  const results = Array.from({ length: 10 }, (_, i) => i < right);
  // Nine results must not move anything yet; the tenth fills the window.
  for (const result of results.slice(0, 9)) perfPush('rus', result);
  expect(S.adj.rus).toBe(before);
  perfPush('rus', results[9]!);
  expect(S.adj.rus).toBe(after);
  expect(S.perf.rus).toHaveLength(after === before ? 10 : 0);
  expect(toast).toHaveBeenCalledTimes(after > before ? 1 : 0);
});

test('only the last ten results count, and only of the five subjects', () => {
  for (let i = 0; i < 5; i++) perfPush('eng', false);
  for (let i = 0; i < 4; i++) perfPush('eng', true);
  S.adj.eng = -2;
  // The window slides from 5 right of ten to 9 right, and only the fifth push reaches the 0.9 for
  // a rise.
  for (let i = 0; i < 5; i++) perfPush('eng', true);
  expect(S.adj.eng).toBe(-1);
  // An inherited property name must not pass for a subject.
  perfPush('constructor', true);
  expect(Object.keys(S.perf)).toEqual(['eng']);
});

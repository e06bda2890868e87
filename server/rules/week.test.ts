import { expect, test } from 'vitest';
import { weekBefore, weekEnd, weekOf } from './week';

test.each([
  ['2026-12-20T20:59:59Z', '2026-12-14'],
  ['2026-12-20T21:00:00Z', '2026-12-21'],
  ['2027-01-01T12:00:00Z', '2026-12-28'],
])('%s is in the week of %s', (moment, week) => {
  expect(weekOf(Date.parse(moment))).toBe(week);
  expect(weekOf(weekEnd(week) - 1)).toBe(week);
  expect(weekOf(weekEnd(week))).not.toBe(week);
  expect(weekBefore(weekOf(weekEnd(week)))).toBe(week);
});

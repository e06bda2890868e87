/*
 * Pins down the streak count: a gap ends it, while an unfinished today still leaves yesterday's
 * run standing.
 */
import { expect, test } from 'vitest';
import { defaults, openRecord } from './profile';
import { streak } from './streak';

test.each([
  [['2026-09-08', '2026-09-09'], 2],
  [['2026-09-08', '2026-09-09', '2026-09-10'], 3],
  [['2026-09-08', '2026-09-10'], 1],
  [['2026-09-07', '2026-09-08'], 0],
  [[], 0],
])('finished %j is a streak of %i on 10 September', (days, length) => {
  openRecord({ ...defaults(), days }, null);
  expect(streak(new Date(2026, 8, 10, 9))).toBe(length);
});

test.each([
  ['2026-03-30T00:30', ['2026-03-28', '2026-03-29', '2026-03-30']],
  ['2026-10-25T23:30', ['2026-10-24', '2026-10-25']],
])('a changed clock breaks no streak (%s)', (now, days) => {
  // Checks that the zone is at UTC+2 in July; in UTC, say, no clock changes and these cases would
  // prove nothing.
  expect(new Date('2026-07-01T12:00Z').getHours()).toBe(14);
  openRecord({ ...defaults(), days }, null);
  expect(streak(new Date(now))).toBe(days.length);
});

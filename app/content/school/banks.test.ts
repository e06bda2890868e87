import { expect, test } from 'vitest';
import { inLv } from '../../../common/question';
import { WQ } from '../world/world_rows';
import { BANKS } from './banks';
import { classroomRows } from './school_quiz';

const LEVELS = Array.from({ length: 12 }, (_, i) => i + 1);

test.each(Object.keys(BANKS) as (keyof typeof BANKS)[])('%s has enough rows for every level', subject => {
  for (const level of LEVELS) {
    const rows = classroomRows(subject, level).map(({ row }) => row);
    expect(rows.length, `level ${level}`).toBeGreaterThanOrEqual(7);
    for (const [text, , , range] of rows) expect(inLv(range, level), text).toBe(true);
  }
});

test('answers differ, and no question stands twice', () => {
  const rows = [...WQ, ...Object.values(BANKS).flat()];
  for (const [text, options] of rows) expect(new Set(options).size, text).toBe(3);
  expect(new Set(rows.map(([text]) => text)).size).toBe(rows.length);
});

test('the right answer cannot be told by its length', () => {
  const rows = Object.values(BANKS).flat();
  const longest = rows.filter(([, [right, ...wrong]]) => wrong.every(option => option.length < right.length));
  expect(longest.length / rows.length).toBeLessThan(0.36);
});

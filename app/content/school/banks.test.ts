/*
 * Checks the question banks of the classrooms: each level has something to ask, each row has three
 * different options, and no text occurs twice, even across banks and general knowledge.
 */
import { expect, test } from 'vitest';
import { inLv } from '../../../common/question';
import { WQ } from '../world/world_rows';
import { BANKS } from './banks';

test.each(Object.entries(BANKS))('%s has rows for every level', (subject, rows) => {
  // History begins a year later: the youngest are asked any row of it.
  const levels = Array.from({ length: 12 }, (_, i) => i + 1).slice(subject === 'hist' ? 1 : 0);
  // Collecting the levels without rows makes a failure name them.
  expect(levels.filter(level => !rows.some(row => inLv(row[3], level)))).toEqual([]);
});

test('answers differ, and no question stands twice', () => {
  const rows = [...WQ, ...Object.values(BANKS).flat()];
  for (const [text, options] of rows) expect(new Set(options).size, text).toBe(3);
  expect(new Set(rows.map(([text]) => text)).size).toBe(rows.length);
});

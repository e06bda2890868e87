import { expect, test } from 'vitest';
import { WQ } from '../world/world_rows';
import { BANKS } from './banks';

test('each bank has its rows and its span of starting levels', () => {
  const shape = Object.entries(BANKS).map(([subject, rows]) => {
    const from = rows.map(row => row[3][0]);
    return [subject, rows.length, Math.min(...from), Math.max(...from)];
  });
  expect(shape).toEqual([
    ['chem', 28, 1, 8],
    ['geo', 30, 1, 6],
    ['bio', 15, 1, 7],
    ['hist', 14, 2, 7],
    ['phys', 13, 1, 8],
    ['art', 12, 1, 5],
  ]);
});

test('only one row, in geography, ends before level 12', () => {
  const short = Object.values(BANKS).flatMap(rows => rows.filter(row => row[3][1] !== 12));
  expect(short).toEqual([BANKS.geo[0]]);
  expect(short[0]![3]).toEqual([1, 6]);
});

test('answers differ, and no question stands twice', () => {
  const rows = [...WQ, ...Object.values(BANKS).flat()];
  for (const [text, options] of rows) expect(new Set(options).size, text).toBe(3);
  expect(new Set(rows.map(([text]) => text)).size).toBe(rows.length);
});

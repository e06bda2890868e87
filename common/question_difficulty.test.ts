/*
 * Sample keys go through `qDiff` to pin which beginnings mean hard, medium or easy. The second
 * test covers what comes before the key, the question's own `diff`, and what replaces an empty key
 * in `qKey`.
 */
import { expect, test } from 'vitest';
import { qDiff, qKey } from './question_difficulty';

test('the beginning of the key gives the difficulty', () => {
  // A digit can decide: `enc0-1` is hard but `enc` easy. `a-pr-` is easy because a prefix counts
  // only at the very start.
  const keys = {
    3: [
      'pr-У Маши',
      'frac-2-5',
      'fcmp-1-2-3',
      'dec-1+2',
      'tsya-',
      'ne-',
      'pp-',
      'nn-',
      'eng-',
      'sent-',
      'enc0-1',
      'litq4',
    ],
    2: [
      'ex-2 + 2',
      'mul-2x3',
      'mulsum-2x3',
      'div-6:3',
      'enph-',
      'un-',
      'd2-',
      'dict-',
      'story3-0',
      'rid1',
      'prov2',
    ],
    1: [
      'cmp-1-2',
      'ncmp-1-2',
      'color',
      'enl-cat',
      'wq4',
      'sort-animals',
      'sortq-animals-лиса',
      'story',
      'enc',
      'chem0',
      'a-pr-',
    ],
  };
  for (const [diff, list] of Object.entries(keys)) {
    for (const key of list) expect(qDiff({ key }), key).toBe(Number(diff));
  }
});

test('an own difficulty wins over the key, and a missing key counts as easy', () => {
  // No pattern knows `hm-quad`, so by its key alone it would give 1.
  expect(qDiff({ key: 'hm-quad', diff: 3 })).toBe(3);
  expect(qDiff({ key: '' })).toBe(1);
  expect(qKey({ key: '', prompt: 'Сколько?' })).toBe('Сколько?');
});

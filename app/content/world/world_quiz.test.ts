/*
 * Checks the general knowledge rows and the sorting sets, both as data and through the functions
 * that select from them by level. Exact counts are pinned, so editing a table means updating the
 * numbers here. Results come back shuffled, and comparisons of whole pools therefore sort both
 * sides first.
 */
import { describe, expect, test } from 'vitest';
import { SORTS } from './sorts';
import { sortQ, sortsFor, worldPool, worldQuiz } from './world_quiz';
import { WQ } from './world_rows';

const LEVELS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12];

describe('world questions', () => {
  test('every level has its number of rows, with one right answer among three different ones', () => {
    expect(WQ).toHaveLength(84);
    // One pool size per level, from 1 to 12.
    expect(LEVELS.map(level => worldPool(level).length)).toEqual([
      20, 25, 28, 32, 29, 24, 18, 23, 35, 38, 38, 38,
    ]);
    for (const [text, options] of WQ) expect(new Set(options).size, text).toBe(3);
    expect(new Set(WQ.map(([text]) => text)).size).toBe(84);
    // The same limit of 12 characters decides when a question asks for wide buttons.
    expect(WQ.filter(([, options]) => options.some(option => option.length > 12))).toHaveLength(22);
  });

  test('a quiz never repeats a row and never leaves its level', () => {
    for (const level of LEVELS) {
      const pool = worldPool(level).map(({ index }) => `wq${index}`);
      // Asking for 50 exceeds the largest pool of 38, so the quiz must return its whole pool.
      // Equal sorted keys then rule out repeats, gaps and rows of other levels at once.
      const keys = worldQuiz(level, 50).map(question => question.key);
      expect(keys.sort()).toEqual(pool.sort());
    }
    expect(worldQuiz(7, 3)).toHaveLength(3);
  });

  test('long options ask for wide buttons', () => {
    // Level 1 has 20 rows, so this quiz holds all of them and both searches below are sure to find
    // their question.
    const questions = worldQuiz(1, 50);
    expect(questions.find(({ answer }) => answer.includes('зебре'))?.long).toBe(true);
    expect(questions.find(({ answer }) => answer === 'весна')?.long).toBe(false);
  });
});

describe('sorting sets', () => {
  test('each level has its sets', () => {
    // There are 10 sets in total, and sortsFor also returns all of them when none suits the level.
    expect(LEVELS.map(level => sortsFor(level).length)).toEqual([5, 6, 7, 7, 4, 4, 2, 10, 10, 10, 10, 10]);
    expect(sortsFor(7).map(set => set.id)).toEqual(['continents', 'habits']);
  });

  test('item names are unique in a set, and no house stays empty', () => {
    for (const { id, items, bins } of SORTS) {
      expect(new Set(items.map(([name]) => name)).size, id).toBe(items.length);
      // Comparing with the bins' indices catches an empty house as well as an item that points to
      // a house outside the list.
      expect(new Set(items.map(([, , bin]) => bin)), id).toEqual(new Set(bins.keys()));
    }
    expect(SORTS.map(set => set.items.length)).toEqual([10, 10, 10, 10, 8, 10, 10, 9, 10, 10]);
  });

  test('a question takes some or all of the items', () => {
    const seasons = SORTS.find(set => set.id === 'seasons')!;
    expect(sortQ(seasons, 6).items).toHaveLength(6);
    // The table is copied before sorting, because sort works in place and would reorder the shared
    // set.
    expect(sortQ(seasons).items.sort()).toEqual([...seasons.items].sort());
  });
});

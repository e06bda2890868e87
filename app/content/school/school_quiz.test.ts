// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest';
import { inLv } from '../../../common/question';
import { qDiff } from '../../../common/question_difficulty';
import { seededRandom } from '../../../common/random';
import { defaults, openRecord } from '../../core/profile';
import { BANKS } from './banks';
import { schoolQ, worldQ } from './school_quiz';

/**
 * One age for each level, as level is age minus 5.
 */
const AGES = [6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17];
const DRAWN = 40;

/**
 * Prepares a child of the given age and replaces Math.random with a sequence seeded by that age,
 * so a failing draw can be repeated.
 */
function grow(age: number): void {
  openRecord({ ...defaults(), age });
  vi.spyOn(Math, 'random').mockImplementation(seededRandom(age));
}

// The record and the spy are shared state and would otherwise leak into the next test.
afterEach(() => {
  vi.restoreAllMocks();
  openRecord(defaults());
});

test.each(AGES)('at age %i the wanted difficulty is met by cards that fit over the world', age => {
  grow(age);
  // From the ninth class on, hardly any generator makes a medium task.
  for (const diff of age < 15 ? [0, 1, 2, 3] : [0, 1, 3]) {
    for (let i = 0; i < DRAWN; i++) {
      const question = worldQ(diff);
      expect(['choice', 'input', 'letters']).toContain(question.kind);
      // Difficulty 0 means any, so only the kind is checked then. For the rest this shows that
      // drawQ found a match within its tries instead of falling back to its first draw.
      if (diff) expect(qDiff(question), question.key).toBe(diff);
    }
  }
});

test.each(AGES)('at age %i a classroom asks rows of its own bank that suit the child', age => {
  grow(age);
  for (const subject of ['chem', 'geo', 'bio', 'hist', 'phys', 'art'] as const) {
    const rows = BANKS[subject];
    const fitting = rows.filter(row => inLv(row[3], age - 5));
    for (let i = 0; i < DRAWN; i++) {
      const question = schoolQ(subject, 3);
      // A bank key is the subject followed by the row's index, so 'geo4' leads back to row 4.
      const row = rows[Number(question.key.replace(subject, ''))]!;
      expect(question).toMatchObject({ subj: 'world', prompt: row[0], answer: row[1][0] });
      // When no row suits the level, bankQ may use the whole bank, and so may the expectation.
      expect(fitting.length ? fitting : rows).toContain(row);
    }
  }
});

test.each([6, 10, 17])('at age %i the maths room asks fractions too', age => {
  grow(age);
  const keys = Array.from({ length: 100 }, () => schoolQ('math', 0).key);
  expect(keys.some(key => /^(frac|fcmp)-/.test(key))).toBe(true);
  // Decimals are expected at 17 but must not appear at 6 or 10.
  expect(keys.some(key => key.startsWith('dec-'))).toBe(age > 11);
});

test('subjects with generators use them, and any other word gets general knowledge', () => {
  for (const subject of ['math', 'rus', 'eng']) expect(schoolQ(subject, 0).subj).toBe(subject);
  // 'toString' would find an inherited method on a plain object; the map has no such entry, so the
  // question falls through to general knowledge.
  for (const subject of ['', 'toString', 'music']) expect(schoolQ(subject, 0).key).toMatch(/^wq\d+$/);
});

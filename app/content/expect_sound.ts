/*
 * Checks a question of any kind with vitest assertions: first the rules that all kinds share,
 * then, by `kind`, those for its own fields. The first broken rule throws and ends the test.
 */
import { expect } from 'vitest';
import type { Question } from '../../common/question';

/** What holds for every question: its answer is there once, fits the keypad and outlives being stored. */
export function expectSound(question: Question) {
  const stored = JSON.parse(JSON.stringify(question));
  expect(stored).toEqual(question);
  // JSON leaves out undefined fields and writes NaN as null, so these words come from texts into
  // which a template has put a bad value.
  expect(JSON.stringify(question)).not.toMatch(/undefined|NaN|Infinity/);
  expect(question.prompt && question.key).toBeTruthy();
  switch (question.kind) {
    case 'choice':
      expect(question.options.length, question.key).toBeGreaterThanOrEqual(2);
      expect(new Set(question.options).size, question.key).toBe(question.options.length);
      expect(question.options).toContain(question.answer);
      break;
    case 'input':
      expect(Number.isInteger(question.answer), question.key).toBe(true);
      expect(question.answer).toBeGreaterThanOrEqual(0);
      expect(question.answer).toBeLessThanOrEqual(999999);
      break;
    case 'letters':
      // Exactly one of the two is filled; an empty token list counts as none.
      expect(Boolean(question.word) !== Boolean(question.tokens?.length), question.key).toBe(true);
      break;
    case 'color':
      expect(question.examples).toHaveLength(8);
      expect(new Set(question.examples.map(exercise => exercise.r)).size).toBe(8);
      break;
    case 'sort':
      for (const [, , bin] of question.items) expect(question.bins[bin]).toBeDefined();
  }
}

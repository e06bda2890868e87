import type { Question } from './question';

export type Difficulty = 1 | 2 | 3;

/** Medals for a right first answer. */
export const MEDALS: Record<Difficulty, number> = { 1: 1, 2: 5, 3: 10 };

export const DIFF_NAME: Record<Difficulty, string> = { 1: 'лёгкое', 2: 'среднее', 3: 'сложное' };

const HARD_KEY = /^(pr-|frac-|fcmp-|dec-|tsya-|ne-|pp-|nn-|eng-|sent-|enc\d|litq)/;
const MEDIUM_KEY =
  /^(ex-|mul-|mulsum-|div-|let-|ens-|ent-|enr-|enph-|pos-|pair-|un-|soft-|razd-|d2-|dict-|story\d|rid|prov)/;

/** What makes two questions the same; stored questions may come without a key. */
export function qKey(question: Pick<Question, 'key' | 'prompt'>): string {
  return question.key || question.prompt;
}

/** The question's own difficulty, else the one that the beginning of its key stands for. */
export function qDiff(question: Pick<Question, 'key' | 'diff'>): Difficulty {
  // A stored question may carry anything.
  if (question.diff && Object.hasOwn(MEDALS, question.diff)) return question.diff;
  if (HARD_KEY.test(question.key)) return 3;
  return MEDIUM_KEY.test(question.key) ? 2 : 1;
}

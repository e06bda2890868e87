/*
 * Draws questions in bulk from the generators and checks whether their hints or options give the
 * answer away. `draws` makes the samples; `tells` judges one choice question at a time, while
 * `namedResults` judges typed answers by how often a wording contains them, since a single match
 * may be chance. The random numbers are seeded anew before each test, so its samples do not depend
 * on the tests before it.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { Question } from '../../common/question';
import { seededRandom } from '../../common/random';
import { compareQ, countQ, divQ, exQ, fracQ, mulQ, mulSumQ, numCmpQ } from './math/arithmetic';
import { hmQ } from './math/higher';
import { HM, type HmType } from './math/higher_tasks';
import { problemQ } from './math/problems';

const LEVELS = Array.from({ length: 12 }, (_, i) => i + 1);

const ofType = (type: HmType) => [type, () => hmQ(9, type)] as const;
const GENERATORS: Record<string, (level: number) => Question> = {
  ...Object.fromEntries((Object.keys(HM) as HmType[]).map(ofType)),
  // From level 8 `exQ` hands over to `hmQ`, whose types have entries of their own here, so the
  // level stops at 7.
  exQ: level => exQ(Math.min(level, 7)),
  compareQ,
  numCmpQ,
  countQ,
  divQ,
  fracQ,
  problemQ,
  // The remainder runs from 0 to 3; 0 has no row of factors and falls back to those of level 1.
  mulQ: level => mulQ(level % 4),
  mulSumQ: level => mulSumQ(level % 4),
};

beforeEach(() => {
  vi.spyOn(Math, 'random').mockImplementation(seededRandom(2024));
});
afterEach(() => {
  vi.restoreAllMocks();
});

const draws = (draw: (level: number) => Question, n: number) =>
  LEVELS.flatMap(level => Array.from({ length: n }, () => draw(level)));

/**
 * Options such as `x² + 9` contain signs that a regular expression would read as operators.
 */
const escaped = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

/** Whether the text stands there on its own, not as a part of a longer word or number. */
const names = (hint: string, text: string) =>
  hint.includes(text) &&
  new RegExp(`(?<![\\p{L}\\p{N}/])${escaped(text)}(?![\\p{L}\\p{N}/²])`, 'u').test(hint);

/** Whether the hint leaves nothing to think about. Rules that hold for all questions of a kind may name their letters. */
function tells(question: Question, isRule: boolean): boolean {
  if (question.kind !== 'choice') return false;
  // The joined list equals the answer if the hint names the right option and no other. Rules are
  // spared because they can hold an option by nature: the hint about the beak contains `>`, which
  // is the answer to many comparisons.
  return (
    !isRule &&
    question.options.filter(option => names(question.hint ?? '', option)).join() === question.answer
  );
}

/** The wordings of hints in which a number is the answer too often for chance. */
function namedResults(questions: Question[]): string[] {
  const byWording = new Map<string, boolean[]>();
  for (const question of questions) {
    if (question.kind !== 'input' || !question.hint) continue;
    // Hints that differ only in their numbers fall together: `3² = 3 × 3.` and `12² = 12 × 12.`
    // both become `#² = # × #.`
    const wording = question.hint.replace(/\d+/g, '#');
    const found = byWording.get(wording) ?? [];
    // `names` refuses a number right after a slash, so without the spaces a denominator equal to
    // the answer would go unnoticed.
    found.push(names(question.hint.replaceAll('/', ' '), String(question.answer)));
    byWording.set(wording, found);
  }
  // A wording needs at least 20 hints to be judged. Out of 100, 40 that contain the answer still
  // pass and 41 do not.
  const tooOften = ([, found]: [string, boolean[]]) =>
    found.length >= 20 && found.filter(Boolean).length > 0.4 * found.length;
  return [...byWording].filter(tooOften).map(([wording]) => wording);
}

it.each(Object.entries(GENERATORS))('the hint of %s helps and does not tell', (_name, draw) => {
  const questions = draws(draw, 100);
  // The 12 levels give 1200 questions; if they share three hints or fewer, the hint cannot depend
  // on the numbers drawn.
  const isRule = new Set(questions.map(({ hint }) => hint)).size <= 3;
  const telling = questions.filter(question => tells(question, isRule));
  const shown = telling.map(({ big, text, prompt, hint }) => `${big ?? text ?? prompt}: ${hint}`);
  expect([...new Set(shown)]).toEqual([]);
  expect(namedResults(questions)).toEqual([]);
});

describe('the help for an exercise', () => {
  // Each pattern lists openings that belong to other signs: a subtraction fails if its hint begins
  // with «Сложи» or «Дополни».
  const deeds = { '+': /^(Вы|Умн|Дел)/, '−': /^(Сл|Доп|Умн|Дел)/, '×': /^(Сл|Вы|Дел)/, ':': /^(Сл|Вы|Умн)/ };
  it('fits its sign', () => {
    for (const { big, hint } of draws(GENERATORS.exQ!, 100)) {
      const signs = big?.match(/[+−×:]/g) ?? [];
      if (signs.length === 1) expect(hint, big!).not.toMatch(deeds[signs[0] as keyof typeof deeds]);
      else expect(hint).toContain('Сначала действие в скобках');
    }
  });
});

describe('options without their task', () => {
  // The options are written with a typographic minus, which `Number` would turn into NaN.
  const value = (option: string) => Number(option.replace('−', '-'));

  it('do not show which sum or product of negative numbers is right', () => {
    const rights = new Map<string, number>();
    const questions = draws(() => hmQ(8, 'neg'), 200);
    for (const question of questions) {
      if (question.kind !== 'choice') continue;
      const options = question.options.map(value).sort((a, b) => a - b);
      const answer = value(question.answer);
      const seen = [
        `place ${options.indexOf(answer)}`,
        options.includes(-answer) ? 'has its opposite' : 'has no opposite',
        `size ${options.filter(other => Math.abs(other) < Math.abs(answer)).length}`,
      ];
      for (const sign of seen) rights.set(sign, (rights.get(sign) ?? 0) + 1);
    }
    // Two of three options have an opposite.
    expect(rights.get('has its opposite')! / questions.length).toBeLessThan(0.75);
    rights.delete('has its opposite');
    for (const [sign, count] of rights) expect(count / questions.length, sign).toBeLessThan(0.55);
  });

  it('are always three for a probability', () => {
    for (const question of draws(() => hmQ(10, 'prob'), 100)) {
      expect(question.kind === 'choice' && question.options, question.text!).toHaveLength(3);
    }
  });
});

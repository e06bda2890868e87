/*
 * Turns quiz rows into choice questions with the right answer as the first option. Most go through
 * answersQ and then adjust its result; riddles build their own, since their answers are pairs of
 * word and picture.
 */
import type { ChoiceQuestion } from '../../../common/question';
import type { QuizRow } from './book_item';
import type { RIDDLES } from './quiz_rows';

/** A question with long answers, one under the other. */
export function answersQ([question, answers]: QuizRow, key: string): ChoiceQuestion {
  // The options are a new array, so reordering them leaves the source row untouched.
  return {
    subj: 'lit',
    kind: 'choice',
    prompt: question,
    options: [...answers],
    answer: answers[0],
    long: true,
    key,
  };
}

export const litQ = (row: QuizRow, index: number): ChoiceQuestion => answersQ(row, `litq${index}`);

export const litHiQ = (row: QuizRow, index: number): ChoiceQuestion => ({
  ...answersQ(row, `lith${index}`),
  diff: 3,
});

export function provQ(row: QuizRow, index: number): ChoiceQuestion {
  // The overrides must follow the spread, which would otherwise put the proverb's beginning back
  // as the prompt.
  const [beginning, [ending]] = row;
  return {
    ...answersQ(row, `prov${index}`),
    prompt: 'Закончи пословицу',
    text: beginning,
    after: `${beginning.replace('…', '')} ${ending}`,
  };
}

export function riddleQ([riddle, answers]: (typeof RIDDLES)[number], index: number): ChoiceQuestion {
  // The answer is taken from this list, so its text matches the first option exactly, picture
  // included.
  const options = answers.map(([word, picture]) => `${picture} ${word}`);
  return {
    subj: 'lit',
    kind: 'choice',
    prompt: 'Отгадай загадку!',
    text: riddle,
    say: riddle,
    options,
    answer: options[0]!,
    after: `Это ${answers[0][0]}!`,
    key: `rid${index}`,
  };
}

import type { ChoiceQuestion, SubjectId } from '../../../common/question';

/** The whole word: the letter put into the gap of its shown form. */
export const filled = (shown: string, letter: string) => shown.replace('_', letter);

/** A question for the missing letter of a word; `extra` adds to it and replaces what differs. */
export function gapQ(
  subj: SubjectId,
  shown: string,
  letters: readonly string[],
  right: string,
  hint: string,
  extra: Partial<ChoiceQuestion>,
): ChoiceQuestion {
  return {
    subj,
    kind: 'choice',
    prompt: 'Какая буква пропущена?',
    big: shown.toUpperCase(),
    options: letters.map(letter => letter.toUpperCase()),
    answer: right.toUpperCase(),
    hint,
    key: `gap-${shown}`,
    ...extra,
  };
}

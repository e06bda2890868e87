import { type ChoiceQuestion, inLv, type SortQuestion } from '../../../common/question';
import { shuffle } from '../../../common/random';
import { SORTS, type SortSet } from './sorts';
import { type WorldRow, WQ } from './world_rows';

/** The longest option that still fits a narrow button. */
const SHORT_OPTION = 12;

export function rowQ([prompt, options, pic]: WorldRow, key: string): ChoiceQuestion {
  return {
    subj: 'world',
    kind: 'choice',
    prompt,
    pic,
    options: [...options],
    answer: options[0],
    long: options.some(option => option.length > SHORT_OPTION),
    key,
  };
}

export function wQ(row: WorldRow, index: number): ChoiceQuestion {
  return rowQ(row, `wq${index}`);
}

/** The rows that suit the level, each with its place in the table. */
export function worldPool(level: number): { row: WorldRow; index: number }[] {
  return WQ.map((row, index) => ({ row, index })).filter(({ row }) => inLv(row[3], level));
}

/** Up to `n` different questions. */
export function worldQuiz(level: number, n: number): ChoiceQuestion[] {
  return shuffle(worldPool(level))
    .slice(0, n)
    .map(({ row, index }) => wQ(row, index));
}

/** The sets that suit the level; all of them where none does. */
export function sortsFor(level: number): readonly SortSet[] {
  const sets = SORTS.filter(set => inLv(set.lv, level));
  return sets.length ? sets : SORTS;
}

export function sortQ(set: SortSet, n = set.items.length): SortQuestion {
  return {
    subj: 'world',
    kind: 'sort',
    prompt: `${set.t}: разложи по домикам`,
    bins: set.bins.map(([label, emoji]) => [label, emoji]),
    items: shuffle(set.items)
      .slice(0, n)
      .map(([name, emoji, bin]) => [name, emoji, bin]),
    setId: set.id,
    key: `sort-${set.id}`,
  };
}

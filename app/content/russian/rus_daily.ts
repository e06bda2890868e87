/*
 * Turns a level into a shuffled set of questions: the level selects a row of activity ids, and
 * each id calls its generator. Levels below 8 use the table here, higher ones the table kept
 * beside RUS_HI.
 */
import type { Question } from '../../../common/question';
import { shuffle } from '../../../common/random';
import { RUS_GEN } from './rus_gen';
import { RUS_HI, RUS_HI_LV } from './rus_hi';

const RUS_DAILY: Record<number, readonly (keyof typeof RUS_GEN)[]> = {
  1: ['first', 'first', 'vowel', 'letters', 'syl'],
  2: ['first', 'syl', 'zhi', 'caps', 'letters'],
  3: ['dict', 'zhi', 'letters', 'syl', 'caps'],
  4: ['dict2', 'paired', 'unstr', 'pos', 'zhi'],
  5: ['dict2', 'unstr', 'soft', 'razd', 'pos'],
  6: ['tsya', 'ne', 'soft', 'razd', 'prepri'],
  7: ['tsya', 'ne', 'prepri', 'nn', 'dict2'],
};

/** The day's five Russian questions at a level from 1 to 12. */
export function rusDaily(level: number): Question[] {
  // Neither table has a row outside 1 to 12, so for such a level map throws.
  const questions: Question[] =
    level >= 8 ? RUS_HI_LV[level]!.map(id => RUS_HI[id]()) : RUS_DAILY[level]!.map(id => RUS_GEN[id](level));
  return shuffle(questions);
}

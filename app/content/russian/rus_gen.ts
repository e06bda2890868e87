/*
 * Joins the row tables to the question builders: calling an entry draws one random row and hands
 * it to the builder for that kind. Nothing is drawn before the call, so one entry can give a
 * different question each time. The keys are the ids that the daily table is typed against.
 */
import type { Question } from '../../../common/question';
import { pick } from '../../../common/random';
import { FIRST, SYLW } from './picture_words';
import {
  capQ,
  dict2Q,
  dictQ,
  neQ,
  nnQ,
  pairedQ,
  posQ,
  prepriQ,
  razdQ,
  softQ,
  tsyaQ,
  unstrQ,
  zhiQ,
} from './spelling_questions';
import {
  CAPS,
  DICT,
  DICT2,
  NEV,
  NNW,
  PAIRED,
  POS,
  PREPRI,
  RAZD,
  SOFT,
  TSYA,
  UNSTR,
  ZHI,
} from './spelling_rows';
import { firstQ, letQL, sylQ, vowelQ } from './word_questions';

/** The Russian activities of levels 1 to 7. */
export const RUS_GEN = {
  first: () => firstQ(pick(FIRST)),
  // vowelQ needs no row, as it picks its letter itself.
  vowel: () => vowelQ(),
  letters: letQL,
  syl: () => sylQ(pick(SYLW)),
  zhi: () => zhiQ(pick(ZHI)),
  caps: () => capQ(pick(CAPS)),
  dict: () => dictQ(pick(DICT)),
  dict2: () => dict2Q(pick(DICT2)),
  paired: () => pairedQ(pick(PAIRED)),
  unstr: () => unstrQ(pick(UNSTR)),
  pos: () => posQ(pick(POS)),
  soft: () => softQ(pick(SOFT)),
  razd: () => razdQ(pick(RAZD)),
  tsya: () => tsyaQ(pick(TSYA)),
  ne: () => neQ(pick(NEV)),
  prepri: () => prepriQ(pick(PREPRI)),
  nn: () => nnQ(pick(NNW)),
} satisfies Record<string, (level: number) => Question>;

/*
 * Builds the list of questions for a round from an activity id and a subject. Each subject has a
 * map from activity id to a function that takes the level, so nothing is generated until a round
 * is asked for. The helpers differ in how they avoid repeats: `times` just calls a generator
 * again, `some` takes different rows of a bank, and `distinct` leaves it to `uniqueGen`. Sorting
 * activities bypass the maps and are found by their id prefix.
 */
import type { Question, SubjectId } from '../../../common/question';
import { uniqueGen } from '../../../common/question';
import { pick, shuffle } from '../../../common/random';
import { ENG_GEN } from '../../content/english/questions';
import {
  colorQ,
  compareQ,
  countQ,
  divQ,
  exQ,
  fracQ,
  mulLvl,
  mulQ,
  mulSumQ,
  numCmpQ,
} from '../../content/math/arithmetic';
import { hmQ } from '../../content/math/higher';
import type { HmType } from '../../content/math/higher_tasks';
import { problemQ } from '../../content/math/problems';
import { LITQ, LITQ_HI, PROV, RIDDLES } from '../../content/reading/quiz_rows';
import { litHiQ, litQ, provQ, riddleQ } from '../../content/reading/reading_questions';
import { RUS_GEN } from '../../content/russian/rus_gen';
import { RUS_HI } from '../../content/russian/rus_hi';
import { readWordQ } from '../../content/russian/word_questions';
import { SORTS } from '../../content/world/sorts';
import { sortQ, worldQuiz } from '../../content/world/world_quiz';
import { L } from '../../core/levels';

/**
 * The usual size of a round. `some` gives fewer when its bank has fewer rows, because `slice` does
 * not pad.
 */
const SET = 6;
const DISTINCT_SET = 7;
const SORT = 'sort-';

type BuildSet = (level: number) => Question[];

/**
 * `Array.from` calls `make` with undefined and the index. A generator passed bare, like `countQ`,
 * must therefore not take a meaningful second parameter; one that needs the level is wrapped in an
 * arrow function.
 */
const times = (n: number, make: () => Question) => Array.from({ length: n }, make);

/** Questions on different rows of a bank. */
const some = <Row>(rows: readonly Row[], make: (row: Row, index: number) => Question) =>
  shuffle(rows.map(make)).slice(0, SET);

/**
 * Gives map entries rather than a map, so that `rus` can join two groups of generators. If both
 * groups had the same id, the later one would win.
 */
const distinct = (generators: Record<string, (level: number) => Question>) =>
  Object.entries(generators).map(([act, generator]): [string, BuildSet] => [
    act,
    level => uniqueGen(generator, DISTINCT_SET, level),
  ]);

const ALGEBRA: readonly HmType[] = ['lin', 'lin2', 'pow', 'pct', 'neg', 'like', 'quad', 'sqf', 'prop'];
/**
 * Used from level 10 on; level 9 still draws from the shorter list.
 */
const ALGEBRA_FROM_10: readonly HmType[] = [...ALGEBRA, 'ap', 'gp', 'fun', 'sys'];
const GEOMETRY: readonly HmType[] = ['pyth', 'sqrt', 'vol', 'prob'];
const ANALYSIS: readonly HmType[] = ['trig', 'log', 'expeq', 'logeq', 'deriv', 'prim'];

/**
 * The type is picked anew for each question, so a round mixes types and may repeat one.
 */
const higher = (level: number, types: readonly HmType[]) => times(SET, () => hmQ(level, pick(types)));

/** Some activities of different subjects have the same id. */
const SETS: Record<SubjectId, ReadonlyMap<string, BuildSet>> = {
  lit: new Map<string, BuildSet>([
    ['words', () => times(SET, readWordQ)],
    ['riddles', () => some(RIDDLES, riddleQ)],
    ['proverbs', () => some(PROV, provQ)],
    ['litquiz', () => some(LITQ, litQ)],
    ['lithi', () => some(LITQ_HI, litHiQ)],
  ]),
  rus: new Map([...distinct(RUS_GEN), ...distinct(RUS_HI)]),
  math: new Map<string, BuildSet>([
    ['count', () => times(SET, countQ)],
    ['ex', level => times(8, () => exQ(level))],
    ['prob', level => times(4, () => problemQ(level))],
    ['color', level => [colorQ(level)]],
    ['cmp', level => times(SET, () => (level === 1 ? numCmpQ() : compareQ(level)))],
    [
      'mul',
      level => {
        // Worked out once, so that the five products and the two sums of a round share the same
        // value.
        const table = mulLvl(level);
        return shuffle([...times(5, () => mulQ(table)), ...times(2, () => mulSumQ(table))]);
      },
    ],
    ['div', () => times(SET, divQ)],
    ['frac', level => times(SET, () => fracQ(level))],
    ['alg', level => higher(level, level >= 10 ? ALGEBRA_FROM_10 : ALGEBRA)],
    ['geo', level => higher(level, GEOMETRY)],
    ['ana', level => higher(level, ANALYSIS)],
  ]),
  world: new Map([['quiz', level => worldQuiz(level, 8)]]),
  eng: new Map(distinct(ENG_GEN)),
};

/** The questions of one practice round at the child's level; none for an unknown activity. */
export function buildPractice(act: string, subject: SubjectId): Question[] {
  // For 'sort-animals' the first five characters are cut off and a set with the id 'animals' is
  // sought, whatever the subject. If there is no such set, the whole id is looked up in the
  // subject's map like any other.
  const sorting = act.startsWith(SORT) && SORTS.find(set => set.id === act.slice(SORT.length));
  if (sorting) return [sortQ(sorting)];
  // The maps keep an id such as 'constructor' from finding an inherited member. A missing entry
  // skips the call and ends in an empty list.
  return SETS[subject].get(act)?.(L(subject)) ?? [];
}

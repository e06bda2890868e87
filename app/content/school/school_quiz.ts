import { clamp } from '../../../common/numbers';
import { type ChoiceQuestion, inLv, type Question } from '../../../common/question';
import { qDiff } from '../../../common/question_difficulty';
import { pick } from '../../../common/random';
import { L } from '../../core/levels';
import { engDaily } from '../english/eng_daily';
import { compareQ, exQ, fracQ, numCmpQ } from '../math/arithmetic';
import { problemQ } from '../math/problems';
import { rusDaily } from '../russian/rus_daily';
import { rowQ, worldQuiz } from '../world/world_quiz';
import { BANKS } from './banks';

type Draw = () => Question;

const DRAWS = 40;

const example: Draw = () => exQ(L('math'));
const problem: Draw = () => problemQ(L('math'));
/** Fractions stay a hard task for the youngest too. */
const fraction: Draw = () => fracQ(Math.max(6, L('math')));
const russian: Draw = () => pick(rusDaily(L('rus')));
const harderRussian: Draw = () => pick(rusDaily(clamp(L('rus') + 1, 1, 12)));
const english: Draw = () => pick(engDaily(L('eng')));
const world: Draw = () => worldQuiz(L('world'), 1)[0]!;

/** A row of the classroom's bank that suits the child; any of them where none does. */
function bankQ(subject: keyof typeof BANKS): ChoiceQuestion {
  const rows = BANKS[subject].map((row, index) => ({ row, index }));
  const fitting = rows.filter(({ row }) => inLv(row[3], L('world')));
  const { row, index } = pick(fitting.length ? fitting : rows);
  return rowQ(row, subject + index);
}

const WORLD_DRAWS: readonly Draw[] = [
  example,
  problem,
  () => (L('math') === 1 ? numCmpQ() : compareQ(L('math'))),
  russian,
  english,
  world,
  fraction,
  harderRussian,
];

const SCHOOL_DRAWS = new Map<string, readonly Draw[]>([
  ['math', [example, problem, fraction]],
  ['rus', [russian, harderRussian]],
  ['eng', [english]],
  ['chem', [() => bankQ('chem')]],
  ['geo', [() => bankQ('geo')]],
  ['bio', [() => bankQ('bio')]],
  ['hist', [() => bankQ('hist')]],
  ['phys', [() => bankQ('phys')]],
  ['art', [() => bankQ('art')]],
]);

/** A question of the wanted difficulty (0: any), or the first one drawn when none turns up. */
function drawQ(draws: readonly Draw[], diff: number, fallback: Draw): Question {
  let first: Question | undefined;
  for (let i = 0; i < DRAWS; i++) {
    const question = pick(draws)();
    // Sorting and colouring need more room than the card over the world has.
    if (question.kind === 'sort' || question.kind === 'color') continue;
    if (!diff || qDiff(question) === diff) return question;
    first ??= question;
  }
  return first ?? fallback();
}

/** A question of any subject for a task in the world. */
export function worldQ(diff: number): Question {
  return drawQ(WORLD_DRAWS, diff, example);
}

/** A question for a classroom; a subject without a room gets general knowledge. */
export function schoolQ(subject: string, diff: number): Question {
  return drawQ(SCHOOL_DRAWS.get(subject) ?? [world], diff, world);
}

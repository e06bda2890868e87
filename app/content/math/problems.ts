import type { InputQuestion } from '../../../common/question';
import { pick } from '../../../common/random';
import { PROB_HI, PROB_SR, PROB_TOP, STORIES, type StoryProblem, type WordProblem } from './problem_tables';

/** The largest whole and the largest change in the stories of each level. */
const STORY_BOUNDS: Record<number, [max: number, small: number]> = {
  1: [10, 4],
  2: [18, 9],
  3: [60, 20],
  4: [95, 35],
};

/** A table listed twice is drawn from twice as often. */
function pool(level: number): (() => WordProblem)[] {
  if (level === 5) return PROB_HI.slice(0, 4);
  if (level === 6) return PROB_HI;
  if (level === 7) return [...PROB_HI, ...PROB_TOP, ...PROB_TOP];
  return [...PROB_TOP, ...PROB_SR, ...PROB_SR];
}

function drawProblem(level: number): WordProblem | StoryProblem {
  const bounds = STORY_BOUNDS[level];
  if (!bounds) return pick(pool(level))();
  return pick(level === 1 ? STORIES.slice(0, 2) : STORIES)(...bounds);
}

/** One word problem of the level; the speaker reads all of it. */
export function problemQ(level: number): InputQuestion {
  const problem = drawProblem(level);
  return {
    subj: 'math',
    kind: 'input',
    prompt: 'Реши задачу',
    ...problem,
    say: problem.text,
    key: `pr-${problem.text}`,
  };
}

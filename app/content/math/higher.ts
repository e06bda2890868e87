import { clamp } from '../../../common/numbers';
import type { ChoiceQuestion, InputQuestion } from '../../../common/question';
import { pick } from '../../../common/random';
import { HM, type HmTask, type HmType } from './higher_tasks';

const HM_LV: Record<number, HmType[]> = {
  8: ['lin', 'pow', 'pct', 'neg', 'like', 'lin2'],
  9: ['sqrt', 'pyth', 'quad', 'sqf', 'prop', 'lin'],
  10: ['ap', 'gp', 'fun', 'sys', 'prob', 'quad'],
  11: ['trig', 'log', 'expeq', 'prob', 'pyth', 'gp'],
  12: ['deriv', 'logeq', 'prim', 'vol', 'log', 'expeq'],
};

/** The task types of a level; levels outside 8 to 12 take the nearest. */
export function hmTypes(level: number): HmType[] {
  return HM_LV[clamp(level, 8, 12)];
}

/** A task of school years 7 to 11, of the given type or of one that suits the level. */
export function hmQ(level: number, type: HmType = pick(hmTypes(level))): InputQuestion | ChoiceQuestion {
  const task: HmTask = HM[type]();
  const shown = {
    subj: 'math',
    prompt: task.t,
    big: task.big ?? null,
    text: task.text ?? null,
    hint: task.h,
    key: `hm-${task.k}`,
    diff: level >= 10 ? 3 : 2,
  } as const;
  if ('r' in task) return { ...shown, kind: 'input', answer: task.r };
  const long = task.opts.some(option => option.length > 10);
  return { ...shown, kind: 'choice', options: task.opts, answer: task.a, long };
}

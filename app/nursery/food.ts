import type { Question } from '../../common/question';
import { pick } from '../../common/random';
import { engDaily } from '../content/english/eng_daily';
import { exQ } from '../content/math/arithmetic';
import { problemQ } from '../content/math/problems';
import { rusDaily } from '../content/russian/rus_daily';
import { worldQuiz } from '../content/world/world_quiz';
import { L } from '../core/levels';

/** What pets eat: the subject that earns it, its icon and name, and the food's. */
export const NU_FOOD = [
  { id: 'math', ic: '🍯', n: 'Математика', sub: 'мёд' },
  { id: 'rus', ic: '🍓', n: 'Русский', sub: 'ягоды' },
  { id: 'eng', ic: '✨', n: 'Английский', sub: 'звёздная пыль' },
  { id: 'world', ic: '🍄', n: 'Мир вокруг', sub: 'грибы' },
] as const;

/** Questions for one meal, and how many of them must be right at the first try. */
export const MEAL = { questions: 3, right: 2 } as const;

/** One question of a food's subject. */
export function nuQ(subject: string): Question {
  try {
    if (subject === 'math') return pick([exQ, exQ, problemQ])(L('math'));
    if (subject === 'rus') return pick(rusDaily(L('rus')));
    if (subject === 'eng') return pick(engDaily(L('eng')));
    return worldQuiz(L('world'), 1)[0] ?? exQ(L('math'));
  } catch (failure) {
    console.error(failure);
    return exQ(L('math'));
  }
}

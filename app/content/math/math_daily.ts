/*
 * Puts together one day's set by calling the question generators in a fixed order for levels 1 to
 * 7. Other levels get five shuffled advanced tasks and one word problem.
 */
import type { Question } from '../../../common/question';
import { shuffle } from '../../../common/random';
import { compareQ, countQ, divQ, exQ, fracQ, mulQ, numCmpQ } from './arithmetic';
import { hmQ, hmTypes } from './higher';
import { problemQ } from './problems';

/** The day's maths, in the order in which it is asked. */
export function mathDaily(level: number): Question[] {
  const exercise = () => exQ(level);
  switch (level) {
    case 1:
      return [countQ(), countQ(), exercise(), exercise(), numCmpQ()];
    case 2:
      return [exercise(), exercise(), exercise(), compareQ(2), problemQ(2)];
    case 3:
      return [exercise(), exercise(), compareQ(3), exercise(), problemQ(3)];
    case 4:
      // mulQ has its own scale: level 4 asks for its 2, level 5 for its 3.
      return [exercise(), exercise(), compareQ(4), problemQ(4), mulQ(2)];
    case 5:
      return [exercise(), exercise(), mulQ(3), divQ(), problemQ(5)];
    case 6:
      return [exercise(), exercise(), divQ(), fracQ(6), problemQ(6), problemQ(6)];
    case 7:
      return [exercise(), exercise(), fracQ(7), fracQ(7), problemQ(7), problemQ(7)];
    default: {
      // Slicing after the shuffle keeps the types distinct, as long as the list has no repeats and
      // at least five entries.
      const tasks = shuffle(hmTypes(level))
        .slice(0, 5)
        .map(type => hmQ(level, type));
      return [...tasks.slice(0, 4), problemQ(level), tasks[4]];
    }
  }
}

import { decimal, type Read, recordOf, text } from '../../common/readers';
import { keepOwn, loadOwn } from '../core/own_store';
import type { ArcadeGameId } from './cabinets';

/** More points are better; the text says the same to the child. */
const readBest = recordOf({ points: decimal(), text: text(60) });
export type Best = Read<typeof readBest>;

/** More than any game counts. */
const WIN = 1e6;

/** Who reaches the goal plays for time from then on. */
export const reached = (done: number, goal: number, seconds: number): Best =>
  done >= goal
    ? { points: WIN - seconds, text: `победа за ${Math.ceil(seconds)} с` }
    : { points: done, text: `${done} из ${goal}` };

/** Keeps the better one of the child's best result and this one, and tells which it is. */
export function keepBest(game: ArcadeGameId, result: Best): { best: Best; isNew: boolean } {
  const all = loadOwn('arcade');
  const best = Object.hasOwn(all, game) ? readBest(all[game]) : undefined;
  if (best && best.points >= result.points) return { best, isNew: false };
  keepOwn('arcade', game, result);
  return { best: result, isNew: true };
}

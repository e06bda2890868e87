import { decimal, type Read, recordOf, text } from '../../common/readers';
import { isRecord } from '../../common/records';
import { ME } from '../core/me';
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

/** Children of one device are told apart by their names. */
const key = () => `lorvi-arcade:${ME.name}`;

function load(): Record<string, unknown> {
  try {
    const stored: unknown = JSON.parse(localStorage.getItem(key()) ?? '{}');
    return isRecord(stored) ? stored : {};
  } catch {
    return {};
  }
}

/** Keeps the better one of the child's best result and this one, and tells which it is. */
export function keepBest(game: ArcadeGameId, result: Best): { best: Best; isNew: boolean } {
  const all = load();
  const best = Object.hasOwn(all, game) ? readBest(all[game]) : undefined;
  if (best && best.points >= result.points) return { best, isNew: false };
  try {
    localStorage.setItem(key(), JSON.stringify({ ...all, [game]: result }));
  } catch {
    // A page without a store forgets it.
  }
  return { best: result, isNew: true };
}

import { decimal, mapOf, orElse } from '../../common/readers';
import type { Players } from '../net/round';
import { type GameState, rowId } from './state';

/** A child who is away for longer has left the game: a lost connection mostly comes back sooner. Seconds. */
const LONGEST_ABSENCE = 8;

/** Seconds that each child has been missing. */
export const absences = orElse(mapOf(rowId, decimal(0), 64), {});

/** Takes the rows of the children who have left, and tells who they are. */
export function dropAbsent(
  { score, gone }: GameState<{ gone: Record<string, number> }>,
  dt: number,
  players: Players,
): string[] {
  const children = Object.keys(score).filter(id => !score[id]!.bot);
  for (const id of children) gone[id] = players.some(player => player.id === id) ? 0 : (gone[id] ?? 0) + dt;
  const left = children.filter(id => gone[id]! > LONGEST_ABSENCE);
  for (const id of left) delete score[id];
  return left;
}

import { P, placeAt } from '../core/player';
import { startSpots } from '../core/start_spots';
import { type Point, W } from '../core/world_record';
import type { GameRound } from './game';

/**
 * Sets the own child at the start: whoever is alone stands right there, friends stand side by side. Every page finds the
 * same order, so nobody has to ask. The hero looks ahead already. Not all `startsHere` where teams have their own starts.
 */
export function standAtStart(
  { state, me }: Pick<GameRound, 'state' | 'me'>,
  start: Readonly<Point> = W.spawn,
  startsHere = (_id: string) => true,
): void {
  const children = Object.keys(state.score).filter(id => !state.score[id]!.bot && startsHere(id));
  const own = children.indexOf(me.id);
  // Latecomers have no row yet.
  placeAt(startSpot(start, P.yaw, own < 0 ? children.length : own));
}

/** The place of the player with that number, where there is room to stand. */
export function startSpot(start: Readonly<Point>, yaw: number, player: number): Point {
  const free = startSpots(start, yaw);
  return free[player % free.length] ?? { ...start };
}

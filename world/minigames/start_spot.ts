import { collides } from '../core/collisions';
import { P, placeAt } from '../core/player';
import { type Point, W } from '../core/world_record';
import type { GameRound } from './game';

/** Metres between two who stand side by side. */
const APART = 1;
/** Places around the start: the right and the left hand side of the first, then the same behind and before it. */
const SPOTS = [0, -1, 1].flatMap(ahead => [0, 1, -1].map(aside => ({ aside, ahead })));
/** Solid ground lies no deeper under the feet. */
const GROUND = 0.1;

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
export function startSpot({ x, y, z }: Readonly<Point>, yaw: number, player: number): Point {
  const [sin, cos] = [Math.sin(yaw) * APART, Math.cos(yaw) * APART];
  const free = SPOTS.map(({ aside, ahead }) => ({
    x: x + ahead * sin - aside * cos,
    y,
    z: z + ahead * cos + aside * sin,
  })).filter(at => !collides(at.x, at.y, at.z) && collides(at.x, at.y - GROUND, at.z));
  return free[player % free.length] ?? { x, y, z };
}

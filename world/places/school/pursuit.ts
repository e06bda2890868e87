import { pick } from '../../../common/random';
import type { Point } from '../../core/world_record';
import type { Players } from '../../net/round';
import { canRush, clearSight, distance, freeCell } from './grid';
import { SCHOOL, type SchoolStairs, type SchoolWaypoint, type Spot, schoolFloorOf } from './layout';
import { SCC, schoolLevel } from './levels';
import { type SchoolPlayer, type SchoolState, schoolPlayer, type Walker } from './state';
import { goTo, setWay, walk } from './walking';

/** Somebody who plays the round and is here. */
export interface Runner {
  id: string;
  pos: Readonly<Point>;
  own: SchoolPlayer;
}

/** What those who chase are given. */
export interface Hunt {
  state: SchoolState;
  /** Those who are still in the school, the own child of the page that decides first. */
  runners: readonly Runner[];
  chance: () => number;
}

export function schoolPlayers(state: SchoolState, players: Players): Runner[] {
  return players.flatMap(({ id, pos }) => {
    const own = schoolPlayer(state, id);
    return own && pos ? [{ id, pos, own }] : [];
  });
}

export const activePlayers = (state: SchoolState, players: Players): Runner[] =>
  schoolPlayers(state, players).filter(({ own }) => !own.esc);

/** Whom a message means: the child itself, unless several play. */
export const whom = ({ n }: SchoolState, { own }: Runner): string => (n > 1 ? own.name : 'тебя');

export function effect(state: SchoolState, k: NonNullable<SchoolState['fx']['k']>, { x, z }: Spot): void {
  state.fx = { n: state.fx.n + 1, k, x, z };
}

/** So close everybody is noticed, wherever the other looks. */
const AURA = 2.4;
/** A sneaking player is seen only from so much of the distance. */
const SNEAKING = 0.7;

interface Watcher extends Spot {
  yaw: number;
  cos?: number;
}

export function canSee({ x, z, yaw, cos = SCC.COS }: Watcher, spot: Spot, range: number): boolean {
  const d = distance({ x, z }, spot);
  if (d > range) return false;
  const ahead = (spot.x - x) * Math.sin(yaw) + (spot.z - z) * Math.cos(yaw);
  return (d <= AURA || ahead / d >= cos) && clearSight(x, z, spot.x, spot.z);
}

const isFree = ({ own }: Runner) => own.hid < 0 && own.frz <= 0;
const isAbout = (height: number, { pos }: Runner) => Math.abs(pos.y - 0.5) <= height;

export function nearestSeen(
  { runners }: Hunt,
  watcher: Watcher,
  range: number,
  filter: (runner: Runner) => boolean = () => true,
): Runner | undefined {
  let nearest: Runner | undefined;
  for (const runner of runners) {
    const { pos, own } = runner;
    if (!isFree(runner) || !isAbout(2.2, runner) || !filter(runner)) continue;
    if (nearest && distance(watcher, pos) >= distance(watcher, nearest.pos)) continue;
    if (canSee(watcher, pos, own.sn ? range * SNEAKING : range)) nearest = runner;
  }
  return nearest;
}

export const isOnFloor = ({ g }: Pick<Walker, 'g'>, { z }: Spot): boolean => schoolFloorOf(z) === g;

/** Closer than this a walker runs straight at a player it sees. */
const STRAIGHT = 5;

/** Runs after its player, finding a new way every so many seconds. Returns whom it has caught. */
export function chase(
  { runners }: Hunt,
  walker: Walker,
  speed: number,
  every: number,
  dt: number,
): Runner | undefined {
  const target = runners.find(({ id }) => id === walker.tid);
  const spot = target && target.own.hid < 0 ? target.pos : walker.last;
  if (spot && walker.rp <= 0) {
    walker.rp = every;
    const isOpen = distance(walker, spot) < STRAIGHT && canRush(walker, spot);
    if (isOpen) setWay(walker, [[spot.x, spot.z]]);
    else goTo(walker, spot);
  }
  walk(walker, speed, dt);
  return runners.find(
    runner =>
      isFree(runner) &&
      isOnFloor(walker, runner.pos) &&
      distance(walker, runner.pos) < SCC.CATCH &&
      isAbout(1.6, runner),
  );
}

/** Seconds without sight after which a chase becomes a search. */
const PATIENCE = 0.8;

/** Not seen in this moment. True once the player is lost. */
export function losesSight(walker: Walker, dt: number): boolean {
  if (walker.st !== 'chase') return false;
  walker.lost += dt;
  if (walker.lost <= PATIENCE) return false;
  Object.assign(walker, { st: 'search', pause: 0 });
  if (walker.last) goTo(walker, walker.last);
  else setWay(walker);
  return true;
}

/** Steps on the last banana that was put down where it stands. */
export function slips({ state }: Hunt, walker: Walker): boolean {
  const i = state.tr.findLastIndex(trap => trap.g === walker.g && distance(trap, walker) < 1.1);
  if (i < 0) return false;
  effect(state, 'slip', state.tr[i]!);
  state.tr.splice(i, 1);
  Object.assign(walker, { stun: 5, st: 'patrol' });
  setWay(walker);
  return true;
}

/** A caught player's page sends it to the start. All guards go back to their rounds. */
export function caught({ state }: Hunt, { own }: Runner, how: string): void {
  state.caught++;
  own.caught++;
  own.tp++;
  Object.assign(own, { frz: 2.2, hid: -1 });
  state.log = `${state.n > 1 ? `${own.name}: ` : ''}${how}`;
  for (const guard of state.guards) {
    Object.assign(guard, { st: 'patrol', pause: 2, stun: 0, lost: 0 });
    setWay(guard);
  }
}

/** Where the director can go on this level. */
export function waypoints(state: SchoolState, g: Walker['g']): SchoolWaypoint[] {
  const hasYard = schoolLevel(state).yard;
  return SCHOOL.wps.filter(spot => spot.g === g && (hasYard || !spot.yard));
}

/** A good walk away. The attic is too small for that: there it is the other end. */
export function nextPost(
  walker: Walker,
  posts: readonly SchoolWaypoint[],
  walk: number,
  chance: () => number,
): SchoolWaypoint {
  const far = posts.filter(post => distance(walker, post) > walk);
  return far.length > 0
    ? pick(far, chance)
    : posts.reduce((a, b) => (distance(walker, b) > distance(walker, a) ? b : a));
}

/** One of the three posts farthest from where caught children begin again. */
export function farPost(posts: readonly SchoolWaypoint[], chance: () => number): Spot {
  const far = (post: Spot) => distance(post, SCHOOL.start);
  const post = pick([...posts].sort((a, b) => far(b) - far(a)).slice(0, 3), chance);
  return freeCell(post) ?? post;
}

export const usableStairs = ({ lvl }: SchoolState, g: Walker['g']): SchoolStairs[] =>
  SCHOOL.stairs.filter(stairs => stairs.g === g && stairs.minLvl <= lvl);

/** The numbers of the lockers and bushes that are in play. */
export function usableLockers(state: SchoolState): number[] {
  const { g, yard } = schoolLevel(state);
  return SCHOOL.lockers.flatMap((locker, i) => (g.includes(locker.g) && (yard || !locker.bush) ? [i] : []));
}

import { pick } from '../../../common/random';
import { callDirector } from './director';
import { distance, freeCell } from './grid';
import { isYard, SCHOOL, type SchoolWaypoint } from './layout';
import { guardSpeedMul, SCC, type SchoolLevel } from './levels';
import {
  caught,
  chase,
  farPost,
  type Hunt,
  isOnFloor,
  losesSight,
  nearestSeen,
  nextPost,
  type Runner,
  slips,
  whom,
} from './pursuit';
import type { Guard } from './state';
import { goTo, hasWay, setWay, walk } from './walking';

const posts = ({ g, yard }: { g: Guard['g']; yard?: boolean }): SchoolWaypoint[] =>
  SCHOOL.wps.filter(spot => spot.g === g && Boolean(spot.yard) === Boolean(yard));

export function newGuard(post: SchoolLevel['guards'][number], chance: () => number): Guard {
  const start = pick(posts(post), chance);
  const { x, z } = freeCell(start) ?? start;
  return {
    g: post.g,
    yard: post.yard === true,
    x,
    z,
    yaw: chance() * 6.28,
    st: 'patrol',
    pause: 2,
    t: 0,
    lost: 0,
    stun: 0,
    cos: SCC.GCOS,
    range: SCC.GSIGHT,
    moving: false,
    tid: null,
    callCd: 0,
    rp: 0,
    last: null,
    look: 0,
  };
}

/** Seconds between two of his calls. */
const CALLS = 14;

export function guardThink(hunt: Hunt, guard: Guard, dt: number): void {
  guard.moving = false;
  if (guard.stun > 0) {
    guard.stun = Math.max(0, guard.stun - dt);
    return;
  }
  guard.callCd = Math.max(0, guard.callCd - dt);
  guard.rp -= dt;
  guard.t += dt;
  if (slips(hunt, guard)) {
    hunt.state.log = '🍌 Охранник поскользнулся!';
    return;
  }
  const watches = ({ pos }: Runner) => isOnFloor(guard, pos) && (!guard.yard || isYard(pos.z));
  const seen = nearestSeen(hunt, guard, SCC.GSIGHT, watches);
  if (seen) notice(hunt, guard, seen);
  else if (losesSight(guard, dt)) guard.look = 0;
  ACTS[guard.st](hunt, guard, dt);
}

function notice(hunt: Hunt, guard: Guard, seen: Runner): void {
  const { state } = hunt;
  const last = { x: seen.pos.x, z: seen.pos.z };
  Object.assign(guard, { last, lost: 0, tid: seen.id });
  if (guard.st === 'chase') return;
  Object.assign(guard, { st: 'chase', rp: 0 });
  setWay(guard);
  if (guard.callCd > 0) return;
  guard.callCd = CALLS;
  callDirector(hunt, guard.g, last);
  // The child runs from the guard first: that the director has come can wait.
  state.log = `📻 Охранник заметил ${whom(state, seen)} и вызвал директора!`;
}

const ACTS: Readonly<Record<Guard['st'], (hunt: Hunt, guard: Guard, dt: number) => void>> = {
  patrol({ state, chance }, guard, dt) {
    if (guard.pause > 0) {
      guard.pause -= dt;
      guard.yaw += Math.sin(guard.t * 1.5) * dt * 0.8;
      return;
    }
    if (!hasWay(guard)) {
      if (!goTo(guard, nextPost(guard, posts(guard), 10, chance))) {
        guard.pause = 0.6;
        return;
      }
    }
    if (walk(guard, SCC.GP * guardSpeedMul(state), dt)) guard.pause = 1.6;
  },

  chase(hunt, guard, dt) {
    const prey = chase(hunt, guard, SCC.GC * guardSpeedMul(hunt.state), 0.3, dt);
    if (!prey) return;
    caught(hunt, prey, 'Охранник поймал! «Пройдёмте к директору!»');
    // Beside the start he would catch the same child again and again.
    if (distance(guard, SCHOOL.start) < guard.range) Object.assign(guard, farPost(posts(guard), hunt.chance));
  },

  search({ state }, guard, dt) {
    if (hasWay(guard)) {
      walk(guard, SCC.GC * 0.8 * guardSpeedMul(state), dt);
      return;
    }
    guard.look += dt;
    guard.yaw += dt * 2;
    if (guard.look > 2.5) Object.assign(guard, { st: 'patrol', pause: 0.5 });
  },
};

/*
 * Drives the director, one tick at a time, through the four states held in dir.st: patrol, alert,
 * chase and search. directorThink first takes in what he sees and hears, which may change the
 * state, then runs that state's act, and last opens a locker he was sent to check. Acts move him
 * along a way set beforehand; having none means he has arrived or found no path. callDirector and
 * rememberLocker bring in events from outside the tick. A catch resets most of his state, so
 * callers write their own changes before it.
 */
import { pick } from '../../../common/random';
import { clearSight, distance, freeCell } from './grid';
import { SCHOOL, type Spot, schoolFloorOf } from './layout';
import { directorSpeedMul, SCC, schoolLevel } from './levels';
import {
  canSee,
  caught,
  chase,
  effect,
  farPost,
  type Hunt,
  isOnFloor,
  losesSight,
  nearestSeen,
  nextPost,
  type Runner,
  slips,
  usableLockers,
  usableStairs,
  waypoints,
  whom,
} from './pursuit';
import type { Director, SchoolState, Walker } from './state';
import { goTo, hasWay, setWay, walk } from './walking';

const DIRECTOR_LINES = [
  'Опять ты? Марш на урок!',
  'Тихо в коридоре!',
  'Звонок уже был!',
  'Дневник на стол!',
  'Это не перемена!',
  'Попался, непоседа!',
] as const;

/** Seconds without a player on his floor after which he follows them: on a fresh trail, and else. */
const FOLLOWS = { hot: 1.6, cold: 28 };
/** Metres at which he hears a ball, an alarm or a wrong answer. */
const NOISE = 45;

export function directorThink(hunt: Hunt, dt: number): void {
  const { dir } = hunt.state;
  dir.moving = false;
  // While stunned he neither sees, hears nor moves, and his other timers stand still.
  if (dir.stun > 0) {
    dir.stun = Math.max(0, dir.stun - dt);
    return;
  }
  if (hunt.runners.length === 0) return;
  followToFloor(hunt, dt);
  const seen = nearestSeen(hunt, dir, SCC.SIGHT);
  dir.cool = Math.max(0, dir.cool - dt);
  dir.t += dt;
  dir.rp -= dt;
  // On losing sight, checks becomes null, which makes the search draw up a new list of lockers; an
  // empty list would end it.
  if (seen) notice(hunt, seen);
  else if (losesSight(dir, dt)) Object.assign(dir, { checks: null, t: 0 });
  if (!seen) hear(hunt);
  hearNoise(hunt.state);
  if (slips(hunt, dir)) {
    Object.assign(dir, { pause: 1, chk: -1 });
    hunt.state.log = '🍌 Директор поскользнулся! Он оглушён на 5 секунд — бегите!';
  }
  ACTS[dir.st](hunt, dt);
  // Comes after the act, so the tick in which he arrives also opens the locker. Left to the next
  // tick, search would move on to another one first.
  openChecked(hunt);
}

function followToFloor(hunt: Hunt, dt: number): void {
  const { dir } = hunt.state;
  dir.hot = Math.max(0, dir.hot - dt);
  if (hunt.runners.some(({ pos }) => isOnFloor(dir, pos))) {
    dir.away = 0;
    return;
  }
  dir.away += dt;
  // A sighting sets hot to 5, so if the player leaves at once he follows after 1.6 s, with hot
  // still at 3.4. Once hot has run out he waits 28 s. Without usable stairs away is not reset, and
  // he tries again next tick.
  if (dir.away <= (dir.hot > 0 ? FOLLOWS.hot : FOLLOWS.cold)) return;
  const prey = hunt.runners.find(({ own }) => own.frz <= 0);
  if (prey) directorStairs(hunt, prey.pos);
}

function notice({ state }: Hunt, seen: Runner): void {
  const { dir } = state;
  Object.assign(dir, { hot: 5, last: { x: seen.pos.x, z: seen.pos.z }, lost: 0, tid: seen.id });
  // Already chasing: the trail has been refreshed, but his way and the log stay as they are.
  if (dir.st === 'chase') return;
  Object.assign(dir, { st: 'chase', rp: 0, chk: -1 });
  setWay(dir);
  state.log = `Директор заметил ${whom(state, seen)}! Беги!`;
}

function goAndLook(dir: Director, spot: Spot): void {
  // look restarts at 0, so he gets the full 2.2 s of looking round at the new place; chk -1 gives
  // up a locker he was heading for.
  Object.assign(dir, { st: 'alert', chk: -1, look: 0 });
  goTo(dir, spot);
}

/** Somebody runs nearby. Walls take half of it. */
function hear({ state, runners }: Hunt): void {
  const { dir, nk } = state;
  if ((dir.st !== 'patrol' && dir.st !== 'alert') || dir.cool > 0) return;
  // nk widens the range by 0.4 apiece, at most by 2.4 from 6 on.
  const range = SCC.HEAR * schoolLevel(state).mul + 0.4 * Math.min(nk, 6);
  const heard = runners.find(
    ({ pos, own }) =>
      own.nz &&
      own.hid < 0 &&
      own.frz <= 0 &&
      isOnFloor(dir, pos) &&
      distance(dir, pos) < range * (clearSight(dir.x, dir.z, pos.x, pos.z) ? 1 : 0.5),
  );
  if (!heard) return;
  dir.cool = 1.2;
  goAndLook(dir, heard.pos);
}

/** A noise is over once he could hear it, whether he goes there or not. */
function hearNoise(state: SchoolState): void {
  const { dir, noise } = state;
  if (!noise || noise.done) return;
  noise.done = true;
  // Unlike hear, this also pulls him out of a search. On another floor, or from 45 metres on, the
  // noise is lost for good.
  if (dir.st === 'chase' || !isOnFloor(dir, noise) || distance(dir, noise) >= NOISE) return;
  goAndLook(dir, noise);
  if (!noise.told) state.log = 'Директор пошёл смотреть, что за шум';
}

const ACTS: Readonly<Record<Director['st'], (hunt: Hunt, dt: number) => void>> = {
  patrol(hunt, dt) {
    const { state } = hunt;
    const { dir } = state;
    if (dir.pause > 0) {
      dir.pause -= dt;
      dir.yaw += Math.sin(dir.t * 1.7) * dt * 0.9;
      return;
    }
    if (!hasWay(dir)) {
      // A chosen locker is opened before any new goal is drawn. A catch there moves him elsewhere,
      // hence the return.
      if (dir.chk >= 0) return openPatrolled(hunt);
      directorPatrolGoal(hunt);
      if (!hasWay(dir)) return lackWay(hunt);
      dir.np = 0;
    }
    // The rest after a walk is 0.3 s before a locker is opened and 1.4 s at an ordinary post.
    if (walk(dir, SCC.PATROL * directorSpeedMul(state), dt)) dir.pause = dir.chk >= 0 ? 0.3 : 1.4;
  },

  alert({ state }, dt) {
    const { dir } = state;
    if (hasWay(dir)) {
      walk(dir, SCC.ALERT * directorSpeedMul(state), dt);
      return;
    }
    dir.look += dt;
    dir.yaw += Math.sin(dir.look * 3) * dt * 2;
    if (dir.look > 2.2) Object.assign(dir, { st: 'patrol', look: 0, pause: 0.3 });
  },

  chase(hunt, dt) {
    const { state } = hunt;
    const prey = chase(hunt, state.dir, SCC.CHASE * directorSpeedMul(state), 0.25, dt);
    if (prey) directorCatch(hunt, prey, false);
  },

  // The branches follow one another over many ticks: walk to the trail, wait, draw up the list,
  // then walk to its lockers in turn. checks is null before the list exists and empty once it is
  // used up, which sends him back to patrol.
  search({ state }, dt) {
    const { dir } = state;
    if (hasWay(dir)) {
      walk(dir, SCC.CHASE * 0.8 * directorSpeedMul(state), dt);
    } else if (dir.pause > 0) {
      dir.pause -= dt;
      dir.yaw += dt * 2.2;
    } else if (dir.checks === null) {
      Object.assign(dir, { checks: suspects(state), pause: 0.8 });
    } else if (dir.checks.length > 0) {
      const chk = dir.checks.shift()!;
      Object.assign(dir, { chk, cool: 0, openAfter: true });
      goTo(dir, SCHOOL.lockers[chk]!);
    } else {
      Object.assign(dir, { st: 'patrol', pause: 1, knows: -1, chk: -1 });
    }
  },
};

/** Up to three lockers near the last trail; the one he saw somebody enter comes first. */
function suspects(state: SchoolState): number[] {
  const { dir } = state;
  // Without a trail he searches around himself.
  const trail = dir.last ?? dir;
  const far = (i: number) => distance(SCHOOL.lockers[i]!, trail);
  // He may have changed floors since.
  const here = usableLockers(state).filter(i => SCHOOL.lockers[i]!.g === dir.g);
  const near = here.filter(i => i !== dir.knows && far(i) <= 9).sort((a, b) => far(a) - far(b));
  // With knows 5 and near [2, 7, 9] the result is [5, 2, 7]. The known locker skips the 9 metre
  // limit, but still has to be usable and on his floor.
  return [...here.filter(i => i === dir.knows), ...near].slice(0, 3);
}

/** What a catch changes stands, so the locker is opened last. */
function openPatrolled(hunt: Hunt): void {
  const { dir } = hunt.state;
  const { chk } = dir;
  Object.assign(dir, { chk: -1, pause: 1.2 });
  openLocker(hunt, chk);
}

function openChecked(hunt: Hunt): void {
  const { dir } = hunt.state;
  const { chk } = dir;
  // If an alert or a chase took over on the way, st has changed and the locker stays shut.
  if (dir.st !== 'search' || !dir.openAfter || hasWay(dir) || chk < 0) return;
  Object.assign(dir, { openAfter: false, chk: -1, pause: 1 });
  openLocker(hunt, chk);
}

function openLocker(hunt: Hunt, i: number): void {
  // Set for an empty locker too.
  hunt.state.pop = { i, t: 1.3 };
  for (const runner of hunt.runners) if (runner.own.hid === i) directorCatch(hunt, runner, true);
}

function directorCatch(hunt: Hunt, prey: Runner, isFromLocker: boolean): void {
  const { state, chance } = hunt;
  const line = pick(DIRECTOR_LINES, chance);
  caught(hunt, prey, `${isFromLocker ? 'Директор открыл шкафчик!' : 'Поймали!'} «${line}»`);
  // Whatever floor he was on, he starts again at a far post on floor 0. mem is left alone, so he
  // goes on visiting lockers he saw in use.
  Object.assign(state.dir, {
    ...farPost(waypoints(state, 0), chance),
    g: 0,
    hot: 0,
    away: 0,
    openAfter: false,
    st: 'patrol',
    pause: 3,
    chk: -1,
    knows: -1,
    last: null,
    checks: [],
    lost: 0,
    tid: null,
  });
  // Drops the old way, which led from the place he has just left.
  setWay(state.dir);
}

function directorPatrolGoal({ state, chance }: Hunt): void {
  const { dir } = state;
  const remembered = Object.entries(dir.mem).map(([i, count]) => ({ i: Number(i), count }));
  // With mem { 3: 2, 8: 1 } locker 3 holds two of the three lots.
  if (remembered.length > 0 && chance() < 0.45) {
    // As many lots as times he saw somebody there.
    const { i } = pick(
      remembered.flatMap(each => Array<typeof each>(each.count).fill(each)),
      chance,
    );
    const locker = SCHOOL.lockers[i];
    // A locker on another floor is passed over, and he takes a waypoint instead.
    if (locker?.g === dir.g) {
      dir.chk = i;
      goTo(dir, locker);
      return;
    }
  }
  goTo(dir, nextPost(dir, waypoints(state, dir.g), 12, chance));
}

function lackWay(hunt: Hunt): void {
  const { dir } = hunt.state;
  dir.pause = 0.6;
  dir.np++;
  // True on the fifth failure in a row, after four pauses of 0.6 s; patrol sets np back to 0 once
  // a way is found.
  if (dir.np > 4) directorUnstick(hunt);
}

function directorUnstick({ state, chance }: Hunt): void {
  const { dir } = state;
  // Corridor points carry no room and drop out. If nothing is left he stays where he is.
  const rooms = waypoints(state, dir.g).filter(({ room }) => room !== undefined);
  if (rooms.length === 0) return;
  Object.assign(dir, freeCell(pick(rooms, chance)), { pause: 1, np: 0, chk: -1 });
  setWay(dir);
}

/** A guard calls him by radio. */
export function callDirector(hunt: Hunt, g: Walker['g'], { x, z }: Spot): void {
  const { dir } = hunt.state;
  if (dir.stun > 0 || dir.st === 'chase') return;
  Object.assign(dir, { hot: 5, last: { x, z } });
  if (dir.g !== g) return directorStairs(hunt, { x, z });
  // With checks null he walks to the place first and then looks into lockers around it, since last
  // now points there.
  Object.assign(dir, { st: 'search', checks: null, pause: 0, chk: -1 });
  goTo(dir, { x, z });
}

/** He comes out of the stairs on the floor of that place, if he can from where he is. */
function directorStairs({ state, chance }: Hunt, { x, z }: Spot): void {
  const { dir } = state;
  // z alone tells the floor, because the storeys lie one behind another along z.
  const all = usableStairs(state, schoolFloorOf(z));
  const near = all.filter(({ dest }) => SCHOOL.stairs[dest]?.g === dir.g);
  if (all.length === 0) return;
  // Flights whose other end is on his floor are preferred; if there are none, he comes out of any
  // usable one on the target floor.
  const { lx, lz, g } = pick(near.length > 0 ? near : all, chance);
  // hot goes to 0, so without a new sighting his next change of floor takes the long wait.
  Object.assign(dir, {
    x: lx,
    z: lz,
    g,
    st: 'search',
    last: { x, z },
    checks: null,
    pause: 0,
    away: 0,
    hot: 0,
    chk: -1,
    lost: 0,
  });
  goTo(dir, { x, z });
  state.log = 'Директор пришёл по лестнице!';
  effect(state, 'jump', { x: lx, z: lz });
}

/** How far he notices somebody who slips into a locker. */
const NOTICES = 14;

/** He remembers where he saw somebody hide. */
export function rememberLocker({ dir }: SchoolState, i: number): void {
  // During a chase he learns of the locker at any distance, even without seeing it.
  if (dir.st !== 'chase' && !canSee(dir, SCHOOL.lockers[i]!, NOTICES)) return;
  // The count becomes the locker's lots in directorPatrolGoal, while knows puts it first in the
  // next search.
  dir.mem[i] = (dir.mem[i] ?? 0) + 1;
  dir.knows = i;
}

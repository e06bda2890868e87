import { cbBallStep } from './ball';
import { cbBallHits, cbCarCarPush } from './contacts';
import { cbCarStep } from './driving';
import { CARBALL_FIELD } from './layout';
import { cbSchoolGoal, cbSchoolProgress } from './school';
import { type Car, CB_BALL_RADIUS, cbKickoff, MATCH_TIME, type Match, type Team } from './state';

const { x: CX, z: CZ, floor, PX, GW, GH } = CARBALL_FIELD;

/** The physics moves in steps of this length alone, so that a kick flies the same at every frame rate. */
export const STEP = 1 / 60;
const OVERTIME = 90;
const GOAL_TIME = 2.6;
/** How fast all goes on after a goal. */
export const SLOW = 0.45;
/** More than half the ball is behind the line. */
const GOAL_AT = PX + 0.7 * CB_BALL_RADIUS;

/** Who drives a car sets its `inp`, for a frame of `h` seconds. */
type Drive = (car: Car, h: number) => void;

/** A match with the cars that are there begins. */
export function beginMatch(match: Match): void {
  Object.assign(match, { score: [0, 0], clock: MATCH_TIME, ot: false, myGoals: 0, slow: 1 });
  cbKickoff(match);
  countDown(match, 3.4);
}

function countDown(match: Match, seconds: number): void {
  Object.assign(match, { ph: 'count', cdT: seconds, cdn: 99 });
}

/** One frame of the match. What others must hear of it is in `news`. */
export function tickMatch(match: Match, dt: number, drive: Drive): void {
  if (match.ph === 'count') tickCountdown(match, dt);
  else if (match.ph === 'goal') tickCheers(match, dt);
  if (match.ph !== 'count' && match.ph !== 'play' && match.ph !== 'goal') return;

  const time = match.ph === 'goal' ? dt * match.slow : dt;
  for (const car of match.cars) {
    if (match.ph === 'play') drive(car, time);
    else Object.assign(car.inp, { thr: 0, st: 0, boost: false, jumpEdge: false });
  }
  simulate(match, time);
  if (match.ph === 'play') {
    watchClock(match, dt);
    watchGoals(match);
  }
  for (const pad of match.pads) pad.t = Math.max(0, pad.t - dt);
  if (match.ph === 'play') cbSchoolProgress(match, dt);
}

function tickCountdown(match: Match, dt: number): void {
  match.cdT -= dt;
  const n = Math.ceil(match.cdT);
  if (n !== match.cdn) {
    match.cdn = n;
    if (n <= 3) match.news.push({ t: 'count', n });
  }
  if (match.cdT <= 0) match.ph = 'play';
}

function tickCheers(match: Match, dt: number): void {
  match.phT -= dt;
  if (match.phT > 0) return;
  match.slow = 1;
  match.news.push({ t: 'quiet' });
  if (match.ot || match.clock <= 0) return endMatch(match);
  cbKickoff(match);
  countDown(match, 2.4);
}

function simulate(match: Match, time: number): void {
  const { cars, ball } = match;
  match.rest += time;
  // Sums of frames miss a whole step by a hair.
  for (; match.rest > STEP - 1e-9; match.rest -= STEP) {
    for (const car of cars) {
      const { x, y, z, yaw, pitch, roll } = car;
      car.was = { x, y, z, yaw, pitch, roll };
    }
    ball.was = { x: ball.x, y: ball.y, z: ball.z };
    for (const car of cars) cbCarStep(match, car, STEP);
    cbCarCarPush(match);
    cbBallStep(match, STEP);
    cbBallHits(match);
  }
}

/** Only the school has all the time in the world. */
function watchClock(match: Match, dt: number): void {
  if (match.train) return;
  match.clock -= dt;
  if (match.clock > 0) return;
  if (match.ot || match.score[0] !== match.score[1]) return endMatch(match);
  Object.assign(match, { ot: true, clock: OVERTIME });
  match.news.push({ t: 'overtime' });
}

function watchGoals(match: Match): void {
  const { x, y, z } = match.ball;
  if (Math.abs(z - CZ) >= GW || y >= floor + GH || Math.abs(x - CX) <= GOAL_AT) return;
  cbGoal(match, x > CX ? 0 : 1);
}

/** A goal of a team; in the school it only teaches. */
function cbGoal(match: Match, team: Team): void {
  if (match.ph !== 'play') return;
  if (match.train) {
    if (team === 0) cbSchoolGoal(match, match.train);
    else cbKickoff(match);
    return;
  }
  match.score[team] += 1;
  Object.assign(match, { ph: 'goal', phT: GOAL_TIME, slow: SLOW });
  const scorer = match.cars[match.ball.last];
  if (scorer?.human && scorer.team === team) match.myGoals += 1;
  match.news.push({ t: 'goal', team });
}

function endMatch(match: Match): void {
  match.ph = 'over';
  match.news.push({ t: 'end' });
}

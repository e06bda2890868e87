import { CARBALL_FIELD } from './layout';
import { ownCar } from './roster';
import { cbKickoff, FULL_BOOST, type Match, placeBall } from './state';

/** A child's way through the driving school. */
export interface School {
  /** The lesson, from 0. */
  i: number;
  /** Where the car started, and the greatest distance from there. */
  x0: number;
  z0: number;
  far: number;
  /** Seconds of boost in this lesson. */
  boostT: number;
  /** The car's flips before this lesson. */
  fl0: number;
  /** The lesson is passed; the next one begins in `okT` seconds. */
  ok: boolean;
  okT: number;
}

const HIT = 4;
const SCORE = 5;
const PRAISE = 0.9;
/** In the half of the orange goal, from the middle. */
const BALL_AT = 6;

/** The child's car alone on the pitch, and no clock. */
export function enterSchool(match: Match): void {
  const car = ownCar(match.cfg);
  Object.assign(match, { cars: [car], score: [0, 0], ot: false, ph: 'play', slow: 1, myGoals: 0 });
  cbKickoff(match);
  placeBall(match, 2 * BALL_AT);
  car.boost = FULL_BOOST;
  match.train = { i: 0, x0: car.x, z0: car.z, far: 0, boostT: 0, fl0: match.flipCount, ok: false, okT: 0 };
}

/** Looks in every frame whether the car has done what the lesson asks. */
export function cbSchoolProgress(match: Match, dt: number): void {
  const { train: school, ball, flipCount } = match;
  const car = match.cars[0];
  if (!school || !car) return;
  if (school.ok) {
    school.okT -= dt;
    if (school.okT <= 0) nextLesson(match, school);
    return;
  }
  const isBoosting = car.inp.boost && car.boost > 0;
  if (school.i === 0) school.far = Math.max(school.far, Math.hypot(car.x - school.x0, car.z - school.z0));
  if (school.i === 3) {
    if (isBoosting) school.boostT += dt;
    if (car.boost < 40) car.boost = FULL_BOOST;
  }
  const isDone = [
    school.far > 22,
    car.y > CARBALL_FIELD.floor + 2.2,
    flipCount > school.fl0,
    school.boostT > 1.2,
    ball.last >= 0,
  ][school.i];
  if (isDone) cbLessonPass(match, school);
}

function cbLessonPass({ news }: Match, school: School): void {
  Object.assign(school, { ok: true, okT: PRAISE });
  news.push({ t: 'lesson' }, { t: 'sound', name: 'good', volume: 1 });
}

function nextLesson(match: Match, school: School): void {
  if (school.i === SCORE) {
    match.train = null;
    match.ph = 'over';
    match.news.push({ t: 'graduate' });
    return;
  }
  Object.assign(school, { i: school.i + 1, ok: false, far: 0, boostT: 0, fl0: match.flipCount });
  if (school.i === HIT) placeBall(match, BALL_AT);
  match.news.push({ t: 'lesson' });
}

/** A goal at the orange end. Only the last lesson asks for one. */
export function cbSchoolGoal(match: Match, school: School): void {
  if (school.i === SCORE && !school.ok) {
    match.news.push({ t: 'schoolGoal' });
    cbLessonPass(match, school);
    return;
  }
  cbKickoff(match);
  if (school.i >= HIT) placeBall(match, BALL_AT);
}

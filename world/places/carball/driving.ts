/*
 * Moves one car through one step from what its driver asks in inp. Timers and the jump come first,
 * then the car either drives or flies depending on onG, and only after it has moved do floor,
 * walls and boost pads act on the new place. A jump clears onG before that choice, so the car
 * flies in the very step of the press. Heading zero looks along +z, and steering to the right
 * makes the yaw smaller.
 */
import { clamp } from '../../../common/numbers';
import { CARBALL_FIELD } from './layout';
import { CAR_HEIGHT, type Car, FULL_BOOST, type Match, type Pad } from './state';

const { x: CX, z: CZ, floor, PX, PZ, GW, GH, GD, CEIL } = CARBALL_FIELD;

const CB_CAR_GRAVITY = 24;
const LOWEST = floor + CAR_HEIGHT;
/** Half a car: its point stays so far from walls. */
const GAP = 1.4;
const GOAL_TOP = floor + GH - 0.6;
/** Seconds after a jump in which the car can still turn over. */
const FLIP_WINDOW = 1.5;
export const FLIP_TIME = 0.5;

/** The share of a speed that a drag takes away in a step. */
const left = (drag: number, h: number) => 1 - Math.min(1, drag * h);

/** One step of a car, as its driver asks. `h` is in seconds. */
export function cbCarStep(match: Match, car: Car, h: number): void {
  const { inp } = car;
  const sin = Math.sin(car.yaw);
  const cos = Math.cos(car.yaw);
  car.jT += h;
  car.flipT = Math.max(0, car.flipT - h);
  car.hitB = Math.max(0, car.hitB - h);
  if (inp.jumpEdge) jump(match, car, sin, cos);
  // Cleared even when no jump came of it, so one press counts for one step only.
  inp.jumpEdge = false;
  // Settled before the tank is drained, so the last drop still pushes for a whole step.
  const isBoosting = inp.boost && car.boost > 0;
  if (car.onG) drive(car, sin, cos, isBoosting, h);
  else fly(car, sin, cos, isBoosting, h);
  if (isBoosting) car.boost = Math.max(0, car.boost - 33 * h);
  car.x += car.vx * h;
  car.y += car.vy * h;
  car.z += car.vz * h;
  touchFloor(match, car);
  stayInside(car);
  if (car.onG) for (const pad of match.pads) takeBoost(match, car, pad);
}

/** Off the ground, or a flip in the air. */
function jump(match: Match, car: Car, sin: number, cos: number): void {
  if (car.onG) {
    Object.assign(car, { vy: car.D.jump, onG: false, jT: 0, canFlip: true });
    match.news.push({ t: 'sound', name: 'jump', volume: 0.6 });
    return;
  }
  // One flip for each jump: it is spent here, and landing takes an unused one away.
  if (!car.canFlip || car.jT >= FLIP_WINDOW) return;
  const { thr, st } = car.inp;
  // While hitB runs, the car strikes the ball harder. The plain second jump below shortens that to
  // 0.2 seconds.
  Object.assign(car, { canFlip: false, flipT: FLIP_TIME, hitB: 0.5, flipAx: 0, flipDir: 1 });
  // Throttle goes before steering, so with both held the car flips forwards or backwards, not
  // sideways.
  if (Math.abs(thr) > 0.35) {
    car.flipDir = Math.sign(thr);
    car.vx += 10 * car.flipDir * sin;
    car.vz += 10 * car.flipDir * cos;
    car.vy += 2.2;
  } else if (Math.abs(st) > 0.35) {
    Object.assign(car, { flipAx: 1, flipDir: st });
    car.vx -= 9 * st * cos;
    car.vz += 9 * st * sin;
    car.vy += 2;
  } else {
    car.vy += 8.5;
    car.hitB = 0.2;
  }
  if (!car.human) return;
  match.flipCount += 1;
  match.news.push({ t: 'sound', name: 'whoosh', volume: 0.8 });
}

function drive(car: Car, sin: number, cos: number, isBoosting: boolean, h: number): void {
  const { vmax, turn } = car.D;
  const { st } = car.inp;
  const top = isBoosting ? vmax * 1.6 : vmax;
  let ahead = push(car, car.vx * sin + car.vz * cos, top, h);
  if (isBoosting) ahead = Math.min(top, ahead + 40 * h);
  // The wheels grip: at 60 steps a second each step keeps 85 percent of the sideways slide.
  const aside = (car.vz * sin - car.vx * cos) * left(9, h);

  const pace = Math.abs(ahead);
  // A standing car cannot turn. The rate grows up to a pace of 5 and then eases off: with full
  // steering it is about 1.45 times turn at 5 and 1.21 times at 20.
  const rate = (st * turn * 1.55 * Math.min(1, pace / 5)) / (1 + 0.014 * pace);
  // Rolling backwards turns the other way, as a real car does.
  car.yaw -= (ahead < -0.3 ? -rate : rate) * h;
  const sinNow = Math.sin(car.yaw);
  const cosNow = Math.cos(car.yaw);
  // The speed ahead is laid along the new heading, so the car follows its nose and only the slide
  // drifts on.
  car.vx = sinNow * ahead - cosNow * aside;
  car.vz = cosNow * ahead + sinNow * aside;
  const lean = -st * Math.min(1, pace / 18) * 0.12;
  car.roll += (lean - car.roll) * Math.min(1, 6 * h);
  car.pitch *= left(10, h);
}

/** The speed ahead after throttle, brake or coasting. */
function push({ D: { acc, vmax }, inp: { thr } }: Car, ahead: number, top: number, h: number): number {
  if (thr > 0.05) {
    // Speed left over from a boost fades by 6 a second instead of dropping to the limit at once.
    if (ahead >= top) return ahead - 6 * h;
    return Math.min(top, ahead + acc * thr * (ahead < 0 ? 2.2 : 1) * h);
  }
  if (thr >= -0.05) return ahead * left(1.1, h);
  // Backward throttle brakes first, at a fixed rate however lightly it is pressed, and reverses
  // only once the speed is down to 1, up to 45 percent of vmax.
  return ahead > 1 ? ahead - 38 * h : Math.max(-0.45 * vmax, ahead + 0.7 * acc * thr * h);
}

function fly(car: Car, sin: number, cos: number, isBoosting: boolean, h: number): void {
  const { st, pit } = car.inp;
  car.vy -= CB_CAR_GRAVITY * h;
  car.yaw -= st * 3.4 * h;
  car.pitch = clamp(car.pitch + pit * 2.4 * h, -0.9, 0.9);
  if (isBoosting) {
    const level = 30 * Math.cos(car.pitch) * h;
    car.vx += sin * level;
    car.vz += cos * level;
    // Level boosting lifts by 6 against a gravity of 24. The nose must be up by about 0.64 for the
    // two to cancel out: 30 times 0.6 plus 6.
    car.vy += (30 * Math.sin(car.pitch) + 6) * h;
  }
  car.vx *= 1 - 0.1 * h;
  car.vz *= 1 - 0.1 * h;
  car.roll *= left(3, h);
}

function touchFloor({ news }: Match, car: Car): void {
  if (car.y > LOWEST) {
    // Within 0.1 above the floor a driving car still counts as standing on it.
    if (car.y > LOWEST + 0.1) car.onG = false;
    return;
  }
  // Must come before the lines below, which wipe out the falling speed and the flag it asks for.
  if (!car.onG && car.vy < -8) news.push({ t: 'sound', name: 'land', volume: 0.4 });
  car.y = LOWEST;
  car.vy = Math.max(0, car.vy);
  if (!car.onG) Object.assign(car, { onG: true, canFlip: false, pitch: 0, flipT: 0 });
}

/** Ceiling and walls. Only the mouth of a goal lets a car past the end wall. */
function stayInside(car: Car): void {
  if (car.y > floor + CEIL - 1) {
    car.y = floor + CEIL - 1;
    car.vy = Math.min(0, car.vy);
  }
  const inMouth = Math.abs(car.z - CZ) < GW - 1.2 && car.y < GOAL_TOP;
  const end = PX - GAP + (inMouth ? GD : 0);
  if (Math.abs(car.x - CX) > end) {
    car.x = CX + Math.sign(car.x - CX) * end;
    car.vx *= -0.2;
  }
  // Uses x as just corrected: a car beyond the end wall is in a goal, where the room is narrower.
  const side = Math.abs(car.x - CX) > PX - GAP ? GW - 1.3 : PZ - GAP;
  if (Math.abs(car.z - CZ) > side) {
    car.z = CZ + Math.sign(car.z - CZ) * side;
    car.vz *= -0.2;
  }
}

function takeBoost({ news }: Match, car: Car, pad: Pad): void {
  // A nearly full car leaves the pad for others, and a pad with time on it gives nothing.
  if (pad.t > 0 || car.boost >= 99.5) return;
  if (Math.hypot(car.x - pad.x, car.z - pad.z) >= (pad.big ? 2.3 : 1.7)) return;
  car.boost = Math.min(FULL_BOOST, car.boost + pad.amt);
  pad.t = pad.big ? 6 : 3;
  if (car.human) news.push({ t: 'sound', name: 'coin', volume: 0.7 });
}

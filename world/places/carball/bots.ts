import { clamp } from '../../../common/numbers';
import { turnBetween } from '../../core/heading';
import { type BotLevel, skillOf } from './kinds';
import { CARBALL_FIELD } from './layout';
import { BALL_LOWEST, type Ball, type Car, type Match } from './state';

const { x: CX, z: CZ, HX } = CARBALL_FIELD;
/** A little behind each goal line, from the middle. */
const GOAL = HX + 2;

const apart = (a: { x: number; z: number }, b: { x: number; z: number }) => Math.hypot(a.x - b.x, a.z - b.z);

/** What a bot asks of its car in a frame of `h` seconds. It changes nothing but its own car. */
export function cbBotDrive(match: Match, car: Car, h: number, chance: () => number = Math.random): void {
  const { ball, cfg } = match;
  const skill = skillOf(cfg.lvl);
  car.think -= h;
  if (car.think <= 0) {
    car.think = 0.12 + 0.5 * (1 - skill) + 0.08 * chance();
    car.tgt = decide(match, car);
  }
  const error = steer(car, car.tgt ?? { x: ball.x, z: ball.z, fast: true }, skill);
  const jumps = wantsJump(car, ball, cfg.lvl, error, h, chance);
  getUnstuck(car, h);
  if (jumps) car.inp.jumpEdge = true;
}

function decide({ cars, ball }: Match, car: Car): Car['tgt'] {
  const ahead = car.team === 0 ? 1 : -1;
  const ownGoal = CX - GOAL * ahead;
  const way = apart(car, ball);
  const isChaser = cars.every(mate => mate.team !== car.team || way <= apart(mate, ball) + 3);
  const isDanger = (ball.x - ownGoal) * ahead < GOAL - 12;
  if (isChaser || isDanger) return attack(car, ball, CX + GOAL * ahead);
  const post = { x: ownGoal + ahead * (9 + 5 * car.slot), z: CZ + 0.45 * (ball.z - CZ) };
  return { ...post, fast: apart(car, post) > 12 };
}

/** First behind the ball, as the goal sees it, then through it. */
function attack(car: Car, ball: Ball, goalX: number): Car['tgt'] {
  const length = apart(ball, { x: goalX, z: CZ }) || 1;
  const toX = (goalX - ball.x) / length;
  const toZ = (CZ - ball.z) / length;
  const along = (car.x - ball.x) * toX + (car.z - ball.z) * toZ;
  if (along < -0.5 || apart(car, ball) < 7)
    return { x: ball.x + 0.25 * ball.vx, z: ball.z + 0.25 * ball.vz, fast: true };
  return { x: ball.x - 3 * toX, z: ball.z - 3 * toZ, fast: true };
}

/** Heads for the target and gives the heading's error, positive when the target lies to the left. */
function steer(car: Car, target: NonNullable<Car['tgt']>, skill: number): number {
  const { inp } = car;
  const way = apart(car, target);
  const error = turnBetween(car.yaw, Math.atan2(target.x - car.x, target.z - car.z));
  const off = Math.abs(error);
  inp.st = clamp(-2.2 * error, -1, 1);
  inp.thr = off > 2.2 ? -0.6 : Math.min(1, skill + 0.2) * (way < 2.2 && !target.fast ? 0.2 : 1);
  // At full speed it would circle for ever round a ball that lies close beside it.
  if (target.fast && way < 9 && off > 0.9 && off <= 2.2 && Math.hypot(car.vx, car.vz) > 9) inp.thr = 0;
  inp.pit = 0;
  inp.boost = car.boost > 12 && off < 0.25 && way > 11 && skill > 0.75 && car.onG;
  return error;
}

/** Each reason draws its own number; the chances are those of a second. */
function wantsJump(
  car: Car,
  ball: Ball,
  level: BotLevel,
  error: number,
  h: number,
  chance: () => number,
): boolean {
  const skill = skillOf(level);
  const way = apart(car, ball);
  const off = Math.abs(error);
  const atRaised = car.onG && way < 6 && ball.y > BALL_LOWEST && off < 0.6;
  if (atRaised && chance() < 4 * skill * h) return true;
  const inAir = !car.onG && car.canFlip && way < 4.4 && ball.y - car.y < 3.5;
  if (inAir && skill > 0.85 && chance() < 8 * h) return true;
  const atPressed = car.onG && way < 5.5 && ball.y < BALL_LOWEST - 0.4 && off < 0.35;
  return atPressed && skill > 0.95 && chance() < 2 * h;
}

/** Backs out after pushing against something for too long. */
function getUnstuck(car: Car, h: number): void {
  const { inp } = car;
  const isHeld = car.onG && inp.thr > 0.3 && Math.hypot(car.vx, car.vz) < 1.5;
  car.stuck = Math.max(0, car.stuck + (isHeld ? h : -h));
  if (car.stuck > 1.6) Object.assign(car, { rev: 0.9, stuck: 0 });
  if (car.rev <= 0) return;
  car.rev -= h;
  inp.thr = -1;
  inp.st = -inp.st || 1;
}

/*
 * Moves the ball through one step: gravity, motion and drag first, then floor, ceiling and walls,
 * and last the speed limit. The limits are already drawn in by the ball's radius, so they apply to
 * its centre. Bounces loud enough to hear go into the match's news as sounds.
 */
import { CARBALL_FIELD } from './layout';
import { BALL_LOWEST, CB_BALL_RADIUS, type Match } from './state';

const { x: CX, z: CZ, floor, PX, PZ, GW, GH, GD, CEIL } = CARBALL_FIELD;

const CB_BALL_GRAVITY = 17;
const TOP_SPEED = 38;
const HIGHEST = floor + CEIL - CB_BALL_RADIUS;
const GOAL_ROOF = floor + GH - CB_BALL_RADIUS;
const END = PX - CB_BALL_RADIUS;
const BOX_END = PX + GD - CB_BALL_RADIUS;
const SIDE = PZ - CB_BALL_RADIUS;
const BOX_SIDE = GW - 0.15 - CB_BALL_RADIUS;
/** Slower bounces are not heard, in m/s. */
const LOUD = 5;

/** One step of the ball. `h` is in seconds. */
export function cbBallStep(match: Match, h: number): void {
  const { ball } = match;
  ball.vy -= CB_BALL_GRAVITY * h;
  ball.x += ball.vx * h;
  ball.y += ball.vy * h;
  ball.z += ball.vz * h;
  ball.vx *= 1 - 0.1 * h;
  ball.vz *= 1 - 0.1 * h;
  ball.vy *= 1 - 0.03 * h;
  if (ball.y < BALL_LOWEST) bounce(match, h);
  if (ball.y > HIGHEST) {
    ball.y = HIGHEST;
    ball.vy = -0.6 * Math.abs(ball.vy);
  }
  hitWalls(match);
  const speed = Math.hypot(ball.vx, ball.vy, ball.vz);
  // Scaling all three parts alike keeps the direction: at 76 each part is halved.
  if (speed <= TOP_SPEED) return;
  ball.vx *= TOP_SPEED / speed;
  ball.vy *= TOP_SPEED / speed;
  ball.vz *= TOP_SPEED / speed;
}

function bounce(match: Match, h: number): void {
  const { ball } = match;
  ball.y = BALL_LOWEST;
  if (ball.vy < 0) {
    ball.vy *= -0.62;
    // A weak rebound is cut to rest, or the ball would tremble on the floor. Landing at 2 gives
    // 1.24 and stops; landing at 3 gives 1.86 and bounces on.
    if (ball.vy < 1.6) ball.vy = 0;
    knock(match, ball.vy, 0.25);
  }
  const rolling = 1 - Math.min(1, 0.55 * h);
  ball.vx *= rolling;
  ball.vz *= rolling;
}

/** Whether a goal is open to the ball is asked before the side wall moves it. */
function hitWalls(match: Match): void {
  const { ball } = match;
  // A centre beyond the goal line counts as inside the goal, whatever its height, and gets the
  // narrower side walls and the deeper end.
  const isPast = Math.abs(ball.x - CX) > PX;
  const isOpen = isPast || (Math.abs(ball.z - CZ) < GW && ball.y < floor + GH - 0.1);
  const side = isPast ? BOX_SIDE : SIDE;
  if (Math.abs(ball.z - CZ) > side) {
    ball.z = CZ + Math.sign(ball.z - CZ) * side;
    ball.vz *= -0.66;
    knock(match, ball.vz, 0.2);
  }
  const end = isOpen ? BOX_END : END;
  if (Math.abs(ball.x - CX) > end) {
    ball.x = CX + Math.sign(ball.x - CX) * end;
    ball.vx *= isOpen ? -0.5 : -0.66;
    if (!isOpen) knock(match, ball.vx, 0.25);
  }
  // The roof holds only near or behind the goal line, so a ball in front of the goal can fly
  // higher.
  if (isOpen && Math.abs(ball.x - CX) > END && ball.y > GOAL_ROOF) {
    ball.y = GOAL_ROOF;
    ball.vy = -0.5 * Math.abs(ball.vy);
  }
}

function knock({ news }: Match, speed: number, volume: number): void {
  // The speed is the one after the bounce: an end wall struck at 8 leaves 5.28 and is heard, at 7
  // it leaves 4.62 and is not.
  if (Math.abs(speed) > LOUD) news.push({ t: 'sound', name: 'hit', volume });
}

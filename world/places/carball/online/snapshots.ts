import { round2 } from '../../../../common/numbers';
import { turnTowards } from '../../../core/heading';
import { wsSend } from '../../../core/net';
import { SLOW, STEP } from '../match';
import { BALL_LOWEST, type Car, type Match } from '../state';
import type { MatchEvent, Online } from './record';

/** From so far away a car or the ball jumps to where the host has it, in metres. */
const CAR_JUMP = 10;
const BALL_JUMP = 14;

/** So long things go on by themselves when the host falls silent, in ms: no wall holds them here. */
const LONGEST_GUESS = 250;

/** The host's view of the match, with what has happened since the last one. */
export function sendSnapshot(match: Match, net: Online): void {
  const { ph, score, clock, ot, cars } = match;
  const clk = Math.round(clock * 10) / 10;
  send(match, { ph, sc: score, clk, ot: Number(ot), cars: cars.map(carRow), ev: net.ev.splice(0) });
}

/** The last one: its score counts. */
export function sendEnd(match: Match): void {
  const ev: MatchEvent[] = [['end', match.score]];
  send(match, { ph: 'over', sc: match.score, clk: 0, ot: 0, cars: [], ev });
}

function send({ ball: { x, y, z, vx, vy, vz } }: Match, news: object): void {
  wsSend({ t: 'cbn', ...news, ball: [x, y, z, vx, vy, vz].map(round2) });
}

function carRow({ x, y, z, yaw, pitch, roll, vx, vz, boost, flipT, flipDir, flipAx, inp }: Car): number[] {
  const pose = [x, y, z, yaw, pitch, roll, vx, vz].map(round2);
  const isBoosting = Number(inp.boost && boost > 0);
  return [...pose, Math.round(boost), round2(flipT), round2(flipDir), flipAx, isBoosting];
}

/**
 * Moves cars and ball towards where the host had them last. That place goes on at its own speed until the next news,
 * or everything would move by fits and starts.
 */
export function cbInterpolate(match: Match, { tg, lastSnap }: Online, dt: number, now: number): void {
  // Nothing is simulated here: what is shown is what was heard.
  match.rest = STEP;
  if (!tg) return;
  const share = Math.min(1, 16 * dt);
  const pace = match.ph === 'goal' ? SLOW : 1;
  const ahead = now - lastSnap > LONGEST_GUESS ? 0 : dt * pace;
  for (const [i, car] of match.cars.entries()) {
    const news = tg.cars[i];
    if (!news) continue;
    news.x += news.vx * ahead;
    news.z += news.vz * ahead;
    news.flipT = Math.max(0, news.flipT - ahead);
    glide(car, news, share, CAR_JUMP);
    car.pitch += (news.pitch - car.pitch) * share;
    car.roll += (news.roll - car.roll) * share;
    car.yaw = turnTowards(car.yaw, news.yaw, share);
    const { vx, vz, boost, flipT, flipDir, flipAx } = news;
    Object.assign(car, { vx, vy: 0, vz, boost, flipT, flipDir, flipAx });
  }
  const { ball } = match;
  tg.ball.x += tg.ball.vx * ahead;
  tg.ball.z += tg.ball.vz * ahead;
  tg.ball.y = Math.max(BALL_LOWEST, tg.ball.y + tg.ball.vy * ahead);
  glide(ball, tg.ball, share, BALL_JUMP);
  const { vx, vy, vz } = tg.ball;
  Object.assign(ball, { vx, vy, vz });
}

type Spot = { x: number; y: number; z: number };

function glide(shown: Spot, news: Spot, share: number, jump: number): void {
  const isFar = Math.hypot(news.x - shown.x, news.z - shown.z) > jump;
  shown.x += (news.x - shown.x) * (isFar ? 1 : share);
  shown.z += (news.z - shown.z) * (isFar ? 1 : share);
  shown.y += (news.y - shown.y) * share;
}

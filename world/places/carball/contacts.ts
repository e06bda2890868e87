import { clamp } from '../../../common/numbers';
import { type Ball, type Car, CB_BALL_RADIUS, type Match } from './state';

/** Cars keep this distance from each other. */
const APART = 2.6;

/**
 * Cars push the ball out of themselves and strike it. Those that reach it in the same step meet the same ball: if each
 * met what the one before had made of it, the last would win every kickoff.
 */
export function cbBallHits(match: Match): void {
  const { x, y, z, vx, vy, vz } = match.ball;
  const met = { x, y, z, vx, vy, vz };
  for (const car of match.cars) cbCarBallHit(match, car, met);
}

function cbCarBallHit(match: Match, car: Car, met: Omit<Ball, 'last' | 'was'>): void {
  const { ball, news } = match;
  const [halfWidth, halfLength, below, above] = car.D.box;
  const sin = Math.sin(car.yaw);
  const cos = Math.cos(car.yaw);
  const dx = met.x - car.x;
  const dz = met.z - car.z;
  const beyond = (value: number, from: number, to: number) => value - clamp(value, from, to);
  const right = beyond(dz * sin - dx * cos, -halfWidth, halfWidth);
  const up = beyond(met.y - car.y, -below, above);
  const ahead = beyond(dx * sin + dz * cos, -halfLength, halfLength);
  const distance = Math.hypot(right, up, ahead);
  // From inside the car no way leads out.
  if (distance === 0 || distance >= CB_BALL_RADIUS) return;

  const nx = (ahead * sin - right * cos) / distance;
  const ny = up / distance;
  const nz = (ahead * cos + right * sin) / distance;
  const depth = CB_BALL_RADIUS - distance;
  ball.x += nx * depth;
  ball.y += ny * depth;
  ball.z += nz * depth;
  const closing = (met.vx - car.vx) * nx + (met.vy - car.vy) * ny + (met.vz - car.vz) * nz;
  if (closing >= 0) return;

  const pace = Math.hypot(car.vx, car.vz);
  const force = car.D.hit * (car.hitB > 0 ? 1.45 : 1);
  const strike = -1.45 * closing + (3 + 0.55 * pace) * force;
  ball.vx += nx * strike + 0.35 * car.vx;
  ball.vy += ny * strike * 0.8;
  ball.vz += nz * strike + 0.35 * car.vz;
  if (ny > -0.3 && ny < 0.5 && car.onG) ball.vy += 2.2 + 0.12 * pace * force;
  const recoil = (strike * 0.07) / car.D.mass;
  car.vx -= nx * recoil;
  car.vz -= nz * recoil;
  ball.last = match.cars.indexOf(car);
  const strength = Math.min(1, strike / 25);
  if (strength <= 0.15) return;
  news.push({ t: 'sound', name: 'kick', volume: 0.4 + 0.7 * strength });
  if (car.human) news.push({ t: 'kick' });
}

/** Cars that touch part; the heavier one gives way less. */
export function cbCarCarPush({ cars }: Match): void {
  for (const [i, a] of cars.entries()) for (const b of cars.slice(i + 1)) part(a, b);
}

function part(a: Car, b: Car): void {
  const dx = b.x - a.x;
  const dz = b.z - a.z;
  const distance = Math.hypot(dx, dz);
  if (distance === 0 || distance > APART || Math.abs(a.y - b.y) > 1.6) return;
  const nx = dx / distance;
  const nz = dz / distance;
  const all = a.D.mass + b.D.mass;
  const closing = (b.vx - a.vx) * nx + (b.vz - a.vz) * nz;
  const push = (car: Car, share: number) => {
    car.x += nx * (APART - distance) * share;
    car.z += nz * (APART - distance) * share;
    if (closing >= 0) return;
    car.vx -= nx * 0.6 * closing * share;
    car.vz -= nz * 0.6 * closing * share;
  };
  push(a, -b.D.mass / all);
  push(b, a.D.mass / all);
}

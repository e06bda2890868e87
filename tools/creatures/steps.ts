import { length, minus, type Point, plus, times, turned, unit } from './geometry';
import type { Shift } from './motion';

/** How a foot goes round. */
export interface Gait {
  /** The share of the time that a foot is on the ground. */
  grounded: number;
  /** How long one round takes. */
  seconds: number;
  /** How far the ground passes under a foot that stands. */
  stride: number;
  lift: number;
}

/** The gait whose standing feet keep up with the ground at `speed`. */
export const gait = (speed: number, stride: number, grounded: number, lift: number): Gait => ({
  grounded,
  stride,
  lift,
  seconds: stride / speed / grounded,
});

/** Where a foot is: it stays on the passing ground, then swings ahead. */
export function step({ grounded, stride, lift }: Gait, phase: number): Shift {
  const round = (((phase + 1e-9) % 1) + 1) % 1;
  if (round <= grounded + 1e-6) return { move: [0, 0, stride * (0.5 - round / grounded)] };
  const air = (round - grounded) / (1 - grounded);
  const ahead = air * air * (3 - 2 * air);
  return {
    move: [0, lift * Math.sin(air * Math.PI), stride * (ahead - 0.5)],
    // The toes hang behind and reach out before the foot lands.
    turn: [0.9 * Math.sin(air * Math.PI) * (1 - 1.5 * air), 0, 0],
  };
}

/** Where a point of the body is when the body is `shift`ed about its own joint. */
export const carried = (p: Point, joint: Point, { move = [0, 0, 0], turn = [0, 0, 0] }: Shift): Point =>
  plus(plus(joint, move), turned(minus(p, joint), turn));

/** Where the knee is between a hip and a foot; `bend` points the way it sticks out. */
export function knee(hip: Point, foot: Point, upper: number, lower: number, bend: Point): Point {
  const leg = minus(foot, hip);
  const long = length(leg);
  if (long >= upper + lower) return plus(hip, times(leg, upper / (upper + lower)));
  const down = (long * long + upper * upper - lower * lower) / (2 * long);
  const out = Math.sqrt(Math.max(0, upper * upper - down * down));
  const way = unit(leg);
  const across = unit(minus(bend, times(way, bend[0] * way[0] + bend[1] * way[1] + bend[2] * way[2])));
  return plus(plus(hip, times(way, down)), times(across, out));
}

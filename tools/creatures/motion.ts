import type { Point } from './geometry';

/** A joint without a turn of its own: `at` is its place in the standing creature. */
export interface Bone {
  name: string;
  at: Point;
  /** None for the root. */
  parent?: string;
}

/** How far a bone is from where it rests, in the frame of its parent. */
export interface Shift {
  move?: Point;
  /** Radians about x, y and z: nods forward, looks to its left, leans to its right. */
  turn?: Point;
  size?: Point;
}
export type Pose = Record<string, Shift>;

/** One movement: `phase` runs from 0 to 1. It is written down in twelfths, between which the creature moves straight on. */
export interface Move {
  seconds: number;
  at(phase: number): Pose;
}

export const CLIP_NAMES = ['idle', 'walk', 'run', 'attack', 'hit', 'wave'] as const;
export type ClipName = (typeof CLIP_NAMES)[number];

/** What a body is made of and how it moves. */
export interface Plan {
  bones: readonly Bone[];
  /** `pace` turns a speed of the world into the model's own units a second. */
  moves(pace: (speed: number) => number): Record<ClipName, Move>;
}

/** Speeds at which the world plays the clips as they are. */
export const WALK_SPEED = 2.4;
export const RUN_SPEED = 6;

/** A swing that is back where it began after `phase` has grown by 1. */
export const wave = (phase: number, late = 0): number => Math.sin((phase - late) * 2 * Math.PI);

/** Rises from 0 at `from` to 1 in the middle and falls to 0 at `to`. */
export function hump(phase: number, from = 0, to = 1): number {
  const share = (phase - from) / (to - from);
  return share <= 0 || share >= 1 ? 0 : Math.sin(share * Math.PI) ** 2;
}

/** Moments at which the eyes begin to shut, are shut, and are open again. */
export const BLINK = [0.52, 0.55, 0.58] as const;
export const blink = (phase: number): Shift => ({ size: [1, 1 - 0.92 * hump(phase, BLINK[0], BLINK[2]), 1] });

/** Ears, tails, leaves and tentacles: a bone that only swings along. */
export interface Dangling extends Bone {
  parent: string;
  /** Radians to each side about x, y and z. */
  sway: Point;
  /** Shares of a swing by which it comes later than the body. */
  late?: number;
}

/** Swings all that dangles, `strongly` or gently, `times` in one clip. */
export function dangle(all: readonly Dangling[], phase: number, strongly: number, times = 1): Pose {
  return Object.fromEntries(
    all.map(({ name, sway: [x, y, z], late = 0 }) => {
      const swing = strongly * wave(phase * times, late);
      return [name, { turn: [x * swing, y * swing, z * swing] }];
    }),
  );
}

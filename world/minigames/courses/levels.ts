import type { SegmentKind } from './segments';

export interface CourseLevel {
  icon: string;
  name: string;
  /** Medals for the finish. */
  medals: number;
  /** How many segments. */
  n: number;
  /** What they are taken from; a kind named twice comes twice as often. */
  set: readonly SegmentKind[];
  /** Pace of all that moves. */
  speed: number;
  /** Seconds of play. */
  time: number;
}

/** From the first level on. */
export const COURSE_LEVELS: readonly [CourseLevel, ...CourseLevel[]] = [
  {
    icon: '🟢',
    name: 'лёгкая',
    medals: 3,
    n: 8,
    set: ['beam', 'steps', 'bridge', 'tires', 'zigzag', 'tarzan', 'logs', 'net'],
    speed: 0.7,
    time: 480,
  },
  {
    icon: '🟡',
    name: 'средняя',
    medals: 8,
    n: 12,
    set: [
      ...(['beam', 'steps', 'bridge', 'logs', 'tarzan', 'net'] as const),
      ...(['climb', 'down', 'tires', 'zigzag', 'rockwall', 'swing'] as const),
    ],
    speed: 1,
    time: 660,
  },
  {
    icon: '🔴',
    name: 'сложная',
    medals: 15,
    n: 16,
    set: [
      ...(['gapbeam', 'steps', 'bridge', 'logs', 'tarzan', 'net', 'climb'] as const),
      ...(['down', 'tires', 'rockwall', 'swing', 'wobble', 'gapbeam', 'zigzag'] as const),
    ],
    speed: 1.35,
    time: 840,
  },
];

export const courseLevel = (lvl: number): CourseLevel => COURSE_LEVELS[lvl - 1] ?? COURSE_LEVELS[0];

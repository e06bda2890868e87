import { urlParams } from '../../core/params';
import type { Floor } from './layout';

/** Speeds in metres a second, distances in metres, half angles of sight as their cosines. */
export const SCC = {
  /** Guards: on patrol, in a chase, and how they see. */
  GP: 2,
  GC: 4,
  GSIGHT: 12,
  GCOS: 0.5,
  /** The players. */
  RUN: 5,
  SNEAK: 2.3,
  /** The director: on patrol, on the way to a noise, in a chase, and how he sees and hears. */
  PATROL: 2.5,
  ALERT: 3.4,
  CHASE: 4.5,
  SIGHT: 15,
  COS: 0.6,
  HEAR: 10,
  CATCH: 1.2,
  /** Seconds between two balls. */
  BALL_CD: 6,
  /** The director's gain in speed with each key. */
  KEYBOOST: 0.06,
} as const;

export interface SchoolLevel {
  g: readonly Floor[];
  yard?: true;
  attic?: true;
  traps?: true;
  guards: readonly { g: Floor; yard?: true }[];
  /** Seconds until the bell. */
  cap: number;
  keys: number;
  name: string;
  ic: string;
  /** How much faster the pursuers are. */
  mul: number;
  /** For one, two and three stars. */
  medals: readonly [number, number, number];
}

/** From level 1 on. */
export const SCHOOL_LEVELS: readonly SchoolLevel[] = [
  { g: [0], guards: [], cap: 900, keys: 3, name: 'Школа', ic: '🏫', mul: 1, medals: [8, 12, 15] },
  {
    g: [0, 1],
    guards: [{ g: 1 }],
    cap: 1000,
    keys: 5,
    name: 'Второй этаж',
    ic: '🏢',
    mul: 1,
    medals: [12, 18, 22],
  },
  {
    g: [0, 1, 2],
    guards: [{ g: 1 }, { g: 2 }],
    cap: 1100,
    keys: 5,
    name: 'Подвал',
    ic: '🕳️',
    mul: 1.03,
    medals: [16, 24, 30],
  },
  {
    g: [0, 1, 2],
    yard: true,
    guards: [{ g: 1 }, { g: 2 }, { g: 0, yard: true }],
    cap: 1200,
    keys: 6,
    name: 'Улица',
    ic: '🌳',
    mul: 1.05,
    medals: [20, 30, 36],
  },
  {
    g: [0, 1, 2, 3],
    yard: true,
    attic: true,
    traps: true,
    guards: [{ g: 1 }, { g: 2 }, { g: 0, yard: true }, { g: 3 }],
    cap: 1500,
    keys: 8,
    name: 'Чердак',
    ic: '🏚️',
    mul: 1.08,
    medals: [25, 35, 40],
  },
];

export const schoolLevel = ({ lvl }: { lvl: number }): SchoolLevel =>
  SCHOOL_LEVELS[lvl - 1] ?? SCHOOL_LEVELS[0]!;

/** Seconds after which a round is lost; the page's address can set another time. */
export const schoolTimeCap = (state: { lvl: number }): number =>
  Number(urlParams.get('cap')) || schoolLevel(state).cap;

/** The director hurries more with each key that is found. */
export const directorSpeedMul = (state: { lvl: number; nk: number }): number =>
  Math.min(1.33, schoolLevel(state).mul * (1 + SCC.KEYBOOST * Math.min(state.nk, 6)));

export const guardSpeedMul = (state: { lvl: number }): number => Math.min(1.25, schoolLevel(state).mul);

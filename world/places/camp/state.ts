import { HERO_IDS } from '../../../common/heroes';
import {
  decimal,
  flag,
  listOf,
  mapOf,
  oneOf,
  orElse,
  orNull,
  type Read,
  type Reader,
  recordOf,
  text,
  tupleOf,
  whole,
} from '../../../common/readers';
import { playerId } from '../../core/heard';
import { SECTORS } from './layout';

/** The fire loses `dmg` percent when one reaches it. */
export const PREDATORS = {
  jackal: { hp: 1, sp: 1.25, spN: 0.07, dmg: 6, n: 'Шакал', nA: 'шакала', icon: '🐺' },
  bear: { hp: 3, sp: 0.62, spN: 0.04, dmg: 15, n: 'Медведь', nA: 'медведя', icon: '🐻' },
} as const;
export type PredatorKind = keyof typeof PREDATORS;

/** In logs of the store. */
export const CAMP_COSTS = { fence: 3, stakes: 2, tower: 6, big: 8 } as const;
export type Building = keyof typeof CAMP_COSTS;
export const BUILDINGS = Object.keys(CAMP_COSTS) as readonly Building[];

export const GOALS = [10, 100] as const;

/** Further than this nothing is, not even a beast that flees. */
const coordinate = decimal(-500, 500);
const spot = { x: coordinate, z: coordinate };
const seconds = decimal();

const exactly = <T>(count: number, entry: Reader<T>): Reader<T[]> =>
  tupleOf(...Array.from({ length: count }, () => entry)) as Reader<T[]>;

const log = recordOf({ id: whole(1), ...spot, free: flag });

const wolf = recordOf({
  id: whole(1),
  k: orElse(oneOf(['jackal', 'bear']), 'jackal'),
  hp: whole(0, 3),
  ...spot,
  /** Seconds that it stands still. */
  d: seconds,
  /** How often it was hit. */
  hit: whole(0),
  /** 1 while it flees from a torch. */
  fear: whole(0, 1),
  /** Which way it follows the fence; 0 before it has chosen. */
  dir: whole(-1, 1),
});

const animal = recordOf({
  id: whole(1),
  k: oneOf(['cow', 'sheep']),
  ...spot,
  /** Where it is walking to. */
  tx: coordinate,
  tz: coordinate,
  /** Seconds of rest after it gave something, and until it walks on. */
  cool: seconds,
  wait: seconds,
});

const score = recordOf({
  name: orElse(text(20), 'Игрок'),
  hero: orElse(oneOf(HERO_IDS), 'bunny'),
  /** Logs fed to the fire or stored. */
  wood: whole(0),
  wolves: whole(0),
  miss: whole(0),
});

/** The door for the host's state. */
export const readCampState = recordOf({
  /** A new one with every game. */
  gid: whole(0, 999_999_999),
  phase: oneOf(['lobby', 'day', 'night', 'win', 'lose']),
  night: whole(1, 100),
  /** So many nights win the game. */
  goal: oneOf(GOALS),
  /** Seconds left of the day or the night. */
  t: seconds,
  /** Percent. */
  fire: decimal(0, 100),
  logs: listOf(log, 400),
  wolves: listOf(wolf, 20),
  /** Logs on the backs of the players. */
  carry: mapOf(playerId, whole(0, 3), 64),
  score: mapOf(playerId, score, 64),
  /** The id of the next log or beast. */
  seq: whole(1),
  /** The last thing that happened, for everybody to read. */
  log: text(200),
  /** Seconds until more logs lie about. */
  logSpawn: seconds,
  /** Logs in the store. */
  wood: whole(0),
  build: recordOf({
    /** The strength of each part, 3 when whole. */
    fence: exactly(SECTORS, decimal(0, 3)),
    stakes: exactly(SECTORS, flag),
    towers: exactly(2, flag),
    big: flag,
  }),
  animals: listOf(animal, 8),
  /** Seconds until the owl of each tower throws again. */
  tcd: exactly(2, seconds),
  /** The last throw: its number, the tower, and where it went. */
  tfx: orNull(recordOf({ n: whole(1), i: whole(0, 1), ...spot })),
});

export type CampState = Read<typeof readCampState>;
export type Wolf = CampState['wolves'][number];
export type Score = CampState['score'][string];

export const isPlaying = ({ phase }: CampState): boolean => phase === 'day' || phase === 'night';

/** From the twelfth night on it gets no harder. */
export const levelOf = ({ night }: CampState): number => Math.min(12, night);

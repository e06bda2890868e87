import type { SoundName } from '../../core/recipes';
import { type BotLevel, type CarKind, CB_CARS, type TrailId } from './kinds';
import { CARBALL_FIELD, PAD_PLACES } from './layout';
import type { School } from './school';

/** Blue defends the end at low x, orange the other one. */
export type Team = 0 | 1;

/** What a driver asks of a car. `st` is positive to the right, `pit` lifts the nose in the air. */
export interface Input {
  thr: number;
  st: number;
  pit: number;
  boost: boolean;
  /** Jump was pressed; the next step uses it up. */
  jumpEdge: boolean;
}

/** Where a car is seen. Angles in radians. */
interface Pose {
  x: number;
  y: number;
  z: number;
  /** It faces (sin yaw, cos yaw) in x and z. */
  yaw: number;
  pitch: number;
  roll: number;
}

export interface Car extends Pose {
  id: string;
  team: Team;
  /** Its place within the team. */
  slot: number;
  /** The child at this page drives it. */
  human: boolean;
  /** A child at another page drives it. */
  remote: boolean;
  kind: CarKind;
  D: (typeof CB_CARS)[CarKind];
  col: string;
  name: string;
  /** None: that of its team. */
  trail: TrailId | null;
  vx: number;
  vy: number;
  vz: number;
  onG: boolean;
  /** Seconds since it jumped off the ground. */
  jT: number;
  canFlip: boolean;
  /** Seconds left of a flip, its direction, and its axis: 0 over the nose, 1 over the side. */
  flipT: number;
  flipDir: number;
  flipAx: 0 | 1;
  /** 0 to 100. */
  boost: number;
  inp: Input;
  /** The jump key was held before. */
  jp: boolean;
  /** Seconds that it still hits harder. */
  hitB: number;
  /** A bot's seconds: held up, backing out, until its next decision; and where it drives. */
  stuck: number;
  rev: number;
  think: number;
  tgt: { x: number; z: number; fast: boolean } | null;
  /** Where it was before the last step. */
  was: Pose;
}

export interface Ball {
  x: number;
  y: number;
  z: number;
  vx: number;
  vy: number;
  vz: number;
  /** The place among the cars of the one that touched it last; -1 since the kickoff. */
  last: number;
  was: { x: number; y: number; z: number };
}

export interface Pad {
  x: number;
  z: number;
  big: boolean;
  amt: number;
  /** Seconds until it is back. */
  t: number;
}

export interface Settings {
  car: CarKind;
  col: string;
  trail: TrailId;
  lvl: BotLevel;
  /** Cars in a team. */
  mode: 1 | 2;
  ballcam: boolean;
  wins: number;
  goals: number;
  /** The driving school is done: 1. */
  tut: number;
}

/** What a step of the match has to tell those who show it, in order. */
export type News =
  | { t: 'sound'; name: SoundName; volume: number }
  /** `kick`: by the child's car. `quiet`: the cheers are over. */
  | { t: 'kick' | 'overtime' | 'quiet' | 'end' }
  /** The school: its card has changed, the last goal is scored, all is learnt. */
  | { t: 'lesson' | 'schoolGoal' | 'graduate' }
  | { t: 'count'; n: number }
  | { t: 'goal'; team: Team };

export type Phase = 'lobby' | 'count' | 'play' | 'goal' | 'over';

export interface Match {
  ph: Phase;
  /** Seconds of play left. */
  clock: number;
  /** Overtime: the next goal decides. */
  ot: boolean;
  score: [number, number];
  cars: Car[];
  ball: Ball;
  pads: Pad[];
  cfg: Settings;
  /** How fast the simulation runs. */
  slow: number;
  /** The countdown: seconds left, and the number told last. */
  cdT: number;
  cdn: number;
  /** Seconds left to cheer a goal. */
  phT: number;
  /** Seconds that no step has simulated yet. */
  rest: number;
  /** Flips of the child's car in this visit. */
  flipCount: number;
  /** Goals of the child in this match. */
  myGoals: number;
  train: School | null;
  news: News[];
}

export const CB_BALL_RADIUS = 1.7;
/** Its point rests so high over the floor. */
export const CAR_HEIGHT = 0.5;
export const FULL_BOOST = 100;
export const START_BOOST = 33;
export const MATCH_TIME = 180;

/** The ball's middle when it lies on the floor. */
export const BALL_LOWEST = CARBALL_FIELD.floor + CB_BALL_RADIUS;

export function cbNewCar(id: string, team: Team, human: boolean, kind: CarKind, col: string): Car {
  const place = { x: 0, y: CARBALL_FIELD.floor + CAR_HEIGHT, z: 0, yaw: 0, pitch: 0, roll: 0 };
  return {
    id,
    team,
    human,
    kind,
    col,
    D: CB_CARS[kind],
    slot: 0,
    remote: false,
    name: '',
    trail: null,
    ...place,
    vx: 0,
    vy: 0,
    vz: 0,
    onG: true,
    jT: 9,
    canFlip: false,
    flipT: 0,
    flipDir: 0,
    flipAx: 0,
    boost: START_BOOST,
    inp: { thr: 0, st: 0, pit: 0, boost: false, jumpEdge: false },
    jp: false,
    hitB: 0,
    stuck: 0,
    rev: 0,
    think: 0,
    tgt: null,
    was: { ...place },
  };
}

export function newMatch(): Match {
  return {
    ph: 'lobby',
    clock: MATCH_TIME,
    ot: false,
    score: [0, 0],
    cars: [],
    news: [],
    train: null,
    slow: 1,
    cdT: 0,
    cdn: 0,
    phT: 0,
    rest: 0,
    flipCount: 0,
    myGoals: 0,
    ball: {
      x: CARBALL_FIELD.x,
      y: BALL_LOWEST,
      z: CARBALL_FIELD.z,
      vx: 0,
      vy: 0,
      vz: 0,
      last: -1,
      was: { x: 0, y: 0, z: 0 },
    },
    pads: PAD_PLACES.map(place => ({ ...place, amt: place.big ? FULL_BOOST : 12, t: 0 })),
    cfg: {
      car: 'buggy',
      col: '#E0503C',
      trail: 'fire',
      lvl: 2,
      mode: 2,
      ballcam: true,
      wins: 0,
      goals: 0,
      tut: 0,
    },
  };
}

/** Rests on the floor at a distance from the middle, as if nobody had touched it. */
export function placeBall({ ball }: Match, dx = 0): void {
  const place = { x: CARBALL_FIELD.x + dx, y: BALL_LOWEST + 0.02, z: CARBALL_FIELD.z };
  Object.assign(ball, place, { vx: 0, vy: 0, vz: 0, last: -1, was: place });
}

/** Ball, cars and pads at their places. */
export function cbKickoff(match: Match): void {
  placeBall(match);
  for (const car of match.cars) {
    const side = car.team === 0 ? -1 : 1;
    const place = {
      x: CARBALL_FIELD.x + side * (19 + 6 * car.slot),
      y: CARBALL_FIELD.floor + CAR_HEIGHT,
      // Beside the line between the goals, or whoever is first at the ball scores.
      z: CARBALL_FIELD.z + (car.slot === 0 ? -5 : 5),
      yaw: (-side * Math.PI) / 2,
      pitch: 0,
      roll: 0,
    };
    Object.assign(car, place, { was: place });
    Object.assign(car, { vx: 0, vy: 0, vz: 0, onG: true, canFlip: false, flipT: 0, boost: START_BOOST });
    Object.assign(car, { stuck: 0, hitB: 0, tgt: null });
  }
  for (const pad of match.pads) pad.t = 0;
  match.rest = 0;
}

const between = (from: number, to: number, share: number) => from + (to - from) * share;

/** Between its last two steps, so that it moves evenly at every frame rate. */
export function shownAt({ was, x, y, z, yaw, pitch, roll }: Car, share: number): Pose {
  return {
    x: between(was.x, x, share),
    y: between(was.y, y, share),
    z: between(was.z, z, share),
    yaw: between(was.yaw, yaw, share),
    pitch: between(was.pitch, pitch, share),
    roll: between(was.roll, roll, share),
  };
}

export function shownBall({ was, x, y, z }: Ball, share: number): { x: number; y: number; z: number } {
  return { x: between(was.x, x, share), y: between(was.y, y, share), z: between(was.z, z, share) };
}

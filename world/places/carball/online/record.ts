import type { CarKind, TrailId } from '../kinds';
import type { Ball, Car, Team } from '../state';

/** Who wants to play, as the host knows it. */
export interface Join {
  id: string;
  name: string;
  car: string;
  col: string;
  trail: string;
  ready: boolean;
}

/** A car of an online match. All pages have them in the same order. */
export interface Entry {
  id: string;
  team: Team;
  slot: number;
  /** Driven by a child. */
  human: boolean;
  kind: CarKind;
  col: string;
  name: string;
  trail: TrailId;
}

/** What a guest last heard of the ball and of a car. */
export type BallNews = Pick<Ball, 'x' | 'y' | 'z' | 'vx' | 'vy' | 'vz'>;
export type CarNews = Pick<
  Car,
  'x' | 'y' | 'z' | 'yaw' | 'pitch' | 'roll' | 'vx' | 'vz' | 'boost' | 'flipT' | 'flipDir' | 'flipAx'
>;

export type MatchEvent =
  | readonly ['big', text: string, sub: string, seconds: number]
  | readonly ['goal']
  | readonly ['end', score: readonly [number, number]];

/** An online match, from the garage to its end. Times are the page's own, in ms. */
export interface Online {
  /** This page runs the match for all. */
  host: boolean;
  /** Players needed to start. */
  n: number;
  /** Host: who has come, first come first, and what they last asked of their cars. */
  joined: Map<string, Join>;
  inp: Map<string, { thr: number; st: number; boost: boolean; jn: number }>;
  /** Host: the jumps of each player that its car has made. */
  jumps: Map<string, number>;
  ready: boolean;
  started: boolean;
  /** The match has come to its end and was reported. */
  ended: boolean;
  /** When it was made, and when the page last told that it is here, who waits, its input, a snapshot. */
  t0: number;
  tj: number;
  tw: number;
  ti: number;
  tn: number;
  /** Host: when it could first have started late. */
  readyAt: number | null;
  /** Guest: jumps that the child asked for so far. */
  jn: number;
  /** Guest: when the host was last heard, and what it told. */
  lastSnap: number;
  tg: { ball: BallNews; cars: CarNews[] } | null;
  /** The connection to the host was given up. */
  isLost: boolean;
  /** Host: what has happened since the last snapshot. */
  ev: MatchEvent[];
  /** What the garage says meanwhile. */
  waiting: string;
}

export const newOnline = (host: boolean, size: number, now: number): Online => ({
  host,
  n: Math.max(2, size),
  joined: new Map(),
  inp: new Map(),
  jumps: new Map(),
  ready: false,
  started: false,
  ended: false,
  isLost: false,
  t0: now,
  tj: 0,
  tw: 0,
  ti: 0,
  tn: 0,
  readyAt: null,
  jn: 0,
  lastSnap: now,
  tg: null,
  ev: [],
  waiting: 'Ждём игроков…',
});

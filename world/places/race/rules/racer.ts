import { clamp } from '../../../../common/numbers';
import { turnTowards } from '../../../core/heading';
import type { Point } from '../../../core/world_record';
import { type RaceTrack, trackNearest } from '../tracks/track';
import type { ItemId } from './items';
import { RACE_KINDS } from './kinds';
import type { RaceRun, Surroundings } from './state';

/** The child's own vehicle. Metres, seconds and radians. */
export interface Racer {
  x: number;
  z: number;
  yaw: number;
  v: number;
  /** Top speed. */
  vmax: number;
  /** Seconds of boost left. */
  boost: number;
  /** Seconds until the next pad works. */
  padCool: number;
  /** How long it has driven the wrong way, or stood stuck. */
  wrong: number;
  stuck: number;
  /** When, by the race clock, it last sparked at the edge and was last told of the barrier. */
  bumpT: number;
  dbT: number;
  /** The sample of the track it is at, and the laps done. */
  idx: number;
  lap: number;
  /** How it leans into a turn. */
  lean: number;
  item: ItemId | null;
  /** Seconds of the shield left. */
  shield: number;
  /** Seconds of the spin left, and the heading before it. */
  spinT: number;
  yaw0: number;
}

/** -1 to 1: to the right, and towards the child, which brakes. */
export interface Pedals {
  steer: number;
  throttle: number;
}

export const SPIN_TIME = 0.9;
/** A boost makes the top speed this much higher. */
const BOOST = 1.55;
const REVERSE = 3;
/** The racer can leave the road by so much. */
const VERGE = 1.3;
/** The share of speed lost, and of the turn back to the track, in a sixtieth of a second at the outer edge. */
const EDGE_SPEED = 0.8;
const EDGE_TURN = 0.12;
const EDGE_SPARKS_EVERY = 1.5;
const PAD = { boost: 1.2, rest: 1.5, samples: 4, reach: 2.2 };
const STUCK_TIME = 3;

/** Height of the surface under a sample. */
export const surfaceAt = ({ y, water, H }: RaceTrack, i: number) => y + (water ? 0.02 : 0) + H[i]!;

export const placeOf = ({ me, T }: Pick<RaceRun, 'me' | 'T'>, lift = 0): Point => ({
  x: me.x,
  y: surfaceAt(T, me.idx) + lift,
  z: me.z,
});

export function driveRacer(run: RaceRun, pedals: Pedals, dt: number, around: Surroundings): void {
  const { me, T } = run;
  const isFree = run.place === 0 && run.t > 0 && me.spinT <= 0;
  const steer = isFree ? clamp(pedals.steer, -1, 1) : 0;
  const throttle = isFree ? clamp(pedals.throttle, -1, 1) : 0;
  const { acc, turn, v: usual } = RACE_KINDS[run.kind];

  if (me.spinT > 0) {
    me.yaw = me.yaw0 + (2 * Math.PI * (SPIN_TIME - me.spinT)) / SPIN_TIME;
    me.v *= 0.4 ** dt;
  }
  changeSpeed(me, throttle, acc, dt);
  me.boost = Math.max(0, me.boost - dt);
  me.padCool = Math.max(0, me.padCool - dt);

  const grip = clamp(Math.abs(me.v) / 5, 0.45, 1) * (me.v < 0 ? -1 : 1);
  me.yaw -= steer * turn * (me.vmax / usual) ** 0.85 * dt * grip;
  me.lean = -steer * Math.min(1, Math.abs(me.v) / me.vmax) * (run.kind === 'kart' ? 0.04 : 0.18);
  me.x += Math.sin(me.yaw) * me.v * dt;
  me.z += Math.cos(me.yaw) * me.v * dt;

  followTrack(me, T);
  holdOnTrack(run, dt, around);
  rescue(run, -throttle, dt, around);
  usePads(run, around);
  warnOfWrongWay(run, dt, around);
}

function changeSpeed(me: Racer, throttle: number, acc: number, dt: number): void {
  const isBoosted = me.boost > 0;
  const top = me.vmax * (isBoosted ? BOOST : 1);
  const goal = throttle < -0.05 ? -throttle * top : throttle > 0.05 ? -REVERSE * throttle : 0;
  const up = acc * (isBoosted ? 2 : 1);
  const down = throttle === 0 ? 4 : 1.6 * acc;
  me.v += clamp(goal - me.v, -down * dt, up * dt);
}

/** The line counts only for whoever has followed the road: the nearest sample is looked for around the last one. */
function followTrack(me: Racer, T: RaceTrack): void {
  const before = me.idx;
  me.idx = trackNearest(T, me.x, me.z, before);
  if (before > 0.8 * T.N && me.idx < 0.2 * T.N) me.lap++;
  else if (before < 0.2 * T.N && me.idx > 0.8 * T.N) me.lap--;
}

/** Metres to the right of the centre line. */
function offCentre({ x, z, idx }: Racer, { S, Nr }: RaceTrack): number {
  return (x - S[idx]!.x) * Nr[idx]!.x + (z - S[idx]!.z) * Nr[idx]!.z;
}

function holdOnTrack(run: RaceRun, dt: number, around: Surroundings): void {
  const { me, T } = run;
  const off = offCentre(me, T);
  if (Math.abs(off) <= T.w) return;
  me.v *= 0.35 ** dt;
  const back = Math.abs(off) - T.w - VERGE;
  if (back <= 0) return;
  const { x, z } = T.Nr[me.idx]!;
  me.x -= Math.sign(off) * back * x;
  me.z -= Math.sign(off) * back * z;
  const frames = 60 * dt;
  me.v *= EDGE_SPEED ** frames;
  me.yaw = turnTowards(me.yaw, headingOf(T, me.idx), 1 - (1 - EDGE_TURN) ** frames);
  if (run.t - me.bumpT < EDGE_SPARKS_EVERY) return;
  me.bumpT = run.t;
  around.sparks(placeOf(run, 0.5), '#FFFFFF');
  around.sound('hit');
}

export const headingOf = ({ Tn }: RaceTrack, i: number) => Math.atan2(Tn[i]!.x, Tn[i]!.z);

/** Back on the centre line, facing along the track. */
export function putOnTrack({ me, T }: RaceRun, i: number): void {
  Object.assign(me, { x: T.S[i]!.x, z: T.S[i]!.z, yaw: headingOf(T, i), v: 0, idx: i, stuck: 0 });
}

function rescue(run: RaceRun, forward: number, dt: number, around: Surroundings): void {
  const { me } = run;
  const isStuck = run.t > 1 && run.place === 0 && Math.abs(me.v) < 1.2 && forward > 0.3;
  me.stuck = isStuck ? me.stuck + dt : 0;
  if (me.stuck <= STUCK_TIME) return;
  putOnTrack(run, me.idx);
  around.sparks(placeOf(run, 0.5), '#FFFFFF');
  around.say('Поставили обратно на трассу — жми газ!', 2);
}

function usePads(run: RaceRun, around: Surroundings): void {
  const { me, T } = run;
  if (me.padCool > 0 || Math.abs(offCentre(me, T)) > PAD.reach) return;
  if (!T.pads.some(pad => Math.abs(me.idx - Math.round(pad * T.N)) <= PAD.samples)) return;
  me.padCool = PAD.rest;
  me.boost = Math.max(me.boost, PAD.boost);
  around.sparks(placeOf(run, 0.5), '#FFC93C');
  around.sound('whoosh');
  around.remark('⚡ Ускоритель!', 1);
}

function warnOfWrongWay({ me, T }: RaceRun, dt: number, around: Surroundings): void {
  const along = Math.sin(me.yaw) * T.Tn[me.idx]!.x + Math.cos(me.yaw) * T.Tn[me.idx]!.z;
  if (along < -0.3 && me.v > 2) me.wrong += dt;
  else if (me.wrong > 0) me.wrong = 0;
  if (me.wrong <= 1.5) return;
  me.wrong = -3;
  around.say('↩️ Разворачивайся — едем в другую сторону!', 2);
}

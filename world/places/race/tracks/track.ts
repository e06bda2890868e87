import type { Point } from '../../../core/world_record';
import { nearest } from '../../../ground/builder';

export type FeatureKind = 'rainbow' | 'logb' | 'bridge' | 'draw' | 'tunnel' | 'arch';

/** A stretch between two control points, or a place at a fraction of the lap. */
export type FeaturePlan =
  { k: Exclude<FeatureKind, 'arch'>; a: number; b: number } | { k: 'arch'; t: number };

export interface Feature {
  k: FeatureKind;
  /** First and last sample. */
  i0: number;
  i1: number;
  /** How high it rises. */
  h: number;
}

/** The samples that only the leaves of a drawbridge cover: from `g0` up to before `g1`. */
export interface Drawbridge extends Feature {
  g0: number;
  g1: number;
}

export interface RaceTrack {
  /** Points along the loop, evenly spaced. */
  S: readonly Point[];
  /** Unit direction at each sample, and across to the right. */
  Tn: readonly Flat[];
  Nr: readonly Flat[];
  N: number;
  /** Length of the loop. */
  L: number;
  /** Half the width. */
  w: number;
  /** Height of the road without bridges. */
  y: number;
  water: boolean;
  /** What bridges add to the height at each sample. */
  H: readonly number[];
  feats: readonly Feature[];
  draw: Drawbridge | null;
  /** Boost pads, as fractions of the lap. */
  pads: readonly number[];
}

interface Flat {
  x: number;
  z: number;
}
type Pair = readonly [x: number, z: number];

const SPACING = 0.7;
const MOST_SAMPLES = 3000;
/** Metres of ramp at both ends of a bridge. */
const RAMP = 20;
const HALF_GAP = 7;
/** Steps along a curve from one control point to the next, to measure it. */
const FINE = 100;
const HEIGHTS: Partial<Record<FeatureKind, number>> = { rainbow: 8, logb: 3.5, bridge: 6 };
const LAND_PADS = [0.3, 0.6, 0.86];
const WATER_PADS = [0.27, 0.55, 0.8];

type Cubic = readonly [number, number, number, number];

/** The curve from one control point to the next: x and z as sums of the powers of its share, from 0 to 1. */
function bendFrom(points: readonly Pair[], i: number): readonly [x: Cubic, z: Cubic] {
  const count = points.length;
  const [before, from, to, after] = [-1, 0, 1, 2].map(k => points[(i + k + count) % count]!) as [
    Pair,
    Pair,
    Pair,
    Pair,
  ];
  const cubic = (k: 0 | 1): Cubic => {
    const start = (to[k] - before[k]) / 2;
    const end = (after[k] - from[k]) / 2;
    const way = to[k] - from[k];
    return [from[k], start, 3 * way - 2 * start - end, start + end - 2 * way];
  };
  return [cubic(0), cubic(1)];
}

/**
 * A closed curve through the control points. Only sums, products and square roots: every device must round the same
 * blocks from it.
 */
function sampleLoop(points: readonly Pair[]): { L: number; samples: Flat[] } {
  const bends = points.map((_, i) => bendFrom(points, i));
  const curve = (i: number, t: number): Flat => {
    const [x, z] = bends[i]!;
    return {
      x: x[0] + t * (x[1] + t * (x[2] + t * x[3])),
      z: z[0] + t * (z[1] + t * (z[2] + t * z[3])),
    };
  };
  const lengths = [0];
  let last = curve(0, 0);
  for (let i = 0; i < points.length; i++)
    for (let k = 1; k <= FINE; k++) {
      const next = curve(i, k / FINE);
      const [x, z] = [next.x - last.x, next.z - last.z];
      lengths.push(lengths.at(-1)! + Math.sqrt(x * x + z * z));
      last = next;
    }
  const L = lengths.at(-1)!;
  const N = Math.min(MOST_SAMPLES, Math.round(L / SPACING));
  let k = 0;
  const samples = Array.from({ length: N }, (_, i) => {
    const way = (i * L) / N;
    while (lengths[k + 1]! < way) k++;
    const share = (way - lengths[k]!) / (lengths[k + 1]! - lengths[k]!);
    return curve(Math.floor(k / FINE), ((k % FINE) + share) / FINE);
  });
  return { L, samples };
}

export function makeRaceTrack(
  points: readonly Pair[],
  y: number,
  w: number,
  water: boolean,
  plans: readonly FeaturePlan[],
): RaceTrack {
  const { L, samples } = sampleLoop(points);
  const N = samples.length;
  const S = samples.map(({ x, z }) => ({ x, y, z }));
  const Tn = samples.map((_, i) => {
    const [from, to] = [samples[(i + N - 1) % N]!, samples[(i + 1) % N]!];
    const [x, z] = [to.x - from.x, to.z - from.z];
    const length = Math.sqrt(x * x + z * z);
    return { x: x / length, z: z / length };
  });
  const track = {
    S,
    Tn,
    Nr: Tn.map(({ x, z }) => ({ x: -z, z: x })),
    N,
    L,
    w,
    y,
    water,
    H: new Array<number>(N).fill(0),
    feats: [] as Feature[],
    draw: null as Drawbridge | null,
    pads: water ? WATER_PADS : LAND_PADS,
  };
  for (const plan of plans) {
    const feature = placeFeature(track, points, plan);
    track.feats.push(feature);
    raiseRoad(track.H, feature, Math.round((RAMP * N) / L));
    if (feature.k === 'draw') track.draw = openGap(feature, Math.round((HALF_GAP * N) / L));
  }
  const { draw } = track;
  if (draw) {
    const isNearGap = (i: number) => i > draw.g0 - 10 && i < draw.g1 + 10;
    track.pads = track.pads.map(pad => (isNearGap(Math.round(pad * N)) ? pad + 0.05 : pad));
  }
  return track;
}

function placeFeature(track: RaceTrack, points: readonly Pair[], plan: FeaturePlan): Feature {
  const { k } = plan;
  const h = HEIGHTS[k] ?? 0;
  if (k === 'arch') {
    const i = Math.round(plan.t * track.N) % track.N;
    return { k, i0: i, i1: i, h };
  }
  const ends = [plan.a, plan.b].map(i => trackNearest(track, points[i]![0], points[i]![1]));
  return { k, i0: Math.min(...ends), i1: Math.max(...ends), h };
}

function raiseRoad(H: number[], { k, i0, i1, h }: Feature, longRamp: number): void {
  if (h === 0) return;
  const length = Math.max(2, i1 - i0);
  const ramp = Math.max(2, Math.min(longRamp, Math.floor(0.4 * length)));
  for (let i = i0; i <= i1; i++) {
    const e = Math.min(1, (i - i0) / ramp, (i1 - i) / ramp);
    const arc = Math.max(0, Math.sin((Math.PI * (i - i0)) / length)) ** 0.7;
    H[i] = h * (k === 'rainbow' ? arc : e * e * (3 - 2 * e));
  }
}

function openGap(feature: Feature, half: number): Drawbridge {
  const middle = Math.floor((feature.i0 + feature.i1) / 2);
  return { ...feature, g0: middle - half, g1: middle + half };
}

export const isInGap = ({ draw }: RaceTrack, i: number) => draw !== null && i >= draw.g0 && i < draw.g1;

/** The block column beside sample `i`, so many metres to the right. */
export function trackCell({ S, Nr, N }: RaceTrack, i: number, off: number): [x: number, z: number] {
  const j = i % N;
  return [nearest(S[j]!.x + off * Nr[j]!.x), nearest(S[j]!.z + off * Nr[j]!.z)];
}

export interface TrackPlace {
  p: Point;
  yaw: number;
  /** Over the track's own height. */
  h: number;
  /** The sample before it. */
  i: number;
}

/** The place at a distance along the loop, so many metres to the right. Any distance will do: it goes round. */
export function raceAt({ S, Tn, H, N, L }: RaceTrack, distance: number, off = 0): TrackPlace {
  const along = ((((distance / L) * N) % N) + N) % N;
  // A tiny negative distance rounds up to the whole loop.
  const i = Math.floor(along) % N;
  const j = (i + 1) % N;
  const share = along - Math.floor(along);
  const mix = (a: number, b: number) => a + (b - a) * share;
  const x = mix(Tn[i]!.x, Tn[j]!.x);
  const z = mix(Tn[i]!.z, Tn[j]!.z);
  const length = Math.hypot(x, z);
  const p = {
    x: mix(S[i]!.x, S[j]!.x) - (off * z) / length,
    y: S[i]!.y,
    z: mix(S[i]!.z, S[j]!.z) + (off * x) / length,
  };
  return { p, yaw: Math.atan2(x, z), h: mix(H[i]!, H[j]!), i };
}

const NEAR = 30;

/** The sample nearest to a point. With a `hint` only those around it are looked at. */
export function trackNearest({ S, N }: RaceTrack, x: number, z: number, hint?: number): number {
  const from = hint === undefined ? 0 : hint - NEAR;
  const to = hint === undefined ? N - 1 : hint + NEAR;
  let best = 0;
  let least = Number.POSITIVE_INFINITY;
  for (let k = from; k <= to; k++) {
    const i = (k + N) % N;
    const away = (S[i]!.x - x) ** 2 + (S[i]!.z - z) ** 2;
    if (away < least) {
      least = away;
      best = i;
    }
  }
  return best;
}

/** Whether the place beside sample `i` lies on another part of the road: so it is inside a bend that is too narrow. */
export function isOnRoad(track: RaceTrack, i: number, off: number): boolean {
  const { S, Nr, N, w } = track;
  const x = S[i]!.x + off * Nr[i]!.x;
  const z = S[i]!.z + off * Nr[i]!.z;
  for (let k = i + N - NEAR; k <= i + N + NEAR; k++) {
    const { x: sx, z: sz } = S[k % N]!;
    if ((sx - x) ** 2 + (sz - z) ** 2 < (w - 0.2) ** 2) return true;
  }
  return false;
}

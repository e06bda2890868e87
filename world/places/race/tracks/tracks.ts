/*
 * Holds the plans of the land and water loops and turns them into race tracks. The first call
 * scales the control points to metres, shifts them to their land and samples each loop; later
 * calls return the same objects. A change made to a returned track is therefore seen by its other
 * users.
 */
import { LEVELS, type Level, RACE_LAND_Z } from '../layout';
import { type FeaturePlan, makeRaceTrack, type RaceTrack } from './track';

interface TrackPlan {
  /** Half the width, in metres. */
  w: number;
  /** Control points of the loop, in units of four metres from the land's corner. */
  points: readonly (readonly [x: number, z: number])[];
  /**
   * Here a and b are indices into points, counted from 0, so inserting a control point before them
   * means renumbering them.
   */
  feats: readonly FeaturePlan[];
}

const UNIT = 4;
const LAND_HEIGHT = 0.5;
/**
 * This height also marks a track as water in buildSet, so it must differ from LAND_HEIGHT.
 */
const WATER_HEIGHT = 0.58;

const arches = (...fractions: number[]) => fractions.map(t => ({ k: 'arch', t }) as const);

// biome-ignore format: each loop reads as one row of points
const LAND_TRACKS: Record<Level, TrackPlan> = {
  1: {
    w: 10.5,
    points: [[40, 8], [62, 8], [72, 16], [74, 32], [74, 76], [68, 92], [48, 98], [26, 96], [12, 84], [10, 76], [10, 34], [16, 18]],
    feats: [{ k: 'rainbow', a: 3, b: 4 }, { k: 'tunnel', a: 9, b: 10 }],
  },
  2: {
    w: 8,
    points: [[30, 8], [56, 8], [68, 12], [72, 24], [72, 76], [68, 92], [56, 100], [46, 86], [34, 86], [24, 100], [14, 96], [10, 84], [10, 30], [14, 14]],
    feats: [{ k: 'logb', a: 3, b: 4 }, { k: 'tunnel', a: 11, b: 12 }],
  },
  3: {
    w: 8,
    points: [[24, 10], [40, 16], [56, 8], [68, 12], [74, 28], [74, 40], [74, 54], [74, 84], [66, 98], [26, 100], [14, 92], [10, 80], [10, 30], [14, 16]],
    feats: [{ k: 'draw', a: 5, b: 6 }, { k: 'bridge', a: 8, b: 9 }, { k: 'tunnel', a: 11, b: 12 }],
  },
};

// biome-ignore format: each loop reads as one row of points
const WAKE_TRACKS: Record<Level, TrackPlan> = {
  1: {
    w: 8.4,
    points: [[100, 24], [110, 24], [115, 40], [115, 66], [110, 86], [100, 90], [92, 82], [89, 62], [90, 40]],
    feats: arches(0.1, 0.5),
  },
  2: {
    w: 6.4,
    points: [[100, 20], [112, 20], [117, 32], [110, 46], [117, 62], [113, 84], [102, 94], [90, 86], [87, 66], [95, 52], [87, 36], [90, 22]],
    feats: arches(0.08, 0.4, 0.75),
  },
  3: {
    w: 7,
    points: [[100, 18], [114, 26], [114, 50], [108, 62], [114, 74], [112, 88], [100, 94], [88, 88], [88, 72], [90, 52], [88, 34], [90, 24]],
    feats: arches(0.08, 0.35, 0.62, 0.85),
  },
};

export type TrackSet = Record<Level, RaceTrack>;

let raceTracks: { land: TrackSet; wake: TrackSet } | null = null;

/** The six tracks, built at the first call. */
export function buildRaceTracks(): { land: TrackSet; wake: TrackSet } {
  raceTracks ??= { land: buildSet(LAND_TRACKS, LAND_HEIGHT), wake: buildSet(WAKE_TRACKS, WATER_HEIGHT) };
  return raceTracks;
}

function buildSet(plans: Record<Level, TrackPlan>, y: number): TrackSet {
  const tracks = LEVELS.map(level => {
    const { w, points, feats } = plans[level];
    // A point [40, 8] becomes x = 160 and z = 32 plus the offset of its level's land. Water loops
    // are shifted in the same way.
    const placed = points.map(([x, z]) => [x * UNIT, z * UNIT + RACE_LAND_Z[level]] as const);
    return [level, makeRaceTrack(placed, y, w, y === WATER_HEIGHT, feats)];
  });
  // fromEntries loses the exact keys, hence the cast; it holds as long as LEVELS names every
  // level.
  return Object.fromEntries(tracks) as TrackSet;
}

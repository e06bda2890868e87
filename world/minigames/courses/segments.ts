/*
 * Lays the obstacles between two landing pads. buildCourseSegment picks a recipe by its kind and
 * runs it on a Stretch, which turns local places (along, up, side) into world ones, and then
 * returns the rise from which the caller places the next pad. Fixed blocks, ropes and labels are
 * recorded in COURSE and moving platforms in the list of boxes, so that clearCourse can remove
 * them all. Recipes draw chance only from the given generator, so the same seed gives the same
 * way.
 */
import type { Object3D } from 'three';
import type { Point } from '../../core/world_record';
import { makeLabelSprite } from '../../drawing/labels';
import { addCourseDeco } from './course';
import { addLearningLift } from './learning_lift';
import { addDynBox } from './moving_boxes';
import { CABLE } from './ropes';
import { type Direction, Stretch } from './stretch';

/** How far apart pads lie. */
export const SEGMENT_LENGTH = 12;

interface Segment {
  /** How much higher the next pad lies. */
  rise: number;
  /**
   * Pads reach one block from their middle, so with 12 between them the places 2 to 10 are free.
   */
  build(way: Stretch): void;
}

const { sin, cos } = Math;

const beam =
  (...cells: number[]): Segment['build'] =>
  way => {
    for (const along of cells) way.block('beam', along);
    way.handrails();
  };

/** One step up after the other, each a little to a side. */
const hops =
  (kind?: string): Segment['build'] =>
  way => {
    // Steps stand at 3, 5, 7 and 9, one higher each time, with a side of -1, 0 or 1. Each takes
    // one random number, so another count of draws would change whatever is built later from the
    // same generator.
    for (let i = 1; i <= 4; i++) way.block(kind ?? way.stone, 2 * i + 1, i, Math.floor(way.random() * 3) - 1);
  };

/** Four places to hop on. */
const HOPS = [3, 5, 7, 9];

interface Sway {
  pace: number;
  /** How far each one is ahead of the one before, in radians. */
  lag: number;
  /**
   * Furthest way to a side, in blocks. It isn't scaled by speed here; a recipe that wants that
   * multiplies it itself.
   */
  reach: number;
  /** What each one hangs on. */
  deco?: () => Object3D;
}

/** Platforms in a row that swing to the sides, one after the other. */
function swaying(
  way: Stretch,
  places: readonly number[],
  up: number,
  size: readonly [along: number, across: number, height: number],
  mat: string,
  { pace, lag, reach, deco }: Sway,
): void {
  // A platform's top is at up plus half its height: 0.35 + 0.15 for the bridge is 0.5, level with
  // a block's top.
  for (const [i, along] of places.entries()) {
    const sway = (clock: number) => sin(clock * pace * way.speed + i * lag) * reach;
    const platform = way.platform([along, up, 0], size, mat, clock => [0, 0, sway(clock)]);
    // deco is called anew for each platform, because an Object3D can have only one parent.
    addDynBox(deco ? { ...platform, deco: deco() } : platform);
  }
}

const landing = (way: Stretch) => {
  for (let along = 7; along <= 10; along++) way.block(way.stone, along, 4);
};

/** What lies between two pads: blocks at whole places from 2 to 10, and platforms that move. */
const SEGMENTS = {
  beam: { rise: 0, build: beam(2, 3, 4, 5, 6, 7, 8, 9, 10) },

  gapbeam: { rise: 0, build: beam(2, 3, 5, 6, 8, 9, 10) },

  steps: {
    rise: 0,
    build(way) {
      [3, 5, 7, 9].forEach((along, i) => {
        way.block('plank', along, 0, i % 2 ? 1 : -1);
      });
    },
  },

  bridge: {
    rise: 0,
    build(way) {
      swaying(way, [2.6, 4.9, 7.2, 9.5], 0.35, [1.7, 1.6, 0.3], 'plank', {
        pace: 1.6,
        lag: 1.3,
        reach: 0.3 * way.speed,
      });
      way.handrails();
    },
  },

  logs: {
    rise: 0,
    build(way) {
      swaying(way, HOPS, 0.1, [0.9, 0.9, 0.8], 'wood', { pace: 1.1, lag: 1.7, reach: 1.25 });
    },
  },

  tarzan: {
    rise: 0,
    build(way) {
      // The middle slides between 2.8 and 9.2, so the edges come within 0.3 of the pads, which end
      // at 1.5 and 10.5.
      addDynBox({
        ...way.platform([6, 0.3, 0], [2, 2, 0.4], 'plank', clock => [
          sin(clock * 0.7 * way.speed) * 3.2,
          0,
          0,
        ]),
        deco: way.hangers([-0.8, 0.8], 3.2, 6, 0.04),
      });
      way.rope([1, 6.3, 0], [11, 6.3, 0], CABLE, 0.12);
    },
  },

  net: {
    rise: 3,
    build(way) {
      for (let along = 2; along <= 9; along++) way.block('plank', along);
      for (let up = 1; up <= 3; up++) way.rung('net', 10, up);
    },
  },

  climb: {
    rise: 3,
    build(way) {
      way.block('plank', 3, 1);
      way.block('plank', 5, 2);
      way.block('plank', 7, 3);
      way.block('plank', 9, 3);
    },
  },

  down: {
    rise: -3,
    build(way) {
      // Places 2 and 3 stay at 0, 4 to 6 lie at -1, 7 to 9 at -2, and 10 at -3, level with the
      // next pad.
      for (let along = 2; along <= 10; along++) way.rung('plank', along, -Math.floor((along - 1) / 3));
    },
  },

  tires: {
    rise: 0,
    build(way) {
      swaying(way, HOPS, 0.3, [1.3, 1.3, 0.35], '#3A3F4A', {
        pace: 1.3,
        lag: 1.9,
        reach: 0.9 * way.speed,
        deco: () => way.hangers([0], 2.2, 4, 0.03),
      });
      way.rope([1.5, 4.4, 0], [10.5, 4.4, 0], CABLE, 0.1);
    },
  },

  zigzag: {
    rise: 0,
    build(way) {
      // The side changes by at most one per block, so neighbours touch at least at a corner.
      [0, 1, 1, 0, -1, -1, 0, 1, 0].forEach((side, i) => {
        way.block('beam', i + 2, 0, side);
      });
    },
  },

  rockwall: {
    rise: 3,
    build(way) {
      for (const along of [2, 3]) way.block('plank', along);
      way.block('stone', 4, 1, 1);
      way.block('stone', 5, 2, 0);
      way.block('stone', 6, 2, -1);
      way.block('stone', 7, 3, 0);
      for (const along of [8, 9, 10]) way.block('plank', along, 3);
      for (const side of [-2, 2]) for (let up = 0; up <= 4; up++) way.block('wood', 5, up, side);
    },
  },

  swing: {
    rise: 0,
    build(way) {
      for (const along of [2, 10]) way.block('plank', along);
      // At 6.5 long it spans 2.75 to 9.25 and leaves gaps of 0.25 to the planks at both ends.
      addDynBox(
        way.platform([6, 0.3, 0], [6.5, 1, 0.5], 'wood', clock => [0, 0, sin(clock * 0.9 * way.speed) * 1.4]),
      );
      way.rope([1.5, 4, 0], [10.5, 4, 0], CABLE, 0.1);
    },
  },

  wobble: {
    rise: 0,
    build(way) {
      for (const along of [3, 4, 6, 7, 9]) way.block('vanish', along);
      way.handrails();
    },
  },

  jumps: { rise: 4, build: hops() },

  vanish: { rise: 4, build: hops('vanish') },

  lava: {
    rise: 4,
    build(way) {
      for (let along = 2; along <= 10; along++) way.rung('lava', along, 0);
      for (let i = 1; i <= 4; i++) {
        // The side is -1 or 0 and a second stone lies beside it, so the middle is covered at every
        // step.
        const side = Math.floor(way.random() * 2) - 1;
        way.block(way.stone, 2 * i + 1, i, side);
        way.block(way.stone, 2 * i + 1, i, side + 1);
      }
    },
  },

  tramp: {
    rise: 4,
    build(way) {
      for (const along of [2, 3]) way.block(way.stone, along);
      for (const along of [4, 5]) way.rung('tramp', along, 0);
      for (let along = 7; along <= 10; along++) way.rung(way.stone, along, 4);
    },
  },

  lift: {
    rise: 4,
    build(way) {
      for (const along of [2, 3]) way.block(way.stone, along);
      addDynBox(
        way.platform([5, 0.3, 0], [2, 2, 0.4], 'gold', clock => [
          0,
          (1 - cos(clock * 0.9 * way.speed)) * 2,
          0,
        ]),
      );
      landing(way);
    },
  },

  mover: {
    rise: 4,
    build(way) {
      way.block(way.stone, 2, 1);
      // It travels from 3.5 to 7.5, and its edges just meet the blocks at 2 and 9. Its top is one
      // above the first and one below the second.
      addDynBox(
        way.platform([5.5, 2.3, 0], [2, 2, 0.4], 'gold', clock => [sin(clock * 0.8 * way.speed) * 2, 0, 0]),
      );
      for (const along of [9, 10]) way.block(way.stone, along, 3);
    },
  },

  beamup: {
    rise: 4,
    build(way) {
      [0, 0, 1, 1, 0, 0, -1, -1, 0].forEach((side, i) => {
        // The heights run 0, 0, 1, 1, 2, 2, 2, 3, 3, which leaves the last step up for the pad.
        way.block('beam', i + 2, Math.floor(((i + 1) * 4) / 10), side);
      });
    },
  },

  learnlift: {
    rise: 4,
    build(way) {
      for (const along of [2, 3]) way.block(way.stone, along);
      // The motion given here is never used: addLearningLift puts its own in its place.
      addLearningLift(way.platform([5, 0.3, 0], [2, 2, 0.4], 'glowB', () => [0, 0, 0]));
      landing(way);
      const label = makeLabelSprite('🎓 Учебный лифт', '#7FF0FF', true);
      label.position.copy(way.at([5, 3, 0]));
      addCourseDeco(label);
    },
  },
} satisfies Record<string, Segment>;

/**
 * Taken from the table's keys, so a new recipe is at once a valid kind and is tried by the tests.
 */
export type SegmentKind = keyof typeof SEGMENTS;

export const SEGMENT_KINDS = Object.keys(SEGMENTS) as readonly SegmentKind[];

interface Options {
  R: () => number;
  speed?: number;
  stone?: string;
}

/** Builds the way on from a pad, and tells how much higher the next one lies. */
export function buildCourseSegment(
  kind: SegmentKind,
  pad: Point,
  direction: Direction,
  { R, speed = 1, stone = 'plank' }: Options,
): number {
  const { rise, build }: Segment = SEGMENTS[kind];
  build(new Stretch(pad, direction, speed, stone, R));
  return rise;
}

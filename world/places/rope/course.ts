import { seededRandom } from '../../../common/random';
import { solid } from '../../core/blocks';
import { type Point, W } from '../../core/world_record';
import { makeLabelSprite } from '../../drawing/labels';
import { around, point } from '../../ground/builder';
import {
  addCourseDeco,
  addCoursePad,
  addCourseRope,
  COURSE,
  clearCourse,
  setCourseBlock,
} from '../../minigames/courses/course';
import { courseLevel } from '../../minigames/courses/levels';
import { CABLE } from '../../minigames/courses/ropes';
import { buildCourseSegment, SEGMENT_LENGTH, type SegmentKind } from '../../minigames/courses/segments';
import type { Direction } from '../../minigames/courses/stretch';
import { stringCable } from '../../minigames/zipline';
import { rebuildDirtyChunks } from '../../voxel/chunk_mesher';

/** To and fro over the meadow. */
const DIRECTIONS: readonly Direction[] = [
  ...([
    [0, 1],
    [0, 1],
    [0, 1],
    [1, 0],
  ] as const),
  ...([
    [0, -1],
    [0, -1],
    [0, -1],
    [1, 0],
  ] as const),
];
const START = point(8, 7, 8);
/** From a pad at this height the course goes no lower, and from the other one no higher. */
const LOW = 8;
const HIGH = 13;
/** From the last pad to the landing square. */
const ZIP_LENGTH = 18;
const CABLE_HEIGHT = 3;

const directionOf = (segment: number) => DIRECTIONS[segment % DIRECTIONS.length] as Direction;

const onward = ({ x, y, z }: Point, [dx, dz]: Direction, way: number, rise = 0): Point =>
  point(x + dx * way, y + rise, z + dz * way);

/** Every page builds the same course from the same level and seed. False when it stands already. */
export function buildRope(lvl: number, seed: number): boolean {
  const sig = `rope${lvl}:${seed}`;
  if (COURSE.sig === sig) return false;
  clearCourse();
  const level = courseLevel(lvl);
  const random = seededRandom(seed);
  let at = START;
  let last: SegmentKind | undefined;
  for (let i = 0; i < level.n; i++) {
    addTreePad(at, i === 0 ? 'gold' : 'plank');
    last = fitting(chooseKind(lvl, i, random), at.y, last);
    const rise = buildCourseSegment(last, at, directionOf(i), { R: random, speed: level.speed });
    at = onward(at, directionOf(i), SEGMENT_LENGTH, rise);
  }
  addTreePad(at, 'gold');
  COURSE.finish = level.n;
  addZipLine(at, { ...onward(at, directionOf(level.n), ZIP_LENGTH), y: 0 });
  W.spawn = onward(START, [0, 0], 0, 0.5);
  Object.assign(COURSE, { sig, cp: 0 });
  rebuildDirtyChunks();
  return true;
}

/** The easy course has one of each; the others draw once for every segment, whatever comes of it. */
function chooseKind(lvl: number, i: number, random: () => number): SegmentKind {
  const { set } = courseLevel(lvl);
  return set[lvl === 1 ? i % set.length : Math.floor(random() * set.length)] as SegmentKind;
}

/** Keeps the course between its heights, and two neighbours apart. */
function fitting(kind: SegmentKind, y: number, last: SegmentKind | undefined): SegmentKind {
  const rises = kind === 'net' || kind === 'climb' || kind === 'rockwall';
  if (rises && y >= HIGH) kind = 'down';
  if (kind === 'down' && y <= LOW) kind = 'bridge';
  if (kind !== last) return kind;
  return last === 'steps' ? 'beam' : 'steps';
}

/** The crown leaves room for what the segment before has built, such as a net. */
function addTreePad(pad: Point, kind: string): void {
  const { x, y, z } = pad;
  for (let height = 1; height <= y - 3; height++) setCourseBlock(x, height, z, 'wood');
  around(2, (dx, dz) => {
    if (Math.abs(dx) + Math.abs(dz) >= 4) return;
    for (const height of [y - 2, y - 1])
      if (!solid.hasAt(x + dx, height, z + dz)) setCourseBlock(x + dx, height, z + dz, 'leaf');
  });
  addCoursePad(pad, kind);
}

function addZipLine(from: Point, to: Point): void {
  around(2, (dx, dz) => setCourseBlock(to.x + dx, 0, to.z + dz, (dx + dz) % 2 === 0 ? 'lamp' : 'gold'));
  const up = ({ x, y, z }: Point, height: number) => point(x, y + height, z);
  COURSE.zipFrom = up(from, 0.5);
  COURSE.zipTo = up(to, 0.5);
  const ends = [up(from, CABLE_HEIGHT), up(to, CABLE_HEIGHT + 0.5)] as const;
  stringCable(...ends);
  for (const end of ends) addGate(end, from.x === to.x ? [1, 0] : [0, 1]);
  for (const [text, at] of [
    ['🚡 Зиплайн — финиш!', up(from, 4)],
    ['🏁 Финиш', up(to, 4.5)],
  ] as const) {
    const label = makeLabelSprite(text, '#FFE9A8', true);
    label.position.copy(at);
    addCourseDeco(label);
  }
}

/** Holds an end of the cable, with room for the hero between its posts. */
function addGate(top: Point, across: Direction): void {
  const corners = [onward(top, across, -1), onward(top, across, 1)] as const;
  for (const corner of corners) addCourseRope(onward(corner, across, 0, -CABLE_HEIGHT), corner, CABLE, 0.12);
  addCourseRope(...corners, CABLE, 0.12);
}

/*
 * Lays a climbing course whose floors come from a random source seeded with the local date. The
 * kinds of all floors are drawn first; then a loop lays a pad, builds a segment from it and moves
 * `at` to that segment's end, so each floor depends on the rise of those before it. The gold pad
 * and the flag go where the last segment ended. The chunks are rebuilt last, once all blocks are
 * set.
 */
import { Group } from 'three';
import { seededRandom } from '../../../common/random';
import { W } from '../../core/world_record';
import { addBox } from '../../drawing/box_model';
import { makeLabelSprite } from '../../drawing/labels';
import { point } from '../../ground/builder';
import {
  addCourseDeco,
  addCoursePad,
  COURSE,
  clearCourse,
  setCourseBlock,
} from '../../minigames/courses/course';
import { buildCourseSegment, SEGMENT_LENGTH, type SegmentKind } from '../../minigames/courses/segments';
import type { Direction } from '../../minigames/courses/stretch';
import { rebuildDirtyChunks } from '../../voxel/chunk_mesher';

export const FLOORS = 12;
/** A kind named twice comes twice as often. */
const LOW_FLOORS: readonly SegmentKind[] = ['jumps', 'lift', 'beamup', 'jumps'];
const HIGH_FLOORS: readonly SegmentKind[] = ['lava', 'vanish', 'mover', 'tramp', 'jumps', 'beamup', 'lift'];
/** The tower winds around its middle. */
const DIRECTIONS: readonly Direction[] = [
  [1, 0],
  [0, 1],
  [-1, 0],
  [0, -1],
];
const START = point(14, 1, 14);
const FOOT = -2;

/** All who climb on the same day, by their own calendar, climb the same tower. */
export function buildDailyTower(day = new Date()): void {
  clearCourse();
  // The date becomes one number: 5 March 2031 gives 20310305. `getMonth` counts from 0, hence the
  // 1 added.
  const random = seededRandom(day.getFullYear() * 10000 + (day.getMonth() + 1) * 100 + day.getDate());
  let at = START;
  for (const [floor, kind] of chooseKinds(random).entries()) {
    addCoursePad(at, floor % 3 === 0 ? 'stone' : 'plank');
    // Four floors close a square: +x, +z, -x, -z. Floor 4 starts at the x and z of floor 0, moved
    // only by the rises in between.
    const [dx, dz] = DIRECTIONS[floor % 4] as Direction;
    const options = { R: random, stone: floor % 2 ? 'stone' : 'plank', speed: 1 + 0.04 * floor };
    const rise = buildCourseSegment(kind, at, [dx, dz], options);
    at = point(at.x + dx * SEGMENT_LENGTH, at.y + rise, at.z + dz * SEGMENT_LENGTH);
  }
  addCoursePad(at, 'gold', 2);
  addFlag(at);
  // A pillar of two by two blocks, up to one above the last pad's height. Gold comes at 0, 4, 8
  // and so on; the foot at -2 is brick.
  for (let y = FOOT; y <= at.y + 1; y++)
    for (const x of [20, 21])
      for (const z of [20, 21]) setCourseBlock(x, y, z, y % 4 === 0 ? 'gold' : 'brick');
  Object.assign(COURSE, { finish: FLOORS, cp: 0, sig: 'tower' });
  W.spawn = point(START.x, START.y + 0.5, START.z);
  rebuildDirtyChunks();
}

/** All are drawn before the first is built, which draws too. */
function chooseKinds(random: () => number): SegmentKind[] {
  return Array.from({ length: FLOORS }, (_, floor) => {
    // Floors 2, 5, 8 and 11 draw no number. Another count of draws here would also change what the
    // segments get from the same source.
    if (floor % 3 === 2) return 'learnlift';
    const kinds = floor < 3 ? LOW_FLOORS : HIGH_FLOORS;
    return kinds[Math.floor(random() * kinds.length)] as SegmentKind;
  });
}

function addFlag({ x, y, z }: typeof START): void {
  const flag = new Group();
  addBox(flag, 0.15, 4, 0.15, '#FFFFFF', 0, 2, 0);
  addBox(flag, 1.4, 0.9, 0.06, '#E0503C', 0.75, 3.5, 0, 0.3);
  flag.position.set(x, y + 0.5, z);
  addCourseDeco(flag);
  const label = makeLabelSprite('🏁 Вершина башни', '#FFE9A8', true);
  label.position.set(x, y + 5, z);
  addCourseDeco(label);
}

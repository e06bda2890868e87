/*
 * Builds the obstacle course of the attic and the cable back from it. The point at walks from pad
 * to pad, and each segment starts where the one before it ended. The old course is cleared first,
 * and the changed chunks are rebuilt once at the end.
 */
import { seededRandom } from '../../../../common/random';
import { addCoursePad, clearCourse } from '../../../minigames/courses/course';
import { buildCourseSegment, SEGMENT_LENGTH, type SegmentKind } from '../../../minigames/courses/segments';
import type { Direction } from '../../../minigames/courses/stretch';
import { stringCable } from '../../../minigames/zipline';
import { rebuildDirtyChunks } from '../../../voxel/chunk_mesher';
import { SCHOOL } from '../layout';

/**
 * The way turns once: five segments along x, then two along z.
 */
const WAY: readonly (readonly [SegmentKind, Direction])[] = [
  ...(['beam', 'gapbeam', 'steps', 'bridge', 'tarzan'] as const).map(kind => [kind, [1, 0]] as const),
  ...(['logs', 'tires'] as const).map(kind => [kind, [0, 1]] as const),
];
const CABLE_HEIGHT = 3.2;

/** Over the pit of the attic to the zipline, which leads back to the key. */
export function buildAtticCourse(): void {
  clearCourse();
  // A fixed seed, so the course comes out the same at each building.
  const R = seededRandom(5050);
  const { oz, zipFrom, zipTo } = SCHOOL.attic;
  const at = { x: 14, y: 0, z: oz + 40 };
  for (const [kind, direction] of WAY) {
    addCoursePad(at, 'plank');
    // The segment gets a copy, as at itself moves on; the result is the rise to the next pad.
    at.y += buildCourseSegment(kind, { ...at }, direction, { R, speed: 1.1 });
    at.x += direction[0] * SEGMENT_LENGTH;
    at.z += direction[1] * SEGMENT_LENGTH;
  }
  addCoursePad(at, 'gold');
  stringCable({ ...zipFrom, y: CABLE_HEIGHT }, { ...zipTo, y: CABLE_HEIGHT });
  rebuildDirtyChunks();
}

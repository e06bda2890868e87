// @vitest-environment happy-dom
import { Scene } from 'three';
import { beforeEach, expect, test, vi } from 'vitest';
import { seededRandom } from '../../../common/random';
import { skipClock } from '../../core/clock';
import * as graphics from '../../core/graphics';
import { setPaused } from '../../core/pause';
import { openPlace } from '../../core/place';
import { P, placeAt } from '../../core/player';
import { W } from '../../core/world_record';
import { moveHero } from '../../runtime/hero';
import { addCoursePad, COURSE, clearCourse } from './course';
import { startLift, waitingLift } from './learning_lift';
import { carryRider, dynTick } from './moving_boxes';
import { buildCourseSegment, SEGMENT_KINDS, SEGMENT_LENGTH } from './segments';
import { vanishTick } from './vanishing';
import { Walker } from './walker';

vi.mock('../../core/sfx', () => ({ sfx: () => {} }));
vi.mock('../../drawing/sparks', () => ({ sparkBurst: () => {} }));
vi.mock('../../characters/animator', () => ({ animateCharacter: () => {} }));
vi.mock('../../characters/own_hero', () => ({
  heroAvatar: { g: { position: { copy: () => {} }, rotation: {} } },
}));
vi.mock('../../voxel/chunk_mesher', () => ({ rebuildDirtyChunks: () => {} }));
vi.mock('../../drawing/labels', async () => {
  const { Sprite } = await import('three');
  return { makeLabelSprite: () => new Sprite(), removeLabelled: () => {} };
});
vi.spyOn(graphics, 'scene', 'get').mockReturnValue(new Scene());

beforeEach(() => {
  clearCourse();
  setPaused(false);
  openPlace({ ground() {} });
  Object.assign(W, { hasWater: false, killY: -30 });
});

const START = { x: 0, y: 7, z: 0 };

/** Seconds until the hero stands on the next pad, and how often it fell. */
function cross(pad: number, rate: number): { seconds: number; falls: number } {
  const walker = new Walker();
  const from = COURSE.pads[pad - 1]!;
  const to = COURSE.pads[pad]!;
  let falls = 0;
  for (let frame = 1; frame < 60 * rate; frame++) {
    const dt = 1 / rate;
    skipClock(dt);
    dynTick(dt);
    carryRider();
    walker.steer(pad, dt);
    moveHero(dt);
    vanishTick(dt);
    const lift = waitingLift();
    if (lift) startLift(lift);
    if (P.pos.y < Math.min(from.y, to.y) - 3) {
      falls++;
      placeAt({ ...from, y: from.y + 0.5 });
    }
    if (
      P.onGround &&
      Math.abs(P.pos.y - to.y - 0.5) < 0.1 &&
      Math.hypot(P.pos.x - to.x, P.pos.z - to.z) < 1.4
    )
      return { seconds: frame / rate, falls };
  }
  return { seconds: Number.POSITIVE_INFINITY, falls };
}

test.each(SEGMENT_KINDS)('a child who only walks and jumps crosses "%s"', kind => {
  for (const [speed, rate, direction] of [
    [0.7, 60, [1, 0]],
    [1.35, 30, [0, -1]],
    [1, 20, [0, 1]],
  ] as const) {
    clearCourse();
    addCoursePad(START, 'gold');
    const rise = buildCourseSegment(kind, START, direction, { R: seededRandom(5), speed });
    addCoursePad(
      { x: direction[0] * SEGMENT_LENGTH, y: START.y + rise, z: direction[1] * SEGMENT_LENGTH },
      'gold',
    );
    placeAt({ ...START, y: START.y + 0.5 });
    const out = cross(1, rate);
    expect(out.seconds).toBeLessThan(30);
  }
});

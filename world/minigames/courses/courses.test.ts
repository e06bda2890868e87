// @vitest-environment happy-dom
import { MeshLambertMaterial, Scene } from 'three';
import { beforeEach, expect, test, vi } from 'vitest';
import { seededRandom } from '../../../common/random';
import { Walker } from '../../../tests/course_walker';
import { unknownBlocks } from '../../../tests/unknown_blocks';
import { keepGeneratedBlocks, solid } from '../../core/blocks';
import { skipClock } from '../../core/clock';
import { DYN } from '../../core/collisions';
import * as graphics from '../../core/graphics';
import { setPaused } from '../../core/pause';
import { openPlace } from '../../core/place';
import { P, placeAt } from '../../core/player';
import { W } from '../../core/world_record';
import { buildRope } from '../../places/rope/course';
import { genRope } from '../../places/rope/ground';
import { genTower } from '../../places/tower/ground';
import { buildDailyTower } from '../../places/tower/tower';
import { moveHero } from '../../runtime/hero';
import { BLOCK_MATS } from '../../voxel/block_materials';
import { addCoursePad, COURSE, clearCourse } from './course';
import { startLift, waitingLift } from './learning_lift';
import { dynTick } from './moving_boxes';
import { buildCourseSegment, SEGMENT_KINDS, SEGMENT_LENGTH } from './segments';
import { vanishTick } from './vanishing';

vi.mock('../../core/sfx', () => ({ sfx: () => {} }));
vi.mock('../../drawing/sparks', () => ({ sparkBurst: () => {} }));
vi.mock('../../characters/animator', () => ({ animateCharacter: () => {} }));
vi.mock('../../characters/own_hero', () => ({
  heroAvatar: { g: { position: { copy: () => {} }, rotation: {} } },
}));
vi.mock('../../voxel/chunk_mesher', () => ({ rebuildDirtyChunks: () => {} }));
// Vitest lifts vi.mock above the imports, so the factory has to load Sprite by itself.
vi.mock('../../drawing/labels', async () => {
  const { Sprite } = await import('three');
  return { makeLabelSprite: () => new Sprite(), removeLabelled: () => {} };
});
// The Scene is made once, so all tests here share it; clearCourse is what takes old platforms out.
vi.spyOn(graphics, 'scene', 'get').mockReturnValue(new Scene());

// These are the block kinds that moving platforms are made of. Without an entry addDynBox would
// hand the kind's name to makeMaterial as a colour.
for (const kind of ['plank', 'wood', 'gold', 'glowB']) BLOCK_MATS.set(kind, new MeshLambertMaterial());

beforeEach(() => {
  clearCourse();
  setPaused(false);
  openPlace({ ground() {} });
  Object.assign(W, { hasWater: false, killY: -30 });
});

const START = { x: 0, y: 7, z: 0 };

/** Seconds until the hero stands on the next pad, and how often it fell. */
function cross(pad: number, rate: number): { seconds: number; falls: number } {
  // Plays up to a minute frame by frame. The platforms move before the hero, so that a rider is
  // carried first and then walks.
  const walker = new Walker();
  const from = COURSE.pads[pad - 1]!;
  const to = COURSE.pads[pad]!;
  let falls = 0;
  for (let frame = 1; frame < 60 * rate; frame++) {
    const dt = 1 / rate;
    skipClock(dt);
    dynTick(dt);
    walker.steer(pad, dt);
    moveHero(dt);
    vanishTick(dt);
    // Stands in for solving the task: the lift starts as soon as the hero is on it.
    const lift = waitingLift();
    if (lift) startLift(lift);
    // Measured from the lower pad, so a descent doesn't count as a fall. From 7 down to 4 the
    // limit is 1.
    if (P.pos.y < Math.min(from.y, to.y) - 3) {
      falls++;
      placeAt({ ...from, y: from.y + 0.5 });
    }
    // A pad's y is the middle of its block, so feet on top are at y + 0.5. The 1.4 keeps the hero
    // within the three-block pad, which reaches 1.5 from its middle.
    if (
      P.onGround &&
      Math.abs(P.pos.y - to.y - 0.5) < 0.1 &&
      Math.hypot(P.pos.x - to.x, P.pos.z - to.z) < 1.4
    )
      return { seconds: frame / rate, falls };
  }
  // Infinity fails every time limit below, so a hero that gets stuck fails the test.
  return { seconds: Number.POSITIVE_INFINITY, falls };
}

test.each(SEGMENT_KINDS)('a child who only walks and jumps crosses "%s"', kind => {
  // The speeds are those of the three course levels, each with another frame rate and direction,
  // so turned coordinates and steps as long as 0.05 s are tried too.
  for (const [speed, rate, direction] of [
    [0.7, 60, [1, 0]],
    [1.35, 30, [0, -1]],
    [1, 20, [0, 1]],
  ] as const) {
    // beforeEach runs once per kind, not per speed, so the course before has to go here.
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

/** Walks from the first pad to the last, and tells how often the hero fell. */
function walkAll(): number {
  let falls = 0;
  placeAt();
  for (let pad = 1; pad < COURSE.pads.length; pad++) {
    // The hero isn't put back between pads: each crossing begins where the last one ended.
    const way = cross(pad, 30);
    expect(way.seconds, `${COURSE.sig}, to pad ${pad}`).toBeLessThan(60);
    falls += way.falls;
  }
  expect(unknownBlocks()).toEqual([]);
  return falls;
}

test.each([
  [1, [1]],
  [2, [1, 2, 3, 4, 5]],
  [3, [1, 2, 3, 4, 5]],
] as const)('rope courses of level %i lead to their finish', (level, seeds) => {
  genRope();
  for (const seed of seeds) {
    // True means that a course was built; asking for the same level and seed again must give
    // false.
    expect(buildRope(level, seed)).toBe(true);
    expect(walkAll()).toBeLessThan(3);
    expect(buildRope(level, seed), 'it stands already').toBe(false);
  }
});

test('the tower of every day leads to its flag', () => {
  genTower();
  for (let day = 1; day <= 7; day++) {
    buildDailyTower(new Date(2026, 0, day));
    expect(walkAll()).toBeLessThan(3);
    expect(COURSE.pads.at(-1)?.y).toBe(49);
  }
});

test('a cleared course gives the zone its blocks back', () => {
  genRope();
  // clearCourse restores blocks from the generated ones, so the bare ground has to be kept before
  // the course is laid over it.
  keepGeneratedBlocks();
  const before = solid.size;
  buildRope(2, 7);
  clearCourse();
  expect([solid.size, DYN.length, solid.kindAt(8, 0, 8)]).toEqual([before, 0, 'grass']);
});

test('a block that vanishes under the hero comes back', () => {
  addCoursePad(START, 'vanish', 0);
  placeAt({ ...START, y: START.y + 0.5 });
  // moveHero doesn't run in this test, so nothing else would mark the hero as standing.
  P.onGround = true;
  const isThere = (seconds: number) => {
    for (let time = 0; time < seconds; time += 0.05) vanishTick(0.05);
    return solid.hasAt(START.x, START.y, START.z);
  };
  // The waits add up, as the calls run in order on the same block: there after about 0.5 s, gone
  // at 0.7 and 3.6, back by 4.1.
  expect([isThere(0.5), isThere(0.2), isThere(2.9), isThere(0.5)]).toEqual([true, false, false, true]);
});

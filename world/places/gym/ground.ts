/*
 * Builds the gym hall and its obstacle course, then places crystals, rings and the chest.
 * `buildCourse` returns its landmarks in running order, and `genGym` puts crystals over some of
 * them. The chest platform sets `W.chest`, which the place's goal points to.
 */
import { setBlock } from '../../core/blocks';
import { type Point, W } from '../../core/world_record';
import { column, point } from '../../ground/builder';
import { placePortal } from '../../ground/portal_frame';
import { CRYSTAL_LIFT } from '../../ground/scatter';

const SIDE = 40;

function buildHall(): void {
  for (let x = 0; x < SIDE; x++) {
    for (let z = 0; z < SIDE; z++) {
      setBlock(x, 0, z, (x + z) % 2 === 1 ? 'plank' : 'plank2');
      // Only the outermost ring of cells goes on to get walls, a mat below and `wallG` from y 2 to
      // 6.
      if (x > 0 && x < SIDE - 1 && z > 0 && z < SIDE - 1) continue;
      setBlock(x, 1, z, 'mat');
      column(x, 2, 6, z, 'wallG');
    }
  }
}

/** The course along the walls. Returns its landmarks in the order of the run. */
function buildCourse(): Point[] {
  const landmarks: Point[] = [];
  for (let step = 0; step < 5; step++) {
    const x = 8 + 2 * step;
    // Heights alternate 1, 2, 1, 2, 1 at x 8 to 16.
    const top = step % 2 === 1 ? 2 : 1;
    column(x, 1, top, 6, 'mat');
    landmarks.push(point(x, top, 6));
  }
  for (let x = 18; x <= 30; x++) setBlock(x, 3, 6, 'beam');
  column(18, 1, 3, 7, 'wallG');
  for (const x of [30, 31]) for (const z of [8, 9]) setBlock(x, 1, z, 'tramp');
  for (let z = 12; z <= 30; z += 3) {
    // One block higher every three: z 12 gives y 3, z 30 gives y 9.
    const y = 3 + (z - 12) / 3;
    setBlock(30, y, z, 'mat');
    setBlock(31, y, z, 'mat');
    landmarks.push(point(30, y, z));
  }
  for (let x = 26; x >= 10; x -= 4) {
    // Mats climb from y 6 at x 24 to y 10 at x 8, with trampolines on the floor between them.
    const y = 6 + (26 - x) / 4;
    setBlock(x, 1, 33, 'tramp');
    setBlock(x - 1, 1, 33, 'tramp');
    setBlock(x - 2, y, 33, 'mat');
    landmarks.push(point(x - 2, y, 33));
  }
  return landmarks;
}

function buildChestPlatform(): void {
  for (let x = 5; x <= 8; x++) for (let z = 30; z <= 34; z++) setBlock(x, 11, z, 'gold');
  setBlock(9, 1, 32, 'tramp');
  setBlock(9, 1, 33, 'tramp');
  for (let step = 0; step < 5; step++) setBlock(9, 2 + 2 * step, 29 - step, 'mat');
  W.chest = point(6, 12, 32);
}

/** An indoor hall with a course of mats, a beam and trampolines. */
export function genGym(): void {
  W.sky = '#EAE6FB';
  W.fog = [50, 120];
  W.hasWater = false;
  W.killY = -8;
  buildHall();
  W.spawn = point(4, 0.5, 4);
  placePortal('island', 3, 0, 8);
  const landmarks = buildCourse();
  buildChestPlatform();
  for (const [i, spot] of landmarks.entries()) {
    // Every second landmark gets a crystal, so a landmark added in the middle shifts all later
    // ones. The 17 landmarks give 9.
    if (i % 2 === 0) W.crystalSpots.push(point(spot.x, spot.y + CRYSTAL_LIFT, spot.z));
  }
  W.crystalSpots.push(point(24, 4.9, 6), point(15, 1.9, 20), point(22, 1.9, 26));
  for (let i = 0; i < 6; i++) W.decor.push({ t: 'ring', x: 12 + 4 * i, y: 7, z: 20 });
}

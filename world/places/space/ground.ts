/*
 * Lays out the space place from a fixed seed, so the path is the same on each visit. After the
 * start disc with spawn and portal, a walk moves from centre to centre, and the chest goes where
 * it ends.
 */
import { seededRandom } from '../../../common/random';
import { setBlock } from '../../core/blocks';
import { W } from '../../core/world_record';
import { around, nearest, point } from '../../ground/builder';
import { placePortal } from '../../ground/portal_frame';
import { CRYSTAL_LIFT } from '../../ground/scatter';

const DISCS = 22;

function disc(x: number, y: number, z: number, radius: number, kind: string): void {
  around(radius, (a, b) => {
    // The extra 1 rounds out small discs: radius 1 becomes a full 3 by 3, while radius 2 loses
    // only its corners.
    if (a * a + b * b <= radius * radius + 1) setBlock(x + a, y, z + b, (a + b) % 4 === 0 ? 'glass' : kind);
  });
}

/** A curling path of floating discs under the stars, up to a golden one with the chest. */
export function genSpace(): void {
  const random = seededRandom(4242);
  Object.assign(W, {
    sky: '#070B24',
    fog: [60, 160],
    hasWater: false,
    killY: -12,
    grav: 11,
    jump: 7.6,
    stars: true,
  } satisfies Partial<typeof W>);
  disc(0, 0, 0, 5, 'metal');
  W.spawn = point(0, 0.5, 0);
  placePortal('island', 0, 0, -4);

  let [x, y, z, heading] = [0, 0, 0, 0];
  for (let i = 0; i < DISCS; i++) {
    // Turns 0.45 to 0.8 radians, always the same way, so the path curls. Each step draws four
    // numbers in this order; another draw in between would change all that follows.
    heading += 0.45 + 0.35 * random();
    x += nearest(Math.cos(heading) * (3 + 1.5 * random()));
    z += nearest(Math.sin(heading) * (3 + 1.5 * random()));
    if (random() < 0.6) y++;
    disc(x, y, z, i % 5 === 4 ? 2 : 1, i % 3 === 0 ? 'lamp' : 'metal');
    if (i % 3 === 1) W.crystalSpots.push(point(x, y + CRYSTAL_LIFT, z));
  }
  // One layer above the last disc, so the chest at y + 2 rests on the gold.
  disc(x, y + 1, z, 2, 'gold');
  W.chest = point(x, y + 2, z);

  W.decor.push(
    { t: 'planet', x: 40, y: 18, z: -50, r: 12, c: '#E0785C' },
    { t: 'planet', x: -60, y: 30, z: 30, r: 8, c: '#7BA7E8' },
    { t: 'planet', x: 20, y: -30, z: 60, r: 16, c: '#8A5CD1' },
  );
}

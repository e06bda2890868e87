import type { Creature } from '../creature';
import type { Point } from '../geometry';
import { both, eye, lathe, line, patch } from '../parts';
import { fourLegged } from '../plans/four_legged';
import { ball, chain, limb, pair, type Shape } from '../shapes';

const COAT = '#FFFCFF';
const HAIR = '#C9A2F2';
const HOOF = '#B08AA8';
const MUZZLE = '#FFD3DC';
const INK = '#3A2C4A';

/** One lock of the mane or tail, from thick to thin. */
const lock = (from: Point, thick: number, to: Point, bones: readonly [string, string]): Shape =>
  limb(from, thick, to, 0.025, HAIR, bones, { blend: 0.03 });

/**
 * The unicorn and the pegasus wear this one: the horn stands on the forehead at (0, 1.9, 1.25), the wings on the
 * withers at (±0.21, 1.5, 0.08), and the rider sits over the middle between nose and tail.
 */
const whiteHorse: Creature = {
  height: 2,
  nativeHeight: 4.85,
  triangles: 1250,
  materials: { [HAIR]: 'Hair', [HOOF]: 'Hooves', [MUZZLE]: 'Muzzle' },
  plan: fourLegged({
    body: [0, 0.95, -0.2],
    neck: [0, 1.2, 0.3],
    head: [0, 1.5, 0.9],
    eyes: [0, 1.66, 1.2],
    front: { hip: [0.17, 0.85, 0.2], knee: [0.17, 0.47, 0.22], foot: [0.17, 0.12, 0.2] },
    hind: { hip: [0.18, 0.85, -0.62], knee: [0.18, 0.47, -0.66], foot: [0.18, 0.12, -0.63] },
    stride: 0.8,
    dangling: [
      { name: 'Tail', at: [0, 1.15, -0.85], parent: 'Body', sway: [0.06, 0.14, 0] },
      { name: 'TailEnd', at: [0, 1.15, -1.3], parent: 'Tail', sway: [0.08, 0.22, 0], late: 0.2 },
      { name: 'EarL', at: [0.17, 1.88, 0.98], parent: 'Head', sway: [0.1, 0, 0.06], late: 0.2 },
      { name: 'EarR', at: [-0.17, 1.88, 0.98], parent: 'Head', sway: [0.1, 0, -0.06], late: 0.3 },
    ],
  }),
  shapes: [
    ball([0, 0.94, -0.2], [0.28, 0.29, 0.5], COAT, 'Body'),
    ball([0, 0.98, 0.16], [0.28, 0.34, 0.27], COAT, 'Body', { blend: 0.1 }),
    ball([0, 0.99, -0.58], [0.29, 0.31, 0.3], COAT, 'Body', { blend: 0.1 }),
    limb([0, 1.2, 0.18], 0.25, [0, 1.55, 0.86], 0.19, COAT, ['Body', 'Neck'], { blend: 0.12 }),
    ball([0, 1.64, 1.07], [0.29, 0.3, 0.31], COAT, 'Head', { blend: 0.1 }),
    limb([0, 1.56, 1.22], 0.2, [0, 1.45, 1.42], 0.165, COAT, 'Head', { blend: 0.12 }),
    ...pair(
      limb([0.15, 1.86, 0.98], 0.075, [0.25, 2.06, 0.96], 0.022, COAT, ['Head', 'EarL'], { flat: 0.6, blend: 0.04 }),
    ),
    ...pair(limb([0.17, 0.82, 0.2], 0.14, [0.17, 0.47, 0.21], 0.085, COAT, ['Body', 'FrontKneeL'])),
    ...pair(limb([0.17, 0.47, 0.21], 0.085, [0.17, 0.14, 0.2], 0.1, COAT, ['FrontKneeL', 'FrontFootL'])),
    ...pair(limb([0.18, 0.85, -0.6], 0.18, [0.18, 0.47, -0.65], 0.088, COAT, ['Body', 'HindKneeL'])),
    ...pair(limb([0.18, 0.47, -0.65], 0.088, [0.18, 0.14, -0.63], 0.1, COAT, ['HindKneeL', 'HindFootL'])),
    // The mane: a crest with locks that fall to both sides.
    ...chain(
      [
        [[0, 1.5, 0.24], 0.07, 'Body'],
        [[0, 1.72, 0.58], 0.1, 'Neck'],
        [[0, 1.91, 0.9], 0.1, 'Head'],
        [[0, 1.94, 1.05], 0.075, 'Head'],
      ],
      HAIR,
      { blend: 0.03 },
    ),
    ...[
      lock([0.05, 1.86, 0.84], 0.11, [0.24, 1.5, 0.72], ['Head', 'Neck']),
      lock([0.05, 1.72, 0.62], 0.11, [0.27, 1.3, 0.52], ['Neck', 'Neck']),
      lock([0.05, 1.55, 0.38], 0.1, [0.27, 1.15, 0.3], ['Neck', 'Body']),
    ].flatMap(pair),
    lock([0.02, 1.95, 1.04], 0.07, [0.17, 1.84, 1.3], ['Head', 'Head']),
    // The tail flows far behind.
    ...chain(
      [
        [[0, 1.12, -0.82], 0.07, 'Body'],
        [[0, 1.24, -1.05], 0.14, 'Tail'],
        [[0, 1.08, -1.38], 0.18, 'TailEnd'],
        [[0, 0.72, -1.58], 0.13, 'TailEnd'],
        [[0, 0.6, -1.8], 0.025, 'TailEnd'],
      ],
      HAIR,
      { blend: 0.04 },
    ),
  ],
  marks: [
    { shape: ball([0, 1.36, 1.5], [0.3, 0.2, 0.22], MUZZLE, 'Head'), over: COAT },
    ...pair(limb([0.165, 1.88, 1.06], 0.04, [0.23, 1.99, 1.02], 0.02, MUZZLE, 'Head')).map(shape => ({ shape })),
  ],
  parts: [
    both(eye([0.24, 1.66, 1.24], 0.095, { iris: '#8A5CD1', ahead: 0.25 })),
    both(patch([0.07, 1.5, 1.57], [0.02, 0.026], INK, { rise: 0.1, sides: 6 })),
    both(
      line(
        [
          [0, 1.36, 1.56],
          [0.07, 1.345, 1.54],
          [0.13, 1.38, 1.47],
        ],
        0.012,
        INK,
      ),
    ),
    ...([
      ['FrontFootL', [0.17, 0, 0.2]],
      ['HindFootL', [0.18, 0, -0.63]],
    ] as const).map(([bone, at]) =>
      both(
        lathe(
          at,
          [
            [0, 0],
            [0.125, 0],
            [0.13, 0.05],
            [0.108, 0.16],
            [0, 0.17],
          ],
          HOOF,
          { bone, sides: 10 },
        ),
      ),
    ),
  ],
};

export const CREATURES: Record<string, Creature> = { A_Horse_White: whiteHorse };

/*
 * Describes one white horse as data: the plan sets its joints, shapes build the body around them,
 * marks tint areas of that body, and parts are finer pieces set on the surface. Shapes and parts
 * name bones such as 'Body', 'FrontKneeL' or 'TailEnd', so those strings have to agree with the
 * plan, including its dangling entries. Side pieces are written once, at positive x, and pass
 * through pair or both for the other side. The literals are evaluated when the module loads, so
 * the colours and the lock helper must stand above the horse, and the horse above the exported
 * record.
 */
import type { Creature } from '../creature';
import type { Point } from '../geometry';
import { both, eye, lathe, line, patch } from '../parts';
import { fourLegged } from '../plans/four_legged';
import { ball, chain, limb, pair, type Shape } from '../shapes';

/**
 * The muzzle mark names this same constant in `over`, so a new shade reaches the body shapes and
 * the mark together. A literal typed in either place would break that link.
 */
const COAT = '#FFFCFF';
/**
 * Besides colouring mane, locks and tail, this string is a key in `materials`. Keep it different
 * from HOOF and MUZZLE: equal keys in an object literal leave just the last name.
 */
const HAIR = '#C9A2F2';
/**
 * The hoof profile pairs a radius with a height above the ground. Its top ring has radius 0.144 at
 * 0.19, while the leg ends at 0.14 with radius 0.138, so the leg's end sits inside the hoof and no
 * gap shows. A thicker leg needs a wider hoof.
 */
const HOOF = '#B08AA8';
/**
 * Also tints the inside of the ears; those marks give no `over`, unlike the one on the muzzle.
 */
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
  triangles: 1150,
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
      { name: 'TailEnd', at: [0, 1.22, -1.35], parent: 'Tail', sway: [0.08, 0.22, 0], late: 0.2 },
      { name: 'Ears', at: [0, 1.88, 0.98], parent: 'Head', sway: [0.12, 0, 0], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.92, -0.22], [0.32, 0.32, 0.5], COAT, 'Body'),
    ball([0, 0.98, 0.14], [0.31, 0.36, 0.28], COAT, 'Body', { blend: 0.1 }),
    // The withers carry the wings.
    ball([0, 1.28, 0.1], [0.24, 0.2, 0.18], COAT, 'Body', { blend: 0.12 }),
    ball([0, 0.97, -0.58], [0.33, 0.33, 0.31], COAT, 'Body', { blend: 0.1 }),
    limb([0, 1.18, 0.22], 0.25, [0, 1.56, 0.84], 0.2, COAT, ['Body', 'Neck'], { blend: 0.12 }),
    ball([0, 1.64, 1.07], [0.29, 0.3, 0.31], COAT, 'Head', { blend: 0.1 }),
    limb([0, 1.56, 1.22], 0.2, [0, 1.45, 1.42], 0.165, COAT, 'Head', { blend: 0.12 }),
    ...pair(
      limb([0.19, 1.78, 0.98], 0.11, [0.31, 2.06, 0.98], 0.025, COAT, ['Head', 'Ears'], {
        flat: 0.55,
        blend: 0.04,
      }),
    ),
    ...pair(limb([0.17, 0.8, 0.2], 0.173, [0.17, 0.47, 0.21], 0.122, COAT, ['Body', 'FrontKneeL'])),
    ...pair(limb([0.17, 0.47, 0.21], 0.122, [0.17, 0.14, 0.2], 0.138, COAT, ['FrontKneeL', 'FrontFootL'])),
    ...pair(limb([0.18, 0.82, -0.6], 0.23, [0.18, 0.47, -0.65], 0.125, COAT, ['Body', 'HindKneeL'])),
    ...pair(limb([0.18, 0.47, -0.65], 0.125, [0.18, 0.14, -0.63], 0.138, COAT, ['HindKneeL', 'HindFootL'])),
    // The mane: a crest with locks that fall to both sides.
    ...chain(
      [
        [[0, 1.48, 0.2], 0.1, 'Body'],
        [[0, 1.74, 0.54], 0.15, 'Neck'],
        [[0, 1.94, 0.88], 0.14, 'Head'],
        [[0, 1.97, 1.04], 0.1, 'Head'],
      ],
      HAIR,
      { blend: 0.03 },
    ),
    ...[
      lock([0.09, 1.86, 0.8], 0.16, [0.31, 1.36, 0.72], ['Head', 'Neck']),
      lock([0.1, 1.7, 0.56], 0.17, [0.38, 1.14, 0.5], ['Neck', 'Neck']),
      lock([0.09, 1.52, 0.32], 0.15, [0.39, 1.0, 0.28], ['Neck', 'Body']),
      // The forelock parts at the horn.
      lock([0.06, 1.97, 1.02], 0.1, [0.17, 1.8, 1.36], ['Head', 'Head']),
    ].flatMap(pair),
    // The tail flows far behind.
    ...chain(
      [
        [[0, 1.1, -0.84], 0.08, 'Body'],
        [[0, 1.28, -1.08], 0.14, 'Tail'],
        [[0, 1.2, -1.42], 0.2, 'TailEnd'],
        [[0, 0.88, -1.68], 0.17, 'TailEnd'],
        [[0, 0.72, -2.02], 0.03, 'TailEnd'],
      ],
      HAIR,
      { blend: 0.08 },
    ),
    limb([0, 1.24, -1.15], 0.11, [0, 1.42, -1.62], 0.025, HAIR, ['Tail', 'TailEnd'], { blend: 0.05 }),
  ],
  marks: [
    { shape: ball([0, 1.36, 1.5], [0.3, 0.2, 0.22], MUZZLE, 'Head'), over: COAT },
    ...pair(limb([0.215, 1.84, 1.06], 0.055, [0.28, 1.98, 1.04], 0.03, MUZZLE, 'Head')).map(shape => ({
      shape,
    })),
  ],
  parts: [
    both(eye([0.24, 1.66, 1.24], 0.115, { iris: '#8A5CD1', ahead: 0.15 })),
    both(patch([0.25, 1.49, 1.26], [0.055, 0.036], '#FFC9DA', { rise: 0.06 })),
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
    ...(
      [
        ['FrontFootL', [0.17, 0, 0.2]],
        ['HindFootL', [0.18, 0, -0.63]],
      ] as const
    ).map(([bone, at]) =>
      both(
        lathe(
          at,
          [
            [0, 0],
            [0.172, 0],
            [0.178, 0.06],
            [0.144, 0.19],
          ],
          HOOF,
          { bone, sides: 10 },
        ),
      ),
    ),
  ],
};

/**
 * The type takes any string as a key, so a mistyped name still compiles and shows up only when
 * something looks the horse up.
 */
export const CREATURES: Record<string, Creature> = { A_Horse_White: whiteHorse };

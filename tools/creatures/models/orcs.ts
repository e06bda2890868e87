/*
 * Describes two big two-legged creatures as plain data, built once when the module loads. Each
 * gives twoLegged its joint positions, then lists shapes that name a colour and a bone, marks that
 * lay another colour over those shapes, and parts for details such as eyes and tusks. Bone names
 * tie the lists together, so a bone that is renamed or dropped in dangling must change in the
 * shapes that use it too. Positions are x, y, z, with y up, the face towards +z and the left side
 * at +x.
 */
import type { Creature } from '../creature';
import { horn } from '../grown';
import { both, eye, line, patch } from '../parts';
import { twoLegged } from '../plans/two_legged';
import { ball, limb, pair } from '../shapes';

/**
 * Skin colour, and also the value each mark of the first orc passes as over. Shapes and marks must
 * go on sharing it, or the trousers, strap, wristbands and lip would name a colour that no shape
 * has.
 */
const GREEN = '#4DB27A';
const LIP = '#7FD19A';
/**
 * The Hair bone pivots at [0, 1.5, -0.04], exactly where the golden tie starts. The tie stays on
 * Head while the bun and its loose end name Hair, so moving the bun means moving the pivot and the
 * tie with it.
 */
const HAIR = '#E8503A';
/**
 * Used for the legs as shapes and for a mark on the lower body. The mark is centred at y 0.26 with
 * a half height of 0.24, so the waistline peaks at 0.26 + 0.24 = 0.5.
 */
const TROUSERS = '#A96A3F';
/**
 * The chest strap is a ball only 0.055 wide in x, turned 0.75 radians (about 43 degrees) round z,
 * which makes a thin upright slice into a diagonal band.
 */
const STRAP = '#6E4030';
const GOLD = '#FFC93C';
const TOOTH = '#FFF3D9';
const INK = '#23403A';
/**
 * The plaster is two crossed strokes centred on [-0.29, 1.1]. The pair [0.04, 0.04] gives a stroke
 * from (-0.33, 1.06) to (-0.25, 1.14); flipping the sign of y gives the other diagonal, from
 * (-0.33, 1.14) to (-0.25, 1.06). It is not wrapped in both, so it stays on one cheek.
 */
const PLASTER = '#FFD9B0';

/** Strong and good-natured; the plaster on his cheek is from a game of football. */
const orc: Creature = {
  height: 1.7,
  plan: twoLegged({
    body: [0, 0.42, 0],
    head: [0, 0.86, 0.05],
    eyes: [0, 1.2, 0.36],
    foot: [0.2, 0.1, 0.02],
    arm: { shoulder: [0.4, 0.8, 0], elbow: [0.6, 0.56, 0.04], long: true },
    stride: 0.48,
    dangling: [{ name: 'Hair', at: [0, 1.5, -0.04], parent: 'Head', sway: [0.16, 0, 0.14], late: 0.2 }],
  }),
  shapes: [
    ball([0, 0.74, 0], [0.41, 0.27, 0.3], GREEN, 'Body'),
    ball([0, 0.5, 0], [0.34, 0.25, 0.29], GREEN, 'Body', { blend: 0.1 }),
    ball([0, 1.25, 0.02], [0.37, 0.32, 0.32], GREEN, 'Head', { blend: 0.03 }),
    // A jaw like a drawer.
    ball([0, 1.02, 0.12], [0.38, 0.18, 0.29], GREEN, 'Head', { blend: 0.06 }),
    ...pair(limb([0.3, 1.2, 0], 0.12, [0.66, 1.36, -0.06], 0.03, GREEN, 'Head', { flat: 0.45 })),
    // A bun of hair, and its loose end.
    limb([0, 1.5, -0.04], 0.075, [0, 1.58, -0.06], 0.07, GOLD, 'Head', { blend: 0.02 }),
    ball([0, 1.7, -0.09], [0.16, 0.14, 0.16], HAIR, 'Hair', { blend: 0.02 }),
    limb([0, 1.74, -0.14], 0.09, [0.04, 1.86, -0.34], 0.03, HAIR, 'Hair'),
    ...pair(limb([0.4, 0.82, 0], 0.15, [0.6, 0.56, 0.04], 0.12, GREEN, ['ArmL', 'HandL'])),
    ...pair(limb([0.6, 0.56, 0.04], 0.12, [0.64, 0.38, 0.12], 0.145, GREEN, 'HandL', { blend: 0.03 })),
    ...pair(limb([0.18, 0.36, 0], 0.165, [0.2, 0.16, 0.02], 0.135, TROUSERS, ['Body', 'FootL'])),
    ...pair(ball([0.21, 0.09, 0.08], [0.15, 0.09, 0.2], STRAP, 'FootL', { blend: 0.02 })),
  ],
  marks: [
    { shape: ball([0, 0.26, 0], [0.6, 0.24, 0.6], TROUSERS, 'Body'), over: GREEN },
    { shape: ball([0, 0.72, 0], [0.055, 0.7, 0.7], STRAP, 'Body', { turn: [0, 0, 0.75] }), over: GREEN },
    ...pair(ball([0.68, 0.45, 0.08], [0.3, 0.05, 0.3], STRAP, 'HandL')).map(shape => ({
      shape,
      over: GREEN,
    })),
    { shape: ball([0, 0.96, 0.42], [0.3, 0.09, 0.25], LIP, 'Head'), over: GREEN },
  ],
  parts: [
    both(eye([0.155, 1.265, 0.32], 0.1, { iris: '#C9782A' })),
    both(
      line(
        [
          [0.06, 1.42, 0.32],
          [0.17, 1.45, 0.28],
          [0.28, 1.42, 0.21],
        ],
        0.03,
        HAIR,
        { steps: 3 },
      ),
    ),
    patch([0, 1.14, 0.38], [0.06, 0.042], LIP, { rise: 0.9, ahead: 0.5, sides: 8 }),
    line(
      [
        [-0.22, 1.05, 0.34],
        [0, 1.025, 0.42],
        [0.22, 1.05, 0.34],
      ],
      0.016,
      INK,
      { steps: 5 },
    ),
    both(
      horn(
        [
          [[0.17, 0.99, 0.39], 0.045],
          [[0.2, 1.11, 0.42], 0],
        ],
        TOOTH,
      ),
    ),
    ...(
      [
        [0.04, 0.04],
        [0.04, -0.04],
      ] as const
    ).map(([x, y]) =>
      line(
        [
          [-0.29 - x, 1.1 - y, 0.24],
          [-0.29 + x, 1.1 + y, 0.24],
        ],
        0.022,
        PLASTER,
        { steps: 2 },
      ),
    ),
    patch([0, 0.46, 0.3], [0.07, 0.06], GOLD, { bone: 'Body', rise: 0.5, sides: 6 }),
  ],
};

const TEAL = '#3FA7A6';
const CHIN = '#74CDC6';
/**
 * The index k sets the outer skull teeth further back. At k = 0 the root is at y 1.36, z 0.49; at
 * k = 1 it is at y 1.34, z 0.32. Both tips end at y 1.27, so the outer teeth are a little shorter.
 */
const BONE = '#FFF0D6';
/**
 * Paints the empty eye holes and nostrils of the skull. The chief's own eyes are separate parts
 * lower down, at y 1.145, the same height the plan gets in eyes.
 */
const SOCKET = '#5B3A56';
/**
 * The mantle's five angles run from 18 to 162 degrees, so the sine, and with it x, stays above
 * zero and pair supplies the other side. At 18 degrees a tuft goes from about x 0.10, z 0.23 to x
 * 0.17, z 0.38, sloping down from y 0.88 to 0.76.
 */
const FUR = '#F6C177';
const CLOTH = '#7C4FB0';

/** The chief wears an old dragon's skull, which is a little too big for him. */
const orcSkull: Creature = {
  height: 1.7,
  plan: twoLegged({
    body: [0, 0.42, 0],
    head: [0, 0.86, 0.05],
    eyes: [0, 1.145, 0.36],
    foot: [0.23, 0.1, 0.02],
    arm: { shoulder: [0.46, 0.82, 0], elbow: [0.68, 0.58, 0.04], long: true },
    stride: 0.48,
  }),
  shapes: [
    ball([0, 0.68, 0], [0.44, 0.32, 0.33], TEAL, 'Body'),
    ball([0, 0.46, 0], [0.37, 0.22, 0.3], CLOTH, 'Body', { blend: 0.04 }),
    ball([0, 1.12, 0.05], [0.35, 0.28, 0.3], TEAL, 'Head', { blend: 0.03 }),
    ball([0, 0.98, 0.14], [0.36, 0.16, 0.28], TEAL, 'Head', { blend: 0.06 }),
    // The skull: a dome, and a snout over his brow.
    ball([0, 1.46, -0.04], [0.42, 0.27, 0.36], BONE, 'Head', { blend: 0.01 }),
    limb([0, 1.5, 0.18], 0.2, [0, 1.45, 0.46], 0.13, BONE, 'Head', { blend: 0.06 }),
    // A mantle of fur.
    ...[0.1, 0.3, 0.5, 0.7, 0.9]
      .map(share => share * Math.PI)
      .flatMap(angle =>
        pair(
          limb(
            [Math.sin(angle) * 0.32, 0.88, Math.cos(angle) * 0.24],
            0.13,
            [Math.sin(angle) * 0.56, 0.76, Math.cos(angle) * 0.4],
            0.05,
            FUR,
            'Body',
            { blend: 0.02 },
          ),
        ),
      ),
    ...pair(limb([0.46, 0.82, 0], 0.15, [0.68, 0.57, 0.04], 0.13, TEAL, ['ArmL', 'HandL'], { blend: 0.03 })),
    ...pair(limb([0.68, 0.57, 0.04], 0.13, [0.72, 0.38, 0.12], 0.16, TEAL, 'HandL', { blend: 0.03 })),
    ...pair(limb([0.21, 0.36, 0], 0.16, [0.23, 0.16, 0.02], 0.14, TEAL, ['Body', 'FootL'])),
    ...pair(ball([0.24, 0.09, 0.08], [0.17, 0.09, 0.21], FUR, 'FootL', { blend: 0.02 })),
  ],
  marks: pair(ball([0.72, 0.48, 0.08], [0.3, 0.06, 0.3], CLOTH, 'HandL')).map(shape => ({
    shape,
    over: TEAL,
  })),
  parts: [
    both(
      horn(
        [
          [[0.32, 1.57, -0.04], 0.1],
          [[0.58, 1.61, -0.02], 0.085],
          [[0.72, 1.8, 0.06], 0.055],
          [[0.64, 2.0, 0.12], 0],
        ],
        BONE,
        { bands: [FUR, BONE, BONE] },
      ),
    ),
    both(patch([0.21, 1.57, 0.3], [0.1, 0.085], SOCKET, { rise: 0.1, roll: 0.4, sides: 8 })),
    both(patch([0.05, 1.51, 0.58], [0.022, 0.032], SOCKET, { rise: 0.1, sides: 5 })),
    // The skull's teeth hang over his brow.
    ...[0.09, 0.24].map((x, k) =>
      both(
        horn(
          [
            [[x, 1.36 - 0.02 * k, 0.49 - 0.17 * k], 0.045],
            [[x, 1.27, 0.5 - 0.14 * k], 0],
          ],
          BONE,
          { sides: 4 },
        ),
      ),
    ),
    both(eye([0.155, 1.145, 0.34], 0.1, { iris: '#F0A81E' })),
    line(
      [
        [-0.2, 0.97, 0.36],
        [0, 0.94, 0.42],
        [0.2, 0.97, 0.36],
      ],
      0.016,
      INK,
      { steps: 5 },
    ),
    patch([0, 1.03, 0.41], [0.055, 0.038], CHIN, { rise: 0.9, ahead: 0.5, sides: 8 }),
    both(
      horn(
        [
          [[0.17, 0.92, 0.39], 0.045],
          [[0.2, 1.03, 0.42], 0],
        ],
        BONE,
      ),
    ),
    patch([0, 0.5, 0.3], [0.08, 0.07], GOLD, { bone: 'Body', rise: 0.5, sides: 6 }),
  ],
};

/**
 * The one export: a creature that is left out of this record cannot be reached from other modules.
 */
export const CREATURES: Record<string, Creature> = { G_Orc: orc, G_Orc_Skull: orcSkull };

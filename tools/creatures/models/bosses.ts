/*
 * Describes two large two-legged creatures, a molten demon and a furry yeti. Both take the plan
 * with `long` arms, build their limbs from overlapping rounded pieces and then add horns, teeth
 * and faces as separate parts. The hanging pieces, such as flame, tail, tuft and scarf, are
 * declared as bones in the plan and picked up by name further down. Where two limbs form one arm
 * or tail they repeat the same joint and radius, and those numbers have to be edited together.
 */
import type { Creature } from '../creature';
import { horn } from '../grown';
import { both, eye, lathe, line, patch } from '../parts';
import { twoLegged } from '../plans/two_legged';
import { ball, limb, pair } from '../shapes';

/**
 * The upper and lower arm meet at (0.67, 0.58, 0.05) with radius 0.125, close to the plan's elbow
 * at (0.66, 0.6, 0.04). Shift the plan alone and the arm bends beside its elbow.
 */
const LAVA = '#EB6A4B';
const ROCK = '#91536B';
/**
 * The hair flames share one outline: points at 0, 0.3, 0.65 and 1 of their length, with widths
 * 0.8, 1, 0.55 and 0 of `r`. The tall one, 0.5 long, climbs through y 1.42, 1.59, 1.765 and 1.94.
 */
const EMBER = '#FFB13D';
/**
 * The bright belly spot lies over EMBER, so the larger ember mark has to be there first. It is
 * 0.15 wide inside 0.24, which leaves a darker ring.
 */
const GLOW = '#FFE07A';
/**
 * Horns and teeth end at radius 0 to come to a point. The demon's teeth run from y 0.97 up to
 * 1.11, so they stand out of the lower jaw.
 */
const IVORY = '#FFE9C2';
const INK = '#3B2233';

/** Molten inside, with rocks on its shoulders; in grey it is a giant of stone. */
const demon: Creature = {
  height: 1.7,
  plan: twoLegged({
    body: [0, 0.42, 0],
    head: [0, 0.92, 0.06],
    eyes: [0, 1.2, 0.38],
    foot: [0.25, 0.1, 0.02],
    arm: { shoulder: [0.46, 0.88, 0], elbow: [0.66, 0.6, 0.04], long: true },
    stride: 0.5,
    dangling: [
      { name: 'Tail', at: [0, 0.36, -0.3], parent: 'Body', sway: [0.05, 0.25, 0], late: 0.1 },
      { name: 'Flame', at: [0, 1.5, 0], parent: 'Head', sway: [0.12, 0, 0.14], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.58, 0], [0.4, 0.34, 0.33], LAVA, 'Body'),
    ball([0, 0.82, -0.03], [0.47, 0.24, 0.32], LAVA, 'Body', { blend: 0.12 }),
    ball([0, 1.2, 0.08], [0.4, 0.33, 0.33], LAVA, 'Head', { blend: 0.05 }),
    ball([0, 1.02, 0.16], [0.36, 0.18, 0.29], LAVA, 'Head', { blend: 0.08 }),
    ...pair(ball([0.52, 0.95, -0.02], [0.19, 0.15, 0.19], ROCK, 'Body', { blend: 0.02 })),
    ...pair(limb([0.48, 0.84, 0], 0.14, [0.67, 0.58, 0.05], 0.125, LAVA, ['ArmL', 'HandL'])),
    ...pair(limb([0.67, 0.58, 0.05], 0.125, [0.7, 0.4, 0.12], 0.15, LAVA, 'HandL', { blend: 0.04 })),
    ...pair(ball([0.7, 0.34, 0.14], [0.18, 0.17, 0.19], ROCK, 'HandL', { blend: 0.03 })),
    ...pair(limb([0.22, 0.38, 0], 0.17, [0.25, 0.14, 0.02], 0.14, LAVA, ['Body', 'FootL'])),
    ...pair(ball([0.26, 0.1, 0.1], [0.18, 0.1, 0.23], ROCK, 'FootL', { blend: 0.03 })),
    limb([0, 0.4, -0.24], 0.13, [0.02, 0.28, -0.64], 0.06, LAVA, ['Body', 'Tail'], { blend: 0.1 }),
    limb([0.02, 0.28, -0.64], 0.06, [0.08, 0.5, -0.84], 0.04, LAVA, 'Tail'),
  ],
  marks: [
    { shape: ball([0, 0.56, 0.32], [0.24, 0.27, 0.2], EMBER, 'Body'), over: LAVA },
    { shape: ball([0, 0.53, 0.34], [0.15, 0.17, 0.2], GLOW, 'Body'), over: EMBER },
  ],
  parts: [
    both(
      horn(
        [
          [[0.24, 1.38, 0.06], 0.14],
          [[0.54, 1.44, 0.06], 0.12],
          [[0.76, 1.64, 0.1], 0.09],
          [[0.72, 1.98, 0.16], 0],
        ],
        IVORY,
        { bands: [ROCK, IVORY, IVORY], sides: 6 },
      ),
    ),
    // A flame for hair, another one at the end of the tail.
    ...(
      [
        [0, 0.06, 0.5, 0.15],
        [0.15, 0.1, 0.28, 0.11],
        [-0.15, 0.02, 0.34, 0.11],
      ] as const
    ).map(([x, z, long, r]) =>
      horn(
        [
          [[x, 1.42, z], r * 0.8],
          [[x * 1.2, 1.44 + long * 0.3, z], r],
          [[x * 1.2 + 0.05, 1.44 + long * 0.65, z - 0.05], r * 0.55],
          [[x * 1.2 - 0.02, 1.44 + long, z - 0.08], 0],
        ],
        EMBER,
        { bone: 'Flame', bands: [EMBER, EMBER, GLOW] },
      ),
    ),
    horn(
      [
        [[0.07, 0.46, -0.8], 0.04],
        [[0.1, 0.58, -0.88], 0.12],
        [[0.1, 0.84, -0.9], 0],
      ],
      EMBER,
      { bone: 'Tail', bands: [EMBER, GLOW] },
    ),
    both(eye([0.165, 1.2, 0.38], 0.1, { iris: '#F2A21B' })),
    both(
      line(
        [
          [0.06, 1.335, 0.39],
          [0.18, 1.37, 0.36],
          [0.3, 1.36, 0.28],
        ],
        0.036,
        ROCK,
        { steps: 4 },
      ),
    ),
    both(patch([0.045, 1.1, 0.42], [0.016, 0.02], INK, { rise: 0.1, sides: 6 })),
    line(
      [
        [-0.2, 1.02, 0.36],
        [0, 0.96, 0.45],
        [0.2, 1.02, 0.36],
      ],
      0.018,
      INK,
      { steps: 6 },
    ),
    both(
      horn(
        [
          [[0.125, 0.97, 0.45], 0.042],
          [[0.15, 1.11, 0.5], 0],
        ],
        IVORY,
      ),
    ),
  ],
};

/**
 * Ground for the face and frost marks, so the fur pieces have to keep it. The yeti's teeth use it
 * too and point down, from 1.03 to 0.955.
 */
const FUR = '#F3F8FF';
/**
 * Centred at y 0.1 with a half-height of 0.24, the frost ends at 0.34. It names FUR in `over`, not
 * the HIDE of the feet.
 */
const SHADE = '#C9DDFA';
/**
 * Hands and feet are shapes of this colour, but the face is a mark on the fur and adds no bulk to
 * the head.
 */
const HIDE = '#6FB0EA';
/**
 * The scarf's outline starts and ends at radius 0.36 and never reaches the axis, so it stays an
 * open ring round the neck. Its loose end stops at width 0.095 rather than 0, which makes it blunt
 * like cloth.
 */
const KNIT = '#F0566B';
const STRIPE = '#FFD25E';

/**
 * A yeti whose shaggy look comes from limbs that taper to 0.03, with their thick ends sunk into
 * head and arms. The two locks on top are shared by Head and Tuft, so their roots hold still while
 * the tips sway. The scarf's ring belongs to Body and its hanging end to Scarf, whose joint lies
 * near that end's first point; keep the two close or the end will pull away from the ring.
 */
const yeti: Creature = {
  height: 1.7,
  plan: twoLegged({
    body: [0, 0.42, 0],
    head: [0, 0.94, 0.04],
    eyes: [0, 1.22, 0.36],
    foot: [0.24, 0.1, 0.02],
    arm: { shoulder: [0.44, 0.86, 0], elbow: [0.64, 0.6, 0.05], long: true },
    stride: 0.48,
    dangling: [
      { name: 'Tuft', at: [0, 1.52, 0.04], parent: 'Head', sway: [0.12, 0, 0.12], late: 0.2 },
      { name: 'Scarf', at: [-0.2, 0.92, 0.34], parent: 'Body', sway: [0.12, 0, 0.12], late: 0.15 },
    ],
  }),
  shapes: [
    ball([0, 0.6, 0], [0.46, 0.42, 0.38], FUR, 'Body'),
    ball([0, 1.2, 0.04], [0.43, 0.35, 0.35], FUR, 'Head', { blend: 0.05 }),
    // Locks of fur: cheeks, brow, elbows and hem.
    ...pair(limb([0.3, 1.12, 0.06], 0.15, [0.54, 1.02, 0.08], 0.03, FUR, 'Head')),
    ...pair(limb([0.3, 1.26, 0.02], 0.14, [0.54, 1.24, 0.02], 0.03, FUR, 'Head')),
    limb([0, 1.48, 0.06], 0.12, [0.05, 1.7, 0.1], 0.03, FUR, ['Head', 'Tuft']),
    limb([-0.1, 1.46, 0.06], 0.11, [-0.16, 1.64, 0.08], 0.03, FUR, ['Head', 'Tuft']),
    ...pair(limb([0.42, 0.84, 0], 0.16, [0.65, 0.56, 0.05], 0.15, FUR, ['ArmL', 'HandL'])),
    ...pair(limb([0.65, 0.56, 0.05], 0.15, [0.69, 0.4, 0.12], 0.16, FUR, 'HandL', { blend: 0.04 })),
    ...pair(limb([0.68, 0.52, 0], 0.13, [0.86, 0.38, -0.06], 0.03, FUR, 'HandL')),
    ...pair(ball([0.69, 0.3, 0.16], [0.14, 0.14, 0.16], HIDE, 'HandL', { blend: 0.03 })),
    ...pair(limb([0.23, 0.36, 0], 0.19, [0.24, 0.17, 0.02], 0.17, FUR, ['Body', 'FootL'])),
    ...pair(ball([0.25, 0.1, 0.12], [0.18, 0.1, 0.25], HIDE, 'FootL', { blend: 0.02 })),
  ],
  marks: [
    { shape: ball([0, 1.17, 0.42], [0.33, 0.245, 0.26], HIDE, 'Head'), over: FUR },
    // Its fur is frosty below.
    { shape: ball([0, 0.1, 0], [0.7, 0.24, 0.7], SHADE, 'Body'), over: FUR },
  ],
  parts: [
    lathe(
      [0, 0.9, 0.02],
      [
        [0.36, -0.07],
        [0.45, -0.05],
        [0.46, 0.04],
        [0.36, 0.08],
      ],
      KNIT,
      { bone: 'Body', stretch: [1, 0.88], sides: 12 },
    ),
    horn(
      [
        [[-0.2, 0.92, 0.38], 0.08],
        [[-0.23, 0.74, 0.47], 0.085],
        [[-0.25, 0.5, 0.48], 0.095],
      ],
      KNIT,
      { bone: 'Scarf', bands: [KNIT, KNIT, STRIPE, KNIT], flat: 0.35, steps: 2, sides: 4 },
    ),
    both(
      horn(
        [
          [[0.25, 1.42, 0.06], 0.085],
          [[0.38, 1.52, 0.04], 0.07],
          [[0.42, 1.7, 0.08], 0],
        ],
        STRIPE,
        { bands: ['#8CC4F5', '#BFE3FF', '#E6F6FF'] },
      ),
    ),
    both(eye([0.15, 1.23, 0.37], 0.1, { iris: '#2F6FD0' })),
    patch([0, 1.14, 0.42], [0.05, 0.034], '#35588F', { rise: 0.6, ahead: 0.5 }),
    line(
      [
        [-0.16, 1.06, 0.36],
        [0, 1.01, 0.4],
        [0.16, 1.06, 0.36],
      ],
      0.016,
      '#2C3F6E',
      { steps: 6 },
    ),
    both(
      horn(
        [
          [[0.08, 1.03, 0.395], 0.03],
          [[0.08, 0.955, 0.42], 0],
        ],
        FUR,
      ),
    ),
    both(patch([0.27, 1.1, 0.32], [0.055, 0.035], '#FF9CC0', { rise: 0.1 })),
  ],
};

/**
 * These strings, not the constants' names, are what a lookup has to use.
 */
export const CREATURES: Record<string, Creature> = { G_Demon: demon, G_Yeti: yeti };

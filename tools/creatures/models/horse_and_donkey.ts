/*
 * A pony and a donkey are described on the same four-legged plan, each with its own proportions.
 * The hip and foot points of each pair of legs are kept in constants because three places need
 * them: the plan for the joints, `legs` for the flesh and `hooves` for the feet. Manes and tails
 * are chains of balls whose links name the bones they follow, so that they bend with neck and
 * tail. Colours painted onto the coat come last, as marks that are given the coat's colour.
 */
import type { Creature } from '../creature';
import { hooves, legs } from '../legs';
import { bead, both, eye, lathe, line, patch } from '../parts';
import { fourLegged } from '../plans/four_legged';
import { ball, chain, limb, pair } from '../shapes';
import { painted } from '../skin';

/**
 * Draws the mouths of both animals, but just the horse's nostrils; the donkey's take the colour of
 * its mane.
 */
const INK = '#3A2C4A';

/**
 * The coat, and also the colour handed to `painted` with the marks. Shapes and marks have to use
 * the same constant.
 */
const COPPER = '#C96A3B';
/**
 * Mane, fringe, tail and the feathers above the hooves are real shapes in this colour, not paint,
 * so they change the outline too.
 */
const FLAX = '#FFE7AE';
/**
 * Paint alone: a ball over the muzzle and a stripe that widens from 0.05 between the eyes to 0.1
 * at the nose.
 */
const SNIP = '#FFF4E6';
const HOOF = '#8A5A55';
/**
 * Just the left leg is given, at positive x. The feathers at its foot repeat these numbers by hand
 * (x 0.2, z 0.17), so they have to be moved along when the foot moves. The `as const` keeps each
 * point a tuple of three numbers instead of a plain number array.
 */
const HORSE_FRONT = { hip: [0.2, 0.82, 0.16], foot: [0.2, 0.13, 0.16] } as const;
/**
 * The hind foot stands 0.02 behind its hip, while the front leg is upright. The feathers here are
 * also placed by hand, at x 0.21 and z around -0.54.
 */
const HORSE_HIND = {
  hip: [0.21, 0.82, -0.52],
  foot: [0.21, 0.13, -0.54],
} as const;

/** A sturdy pony with feathered feet and a fringe. */
const horse: Creature = {
  height: 2,
  triangles: 690,
  plan: fourLegged({
    body: [0, 0.95, -0.18],
    neck: [0, 1.16, 0.2],
    head: [0, 1.45, 0.58],
    eyes: [0, 1.62, 0.92],
    front: HORSE_FRONT,
    hind: HORSE_HIND,
    stride: 0.75,
    dangling: [
      { name: 'Tail', at: [0, 1.12, -0.74], parent: 'Body', sway: [0.05, 0, 0.12] },
      { name: 'TailEnd', at: [0, 0.8, -0.96], parent: 'Tail', sway: [0.08, 0, 0.2], late: 0.2 },
      { name: 'Ears', at: [0, 1.82, 0.66], parent: 'Head', sway: [0.12, 0, 0], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.93, -0.2], [0.37, 0.34, 0.52], COPPER, 'Body'),
    ball([0, 0.98, 0.1], [0.35, 0.37, 0.28], COPPER, 'Body', { blend: 0.1 }),
    ball([0, 0.97, -0.5], [0.37, 0.35, 0.3], COPPER, 'Body', { blend: 0.1 }),
    limb([0, 1.15, 0.18], 0.27, [0, 1.5, 0.56], 0.21, COPPER, ['Body', 'Neck'], { blend: 0.12 }),
    ball([0, 1.61, 0.72], [0.32, 0.31, 0.31], COPPER, 'Head', { blend: 0.1 }),
    limb([0, 1.5, 0.9], 0.22, [0, 1.4, 1.08], 0.19, COPPER, 'Head', { blend: 0.12 }),
    ...pair(
      limb([0.2, 1.78, 0.64], 0.11, [0.3, 2.02, 0.62], 0.03, COPPER, ['Head', 'Ears'], {
        flat: 0.55,
        blend: 0.04,
      }),
    ),
    ...legs('Front', HORSE_FRONT, 0.18, 0.12, COPPER),
    ...legs('Hind', HORSE_HIND, 0.22, 0.12, COPPER),
    ...pair(limb([0.2, 0.4, 0.17], 0.11, [0.2, 0.27, 0.17], 0.165, FLAX, 'FrontFootL', { blend: 0.04 })),
    ...pair(limb([0.21, 0.4, -0.55], 0.11, [0.21, 0.27, -0.54], 0.165, FLAX, 'HindFootL', { blend: 0.04 })),
    ...chain(
      [
        [[0, 1.36, 0.06], 0.09, 'Body'],
        [[0, 1.62, 0.34], 0.13, 'Neck'],
        [[0, 1.86, 0.62], 0.12, 'Head'],
      ],
      FLAX,
      { blend: 0.04 },
    ),
    // The fringe, and locks down the neck.
    limb([0, 1.9, 0.7], 0.11, [0.1, 1.76, 1], 0.05, FLAX, 'Head', { blend: 0.04 }),
    limb([-0.03, 1.9, 0.7], 0.1, [-0.13, 1.8, 0.96], 0.035, FLAX, 'Head', { blend: 0.04 }),
    ...[
      limb([0.06, 1.74, 0.46], 0.14, [0.32, 1.32, 0.42], 0.04, FLAX, ['Head', 'Neck'], { blend: 0.04 }),
      limb([0.05, 1.55, 0.26], 0.14, [0.36, 1.12, 0.2], 0.04, FLAX, ['Neck', 'Body'], { blend: 0.04 }),
    ].flatMap(pair),
    ...chain(
      [
        [[0, 1.13, -0.74], 0.07, 'Body'],
        [[0, 1.06, -0.95], 0.13, 'Tail'],
        [[0, 0.72, -1.06], 0.18, 'TailEnd'],
        [[0, 0.32, -0.98], 0.05, 'TailEnd'],
      ],
      FLAX,
      { blend: 0.08 },
    ),
  ],
  marks: painted(
    [
      ball([0, 1.32, 1.16], [0.3, 0.2, 0.18], SNIP, 'Head'),
      limb([0, 1.68, 1.04], 0.05, [0, 1.4, 1.24], 0.1, SNIP, 'Head'),
      ...pair(limb([0.225, 1.82, 0.72], 0.055, [0.28, 1.94, 0.7], 0.03, '#FFB59A', 'Head')),
    ],
    COPPER,
  ),
  parts: [
    both(eye([0.235, 1.61, 0.94], 0.11, { iris: '#4E7A3A', ahead: 0.25 })),
    both(patch([0.085, 1.44, 1.27], [0.024, 0.03], INK, { rise: 0.1, sides: 6 })),
    line(
      [
        [-0.13, 1.315, 1.2],
        [0, 1.28, 1.24],
        [0.13, 1.315, 1.2],
      ],
      0.012,
      INK,
    ),
    hooves('Front', HORSE_FRONT, 0.16, HOOF),
    hooves('Hind', HORSE_HIND, 0.16, HOOF),
  ],
};

/**
 * Covers the tail and the outside of the ears as well as the body, and is the colour handed to
 * `painted` for the belly, the eye patches and the ears.
 */
const DUSK = '#A9A4CC';
/**
 * Used both as shape and as paint: mane and tail tuft are shapes, the dark ear tips are marks.
 * Hooves and nostrils share it.
 */
const BRUSH = '#5C4E80';
/**
 * The muzzle is a shape of this colour, whereas the belly and the rings around the eyes are
 * painted onto the coat.
 */
const OAT = '#FFF3E0';
/**
 * Straw for the whole hat except its ribbon, which is the one red entry in the list of bands. The
 * hat has no bone of its own here and is tilted by its `turn`.
 */
const STRAW = '#FFD56B';
/**
 * From hip to foot this leg measures 0.58 - 0.11 = 0.47, against 0.69 for the horse, and the
 * stride is shorter to match: 0.5 against 0.75. Change leg length and stride together, or the
 * steps will look too long or too short for the legs.
 */
const DONKEY_FRONT = { hip: [0.16, 0.58, 0.12], foot: [0.16, 0.11, 0.12] } as const;
/**
 * Set 0.01 wider than the front legs, as with the horse, and with the foot 0.01 behind the hip.
 */
const DONKEY_HIND = { hip: [0.17, 0.58, -0.4], foot: [0.17, 0.11, -0.41] } as const;

/** All ears, and a straw hat between them. */
const donkey: Creature = {
  height: 1.7,
  triangles: 690,
  plan: fourLegged({
    body: [0, 0.68, -0.14],
    neck: [0, 0.82, 0.16],
    head: [0, 1, 0.34],
    eyes: [0, 1.16, 0.64],
    front: DONKEY_FRONT,
    hind: DONKEY_HIND,
    stride: 0.5,
    dangling: [
      { name: 'Tail', at: [0, 0.82, -0.52], parent: 'Body', sway: [0.06, 0, 0.28] },
      { name: 'EarL', at: [0.2, 1.3, 0.4], parent: 'Head', sway: [0.1, 0, 0.08], late: 0.1 },
      { name: 'EarR', at: [-0.2, 1.3, 0.4], parent: 'Head', sway: [0.1, 0, 0.08], late: 0.3 },
    ],
  }),
  shapes: [
    ball([0, 0.67, -0.14], [0.3, 0.29, 0.42], DUSK, 'Body'),
    ball([0, 0.7, 0.08], [0.28, 0.29, 0.23], DUSK, 'Body', { blend: 0.08 }),
    limb([0, 0.8, 0.12], 0.22, [0, 1.02, 0.36], 0.18, DUSK, ['Body', 'Neck'], { blend: 0.1 }),
    ball([0, 1.14, 0.44], [0.29, 0.28, 0.27], DUSK, 'Head', { blend: 0.08 }),
    limb([0, 1.02, 0.64], 0.19, [0, 0.95, 0.8], 0.175, OAT, 'Head', { blend: 0.08 }),
    ...pair(
      limb([0.2, 1.3, 0.4], 0.085, [0.38, 1.62, 0.36], 0.115, DUSK, ['Head', 'EarL'], {
        flat: 0.5,
        blend: 0.04,
      }),
    ),
    ...pair(
      limb([0.38, 1.62, 0.36], 0.115, [0.45, 1.84, 0.34], 0.03, DUSK, 'EarL', { flat: 0.5, blend: 0.02 }),
    ),
    ...legs('Front', DONKEY_FRONT, 0.14, 0.105, DUSK),
    ...legs('Hind', DONKEY_HIND, 0.17, 0.105, DUSK),
    // The mane stands up like a brush.
    ...chain(
      [
        [[0, 1.0, 0.02], 0.06, 'Body'],
        [[0, 1.2, 0.16], 0.09, 'Neck'],
        [[0, 1.39, 0.32], 0.08, 'Head'],
      ],
      BRUSH,
      { blend: 0.03 },
    ),
    ...chain(
      [
        [[0, 0.82, -0.52], 0.045, 'Body'],
        [[0, 0.74, -0.64], 0.035, 'Tail'],
        [[0, 0.48, -0.68], 0.035, 'Tail'],
      ],
      DUSK,
    ),
    ball([0, 0.42, -0.69], [0.08, 0.13, 0.08], BRUSH, 'Tail', { blend: 0.03 }),
  ],
  marks: [
    ...painted(
      [
        ball([0, 0.4, -0.14], [0.12, 0.12, 0.28], OAT, 'Body'),
        ...pair(ball([0.19, 1.14, 0.66], [0.16, 0.18, 0.14], OAT, 'Head')),
        ...pair(limb([0.26, 1.36, 0.46], 0.05, [0.37, 1.6, 0.43], 0.075, '#FFC2CE', 'Head')),
        ...pair(ball([0.47, 1.89, 0.34], [0.16, 0.13, 0.14], BRUSH, 'Head')),
      ],
      DUSK,
    ),
  ],
  parts: [
    both(eye([0.17, 1.16, 0.68], 0.1, { iris: '#5B74C9' })),
    both(patch([0.09, 1.0, 0.96], [0.024, 0.032], BRUSH, { rise: 0.1, sides: 6 })),
    line(
      [
        [-0.12, 0.9, 0.93],
        [0, 0.86, 0.97],
        [0.12, 0.9, 0.93],
      ],
      0.012,
      INK,
    ),
    both(bead([0.026, 0.835, 0.955], [0.027, 0.036, 0.016], '#FFFFFF', { sides: 6 })),
    lathe(
      [0.01, 1.39, 0.5],
      [
        [0, -0.02],
        [0.25, -0.02],
        [0.25, 0.005],
        [0.145, 0.02],
        [0.14, 0.07],
        [0.12, 0.14],
        [0, 0.17],
      ],
      STRAW,
      { turn: [0.12, 0, -0.1], bands: [STRAW, STRAW, STRAW, '#E0503C', STRAW], sides: 12 },
    ),
    hooves('Front', DONKEY_FRONT, 0.125, BRUSH),
    hooves('Hind', DONKEY_HIND, 0.125, BRUSH),
  ],
};

/**
 * Each animal is complete in itself, so an entry can be added or dropped without touching the
 * other; they share just the ink colour and the imported helpers.
 */
export const CREATURES: Record<string, Creature> = { A_Horse: horse, A_Donkey: donkey };

/*
 * Describes a fox and the ice that it wears in a second role. The plan, skin and marks are shared
 * by both roles: usual adds no parts, while snow adds crystals and a snowflake. The crystals are
 * lathes, which do not look for the skin, so their places are fitted by hand to this fox's tail
 * and head and must follow when those are moved. The strokes of the snowflake are lines and settle
 * on the brow by themselves.
 */
import type { Creature, Role } from '../creature';
import type { Point } from '../geometry';
import { both, eye, lathe, line, type Part, patch } from '../parts';
import { fourLegged } from '../plans/four_legged';
import { ball, chain, limb, pair } from '../shapes';

/**
 * This, SOCK and TAIL_TIP are also the keys of the fox's materials, so the three must differ: two
 * equal colours would become one key, and the later name would replace the earlier.
 */
const FUR = '#F5823A';
/**
 * Close to TAIL_TIP, but not to be merged with it: that colour has a material of its own, and the
 * chest and cheeks would then change along with the tail.
 */
const CREAM = '#FFF4E2';
/**
 * Colours the feet up to about y 0.16 and also the tips of the ears, from about 1.18 up.
 */
const SOCK = '#4A2A3A';
const TAIL_TIP = '#FFF7EA';
const INK = '#3F2436';
const INNER_EAR = '#FFC4AC';
/**
 * A crystal has four rings and so three bands, with FROST round the middle. Its place is the lower
 * edge of that middle band, and it turns about this point: with a length of 0.26 it reaches 0.26
 * one way and 0.104 the other, and that short end sits in the fur.
 */
const ICE = '#6CC6FF';
const FROST = '#C4ECFF';

/** A clear crystal of ice with a point at each end. */
const crystal = (at: Point, [wide, long]: readonly [number, number], bone: string, turn: Point): Part =>
  lathe(
    at,
    [
      [0, -long * 0.4],
      [wide, 0],
      [wide, long * 0.3],
      [0, long],
    ],
    ICE,
    { bone, turn, sides: 5, bands: [ICE, FROST, ICE] },
  );

/** Ice on the tail and by the ears, and a snowflake on the brow. */
const snow: Role = {
  parts: [
    crystal([0, 0.92, -0.86], [0.07, 0.26], 'TailEnd', [-0.7, 0, 0]),
    both(crystal([0.13, 0.84, -0.82], [0.055, 0.2], 'TailEnd', [-0.5, 0, -0.8])),
    both(crystal([0.16, 0.68, -0.84], [0.05, 0.18], 'TailEnd', [-1, 0, -0.9])),
    both(crystal([0.09, 0.96, 0.2], [0.045, 0.17], 'Head', [0, 0, 0.12])),
    crystal([0, 0.98, 0.18], [0.055, 0.22], 'Head', [0, 0, 0]),
    ...[0, 1, 2].map(k => {
      // Half of one stroke through the middle of the flake, which lies at y 0.9. The three strokes
      // stand at about 30, 90 and 150 degrees, so k 1 is upright, and as each runs from one side
      // to the other they make six arms.
      const [x, y] = [0.075 * Math.cos((k * Math.PI) / 3 + 0.52), 0.075 * Math.sin((k * Math.PI) / 3 + 0.52)];
      return line(
        [
          [-x, 0.9 - y, 0.42],
          [x, 0.9 + y, 0.42],
        ],
        0.014,
        ICE,
        { steps: 3 },
      );
    }),
  ],
};

/**
 * Both ears hang on the single bone Ears on the middle line, so they nod together and have no left
 * and right names, unlike the feet. TailEnd hangs on Tail, so its swing is added to that of Tail
 * and comes 0.15 later, which lets the bend run along the tail.
 */
const fox: Creature = {
  height: 1.2,
  // The snow fox wears other ones.
  materials: { [FUR]: 'Fur', [SOCK]: 'Socks', [TAIL_TIP]: 'TailTip' },
  plan: fourLegged({
    body: [0, 0.4, -0.08],
    neck: [0, 0.48, 0.1],
    head: [0, 0.58, 0.18],
    eyes: [0, 0.74, 0.42],
    front: { hip: [0.115, 0.32, 0.1], foot: [0.115, 0.06, 0.1] },
    hind: { hip: [0.125, 0.32, -0.25], foot: [0.125, 0.06, -0.26] },
    stride: 0.42,
    dangling: [
      { name: 'Tail', at: [0, 0.44, -0.36], parent: 'Body', sway: [0.05, 0.2, 0] },
      { name: 'TailEnd', at: [0, 0.62, -0.66], parent: 'Tail', sway: [0.05, 0.25, 0], late: 0.15 },
      { name: 'Ears', at: [0, 0.92, 0.16], parent: 'Head', sway: [0.09, 0, 0], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.37, -0.1], [0.17, 0.165, 0.28], FUR, 'Body'),
    ball([0, 0.39, 0.07], [0.17, 0.19, 0.16], FUR, 'Body'),
    // A wide head with fluffy cheeks and a short pointed nose.
    ball([0, 0.74, 0.2], [0.32, 0.265, 0.265], FUR, 'Head'),
    ...pair(limb([0.17, 0.66, 0.24], 0.15, [0.385, 0.585, 0.2], 0.025, FUR, 'Head', { blend: 0.1 })),
    limb([0, 0.67, 0.36], 0.13, [0, 0.655, 0.56], 0.045, FUR, 'Head', { blend: 0.1 }),
    ...pair(
      limb([0.18, 0.9, 0.16], 0.15, [0.3, 1.25, 0.14], 0.028, FUR, ['Head', 'Ears'], {
        flat: 0.5,
        blend: 0.04,
      }),
    ),
    ...pair(limb([0.115, 0.3, 0.1], 0.08, [0.115, 0.08, 0.1], 0.066, FUR, ['Body', 'FrontFootL'])),
    ...pair(ball([0.115, 0.06, 0.125], [0.08, 0.06, 0.1], FUR, 'FrontFootL', { blend: 0.04 })),
    ...pair(ball([0.12, 0.3, -0.24], [0.095, 0.14, 0.13], FUR, 'Body')),
    ...pair(limb([0.125, 0.26, -0.26], 0.08, [0.125, 0.08, -0.26], 0.066, FUR, ['Body', 'HindFootL'])),
    ...pair(ball([0.125, 0.06, -0.235], [0.08, 0.06, 0.1], FUR, 'HindFootL', { blend: 0.04 })),
    ...chain(
      [
        [[0, 0.42, -0.34], 0.055, 'Body'],
        [[0, 0.48, -0.55], 0.15, 'Tail'],
        [[0, 0.68, -0.73], 0.2, 'TailEnd'],
        [[0.0, 1.04, -0.72], 0.03, 'TailEnd'],
      ],
      FUR,
      { blend: 0.1 },
    ),
  ],
  marks: [
    { shape: ball([0, 0.32, 0.28], [0.14, 0.24, 0.2], CREAM, 'Body') },
    ...pair(ball([0.2, 0.55, 0.42], [0.23, 0.14, 0.32], CREAM, 'Head')).map(shape => ({ shape })),
    ...pair(ball([0.115, 0.02, 0.1], [0.15, 0.14, 0.2], SOCK, 'Body')).map(shape => ({ shape })),
    ...pair(ball([0.125, 0.02, -0.25], [0.15, 0.14, 0.2], SOCK, 'Body')).map(shape => ({ shape })),
    { shape: ball([0, 1.08, -0.74], [0.3, 0.3, 0.3], TAIL_TIP, 'Tail') },
    ...pair(limb([0.205, 0.96, 0.27], 0.085, [0.27, 1.15, 0.2], 0.03, INNER_EAR, 'Head')).map(shape => ({
      shape,
    })),
    ...pair(ball([0.31, 1.31, 0.14], [0.16, 0.13, 0.16], SOCK, 'Head')).map(shape => ({ shape })),
  ],
  parts: [
    both(eye([0.15, 0.755, 0.44], 0.088, { iris: '#A8571C' })),
    patch([0, 0.69, 0.62], [0.05, 0.038], INK, { rise: 0.8, ahead: 0.6 }),
    both(
      line(
        [
          [0, 0.615, 0.6],
          [0.045, 0.595, 0.56],
          [0.085, 0.615, 0.5],
        ],
        0.01,
        INK,
      ),
    ),
  ],
  roles: { usual: { parts: [] }, snow },
};

export const CREATURES: Record<string, Creature> = { A_Fox: fox };

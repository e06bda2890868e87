/*
 * Describes a walking alpaca as data: a four-legged plan gives the joints and dangling bones,
 * shapes make the wool, face and feet, marks are painted on that skin, and small parts such as
 * eyes and pompoms are set on top. All of them share one frame, in which y points up, z ahead and
 * positive x to the creature's left. Shapes and parts refer to the plan's bones by name, so a bone
 * renamed there must be renamed here too: `writeGltf` throws on a bone that it does not know.
 */
import type { Creature } from '../creature';
import { legs } from '../legs';
import { bead, both, eye, line, patch } from '../parts';
import { fourLegged } from '../plans/four_legged';
import { ball, limb, pair } from '../shapes';
import { painted } from '../skin';

const WOOL = '#FFFBF4';
const FACE = '#FFE9D2';
const SHOE = '#D9B8A6';
const INK = '#4A3550';
const PINK = '#FF8FB0';
const GOLD = '#FFD56B';
const POMPOMS = [PINK, GOLD, '#8FD9C4'];
/**
 * One object for the body's curls, the tail and the mop, so a change here reaches them together.
 * The other shapes here that name a blend use 0.02 to 0.05.
 */
const CURL = { blend: 0.01 };
/**
 * The left leg; `legs` adds the right one. The plan and `legs` both read it, so joint and wool
 * move together. The cuffs and shoes write their own numbers, such as z 0.165 for a shoe 0.025
 * ahead of the foot, and must be moved by hand.
 */
const FRONT = { hip: [0.17, 0.5, 0.14], foot: [0.17, 0.09, 0.14] } as const;
const HIND = { hip: [0.17, 0.5, -0.32], foot: [0.17, 0.09, -0.32] } as const;

/** A cloud with a string of pompoms. Its colours bear the world's tints. */
const alpaca: Creature = {
  height: 1.6,
  triangles: 840,
  plan: fourLegged({
    body: [0, 0.62, -0.1],
    neck: [0, 0.78, 0.16],
    head: [0, 1.12, 0.28],
    eyes: [0, 1.26, 0.5],
    front: FRONT,
    hind: HIND,
    stride: 0.46,
    dangling: [
      { name: 'Tail', at: [0, 0.74, -0.52], parent: 'Body', sway: [0, 0.25, 0.2] },
      { name: 'Mop', at: [0, 1.4, 0.28], parent: 'Head', sway: [0.06, 0, 0.07], late: 0.2 },
      { name: 'Ears', at: [0, 1.4, 0.24], parent: 'Head', sway: [0.1, 0, 0], late: 0.3 },
    ],
  }),
  shapes: [
    ball([0, 0.62, -0.1], [0.3, 0.28, 0.38], WOOL, 'Body'),
    // Big curls of wool.
    ...[
      ball([0.17, 0.64, 0.13], 0.23, WOOL, 'Body', CURL),
      ball([0.19, 0.64, -0.16], 0.24, WOOL, 'Body', CURL),
      ball([0.15, 0.65, -0.42], 0.21, WOOL, 'Body', CURL),
    ].flatMap(pair),
    ball([0, 0.74, -0.62], 0.125, WOOL, 'Tail', CURL),
    limb([0, 0.8, 0.18], 0.19, [0, 1.12, 0.27], 0.145, WOOL, ['Body', 'Neck'], { blend: 0.03 }),
    ball([0, 1.24, 0.34], [0.27, 0.23, 0.23], WOOL, 'Head', { blend: 0.03 }),
    ball([0, 1.15, 0.54], [0.14, 0.1, 0.12], FACE, 'Head', { blend: 0.05 }),
    // A mop that falls over the forehead.
    ball([0, 1.5, 0.33], [0.19, 0.15, 0.18], WOOL, 'Mop', CURL),
    ...pair(ball([0.11, 1.43, 0.45], 0.12, WOOL, 'Mop', CURL)),
    ...pair(
      limb([0.21, 1.37, 0.28], 0.085, [0.37, 1.6, 0.26], 0.045, WOOL, ['Head', 'Ears'], {
        flat: 0.6,
        blend: 0.02,
      }),
    ),
    ...legs('Front', FRONT, 0.12, 0.07, WOOL),
    ...legs('Hind', HIND, 0.13, 0.07, WOOL),
    ...pair(ball([0.18, 0.27, 0.14], [0.145, 0.12, 0.145], WOOL, 'FrontFootL', { blend: 0.02 })),
    ...pair(ball([0.18, 0.27, -0.32], [0.145, 0.12, 0.145], WOOL, 'HindFootL', { blend: 0.02 })),
    ...pair(ball([0.17, 0.065, 0.165], [0.09, 0.065, 0.11], SHOE, 'FrontFootL', { blend: 0.02 })),
    ...pair(ball([0.17, 0.065, -0.295], [0.09, 0.065, 0.11], SHOE, 'HindFootL', { blend: 0.02 })),
  ],
  marks: painted([
    ball([0, 1.2, 0.6], [0.24, 0.16, 0.2], FACE, 'Head'),
    ...pair(limb([0.25, 1.43, 0.34], 0.035, [0.36, 1.59, 0.31], 0.03, PINK, 'Head')),
    // A blanket with a border.
    ball([0, 0.8, -0.14], [0.6, 0.24, 0.21], GOLD, 'Body'),
    ball([0, 0.82, -0.14], [0.6, 0.22, 0.155], PINK, 'Body'),
  ]),
  parts: [
    both(eye([0.145, 1.25, 0.55], 0.09, { iris: '#6A4A8C' })),
    both(patch([0.22, 1.13, 0.48], [0.042, 0.03], '#FFB3C2', { rise: 0.1, sides: 8 })),
    patch([0, 1.18, 0.67], [0.045, 0.03], INK, { rise: 0.5, sides: 8 }),
    line(
      [
        [-0.05, 1.105, 0.65],
        [0, 1.085, 0.66],
        [0.05, 1.105, 0.65],
      ],
      0.01,
      INK,
    ),
    ...[-2, -1, 0, 1, 2].map(k => {
      // In radians from straight ahead, so the five pompoms span -0.84 to 0.84 and leave the nape
      // bare.
      const angle = k * 0.42;
      // The middle one hangs lowest, at [0, 0.86, 0.4]; the outer ones, at k = ±2, lie near x
      // ±0.156, y 0.893, z 0.334. Adding 2 to k keeps the remainder from going negative, which
      // would find no colour: the row runs pink, gold, green, pink, gold.
      return bead(
        [0.21 * Math.sin(angle), 0.86 + 0.1 * (1 - Math.cos(angle)), 0.2 + 0.2 * Math.cos(angle)],
        [0.055, 0.055, 0.055],
        POMPOMS[(k + 2) % 3]!,
        { bone: 'Neck', sides: 6 },
      );
    }),
  ],
};

export const CREATURES: Record<string, Creature> = { A_Alpaca: alpaca };

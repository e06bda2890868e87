/*
 * Describes a flying dragon to ride, built on the hovering plan with extra bones for legs and
 * tail. Fore and Hind each carry a left and a right leg together, and their sways have opposite
 * signs, so the two pairs swing against each other. TailEnd hangs from Tail and therefore adds its
 * own later sway to the motion it inherits; the flame is fixed to TailEnd and follows both. Shapes
 * that cross a joint name two bones, the nearer one first, and the plan has to supply them.
 */
import type { Creature } from '../creature';
import { both, eye, line, patch, spike } from '../parts';
import { hovering } from '../plans/hovering';
import { ball, chain, limb, pair } from '../shapes';
import { plume, web } from '../wings';

// It carries a rider: the saddle lies behind the middle between beak and tail, and the hands hold on in front of it.

const SCALE = '#DE7628';
/**
 * Marks for chest, underside and jaw. They are larger than the surface they tint and partly sunk
 * in it, so their edge is where the two volumes cross; moving a body ball shifts that edge as
 * well.
 */
const BELLY = '#FFE2A8';
/**
 * The spikes along the back pick their bone by z: 0.46 is above 0.4 and goes to 'Head', 0.3 goes
 * to 'Body', and -0.9 and -1.12 go to 'Tail'. A spike at exactly 0 would fall to 'Tail' too. Size
 * follows r, so r = 0.1 gives 0.19 and r = 0.07 gives 0.133.
 */
const CREST = '#C8452F';
/**
 * Used for the wing skin, the middle band of the horns and the smaller inner flame, which stops at
 * y 1.02 where the outer one reaches 1.2.
 */
const CLOTH = '#FFDC82';
/**
 * Also paints the toes. The front mark covers z 0.24 to 0.44 and the foot ends at 0.39, so just
 * the foremost part of the foot takes the colour.
 */
const HORN = '#FFF1D0';
/**
 * The mouth line dips from y 0.99 at its ends to 0.93 in the middle, which makes it a smile.
 */
const INK = '#3B2440';

/** Long and strong, with horns that a rider can hold and a flame on its tail. */
const skyDragon: Creature = {
  height: 1.5,
  nativeHeight: 1.5,
  triangles: 680,
  plan: hovering({
    body: [0, 0.9, -0.42],
    head: [0, 1, 0.45],
    eyes: [0, 1.18, 0.9],
    wing: [0.28, 0.88, 0.05],
    wingTip: [0.85, 1.05, 0],
    beat: { reach: 0.42, often: 1.2 },
    lean: 0.25,
    dangling: [
      { name: 'Fore', at: [0, 0.45, 0.12], parent: 'Body', sway: [0.14, 0, 0] },
      { name: 'Hind', at: [0, 0.45, -0.65], parent: 'Body', sway: [-0.14, 0, 0] },
      { name: 'Tail', at: [0, 0.62, -0.9], parent: 'Body', sway: [0.08, 0.16, 0], late: 0.1 },
      { name: 'TailEnd', at: [0, 0.6, -1.2], parent: 'Tail', sway: [0.1, 0.26, 0], late: 0.3 },
    ],
  }),
  shapes: [
    ball([0, 0.67, -0.5], [0.34, 0.38, 0.58], SCALE, 'Body'),
    ball([0, 0.66, 0.08], [0.33, 0.35, 0.32], SCALE, 'Body', { blend: 0.1 }),
    limb([0, 0.78, 0.18], 0.25, [0, 1.04, 0.56], 0.19, SCALE, ['Body', 'Head'], { blend: 0.1 }),
    ball([0, 1.13, 0.72], [0.36, 0.3, 0.31], SCALE, 'Head', { blend: 0.08 }),
    ball([0, 1, 0.99], [0.25, 0.17, 0.21], SCALE, 'Head', { blend: 0.1 }),
    ...pair(ball([0.11, 1.09, 1.13], [0.075, 0.065, 0.07], SCALE, 'Head', { blend: 0.05 })),
    ...pair(limb([0.25, 0.5, 0.12], 0.14, [0.28, 0.13, 0.16], 0.115, SCALE, ['Body', 'Fore'])),
    ...pair(ball([0.28, 0.08, 0.22], [0.13, 0.08, 0.17], SCALE, 'Fore', { blend: 0.04 })),
    ...pair(ball([0.24, 0.48, -0.64], [0.17, 0.22, 0.22], SCALE, 'Body')),
    ...pair(limb([0.26, 0.45, -0.66], 0.15, [0.29, 0.13, -0.64], 0.115, SCALE, ['Body', 'Hind'])),
    ...pair(ball([0.29, 0.08, -0.58], [0.13, 0.08, 0.17], SCALE, 'Hind', { blend: 0.04 })),
    ...chain(
      [
        [[0, 0.62, -0.78], 0.24, 'Body'],
        [[0, 0.54, -1.12], 0.14, 'Tail'],
        [[0, 0.7, -1.4], 0.075, 'TailEnd'],
      ],
      SCALE,
      { blend: 0.08 },
    ),
  ],
  marks: [
    { shape: ball([0, 0.42, 0.22], [0.22, 0.42, 0.32], BELLY, 'Body') },
    { shape: ball([0, 0.28, -0.4], [0.22, 0.2, 0.7], BELLY, 'Body') },
    { shape: ball([0, 0.88, 1.06], [0.34, 0.13, 0.34], BELLY, 'Head') },
    ...pair(ball([0.28, 0.02, 0.34], [0.2, 0.1, 0.1], HORN, 'Fore')).map(shape => ({ shape })),
    ...pair(ball([0.29, 0.02, -0.46], [0.2, 0.1, 0.1], HORN, 'Hind')).map(shape => ({ shape })),
  ],
  parts: [
    both(eye([0.22, 1.19, 0.97], 0.125, { iris: '#4A78E0', ahead: 0.3 })),
    both(patch([0.29, 1.0, 0.92], [0.06, 0.04], '#FF8F70', { rise: 0.1 })),
    both(patch([0.1, 1.12, 1.2], [0.024, 0.03], INK, { rise: 0.1, sides: 6 })),
    line(
      [
        [-0.2, 0.99, 1.12],
        [0, 0.93, 1.22],
        [0.2, 0.99, 1.12],
      ],
      0.013,
      INK,
      { steps: 10 },
    ),
    both(
      spike([0.17, 1.38, 0.64], 0.075, 0.46, HORN, {
        way: [0.22, 0.16, -1],
        bend: [0.05, 0.1, 0],
        bands: [HORN, CLOTH, HORN],
        end: 0.025,
      }),
    ),
    // Ears like little wings.
    both(
      plume([0.3, 1.12, 0.62], [0.62, 1.24, 0.36], 0.2, CREST, {
        bone: 'Head',
        face: [0, 0.5, 1],
        bands: [SCALE, CREST],
      }),
    ),
    ...(
      [
        [1.3, 0.46, 0.1],
        [1.12, 0.3, 0.1],
        [0.94, -0.9, 0.09],
        [0.72, -1.12, 0.07],
      ] as const
    ).map(([y, z, r]) =>
      spike([0, y, z], r, r * 1.9, CREST, {
        bone: z > 0.4 ? 'Head' : z > 0 ? 'Body' : 'Tail',
        way: [0, 1, -0.8],
        sides: 5,
        end: 0.015,
      }),
    ),
    // The flame at the tail's end.
    plume([0, 0.66, -1.36], [0, 1.2, -1.5], 0.3, CREST, {
      bone: 'TailEnd',
      face: [1, 0, 0],
      bend: [0, 0, -0.08],
      thick: 0.45,
    }),
    plume([0, 0.68, -1.38], [0, 1.02, -1.26], 0.2, CLOTH, { bone: 'TailEnd', face: [1, 0, 0], thick: 0.7 }),
    both(
      web(
        [0.24, 0.88, 0.12],
        [0.8, 1.2, 0.2],
        [
          [1.5, 1.1, 0.02],
          [1.36, 0.98, -0.42],
          [0.9, 0.9, -0.66],
          [0.28, 0.82, -0.2],
        ],
        CLOTH,
        { rib: SCALE, thick: 0.06 },
      ),
    ),
  ],
};

/**
 * Built after the dragon because a const cannot be read before its own line has run.
 */
export const CREATURES: Record<string, Creature> = { F_Dragon_Evolved: skyDragon };

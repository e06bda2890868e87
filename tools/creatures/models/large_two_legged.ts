/*
 * Describes a frog on the two-legged plan, with a water lily beside one eye. The rig and the skin
 * are given separately but share coordinates: the plan's elbow at (0.42, 0.4, 0.08) is also where
 * the upper arm ends and the forearm begins, both with radius 0.065, so the arm bends without a
 * step. Move a joint in the plan and the matching shape ends must move too.
 */
import type { Creature } from '../creature';
import { bead, both, eye, line, patch } from '../parts';
import { twoLegged } from '../plans/two_legged';
import { ball, limb, pair } from '../shapes';

const SKIN = '#63C74D';
const SPOT = '#3F9E48';
/**
 * Colours the heart of the lily as well as the belly and chin, so a change here shows in both
 * places.
 */
const BELLY = '#FFF3A6';
const LILY = '#FF9CC8';
const INK = '#2E3B3A';

/**
 * The toes fan out from one point on the foot, and the outer two are pulled back by 0.4 of their
 * offset. For x = 0.12 the tip lies at z 0.28 - 0.048 = 0.232, against 0.28 for the middle toe.
 */
const frog: Creature = {
  height: 1.3,
  triangles: 1100,
  plan: twoLegged({
    body: [0, 0.3, 0],
    head: [0, 0.62, 0],
    eyes: [0, 1.14, 0.2],
    foot: [0.2, 0.07, 0.02],
    arm: { shoulder: [0.3, 0.56, 0.04], elbow: [0.42, 0.4, 0.08] },
    stride: 0.42,
  }),
  shapes: [
    ball([0, 0.4, 0], [0.33, 0.3, 0.29], SKIN, 'Body'),
    ball([0, 0.82, 0.03], [0.46, 0.27, 0.36], SKIN, 'Head', { blend: 0.07 }),
    ...pair(ball([0.23, 1.08, 0.1], [0.195, 0.2, 0.19], SKIN, 'Head', { blend: 0.05 })),
    ...pair(ball([0.24, 0.24, 0.02], [0.15, 0.16, 0.18], SKIN, 'Body', { blend: 0.05 })),
    ...pair(limb([0.23, 0.2, 0], 0.11, [0.2, 0.07, 0.02], 0.08, SKIN, ['Body', 'FootL'])),
    // Three round toes.
    ...[-0.12, 0, 0.12].flatMap(x =>
      pair(
        limb([0.21, 0.05, 0.04], 0.06, [0.23 + x, 0.055, 0.28 - Math.abs(x) * 0.4], 0.06, SKIN, 'FootL', {
          blend: 0.03,
        }),
      ),
    ),
    ...pair(limb([0.29, 0.56, 0.04], 0.085, [0.42, 0.4, 0.08], 0.065, SKIN, ['ArmL', 'HandL'])),
    ...pair(limb([0.42, 0.4, 0.08], 0.065, [0.47, 0.27, 0.14], 0.07, SKIN, 'HandL', { blend: 0.03 })),
    ...pair(ball([0.48, 0.25, 0.15], 0.085, SKIN, 'HandL', { blend: 0.03 })),
  ],
  marks: [
    { shape: ball([0, 0.36, 0.26], [0.26, 0.26, 0.2], BELLY, 'Body') },
    { shape: ball([0, 0.62, 0.36], [0.46, 0.18, 0.34], BELLY, 'Head') },
    ...[
      ball([0.2, 0.92, -0.3], 0.1, SPOT, 'Head'),
      ball([0.36, 0.78, -0.2], 0.07, SPOT, 'Head'),
      ball([0.12, 0.5, -0.3], 0.09, SPOT, 'Body'),
    ]
      .flatMap(pair)
      .map(shape => ({ shape })),
  ],
  parts: [
    // A water lily on its head.
    ...[0, 1, 2, 3, 4].map(k => {
      // Five petals at steps of 72 degrees; dividing by 5 must match the length of the list above.
      const angle = (k / 5) * 2 * Math.PI;
      // Sine goes to x and cosine to z, so angle 0 points forward: k = 0 gives (0.22, 1.285,
      // 0.14). `as const` keeps the type a tuple of three numbers.
      const at = [0.22 + 0.07 * Math.sin(angle), 1.285, 0.07 + 0.07 * Math.cos(angle)] as const;
      // The petal is longest along z, and turning it by the angle that placed it keeps the long
      // side pointing away from the heart.
      return bead(at, [0.05, 0.03, 0.08], LILY, { turn: [-0.45, angle, 0], sides: 6 });
    }),
    bead([0.22, 1.3, 0.07], [0.04, 0.035, 0.04], BELLY, { sides: 6 }),
    both(eye([0.245, 1.1, 0.29], 0.12, { iris: '#F0A81E', ahead: 0.4, tall: 1.12 })),
    line(
      [
        [-0.33, 0.82, 0.28],
        [0, 0.73, 0.42],
        [0.33, 0.82, 0.28],
      ],
      0.014,
      INK,
      { steps: 12 },
    ),
    both(patch([0.05, 0.92, 0.37], [0.014, 0.018], INK, { rise: 0.1, sides: 6 })),
    both(patch([0.36, 0.74, 0.27], [0.06, 0.042], '#FF9F8A', { rise: 0.1 })),
  ],
};

export const CREATURES: Record<string, Creature> = { G_Frog: frog };

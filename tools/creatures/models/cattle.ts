/*
 * Describes a cow and a bull as plain data, built once at load and exported by key. Both go
 * through `fourLegged`, and the same hip and foot constants feed the plan, the leg shapes and the
 * hooves, which keeps skeleton and surface in step. The `dangling` entries name extra bones, and
 * shapes refer to those names as strings, so renaming a tail or ear bone means changing both.
 * Colours also link the lists, because `painted` receives the base colour its marks are meant to
 * cover.
 */
import type { Creature } from '../creature';
import { hooves, legs } from '../legs';
import { both, eye, lathe, line, patch, rod, spike } from '../parts';
import { fourLegged } from '../plans/four_legged';
import { ball, chain, limb, pair } from '../shapes';
import { painted } from '../skin';

const INK = '#3A2C4A';
const HORN = '#FFF0CF';
/**
 * The bell's profile starts and ends at radius 0, which closes it at the bottom and the top. It is
 * 0.15 tall from y 0.695, so it ends at 0.845, below the collar at 0.93.
 */
const GOLD = '#FFC93C';

const MILK = '#FFFAF2';
/**
 * The heart is two tapering limbs that share the point at y 0.61, z -0.18. Their round tops lie
 * 0.105 to either side of that z with radius 0.115, so they overlap by a little and leave no slit.
 * Neither goes through `pair`, so the heart is on the positive x side and loose blotches are on
 * the other.
 */
const COCOA = '#6E4440';
/**
 * The ear lining has its own `painted` call with COCOA as the base, because the cow's ears are
 * COCOA while the rest of the marks lie on MILK.
 */
const ROSE = '#FFB3B8';
/**
 * `as const` keeps hip and foot as fixed tuples of three numbers instead of `number[]`. Edit the
 * position here and the plan, legs and hooves all follow.
 */
const COW_FRONT = { hip: [0.2, 0.62, 0.14], foot: [0.2, 0.12, 0.14] } as const;
const COW_HIND = { hip: [0.21, 0.62, -0.48], foot: [0.21, 0.12, -0.49] } as const;

/** Wears her heart on her side. */
const cow: Creature = {
  height: 1.7,
  triangles: 760,
  plan: fourLegged({
    body: [0, 0.72, -0.18],
    neck: [0, 0.92, 0.2],
    head: [0, 1.06, 0.36],
    eyes: [0, 1.24, 0.72],
    front: COW_FRONT,
    hind: COW_HIND,
    stride: 0.55,
    dangling: [
      { name: 'Tail', at: [0, 0.92, -0.64], parent: 'Body', sway: [0.06, 0, 0.28] },
      { name: 'Ears', at: [0, 1.32, 0.44], parent: 'Head', sway: [0.15, 0, 0], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.73, -0.18], [0.36, 0.33, 0.5], MILK, 'Body'),
    ball([0, 0.76, 0.1], [0.33, 0.33, 0.27], MILK, 'Body', { blend: 0.1 }),
    limb([0, 0.86, 0.16], 0.24, [0, 1.08, 0.4], 0.21, MILK, ['Body', 'Neck'], { blend: 0.1 }),
    ball([0, 1.22, 0.48], [0.34, 0.31, 0.29], MILK, 'Head', { blend: 0.08 }),
    ball([0, 1.04, 0.72], [0.25, 0.17, 0.18], ROSE, 'Head', { blend: 0.07 }),
    ...pair(
      limb([0.28, 1.34, 0.42], 0.085, [0.58, 1.29, 0.4], 0.1, COCOA, ['Head', 'Ears'], {
        flat: 0.5,
        blend: 0.04,
      }),
    ),
    ...legs('Front', COW_FRONT, 0.16, 0.12, MILK),
    ...legs('Hind', COW_HIND, 0.2, 0.12, MILK),
    ball([0, 0.45, -0.3], [0.16, 0.12, 0.16], ROSE, 'Body', { blend: 0.04 }),
    ...chain(
      [
        [[0, 0.92, -0.62], 0.045, 'Body'],
        [[0, 0.82, -0.76], 0.035, 'Tail'],
        [[0, 0.55, -0.78], 0.035, 'Tail'],
      ],
      MILK,
    ),
    ball([0, 0.47, -0.79], [0.08, 0.13, 0.08], COCOA, 'Tail', { blend: 0.03 }),
  ],
  marks: [
    ...painted(
      [
        // The collar.
        ball([0, 0.93, 0.27], [0.6, 0.045, 0.6], '#E0503C', 'Neck', { turn: [0.75, 0, 0] }),
        // The heart.
        limb([0.36, 0.88, -0.075], 0.115, [0.36, 0.61, -0.18], 0.01, COCOA, 'Body'),
        limb([0.36, 0.88, -0.285], 0.115, [0.36, 0.61, -0.18], 0.01, COCOA, 'Body'),
        ball([-0.34, 0.82, -0.34], [0.2, 0.2, 0.22], COCOA, 'Body'),
        ball([-0.3, 0.9, 0.06], [0.16, 0.14, 0.13], COCOA, 'Body'),
        ball([0.06, 1.03, -0.56], [0.17, 0.12, 0.1], COCOA, 'Body'),
        ball([-0.24, 1.32, 0.6], [0.2, 0.24, 0.3], COCOA, 'Head'),
      ],
      MILK,
    ),
    ...painted(pair(limb([0.34, 1.32, 0.47], 0.05, [0.56, 1.28, 0.46], 0.06, ROSE, 'Head')), COCOA),
  ],
  parts: [
    both(eye([0.185, 1.25, 0.75], 0.1, { iris: '#8A5032' })),
    both(patch([0.11, 1.07, 0.89], [0.032, 0.04], '#B8586E', { rise: 0.1, sides: 8 })),
    line(
      [
        [-0.11, 0.965, 0.87],
        [0, 0.935, 0.89],
        [0.11, 0.965, 0.87],
      ],
      0.012,
      INK,
    ),
    both(spike([0.16, 1.48, 0.44], 0.07, 0.2, HORN, { way: [0.5, 1, 0], bend: [-0.2, 0, 0], end: 0.02 })),
    lathe(
      [0, 0.695, 0.48],
      [
        [0, 0.015],
        [0.095, 0],
        [0.06, 0.11],
        [0, 0.15],
      ],
      GOLD,
      { bone: 'Neck', sides: 7 },
    ),
    hooves('Front', COW_FRONT, 0.14, COCOA),
    hooves('Hind', COW_HIND, 0.14, COCOA),
  ],
};

const COAT = '#5B4A6E';
/**
 * Besides the cap, this colours the brows, the tail tuft and the hooves. One curl sits at x 0.03
 * without `pair`, so the fringe is slightly uneven on purpose of its position, not mirrored.
 */
const CURLS = '#3D3050';
const SNOUT = '#F2C3AE';
/**
 * The front hips stand 0.27 out against 0.19 at the back, matching a chest ball 0.45 wide from the
 * middle and a rump of 0.31. Changing the chest alone would leave the legs too far in or out.
 */
const BULL_FRONT = { hip: [0.27, 0.64, 0.16], foot: [0.25, 0.12, 0.18] } as const;
const BULL_HIND = { hip: [0.19, 0.6, -0.5], foot: [0.19, 0.12, -0.52] } as const;

/** All shoulders, with a soft heart. */
const bull: Creature = {
  height: 1.8,
  triangles: 690,
  plan: fourLegged({
    body: [0, 0.78, -0.16],
    neck: [0, 0.98, 0.2],
    head: [0, 1, 0.42],
    eyes: [0, 1.12, 0.82],
    front: BULL_FRONT,
    hind: BULL_HIND,
    stride: 0.6,
    dangling: [
      { name: 'Tail', at: [0, 0.9, -0.66], parent: 'Body', sway: [0.06, 0, 0.28] },
      { name: 'Ears', at: [0, 1.16, 0.5], parent: 'Head', sway: [0.15, 0, 0], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.74, -0.36], [0.31, 0.29, 0.38], COAT, 'Body'),
    ball([0, 0.9, 0.06], [0.45, 0.42, 0.37], COAT, 'Body', { blend: 0.14 }),
    ball([0, 1.16, 0.02], [0.29, 0.26, 0.27], COAT, 'Body', { blend: 0.12 }),
    ball([0, 1.06, 0.54], [0.34, 0.31, 0.3], COAT, 'Head', { blend: 0.1 }),
    ball([0, 0.88, 0.8], [0.255, 0.175, 0.18], SNOUT, 'Head', { blend: 0.07 }),
    ...pair(
      limb([0.3, 1.08, 0.5], 0.07, [0.56, 0.99, 0.48], 0.075, COAT, ['Head', 'Ears'], {
        flat: 0.5,
        blend: 0.04,
      }),
    ),
    // A cap of curls between the horns.
    ball([0, 1.36, 0.6], [0.13, 0.1, 0.13], CURLS, 'Head', { blend: 0.02 }),
    ...pair(ball([0.12, 1.33, 0.58], 0.1, CURLS, 'Head', { blend: 0.02 })),
    ball([0.03, 1.28, 0.76], [0.1, 0.08, 0.08], CURLS, 'Head', { blend: 0.02 }),
    ...legs('Front', BULL_FRONT, 0.2, 0.125, COAT),
    ...legs('Hind', BULL_HIND, 0.2, 0.115, COAT),
    ...chain(
      [
        [[0, 0.9, -0.66], 0.05, 'Body'],
        [[0, 0.82, -0.79], 0.038, 'Tail'],
        [[0, 0.52, -0.82], 0.038, 'Tail'],
      ],
      COAT,
    ),
    ball([0, 0.45, -0.83], [0.09, 0.14, 0.09], CURLS, 'Tail', { blend: 0.03 }),
  ],
  marks: painted(pair(limb([0.36, 1.05, 0.56], 0.04, [0.54, 0.98, 0.55], 0.045, SNOUT, 'Head')), COAT),
  parts: [
    both(eye([0.185, 1.11, 0.84], 0.095, { iris: '#D9822B', ahead: 0.45 })),
    both(
      line(
        [
          [0.07, 1.25, 0.82],
          [0.17, 1.265, 0.8],
          [0.28, 1.245, 0.74],
        ],
        0.025,
        CURLS,
      ),
    ),
    both(patch([0.12, 0.92, 0.97], [0.036, 0.042], '#A85B6A', { rise: 0.1, sides: 8 })),
    line(
      [
        [-0.13, 0.8, 0.94],
        [0, 0.765, 0.95],
        [0.13, 0.8, 0.94],
      ],
      0.012,
      INK,
    ),
    // The nose ring.
    rod(
      Array.from({ length: 9 }, (_, k) => {
        // Runs from -0.5 to pi + 0.5, a bit more than half a turn, so the ring stays open at the
        // top. The divisor 8 is one less than the length 9; change them together or the last point
        // misses the end.
        const angle = -0.5 + (k / 8) * (Math.PI + 1);
        // Subtracting the sine makes the arc hang down: k = 4 gives angle pi / 2 and the lowest
        // point, y 0.795, while both ends sit at about y 0.906. Each entry is a centre followed by
        // a radius, and `as const` preserves that nested tuple.
        return [[0.075 * Math.cos(angle), 0.87 - 0.075 * Math.sin(angle), 0.995], 0.018] as const;
      }),
      GOLD,
      { sides: 5 },
    ),
    both(
      rod(
        [
          [[0.24, 1.26, 0.5], 0.095],
          [[0.42, 1.33, 0.5], 0.088],
          [[0.57, 1.45, 0.53], 0.068],
          [[0.61, 1.6, 0.57], 0.045],
          [[0.57, 1.76, 0.61], 0],
        ],
        HORN,
        { sides: 8, bands: [HORN, HORN, HORN, '#A5788C'] },
      ),
    ),
    hooves('Front', BULL_FRONT, 0.15, CURLS),
    hooves('Hind', BULL_HIND, 0.14, CURLS),
  ],
};

export const CREATURES: Record<string, Creature> = { A_Cow: cow, A_Bull: bull };

/*
 * Two forest creatures are described here as plain data, built once when the module loads. In
 * each, the plan sets the joints and how they move, the shapes give the body its masses, the marks
 * recolour parts of that surface, and the parts add eyes, leaves, lines and horns. Bone names tie
 * these together: a shape on 'Stalk' follows the joint of that name in the plan. Colours and
 * helpers are constants read during loading, so they have to stand above the creature that uses
 * them.
 */
import type { Creature } from '../creature';
import type { Point } from '../geometry';
import { horn } from '../grown';
import { both, eye, line, patch } from '../parts';
import { hovering } from '../plans/hovering';
import { twoLegged } from '../plans/two_legged';
import { ball, limb, pair } from '../shapes';

/**
 * Also the colour a leaf takes when its caller names none, so a change here reaches the acorn's
 * wings and the guardian's branches as well as both buds.
 */
const LEAF = '#6CC24A';
const FRESH = '#A4DD5B';
/**
 * The mask's front lies at z 0.12 + 0.24 = 0.36 and that of the head at -0.04 + 0.32 = 0.28, so
 * 0.08 of wood stands proud of the face.
 */
const MASK = '#E9AE64';
/**
 * Colours the head behind the mask and the stalk too, not just the acorn's cap.
 */
const CAP = '#A5643C';
const CARVED = '#7A4430';
const BERRY = '#F2566B';
/**
 * On the guardian this is a ring: a LIGHT ball 0.335 wide is marked first, then a GOLDWOOD one of
 * 0.285 covers its middle, which leaves a band about 0.05 wide. Swapping the two marks would lose
 * the ring.
 */
const LIGHT = '#FFF0C9';

/** A broad pointed leaf from `from` to `to`. */
const leaf = (from: Point, to: Point, wide: number, bone: string, color = LEAF, face?: Point) => {
  // A share of 0 gives `from` and 1 gives `to`; nothing clamps it. For the leaf on the acorn's
  // stalk, 0.4 of the way from x 0.04 to 0.36 is 0.168.
  const between = (share: number): Point => [
    from[0] + (to[0] - from[0]) * share,
    from[1] + (to[1] - from[1]) * share,
    from[2] + (to[2] - from[2]) * share,
  ];
  // The blade starts at 0.3 of its width, is widest at 0.4 of its length and ends in a point.
  // Without a `face`, the spread adds no key at all, so horn sees the option as absent.
  return horn(
    [
      [from, wide * 0.3],
      [between(0.4), wide],
      [between(0.75), wide * 0.7],
      [to, 0],
    ],
    color,
    { bone, sides: 4, flat: 0.2, ...(face && { face }) },
  );
};

/** An acorn's spirit behind a carved wooden face, who flies on two leaves. */
const acornSpirit: Creature = {
  height: 1.5,
  plan: hovering({
    body: [0, 0.42, 0],
    head: [0, 0.62, 0.02],
    eyes: [0, 0.96, 0.36],
    wing: [0.24, 0.52, -0.06],
    beat: { reach: 0.45, often: 2 },
    dangling: [
      { name: 'Stalk', at: [0, 1.36, 0], parent: 'Head', sway: [0.12, 0, 0.16], late: 0.2 },
      { name: 'Tail', at: [0, 0.26, 0], parent: 'Body', sway: [0.2, 0, 0.16], late: 0.25 },
    ],
  }),
  shapes: [
    ball([0, 0.97, -0.04], [0.38, 0.35, 0.32], CAP, 'Head'),
    // The mask stands out before the head.
    ball([0, 0.95, 0.12], [0.37, 0.32, 0.24], MASK, 'Head', { blend: 0.01 }),
    limb([0, 0.8, 0.13], 0.2, [0, 0.69, 0.16], 0.12, MASK, 'Head', { blend: 0.08 }),
    // The acorn's cap.
    ball([0, 1.23, -0.07], [0.44, 0.2, 0.41], CAP, 'Head', { blend: 0.01, turn: [-0.2, 0, 0] }),
    limb([0, 1.36, -0.04], 0.055, [0.05, 1.52, -0.06], 0.05, CAP, ['Head', 'Stalk'], { blend: 0.05 }),
    // A bud that narrows downwards.
    ball([0, 0.46, 0], [0.27, 0.22, 0.24], LEAF, 'Body', { blend: 0.02 }),
    limb([0, 0.36, 0], 0.2, [0, 0.05, -0.1], 0.04, LEAF, ['Body', 'Tail'], { blend: 0.05 }),
  ],
  marks: [{ shape: ball([0, 0, -0.08], [0.3, 0.2, 0.3], FRESH, 'Tail') }],
  parts: [
    both(eye([0.155, 0.96, 0.32], 0.105, { iris: '#3FA052', rim: CARVED })),
    patch([0, 0.84, 0.36], [0.05, 0.05], BERRY, { rise: 1, ahead: 0.5, sides: 8 }),
    line(
      [
        [-0.11, 0.75, 0.33],
        [0, 0.7, 0.33],
        [0.11, 0.75, 0.33],
      ],
      0.016,
      CARVED,
      { steps: 5 },
    ),
    // Carved and painted cheeks.
    ...[0, 1].map(k =>
      both(
        line(
          [
            [0.24 + 0.02 * k, 0.82 - 0.07 * k, 0.26],
            [0.32 - 0.02 * k, 0.85 - 0.07 * k, 0.19],
          ],
          0.018,
          LIGHT,
          { steps: 2 },
        ),
      ),
    ),
    both(leaf([0.2, 0.52, -0.06], [0.84, 0.74, -0.1], 0.17, 'WingL')),
    both(leaf([0.16, 0.46, -0.04], [0.62, 0.36, -0.08], 0.11, 'WingL', FRESH)),
    leaf([0.04, 1.48, -0.05], [0.36, 1.62, 0.04], 0.1, 'Stalk', FRESH, [0, 1, 0.5]),
    ...(
      [
        [0.4, 0.28],
        [-0.4, 0.28],
        [0, 0.3],
      ] as const
    ).map(([angle, long]) =>
      leaf(
        [Math.sin(angle) * 0.2, 0.58, 0.2],
        [Math.sin(angle) * 0.42, 0.58 - long, 0.29],
        0.1,
        'Body',
        FRESH,
      ),
    ),
  ],
};

/**
 * Both a colour and a filter: the guardian's marks name it in `over`, so the mask's shape and its
 * marks must go on sharing this constant.
 */
const GOLDWOOD = '#F0B848';
/**
 * The bark head is 0.46 wide and the golden mask before it 0.42, so a rim of bark 0.04 wide frames
 * the face.
 */
const BARK = '#9A6240';
/**
 * The bird's ball reaches down to 1.69 - 0.14 = 1.55 and the nest's up to 1.56 + 0.08 = 1.64, so
 * the bird sits 0.09 deep in it. Move both together.
 */
const BIRD = '#58B8F0';

/** Broad leaves that stand around the body like a flower's, `many` on each side. */
const leaves = (high: number, far: number, long: number, many: number, color: string) =>
  Array.from({ length: many }, (_, k) => {
    // The half step keeps leaves off the middle plane, where a leaf and its mirror image would
    // coincide. Four leaves stand at 22.5, 67.5, 112.5 and 157.5 degrees, counted from the front.
    const angle = ((k + 0.5) / many) * Math.PI;
    // The sine is positive for these angles, so x stays on the left side and the mirroring fills
    // the right. The factor 0.85 makes the ring shallower than it is wide.
    const [x, z] = [Math.sin(angle), Math.cos(angle) * 0.85];
    // The tip lies 1.42 times as far out as the root and `long` higher. With `far` 0.33, the first
    // of four leaves goes from x 0.126 to 0.179. A pair is a list, hence the flattening at the
    // end.
    return pair(
      limb(
        [x * far, high, z * far],
        0.16,
        [x * far * 1.42, high + long, z * far * 1.42],
        0.03,
        color,
        'Body',
        {
          blend: 0.015,
        },
      ),
    );
  }).flat();

/** An old tree's guardian, whose mask is a slice of golden wood; a bird nests between its branches. */
const treeGuardian: Creature = {
  height: 1.9,
  plan: twoLegged({
    body: [0, 0.42, 0],
    head: [0, 0.86, 0.06],
    eyes: [0, 1.2, 0.38],
    foot: [0.22, 0.1, 0.02],
    arm: { shoulder: [0.42, 0.78, 0], elbow: [0.62, 0.54, 0.04], long: true },
    stride: 0.46,
  }),
  shapes: [
    // A bud of leaves, from which the head grows.
    ball([0, 0.56, 0], [0.39, 0.34, 0.34], LEAF, 'Body'),
    ...leaves(0.36, 0.33, 0.3, 4, LEAF),
    ...leaves(0.58, 0.34, 0.32, 3, FRESH),
    ball([0, 1.18, 0], [0.46, 0.41, 0.31], BARK, 'Head', { blend: 0.03 }),
    ball([0, 1.18, 0.19], [0.42, 0.37, 0.21], GOLDWOOD, 'Head', { blend: 0.01 }),
    ...pair(limb([0.4, 0.78, 0], 0.12, [0.62, 0.53, 0.04], 0.11, BARK, ['ArmL', 'HandL'])),
    ...pair(limb([0.62, 0.53, 0.04], 0.11, [0.66, 0.34, 0.12], 0.13, BARK, 'HandL', { blend: 0.02 })),
    ...pair(limb([0.21, 0.32, 0], 0.16, [0.22, 0.12, 0.02], 0.14, BARK, ['Body', 'FootL'], { blend: 0.02 })),
    // Feet like roots.
    ...[-0.1, 0.1].flatMap(x =>
      pair(limb([0.22, 0.08, 0.06], 0.085, [0.23 + x, 0.06, 0.25], 0.055, BARK, 'FootL', { blend: 0.04 })),
    ),
    ball([0, 1.56, 0.04], [0.2, 0.08, 0.18], CARVED, 'Head', { blend: 0.02 }),
    ball([0, 1.69, 0.04], [0.13, 0.14, 0.14], BIRD, 'Head', { blend: 0.01 }),
  ],
  marks: [
    { shape: ball([0, 1.16, 0.4], [0.335, 0.29, 0.3], LIGHT, 'Head'), over: GOLDWOOD },
    { shape: ball([0, 1.16, 0.4], [0.285, 0.24, 0.3], GOLDWOOD, 'Head'), over: LIGHT },
  ],
  parts: [
    both(
      horn(
        [
          [[0.26, 1.46, 0], 0.08],
          [[0.42, 1.64, 0], 0.055],
          [[0.42, 1.92, 0.02], 0.02],
        ],
        BARK,
      ),
    ),
    both(
      horn(
        [
          [[0.4, 1.62, 0], 0.045],
          [[0.62, 1.74, 0.02], 0.02],
        ],
        BARK,
        { sides: 4 },
      ),
    ),
    both(leaf([0.42, 1.86, 0.02], [0.24, 2.08, 0.06], 0.1, 'Head', FRESH)),
    both(leaf([0.6, 1.73, 0.02], [0.84, 1.86, 0.04], 0.1, 'Head')),
    horn(
      [
        [[0, 1.7, 0.16], 0.035],
        [[0, 1.68, 0.26], 0],
      ],
      BERRY,
      { sides: 4, face: [0, 1, 0] },
    ),
    both(patch([0.055, 1.74, 0.17], 0.02, CARVED, { sides: 6 })),
    both(eye([0.165, 1.2, 0.38], 0.105, { iris: '#2FA06A', rim: CARVED })),
    patch([0, 1.1, 0.42], [0.045, 0.035], CARVED, { rise: 0.8, sides: 6 }),
    line(
      [
        [-0.12, 1.02, 0.37],
        [0, 0.97, 0.38],
        [0.12, 1.02, 0.37],
      ],
      0.018,
      CARVED,
      { steps: 5 },
    ),
    both(patch([0.28, 1.06, 0.32], [0.05, 0.04], '#FF8F6B', { rise: 0.15, sides: 8 })),
  ],
};

/**
 * The constants stay private and can be renamed freely, but the keys are what importers see.
 */
export const CREATURES: Record<string, Creature> = { F_Tribal: acornSpirit, G_Tribal: treeGuardian };

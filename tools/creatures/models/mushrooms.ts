/*
 * Describes three mushroom folk on the two-legged plan: a child, an elder and a king. They share
 * the wart and sprout helpers and the first colours, while each keeps its own cap colours just
 * above its definition. A cap is a wide flat ball for the brim with a narrower dome blended into
 * it, and a mark then tints the underside, naming the cap's colour in `over`. Warts, crown, drops
 * and small sprouts are parts placed by hand against those caps, so changing a cap's size or
 * height means moving them as well.
 */
import { cape } from '../cloth';
import type { Creature } from '../creature';
import type { Point } from '../geometry';
import { bead, both, eye, lathe, line, type Part, patch, spike } from '../parts';
import { twoLegged } from '../plans/two_legged';
import { ball, limb, pair } from '../shapes';

/**
 * In a sprout the first two bands take this colour: the stem's side and the underside of its small
 * cap. The profile is multiplied by size, so size 0.13 gives a rim radius of 0.104 and a top 0.179
 * above `at`. It starts 0.2 sizes below `at`, which sinks the foot into whatever it grows on.
 */
const STEM = '#FFF7E6';
const DOT = '#FFFDF5';
/**
 * Cheeks on the child and the elder, but the nose on the king.
 */
const BLUSH = '#FF9F92';
/**
 * Draws the mouths of the child and the elder; on the king it colours boots and eyebrows instead.
 */
const INK = '#4A2A3A';
/**
 * Shared by the elder's hanging drops and the king's belt, crown and sceptre.
 */
const GOLD = '#FFC93C';

/** White warts, spread over the cap; places near it will do. */
const dots = (places: readonly (readonly [x: number, y: number, z: number, radius: number])[]): Part[] =>
  places.map(([x, y, z, radius]) => patch([x, y, z], radius, DOT, { rise: 0.3, sides: 9 }));

/** A small mushroom of its own. */
const sprout = (at: Point, size: number, cap: string, turn: Point, bone = 'Head'): Part =>
  lathe(
    at,
    [
      [0.3, -0.2],
      [0.26, 0.7],
      [0.8, 0.62],
      [0.72, 1],
      [0.4, 1.28],
      [0, 1.38],
    ].map(([r, y]) => [r! * size, y! * size] as const),
    cap,
    { bone, turn, bands: [STEM, STEM, cap], sides: 7 },
  );

/**
 * The mark under the cap names this constant in `over`. That mark spans y 0.51 to 0.69 and the
 * brim begins at 0.59, so the tint stays on the lowest 0.1 of the cap.
 */
const RED = '#F04A3E';

/**
 * Here the Head bone carries just the cap, and the face sits on the stem below it. That is why
 * mouth and cheeks name 'Body' and the eyes name 'Eyes'; the elder and the king have stem-coloured
 * heads and leave the bone out.
 */
const child: Creature = {
  height: 1.2,
  triangles: 840,
  plan: twoLegged({
    body: [0, 0.22, 0],
    head: [0, 0.44, 0],
    eyes: [0, 0.48, 0.3],
    foot: [0.14, 0.06, 0.03],
    arm: { shoulder: [0.27, 0.34, 0.04], elbow: [0.38, 0.27, 0.08] },
    stride: 0.3,
  }),
  shapes: [
    ball([0, 0.38, 0], [0.33, 0.31, 0.3], STEM, 'Body'),
    ball([0, 0.76, -0.02], [0.57, 0.17, 0.54], RED, 'Head', { blend: 0.02 }),
    ball([0, 0.86, -0.02], [0.43, 0.3, 0.41], RED, 'Head', { blend: 0.16 }),
    ...pair(ball([0.145, 0.06, 0.07], [0.11, 0.06, 0.15], STEM, 'FootL', { blend: 0.03 })),
    ...pair(limb([0.27, 0.34, 0.04], 0.06, [0.38, 0.27, 0.08], 0.055, STEM, ['ArmL', 'HandL'])),
    ...pair(ball([0.42, 0.24, 0.11], 0.07, STEM, 'HandL', { blend: 0.03 })),
  ],
  marks: [{ shape: ball([0, 0.6, -0.02], [0.47, 0.09, 0.44], '#FFD9B8', 'Head'), over: RED }],
  parts: [
    ...dots([
      [0.02, 1.0, 0.33, 0.11],
      [0.33, 0.88, 0.28, 0.09],
      [-0.32, 0.9, 0.26, 0.1],
      [0.46, 0.82, -0.08, 0.1],
      [-0.48, 0.82, -0.1, 0.09],
      [0.16, 1.12, -0.1, 0.09],
      [-0.2, 1.02, -0.26, 0.1],
      [0.22, 0.88, -0.42, 0.1],
    ]),
    both(eye([0.145, 0.46, 0.28], 0.1, { iris: '#B0562C', bone: 'Eyes' })),
    line(
      [
        [-0.06, 0.32, 0.3],
        [0, 0.285, 0.3],
        [0.06, 0.32, 0.3],
      ],
      0.013,
      INK,
      { bone: 'Body', steps: 5 },
    ),
    both(patch([0.24, 0.34, 0.22], [0.05, 0.035], BLUSH, { bone: 'Body', rise: 0.1, sides: 8 })),
    sprout([0.3, 1.06, -0.06], 0.13, RED, [0, 0, -0.45]),
  ],
};

/**
 * Three stacked balls make the tiers. The top one has a blend of 0.05 against 0.14 for the dome
 * beneath it, which keeps the step between the two caps visible.
 */
const CRIMSON = '#D8315B';
/**
 * The two sprouts turn about z with opposite signs, -0.3 at positive x and 0.35 at negative x, so
 * each leans outward from the middle.
 */
const ORANGE = '#FF9A4D';
/**
 * Tints the underside of the cap and also colours the skirt around the body, whose 0.94 stretch
 * follows the body being slightly shallower than wide.
 */
const FRILL = '#FFB3C4';

/** The forest's elder: two caps, a frill and a family on top. */
const elder: Creature = {
  height: 1.5,
  triangles: 680,
  plan: twoLegged({
    body: [0, 0.28, 0],
    head: [0, 0.6, 0],
    eyes: [0, 0.68, 0.3],
    foot: [0.16, 0.07, 0.03],
    arm: { shoulder: [0.28, 0.42, 0.04], elbow: [0.44, 0.34, 0.1] },
    stride: 0.36,
  }),
  shapes: [
    ball([0, 0.34, 0], [0.34, 0.28, 0.31], STEM, 'Body'),
    ball([0, 0.64, 0], [0.31, 0.26, 0.29], STEM, 'Head', { blend: 0.1 }),
    ball([0, 0.93, -0.02], [0.68, 0.15, 0.62], CRIMSON, 'Head', { blend: 0.02 }),
    ball([0, 1.03, -0.02], [0.46, 0.2, 0.43], CRIMSON, 'Head', { blend: 0.14 }),
    ball([0, 1.28, -0.04], [0.34, 0.17, 0.32], CRIMSON, 'Head', { blend: 0.05 }),
    ...pair(ball([0.165, 0.07, 0.08], [0.125, 0.07, 0.17], STEM, 'FootL', { blend: 0.03 })),
    ...pair(limb([0.28, 0.42, 0.04], 0.07, [0.44, 0.34, 0.1], 0.065, STEM, ['ArmL', 'HandL'])),
    ...pair(ball([0.49, 0.31, 0.14], 0.085, STEM, 'HandL', { blend: 0.03 })),
  ],
  marks: [{ shape: ball([0, 0.78, -0.02], [0.58, 0.09, 0.53], FRILL, 'Head'), over: CRIMSON }],
  parts: [
    ...dots([
      [0.05, 1.06, 0.45, 0.1],
      [0.42, 1.02, 0.3, 0.09],
      [-0.4, 1.03, 0.3, 0.1],
      [0.58, 0.98, -0.1, 0.09],
      [-0.58, 0.98, -0.08, 0.1],
      [0.26, 1.0, -0.48, 0.1],
      [-0.28, 1.02, -0.44, 0.09],
      [-0.08, 1.38, 0.2, 0.08],
      [0.2, 1.36, -0.16, 0.08],
    ]),
    lathe(
      [0, 0.33, 0],
      [
        [0.3, 0.1],
        [0.45, -0.04],
        [0.46, 0],
        [0.31, 0.14],
      ],
      FRILL,
      { bone: 'Body', sides: 14, stretch: [1, 0.94] },
    ),
    both(eye([0.145, 0.68, 0.27], 0.1, { iris: '#8A3FA8' })),
    line(
      [
        [-0.06, 0.545, 0.3],
        [0, 0.515, 0.3],
        [0.06, 0.545, 0.3],
      ],
      0.013,
      INK,
      { steps: 5 },
    ),
    both(patch([0.23, 0.56, 0.22], [0.05, 0.035], BLUSH, { rise: 0.1, sides: 8 })),
    sprout([0.36, 1.14, 0.05], 0.17, ORANGE, [0, 0, -0.3]),
    sprout([-0.38, 1.12, -0.12], 0.14, ORANGE, [0, 0, 0.35]),
    // Drops of golden light hang from the rim.
    ...[-2.6, -1.9, -1.2, 1.2, 1.9, 2.6].map(turn => {
      // Turn 0 would be straight ahead, and the list leaves out the range between -1.2 and 1.2, so
      // no drop hangs in front of the face. Turn 1.2 gives x 0.56 and z 0.18. A drop reaches up to
      // 0.88 while the brim's lower side is near 0.86 at that distance, so its tip is buried and
      // it seems to hang.
      return lathe(
        [0.6 * Math.sin(turn), 0.8, 0.55 * Math.cos(turn) - 0.02],
        [
          [0, -0.1],
          [0.045, -0.05],
          [0, 0.08],
        ],
        GOLD,
        { sides: 6 },
      );
    }),
  ],
};

/**
 * The cap's shapes and the `over` of its underside mark both use this, so they must change
 * together.
 */
const ROYAL = '#8048D8';
/**
 * The little mushroom on top of the sceptre wears the same red as the cape.
 */
const CAPE = '#E23D4E';
const WHISKERS = '#C8652E';
/**
 * Hem of the cape and the collar above it; the two are separate pieces, so sharing the colour is
 * what ties them together.
 */
const ERMINE = '#FFFFFF';

/**
 * The sceptre names 'HandR' outright because it exists on one side only, at negative x. Its rod
 * runs from y 0.1 to 0.78, past the hand at 0.37, and the sprout's foot starts near 0.71, so the
 * two overlap. Move the hand and both pieces have to follow.
 */
const king: Creature = {
  height: 1.7,
  triangles: 820,
  plan: twoLegged({
    body: [0, 0.3, 0],
    head: [0, 0.64, 0],
    eyes: [0, 0.86, 0.32],
    foot: [0.17, 0.07, 0.04],
    arm: { shoulder: [0.31, 0.5, 0.04], elbow: [0.48, 0.4, 0.1] },
    stride: 0.4,
    dangling: [{ name: 'Cape', at: [0, 0.56, -0.2], parent: 'Body', sway: [0.1, 0, 0.05] }],
  }),
  shapes: [
    ball([0, 0.38, 0.02], [0.35, 0.31, 0.32], STEM, 'Body'),
    ball([0, 0.78, 0.02], [0.35, 0.33, 0.32], STEM, 'Head', { blend: 0.08 }),
    ball([0, 1.17, -0.02], [0.64, 0.17, 0.6], ROYAL, 'Head', { blend: 0.02 }),
    ball([0, 1.27, -0.02], [0.48, 0.28, 0.45], ROYAL, 'Head', { blend: 0.16 }),
    ...pair(ball([0.175, 0.07, 0.09], [0.13, 0.07, 0.18], INK, 'FootL', { blend: 0.02 })),
    ...pair(limb([0.3, 0.5, 0.04], 0.08, [0.48, 0.4, 0.1], 0.075, STEM, ['ArmL', 'HandL'])),
    ...pair(ball([0.54, 0.37, 0.16], 0.095, STEM, 'HandL', { blend: 0.03 })),
  ],
  marks: [
    { shape: ball([0, 0.28, 0], [0.6, 0.06, 0.6], GOLD, 'Body'), over: STEM },
    { shape: ball([0, 1.01, -0.02], [0.54, 0.1, 0.5], '#FFD9B8', 'Head'), over: ROYAL },
  ],
  parts: [
    cape(CAPE, {
      hem: ERMINE,
      around: 2.9,
      rings: [
        [0.07, 0.52, 0.06],
        [0.14, 0.5, 0.05],
        [0.4, 0.4, 0.02],
        [0.58, 0.3, 0],
      ],
    }),
    ...dots([
      [0.04, 1.35, 0.4, 0.1],
      [0.4, 1.27, 0.3, 0.1],
      [-0.38, 1.29, 0.3, 0.09],
      [0.55, 1.23, -0.1, 0.1],
      [-0.56, 1.23, -0.1, 0.1],
      [0.24, 1.29, -0.44, 0.11],
      [-0.26, 1.33, -0.4, 0.09],
    ]),
    lathe(
      [0, 1.49, -0.02],
      [
        [0.25, -0.04],
        [0.27, 0.12],
        [0.23, 0.12],
        [0.2, 0.02],
      ],
      GOLD,
      { sides: 12 },
    ),
    ...[0, 1, 2, 3, 4, 5].map(k => {
      // Six points at steps of 60 degrees, the first one facing forward.
      const turn = (k / 6) * 2 * Math.PI;
      // Radius 0.25 lies midway between the rim's inner 0.23 and outer 0.27. The point starts 0.08
      // below 1.68, at 1.60, just under the rim's top at 1.61, so no gap opens. The -0.02 follows
      // the centre of crown and cap.
      const at = [0.25 * Math.sin(turn), 1.68, 0.25 * Math.cos(turn) - 0.02] as const;
      // The stretch flattens the point in depth, and turning it by its own angle keeps the flat
      // side facing outward all the way round.
      return lathe(
        at,
        [
          [0.1, -0.08],
          [0, 0.13],
        ],
        GOLD,
        { turn: [0, turn, 0], sides: 4, stretch: [1, 0.4] },
      );
    }),
    both(eye([0.155, 0.86, 0.3], 0.105, { iris: '#C2452E' })),
    both(
      line(
        [
          [0.05, 0.96, 0.32],
          [0.27, 1.02, 0.24],
        ],
        0.028,
        INK,
        { steps: 3 },
      ),
    ),
    bead([0, 0.76, 0.36], [0.06, 0.05, 0.05], BLUSH, { sides: 8 }),
    both(
      spike([0.02, 0.68, 0.34], 0.085, 0.34, WHISKERS, {
        way: [1, -0.15, 0],
        bend: [0, 0.45, -0.25],
        sides: 7,
      }),
    ),
    lathe(
      [0, 0.53, -0.02],
      [
        [0.3, -0.06],
        [0.41, -0.04],
        [0.42, 0.03],
        [0.3, 0.07],
      ],
      ERMINE,
      { bone: 'Body', sides: 14, stretch: [1, 1] },
    ),
    // His sceptre.
    lathe(
      [-0.56, 0.1, 0.2],
      [
        [0.028, 0],
        [0.028, 0.68],
      ],
      GOLD,
      { bone: 'HandR', sides: 6 },
    ),
    sprout([-0.56, 0.74, 0.2], 0.16, CAPE, [0, 0, 0], 'HandR'),
  ],
};

export const CREATURES: Record<string, Creature> = {
  B_Mushnub: child,
  B_Mushnub_Evolved: elder,
  G_MushroomKing: king,
};

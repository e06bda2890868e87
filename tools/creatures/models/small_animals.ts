/*
 * Models two small two-legged animals, each a single object that passes joints to twoLegged and
 * hangs shapes, marks and parts on the resulting bones. Tail, ears and antenna are dangling bones
 * of their own, and whatever should swing with them has to name them. Both ears share the one Ears
 * bone, which sits on the midline, so they tip together. Some trim is set by arithmetic on an
 * index, and the rest is placed by hand.
 */
import type { Creature } from '../creature';
import { bead, both, eye, lathe, line, patch, spike } from '../parts';
import { twoLegged } from '../plans/two_legged';
import { ball, block, chain, limb, pair } from '../shapes';

/**
 * Skin of the cat and outside of the peel. The tail is one chain that passes from Body to Tail to
 * TailEnd, and TailEnd has Tail as its parent, so a swing at the root carries the tip along.
 */
const PEEL = '#FFD940';
/**
 * The two muzzle marks are centred at x 0.08 with a half width of 0.13. Each reaches 0.05 past the
 * midline, so they join into one pale patch without a gap.
 */
const FRUIT = '#FFF6D2';
/**
 * On the tail the mark's lower edge is 0.94 - 0.1 = 0.84, so it takes in the last point of the
 * chain at y 0.92 but not the one before it at 0.78.
 */
const STEM = '#8B5A2B';
const ROSE = '#FF9FA8';

/** A cat that looks out of a half peeled banana. */
const bananaCat: Creature = {
  height: 1.35,
  triangles: 600,
  plan: twoLegged({
    body: [0, 0.28, 0],
    head: [0, 0.56, 0],
    eyes: [0, 0.83, 0.34],
    foot: [0.13, 0.06, 0.02],
    arm: { shoulder: [0.19, 0.52, 0.04], elbow: [0.3, 0.42, 0.08] },
    stride: 0.36,
    dangling: [
      { name: 'Tail', at: [0, 0.24, -0.18], parent: 'Body', sway: [0.06, 0.25, 0.1] },
      { name: 'TailEnd', at: [0, 0.42, -0.48], parent: 'Tail', sway: [0.08, 0.15, 0.1], late: 0.15 },
      { name: 'Ears', at: [0, 1.02, 0], parent: 'Head', sway: [0.08, 0, 0], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.31, 0], [0.23, 0.24, 0.2], PEEL, 'Body'),
    ball([0, 0.82, 0.02], [0.41, 0.32, 0.33], PEEL, 'Head', { blend: 0.05 }),
    ...pair(
      limb([0.21, 1.02, 0.01], 0.13, [0.33, 1.3, 0], 0.03, PEEL, ['Head', 'Ears'], {
        flat: 0.6,
        blend: 0.04,
      }),
    ),
    ...pair(limb([0.13, 0.2, 0], 0.095, [0.13, 0.07, 0.02], 0.08, PEEL, ['Body', 'FootL'])),
    ...pair(ball([0.13, 0.06, 0.07], [0.095, 0.06, 0.13], PEEL, 'FootL', { blend: 0.04 })),
    ...pair(limb([0.19, 0.52, 0.04], 0.07, [0.3, 0.42, 0.08], 0.065, FRUIT, ['ArmL', 'HandL'])),
    ...pair(limb([0.3, 0.42, 0.08], 0.065, [0.35, 0.33, 0.14], 0.08, FRUIT, 'HandL', { blend: 0.03 })),
    ...chain(
      [
        [[0, 0.22, -0.16], 0.05, 'Body'],
        [[0, 0.3, -0.4], 0.1, 'Tail'],
        [[0, 0.52, -0.54], 0.115, 'TailEnd'],
        [[0, 0.78, -0.52], 0.075, 'TailEnd'],
        [[0, 0.92, -0.46], 0.035, 'TailEnd'],
      ],
      PEEL,
    ),
  ],
  marks: [
    { shape: ball([0, 0.54, 0], [0.6, 0.16, 0.3], FRUIT, 'Body'), over: PEEL },
    ...pair(ball([0.08, 0.68, 0.36], [0.13, 0.1, 0.14], FRUIT, 'Head')).map(shape => ({ shape })),
    { shape: ball([0, 0.94, -0.44], [0.12, 0.1, 0.12], STEM, 'Tail') },
    ...pair(limb([0.24, 1.06, 0.12], 0.07, [0.31, 1.2, 0.08], 0.025, ROSE, 'Head')).map(shape => ({ shape })),
  ],
  parts: [
    both(eye([0.165, 0.835, 0.34], 0.105, { iris: '#4FA84A' })),
    patch([0, 0.745, 0.37], [0.04, 0.028], '#E8607A', { rise: 0.8, sides: 8 }),
    both(
      line(
        [
          [0, 0.7, 0.37],
          [0.045, 0.675, 0.36],
          [0.09, 0.7, 0.34],
        ],
        0.011,
        STEM,
        { steps: 4 },
      ),
    ),
    both(patch([0.3, 0.72, 0.26], [0.055, 0.038], ROSE, { rise: 0.1, sides: 8 })),
    spike([0, 1.13, 0], 0.055, 0.2, STEM, { way: [0, 1, 0], bend: [0, 0, -0.5], end: 0.045, sides: 6 }),
    // The peel hangs open around its chest, pale inside.
    ...[0, 1, 2, 3, 4].map(k => {
      // The half step puts the five flaps at 36, 108, 180, 252 and 324 degrees, measured from the
      // front. That leaves the chest open between the first and the last, with one flap squarely
      // at the back.
      const turn = ((k + 0.5) / 5) * 2 * Math.PI;
      // The same turn sets the flap's place and its rotation round y, so each leans out in its own
      // direction; the two must change together. For k = 0 the place is about [0.16, 0.4, 0.20].
      // The profile's four points leave three gaps, coloured by the three bands, and FRUIT falls
      // on the upper, inner face. The profile is drawn to a radius of 1, and stretch brings it
      // down to 0.155 by 0.23.
      return lathe(
        [0.27 * Math.sin(turn), 0.4, 0.25 * Math.cos(turn)],
        [
          [0, -0.05],
          [1, -0.02],
          [0.62, 0.015],
          [0, 0.025],
        ],
        PEEL,
        { bone: 'Body', turn: [0.75, turn, 0], bands: [PEEL, PEEL, FRUIT], stretch: [0.155, 0.23], sides: 8 },
      );
    }),
  ],
};

/**
 * Both marks pass this as over, for the face screen and for the stripe along the head.
 */
const SHELL = '#E9EEF8';
/**
 * Kept apart from SHELL although the two look alike. The screen mark reaches down to y 0.765 and
 * the snout up to 0.825, so with one shared colour the snout would match the mark's over as well.
 */
const SNOUT = '#FFFFFF';
const BLUE = '#4FA9F0';
/**
 * The antenna rod starts at y 1.1 and is 0.14 long, so it ends at 1.24. The lamp is centred at
 * 1.27 with a radius of 0.055 and begins at 1.215, which sinks the rod's end into it. Both name
 * Antenna and swing as one.
 */
const STEEL = '#B4BFD2';
const SCREEN = '#2C3A66';
/**
 * On the chest this is the inner ring, at 0.7 of the patch radius: 0.7 * 0.075 = 0.0525, with a
 * steel rim around it.
 */
const LAMP = '#FF6B5E';

const robotDog: Creature = {
  height: 1.35,
  triangles: 540,
  plan: twoLegged({
    body: [0, 0.3, 0],
    head: [0, 0.56, 0],
    eyes: [0, 0.92, 0.3],
    foot: [0.14, 0.07, 0.02],
    arm: { shoulder: [0.24, 0.5, 0.02], elbow: [0.34, 0.4, 0.06] },
    stride: 0.36,
    dangling: [
      { name: 'Tail', at: [0, 0.3, -0.2], parent: 'Body', sway: [0, 0.45, 0] },
      { name: 'Ears', at: [0, 1.02, 0], parent: 'Head', sway: [0.16, 0, 0], late: 0.1 },
      { name: 'Antenna', at: [0, 1.12, 0], parent: 'Head', sway: [0.12, 0, 0.16], late: 0.2 },
    ],
  }),
  shapes: [
    block([0, 0.36, 0], [0.22, 0.2, 0.18], 0.1, SHELL, 'Body'),
    block([0, 0.85, 0.01], [0.37, 0.27, 0.28], 0.13, SHELL, 'Head'),
    block([0, 0.71, 0.33], [0.18, 0.115, 0.14], 0.09, SNOUT, 'Head'),
    ...pair(limb([0.33, 1.07, 0], 0.07, [0.54, 0.8, 0.02], 0.125, BLUE, 'Ears', { flat: 0.55, blend: 0.02 })),
    ...pair(limb([0.14, 0.2, 0], 0.07, [0.14, 0.08, 0.02], 0.07, STEEL, ['Body', 'FootL'], { blend: 0.02 })),
    ...pair(block([0.145, 0.07, 0.06], [0.1, 0.07, 0.14], 0.055, BLUE, 'FootL')),
    ...pair(
      limb([0.22, 0.5, 0.02], 0.06, [0.34, 0.4, 0.06], 0.055, STEEL, ['ArmL', 'HandL'], { blend: 0.02 }),
    ),
    ...pair(block([0.38, 0.33, 0.1], [0.085, 0.09, 0.09], 0.06, BLUE, 'HandL')),
  ],
  marks: [
    { shape: block([0, 0.92, 0.3], [0.32, 0.155, 0.12], 0.1, SCREEN, 'Head'), over: SHELL },
    { shape: block([0, 1.1, -0.1], [0.08, 0.4, 0.5], 0.01, BLUE, 'Head'), over: SHELL },
  ],
  parts: [
    both(eye([0.155, 0.925, 0.3], 0.105, { iris: '#38B6F5', tall: 1.1 })),
    patch([0, 0.785, 0.46], [0.06, 0.042], SCREEN, { rise: 0.8, ahead: 0.7, sides: 10 }),
    both(
      line(
        [
          [0, 0.685, 0.46],
          [0.05, 0.66, 0.45],
          [0.1, 0.685, 0.43],
        ],
        0.012,
        SCREEN,
        { steps: 4 },
      ),
    ),
    lathe(
      [0, 1.1, 0],
      [
        [0.05, 0],
        [0.05, 0.03],
        [0.018, 0.04],
        [0.018, 0.14],
      ],
      STEEL,
      { bone: 'Antenna', sides: 8 },
    ),
    bead([0, 1.27, 0], [0.055, 0.055, 0.055], LAMP, { bone: 'Antenna', sides: 8 }),
    // A heart-warm lamp on its chest.
    patch([0, 0.4, 0.2], 0.075, BLUE, {
      bone: 'Body',
      rings: [
        [1, STEEL],
        [0.7, LAMP],
      ],
    }),
    spike([0, 0.3, -0.18], 0.045, 0.26, STEEL, {
      bone: 'Tail',
      way: [0, 0.55, -1],
      bend: [0, 0.3, 0],
      end: 0.03,
      sides: 6,
    }),
    bead([0, 0.53, -0.41], [0.06, 0.06, 0.06], BLUE, { bone: 'Tail', sides: 8 }),
  ],
};

/**
 * Several model modules export a record called CREATURES, so code that imports more than one by
 * name has to rename them.
 */
export const CREATURES: Record<string, Creature> = { B_Cat: bananaCat, B_Dog: robotDog };

/*
 * Describes two visitors on the two-legged plan: a one-eyed alien wearing a saucer and a blue imp
 * with crescent horns. In both, the bones beyond the plan's usual ones are declared under
 * dangling, and the feelers or the tail name them. The alien's feelers are listed by hand as a
 * left and a right bone, with x and the last sway mirrored and different delays, so they don't
 * move in step; the parts themselves name the left one and go through both.
 */
import type { Creature } from '../creature';
import { horn } from '../grown';
import { bead, both, eye, lathe, line, patch } from '../parts';
import { twoLegged } from '../plans/two_legged';
import { ball, limb, pair } from '../shapes';

/**
 * The belly and spot marks name this in `over`, and the feelers use it too so that they look grown
 * from the head.
 */
const SKIN = '#A57BEE';
/**
 * Serves both creatures: the alien's spots and feet, and the inside of the imp's ears.
 */
const SPOT = '#E58BEA';
const PALE = '#DCC8FF';
const STEEL = '#BFE3F2';
/**
 * The saucer's profile has five points and so four bands. The first two, from the inner edge below
 * out to the widest radius of 0.64, take this colour; the two above it take STEEL. Adding a point
 * to the profile calls for another band.
 */
const RIM = '#5EA9D6';
/**
 * Lights on the saucer and the tips of the feelers. The tip beads name the same bone as the
 * feelers, otherwise they would drift apart as these sway.
 */
const LAMP = '#FFE15A';
const INK = '#33275E';

/** One great eye, and a flying saucer worn like a swimming ring. */
const alien: Creature = {
  height: 1.7,
  plan: twoLegged({
    body: [0, 0.42, 0],
    head: [0, 0.86, 0.02],
    eyes: [0, 1.23, 0.34],
    foot: [0.19, 0.1, 0.02],
    arm: { shoulder: [0.32, 0.82, 0.02], elbow: [0.56, 0.72, 0.06] },
    stride: 0.44,
    dangling: [
      { name: 'FeelerL', at: [0.16, 1.48, 0], parent: 'Head', sway: [0.16, 0, 0.14], late: 0.15 },
      { name: 'FeelerR', at: [-0.16, 1.48, 0], parent: 'Head', sway: [0.16, 0, -0.14], late: 0.3 },
    ],
  }),
  shapes: [
    ball([0, 1.18, 0], [0.42, 0.37, 0.36], SKIN, 'Head'),
    limb([0, 0.9, 0], 0.25, [0, 0.42, 0], 0.29, SKIN, 'Body', { blend: 0.08 }),
    ...pair(limb([0.32, 0.82, 0.02], 0.1, [0.56, 0.71, 0.06], 0.08, SKIN, ['ArmL', 'HandL'])),
    ...pair(limb([0.56, 0.71, 0.06], 0.08, [0.74, 0.74, 0.14], 0.11, SKIN, 'HandL', { blend: 0.04 })),
    ...pair(limb([0.17, 0.36, 0], 0.15, [0.19, 0.12, 0.02], 0.13, SKIN, ['Body', 'FootL'])),
    ...pair(ball([0.2, 0.085, 0.07], [0.16, 0.085, 0.19], SPOT, 'FootL', { blend: 0.03 })),
  ],
  marks: [
    { shape: ball([0, 0.8, 0.3], [0.19, 0.3, 0.2], PALE, 'Body'), over: SKIN },
    ...[
      ball([0.33, 1.36, -0.12], 0.1, SPOT, 'Head'),
      ball([0.36, 1.08, -0.22], 0.08, SPOT, 'Head'),
      ball([0.12, 1.38, -0.32], 0.1, SPOT, 'Head'),
    ]
      .flatMap(pair)
      .map(shape => ({ shape, over: SKIN })),
  ],
  parts: [
    lathe(
      [0, 0.5, 0],
      [
        [0.27, -0.1],
        [0.48, -0.07],
        [0.64, 0],
        [0.48, 0.07],
        [0.25, 0.12],
      ],
      STEEL,
      { bone: 'Body', bands: [RIM, RIM, STEEL, STEEL], sides: 14 },
    ),
    ...[0, 1, 2, 3, 4, 5].map(k => {
      // The added half step puts the lamps at 30, 90, 150 degrees and so on, which leaves a gap
      // rather than a lamp at the very front.
      const angle = ((k + 0.5) / 6) * 2 * Math.PI;
      // At radius 0.52 the saucer's upper slope, falling from 0.07 at 0.48 to 0 at 0.64, is about
      // 0.053 above its middle at 0.5. A height of 0.555 therefore centres the lamp on the
      // surface, with about half of it showing.
      return bead([Math.sin(angle) * 0.52, 0.555, Math.cos(angle) * 0.52], [0.05, 0.04, 0.05], LAMP, {
        bone: 'Body',
        sides: 4,
      });
    }),
    eye([0, 1.23, 0.36], 0.2, { iris: '#21B5A8', tall: 1.05 }),
    line(
      [
        [-0.12, 0.93, 0.3],
        [0, 0.885, 0.32],
        [0.12, 0.93, 0.3],
      ],
      0.016,
      INK,
      { steps: 5 },
    ),
    both(patch([0.27, 1.03, 0.26], [0.055, 0.038], '#FF8FC4', { rise: 0.1, sides: 8 })),
    both(
      horn(
        [
          [[0.15, 1.46, 0], 0.04],
          [[0.2, 1.62, 0], 0.025],
          [[0.3, 1.72, 0.04], 0.025],
        ],
        SKIN,
        { bone: 'FeelerL', sides: 4 },
      ),
    ),
    both(bead([0.32, 1.75, 0.05], [0.085, 0.085, 0.085], LAMP, { bone: 'FeelerL', sides: 6 })),
  ],
};

/**
 * Belly and ear marks give this as `over`; hands and feet are built in DEEP instead.
 */
const NIGHT = '#4367DD';
/**
 * The arm changes colour exactly at the elbow, where both limbs meet at (0.56, 0.47, 0.07) with
 * radius 0.09, so the lower arm reads as a glove.
 */
const DEEP = '#2E3F9E';
const BELLY = '#A9C8FF';
/**
 * The horn starts at x 0, swings out to 0.42 and curls back to 0.32 while its radius falls from
 * 0.14 to 0. Since it begins on the middle line, the mirrored copy joins it there and the two form
 * one crescent. The stars are five-sided patches, and the bead on the tail covers the tail's end.
 */
const MOON = '#FFE27A';
/**
 * Each fang starts at y 0.825, just below the grin's upper edge at 0.845, and narrows to a point
 * at 0.75, inside the mouth. Its z of 0.405 to 0.42 keeps it in front of the grin at 0.4.
 */
const TOOTH = '#FFFFFF';

/** An imp of the night: his horns are the crescent moon, and stars are on his back. */
const blueDemon: Creature = {
  height: 1.6,
  plan: twoLegged({
    body: [0, 0.34, 0],
    head: [0, 0.62, 0.04],
    eyes: [0, 1.0, 0.38],
    foot: [0.2, 0.08, 0.02],
    arm: { shoulder: [0.4, 0.62, 0.02], elbow: [0.56, 0.48, 0.06], long: true },
    stride: 0.4,
    dangling: [{ name: 'Tail', at: [0, 0.3, -0.34], parent: 'Body', sway: [0.05, 0.3, 0], late: 0.1 }],
  }),
  shapes: [
    // One round tummy with a face.
    ball([0, 0.46, 0], [0.42, 0.34, 0.37], NIGHT, 'Body'),
    ball([0, 0.92, 0.02], [0.45, 0.37, 0.38], NIGHT, 'Head', { blend: 0.14 }),
    ...pair(limb([0.38, 1.0, 0], 0.13, [0.7, 1.14, -0.08], 0.03, NIGHT, 'Head', { flat: 0.45 })),
    ...pair(limb([0.4, 0.62, 0.02], 0.11, [0.56, 0.47, 0.07], 0.09, NIGHT, ['ArmL', 'HandL'])),
    ...pair(limb([0.56, 0.47, 0.07], 0.09, [0.6, 0.34, 0.14], 0.11, DEEP, 'HandL', { blend: 0.03 })),
    ...pair(limb([0.19, 0.26, 0], 0.15, [0.2, 0.1, 0.02], 0.13, NIGHT, ['Body', 'FootL'])),
    ...pair(ball([0.21, 0.08, 0.08], [0.16, 0.08, 0.2], DEEP, 'FootL', { blend: 0.03 })),
    limb([0, 0.34, -0.3], 0.09, [0, 0.36, -0.62], 0.045, NIGHT, ['Body', 'Tail'], { blend: 0.08 }),
    limb([0, 0.36, -0.62], 0.045, [0, 0.56, -0.76], 0.04, NIGHT, 'Tail'),
  ],
  marks: [
    { shape: ball([0, 0.42, 0.34], [0.27, 0.25, 0.2], BELLY, 'Body'), over: NIGHT },
    ...pair(limb([0.46, 1.03, 0.1], 0.06, [0.6, 1.09, 0.06], 0.025, SPOT, 'Head')).map(shape => ({
      shape,
      over: NIGHT,
    })),
  ],
  parts: [
    both(
      horn(
        [
          [[0, 1.27, 0.04], 0.14],
          [[0.27, 1.36, 0.04], 0.135],
          [[0.42, 1.6, 0.04], 0.085],
          [[0.32, 1.86, 0.04], 0],
        ],
        MOON,
        { flat: 0.7, sides: 4, steps: 2 },
      ),
    ),
    ...(
      [
        [0.2, 1.0, -0.32, 0.06],
        [-0.16, 1.12, -0.28, 0.045],
        [-0.24, 0.84, -0.32, 0.055],
        [0.08, 0.72, -0.36, 0.04],
      ] as const
    ).map(([x, y, z, size]) => patch([x, y, z], size, MOON, { rise: 0.3, sides: 5 })),
    bead([0, 0.64, -0.8], [0.1, 0.12, 0.1], MOON, { bone: 'Tail', sides: 6 }),
    both(eye([0.17, 1.0, 0.37], 0.11, { iris: '#F2B21B' })),
    // A wide grin with two small fangs.
    patch([0, 0.77, 0.4], [0.17, 0.075], INK, {
      rise: 0.08,
      rings: [
        [1, INK],
        [0.6, '#F0739A', 0.35],
      ],
    }),
    both(
      horn(
        [
          [[0.09, 0.825, 0.405], 0.03],
          [[0.09, 0.75, 0.42], 0],
        ],
        TOOTH,
        { sides: 4 },
      ),
    ),
    both(patch([0.31, 0.84, 0.29], [0.06, 0.04], '#FF9CC8', { rise: 0.1, sides: 8 })),
  ],
};

export const CREATURES: Record<string, Creature> = { G_Alien: alien, G_BlueDemon: blueDemon };

/*
 * Builds one hovering creature whose arms are its wings: the sleeves, the hands and the lantern
 * are all tied to the wing bones. The hovering plan sets the joints and the wing beat, and two
 * dangling bones let the tip of the hood and the hem trail behind. The shapes form the cloak and
 * the skull inside it, one mark colours the bottom edge, and the parts add the face and the
 * lantern.
 */
import type { Creature } from '../creature';
import { horn } from '../grown';
import { bead, both, eye, line, patch } from '../parts';
import { hovering } from '../plans/hovering';
import { ball, limb, pair } from '../shapes';

/**
 * The hem tips are limbs from Body to Hem that start at y 0.34, the height of the Hem pivot. If
 * one moves without the other, the cloth no longer bends where the tips begin. Two pairs and a
 * single middle limb make up the five.
 */
const CLOAK = '#C93D64';
/**
 * The mark's highest point is 0.02 + 0.17 = 0.19, so it takes in the lower ends of the tips, which
 * begin at 0.34.
 */
const LINING = '#86264C';
const BONE = '#FFF1E2';
/**
 * Given to the eyes as both rim and white, so that just the glowing iris stands out from a dark
 * socket.
 */
const NIGHT = '#3A1628';
/**
 * The lantern's glass is centred at y 0.32 with a half height of 0.115, so it spans 0.205 to 0.435
 * and the dark caps at 0.22 and 0.42 overlap its ends. Cord, glass and caps each name WingL; a
 * piece without it would not follow the hand.
 */
const LIGHT = '#FFD862';

/** A night watchman who only looks a little scary: he lights the way with a lantern. */
const ghostSkull: Creature = {
  height: 1.6,
  plan: hovering({
    body: [0, 0.6, 0],
    head: [0, 0.84, 0],
    eyes: [0, 1.08, 0.34],
    wing: [0.34, 0.74, 0.08],
    beat: { reach: 0.25, often: 1 },
    dangling: [
      { name: 'Hood', at: [0, 1.4, -0.1], parent: 'Head', sway: [0.2, 0, 0.14], late: 0.2 },
      { name: 'Hem', at: [0, 0.34, 0], parent: 'Body', sway: [0.18, 0, 0.1], late: 0.25 },
    ],
  }),
  shapes: [
    ball([0, 1.08, -0.03], [0.45, 0.42, 0.38], CLOAK, 'Head'),
    limb([0, 1.38, -0.08], 0.17, [0, 1.6, -0.3], 0.05, CLOAK, ['Head', 'Hood'], { blend: 0.12 }),
    // The skull looks out of the hood.
    ball([0, 1.07, 0.1], [0.34, 0.29, 0.3], BONE, 'Head', { blend: 0.01 }),
    ball([0, 0.87, 0.17], [0.21, 0.13, 0.2], BONE, 'Head', { blend: 0.04 }),
    ball([0, 0.6, 0], [0.33, 0.3, 0.28], CLOAK, 'Body', { blend: 0.08 }),
    ball([0, 0.4, -0.02], [0.36, 0.2, 0.31], CLOAK, 'Body', { blend: 0.08 }),
    // A hem in five tips.
    ...pair(limb([0.22, 0.34, 0.1], 0.13, [0.28, 0.06, 0.1], 0.035, CLOAK, ['Body', 'Hem'], { blend: 0.04 })),
    ...pair(
      limb([0.15, 0.34, -0.17], 0.13, [0.17, 0.06, -0.3], 0.035, CLOAK, ['Body', 'Hem'], { blend: 0.04 }),
    ),
    limb([0, 0.34, 0.17], 0.13, [0, 0.04, 0.18], 0.035, CLOAK, ['Body', 'Hem'], { blend: 0.04 }),
    ...pair(limb([0.3, 0.72, 0.06], 0.11, [0.54, 0.62, 0.24], 0.12, CLOAK, ['Body', 'WingL'])),
    ...pair(ball([0.6, 0.6, 0.29], 0.075, BONE, 'WingL', { blend: 0.02 })),
  ],
  marks: [{ shape: ball([0, 0.02, 0], [0.6, 0.17, 0.6], LINING, 'Body'), over: CLOAK }],
  parts: [
    both(eye([0.15, 1.08, 0.38], 0.115, { rim: NIGHT, white: NIGHT, iris: LIGHT, open: 0.66, tall: 1.1 })),
    both(patch([0.026, 0.955, 0.42], [0.02, 0.034], NIGHT, { rise: 0.1, roll: -0.35, sides: 6 })),
    line(
      [
        [-0.13, 0.875, 0.33],
        [0, 0.835, 0.38],
        [0.13, 0.875, 0.33],
      ],
      0.012,
      NIGHT,
      { steps: 6 },
    ),
    ...[-0.065, 0, 0.065].map(x =>
      line(
        [
          [x, 0.88, 0.37],
          [x, 0.81, 0.37],
        ],
        0.01,
        NIGHT,
        { steps: 2 },
      ),
    ),
    horn(
      [
        [[0.62, 0.58, 0.36], 0.014],
        [[0.62, 0.42, 0.37], 0.014],
      ],
      NIGHT,
      { bone: 'WingL', sides: 3 },
    ),
    bead([0.62, 0.32, 0.37], [0.1, 0.115, 0.1], LIGHT, { bone: 'WingL', sides: 6 }),
    bead([0.62, 0.42, 0.37], [0.09, 0.035, 0.09], NIGHT, { bone: 'WingL', sides: 6 }),
    bead([0.62, 0.22, 0.37], [0.085, 0.03, 0.085], NIGHT, { bone: 'WingL', sides: 6 }),
  ],
};

export const CREATURES: Record<string, Creature> = { F_Ghost_Skull: ghostSkull };

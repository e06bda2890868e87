/*
 * Describes two flying bees as plain data: where their joints sit, which rounded shapes make the
 * body, which colours are marked over it and which small parts are added. The hovering plan sets
 * up the skeleton, and the names in its dangling list are the strings that shapes and parts use to
 * say what they move with, so a renamed bone has to be renamed in both places. Colours tie things
 * together too, since a mark names in `over` the colour it belongs on. The finished creatures
 * leave through the CREATURES table.
 */
import type { Creature } from '../creature';
import { horn } from '../grown';
import { bead, both, eye, lathe, line, patch, spike } from '../parts';
import { hovering } from '../plans/hovering';
import { ball, limb, pair } from '../shapes';
import { plume } from '../wings';

/**
 * Shared by both bees, so a new tone changes the queen's head as well. The belly and stripe marks
 * find their ground through this constant; a ball given another colour no longer matches their
 * `over`.
 */
const HONEY = '#FFCB3D';
/**
 * The bands are balls squashed along z: 0.6 across but 0.05 or 0.06 deep, wider than the body's
 * 0.36, so they run right round it. The last one, at z -0.7, belongs to Tail because the body has
 * tapered into the tail there.
 */
const STRIPE = '#4A3550';
/**
 * The back fin starts at y 0.82, below the head's top at 0.56 + 0.39 = 0.95, which buries its
 * root. Move the head and the fin's four points must follow.
 */
const SHARK = '#6FA8DC';
const BELLY = '#FFF7E6';
/**
 * WingL is not in the dangling lists here, so that name has to come from the hovering plan. Wing
 * roots stay close to the plan's `wing` joint, or they would swing away from the shoulder.
 */
const WING = '#D8F2FF';

/** A friendly bee with the fins of a shark. */
const sharkBee: Creature = {
  height: 1.3,
  triangles: 660,
  plan: hovering({
    body: [0, 0.5, -0.1],
    head: [0, 0.55, 0.1],
    eyes: [0, 0.68, 0.42],
    wing: [0.14, 0.86, -0.1],
    beat: { reach: 0.55, often: 2 },
    dangling: [
      { name: 'Tail', at: [0, 0.46, -0.42], parent: 'Body', sway: [0.08, 0.16, 0] },
      { name: 'Feelers', at: [0, 0.86, 0.26], parent: 'Head', sway: [0.16, 0, 0.08], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.56, 0.14], [0.43, 0.39, 0.39], HONEY, 'Head'),
    ball([0, 0.5, 0.42], [0.2, 0.14, 0.16], BELLY, 'Head', { blend: 0.1 }),
    // Its collar is soft.
    ball([0, 0.52, -0.13], [0.4, 0.38, 0.1], BELLY, 'Body', { blend: 0.03 }),
    ball([0, 0.48, -0.3], [0.36, 0.35, 0.42], HONEY, 'Body', { blend: 0.06 }),
    limb([0, 0.45, -0.5], 0.22, [0, 0.4, -0.78], 0.07, HONEY, ['Body', 'Tail'], { blend: 0.1 }),
    ...pair(limb([0.34, 0.4, 0.14], 0.1, [0.62, 0.22, 0], 0.035, SHARK, 'Head', { flat: 0.5, blend: 0.05 })),
    ...pair(limb([0.14, 0.2, 0.02], 0.07, [0.15, 0.055, 0.08], 0.055, STRIPE, 'Body', { blend: 0.03 })),
  ],
  marks: [
    { shape: ball([0, 0.34, 0.46], [0.32, 0.26, 0.3], BELLY, 'Head'), over: HONEY },
    { shape: ball([0, 0.5, -0.28], [0.6, 0.6, 0.05], STRIPE, 'Body'), over: HONEY },
    { shape: ball([0, 0.5, -0.47], [0.6, 0.6, 0.06], STRIPE, 'Body'), over: HONEY },
    { shape: ball([0, 0.5, -0.7], [0.6, 0.6, 0.06], STRIPE, 'Tail'), over: HONEY },
  ],
  parts: [
    both(eye([0.2, 0.66, 0.46], 0.125, { iris: '#2F86C9', ahead: 0.35 })),
    both(patch([0.32, 0.5, 0.38], [0.06, 0.042], '#FF8FA3', { rise: 0.1 })),
    line(
      [
        [-0.09, 0.485, 0.56],
        [0, 0.44, 0.58],
        [0.09, 0.485, 0.56],
      ],
      0.014,
      STRIPE,
    ),
    // The fin that all who swim know.
    horn(
      [
        [[0, 0.82, 0.16], 0.28],
        [[0, 1.04, 0.06], 0.19],
        [[0, 1.24, -0.1], 0.1],
        [[0, 1.34, -0.3], 0],
      ],
      SHARK,
      { face: [1, 0, 0], flat: 0.2, sides: 4 },
    ),
    // Gills behind the cheeks.
    ...[0.16, 0.1, 0.04].map(z =>
      both(
        line(
          [
            [0.44, 0.62, z],
            [0.45, 0.55, z - 0.02],
            [0.42, 0.47, z],
          ],
          0.013,
          SHARK,
          { steps: 3 },
        ),
      ),
    ),
    // A fish's tail round the sting.
    plume([0, 0.4, -0.7], [0, 0.72, -1.08], 0.2, SHARK, { bone: 'Tail', face: [1, 0, 0], thick: 0.25 }),
    plume([0, 0.4, -0.7], [0, 0.14, -1.02], 0.16, SHARK, { bone: 'Tail', face: [1, 0, 0], thick: 0.25 }),
    both(plume([0.1, 0.84, -0.12], [0.84, 1.16, -0.3], 0.36, WING, { bone: 'WingL', thick: 0.12 })),
    both(plume([0.1, 0.8, -0.2], [0.66, 0.92, -0.58], 0.28, WING, { bone: 'WingL', thick: 0.12 })),
    both(
      spike([0.13, 0.88, 0.3], 0.025, 0.22, STRIPE, {
        bone: 'Feelers',
        way: [0.5, 1, 0.5],
        sides: 4,
        end: 0.016,
      }),
    ),
    both(bead([0.22, 1.08, 0.4], [0.045, 0.045, 0.045], HONEY, { bone: 'Feelers', sides: 6 })),
  ],
};

/**
 * The queen's three stripes take their height from one list and their thickness from another by
 * index: y 0.35 gets 0.048. A fourth height needs a fourth thickness, because the `!` hides a
 * missing one from the type checker.
 */
const NAVY = '#34408F';
const FLAME = '#FF9A3D';
const FUR = '#FFF3D6';
/**
 * The crown's outline is pairs of radius and height. It rises to 0.19 at height 0.1, then returns
 * to the axis at 0.07, which leaves a shallow dish on top.
 */
const CROWN = '#FFD84D';
const RUBY = '#F0475A';

/** Their queen: a soft collar, a crown and six wings. */
const queen: Creature = {
  height: 1.5,
  triangles: 660,
  plan: hovering({
    body: [0, 0.72, -0.05],
    head: [0, 0.92, 0.04],
    eyes: [0, 1.14, 0.36],
    wing: [0.18, 0.86, -0.24],
    beat: { reach: 0.5, often: 2 },
    dangling: [
      { name: 'Tail', at: [0, 0.54, -0.08], parent: 'Body', sway: [0.12, 0, 0.06] },
      { name: 'TailEnd', at: [0, 0.28, -0.02], parent: 'Tail', sway: [0.16, 0, 0.06], late: 0.2 },
      { name: 'ArmL', at: [0.3, 0.74, 0.06], parent: 'Body', sway: [0.14, 0, 0.1] },
      { name: 'ArmR', at: [-0.3, 0.74, 0.06], parent: 'Body', sway: [0.14, 0, -0.1] },
    ],
  }),
  shapes: [
    ball([0, 1.14, 0.06], [0.37, 0.3, 0.33], HONEY, 'Head'),
    ball([0, 1.07, 0.33], [0.17, 0.12, 0.14], BELLY, 'Head', { blend: 0.1 }),
    ball([0, 0.78, -0.02], [0.34, 0.13, 0.3], FUR, 'Body', { blend: 0.04 }),
    ball([0, 0.52, -0.06], [0.33, 0.34, 0.32], FLAME, 'Body', { blend: 0.05 }),
    limb([0, 0.4, -0.06], 0.25, [0, 0.14, 0.12], 0.08, FLAME, ['Tail', 'TailEnd'], { blend: 0.1 }),
    ...pair(
      limb([0.29, 0.72, 0.08], 0.075, [0.46, 0.56, 0.22], 0.06, NAVY, ['Body', 'ArmL'], { blend: 0.03 }),
    ),
    ...pair(ball([0.47, 0.54, 0.24], 0.085, NAVY, 'ArmL', { blend: 0.03 })),
  ],
  marks: [
    { shape: ball([0, 0.93, 0.36], [0.3, 0.16, 0.36], BELLY, 'Head'), over: HONEY },
    ...[0.55, 0.35, 0.17].map((y, i) => ({
      shape: ball([0, y, 0], [0.6, [0.05, 0.048, 0.04][i]!, 0.6], NAVY, 'Body', { turn: [-0.25, 0, 0] }),
      over: FLAME,
    })),
  ],
  parts: [
    both(eye([0.175, 1.16, 0.36], 0.115, { iris: '#4A6FD8', ahead: 0.35 })),
    both(patch([0.3, 1.0, 0.28], [0.055, 0.04], '#FF9FB0', { rise: 0.1 })),
    line(
      [
        [-0.08, 1.04, 0.46],
        [0, 1.0, 0.48],
        [0.08, 1.04, 0.46],
      ],
      0.013,
      NAVY,
    ),
    spike([0, 0.13, 0.14], 0.07, 0.24, CROWN, { bone: 'TailEnd', way: [0, -0.55, 1], sides: 6 }),
    lathe(
      [0, 1.38, 0.04],
      [
        [0.17, 0],
        [0.19, 0.1],
        [0, 0.07],
      ],
      CROWN,
      { turn: [0.06, 0, 0], sides: 10, bands: [RUBY] },
    ),
    ...[0, 1, 2, 3, 4].map(k => {
      // Dividing by 5, not 4, keeps the last point from landing on the first: the steps are 72
      // degrees, and k = 0 looks straight ahead along z.
      const angle = (k / 5) * 2 * Math.PI;
      // A direction of length one, used for the root, the tip and the facing alike. For k = 1 it
      // is about (0.95, 0.31).
      const [x, z] = [Math.sin(angle), Math.cos(angle)];
      // Roots stand 0.175 from the middle and tips 0.23, so the points lean outward. The 0.04 is
      // the crown's own z and must move with it; roots at 1.44 sit below the rim at 1.48.
      return plume([x * 0.175, 1.44, 0.04 + z * 0.175], [x * 0.23, 1.62, 0.04 + z * 0.23], 0.11, CROWN, {
        bone: 'Head',
        face: [x, 0, z],
        thick: 0.4,
      });
    }),
    ...(
      [
        [0.95, 1.3, -0.42, 0.36],
        [0.98, 0.88, -0.48, 0.34],
        [0.7, 0.54, -0.46, 0.26],
      ] as const
    ).map(([x, y, z, wide]) =>
      both(
        plume([0.14, 0.84, -0.22], [x, y, z], wide, WING, {
          bone: 'WingL',
          face: [0, 0.2, 1],
          thick: 0.12,
          bands: [WING, WING, CROWN],
        }),
      ),
    ),
  ],
};

/**
 * Keys are plain strings, so the compiler won't notice a misspelt one.
 */
export const CREATURES: Record<string, Creature> = { F_Armabee: sharkBee, F_Armabee_Evolved: queen };

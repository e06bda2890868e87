/*
 * Defines three small creatures that fly, all built on the hovering plan, which takes the wing
 * joint and the beat. None has leg bones: the feet of the first two are fixed to Body, and the
 * third ends in a whirl. Their arms, where they have any, are dangling bones, so ArmL and ArmR are
 * listed separately with opposite x and opposite sideways sway. Wings are parts made with web or
 * plume that name WingL inside both. Things that are held or carried along must name the bone that
 * carries them.
 */
import type { Creature } from '../creature';
import { bead, both, eye, lathe, line, patch, spike } from '../parts';
import { hovering } from '../plans/hovering';
import { ball, chain, limb, pair } from '../shapes';
import { plume, web } from '../wings';

/**
 * Body colour of the hatchling, and the over colour for its cream belly and muzzle. The egg has a
 * colour of its own, so the belly mark can dip below the rim of the shell without naming it.
 */
const GOLD = '#FFC636';
const CREAM = '#FFF3C9';
/**
 * The two back spikes step down and backwards with k: the first stands at y 1.24, z -0.18, the
 * second at y 1.04, z -0.32.
 */
const AMBER = '#F08A2C';
const SHELL = '#F4FBFF';
/**
 * The four spots are written out one by one instead of with pair, which keeps the egg's pattern
 * uneven. Their centres lie close to the shell's surface: the first is at z 0.36, where the
 * shell's front reaches 0.37.
 */
const SPOT = '#7FD3E8';
/**
 * Shared by the three creatures for mouths and nostrils, so a change here shows on each of them.
 */
const INK = '#43284A';

/** It has just hatched, and still wears half of its egg. */
const hatchling: Creature = {
  height: 1.4,
  triangles: 660,
  plan: hovering({
    body: [0, 0.45, 0],
    head: [0, 0.76, 0],
    eyes: [0, 1.02, 0.36],
    wing: [0.2, 0.68, -0.2],
    beat: { reach: 0.5, often: 2 },
    dangling: [
      { name: 'Tail', at: [0, 0.34, -0.36], parent: 'Body', sway: [0.1, 0.24, 0] },
      { name: 'ArmL', at: [0.27, 0.64, 0.12], parent: 'Body', sway: [0.2, 0, 0.16] },
      { name: 'ArmR', at: [-0.27, 0.64, 0.12], parent: 'Body', sway: [0.2, 0, -0.16] },
    ],
  }),
  shapes: [
    ball([0, 0.38, 0], [0.39, 0.32, 0.37], SHELL, 'Body'),
    ball([0, 0.6, 0], [0.31, 0.24, 0.28], GOLD, 'Body', { blend: 0.02 }),
    ball([0, 1.0, 0.03], [0.39, 0.32, 0.34], GOLD, 'Head', { blend: 0.08 }),
    ball([0, 0.9, 0.29], [0.23, 0.15, 0.17], GOLD, 'Head', { blend: 0.1 }),
    ...pair(limb([0.26, 0.64, 0.12], 0.08, [0.41, 0.56, 0.26], 0.07, GOLD, ['Body', 'ArmL'])),
    ...pair(limb([0.17, 0.16, 0.18], 0.1, [0.2, 0.08, 0.36], 0.08, GOLD, 'Body', { blend: 0.02 })),
    ...chain(
      [
        [[0, 0.3, -0.3], 0.13, 'Body'],
        [[0, 0.26, -0.58], 0.08, 'Tail'],
        [[0, 0.42, -0.76], 0.045, 'Tail'],
      ],
      GOLD,
      { blend: 0.03 },
    ),
  ],
  marks: [
    { shape: ball([0, 0.62, 0.24], [0.2, 0.22, 0.16], CREAM, 'Body'), over: GOLD },
    { shape: ball([0, 0.78, 0.34], [0.3, 0.11, 0.3], CREAM, 'Head'), over: GOLD },
    ...[
      ball([0.08, 0.36, 0.36], 0.075, SPOT, 'Body'),
      ball([-0.3, 0.42, 0.2], 0.08, SPOT, 'Body'),
      ball([0.36, 0.4, 0], 0.09, SPOT, 'Body'),
      ball([-0.3, 0.36, -0.22], 0.08, SPOT, 'Body'),
    ].map(shape => ({ shape, over: SHELL })),
  ],
  parts: [
    both(eye([0.205, 1.04, 0.33], 0.12, { iris: '#3FA66B', ahead: 0.3 })),
    both(patch([0.3, 0.88, 0.26], [0.06, 0.042], '#FF9F8F', { rise: 0.1 })),
    both(patch([0.06, 0.97, 0.44], [0.016, 0.02], INK, { rise: 0.1, sides: 6 })),
    line(
      [
        [-0.12, 0.885, 0.43],
        [0, 0.84, 0.47],
        [0.12, 0.885, 0.43],
      ],
      0.012,
      INK,
    ),
    both(spike([0.15, 1.28, 0.02], 0.06, 0.17, AMBER, { way: [0.25, 1, -0.35], end: 0.02, sides: 6 })),
    // The jagged edge of the shell.
    ...Array.from({ length: 7 }, (_, k) => {
      // Seven teeth stand 360 / 7, or about 51.4, degrees apart. The half step puts the first at
      // about 25.7 degrees, so a notch and not a tooth faces the front, and k = 3 lands exactly at
      // the back.
      const angle = ((k + 0.5) / 7) * 2 * Math.PI;
      // Sine goes to x and cosine to z, so an angle of zero points forward, along +z.
      const [x, z] = [Math.sin(angle), Math.cos(angle)];
      // The roots form an oval of 0.345 by 0.325. At y 0.5 the egg is about 0.36 by 0.34 wide, so
      // the roots sit just under its surface and no gap shows. If the egg changes size, these
      // numbers have to follow. The small x and z in way lean each tooth outwards, 0.15 sideways
      // for 1 upwards.
      return spike([x * 0.345, 0.5, z * 0.325], 0.15, 0.18, SHELL, {
        bone: 'Body',
        way: [x * 0.15, 1, z * 0.15],
        sides: 4,
      });
    }),
    ...[0, 1].map(k =>
      spike([0, 1.24 - k * 0.2, -0.18 - k * 0.14], 0.07, 0.13, AMBER, {
        way: [0, 0.6, -1],
        sides: 5,
        end: 0.012,
      }),
    ),
    plume([0, 0.38, -0.72], [0, 0.68, -0.86], 0.2, AMBER, { bone: 'Tail', face: [1, 0, 0], thick: 0.5 }),
    both(
      web(
        [0.16, 0.68, -0.22],
        [0.5, 0.98, -0.32],
        [
          [0.86, 0.92, -0.4],
          [0.7, 0.68, -0.42],
          [0.2, 0.56, -0.26],
        ],
        CREAM,
        { bone: 'WingL', rib: AMBER, thick: 0.04 },
      ),
    ),
  ],
};

const RED = '#F0506A';
/**
 * The paired marks on the feet reach up to y 0.1, while the legs end at y 0.08, so just the lowest
 * part is coloured.
 */
const WINE = '#9C2F6B';
const HORN = '#FFE9C4';
/**
 * The fork's pieces share one turn, [0.12, 0, -0.12], and one bone, ArmL. The handle starts at
 * [0.48, 0.04, 0.28]; 0.8 along the tilt adds about 0.8 * sin 0.12 = 0.096 to x and z, which gives
 * the 0.575 and 0.375 where the prongs start. The outer prongs stand 0.065 to each side and are
 * 0.02 thick, so they reach 0.085; the crossbar, 0.02 stretched by 4.4, reaches 0.088 and covers
 * them. Change the tilt and these places must be worked out again.
 */
const FORK = '#7A5AC8';
/**
 * The marshmallow starts near y 0.88 and is 0.16 long, while the prongs end near y 1.0, so they
 * stick in it without coming out at the top. Its five profile points leave four gaps, and the
 * fourth band browns the top face.
 */
const SWEET = '#FFF8F4';

/** A little imp that only wants to roast its marshmallow. */
const imp: Creature = {
  height: 1.4,
  triangles: 660,
  plan: hovering({
    body: [0, 0.42, 0],
    head: [0, 0.62, 0],
    eyes: [0, 0.92, 0.36],
    wing: [0.18, 0.56, -0.2],
    beat: { reach: 0.5, often: 2 },
    dangling: [
      { name: 'Tail', at: [0, 0.28, -0.2], parent: 'Body', sway: [0.1, 0.28, 0] },
      { name: 'ArmL', at: [0.22, 0.48, 0.06], parent: 'Body', sway: [0.12, 0, 0.14] },
      { name: 'ArmR', at: [-0.22, 0.48, 0.06], parent: 'Body', sway: [0.18, 0, -0.14] },
    ],
  }),
  shapes: [
    ball([0, 0.9, 0], [0.43, 0.37, 0.37], RED, 'Head'),
    ball([0, 0.4, 0], [0.24, 0.27, 0.21], RED, 'Body', { blend: 0.08 }),
    ...pair(limb([0.36, 0.94, 0], 0.1, [0.64, 1.04, -0.04], 0.025, RED, 'Head', { flat: 0.5, blend: 0.05 })),
    ...pair(limb([0.2, 0.48, 0.06], 0.07, [0.47, 0.38, 0.25], 0.07, RED, ['Body', 'ArmL'])),
    ...pair(limb([0.11, 0.22, 0.02], 0.09, [0.13, 0.08, 0.06], 0.08, RED, 'Body')),
    ...chain(
      [
        [[0, 0.26, -0.16], 0.06, 'Body'],
        [[0, 0.2, -0.46], 0.042, 'Tail'],
        [[0, 0.46, -0.66], 0.035, 'Tail'],
      ],
      RED,
      { blend: 0.04 },
    ),
  ],
  marks: [
    { shape: ball([0, 0.36, 0.2], [0.15, 0.17, 0.14], '#FF9C98', 'Body'), over: RED },
    ...pair(ball([0.13, 0, 0.06], [0.2, 0.1, 0.2], WINE, 'Body')).map(shape => ({ shape, over: RED })),
  ],
  parts: [
    both(eye([0.185, 0.92, 0.34], 0.13, { iris: '#FFB52E', ahead: 0.3 })),
    both(patch([0.31, 0.74, 0.27], [0.062, 0.044], '#FFA0A8', { rise: 0.1 })),
    line(
      [
        [-0.1, 0.74, 0.35],
        [0.01, 0.7, 0.36],
        [0.13, 0.76, 0.34],
      ],
      0.014,
      INK,
    ),
    spike([0.07, 0.715, 0.355], 0.028, 0.07, SWEET, { way: [0, -1, 0.2], sides: 4 }),
    both(
      spike([0.2, 1.2, 0.04], 0.085, 0.26, HORN, {
        way: [0.55, 1, 0],
        bend: [-0.3, 0.05, 0],
        bands: [WINE, HORN, HORN],
        end: 0.015,
      }),
    ),
    plume([0, 0.42, -0.64], [0, 0.72, -0.74], 0.24, WINE, { bone: 'Tail', face: [0, 0.3, 1], thick: 0.4 }),
    both(
      web(
        [0.14, 0.56, -0.18],
        [0.46, 0.82, -0.3],
        [
          [0.84, 0.72, -0.36],
          [0.64, 0.5, -0.38],
          [0.16, 0.42, -0.2],
        ],
        '#D84E92',
        { bone: 'WingL', rib: WINE, thick: 0.04 },
      ),
    ),
    // The fork with its marshmallow.
    lathe(
      [0.48, 0.04, 0.28],
      [
        [0, 0],
        [0.026, 0.01],
        [0.026, 0.8],
        [0, 0.81],
      ],
      FORK,
      { bone: 'ArmL', turn: [0.12, 0, -0.12], sides: 6 },
    ),
    ...[-1, 0, 1].map(k =>
      lathe(
        [0.575 + k * 0.065, 0.8, 0.375],
        [
          [0.02, 0],
          [0.02, 0.12],
          [0, 0.2],
        ],
        FORK,
        { bone: 'ArmL', turn: [0.12, 0, -0.12], sides: 4 },
      ),
    ),
    lathe(
      [0.575, 0.79, 0.375],
      [
        [0.02, -0.015],
        [0.02, 0.015],
      ],
      FORK,
      { bone: 'ArmL', turn: [0.12, 0, -0.12], sides: 4, stretch: [4.4, 1] },
    ),
    lathe(
      [0.59, 0.88, 0.385],
      [
        [0, 0],
        [0.1, 0.01],
        [0.11, 0.08],
        [0.1, 0.15],
        [0, 0.16],
      ],
      SWEET,
      { bone: 'ArmL', turn: [0.12, 0, -0.12], sides: 8, bands: [SWEET, SWEET, SWEET, '#E8B070'] },
    ),
  ],
};

const MINT = '#7BE3CF';
/**
 * The rings alternate between CLOUD and this colour, and their half widths shrink from 0.39 to
 * 0.31, 0.23 and 0.155. They pass from Body to Whirl to WhirlEnd on the way down. WhirlEnd hangs
 * from Whirl and has the larger late value, 0.3 against 0.1.
 */
const TEAL = '#35B5B0';
/**
 * The three wing feathers narrow with their index: 0.24, 0.22 and 0.20. They share one root at
 * [0.3, 0.76, 0] and fan out to their tips, where the last band is TEAL.
 */
const CLOUD = '#F6FFFF';
/**
 * The leaves name Whirl, so they go round with the rings. They are placed singly, at different
 * heights on the two sides.
 */
const LEAF = '#8FD14F';
const BLOSSOM = '#FF9FCB';

/** A playful whirlwind that has caught leaves and a blossom. */
const whirlwind: Creature = {
  height: 1.4,
  triangles: 660,
  plan: hovering({
    body: [0, 0.55, 0],
    head: [0, 0.8, 0],
    eyes: [0, 0.98, 0.38],
    wing: [0.36, 0.72, 0],
    beat: { reach: 0.45, often: 1.5 },
    dangling: [
      { name: 'Whirl', at: [0, 0.56, 0], parent: 'Body', sway: [0.08, 0.9, 0.08], late: 0.1 },
      { name: 'WhirlEnd', at: [0, 0.3, 0], parent: 'Whirl', sway: [0.2, 0.9, 0.2], late: 0.3 },
      { name: 'Tuft', at: [0, 1.22, 0], parent: 'Head', sway: [0.1, 0, 0.16], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.98, 0], [0.44, 0.32, 0.4], MINT, 'Head'),
    // Rings of wind, each smaller than the one above.
    ball([0, 0.66, 0], [0.39, 0.1, 0.37], CLOUD, 'Body', { turn: [0.1, 0, 0.12], blend: 0.02 }),
    ball([0.02, 0.51, 0], [0.31, 0.095, 0.3], TEAL, 'Whirl', { turn: [0, 0, -0.14], blend: 0.02 }),
    ball([-0.01, 0.37, 0], [0.23, 0.085, 0.22], CLOUD, 'Whirl', { turn: [0.1, 0, 0.14], blend: 0.02 }),
    ball([0.02, 0.24, 0], [0.155, 0.08, 0.15], TEAL, 'WhirlEnd', { turn: [0, 0, -0.14], blend: 0.02 }),
    limb([0.03, 0.16, 0], 0.08, [0.09, 0.03, 0.02], 0.03, CLOUD, 'WhirlEnd', { blend: 0.03 }),
    ...chain(
      [
        [[0.02, 1.24, 0], 0.11, 'Head'],
        [[-0.08, 1.38, -0.02], 0.085, 'Tuft'],
        [[0.04, 1.49, -0.02], 0.065, 'Tuft'],
        [[0.15, 1.42, 0], 0.035, 'Tuft'],
      ],
      TEAL,
      { blend: 0.04 },
    ),
  ],
  parts: [
    both(eye([0.19, 0.98, 0.36], 0.125, { iris: '#2D8FA8', ahead: 0.3 })),
    both(patch([0.33, 0.82, 0.26], [0.065, 0.045], '#FF9FB8', { rise: 0.1 })),
    patch([0, 0.81, 0.38], [0.05, 0.045], INK, {
      rise: 0.1,
      rings: [
        [1, INK],
        [0.62, '#F0739A', 0.3],
      ],
    }),
    ...(
      [
        [0.86, 1.16, -0.1],
        [0.98, 0.9, -0.12],
        [0.84, 0.68, -0.12],
      ] as const
    ).map((tip, i) =>
      both(
        plume([0.3, 0.76, 0], tip, 0.24 - i * 0.02, CLOUD, {
          bone: 'WingL',
          face: [0, 0.2, 1],
          bands: [CLOUD, CLOUD, TEAL],
        }),
      ),
    ),
    plume([0.28, 0.5, 0.16], [0.48, 0.58, 0.3], 0.14, LEAF, { bone: 'Whirl', face: [0, 0.6, 1], thick: 0.2 }),
    plume([-0.2, 0.34, 0.1], [-0.4, 0.3, 0.22], 0.13, LEAF, { bone: 'Whirl', face: [0, 0.6, 1], thick: 0.2 }),
    ...[0, 1, 2, 3, 4].map(k => {
      // Five petals, 72 degrees apart. There is no half step here, so the first petal points
      // straight up.
      const angle = (k / 5) * 2 * Math.PI;
      // Cosine drives both y and z, which tilts the flower: the top petal is at y 1.26, z 0.245,
      // and the lowest two are at about y 1.17, z 0.164. Without as const the array would widen to
      // number[] and lose its fixed length of three.
      const at = [
        -0.27 + 0.07 * Math.sin(angle),
        1.21 + 0.05 * Math.cos(angle),
        0.2 + 0.045 * Math.cos(angle),
      ] as const;
      // Petals are thinner in z, 0.03 against 0.045, so they lie flat around the yellow centre.
      return bead(at, [0.045, 0.045, 0.03], BLOSSOM, { sides: 6 });
    }),
    bead([-0.28, 1.22, 0.225], [0.035, 0.035, 0.03], '#FFE27A', { sides: 6 }),
  ],
};

/**
 * The keys are the names by which other code finds a creature; the constants' own names do not
 * leave the module.
 */
export const CREATURES: Record<string, Creature> = { F_Dragon: hatchling, F_Demon: imp, F_Hywirl: whirlwind };

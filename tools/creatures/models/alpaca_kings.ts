import type { Creature } from '../creature';
import type { Point } from '../geometry';
import { crown, horn } from '../grown';
import { both, eye, lathe, line, patch } from '../parts';
import { hovering } from '../plans/hovering';
import { ball, limb, pair, type Shape } from '../shapes';

const GOLD = '#FFC93C';
const INK = '#4A2E3A';

/** Woolly bumps around the body. */
const wool = (color: string, high: number, far: number, size: number, many: number, first = 0): Shape[] =>
  Array.from({ length: many }, (_, k) => {
    const angle = first + (k / many) * 2 * Math.PI;
    return ball([Math.sin(angle) * far, high, Math.cos(angle) * far], size, color, 'Body', { blend: 0.03 });
  });

const smile = (at: Point) =>
  both(
    line(
      [at, [at[0] + 0.045, at[1] - 0.025, at[2]], [at[0] + 0.085, at[1] + 0.005, at[2] - 0.03]],
      0.01,
      INK,
      { steps: 3 },
    ),
  );

const FLEECE = '#FFF4E0';
const HONEY = '#F3BE7C';
const MUZZLE = '#FFE8C8';
const HOOF = '#8A5340';

/** A king as light as a cloud. */
const alpaking: Creature = {
  height: 1.5,
  plan: hovering({
    body: [0, 0.42, 0],
    head: [0, 0.86, 0.04],
    eyes: [0, 1.14, 0.28],
    wing: [0.24, 0.5, 0.2],
    beat: { reach: 0.3, often: 1 },
    dangling: [
      { name: 'Ears', at: [0, 1.3, 0], parent: 'Head', sway: [0.14, 0, 0.05], late: 0.15 },
      { name: 'Tail', at: [0, 0.24, -0.06], parent: 'Body', sway: [0.2, 0, 0.16], late: 0.25 },
    ],
  }),
  shapes: [
    ball([0, 0.42, 0], [0.33, 0.24, 0.32], FLEECE, 'Body'),
    ...wool(FLEECE, 0.5, 0.25, 0.17, 6, 0.5),
    ...wool(FLEECE, 0.32, 0.21, 0.16, 6),
    limb([0, 0.24, -0.02], 0.18, [0, 0.06, -0.2], 0.06, FLEECE, ['Body', 'Tail']),
    // A long soft neck.
    limb([0, 0.6, 0], 0.21, [0, 0.95, 0.03], 0.19, FLEECE, ['Body', 'Head'], { blend: 0.03 }),
    ball([0, 1.12, 0.06], [0.27, 0.25, 0.24], HONEY, 'Head', { blend: 0.03 }),
    ball([0, 1.0, 0.29], [0.16, 0.125, 0.15], MUZZLE, 'Head', { blend: 0.04 }),
    ...pair(ball([0.13, 1.3, 0.08], 0.145, FLEECE, 'Head', { blend: 0.03 })),
    ball([0, 1.31, 0.16], 0.13, FLEECE, 'Head', { blend: 0.03 }),
    ball([0, 1.2, -0.1], [0.25, 0.25, 0.19], FLEECE, 'Head', { blend: 0.03 }),
    ...pair(
      limb([0.23, 1.3, -0.02], 0.065, [0.33, 1.6, -0.02], 0.04, HONEY, ['Head', 'Ears'], { blend: 0.03 }),
    ),
    ...pair(
      limb([0.24, 0.46, 0.24], 0.09, [0.29, 0.34, 0.44], 0.08, FLEECE, ['Body', 'WingL'], { blend: 0.02 }),
    ),
    ...pair(ball([0.3, 0.32, 0.48], [0.075, 0.075, 0.07], HOOF, 'WingL', { blend: 0.01 })),
  ],
  parts: [
    crown([0.02, 1.39, 0.07], 0.16, GOLD, { lean: 0.08 }),
    both(eye([0.145, 1.14, 0.28], 0.088, { iris: '#8A4B2A' })),
    patch([0, 1.05, 0.43], [0.045, 0.03], INK, { rise: 0.4, ahead: 0.5, sides: 8 }),
    smile([0, 0.975, 0.43]),
    both(patch([0.2, 1.03, 0.25], [0.04, 0.028], '#FF9F9A', { rise: 0.1, sides: 8 })),
  ],
};

// In flames only light and dark are left: face, wool and crown are light, mane and cape dark.
const SPUN = '#FFD98F';
const SUGAR = '#FFEBC2';
const FACE = '#FFF3DF';
const MANE = '#B4552A';
const ROBE = '#8C2432';
const BRIGHT_GOLD = '#FFEC94';

/** The grand one, spun like candy, with a lollipop for a sceptre. */
const alpakingEvolved: Creature = {
  height: 1.8,
  plan: hovering({
    body: [0, 0.55, 0],
    head: [0, 1.14, 0.06],
    eyes: [0, 1.44, 0.32],
    wing: [0.3, 0.74, 0.2],
    beat: { reach: 0.25, often: 1 },
    dangling: [
      { name: 'Ears', at: [0, 1.6, 0], parent: 'Head', sway: [0.14, 0, 0.05], late: 0.15 },
      { name: 'Tail', at: [0, 0.3, -0.04], parent: 'Body', sway: [0.16, 0, 0.16], late: 0.25 },
    ],
  }),
  shapes: [
    ball([0, 0.55, 0], [0.36, 0.34, 0.34], SPUN, 'Body'),
    ...wool(SPUN, 0.7, 0.27, 0.19, 6, 0.5),
    ...wool(SPUN, 0.46, 0.27, 0.19, 6),
    ...wool(SUGAR, 0.25, 0.16, 0.16, 5, 0.6),
    limb([0, 0.2, -0.03], 0.13, [0, 0.05, -0.2], 0.05, SUGAR, ['Body', 'Tail']),
    // A robe behind, a ruff over it.
    limb([0, 0.82, -0.25], 0.26, [0, 0.4, -0.44], 0.36, ROBE, ['Body', 'Tail'], { flat: 0.3, blend: 0.02 }),
    ...wool(FACE, 0.92, 0.19, 0.14, 7),
    limb([0, 0.9, 0], 0.19, [0, 1.24, 0.04], 0.175, SPUN, ['Body', 'Head'], { blend: 0.02 }),
    ball([0, 1.42, 0.08], [0.28, 0.26, 0.25], FACE, 'Head', { blend: 0.03 }),
    ball([0, 1.29, 0.32], [0.165, 0.13, 0.16], '#FFFAF0', 'Head', { blend: 0.04 }),
    ...pair(ball([0.14, 1.61, 0.08], 0.15, MANE, 'Head', { blend: 0.03 })),
    ball([0, 1.62, 0.17], 0.13, MANE, 'Head', { blend: 0.03 }),
    ball([0, 1.49, -0.1], [0.27, 0.25, 0.2], MANE, 'Head', { blend: 0.03 }),
    ...pair(
      limb([0.25, 1.6, -0.02], 0.07, [0.4, 1.92, -0.02], 0.045, FACE, ['Head', 'Ears'], { blend: 0.03 }),
    ),
    ...pair(
      limb([0.3, 0.74, 0.22], 0.1, [0.42, 0.62, 0.44], 0.085, SPUN, ['Body', 'WingL'], { blend: 0.02 }),
    ),
    ...pair(ball([0.43, 0.6, 0.47], 0.085, FACE, 'WingL', { blend: 0.01 })),
  ],
  parts: [
    crown([0, 1.7, 0.05], 0.21, BRIGHT_GOLD, { points: 6, gem: ROBE }),
    both(eye([0.15, 1.44, 0.31], 0.105, { iris: '#E08A3C' })),
    patch([0, 1.34, 0.47], [0.045, 0.03], INK, { rise: 0.4, ahead: 0.5, sides: 8 }),
    smile([0, 1.265, 0.47]),
    horn(
      [
        [[0.46, 0.36, 0.54], 0.022],
        [[0.5, 0.96, 0.54], 0.022],
      ],
      FACE,
      { bone: 'WingL', sides: 4 },
    ),
    // Rings of sugar on both sides.
    lathe(
      [0.51, 1.06, 0.54],
      [
        [0, -0.07],
        [0.08, -0.06],
        [0.13, -0.045],
        [0.17, 0],
        [0.13, 0.045],
        [0.08, 0.06],
        [0, 0.07],
      ],
      ROBE,
      { bone: 'WingL', turn: [Math.PI / 2, 0, 0], sides: 8, bands: [ROBE, FACE, ROBE, ROBE, FACE, ROBE] },
    ),
  ],
};

export const CREATURES: Record<string, Creature> = {
  F_Alpaking: alpaking,
  F_Alpaking_Evolved: alpakingEvolved,
};

/*
 * A small stone goblin and his larger, crowned form are built here from the same means: stacked
 * stones for a body, a green head, and a golden key from a shared helper. Neither has legs, so
 * both use the hovering plan, and their arms are its wings. The key hangs on the left wing's bone
 * and therefore swings with the arm that holds it. The larger one's crystals are computed from the
 * list of colours, whose order decides where each stands.
 */
import type { Creature } from '../creature';
import type { Point } from '../geometry';
import { crown, horn } from '../grown';
import { both, eye, lathe, line, type Part, patch } from '../parts';
import { hovering } from '../plans/hovering';
import { ball, limb, pair } from '../shapes';

/**
 * The ear marks name this colour in `over`, so head, ears and marks must share it.
 */
const GREEN = '#9CCF45';
const EAR = '#FFB38A';
const HAIR = '#FF7A3D';
/**
 * Alternates with DARK down the body, so that neighbouring stones stay distinct where they touch.
 */
const STONE = '#8D97C9';
const DARK = '#626BA6';
const GOLD = '#FFC93C';
const TOOTH = '#FFF8E6';
const INK = '#2E3050';

/** The golden key to all treasures, upright in the left fist at `fist`, with its ring above. */
const key = ([x, y, z]: Point, size: number): Part[] => {
  // Points are given in units of `size` relative to the fist, in a flat plane at its z. That plane
  // lies 0.005 before the front of the stone hand, for instance 0.365 against 0.23 + 0.13 = 0.36.
  const rod = (from: readonly [number, number], to: readonly [number, number]) =>
    horn(
      [from, to].map(([u, v]) => [[x + u * size, y + v * size, z], 0.14 * size] as const),
      GOLD,
      { bone: 'WingL', sides: 4 },
    );
  // The outline ends on its first point, which closes the ring's inner wall, and the quarter turn
  // makes the hole face forwards.
  const ring = lathe(
    [x, y + 0.75 * size, z],
    [
      [0.5 * size, -0.13 * size],
      [0.5 * size, 0.13 * size],
      [0.22 * size, 0.13 * size],
      [0.22 * size, -0.13 * size],
      [0.5 * size, -0.13 * size],
    ],
    GOLD,
    { bone: 'WingL', turn: [Math.PI / 2, 0, 0], sides: 8 },
  );
  // The shaft starts at 0.3, just inside the ring, whose lower edge is at 0.75 - 0.5 = 0.25. It
  // ends 2.35 sizes below the fist, so the fist must be higher than that to keep the key above the
  // ground: 0.5 - 2.35 * 0.2 = 0.03 for the small goblin.
  return [ring, rod([0, 0.3], [0, -2.35]), rod([0, -2.2], [0.55, -2.2]), rod([0, -1.7], [0.45, -1.7])];
};

/** A goblin boy who grew out of a stone. */
const goleling: Creature = {
  height: 1.4,
  plan: hovering({
    body: [0, 0.42, 0],
    head: [0, 0.62, 0.02],
    eyes: [0, 0.92, 0.34],
    wing: [0.3, 0.5, 0.06],
    beat: { reach: 0.3, often: 1 },
    dangling: [
      { name: 'EarL', at: [0.34, 0.98, 0], parent: 'Head', sway: [0, 0.1, 0.16], late: 0.15 },
      { name: 'EarR', at: [-0.34, 0.98, 0], parent: 'Head', sway: [0, -0.1, -0.16], late: 0.15 },
    ],
  }),
  shapes: [
    ball([0, 0.95, 0.01], [0.38, 0.29, 0.33], GREEN, 'Head'),
    ball([0, 0.81, 0.06], [0.39, 0.2, 0.3], GREEN, 'Head', { blend: 0.08 }),
    ...pair(limb([0.34, 1.0, 0], 0.15, [0.68, 1.32, -0.04], 0.03, GREEN, ['Head', 'EarL'], { flat: 0.45 })),
    // Stones that narrow downwards.
    ball([0, 0.47, 0], [0.31, 0.2, 0.28], STONE, 'Body', { blend: 0.02 }),
    ball([0.02, 0.24, -0.01], [0.22, 0.15, 0.2], DARK, 'Body', { blend: 0.02 }),
    ball([0, 0.09, 0], [0.12, 0.09, 0.12], STONE, 'Body', { blend: 0.02 }),
    ...pair(
      limb([0.28, 0.5, 0.06], 0.09, [0.46, 0.42, 0.18], 0.08, GREEN, ['Body', 'WingL'], { blend: 0.03 }),
    ),
    ...pair(ball([0.53, 0.38, 0.23], [0.13, 0.12, 0.13], STONE, 'WingL', { blend: 0.02 })),
  ],
  marks: pair(limb([0.41, 1.06, 0.1], 0.075, [0.58, 1.22, 0.07], 0.035, EAR, 'Head')).map(shape => ({
    shape,
    over: GREEN,
  })),
  parts: [
    ...(
      [
        [0.08, 0.3, 0.11],
        [-0.03, 0.36, 0.12],
        [-0.15, 0.26, 0.1],
      ] as const
    ).map(([z, long, r]) =>
      horn(
        [
          [[0, 1.17, z], r],
          [[0.02, 1.2 + long * 0.5, z - 0.02], r * 0.8],
          [[0, 1.2 + long, z - 0.14], 0],
        ],
        HAIR,
      ),
    ),
    both(eye([0.16, 0.93, 0.34], 0.105, { iris: '#F08A24' })),
    patch([0, 0.83, 0.38], [0.06, 0.055], '#7DB336', { rise: 1, ahead: 0.5, sides: 8 }),
    line(
      [
        [-0.2, 0.76, 0.32],
        [0, 0.7, 0.36],
        [0.2, 0.76, 0.32],
      ],
      0.014,
      INK,
      { steps: 6 },
    ),
    horn(
      [
        [[0.1, 0.7, 0.355], 0.035],
        [[0.11, 0.8, 0.4], 0],
      ],
      TOOTH,
    ),
    ...key([0.56, 0.5, 0.365], 0.2),
  ],
};

/**
 * Plays the part that GREEN has for the smaller goblin, including the `over` of the ear marks.
 */
const MOSS = '#86C043';
/**
 * Exactly six are expected, three for each shoulder; a seventh would land on the fourth's place.
 * The first colour is also the crown's gem and the second the eyes' iris.
 */
const RAINBOW = ['#FF5D6C', '#FF9F3F', '#FFD84D', '#5FD068', '#4DB5FF', '#A678F0'];

/** The goblin king in his mountain: crystals of all colours grow on its shoulders. */
const golelingEvolved: Creature = {
  height: 1.8,
  plan: hovering({
    body: [0, 0.6, 0],
    head: [0, 0.96, 0.08],
    eyes: [0, 1.26, 0.38],
    wing: [0.5, 0.86, 0],
    beat: { reach: 0.2, often: 1 },
  }),
  shapes: [
    ball([0, 0.8, -0.02], [0.48, 0.28, 0.36], STONE, 'Body'),
    ball([0, 0.46, 0], [0.34, 0.2, 0.3], DARK, 'Body', { blend: 0.02 }),
    ball([0.02, 0.24, 0], [0.23, 0.14, 0.21], STONE, 'Body', { blend: 0.02 }),
    ball([0, 0.08, 0], [0.12, 0.08, 0.12], DARK, 'Body', { blend: 0.02 }),
    ball([0, 1.3, 0.06], [0.36, 0.27, 0.31], MOSS, 'Head', { blend: 0.02 }),
    ball([0, 1.16, 0.11], [0.38, 0.19, 0.29], MOSS, 'Head', { blend: 0.06 }),
    ...pair(limb([0.3, 1.34, 0.04], 0.13, [0.6, 1.6, 0.0], 0.03, MOSS, 'Head', { flat: 0.45 })),
    ...pair(ball([0.54, 0.92, -0.04], [0.2, 0.18, 0.2], STONE, 'Body', { blend: 0.02 })),
    ...pair(limb([0.57, 0.86, 0], 0.12, [0.72, 0.62, 0.08], 0.11, DARK, ['Body', 'WingL'], { blend: 0.02 })),
    ...pair(ball([0.74, 0.48, 0.14], [0.2, 0.19, 0.2], STONE, 'WingL', { blend: 0.02 })),
  ],
  marks: pair(limb([0.38, 1.4, 0.12], 0.065, [0.51, 1.52, 0.09], 0.03, EAR, 'Head')).map(shape => ({
    shape,
    over: MOSS,
  })),
  parts: [
    ...RAINBOW.map((color, k) => {
      // The first three colours go to the right shoulder, at negative x, the others to the left.
      const side = k < 3 ? -1 : 1;
      // The middle one of three stands highest.
      const lean = (k % 3) - 1;
      // A lean of 0 counts as false, which picks out the middle crystal.
      const long = lean ? 0.3 : 0.46;
      // Here `far` is the height above the root, and x and z drift in proportion to it. On the
      // left, the inner crystal runs from x 0.52 to 0.46 and the outer from 0.64 to 0.88, so the
      // three spread like a fan; the right side mirrors this. The roots at height 1.0 lie inside
      // the shoulder stone, which reaches 1.1.
      const at = (far: number): Point => [
        side * 0.58 + (lean * 0.5 + side * 0.3) * far + lean * 0.06,
        1.0 + far,
        -0.06 - 0.3 * far + (lean ? 0.05 : -0.05),
      ];
      // Each crystal swells up to 0.65 of its length before it tapers. It belongs to the body, as
      // the shoulder stones do, so it stays put when the arms move.
      return horn(
        [
          [at(0), 0.075],
          [at(long * 0.65), 0.1],
          [at(long), 0],
        ],
        color,
        { bone: 'Body' },
      );
    }),
    crown([0, 1.52, 0.03], 0.2, GOLD, { gem: RAINBOW[0]! }),
    both(eye([0.15, 1.27, 0.37], 0.1, { iris: RAINBOW[1]! })),
    patch([0, 1.17, 0.4], [0.065, 0.055], '#6FA535', { rise: 1, ahead: 0.5, sides: 8 }),
    line(
      [
        [-0.2, 1.1, 0.34],
        [0, 1.04, 0.38],
        [0.2, 1.1, 0.34],
      ],
      0.014,
      INK,
      { steps: 6 },
    ),
    both(
      horn(
        [
          [[0.1, 1.045, 0.375], 0.035],
          [[0.12, 1.14, 0.42], 0],
        ],
        TOOTH,
      ),
    ),
    ...key([0.76, 0.64, 0.345], 0.25),
  ],
};

/**
 * Both forms are separate entries, and nothing here links one to the other.
 */
export const CREATURES: Record<string, Creature> = {
  F_Goleling: goleling,
  F_Goleling_Evolved: golelingEvolved,
};

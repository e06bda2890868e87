/*
 * Describes a husky, a shiba and a wolf as plain data and exports them by key. All three use
 * `fourLegged`, and each pair of leg constants feeds the plan, the legs and the paws, so feet and
 * skeleton move together. Tails are chains whose first link belongs to the body and whose later
 * links belong to a dangling bone, which keeps the root attached while the rest swings. Marks then
 * add lighter or darker fur, and parts supply eyes, nose and mouth.
 */
import type { Creature } from '../creature';
import { legs, paws } from '../legs';
import { bead, both, eye, line, patch, spike } from '../parts';
import { fourLegged } from '../plans/four_legged';
import { ball, chain, limb, pair } from '../shapes';
import { painted } from '../skin';

/**
 * On the husky this is both a shape colour, for cheeks, muzzle, legs and paws, and a mark colour
 * over SLATE. The two face marks reach to within 0.015 of the middle before their tilt (0.18 -
 * 0.165), and that tilt is what opens the wedge between them.
 */
const WHITE = '#FFFDFA';
const INK = '#33283F';
/**
 * Lines the ears of all three animals. Each lining is a thin limb set slightly in front of the
 * ear, for instance z 0.32 against 0.24 at the base of the husky's, so it colours the front of the
 * ear.
 */
const INNER_EAR = '#FFC0BE';

/**
 * The husky's coat, also given to `painted` as the colour to cover. Its two eyes are written out
 * one by one instead of through `both`, because their irises differ.
 */
const SLATE = '#5F74A6';
/**
 * Hip and foot share x and z, so the front legs stand upright. `as const` keeps both positions
 * tuples of three numbers.
 */
const HUSKY_FRONT = { hip: [0.14, 0.4, 0.12], foot: [0.14, 0.08, 0.12] } as const;
/**
 * The tail is not tied to this constant: its bone starts at z -0.42, behind the hip at -0.3. If
 * the rump is lengthened, the 'Tail' entry and the chain must be moved as well.
 */
const HUSKY_HIND = { hip: [0.15, 0.4, -0.3], foot: [0.15, 0.08, -0.31] } as const;

/** One eye of ice, one of amber, and always out of breath for joy. */
const husky: Creature = {
  height: 1.4,
  plan: fourLegged({
    body: [0, 0.5, -0.1],
    neck: [0, 0.6, 0.14],
    head: [0, 0.7, 0.22],
    eyes: [0, 0.92, 0.5],
    front: HUSKY_FRONT,
    hind: HUSKY_HIND,
    stride: 0.48,
    dangling: [
      { name: 'Tail', at: [0, 0.62, -0.42], parent: 'Body', sway: [0, 0.12, 0.35] },
      { name: 'Ears', at: [0, 1.1, 0.24], parent: 'Head', sway: [0.09, 0, 0], late: 0.2 },
      { name: 'Tongue', at: [0, 0.74, 0.66], parent: 'Head', sway: [0.12, 0, 0.1], late: 0.1 },
    ],
  }),
  shapes: [
    ball([0, 0.48, -0.12], [0.22, 0.2, 0.34], SLATE, 'Body'),
    ball([0, 0.52, 0.1], [0.23, 0.24, 0.2], SLATE, 'Body', { blend: 0.08 }),
    ball([0, 0.92, 0.26], [0.34, 0.28, 0.28], SLATE, 'Head'),
    ...pair(limb([0.2, 0.82, 0.3], 0.15, [0.4, 0.72, 0.24], 0.03, WHITE, 'Head', { blend: 0.08 })),
    limb([0, 0.83, 0.46], 0.145, [0, 0.81, 0.66], 0.09, WHITE, 'Head', { blend: 0.08 }),
    ...pair(
      limb([0.2, 1.08, 0.24], 0.125, [0.28, 1.36, 0.22], 0.03, SLATE, ['Head', 'Ears'], {
        flat: 0.5,
        blend: 0.04,
      }),
    ),
    ...legs('Front', HUSKY_FRONT, 0.11, 0.085, WHITE),
    ...legs('Hind', HUSKY_HIND, 0.15, 0.085, WHITE),
    ...paws('Front', HUSKY_FRONT, 0.1, WHITE),
    ...paws('Hind', HUSKY_HIND, 0.1, WHITE),
    // The tail rolls over the back.
    ...chain(
      [
        [[0, 0.58, -0.4], 0.08, 'Body'],
        [[0, 0.78, -0.6], 0.12, 'Tail'],
        [[0, 0.99, -0.55], 0.125, 'Tail'],
        [[0, 1.03, -0.34], 0.04, 'Tail'],
      ],
      SLATE,
      { blend: 0.04 },
    ),
  ],
  marks: painted(
    [
      ball([0, 0.46, 0.3], [0.2, 0.28, 0.2], WHITE, 'Body'),
      ball([0, 0.27, -0.1], [0.3, 0.12, 0.42], WHITE, 'Body'),
      // The mask leaves a dark wedge on the forehead.
      ...pair(ball([0.18, 0.88, 0.5], [0.165, 0.23, 0.2], WHITE, 'Head', { turn: [0, 0, 0.25] })),
      ...pair(limb([0.22, 1.13, 0.32], 0.06, [0.265, 1.28, 0.28], 0.025, INNER_EAR, 'Head')),
      ball([0, 1.08, -0.33], [0.2, 0.16, 0.14], WHITE, 'Tail'),
    ],
    SLATE,
  ),
  parts: [
    eye([0.155, 0.92, 0.53], 0.1, { iris: '#43B4F0' }),
    eye([-0.155, 0.92, 0.53], 0.1, { iris: '#C9772E' }),
    patch([0, 0.87, 0.74], [0.06, 0.046], INK, { rise: 0.8, ahead: 0.6, sides: 8 }),
    both(
      line(
        [
          [0, 0.775, 0.74],
          [0.06, 0.745, 0.69],
          [0.12, 0.78, 0.6],
        ],
        0.012,
        INK,
        { steps: 6 },
      ),
    ),
    bead([0, 0.715, 0.725], [0.05, 0.075, 0.022], '#FF7F93', {
      bone: 'Tongue',
      turn: [-0.25, 0, 0],
      sides: 8,
    }),
  ],
};

/**
 * The tail chain drifts sideways, from x 0 to 0.1, as it curls forwards. Without that drift the
 * last link, back at y 0.74, would lie in the same plane as the second one at the same height.
 */
const TOAST = '#F5A94A';
/**
 * Used as a mark over TOAST on chest, belly, cheeks and tail, as a shape for muzzle and paws, and
 * as small rolled patches for the brows.
 */
const BUN = '#FFF3DC';
/**
 * The scarf is built from two shapes, a tilted flat ball and a tapering end, so it stands out from
 * the body. Their blends of 0.01 and 0.02 are smaller than the head's 0.04 to 0.07, which keeps
 * the cloth distinct from the fur.
 */
const LEAF = '#3FAE7A';
/**
 * The shortest legs of the three, 0.25 from hip to foot against 0.32 and 0.38. `stride` goes down
 * with them, 0.4 against 0.48 and 0.56, so adjust it if the leg length changes.
 */
const SHIBA_FRONT = { hip: [0.14, 0.32, 0.1], foot: [0.14, 0.07, 0.1] } as const;
const SHIBA_HIND = { hip: [0.15, 0.32, -0.22], foot: [0.15, 0.07, -0.23] } as const;

/** Round as a bun, with a scarf for market days. */
const shiba: Creature = {
  height: 1.3,
  plan: fourLegged({
    body: [0, 0.4, -0.06],
    neck: [0, 0.52, 0.1],
    head: [0, 0.6, 0.16],
    eyes: [0, 0.84, 0.46],
    front: SHIBA_FRONT,
    hind: SHIBA_HIND,
    stride: 0.4,
    dangling: [
      { name: 'Tail', at: [0, 0.56, -0.32], parent: 'Body', sway: [0, 0.1, 0.3] },
      { name: 'Ears', at: [0, 1.08, 0.18], parent: 'Head', sway: [0.09, 0, 0], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.4, -0.06], [0.26, 0.235, 0.32], TOAST, 'Body'),
    ball([0, 0.83, 0.2], [0.37, 0.3, 0.3], TOAST, 'Head', { blend: 0.04 }),
    ...pair(ball([0.22, 0.73, 0.3], [0.19, 0.16, 0.17], TOAST, 'Head', { blend: 0.06 })),
    limb([0, 0.75, 0.44], 0.12, [0, 0.74, 0.55], 0.085, BUN, 'Head', { blend: 0.07 }),
    ...pair(
      limb([0.23, 1.02, 0.18], 0.115, [0.32, 1.25, 0.17], 0.035, TOAST, ['Head', 'Ears'], {
        flat: 0.5,
        blend: 0.04,
      }),
    ),
    ...legs('Front', SHIBA_FRONT, 0.1, 0.08, TOAST),
    ...legs('Hind', SHIBA_HIND, 0.14, 0.08, TOAST),
    ...paws('Front', SHIBA_FRONT, 0.09, BUN),
    ...paws('Hind', SHIBA_HIND, 0.09, BUN),
    // A curl like a bun.
    ...chain(
      [
        [[0, 0.54, -0.32], 0.08, 'Body'],
        [[0.03, 0.74, -0.47], 0.11, 'Tail'],
        [[0.06, 0.87, -0.34], 0.11, 'Tail'],
        [[0.1, 0.74, -0.26], 0.07, 'Tail'],
      ],
      TOAST,
      { blend: 0.03 },
    ),
    ball([0, 0.55, 0.14], [0.25, 0.09, 0.22], LEAF, 'Body', { turn: [0.35, 0, 0], blend: 0.01 }),
    limb([0, 0.5, 0.32], 0.09, [0, 0.32, 0.32], 0.025, LEAF, 'Body', { blend: 0.02, flat: 0.6 }),
  ],
  marks: painted(
    [
      ball([0, 0.34, 0.28], [0.14, 0.17, 0.14], BUN, 'Body'),
      ball([0, 0.14, -0.05], [0.09, 0.1, 0.28], BUN, 'Body'),
      ...pair(ball([0.23, 0.69, 0.44], [0.2, 0.15, 0.25], BUN, 'Head')),
      ...pair(limb([0.245, 1.05, 0.26], 0.055, [0.3, 1.18, 0.22], 0.025, INNER_EAR, 'Head')),
      ball([0.1, 0.76, -0.24], [0.1, 0.13, 0.1], BUN, 'Tail'),
    ],
    TOAST,
  ),
  parts: [
    both(eye([0.165, 0.85, 0.48], 0.092, { iris: '#7A3F2A' })),
    both(patch([0.13, 1.01, 0.43], [0.042, 0.028], BUN, { rise: 0.1, sides: 8, roll: 0.3 })),
    both(patch([0.32, 0.73, 0.42], [0.055, 0.038], '#FFAB9A', { rise: 0.1, sides: 8 })),
    patch([0, 0.79, 0.63], [0.048, 0.036], INK, { rise: 0.8, ahead: 0.6, sides: 8 }),
    both(
      line(
        [
          [0, 0.72, 0.635],
          [0.05, 0.69, 0.6],
          [0.1, 0.73, 0.54],
        ],
        0.011,
        INK,
        { steps: 6 },
      ),
    ),
  ],
};

/**
 * Main colour of the wolf, and also the inner disc of the moon mark, so the disc keeps matching
 * the forehead. The wolf's `painted` call passes no base colour, unlike the husky's and the
 * shiba's.
 */
const SNOW = '#FBFAFF';
/**
 * Appears both as shapes, the crest along the back and the paws, and as marks on the crown, ear
 * tips and tail tip. The brows are lines in the same shade.
 */
const MIST = '#C4C6E6';
/**
 * The crescent is a full disc with a smaller one in SNOW on top, 0.74 of its size and shifted by
 * 0.24. On one side 0.74 + 0.24 = 0.98 leaves almost no rim, on the other 1 - 0.5 leaves half the
 * radius. A larger shift would push the inner disc over the edge.
 */
const MOON = '#FFD56B';
const WOLF_FRONT = { hip: [0.14, 0.46, 0.14], foot: [0.14, 0.08, 0.14] } as const;
/**
 * The hind foot is 0.02 behind its hip, a slight backward lean. The tail begins further back at z
 * -0.46 and has two bones, with 'TailEnd' hanging from 'Tail', so the tip adds its own later swing
 * to that of the root.
 */
const WOLF_HIND = { hip: [0.14, 0.46, -0.34], foot: [0.14, 0.08, -0.36] } as const;

/** Wears the moon on its forehead. Nearly white, so that the world can tint it. */
const wolf: Creature = {
  height: 1.5,
  triangles: 840,
  plan: fourLegged({
    body: [0, 0.56, -0.1],
    neck: [0, 0.68, 0.16],
    head: [0, 0.82, 0.3],
    eyes: [0, 0.98, 0.58],
    front: WOLF_FRONT,
    hind: WOLF_HIND,
    stride: 0.56,
    dangling: [
      { name: 'Tail', at: [0, 0.62, -0.46], parent: 'Body', sway: [0.06, 0.2, 0] },
      { name: 'TailEnd', at: [0, 0.56, -0.74], parent: 'Tail', sway: [0.08, 0.25, 0], late: 0.2 },
      { name: 'Ears', at: [0, 1.18, 0.3], parent: 'Head', sway: [0.09, 0, 0], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.54, -0.18], [0.18, 0.18, 0.34], SNOW, 'Body'),
    // The ruff stands off in points.
    ball([0, 0.62, 0.1], [0.25, 0.27, 0.22], SNOW, 'Body', { blend: 0.1 }),
    ...pair(limb([0.12, 0.72, 0.1], 0.17, [0.36, 0.5, 0.02], 0.025, SNOW, 'Body', { blend: 0.03 })),
    limb([0, 0.62, 0.24], 0.17, [0, 0.36, 0.36], 0.03, SNOW, 'Body', { blend: 0.03 }),
    limb([0, 0.84, 0.1], 0.16, [0, 0.84, -0.2], 0.03, MIST, 'Body', { blend: 0.03 }),
    ball([0, 0.98, 0.34], [0.31, 0.26, 0.27], SNOW, 'Head', { blend: 0.05 }),
    ...pair(limb([0.18, 0.9, 0.32], 0.14, [0.44, 0.84, 0.2], 0.025, SNOW, 'Head', { blend: 0.05 })),
    ...pair(limb([0.16, 0.84, 0.32], 0.12, [0.33, 0.68, 0.24], 0.025, SNOW, 'Head', { blend: 0.03 })),
    limb([0, 0.9, 0.52], 0.155, [0, 0.86, 0.79], 0.09, SNOW, 'Head', { blend: 0.09 }),
    ...pair(
      limb([0.18, 1.13, 0.3], 0.125, [0.27, 1.47, 0.27], 0.022, SNOW, ['Head', 'Ears'], {
        flat: 0.5,
        blend: 0.04,
      }),
    ),
    ...legs('Front', WOLF_FRONT, 0.11, 0.075, SNOW),
    ...legs('Hind', WOLF_HIND, 0.16, 0.075, SNOW),
    ...paws('Front', WOLF_FRONT, 0.092, MIST),
    ...paws('Hind', WOLF_HIND, 0.092, MIST),
    ...chain(
      [
        [[0, 0.62, -0.44], 0.07, 'Body'],
        [[0, 0.6, -0.7], 0.16, 'Tail'],
        [[0, 0.48, -0.92], 0.15, 'TailEnd'],
        [[0, 0.42, -1.2], 0.025, 'TailEnd'],
      ],
      SNOW,
      { blend: 0.06 },
    ),
  ],
  marks: painted([
    ball([0, 0.82, -0.2], [0.15, 0.2, 0.4], MIST, 'Body'),
    ball([0, 1.24, 0.3], [0.24, 0.14, 0.3], MIST, 'Head'),
    ...pair(ball([0.28, 1.5, 0.27], [0.2, 0.22, 0.2], MIST, 'Head')),
    ball([0, 0.42, -1.16], [0.2, 0.2, 0.2], MIST, 'Tail'),
    ...pair(limb([0.2, 1.18, 0.39], 0.06, [0.245, 1.34, 0.34], 0.022, INNER_EAR, 'Head')),
  ]),
  parts: [
    both(eye([0.15, 0.98, 0.59], 0.1, { iris: '#F0B429', roll: 0.12 })),
    // A crescent.
    patch([0, 1.15, 0.56], 0.068, MOON, {
      rise: 0.05,
      roll: 1,
      rings: [
        [1, MOON],
        [0.74, SNOW, -0.24],
      ],
    }),
    both(
      line(
        [
          [0.075, 1.095, 0.575],
          [0.15, 1.135, 0.55],
          [0.23, 1.135, 0.49],
        ],
        0.02,
        MIST,
        { steps: 4 },
      ),
    ),
    patch([0, 0.92, 0.88], [0.06, 0.04], INK, { rise: 0.8, ahead: 0.6, sides: 8 }),
    both(
      line(
        [
          [0, 0.825, 0.845],
          [0.06, 0.805, 0.79],
          [0.11, 0.84, 0.68],
        ],
        0.011,
        INK,
        { steps: 6 },
      ),
    ),
    both(spike([0.065, 0.81, 0.775], 0.018, 0.05, '#FFFFFF', { way: [0, -1, 0.1], sides: 4 })),
  ],
};

/**
 * Each key must stay unique, as a repeated one in an object literal is a compile error. The
 * shiba's key is longer than its constant name, so search for both when tracing its use.
 */
export const CREATURES: Record<string, Creature> = { A_Husky: husky, A_ShibaInu: shiba, A_Wolf: wolf };

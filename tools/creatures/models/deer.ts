/*
 * Describes a fawn and a stag as plain data, computed at load and exported by key. Each has a
 * four-legged plan, a list of body shapes, marks painted over the coat colour, and parts for the
 * face, antlers and hooves. The leg constants are shared by plan, legs and hooves, but thighs, leg
 * markings and antler branches repeat nearby coordinates by hand and need moving along with them.
 * Small extras, the fawn's flower and the stag's bird, are placed on the negative x side without
 * mirroring.
 */
import type { Creature } from '../creature';
import { hooves, legs } from '../legs';
import { bead, both, eye, line, patch, rod } from '../parts';
import { fourLegged } from '../plans/four_legged';
import { ball, limb, pair } from '../shapes';
import { painted } from '../skin';

/**
 * On the fawn this appears as marks over CARAMEL and as dots on the back. On the stag it also
 * colours real shapes, the ruff and the tail, so those have volume of their own and need no base
 * colour to cover.
 */
const CREAM = '#FFF4E0';
const INK = '#4A2A3A';
const BLUSH = '#FFB3A0';

/**
 * Colours the fawn's shapes and is also passed to `painted` as the colour to cover. Using one
 * constant for both keeps the marks matched to the coat when the shade changes.
 */
const CARAMEL = '#E8A35C';
/**
 * Each antler rod ends in a point of radius 0, which closes the tube. On the main stem that point
 * is just 0.02 above one of radius 0.024, which gives a blunt tip. The branch starts about 0.02
 * from the stem's second point, where the stem's radius is 0.038, so its start is buried.
 */
const VELVET = '#A8683F';
/**
 * The one source for the front leg position: plan, legs and hooves read it, and `as const` keeps
 * each position a tuple of three numbers.
 */
const DEER_FRONT = { hip: [0.13, 0.72, 0.1], foot: [0.13, 0.11, 0.1] } as const;
/**
 * The thigh ball at y 0.74, z -0.34 is written out separately in the shapes. It surrounds this
 * hip, so shift it too when the hip moves.
 */
const DEER_HIND = { hip: [0.14, 0.72, -0.36], foot: [0.14, 0.11, -0.38] } as const;

/** A fawn with its first antlers and a flower behind one ear. */
const deer: Creature = {
  height: 1.9,
  triangles: 690,
  plan: fourLegged({
    body: [0, 0.8, -0.12],
    neck: [0, 0.94, 0.14],
    head: [0, 1.26, 0.36],
    eyes: [0, 1.42, 0.64],
    front: DEER_FRONT,
    hind: DEER_HIND,
    stride: 0.6,
    dangling: [
      { name: 'Tail', at: [0, 0.92, -0.46], parent: 'Body', sway: [0.2, 0, 0.25] },
      { name: 'Ears', at: [0, 1.5, 0.36], parent: 'Head', sway: [0.14, 0, 0], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.8, -0.14], [0.24, 0.23, 0.37], CARAMEL, 'Body'),
    ball([0, 0.83, 0.08], [0.23, 0.25, 0.2], CARAMEL, 'Body', { blend: 0.08 }),
    limb([0, 0.94, 0.12], 0.175, [0, 1.3, 0.36], 0.125, CARAMEL, ['Body', 'Neck'], { blend: 0.1 }),
    ball([0, 1.41, 0.42], [0.31, 0.27, 0.27], CARAMEL, 'Head', { blend: 0.06 }),
    limb([0, 1.32, 0.6], 0.14, [0, 1.28, 0.77], 0.085, CARAMEL, 'Head', { blend: 0.1 }),
    ...pair(
      limb([0.25, 1.5, 0.36], 0.075, [0.44, 1.6, 0.34], 0.115, CARAMEL, ['Head', 'Ears'], {
        flat: 0.45,
        blend: 0.04,
      }),
    ),
    ...pair(
      limb([0.44, 1.6, 0.34], 0.115, [0.62, 1.68, 0.32], 0.025, CARAMEL, 'Ears', { flat: 0.45, blend: 0.02 }),
    ),
    ...legs('Front', DEER_FRONT, 0.09, 0.08, CARAMEL),
    ...pair(ball([0.13, 0.74, -0.34], [0.13, 0.17, 0.15], CARAMEL, 'Body')),
    ...legs('Hind', DEER_HIND, 0.1, 0.08, CARAMEL),
    limb([0, 0.92, -0.44], 0.07, [0, 1.08, -0.6], 0.05, CARAMEL, ['Body', 'Tail']),
  ],
  marks: [
    ...painted(
      [
        ball([0, 0.8, 0.3], [0.15, 0.3, 0.16], CREAM, 'Body'),
        ball([0, 0.58, -0.14], [0.13, 0.08, 0.3], CREAM, 'Body'),
        ball([0, 1.22, 0.68], [0.25, 0.1, 0.3], CREAM, 'Head'),
        ball([0, 0.98, -0.62], [0.12, 0.2, 0.08], CREAM, 'Tail'),
        ...pair(limb([0.31, 1.53, 0.41], 0.035, [0.52, 1.63, 0.38], 0.055, BLUSH, 'Head')),
      ],
      CARAMEL,
    ),
  ],
  parts: [
    both(eye([0.165, 1.42, 0.66], 0.105, { iris: '#6B3F22' })),
    both(patch([0.25, 1.3, 0.6], [0.05, 0.035], BLUSH, { rise: 0.1, sides: 8 })),
    patch([0, 1.33, 0.85], [0.052, 0.04], INK, { rise: 0.8, ahead: 0.6, sides: 8 }),
    both(
      line(
        [
          [0, 1.25, 0.83],
          [0.045, 1.235, 0.8],
          [0.085, 1.25, 0.74],
        ],
        0.011,
        INK,
        { steps: 5 },
      ),
    ),
    // White dots along the back.
    ...[
      [0.13, 1.02, 0.02],
      [0.1, 1.03, -0.16],
      [0.13, 1.0, -0.34],
      [0.22, 0.9, -0.15],
    ].map(([x, y, z]) => both(patch([x!, y!, z!], 0.036, CREAM, { bone: 'Body', rise: 0.06, sides: 6 }))),
    both(
      rod(
        [
          [[0.11, 1.62, 0.4], 0.042],
          [[0.17, 1.78, 0.38], 0.038],
          [[0.17, 1.92, 0.42], 0.024],
          [[0.17, 1.94, 0.42], 0],
        ],
        VELVET,
      ),
    ),
    both(
      rod(
        [
          [[0.16, 1.76, 0.38], 0.032],
          [[0.26, 1.86, 0.36], 0.024],
          [[0.27, 1.87, 0.36], 0],
        ],
        VELVET,
        { sides: 5 },
      ),
    ),
    ...[0, 1, 2, 3, 4].map(k => {
      // Five equal steps round a circle, starting on the positive x side. With k = 1 the angle is
      // 1.257, and the petal lands at about x -0.193, y 1.662.
      const angle = (k / 5) * 2 * Math.PI;
      // The petals lie in the x-y plane and so face forwards. They are equally wide in x and y, so
      // they need no turn of their own. Neighbours are about 0.065 apart with radius 0.05 and
      // overlap. The yellow middle is set 0.02 further forward so that it shows in front of them.
      return bead(
        [-0.21 + 0.055 * Math.cos(angle), 1.61 + 0.055 * Math.sin(angle), 0.54],
        [0.05, 0.05, 0.02],
        '#FF7FA8',
        { sides: 4 },
      );
    }),
    bead([-0.21, 1.61, 0.56], [0.032, 0.032, 0.025], '#FFD84D', { sides: 5 }),
    hooves('Front', DEER_FRONT, 0.1, VELVET),
    hooves('Hind', DEER_HIND, 0.1, VELVET),
  ],
};

/**
 * Base coat of the stag, and the colour its marks are told to cover. The ruff and tail are CREAM
 * shapes, so they are not part of that base.
 */
const RUSSET = '#A9563A';
/**
 * The three tines start on the main beam: the first a third of the way along its lowest stretch,
 * the second 0.01 from its second point, the third exactly on its third. Move a beam point and the
 * tine there must follow, or it floats free. The bird's bone at y 1.84 is near the top of the beam
 * at x -0.37, so it rocks about its feet.
 */
const BONE = '#FFE2A8';
/**
 * Dark stockings, made of tall balls centred at y 0.1 with a half-height of 0.34, so they reach up
 * to y 0.44. Their x and z are typed by hand to match the feet.
 */
const BARK = '#5E3446';
const STAG_FRONT = { hip: [0.16, 0.74, 0.12], foot: [0.16, 0.12, 0.12] } as const;
/**
 * Both foot and hip sit further back than on the fawn, to suit a longer trunk. The stocking at z
 * -0.46 and the thigh at z -0.4 have to be shifted with it.
 */
const STAG_HIND = { hip: [0.16, 0.74, -0.42], foot: [0.16, 0.12, -0.44] } as const;

/** King of the wood; a small bird lives on his antlers. */
const stag: Creature = {
  height: 2.1,
  triangles: 690,
  plan: fourLegged({
    body: [0, 0.84, -0.14],
    neck: [0, 0.98, 0.16],
    head: [0, 1.24, 0.38],
    eyes: [0, 1.36, 0.68],
    front: STAG_FRONT,
    hind: STAG_HIND,
    stride: 0.65,
    dangling: [
      { name: 'Tail', at: [0, 0.96, -0.54], parent: 'Body', sway: [0.2, 0, 0.25] },
      { name: 'Bird', at: [-0.37, 1.84, 0.34], parent: 'Head', sway: [0.1, 0.3, 0.1], late: 0.3 },
    ],
  }),
  shapes: [
    ball([0, 0.83, -0.18], [0.27, 0.26, 0.41], RUSSET, 'Body'),
    ball([0, 0.88, 0.08], [0.28, 0.3, 0.23], RUSSET, 'Body', { blend: 0.08 }),
    limb([0, 0.98, 0.14], 0.24, [0, 1.24, 0.36], 0.18, RUSSET, ['Body', 'Neck'], { blend: 0.1 }),
    // The ruff ends in points.
    limb([0, 1.08, 0.34], 0.19, [0, 0.72, 0.42], 0.03, CREAM, ['Neck', 'Body'], { blend: 0.04 }),
    ...pair(limb([0.1, 1.1, 0.3], 0.17, [0.2, 0.8, 0.34], 0.03, CREAM, ['Neck', 'Body'], { blend: 0.03 })),
    ball([0, 1.36, 0.44], [0.29, 0.26, 0.27], RUSSET, 'Head', { blend: 0.06 }),
    limb([0, 1.27, 0.62], 0.16, [0, 1.21, 0.83], 0.105, RUSSET, 'Head', { blend: 0.1 }),
    ...pair(
      limb([0.24, 1.42, 0.36], 0.075, [0.5, 1.44, 0.32], 0.03, RUSSET, 'Head', { flat: 0.5, blend: 0.04 }),
    ),
    ...legs('Front', STAG_FRONT, 0.115, 0.09, RUSSET),
    ...pair(ball([0.15, 0.76, -0.4], [0.15, 0.19, 0.18], RUSSET, 'Body')),
    ...legs('Hind', STAG_HIND, 0.13, 0.09, RUSSET),
    limb([0, 0.96, -0.52], 0.08, [0, 1.08, -0.68], 0.05, CREAM, ['Body', 'Tail']),
  ],
  marks: [
    ...painted(
      [
        ball([0, 1.13, 0.82], [0.25, 0.12, 0.3], CREAM, 'Head'),
        ...pair(ball([0.16, 0.1, 0.12], [0.15, 0.34, 0.15], BARK, 'Body')),
        ...pair(ball([0.16, 0.1, -0.46], [0.15, 0.34, 0.18], BARK, 'Body')),
        ...pair(limb([0.32, 1.42, 0.41], 0.03, [0.44, 1.43, 0.38], 0.025, BLUSH, 'Head')),
      ],
      RUSSET,
    ),
  ],
  parts: [
    both(eye([0.17, 1.37, 0.68], 0.095, { iris: '#E0953A' })),
    patch([0, 1.27, 0.93], [0.066, 0.048], INK, { rise: 0.8, ahead: 0.6, sides: 8 }),
    both(
      line(
        [
          [0, 1.165, 0.92],
          [0.055, 1.145, 0.88],
          [0.1, 1.165, 0.8],
        ],
        0.012,
        INK,
        { steps: 5 },
      ),
    ),
    both(
      rod(
        [
          [[0.12, 1.54, 0.4], 0.06],
          [[0.27, 1.72, 0.32], 0.055],
          [[0.45, 1.86, 0.3], 0.048],
          [[0.53, 2.04, 0.36], 0.036],
          [[0.48, 2.24, 0.44], 0],
        ],
        BONE,
        { sides: 7 },
      ),
    ),
    ...(
      [
        [
          [0.17, 1.6, 0.37],
          [0.2, 1.72, 0.52],
          [0.18, 1.84, 0.58],
        ],
        [
          [0.28, 1.72, 0.32],
          [0.27, 1.92, 0.34],
          [0.22, 2.06, 0.38],
        ],
        [
          [0.45, 1.86, 0.3],
          [0.61, 1.92, 0.27],
          [0.7, 2.03, 0.28],
        ],
      ] as const
    ).map(([from, over, to]) =>
      both(
        rod(
          [
            [from, 0.042],
            [over, 0.036],
            [to, 0],
          ],
          BONE,
          { sides: 5 },
        ),
      ),
    ),
    // The bird.
    bead([-0.37, 1.9, 0.34], [0.075, 0.08, 0.09], '#5BB8F0', { bone: 'Bird', sides: 8 }),
    bead([-0.37, 1.88, 0.385], [0.055, 0.055, 0.055], CREAM, { bone: 'Bird', sides: 6 }),
    rod(
      [
        [[-0.37, 1.93, 0.42], 0.022],
        [[-0.37, 1.92, 0.475], 0],
      ],
      '#FF9D3D',
      { bone: 'Bird', sides: 4 },
    ),
    rod(
      [
        [[-0.37, 1.9, 0.27], 0.04],
        [[-0.37, 1.95, 0.16], 0.02],
        [[-0.37, 1.955, 0.15], 0],
      ],
      '#5BB8F0',
      { bone: 'Bird', sides: 4 },
    ),
    ...[-0.33, -0.41].map(x => bead([x, 1.935, 0.4], [0.013, 0.017, 0.013], INK, { bone: 'Bird', sides: 4 })),
    hooves('Front', STAG_FRONT, 0.115, INK),
    hooves('Hind', STAG_HIND, 0.115, INK),
  ],
};

/**
 * The keys, not the constant names, are what an importer looks up, so either constant can be
 * renamed freely while a changed key affects its users.
 */
export const CREATURES: Record<string, Creature> = { A_Deer: deer, A_Stag: stag };

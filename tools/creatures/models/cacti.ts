/*
 * Builds two cactus figures as plain data while the module loads and exports them in one record.
 * Each figure hands its joint positions to `twoLegged`, then lists body `shapes`, coloured `marks`
 * laid over a named base colour, and separate `parts` such as eyes, thorns and the flower that
 * both figures share. Bones are matched by name, and joint coordinates from the plan are typed
 * again in the shapes, so a moved elbow or foot has to be moved in both places.
 */
import type { Creature } from '../creature';
import type { Point } from '../geometry';
import { bead, both, eye, lathe, line, type Part, patch, spike, star } from '../parts';
import { twoLegged } from '../plans/two_legged';
import { ball, limb, pair } from '../shapes';

const GREEN = '#7FCB6B';
/**
 * The ribs sit at angles about 0.63 apart, a tenth of a turn, and `pair` supplies the other side.
 * Angle 0 is left out, which keeps the face free. At 0.62 the rib lands at x 0.215, z 0.293; at
 * 3.14 x is almost 0, so that pair nearly coincides at the back.
 */
const RIB = '#55A858';
/**
 * On the sheriff a thorn above y 0.7 goes to 'Head' and a lower one to 'Body', close to the head
 * joint at 0.74: 0.86 follows the head, 0.6 the body.
 */
const THORN = '#FFF6D8';
const PETAL = '#F7619F';
const POLLEN = '#FFD34D';
const BLUSH = '#FF9E8C';
const INK = '#2F3A3A';

/** A cactus flower that opens upwards. */
const flower = ([x, y, z]: Point, size: number): Part[] => [
  ...[0, 1, 2, 3, 4].map(k => {
    const turn = (k / 5) * 2 * Math.PI;
    // With size 0.11 and k = 1 the offset is 0.094 in x and 0.031 in z. `as const` keeps this a
    // tuple of three numbers; a plain array literal would widen to `number[]`.
    const at = [x + size * 0.9 * Math.sin(turn), y, z + size * 0.9 * Math.cos(turn)] as const;
    // The same `turn` that placed the petal also rotates it, so its longest radius, z, points away
    // from the middle. Before the tilt the inner end reaches 0.1 of `size` past the centre, where
    // the yellow bead covers it.
    return bead(at, [size * 0.62, size * 0.36, size], PETAL, { turn: [-0.5, turn, 0], sides: 6 });
  }),
  bead([x, y + size * 0.15, z], [size * 0.5, size * 0.45, size * 0.5], POLLEN, { sides: 6 }),
];

/**
 * The pot's seven profile points leave six gaps, and `bands` gives one colour to each, in order
 * from the base to the inner slope. Adding a point shifts the colours unless a band is added too.
 * The pot's bottom is at y 0.13 and the legs start at 0.16, inside it.
 */
const POT = '#E0804F';
const POT_RIM = '#F29B66';

const child: Creature = {
  height: 1.45,
  triangles: 600,
  plan: twoLegged({
    body: [0, 0.28, 0],
    head: [0, 0.5, 0],
    eyes: [0, 0.86, 0.34],
    foot: [0.15, 0.06, 0.06],
    arm: { shoulder: [0.32, 0.7, 0.02], elbow: [0.52, 0.7, 0.06] },
    stride: 0.32,
  }),
  shapes: [
    limb([0, 0.5, 0], 0.28, [0, 0.84, 0], 0.37, GREEN, ['Body', 'Head']),
    ball([0, 0.95, 0], [0.36, 0.31, 0.35], GREEN, 'Head'),
    ...pair(limb([0.3, 0.7, 0.02], 0.085, [0.52, 0.7, 0.06], 0.09, GREEN, ['ArmL', 'HandL'])),
    ...pair(limb([0.52, 0.7, 0.06], 0.09, [0.56, 0.88, 0.08], 0.085, GREEN, 'HandL', { blend: 0.03 })),
    ...pair(limb([0.15, 0.16, 0.03], 0.07, [0.15, 0.07, 0.06], 0.07, GREEN, 'FootL')),
    ...pair(ball([0.155, 0.065, 0.14], [0.1, 0.065, 0.17], GREEN, 'FootL', { blend: 0.04 })),
  ],
  marks: [0.62, 1.25, 1.9, 2.52, 3.14].flatMap(angle =>
    pair(
      ball([0.37 * Math.sin(angle), 0.84, 0.36 * Math.cos(angle)], [0.035, 0.4, 0.12], RIB, 'Head', {
        turn: [0, angle, 0],
      }),
    ).map(shape => ({ shape, over: GREEN })),
  ),
  parts: [
    lathe(
      [0, 0.13, 0],
      [
        [0, 0],
        [0.25, 0],
        [0.33, 0.25],
        [0.39, 0.25],
        [0.4, 0.36],
        [0.34, 0.36],
        [0.3, 0.31],
      ],
      POT,
      { bone: 'Body', bands: [POT, POT, POT_RIM, POT_RIM, POT_RIM, '#7A4A38'], sides: 14 },
    ),
    both(eye([0.16, 0.87, 0.34], 0.108, { iris: '#2F8F6B' })),
    line(
      [
        [-0.07, 0.735, 0.36],
        [0, 0.695, 0.36],
        [0.07, 0.735, 0.36],
      ],
      0.013,
      INK,
      { steps: 5 },
    ),
    both(patch([0.27, 0.735, 0.25], [0.055, 0.038], BLUSH, { rise: 0.1, sides: 8 })),
    ...flower([0.06, 1.27, 0.03], 0.11),
    ...[
      [0.2, 1.13, 0.2],
      [0.32, 1.02, -0.08],
      [0.16, 1.08, -0.28],
      [0.3, 0.8, -0.22],
      [0.1, 0.74, -0.36],
    ].map(([x, y, z]) => both(spike([x!, y!, z!], 0.02, 0.09, THORN, { sides: 3, steps: 1 }))),
    both(spike([0.64, 0.8, 0.08], 0.02, 0.08, THORN, { bone: 'HandL', sides: 3, steps: 1 })),
  ],
};

const DEEP = '#4FB36A';
const DEEP_RIB = '#338A58';
const HAT = '#B5703C';
const HAT_BAND = '#E8443C';
/**
 * The star is not wrapped in `both`, so it stays on one side. Its turn of 0.5 is close to the
 * angle of its position, atan(0.19 / 0.335) = 0.52, so it faces straight out from the round body.
 */
const GOLD = '#FFC93C';

/** The sheriff of the desert. */
const sheriff: Creature = {
  height: 1.7,
  triangles: 800,
  plan: twoLegged({
    body: [0, 0.36, 0],
    head: [0, 0.74, 0],
    eyes: [0, 1.04, 0.34],
    foot: [0.19, 0.08, 0.04],
    arm: { shoulder: [0.33, 0.66, 0.02], elbow: [0.62, 0.62, 0.08] },
    stride: 0.44,
  }),
  shapes: [
    limb([0, 0.44, 0], 0.34, [0, 1.0, 0], 0.36, DEEP, ['Body', 'Head']),
    ...pair(limb([0.32, 0.64, 0.02], 0.11, [0.62, 0.62, 0.08], 0.125, DEEP, ['ArmL', 'HandL'])),
    ...pair(limb([0.62, 0.62, 0.08], 0.125, [0.66, 0.94, 0.1], 0.115, DEEP, 'HandL', { blend: 0.03 })),
    ...pair(limb([0.18, 0.24, 0.02], 0.13, [0.19, 0.1, 0.04], 0.1, DEEP, ['Body', 'FootL'])),
    ...pair(ball([0.2, 0.08, 0.12], [0.13, 0.08, 0.2], HAT, 'FootL', { blend: 0.02 })),
  ],
  marks: [
    { shape: ball([0, 0.76, 0], [0.42, 0.1, 0.42], HAT_BAND, 'Body'), over: DEEP },
    { shape: limb([0, 0.74, 0.4], 0.15, [0, 0.56, 0.4], 0.02, HAT_BAND, 'Body'), over: DEEP },
    ...[0.75, 1.35, 1.95, 2.55, 3.14].flatMap(angle =>
      pair(
        ball([0.36 * Math.sin(angle), 0.72, 0.36 * Math.cos(angle)], [0.035, 0.6, 0.12], DEEP_RIB, 'Head', {
          turn: [0, angle, 0],
        }),
      ).map(shape => ({ shape, over: DEEP })),
    ),
  ],
  parts: [
    lathe(
      [0, 1.23, -0.01],
      [
        [0.3, -0.02],
        [0.62, 0.03],
        [0.63, 0.07],
        [0.34, 0.05],
        [0.32, 0.14],
        [0.27, 0.33],
        [0.18, 0.37],
        [0, 0.3],
      ],
      HAT,
      { turn: [-0.1, 0, 0], bands: ['#8A4F2C', HAT, HAT, HAT_BAND, HAT], sides: 14, stretch: [1, 0.82] },
    ),
    ...flower([0.26, 1.36, 0.17], 0.08),
    both(eye([0.16, 1.02, 0.34], 0.105, { iris: '#C77A1E' })),
    both(
      line(
        [
          [0.06, 1.13, 0.36],
          [0.26, 1.17, 0.28],
        ],
        0.024,
        INK,
        { steps: 3 },
      ),
    ),
    line(
      [
        [-0.1, 0.875, 0.36],
        [0.02, 0.85, 0.38],
        [0.12, 0.9, 0.36],
      ],
      0.015,
      INK,
      { steps: 6 },
    ),
    star([0.19, 0.5, 0.335], 0.095, GOLD, { bone: 'Body', turn: [0, 0.5, 0] }),
    ...[
      [0.3, 0.92, 0.2],
      [0.36, 0.86, -0.06],
      [0.2, 0.98, -0.3],
      [0.3, 0.44, -0.18],
      [0.14, 0.6, -0.32],
    ].map(([x, y, z]) =>
      both(spike([x!, y!, z!], 0.024, 0.11, THORN, { bone: y! > 0.7 ? 'Head' : 'Body', sides: 3, steps: 1 })),
    ),
    ...[0.7, 0.9].map(y =>
      both(spike([0.8, y, 0.1], 0.024, 0.1, THORN, { bone: 'HandL', sides: 3, steps: 1 })),
    ),
  ],
};

/**
 * The keys are independent of the constant names. Since the type accepts any string as a key, the
 * compiler will not catch a misspelt one.
 */
export const CREATURES: Record<string, Creature> = { B_Cactoro: child, G_Cactoro: sheriff };

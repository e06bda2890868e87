import type { Creature } from '../creature';
import { mix, type Point, plus, times } from '../geometry';
import { bead, both, eye, line, patch, spike } from '../parts';
import { hovering } from '../plans/hovering';
import { ball, chain, limb, pair } from '../shapes';
import { plume, web } from '../wings';

// Both carry riders: the saddle lies behind the middle between beak and tail, and the hands hold on in front of it.

const SCALE = '#DE7628';
const BELLY = '#FFE2A8';
const CREST = '#C8452F';
const CLOTH = '#FFDC82';
const HORN = '#FFF1D0';
const INK = '#3B2440';

/** Long and strong, with horns that a rider can hold and a flame on its tail. */
const skyDragon: Creature = {
  height: 1.5,
  nativeHeight: 1.5,
  triangles: 680,
  plan: hovering({
    body: [0, 0.9, -0.42],
    head: [0, 1, 0.45],
    eyes: [0, 1.18, 0.9],
    wing: [0.28, 0.88, 0.05],
    wingTip: [0.85, 1.05, 0],
    beat: { reach: 0.42, often: 1.2 },
    lean: 0.25,
    dangling: [
      { name: 'Fore', at: [0, 0.45, 0.12], parent: 'Body', sway: [0.14, 0, 0] },
      { name: 'Hind', at: [0, 0.45, -0.65], parent: 'Body', sway: [-0.14, 0, 0] },
      { name: 'Tail', at: [0, 0.62, -0.9], parent: 'Body', sway: [0.08, 0.16, 0], late: 0.1 },
      { name: 'TailEnd', at: [0, 0.6, -1.2], parent: 'Tail', sway: [0.1, 0.26, 0], late: 0.3 },
    ],
  }),
  shapes: [
    ball([0, 0.67, -0.5], [0.34, 0.38, 0.58], SCALE, 'Body'),
    ball([0, 0.66, 0.08], [0.33, 0.35, 0.32], SCALE, 'Body', { blend: 0.1 }),
    limb([0, 0.78, 0.18], 0.25, [0, 1.04, 0.56], 0.19, SCALE, ['Body', 'Head'], { blend: 0.1 }),
    ball([0, 1.13, 0.72], [0.36, 0.3, 0.31], SCALE, 'Head', { blend: 0.08 }),
    ball([0, 1, 0.99], [0.25, 0.17, 0.21], SCALE, 'Head', { blend: 0.1 }),
    ...pair(ball([0.11, 1.09, 1.13], [0.075, 0.065, 0.07], SCALE, 'Head', { blend: 0.05 })),
    ...pair(limb([0.25, 0.5, 0.12], 0.14, [0.28, 0.13, 0.16], 0.115, SCALE, ['Body', 'Fore'])),
    ...pair(ball([0.28, 0.08, 0.22], [0.13, 0.08, 0.17], SCALE, 'Fore', { blend: 0.04 })),
    ...pair(ball([0.24, 0.48, -0.64], [0.17, 0.22, 0.22], SCALE, 'Body')),
    ...pair(limb([0.26, 0.45, -0.66], 0.15, [0.29, 0.13, -0.64], 0.115, SCALE, ['Body', 'Hind'])),
    ...pair(ball([0.29, 0.08, -0.58], [0.13, 0.08, 0.17], SCALE, 'Hind', { blend: 0.04 })),
    ...chain(
      [
        [[0, 0.62, -0.78], 0.24, 'Body'],
        [[0, 0.54, -1.12], 0.14, 'Tail'],
        [[0, 0.7, -1.4], 0.075, 'TailEnd'],
      ],
      SCALE,
      { blend: 0.08 },
    ),
  ],
  marks: [
    { shape: ball([0, 0.42, 0.22], [0.22, 0.42, 0.32], BELLY, 'Body') },
    { shape: ball([0, 0.28, -0.4], [0.22, 0.2, 0.7], BELLY, 'Body') },
    { shape: ball([0, 0.88, 1.06], [0.34, 0.13, 0.34], BELLY, 'Head') },
    ...pair(ball([0.28, 0.02, 0.34], [0.2, 0.1, 0.1], HORN, 'Fore')).map(shape => ({ shape })),
    ...pair(ball([0.29, 0.02, -0.46], [0.2, 0.1, 0.1], HORN, 'Hind')).map(shape => ({ shape })),
  ],
  parts: [
    both(eye([0.22, 1.19, 0.97], 0.125, { iris: '#4A78E0', ahead: 0.3 })),
    both(patch([0.29, 1.0, 0.92], [0.06, 0.04], '#FF8F70', { rise: 0.1 })),
    both(patch([0.1, 1.12, 1.2], [0.024, 0.03], INK, { rise: 0.1, sides: 6 })),
    line(
      [
        [-0.2, 0.99, 1.12],
        [0, 0.93, 1.22],
        [0.2, 0.99, 1.12],
      ],
      0.013,
      INK,
      { steps: 10 },
    ),
    both(
      spike([0.17, 1.38, 0.64], 0.075, 0.46, HORN, {
        way: [0.22, 0.16, -1],
        bend: [0.05, 0.1, 0],
        bands: [HORN, CLOTH, HORN],
        end: 0.025,
      }),
    ),
    // Ears like little wings.
    both(
      plume([0.3, 1.12, 0.62], [0.62, 1.24, 0.36], 0.2, CREST, {
        bone: 'Head',
        face: [0, 0.5, 1],
        bands: [SCALE, CREST],
      }),
    ),
    ...(
      [
        [1.3, 0.46, 0.1],
        [1.12, 0.3, 0.1],
        [0.94, -0.9, 0.09],
        [0.72, -1.12, 0.07],
      ] as const
    ).map(([y, z, r]) =>
      spike([0, y, z], r, r * 1.9, CREST, {
        bone: z > 0.4 ? 'Head' : z > 0 ? 'Body' : 'Tail',
        way: [0, 1, -0.8],
        sides: 5,
        end: 0.015,
      }),
    ),
    // The flame at the tail's end.
    plume([0, 0.66, -1.36], [0, 1.2, -1.5], 0.3, CREST, {
      bone: 'TailEnd',
      face: [1, 0, 0],
      bend: [0, 0, -0.08],
      thick: 0.45,
    }),
    plume([0, 0.68, -1.38], [0, 1.02, -1.26], 0.2, CLOTH, { bone: 'TailEnd', face: [1, 0, 0], thick: 0.7 }),
    both(
      web(
        [0.24, 0.88, 0.12],
        [0.8, 1.2, 0.2],
        [
          [1.5, 1.1, 0.02],
          [1.36, 0.98, -0.42],
          [0.9, 0.9, -0.66],
          [0.28, 0.82, -0.2],
        ],
        CLOTH,
        { rib: SCALE, thick: 0.06 },
      ),
    ),
  ],
};

// The world paints this bird as an owl, in flames and in emerald: it is told by light and dark, not by its colours.
const DOWN = '#FFF6E6';
const COAT = '#DAABC1';
const MANTLE = '#A66F8C';
const QUILL = '#44283A';
const BEAK = '#7A4560';
const AMBER = '#FFF0B0';

/** A great horned bird: a wide owl's face with tufts, and a long tail with an eye on every plume. */
const greatBird: Creature = {
  height: 1.4,
  nativeHeight: 1.4,
  triangles: 760,
  plan: hovering({
    body: [0, 0.9, 0],
    head: [0, 0.86, 0.8],
    eyes: [0, 1.0, 1.25],
    wing: [0.26, 0.86, 0.3],
    wingTip: [0.85, 1, 0.25],
    beat: { reach: 0.4, often: 1.2 },
    lean: 0.25,
    dangling: [
      { name: 'Legs', at: [0, 0.34, 0.2], parent: 'Body', sway: [0.16, 0, 0] },
      { name: 'Tail', at: [0, 0.72, -0.5], parent: 'Body', sway: [0.1, 0.06, 0], late: 0.2 },
      { name: 'TailEnd', at: [0, 0.74, -0.95], parent: 'Tail', sway: [0.16, 0.1, 0], late: 0.35 },
      { name: 'Crest', at: [0, 1.2, 0.98], parent: 'Head', sway: [0.1, 0, 0.03], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.72, -0.1], [0.33, 0.37, 0.56], COAT, 'Body'),
    ball([0, 0.62, 0.42], [0.29, 0.33, 0.3], COAT, 'Body', { blend: 0.12 }),
    limb([0, 0.76, 0.48], 0.24, [0, 0.92, 0.9], 0.23, COAT, ['Body', 'Head'], { blend: 0.12 }),
    ball([0, 0.97, 1.0], [0.41, 0.31, 0.28], COAT, 'Head', { blend: 0.06 }),
    limb([0, 0.74, -0.42], 0.22, [0, 0.73, -0.68], 0.11, COAT, ['Body', 'Tail'], { blend: 0.1 }),
    // The tufts are ears of feathers.
    ...pair(
      limb([0.24, 1.2, 0.99], 0.1, [0.4, 1.41, 0.93], 0.018, QUILL, ['Head', 'Crest'], {
        flat: 0.6,
        blend: 0.05,
      }),
    ),
    ...pair(limb([0.15, 0.4, 0.2], 0.13, [0.16, 0.18, 0.22], 0.07, DOWN, ['Body', 'Legs'])),
    ...[-0.09, 0, 0.09].flatMap(x =>
      pair(
        limb([0.165, 0.05, 0.2], 0.05, [0.165 + x, 0.035, 0.38 - Math.abs(x) * 0.4], 0.035, BEAK, 'Legs', {
          blend: 0.02,
        }),
      ),
    ),
  ],
  marks: [
    { shape: ball([0, 0.56, 0.6], [0.25, 0.4, 0.34], DOWN, 'Body'), over: COAT },
    // A heart-shaped face in a dark rim.
    ...pair(ball([0.17, 1.0, 1.24], [0.23, 0.245, 0.26], QUILL, 'Head')).map(shape => ({ shape })),
    { shape: ball([0, 0.83, 1.24], [0.2, 0.16, 0.24], QUILL, 'Head') },
    ...pair(ball([0.165, 1.0, 1.25], [0.2, 0.21, 0.25], DOWN, 'Head')).map(shape => ({ shape })),
    { shape: ball([0, 0.84, 1.25], [0.17, 0.135, 0.23], DOWN, 'Head') },
  ],
  parts: [
    both(eye([0.165, 1.0, 1.26], 0.135, { iris: AMBER, open: 0.9, ahead: 0.7, tall: 1.05 })),
    spike([0, 0.94, 1.26], 0.07, 0.12, BEAK, {
      way: [0, -0.35, 1],
      bend: [0, -0.9, 0],
      steps: 4,
      end: 0.008,
    }),
    // Speckles on the breast.
    patch([0, 0.66, 0.7], [0.03, 0.045], MANTLE, { bone: 'Body', rise: 0.1, sides: 4 }),
    both(patch([0.11, 0.58, 0.68], [0.03, 0.045], MANTLE, { bone: 'Body', rise: 0.1, sides: 4 })),
    patch([0, 0.49, 0.68], [0.03, 0.045], MANTLE, { bone: 'Body', rise: 0.1, sides: 4 }),
    // The wing: long quills, and a shorter row that covers their roots.
    ...(
      [
        [1.4, 1.24, 0.2],
        [1.46, 1.04, 0.02],
        [1.32, 0.86, -0.14],
        [1.1, 0.72, -0.26],
        [0.84, 0.62, -0.32],
        [0.56, 0.58, -0.32],
      ] as const
    ).map((tip, i) =>
      both(
        plume([0.24 + 0.05 * (5 - i), 0.92 - 0.03 * i, 0.34 - 0.05 * i], tip, 0.32, COAT, {
          bone: ['WingL', 'WingTipL'],
          face: [0, 0.6, 0.8],
          bands: [COAT, MANTLE, QUILL],
          thick: 0.2,
        }),
      ),
    ),
    ...(
      [
        [1.02, 1.12, 0.3],
        [0.94, 0.92, 0.18],
        [0.68, 0.78, 0.08],
      ] as const
    ).map((tip, i) =>
      both(
        plume([0.2, 0.92 - 0.05 * i, 0.36 - 0.03 * i], tip, 0.34, DOWN, {
          bone: ['WingL', 'WingTipL'],
          face: [0, 0.6, 0.8],
          bands: [COAT, COAT, DOWN],
          thick: 0.3,
        }),
      ),
    ),
    // The train springs up over the back and falls like a fountain.
    ...[-2, -1, 0, 1, 2].flatMap(k => {
      const aside = Math.abs(k);
      const root: Point = [k * 0.05, 0.78, -0.52];
      const tip: Point = [k * 0.46, 0.72 - aside * 0.04, -1.46 + aside * aside * 0.07];
      const bend: Point = [k * 0.06, 0.62 - aside * 0.08, 0];
      const spot = plus(mix(root, tip, 0.78), plus(times(bend, Math.sin(0.78 * Math.PI)), [0, 0.02, 0]));
      const turn: Point = [-0.55, k * 0.36, 0];
      return [
        plume(root, tip, 0.32, MANTLE, {
          bone: ['Tail', 'TailEnd'],
          bands: [COAT, MANTLE, QUILL],
          thick: 0.14,
          bend,
        }),
        bead(spot, [0.1, 0.035, 0.13], DOWN, { bone: 'TailEnd', sides: 6, turn }),
        bead(spot, [0.055, 0.05, 0.07], QUILL, { bone: 'TailEnd', sides: 6, turn }),
      ];
    }),
  ],
};

export const CREATURES: Record<string, Creature> = { F_Dragon_Evolved: skyDragon, F_Pigeon: greatBird };

import type { Creature } from '../creature';
import { mix, type Point, plus, times, unit } from '../geometry';
import { horn } from '../grown';
import { bead, both, eye, line, type Part, patch, spike } from '../parts';
import { hovering } from '../plans/hovering';
import { ball, chain, limb, pair } from '../shapes';
import { bent, fan, plume, web } from '../wings';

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

// The world paints this bird as an owl, in flames, in emerald and as a cloud. Its steady colours stay through all of them.
const DOWN = '#FFF7EA';
const COAT = '#DCBCEE';
const MANTLE = '#B184C2';
const QUILL = '#49344F';
const BEAK = '#F2A53A';
const AMBER = '#FFC93C';
const WHITE = '#FFFFFF';
const NIGHT = '#221C35';

/** From the shoulder outwards and back to the body. */
const WING_TIPS: readonly Point[] = [
  [1.42, 1.3, 0.26],
  [1.46, 1.06, 0.1],
  [1.34, 0.84, -0.06],
  [1.1, 0.68, -0.2],
  [0.8, 0.58, -0.3],
];

/** A plume that springs up behind the back and trails down to an eye at its end; `k` counts from the middle. */
function trainPlume(k: number): Part[] {
  const aside = Math.abs(k);
  const at = (wide: number, y: number, z: number): Point => [
    k * wide,
    y - aside * 0.04,
    z + aside * aside * 0.05,
  ];
  const [root, eyeAt, end] = [at(0.04, 0.84, -0.58), at(0.39, 0.5, -1.44), at(0.43, 0.28, -1.54)];
  const feather = horn(
    [
      [root, 0.08],
      [at(0.14, 1.0, -0.88), 0.13],
      [at(0.27, 0.88, -1.2), 0.16],
      [eyeAt, 0.2],
      [end, 0.11],
      [at(0.44, 0.21, -1.57), 0],
    ],
    MANTLE,
    {
      bone: 'Tail',
      bands: [MANTLE, MANTLE, COAT, DOWN, DOWN],
      sides: 4,
      flat: 0.4,
      face: [k * 0.2, 1, -0.5],
    },
  );
  const out = unit([k * 0.2, 0.4, -1]);
  const spot = (size: number, color: string, lift: number) =>
    bead(plus(eyeAt, times(out, lift)), [size, size * 1.3, 0.03], color, { bone: 'TailEnd', sides: 7 });
  return [bent(feather, ['Tail', 'TailEnd'], root, end), spot(0.11, AMBER, 0.03), spot(0.06, QUILL, 0.055)];
}

/** A great horned bird: a wide owl's face with tufts, and a long train with an eye on every plume. */
const greatBird: Creature = {
  height: 1.4,
  nativeHeight: 1.4,
  triangles: 530,
  steady: [DOWN, QUILL, BEAK, AMBER, WHITE, NIGHT],
  plan: hovering({
    body: [0, 0.8, 0],
    head: [0, 0.94, 0.66],
    eyes: [0, 1.06, 1.08],
    wing: [0.26, 0.88, 0.3],
    wingTip: [0.85, 1, 0.1],
    beat: { reach: 0.34, often: 1.2 },
    lean: 0.25,
    dangling: [
      { name: 'Legs', at: [0, 0.34, 0.2], parent: 'Body', sway: [0.16, 0, 0] },
      { name: 'Tail', at: [0, 0.66, -0.5], parent: 'Body', sway: [0.08, 0.06, 0], late: 0.2 },
      { name: 'TailEnd', at: [0, 0.96, -0.95], parent: 'Tail', sway: [0.14, 0.1, 0], late: 0.35 },
      { name: 'Crest', at: [0, 1.28, 0.82], parent: 'Head', sway: [0.1, 0, 0.03], late: 0.2 },
    ],
  }),
  shapes: [
    // The breast stands upright, and the back slopes to the tail.
    ball([0, 0.68, 0.4], [0.33, 0.43, 0.32], COAT, 'Body', { turn: [0.25, 0, 0] }),
    ball([0, 0.76, -0.14], [0.34, 0.4, 0.5], MANTLE, 'Body', { turn: [-0.16, 0, 0], blend: 0.14 }),
    limb([0, 0.78, -0.38], 0.24, [0, 0.82, -0.66], 0.12, MANTLE, ['Body', 'Tail'], { blend: 0.1 }),
    ball([0, 1.04, 0.82], [0.42, 0.33, 0.3], COAT, 'Head', { blend: 0.12 }),
    // The tufts are ears of feathers.
    ...pair(
      limb([0.24, 1.27, 0.82], 0.11, [0.42, 1.5, 0.76], 0.018, MANTLE, ['Head', 'Crest'], {
        flat: 0.6,
        blend: 0.05,
      }),
    ),
    ...pair(limb([0.16, 0.4, 0.26], 0.14, [0.17, 0.16, 0.28], 0.075, DOWN, ['Body', 'Legs'])),
    ...[-0.09, 0, 0.09].flatMap(x =>
      pair(
        limb([0.17, 0.05, 0.26], 0.05, [0.17 + x, 0.035, 0.44 - Math.abs(x) * 0.4], 0.035, BEAK, 'Legs', {
          blend: 0.02,
        }),
      ),
    ),
  ],
  marks: [
    { shape: ball([0, 0.56, 0.66], [0.25, 0.42, 0.3], DOWN, 'Body'), over: COAT },
    // A heart-shaped face in a dark rim.
    ...pair(ball([0.17, 1.07, 1.08], [0.235, 0.25, 0.27], QUILL, 'Head')).map(shape => ({ shape })),
    { shape: ball([0, 0.9, 1.08], [0.2, 0.16, 0.25], QUILL, 'Head') },
    ...pair(ball([0.165, 1.07, 1.09], [0.205, 0.215, 0.26], DOWN, 'Head')).map(shape => ({ shape })),
    { shape: ball([0, 0.91, 1.09], [0.17, 0.135, 0.24], DOWN, 'Head') },
  ],
  parts: [
    both(eye([0.165, 1.07, 1.1], 0.135, { iris: AMBER, open: 0.9, ahead: 0.7, tall: 1.05 })),
    spike([0, 1.0, 1.1], 0.07, 0.12, BEAK, {
      way: [0, -0.35, 1],
      bend: [0, -0.9, 0],
      steps: 4,
      end: 0.008,
    }),
    // Speckles on the breast.
    patch([0, 0.7, 0.74], [0.03, 0.045], MANTLE, { bone: 'Body', rise: 0.1, sides: 4 }),
    both(patch([0.11, 0.6, 0.72], [0.03, 0.045], MANTLE, { bone: 'Body', rise: 0.1, sides: 4 })),
    patch([0, 0.5, 0.7], [0.03, 0.045], MANTLE, { bone: 'Body', rise: 0.1, sides: 4 }),
    // The wing: long quills, and a shorter row that covers their roots.
    both(
      fan(
        WING_TIPS.map((tip, i) => [[0.26 - 0.02 * i, 0.98 - 0.07 * i, 0.36 - 0.1 * i], tip]),
        { bands: [MANTLE, MANTLE, QUILL] },
      ),
    ),
    both(
      fan(
        WING_TIPS.filter((_, i) => i % 2 === 0).map((tip, i) => {
          const root: Point = [0.24 - 0.03 * i, 1 - 0.13 * i, 0.38 - 0.18 * i];
          return [root, mix(root, tip, 0.62)];
        }),
        { bands: [COAT, COAT, DOWN], thick: 0.075, lift: 0.035 },
      ),
    ),
    ...[-2, -1, 0, 1, 2].flatMap(trainPlume),
  ],
};

export const CREATURES: Record<string, Creature> = { F_Dragon_Evolved: skyDragon, F_Pigeon: greatBird };

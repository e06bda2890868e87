import type { Creature, Role } from '../creature';
import { mix, type Point, plus } from '../geometry';
import { horn } from '../grown';
import { bead, both, eye, lathe, type Part, patch, rod, spike, star } from '../parts';
import { hovering } from '../plans/hovering';
import { FIRE, phoenix } from '../roles/phoenix';
import { ball, limb, pair } from '../shapes';
import { fan, plume } from '../wings';

// One bird plays an owl, a phoenix of any colour and the guard of the clouds. All are equally tall, and the phoenix
// carries a rider: the saddle lies behind the middle between beak and train.

const DOWN = '#FFF7EA';
const COAT = '#D6AEEA';
const MANTLE = '#A46AC2';
const QUILL = '#49344F';
const BEAK = '#F2A53A';
const AMBER = '#FFC93C';
const WHITE = '#FFFFFF';
const NIGHT = '#221C35';
/** The owl's pale face and its rim, which the others have in the colours of the head. */
const FACE = '#FFF8EC';
const RIM = '#4A3550';
/** The shaded side of a cloud, which shows it against a pale sky. */
const CLOUD = '#A9CFF5';

const TOP = 1.58;

/** From the shoulder outwards and back to the body. */
const WING_TIPS: readonly Point[] = [
  [1.42, 1.3, 0.26],
  [1.46, 1.06, 0.1],
  [1.34, 0.84, -0.06],
  [1.1, 0.68, -0.2],
  [0.8, 0.58, -0.3],
];

const beak = (long: number, thick: number): Part =>
  spike([0, 0.93, 1.1], thick, long, BEAK, {
    way: [0, -0.25, 1],
    bend: [0, -0.7, 0],
    steps: 4,
    end: 0.008,
  });

const shortTail = (end: string): Part =>
  fan(
    [-2, -1, 0, 1, 2].map(k => [
      [k * 0.05, 0.86, -0.5],
      [k * 0.17, 0.62 - Math.abs(k) * 0.01, -1.1 + Math.abs(k) * 0.04],
    ]),
    { bone: ['Tail', 'TailEnd'], bands: [MANTLE, MANTLE, end] },
  );

const owl: Role = {
  parts: [
    // Tufts are ears of feathers.
    both(
      horn(
        [
          [[0.2, 1.08, 0.86], 0.14],
          [[0.33, 1.28, 0.84], 0.13],
          [[0.47, TOP, 0.76], 0],
        ],
        MANTLE,
        { bone: 'Crest', bands: [COAT, MANTLE], sides: 4, flat: 0.5 },
      ),
    ),
    beak(0.12, 0.07),
    // Speckles on the breast.
    ...[0.7, 0.5].map(y => patch([0, y, 0.72], [0.03, 0.045], MANTLE, { bone: 'Body', rise: 0.1, sides: 4 })),
    both(patch([0.11, 0.6, 0.72], [0.03, 0.045], MANTLE, { bone: 'Body', rise: 0.1, sides: 4 })),
    shortTail(QUILL),
  ],
};

/** Round puffs, each with its size. */
const puffs = (bone: string, places: readonly (readonly [at: Point, size: number])[]): Part[] =>
  places.map(([at, size]) =>
    bead(at, [size, size * 0.85, size], WHITE, { bone, bands: [CLOUD, CLOUD, WHITE], sides: 7 }),
  );

/** Where the feathers of a wing hold the spear. */
const GRIP: Point = [-0.86, 0.94, 0.42];

const guard: Role = {
  paint: { [FACE]: COAT, [RIM]: COAT, [QUILL]: CLOUD },
  parts: [
    // A small winged helmet leaves the head free.
    lathe(
      [0, 1.13, 0.77],
      [
        [0.4, 0],
        [0.4, 0.07],
        [0.37, 0.08],
        [0.25, 0.2],
        [0.06, 0.28],
        [0, 0.43],
      ],
      AMBER,
      { bands: [BEAK, BEAK, AMBER], stretch: [1, 0.85], turn: [-0.2, 0, 0], sides: 10 },
    ),
    ...[
      [0.58, TOP, 0.36],
      [0.68, 1.42, 0.34],
      [0.66, 1.26, 0.36],
    ].map(([x, y, z], i) =>
      both(
        plume([0.34, 1.24 - i * 0.03, 0.78], [x!, y!, z!], 0.17, WHITE, {
          bone: 'Head',
          bands: [WHITE, WHITE, CLOUD],
          face: [1, -0.4, 0.6],
        }),
      ),
    ),
    beak(0.14, 0.075),
    // A golden breastplate with a star.
    patch([0, 0.56, 0.72], [0.22, 0.22], AMBER, {
      bone: 'Body',
      rise: 0.15,
      sides: 8,
      rings: [
        [1, BEAK],
        [0.85, AMBER],
      ],
    }),
    star([0, 0.56, 0.77], 0.11, WHITE, { bone: 'Body', turn: [0.25, 0, 0] }),
    both(skin =>
      puffs('Root', [
        [[0.16, 0.17, 0.48], 0.2],
        [[0.46, 0.19, 0.26], 0.22],
        [[0.3, 0.2, -0.08], 0.24],
      ]).flatMap(part => part(skin)),
    ),
    // Three feathers close around the spear like fingers.
    ...[-0.1, 0, 0.1].map(y =>
      plume(plus(GRIP, [0.26, y * 0.6, -0.06]), plus(GRIP, [-0.16, y, 0.04]), 0.12, MANTLE, {
        bone: 'WingR',
        face: [0, 0, 1],
        bend: [0, 0, 0.07],
      }),
    ),
    rod(
      [
        [[GRIP[0], 0.06, GRIP[2]], 0.028],
        [[GRIP[0], 1.2, GRIP[2]], 0.028],
      ],
      QUILL,
      { bone: 'WingR', sides: 5 },
    ),
    lathe(
      [GRIP[0], 1.17, GRIP[2]],
      [
        [0.03, 0],
        [0.1, 0.1],
        [0, 0.38],
      ],
      AMBER,
      { bone: 'WingR', sides: 4 },
    ),
    shortTail(CLOUD),
  ],
};

const greatBird: Creature = {
  height: 1.4,
  nativeHeight: 1.4,
  triangles: 500,
  steady: [DOWN, FACE, QUILL, RIM, BEAK, AMBER, WHITE, NIGHT, CLOUD, ...FIRE],
  plan: hovering({
    body: [0, 0.8, 0],
    head: [0, 0.94, 0.66],
    eyes: [0, 1.0, 1.08],
    wing: [0.26, 0.88, 0.3],
    wingTip: [0.85, 1, 0.1],
    beat: { reach: 0.34, often: 1.2 },
    lean: 0.25,
    dangling: [
      { name: 'Legs', at: [0, 0.34, 0.2], parent: 'Body', sway: [0.16, 0, 0] },
      { name: 'Tail', at: [0, 0.66, -0.5], parent: 'Body', sway: [0.08, 0.06, 0], late: 0.2 },
      { name: 'TailEnd', at: [0, 0.96, -0.95], parent: 'Tail', sway: [0.14, 0.1, 0], late: 0.35 },
      { name: 'Crest', at: [0, 1.2, 0.82], parent: 'Head', sway: [0.1, 0, 0.03], late: 0.2 },
    ],
  }),
  shapes: [
    // The breast stands upright, and the back slopes to the tail.
    ball([0, 0.68, 0.4], [0.33, 0.43, 0.32], COAT, 'Body', { turn: [0.25, 0, 0] }),
    ball([0, 0.76, -0.14], [0.34, 0.4, 0.5], MANTLE, 'Body', { turn: [-0.16, 0, 0], blend: 0.14 }),
    limb([0, 0.78, -0.38], 0.24, [0, 0.82, -0.66], 0.12, MANTLE, ['Body', 'Tail'], { blend: 0.1 }),
    ball([0, 0.98, 0.82], [0.41, 0.31, 0.3], COAT, 'Head', { blend: 0.12 }),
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
    ...pair(ball([0.17, 1.01, 1.08], [0.235, 0.25, 0.27], RIM, 'Head')).map(shape => ({ shape })),
    { shape: ball([0, 0.84, 1.08], [0.2, 0.16, 0.25], RIM, 'Head') },
    ...pair(ball([0.165, 1.01, 1.09], [0.205, 0.215, 0.26], FACE, 'Head')).map(shape => ({ shape })),
    { shape: ball([0, 0.85, 1.09], [0.17, 0.135, 0.24], FACE, 'Head') },
  ],
  parts: [
    both(eye([0.165, 1.01, 1.1], 0.135, { iris: AMBER, open: 0.9, ahead: 0.7, tall: 1.05 })),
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
  ],
  roles: { usual: owl, phoenix, guard },
};

export const CREATURES: Record<string, Creature> = { F_Pigeon: greatBird };

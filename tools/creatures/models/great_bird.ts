import type { Creature, Role } from '../creature';
import { mix, type Point } from '../geometry';
import { horn } from '../grown';
import { bead, both, eye, lathe, type Part, patch, rod, spike } from '../parts';
import { hovering } from '../plans/hovering';
import { ball, limb, pair } from '../shapes';
import { bent, fan, plume } from '../wings';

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
/** The roots and the ends of flames, whatever they burn in. */
const EMBER = '#7A1F6E';
const GLOW = '#FFE6FB';
const SKY = '#4F86DE';
const CLOUD = '#F2F8FF';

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

/** A plume that springs up behind the back, trails down and ends in a flame with an eye; `k` counts from the middle. */
function trainPlume(k: number): Part[] {
  const aside = Math.abs(k);
  const at = (wide: number, y: number, z: number): Point => [
    k * wide,
    y - aside * 0.04,
    z + aside * aside * 0.05,
  ];
  const [root, eyeAt, end] = [at(0.04, 0.84, -0.58), at(0.56, 0.42, -1.3), at(0.72, 0.12, -1.57)];
  const face: Point = [k * 0.2, 1, -0.5];
  const feather = horn(
    [
      [root, 0.07],
      [at(0.2, 1.06, -0.86), 0.11],
      [at(0.4, 0.86, -1.12), 0.12],
      [eyeAt, 0.2],
      [at(0.63, 0.26, -1.46), 0.13],
      [end, 0],
    ],
    MANTLE,
    { bone: 'Tail', bands: [EMBER, MANTLE, COAT, GLOW, EMBER], sides: 4, flat: 0.4, face },
  );
  const spot = (size: number, color: string, lift: number) =>
    lathe(
      [eyeAt[0], eyeAt[1] + 0.055, eyeAt[2] - 0.03],
      [
        [size, lift],
        [0, lift + 0.015],
      ],
      color,
      { bone: 'TailEnd', sides: 7, turn: [-0.9, 0, 0], stretch: [1, 1.4] },
    );
  return [bent(feather, ['Tail', 'TailEnd'], root, end), spot(0.1, AMBER, 0.01), spot(0.05, QUILL, 0.025)];
}

/** A flame on the head: it swells, licks outwards and up, and ends behind. */
const flame = (x: number, high: number, wide: number, bands: readonly string[], ahead = 0): Part => {
  const at = (aside: number, up: number, z: number): Point => [
    x * aside,
    1.06 + (high - 1.06) * up,
    z + ahead,
  ];
  return horn(
    [
      [at(0.7, 0, 0.88), wide * 0.7],
      [at(1.15, 0.32, 0.86), wide],
      [at(1.1, 0.64, 0.78), wide * 0.6],
      [at(1.45, 1, 0.66), 0],
    ],
    MANTLE,
    { bone: 'Crest', bands, sides: 4, flat: 0.5 },
  );
};

const phoenix: Role = {
  paint: { [FACE]: COAT, [RIM]: COAT, [QUILL]: EMBER },
  parts: [
    flame(0, TOP, 0.17, [MANTLE, MANTLE, EMBER]),
    flame(0, 1.4, 0.1, [AMBER], 0.08),
    both(flame(0.2, 1.52, 0.15, [MANTLE, MANTLE, EMBER])),
    both(flame(0.2, 1.34, 0.09, [AMBER], 0.07)),
    both(flame(0.34, 1.3, 0.12, [MANTLE, EMBER, EMBER])),
    beak(0.2, 0.085),
    ...[-2, -1, 0, 1, 2].flatMap(trainPlume),
  ],
};

/** Round puffs, each with its size. */
const puffs = (bone: string, places: readonly (readonly [at: Point, size: number])[]): Part[] =>
  places.map(([at, size]) =>
    bead(at, [size, size * 0.85, size], CLOUD, { bone, sides: size > 0.17 ? 7 : 6 }),
  );

const guard: Role = {
  paint: { [FACE]: COAT, [RIM]: COAT, [QUILL]: CLOUD },
  parts: [
    // A helmet with a puff of cloud for a plume.
    lathe(
      [0, 1.12, 0.78],
      [
        [0.47, 0],
        [0.47, 0.07],
        [0.42, 0.08],
        [0.3, 0.24],
        [0.1, 0.31],
        [0, 0.32],
      ],
      AMBER,
      { bands: [BEAK, BEAK, AMBER], stretch: [1, 0.8], turn: [-0.22, 0, 0] },
    ),
    ...puffs('Crest', [
      [[0, 1.4, 0.98], 0.1],
      [[0, 1.46, 0.84], 0.12],
      [[0, 1.44, 0.66], 0.14],
      [[0, 1.32, 0.5], 0.14],
      [[0, 1.14, 0.42], 0.12],
    ]),
    // It guards the nose and the cheeks.
    spike([0, 1.15, 1.1], 0.06, 0.2, BEAK, { way: [0, -1, 0.12], flat: 0.5, sides: 4, steps: 2, end: 0.03 }),
    both(
      plume([0.4, 1.16, 0.84], [0.36, 0.78, 0.92], 0.2, AMBER, { bone: 'Head', face: [1, 0, 0], thick: 0.3 }),
    ),
    beak(0.14, 0.075),
    // A collar of cloud, and a cloud to stand on.
    both(skin =>
      puffs('Body', [
        [[0.12, 0.72, 0.72], 0.15],
        [[0.32, 0.78, 0.56], 0.15],
      ]).flatMap(part => part(skin)),
    ),
    both(skin =>
      puffs('Root', [
        [[0.17, 0.17, 0.46], 0.21],
        [[0.46, 0.19, 0.3], 0.22],
        [[0.3, 0.2, -0.08], 0.24],
      ]).flatMap(part => part(skin)),
    ),
    shortTail(CLOUD),
    // Spear and shield.
    rod(
      [
        [[-0.62, 0.05, 0.62], 0.03],
        [[-0.62, 1.28, 0.62], 0.03],
      ],
      BEAK,
      { bone: 'Body', sides: 5 },
    ),
    lathe(
      [-0.62, 1.24, 0.62],
      [
        [0.03, 0],
        [0.1, 0.08],
        [0, TOP - 1.24],
      ],
      AMBER,
      { bone: 'Body', sides: 4 },
    ),
    lathe(
      [0.5, 0.56, 0.78],
      [
        [0.3, 0],
        [0.3, 0.04],
        [0.25, 0.05],
        [0, 0.09],
      ],
      SKY,
      { bone: 'Body', bands: [AMBER, AMBER, SKY], turn: [Math.PI / 2, 0.3, 0], stretch: [0.9, 1.1] },
    ),
    ...puffs('Body', [
      [[0.44, 0.54, 0.88], 0.075],
      [[0.54, 0.59, 0.87], 0.095],
      [[0.63, 0.54, 0.83], 0.07],
    ]),
  ],
};

const greatBird: Creature = {
  height: 1.4,
  nativeHeight: 1.4,
  triangles: 500,
  steady: [DOWN, FACE, QUILL, RIM, BEAK, AMBER, WHITE, NIGHT, SKY, CLOUD],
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

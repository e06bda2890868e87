import type { Creature } from '../creature';
import { type Point, plus } from '../geometry';
import { crown, horn } from '../grown';
import { bead, both, eye, lathe, line, type Part, patch } from '../parts';
import { hovering } from '../plans/hovering';
import { ball, chain, limb, pair, type Shape } from '../shapes';

const GOLD = '#FFC21F';
const INK = '#4A2E3A';
const FLEECE = '#FFF4E0';
const HONEY = '#F3BE7C';
const MUZZLE = '#FFE8C8';
const HOOF = '#8A5340';
const BLUSH = '#FFA59A';

/** Woolly bumps around the body. */
const wool = (color: string, high: number, far: number, size: number, many: number, first = 0): Shape[] =>
  Array.from({ length: many }, (_, k) => {
    const angle = first + (k / many) * 2 * Math.PI;
    return ball([Math.sin(angle) * far, high, Math.cos(angle) * far], size, color, 'Body', { blend: 0.03 });
  });

/** A short face under a woolly fringe, and ears bent like bananas. */
const headShapes = (middle: Point, fleece: string, face: string): Shape[] => {
  const at = (x: number, y: number, z: number) => plus(middle, [x, y, z]);
  const tuft = (place: Point, size: number) => ball(place, size, fleece, 'Head', { blend: 0.02 });
  return [
    ball(middle, [0.29, 0.27, 0.25], face, 'Head', { blend: 0.03 }),
    ball(at(0, -0.11, 0.22), [0.19, 0.13, 0.13], MUZZLE, 'Head', { blend: 0.05 }),
    ball(at(0, 0.06, -0.14), [0.28, 0.28, 0.19], fleece, 'Head', { blend: 0.02 }),
    tuft(at(0, 0.24, 0.16), 0.15),
    ...pair(tuft(at(0.15, 0.2, 0.11), 0.12)),
    ...pair(tuft(at(0.24, 0.08, -0.04), 0.12)),
    ...chain(
      [
        [at(0.2, 0.24, -0.04), 0.06, 'Head'],
        [at(0.38, 0.42, -0.04), 0.09, 'Ears'],
        [at(0.36, 0.68, 0), 0.025, 'Ears'],
      ],
      fleece,
      { blend: 0.03, flat: 0.7 },
    ).flatMap(pair),
  ];
};

const headParts = (middle: Point, iris: string): Part[] => {
  const at = (x: number, y: number, z: number) => plus(middle, [x, y, z]);
  return [
    both(eye(at(0.15, 0.04, 0.23), 0.092, { iris })),
    patch(at(0, -0.06, 0.35), [0.05, 0.033], INK, { rise: 0.4, ahead: 0.5, sides: 8 }),
    both(
      line([at(0, -0.14, 0.35), at(0.05, -0.165, 0.34), at(0.095, -0.13, 0.31)], 0.011, INK, { steps: 3 }),
    ),
    both(patch(at(0.22, -0.07, 0.18), [0.045, 0.032], BLUSH, { rise: 0.1, sides: 8 })),
  ];
};

/** Short legs that end in hooves. */
const legs = (high: number, apart: number, color: string): Shape[] => [
  ...pair(
    limb([apart, high, 0.04], 0.12, [apart, 0.13, 0.05], 0.1, color, ['Body', 'Legs'], { blend: 0.03 }),
  ),
  ...pair(ball([apart, 0.06, 0.07], [0.11, 0.07, 0.12], HOOF, 'Legs', { blend: 0.01 })),
];

const PRINCE_HEAD: Point = [0, 1.24, 0.09];

/** A young king, as light as a cloud. */
const alpaking: Creature = {
  height: 1.5,
  plan: hovering({
    body: [0, 0.48, 0],
    head: [0, 0.88, 0.04],
    eyes: [0, 1.28, 0.32],
    wing: [0.24, 0.56, 0.2],
    beat: { reach: 0.3, often: 1 },
    dangling: [
      { name: 'Ears', at: [0, 1.5, 0], parent: 'Head', sway: [0.14, 0, 0.05], late: 0.15 },
      { name: 'Legs', at: [0, 0.28, 0.04], parent: 'Body', sway: [0.16, 0, 0], late: 0.25 },
    ],
  }),
  shapes: [
    ball([0, 0.48, 0], [0.33, 0.26, 0.32], FLEECE, 'Body'),
    ...wool(FLEECE, 0.56, 0.24, 0.17, 6, 0.5),
    ...wool(FLEECE, 0.38, 0.22, 0.17, 6),
    ...legs(0.3, 0.15, FLEECE),
    ball([0, 0.44, -0.4], 0.11, FLEECE, 'Body', { blend: 0.02 }),
    limb([0, 0.64, 0], 0.2, [0, 1.1, 0.04], 0.165, FLEECE, ['Body', 'Head'], { blend: 0.03 }),
    ...headShapes(PRINCE_HEAD, FLEECE, HONEY),
    ...pair(
      limb([0.24, 0.54, 0.22], 0.09, [0.28, 0.44, 0.42], 0.08, FLEECE, ['Body', 'WingL'], { blend: 0.02 }),
    ),
    ...pair(ball([0.29, 0.42, 0.46], [0.075, 0.075, 0.07], HOOF, 'WingL', { blend: 0.01 })),
  ],
  parts: [crown([0, 1.55, 0.1], 0.17, GOLD, { lean: 0.08 }), ...headParts(PRINCE_HEAD, '#8A4B2A')],
};

// Only the wool takes the colours of flames and sweets; face, gold and velvet stay what they are.
const SPUN = '#FFDD9C';
const SHADE = '#F2BC6B';
const FACE = '#FFF3E2';
const VELVET = '#B0283C';
const ERMINE = '#FFFDF8';
const KING_HEAD: Point = [0, 1.54, 0.11];
const SCEPTRE = [0.47, 0.56] as const;

/** The grand one in velvet and ermine, with crown and sceptre. */
const alpakingEvolved: Creature = {
  height: 1.8,
  triangles: 980,
  steady: [GOLD, INK, MUZZLE, BLUSH, FACE, VELVET, ERMINE, HOOF, '#3B8F6B', '#FFFFFF', '#221C35'],
  plan: hovering({
    body: [0, 0.6, 0],
    head: [0, 1.14, 0.06],
    eyes: [0, 1.58, 0.34],
    wing: [0.3, 0.76, 0.2],
    beat: { reach: 0.16, often: 1 },
    dangling: [
      { name: 'Ears', at: [0, 1.8, 0], parent: 'Head', sway: [0.14, 0, 0.05], late: 0.15 },
      { name: 'Legs', at: [0, 0.3, 0.04], parent: 'Body', sway: [0.14, 0, 0], late: 0.25 },
      { name: 'Cape', at: [0, 0.86, -0.26], parent: 'Body', sway: [0.1, 0, 0.03], late: 0.3 },
    ],
  }),
  shapes: [
    ball([0, 0.58, 0], [0.36, 0.34, 0.34], SPUN, 'Body'),
    ...wool(SPUN, 0.72, 0.26, 0.18, 6, 0.5),
    ...wool(SPUN, 0.5, 0.28, 0.18, 7),
    ...wool(SHADE, 0.34, 0.2, 0.17, 6, 0.5),
    ...legs(0.3, 0.17, SPUN),
    // The cape falls from the collar to the heels.
    limb([0, 0.78, -0.36], 0.29, [0, 0.38, -0.5], 0.4, VELVET, ['Body', 'Cape'], { flat: 0.3, blend: 0.01 }),
    ...wool(ERMINE, 0.94, 0.2, 0.14, 8),
    limb([0, 0.92, 0], 0.18, [0, 1.4, 0.06], 0.165, SPUN, ['Body', 'Head'], { blend: 0.02 }),
    ...headShapes(KING_HEAD, SPUN, FACE),
    ...pair(limb([0.3, 0.76, 0.2], 0.1, [0.42, 0.66, 0.44], 0.085, SPUN, ['Body', 'WingL'], { blend: 0.02 })),
    ...pair(ball([0.44, 0.64, 0.5], 0.085, HOOF, 'WingL', { blend: 0.01 })),
  ],
  marks: [{ shape: ball([0, -0.06, -0.5], [0.8, 0.18, 0.4], ERMINE, 'Cape'), over: VELVET }],
  parts: [
    crown([0, 1.87, 0.1], 0.22, GOLD, { points: 6, gem: VELVET }),
    lathe(
      [0, 1.83, 0.1],
      [
        [0.225, 0],
        [0.25, 0.03],
        [0.225, 0.07],
      ],
      GOLD,
      { sides: 12 },
    ),
    ...headParts(KING_HEAD, '#3B8F6B'),
    horn(
      [
        [[SCEPTRE[0], 0.3, SCEPTRE[1]], 0.03],
        [[SCEPTRE[0], 0.98, SCEPTRE[1]], 0.03],
      ],
      GOLD,
      { bone: 'WingL', sides: 5 },
    ),
    bead([SCEPTRE[0], 0.29, SCEPTRE[1]], [0.05, 0.05, 0.05], GOLD, { bone: 'WingL', sides: 6 }),
    bead([SCEPTRE[0], 0.99, SCEPTRE[1]], [0.08, 0.035, 0.08], GOLD, { bone: 'WingL', sides: 8 }),
    bead([SCEPTRE[0], 1.1, SCEPTRE[1]], [0.11, 0.115, 0.11], VELVET, { bone: 'WingL', sides: 8 }),
    bead([SCEPTRE[0], 1.23, SCEPTRE[1]], [0.045, 0.05, 0.045], GOLD, { bone: 'WingL', sides: 6 }),
  ],
};

export const CREATURES: Record<string, Creature> = {
  F_Alpaking: alpaking,
  F_Alpaking_Evolved: alpakingEvolved,
};

/*
 * Describes two hovering alpaca kings as data, a young one and a grand one. Helpers build the
 * wool, head and legs of both from a middle point, heights and colours, so a change in a helper
 * shows on both. The grand one is a single model with three roles: each role adds its own crown,
 * sceptre and ornaments to the shared shapes and parts, and may exchange a colour through `paint`.
 * Heads, crowns and sceptre hang on a few constant places, while the plans repeat some of these as
 * plain numbers that must be kept in step.
 */
import { cape } from '../cloth';
import type { Creature, Role } from '../creature';
import { flame } from '../flames';
import { type Point, plus } from '../geometry';
import { crown, horn } from '../grown';
import { bead, both, eye, lathe, line, type Part, patch } from '../parts';
import { hovering } from '../plans/hovering';
import { ball, chain, limb, pair, type Shape } from '../shapes';

/**
 * Both kings use this gold, so a new value changes the young one's crown as well as the grand
 * one's ornaments.
 */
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
    // In radians, with 0 straight ahead. Six bumps stand about 1.05 apart, so a `first` of 0.5
    // turns a ring by nearly half a gap, and its bumps sit over the gaps of an unturned ring.
    const angle = first + (k / many) * 2 * Math.PI;
    // Neighbours have to overlap to leave no holes: six bumps at a distance of 0.24 lie 0.24 from
    // each other, well under twice their size of 0.17. A wider ring needs more or bigger bumps.
    return ball([Math.sin(angle) * far, high, Math.cos(angle) * far], size, color, 'Body', { blend: 0.03 });
  });

/** A short face under a woolly fringe, and ears bent like bananas. */
const headShapes = (middle: Point, fleece: string, face: string): Shape[] => {
  // Offsets from the middle of the head let one description serve heads at different heights.
  const at = (x: number, y: number, z: number) => plus(middle, [x, y, z]);
  const tuft = (place: Point, size: number) => ball(place, size, fleece, 'Head', { blend: 0.02 });
  // Shapes off the middle are written for positive x and mirrored by `pair`; those at x 0 stand
  // alone, as a mirrored copy would fall on the same place. The ears start on `Head` and go on
  // along `Ears`, so a plan that uses this head must have a dangling bone of that name.
  return [
    ball(middle, [0.29, 0.27, 0.25], face, 'Head', { blend: 0.03 }),
    ball(at(0, -0.1, 0.27), [0.17, 0.12, 0.15], MUZZLE, 'Head', { blend: 0.05 }),
    ball(at(0, 0.06, -0.14), [0.28, 0.28, 0.19], fleece, 'Head', { blend: 0.02 }),
    tuft(at(0, 0.24, 0.16), 0.15),
    ...pair(tuft(at(0.15, 0.2, 0.11), 0.12)),
    ...pair(tuft(at(0.24, 0.08, -0.04), 0.12)),
    ...chain(
      [
        [at(0.19, 0.2, -0.04), 0.06, 'Head'],
        [at(0.31, 0.46, -0.04), 0.095, 'Ears'],
        [at(0.31, 0.66, -0.01), 0.08, 'Ears'],
        [at(0.21, 0.86, 0.03), 0.025, 'Ears'],
      ],
      fleece,
      { blend: 0.03, flat: 0.7 },
    ).flatMap(pair),
  ];
};

/** A crisp puff of wool. */
const curl = (at: Point, size: number, color: string, bone: string): Part =>
  bead(at, [size, size * 0.9, size], color, { bone, sides: 6 });

/**
 * The iris colour of the grand king stands again as plain text in his `steady` list; change both
 * together.
 */
const headParts = (middle: Point, iris: string, fleece: string): Part[] => {
  const at = (x: number, y: number, z: number) => plus(middle, [x, y, z]);
  // These offsets fit the shapes of `headShapes`: the muzzle there reaches ahead to 0.27 + 0.15 =
  // 0.42, which is where nose and mouth lie. Move or resize the muzzle and they must follow.
  return [
    curl(at(0, 0.25, 0.22), 0.12, fleece, 'Head'),
    both(curl(at(0.15, 0.23, 0.17), 0.11, fleece, 'Head')),
    both(curl(at(0.27, 0.1, 0.04), 0.1, fleece, 'Head')),
    both(curl(at(0.25, -0.1, -0.04), 0.1, fleece, 'Head')),
    both(eye(at(0.15, 0.04, 0.23), 0.092, { iris })),
    patch(at(0, -0.04, 0.42), [0.05, 0.033], INK, { rise: 0.4, ahead: 0.5, sides: 8 }),
    both(line([at(0, -0.12, 0.42), at(0.05, -0.15, 0.41), at(0.1, -0.12, 0.37)], 0.011, INK, { steps: 3 })),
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

/**
 * Goes to both `headShapes` and `headParts`, which keeps the face on its head. The plan's `eyes`
 * repeat the result by hand: 1.38 + 0.04 = 1.42 high and 0.09 + 0.23 = 0.32 ahead.
 */
const PRINCE_HEAD: Point = [0, 1.38, 0.09];

/** A young king, as light as a cloud. */
const alpaking: Creature = {
  height: 1.5,
  plan: hovering({
    body: [0, 0.48, 0],
    head: [0, 0.88, 0.04],
    eyes: [0, 1.42, 0.32],
    wing: [0.24, 0.56, 0.2],
    beat: { reach: 0.3, often: 1 },
    dangling: [
      { name: 'Ears', at: [0, 1.66, 0], parent: 'Head', sway: [0.14, 0, 0.05], late: 0.15 },
      { name: 'Legs', at: [0, 0.28, 0.04], parent: 'Body', sway: [0.16, 0, 0], late: 0.25 },
    ],
  }),
  shapes: [
    ball([0, 0.48, 0], [0.33, 0.26, 0.32], FLEECE, 'Body'),
    ...wool(FLEECE, 0.56, 0.24, 0.17, 6, 0.5),
    ...wool(FLEECE, 0.38, 0.22, 0.17, 6),
    ...legs(0.3, 0.15, FLEECE),
    ball([0, 0.44, -0.4], 0.11, FLEECE, 'Body', { blend: 0.02 }),
    limb([0, 0.64, 0], 0.18, [0, 1.24, 0.04], 0.14, FLEECE, ['Body', 'Head'], { blend: 0.03 }),
    ...headShapes(PRINCE_HEAD, FLEECE, HONEY),
    ...pair(
      limb([0.24, 0.54, 0.22], 0.09, [0.28, 0.44, 0.42], 0.08, FLEECE, ['Body', 'WingL'], { blend: 0.02 }),
    ),
    ...pair(ball([0.29, 0.42, 0.46], [0.075, 0.075, 0.07], HOOF, 'WingL', { blend: 0.01 })),
  ],
  parts: [crown([0, 1.7, 0.1], 0.17, GOLD, { lean: 0.08 }), ...headParts(PRINCE_HEAD, '#8A4B2A', FLEECE)],
};

// One model plays the king, the king of fire and the queen of sweets.
// Only the wool takes the colours of flames and sweets; face, gold and velvet stay what they are.
const SPUN = '#FFF1D2';
/**
 * The lowest ring of the grand king's wool. Like SPUN it is missing from `steady`, so it turns
 * with the rest of the wool; a new colour that must not turn has to be listed there.
 */
const SHADE = '#F0C98E';
const FACE = '#FFF3E2';
const VELVET = '#B0283C';
/**
 * A string of its own, apart from WHITE, because `paint` goes by colour: the king of fire
 * exchanges this one, which is on the collar of wool and the cape's hem.
 */
const ERMINE = '#FFFDF8';
/**
 * As with the young king, the plan's `eyes` follow from it: 1.68 + 0.04 = 1.72 and 0.11 + 0.23 =
 * 0.34.
 */
const KING_HEAD: Point = [0, 1.68, 0.11];
/**
 * The foot of all three crowns, 0.29 above the middle of the head. The roles add their offsets to
 * it, so moving it moves each crown whole.
 */
const CROWN: Point = [0, 1.97, 0.1];
/**
 * Only x and z, as the height differs from piece to piece. It passes within 0.07 of the middle of
 * the left hand, whose size is 0.085, so the staff runs through the hand.
 */
const SCEPTRE = [0.47, 0.56] as const;
const FLAME = '#FF7A1A';
const PINK = '#FF6FAE';
const MINT = '#5FD6C0';
const WHITE = '#FFFFFF';

/** What the left hand holds upright. */
const staff = (color: string): Part =>
  horn(
    [
      [[SCEPTRE[0], 0.3, SCEPTRE[1]], 0.03],
      [[SCEPTRE[0], 0.98, SCEPTRE[1]], 0.03],
    ],
    color,
    { bone: 'WingL', sides: 5 },
  );
/**
 * Here `y` is a height in the model, not a distance along the staff, whose ends lie at 0.3 and
 * 0.98. The bone must be that of `staff`, or the pieces would part when the arm moves.
 */
const onStaff = (y: number, size: Point, color: string, sides = 8): Part =>
  bead([SCEPTRE[0], y, SCEPTRE[1]], size, color, { bone: 'WingL', sides });

/**
 * The crown starts 0.04 above the foot of the gold band, which is 0.07 high and a little wider, so
 * the band hides its lower edge.
 */
const king: Role = {
  parts: [
    crown(plus(CROWN, [0, 0.04, 0]), 0.22, GOLD, { points: 6, gem: VELVET }),
    lathe(
      CROWN,
      [
        [0.225, 0],
        [0.25, 0.03],
        [0.225, 0.07],
      ],
      GOLD,
      { sides: 12 },
    ),
    staff(GOLD),
    onStaff(0.29, [0.05, 0.05, 0.05], GOLD, 6),
    onStaff(0.99, [0.08, 0.035, 0.08], GOLD),
    onStaff(1.1, [0.11, 0.115, 0.11], VELVET),
    onStaff(1.23, [0.045, 0.05, 0.045], GOLD, 6),
  ],
};

/**
 * For the flames on crown, sceptre and breast. The cape is itself VELVET, and the sign on it takes
 * GOLD and FLAME instead.
 */
const FIRE = [VELVET, GOLD];

/**
 * Each flame of the crown is given as x, z and length. The one at 0.18, 0.14, 0.34 rises from
 * 0.162 to 0.216 sideways, so it leans outwards, and from 0.06 to 0.4 above CROWN. Its root is
 * hidden in the gold ring, which closes at 0.14.
 */
const fire: Role = {
  paint: { [ERMINE]: FLAME },
  parts: [
    lathe(
      CROWN,
      [
        [0.235, 0],
        [0.26, 0.04],
        [0.24, 0.14],
        [0, 0.14],
      ],
      GOLD,
      { sides: 10 },
    ),
    ...[
      [0, 0.24, 0.44],
      [0.18, 0.14, 0.34],
      [-0.18, 0.14, 0.34],
      [0, -0.1, 0.4],
    ].map(([x, z, long]) =>
      flame(
        plus(CROWN, [x! * 0.9, 0.06, z! * 0.7]),
        plus(CROWN, [x! * 1.2, long! + 0.06, z! * 0.7]),
        0.26,
        FIRE,
        { round: true },
      ),
    ),
    flame([SCEPTRE[0], 1.0, SCEPTRE[1]], [SCEPTRE[0], 1.5, SCEPTRE[1]], 0.32, FIRE, {
      bone: 'WingL',
      round: true,
    }),
    staff(GOLD),
    onStaff(1.0, [0.11, 0.06, 0.11], GOLD),
    // The signs of fire on his breast and his cape.
    flame([0, 0.34, 0.5], [0.03, 0.84, 0.5], 0.34, FIRE, { bone: 'Body', round: true, sway: [-0.05, 0, 0] }),
    flame([0, 0.24, -0.68], [0.04, 0.8, -0.6], 0.44, [GOLD, FLAME], {
      bone: 'Cape',
      round: true,
      sway: [-0.06, 0, 0],
    }),
  ],
};

/** A round sweet on its stick that looks ahead, with rings of two colours. */
const lollipop = (at: Point, radius: number, color: string, bone: string): Part =>
  lathe(
    at,
    [
      [0, -0.3],
      [0.8, -0.28],
      [1, 0],
      [0.8, 0.28],
      [0.55, 0.3],
      [0.28, 0.32],
      [0, 0.33],
    ].map(([r, y]) => [r! * radius, y! * radius] as const),
    color,
    { bone, bands: [color, color, color, WHITE, color, WHITE], turn: [Math.PI / 2, 0, 0], sides: 10 },
  );

/**
 * The lollipops stick in the mint ring: the big one has its middle at 0.23 and a radius of 0.15,
 * so it begins at 0.08, under the ring's top at 0.12. The four pieces of the scarf join end to
 * end, each starting 0.11 lower and 0.035 further ahead, where the one before it stops; change the
 * step and the length together.
 */
const candy: Role = {
  paint: { [VELVET]: PINK },
  parts: [
    // A crown of gumdrops and lollipops.
    lathe(
      CROWN,
      [
        [0.26, 0],
        [0.3, 0.05],
        [0.26, 0.1],
        [0, 0.12],
      ],
      MINT,
      { sides: 12 },
    ),
    lollipop(plus(CROWN, [0, 0.23, 0.06]), 0.15, PINK, 'Head'),
    both(lollipop(plus(CROWN, [0.2, 0.15, 0.04]), 0.11, MINT, 'Head')),
    staff(WHITE),
    lollipop([SCEPTRE[0], 1.18, SCEPTRE[1]], 0.24, PINK, 'WingL'),
    // A striped scarf.
    ...[0, 1, 2, 3].map(i =>
      horn(
        [
          [[-0.1, 0.92 - i * 0.11, 0.36 + i * 0.035], 0.085],
          [[-0.1, 0.81 - i * 0.11, 0.395 + i * 0.035], 0.09],
        ],
        i % 2 ? WHITE : PINK,
        { bone: 'Body', sides: 4, flat: 0.4 },
      ),
    ),
    lathe(
      [0, 0.9, 0.04],
      [
        [0.24, 0],
        [0.31, 0.04],
        [0.31, 0.1],
        [0.28, 0.16],
        [0.19, 0.2],
      ],
      PINK,
      { bone: 'Body', bands: [PINK, WHITE, PINK, WHITE], sides: 10 },
    ),
    // Sweets in the wool.
    ...(
      [
        [-0.2, 0.72, 0.36, MINT],
        [-0.02, 0.5, 0.44, PINK],
        [-0.32, 0.48, 0.3, GOLD],
        [0.28, 0.44, 0.34, MINT],
        [-0.12, 0.3, 0.36, VELVET],
        [0.12, 0.3, 0.38, GOLD],
      ] as const
    ).map(([x, y, z, color]) => patch([x, y, z], 0.055, color, { bone: 'Body', rise: 0.7, sides: 6 })),
  ],
};

/** The grand one in velvet and ermine, with crown and sceptre. */
const alpakingEvolved: Creature = {
  height: 1.8,
  triangles: 900,
  steady: [
    GOLD,
    INK,
    MUZZLE,
    BLUSH,
    FACE,
    VELVET,
    ERMINE,
    HOOF,
    '#3B8F6B',
    WHITE,
    '#221C35',
    FLAME,
    PINK,
    MINT,
  ],
  plan: hovering({
    body: [0, 0.6, 0],
    head: [0, 1.14, 0.06],
    eyes: [0, 1.72, 0.34],
    wing: [0.3, 0.76, 0.2],
    beat: { reach: 0.16, often: 1 },
    dangling: [
      { name: 'Ears', at: [0, 1.94, 0], parent: 'Head', sway: [0.14, 0, 0.05], late: 0.15 },
      { name: 'Legs', at: [0, 0.3, 0.04], parent: 'Body', sway: [0.14, 0, 0], late: 0.25 },
      { name: 'Cape', at: [0, 0.86, -0.26], parent: 'Body', sway: [0.1, 0, 0.03], late: 0.3 },
    ],
  }),
  shapes: [
    ball([0, 0.58, 0], [0.36, 0.34, 0.34], SPUN, 'Body'),
    ...wool(SPUN, 0.68, 0.26, 0.18, 6, 0.5),
    ...wool(SPUN, 0.5, 0.28, 0.18, 7),
    ...wool(SHADE, 0.34, 0.2, 0.17, 6, 0.5),
    ...legs(0.3, 0.17, SPUN),
    ...wool(ERMINE, 0.86, 0.2, 0.14, 8),
    limb([0, 0.88, 0], 0.17, [0, 1.54, 0.06], 0.14, SPUN, ['Body', 'Head'], { blend: 0.02 }),
    ...headShapes(KING_HEAD, SPUN, FACE),
    ...pair(limb([0.3, 0.76, 0.2], 0.1, [0.42, 0.66, 0.44], 0.085, SPUN, ['Body', 'WingL'], { blend: 0.02 })),
    ...pair(ball([0.44, 0.64, 0.5], 0.085, HOOF, 'WingL', { blend: 0.01 })),
  ],
  parts: [
    cape(VELVET, {
      hem: ERMINE,
      rings: [
        [0.16, 0.56, 0.07],
        [0.26, 0.54, 0.06],
        [0.76, 0.45, 0.01],
        [0.94, 0.27, 0],
      ],
    }),
    ...headParts(KING_HEAD, '#3B8F6B', SPUN),
    // Curls on the breast.
    curl([0, 0.66, 0.38], 0.13, SPUN, 'Body'),
    both(curl([0.17, 0.58, 0.36], 0.12, SPUN, 'Body')),
  ],
  roles: { usual: king, fire, candy },
};

/**
 * The king of fire and the queen of sweets have no entries of their own, being roles of
 * `F_Alpaking_Evolved`.
 */
export const CREATURES: Record<string, Creature> = {
  F_Alpaking: alpaking,
  F_Alpaking_Evolved: alpakingEvolved,
};

/*
 * Builds flowers, grass, bushes and a pumpkin as coloured triangles standing on y = 0. Blades and
 * stems grow or lean forward, along z; `place` and `around` then turn them to their direction, so
 * each part is drawn once in its simplest position. Roots start slightly below the ground. The
 * shapes hold no chance of their own: the bushes pass a fixed seed to `lumps`, and another seed
 * gives another outline.
 */
import { around, blade, type Lump, lathe, lit, lumps, place, type Shape, tube } from './shapes';

const STEM = '#3E9440';
const LEAF = ['#3E9440', '#5DB84A'] as const;

/**
 * The lean is along z, and the upper end stays open, so a head has to cover it.
 */
const stem = (height: number, lean = 0) =>
  tube(
    [
      [0, -0.01, 0, 0.016],
      [0, height, lean, 0.012],
    ],
    3,
    STEM,
  );

const leaf = (reach: number) =>
  blade(
    [
      [0, 0.005, 0],
      [reach * 0.55, reach * 0.6, 0.026],
      [reach, reach * 0.7, 0],
    ],
    0.008,
    LEAF,
  );

/** A head between two leaves; it looks a little towards whoever stands before it. */
function flower(height: number, head: Shape, nod: number): Shape {
  // The head nods about its own origin before it is lifted, so it stays on the tip of the stem
  // however far it looks down.
  return [
    ...stem(height),
    ...place(leaf(0.1), { turn: 1.2 }),
    ...place(leaf(0.08), { turn: 4 }),
    ...place(head, { at: [0, height, 0], nod }),
  ];
}

/**
 * Widest at 68 percent of its length, then it sinks a little: a length of 0.11 and a rise of 0.026
 * put the widest place at 0.075 and the tip at a height of 0.021. The widths of 0 close both ends.
 */
const petal = (
  length: number,
  halfWidth: number,
  rise: number,
  colors: readonly [inner: string, outer: string],
) =>
  blade(
    [
      [0, 0, 0],
      [length * 0.68, rise, halfWidth],
      [length, rise * 0.8, 0],
    ],
    0.008,
    colors,
  );

const heart = (radius: number, height: number, color: string) =>
  lathe(
    [
      [radius, 0],
      [0, height],
    ],
    5,
    color,
  );

/** Five broad petals. */
export const purpleFlower = () =>
  flower(
    0.18,
    [
      ...around(5, () => petal(0.11, 0.046, 0.026, ['#7A4BD0', '#AE84F5'])),
      ...heart(0.028, 0.034, '#FFD75A'),
    ],
    0.5,
  );

/** A tulip. */
export const redFlower = () =>
  flower(
    0.17,
    around(5, () =>
      blade(
        [
          [0, -0.01, 0],
          [0.056, 0.04, 0.044],
          [0.04, 0.11, 0],
        ],
        0.012,
        ['#D93A50', '#F7707A'],
      ),
    ),
    0.15,
  );

/** A small sunflower. */
export const sunFlower = () =>
  flower(
    0.2,
    [
      ...around(6, () => petal(0.115, 0.04, 0.014, ['#F5A623', '#FFD24A'])),
      ...heart(0.046, 0.026, '#8A5426'),
    ],
    0.8,
  );

/** Two dandelions on one root. */
export const dandelions = () => {
  // Every other corner is drawn in, and the next ring does it the other way round, which gives a
  // ruffled head. The number of sides must be even, or two like corners would meet where the
  // circle closes.
  const head = lathe(
    [
      [0, -0.012],
      [0.058, 0.018],
      [0.048, 0.056],
      [0, 0.07],
    ],
    6,
    ['#F7BE3A', '#FFD23F', '#FFEC85'],
    (side, ring) => (side % 2 === ring % 2 ? 0.86 : 1),
  );
  // The head is placed at the same height and lean as the end of the stem; change them together.
  const one = (height: number, lean: number) => [
    ...stem(height, lean),
    ...place(head, { at: [0, height, lean], nod: 0.25 }),
  ];
  return [...one(0.18, 0.02), ...place(place(one(0.14, 0.075), { scale: 0.85 }), { turn: 2.6 })];
};

/** [direction, height, how far it leans out] */
type Stalk = readonly [turn: number, height: number, lean: number];

/**
 * At 60 percent of its height a blade has gone 35 percent of its way out, so it rises first and
 * bends late. With height 0.19 and lean 0.05 it passes 0.0275 forward at 0.114 and ends 0.06
 * forward at 0.19.
 */
function tuft(stalks: readonly Stalk[], width: number): Shape {
  return stalks.flatMap(([turn, height, lean]) =>
    place(
      blade(
        [
          [0.01, -0.01, width],
          [0.01 + lean * 0.35, height * 0.6, width * 0.8],
          [0.01 + lean, height, 0],
        ],
        width * 0.7,
        ['#4FA836', '#93DB58'],
      ),
      { turn },
    ),
  );
}

export const grass = () =>
  tuft(
    [
      [0.3, 0.12, 0.05],
      [1.9, 0.09, 0.06],
      [3.4, 0.11, 0.045],
      [4.9, 0.08, 0.06],
    ],
    0.014,
  );

export const tallGrass = () =>
  tuft(
    [
      [0, 0.19, 0.05],
      [1.1, 0.13, 0.08],
      [2.2, 0.17, 0.06],
      [3.3, 0.12, 0.085],
      [4.3, 0.16, 0.065],
      [5.4, 0.11, 0.08],
    ],
    0.016,
  );

const BUSH = lit('#2C7F3F', '#3FA34D', '#6CC657');

/** In blossom. */
export const smallBush = () => {
  // Two steps, because `place` turns before it moves. The inner one lifts the blossom 0.115 from
  // the bush's centre, the outer one swings it about that centre and raises both by 0.07. A nod of
  // 0.5 ends near the top, at a height of about 0.17; 1.1 ends at the side, at about 0.12.
  const blossom = (turn: number, nod: number) =>
    place(place(heart(0.028, 0.022, '#FFC2DC'), { at: [0, 0.115, 0] }), { at: [0, 0.07, 0], turn, nod });
  const bush: Lump[] = [
    { at: [0, 0.07, 0], size: [0.135, 0.13, 0.13] },
    { at: [0.09, 0.045, 0.05], size: [0.085, 0.085, 0.085] },
  ];
  return [
    ...lumps(bush, lit('#3B8A3A', '#52AE44', '#86CF58'), 3),
    ...[0.2, 1.5, 2.8, 4.1, 5.3].flatMap((turn, i) => blossom(turn, i % 2 ? 1.1 : 0.5)),
  ];
};

/**
 * The lumps reach below the ground, where `lumps` presses them flat at -0.01.
 */
export const roundBush = () =>
  lumps(
    [
      { at: [0, 0.095, -0.01], size: [0.14, 0.16, 0.14] },
      { at: [0.1, 0.055, 0.04], size: [0.1, 0.1, 0.1] },
      { at: [-0.08, 0.055, 0.06], size: [0.1, 0.1, 0.1] },
    ],
    BUSH,
    5,
  );

export const largeBush = () =>
  lumps(
    [
      { at: [0, 0.14, -0.02], size: [0.16, 0.19, 0.15] },
      { at: [0.11, 0.08, 0.04], size: [0.125, 0.13, 0.12] },
      { at: [-0.1, 0.075, 0.05], size: [0.12, 0.12, 0.12] },
    ],
    BUSH,
    8,
  );

export const pumpkin = () => {
  const ribs = 16;
  // Odd sides are drawn in to 0.8 as furrows, so `ribs` must stay even. The last ring dips from
  // 0.135 to 0.125 and leaves a hole of radius 0.02 for the stalk.
  const body = lathe(
    [
      [0.06, -0.005],
      [0.105, 0.035],
      [0.11, 0.085],
      [0.07, 0.135],
      [0.02, 0.125],
    ],
    ribs,
    ({ y }) => (y > 0.6 ? '#FFB04A' : y < -0.2 ? '#D9691A' : '#F58A26'),
    side => (side % 2 ? 0.8 : 1),
  );
  // It starts at 0.12, just below the hole's edge, with a radius of 0.022 to fill it.
  const stalk = tube(
    [
      [0, 0.12, 0, 0.022],
      [0, 0.155, 0, 0.014],
      [0.02, 0.18, 0, 0.012],
      [0.02, 0.18, 0, 0],
    ],
    5,
    ['#4E8A3A', '#5FA046', '#8CC46A'],
  );
  const leaf = blade(
    [
      [0.02, 0.13, 0.012],
      [0.07, 0.15, 0.035],
      [0.12, 0.125, 0],
    ],
    0.01,
    LEAF,
  );
  // The leaf is turned about the pumpkin's axis, so its foot stays beside the stalk.
  return [...body, ...stalk, ...place(leaf, { turn: 2 })];
};

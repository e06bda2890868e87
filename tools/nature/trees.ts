/*
 * Builds models of trees, pines and palms as flat lists of pieces from the primitives in shapes.
 * Each exported function takes no arguments and puts its model together anew when called.
 * Broadleaf trees pass a trunk path and crown lumps to leafy, pines pass their skirts to pine, and
 * palms pass a trunk path to palm, which hangs the crown on its last point. Height is y, and
 * trunks start a little below 0.
 */
import { around, blade, type Lump, lathe, lit, lumps, type Paint, place, type Shape, tube } from './shapes';

type Point = readonly [x: number, y: number, z: number, radius: number];

/**
 * The light brown goes where x counts more than z: (0.5, 0) is light, while z = 0.3 alone gives
 * 0.18 and stays dark.
 */
const BARK: Paint = ({ x, z }) => (x + 0.6 * z > 0.2 ? '#9C6A38' : '#7A4C25');
const LEAVES = lit('#2C7F3F', '#3FA34D', '#6CC657');
const FRESH_LEAVES = lit('#3B8A3A', '#5AB045', '#8FD35F');

function leafy(trunk: readonly Point[], crown: readonly Lump[], seed: number, leaves = LEAVES): Shape {
  return [...tube(trunk, 6, BARK), ...lumps(crown, leaves, seed, 1, 0.12)];
}

/**
 * Shared by the oak, the apple tree and the round tree, so a change here moves all three trunks
 * under crowns that stay where they are.
 */
const TRUNK: readonly Point[] = [
  [0, -0.03, 0, 0.095],
  [0, 0.06, 0, 0.06],
  [0.01, 0.5, 0, 0.045],
];

/**
 * The extra tube is a side branch that leaves the trunk at height 0.3 and heads for the lump at x
 * = 0.22.
 */
export const oak = () => [
  ...leafy(
    TRUNK,
    [
      { at: [0, 0.78, 0], size: [0.27, 0.25, 0.26] },
      { at: [0.22, 0.62, 0.05], size: [0.18, 0.16, 0.18] },
      { at: [-0.2, 0.64, -0.03], size: [0.19, 0.17, 0.19] },
    ],
    11,
  ),
  ...tube(
    [
      [0, 0.3, 0, 0.03],
      [0.16, 0.52, 0.04, 0.02],
    ],
    4,
    BARK,
  ),
];

/** With apples. */
export const appleTree = () => [
  ...leafy(
    TRUNK,
    [
      { at: [0, 0.7, 0], size: [0.28, 0.26, 0.27] },
      { at: [0.1, 0.9, -0.04], size: [0.18, 0.17, 0.18] },
    ],
    21,
    FRESH_LEAVES,
  ),
  ...around(6, i =>
    lumps(
      [{ at: [0, 0.58 + 0.11 * (i % 3), i % 3 === 1 ? 0.27 : 0.245], size: [0.04, 0.04, 0.04] }],
      '#E8475A',
      i,
      0,
      0,
    ),
  ),
];

export const roundTree = () => leafy(TRUNK, [{ at: [0.01, 0.74, 0], size: [0.27, 0.3, 0.27] }], 31);

export const fatTree = () =>
  leafy(
    [
      [0, -0.03, 0, 0.12],
      [0, 0.06, 0, 0.08],
      [0, 0.45, 0, 0.065],
    ],
    [
      { at: [0, 0.62, 0], size: [0.36, 0.27, 0.35] },
      { at: [0.03, 0.82, 0.02], size: [0.24, 0.18, 0.24] },
    ],
    41,
    FRESH_LEAVES,
  );

/** Tall and narrow like a poplar. */
export const coneTree = () =>
  leafy(
    [
      [0, -0.03, 0, 0.08],
      [0, 0.05, 0, 0.05],
      [0, 0.35, 0, 0.045],
    ],
    [
      { at: [0, 0.46, 0], size: [0.25, 0.22, 0.25] },
      { at: [0, 0.74, 0], size: [0.19, 0.22, 0.19] },
      { at: [0, 0.99, 0], size: [0.12, 0.2, 0.12] },
    ],
    51,
  );

/** Skirts of branches, the lowest first, with snow lying on each. */
function pine(
  skirts: readonly (readonly [foot: number, radius: number, height: number])[],
  sides: number,
): Shape {
  // The trunk ends 0.1 above the foot of the first skirt, so the lowest must come first. An empty
  // list counts as foot 0.
  const [[foot] = [0]] = skirts;
  // A skirt's profile runs from its underside out to the rim at y, then in and up to a tip on the
  // axis. Odd and even sides are scaled in opposite ways at rim and middle, which makes the edge
  // jagged, so an even number of sides lets the pattern close.
  return [
    ...tube(
      [
        [0, -0.03, 0, 0.075],
        [0, foot + 0.1, 0, 0.05],
      ],
      6,
      BARK,
    ),
    ...skirts.flatMap(([y, radius, height], i) =>
      place(
        lathe(
          [
            [radius * 0.35, y + height * 0.14],
            [radius, y],
            [radius * 0.66, y + height * 0.42],
            [0, y + height],
          ],
          sides,
          ['#22583A', '#37875a', '#F4FAFF'],
          (side, ring) => (ring === 1 ? (side % 2 ? 0.8 : 1.06) : ring === 2 ? (side % 2 ? 1.12 : 0.8) : 1),
        ),
        { turn: i * 0.5 },
      ),
    ),
  ];
}

/**
 * Each skirt starts below the tip of the one under it: the first ends at 0.16 + 0.42 = 0.58, the
 * second begins at 0.42. The trunk stops at 0.26 and would not fill a gap.
 */
export const roundPine = () =>
  pine(
    [
      [0.16, 0.34, 0.42],
      [0.42, 0.27, 0.38],
      [0.66, 0.19, 0.36],
    ],
    10,
  );

export const youngPine = () =>
  pine(
    [
      [0.13, 0.32, 0.42],
      [0.4, 0.23, 0.42],
    ],
    10,
  );

export const tallPine = () =>
  pine(
    [
      [0.2, 0.32, 0.4],
      [0.46, 0.27, 0.38],
      [0.72, 0.21, 0.36],
      [0.96, 0.15, 0.36],
    ],
    10,
  );

/** Each piece of a palm's trunk widens upwards, so that its rings show, and begins within the one below. */
function palmTrunk(path: readonly Point[]): Shape {
  // Pairs each point with the one before it, so six points give five pieces.
  return path.slice(1).flatMap((to, i) => {
    const [x, y, z, radius] = path[i]!;
    // Draws the start back by a fifth of the piece, except for the first. In the tall palm the
    // second piece runs from 0.2 to 0.42 and so begins at 0.156.
    const sunk = i && 0.2;
    // The third point repeats the second with radius 0, which closes the top of the wider end.
    return tube(
      [
        [x - (to[0] - x) * sunk, y - (to[1] - y) * sunk, z - (to[2] - z) * sunk, radius * 0.74],
        [to[0], to[1], to[2], to[3] * 1.12],
        [to[0], to[1], to[2], 0],
      ],
      6,
      [i % 2 ? '#A87B4A' : '#BC8E58', '#8A6238'],
    );
  });
}

function palm(path: readonly Point[]): Shape {
  const [x, y, z] = path.at(-1)!;
  // Odd fronds hang lower, their tips at -0.15 instead of -0.07, so high and low ones alternate.
  const frond = (i: number) => {
    const low = i % 2;
    return blade(
      [
        [0.02, 0, 0.02],
        [0.16, low ? 0.05 : 0.1, 0.07],
        [0.32, low ? -0.03 : 0.05, 0.055],
        [0.42, low ? -0.15 : -0.07, 0],
      ],
      0.025,
      ({ y: up }) => (up < -0.1 ? '#3C9445' : low ? '#55B04A' : '#7FD35A'),
    );
  };
  const nuts = around(3, () =>
    lumps(
      [{ at: [0, -0.045, 0.05], size: [0.042, 0.045, 0.042] }],
      lit('#5A3519', '#7A4C25', '#9C6A38'),
      2,
      0,
      0,
    ),
  );
  // Fronds and nuts are built about the origin and moved together, so the crown follows the path's
  // last point.
  return [...palmTrunk(path), ...place([...around(8, frond), ...nuts], { at: [x, y, z] })];
}

export const tallPalm = () =>
  palm([
    [0, -0.04, 0, 0.075],
    [0.015, 0.2, 0, 0.055],
    [0.04, 0.42, 0, 0.05],
    [0.075, 0.64, 0, 0.045],
    [0.12, 0.86, 0, 0.042],
    [0.17, 1.08, 0, 0.04],
  ]);

export const bentPalm = () =>
  palm([
    [0, -0.04, 0, 0.075],
    [0.08, 0.14, 0, 0.056],
    [0.19, 0.3, 0, 0.05],
    [0.32, 0.44, 0, 0.046],
    [0.44, 0.6, 0, 0.042],
    [0.52, 0.79, 0, 0.04],
  ]);

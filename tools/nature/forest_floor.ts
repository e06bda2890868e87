/*
 * Builds the small things of the forest and the pond as flat coloured triangles: mushrooms,
 * stones, sawn wood and lilies. Each helper makes its shape upright around the origin with the
 * ground at y = 0, and `place` then scales it, tilts it, turns it and moves it, in that order. So
 * a tilt swings a thing about its foot and not about the middle of the group. Feet and undersides
 * reach a little below 0, which hides gaps where something leans.
 */
import { around, blade, lathe, lit, lumps, place, type Shape, stone, tube } from './shapes';

interface Cap {
  cap: readonly [dark: string, middle: string, light: string];
  dots?: string;
}

const TOADSTOOL: Cap = { cap: ['#B5283A', '#E0413F', '#F2645A'], dots: '#FFF6E4' };
const BOLETE: Cap = { cap: ['#A86A35', '#C98A4B', '#E2AC6C'] };

/** A mushroom about one unit high, to be scaled. */
function mushroom({ cap, dots }: Cap): Shape {
  const [dark, middle, light] = cap;
  // From the lowest ring up, as `lathe` wants it. It begins inside the stem, 0.12 against 0.13, so
  // no gap shows; the first band runs outward and down as the pale underside.
  const dome: [number, number][] = [
    [0.12, 0.52],
    [0.44, 0.44],
    [0.47, 0.53],
    [0.3, 0.84],
    [0, 0.95],
  ];
  const dot = lathe(
    [
      [0.1, 0],
      [0, 0.04],
    ],
    5,
    dots ?? '',
  );
  // The nod of 1.05 lays the dot flat on the slope: from radius 0.47 to 0.3 over a height of 0.31,
  // the cap leans about that far from upright. `around` then carries the copies round the cap.
  const low = (i: number) => place(dot, { at: [0, 0.67, 0.385], nod: 1.05, scale: i % 2 ? 0.8 : 1.1 });
  return [
    ...lathe(
      [
        [0.2, -0.05],
        [0.14, 0.2],
        [0.13, 0.52],
      ],
      6,
      ['#E8C893', '#FAE6C0'],
    ),
    ...lathe(dome, 8, ['#EBCB9C', dark, middle, light]),
    ...(dots
      ? [...around(5, low, 0.2), ...place(dot, { at: [0.1, 0.9, 0.08], nod: 0.25, roll: -0.3, scale: 1.2 })]
      : []),
  ];
}

export const toadstool = () => place(mushroom(TOADSTOOL), { scale: 0.19 });

export const toadstools = () => [
  ...place(mushroom(TOADSTOOL), { at: [-0.03, 0, -0.02], scale: 0.22, roll: 0.08 }),
  ...place(mushroom(TOADSTOOL), { at: [0.09, 0, 0.03], scale: 0.14, roll: -0.15 }),
  ...place(mushroom(TOADSTOOL), { at: [-0.02, 0, 0.11], scale: 0.09, nod: 0.15 }),
];

export const boletes = () => [
  ...place(mushroom(BOLETE), { at: [0.02, 0, -0.02], scale: 0.2, roll: -0.06 }),
  ...place(mushroom(BOLETE), { at: [-0.09, 0, 0.04], scale: 0.14, roll: 0.14 }),
  ...place(mushroom(BOLETE), { at: [0.06, 0, 0.1], scale: 0.11, nod: 0.12 }),
];

const GREY = { side: '#8F98A8', corner: '#B9C1CD', rim: '#D3DAE3', top: '#B4BCC9' };
const WARM = { side: '#9A9690', corner: '#C2BDB3', rim: '#DCD7CC', top: '#BDB8AF' };
/**
 * Moss changes the rim and the top; the sides stay grey.
 */
const MOSSY = { ...GREY, rim: '#9CCB67', top: '#74B44F' };

export const pebble = () => [
  ...place(stone([0.19, 0.12, 0.16], GREY), { turn: 0.4 }),
  ...place(stone([0.08, 0.055, 0.08], GREY), { at: [0.12, 0, 0.06], turn: 1.1 }),
];

export const flatStones = () => [
  ...place(stone([0.2, 0.09, 0.15], WARM), { turn: 2.5 }),
  ...place(stone([0.12, 0.13, 0.11], WARM), { at: [-0.07, 0, -0.05], turn: 0.9 }),
];

export const boulder = () => [
  ...place(stone([0.4, 0.32, 0.36], MOSSY), { turn: 0.5 }),
  ...place(stone([0.17, 0.15, 0.16], GREY), { at: [0.19, 0, 0.12], turn: 1.4 }),
];

/**
 * Little is left of the tall stone's top: half its depth is 0.14 * 0.65 - 0.056 = 0.035, and its
 * corners are cut by 0.0336. With much more `cut` or `taper` the corners would cross.
 */
export const crag = () => [
  ...place(stone([0.3, 0.42, 0.28], GREY, { taper: 0.35, lean: 0.2, cut: 0.2 }), {
    turn: 0.2,
    at: [-0.05, 0, 0],
  }),
  ...place(stone([0.27, 0.23, 0.26], MOSSY), { at: [0.12, 0, 0.05], turn: 1.2 }),
  ...place(stone([0.14, 0.12, 0.14], GREY), { at: [-0.08, 0, 0.18], turn: 0.6 }),
];

const BARK = ['#6E4522', '#8B5A2B'] as const;
/**
 * One colour for each band that `sawn` makes together with the ring before it, from the bark
 * inward. Both lists must keep the same length.
 */
const RINGS = ['#A9713C', '#F0CB92', '#CF9A5C', '#F6DAA8'] as const;

/** Sawn wood: bark, then the year's rings. */
const sawn = (radius: number, y: number): [number, number][] => [
  [radius * 0.86, y],
  [radius * 0.58, y],
  [radius * 0.34, y],
  [0, y],
];

/**
 * The sign changes ten times on the way round. On ten even sides the faces look towards 18, 54, 90
 * degrees and so on, so the two browns alternate. It reads x and z, so the wood must be painted
 * while it still stands upright.
 */
const bark = ({ x, z }: { x: number; z: number }) => (Math.sin(5 * Math.atan2(x, z)) > 0 ? BARK[0] : BARK[1]);

/**
 * On the lowest ring every other corner is drawn in, from 0.17 to 0.1275, which leaves five roots.
 * The mushroom's foot is about 0.122 from the axis, right at the bark, and it leans outward.
 */
export const stump = () => [
  ...lathe(
    [[0.17, -0.01], [0.115, 0.05], [0.11, 0.15], ...sawn(0.11, 0.155)],
    10,
    [bark, bark, ...RINGS],
    (side, ring) => (ring === 0 && side % 2 ? 0.75 : 1),
  ),
  ...place(mushroom(BOLETE), { at: [0.1, 0.05, 0.07], scale: 0.07, roll: -0.5 }),
];

/**
 * The lower end is the upper one in reverse, because the profile has to climb. Ten rings make nine
 * bands: four of wood, one of bark, four of wood. The roll at the end lays the finished rod along
 * x.
 */
function trunk(length: number, radius: number): Shape {
  const half = length / 2;
  const end = sawn(radius, half);
  const rod = lathe(
    [
      ...end.map(([r]): [number, number] => [r, -half]).reverse(),
      [radius, -half + 0.008],
      [radius, half - 0.008],
      ...end,
    ],
    8,
    [...[...RINGS].reverse(), bark, ...RINGS],
  );
  return place(rod, { roll: Math.PI / 2 });
}

/**
 * The trunk's centre lies lower than its radius, so it sinks 0.01 into the ground. The branch
 * names its last spot twice, the second time with radius 0, and that closes it with a flat, pale
 * cut.
 */
export const log = () => [
  ...place(trunk(0.4, 0.075), { at: [0, 0.065, 0] }),
  ...tube(
    [
      [0.05, 0.09, 0, 0.03],
      [0.08, 0.17, 0.02, 0.024],
      [0.08, 0.17, 0.02, 0],
    ],
    5,
    ['#8B5A2B', '#F0CB92'],
  ),
  ...lumps(
    [{ at: [-0.08, 0.13, 0.01], size: [0.08, 0.02, 0.05] }],
    lit('#5A9A3C', '#6FB548', '#8ACD5C'),
    4,
    0,
  ),
];

/**
 * The upper trunk rests in the dip: its centre is about 0.128 and 0.125 from the lower two, whose
 * radius and its own add up to 0.127.
 */
export const logPile = () => [
  ...place(trunk(0.4, 0.065), { at: [0, 0.058, -0.07] }),
  ...place(trunk(0.37, 0.065), { at: [0.015, 0.058, 0.065] }),
  ...place(trunk(0.38, 0.062), { at: [-0.01, 0.165, 0], turn: 0.05 }),
];

/** A pad with a slit; its thick rim reaches under the waves. */
function lilyPad(radius: number, sides: number): Shape {
  // `wave` draws side 0 in to 0.35 on every ring, so the slit goes through the whole pad and faces
  // forward until it is turned.
  return lathe(
    [
      [radius * 0.5, -0.02],
      [radius, 0.024],
      [radius * 0.82, 0.03],
      [0, 0.022],
    ],
    sides,
    ['#2F7F45', '#8FD35F', '#56B04C'],
    side => (side === 0 ? 0.35 : 1),
  );
}

export const lilyPads = () => [
  ...lilyPad(0.1, 9),
  ...place(lilyPad(0.07, 8), { at: [0.13, 0, 0.07], turn: 2 }),
];

export const waterLily = () => {
  // Each petal grows forward from near the middle, and `around` sets the copies in a circle. Three
  // spine points make two bands, hence two colours.
  const petals = (count: number, reach: number, rise: number, colors: readonly [string, string]) =>
    around(count, () =>
      blade(
        [
          [0.01, 0.028, 0.012],
          [reach * 0.7, 0.028 + rise * 0.6, 0.022],
          [reach, 0.028 + rise, 0],
        ],
        0.006,
        colors,
      ),
    );
  return [
    ...place(lilyPad(0.145, 10), { turn: 0.6 }),
    ...petals(7, 0.085, 0.03, ['#F08AB8', '#FFC2DC']),
    ...place(petals(5, 0.05, 0.05, ['#FFC2DC', '#FFF0F6']), { turn: 0.4 }),
    ...lathe(
      [
        [0.016, 0.03],
        [0, 0.058],
      ],
      5,
      '#FFD75A',
    ),
  ];
};

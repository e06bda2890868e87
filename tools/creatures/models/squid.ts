/*
 * Describes a floating creature as plain data: a plan of joints, soft shapes, painted marks and
 * crisp parts. ARMS is the one table behind the six tentacles and is read three times, for their
 * joints, their skin and their pale tips. Joint names are put together from it as text, such as
 * FrontL or SideR, so a name changed there must also change where it is written out, as in the
 * trident's SideR. The raised tentacle ends in fixed points and TRIDENT is fixed too, so a new
 * turn moves its root but not its grip.
 */
import type { Creature } from '../creature';
import { both, eye, lathe, line, patch, spike } from '../parts';
import { hovering } from '../plans/hovering';
import { ball, chain, pair } from '../shapes';
import { web } from '../wings';

const PINK = '#F0689F';
const PALE = '#FFD3E4';
const HORN = '#FFF1CF';
/**
 * Each golden piece rides on SideR. A lathe does not look for the skin, so these places are all
 * reckoned from TRIDENT: the side prongs stand 0.1 to either side of the shaft at x -0.6, and the
 * crossbar starts at -0.72 and is 0.24 long, which centres it on the shaft.
 */
const GOLD = '#FFC93C';
const INK = '#4A1F45';
const WING = '#8A3B8F';

/** Tentacles of the left side: where they turn about the body, and how far they reach out. */
const ARMS = [
  { name: 'Front', turn: 0.5 },
  { name: 'Side', turn: 1.57, raised: true },
  { name: 'Back', turn: 2.65 },
];

/** Where the raised right arm holds it: x and z. */
const TRIDENT = [-0.6, 0.06] as const;

/** A sea imp with horns and a trident. */
const squid: Creature = {
  height: 1.3,
  triangles: 650,
  plan: hovering({
    body: [0, 0.5, 0],
    head: [0, 0.62, 0],
    eyes: [0, 0.78, 0.36],
    wing: [0.26, 0.86, -0.3],
    beat: { reach: 0.35, often: 1.3 },
    dangling: ARMS.flatMap(({ name, turn }, i) => {
      // The angle starts straight ahead, along z, and grows towards the left, along x, so the sine
      // gives x and the cosine z. Front, at 0.5, gets about 0.48 and 0.88, which puts its left
      // joint near x 0.115 and z 0.21.
      const [s, c] = [Math.sin(turn), Math.cos(turn)];
      // One row makes a left joint (side 1) and a right one (side -1), with x and the sway about z
      // mirrored. Front and back tentacles swing mostly about x and the side ones about z, so they
      // move out from the body and in again. Lateness runs from 0 for FrontL to 0.5 for BackR in
      // steps of 0.1, so no two swing in step.
      return [1, -1].map(side => ({
        name: `${name}${side > 0 ? 'L' : 'R'}`,
        at: [side * 0.24 * s, 0.36, 0.24 * c] as const,
        parent: 'Body',
        sway: [0.22 * c, 0, 0.22 * s * side] as const,
        late: i * 0.2 + (side > 0 ? 0 : 0.1),
      }));
    }),
  }),
  shapes: [
    ball([0, 0.88, -0.01], [0.43, 0.4, 0.4], PINK, 'Head'),
    ball([0, 0.5, 0], [0.3, 0.18, 0.28], PINK, 'Body', { blend: 0.1 }),
    ...ARMS.flatMap(({ name, turn, raised }) => {
      const [s, c] = [Math.sin(turn), Math.cos(turn)];
      return chain(
        [
          [[0.2 * s, 0.44, 0.2 * c], 0.1, 'Body'],
          [[0.3 * s, 0.22, 0.3 * c], 0.085, `${name}L`],
          ...(raised
            ? ([
                [[0.5, 0.2, 0.01], 0.075, `${name}L`],
                [[0.6, 0.34, -0.03], 0.065, `${name}L`],
                [[0.58, 0.44, 0.13], 0.05, `${name}L`],
              ] as const)
            : ([
                [[0.42 * s, 0.08, 0.42 * c], 0.07, `${name}L`],
                [[0.56 * s, 0.14, 0.56 * c], 0.05, `${name}L`],
              ] as const)),
        ],
        PINK,
        { blend: 0.03 },
      ).flatMap(pair);
    }),
  ],
  marks: ARMS.flatMap(({ turn, raised }) =>
    pair(
      ball(
        raised ? [0.58, 0.46, 0.14] : [0.56 * Math.sin(turn), 0.12, 0.56 * Math.cos(turn)],
        0.13,
        PALE,
        'Body',
      ),
    ).map(shape => ({ shape })),
  ),
  parts: [
    // The small wings of an imp.
    both(
      web(
        [0.24, 0.86, -0.3],
        [0.52, 1.16, -0.38],
        [
          [0.86, 1.2, -0.42],
          [0.8, 0.94, -0.42],
          [0.6, 0.8, -0.4],
          [0.3, 0.74, -0.34],
        ],
        WING,
        { bone: 'WingL', rib: INK, thick: 0.03 },
      ),
    ),
    both(patch([0.16, 1.1, -0.35], 0.085, PALE, { rise: 0.1, sides: 8 })),
    patch([0, 0.9, -0.42], 0.06, PALE, { rise: 0.1, sides: 8 }),
    both(eye([0.165, 0.8, 0.36], 0.115, { iris: '#7A3FC0' })),
    both(patch([0.31, 0.66, 0.27], [0.055, 0.038], '#FF3F7F', { rise: 0.1, sides: 8 })),
    line(
      [
        [-0.09, 0.63, 0.34],
        [0, 0.59, 0.34],
        [0.1, 0.65, 0.34],
      ],
      0.014,
      INK,
      { steps: 6 },
    ),
    spike([0.055, 0.605, 0.34], 0.025, 0.055, '#FFFFFF', { way: [0, -1, 0.2], sides: 4 }),
    both(spike([0.2, 1.13, 0.14], 0.075, 0.24, HORN, { way: [0.5, 1, 0.15], bend: [-0.3, 0, 0], sides: 7 })),
    lathe(
      [TRIDENT[0], 0.02, TRIDENT[1]],
      [
        [0.022, 0],
        [0.022, 0.72],
      ],
      GOLD,
      { bone: 'SideR', sides: 6 },
    ),
    ...[-0.1, 0, 0.1].map(x =>
      lathe(
        [TRIDENT[0] + x, x ? 0.76 : 0.72, TRIDENT[1]],
        [
          [0.02, 0],
          [0.035, 0.1],
          [0, 0.2],
        ],
        GOLD,
        { bone: 'SideR', sides: 4 },
      ),
    ),
    lathe(
      [TRIDENT[0] - 0.12, 0.75, TRIDENT[1]],
      [
        [0.02, 0],
        [0.02, 0.24],
      ],
      GOLD,
      { bone: 'SideR', turn: [0, 0, -Math.PI / 2], sides: 5 },
    ),
  ],
};

export const CREATURES: Record<string, Creature> = { F_Squidle: squid };

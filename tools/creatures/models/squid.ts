import type { Creature } from '../creature';
import { bead, both, eye, lathe, line, patch, spike } from '../parts';
import { hovering } from '../plans/hovering';
import { ball, chain, pair } from '../shapes';

const PINK = '#F0689F';
const PALE = '#FFD3E4';
const HORN = '#FFF1CF';
const GOLD = '#FFC93C';
const INK = '#4A1F45';

/** Tentacles of the left side: where they turn about the body, and how far they reach out. */
const ARMS = [
  { name: 'Front', turn: 0.5 },
  { name: 'Side', turn: 1.57 },
  { name: 'Back', turn: 2.65 },
];

/** A sea imp with horns and a trident. */
const squid: Creature = {
  height: 1.3,
  triangles: 650,
  plan: hovering({
    body: [0, 0.5, 0],
    head: [0, 0.62, 0],
    eyes: [0, 0.78, 0.36],
    wing: [0.36, 1.0, -0.03],
    beat: { reach: 0.35, often: 1.3 },
    dangling: ARMS.flatMap(({ name, turn }, i) => {
      const [s, c] = [Math.sin(turn), Math.cos(turn)];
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
    ...ARMS.flatMap(({ name, turn }) => {
      const [s, c] = [Math.sin(turn), Math.cos(turn)];
      return chain(
        [
          [[0.2 * s, 0.44, 0.2 * c], 0.1, 'Body'],
          [[0.3 * s, 0.22, 0.3 * c], 0.085, `${name}L`],
          [[0.42 * s, 0.08, 0.42 * c], 0.07, `${name}L`],
          [[0.56 * s, 0.14, 0.56 * c], 0.05, `${name}L`],
        ],
        PINK,
        { blend: 0.03 },
      ).flatMap(pair);
    }),
  ],
  marks: ARMS.flatMap(({ turn }) =>
    pair(ball([0.56 * Math.sin(turn), 0.12, 0.56 * Math.cos(turn)], 0.13, PALE, 'Body')).map(shape => ({
      shape,
    })),
  ),
  parts: [
    // Fins like round ears.
    both(
      bead([0.53, 1.08, -0.04], [0.2, 0.12, 0.045], PINK, { bone: 'WingL', turn: [0, 0.2, 0.5], sides: 8 }),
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
      [-0.55, 0.02, 0.03],
      [
        [0.022, 0],
        [0.022, 0.62],
      ],
      GOLD,
      { bone: 'SideR', sides: 6 },
    ),
    ...[-0.1, 0, 0.1].map(x =>
      lathe(
        [-0.55 + x, x ? 0.66 : 0.62, 0.03],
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
      [-0.67, 0.65, 0.03],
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

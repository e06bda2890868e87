/*
 * Describes furniture as functions that return fresh lists of coloured parts, in the piece's own
 * space: y counts up from the floor and negative z is the back. buildFurniture runs a function
 * once for its id and joins the still parts into one mesh, so many small parts are drawn together.
 * What stands under `moving` becomes a mesh of its own, named after its motion; here only the tv
 * has such a part. The helpers at the top and the cartoon at the end deliver parts for these
 * lists.
 */
import { PARK_COLORS } from '../../core/colors';
import {
  ball,
  board,
  box,
  cylinder,
  DARK_WOOD,
  heart,
  LIGHT_WOOD,
  type Model,
  many,
  type Part,
  ring,
  shining,
  star,
  twice,
} from '../parts';

const DARK = '#26324A';

/** A round arm or back of a sofa, lying along z or x. */
const roll = (radius: number, length: number, look: string, along: 'x' | 'z'): Part => {
  // Built around the origin, because a turn goes around the origin too: the roll stays centred,
  // and the caller moves it into place afterwards.
  const part = cylinder(radius, radius, length, look, 0, 0, 0);
  return along === 'z' ? part.rotateX(Math.PI / 2) : part.rotateZ(Math.PI / 2);
};

/**
 * One foot for each corner. Its centre lies at half its height, 0.13 / 2 = 0.065, so it stands
 * exactly on the floor.
 */
const feet = (x: number, z: number): Part[] =>
  twice(sx => twice(sz => [cylinder(0.035, 0.025, 0.13, DARK_WOOD, sx * x, 0.065, sz * z, 8)]));

export const COSY = {
  // The cushion is turned after it was placed, so it also swings around the origin: its centre
  // goes from z -0.16 to about -0.23, towards the back.
  arm: (): Model => ({
    still: [
      box(0.8, 0.35, 0.75, '#8A5CD1', 0, 0.3, 0, 0.05),
      box(0.8, 0.56, 0.18, '#8A5CD1', 0, 0.65, -0.3, 0.09),
      ...twice(x => [
        box(0.16, 0.25, 0.75, '#6F44B0', x * 0.36, 0.53, 0, 0.05),
        roll(0.095, 0.77, '#6F44B0', 'z').translate(x * 0.36, 0.64, 0),
      ]),
      box(0.56, 0.12, 0.56, '#B79BEA', 0, 0.51, 0.08, 0.06),
      box(0.3, 0.28, 0.1, PARK_COLORS[1], 0, 0.7, -0.16, 0.05).rotateX(-0.1),
      ...feet(0.32, 0.3),
    ],
  }),

  // Both loose cushions are tilted at the origin and moved last; the other order would swing them
  // away from the seat. The arms end at x 0.72 + 0.09 = 0.81, within the 0.9 that the models test
  // allows.
  sofa: (): Model => ({
    still: [
      box(1.6, 0.35, 0.8, PARK_COLORS[3], 0, 0.3, 0, 0.05),
      box(1.6, 0.55, 0.2, PARK_COLORS[3], 0, 0.62, -0.32, 0.09),
      ...twice(x => [
        box(0.18, 0.34, 0.8, '#2A7EC0', x * 0.72, 0.55, 0, 0.08),
        box(0.62, 0.12, 0.58, '#7FC4F2', x * 0.315, 0.51, 0.08, 0.06),
        box(0.58, 0.32, 0.12, '#7FC4F2', x * 0.31, 0.72, -0.2, 0.06),
      ]),
      box(0.28, 0.28, 0.1, PARK_COLORS[5], 0, 0, 0, 0.05)
        .rotateZ(0.25)
        .rotateX(-0.25)
        .translate(-0.44, 0.69, -0.05),
      box(0.28, 0.28, 0.1, PARK_COLORS[1], 0, 0, 0, 0.05)
        .rotateZ(-0.2)
        .rotateX(-0.25)
        .translate(0.44, 0.69, -0.05),
      ...feet(0.68, 0.32),
    ],
  }),

  // The front is built in thin layers, each a little ahead of the one behind: the body ends at z
  // 0.075, the door panels at 0.085, the mirror at 0.095 and its streak at 0.0995. Faces in one
  // plane would flicker.
  ward: (): Model => ({
    still: [
      box(0.95, 1.75, 0.55, LIGHT_WOOD, 0, 0.96, -0.2),
      box(1, 0.08, 0.6, DARK_WOOD, 0, 1.84, -0.19, 0.03),
      box(0.97, 0.1, 0.57, DARK_WOOD, 0, 0.05, -0.2, 0.03),
      box(0.02, 1.6, 0.02, DARK_WOOD, 0, 0.97, 0.072, 0.004),
      ...twice(x => [
        box(0.36, 0.62, 0.02, '#C8945C', x * 0.23, 0.48, 0.075),
        box(0.36, 0.78, 0.02, '#C8945C', x * 0.23, 1.28, 0.075),
        ball(0.03, PARK_COLORS[1], x * 0.08, 0.95, 0.1),
      ]),
      // A mirror in one door, a heart on the other.
      box(0.28, 0.7, 0.02, { color: '#CFEBFA', glow: 0.25, rough: 0.1 }, -0.23, 1.28, 0.085),
      box(0.035, 0.4, 0.005, shining('#FFFFFF', 0.5), 0, 0, 0, 0)
        .rotateZ(-0.35)
        .translate(-0.24, 1.32, 0.097),
      heart(0.11, PARK_COLORS[0], 0.23, 1.3, 0.095),
    ],
  }),

  // The picture stands under `moving` although it stays in place: that gives it the look shared by
  // all screens, so the flicker spares the cabinet. Its back, at z -0.21 - 0.01, just meets the
  // front of the set at -0.22.
  tv: (): Model => ({
    still: [
      box(0.9, 0.3, 0.45, LIGHT_WOOD, 0, 0.2, -0.15),
      ...twice(x => [
        box(0.4, 0.2, 0.02, DARK_WOOD, x * 0.21, 0.2, 0.075),
        ball(0.022, PARK_COLORS[1], x * 0.05, 0.2, 0.095),
        cylinder(0.01, 0.01, 0.34, '#9CA3AF', 0, 0.17, 0, 6)
          .rotateZ(-x * 0.55)
          .translate(x * 0.02, 1.04, -0.25),
        ball(0.03, PARK_COLORS[0], x * 0.2, 1.33, -0.25),
      ]),
      ...feet(0.38, 0.12).map(foot => foot.translate(0, 0, -0.15)),
      box(0.3, 0.12, 0.16, DARK, 0, 0.4, -0.25),
      box(1, 0.6, 0.06, DARK, 0, 0.75, -0.25, 0.03),
    ],
    moving: { tv: [{ at: [0, 0.75, -0.21], parts: cartoon(0.92, 0.52) }] },
  }),

  // Five boards hold four rows of books, the fifth closing the top. The gold strips fall on every
  // second book and shift by one book, 0.13, on odd rows.
  books: (): Model => ({
    still: [
      ...twice(x => [box(0.05, 1.8, 0.4, DARK_WOOD, x * 0.45, 0.9, -0.28)]),
      box(0.9, 1.78, 0.04, '#5E3A1E', 0, 0.9, -0.45),
      ...many(5, r => box(0.88, 0.04, 0.36, DARK_WOOD, 0, 0.12 + 0.42 * r, -0.28)),
      box(0.99, 0.07, 0.43, DARK_WOOD, 0, 1.82, -0.27, 0.03),
      ...many(4, r =>
        many(6, f => {
          // Books are 0, 0.03 or 0.06 shorter than 0.3, and the centre drops by half of that, so
          // they all stand on their board. On the lowest, 0.29 - 0.15 and 0.26 - 0.12 both give
          // 0.14, the top of the board.
          const lower = 0.03 * ((f * 2 + r) % 3);
          return box(
            0.11,
            0.3 - lower,
            0.26,
            PARK_COLORS[(f + r) % 6]!,
            -0.33 + 0.13 * f,
            0.29 + 0.42 * r - lower / 2,
            -0.25,
            0.015,
          );
        }),
      ),
      // Gold on the backs of some.
      ...many(4, r =>
        many(3, f =>
          box(0.08, 0.025, 0.01, '#FFE9A8', -0.33 + 0.26 * f + 0.13 * (r % 2), 0.33 + 0.42 * r, -0.12, 0),
        ),
      ),
    ],
  }),

  // The lines on the screen shrink by 0.08 while their centres move left by 0.04, so they share a
  // left edge at x -0.3. The pencils turn around a point just below their lower ends, which fans
  // them out of the cup.
  desk: (): Model => ({
    still: [
      box(1.1, 0.06, 0.6, LIGHT_WOOD, 0, 0.74, -0.15),
      box(0.35, 0.7, 0.55, DARK_WOOD, 0.35, 0.36, -0.15),
      ...many(3, i => [
        box(0.3, 0.19, 0.02, '#C8945C', 0.35, 0.15 + 0.215 * i, 0.13),
        ball(0.022, PARK_COLORS[1], 0.35, 0.15 + 0.215 * i, 0.15),
      ]),
      ...many(2, i => cylinder(0.03, 0.03, 0.72, DARK_WOOD, -0.48, 0.36, 0.08 - 0.46 * i, 8)),
      cylinder(0.03, 0.1, 0.08, DARK, -0.1, 0.81, -0.35, 10),
      box(0.5, 0.32, 0.04, DARK, -0.1, 1, -0.35),
      box(0.46, 0.28, 0.02, shining('#7FF0FF', 0.5), -0.1, 1, -0.33, 0.004),
      ...many(3, i =>
        box(0.3 - 0.08 * i, 0.03, 0.006, shining('#26324A', 0), -0.15 - 0.04 * i, 1.07 - 0.07 * i, -0.318, 0),
      ),
      box(0.36, 0.025, 0.14, '#E6ECF4', -0.1, 0.785, -0.07),
      ball(0.035, '#E6ECF4', 0.16, 0.78, -0.06, [0.8, 0.6, 1.2]),
      cylinder(0.05, 0.045, 0.12, PARK_COLORS[0], 0.4, 0.83, -0.3, 10),
      ...many(3, i =>
        cylinder(0.01, 0.01, 0.16, PARK_COLORS[1 + i]!, 0, 0.1, 0, 6)
          .rotateZ(0.25 * (i - 1))
          .translate(0.4, 0.83, -0.3 + 0.02 * i),
      ),
    ],
  }),

  flamp: (): Model => ({
    still: [
      cylinder(0.16, 0.2, 0.05, DARK, 0, 0.03, 0),
      cylinder(0.025, 0.025, 1.4, '#C3CAD6', 0, 0.72, 0, 10),
      cylinder(0.16, 0.28, 0.3, shining('#FFE9A8', 0.7), 0, 1.45, 0),
      ring(0.28, 0.014, PARK_COLORS[4], 0, 1.305, 0),
      ring(0.16, 0.012, PARK_COLORS[4], 0, 1.6, 0),
      ...many(12, k => {
        // Steps of 30 degrees along the lower rim of the shade: k = 3 gives x 0 and z 0.28.
        const a = (Math.PI * k) / 6;
        return ball(0.022, PARK_COLORS[4], 0.28 * Math.cos(a), 1.27, 0.28 * Math.sin(a));
      }),
      cylinder(0.005, 0.005, 0.2, '#C3CAD6', 0.1, 1.2, 0.1, 5),
      ball(0.025, PARK_COLORS[1], 0.1, 1.1, 0.1),
    ],
  }),

  rug2: (): Model => ({
    still: [
      box(0.98, 0.02, 0.98, '#8A5CD1', 0, 0.01, 0, 0.008),
      ...['#F25C9A', '#FFC93C', '#7FD0FF'].map((color, k) => {
        // The squares measure 0.9, 0.65 and 0.4. All begin at y 0 and grow upwards, to 0.026,
        // 0.032 and 0.038, so each inner one shows above the outer one.
        const side = 0.9 - 0.25 * k;
        return box(side, 0.026 + 0.006 * k, side, color, 0, 0.013 + 0.003 * k, 0, 0.008);
      }),
      heart(0.13, '#FFFFFF', 0, 0, 0, 0.046)
        .rotateX(-Math.PI / 2)
        .translate(0, 0.024, 0),
    ],
  }),
} as const;

/** What is on: the sun over green hills, and a rocket. */
function cartoon(w: number, h: number): Part[] {
  const sky = shining('#3B9BE0', 1);
  // Half an ellipse standing on the lower edge of the picture. Offset plus reach must stay within
  // half the width: the right hill ends at 0.2 + 0.29 = 0.49 of `w`.
  const hill = (x: number, reach: number, color: string, z: number) =>
    board(
      Array.from({ length: 13 }, (_, i) => {
        // Thirteen points run from the right foot (i = 0) over the top (i = 6) to the left foot (i
        // = 12).
        const a = (Math.PI * i) / 12;
        return [x + reach * Math.cos(a), -h / 2 + reach * 0.55 * Math.sin(a)] as const;
      }),
      0.004,
      shining(color, 1),
      0,
      0,
      z,
    );
  // The sky ends at z 0.01 and the rest is stacked before it in small steps. The red fins at 0.014
  // lie behind the white rocket at 0.016, so the body covers their middle.
  return [
    box(w, h, 0.02, sky, 0, 0, 0, 0.004),
    ball(h * 0.15, shining('#FFE14D', 1), w * 0.3, h * 0.2, 0.01, [1, 1, 0.1]),
    hill(-w * 0.2, w * 0.28, '#57C46B', 0.012),
    hill(w * 0.2, w * 0.29, '#3FA66B', 0.014),
    board(
      [
        [-0.05, -0.07],
        [0.05, -0.07],
        [0.05, 0.05],
        [0, 0.13],
        [-0.05, 0.05],
      ],
      0.004,
      shining('#FFFFFF', 1),
      -w * 0.12,
      h * 0.12,
      0.016,
    ),
    board(
      [
        [-0.09, -0.1],
        [0, -0.02],
        [0.09, -0.1],
        [0.05, 0.02],
        [-0.05, 0.02],
      ],
      0.004,
      shining('#E0503C', 1),
      -w * 0.12,
      h * 0.12,
      0.014,
    ),
    star(0.03, shining('#FFE14D', 1), -w * 0.36, h * 0.28, 0.013, 0.004),
  ];
}

/*
 * Builds furniture models out of simple painted forms. Each entry is a function that makes new
 * geometry on every call and sorts it into still, see-through and moving lists. Places are
 * measured from the middle of the cell's floor, with the front towards z, but the parts in a
 * `moving` list are measured from their own `at` point. Turns and shifts change a geometry in
 * place and about the origin, so the order of those calls decides where a part ends up.
 */
import { PARK_COLORS } from '../../core/colors';
import {
  ball,
  board,
  box,
  clear,
  cone,
  cylinder,
  GOLD,
  heart,
  type Look,
  type Model,
  many,
  ring,
  shining,
  star,
  twice,
} from '../parts';

const WHITE = '#FFFFFF';
const VELVET = '#B8352A';
const MARBLE = '#C3CAD6';
/**
 * The colour equals MARBLE, which as a bare string gets metal 0.05 and rough 0.6; these two
 * numbers are what tells steel from stone.
 */
const STEEL: Look = { color: '#C3CAD6', metal: 0.5, rough: 0.4 };
const JOINT = '#9CA3AF';
const DIAMOND = shining('#7FF0FF', 0.6);

export const GRAND = {
  // The layers of the back differ by small steps in z: gold ends at -0.225, velvet at -0.2, and
  // the studs have their middles there, so half of each stands out. The studs form two rows: i = 0
  // to 2 give x = -0.18, 0 and 0.18 at height 1.2, i = 3 and 4 give -0.09 and 0.09 at 1.0. The
  // crown's foot at 1.58 sinks 0.02 into the back.
  throne: (): Model => ({
    still: [
      box(0.8, 0.45, 0.7, GOLD, 0, 0.25, 0, 0.03),
      box(0.62, 0.14, 0.55, VELVET, 0, 0.52, 0.03, 0.06),
      box(0.5, 0.25, 0.02, VELVET, 0, 0.25, 0.35),
      box(0.8, 1.2, 0.15, GOLD, 0, 1, -0.3, 0.05),
      box(0.6, 0.9, 0.04, VELVET, 0, 1, -0.22, 0.02),
      ...many(5, i =>
        ball(0.025, GOLD, -0.18 + 0.18 * (i % 3) + (i > 2 ? 0.09 : 0), i > 2 ? 1.0 : 1.2, -0.2),
      ),
      ...twice(x => [
        box(0.12, 0.35, 0.7, GOLD, x * 0.4, 0.62, 0, 0.04),
        ball(0.085, GOLD, x * 0.4, 0.8, 0.33),
        ball(0.05, DIAMOND, x * 0.4, 0.8, 0.4),
        ball(0.08, DIAMOND, x * 0.3, 1.68, -0.3),
        ball(0.06, GOLD, x * 0.34, 0.06, 0.3),
      ]),
      // The crown on its back.
      board(
        [
          [-0.4, 0],
          [0.4, 0],
          [0.42, 0.2],
          [0.22, 0.08],
          [0, 0.32],
          [-0.22, 0.08],
          [-0.42, 0.2],
        ],
        0.13,
        GOLD,
        0,
        1.58,
        -0.3,
      ),
      ball(0.11, shining('#F25C9A', 0.5), 0, 1.72, -0.26, [1, 1, 0.8]),
    ],
  }),

  fount: (): Model => ({
    still: [
      cylinder(0.48, 0.5, 0.28, MARBLE, 0, 0.14, 0, 24),
      ring(0.45, 0.05, '#E6ECF4', 0, 0.29, 0),
      cylinder(0.06, 0.08, 0.7, MARBLE, 0, 0.6, 0),
      ball(0.1, MARBLE, 0, 0.55, 0, [1, 0.8, 1]),
      cylinder(0.24, 0.08, 0.12, '#E6ECF4', 0, 0.93, 0),
      ...many(8, k => {
        // The half step puts the beads at 22.5 degrees, 67.5 and so on, midway between the bows of
        // water at 0, 45 and so on.
        const a = (Math.PI * (k + 0.5)) / 4;
        return ball(
          0.045,
          k % 2 ? PARK_COLORS[3] : PARK_COLORS[1],
          0.485 * Math.cos(a),
          0.15,
          0.485 * Math.sin(a),
        );
      }),
    ],
    seeThrough: [
      cylinder(0.42, 0.42, 0.04, clear('#3BA4E8', 0.85, 0.3), 0, 0.29, 0, 24),
      cylinder(0.21, 0.21, 0.02, clear('#3BA4E8', 0.85, 0.3), 0, 0.99, 0),
      // Water falls from the bowl in eight bows.
      ...many(8, k => {
        const a = (Math.PI * k) / 4;
        // Gives a list of seven drops; `many` flattens one level, so the outer call still yields a
        // flat list, as `still` and `seeThrough` need.
        return many(7, i => {
          // Starts at the edge of the bowl's water and ends at 0.354, inside the pool's radius of
          // 0.42.
          const way = 0.21 + 0.024 * i;
          // A parabola over the drop's number: 0.99 at i = 0, a slight rise to 0.9985 at i = 1,
          // then 0.766 at i = 4 and 0.396 at i = 6. The last drop ends just above the pool's
          // surface at 0.31. An eighth would have its middle at about 0.15, under water, so change
          // count and curve together.
          const fall = 0.99 + 0.03 * i - 0.0215 * i * i;
          return ball(
            0.03,
            clear('#9BDCFF', 0.75, 0.4),
            way * Math.cos(a),
            fall,
            way * Math.sin(a),
            [0.9, 1.5, 0.9],
          );
        });
      }),
    ],
    moving: {
      jet: [
        {
          at: [0, 0.98, 0],
          parts: [
            cylinder(0.05, 0.1, 0.35, clear('#BDE6FF', 0.7, 0.4), 0, 0.17, 0, 10),
            ball(0.08, clear(WHITE, 0.8, 0.5), 0, 0.37, 0, [1.2, 0.8, 1.2]),
          ],
        },
      ],
    },
  }),

  // The side outline is drawn with depth as its x. The turn of -90 degrees carries x to z, so 0.5
  // becomes the front edge and -0.4 the back. The shift to the left or right must follow the turn,
  // or it would be turned too. On the screen, whose face is 0.01 before its point, the figures sit
  // at 0.012 so that they are not buried.
  arcade: (): Model => ({
    still: [
      // The sides show the shape that every gaming hall has.
      ...twice(x => [
        board(
          [
            [-0.4, 0],
            [0.26, 0],
            [0.26, 0.72],
            [0.5, 0.84],
            [0.5, 0.92],
            [0.2, 0.98],
            [0.14, 1.4],
            [0.32, 1.52],
            [0.32, 1.76],
            [-0.4, 1.76],
          ],
          0.04,
          '#7B61D9',
          0,
          0,
          0,
        )
          .rotateY(-Math.PI / 2)
          .translate(x * 0.345, 0, 0),
      ]),
      box(0.66, 1.6, 0.52, '#5B4BC4', 0, 0.8, -0.13),
      box(0.56, 0.5, 0.02, '#0B1024', 0, 0.38, 0.14),
      star(0.17, PARK_COLORS[1], 0, 0.38, 0.155),
      box(0.56, 0.42, 0.04, '#0B1024', 0, 1.15, 0.15),
      box(0.64, 0.08, 0.35, '#26324A', 0, 0.85, 0.3),
      ball(0.05, PARK_COLORS[0], -0.15, 0.99, 0.32),
      cylinder(0.014, 0.014, 0.1, '#C3CAD6', -0.15, 0.93, 0.32, 8),
      ball(0.04, PARK_COLORS[1], 0.05, 0.9, 0.36, [1, 0.7, 1]),
      ball(0.04, PARK_COLORS[2], 0.16, 0.9, 0.33, [1, 0.7, 1]),
      ball(0.04, PARK_COLORS[5], 0.1, 0.9, 0.26, [1, 0.7, 1]),
      box(0.65, 0.2, 0.62, shining('#FFC93C', 0.5), 0, 1.63, -0.02),
      ...many(3, i => star(0.06, PARK_COLORS[0], -0.2 + 0.2 * i, 1.63, 0.3)),
    ],
    moving: {
      tv: [
        {
          at: [0, 1.15, 0.18],
          parts: [
            box(0.52, 0.38, 0.02, shining('#12305E', 1), 0, 0, 0, 0.004),
            ...invader('#7FFF9B', 0, 0.05),
            ...invader('#FF8AC0', -0.16, 0.1),
            ...invader('#FFE14D', 0.16, 0.1),
            cone(0.04, 0.07, shining(WHITE, 1), 0.02, -0.13, 0.012),
            box(0.012, 0.05, 0.004, shining(WHITE, 1), 0.02, -0.05, 0.012, 0),
          ],
        },
      ],
    },
  }),

  // The smaller ring's inner edge is at 0.402, while the stars on the ball reach about 0.38, which
  // leaves room for the ball to turn about its middle.
  globe: (): Model => ({
    still: [
      cylinder(0.18, 0.26, 0.08, GOLD, 0, 0.04, 0),
      cylinder(0.05, 0.16, 0.2, GOLD, 0, 0.18, 0),
      ball(0.07, GOLD, 0, 0.32, 0),
      cylinder(0.04, 0.05, 0.2, GOLD, 0, 0.44, 0),
      ring(0.44, 0.025, GOLD, 0, 0.95, 0, 1.2),
      ring(0.42, 0.018, GOLD, 0, 0.95, 0, 0),
    ],
    moving: {
      globe: [
        {
          at: [0, 0.95, 0],
          parts: [
            ball(0.36, { color: '#2E2478', glow: 0.35, rough: 0.3 }, 0, 0, 0),
            ...many(14, k => {
              // The angle above the equator in radians, from -1.3 at k = 0 to about 1.11 at k =
              // 13, so the poles stay bare.
              const rise = 2.6 * (k / 14 - 0.5);
              // The star starts on the front of the ball, is lifted first and then turned about
              // the upright axis, which keeps its height. Steps of 2.4 radians, about 137.5
              // degrees, set neighbours in height far apart.
              return star(k % 3 ? 0.045 : 0.075, shining('#FFE9A8', 1.2), 0, 0, 0.362)
                .rotateX(-rise)
                .rotateY(2.4 * k);
            }),
            ...many(26, k => {
              const rise = 2.6 * (k / 26 - 0.5);
              // Both series begin at -1.3; without the extra radian the first dot would sit inside
              // the first star.
              return ball(0.012, shining('#9BDCFF', 1.2), 0, 0, 0.36)
                .rotateX(-rise)
                .rotateY(2.4 * k + 1);
            }),
          ],
        },
      ],
    },
  }),

  // Reaches into the cell in front: the frame runs from -0.55 to 1.45 in z, with the origin near
  // the pillow. The stars are laid flat at the origin and then raised to 0.63, the top of the
  // blanket, so that half their thickness shows.
  gbed: (): Model => ({
    still: [
      box(1, 0.34, 2, GOLD, 0, 0.24, 0.45, 0.04),
      ...twice(x => many(2, i => ball(0.07, GOLD, x * 0.42, 0.07, i ? 1.36 : -0.44))),
      box(0.92, 0.18, 1.92, WHITE, 0, 0.5, 0.45, 0.06),
      box(0.94, 0.2, 1.1, PARK_COLORS[4], 0, 0.53, 0.87, 0.06),
      box(0.95, 0.06, 0.18, '#FFE9A8', 0, 0.62, 0.36, 0.03),
      ...many(6, i =>
        star(0.08, PARK_COLORS[1], 0, 0, 0)
          .rotateX(-Math.PI / 2)
          .translate(-0.28 + 0.28 * (i % 3), 0.63, i > 2 ? 1.15 : 0.78),
      ),
      box(0.62, 0.14, 0.34, WHITE, 0, 0.66, -0.28, 0.06),
      box(1, 0.9, 0.12, GOLD, 0, 0.55, -0.53, 0.05),
      box(0.8, 0.5, 0.03, PARK_COLORS[4], 0, 0.76, -0.46),
      board(
        [
          [-0.5, 0],
          [0.5, 0],
          [0.5, 0.26],
          [0.26, 0.12],
          [0, 0.4],
          [-0.26, 0.12],
          [-0.5, 0.26],
        ],
        0.11,
        GOLD,
        0,
        0.98,
        -0.53,
      ),
      ...many(3, i => ball(0.07, shining('#7FF0FF', 0.7), -0.3 + 0.3 * i, i === 1 ? 1.14 : 1.08, -0.47)),
      box(1, 0.3, 0.08, GOLD, 0, 0.5, 1.43, 0.04),
    ],
  }),

  // The waving arm is made with its lower end at the origin, so the turn of -0.7 swings it about
  // the shoulder. Its far end comes to about (0.54, 0.99), inside the hand at (0.56, 1); another
  // angle needs another place for the hand.
  robot: (): Model => ({
    still: [
      cylinder(0.25, 0.3, 0.12, JOINT, 0, 0.06, 0),
      cylinder(0.12, 0.12, 0.1, '#26324A', 0, 0.17, 0),
      box(0.5, 0.6, 0.4, STEEL, 0, 0.5, 0, 0.09),
      cylinder(0.09, 0.09, 0.08, '#26324A', 0, 0.82, 0),
      box(0.46, 0.36, 0.36, STEEL, 0, 1, 0, 0.09),
      // Its face is a screen with a smile.
      box(0.36, 0.25, 0.03, '#14233F', 0, 1.01, 0.175, 0.06),
      ...many(5, i =>
        ball(0.012, shining('#3FD8F0', 1.2), -0.05 + 0.025 * i, 0.94 + 0.006 * (i - 2) ** 2, 0.195),
      ),
      cylinder(0.015, 0.015, 0.18, JOINT, 0, 1.26, 0, 8),
      ball(0.045, shining('#E0503C', 1), 0, 1.36, 0),
      ...twice(x => [
        cylinder(0.05, 0.05, 0.05, PARK_COLORS[0], 0, 0, 0)
          .rotateZ(Math.PI / 2)
          .translate(x * 0.25, 1, 0),
      ]),
      // One arm hangs, the other waves.
      ball(0.07, PARK_COLORS[0], -0.28, 0.68, 0),
      box(0.1, 0.4, 0.1, JOINT, -0.32, 0.47, 0, 0.04),
      ball(0.075, STEEL, -0.32, 0.26, 0),
      ball(0.07, PARK_COLORS[0], 0.28, 0.68, 0),
      box(0.1, 0.4, 0.1, JOINT, 0, 0.2, 0, 0.04).rotateZ(-0.7).translate(0.28, 0.68, 0),
      ball(0.075, STEEL, 0.56, 1, 0),
      box(0.3, 0.2, 0.02, '#26324A', 0, 0.55, 0.21),
      heart(0.06, shining('#F25C9A', 0.8), 0, 0.555, 0.225),
    ],
    moving: {
      eyes: [
        {
          at: [0, 1.05, 0.195],
          parts: twice(x => [ball(0.05, shining('#3FD8F0', 1.2), x * 0.09, 0, 0, [0.8, 1, 0.3])]),
        },
      ],
    },
  }),
} as const;

/** A small monster of square dots. */
function invader(color: string, x: number, y: number) {
  const rows = ['..#..#..', '.######.', '##.##.##', '########', '.#.##.#.', '#......#'];
  const side = 0.014;
  // Subtracting 3.5 and 2.5, the middles of 0 to 7 and 0 to 5, centres the figure, so a pattern of
  // another size needs other numbers. Rows count downwards, hence the minus for y: the first
  // square, at r = 0 and c = 2, lies 0.021 to the left and 0.035 up. `flatMap` drops the empty
  // lists.
  return rows.flatMap((row, r) =>
    [...row].flatMap((dot, c) =>
      dot === '#'
        ? box(side, side, 0.004, shining(color, 1), x + (c - 3.5) * side, y - (r - 2.5) * side, 0.012, 0)
        : [],
    ),
  );
}

/*
 * Builds furniture models from painted boxes, balls, cylinders and outlines. Each entry is a
 * function that returns new still parts, with nothing moving or see-through, measured from the
 * middle of the cell's floor with the front towards z. Many parts rest on the one beneath or sink
 * a little into it, so a change of one thickness or height has to be carried on to what lies
 * above.
 */
import { PARK_COLORS } from '../../core/colors';
import {
  ball,
  box,
  cylinder,
  DARK_WOOD,
  heart,
  LIGHT_WOOD,
  legs,
  type Model,
  many,
  ring,
  shining,
  star,
  twice,
} from '../parts';

const RED = '#E0503C';
const WHITE = '#FFFFFF';

export const SIMPLE = {
  // The legs end at 0.47, the underside of the seat. The cushion is a flattened ball with its
  // middle on the seat's top at 0.53, so just its upper 0.048 shows.
  stool: (): Model => ({
    still: [
      cylinder(0.22, 0.22, 0.06, LIGHT_WOOD, 0, 0.5, 0),
      ball(0.2, RED, 0, 0.53, 0, [1, 0.24, 1]),
      ring(0.15, 0.016, LIGHT_WOOD, 0, 0.2, 0),
      ...legs(0.13, 0.13, 0.47, DARK_WOOD),
    ],
  }),

  chair: (): Model => ({
    still: [
      box(0.5, 0.06, 0.5, LIGHT_WOOD, 0, 0.47, 0),
      box(0.42, 0.06, 0.42, PARK_COLORS[2], 0, 0.52, 0.01, 0.06),
      ...legs(0.2, 0.2, 0.45, DARK_WOOD),
      box(0.5, 0.5, 0.06, LIGHT_WOOD, 0, 0.75, -0.22, 0.05),
      ...twice(x => [cylinder(0.03, 0.03, 0.62, DARK_WOOD, x * 0.23, 0.76, -0.22, 8)]),
      heart(0.1, RED, 0, 0.78, -0.185),
    ],
  }),

  // The cloth is 0.02 deeper than the table top, and its hanging ends begin at 0.45, right at the
  // table's edge, so they hang outside the wood.
  table: (): Model => ({
    still: [
      box(0.9, 0.07, 0.9, LIGHT_WOOD, 0, 0.74, 0),
      ...legs(0.38, 0.38, 0.72, DARK_WOOD, 0.04),
      box(0.5, 0.012, 0.92, '#FFF5E0', 0, 0.776, 0, 0.004),
      ...twice(z => [box(0.5, 0.14, 0.012, RED, 0, 0.71, z * 0.456, 0.004)]),
      cylinder(0.2, 0.11, 0.08, PARK_COLORS[3], 0, 0.82, 0),
      ball(0.085, RED, -0.07, 0.88, 0.05),
      ball(0.085, PARK_COLORS[2], 0.08, 0.88, 0.03),
      ball(0.085, PARK_COLORS[1], 0, 0.88, -0.08),
      ball(0.08, RED, 0.01, 0.96, 0.01),
      cylinder(0.008, 0.008, 0.06, DARK_WOOD, 0.01, 1.05, 0.01, 5),
    ],
  }),

  // The stars zigzag over the blanket: x = -0.22, 0, 0.22 with z = 0.72, 0.96, 0.72.
  bed: (): Model => ({
    still: [
      box(0.9, 0.3, 1.9, DARK_WOOD, 0, 0.2, 0.45, 0.03),
      ...twice(x => many(2, i => ball(0.05, LIGHT_WOOD, x * 0.4, 0.05, i ? 1.36 : -0.48))),
      box(0.84, 0.16, 1.84, WHITE, 0, 0.42, 0.45, 0.06),
      box(0.86, 0.18, 1, PARK_COLORS[3], 0, 0.45, 0.87, 0.06),
      box(0.87, 0.05, 0.16, '#CFE6F7', 0, 0.53, 0.4, 0.03),
      ...many(3, i =>
        star(0.11, PARK_COLORS[1], 0, 0, 0)
          .rotateX(-Math.PI / 2)
          .translate(0.22 * (i - 1), 0.54, 0.72 + 0.24 * (i % 2)),
      ),
      box(0.6, 0.12, 0.32, WHITE, 0, 0.55, -0.3, 0.06),
      box(0.9, 0.7, 0.08, DARK_WOOD, 0, 0.45, -0.52, 0.05),
      box(0.9, 0.46, 0.06, DARK_WOOD, 0, 0.27, 1.39, 0.05),
      heart(0.09, LIGHT_WOOD, 0, 0.7, -0.475),
    ],
  }),

  // Every second book is 0.03 lower, so its middle drops by 0.015. Both kinds then stand on the
  // upper board: 0.86 - 0.13 and 0.845 - 0.115 are each 0.73.
  shelf: (): Model => ({
    still: [
      ...many(2, i => box(0.9, 0.06, 0.32, LIGHT_WOOD, 0, 0.3 + 0.4 * i, -0.3)),
      ...twice(x => [box(0.05, 0.9, 0.32, DARK_WOOD, x * 0.45, 0.45, -0.3)]),
      ...many(4, k =>
        box(0.1, 0.26 - 0.03 * (k % 2), 0.2, PARK_COLORS[k]!, -0.25 + 0.13 * k, 0.86 - 0.015 * (k % 2), -0.3),
      ),
      // A ball, and a bear that waits to be taken along.
      ball(0.1, PARK_COLORS[5], -0.24, 0.43, -0.26),
      ball(0.09, '#C98B4E', 0.18, 0.41, -0.28, [1, 1.05, 0.9]),
      ball(0.075, '#C98B4E', 0.18, 0.54, -0.26),
      ball(0.035, '#F2DC9B', 0.18, 0.525, -0.2),
      ...twice(x => [
        ball(0.03, '#C98B4E', 0.18 + x * 0.06, 0.6, -0.27),
        ball(0.04, '#C98B4E', 0.18 + x * 0.08, 0.36, -0.2),
        ball(0.01, '#26201C', 0.18 + x * 0.028, 0.56, -0.19),
      ]),
    ],
  }),

  lamp: (): Model => ({
    still: [
      cylinder(0.12, 0.16, 0.06, '#26324A', 0, 0.03, 0),
      cylinder(0.02, 0.02, 0.45, '#9CA3AF', 0, 0.28, 0, 8),
      ball(0.07, PARK_COLORS[3], 0, 0.2, 0, [1, 1.3, 1]),
      cylinder(0.1, 0.18, 0.2, shining('#FFE9A8', 0.6), 0, 0.55, 0),
      ring(0.18, 0.012, PARK_COLORS[0], 0, 0.455, 0),
      ring(0.1, 0.01, PARK_COLORS[0], 0, 0.65, 0),
    ],
  }),

  plant: (): Model => ({
    still: [
      cylinder(0.16, 0.12, 0.3, '#C0602E', 0, 0.15, 0),
      cylinder(0.18, 0.17, 0.06, '#D9763F', 0, 0.28, 0),
      cylinder(0.15, 0.15, 0.02, '#5B3A22', 0, 0.305, 0),
      ...many(6, k => {
        const a = (Math.PI * k) / 3;
        // The leaf tips towards z, and the second turn points that lean along `a`, the way it is
        // then shifted. At k = 0 it turns by 90 degrees and leans towards x. With the shift first,
        // the turns would swing the leaf off its place.
        return ball(0.12, PARK_COLORS[2], 0, 0, 0, [0.62, 1.25, 0.3])
          .rotateX(0.75)
          .rotateY(Math.PI / 2 - a)
          .translate(0.13 * Math.cos(a), 0.4 + 0.08 * (k % 2), 0.13 * Math.sin(a));
      }),
      cylinder(0.012, 0.012, 0.3, '#2F8A45', 0, 0.45, 0, 6),
      ...many(6, k => {
        // This circle stands upright, in x and y, so that the flower faces the front.
        const a = (Math.PI * k) / 3;
        return ball(
          0.065,
          PARK_COLORS[5],
          0.075 * Math.cos(a),
          0.64 + 0.075 * Math.sin(a),
          0.04,
          [1, 1, 0.5],
        );
      }),
      ball(0.05, PARK_COLORS[1], 0, 0.64, 0.07, [1, 1, 0.6]),
    ],
  }),

  // The three layers all lie on the floor, but their tops rise from 0.02 to 0.028 and 0.034. With
  // equal heights the colours would flicker through each other. The star's top at 0.042 clears
  // them all.
  rug: (): Model => ({
    still: [
      box(0.98, 0.02, 0.9, RED, 0, 0.01, 0, 0.008),
      box(0.74, 0.028, 0.66, PARK_COLORS[1], 0, 0.014, 0, 0.008),
      box(0.62, 0.034, 0.54, RED, 0, 0.017, 0, 0.008),
      star(0.22, WHITE, 0, 0, 0, 0.04)
        .rotateX(-Math.PI / 2)
        .translate(0, 0.022, 0),
      ...twice(z =>
        many(10, i => box(0.05, 0.014, 0.06, '#FFF5E0', -0.45 + 0.1 * i, 0.007, z * 0.46, 0.004)),
      ),
    ],
  }),
} as const;

/*
 * Describes furniture as lists of parts, sorted by how they are drawn: `still` becomes one solid
 * mesh, `seeThrough` one transparent mesh, and each entry of `moving` a mesh or marker of its own.
 * A moving entry keeps its place in `at`, apart from the coordinates of its parts, because
 * animateFurniture turns, scales or shifts it around its own origin. As elsewhere, y 0 is the
 * floor and negative z the back, where a wall may stand. The models test measures the finished
 * pieces, so a longer part can break it.
 */
import { PARK_COLORS } from '../../core/colors';
import {
  ball,
  board,
  box,
  clear,
  cone,
  cylinder,
  DARK_WOOD,
  GOLD,
  heart,
  type Look,
  type Model,
  many,
  ring,
  shining,
  twice,
} from '../parts';

const WHITE = '#FFFFFF';
/**
 * Roughness and metal travel with the corners of the part, so lacquer, leather and gold can share
 * one mesh and one material.
 */
const LACQUER: Look = { color: '#14141E', rough: 0.2, metal: 0.3 };
const LEATHER: Look = { color: '#6B3A1E', rough: 0.35 };
const LEATHER_DARK: Look = { color: '#5A2E15', rough: 0.35 };
/** A grand piano from above, the keys below. */
const WING: readonly (readonly [x: number, y: number])[] = [
  [-0.7, -0.5],
  [0.7, -0.5],
  [0.7, -0.12],
  [0.66, 0],
  [0.54, 0.09],
  [0.36, 0.16],
  [0.22, 0.26],
  [0.12, 0.4],
  [-0.02, 0.48],
  [-0.2, 0.5],
  [-0.7, 0.5],
];
/**
 * Places on the floor as x and z. The outline above is laid flat by a quarter turn that makes its
 * y into -z, so the single leg at z -0.38 stands under the narrow tail, where the outline has y
 * 0.38.
 */
const PIANO_LEGS = [
  [-0.6, 0.4],
  [0.6, 0.4],
  [-0.3, -0.38],
] as const;
const BRICK = '#C2553F';

export const DEAR = {
  // The bed is not centred: the piece's origin lies near the pillow and the bed runs forward to z
  // 0.45 + 0.975 = 1.425, the roof to 1.45, still within the 1.5 that the test allows. The roof is
  // a see-through part, so the bed shows through it from above.
  canopy: (): Model => ({
    still: [
      box(0.95, 0.35, 1.95, '#F7E3C0', 0, 0.22, 0.45, 0.03),
      box(0.88, 0.16, 1.88, WHITE, 0, 0.45, 0.45, 0.06),
      box(0.9, 0.18, 1.1, PARK_COLORS[5], 0, 0.48, 0.82, 0.06),
      box(0.91, 0.05, 0.16, '#FFD3E4', 0, 0.56, 0.32, 0.03),
      ...many(2, i =>
        heart(0.1, WHITE, 0, 0, 0)
          .rotateX(-Math.PI / 2)
          .translate(0.4 * i - 0.2, 0.57, 0.85),
      ),
      box(0.6, 0.12, 0.3, WHITE, 0, 0.58, -0.28, 0.06),
      box(0.9, 0.55, 0.06, '#F7E3C0', 0, 0.6, -0.48, 0.05),
      heart(0.11, PARK_COLORS[5], 0, 0.72, -0.44),
      ...twice(x =>
        many(2, i => [
          cylinder(0.04, 0.04, 1.8, { color: '#FFC93C', glow: 0.2 }, x * 0.45, 0.9, i ? 1.4 : -0.5, 10),
          ball(0.06, GOLD, x * 0.45, 1.88, i ? 1.4 : -0.5),
          // Curtains are tied to the posts.
          cylinder(0.05, 0.11, 0.6, '#F7A8C4', x * 0.43, 1.48, i ? 1.33 : -0.43, 10),
          cylinder(0.1, 0.05, 0.35, '#F7A8C4', x * 0.43, 1.02, i ? 1.33 : -0.43, 10),
        ]),
      ),
      ...twice(x => many(8, i => ball(0.075, '#F7A8C4', x * 0.49, 1.76, -0.4 + 0.243 * i, [0.3, 1, 1.6]))),
      ...many(4, i => ball(0.075, '#F7A8C4', -0.36 + 0.24 * i, 1.76, 1.44, [1.6, 1, 0.3])),
    ],
    seeThrough: [box(1, 0.05, 2, clear('#F7A8C4', 0.8), 0, 1.8, 0.45)],
  }),

  // Flat outlines are laid down by a quarter turn at the origin and then lifted. The strings lose
  // 0.05 in length while their centres come forward by 0.025, so all end at z 0.37 near the keys
  // and only the far ends step in. The lid turns 0.6 further: its back edge stays near y 1, and
  // the front rises to about 1.5. The lines of the notes step back 0.0125 for each 0.05 upwards,
  // to follow the leaning sheet.
  piano: (): Model => ({
    still: [
      board(WING, 0.3, LACQUER, 0, 0, 0)
        .rotateX(-Math.PI / 2)
        .translate(0, 0.85, 0),
      board(
        WING.map(([x, y]) => [x * 0.9, y * 0.84 + 0.02]),
        0.01,
        GOLD,
        0,
        0,
        0,
      )
        .rotateX(-Math.PI / 2)
        .translate(0, 1, 0),
      ...many(9, i =>
        box(0.008, 0.01, 0.72 - 0.05 * i, '#FFF5E0', -0.5 + 0.1 * i, 1.01, 0.01 + 0.025 * i, 0),
      ),
      box(1.4, 0.08, 0.25, LACQUER, 0, 0.72, 0.55),
      box(1.3, 0.03, 0.2, WHITE, 0, 0.765, 0.56, 0.004),
      ...many(19, i => box(0.006, 0.032, 0.2, '#9CA3AF', -0.585 + 0.065 * i, 0.766, 0.561, 0)),
      ...many(10, k => box(0.05, 0.04, 0.12, '#14141E', -0.6 + 0.135 * k, 0.79, 0.52, 0.004)),
      ...PIANO_LEGS.flatMap(([x, z]) => [
        cylinder(0.05, 0.04, 0.7, LACQUER, x, 0.35, z, 8),
        ball(0.05, GOLD, x, 0.05, z),
      ]),
      // The notes stand before the strings.
      box(0.5, 0.28, 0.02, LACQUER, 0, 0, 0).rotateX(-0.25).translate(0, 1.14, 0.38),
      box(0.36, 0.22, 0.01, WHITE, 0, 0, 0, 0).rotateX(-0.25).translate(0, 1.15, 0.396),
      ...many(3, i =>
        box(0.28, 0.01, 0.004, '#26324A', 0, 0, 0, 0)
          .rotateX(-0.25)
          .translate(0, 1.1 + 0.05 * i, 0.415 - 0.0125 * i),
      ),
      board(
        WING.map(([x, y]) => [x, y * 0.9]),
        0.04,
        LACQUER,
        0,
        0,
        0,
      )
        .rotateX(-Math.PI / 2 - 0.6)
        .translate(0, 1.25, -0.2),
      cylinder(0.012, 0.012, 0.42, GOLD, 0.55, 1.2, 0.08, 6),
    ],
  }),

  // Fish look towards greater x, which the animation counts on when it turns them round. It also
  // overwrites the x given in `at`, so only their heights, 0.1 apart, keep them from crossing.
  // They swim 0.35 to either side and the tail reaches 0.15 from the middle: together 0.5, just
  // the glass. A longer fish would poke out.
  aqua: (): Model => ({
    still: [
      box(1, 0.4, 0.5, DARK_WOOD, 0, 0.2, 0),
      ...twice(x => [
        box(0.42, 0.28, 0.02, '#94633A', x * 0.23, 0.2, 0.25),
        ball(0.022, PARK_COLORS[1], x * 0.05, 0.2, 0.27),
      ]),
      box(1, 0.05, 0.5, '#26324A', 0, 1.12, 0),
      box(0.96, 0.06, 0.46, '#F2DC9B', 0, 0.43, 0),
      // Weeds, stones and a little castle.
      ...many(5, i =>
        ball(
          0.035,
          i % 2 ? '#3FA66B' : '#6FCB8C',
          -0.4 + 0.06 * i,
          0.56 + 0.03 * (i % 3),
          -0.12 + 0.05 * (i % 2),
          [0.6, 4, 0.5],
        ),
      ),
      ...many(3, i =>
        ball(
          0.05,
          ['#9CA3AF', '#C3CAD6', '#F25C9A'][i]!,
          0.05 + 0.1 * i,
          0.47,
          0.12 - 0.04 * i,
          [1.2, 0.7, 1],
        ),
      ),
      cylinder(0.07, 0.08, 0.24, '#E8D5C4', 0.33, 0.57, -0.08, 10),
      cone(0.1, 0.12, PARK_COLORS[0], 0.33, 0.75, -0.08),
      box(0.05, 0.09, 0.02, '#26324A', 0.33, 0.51, 0, 0.004),
    ],
    seeThrough: [
      box(1, 0.7, 0.5, clear('#7FD0FF', 0.3, 0.15), 0, 0.75, 0),
      ...many(5, i =>
        ball(
          0.014 + 0.004 * (i % 3),
          clear(WHITE, 0.8, 0.3),
          -0.2 + 0.01 * (i % 2),
          0.55 + 0.1 * i,
          0.252,
          [1, 1, 0.2],
        ),
      ),
    ],
    moving: {
      fish: [0, 1, 2, 3].map(k => ({
        at: [k % 2 ? 0.12 : -0.12, 0.6 + 0.1 * k, 0],
        parts: [
          ball(0.06, PARK_COLORS[k + 1]!, 0, 0, 0, [1.5, 1, 0.6]),
          cone(0.055, 0.08, PARK_COLORS[k + 1]!, 0, 0, 0)
            .scale(1, 1, 0.4)
            .rotateZ(-Math.PI / 2)
            .translate(-0.11, 0, 0),
          cone(0.03, 0.05, PARK_COLORS[(k + 3) % 6]!, 0, 0.065, 0).scale(1, 1, 0.4),
          ...twice(z => [
            ball(0.016, WHITE, 0.055, 0.015, z * 0.026),
            ball(0.009, '#14141E', 0.064, 0.015, z * 0.034),
          ]),
        ],
      })),
    },
  }),

  // The cones of a flame start at y 0 of their own part, so scaling lengthens them upwards while
  // the foot stays on the logs. `light` has no shape: lightFires finds it by name and may put one
  // of the few real lights there, before the hearth, where it reaches the front of the wall and
  // the room.
  fire: (): Model => ({
    still: [
      // The wall leaves the hearth open.
      ...twice(x => [box(0.3, 1, 0.4, BRICK, x * 0.45, 0.5, -0.3)]),
      box(0.62, 0.45, 0.4, BRICK, 0, 0.775, -0.3),
      box(0.62, 0.6, 0.04, '#26201C', 0, 0.3, -0.46),
      box(0.62, 0.05, 0.38, '#26201C', 0, 0.025, -0.3),
      ...many(6, r =>
        many(2, i => {
          // Rows take turns between 0.4 and 0.52, like laid bricks. With half a width of 0.075
          // they cover 0.325 to 0.595 and so stay on the pillar, which spans 0.3 to 0.6.
          const x = (r % 2 ? 0.4 : 0.52) * (i ? 1 : -1);
          return box(0.15, 0.09, 0.02, r % 3 ? '#D9765F' : '#A94634', x, 0.09 + 0.155 * r, -0.1, 0.008);
        }),
      ),
      ...many(3, i =>
        box(0.15, 0.09, 0.02, i % 2 ? '#A94634' : '#D9765F', -0.2 + 0.2 * i, 0.72, -0.1, 0.008),
      ),
      box(1.3, 0.1, 0.5, '#E8D5C4', 0, 1.02, -0.28, 0.03),
      box(0.8, 0.05, 0.22, '#E8D5C4', 0, 0.025, 0.02),
      ...twice(x => [
        cylinder(0.05, 0.05, 0.42, '#8B5A2B', 0, 0, 0, 10)
          .rotateZ(Math.PI / 2 + 0.18 * x)
          .translate(0, 0.1, -0.16 + 0.05 * x),
      ]),
      ball(0.11, shining('#F03A0A', 0.5), 0, 0.06, -0.14, [1.8, 0.4, 0.9]),
      // A clock and a candle.
      cylinder(0.1, 0.1, 0.06, GOLD, 0, 0, 0)
        .rotateX(Math.PI / 2)
        .translate(0, 1.17, -0.25),
      cylinder(0.08, 0.08, 0.07, WHITE, 0, 0, 0)
        .rotateX(Math.PI / 2)
        .translate(0, 1.17, -0.25),
      box(0.012, 0.06, 0.01, '#26324A', 0, 1.19, -0.21, 0),
      box(0.045, 0.012, 0.01, '#26324A', 0.02, 1.17, -0.21, 0),
      ...twice(x => [
        cylinder(0.03, 0.03, 0.16, WHITE, x * 0.45, 1.15, -0.25, 10),
        ball(0.022, shining('#FFB02E', 1.2), x * 0.45, 1.26, -0.25, [1, 1.7, 1]),
      ]),
    ],
    moving: {
      flames: [0, 1, 2].map(k => ({
        at: [-0.15 + 0.15 * k, 0.07, -0.13],
        parts: [
          cone(0.08, 0.3, shining('#FF6A00', 0.65), 0, 0.15, 0),
          cone(0.045, 0.18, shining('#FFC21F', 0.65), 0, 0.1, 0.045),
        ],
      })),
      light: [{ at: [0, 0.4, 0.45], parts: [] }],
    },
  }),

  // Built downwards from the ceiling at y 1: the plate ends at 0.985 + 0.015 = 1, and the lowest
  // drop at 0.48 - 0.112 = 0.368, above the 0.3 that the test demands. The candles merely shine by
  // themselves; no real light belongs to them.
  chand: (): Model => ({
    still: [
      cylinder(0.02, 0.02, 0.35, '#FFC93C', 0, 0.82, 0, 8),
      cylinder(0.07, 0.07, 0.03, GOLD, 0, 0.985, 0),
      cylinder(0.3, 0.12, 0.12, GOLD, 0, 0.62, 0),
      ring(0.3, 0.02, GOLD, 0, 0.67, 0),
      ...many(6, k => {
        const a = (Math.PI * k) / 3;
        // Six places, 60 degrees apart, on the golden ring: k = 1 gives x 0.15 and z about 0.26.
        const [x, z] = [0.3 * Math.cos(a), 0.3 * Math.sin(a)];
        // The candle begins at 0.74 - 0.05 = 0.69, the upper side of the ring.
        return [
          ball(0.06, shining('#BDEFFF', 0.7), x, 0.55, z, [0.8, 1.3, 0.8]),
          cylinder(0.02, 0.02, 0.1, WHITE, x, 0.74, z, 8),
          ball(0.026, shining('#FFD24D', 1.2), x, 0.82, z, [1, 1.7, 1]),
        ];
      }),
      ball(0.08, shining('#5BC8F5', 0.7), 0, 0.48, 0, [0.8, 1.4, 0.8]),
    ],
  }),

  // The rolls on the arms reach x 0.77 + 0.125 = 0.895, which leaves almost nothing of the 0.9
  // allowed. The golden feet end at y 0.01, so the sofa counts as standing on the floor. The lower
  // row of buttons is shifted by 0.12, half a step, and sits between those above.
  lsofa: (): Model => ({
    still: [
      box(1.7, 0.3, 0.85, LEATHER, 0, 0.28, 0, 0.05),
      box(1.7, 0.6, 0.22, LEATHER, 0, 0.65, -0.33, 0.05),
      cylinder(0.12, 0.12, 1.68, LEATHER, 0, 0, 0)
        .rotateZ(Math.PI / 2)
        .translate(0, 0.92, -0.33),
      ...twice(x => [
        box(0.2, 0.3, 0.85, LEATHER_DARK, x * 0.76, 0.55, 0, 0.05),
        cylinder(0.125, 0.125, 0.87, LEATHER_DARK, 0, 0, 0)
          .rotateX(Math.PI / 2)
          .translate(x * 0.77, 0.72, 0),
        cylinder(0.05, 0.05, 0.02, PARK_COLORS[1], 0, 0, 0)
          .rotateX(Math.PI / 2)
          .translate(x * 0.77, 0.72, 0.44),
        ...twice(z => [ball(0.06, GOLD, x * 0.72, 0.07, z * 0.33)]),
      ]),
      ...many(3, i =>
        box(0.42, 0.12, 0.6, { color: '#8A4E2A', rough: 0.35 }, -0.43 + 0.43 * i, 0.47, 0.1, 0.06),
      ),
      ...many(6, k => ball(0.03, '#FFC93C', -0.6 + 0.24 * k, 0.8, -0.21)),
      ...many(5, k => ball(0.03, '#FFC93C', -0.48 + 0.24 * k, 0.66, -0.215)),
    ],
  }),
} as const;

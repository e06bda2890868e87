import type { Role } from '../creature';
import { flame } from '../flames';
import { mix, type Point, plus } from '../geometry';
import { horn } from '../grown';
import { both, eye, line, type Part, spike } from '../parts';
import { ball, chain, limb, pair } from '../shapes';
import { bent, fan } from '../wings';

// A look of the world turns the plumage as it likes: all fire for one phoenix, emerald for another.
const BODY = '#97267F';
const TONGUE = '#C440B8';
const BLAZE = '#9A63E8';
const GLOW = '#FFF3A0';
/** Fire stays fire on a phoenix of any colour. */
export const FIRE: readonly string[] = ['#FF9E14', GLOW];
const BEAK = '#F2A53A';

const TOP = 1.58;

/** From the shoulder outwards and back to the body. */
const WING_TIPS: readonly Point[] = [
  [1.24, 1.36, 0.2],
  [1.28, 1.08, 0.06],
  [1.16, 0.84, -0.08],
  [0.94, 0.66, -0.2],
  [0.66, 0.56, -0.28],
];
const quills = (long: number) =>
  WING_TIPS.map((tip, i): [Point, Point] => {
    const root: Point = [0.2 - 0.02 * i, 0.96 - 0.07 * i, 0.32 - 0.1 * i];
    return [root, mix(root, tip, long)];
  });

/** A broad plume of the train, which ends in a flame with a glowing eye; `k` counts from the middle. */
function trainPlume(k: number): Part[] {
  const aside = Math.abs(k);
  const at = (wide: number, y: number, z: number): Point => [
    k * wide,
    y - aside * 0.03,
    z + aside * aside * 0.035,
  ];
  const [root, end] = [at(0.05, 0.88, -0.55), at(0.31, 0.53, -1.17)];
  const face: Point = [k * 0.16, 1, -0.5];
  const feather = horn(
    [
      [root, 0.08],
      [at(0.17, 0.84, -0.82), 0.15],
      [at(0.27, 0.68, -1.02), 0.2],
      [end, 0.1],
    ],
    BODY,
    { bone: 'Tail', bands: [BODY, TONGUE, TONGUE], sides: 4, flat: 0.2, face },
  );
  return [
    bent(feather, ['Tail', 'TailEnd'], root, end),
    flame(at(0.3, 0.55, -1.14), at(0.45, 0.34, -1.66), 0.44, FIRE, {
      bone: 'TailEnd',
      face,
      ember: true,
      sway: [0.05, -0.06, 0],
    }),
  ];
}

/** Slender, with a long neck: a rider holds it by the flames at its sides. */
export const phoenix: Role = {
  body: {
    triangles: 380,
    shapes: [
      ball([0, 0.66, 0.24], [0.27, 0.36, 0.29], BODY, 'Body', { turn: [0.3, 0, 0] }),
      ball([0, 0.74, -0.16], [0.28, 0.28, 0.44], BODY, 'Body', { turn: [-0.12, 0, 0], blend: 0.14 }),
      limb([0, 0.8, -0.36], 0.23, [0, 0.88, -0.68], 0.13, BODY, ['Body', 'Tail'], { blend: 0.1 }),
      ...chain(
        [
          [[0, 0.84, 0.36], 0.2, 'Body'],
          [[0, 1.0, 0.56], 0.135, 'Head'],
          [[0, 1.13, 0.62], 0.13, 'Head'],
        ],
        BODY,
        { blend: 0.1 },
      ),
      ball([0, 1.18, 0.72], [0.185, 0.17, 0.22], BODY, 'Head', { blend: 0.06 }),
      ...pair(limb([0.14, 0.42, 0.2], 0.13, [0.15, 0.1, 0.24], 0.055, BLAZE, ['Body', 'Legs'])),
      ...[-0.08, 0, 0.08].flatMap(x =>
        pair(
          limb([0.15, 0.05, 0.24], 0.045, [0.15 + x, 0.03, 0.42 - Math.abs(x) * 0.4], 0.03, BEAK, 'Legs', {
            blend: 0.02,
          }),
        ),
      ),
    ],
    marks: [
      { shape: ball([0, 0.72, 0.6], [0.2, 0.46, 0.32], BLAZE, 'Body'), over: BODY },
      { shape: ball([0, 0.6, 0.6], [0.14, 0.3, 0.24], GLOW, 'Body'), over: BLAZE },
    ],
  },
  parts: [
    both(eye([0.145, 1.21, 0.86], 0.075, { iris: '#FFC93C', open: 0.9, ahead: 0.45, tall: 1 })),
    // Brows that come down to the beak.
    both(
      line(
        [
          [0.2, 1.31, 0.72],
          [0.15, 1.29, 0.82],
          [0.06, 1.22, 0.92],
        ],
        0.022,
        BODY,
        { steps: 3 },
      ),
    ),
    spike([0, 1.16, 0.92], 0.1, 0.18, BEAK, {
      way: [0, 0.05, 1],
      bend: [0, -0.5, 0],
      steps: 5,
      end: 0.012,
    }),
    // The crest, and the flames at the neck.
    flame([0, 1.28, 0.76], [0, TOP, 0.46], 0.26, FIRE, { bone: 'Crest', sway: [0, 0.04, 0] }),
    both(
      flame([0.06, 1.28, 0.74], [0.25, 1.56, 0.56], 0.22, FIRE, {
        bone: 'Crest',
        face: [-1, 0, 0.9],
        sway: [-0.02, 0.04, 0],
      }),
    ),
    both(flame([0.1, 1.12, 0.56], [0.4, 1.34, 0.4], 0.2, FIRE, { sway: [0.04, -0.06, 0] })),
    both(flame([0.1, 0.94, 0.48], [0.38, 1.1, 0.34], 0.2, FIRE, { sway: [0.04, -0.06, 0] })),
    both(fan(quills(0.74), { bands: [BODY, TONGUE, TONGUE] })),
    both(skin =>
      quills(1).flatMap(([root, tip], i) =>
        flame(mix(root, tip, 0.5), plus(mix(root, tip, 1.12), [0, 0.1 - i * 0.01, 0]), 0.29, FIRE, {
          bone: 'WingTipL',
          face: [0.2, 0.4, 1],
          sway: [0.05, -0.07, 0],
        })(skin),
      ),
    ),
    ...[-2, -1, 0, 1, 2].flatMap(trainPlume),
    // The train burns where it begins.
    ...[-1, 0, 1].map(k =>
      flame([k * 0.14, 0.78, -0.78], [k * 0.36, 1.16 - Math.abs(k) * 0.1, -1.2], 0.28, FIRE, {
        bone: 'Tail',
        face: [k * 0.3, 0.6, -1],
        sway: [0, -0.04, -0.06],
      }),
    ),
  ],
};

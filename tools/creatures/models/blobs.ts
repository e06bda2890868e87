/*
 * Describes one hopping creature, a melon with arms and a tail. The hopping plan splits it into a
 * lower Body and an upper Top, and shapes and parts choose between them by bone name, so face and
 * back spikes go with the upper half. The melon's markings are built in layers, with one mark's
 * colour serving as ground for the next.
 */
import type { Creature } from '../creature';
import { both, eye, line, patch, spike } from '../parts';
import { hopping } from '../plans/hopping';
import { ball, limb, pair } from '../shapes';

const RIND = '#B4EE86';
/**
 * The stripes stand at three angles, and pair doubles them to six. Each is turned by the angle
 * that places it, so its thin side follows the rind: 0.95 gives about x 0.42, z 0.29. None lies at
 * the front, where the cut slice shows.
 */
const STRIPE = '#6CCB5A';
/**
 * Goes over PITH, not RIND, so it depends on the pale mark beneath. Half-widths 0.3 and 0.255
 * leave a rim of 0.045.
 */
const FLESH = '#FF8B94';
const PITH = '#F6FFE0';
const SEED = '#4A2A3A';

/** A little melon dragon. */
const greenBlob: Creature = {
  height: 1.15,
  plan: hopping({
    top: [0, 0.5, 0],
    eyes: [0, 0.66, 0.4],
    stride: 0.3,
    dangling: [
      { name: 'Leaf', at: [0, 0.98, 0], parent: 'Top', sway: [0.14, 0, 0.16], late: 0.15 },
      { name: 'ArmL', at: [0.46, 0.42, 0.1], parent: 'Top', sway: [0, 0, 0.3] },
      { name: 'ArmR', at: [-0.46, 0.42, 0.1], parent: 'Top', sway: [0, 0, -0.3] },
      { name: 'Tail', at: [0, 0.25, -0.44], parent: 'Body', sway: [0, 0.25, 0], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.34, 0], [0.53, 0.34, 0.48], RIND, 'Body'),
    ball([0, 0.6, 0], [0.43, 0.39, 0.4], RIND, 'Top', { blend: 0.15 }),
    ...pair(ball([0.24, 0.07, 0.3], [0.15, 0.07, 0.19], STRIPE, 'Body', { blend: 0.03 })),
    ...pair(limb([0.44, 0.44, 0.12], 0.09, [0.62, 0.34, 0.2], 0.075, RIND, ['Top', 'ArmL'])),
    limb([0, 0.24, -0.4], 0.16, [0, 0.34, -0.72], 0.04, STRIPE, ['Body', 'Tail'], { blend: 0.1 }),
    limb([0, 0.95, 0], 0.04, [0.03, 1.07, -0.01], 0.03, STRIPE, ['Top', 'Leaf']),
    limb([0.03, 1.06, 0], 0.035, [0.2, 1.13, 0.03], 0.06, STRIPE, 'Leaf', { flat: 0.5, blend: 0.03 }),
  ],
  marks: [
    ...[0.95, 1.75, 2.55].flatMap(angle =>
      pair(
        ball([0.52 * Math.sin(angle), 0.52, 0.5 * Math.cos(angle)], [0.085, 0.5, 0.16], STRIPE, 'Body', {
          turn: [0, angle, 0],
        }),
      ).map(shape => ({ shape, over: RIND })),
    ),
    { shape: ball([0, 0.24, 0.5], [0.3, 0.235, 0.3], PITH, 'Body'), over: RIND },
    { shape: ball([0, 0.24, 0.5], [0.255, 0.19, 0.3], FLESH, 'Body'), over: PITH },
  ],
  parts: [
    both(eye([0.17, 0.68, 0.4], 0.105, { iris: '#3E8E4F', bone: 'Eyes' })),
    both(patch([0.31, 0.53, 0.34], [0.06, 0.04], '#FF9FB0', { bone: 'Top', rise: 0.1 })),
    line(
      [
        [-0.07, 0.54, 0.45],
        [0, 0.505, 0.47],
        [0.07, 0.54, 0.45],
      ],
      0.013,
      SEED,
      { bone: 'Top' },
    ),
    ...[
      [-0.12, 0.25],
      [0, 0.17],
      [0.12, 0.25],
      [0, 0.32],
    ].map(([x, y]) => patch([x!, y!, 0.5], [0.018, 0.028], SEED, { bone: 'Body', rise: 0.4, sides: 6 })),
    ...[
      [0.86, -0.28, 0.07],
      [0.66, -0.4, 0.08],
      [0.44, -0.48, 0.07],
    ].map(([y, z, r]) => spike([0, y!, z!], r!, r! * 1.9, FLESH, { bone: 'Top', sides: 6, end: 0.012 })),
  ],
};

export const CREATURES: Record<string, Creature> = { B_GreenBlob: greenBlob };

/*
 * Builds two hopping creatures, each from a Body ball below and a Top ball that carries the face.
 * The shapes make up the skin, the marks colour it, and the parts are then set on it: eyes,
 * patches, lines and spikes ask the skin where to stand, while beads and lathes stay exactly where
 * their numbers put them. If a ball is moved, the cherry and the apple therefore have to be moved
 * by hand. Whatever should swing with a joint of its own must carry that joint's name, such as
 * Cherry, Tail or Apple.
 */
import type { Creature } from '../creature';
import type { Point } from '../geometry';
import { bead, both, eye, lathe, line, patch, spike } from '../parts';
import { hopping } from '../plans/hopping';
import { ball, limb, pair } from '../shapes';

const ICING = '#FFA3C7';
/**
 * The drips of cream are listed for one side, at angles from nearly straight ahead (0.1) to nearly
 * straight back (3.05), and pair supplies the other side. Every second one ends lower, at y 0.62
 * instead of 0.72, which gives the cream an uneven edge.
 */
const CREAM = '#FFF8F0';
/**
 * The plates on the back take their bone from their height: those at 0.72 and 0.5 go with Top, the
 * one at 0.3 with Body. With the wrong bone a plate would come away from its layer when the two
 * move apart.
 */
const WAFER = '#FFCB7D';
/**
 * The cherry is a bead and no part of the skin, so its stalk, a spike, is rooted in the cream
 * below at about y 1.06. It needs its length of 0.22 to pass through the cherry, whose top is at
 * 1.205, and still show above it.
 */
const CHERRY = '#E8344E';
/**
 * Jam and cream are balls 2 wide in a cake about half as wide, so they cut it almost like flat
 * slabs. The cream reaches about 0.075 up and down from y 0.27 and the jam 0.03, which leaves a
 * rim of cream on both sides. The jam names CREAM as the colour it goes over, so it comes after
 * the cream.
 */
const JAM = '#F0487A';
/**
 * Both creatures use this one, for their mouths and stalks and for the nose of the second.
 */
const COCOA = '#5A2A3A';

/** A little dragon of strawberry cake. */
const pinkBlob: Creature = {
  height: 1.15,
  triangles: 600,
  plan: hopping({
    top: [0, 0.5, 0],
    eyes: [0, 0.6, 0.42],
    stride: 0.3,
    dangling: [
      { name: 'Cherry', at: [0, 0.98, 0], parent: 'Top', sway: [0.1, 0, 0.14], late: 0.15 },
      { name: 'ArmL', at: [0.44, 0.42, 0.1], parent: 'Top', sway: [0, 0, 0.3] },
      { name: 'ArmR', at: [-0.44, 0.42, 0.1], parent: 'Top', sway: [0, 0, -0.3] },
      { name: 'Tail', at: [0, 0.22, -0.44], parent: 'Body', sway: [0, 0.25, 0], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.28, 0], [0.54, 0.26, 0.49], ICING, 'Body'),
    ball([0, 0.58, 0], [0.44, 0.3, 0.41], ICING, 'Top', { blend: 0.06 }),
    // Whipped cream runs over the head.
    ball([0, 0.84, 0], [0.33, 0.13, 0.31], CREAM, 'Top', { blend: 0.03 }),
    ball([0, 0.96, 0], [0.19, 0.1, 0.18], CREAM, 'Top', { blend: 0.03 }),
    ...pair(ball([0.23, 0.07, 0.32], [0.14, 0.07, 0.18], WAFER, 'Body', { blend: 0.03 })),
    ...pair(limb([0.42, 0.44, 0.12], 0.085, [0.59, 0.36, 0.2], 0.07, ICING, ['Top', 'ArmL'])),
    limb([0, 0.2, -0.38], 0.17, [0, 0.3, -0.74], 0.04, ICING, ['Body', 'Tail'], { blend: 0.1 }),
  ],
  marks: [
    ...[0.1, 0.9, 1.65, 2.4, 3.05].flatMap((angle, k) =>
      pair(
        limb(
          [0.36 * Math.sin(angle), 0.84, 0.34 * Math.cos(angle)],
          0.1,
          [0.5 * Math.sin(angle), k % 2 ? 0.62 : 0.72, 0.46 * Math.cos(angle)],
          0.075,
          CREAM,
          'Top',
        ),
      ).map(shape => ({ shape, over: ICING })),
    ),
    // Cream and jam between its layers.
    { shape: ball([0, 0.27, 0], [2, 0.075, 2], CREAM, 'Body'), over: ICING },
    { shape: ball([0, 0.27, 0], [2, 0.03, 2], JAM, 'Body'), over: CREAM },
  ],
  parts: [
    both(eye([0.175, 0.6, 0.4], 0.108, { iris: '#A84A8C', bone: 'Eyes' })),
    both(patch([0.32, 0.47, 0.36], [0.06, 0.04], '#FF6F9C', { bone: 'Top', rise: 0.1, sides: 8 })),
    line(
      [
        [-0.06, 0.49, 0.44],
        [0, 0.46, 0.45],
        [0.06, 0.49, 0.44],
      ],
      0.013,
      COCOA,
      { bone: 'Top', steps: 5 },
    ),
    bead([0, 1.1, 0], [0.11, 0.105, 0.11], CHERRY, { bone: 'Cherry', sides: 10 }),
    spike([0, 1.06, 0], 0.014, 0.22, COCOA, {
      bone: 'Cherry',
      way: [0.1, 1, 0],
      bend: [0.4, 0, 0],
      end: 0.012,
      sides: 4,
    }),
    ...[
      [0.24, 0.9, 0.18, '#5FC8F0', 0.5],
      [-0.2, 0.9, 0.22, '#FFD34D', -0.7],
      [0.02, 0.97, 0.18, '#8ED66B', 1.2],
      [-0.3, 0.84, -0.06, '#5FC8F0', 0.9],
      [0.3, 0.86, -0.1, '#FFD34D', -0.3],
      [0.02, 0.88, -0.28, '#8ED66B', 0.4],
    ].map(([x, y, z, color, roll]) =>
      patch([x, y, z] as Point, [0.045, 0.018], color as string, {
        bone: 'Top',
        rise: 0.9,
        roll: roll as number,
        sides: 6,
      }),
    ),
    // Wafer plates down the back.
    ...[
      [0.72, -0.4, 0.11],
      [0.5, -0.46, 0.13],
      [0.3, -0.5, 0.11],
    ].map(([y, z, r]) =>
      spike([0, y!, z!], r!, r! * 1.8, WAFER, {
        bone: y! > 0.4 ? 'Top' : 'Body',
        sides: 6,
        end: 0.015,
      }),
    ),
  ],
};

const LEAF = '#2FBE83';
const FACE = '#C8F5B4';
/**
 * Each thorn has two steps and two bands, so its lower half is LEAF like the skin it grows from
 * and its upper half is this colour.
 */
const THORN = '#FFE27A';
const APPLE = '#F2503F';

/** Places spread evenly over a ball, without those of the face and the feet. */
const thorns = Array.from({ length: 40 }, (_, k) => {
  // Heights go down in equal steps of 0.05, from 0.975 to -0.975, and equal steps of height cut a
  // ball into belts of equal area. The added half keeps every place off the poles. The filter
  // below then drops the places from -0.575 down, and those of the face.
  const y = 1 - ((k + 0.5) / 40) * 2;
  // The golden angle, about 2.4 radians or 137.5 degrees, so that places of neighbouring heights
  // never line up in columns.
  const turn = k * Math.PI * (3 - Math.sqrt(5));
  // How wide the ball is at this height, which keeps each place at a distance of 1 from the
  // middle; at y 0.975 it is about 0.22.
  const r = Math.sqrt(1 - y * y);
  return [r * Math.sin(turn), y, r * Math.cos(turn)] as const;
}).filter(([x, y, z]) => y > -0.55 && !(z > 0.45 && y < 0.62 && Math.abs(x) < 0.75));

/**
 * The thorns are scaled by 0.46, 0.44 and 0.44 and raised by 0.5, the size and place of the Top
 * ball, so these numbers change together. Each thorn points straight away from the skin, as it is
 * given no way. Those with y below -0.25, that is below a height of 0.39, go with Body.
 */
const spikyBlob: Creature = {
  height: 1.2,
  triangles: 560,
  plan: hopping({
    top: [0, 0.52, 0],
    eyes: [0, 0.58, 0.42],
    stride: 0.28,
    dangling: [{ name: 'Apple', at: [0.2, 0.98, -0.05], parent: 'Top', sway: [0.08, 0, 0.1], late: 0.1 }],
  }),
  shapes: [
    ball([0, 0.5, 0], [0.46, 0.44, 0.44], LEAF, 'Top'),
    ball([0, 0.28, 0], [0.42, 0.22, 0.4], LEAF, 'Body', { blend: 0.1 }),
    ...pair(ball([0.2, 0.07, 0.26], [0.13, 0.07, 0.18], THORN, 'Body', { blend: 0.02 })),
    ball([0, 0.5, 0.46], [0.08, 0.07, 0.08], FACE, 'Top', { blend: 0.08 }),
  ],
  marks: [{ shape: ball([0, 0.5, 0.42], [0.35, 0.29, 0.26], FACE, 'Top') }],
  parts: [
    ...thorns.map(([x, y, z]) =>
      spike([x * 0.46, 0.5 + y * 0.44, z * 0.44], 0.085, 0.2, LEAF, {
        bone: y < -0.25 ? 'Body' : 'Top',
        bands: [LEAF, THORN],
        steps: 2,
        sides: 5,
      }),
    ),
    both(eye([0.165, 0.6, 0.4], 0.105, { iris: '#2C8F8A', bone: 'Eyes' })),
    patch([0, 0.52, 0.54], [0.045, 0.035], COCOA, { bone: 'Top', rise: 0.8, sides: 8, ahead: 0.6 }),
    line(
      [
        [-0.07, 0.4, 0.45],
        [0, 0.36, 0.45],
        [0.07, 0.4, 0.45],
      ],
      0.013,
      COCOA,
      { bone: 'Top', steps: 5 },
    ),
    both(patch([0.27, 0.44, 0.36], [0.05, 0.035], '#FF9FA0', { bone: 'Top', rise: 0.1, sides: 8 })),
    // It has brought an apple along.
    bead([0.2, 1.07, -0.05], [0.15, 0.13, 0.15], APPLE, { bone: 'Apple', turn: [0, 0, -0.25], sides: 12 }),
    bead([0.31, 1.22, -0.05], [0.08, 0.025, 0.045], '#8BE05A', {
      bone: 'Apple',
      turn: [0, 0, 0.3],
      sides: 6,
    }),
    lathe(
      [0.225, 1.18, -0.05],
      [
        [0.016, 0],
        [0.02, 0.1],
        [0, 0.11],
      ],
      COCOA,
      { bone: 'Apple', turn: [0, 0, -0.25], sides: 4 },
    ),
  ],
};

export const CREATURES: Record<string, Creature> = { B_PinkBlob: pinkBlob, B_GreenSpikyBlob: spikyBlob };

/*
 * Holds four water creatures as data: three hover and swim with wing joints, and one walks on two
 * legs. Each has a plan of joints, shapes for the skin, marks that colour it and parts set on it.
 * Fins, teeth, crystals and spots come from small tables of numbers turned into parts by map, so
 * most changes of form are made in a table. Pieces are given for the left and doubled by pair or
 * both, which is why bone names such as WingL and FootL end in L. Bones that dangle, such as
 * TailEnd or Lamp, are named in the plan and must be spelled alike in shapes and parts.
 */
import type { Creature } from '../creature';
import { bead, both, eye, line, patch, spike } from '../parts';
import { hovering } from '../plans/hovering';
import { twoLegged } from '../plans/two_legged';
import { ball, limb, pair } from '../shapes';
import { plume } from '../wings';

/**
 * The belly and the spots name this as the colour they go over, so the body has to keep the same
 * constant as its marks.
 */
const AZURE = '#3F9DEB';
/**
 * The three fins of the crown follow from k alone: each starts 0.18 further back than the one
 * before, and its tip is 0.06 lower and 0.26 further back. In the tail's table the first number is
 * not yet a height, but is scaled to 0.06 + y * 0.84: 0.98 ends at about 0.88, 0.46 at about 0.45,
 * level with the root, and 0 at 0.06, just clear of the ground.
 */
const FIN = '#1C9CC4';
const PALE = '#BFE6FF';
/**
 * Two flat balls, one above the other, make the lips; the mouth is the crease between them, and no
 * line is drawn.
 */
const LIP = '#7CC4FA';

/** A round fish whose fin is a crown. */
const wishFish: Creature = {
  height: 1.1,
  triangles: 660,
  plan: hovering({
    body: [0, 0.46, 0],
    head: [0, 0.5, 0.1],
    eyes: [0, 0.58, 0.36],
    wing: [0.35, 0.42, 0.08],
    beat: { reach: 0.4, often: 1.3 },
    lean: 0.5,
    dangling: [
      { name: 'Tail', at: [0, 0.46, -0.36], parent: 'Body', sway: [0, 0.28, 0] },
      { name: 'TailEnd', at: [0, 0.46, -0.58], parent: 'Tail', sway: [0, 0.35, 0], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.46, 0.02], [0.37, 0.41, 0.45], AZURE, 'Head'),
    limb([0, 0.46, -0.24], 0.26, [0, 0.46, -0.56], 0.09, AZURE, ['Body', 'Tail'], { blend: 0.12 }),
    ball([0, 0.38, 0.46], [0.12, 0.055, 0.06], LIP, 'Head', { blend: 0.02 }),
    ball([0, 0.31, 0.44], [0.1, 0.05, 0.06], LIP, 'Head', { blend: 0.02 }),
  ],
  marks: [
    { shape: ball([0, 0.2, 0.14], [0.34, 0.26, 0.42], PALE, 'Head'), over: AZURE },
    ...[
      ball([0.36, 0.5, -0.12], 0.065, PALE, 'Head'),
      ball([0.3, 0.66, -0.14], 0.055, PALE, 'Head'),
      ball([0.27, 0.48, -0.32], 0.055, PALE, 'Head'),
    ]
      .flatMap(pair)
      .map(shape => ({ shape, over: AZURE })),
  ],
  parts: [
    both(eye([0.2, 0.56, 0.4], 0.125, { iris: '#1B86A8', ahead: 0.4 })),
    both(patch([0.28, 0.38, 0.34], [0.06, 0.04], '#7FD6FA', { rise: 0.1 })),
    ...[0, 1, 2].map(k =>
      plume([0, 0.82 - k * 0.03, 0.16 - k * 0.18], [0, 1.1 - k * 0.06, 0.1 - k * 0.26], 0.2, FIN, {
        bone: 'Head',
        face: [1, 0, 0],
        bands: [AZURE, FIN],
        thick: 0.5,
      }),
    ),
    ...(
      [
        [0.98, -0.82],
        [0.74, -1.0],
        [0.46, -1.0],
        [0.18, -0.96],
        [-0.0, -0.78],
      ] as const
    ).map(([y, z]) =>
      plume([0, 0.46, -0.5], [0, 0.06 + y * 0.84, z], 0.24, FIN, {
        bone: 'TailEnd',
        face: [1, 0, 0],
        bands: [AZURE, FIN, PALE],
        thick: 0.3,
      }),
    ),
    ...(
      [
        [0.74, 0.42],
        [0.7, 0.26],
        [0.58, 0.16],
      ] as const
    ).map(([x, y], k) =>
      both(
        plume([0.33, 0.4, 0.08], [x, y, -0.12 - k * 0.06], 0.17, FIN, {
          bone: 'WingL',
          face: [0.3, 0.6, 0.7],
          bands: [AZURE, FIN, PALE],
        }),
      ),
    ),
    both(plume([0.1, 0.12, 0.1], [0.16, 0.04, -0.16], 0.12, FIN, { face: [1, 0, 0] })),
  ],
};

/**
 * The face of this one is on the Body ball, not on a head. Patches and spikes go with Head unless
 * told otherwise, so the cheeks and teeth name Body; without that they would slide over the skin
 * when the head turns.
 */
const FLAME = '#FF6B52';
/**
 * The tips of the tail fin lie on a bent edge: the one at y 0.76 reaches back to z -1.08, and
 * those at 1.14 and 0.4 only to about -0.97, since 0.3 of their distance from 0.76 is taken off.
 */
const MAROON = '#C23A55';
const SAND = '#FFE3A0';
/**
 * The upper teeth stand at x 0.135, midway between the lower ones at 0.07 and 0.2, so the rows
 * interlock. The mouth runs from about y 0.685 to 0.915, and the roots at 0.71 and 0.9 are just
 * inside its edges. Each tooth needs its way, up or down, as it would otherwise stick straight out
 * of the skin.
 */
const TOOTH = '#FFFFFF';
const GUM = '#5A2348';
/**
 * The glowing bead does not look for the skin; it is placed by hand at the end of the stalk, near
 * y 1.56 and z 0.42. Both carry the bone Lamp, so they swing as one.
 */
const LAMP = '#FFF27A';

/** It came out of the deep on its own feet, with a lamp to see by. */
const toothyFish: Creature = {
  height: 1.7,
  triangles: 660,
  plan: twoLegged({
    body: [0, 0.5, 0],
    head: [0, 0.75, -0.05],
    eyes: [0, 1.1, 0.42],
    foot: [0.22, 0.09, 0.02],
    arm: { shoulder: [0.48, 0.74, 0.02], elbow: [0.62, 0.62, 0] },
    stride: 0.5,
    dangling: [
      { name: 'Lamp', at: [0, 1.34, 0.1], parent: 'Head', sway: [0.16, 0, 0.12], late: 0.2 },
      { name: 'Tail', at: [0, 0.7, -0.5], parent: 'Body', sway: [0, 0.3, 0] },
    ],
  }),
  shapes: [
    ball([0, 0.78, 0], [0.5, 0.55, 0.5], FLAME, 'Body'),
    // A strong lower jaw.
    ball([0, 0.6, 0.28], [0.42, 0.24, 0.34], FLAME, 'Body', { blend: 0.08 }),
    limb([0, 0.74, -0.36], 0.28, [0, 0.74, -0.66], 0.1, FLAME, ['Body', 'Tail'], { blend: 0.12 }),
    ...pair(limb([0.21, 0.34, 0], 0.13, [0.22, 0.12, 0], 0.095, FLAME, ['Body', 'FootL'])),
    ...pair(ball([0.23, 0.075, 0.09], [0.15, 0.075, 0.2], MAROON, 'FootL', { blend: 0.03 })),
    limb([0, 1.3, 0.12], 0.045, [0, 1.58, 0.2], 0.035, MAROON, ['Body', 'Lamp'], { blend: 0.04 }),
    limb([0, 1.58, 0.2], 0.035, [0, 1.56, 0.42], 0.03, MAROON, 'Lamp', { blend: 0.03 }),
  ],
  marks: [
    { shape: ball([0, 0.42, 0.34], [0.38, 0.27, 0.42], SAND, 'Body'), over: FLAME },
    // The open mouth, from cheek to cheek.
    { shape: ball([0, 0.8, 0.56], [0.36, 0.115, 0.3], GUM, 'Body') },
    ...pair(limb([0.42, 1.0, -0.18], 0.05, [0.46, 0.62, -0.2], 0.04, MAROON, 'Body')).map(shape => ({
      shape,
      over: FLAME,
    })),
  ],
  parts: [
    both(eye([0.21, 1.08, 0.4], 0.14, { iris: '#2FB6A8', ahead: 0.35 })),
    both(patch([0.42, 0.84, 0.3], [0.06, 0.045], '#FFB07A', { bone: 'Body', rise: 0.1 })),
    ...([0.07, 0.2] as const).map((x, i) =>
      both(
        spike([x, 0.71, 0.6 - i * 0.05], 0.058, 0.13, TOOTH, { bone: 'Body', way: [0, 1, 0.12], sides: 5 }),
      ),
    ),
    both(spike([0.135, 0.9, 0.5], 0.045, 0.1, TOOTH, { bone: 'Body', way: [0, -1, 0.25], sides: 5 })),
    bead([0, 1.5, 0.46], [0.1, 0.1, 0.1], LAMP, { bone: 'Lamp', sides: 10 }),
    ...[0, 1, 2].map(k =>
      plume([0, 1.28 - k * 0.1, -0.1 - k * 0.13], [0, 1.54 - k * 0.16, -0.34 - k * 0.16], 0.2, MAROON, {
        face: [1, 0, 0],
        thick: 0.5,
      }),
    ),
    ...([1.14, 0.76, 0.4] as const).map(y =>
      plume([0, 0.74, -0.58], [0, y, -1.08 + Math.abs(y - 0.76) * 0.3], 0.32, MAROON, {
        bone: 'Tail',
        face: [1, 0, 0],
        bands: [FLAME, MAROON, SAND],
      }),
    ),
    ...([0.78, 0.6, 0.44] as const).map((y, k) =>
      both(
        plume([0.45, 0.72, 0.04], [0.84 - k * 0.06, y, -0.04 - k * 0.05], 0.2, MAROON, {
          bone: 'ArmL',
          face: [0, 0.3, 1],
          bands: [FLAME, MAROON, SAND],
        }),
      ),
    ),
  ],
};

const LILAC = '#CDBDFF';
const MILK = '#FFF6FF';
const ORCHID = '#A98BF0';
/**
 * Used in two ways: flat spots with five sides on the back, and spouted stars of five plumes each.
 * The spouted ones go with Spout, like the water beneath them.
 */
const STAR = '#FFE27A';
/**
 * The smiles of both whales are drawn in this.
 */
const INK = '#3A2C5A';

/** A baby whale of the night sky, which spouts stars. */
const starWhale: Creature = {
  height: 1.4,
  triangles: 660,
  plan: hovering({
    body: [0, 0.5, 0],
    head: [0, 0.55, 0.05],
    eyes: [0, 0.56, 0.45],
    wing: [0.44, 0.36, 0.12],
    beat: { reach: 0.45, often: 0.8 },
    lean: 0.6,
    dangling: [
      { name: 'Tail', at: [0, 0.5, -0.45], parent: 'Body', sway: [0.2, 0, 0] },
      { name: 'TailEnd', at: [0, 0.78, -0.78], parent: 'Tail', sway: [0.35, 0, 0], late: 0.2 },
      { name: 'Spout', at: [0, 0.94, 0], parent: 'Head', sway: [0.05, 0, 0.1], late: 0.3 },
    ],
  }),
  shapes: [
    ball([0, 0.48, 0.04], [0.5, 0.46, 0.52], LILAC, 'Head'),
    limb([0, 0.46, -0.24], 0.34, [0, 0.62, -0.66], 0.14, LILAC, ['Body', 'Tail'], { blend: 0.14 }),
    limb([0, 0.62, -0.66], 0.14, [0, 0.84, -0.82], 0.07, LILAC, ['Tail', 'TailEnd'], { blend: 0.06 }),
    ...pair(
      ball([0.2, 0.94, -0.86], [0.22, 0.06, 0.13], ORCHID, 'TailEnd', {
        turn: [0.3, -0.4, 0.25],
        blend: 0.05,
      }),
    ),
    ...pair(
      ball([0.56, 0.28, 0.08], [0.22, 0.055, 0.13], ORCHID, 'WingL', { turn: [0, 0.35, -0.5], blend: 0.05 }),
    ),
  ],
  marks: [{ shape: ball([0, 0.12, 0.2], [0.5, 0.3, 0.56], MILK, 'Head'), over: LILAC }],
  parts: [
    both(eye([0.27, 0.56, 0.47], 0.12, { iris: '#5B6FE0', ahead: 0.3 })),
    both(patch([0.39, 0.42, 0.4], [0.065, 0.045], '#FF9FD0', { rise: 0.1 })),
    line(
      [
        [-0.12, 0.44, 0.54],
        [0, 0.395, 0.56],
        [0.12, 0.44, 0.54],
      ],
      0.014,
      INK,
    ),
    ...(
      [
        [0.12, 0.9, 0.28, 0.04],
        [-0.22, 0.84, 0.24, 0.03],
        [0.34, 0.76, 0.02, 0.045],
        [-0.36, 0.74, -0.02, 0.035],
        [0.2, 0.8, -0.26, 0.035],
        [-0.2, 0.78, -0.3, 0.045],
      ] as const
    ).map(([x, y, z, r]) => patch([x, y, z], r, STAR, { rise: 0.2, sides: 5 })),
    ...[-1, 1].map(k =>
      plume([0, 0.9, 0], [k * 0.24, 1.2, 0], 0.13, '#9BE2FF', {
        bone: 'Spout',
        face: [0, 0, 1],
        bend: [k * -0.05, 0.08, 0],
        thick: 0.7,
      }),
    ),
    ...(
      [
        [0, 1.3, 0.1],
        [0.27, 1.14, 0.06],
        [-0.27, 1.14, 0.06],
      ] as const
    ).flatMap(([x, y, r]) =>
      [0, 1, 2, 3, 4].map(k => {
        // Zero is straight up, as the sine goes to x and the cosine to y, so each star has one
        // point on top and the others follow every 72 degrees.
        const angle = (k / 5) * 2 * Math.PI;
        // Unlike the fins, these plumes run inward, from a place on the circle to the middle,
        // where all five meet. For the top star, with r 0.1 round y 1.3, the second begins near x
        // 0.095 and y 1.33. The width is a share of r, so small stars keep the form of large ones.
        return plume([x + Math.sin(angle) * r, y + Math.cos(angle) * r, 0], [x, y, 0], r * 0.7, STAR, {
          bone: 'Spout',
          face: [0, 0, 1],
          thick: 0.7,
        });
      }),
    ),
  ],
};

const VIOLET = '#8A5BE0';
/**
 * The outer half of each fin. It starts at the very place and radius where the violet half ends, x
 * 0.84 and radius 0.15, close to the plan's wingTip at 0.86. Move all three together, or the fin
 * breaks or bends beside its joint.
 */
const DEEP = '#6238B8';
const GROOVE = '#E6D2FF';
/**
 * Thin lines along the belly, three to a side. They name GROOVE as the colour they go over, so the
 * belly's mark has to come before them.
 */
const FOLD = '#B896F0';
/**
 * In the table of crystals, z picks the bone: those at 0.4 and 0.12 go with Head and the three
 * behind zero with Body, like the skin they stand on. The sideways lean is three times x, so the
 * one at 0.1 leans left, the one at -0.09 leans right, and those on the middle line only tip back.
 * Three bands over three steps give each step its own colour.
 */
const CRYSTAL = '#8FC4FF';

/** The great whale: long, with fins like wings and crystals on its back. */
const greatWhale: Creature = {
  height: 1.6,
  triangles: 660,
  plan: hovering({
    body: [0, 0.6, -0.1],
    head: [0, 0.62, 0.2],
    eyes: [0, 0.62, 0.66],
    wing: [0.44, 0.46, 0.12],
    wingTip: [0.86, 0.5, -0.02],
    beat: { reach: 0.4, often: 0.7 },
    lean: 0.5,
    dangling: [
      { name: 'Tail', at: [0, 0.62, -0.62], parent: 'Body', sway: [0.18, 0, 0] },
      { name: 'TailEnd', at: [0, 1.0, -1.22], parent: 'Tail', sway: [0.3, 0, 0], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.51, 0.28], [0.52, 0.5, 0.62], VIOLET, 'Head'),
    ball([0, 0.52, -0.22], [0.48, 0.47, 0.6], VIOLET, 'Body', { blend: 0.14 }),
    limb([0, 0.62, -0.5], 0.33, [0, 0.84, -1.06], 0.14, VIOLET, ['Body', 'Tail'], { blend: 0.14 }),
    limb([0, 0.84, -1.06], 0.14, [0, 1.14, -1.26], 0.08, VIOLET, ['Tail', 'TailEnd'], { blend: 0.08 }),
    ...pair(
      limb([0.04, 1.16, -1.26], 0.12, [0.5, 1.4, -1.42], 0.04, DEEP, 'TailEnd', { flat: 0.5, blend: 0.05 }),
    ),
    ...pair(limb([0.4, 0.44, 0.14], 0.19, [0.84, 0.46, 0], 0.15, VIOLET, ['Body', 'WingL'], { flat: 0.42 })),
    ...pair(
      limb([0.84, 0.46, 0], 0.15, [1.2, 0.56, -0.26], 0.045, DEEP, ['WingL', 'WingTipL'], {
        flat: 0.42,
        blend: 0.05,
      }),
    ),
  ],
  marks: [
    { shape: ball([0, 0.1, 0.4], [0.56, 0.42, 0.8], GROOVE, 'Head'), over: VIOLET },
    ...[0.07, 0.22, 0.36].flatMap(x =>
      pair(limb([x, 0.0, -0.2], 0.024, [x, 0.3, 1.0], 0.024, FOLD, 'Head')).map(shape => ({
        shape,
        over: GROOVE,
      })),
    ),
  ],
  parts: [
    both(eye([0.36, 0.66, 0.74], 0.115, { iris: '#4FA8F0', ahead: 0.35 })),
    both(patch([0.45, 0.5, 0.66], [0.06, 0.04], '#FF9C88', { rise: 0.1 })),
    line(
      [
        [-0.3, 0.54, 0.78],
        [0, 0.47, 0.9],
        [0.3, 0.54, 0.78],
      ],
      0.015,
      INK,
      { steps: 10 },
    ),
    ...(
      [
        [0, 1.06, 0.4, 0.08, 0.2],
        [0, 1.06, 0.12, 0.12, 0.42],
        [0.1, 1.04, -0.1, 0.08, 0.24],
        [-0.09, 1.04, -0.12, 0.09, 0.3],
        [0, 1.0, -0.36, 0.08, 0.2],
      ] as const
    ).map(([x, y, z, r, long]) =>
      spike([x, y, z], r, long, CRYSTAL, {
        bone: z > 0 ? 'Head' : 'Body',
        way: [x * 3, 1, -0.25],
        sides: 5,
        bands: ['#5C9BF0', CRYSTAL, '#DCEBFF'],
      }),
    ),
    ...(
      [
        [0.3, 0.92, 0.5, 0.035],
        [0.42, 0.84, 0.24, 0.045],
        [0.36, 0.88, -0.06, 0.03],
        [0.4, 0.76, -0.3, 0.04],
      ] as const
    ).map(([x, y, z, r]) =>
      both(patch([x, y, z], r, GROOVE, { bone: z > 0 ? 'Head' : 'Body', rise: 0.2, sides: 5 })),
    ),
  ],
};

/**
 * The models themselves are not exported, so other code finds them only by these keys; a constant
 * can be renamed freely, a key cannot.
 */
export const CREATURES: Record<string, Creature> = {
  B_Fish: wishFish,
  G_Fish: toothyFish,
  F_Glub: starWhale,
  F_Glub_Evolved: greatWhale,
};

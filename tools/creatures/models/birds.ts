/*
 * Describes four birds that stand on two legs: a small round one, a hen with a chick, a pigeon
 * with a letter and a toucan. They share the two-legged plan and the leg builder birdLegs, whose
 * shapes are spread into the list beside body, head and wings. Bone names join the layers: what
 * the plan declares under `dangling` is what tails, crest, chick and letter ask for by string.
 * Several colour constants serve more than one bird, so check their other uses before changing a
 * tone.
 */
import type { Creature } from '../creature';
import type { Point } from '../geometry';
import { bead, both, eye, lathe, line, patch, spike } from '../parts';
import { twoLegged } from '../plans/two_legged';
import { ball, limb, pair, type Shape } from '../shapes';
import { plume } from '../wings';

/** Thin legs from under the belly, and three toes each. */
const birdLegs = ([x, , z]: Point, high: number, thick: number, color: string): Shape[] => [
  ...pair(limb([x, high, z], thick, [x, thick, z], thick, color, ['Body', 'FootL'], { blend: 0.02 })),
  ...[-0.6, 0, 0.6].flatMap(way => {
    // Toe length follows leg thickness, so a stouter bird gets longer toes without another
    // argument: 0.05 gives 0.16, and the toucan's 0.062 gives about 0.2. The height in the point
    // passed to birdLegs is skipped, because the feet are always set on the ground.
    const long = thick * 3.2;
    // `way` is an angle in radians from straight ahead, about 34 degrees to either side. With x
    // 0.15, z 0.02 and thickness 0.05, the outer toe ends near (0.24, 0.0475, 0.152). Its height
    // equals its end radius, thick * 0.95, so it just touches the ground.
    const toe: Point = [x + Math.sin(way) * long, thick * 0.95, z + Math.cos(way) * long];
    return pair(limb([x, thick, z], thick, toe, thick * 0.95, color, 'FootL', { blend: 0.02 }));
  }),
];

/**
 * Ground colour of the little bird. Its belly and face marks name it in `over`, so body and head
 * have to keep this same constant for them.
 */
const SKY = '#58BEF5';
/**
 * The three tail feathers come from k = -1, 0, 1: roots 0.04 apart and tips 0.13 apart, which
 * opens them into a fan with the middle one on the centre line.
 */
const DEEP = '#2F8FD6';
/**
 * The face is two overlapping balls. pair gives back a list, so its result is mapped to wrap each
 * ball in its own mark before it is spread among the others.
 */
const YOLK = '#FFE08A';
/**
 * Used for beak and legs of both this bird and the hen, and for the chick's beak.
 */
const BILL = '#FF9E3D';
/**
 * The cap starts at y 0.95, below the head's top at 1.07, so the head fills it and no gap shows.
 * Its outline ends at radius 0, which closes the top at 0.95 + 0.2 = 1.15.
 */
const CAP = '#B5713C';
/**
 * The stalk's foot, at 1.12, is sunk a little into the cap; lower the cap and the stalk has to
 * come down too.
 */
const CAP_RIM = '#D9995B';

/** A little round bird under an acorn's cap. */
const littleBird: Creature = {
  height: 1.2,
  triangles: 660,
  plan: twoLegged({
    body: [0, 0.3, 0],
    head: [0, 0.6, 0],
    eyes: [0, 0.78, 0.34],
    foot: [0.15, 0.05, 0],
    arm: { shoulder: [0.36, 0.6, 0], elbow: [0.43, 0.42, -0.02] },
    stride: 0.3,
    dangling: [{ name: 'Tail', at: [0, 0.36, -0.34], parent: 'Body', sway: [0.2, 0.1, 0] }],
  }),
  shapes: [
    ball([0, 0.47, 0], [0.42, 0.36, 0.39], SKY, 'Body'),
    ball([0, 0.74, 0.02], [0.38, 0.33, 0.355], SKY, 'Head', { blend: 0.12 }),
    ...pair(ball([0.41, 0.5, 0], [0.075, 0.17, 0.17], DEEP, 'ArmL', { turn: [0.3, 0, 0.25], blend: 0.03 })),
    ...pair(
      ball([0.47, 0.36, -0.08], [0.055, 0.12, 0.1], DEEP, 'HandL', { turn: [0.5, 0, 0.3], blend: 0.04 }),
    ),
    ...birdLegs([0.15, 0, 0.02], 0.2, 0.05, BILL),
  ],
  marks: [
    { shape: ball([0, 0.42, 0.3], [0.3, 0.3, 0.26], YOLK, 'Body'), over: SKY },
    ...pair(ball([0.15, 0.74, 0.34], [0.18, 0.19, 0.16], YOLK, 'Head')).map(shape => ({ shape, over: SKY })),
  ],
  parts: [
    both(eye([0.165, 0.78, 0.34], 0.12, { iris: '#7A4A2A' })),
    both(patch([0.29, 0.62, 0.29], [0.065, 0.045], '#FF9FB0', { rise: 0.1 })),
    spike([0, 0.67, 0.36], 0.075, 0.15, BILL, { way: [0, -0.15, 1], end: 0.015 }),
    // Its cap sits a little askew.
    lathe(
      [0.04, 0.95, 0],
      [
        [0.27, 0],
        [0.3, 0.04],
        [0.27, 0.1],
        [0.17, 0.17],
        [0, 0.2],
      ],
      CAP,
      { turn: [-0.1, 0, -0.14], bands: [CAP_RIM, CAP_RIM, CAP] },
    ),
    lathe(
      [0.065, 1.12, -0.02],
      [
        [0.035, 0],
        [0.03, 0.11],
        [0, 0.12],
      ],
      CAP_RIM,
      { turn: [-0.2, 0, -0.4], sides: 6 },
    ),
    ...[-1, 0, 1].map(k =>
      plume([k * 0.04, 0.38, -0.32], [k * 0.13, 0.52, -0.64], 0.15, DEEP, { bone: 'Tail' }),
    ),
  ],
};

/**
 * The hen's plumage is three balls and a tail limb in one colour, joined by `blend`. She has no
 * marks, so nothing looks for this colour through `over`.
 */
const SNOW = '#FFF8EE';
/**
 * The comb is three beads 0.11 apart along z. Their half-depths, 0.075 and 0.08, add up to more
 * than that, so they overlap into one ridge.
 */
const COMB = '#F0475A';
/**
 * Math.abs(k) lowers both outer tail feathers alike: the middle tip is at 1.0, the others at 0.92.
 */
const CREAM = '#FFE9CC';
/**
 * The chick is built wholly from parts, and its pieces carry the bone Chick so that they sway as
 * one. A new piece without that bone would be left behind when it rocks.
 */
const CHICK = '#FFD84D';
/**
 * Reaches beyond the hen: the pigeon's cap peak and tail tips use it too.
 */
const INK = '#3A2C4A';

/** A hen that carries her chick on her back. */
const hen: Creature = {
  height: 1.2,
  triangles: 660,
  plan: twoLegged({
    body: [0, 0.3, -0.04],
    head: [0, 0.62, 0.12],
    eyes: [0, 0.88, 0.34],
    foot: [0.15, 0.05, 0],
    arm: { shoulder: [0.34, 0.55, 0], elbow: [0.42, 0.42, -0.08] },
    stride: 0.32,
    dangling: [
      { name: 'Tail', at: [0, 0.58, -0.42], parent: 'Body', sway: [0.14, 0.12, 0] },
      { name: 'Chick', at: [0, 0.74, -0.26], parent: 'Body', sway: [0.14, 0, 0.12], late: 0.25 },
    ],
  }),
  shapes: [
    ball([0, 0.46, -0.08], [0.39, 0.33, 0.42], SNOW, 'Body'),
    ball([0, 0.5, 0.14], [0.33, 0.32, 0.28], SNOW, 'Body', { blend: 0.1 }),
    ball([0, 0.84, 0.14], [0.29, 0.27, 0.27], SNOW, 'Head', { blend: 0.16 }),
    limb([0, 0.56, -0.34], 0.17, [0, 0.82, -0.56], 0.06, SNOW, ['Body', 'Tail'], { blend: 0.08 }),
    ...pair(
      ball([0.37, 0.5, -0.06], [0.08, 0.16, 0.22], CREAM, 'ArmL', { turn: [0.3, 0, 0.15], blend: 0.03 }),
    ),
    ...pair(
      ball([0.4, 0.42, -0.24], [0.05, 0.1, 0.12], CREAM, 'HandL', { turn: [0.3, 0, 0.15], blend: 0.04 }),
    ),
    ...birdLegs([0.15, 0, 0.02], 0.2, 0.045, BILL),
  ],
  parts: [
    both(eye([0.14, 0.88, 0.36], 0.1, { iris: '#8A5230' })),
    both(patch([0.24, 0.76, 0.32], [0.055, 0.04], '#FFAFB4', { rise: 0.1 })),
    spike([0, 0.82, 0.4], 0.075, 0.16, BILL, { way: [0, -0.2, 1], end: 0.015 }),
    both(bead([0.035, 0.69, 0.43], [0.035, 0.06, 0.03], COMB, { sides: 6 })),
    bead([0, 1.1, 0.24], [0.05, 0.08, 0.075], COMB, { sides: 8 }),
    bead([0, 1.13, 0.13], [0.055, 0.1, 0.08], COMB, { sides: 8 }),
    bead([0, 1.09, 0.02], [0.05, 0.08, 0.075], COMB, { sides: 8 }),
    ...[-1, 0, 1].map(k =>
      plume([k * 0.05, 0.68, -0.46], [k * 0.15, 1.0 - Math.abs(k) * 0.08, -0.68], 0.18, CREAM, {
        bone: 'Tail',
        face: [0, 0, 1],
      }),
    ),
    bead([0, 0.83, -0.24], [0.13, 0.12, 0.13], CHICK, { bone: 'Chick', sides: 10 }),
    bead([0, 0.97, -0.2], [0.1, 0.095, 0.1], CHICK, { bone: 'Chick', sides: 10 }),
    both(bead([0.045, 0.99, -0.11], [0.018, 0.024, 0.012], INK, { bone: 'Chick', sides: 6 })),
    bead([0, 0.96, -0.085], [0.022, 0.018, 0.04], BILL, { bone: 'Chick', sides: 6 }),
  ],
};

/**
 * The neck is a limb shared between Body and Head, so it can bend between them. Both neck bands
 * name this colour in `over`.
 */
const DOVE = '#A9B8DE';
const SLATE = '#6F80B8';
/**
 * Green covers y 0.535 to 0.685 and violet 0.43 to 0.57, so they meet with a small overlap. At 0.5
 * across they are wider than the 0.31 body and go all the way round.
 */
const NECK = '#58C9A6';
const VIOLET = '#B583E0';
const CORAL = '#FF8A70';
/**
 * A turned shape with four sides comes out as a square plate, here 0.024 thick. The quarter turn,
 * Math.PI / 2, stands it upright, and the extra 0.1 tips it slightly.
 */
const LETTER = '#FFF6DC';
/**
 * The cap's last two outline points share the height 0.2, which gives it a flat top. The seal sits
 * at z 0.55, just in front of the letter's 0.53, and moves with the same bone.
 */
const POST = '#E8474F';
const GOLD = '#FFD04A';

/** A post pigeon with its cap and a letter. */
const postPigeon: Creature = {
  height: 1.2,
  triangles: 660,
  plan: twoLegged({
    body: [0, 0.3, -0.04],
    head: [0, 0.66, 0.08],
    eyes: [0, 0.84, 0.32],
    foot: [0.13, 0.05, 0],
    arm: { shoulder: [0.3, 0.58, -0.02], elbow: [0.36, 0.42, -0.14] },
    stride: 0.32,
    dangling: [
      { name: 'Tail', at: [0, 0.36, -0.36], parent: 'Body', sway: [0.16, 0.08, 0] },
      { name: 'Letter', at: [0, 0.74, 0.5], parent: 'Head', sway: [0.1, 0, 0.14], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.44, -0.06], [0.31, 0.28, 0.38], DOVE, 'Body', { turn: [-0.35, 0, 0] }),
    ball([0, 0.47, 0.11], [0.31, 0.3, 0.26], DOVE, 'Body', { blend: 0.1 }),
    limb([0, 0.56, 0.08], 0.22, [0, 0.78, 0.1], 0.2, DOVE, ['Body', 'Head'], { blend: 0.08 }),
    ball([0, 0.86, 0.12], [0.285, 0.25, 0.26], DOVE, 'Head', { blend: 0.06 }),
    ...pair(
      ball([0.31, 0.47, -0.08], [0.065, 0.16, 0.24], SLATE, 'ArmL', { turn: [0.5, 0, 0.1], blend: 0.03 }),
    ),
    ...pair(
      limb([0.32, 0.42, -0.2], 0.09, [0.24, 0.28, -0.5], 0.03, SLATE, ['ArmL', 'HandL'], { blend: 0.04 }),
    ),
    ...birdLegs([0.13, 0, 0.02], 0.22, 0.045, CORAL),
  ],
  marks: [
    { shape: ball([0, 0.61, 0.08], [0.5, 0.075, 0.5], NECK, 'Body'), over: DOVE },
    { shape: ball([0, 0.5, 0.08], [0.5, 0.07, 0.5], VIOLET, 'Body'), over: DOVE },
  ],
  parts: [
    both(eye([0.14, 0.85, 0.35], 0.1, { iris: '#F0862E' })),
    both(patch([0.235, 0.74, 0.3], [0.05, 0.036], '#FFA9C0', { rise: 0.1 })),
    spike([0, 0.78, 0.36], 0.07, 0.18, CORAL, { way: [0, -0.1, 1], end: 0.015 }),
    // The letter in its beak.
    lathe(
      [0, 0.63, 0.53],
      [
        [0, -0.012],
        [0.15, -0.012],
        [0.15, 0.012],
        [0, 0.012],
      ],
      LETTER,
      { bone: 'Letter', turn: [Math.PI / 2 + 0.1, 0, 0], sides: 4, stretch: [1, 0.8] },
    ),
    bead([0, 0.63, 0.55], [0.035, 0.035, 0.015], POST, { bone: 'Letter', sides: 8 }),
    lathe(
      [0, 1.0, 0.08],
      [
        [0.235, 0],
        [0.245, 0.07],
        [0.29, 0.15],
        [0.2, 0.2],
        [0, 0.2],
      ],
      POST,
      { turn: [-0.12, 0, 0.08], bands: [GOLD, POST] },
    ),
    lathe(
      [0, 1.01, 0.26],
      [
        [0.17, 0],
        [0.17, 0.03],
        [0, 0.035],
      ],
      INK,
      { turn: [0.2, 0, 0.08], sides: 10, stretch: [1, 0.75] },
    ),
    ...[-1, 0, 1].map(k =>
      plume([k * 0.05, 0.36, -0.3], [k * 0.13, 0.26, -0.74], 0.17, SLATE, {
        bone: 'Tail',
        bands: [DOVE, SLATE, INK],
      }),
    ),
  ],
};

const NIGHT = '#5A45B8';
const BIB = '#FFF9E8';
/**
 * The beak is two limbs that meet at (0, 1.1, 0.72) with the same radius, 0.16. Change that point
 * in both or the beak shows a step. The second then drops to y 0.95.
 */
const MANGO = '#FFB02E';
/**
 * The red mark reaches back to z 0.98 - 0.2 = 0.78 and asks for MANGO, so it colours the beak's
 * end and leaves the rest.
 */
const TIP = '#E8404F';
/**
 * The crest feathers root at y 1.53, right above their joint at 1.52, so they sway from the base.
 */
const LEAF = '#3CC98A';

/** A toucan with a beak as long as itself. */
const toucan: Creature = {
  height: 1.7,
  triangles: 660,
  plan: twoLegged({
    body: [0, 0.5, -0.04],
    head: [0, 0.95, 0.02],
    eyes: [0, 1.3, 0.28],
    foot: [0.19, 0.08, 0.02],
    arm: { shoulder: [0.36, 0.84, -0.02], elbow: [0.45, 0.62, -0.08] },
    stride: 0.5,
    dangling: [
      { name: 'Tail', at: [0, 0.5, -0.38], parent: 'Body', sway: [0.14, 0.08, 0] },
      { name: 'Crest', at: [0, 1.52, 0], parent: 'Head', sway: [0.2, 0, 0.05], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.68, -0.04], [0.4, 0.43, 0.4], NIGHT, 'Body'),
    ball([0, 1.24, 0.04], [0.37, 0.34, 0.34], NIGHT, 'Head', { blend: 0.2 }),
    ...pair(
      ball([0.41, 0.72, -0.06], [0.075, 0.22, 0.19], NIGHT, 'ArmL', { turn: [0.25, 0, 0.2], blend: 0.03 }),
    ),
    ...pair(
      ball([0.47, 0.52, -0.14], [0.055, 0.16, 0.12], LEAF, 'HandL', { turn: [0.35, 0, 0.2], blend: 0.04 }),
    ),
    // The beak hangs a little at its end.
    limb([0, 1.1, 0.3], 0.185, [0, 1.1, 0.72], 0.16, MANGO, 'Head', { blend: 0.02 }),
    limb([0, 1.1, 0.72], 0.16, [0, 0.95, 0.93], 0.055, MANGO, 'Head', { blend: 0.06 }),
    ...birdLegs([0.19, 0, 0.02], 0.36, 0.062, MANGO),
  ],
  marks: [
    { shape: ball([0, 0.84, 0.3], [0.27, 0.32, 0.3], BIB, 'Body'), over: NIGHT },
    ...pair(ball([0.18, 1.28, 0.34], [0.17, 0.2, 0.2], BIB, 'Head')).map(shape => ({ shape, over: NIGHT })),
    { shape: ball([0, 0.94, 0.98], [0.3, 0.24, 0.2], TIP, 'Head'), over: MANGO },
  ],
  parts: [
    both(eye([0.215, 1.36, 0.33], 0.12, { iris: '#2F9BE0', ahead: 0.4 })),
    both(
      line(
        [
          [0.2, 1.04, 0.42],
          [0.16, 1.02, 0.66],
          [0.08, 0.94, 0.88],
        ],
        0.013,
        '#B8561E',
        { steps: 6 },
      ),
    ),
    ...[-1, 0, 1].map(k =>
      plume([k * 0.03, 1.53, 0.02], [k * 0.1, 1.74 - Math.abs(k) * 0.05, -0.14], 0.12, LEAF, {
        bone: 'Crest',
        face: [0, 0.5, 1],
      }),
    ),
    ...[-1, 0, 1].map(k =>
      plume([k * 0.07, 0.52, -0.34], [k * 0.2, 0.36, -0.8], 0.22, NIGHT, {
        bone: 'Tail',
        bands: [NIGHT, TIP, LEAF],
      }),
    ),
  ],
};

/**
 * The other model files export a table under this same name, so code that imports several of them
 * has to rename or namespace them.
 */
export const CREATURES: Record<string, Creature> = {
  B_Birb: littleBird,
  B_Chicken: hen,
  B_Pigeon: postPigeon,
  G_Birb: toucan,
};

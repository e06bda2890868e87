/*
 * Describes three two-legged animals: a rabbit with a carrot, a monkey under a banana skin and a
 * young dinosaur wearing its eggshell. Ears, tails and peel hang from bones declared in the plan,
 * often in a row where one bone is the parent of the next and moves a little later. Colour patches
 * are gathered as lists of shapes and handed to `painted`, mostly with the colour they cover.
 * Things that repeat round a centre, such as peel strips and shell teeth, are worked out from
 * angles, so their centres must match the part they belong to.
 */
import type { Creature } from '../creature';
import { bead, both, eye, lathe, line, patch, rod, spike } from '../parts';
import { twoLegged } from '../plans/two_legged';
import { ball, chain, limb, pair } from '../shapes';
import { painted } from '../skin';

/**
 * The mouth line of all three animals.
 */
const INK = '#3A2A3F';

/**
 * Given to `painted` as its second argument, it takes the place of an `over` written on each mark.
 * It has to stay the colour of the ears and body for the pink to land on them.
 */
const FLUFF = '#FFF6F4';
/**
 * The inner ears lie at z 0.05 to 0.08, in front of the ears' middle near 0, so the pink shows
 * from the front and not from behind. If an ear is moved or bent, its pink limb has to be moved by
 * hand.
 */
const PINK = '#FF9DB5';
/**
 * The carrot stands outside both(), so there is one and not two, and its bone HandL makes it
 * follow the left hand. It swells to 0.068 just below the top and narrows to 0 at y 0.13.
 */
const CARROT = '#FF8A3D';
/**
 * Three leaves grow from one point and part by `x`: the middle shifts by 0.6 of it and the tip by
 * all of it. For 0.07 that puts the tip at x 0.45, against 0.38 for the straight leaf.
 */
const TOPS = '#4FB85C';
/**
 * Half a bow widens to 0.062 and closes 0.01 later, so its outer end is nearly flat. It names Body
 * outright so that it stays at the chest when the head turns.
 */
const BOW = '#4C8DF0';

/** A big rabbit that never leaves without a carrot. */
const bunny: Creature = {
  height: 1.6,
  triangles: 740,
  plan: twoLegged({
    body: [0, 0.32, 0],
    head: [0, 0.66, 0.02],
    eyes: [0, 0.9, 0.32],
    foot: [0.19, 0.07, 0.06],
    arm: { shoulder: [0.27, 0.56, 0.06], elbow: [0.39, 0.42, 0.07] },
    stride: 0.44,
    dangling: [
      { name: 'EarL', at: [0.13, 1.08, 0], parent: 'Head', sway: [0.1, 0, 0.06], late: 0.15 },
      { name: 'EarR', at: [-0.13, 1.08, 0], parent: 'Head', sway: [0.1, 0, 0.06], late: 0.3 },
      { name: 'TipR', at: [-0.24, 1.38, -0.01], parent: 'EarR', sway: [0.1, 0, 0.25], late: 0.45 },
    ],
  }),
  shapes: [
    ball([0, 0.36, 0], [0.34, 0.32, 0.31], FLUFF, 'Body'),
    ball([0, 0.87, 0.04], [0.36, 0.29, 0.3], FLUFF, 'Head', { blend: 0.05 }),
    ...pair(ball([0.17, 0.77, 0.2], [0.19, 0.15, 0.16], FLUFF, 'Head', { blend: 0.05 })),
    limb([0.13, 1.08, 0], 0.085, [0.18, 1.36, -0.02], 0.115, FLUFF, ['Head', 'EarL'], {
      flat: 0.5,
      blend: 0.04,
    }),
    limb([0.18, 1.36, -0.02], 0.115, [0.2, 1.56, -0.03], 0.05, FLUFF, 'EarL', { flat: 0.5, blend: 0.02 }),
    limb([-0.13, 1.08, 0], 0.085, [-0.24, 1.38, -0.02], 0.11, FLUFF, ['Head', 'EarR'], {
      flat: 0.5,
      blend: 0.04,
    }),
    // The other ear has folded over.
    limb([-0.25, 1.4, -0.01], 0.09, [-0.47, 1.25, 0.06], 0.085, FLUFF, ['EarR', 'TipR'], {
      flat: 0.5,
      blend: 0.02,
    }),
    ...pair(limb([0.19, 0.07, 0], 0.09, [0.22, 0.075, 0.25], 0.1, FLUFF, 'FootL', { blend: 0.03 })),
    ...pair(limb([0.27, 0.56, 0.06], 0.095, [0.39, 0.42, 0.07], 0.08, FLUFF, ['ArmL', 'HandL'])),
    ...pair(limb([0.39, 0.42, 0.07], 0.08, [0.43, 0.3, 0.15], 0.085, FLUFF, 'HandL', { blend: 0.03 })),
    ball([0, 0.26, -0.36], 0.135, PINK, 'Body', { blend: 0.02 }),
  ],
  marks: [
    ...painted(
      [
        ball([0, 0.33, 0.28], [0.2, 0.22, 0.16], '#FFDDE2', 'Body'),
        limb([0.15, 1.16, 0.08], 0.05, [0.19, 1.46, 0.05], 0.05, PINK, 'Head'),
        limb([-0.155, 1.16, 0.08], 0.05, [-0.23, 1.34, 0.06], 0.055, PINK, 'Head'),
      ],
      FLUFF,
    ),
  ],
  parts: [
    both(eye([0.16, 0.91, 0.33], 0.105, { iris: '#C2476E' })),
    both(patch([0.29, 0.77, 0.29], [0.06, 0.042], '#FFB5C4', { rise: 0.1, sides: 8 })),
    patch([0, 0.83, 0.37], [0.045, 0.032], PINK, { rise: 0.7, sides: 8 }),
    both(
      line(
        [
          [0, 0.775, 0.37],
          [0.045, 0.745, 0.37],
          [0.09, 0.77, 0.36],
        ],
        0.011,
        INK,
        { steps: 5 },
      ),
    ),
    both(bead([0.024, 0.725, 0.365], [0.024, 0.036, 0.014], '#FFFFFF', { sides: 6 })),
    both(
      rod(
        [
          [[0.02, 0.585, 0.33], 0.02],
          [[0.13, 0.595, 0.31], 0.062],
          [[0.14, 0.595, 0.31], 0],
        ],
        BOW,
        { bone: 'Body' },
      ),
    ),
    bead([0, 0.585, 0.34], [0.035, 0.035, 0.03], '#3568C9', { bone: 'Body', sides: 6 }),
    // The carrot.
    rod(
      [
        [[0.4, 0.5, 0.25], 0.02],
        [[0.405, 0.48, 0.25], 0.068],
        [[0.43, 0.33, 0.26], 0.054],
        [[0.46, 0.14, 0.27], 0.01],
        [[0.462, 0.13, 0.27], 0],
      ],
      CARROT,
      { bone: 'HandL', sides: 7 },
    ),
    ...[-0.07, 0, 0.07].map(x =>
      rod(
        [
          [[0.4, 0.49, 0.25], 0.012],
          [[0.39 + x * 0.6, 0.56, 0.25], 0.026],
          [[0.38 + x, 0.64, 0.25], 0],
        ],
        TOPS,
        { bone: 'HandL', sides: 4 },
      ),
    ),
  ],
};

/**
 * The tail is a chain whose points carry their own width and bone. The first belongs to Body and
 * holds the root in place; the later ones pass to Tail and then TailEnd, so the curl swings most.
 */
const RUST = '#B8603F';
const PEACH = '#FFD9AE';
/**
 * The skin and its stalk both hang on the bone Peel and so rock together on the head.
 */
const PEEL = '#FFD93D';
/**
 * Comparing `high` with `long` decides which way a tail ring lies. At (0.22, -0.48) the tail runs
 * backward, 0.05 is less than 0.2, and the ring is 0.05 deep along z. At (0.48, -0.76) the tail
 * climbs, so the ring is 0.06 high instead. In the first case the 0.05 comes from the ternary
 * itself, so editing the row's `high` alone won't thin that ring.
 */
const RING = '#6E3346';

/** A monkey under a banana skin, with a long ringed tail. */
const monkroose: Creature = {
  height: 1.7,
  triangles: 720,
  plan: twoLegged({
    body: [0, 0.36, 0],
    head: [0, 0.76, 0.02],
    eyes: [0, 1.06, 0.34],
    foot: [0.18, 0.08, 0.04],
    arm: { shoulder: [0.25, 0.66, 0.02], elbow: [0.42, 0.48, 0.04] },
    stride: 0.46,
    dangling: [
      { name: 'Tail', at: [0, 0.28, -0.26], parent: 'Body', sway: [0, 0.2, 0] },
      { name: 'TailEnd', at: [0, 0.5, -0.68], parent: 'Tail', sway: [0.05, 0.25, 0.1], late: 0.2 },
      { name: 'Peel', at: [0, 1.32, 0.02], parent: 'Head', sway: [0.06, 0, 0.08], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.44, 0], [0.28, 0.33, 0.25], RUST, 'Body'),
    ball([0, 1.02, 0.04], [0.36, 0.31, 0.31], RUST, 'Head', { blend: 0.04 }),
    ball([0, 0.92, 0.27], [0.2, 0.135, 0.14], PEACH, 'Head', { blend: 0.06 }),
    ...pair(ball([0.41, 1.04, 0], [0.15, 0.16, 0.06], RUST, 'Head', { blend: 0.02, turn: [0, -0.35, 0] })),
    ...pair(limb([0.17, 0.24, 0], 0.115, [0.18, 0.09, 0.02], 0.085, RUST, ['Body', 'FootL'])),
    ...pair(limb([0.18, 0.07, 0.02], 0.085, [0.21, 0.07, 0.19], 0.09, PEACH, 'FootL', { blend: 0.03 })),
    ...pair(limb([0.25, 0.66, 0.02], 0.085, [0.42, 0.48, 0.04], 0.07, RUST, ['ArmL', 'HandL'])),
    ...pair(limb([0.42, 0.48, 0.04], 0.07, [0.48, 0.27, 0.12], 0.07, RUST, 'HandL', { blend: 0.03 })),
    ...pair(ball([0.49, 0.22, 0.14], [0.085, 0.095, 0.085], PEACH, 'HandL', { blend: 0.02 })),
    ...chain(
      [
        [[0, 0.28, -0.22], 0.06, 'Body'],
        [[0, 0.22, -0.5], 0.07, 'Tail'],
        [[0, 0.46, -0.72], 0.08, 'TailEnd'],
        [[0, 0.78, -0.66], 0.085, 'TailEnd'],
        [[0, 0.9, -0.46], 0.08, 'TailEnd'],
        [[0, 0.74, -0.4], 0.05, 'TailEnd'],
      ],
      RUST,
      { blend: 0.06 },
    ),
  ],
  marks: [
    ...painted(
      [
        ball([0, 0.42, 0.24], [0.18, 0.24, 0.14], PEACH, 'Body'),
        // The face is a heart.
        ...pair(ball([0.135, 1.06, 0.32], [0.165, 0.175, 0.2], PEACH, 'Head')),
        ...pair(ball([0.42, 1.04, 0.07], [0.09, 0.1, 0.07], '#FFAE94', 'Head')),
        ...(
          [
            [0.22, -0.48, 0.05, 0.2],
            [0.48, -0.76, 0.2, 0.06],
            [0.75, -0.7, 0.2, 0.055],
          ] as const
        ).map(([y, z, high, long]) =>
          ball([0, y, z], [0.2, high > long ? long : 0.2, high > long ? 0.2 : 0.05], RING, 'Tail'),
        ),
        ball([0, 0.74, -0.38], [0.15, 0.12, 0.13], RING, 'Tail'),
      ],
      RUST,
    ),
  ],
  parts: [
    both(eye([0.145, 1.07, 0.35], 0.1, { iris: '#4E9E5F' })),
    both(patch([0.035, 0.97, 0.41], [0.015, 0.02], RING, { rise: 0.1, sides: 6 })),
    line(
      [
        [-0.14, 0.91, 0.38],
        [0, 0.845, 0.41],
        [0.14, 0.91, 0.38],
      ],
      0.013,
      INK,
    ),
    both(patch([0.25, 0.92, 0.3], [0.05, 0.035], '#FFA08A', { rise: 0.1, sides: 8 })),
    // Four strips of peel hang from the stalk.
    ...[0.5, 2.1, 3.6, 5.2].map(angle => {
      // Puts a point `out` away from the skin's middle in this strip's direction. The 0.03 is the
      // stalk's z and has to change with it. At angle 0.5, on(0.31, 1.27) is about (0.149, 1.27,
      // 0.302). `as const` keeps the result a tuple of three, not a list of any length.
      const on = (out: number, y: number) =>
        [out * Math.sin(angle), y, 0.03 + out * Math.cos(angle)] as const;
      // A strip leaves the middle level at y 1.37, above the head's top at 1.33, and droops only
      // further out, to 1.27 and 1.2. Lower the first two points and the skin sinks into the head.
      // The four angles are about a quarter turn apart, but uneven on purpose of their numbers:
      // the gaps are 1.6, 1.5, 1.6 and roughly 1.58.
      return rod(
        [
          [on(0, 1.37), 0.05],
          [on(0.15, 1.37), 0.085],
          [on(0.31, 1.27), 0.07],
          [on(0.42, 1.2), 0],
        ],
        PEEL,
        { bone: 'Peel', sides: 6 },
      );
    }),
    lathe(
      [0, 1.38, 0.03],
      [
        [0.11, 0],
        [0.05, 0.12],
        [0.035, 0.24],
        [0, 0.25],
      ],
      PEEL,
      { bone: 'Peel', turn: [0, 0, -0.2], bands: [PEEL, '#8C6A3A'], sides: 7 },
    ),
  ],
};

/**
 * Ground for belly, jaw and spots. The tail chain starts inside the body with radius 0.22 and
 * thins to 0.035.
 */
const LAGOON = '#35C4B5';
/**
 * The spots are written for one side and doubled by handing `pair` straight to flatMap. flatMap
 * passes an index along as well, so `pair` must go on needing nothing but the shape.
 */
const DEEP = '#1F93A0';
/**
 * The toes curve with the foot: the middle one is at z 0.27, and the outer ones, 0.06 aside, fall
 * back to 0.27 - 0.024 = 0.246.
 */
const SAND = '#FFF0B8';
/**
 * The back plates carry their bone in the row, from Body through Tail to TailEnd as z goes back. A
 * plate on the wrong bone would drift off the tail when it swings. Their length is 1.9 times the
 * radius, so 0.1 stands 0.19 tall.
 */
const PLATE = '#FF8F4D';
/**
 * The solid cap and its painted teeth share this colour, so they read as one shell. The teeth
 * start at y 1.19, just above the cap's lower edge near 1.17, which hides the seam.
 */
const SHELL = '#FFFBEF';

/** Not long out of the egg: it still wears the top of it. */
const dino: Creature = {
  height: 1.5,
  triangles: 820,
  plan: twoLegged({
    body: [0, 0.34, -0.02],
    head: [0, 0.7, 0.06],
    eyes: [0, 1.03, 0.34],
    foot: [0.2, 0.08, 0.04],
    arm: { shoulder: [0.25, 0.56, 0.17], elbow: [0.36, 0.47, 0.2] },
    stride: 0.46,
    dangling: [
      { name: 'Tail', at: [0, 0.28, -0.3], parent: 'Body', sway: [0, 0.22, 0] },
      { name: 'TailEnd', at: [0, 0.2, -0.62], parent: 'Tail', sway: [0, 0.3, 0], late: 0.2 },
    ],
  }),
  shapes: [
    ball([0, 0.4, -0.02], [0.32, 0.35, 0.31], LAGOON, 'Body'),
    ball([0, 0.98, 0.06], [0.36, 0.3, 0.31], LAGOON, 'Head', { blend: 0.08 }),
    ball([0, 0.85, 0.32], [0.29, 0.18, 0.22], LAGOON, 'Head', { blend: 0.08 }),
    ...pair(ball([0.21, 0.24, -0.02], [0.16, 0.19, 0.2], LAGOON, 'Body', { blend: 0.05 })),
    ...pair(limb([0.2, 0.09, 0], 0.1, [0.23, 0.085, 0.17], 0.105, LAGOON, 'FootL', { blend: 0.04 })),
    ...pair(limb([0.25, 0.56, 0.17], 0.075, [0.36, 0.47, 0.2], 0.06, LAGOON, ['ArmL', 'HandL'])),
    ...pair(limb([0.36, 0.47, 0.2], 0.06, [0.42, 0.39, 0.27], 0.06, LAGOON, 'HandL', { blend: 0.03 })),
    ...chain(
      [
        [[0, 0.3, -0.22], 0.22, 'Body'],
        [[0, 0.2, -0.56], 0.14, 'Tail'],
        [[0, 0.24, -0.92], 0.035, 'TailEnd'],
      ],
      LAGOON,
      { blend: 0.1 },
    ),
  ],
  marks: [
    ...painted(
      [
        ball([0, 0.36, 0.26], [0.22, 0.3, 0.2], SAND, 'Body'),
        ball([0, 0.7, 0.4], [0.4, 0.13, 0.34], SAND, 'Head'),
        ...[
          ball([0.28, 0.5, -0.2], 0.085, DEEP, 'Body'),
          ball([0.3, 0.3, -0.16], 0.065, DEEP, 'Body'),
          ball([0.33, 0.92, -0.1], 0.075, DEEP, 'Body'),
        ].flatMap(pair),
      ],
      LAGOON,
    ),
    // The broken edge of the shell.
    ...painted(
      Array.from({ length: 8 }, (_, k) => {
        // Eight teeth stand 45 degrees apart. The added half step starts them at 22.5 degrees, so
        // a gap and not a tooth comes straight above the nose.
        const angle = ((k + 0.5) / 8) * 2 * Math.PI;
        // Sine goes to x and cosine to z, so angle 0 faces forward; the first tooth points to
        // about (0.38, 0.92).
        const [x, z] = [Math.sin(angle), Math.cos(angle)];
        // A tooth is a limb that shrinks from 0.11 at the top to 0.005 below, so it ends in a
        // point. Upper ends lie about 0.21 apart or less, under twice their radius, and so they
        // join into one band. Lower ends move out to 0.36 and 0.31, the head's own half-widths, to
        // stay on its surface as it broadens. The first runs from about (0.107, 1.19, 0.29) to
        // (0.138, 1.02, 0.346).
        return limb(
          [0.28 * x, 1.19, 0.05 + 0.26 * z],
          0.11,
          [0.36 * x, 1.02, 0.06 + 0.31 * z],
          0.005,
          SHELL,
          'Head',
        );
      }),
    ),
  ],
  parts: [
    both(eye([0.175, 1.05, 0.35], 0.108, { iris: '#E8703A', ahead: 0.5 })),
    both(patch([0.07, 0.94, 0.52], [0.02, 0.026], DEEP, { rise: 0.1, sides: 6 })),
    line(
      [
        [-0.27, 0.9, 0.36],
        [0, 0.765, 0.54],
        [0.27, 0.9, 0.36],
      ],
      0.013,
      INK,
      { steps: 10 },
    ),
    both(spike([0.12, 0.79, 0.505], 0.03, 0.065, '#FFFFFF', { way: [0, -1, 0.15], sides: 5 })),
    both(patch([0.3, 0.86, 0.34], [0.05, 0.035], '#FF9FA8', { rise: 0.1, sides: 8 })),
    lathe(
      [0, 1.15, 0.04],
      [
        [0.285, 0.02],
        [0.275, 0.1],
        [0.21, 0.22],
        [0.11, 0.3],
        [0, 0.33],
      ],
      SHELL,
      { turn: [-0.12, 0, -0.1], sides: 12 },
    ),
    ...(
      [
        [0.66, -0.27, 0.09, 'Body'],
        [0.46, -0.37, 0.1, 'Body'],
        [0.36, -0.54, 0.085, 'Tail'],
        [0.31, -0.72, 0.06, 'TailEnd'],
      ] as const
    ).map(([y, z, r, bone]) => spike([0, y, z], r, r * 1.9, PLATE, { bone, sides: 6, end: 0.012 })),
    ...[-0.06, 0, 0.06].map(x =>
      both(
        patch([0.23 + x, 0.075, 0.27 - Math.abs(x) * 0.4], [0.024, 0.028], SAND, {
          bone: 'FootL',
          rise: 0.4,
          sides: 6,
        }),
      ),
    ),
  ],
};

/**
 * A new animal has to be entered here as well, because its constant is not exported on its own.
 */
export const CREATURES: Record<string, Creature> = { G_Bunny: bunny, G_Monkroose: monkroose, G_Dino: dino };

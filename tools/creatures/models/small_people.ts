/*
 * Sets out three small two-legged figures with large heads, sharing a few colours at the top and
 * adding their own before each one. The twoLegged plan supplies hands, feet and head, and a
 * dangling bone gives each figure one loose thing: a beard, feelers or a ribbon. Clothing comes
 * partly from marks on the shapes and partly from turned profiles made with lathe. Whatever is
 * worn or carried names its bone, so it moves with the hand or body that holds it.
 */
import type { Creature } from '../creature';
import { bead, both, eye, lathe, line, patch, spike, star } from '../parts';
import { twoLegged } from '../plans/two_legged';
import { ball, limb, pair } from '../shapes';

/**
 * Used by all three: the wizard's trim and stars, every second lamp of the alien and the guard of
 * the ninja's sword.
 */
const GOLD = '#FFC93C';
const FACE = '#FFD0A8';
const BLUSH = '#FF9C90';
/**
 * Also the sheath of the ninja's sword, one profile that changes colour along its length. It is
 * 0.035 thick up to 0.62, widens to 0.08 for the three golden bands of the guard, then narrows to
 * a red grip up to 0.85. Turned 1.08 radians, about 62 degrees, it runs from low on the left up
 * past the right shoulder.
 */
const INK = '#2E2A4A';

/**
 * The brim's profile goes from the underside round the edge to the top. The first two bands are
 * therefore LINING, the third is ROBE, and the fourth, between heights 0.05 and 0.15, is the
 * golden hatband. The pointed crown is a separate spike, so that it can bend.
 */
const ROBE = '#6B57D6';
const LINING = '#4A3AA8';
/**
 * The beard is a limb from Head to Beard that starts at y 0.84, the height of the Beard pivot. Its
 * upper end stays on the chin while the tip swings; the whiskers and the moustache do not use that
 * bone.
 */
const BEARD = '#FBF8FF';
/**
 * The staff stands at x -0.53 and so belongs to HandR. It rises from y 0.05 by 1.02 to 1.07, where
 * the star, centred at 1.17 with a size of 0.15, overlaps its end. Move the staff and the star
 * together.
 */
const WOOD = '#9A5F35';

const wizard: Creature = {
  height: 1.9,
  triangles: 840,
  plan: twoLegged({
    body: [0, 0.3, 0],
    head: [0, 0.74, 0],
    eyes: [0, 1.02, 0.32],
    foot: [0.17, 0.07, 0.1],
    arm: { shoulder: [0.25, 0.66, 0.02], elbow: [0.42, 0.52, 0.1] },
    stride: 0.34,
    dangling: [{ name: 'Beard', at: [0, 0.84, 0.28], parent: 'Head', sway: [0.06, 0, 0.08], late: 0.2 }],
  }),
  shapes: [
    ball([0, 0.5, 0], [0.31, 0.36, 0.27], ROBE, 'Body'),
    ball([0, 0.19, 0], [0.43, 0.14, 0.38], ROBE, 'Body', { blend: 0.16 }),
    ball([0, 0.98, 0.02], [0.36, 0.3, 0.32], FACE, 'Head', { blend: 0.03 }),
    limb([0, 0.84, 0.23], 0.19, [0, 0.46, 0.34], 0.04, BEARD, ['Head', 'Beard'], { blend: 0.02 }),
    ...pair(limb([0.16, 0.86, 0.22], 0.13, [0.3, 0.92, 0.1], 0.09, BEARD, 'Head', { blend: 0.04 })),
    ...pair(limb([0.25, 0.66, 0.02], 0.08, [0.42, 0.52, 0.1], 0.1, ROBE, ['ArmL', 'HandL'])),
    ...pair(limb([0.42, 0.52, 0.1], 0.1, [0.48, 0.46, 0.18], 0.115, ROBE, 'HandL', { blend: 0.03 })),
    ...pair(ball([0.51, 0.43, 0.24], 0.085, FACE, 'HandL', { blend: 0.01 })),
    ...pair(limb([0.17, 0.08, 0.16], 0.08, [0.18, 0.075, 0.38], 0.06, LINING, 'FootL', { blend: 0.01 })),
  ],
  marks: [{ shape: ball([0, 0.06, 0], [0.6, 0.17, 0.6], GOLD, 'Body'), over: ROBE }],
  parts: [
    // A wide hat with a tip that has seen much.
    lathe(
      [0, 1.21, -0.04],
      [
        [0.3, -0.02],
        [0.6, -0.03],
        [0.61, 0.01],
        [0.36, 0.05],
        [0.34, 0.15],
        [0.3, 0.15],
      ],
      ROBE,
      { turn: [-0.2, 0, 0], bands: [LINING, LINING, ROBE, GOLD], sides: 14 },
    ),
    spike([0, 1.28, -0.06], 0.35, 0.74, ROBE, {
      way: [0.05, 1, -0.12],
      bend: [0.42, -0.14, -0.1],
      sides: 10,
    }),
    star([0.04, 1.5, 0.19], 0.1, GOLD, { turn: [-0.35, 0, 0.15] }),
    both(eye([0.155, 1.025, 0.32], 0.1, { iris: '#4C8FE0' })),
    bead([0, 0.93, 0.36], [0.065, 0.055, 0.06], BLUSH, { sides: 8 }),
    // A moustache over the beard.
    both(
      spike([0.03, 0.87, 0.4], 0.06, 0.2, BEARD, { way: [1, -0.1, 0.05], bend: [0, 0.25, -0.2], sides: 6 }),
    ),
    lathe(
      [-0.53, 0.05, 0.26],
      [
        [0.03, 0],
        [0.026, 1.02],
      ],
      WOOD,
      { bone: 'HandR', sides: 6 },
    ),
    star([-0.53, 1.17, 0.26], 0.15, GOLD, { bone: 'HandR' }),
  ],
};

const MINT = '#6FE3C4';
const SUIT = '#8A63E8';
/**
 * The first two bands of the disc, from radius 0.15 out to the edge at 0.46, are a darker grey.
 * They form the underside, so the saucer looks shaded from below.
 */
const SAUCER = '#DDE3F2';
const GLOW = '#FF7AC0';

/** A visitor who wears the flying saucer about the waist. */
const alien: Creature = {
  height: 1.3,
  triangles: 580,
  plan: twoLegged({
    body: [0, 0.3, 0],
    head: [0, 0.54, 0],
    eyes: [0, 0.8, 0.32],
    foot: [0.13, 0.06, 0.02],
    arm: { shoulder: [0.17, 0.52, 0.03], elbow: [0.32, 0.47, 0.08] },
    stride: 0.34,
    dangling: [{ name: 'Feelers', at: [0, 1.1, 0.02], parent: 'Head', sway: [0.16, 0, 0.1], late: 0.15 }],
  }),
  shapes: [
    ball([0, 0.34, 0], [0.2, 0.24, 0.18], SUIT, 'Body'),
    // A head that is wide above and small at the chin.
    ball([0, 0.88, 0], [0.42, 0.3, 0.35], MINT, 'Head', { blend: 0.02 }),
    ball([0, 0.7, 0.06], [0.25, 0.17, 0.22], MINT, 'Head', { blend: 0.12 }),
    ...pair(limb([0.12, 0.2, 0], 0.08, [0.13, 0.08, 0.02], 0.075, SUIT, ['Body', 'FootL'])),
    ...pair(ball([0.13, 0.065, 0.06], [0.095, 0.065, 0.13], SAUCER, 'FootL', { blend: 0.02 })),
    ...pair(limb([0.16, 0.52, 0.03], 0.06, [0.32, 0.47, 0.08], 0.055, SUIT, ['ArmL', 'HandL'])),
    ...pair(ball([0.4, 0.49, 0.12], [0.085, 0.07, 0.075], MINT, 'HandL', { blend: 0.03 })),
  ],
  parts: [
    both(eye([0.175, 0.82, 0.31], 0.125, { iris: '#5B3FA8', open: 0.9, roll: -0.35, tall: 1.25 })),
    line(
      [
        [-0.06, 0.645, 0.27],
        [0, 0.62, 0.28],
        [0.06, 0.645, 0.27],
      ],
      0.012,
      INK,
      { steps: 5 },
    ),
    both(patch([0.2, 0.67, 0.22], [0.045, 0.03], GLOW, { rise: 0.1, sides: 8 })),
    both(
      spike([0.13, 1.14, 0], 0.04, 0.2, MINT, { bone: 'Feelers', way: [0.35, 1, 0], end: 0.022, sides: 6 }),
    ),
    both(bead([0.205, 1.36, 0], [0.06, 0.06, 0.06], GLOW, { bone: 'Feelers', sides: 8 })),
    lathe(
      [0, 0.3, 0],
      [
        [0.15, -0.07],
        [0.3, -0.06],
        [0.46, 0],
        [0.3, 0.07],
        [0.15, 0.09],
      ],
      SAUCER,
      { bone: 'Body', bands: ['#A9B4D0', '#A9B4D0', SAUCER], sides: 16 },
    ),
    ...[0, 1, 2, 3, 4, 5].map(k => {
      // Six lamps at 30, 90, 150, 210, 270 and 330 degrees, so the front falls between two of
      // them.
      const turn = ((k + 0.5) / 6) * 2 * Math.PI;
      // The lamps rest on the disc's upper slope, which falls from 0.07 at radius 0.3 to 0 at
      // 0.46. At radius 0.37 it is about 0.039 high, and 0.3 + 0.039 is close to the 0.338 used
      // here. A new disc profile needs a new height. Odd k gives GLOW and even k GOLD; the count
      // must stay even, or two lamps of one colour would meet where the ring closes.
      return lathe(
        [0.37 * Math.sin(turn), 0.338, 0.37 * Math.cos(turn)],
        [
          [0.05, -0.02],
          [0.04, 0.025],
          [0, 0.04],
        ],
        k % 2 ? GLOW : GOLD,
        { bone: 'Body', sides: 6 },
      );
    }),
  ],
};

const CLOTH = '#3F4C8C';
/**
 * The headband and face marks have no over, but the waist sash names CLOTH. It reaches 0.4 to each
 * side, as far out as the hands at 0.39, and their colour is FACE. The knot and both ribbon ends
 * name Ribbon, so they swing together.
 */
const SASH = '#F0493E';
/**
 * The throwing star sits at z 0.215, just in front of the body's 0.2, so it is not buried in the
 * cloth.
 */
const STEEL = '#D5DCEA';

const ninja: Creature = {
  height: 1.3,
  triangles: 840,
  plan: twoLegged({
    body: [0, 0.3, 0],
    head: [0, 0.56, 0],
    eyes: [0, 0.82, 0.34],
    foot: [0.14, 0.07, 0.02],
    arm: { shoulder: [0.2, 0.52, 0.02], elbow: [0.34, 0.42, 0.08] },
    stride: 0.4,
    dangling: [{ name: 'Ribbon', at: [0, 0.98, -0.32], parent: 'Head', sway: [0.2, 0.25, 0] }],
  }),
  shapes: [
    ball([0, 0.36, 0], [0.23, 0.25, 0.2], CLOTH, 'Body'),
    ball([0, 0.84, 0.01], [0.41, 0.35, 0.35], CLOTH, 'Head', { blend: 0.03 }),
    ...pair(limb([0.13, 0.22, 0], 0.1, [0.14, 0.08, 0.02], 0.075, CLOTH, ['Body', 'FootL'])),
    ...pair(ball([0.14, 0.065, 0.07], [0.095, 0.065, 0.14], INK, 'FootL', { blend: 0.02 })),
    ...pair(limb([0.2, 0.52, 0.02], 0.075, [0.34, 0.42, 0.08], 0.065, CLOTH, ['ArmL', 'HandL'])),
    ...pair(ball([0.39, 0.36, 0.13], 0.085, FACE, 'HandL', { blend: 0.03 })),
  ],
  marks: [
    { shape: ball([0, 0.8, 0.36], [0.33, 0.155, 0.3], FACE, 'Head') },
    { shape: ball([0, 1.0, 0], [0.8, 0.06, 0.8], SASH, 'Head') },
    { shape: ball([0, 0.31, 0], [0.4, 0.05, 0.4], SASH, 'Body'), over: CLOTH },
  ],
  parts: [
    both(eye([0.155, 0.815, 0.34], 0.1, { iris: '#9A5A2C', tall: 1.1 })),
    // Brows that mean it.
    both(
      line(
        [
          [0.06, 0.925, 0.36],
          [0.24, 0.965, 0.3],
        ],
        0.02,
        INK,
        { steps: 3 },
      ),
    ),
    both(patch([0.29, 0.72, 0.25], [0.045, 0.03], BLUSH, { rise: 0.1, sides: 8 })),
    bead([0, 0.99, -0.35], [0.065, 0.055, 0.05], SASH, { bone: 'Ribbon', sides: 8 }),
    spike([0.03, 0.98, -0.34], 0.06, 0.4, SASH, {
      bone: 'Ribbon',
      way: [0.6, -0.1, -1],
      bend: [0, -0.2, 0],
      flat: 0.3,
      end: 0.06,
      sides: 6,
    }),
    spike([-0.03, 0.98, -0.34], 0.06, 0.32, SASH, {
      bone: 'Ribbon',
      way: [0.1, -0.55, -1],
      bend: [0, -0.2, 0],
      flat: 0.3,
      end: 0.06,
      sides: 6,
    }),
    // A sword across the back.
    lathe(
      [0.33, 0.26, -0.225],
      [
        [0.035, 0],
        [0.035, 0.62],
        [0.08, 0.62],
        [0.08, 0.65],
        [0.03, 0.65],
        [0.03, 0.85],
        [0, 0.87],
      ],
      INK,
      { bone: 'Body', turn: [-0.06, 0, 1.08], bands: [INK, GOLD, GOLD, GOLD, SASH], sides: 6 },
    ),
    star([0, 0.32, 0.215], 0.08, STEEL, { bone: 'Body', points: 4, turn: [0, 0, 0.3] }),
  ],
};

/**
 * Record<string, Creature> accepts any string as a key, so the compiler does not notice a misspelt
 * name here.
 */
export const CREATURES: Record<string, Creature> = { B_Wizard: wizard, B_Alien: alien, B_Ninja: ninja };

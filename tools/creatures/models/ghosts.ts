/*
 * A ghost is modelled as one sheet: overlapping balls and limbs of a single colour blend into a
 * body, and a ring of folds closes it below. The folds are computed first and spread into the
 * shapes. They hang on joints that the ghost's plan declares, so the bone names in both places
 * have to agree.
 */
import type { Creature } from '../creature';
import { both, eye, patch } from '../parts';
import { hovering } from '../plans/hovering';
import { ball, limb, pair } from '../shapes';

const SHEET = '#E4DCFF';
/**
 * The mark's ball is far wider than the sheet and centred below the ground, so just its top, up to
 * -0.06 + 0.2 = 0.14, tints the hem.
 */
const HEM = '#C3B0F7';
const INK = '#3A2C5A';

const FOLDS = 7;
/** The sheet falls in folds; those in front and behind swing one after the other, so that the hem waves. */
const hem = Array.from({ length: FOLDS }, (_, k) => {
  // With seven folds, k = 3 lies exactly at the back and the middle of the front falls between two
  // folds.
  const angle = ((k + 0.5) / FOLDS) * 2 * Math.PI;
  const [x, z] = [Math.sin(angle), Math.cos(angle)];
  // The upper end moves with the tail, the lower with its half of the hem: four folds in front,
  // three behind. A count of six would put folds at z almost 0, where rounding would send the left
  // one to the front and the right one to the back.
  return limb(
    [x * 0.27, 0.34, z * 0.25 - 0.03],
    0.15,
    [x * 0.37, 0.11, z * 0.35 - 0.04],
    0.11,
    SHEET,
    ['Tail', z > 0 ? 'HemFront' : 'HemBack'],
    { blend: 0.06 },
  );
});

const ghost: Creature = {
  height: 1.4,
  plan: hovering({
    body: [0, 0.6, 0],
    head: [0, 0.8, 0],
    eyes: [0, 0.98, 0.36],
    wing: [0.36, 0.68, 0.08],
    beat: { reach: 0.3, often: 1 },
    dangling: [
      { name: 'Tail', at: [0, 0.42, -0.05], parent: 'Body', sway: [0.16, 0, 0.1], late: 0.15 },
      { name: 'HemFront', at: [0, 0.3, 0.2], parent: 'Tail', sway: [0.24, 0, 0.12], late: 0.3 },
      { name: 'HemBack', at: [0, 0.3, -0.24], parent: 'Tail', sway: [0.24, 0, -0.12], late: 0.55 },
    ],
  }),
  shapes: [
    ball([0, 0.95, 0], [0.42, 0.42, 0.39], SHEET, 'Head'),
    ball([0, 0.62, 0], [0.38, 0.32, 0.34], SHEET, 'Body', { blend: 0.15 }),
    limb([0, 0.6, 0], 0.33, [0, 0.4, -0.03], 0.34, SHEET, ['Body', 'Tail'], { blend: 0.1 }),
    ball([0, 0.32, -0.03], [0.39, 0.27, 0.37], SHEET, 'Tail', { blend: 0.08 }),
    ...hem,
    ...pair(limb([0.33, 0.68, 0.08], 0.1, [0.56, 0.6, 0.2], 0.075, SHEET, ['Body', 'WingL'])),
    limb([0, 1.3, 0], 0.1, [-0.1, 1.43, -0.04], 0.03, SHEET, 'Head', { blend: 0.12 }),
  ],
  marks: [{ shape: ball([0, -0.06, -0.03], [0.8, 0.2, 0.8], HEM, 'Tail') }],
  parts: [
    both(eye([0.16, 0.99, 0.37], 0.105, { iris: '#7B61D9' })),
    both(patch([0.3, 0.86, 0.28], [0.065, 0.042], '#FFA9CC', { rise: 0.1 })),
    patch([0, 0.83, 0.4], [0.05, 0.06], INK, {
      rise: 0.1,
      rings: [
        [1, INK],
        [0.62, '#F0739A', 0.3],
      ],
    }),
  ],
};

export const CREATURES: Record<string, Creature> = { F_Ghost: ghost };

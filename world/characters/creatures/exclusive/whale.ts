import type { Point } from '../../shapes';
import { type ExclusivePet, giant } from './exclusive_pet';
import { blade, glowingShape, type Part, pair, sphere, stroke, turned } from './glowing_shape';

const BLUE = '#2F9BFF';
const LIGHT = '#5CC8FF';
const INK = '#16203A';
const WATER = '#BFEFFF';

/** The smile lies on the round of the chin. */
const SMILE = [-1, -0.6, -0.2, 0.2, 0.6, 1].map((share): Point => {
  const [x, y] = [0.4 * share, 0.8 + 0.12 * share * share];
  return [x, y, 0.17 + 1.175 * Math.sqrt(1 - (x / 0.627) ** 2 - ((y - 0.76) / 0.462) ** 2)];
});

/** One jet of the fountain, from the blowhole over to its side. */
const jet = (side: number): Part[] => [
  {
    solid: stroke(
      [
        [0, 1.42, 0.62],
        [0.05 * side, 1.8, 0.64],
        [0.2 * side, 2.0, 0.65],
        [0.38 * side, 1.86, 0.65],
      ],
      0.045,
    ),
    color: WATER,
    at: [0, 0, 0],
    glow: 0.7,
  },
  { solid: sphere(0.09), color: '#FFFFFF', at: [0.4 * side, 1.8, 0.65], scale: [1, 1.3, 1], glow: 0.9 },
];

const EYE: readonly Part[] = [
  { solid: sphere(0.15), color: '#FFFFFF', at: [0.45, 1.1, 0.9], glow: 0.3 },
  { solid: sphere(0.105), color: INK, at: [0.495, 1.11, 0.97], glow: 0 },
  { solid: sphere(0.038), color: '#FFFFFF', at: [0.515, 1.165, 1.055], glow: 0.8 },
];

const BODY: readonly Part[] = [
  { solid: sphere(0.72), color: BLUE, at: [0, 0.95, 0], scale: [1, 0.85, 1.85] },
  { solid: sphere(0.66), color: '#E8F6FF', at: [0, 0.76, 0.17], scale: [0.95, 0.7, 1.78], glow: 0.45 },
  { solid: stroke(SMILE, 0.018), color: INK, at: [0, 0, 0], glow: 0 },
  ...EYE.flatMap(pair),
  // A small fin, bent back.
  {
    solid: blade(0.42, 0.46, 0.1, { taper: 0.7, sweep: 0.3 }),
    color: BLUE,
    at: [0, 1.42, -0.3],
    turn: [0, 0, Math.PI / 2],
  },
  ...[-1, 1].map(
    (side): Part => ({
      solid: blade(0.75, 0.42, 0.12, { sweep: 0.25 }),
      color: LIGHT,
      at: [0.5 * side, 0.78, 0.5],
      turn: side > 0 ? [0, 0, -0.5] : [0, 0, Math.PI + 0.5],
    }),
  ),
  ...jet(-1),
  ...jet(1),
];

const TAIL: readonly Part[] = [
  // Comes out of the body so flatly that no seam is seen.
  {
    solid: turned([
      [0.5, 0.4],
      [0.2, 0.4],
      [0, 0.345],
      [-0.35, 0.24],
      [-0.7, 0.14],
      [-1, 0.1],
      [-1.08, 0.01],
    ]),
    color: BLUE,
    at: [0, -0.02, 0],
    scale: [1, 0.88, 1],
  },
  ...[-1, 1].map(
    (side): Part => ({
      solid: blade(0.95, 0.46, 0.12, { taper: 0.6, sweep: 0.34 }),
      color: LIGHT,
      at: [-0.04 * side, 0, -1],
      turn: side > 0 ? [0, 0, 0] : [0, 0, Math.PI],
    }),
  ),
];

export const buildWhale = (): ExclusivePet =>
  giant({
    type: 'whale',
    scale: 0.65,
    halo: LIGHT,
    body: glowingShape('whale', BODY),
    limb: glowingShape('tail of a whale', TAIL),
    joint: [0, 1, -1.25],
    swing: t => 0.28 * Math.sin(2.4 * t),
    rise: t => 0.08 * Math.sin(1.3 * t),
  });

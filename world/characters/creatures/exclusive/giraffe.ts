/*
 * Builds a giraffe from two lists of solids, each merged into one mesh: a still body with legs and
 * neck, and a head that nods. The body is laid out from the ground up, the head around its own
 * joint. `giant` puts both in one scaled group and turns the head by the clock.
 */
import type { Point } from '../../shapes';
import { type ExclusivePet, giant } from './exclusive_pet';
import { eye, glowingShape, type Part, pair, sphere, tube } from './glowing_shape';

const YELLOW = '#FFC93C';
const BROWN = '#8B5A2B';
const DARK = '#6B3F25';

const spot = (radius: number, at: Point): Part => ({
  solid: sphere(radius),
  color: '#B8741A',
  at,
  scale: [1, 0.5, 1],
});

/**
 * Gives two legs with hooves, as `pair` mirrors across x alone; front and back need a call each. A
 * leg reaches from 0 to 1.5, where it ends inside the belly.
 */
const legs = (z: number): Part[] => [
  ...pair({ solid: tube(0.12, 0.14, 1.5), color: YELLOW, at: [0.35, 0.75, z] }),
  ...pair({ solid: sphere(0.14), color: DARK, at: [0.35, 0.05, z], scale: [1, 0.5, 1.2] }),
];

/**
 * The neck leans forward by 0.3, so its top comes to about y 3.8, z 1.06, inside the head. Its
 * spots follow that lean: the one at y 2.9 sits at z 0.85 + 0.6 * 0.28 = 1.018.
 */
const BODY: readonly Part[] = [
  { solid: sphere(0.7), color: YELLOW, at: [0, 1.7, 0], scale: [0.9, 0.8, 1.3] },
  spot(0.17, [0.45, 2, 0.2]),
  spot(0.17, [-0.5, 1.8, -0.3]),
  spot(0.17, [0.3, 1.5, -0.5]),
  spot(0.17, [-0.3, 2.1, 0.6]),
  spot(0.17, [0.55, 1.6, 0.5]),
  ...legs(0.6),
  ...legs(-0.6),
  { solid: tube(0.2, 0.28, 2.1), color: YELLOW, at: [0, 2.8, 0.75], turn: [0.3, 0, 0] },
  ...[2.3, 2.9, 3.4].map(y => spot(0.15, [0.18, y, 0.85 + (y - 2.3) * 0.28])),
  { solid: tube(0.04, 0.02, 0.9), color: BROWN, at: [0, 1.5, -1], turn: [0.5, 0, 0] },
];

const HEAD: readonly Part[] = [
  { solid: sphere(0.34), color: YELLOW, at: [0, 0, 0], scale: [1, 0.9, 1.3] },
  { solid: sphere(0.22), color: '#FFD98A', at: [0, -0.08, 0.34], scale: [1, 0.8, 1] },
  ...pair({ solid: tube(0.04, 0.04, 0.4), color: BROWN, at: [0.15, 0.42, -0.05] }),
  ...pair({ solid: sphere(0.07), color: DARK, at: [0.15, 0.64, -0.05] }),
  ...pair({ solid: sphere(0.14), color: YELLOW, at: [0.36, 0.1, -0.1], scale: [1, 0.5, 0.5] }),
  ...eye(0.07, [0.2, 0.1, 0.38]),
  ...eye(0.07, [-0.2, 0.1, 0.38]),
];

export const buildGiraffe = (): ExclusivePet =>
  giant({
    type: 'giraffe',
    scale: 0.33,
    halo: '#FFE066',
    body: glowingShape('giraffe', BODY),
    limb: glowingShape('head of a giraffe', HEAD),
    joint: [0, 3.9, 1.3],
    // At most 0.12 radians, about 7 degrees, either way; one nod takes some 4.5 seconds.
    swing: t => 0.12 * Math.sin(1.4 * t),
  });

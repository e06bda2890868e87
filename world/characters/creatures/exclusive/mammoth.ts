/*
 * Builds a mammoth as two merged meshes, a still body and a trunk that swings from the face. The
 * trunk's solids are placed from its upper end, which `giant` moves to the joint, so a new joint
 * shifts the trunk without changes to its list.
 */
import { QUARTER_TURN } from '../../shapes';
import { type ExclusivePet, giant } from './exclusive_pet';
import { cone, eye, glowingShape, type Part, pair, sphere, tube } from './glowing_shape';

const FUR = '#8B5A3A';
const DARK = '#6B3F25';

const leg = (z: number): Part => ({ solid: tube(0.2, 0.22, 0.95), color: DARK, at: [0.5, 0.5, z] });

/**
 * The tusks are cones laid forward and dipped by 0.5; their roll of 0.4 draws the tips towards the
 * middle, and `pair` reverses it on the other side.
 */
const BODY: readonly Part[] = [
  { solid: sphere(0.85), color: FUR, at: [0, 1.35, 0], scale: [1, 0.95, 1.3] },
  { solid: sphere(0.62), color: '#7A4C2E', at: [0, 1.5, 0.95] },
  { solid: sphere(0.45), color: DARK, at: [0, 1.9, 0.3], scale: [1.1, 0.5, 1.2] },
  ...pair(leg(0.55)),
  ...pair(leg(-0.55)),
  ...pair({ solid: sphere(0.42), color: '#A0714A', at: [0.78, 1.55, 0.85], scale: [0.25, 1, 1] }),
  ...eye(0.07, [0.28, 1.65, 1.5]),
  ...eye(0.07, [-0.28, 1.65, 1.5]),
  ...pair({
    solid: cone(0.08, 1),
    color: '#FFF6E0',
    at: [0.35, 1, 1.55],
    turn: [QUARTER_TURN + 0.5, 0, 0.4],
    glow: 0.7,
  }),
];

/**
 * Each piece is 0.4 long but starts 0.32 below the last, so they overlap, and a ball hides each
 * bend. Radii shrink by 0.02 a step: the last tube goes from 0.1 to 0.12.
 */
const TRUNK = [0, 1, 2, 3].flatMap((k): Part[] => {
  const z = k === 3 ? 0.2 : 0.1;
  return [
    {
      solid: tube(0.16 - 0.02 * k, 0.18 - 0.02 * k, 0.4),
      color: FUR,
      at: [0, -0.2 - 0.32 * k, z],
      turn: [0.1 + 0.12 * k, 0, 0],
    },
    { solid: sphere(0.18 - 0.02 * k), color: FUR, at: [0, -0.04 - 0.32 * k, z + 0.02] },
  ];
});

export const buildMammoth = (): ExclusivePet =>
  giant({
    type: 'mammoth',
    scale: 0.58,
    halo: '#FFC98A',
    body: glowingShape('mammoth', BODY),
    limb: glowingShape('trunk of a mammoth', TRUNK),
    joint: [0, 1.45, 1.5],
    swing: t => 0.18 * Math.sin(1.6 * t),
  });

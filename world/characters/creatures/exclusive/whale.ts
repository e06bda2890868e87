import { QUARTER_TURN } from '../../shapes';
import { type ExclusivePet, giant } from './exclusive_pet';
import { box, cone, eye, glowingShape, type Part, pair, sphere } from './glowing_shape';

const BLUE = '#2F9BFF';
const LIGHT = '#5CC8FF';

const BODY: readonly Part[] = [
  { solid: sphere(0.72), color: BLUE, at: [0, 0.95, 0], scale: [1, 0.85, 1.85] },
  { solid: sphere(0.66), color: '#E8F6FF', at: [0, 0.76, 0.17], scale: [0.95, 0.7, 1.78], glow: 0.45 },
  { solid: cone(0.18, 0.5), color: BLUE, at: [0, 1.75, -0.2] },
  ...pair({ solid: box(0.55, 0.07, 0.3), color: LIGHT, at: [0.72, 0.75, 0.45], turn: [0, 0, -0.5] }),
  // Lids hold the eyes, which stand out from the head.
  ...pair({ solid: sphere(0.13), color: BLUE, at: [0.42, 1.1, 1] }),
  ...eye(0.08, [0.5, 1.1, 1.05]),
  ...eye(0.08, [-0.5, 1.1, 1.05]),
  { solid: sphere(0.12), color: '#FFFFFF', at: [0, 1.9, 0.9], scale: [1, 1.4, 1], glow: 0.9 },
  { solid: sphere(0.09), color: '#BFEFFF', at: [0.05, 2.15, 0.9], glow: 0.9 },
];

const TAIL: readonly Part[] = [
  { solid: sphere(0.38), color: BLUE, at: [0, 0, 0.05], scale: [1, 1, 1.4] },
  { solid: cone(0.38, 1), color: BLUE, at: [0, 0, -0.45], turn: [-QUARTER_TURN, 0, 0] },
  ...pair({ solid: box(0.9, 0.07, 0.42), color: LIGHT, at: [0.5, 0, -1], turn: [0, 0.45, 0] }),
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

import type { RigData } from '../../world/characters/rig';

type Row = [name: string, parent: string | null, pos: number[], q: number[]];

const leg = (side: 'l' | 'r', x: number): Row[] => [
  [`thigh_${side}`, 'pelvis', [x, 0.0278, 0.046], [0.9925, 0, 0, 0.1224]],
  [`calf_${side}`, `thigh_${side}`, [0, 0.4003, 0], [0.0366, -0.0001, 0, 0.9993]],
  [`foot_${side}`, `calf_${side}`, [0, 0.4295, 0], [-0.5291, -0.0003, 0.0003, 0.8486]],
  [`ball_${side}`, `foot_${side}`, [0, 0.1733, 0], [0.0001, -0.9643, 0.2648, 0.0005]],
];

/** `m` is 1 on the left and -1 on the right. */
const arm = (side: 'l' | 'r', m: number): Row[] => [
  [`clavicle_${side}`, 'spine_03', [0.0188 * m, 0.1406, 0.0809], [-0.604, -0.3451 * m, -0.3567 * m, 0.6236]],
  [
    `upperarm_${side}`,
    `clavicle_${side}`,
    [-0.0301 * m, 0.2186, -0.017],
    [0.1803, 0.6839 * m, -0.1798 * m, 0.6837],
  ],
  [`lowerarm_${side}`, `upperarm_${side}`, [0, 0.2744, 0], [0.0172, 0, 0, 0.9999]],
  [`hand_${side}`, `lowerarm_${side}`, [0, 0.2726, 0], [-0.0086, 0, 0, 1]],
];

const ROWS: Row[] = [
  // biome-ignore lint/suspicious/noApproximativeNumericConstant: all turns of the rig have four decimals.
  ['root', null, [0, 0, 0], [-0.7071, 0, 0, 0.7071]],
  ['pelvis', 'root', [0, 0.0501, 0.9167], [0.7905, 0, 0, 0.6125]],
  ['spine_01', 'pelvis', [0, 0.1382, 0], [-0.0647, 0, 0, 0.9979]],
  ['spine_02', 'spine_01', [0, 0.124, 0], [-0.0773, 0, 0, 0.997]],
  ['spine_03', 'spine_02', [0, 0.1413, 0], [-0.0003, 0, 0, 1]],
  ['neck_01', 'spine_03', [0, 0.1729, 0], [0.111, 0, 0, 0.9938]],
  ['Head', 'neck_01', [0, 0.0826, 0], [-0.0787, 0, 0, 0.9969]],
  ...arm('l', 1),
  ...arm('r', -1),
  ...leg('l', 0.089),
  ...leg('r', -0.089),
];

/** The T-pose of the heroes: z up under a turned root, each bone's +y axis pointing at its child. */
export const RIG_BONES: RigData['bones'] = ROWS.map(([n, p, pos, q]) => ({ n, p, pos, q, s: [1, 1, 1] }));

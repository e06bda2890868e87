import type { Bone } from 'three';

export type Side = 'l' | 'r';

/** The bones of every hero, parents first. Pieces hang on them by these names. */
export const BONE_NAMES = [
  'root',
  'pelvis',
  'spine_01',
  'spine_02',
  'spine_03',
  'neck_01',
  'Head',
  'clavicle_l',
  'upperarm_l',
  'lowerarm_l',
  'hand_l',
  'clavicle_r',
  'upperarm_r',
  'lowerarm_r',
  'hand_r',
  'thigh_l',
  'calf_l',
  'foot_l',
  'ball_l',
  'thigh_r',
  'calf_r',
  'foot_r',
  'ball_r',
] as const;
export type BoneName = (typeof BONE_NAMES)[number];
export type Bones = Record<BoneName, Bone>;

import type { CompanionId } from '../../../common/goods/companions';

type Point = readonly [x: number, y: number, z: number];

export interface MountDef {
  /** Multiplies the walking speed. */
  speed: number;
  /** Multiplies the speed of a jump. */
  jump?: number;
  flies?: true;
  /** Its size under a rider; one that only follows is smaller. */
  scale: number;
  /** Added to the height of its back, and the way along the heading. */
  seat: { y: number; z: number };
  /** Where the rider's hands go, left and right, in heights of the creature. */
  grips: readonly [left: Point, right: Point];
}

/** The companions that carry a rider. */
export const MOUNT_DEFS = {
  unicorn: {
    speed: 1.55,
    jump: 1.15,
    scale: 1,
    seat: { y: -0.3, z: 0 },
    grips: [
      [-0.22, 0.85, 0.55],
      [0.22, 0.85, 0.55],
    ],
  },
  skydragon: {
    speed: 2.1,
    flies: true,
    scale: 1.3,
    seat: { y: 0, z: -0.55 },
    grips: [
      [-0.25, 0.8, 0.6],
      [0.25, 0.8, 0.6],
    ],
  },
  phoenix: {
    speed: 2.2,
    flies: true,
    scale: 1.35,
    seat: { y: 0, z: -0.5 },
    grips: [
      [-0.25, 0.8, 0.5],
      [0.25, 0.8, 0.5],
    ],
  },
  pegasus: {
    speed: 2.6,
    flies: true,
    scale: 1.2,
    seat: { y: -0.3, z: 0 },
    grips: [
      [-0.22, 0.85, 0.55],
      [0.22, 0.85, 0.55],
    ],
  },
} as const satisfies { readonly [id in CompanionId]?: MountDef };
export type MountId = keyof typeof MOUNT_DEFS;

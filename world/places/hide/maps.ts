import type { Point } from '../../core/world_record';

export type Spot = readonly [x: number, z: number];

export interface HideMap {
  spawn: Spot;
  /** Where the camera stands at the start, around the hero: radians. */
  yaw: number;
  /** Where somebody can hide. */
  spots: readonly Spot[];
}

/** One for each level, in their order. The ground fills it, as the spots lie where it puts things. */
export const hideMaps: HideMap[] = [];

/** The hero looks along x, or along z. */
export const VIEW = { x: -Math.PI / 2, z: Math.PI } as const;

export const hideMap = (lvl: number): HideMap => hideMaps[lvl - 1] ?? hideMaps[0]!;

export const standAt = ([x, z]: Spot): Point => ({ x, y: 0.5, z });

export const hideSpawn = ({ lvl }: { lvl: number }): Point => standAt(hideMap(lvl).spawn);

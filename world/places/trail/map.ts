import { EGG_WORLDS } from '../../farm/egg_worlds';
import { nearest } from '../../ground/builder';

/** The corridor behind the village, and its stretches along z: one for each egg world. */
export const EGG_X_MIN = -12;
export const EGG_X_MAX = 11;
export const EGG_STRETCH_LEN = 140;
const VILLAGE_EDGE = 24;
/** Where each stretch begins; the last line is the end wall. */
export const EGG_ZB = Array.from(
  { length: EGG_WORLDS.length + 1 },
  (_, i) => VILLAGE_EDGE + EGG_STRETCH_LEN * i,
);
export const EGG_TRAIL_END = EGG_ZB.at(-1)!;

/** -1 in the village. */
export const eggStretchAt = (z: number): number =>
  z < VILLAGE_EDGE ? -1 : Math.min(EGG_WORLDS.length - 1, Math.floor((z - VILLAGE_EDGE) / EGG_STRETCH_LEN));

/** The side of the corridor on which a stretch has its nests. */
export const nestSide = (stretch: number): 1 | -1 => (stretch % 2 === 0 ? 1 : -1);

/** The middle of its nests, where the guard sleeps. */
export const nestArea = (stretch: number): readonly [x: number, z: number] => [
  8.2 * nestSide(stretch),
  EGG_ZB[stretch]! + 96,
];

export interface NestSpot {
  /** Its stretch, and its tier from 0 to 2. */
  w: number;
  tier: number;
  x: number;
  z: number;
}

/** In the order in which messages number them. */
export const NEST_SPOTS: readonly NestSpot[] = EGG_WORLDS.flatMap((_, w) =>
  [0, 1, 2].map(tier => {
    const [x, z] = nestArea(w);
    const inwards = tier === 1 ? 5 : 3.6;
    return { w, tier, x: nearest(x - nestSide(w) * inwards), z: nearest(z + 3.4 * (tier - 1)) };
  }),
);

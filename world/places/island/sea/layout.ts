import { seededRandom } from '../../../../common/random';
import type { Point } from '../../../core/world_record';
import { SEA_CENTER, SEA_FLOOR_Y } from '../ground/side_layout';

const [CX, CZ] = SEA_CENTER;

/** The swirl by the western shore. */
export const SEA_DIVE_SPOT = { x: 3, z: 56 } as const;
export const SEA_RETURN_POS: Point = { x: 8.6, y: 2.6, z: 56 };
/** Nobody swims higher. */
export const SEA_CEILING_Y = -8;
export const SEA_FOG_COLOR = '#1C7DB5';

const around = (angle: number, radius: number, y: number): Point => ({
  x: CX + radius * Math.cos(angle),
  y,
  z: CZ + radius * Math.sin(angle),
});

const pearlDraw = seededRandom(77);
export const SEA_PEARLS: readonly Point[] = Array.from({ length: 12 }, (_, i) => {
  const angle = (i / 12) * 2 * Math.PI + 0.4 * pearlDraw();
  return around(angle, 13 + 17 * pearlDraw(), SEA_FLOOR_Y + 1.6);
});

const shellDraw = seededRandom(88);
export const SEA_SHELLS: readonly Point[] = Array.from({ length: 6 }, (_, i) =>
  around((i / 6) * 2 * Math.PI + 0.5, 18 + 12 * shellDraw(), SEA_FLOOR_Y + 1.5),
);

/** The last is the captain's, in the wreck. */
export const SEA_CHESTS: readonly Point[] = [
  { x: CX - 22, y: SEA_FLOOR_Y + 1, z: CZ + 6 },
  { x: CX + 9, y: SEA_FLOOR_Y + 1, z: CZ + 24 },
  { x: CX - 11, y: SEA_FLOOR_Y + 1, z: CZ - 26 },
  { x: CX + 28, y: SEA_FLOOR_Y + 2, z: CZ - 14 },
];

export const SEA_RINGS: readonly Point[] = Array.from({ length: 10 }, (_, i) =>
  around((i / 10) * 2 * Math.PI, 22 + 4 * Math.sin(1.9 * i), SEA_FLOOR_Y + 9 + 5 * Math.sin(1.1 * i + 1)),
);

export const SEA_CRAB_POS: Point = { x: CX, y: SEA_FLOOR_Y + 1, z: CZ + 5 };

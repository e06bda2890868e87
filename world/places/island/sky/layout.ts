import type { Point } from '../../../core/world_record';
import { SKY_CENTER, SKY_Y } from '../ground/side_layout';

const [CX, CZ] = SKY_CENTER;

/** Twelve rings in a wide circle that rises and falls. */
export const SKY_RINGS: readonly Point[] = Array.from({ length: 12 }, (_, i) => {
  const angle = (i / 12) * 2 * Math.PI;
  const radius = 38 + 6 * Math.sin(1.7 * i);
  return {
    x: CX + radius * Math.cos(angle),
    y: SKY_Y + 7 + 11 * Math.sin(0.9 * i + 1),
    z: CZ + radius * Math.sin(angle),
  };
});

export const SKY_CHESTS: readonly Point[] = [
  { x: CX - 12, y: SKY_Y + 1, z: CZ - 7 },
  { x: CX + 12, y: SKY_Y + 1, z: CZ - 7 },
  { x: CX, y: SKY_Y + 1, z: CZ + 13 },
];

/** The raised ones lie on the small clouds around the island. */
export const SKY_FEATHERS: readonly Point[] = (
  [
    [-17, 0, 0],
    [17, 0, 0],
    [0, 0, -17],
    [0, 0, 17],
    [31, 8, 0],
    [-28, 14, 10],
    [0, 5, -32],
    [10, 16, 28],
    [-18, 2, -26],
    [24, 0, 8],
  ] as const
).map(([x, y, z]) => ({ x: CX + x, y: SKY_Y + y + 2.2, z: CZ + z }));

export const SKY_GUARD_POS: Point = { x: CX, y: SKY_Y + 1, z: CZ - 7 };

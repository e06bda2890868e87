/** The middle and the radius of the ring. `y` is the height to stand at. */
export const ARENA_RING = { x: 48, y: 1.5, z: 48, r: 13 } as const;

/** Fighters stay a step from its edge. */
export function keepInRing(pos: { x: number; z: number }): void {
  const { x, z, r } = ARENA_RING;
  const distance = Math.hypot(pos.x - x, pos.z - z);
  if (distance <= r - 1) return;
  pos.x = x + ((pos.x - x) * (r - 1)) / distance;
  pos.z = z + ((pos.z - z) * (r - 1)) / distance;
}

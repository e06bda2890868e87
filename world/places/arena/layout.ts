/** The middle and the radius of the ring. `y` is the height to stand at. */
export const ARENA_RING = { x: 48, y: 1.5, z: 48, r: 13 } as const;

/** The middle of the pitch. `y` is the height to stand at. */
export const PITCH_CENTER = { x: 48, y: 1.5, z: 52 } as const;

/** Half the length and the width, half a goal's width, and its depth. */
export const PITCH = { HX: 38, HZ: 30, GW: 6.5, GD: 6 } as const;

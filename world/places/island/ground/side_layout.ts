/** Where the sky island and the sea floor lie over and under the island. */
export const SKY_Y = 96;
/** Mounts and wings carry so high, over the sky island. */
export const SKY_CEILING = 135;
export const SKY_CENTER = [56, 56] as const;

export const SEA_FLOOR_Y = -52;
export const SEA_CENTER = [56, 56] as const;
export const SEA_RADIUS = 36;
export const CORAL_BLOCKS = ['baseR', 'candyB', 'rainbowB', 'glowB', 'baseY', 'baseB'] as const;

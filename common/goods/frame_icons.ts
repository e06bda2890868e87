/** The portrait frames, each with the icon at its corner. */
export const FRAME_ICONS = {
  champ: '👑',
  boss: '🐉',
  legend: '🌟',
  hall: '🏛️',
  sky: '☁️',
  leaf: '🍃',
  candy: '🍬',
  ice: '❄️',
  neon: '⚡',
} as const;
export type FrameId = keyof typeof FRAME_ICONS;

/** Fixed places that a zone's generator and its game share. */

export const SKY_Y = 96;
export const SKY_CENTER = [56, 56] as const;

export const SEA_FLOOR_Y = -52;
export const SEA_CENTER = [56, 56] as const;
export const SEA_RADIUS = 36;
export const SEA_CEILING_Y = -8;
/** The swirl at the shore, and where the diver comes back onto the island. */
export const SEA_DIVE_SPOT = [3, 56] as const;
export const SEA_RETURN_POS = [8.6, 2.6, 56] as const;
export const CORAL_BLOCKS = ['baseR', 'candyB', 'rainbowB', 'glowB', 'baseY', 'baseB'] as const;

export const NURSERY_CENTER = 36;
export const NURSERY_SPOTS = { board: [48, 26], egg: [24, 26], arch: [36, 54] } as const;

/** The floor height `y` is where feet stand. */
export const PITCH_CENTER = { x: 48, z: 52, y: 1.5 } as const;
export const PITCH = {
  HX: 38,
  HZ: 30,
  PX: 38.5,
  PZ: 30.5,
  GW: 6.5,
  GH: 6,
  GD: 6,
  CEIL: 19,
} as const;

export const ARENA_RING = { x: 48, z: 48, y: 1.5, radius: 13 } as const;

/** The preparation stations; `effect` says what a level of the skill gives. */
export const PREP_STATIONS = {
  run: {
    x: 9,
    z: 9,
    icon: '🏃',
    name: 'Беговая дорожка',
    skill: 'Бег',
    effect: (level: number) => `+${(level * 0.03).toFixed(1)}% к скорости`,
  },
  jump: {
    x: 31,
    z: 22,
    icon: '🦘',
    name: 'Мощный батут',
    skill: 'Прыжок',
    effect: (level: number) => `+${(level * 0.035).toFixed(1)}% к высоте прыжка`,
  },
  stealth: {
    x: 31,
    z: 9,
    icon: '🥷',
    name: 'Кусты-невидимки',
    skill: 'Скрытность',
    effect: (level: number) => `ловцы замечают с ${Math.round(70 * (1 - (0.8 * level) / 1000))} м (было 70)`,
  },
} as const;

/** The school's path grid: cells in x and z. */
export const SCHOOL_GRID = [80, 480] as const;
/** Rooms of a school floor [x0, x1, z0, z1, the wall with the door]. */
export const SCHOOL_ROOM_RECTS = [
  [1, 34, 1, 16, 'N'],
  [1, 34, 18, 34, 'N'],
  [45, 78, 1, 16, 'N'],
  [45, 78, 18, 34, 'N'],
  [1, 34, 45, 60, 'S'],
  [1, 34, 62, 78, 'S'],
  [45, 78, 45, 60, 'S'],
  [45, 78, 62, 78, 'S'],
] as const;

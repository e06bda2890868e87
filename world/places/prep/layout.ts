const percent = (share: number) => share.toFixed(1).replace('.', ',');

/** Where the three skills of the chase are trained, and what a level of each does. */
export const PREP_STATIONS = {
  run: {
    x: 9,
    z: 9,
    icon: '🏃',
    name: 'Беговая дорожка',
    skill: 'Бег',
    effect: (level: number) => `+${percent(0.03 * level)}% к скорости`,
  },
  jump: {
    x: 31,
    z: 22,
    icon: '🦘',
    name: 'Мощный батут',
    skill: 'Прыжок',
    effect: (level: number) => `+${percent(0.035 * level)}% к высоте прыжка`,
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

export type Station = keyof typeof PREP_STATIONS;
export const STATION_KEYS = Object.keys(PREP_STATIONS) as readonly Station[];

export const COACH = { x: 14, z: 30 } as const;
/** Under the arch that leads into the chase. */
export const GOAL = { x: 20, z: 3 } as const;

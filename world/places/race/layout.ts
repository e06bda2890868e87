import type { RaceKind } from '../../../common/goods/race_cars';

/** Lengths in metres; a block is one metre. */
export const PARK_WIDTH = 500;
/** Where the lobby and the three lands begin, and where the last one ends. */
export const RACE_LAND_Z = [0, 40, 500, 960] as const;
export const RACE_PARK_END = 1420;

export const LEVELS = [1, 2, 3] as const;
export type Level = (typeof LEVELS)[number];
export type Theme = 'rain' | 'forest' | 'city';
export const RACE_LAND_THEMES = { 1: 'rain', 2: 'forest', 3: 'city' } as const satisfies Record<Level, Theme>;

export const RACE_TRACKS: Record<Level, { name: string; about: string; effort: string }> = {
  1: {
    name: '🌈 Радужная долина',
    about: 'сказочная карта: очень широкая и длинная трасса, радужный мост и туннель, 3 круга',
    effort: 'лёгкая',
  },
  2: {
    name: '🌲 Лесной заповедник',
    about: 'густой лес: бревенчатый мост над озером и туннель, очень длинная трасса, 3 круга',
    effort: 'средняя',
  },
  3: {
    name: '🏙️ Город огней',
    about: 'город: разводной мост, эстакада, длинный туннель, быстрые соперники, медалей больше, 3 круга',
    effort: 'сложная',
  },
};

/** First and last column of each land's lake, all of them included. */
export const LAKES = LEVELS.map(level => ({
  level,
  x0: 320,
  x1: 496,
  z0: RACE_LAND_Z[level] + 32,
  z1: RACE_LAND_Z[level] + 416,
}));

/** The near corner of each garage. */
export const GARAGES: Record<RaceKind, { x0: number; z0: number; wall: string }> = {
  scoot: { x0: 1, z0: -1, wall: 'wallG' },
  kart: { x0: 44, z0: -1, wall: 'metal' },
  wake: { x0: 103, z0: -1, wall: 'plank' },
};
export const BAYS = [0, 1, 2, 3, 4] as const;
/** From a garage's back wall to its open front. */
export const GARAGE_DEPTH = 5;

/** Where vehicle `i` of a garage is parked. */
export function bayOf(kind: RaceKind, i: number): { x: number; z: number } {
  const { x0, z0 } = GARAGES[kind];
  return { x: x0 + 4 * i + 2, z: z0 + 2.6 };
}

/** Here races of each kind begin. */
export const KIOSKS: Record<RaceKind, { x: number; z: number }> = {
  scoot: { x: 26, z: 8 },
  kart: { x: 38, z: 8 },
  wake: { x: 98, z: 9 },
};

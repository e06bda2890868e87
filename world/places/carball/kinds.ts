/** What cars can be: `acc` in m/s², `vmax` and `jump` in m/s, `hit` and `mass` against those of the buggy. */
export const CB_CARS = {
  buggy: {
    name: 'Багги',
    col: '#E0503C',
    acc: 26,
    vmax: 21,
    turn: 2.4,
    jump: 9.5,
    hit: 1,
    mass: 1,
    /** Half width and half length of what hits the ball, and how far it reaches below and above the car's point. */
    box: [0.9, 1.7, 0.45, 0.9],
    text: 'Универсал: быстрый и манёвренный',
  },
  monster: {
    name: 'Монстр-трак',
    col: '#3B9BE0',
    acc: 22,
    vmax: 18.5,
    turn: 1.9,
    jump: 8.5,
    hit: 1.28,
    mass: 1.4,
    box: [0.95, 1.7, 0.85, 1.3],
    text: 'Тяжёлый: самый сильный удар',
  },
  mini: {
    name: 'Мини-такси',
    col: '#FFC93C',
    acc: 30,
    vmax: 23.5,
    turn: 2.9,
    jump: 10,
    hit: 0.86,
    mass: 0.8,
    box: [0.9, 1.45, 0.45, 0.9],
    text: 'Лёгкий и юркий: быстрее всех',
  },
} as const;

export type CarKind = keyof typeof CB_CARS;
export const CAR_KINDS = Object.keys(CB_CARS) as CarKind[];

/** Speed, steering, hit and jump for the garage, 1 to 5. */
export const CB_CAR_STATS: Record<CarKind, readonly [number, number, number, number]> = {
  buggy: [4, 4, 3, 4],
  monster: [3, 2, 5, 3],
  mini: [5, 5, 2, 5],
};

export const CB_COLORS = [
  '#E0503C',
  '#3B9BE0',
  '#FFC93C',
  '#3FA66B',
  '#8A5CD1',
  '#F25C9A',
  '#FF8A1F',
  '#FFFFFF',
] as const;

/** What comes out of the exhaust. Without colours each sparkle has a random one. */
export const CB_TRAILS = {
  fire: { icon: '🔥', name: 'Огонь', colors: ['#FF8A1F', '#FFC93C', '#FF5A36'] },
  rainbow: { icon: '🌈', name: 'Радуга', colors: [] },
  stars: { icon: '⭐', name: 'Звёзды', colors: ['#FFF4A0', '#FFFFFF', '#FFD84D'] },
  ice: { icon: '❄️', name: 'Лёд', colors: ['#BDE6FF', '#FFFFFF', '#7FD0FF'] },
} as const;

export type TrailId = keyof typeof CB_TRAILS;
export const TRAIL_IDS = Object.keys(CB_TRAILS) as TrailId[];

/** The bots, from level 1 on. The main page pays the medals. */
export const CB_LEVELS = [
  { name: 'Лёгкий', skill: 0.72, medals: 20 },
  { name: 'Средний', skill: 0.9, medals: 30 },
  { name: 'Сильный', skill: 1, medals: 45 },
] as const;

export type BotLevel = 1 | 2 | 3;
export const skillOf = (level: BotLevel): number => CB_LEVELS[level - 1]!.skill;

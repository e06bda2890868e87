interface EnemyKind {
  n: string;
  hp: number;
  /** Units a second. */
  sp: number;
  /** What its end pays. */
  coin: number;
  /** What it takes from the castle. */
  dmg: number;
  size: number;
  /** The share of damage that it doesn't feel. */
  armor?: number;
  /** Bursts into so many little ones. */
  split?: number;
  /** How high it flies; those without it walk. */
  fly?: number;
  col: string;
}

const ENEMIES = {
  slime: { n: 'Слизень', hp: 3, sp: 1.7, coin: 3, dmg: 1, size: 0.7, col: '#6FCB8C' },
  fast: { n: 'Шустрик', hp: 2, sp: 2.9, coin: 3, dmg: 1, size: 0.55, col: '#FFC93C' },
  tank: { n: 'Толстячок', hp: 12, sp: 0.95, coin: 7, dmg: 2, size: 1.05, col: '#8A5CD1' },
  boss: { n: 'Король слизней', hp: 45, sp: 0.8, coin: 25, dmg: 5, size: 1.5, col: '#E0503C' },
  shield: {
    n: 'Жук-броненосец',
    hp: 8,
    sp: 1.2,
    coin: 5,
    dmg: 2,
    size: 0.85,
    armor: 0.45,
    col: '#3B6E8C',
  },
  split: { n: 'Пузырь', hp: 5, sp: 1.5, coin: 4, dmg: 1, size: 0.8, split: 2, col: '#F25C9A' },
  mini: { n: 'Пузырёк', hp: 1.5, sp: 2.3, coin: 1, dmg: 1, size: 0.42, col: '#F7A8C4' },
  bat: { n: 'Летучая мышь', hp: 2.5, sp: 2.6, coin: 3, dmg: 1, size: 0.6, fly: 2.8, col: '#4A3A8C' },
  jelly: { n: 'Медуза-шарик', hp: 10, sp: 1, coin: 6, dmg: 2, size: 0.95, fly: 3.4, col: '#7FD0FF' },
  drake: { n: 'Дракончик', hp: 7, sp: 1.8, coin: 6, dmg: 2, size: 0.8, fly: 3.1, col: '#E0503C' },
  skyboss: { n: 'Грозовая туча', hp: 70, sp: 0.7, coin: 40, dmg: 8, size: 1.8, fly: 4.4, col: '#4A5578' },
} as const satisfies Record<string, EnemyKind>;

export type EnemyId = keyof typeof ENEMIES;
export const ENEMY_IDS = Object.keys(ENEMIES) as readonly EnemyId[];
export const TD_ENEMIES: Readonly<Record<EnemyId, EnemyKind>> = ENEMIES;

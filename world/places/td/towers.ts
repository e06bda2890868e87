interface TowerKind {
  n: string;
  ic: string;
  /** What the build menu tells of it. */
  sub: string;
  cost: number;
  /** Of one hit. */
  dmg: number;
  /** Seconds between shots. */
  rate: number;
  /** From the middle of the pad. */
  range: number;
  /** Seconds for which a hit enemy is slow. */
  slow?: number;
  /** Hits so many, and armour doesn't help. */
  chain?: number;
  /** Hits whoever walks so near to its target. */
  splash?: number;
  /** What it aims at, if not at all. */
  only?: 'ground' | 'air';
  /** Of its body, and of what turns on it. */
  col: string;
  top: string;
}

const TOWERS = {
  cone: {
    n: 'Шишкомёт',
    ic: '🌰',
    sub: 'Обычный урон, стреляет часто',
    cost: 30,
    dmg: 1,
    rate: 0.8,
    range: 8,
    col: '#8B5A2B',
    top: '#C48B52',
  },
  snow: {
    n: 'Снеговик',
    ic: '❄️',
    sub: 'Замедляет слизней',
    cost: 45,
    dmg: 0.5,
    rate: 1.1,
    range: 7,
    slow: 2,
    col: '#F4F6FB',
    top: '#7FD0FF',
  },
  zap: {
    n: 'Молния',
    ic: '⚡',
    sub: 'Бьёт сразу троих',
    cost: 70,
    dmg: 2,
    rate: 1.6,
    range: 7.5,
    chain: 3,
    col: '#5B4BC4',
    top: '#FFE14D',
  },
  boom: {
    n: 'Пушка',
    ic: '💥',
    sub: 'Большой урон по площади, но не достаёт летающих',
    cost: 90,
    dmg: 3,
    rate: 2,
    range: 9,
    splash: 1.6,
    only: 'ground',
    col: '#3B3F4A',
    top: '#E0503C',
  },
  sky: {
    n: 'Зенитка',
    ic: '🎯',
    sub: 'Стреляет ТОЛЬКО по летающим: мыши, медузы, драконы, тучи',
    cost: 80,
    dmg: 2.5,
    rate: 0.85,
    range: 11,
    only: 'air',
    col: '#2F7D6B',
    top: '#7FE0FF',
  },
} as const satisfies Record<string, TowerKind>;

export type TowerId = keyof typeof TOWERS;
/** In the order of the build menu. */
export const TOWER_IDS = Object.keys(TOWERS) as readonly TowerId[];
export const TD_TOWERS: Readonly<Record<TowerId, TowerKind>> = TOWERS;

/** Whole numbers first: 45 times 0.7 would fall short of the half that goes up. */
export const upgradePrice = (kind: TowerId): number => Math.round((TD_TOWERS[kind].cost * 7) / 10);

export const refundOf = (paid: number): number => Math.floor(paid / 2);

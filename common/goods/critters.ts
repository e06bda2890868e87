export interface CritterKind {
  id: string;
  n: string;
  /** Body, and everything on it. */
  c: string;
  c2: string;
  r: Rarity;
  /** Medals a minute; others earn by their rarity. */
  inc?: number;
}

type Rarity = 1 | 2 | 3 | 4;

const KINDS = [
  ['banakot', 'Бананокот', '#FFD84D', '#8B5A2B', 1],
  ['arbuzozavr', 'Арбузозавр', '#3FA66B', '#E0503C', 1],
  ['kaktusenok', 'Кактусёнок', '#7BC67B', '#F25C9A', 1],
  ['robopes', 'Робопёс', '#9CA3AF', '#3B9BE0', 2],
  ['akulapchela', 'Акулопчела', '#5BC0FF', '#FFC93C', 2],
  ['tortozavr', 'Тортозавр', '#F7A8C4', '#FFFFFF', 2],
  ['kosmokit', 'Космокит', '#5B4BC4', '#FFE9A8', 3],
  ['drakonchik', 'Золотой дракончик', '#FFC93C', '#E0503C', 3],
  ['champ1', 'Золотой чемпион', '#FFC93C', '#FFFFFF', 4, 30],
  ['champ2', 'Серебряный чемпион', '#C9D3E6', '#5B6780', 4, 20],
  ['champ3', 'Бронзовый чемпион', '#CD7F32', '#FFE9A8', 4, 12],
] as const satisfies readonly (readonly [
  id: string,
  n: string,
  c: string,
  c2: string,
  r: Rarity,
  inc?: number,
])[];
export type CritterId = (typeof KINDS)[number][0];

/** The funny creatures that are caught on the island and earn medals at home. */
export const PETS: readonly CritterKind[] = KINDS.map(([id, n, c, c2, r, inc]) => ({ id, n, c, c2, r, inc }));

export const RARITY_LABELS: Readonly<Record<Rarity, readonly [label: string, color: string]>> = {
  1: ['обычный', '#FFFFFF'],
  2: ['редкий', '#7FD0FF'],
  3: ['легендарный', '#FFD24D'],
  4: ['эксклюзив чемпиона', '#FF6AD5'],
};

const INCOME = { 1: 1, 2: 3, 3: 6, 4: 6 } as const;

export const isCritter = (id: string): boolean => PETS.some(kind => kind.id === id);

/** An unknown id counts as the first kind. */
export function critterKind(id: string): CritterKind {
  return PETS.find(kind => kind.id === id) ?? PETS[0];
}

/** Medals a minute. */
export function petInc(id: string): number {
  const { inc, r } = critterKind(id);
  return inc ?? INCOME[r];
}

/** Prizes of a tournament: they never give way to others and are never stolen. */
export const isChampion = (id: string): boolean => id.startsWith('champ');

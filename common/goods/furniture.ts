export type FurnitureTier = 1 | 2 | 3 | 4;

type Row = readonly [
  id: string,
  name: string,
  tier: FurnitureTier,
  /** Medals for one piece. */
  price: number,
  icon: string,
  /** 1 where the hero walks through it. */
  pass: 0 | 1,
];

/** Every piece of furniture. Saved buildings hold the ids. */
export const FURN_CAT = [
  ['stool', 'Табурет', 1, 20, '🪑', 0],
  ['chair', 'Стул', 1, 30, '🪑', 0],
  ['table', 'Стол', 1, 40, '🍽️', 0],
  ['bed', 'Кровать', 1, 60, '🛏️', 0],
  ['shelf', 'Полка', 1, 40, '📚', 0],
  ['lamp', 'Лампа', 1, 30, '💡', 0],
  ['plant', 'Цветок в горшке', 1, 25, '🪴', 0],
  ['rug', 'Коврик', 1, 20, '🟥', 1],
  ['arm', 'Кресло', 2, 120, '🛋️', 0],
  ['sofa', 'Диван', 2, 200, '🛋️', 0],
  ['ward', 'Шкаф', 2, 180, '🚪', 0],
  ['tv', 'Телевизор', 2, 250, '📺', 0],
  ['books', 'Книжный шкаф', 2, 200, '📚', 0],
  ['desk', 'Письменный стол', 2, 160, '🖥️', 0],
  ['flamp', 'Торшер', 2, 150, '🛋️', 0],
  ['rug2', 'Большой ковёр', 2, 120, '🟪', 1],
  ['canopy', 'Кровать с балдахином', 3, 800, '🛏️', 0],
  ['piano', 'Рояль', 3, 1200, '🎹', 0],
  ['aqua', 'Аквариум с рыбками', 3, 900, '🐠', 0],
  ['fire', 'Камин', 3, 1000, '🔥', 0],
  ['chand', 'Люстра', 3, 700, '💎', 1],
  ['lsofa', 'Кожаный диван', 3, 900, '🛋️', 0],
  ['throne', 'Золотой трон', 4, 5000, '👑', 0],
  ['fount', 'Фонтан', 4, 6000, '⛲', 0],
  ['arcade', 'Игровой автомат', 4, 3500, '🕹️', 0],
  ['globe', 'Звёздный глобус', 4, 4500, '🌌', 0],
  ['gbed', 'Золотая кровать', 4, 6000, '🛏️', 0],
  ['robot', 'Робот-помощник', 4, 8000, '🤖', 0],
] as const satisfies readonly Row[];

export type FurnitureId = (typeof FURN_CAT)[number][0];

export interface PieceFacts {
  id: FurnitureId;
  n: string;
  tier: FurnitureTier;
  p: number;
  ic: string;
  pass: boolean;
}

/** Asked with texts from outside too, which may name nothing. */
export const FURN_BY_ID: ReadonlyMap<string, PieceFacts> = new Map(
  FURN_CAT.map(([id, n, tier, p, ic, pass]) => [id, { id, n, tier, p, ic, pass: pass === 1 }]),
);

/** A piece as it lies among the blocks: its id, and how many quarters it is turned. */
export const furnKind = (id: FurnitureId, turn: number): string => `fu${id}r${turn}`;

export function parseFurnKind(kind: string): [id: string, turn: number] | null {
  const found = /^fu([a-z0-9]+?)r(\d)$/.exec(kind);
  return found && [found[1] as string, Number(found[2])];
}

/** The piece that a cell of this kind holds. */
export const pieceIn = (kind: string | null | undefined): FurnitureId | undefined =>
  FURN_BY_ID.get(parseFurnKind(kind ?? '')?.[0] ?? '')?.id;

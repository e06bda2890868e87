interface Food {
  icon: string;
  n: string;
  /** How much it fills, in percent; 0 for what must be cooked first. */
  eat: number;
}

export const FOODS = {
  berry: { icon: '🍓', n: 'Ягоды', eat: 8 },
  apple: { icon: '🍎', n: 'Яблоко', eat: 12 },
  mush: { icon: '🍄', n: 'Грибы', eat: 0 },
  milk: { icon: '🥛', n: 'Молоко', eat: 10 },
  cheese: { icon: '🧀', n: 'Сыр', eat: 15 },
  porridge: { icon: '🥣', n: 'Каша с ягодами', eat: 45 },
  syrniki: { icon: '🥞', n: 'Сырники', eat: 50 },
  pie: { icon: '🥧', n: 'Яблочный пирог', eat: 60 },
  soup: { icon: '🍲', n: 'Грибной суп', eat: 50 },
  bapple: { icon: '🍏', n: 'Печёное яблоко', eat: 22 },
} as const satisfies Record<string, Food>;

export type FoodId = keyof typeof FOODS;

/** So many pieces of each food. */
export type Pieces = { readonly [food in FoodId]?: number };

export interface Recipe {
  food: FoodId;
  need: Pieces;
  /** Cooked without a task. */
  quick?: true;
}

/** As the kitchen lists them. */
export const RECIPES: readonly Recipe[] = [
  { food: 'porridge', need: { milk: 1, berry: 2 } },
  { food: 'syrniki', need: { cheese: 1, milk: 1 } },
  { food: 'pie', need: { apple: 2, milk: 1 } },
  { food: 'soup', need: { mush: 2, milk: 1 } },
  { food: 'bapple', need: { apple: 1 }, quick: true },
];

/** What the owl of the island takes, in this order. */
export const FRUIT_KINDS = ['berry', 'apple'] as const satisfies readonly FoodId[];

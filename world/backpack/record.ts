import type { FoodId, Pieces } from './foods';

/** What this child has gathered, eaten and opened in this visit. Times are seconds of the world's clock. */
export const C3 = {
  /** In the order in which the foods first came in. */
  inv: {} as Partial<Record<FoodId, number>>,
  /** Percent of being full. */
  hunger: 100,
  /** Until when the hero runs faster, and until when it doesn't get hungry. */
  buff: { speed: 0, full: 0 },
  /** No new word about hunger before then. */
  hungryWarn: 0,
  /** The game at the fire that it belongs to. */
  gid: null as number | null,
  opened: new Set<string>(),
  /** When a picked bush has berries again, by its cell. */
  bush: new Map<string, number>(),
  /** When an apple tree can be shaken again, by its lowest trunk cell. */
  appleCool: new Map<string, number>(),
};

export const countOf = (food: FoodId): number => C3.inv[food] ?? 0;

export const hasIngredients = (need: Pieces): boolean =>
  (Object.keys(need) as FoodId[]).every(food => countOf(food) >= need[food]!);

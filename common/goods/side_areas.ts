import { type AccessoryId, WING_IDS } from './accessories';
import type { CompanionId } from './companions';

/** Something that a trader gives for what the child has gathered. */
export interface Ware {
  id: AccessoryId;
  ic: string;
  n: string;
  price: number;
}

/** The crab's goods, for pearls. */
export const SEA_SHOP: readonly Ware[] = [
  { id: 'fins', ic: '🦶', n: 'Ласты', price: 40 },
  { id: 'divemask', ic: '🤿', n: 'Маска ныряльщика', price: 30 },
  { id: 'neptune', ic: '🔱', n: 'Корона Нептуна', price: 90 },
];

/** The cloud guard's, for feathers. */
export const SKY_SHOP: readonly Ware[] = [
  { id: 'cloudwings', ic: '☁️', n: 'Облачные крылья', price: 40 },
  { id: 'skyhalo', ic: '😇', n: 'Нимб облаков', price: 25 },
  { id: 'cloudcrown', ic: '👑', n: 'Корона облаков', price: 60 },
];

/** The tab of the hero shop where a ware is put on. */
export const tabOf = (id: string): string => (WING_IDS.some(wings => wings === id) ? 'Крылья' : 'Аксессуары');

/** Pearls that a companion finds once a day under the sea. */
export const PEARL_FINDERS: ReadonlyMap<string | null | undefined, number> = new Map<CompanionId, number>([
  ['rybka', 5],
  ['kalmar', 6],
  ['meduza', 6],
  ['sinkit', 12],
]);

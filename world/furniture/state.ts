import type { Group } from 'three';
import { FURN_BY_ID, type FurnitureId, type FurnitureTier } from '../../common/goods/furniture';
import { showMsg } from '../core/hud';
import { postToParent } from '../core/parent';

/** What the child owns of furniture, as the main page last told it, and what stands here. */
export const FURN = {
  /** Pieces ever bought. */
  own: [] as readonly string[],
  /** Pieces that wait to be placed. */
  stock: {} as Record<string, number>,
  medals: 0,
  /** The piece in the hand. */
  sel: null as FurnitureId | null,
  /** The level that the menu showed last. */
  tier: 1 as FurnitureTier,
  /** Block key to what stands there. */
  meshes: new Map<string, Group>(),
  /** Those that move. */
  live: [] as Group[],
};

export const stockOf = (id: string): number => FURN.stock[id] ?? 0;

/** Pieces that are not placed. */
export const furnStockTotal = (): number => Object.values(FURN.stock).reduce((sum, count) => sum + count, 0);

export function setFurniture(own: readonly string[], stock: Record<string, number>, medals: number): void {
  Object.assign(FURN, { own, stock: { ...stock }, medals });
}

/** A piece was placed (-1) or taken back (1). */
export function moveFurniture(id: FurnitureId, d: -1 | 1): void {
  const stock = stockOf(id) + d;
  const name = FURN_BY_ID.get(id)?.n;
  FURN.stock[id] = stock;
  postToParent({ t: 'furnUse', id, d });
  if (d > 0) showMsg(`Вернулось в запас: ${name}`, 2);
  else if (stock === 0) showMsg(`Это была последняя: ${name}. Новая — в меню 🛋️`, 3);
}

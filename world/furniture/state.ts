import type { Group } from 'three';
import { FURN_BY_ID, type FurnitureId, type FurnitureTier, pieceIn } from '../../common/goods/furniture';
import type { PieceMove } from '../../common/messages/building';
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
export const furnStockTotal = (): number => Object.keys(FURN.stock).reduce((sum, id) => sum + stockOf(id), 0);

export function setFurniture(own: readonly string[], stock: Record<string, number>, medals: number): void {
  Object.assign(FURN, { own, stock: { ...stock }, medals });
}

/** A cell has changed for good: the piece that stood there comes back, the new one leaves the stock. */
export function exchangePieces(was: string | null, now: string | null): void {
  for (const [id, d] of movePieces(was, now)) postToParent({ t: 'furnUse', id, d });
}

/** The same for whoever tells the main page of it in a message of its own. */
export function movePieces(was: string | null, now: string | null): PieceMove[] {
  const [back, gone] = [pieceIn(was), pieceIn(now)];
  if (back === gone) return [];
  const moves: PieceMove[] = [];
  if (back) moves.push([back, 1]);
  if (gone) moves.push([gone, -1]);
  for (const [id, d] of moves) movePiece(id, d);
  return moves;
}

function movePiece(id: string, d: number): void {
  const stock = stockOf(id) + d;
  FURN.stock[id] = stock;
  const name = FURN_BY_ID.get(id)?.n;
  if (d > 0) showMsg(`Вернулось в запас: ${name}`, 2);
  else if (stock === 0) showMsg(`Это была последняя: ${name}. Новая — в меню 🛋️`, 3);
}

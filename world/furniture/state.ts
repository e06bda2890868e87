import type { Group } from 'three';
import {
  FURN_BY_ID,
  type FurnitureId,
  type FurnitureTier,
  parseFurnKind,
} from '../../common/goods/furniture';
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

/** Pieces that wait for the host of a friend's room to take them: until then they belong to the stock. */
const aside = new Map<string, number>();

export const stockOf = (id: string): number => (FURN.stock[id] ?? 0) - (aside.get(id) ?? 0);

/** The piece that a cell of this kind holds. */
export const pieceIn = (kind: string | null | undefined): FurnitureId | undefined =>
  FURN_BY_ID.get(parseFurnKind(kind ?? '')?.[0] ?? '')?.id;

/** Pieces that are not placed. */
export const furnStockTotal = (): number => Object.keys(FURN.stock).reduce((sum, id) => sum + stockOf(id), 0);

export function setFurniture(own: readonly string[], stock: Record<string, number>, medals: number): void {
  Object.assign(FURN, { own, stock: { ...stock }, medals });
}

/** A piece that can be placed no more for now (1), or is free again (-1). */
export function setAside(kind: string | null, d: -1 | 1): void {
  const id = pieceIn(kind);
  if (id) aside.set(id, (aside.get(id) ?? 0) + d);
}

/** What a cell's change does to the stock: the piece that stood there comes back, the new one leaves it. */
export function pieceMoves(was: string | null, now: string | null): [id: FurnitureId, d: -1 | 1][] {
  const [back, gone] = [pieceIn(was), pieceIn(now)];
  if (back === gone) return [];
  const moves: [FurnitureId, -1 | 1][] = [];
  if (back) moves.push([back, 1]);
  if (gone) moves.push([gone, -1]);
  return moves;
}

/** A cell has changed for good. */
export function exchangePieces(was: string | null, now: string | null): void {
  for (const [id, d] of pieceMoves(was, now)) movePiece(id, d);
}

function movePiece(id: FurnitureId, d: -1 | 1): void {
  FURN.stock[id] = (FURN.stock[id] ?? 0) + d;
  const stock = stockOf(id);
  const name = FURN_BY_ID.get(id)?.n;
  postToParent({ t: 'furnUse', id, d });
  if (d > 0) showMsg(`Вернулось в запас: ${name}`, 2);
  else if (stock === 0) showMsg(`Это была последняя: ${name}. Новая — в меню 🛋️`, 3);
}

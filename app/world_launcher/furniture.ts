/*
 * Sells furniture for medals and keeps the number of spare pieces in the profile. Buying and
 * moving change that number through one helper, which stops at zero. A buying attempt ends with a
 * message of what is owned, in stock and left in medals.
 */
import { FURN_BY_ID } from '../../common/goods/furniture';
import { buy } from '../core/medals';
import { S, save } from '../core/profile';
import { toast } from '../core/toast';
import { sWin } from '../core/tones';
import { send } from './visit';

/** Sells one piece. The world hears how things stand, also when nothing was bought. */
export function buyFurniture(id: string): void {
  const piece = FURN_BY_ID.get(id);
  if (piece) {
    // The callback answers with the new stock, which is at least 1 after adding one, so a sale is
    // truthy.
    const stock = buy(piece.p, `Не хватает медалей: нужно ещё ${piece.p - S.carrots}`, () => {
      S.furn = [...new Set(S.furn).add(id)];
      return addToStock(id, 1);
    });
    if (stock) {
      sWin();
      toast(`🛋️ Куплено: ${piece.n}! В запасе: ${stock}. Ставь в стройке.`);
    }
  }
  send({
    t: 'furnState',
    own: [...(S.furn ?? [])],
    stock: { ...S.furnStock },
    medals: Math.trunc(S.carrots),
  });
}

/** A piece was placed (-1) or taken back (1). */
export function moveFurniture(id: string, d: number): void {
  if (!FURN_BY_ID.has(id) || Math.abs(d) !== 1) return;
  addToStock(id, d);
  save();
}

function addToStock(id: string, count: number): number {
  const stock = Math.max(0, (S.furnStock?.[id] ?? 0) + count);
  S.furnStock = { ...S.furnStock, [id]: stock };
  return stock;
}

import type { Wish } from '../../common/block_edits';
import { type FurnitureId, pieceIn } from '../../common/goods/furniture';

/** So long a piece waits for the host of a friend's room, in ms. */
const PATIENCE = 24 * 3_600_000;

/**
 * What becomes of furniture that a guest has set up in a friend's world, when nobody has answered.
 *
 * - It has left the stock, and each visit to this host asks again. The host's page remembers what it has answered.
 * - A host who was never there to be asked cannot have taken it: it is back in the stock with the guest's next page.
 * - A host who was asked may have taken it, and the answer was lost. After a day the wish counts as refused, and the
 *   piece is back in the stock too. Should the two meet again, the guest says so first: the host then takes down what
 *   it had granted. Where it can't, as the piece is its own by now, the guest's stock gives it after all.
 *
 * A piece that the guest wants to take along is the other way round: it comes into the stock with the answer alone, and
 * nothing is held back until then. Such a wish waits for as long as it takes; one for mere blocks is dropped after a day.
 */
export function giveUpOldWishes(
  wishes: readonly Wish[],
  now: number,
): { wishes: Wish[]; back: FurnitureId[] } {
  const back: FurnitureId[] = [];
  const open = wishes.flatMap((wish): Wish[] => {
    const piece = pieceIn(wish.v);
    // A time far ahead is from a clock that was wrong.
    const isOld = Math.abs(now - wish.n) > PATIENCE;
    const isTaking = !!pieceIn(wish.w) && wish.host !== '';
    if (!piece) return isTaking || !isOld ? [wish] : [];
    if (wish.off || (wish.asked && !isOld)) return [wish];
    back.push(piece);
    return wish.asked ? [{ ...wish, off: true }] : [];
  });
  return { wishes: open, back };
}

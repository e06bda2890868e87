/*
 * Lets the hero swap fruits for a medal at the owl. tradeTarget offers it only near the owl and
 * with enough fruits, which trade then relies on when it empties them from the backpack and
 * reports to the parent page.
 */
import { type FoodId, FRUIT_KINDS } from '../../backpack/foods';
import { invTake } from '../../backpack/panel';
import { countOf } from '../../backpack/record';
import { showMsg } from '../../core/hud';
import { isNear } from '../../core/near';
import { postToParent } from '../../core/parent';
import { sfx } from '../../core/sfx';
import type { Target } from '../../core/target';
import { W } from '../../core/world_record';

/** Fruits for one medal. */
const PRICE = 5;

const fruitCount = () => FRUIT_KINDS.reduce((sum, fruit) => sum + countOf(fruit), 0);
export const canTrade = (): boolean => fruitCount() >= PRICE;

export function tradeTarget(): Target | null {
  if (!W.owl || !canTrade() || !isNear(W.owl, 2.6)) return null;
  // The 5 is written out here and has to follow PRICE.
  const text = `[E] Сова меняет 5 фруктов на медаль (у тебя ${fruitCount()})`;
  return { kind: 'isl', id: 'trade', text, act: trade };
}

function trade(): void {
  let left = PRICE;
  const taken: Partial<Record<FoodId, number>> = {};
  for (const fruit of FRUIT_KINDS) {
    // Takes what there is in the order of FRUIT_KINDS; once left is 0, the remaining kinds give 0.
    taken[fruit] = Math.min(left, countOf(fruit));
    left -= taken[fruit]!;
  }
  invTake(taken);
  sfx('coin');
  postToParent({ t: 'fruit' });
  showMsg('Угу! Спасибо за фрукты — держи медаль 🏅', 3);
}

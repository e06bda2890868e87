/*
 * Sells pets from the stock, in bulk up to a rarity or one by one from a paged list. The rows keep
 * the pets themselves, not their indices; `sell` turns them back into indices of the present
 * stock, pays out and draws the menu again.
 */
import { showMsg } from '../../core/hud';
import { sfx } from '../../core/sfx';
import { merchantPrice } from '../economy';
import type { FarmRecord, Pet } from '../record';
import { sellStock, stock, stockPrice } from '../rules';
import { farmChanged } from '../scene';
import { fmtBucks } from '../words';
import { CLOSE, openFarmMenu, pageOf, petRow, told } from './rows';

/** He buys only pets without a pad. */
export function eggMerchantMenu(page: number): void {
  openFarmMenu(farm => {
    const all = stock(farm);
    const { shown, page: at, next } = pageOf(all, 5, page, eggMerchantMenu);
    // The limit is inclusive: `offer(1)` takes rarities 0 and 1, and `offer(2)` takes these and 2
    // as well. The single rows further down have no such limit.
    const offer = (rarity: number) => {
      const taken = all.filter(index => farm.pets[index]!.r <= rarity);
      const pets = taken.map(index => farm.pets[index]!);
      return { pets, sum: fmtBucks(stockPrice(farm, taken)) };
    };
    const rare = offer(1);
    const epic = offer(2);
    return [
      '🛒 Торговец питомцами',
      [
        {
          ic: '🧹',
          n: `Продать обычных и редких из запаса — ${rare.sum} 💵`,
          sub: `${rare.pets.length} шт. (стоящих на дорожках не трогаю)`,
          off: rare.pets.length === 0,
          go: () => sell(farm, rare.pets, 0),
        },
        {
          ic: '💼',
          n: `Продать весь запас до эпических — ${epic.sum} 💵`,
          sub: 'Легендарных и мифических не беру',
          off: epic.pets.length === 0,
          go: () => sell(farm, epic.pets, 0),
        },
        ...shown.map(index => {
          const pet = farm.pets[index]!;
          const chip = `продать за ${fmtBucks(merchantPrice(pet))} 💵`;
          // Stays on the page in view. If the sale empties the last page, `pageOf` steps back:
          // with 6 pets, selling the one on page 1 leaves 5, and page 0 is shown.
          return petRow(farm, pet, chip, () => sell(farm, [pet], at));
        }),
        ...(all.length ? [] : [told('🥚', 'В запасе пусто', 'Беру только тех, кто не стоит на дорожках')]),
        ...next,
        CLOSE,
      ],
    ];
  });
}

/** Looks anew who is in stock: a pet may have got a pad while the menu was open. */
function sell(farm: FarmRecord, pets: readonly Pet[], page: number): void {
  // Pets are matched by identity, so one that has left the stock is passed over. If none remain,
  // nothing is sold and the menu is just redrawn.
  const sold = stock(farm).filter(index => pets.includes(farm.pets[index]!));
  if (sold.length) {
    const sum = sellStock(farm, sold);
    farmChanged();
    sfx('coin');
    showMsg(`🛒 Продано питомцев: ${sold.length} за ${fmtBucks(sum)} 💵`, 3);
  }
  eggMerchantMenu(page);
}

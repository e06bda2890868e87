import type { Ware } from '../../../../common/goods/side_areas';
import { showMsg } from '../../../core/hud';
import { closeMenu, openMenu } from '../../../core/list_menu';

interface Trader {
  title: string;
  tag: string;
  /** What it says of itself, in short and at length. */
  about: string;
  greeting: string;
  shop: readonly Ware[];
  owned: readonly string[];
  /** What it is paid with, its sign, and how much of it the child has. */
  sign: string;
  purse: number;
  tooFew: string;
  /** Where an owned ware is put on. */
  wear(id: string): string;
  buy(id: string): void;
}

/** Takes what the child has gathered, and gives what no shop sells. */
export function openTrader(trader: Trader): void {
  const { title, tag, about, greeting, shop, owned, sign, purse, tooFew, wear, buy } = trader;
  const choose = (work: () => void) => () => {
    closeMenu();
    work();
  };
  openMenu(
    title,
    [
      { ic: '💬', n: 'Кто ты?', sub: about, go: choose(() => showMsg(greeting, 7)) },
      ...shop.map(({ id, ic, n, price }) => {
        const isOwned = owned.includes(id);
        const missing = price - purse;
        return {
          ic,
          n: isOwned ? `${n} — твоё` : `${n} · ${price} ${sign}`,
          sub: isOwned ? wear(id) : missing > 0 ? `${tooFew}: ${missing}` : 'Обменять',
          off: isOwned || missing > 0,
          go: choose(() => buy(id)),
        };
      }),
    ],
    tag,
  );
}

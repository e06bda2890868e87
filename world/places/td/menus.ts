/*
 * Opens the lists for building a tower and for improving or removing one. The menus change nothing
 * in the game themselves: a chosen row calls the function passed in by the caller, then closes the
 * list and shows a short message. Prices and names come from the tower data.
 */
import { coinsW } from '../../../common/plural';
import { showMsg } from '../../core/hud';
import { closeMenu, type MenuRow, openMenu } from '../../core/list_menu';
import type { Tower } from './battle';
import { refundOf, TD_TOWERS, TOWER_IDS, type TowerId, upgradePrice } from './towers';

/** Whose the menus of this place are. */
export const TAG = 'td';

function done(message: string, seconds: number): void {
  closeMenu();
  showMsg(message, seconds);
}

/** What to build on a free pad. */
export function buildMenu(coins: number, build: (kind: TowerId) => void): void {
  const rows = TOWER_IDS.map((kind): MenuRow => {
    const { ic, n, sub, cost } = TD_TOWERS[kind];
    const go = () => {
      // The verb has to agree with the tower's name: one ending in а or я is feminine and gets the
      // longer form.
      build(kind);
      done(`${ic} ${n} ${/[ая]$/.test(n) ? 'построена' : 'построен'}!`, 1.5);
    };
    // Having exactly the price is enough, as the row is off only below it.
    return { ic, n: `${n} — ${coinsW(cost)}`, sub, off: coins < cost, go };
  });
  openMenu(`🏰 Башня · монет: ${coins}`, rows, TAG);
}

/** What can be done with a tower that stands. */
export function towerMenu(
  { k, lvl, paid }: Tower,
  coins: number,
  upgrade: () => void,
  sell: () => void,
): void {
  const { ic, n } = TD_TOWERS[k];
  const price = upgradePrice(k);
  const refund = refundOf(paid);
  const better: MenuRow = {
    ic: '⭐',
    n: `Улучшить — ${coinsW(price)}`,
    sub: 'Урон ×1.6 и дальше стреляет',
    off: coins < price,
    go() {
      upgrade();
      done('Башня улучшена! ⭐', 1.5);
    },
  };
  const away: MenuRow = {
    ic: '🧹',
    n: `Снести — вернуть ${coinsW(refund)}`,
    sub: 'Половина потраченного возвращается, место освободится',
    go() {
      sell();
      done(`Башня снесена: +${coinsW(refund)} 💰`, 2);
    },
  };
  // A tower that isn't on level 1 can't be improved any more, so just the removal is offered. The
  // star marks level 2.
  openMenu(`${ic} ${n}${lvl === 2 ? ' ⭐' : ''} · монет: ${coins}`, lvl === 1 ? [better, away] : [away], TAG);
}

/*
 * Builds the keeper's menu, with a count of the pets and a row for each farm upgrade. A purchase
 * changes the record, reports it through `farmChanged` and opens the menu again, so levels and
 * prices are read afresh.
 */
import type { MenuRow } from '../../core/list_menu';
import { sfx } from '../../core/sfx';
import { canPay } from '../actions';
import { type KeeperUpgrade, petsOnPads, upgradeCost } from '../economy';
import { type FarmRecord, TOP_UPGRADE } from '../record';
import { upgrade } from '../rules';
import { farmChanged } from '../scene';
import { fmtBucks } from '../words';
import { CLOSE, openFarmMenu, told } from './rows';

/**
 * Each id is also the key under which `farm.up` holds the level.
 */
const UPGRADES: readonly (readonly [id: KeeperUpgrade, ic: string, n: string, sub: string])[] = [
  ['mul', '📈', 'Урожайность', 'Доход всех питомцев +10% за уровень'],
  ['cap', '🧺', 'Копилка дорожек', 'Баксы копятся на дорожке на 15 минут дольше за уровень'],
  ['spd', '⚡', 'Скорость инкубаторов', 'Яйца вылупляются быстрее на 10% за уровень'],
];

export function keeperMenu(): void {
  openFarmMenu(farm => [
    '🧑‍🌾 Хранитель питомцев',
    [
      told(
        '🐾',
        `Мои питомцы: ${farm.pets.length} · на дорожках: ${petsOnPads(farm).length}`,
        'Подойди к питомцу на дорожке — покормить или продать',
      ),
      ...UPGRADES.map(upgrade => upgradeRow(farm, upgrade)),
      CLOSE,
    ],
  ]);
}

function upgradeRow(farm: FarmRecord, [id, ic, n, sub]: (typeof UPGRADES)[number]): MenuRow {
  const level = farm.up[id];
  const isTop = level >= TOP_UPGRADE;
  const price = upgradeCost(farm, id);
  return {
    ic,
    n: `${n} · ур. ${level}/${TOP_UPGRADE}${isTop ? ' (макс.)' : ` — ${fmtBucks(price)} 💵`}`,
    sub,
    off: isTop || farm.b < price,
    go() {
      // The price is worked out again at the click, because the record may have changed since the
      // row was drawn. `upgrade` runs only after `canPay` agrees, and a refusal by either leaves
      // the menu as it is.
      if (!canPay(farm, upgradeCost(farm, id)) || !upgrade(farm, id)) return;
      sfx('magic');
      farmChanged();
      keeperMenu();
    },
  };
}

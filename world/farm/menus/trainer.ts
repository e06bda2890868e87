/*
 * Builds the trainer's menu, which sells treadmill upgrades and tells how speed grows and what the
 * zones need. After a purchase it opens itself again, so level, price and gain come from the
 * changed record.
 */
import { round2 } from '../../../common/numbers';
import { showMsg } from '../../core/hud';
import { sfx } from '../../core/sfx';
import { canPay } from '../actions';
import { levelSeconds, SPEED_NEEDS, trackGain, trackUpgradeCost } from '../economy';
import { farmMoveFactor } from '../farm';
import { TOP_SPEED_LEVEL, TOP_TRACK } from '../record';
import { upgradeTrack } from '../rules';
import { farmChanged } from '../scene';
import { fmtBucks, fmtDuration } from '../words';
import { CLOSE, openFarmMenu, told } from './rows';

export function trainerMenu(): void {
  openFarmMenu(farm => {
    const { trk } = farm.up;
    const price = trackUpgradeCost(farm);
    // Empty at the top speed level, so the sentence about the next level drops out of the row
    // below.
    const next =
      farm.spd < TOP_SPEED_LEVEL ? `Следующий уровень через ${fmtDuration(levelSeconds(farm))} бега. ` : '';
    return [
      `🏃 Тренер Скорость · скорость ${farm.spd} ур. (×${round2(farmMoveFactor())})`,
      [
        {
          ic: '⬆️',
          n: `Улучшить ленту: ур. ${trk} → ${trk + 1} — ${fmtBucks(price)} 💵`,
          sub: `Каждое улучшение: +1 к скорости набора в секунду (сейчас +${trackGain(farm)}/с)`,
          off: trk >= TOP_TRACK || farm.b < price,
          go() {
            // Price and money are checked again at the click; if `upgradeTrack` refuses, there is
            // no sound, message or redrawing.
            if (!canPay(farm, trackUpgradeCost(farm)) || !upgradeTrack(farm)) return;
            sfx('magic');
            // `trackGain` is read after the upgrade, so the message names the new gain, while the
            // row showed the old one.
            showMsg(`⬆️ Лента улучшена: +${trackGain(farm)} к скорости в секунду!`, 3);
            farmChanged();
            trainerMenu();
          },
        },
        told(
          '🛤️',
          'Скорость растёт только на тренажёре',
          `Встань на ленту рядом, нажми [E] — герой бежит сам. ${next}Максимум — 1000 уровень.`,
        ),
        told('🗺️', 'Нужная скорость в зонах', SPEED_NEEDS),
        CLOSE,
      ],
    ];
  });
}

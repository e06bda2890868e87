/*
 * Offers what can be done at one pad: feed, take off or sell the pet on it, or choose a pet for an
 * empty one. A menu is drawn from the record when it opens but answered later, so the handlers
 * look again at the record before they change a pet or its place. `feedRow` and `placePetOnPad`
 * also serve the menus of the pet list.
 */
import { showMsg } from '../../core/hud';
import { closeMenu, type MenuRow } from '../../core/list_menu';
import { sfx } from '../../core/sfx';
import { canPay } from '../actions';
import { feedCost, petIncome, sellPrice } from '../economy';
import { FARM } from '../farm';
import { PET_NAMES, PET_RARITIES } from '../pets';
import { type FarmRecord, type Pet, TOP_PET_LEVEL } from '../record';
import { dropPet, feed, movePet } from '../rules';
import { farmChanged } from '../scene';
import { fmtBucks, toTenths } from '../words';
import { CLOSE, openFarmMenu, petRow, told } from './rows';

/** `income` writes what the pet earns now and after the meal. */
export function feedRow(
  farm: FarmRecord,
  pet: Pet,
  texts: { income: (now: number, then: number) => string; grown?: string },
  reopen: () => void,
): MenuRow {
  const isGrown = pet.lv >= TOP_PET_LEVEL;
  const price = feedCost(pet);
  const now = petIncome(pet, farm, FARM.cmb);
  // A copy one level higher gives the income after the meal; the pet itself is not touched.
  const then = petIncome({ ...pet, lv: pet.lv + 1 }, farm, FARM.cmb);
  return {
    ic: '🌾',
    n: isGrown ? 'Вырос до максимума!' : `Покормить — ${fmtBucks(price)} 💵`,
    sub: (isGrown && texts.grown) || texts.income(now, then),
    off: isGrown || farm.b < price,
    go() {
      // The cost is taken anew, since the pet may have changed after the row was drawn.
      if (!canPay(farm, feedCost(pet)) || !feed(farm, pet)) return;
      farmChanged();
      sfx('munch');
      reopen();
    },
  };
}

export function petPadMenu(pad: number): void {
  openFarmMenu(farm => {
    // An empty pad becomes -1, which finds no pet, so the draw gives null and `openFarmMenu`
    // closes the menu. `??` matters here, as index 0 is a real pet.
    const index = farm.pads[pad] ?? -1;
    const pet = farm.pets[index];
    if (!pet) return null;
    const texts = {
      income: (now: number, then: number) => `Доход +${toTenths(now)} → +${toTenths(then)} 💵/с`,
      grown: 'Дальше — новые питомцы',
    };
    // Both tests are needed: the pad may have got another pet, and the same index may now stand
    // for another one.
    const isStillHere = () => farm.pads[pad] === index && farm.pets[index] === pet;
    return [
      `🐾 ${PET_NAMES[pet.t]} · ${PET_RARITIES[pet.r]!.n} · ур. ${pet.lv}/${TOP_PET_LEVEL}`,
      [
        feedRow(farm, pet, texts, () => petPadMenu(pad)),
        {
          ic: '🏠',
          n: 'Убрать с дорожки',
          sub: 'Питомец останется в запасе',
          go() {
            // Only the link from the pad is cleared; the pet stays in `farm.pets`.
            if (isStillHere()) farm.pads[pad] = null;
            farmChanged();
            closeMenu();
          },
        },
        {
          ic: '💰',
          n: `Продать за ${fmtBucks(sellPrice(pet))} 💵`,
          sub: 'Навсегда',
          go() {
            closeMenu();
            // Without this check a pet that has left the pad would still be paid for.
            if (!isStillHere()) return;
            farm.b += sellPrice(pet);
            dropPet(farm, index);
            farmChanged();
            sfx('coin');
          },
        },
        CLOSE,
      ],
    ];
  });
}

/** For an empty pad. By the time of the choice the pet may have got another one: then it moves. */
export function padPicker(pad: number): void {
  openFarmMenu(farm => {
    // Pads hold indices into `farm.pets`. An empty array drops a pet that has a pad, while a row
    // is kept as it is.
    const free = farm.pets.flatMap((pet, index) =>
      farm.pads.includes(index)
        ? []
        : petRow(farm, pet, '', () => {
            closeMenu();
            placePetOnPad(farm, pet, pad);
          }),
    );
    const none = told('🥚', 'Свободных питомцев нет', 'Добудь яйцо на Тропе стражей');
    return ['🐾 Кого поставить на дорожку?', [...(free.length ? free : [none]), CLOSE]];
  });
}

export function placePetOnPad(farm: FarmRecord, pet: Pet, pad: number): void {
  // The index is looked up by identity at the last moment; a pet that is gone gives -1, and the
  // record stays unchanged.
  const index = farm.pets.indexOf(pet);
  if (index < 0) return showMsg('Этого питомца уже нет.', 2);
  movePet(farm, index, pad);
  farmChanged();
  sfx('coin');
}

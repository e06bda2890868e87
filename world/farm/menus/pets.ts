/*
 * Lists the pets by income and leads from one to its details and on to the choice of a pad. These
 * menus hand on the pet itself and `back`, the page to return to, because an index may stand for
 * another pet after a change. Each change to the record is followed by `farmChanged` and a fresh
 * drawing of a menu.
 */
import { round2 } from '../../../common/numbers';
import { showMsg } from '../../core/hud';
import type { MenuRow } from '../../core/list_menu';
import { sfx } from '../../core/sfx';
import { comboBonus } from '../combo';
import { padsIncome } from '../economy';
import { FARM } from '../farm';
import { PET_RARITIES } from '../pets';
import { petPortrait } from '../portraits';
import type { FarmRecord, Pet } from '../record';
import { byIncome, placeBest } from '../rules';
import { farmChanged } from '../scene';
import { fmtOneDecimal } from '../words';
import { feedRow, placePetOnPad } from './on_pad';
import { CLOSE, openFarmMenu, padChip, pageOf, petName, petRow, told } from './rows';

/** All pets, the best earner first. */
export function eggPetsMenu(page: number): void {
  openFarmMenu(farm => {
    const { shown, page: at, next } = pageOf(byIncome(farm), 6, page, eggPetsMenu);
    const { factor, rows } = comboBonus(farm);
    // Comes back to `at`, the page that was really shown, which may be lower than the one asked
    // for.
    const putBestOnPads = () => {
      placeBest(farm);
      farmChanged();
      sfx('magic');
      showMsg('⭐ Лучшие питомцы встали на дорожки!', 3);
      eggPetsMenu(at);
    };
    return [
      `🐾 Мои питомцы: ${farm.pets.length} · доход +${fmtOneDecimal(padsIncome(farm, FARM.cmb))}/с`,
      [
        {
          ic: '⭐',
          n: 'Поставить лучших на дорожки',
          sub: 'Самые доходные займут все открытые дорожки',
          go: putBestOnPads,
        },
        told('🧩', `Комбо: доход ×${round2(factor)}`, rows.join(' · ')),
        ...shown.map(index => {
          // `shown` holds indices into `farm.pets` in order of income, not the pets.
          const pet = farm.pets[index]!;
          return petRow(farm, pet, padChip(farm, index), () => petDetailMenu(pet, at));
        }),
        ...next,
        CLOSE,
      ],
    ];
  });
}

/** `back` is the page of the list that it was opened from. */
function petDetailMenu(pet: Pet, back: number): void {
  // The pet may have gone since the last menu, and without a record there is none either; both
  // give -1 and lead back to the list. The draw below runs at once, so `index` still holds there.
  const index = FARM.s?.pets.indexOf(pet) ?? -1;
  if (index < 0) return eggPetsMenu(back);
  openFarmMenu(farm => {
    const reopen = () => petDetailMenu(pet, back);
    const income = (now: number, then: number) => `Доход +${fmtOneDecimal(now)} → +${fmtOneDecimal(then)}/с`;
    // `petName` joins name and level with one dot, and `replace` changes only the first match, so
    // the rarity lands between the two.
    return [
      `🐾 ${petName(pet).replace(' · ', ` · ${PET_RARITIES[pet.r]!.n} · `)}`,
      [
        petRow(farm, pet, padChip(farm, index), null),
        {
          ic: '📍',
          n: 'Поставить на дорожку…',
          sub: 'Выбери дорожку: питомец там заменится',
          go: () => padChoiceMenu(pet, back),
        },
        ...(farm.pads.includes(index) ? [takeOffRow(farm, pet, reopen)] : []),
        feedRow(farm, pet, { income }, reopen),
        { ic: '⬅', n: 'Назад к списку', go: () => eggPetsMenu(back) },
      ],
    ];
  });
}

/**
 * The pad is found at the click, not at the drawing. A pet that is gone has index -1, which no pad
 * holds, so nothing is cleared and the menu is only reopened.
 */
const takeOffRow = (farm: FarmRecord, pet: Pet, reopen: () => void): MenuRow => ({
  ic: '🏠',
  n: 'Убрать с дорожки',
  go() {
    const pad = farm.pads.indexOf(farm.pets.indexOf(pet));
    if (pad >= 0) farm.pads[pad] = null;
    farmChanged();
    reopen();
  },
});

function padChoiceMenu(pet: Pet, back: number): void {
  openFarmMenu(farm => {
    const rows = farm.pads.map((index, pad): MenuRow => {
      // An empty pad holds null; -1 stands in for it and finds no pet, which makes the row read as
      // free.
      const other = farm.pets[index ?? -1];
      const isHere = other === pet;
      return {
        ic: isHere ? '✅' : '📍',
        ...(other && { img: petPortrait(other.t), pet: other.t, col: PET_RARITIES[other.r]!.c }),
        n: `Дорожка ${pad + 1} — ${other ? petName(other).replace(' · ', ' ') : 'свободно'}`,
        sub: isHere ? 'Уже стоит здесь' : other ? 'Заменить его' : 'Поставить сюда',
        off: isHere,
        // If the pet has gone meanwhile, `placePetOnPad` says so and the detail menu falls back to
        // the list.
        go() {
          placePetOnPad(farm, pet, pad);
          petDetailMenu(pet, back);
        },
      };
    });
    const backRow = { ic: '⬅', n: 'Назад', go: () => petDetailMenu(pet, back) };
    return ['📍 На какую дорожку?', [...rows, backRow]];
  });
}

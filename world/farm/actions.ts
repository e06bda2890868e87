/*
 * Carries out what the hero does at the farm's pads and incubators: check, change the record
 * through './rules', then answer with a sound, a message and farmChanged. canPay itself tells the
 * child what is missing, so its callers just return. useIncubator reads the clock once and goes by
 * the state of the slot: an empty one gets the next egg, a growing egg brings up the speed-up
 * menu, and a ripe one hatches.
 */
import { showMsg } from '../core/hud';
import { closeMenu, openMenu } from '../core/list_menu';
import { sfx } from '../core/sfx';
import { sparkBurst } from '../drawing/sparks';
import { incubatorCost, padCost, petIncome, secondsLeft, speedUpCost } from './economy';
import { eggTier } from './egg_worlds';
import { FARM } from './farm';
import { EGG_HOME, incubatorSpot } from './layout';
import { PET_NAMES, PET_RARITIES } from './pets';
import { type FarmRecord, type GrowingEgg, MOST_PETS } from './record';
import { hatch, layEgg, openIncubator, openPad, speedUp } from './rules';
import { farmChanged } from './scene';
import { fmtBucks, fmtDuration, toTenths } from './words';

/** Whether the child has so many bucks; else it is told what is missing. */
export function canPay(farm: FarmRecord, price: number): boolean {
  if (farm.b >= price) return true;
  showMsg(`Не хватает баксов 💵: нужно ${fmtBucks(price)}, у тебя ${fmtBucks(farm.b)}`, 3);
  sfx('bad');
  return false;
}

export function buyPad(farm: FarmRecord): void {
  // The price is checked first, so openPad isn't reached without enough bucks. When openPad itself
  // refuses, nothing is played or shown.
  if (!canPay(farm, padCost(farm)) || !openPad(farm)) return;
  sfx('magic');
  showMsg('Новая дорожка открыта!', 3);
  farmChanged();
}

export function buyIncubator(farm: FarmRecord, slot: number): void {
  // `inc` counts the open incubators and so is also the index of the next one: with 2 open, only
  // slot 2 can be bought, for 1500.
  if (slot !== farm.inc) return showMsg('Инкубаторы открываются по порядку.', 2.5);
  if (!canPay(farm, incubatorCost(farm)) || !openIncubator(farm)) return;
  sfx('magic');
  showMsg('Новый инкубатор готов!', 3);
  farmChanged();
}

export function useIncubator(farm: FarmRecord, slot: number): void {
  const now = Date.now();
  const egg = farm.eggs[slot];
  if (!egg) layNext(farm, slot, now);
  else if (egg.at > now) hurryMenu(farm, egg, now);
  else hatchEgg(farm, slot, now);
}

function layNext(farm: FarmRecord, slot: number, now: number): void {
  const egg = layEgg(farm, slot, now);
  if (!egg) return showMsg('Яиц нет. Сходи на Тропу стражей и добудь яйцо у стража!', 4);
  sfx('coin');
  showMsg(`${eggTier(egg.w, egg.t).n} лежит в инкубаторе. Подожди и вылупи!`, 3);
  farmChanged();
}

function hurryMenu(farm: FarmRecord, egg: GrowingEgg, now: number): void {
  // Fixed when the menu opens: with 20 seconds left it is 40, even if the child presses later.
  const price = speedUpCost(egg, now);
  const hurry = () => {
    const pressed = Date.now();
    // The egg may ripen while the menu is open. Then canPay is skipped, speedUp takes no money,
    // and the menu just closes.
    const wasRipe = egg.at <= pressed;
    if (!wasRipe && !canPay(farm, price)) return;
    speedUp(farm, egg, price, pressed);
    closeMenu();
    if (wasRipe) return;
    sfx('magic');
    farmChanged();
  };
  openMenu(
    `⏳ ${eggTier(egg.w, egg.t).n} · осталось ${fmtDuration(secondsLeft(egg, now))}`,
    [
      {
        ic: '⚡',
        n: `Ускорить за ${fmtBucks(price)} 💵`,
        sub: 'Вылупится сразу',
        off: farm.b < price,
        go: hurry,
      },
      { ic: '❌', n: 'Подождать', go: closeMenu },
    ],
    'farm',
  );
}

function hatchEgg(farm: FarmRecord, slot: number, now: number): void {
  // Checked before hatch, so that a full farm keeps its egg in the slot.
  if (farm.pets.length >= MOST_PETS) return showMsg('Слишком много питомцев — продай лишних Торговцу.', 4);
  const born = hatch(farm, slot, now, Math.random);
  if (!born) return;
  const { pet, onPad } = born;
  const { n, c } = PET_RARITIES[pet.r]!;
  closeMenu();
  farmChanged();
  sfx(pet.r >= 3 ? 'chest' : 'magic');
  const [x, z] = incubatorSpot(EGG_HOME, slot);
  sparkBurst({ x, y: 3.6, z }, c);
  const income = toTenths(petIncome(pet, farm, FARM.cmb));
  const where = onPad ? 'уже бежит на дорожке' : 'свободных дорожек нет, поставь через «🐾 Питомцы»';
  showMsg(`🐣 Вылупился: ${PET_NAMES[pet.t]} — ${n}! +${income} 💵 в секунду — ${where}`, 5);
}

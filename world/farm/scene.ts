import { layBelts, showBelt } from './belts';
import { padCost } from './economy';
import { countCombo, FARM, saveFarm } from './farm';
import { updateIncubators } from './incubators';
import { dropLabel, upsertLabel } from './labels';
import { EGG_HOME, incubatorSpot, padSpot } from './layout';
import { showPadPet } from './pad_pet';
import { callPeople } from './people';
import { type FarmRecord, MOST_PADS } from './record';
import { buildTreadmill } from './treadmill';
import { fmtBucks } from './words';

const SIGN = '#FFE9A8';

/** Builds what moves and shines over the blocks of the child's own layout; once a page. */
export function buildFarm(): void {
  if (FARM.built) return;
  FARM.built = true;
  layBelts();
  buildTreadmill();
  hangSigns();
  callPeople();
  eggApply();
}

function hangSigns(): void {
  const { trackX, trackZ0 } = EGG_HOME;
  const middle = ([x0, z0]: readonly [number, number], [x1, z1]: readonly [number, number]) =>
    [(x0 + x1) / 2, 6, (z0 + z1) / 2] as const;
  const sign = (key: string, text: string, at: readonly [number, number, number]) =>
    upsertLabel(key, text, SIGN, at, 1.4);
  sign('track', '⚡ Тренажёр скорости: беги вперёд!', [trackX + 1.5, 6.4, trackZ0]);
  sign('inc', '🥚 Инкубаторы', middle(incubatorSpot(EGG_HOME, 0), incubatorSpot(EGG_HOME, 3)));
  sign('pads', '💵 Дорожки питомцев', middle(padSpot(EGG_HOME, 0), padSpot(EGG_HOME, MOST_PADS - 1)));
}

let tellPets = (): void => {};

/** By the trail others see the pets too: `tell` is called after each change of the farm. */
export function tellOfPets(tell: () => void): void {
  tellPets = tell;
}

/** Brings the scene in line with the record. */
export function eggApply(): void {
  const { s: farm } = FARM;
  if (!farm || !FARM.built) return;
  for (let pad = 0; pad < MOST_PADS; pad++) showPad(farm, pad);
  countCombo(farm);
  updateIncubators(farm);
  tellPets();
}

function showPad(farm: FarmRecord, pad: number): void {
  const { pads, pets } = farm;
  const isOpen = pad < pads.length;
  const pet = pets[pads[pad] ?? -1];
  const [x, z] = padSpot(EGG_HOME, pad);
  showBelt(pad, isOpen);
  showPadPet(pad, pet);
  if (isOpen) dropLabel(`padlock${pad}`);
  else {
    const price = pad === pads.length ? `${fmtBucks(padCost(farm))} 💵` : 'закрыто';
    upsertLabel(`padlock${pad}`, `🔒 ${price}`, '#C0C6D0', [x, 3.2, z]);
  }
  if (!isOpen || pet) dropLabel(`padpet${pad}`);
  else upsertLabel(`padpet${pad}`, 'свободно · поставь питомца', '#B8C2CC', [x, 2.4, z]);
}

/** Whoever has changed the record shows and saves it. */
export function farmChanged(): void {
  eggApply();
  saveFarm();
}

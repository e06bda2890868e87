import { isNearOnMap } from '../core/near';
import { paused } from '../core/pause';
import { P } from '../core/player';
import type { Target } from '../core/target';
import { buyIncubator, buyPad, useIncubator } from './actions';
import { incubatorCost, padCost } from './economy';
import { FARM } from './farm';
import { EGG_HOME, incubatorSpot, padSpot } from './layout';
import { keeperMenu } from './menus/keeper';
import { eggMerchantMenu } from './menus/merchant';
import { padPicker, petPadMenu } from './menus/on_pad';
import { trainerMenu } from './menus/trainer';
import { type PersonId, personNearby } from './people';
import { PET_NAMES } from './pets';
import { type FarmRecord, MOST_INCUBATORS, MOST_PADS } from './record';
import { setTreadmillRun } from './running';
import { fmtBucks } from './words';

type DeedId = PersonId | 'runon' | 'runoff' | 'pet' | 'padset' | 'padbuy' | 'inc' | 'incbuy';

/** What E can do here, also told by the target: `k` is a pad, `i` an incubator. */
interface Deed {
  id: DeedId;
  k?: number;
  i?: number;
}

const DEEDS: Readonly<Record<DeedId, (farm: FarmRecord, index: number) => void>> = {
  runon: () => setTreadmillRun(true),
  runoff: () => setTreadmillRun(false),
  trainer: () => trainerMenu(),
  merchant: () => eggMerchantMenu(0),
  keeper: () => keeperMenu(),
  pet: (_, pad) => petPadMenu(pad),
  padset: (_, pad) => padPicker(pad),
  padbuy: buyPad,
  inc: useIncubator,
  incbuy: buyIncubator,
};

export function farmAct({ id, k, i }: Deed): void {
  if (FARM.s) DEEDS[id]?.(FARM.s, k ?? i ?? 0);
}

const target = (text: string, deed: Deed): Target => ({
  kind: 'farm',
  text: `[E] ${text}`,
  ...deed,
  act: () => farmAct(deed),
});

const PEOPLE: Record<PersonId, Target> = {
  trainer: target('🏃 Тренер Скорость — прокачать бег', { id: 'trainer' }),
  merchant: target('🛒 Торговец — продать питомцев', { id: 'merchant' }),
  keeper: target('🧑‍🌾 Хранитель питомцев', { id: 'keeper' }),
};

/** What E would do on the child's own farm. A place with more to offer asks for the way off the treadmill first. */
export function farmTarget(): Target | null {
  const { s: farm } = FARM;
  if (paused || !farm || !FARM.built) return null;
  if (FARM.runOn) return target('⏹ Сойти с ленты', { id: 'runoff' });
  if (isAtTreadmill()) return target('🏃 Бежать по ленте — копить скорость', { id: 'runon' });
  const person = personNearby();
  if (person) return PEOPLE[person];
  return petTarget() ?? padTarget(farm) ?? incubatorTarget(farm);
}

function isAtTreadmill(): boolean {
  const { trackX, trackZ0, trackLen } = EGG_HOME;
  const { x, z } = P.pos;
  return x > trackX - 1 && x < trackX + 4.3 && z > trackZ0 - 3 && z < trackZ0 + trackLen;
}

function petTarget(): Target | null {
  const view = FARM.pets.find(pet => pet && isNearOnMap(pet.g.position.x, pet.g.position.z, 2.8));
  if (!view) return null;
  return target(`${PET_NAMES[view.t]} — покормить, продать, убрать`, { id: 'pet', k: view.k });
}

function padTarget(farm: FarmRecord): Target | null {
  const { pads } = farm;
  const reach = EGG_HOME.compact ? { next: 2.6, free: 2.4 } : { next: 4.5, free: 3.2 };
  for (let pad = 0; pad < Math.min(MOST_PADS, pads.length + 1); pad++) {
    const isNext = pad === pads.length;
    if (pads[pad] != null || !isNearOnMap(...padSpot(EGG_HOME, pad), isNext ? reach.next : reach.free))
      continue;
    return isNext
      ? target(`🔒 Открыть дорожку за ${fmtBucks(padCost(farm))} 💵`, { id: 'padbuy' })
      : target('🐾 Поставить питомца на дорожку', { id: 'padset', k: pad });
  }
  return null;
}

function incubatorTarget(farm: FarmRecord): Target | null {
  for (let slot = 0; slot < MOST_INCUBATORS; slot++) {
    if (!isNearOnMap(...incubatorSpot(EGG_HOME, slot), 2.8)) continue;
    if (slot >= farm.inc) {
      const price = slot === farm.inc ? ` за ${fmtBucks(incubatorCost(farm))} 💵` : ' (сначала предыдущие)';
      return target(`🔒 Открыть инкубатор${price}`, { id: 'incbuy', i: slot });
    }
    return target(incubatorText(farm, slot), { id: 'inc', i: slot });
  }
  return null;
}

function incubatorText({ eggs, bag }: FarmRecord, slot: number): string {
  const egg = eggs[slot];
  if (egg) return egg.at <= Date.now() ? '🐣 Вылупить питомца!' : '⏳ Яйцо растёт — можно ускорить';
  return bag.length
    ? `🥚 Положить яйцо в инкубатор (${bag.length} в сумке)`
    : 'Инкубатор пуст — добудь яйцо на Тропе стражей!';
}

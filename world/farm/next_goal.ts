import { incubatorCost, padCost } from './economy';
import { EGG_WORLDS } from './egg_worlds';
import { PET_KINDS } from './pets';
import { type FarmRecord, MOST_INCUBATORS, MOST_PADS } from './record';

/** An open incubator that is empty. */
export const freeIncubator = ({ eggs, inc }: FarmRecord): number => eggs.slice(0, inc).indexOf(null);

/** An incubator whose egg may hatch. */
export const ripeIncubator = ({ eggs, inc }: FarmRecord, now: number): number =>
  eggs.slice(0, inc).findIndex(egg => egg && egg.at <= now);

/** What can be done right now, the most rewarding first. */
function nextStep(farm: FarmRecord, now: number): string {
  const { b, bag, eggs, inc, pads, pets } = farm;
  if (ripeIncubator(farm, now) >= 0) return '🐣 Яйцо готово — вылупи питомца!';
  if (bag.length && freeIncubator(farm) >= 0) return '🥚 Положи яйцо в инкубатор!';
  if (pads.includes(null) && pets.some((_, i) => !pads.includes(i)))
    return '🐾 Поставь питомца на свободную дорожку!';
  if (!pads.includes(null) && pads.length < MOST_PADS && b >= padCost(farm))
    return '💵 Хватает баксов на новую дорожку!';
  if (freeIncubator(farm) < 0 && inc < MOST_INCUBATORS && b >= incubatorCost(farm))
    return '💵 Хватает баксов на новый инкубатор!';
  return eggs.some(Boolean) ? '🏃 Пока яйцо растёт, побегай по ленте!' : '🥚 Добудь яйцо на Тропе стражей!';
}

/** The next world of eggs that the hero is too slow for; at the end all kinds of pets. */
function farGoal({ spd, seen }: FarmRecord): string {
  const world = EGG_WORLDS.find(({ need }) => need > spd);
  return world
    ? `Впереди ${world.ic} ${world.n}: скорость ⚡${spd} из ${world.need}`
    : `Впереди все питомцы: 📖 ${seen.length} из ${PET_KINDS.length}`;
}

export const nextGoal = (farm: FarmRecord, now: number): string => `${nextStep(farm, now)} ${farGoal(farm)}`;

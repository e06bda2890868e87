import { dstr } from '../../common/dates';
import { nuD } from './days';
import { rarePet } from './lines';
import { giftReady, MOST_FEEDS, MOST_PLAYS, nuCareMark, nuStageCheck, nuXp } from './pets';
import type { NurseryPet, NurseryRecord } from './record';

const NU_GIFT = [10, 25, 60] as const;
const EVENING = 17;
const ARTIFACT_CHANCE = 0.15;

/** Feeds a pet once, whatever it has had today. Tells whether it grew. */
export function nuFedLogic(nu: NurseryRecord, pet: NurseryPet, now: Date): boolean {
  pet.fed = Math.min(MOST_FEEDS, pet.fed + 1);
  pet.food = Math.min(100, (pet.food ?? 60) + 40);
  nuXp(pet, 15);
  nuD(nu, now).feeds++;
  nuCareMark(pet, now);
  return nuStageCheck(pet);
}

/** Null when the pet has played enough today. */
export function nuPlayLogic(nu: NurseryRecord, pet: NurseryPet, now: Date): { up: boolean } | null {
  if (pet.pl >= MOST_PLAYS) return null;
  const factor = pet.l === 'drag' ? 2 : 1;
  pet.pl++;
  pet.joy = Math.min(100, (pet.joy ?? 60) + 25 * factor);
  nuXp(pet, 5 * factor);
  nuD(nu, now).plays++;
  nuCareMark(pet, now);
  return { up: nuStageCheck(pet) };
}

export interface Gift {
  medals: number;
  /** Star food, already in the nursery's store. */
  star?: number;
  pearls?: number;
  artifact?: boolean;
  /** Experience for every other pet, already learnt. */
  lesson?: number;
}

/** The daily gift of a pet that was fed and played with, by the talent of its line. */
export function nuGiftLogic(
  nu: NurseryRecord,
  pet: NurseryPet,
  now: Date,
  chance: () => number,
): Gift | null {
  if (!giftReady(pet, now)) return null;
  const medals = rarePet(pet.l)?.gift ?? (NU_GIFT[pet.st] as number);
  const gift: Gift = { medals, ...talent(pet, medals, now.getHours() >= EVENING, chance) };
  // An only pet has nobody to teach.
  if (nu.pets.length === 1) delete gift.lesson;
  nu.star += gift.star ?? 0;
  if (gift.lesson) for (const friend of nu.pets) if (friend !== pet) nuXp(friend, gift.lesson);
  pet.gift = dstr(now);
  nuD(nu, now).gifts++;
  return gift;
}

function talent(
  { l, st }: NurseryPet,
  medals: number,
  isEvening: boolean,
  chance: () => number,
): Partial<Gift> {
  switch (l) {
    case 'bee':
      return { medals: Math.round(1.5 * medals) };
    case 'alp':
      return { medals: medals + ([5, 10, 20][st] as number) };
    case 'ghost':
    case 'p_moon':
      return isEvening ? { medals: 2 * medals } : {};
    case 'mush':
    case 'p_ice':
      return { star: 1 };
    case 'glub':
      return { pearls: st + 1 };
    case 'p_star':
      return { pearls: 3 };
    case 'gob':
      return { artifact: chance() < ARTIFACT_CHANCE };
    case 'cact':
      return { lesson: 5 };
    default:
      return {};
  }
}

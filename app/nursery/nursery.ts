import { todayStr } from '../../common/dates';
import type { NurseryInfo } from '../../common/messages/pets';
import { giveArtifact } from '../core/artifacts';
import { giveLater } from '../core/due';
import { addCarrots, buy } from '../core/medals';
import { confetti } from '../core/motion';
import { S, save } from '../core/profile';
import { toast } from '../core/toast';
import { sWin, tone } from '../core/tones';
import { awaitsFirstEgg, NU_EGG, nuHatch, welcomeRare } from './arrivals';
import { type Gift, nuFedLogic, nuGiftLogic, nuPlayLogic } from './care';
import { nuD, nuTouch } from './days';
import { CHEST, nuChestOpen, nuClaimTask, nuStreakClaim } from './goals';
import { rarePet } from './lines';
import { lineOf, MOST_FEEDS, shownPets } from './pets';
import { freshNursery, type NurseryPet, type NurseryRecord } from './record';
import { nuInfo } from './view';

// What the open child does in the nursery, on the screen as on the meadow: the rules, then medals, sound and words.

export function nuS(): NurseryRecord {
  S.nu ??= freshNursery();
  // Programs outside set records that lack them.
  S.nu.pets ??= [];
  S.nu.streak ??= freshNursery().streak;
  return S.nu;
}

/** By its id, which may be kept over a question or a timer. */
export const petOf = (u: string): NurseryPet | undefined => shownPets(nuS()).find(pet => pet.u === u);

export const starsToday = (): number => S.starLog?.[todayStr()] ?? 0;

export const nurseryInfo = (): NurseryInfo => nuInfo(nuS(), S.carrots, starsToday(), new Date());

export function openNursery(): void {
  nuTouch(nuS(), new Date());
  save();
}

/** Opens the nursery for the meadow, where a first pet already waits. */
export function nuEnsureFirst(): void {
  openNursery();
  if (awaitsFirstEgg(nuS())) hatch();
}

/** The child is on the way to the island, which is one of the day's tasks. */
export function nuMark(): void {
  const day = nuD(nuS(), new Date());
  if (day.island) return;
  day.island = 1;
  save();
}

export function isFull(pet: NurseryPet): boolean {
  if (pet.fed < MOST_FEEDS) return false;
  toast('Питомец уже сыт на сегодня. Приходи завтра!');
  return true;
}

/** Tells whether the pet grew. */
export function feed(pet: NurseryPet, isStarFood: boolean): boolean {
  const grew = nuFedLogic(nuS(), pet, new Date());
  save();
  toast(isStarFood ? '✨ Звёздный корм съеден!' : '🍽️ Питомцу вкусно!');
  sWin();
  return grew;
}

export const missMeal = () => toast('Не получилось накормить — попробуй ещё раз 🙂');

/** Null when there is no star food; else whether the pet grew. */
export function feedStar(pet: NurseryPet): boolean | null {
  const nu = nuS();
  if (nu.star <= 0) return null;
  nu.star--;
  return feed(pet, true);
}

export function play(pet: NurseryPet): { up: boolean } | null {
  const played = nuPlayLogic(nuS(), pet, new Date());
  if (!played) {
    toast('Питомец наигрался на сегодня 💛');
    return null;
  }
  save();
  tone([660, 880], 0.07);
  return played;
}

export function takeGift(pet: NurseryPet): boolean {
  const gift = nuGiftLogic(nuS(), pet, new Date(), Math.random);
  if (!gift) return false;
  if (gift.pearls) S.pearls = (S.pearls ?? 0) + gift.pearls;
  addCarrots(gift.medals);
  sWin();
  const { n, fem } = lineOf(pet);
  const extras = extrasOf(gift).join(', ');
  toast(`🎁 ${n} ${fem ? 'принесла' : 'принёс'} ${gift.medals} 🏅${extras && ` и ${extras}`}`);
  // Its own words follow those of the gift.
  if (gift.artifact) giveLater(3600, () => giveArtifact('chest'));
  return true;
}

const extrasOf = ({ star, pearls, artifact, lesson }: Gift): string[] => [
  ...(star ? ['✨ звёздный корм'] : []),
  ...(pearls ? [`🫧 жемчуг +${pearls}`] : []),
  ...(artifact ? ['🏺 артефакт'] : []),
  ...(lesson ? [`+${lesson} опыта друзьям`] : []),
];

export function claimTask(id: string): boolean {
  const medals = nuClaimTask(nuS(), id, new Date(), starsToday());
  if (!medals) return false;
  addCarrots(medals);
  sWin();
  return true;
}

export function openChest(): boolean {
  if (!nuChestOpen(nuS(), new Date())) return false;
  addCarrots(CHEST.medals);
  confetti();
  toast('🎁 Сундук дня: +100 🏅 и 2 «звёздных корма»');
  return true;
}

export function claimStreak(): boolean {
  const medals = nuStreakClaim(nuS(), new Date());
  if (!medals) return false;
  addCarrots(medals);
  sWin();
  toast(`🔥 Награда за серию: +${medals} медалей`);
  return true;
}

export function hatch(): NurseryPet | null {
  const pet = nuHatch(nuS(), new Date(), Math.random);
  if (pet) save();
  return pet;
}

/** Null when the child has too few medals or knows every line: then it costs nothing. */
export const buyEgg = (): NurseryPet | null =>
  buy(NU_EGG, null, () => nuHatch(nuS(), new Date(), Math.random));

export function buyRare(id: string): NurseryPet | null {
  const row = rarePet(id);
  const pet = row && buy(row.p, null, () => welcomeRare(nuS(), id, new Date(), Math.random));
  if (!pet) return null;
  confetti();
  sWin();
  toast(`🌈 ${row.n} теперь живёт в Питомнике!`);
  return pet;
}

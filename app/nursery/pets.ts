import { dstr } from '../../common/dates';
import type { PetModelSpec } from '../../common/messages/pets';
import { NU_STAGE, nuLine, type PetLine, rarePet } from './lines';
import type { NurseryPet, NurseryRecord } from './record';

export const MOST_FEEDS = 3;
export const MOST_PLAYS = 3;

/** What a pet needs to leave its stage. */
const GROWTH = [
  { xp: 80, days: 3 },
  { xp: 300, days: 8 },
] as const;

const HEIGHTS = [0.8, 1.2, 1.7] as const;

export const nuIsPrem = (pet: NurseryPet): boolean => pet.l.startsWith('p_');

export const nuCared = (pet: NurseryPet): boolean => pet.fed >= 1 && pet.pl >= 1;

export const giftReady = (pet: NurseryPet, now: Date): boolean => nuCared(pet) && pet.gift !== dstr(now);

export function nuNew(line: string, st: NurseryPet['st'], now: Date, chance: () => number): NurseryPet {
  return {
    u: `p${now.getTime()}${Math.floor(chance() * 999)}`,
    l: line,
    st,
    xp: 0,
    days: 0,
    food: 70,
    joy: 70,
    fed: 0,
    pl: 0,
    dk: dstr(now),
    gift: '',
    cd: '',
    t: now.getTime(),
  };
}

/** Rare pets come grown up and learn nothing more. */
export function nuXp(pet: NurseryPet, xp: number): void {
  if (!nuIsPrem(pet)) pet.xp += xp;
}

/** Counts a day on which the pet was both fed and played with, once. */
export function nuCareMark(pet: NurseryPet, now: Date): void {
  const today = dstr(now);
  if (!nuCared(pet) || pet.cd === today) return;
  pet.cd = today;
  pet.days++;
}

/** What the pet still grows towards; none for the grown. */
export function growthLeft(pet: NurseryPet): { xp: number; days: number } | undefined {
  return nuIsPrem(pet) ? undefined : GROWTH[pet.st];
}

/** Lets the pet grow by one stage, and tells whether it did. */
export function nuStageCheck(pet: NurseryPet): boolean {
  const needs = growthLeft(pet);
  if (!needs || pet.xp < needs.xp || pet.days < needs.days) return false;
  pet.st++;
  return true;
}

/** What is known of a pet's kind. */
export const lineOf = (pet: NurseryPet) => nuLine(pet.l) as NonNullable<ReturnType<typeof nuLine>>;

/** Those that this version of the game can show. */
export const shownPets = (nu: NurseryRecord): NurseryPet[] => nu.pets.filter(({ l }) => nuLine(l));

export const stageName = (pet: NurseryPet): string =>
  nuIsPrem(pet) ? 'Редкий' : (NU_STAGE[pet.st] as string);

export function nuPetDef(pet: NurseryPet): PetModelSpec {
  const rare = rarePet(pet.l);
  if (rare) return rare.def;
  const m = (lineOf(pet) as PetLine).m[pet.st] as string;
  return { m, h: HEIGHTS[pet.st] as number, lift: /^(F_|nu_)/.test(m) ? 0.3 : 0 };
}

/** The address of its picture. */
export function nuImg(pet: Pick<NurseryPet, 'l' | 'st'>): string {
  const line = nuLine(pet.l);
  const name = line && ('img' in line ? line.img : line.m[pet.st]);
  return `img/nursery/${name}.webp`;
}

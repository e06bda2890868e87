import { NU_LINES, type PetLine, rarePet } from './lines';
import { nuNew } from './pets';
import type { NurseryPet, NurseryRecord } from './record';

/** Medals for an egg. */
export const NU_EGG = 4000;

export const owns = ({ pets }: NurseryRecord, line: string): boolean => pets.some(({ l }) => l === line);

export const linesLeft = (nu: NurseryRecord): PetLine[] => NU_LINES.filter(({ id }) => !owns(nu, id));

/** The first egg is a present. */
export const awaitsFirstEgg = ({ egg, pets }: NurseryRecord): boolean => !egg && pets.length === 0;

/** A baby of a line that the child has not met yet; null when all have come. */
export function nuHatch(nu: NurseryRecord, now: Date, chance: () => number): NurseryPet | null {
  const left = linesLeft(nu);
  const line = left[Math.floor(chance() * left.length)];
  if (!line) return null;
  const pet = nuNew(line.id, 0, now, chance);
  nu.pets.push(pet);
  nu.egg = true;
  return pet;
}

/** A rare pet moves in, grown up; null when it lives here already or there is none of that name. */
export function welcomeRare(
  nu: NurseryRecord,
  id: string,
  now: Date,
  chance: () => number,
): NurseryPet | null {
  if (!rarePet(id) || owns(nu, id)) return null;
  const pet = nuNew(id, 2, now, chance);
  nu.pets.push(pet);
  return pet;
}

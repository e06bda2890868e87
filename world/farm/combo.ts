/*
 * Works out the bonus that multiplies the income of all pets, together with the lines that explain
 * it. Four counts are turned into percents, which are added up and not multiplied with each other.
 * Three counts look only at pets on pads; the fourth takes the kinds in `seen`, 2% for each.
 */
import { petsOnPads } from './economy';
import { PET_KINDS } from './pets';
import type { FarmRecord } from './record';

type Steps = readonly (readonly [from: number, percent: number])[];

const SAME_RARITY: Steps = [
  [8, 120],
  [6, 80],
  [5, 50],
  [4, 30],
  [3, 15],
  [2, 5],
];
const WELL_FED: Steps = [
  [9, 30],
  [6, 20],
  [3, 10],
];
const KINDS: Steps = [
  [8, 40],
  [6, 25],
  [4, 12],
];

/**
 * Takes the first row that fits, so the tables must run from the highest count down: 7 of one
 * rarity miss 8 and get the 80% of 6. Below the last row it is 0.
 */
const reached = (steps: Steps, count: number) => steps.find(([from]) => count >= from)?.[1] ?? 0;

export interface Combo {
  /** Multiplies the income of every pet. */
  factor: number;
  /** What it is made of, to be read. */
  rows: readonly string[];
}

/** What the pets on the pads bring together, and all that were ever found. */
export function comboBonus(farm: FarmRecord): Combo {
  const pets = petsOnPads(farm);
  // The size of the largest group of one rarity; 0 when the pads are empty.
  const same = Math.max(...[0, 1, 2, 3, 4].map(r => pets.filter(pet => pet.r === r).length));
  const fed = pets.filter(({ lv }) => lv >= 5).length;
  const kinds = new Set(pets.map(({ t }) => t)).size;
  const found = farm.seen.length;

  const index = 2 * found;
  const rarity = reached(SAME_RARITY, same);
  const level = reached(WELL_FED, fed);
  const variety = reached(KINDS, kinds);
  return {
    factor: 1 + (index + rarity + level + variety) / 100,
    rows: [
      `📖 Индекс: найдено видов ${found} из ${PET_KINDS.length} → +${index}%`,
      `🎨 Одной редкости: ${same} шт. → +${rarity}% (2/3/4/5/6/8 шт. = 5/15/30/50/80/120%)`,
      `⬆️ Питомцев ур. 5+: ${fed} → +${level}% (3/6/9 шт. = 10/20/30%)`,
      `🧬 Разных видов: ${kinds} → +${variety}% (4/6/8 видов = 12/25/40%)`,
    ],
  };
}

import { RACE_KIND_IDS } from './goods/race_cars';
import {
  decimal,
  flag,
  listOf,
  mapOf,
  oneOf,
  optional,
  type Read,
  recordOf,
  text,
  tupleOf,
  whole,
} from './readers';

const amount = whole(0);
const id = text(8);
const amounts = mapOf(id, amount);
const kind = oneOf(RACE_KIND_IDS);
const byKind = <T>(entry: (value: unknown) => T | undefined) =>
  recordOf({ scoot: entry, kart: entry, wake: entry });

const car = recordOf({
  id,
  k: kind,
  n: text(60),
  p: amount,
  v: decimal(0, 100),
  c: text(9),
  st: optional(oneOf(['sport', 'gold', 'galaxy'])),
  prem: optional(flag),
});

/** The garages of the race park as the world shows them. The main page sells and keeps them. */
export const readRaceView = recordOf({
  cars: listOf(car),
  own: listOf(id),
  /** By vehicle: first places, those won online, its level, and the price of the next one. */
  wins: amounts,
  ow: amounts,
  lvl: amounts,
  up: amounts,
  /** Parking places, and the chosen vehicle. */
  slots: byKind(whole(2, 5)),
  sel: byKind(id),
  turbo: amount,
  /** The price of the next place, by the number of those there are. */
  slotP: listOf(amount),
  /** Charges and price */
  packs: listOf(tupleOf(amount, amount)),
  carrots: amount,
});
export type RaceView = Read<typeof readRaceView>;

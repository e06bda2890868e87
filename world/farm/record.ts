import {
  anyRecord,
  decimal,
  later,
  listOf,
  oneOf,
  orElse,
  orNull,
  type Read,
  type Reader,
  recordOf,
  whole,
} from '../../common/readers';
import { EGG_WORLDS, eggTier } from './egg_worlds';
import { EXCLUSIVE_PETS, PET_KINDS, PET_RARITIES } from './pets';

export const MOST_PETS = 40;
export const MOST_PADS = 12;
export const MOST_INCUBATORS = 4;
export const TOP_PET_LEVEL = 10;
export const TOP_SPEED_LEVEL = 1000;
export const TOP_UPGRADE = 10;
export const TOP_TRACK = 100;

export const readPet = recordOf({
  /** Its kind, its rarity and its level. */
  t: oneOf(PET_KINDS),
  r: whole(0, PET_RARITIES.length - 1),
  lv: whole(1, TOP_PET_LEVEL),
});
export type Pet = Read<typeof readPet>;

const egg = {
  /** Its world, which older records tell as text or not at all, and its tier. */
  w: (value: unknown) => whole(0, EGG_WORLDS.length - 1)(Number(value) || 0),
  t: whole(0, 2),
  /** Which giant hatches, in an egg that holds one. */
  ...later({ ex: whole(-1, EXCLUSIVE_PETS.length - 1) }),
};
const readEgg = recordOf(egg);
export type Egg = Read<typeof readEgg>;

/** `at` is when it may hatch, in milliseconds since 1970. */
const readGrowingEgg = recordOf({ ...egg, at: decimal(0) });
export type GrowingEgg = Read<typeof readGrowingEgg>;

const upgrade = orElse(whole(0, TOP_UPGRADE), 0);
const readUpgrades = recordOf({
  /** Of the incubators, of all income, and of what pads earn while nobody is here. */
  spd: upgrade,
  mul: upgrade,
  cap: upgrade,
  /** Of the treadmill. */
  trk: orElse(whole(0, TOP_TRACK), 0),
});

const newPet = (): Pet => ({ t: 'banakot', r: 0, lv: 1 });

/** A list whose places have a meaning: what doesn't fit leaves its place to the fallback. */
const places = <T>(read: Reader<T>, fallback: () => T, most: number) =>
  listOf<T>(value => read(value) ?? fallback(), most);

const none = () => null;

/** All that the farm keeps. */
const FIELDS = {
  /** Bucks: money of this game alone. */
  b: whole(0),
  /** The hero's speed level, and how far the next one is. */
  spd: whole(0, TOP_SPEED_LEVEL),
  spx: decimal(0),
  pets: places(readPet, newPet, MOST_PETS),
  /** The open pads: which of `pets` runs there. A pet has one pad at most. */
  pads: places<number | null>(orNull(whole(0)), none, MOST_PADS),
  /** Open incubators, and what lies in each. */
  inc: whole(1, MOST_INCUBATORS),
  eggs: places(orNull(readGrowingEgg), none, MOST_INCUBATORS),
  /** Eggs that wait for an incubator, the oldest first. */
  bag: listOf(readEgg, 1000),
  /** The part of a buck that each pad has earned. */
  cash: places(decimal(0), () => 0, MOST_PADS),
  up: readUpgrades,
  /** Until when it has earned. */
  last: decimal(0),
  /** Every kind that was ever owned. */
  seen: listOf(oneOf(PET_KINDS)),
};

/** An older record keeps the egg here that was carried on the trail. */
const readCarried = recordOf({ w: egg.w, tier: egg.t });

/** Other fields (`evWin` of the main page) stay in it as they are. */
export type FarmRecord = { v: 2; carry: null; worlds: number } & {
  [name in keyof typeof FIELDS]: Read<(typeof FIELDS)[name]>;
};

const newFarm = (now: number): FarmRecord => ({
  v: 2,
  b: 150,
  spd: 0,
  spx: 0,
  pets: [newPet()],
  pads: [0, null],
  inc: 2,
  eggs: [],
  bag: [],
  cash: [],
  up: { spd: 0, mul: 0, cap: 0, trk: 0 },
  last: now,
  worlds: 1,
  carry: null,
  seen: [],
});

export interface OpenedFarm {
  farm: FarmRecord;
  /** It was there before this visit. */
  isKept: boolean;
  /** It came with an egg that an older record carried. */
  hasCarried: boolean;
}

/** The one door for a stored farm. Null, or a record of another version, begins a new one. */
export function openFarm(stored: unknown, now: number): OpenedFarm {
  const kept = anyRecord(stored);
  const isKept = kept?.['v'] === 2;
  const farm: FarmRecord = { ...newFarm(now), ...(isKept && kept), carry: null };
  if (isKept) {
    const fresh = newFarm(now);
    const fields = Object.entries(FIELDS).map(([name, read]) => [
      name,
      read(kept[name]) ?? fresh[name as keyof typeof FIELDS],
    ]);
    Object.assign(farm, Object.fromEntries(fields));
  }
  farm.seen = [...new Set([...farm.seen, ...farm.pets.map(({ t }) => t)])];
  fill(farm.pads, 2, null);
  fill(farm.cash, MOST_PADS, 0);
  fill(farm.eggs, MOST_INCUBATORS, null);
  farm.pads = farm.pads.map((pet, pad) =>
    pet !== null && pet < farm.pets.length && farm.pads.indexOf(pet) === pad ? pet : null,
  );
  for (const each of farm.eggs) if (each) each.at = Math.min(each.at, latest(each, now));

  const carried = isKept ? readCarried(kept['carry']) : undefined;
  if (carried) farm.bag.push({ w: carried.w, t: carried.tier });
  return { farm, isKept, hasCarried: carried !== undefined };
}

/** An egg that was laid while the clock ran ahead would otherwise grow for years. */
const latest = ({ w, t }: Egg, now: number) => now + 1000 * eggTier(w, t).t;

function fill<T>(list: T[], length: number, value: T): void {
  while (list.length < length) list.push(value);
}

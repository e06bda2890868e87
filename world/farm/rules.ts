import {
  feedCost,
  hatchSeconds,
  incubatorCost,
  type KeeperUpgrade,
  merchantPrice,
  padCashCap,
  padCost,
  petIncome,
  speedLevelCost,
  trackGain,
  trackUpgradeCost,
  upgradeCost,
} from './economy';
import { EGG_WORLDS, eggTier } from './egg_worlds';
import { EXCLUSIVE_PETS, type PetKind } from './pets';
import {
  type Egg,
  type FarmRecord,
  type GrowingEgg,
  MOST_INCUBATORS,
  MOST_PADS,
  MOST_PETS,
  type Pet,
  TOP_PET_LEVEL,
  TOP_SPEED_LEVEL,
  TOP_TRACK,
  TOP_UPGRADE,
} from './record';

/** Everything that changes a farm. A purchase that is not allowed or not affordable changes nothing and says false. */

export function pay(farm: FarmRecord, price: number): boolean {
  if (farm.b < price) return false;
  farm.b -= price;
  return true;
}

/** Seconds that a farm earns by itself, at most. */
const LONGEST_AWAY = 8 * 3600;

/** Credits what the pads earned by themselves since `last`, and says for how many seconds. */
export function earnWhileAway(farm: FarmRecord, now: number): number {
  const away = Math.max(0, Math.min(LONGEST_AWAY, (now - farm.last) / 1000));
  const seconds = Math.min(away, padCashCap(farm));
  for (const [pad, index] of farm.pads.entries()) {
    const pet = index === null ? undefined : farm.pets[index];
    if (!pet) continue;
    farm.b += Math.floor(petIncome(pet, farm) * seconds + farm.cash[pad]!);
    farm.cash[pad] = 0;
  }
  farm.last = now;
  return away;
}

/** Whole bucks are credited, the rest waits on its pad. */
export function earn(farm: FarmRecord, combo: number, dt: number): void {
  for (const [pad, index] of farm.pads.entries()) {
    const pet = index === null ? undefined : farm.pets[index];
    if (!pet) continue;
    const cash = farm.cash[pad]! + petIncome(pet, farm, combo) * dt;
    farm.b += Math.floor(cash);
    farm.cash[pad] = cash % 1;
  }
}

/** The first pet without a pad runs on the new one. */
export function openPad(farm: FarmRecord): boolean {
  if (farm.pads.length >= MOST_PADS || !pay(farm, padCost(farm))) return false;
  const free = farm.pets.findIndex((_, i) => !farm.pads.includes(i));
  farm.pads.push(free < 0 ? null : free);
  return true;
}

export function openIncubator(farm: FarmRecord): boolean {
  if (farm.inc >= MOST_INCUBATORS || !pay(farm, incubatorCost(farm))) return false;
  farm.inc++;
  return true;
}

/** The oldest egg of the bag begins to grow. */
export function layEgg(farm: FarmRecord, slot: number, now: number): GrowingEgg | null {
  if (slot >= farm.inc || farm.eggs[slot]) return null;
  const egg = farm.bag.shift();
  if (!egg) return null;
  const { w, t, ex = -1 } = egg;
  const growing = { w, t, ...(ex >= 0 && { ex }), at: now + 1000 * hatchSeconds(farm, w, t) };
  farm.eggs[slot] = growing;
  return growing;
}

/** An egg that is ripe by now costs nothing. */
export function speedUp(farm: FarmRecord, egg: GrowingEgg, price: number, now: number): boolean {
  if (egg.at <= now) return true;
  if (!pay(farm, price)) return false;
  egg.at = now;
  return true;
}

/** `random` is in [0, 1). */
export function drawRarity(odds: readonly number[], random: number): number {
  let left = 100 * random;
  const drawn = odds.slice(0, 4).findIndex(chance => {
    if (left < chance) return true;
    left -= chance;
    return false;
  });
  return drawn < 0 ? 4 : drawn;
}

function newborn({ w, t, ex = -1 }: Egg, random: () => number): Pet {
  const giant = EXCLUSIVE_PETS[ex];
  if (giant) return { t: giant, r: 4, lv: 1 };
  const r = drawRarity(eggTier(w, t).odds, random());
  const pool = EGG_WORLDS[w]!.pool[r] as readonly PetKind[];
  return { t: pool[Math.floor(random() * pool.length)]!, r, lv: 1 };
}

/** A ripe egg gives a pet, which takes the first free pad. Null while there is no room for one more. */
export function hatch(
  farm: FarmRecord,
  slot: number,
  now: number,
  random: () => number,
): { pet: Pet; onPad: boolean } | null {
  const egg = farm.eggs[slot];
  if (!egg || egg.at > now || farm.pets.length >= MOST_PETS) return null;
  const pet = newborn(egg, random);
  farm.eggs[slot] = null;
  const index = farm.pets.push(pet) - 1;
  if (!farm.seen.includes(pet.t)) farm.seen.push(pet.t);
  const free = farm.pads.indexOf(null);
  if (free >= 0) farm.pads[free] = index;
  return { pet, onPad: free >= 0 };
}

export function feed(farm: FarmRecord, pet: Pet): boolean {
  if (pet.lv >= TOP_PET_LEVEL || !pay(farm, feedCost(pet))) return false;
  pet.lv++;
  return true;
}

export function upgrade(farm: FarmRecord, id: KeeperUpgrade): boolean {
  if (farm.up[id] >= TOP_UPGRADE || !pay(farm, upgradeCost(farm, id))) return false;
  farm.up[id]++;
  return true;
}

export function upgradeTrack(farm: FarmRecord): boolean {
  if (farm.up.trk >= TOP_TRACK || !pay(farm, trackUpgradeCost(farm))) return false;
  farm.up.trk++;
  return true;
}

/** Runs on the treadmill. True when that brought a new speed level; what is left over counts towards the next. */
export function train(farm: FarmRecord, dt: number): boolean {
  const cost = speedLevelCost(farm.spd);
  farm.spx += dt * trackGain(farm);
  if (farm.spx < cost) return false;
  if (farm.spd >= TOP_SPEED_LEVEL) {
    farm.spx = cost;
    return false;
  }
  farm.spd++;
  // Measured against the new level, not the one that was reached.
  farm.spx = Math.max(0, farm.spx - speedLevelCost(farm.spd));
  return true;
}

/** The pads know their pets by their places in the list, so those move along. */
export function dropPet(farm: FarmRecord, index: number): void {
  farm.pets.splice(index, 1);
  farm.pads = farm.pads.map(pet => {
    if (pet === null || pet === index) return null;
    return pet > index ? pet - 1 : pet;
  });
}

/** A pet that had a pad already changes places with the one that stands there. */
export function movePet(farm: FarmRecord, index: number, pad: number): void {
  const from = farm.pads.indexOf(index);
  if (from >= 0) farm.pads[from] = farm.pads[pad] ?? null;
  farm.pads[pad] = index;
}

/** The places of all pets in their list, the best earner first. */
export const byIncome = (farm: FarmRecord): number[] =>
  farm.pets
    .map((pet, index) => ({ index, income: petIncome(pet, farm) }))
    .sort((a, b) => b.income - a.income)
    .map(({ index }) => index);

export function placeBest(farm: FarmRecord): void {
  const best = byIncome(farm);
  farm.pads = farm.pads.map((_, pad) => best[pad] ?? null);
}

/** The places of the pets without a pad, the cheapest first. */
export const stock = (farm: FarmRecord): number[] =>
  farm.pets
    .map((pet, index) => ({ index, price: merchantPrice(pet) }))
    .filter(({ index }) => !farm.pads.includes(index))
    .sort((a, b) => a.price - b.price)
    .map(({ index }) => index);

export const stockPrice = (farm: FarmRecord, indexes: readonly number[]): number =>
  indexes.reduce((sum, index) => sum + merchantPrice(farm.pets[index]!), 0);

/** The merchant takes them all; says what was paid. */
export function sellStock(farm: FarmRecord, indexes: readonly number[]): number {
  const sum = stockPrice(farm, indexes);
  farm.b += sum;
  for (const index of [...indexes].sort((a, b) => b - a)) dropPet(farm, index);
  return sum;
}

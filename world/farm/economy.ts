import { EGG_WORLDS, eggTier } from './egg_worlds';
import { EXCLUSIVE_PETS, PET_RARITIES, type PetKind } from './pets';
import type { FarmRecord, GrowingEgg, Pet } from './record';

const rarityOf = ({ r }: Pet) => PET_RARITIES[r]!;

/** Bucks a second. `combo` multiplies what every pet earns. */
export const petIncome = (pet: Pet, { up }: Pick<FarmRecord, 'up'>, combo = 1): number =>
  rarityOf(pet).inc * (1 + 0.6 * (pet.lv - 1)) * (1 + 0.1 * up.mul) * combo;

/** The pets that earn, in the order of their pads. */
export const petsOnPads = ({ pads, pets }: Pick<FarmRecord, 'pads' | 'pets'>): Pet[] =>
  pads.flatMap(pet => (pet === null ? [] : (pets[pet] ?? [])));

export const padsIncome = (farm: FarmRecord, combo = 1): number =>
  petsOnPads(farm).reduce((sum, pet) => sum + petIncome(pet, farm, combo), 0);

/** For the next level. */
export const feedCost = (pet: Pet): number => Math.round(rarityOf(pet).feed * 1.8 ** (pet.lv - 1));

export const sellPrice = (pet: Pet): number => Math.round(rarityOf(pet).sell * (1 + 0.9 * (pet.lv - 1)));
export const merchantPrice = (pet: Pet): number => Math.round(1.2 * sellPrice(pet));

export const hatchSeconds = ({ up }: Pick<FarmRecord, 'up'>, world: number, tier: number): number =>
  Math.max(5, Math.round(eggTier(world, tier).t * 0.9 ** up.spd));

export const secondsLeft = ({ at }: GrowingEgg, now: number): number =>
  Math.max(0, Math.ceil((at - now) / 1000));
export const speedUpCost = (egg: GrowingEgg, now: number): number => Math.max(1, 2 * secondsLeft(egg, now));

/** How much faster than usual the hero runs at a speed level. */
export function eggMulAt(level: number): number {
  if (level <= 25) return 1 + 0.12 * level;
  return level <= 100 ? 4 + 0.06 * (level - 25) : 8.5 + 0.01 * (level - 100);
}

/** What a second on the treadmill brings. */
export const trackGain = ({ up }: Pick<FarmRecord, 'up'>): number => 1 + up.trk;
export const trackUpgradeCost = ({ up }: Pick<FarmRecord, 'up'>): number => Math.round(200 * 1.25 ** up.trk);

/** What the treadmill must bring for the next speed level. */
export const speedLevelCost = (level: number): number =>
  Math.round((18 + 0.9 * level + level ** 2 / 40) * (level > 200 ? 10 : 1));

/** How long the hero must still run for it. */
export const levelSeconds = (farm: Pick<FarmRecord, 'spd' | 'spx' | 'up'>): number =>
  Math.ceil((speedLevelCost(farm.spd) - farm.spx) / trackGain(farm));

export const padCost = ({ pads }: Pick<FarmRecord, 'pads'>): number =>
  Math.round(150 * 1.9 ** (pads.length - 2));

const INCUBATOR_COSTS = [0, 400, 1500, 6000] as const;
/** 0 when all are open. */
export const incubatorCost = ({ inc }: Pick<FarmRecord, 'inc'>): number => INCUBATOR_COSTS[inc] ?? 0;

/** So many seconds a pad earns while nobody is here. */
export const padCashCap = ({ up }: Pick<FarmRecord, 'up'>): number => 1800 + 900 * up.cap;

export const KEEPER_UPGRADES = { mul: 300, cap: 200, spd: 150 } as const;
export type KeeperUpgrade = keyof typeof KEEPER_UPGRADES;
export const upgradeCost = ({ up }: Pick<FarmRecord, 'up'>, id: KeeperUpgrade): number =>
  Math.round(KEEPER_UPGRADES[id] * 2.2 ** up[id]);

const giants: readonly PetKind[] = EXCLUSIVE_PETS;
/** Of its model on a pad. Without a kind, of a usual pet. */
export const petModelScale = (level: number, kind?: PetKind): number =>
  kind && giants.includes(kind) ? 7.7 + 0.1 * (level - 1) : 1.5 + 0.12 * (level - 1);

/** What the trail asks for, world by world. */
export const SPEED_NEEDS = EGG_WORLDS.map(({ ic, need }) => `${ic} ⚡${need}`).join(' · ');

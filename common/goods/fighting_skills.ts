import { type Read, tupleOf, whole } from '../readers';

export const AR_MAX_LEVEL = 1000;

/** The arena's records list levels in this order, the profile keeps them by `key`. */
export const AR_SKILLS = [
  { key: 'str', icon: '💪', name: 'Сила' },
  { key: 'agi', icon: '⚡', name: 'Ловкость' },
  { key: 'sta', icon: '🏃', name: 'Выносливость' },
  { key: 'hp', icon: '❤️', name: 'Здоровье' },
] as const;

const level = whole(0, AR_MAX_LEVEL);
export const readLevels = tupleOf(level, level, level, level);
export type Levels = Read<typeof readLevels>;

/** Medals for `k` levels from level `n` on: each costs 50, and 30 for every level that is there already. */
export const arCost = (n: number, k: number): number => 50 * k + 30 * (k * n + (k * (k - 1)) / 2);

/** What a fighter's levels make of it. Times are in seconds. */
export interface ArStats {
  /** Damage of a plain blow. */
  dmg: number;
  /** Factor on the walking speed. */
  spd: number;
  /** Rest after a blow and after a dash. */
  acd: number;
  dcd: number;
  /** The most strength, the factor on what moves cost of it, and what comes back in a second. */
  mst: number;
  sf: number;
  reg: number;
  /** The most health. */
  mhp: number;
}

export function arStats([strength, agility, stamina, health]: Levels): ArStats {
  const quickness = agility / (agility + 200);
  const endurance = 1 + stamina / 40;
  return {
    dmg: 8 * (1 + strength / 12),
    spd: 1 + 0.5 * quickness,
    acd: 0.75 * (1 - 0.42 * quickness),
    dcd: 1.3 * (1 - 0.4 * quickness),
    mst: 100 * endurance,
    sf: endurance ** 0.6,
    reg: 16 * endurance ** 0.8,
    mhp: 100 * (1 + health / 10),
  };
}

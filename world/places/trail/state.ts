import type { Object3D } from 'three';
import { EGG_WORLDS } from '../../farm/egg_worlds';
import { type EggGuard, sleepingGuard } from './guard_rules';
import { NEST_SPOTS, type NestSpot } from './map';

/** How many traps a child may set in a day. */
export const TRAPS_A_DAY = 3;
export const NONE = -1;

export interface EggNest extends NestSpot {
  /** Of the ground. */
  y: number;
  /** Its number in messages. */
  k: number;
  taken: boolean;
  /** Who watches it. */
  gd: EggGuard;
}

/** An egg out of its nest, and which giant it holds; -1 for none. */
export interface Egg {
  n: EggNest;
  ex: number;
}

interface EggCarry extends Egg {
  tier: number;
}

export interface EggDrop extends Egg {
  id: string;
  /** Where it fell. */
  x: number;
  y: number;
  z: number;
  /** From when on its rest counts, by the world's clock. */
  t0: number;
  g: Object3D;
}

export interface EggTrap {
  id: string;
  x: number;
  z: number;
  mine: boolean;
  m: Object3D;
}

const guards = EGG_WORLDS.map((_, w) => sleepingGuard(w));

/** The trail as this page knows it. Nothing of it is kept. */
export const EGG = {
  /** What this child carries. */
  carry: null as EggCarry | null,
  guards,
  nests: NEST_SPOTS.map((spot, k): EggNest => ({ ...spot, y: 0, k, taken: false, gd: guards[spot.w]! })),
  /** Eggs and traps of everybody that lie about. */
  drops: [] as EggDrop[],
  traps: [] as EggTrap[],
  /** Traps that this child may still set today. */
  tn: TRAPS_A_DAY,
  /** Seconds for which it can't move. */
  stun: 0,
  /** Its plot; null until the server has told. */
  slot: null as number | null,
  /** The nest with the legendary egg, and which giant that egg holds. */
  lg: NONE,
  ex: NONE,
};

for (const nest of EGG.nests) nest.gd.ns.push(nest);

import { postToParent } from '../core/parent';
import { comboBonus } from './combo';
import { eggMulAt } from './economy';
import type { PadPet } from './pad_pet';
import { type FarmRecord, MOST_PADS } from './record';

const SAVE_EVERY = 15;

/** The child's own farm on this page: here, or on its plot by the trail. */
export const FARM = {
  /** The saved record; null until the main page has told it. */
  s: null as FarmRecord | null,
  /** Its scene stands. */
  built: false,
  /** What the combo makes of every pet's income. */
  cmb: 1,
  /** Who runs on each pad. */
  pets: Array<PadPet | null>(MOST_PADS).fill(null),
  /** The hero runs on the treadmill. */
  runOn: false,
  /** Seconds left of the boost that a run leaves. */
  boostT: 0,
  /** Seconds to the next save. */
  saveT: SAVE_EVERY,
};

/** Hands the whole record to the main page, which keeps it. */
export function saveFarm(): void {
  const { s: farm } = FARM;
  if (!farm) return;
  farm.last = Date.now();
  FARM.saveT = SAVE_EVERY;
  postToParent({ t: 'farmSave', farm });
}

/** After any change of the pets or pads. */
export function countCombo(farm: FarmRecord): void {
  FARM.cmb = comboBonus(farm).factor;
}

/** How much faster the hero walks here than elsewhere. */
export function farmMoveFactor(): number {
  return FARM.s ? eggMulAt(FARM.s.spd) * (FARM.boostT > 0 ? 1.7 : 1) : 1;
}

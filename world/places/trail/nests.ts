import { EGG, NONE } from './state';
import { showNest } from './stretches';

/** The nest of the egg that this child carries stays empty whatever is heard. */
export function setNestTaken(k: number, taken: boolean): void {
  const nest = EGG.nests[k];
  if (!nest || (!taken && EGG.carry?.n === nest)) return;
  nest.taken = taken;
  if (taken && EGG.lg === k) clearLegendary();
  else showNest(nest);
}

export function clearLegendary(): void {
  const nest = EGG.nests[EGG.lg];
  EGG.lg = NONE;
  if (nest) showNest(nest);
}

/** Marks the nest with the day's rarest egg. */
export function showLegendaryEgg(k: number): void {
  clearLegendary();
  const nest = EGG.nests[k];
  if (!nest) return;
  EGG.lg = k;
  showNest(nest);
}

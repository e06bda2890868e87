import type { RaceKind } from '../../../common/goods/race_cars';
import { clamp } from '../../../common/numbers';
import type { Level } from './layout';

const key = (kind: RaceKind) => `lorvi-racelv-${kind}`;

/** The track that the child chose last for a kind of vehicle; the middle one at first. */
export function raceLevelGet(kind: RaceKind): Level {
  let stored = 0;
  try {
    stored = Math.trunc(Number(localStorage.getItem(key(kind)))) || 0;
  } catch {
    // A page without a store always begins with the middle one.
  }
  return clamp(stored || 2, 1, 3) as Level;
}

export function raceLevelSet(kind: RaceKind, level: Level): void {
  try {
    localStorage.setItem(key(kind), String(level));
  } catch {}
}

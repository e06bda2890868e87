import { STEPS } from './levels';

/** The highest open level of the dance floor and of the run, 1 to 5 each. */
export const CFU = { a: 1, r: 1 };

export const isLocked = (level: number): boolean => (level <= STEPS ? level > CFU.a : level - STEPS > CFU.r);

/** A won level opens the next of its mode. Returns whether that is news. */
export function openNext(level: number): boolean {
  const [mode, won] = level <= STEPS ? (['a', level] as const) : (['r', level - STEPS] as const);
  const next = Math.min(STEPS, won + 1);
  const isNews = next > CFU[mode];
  if (isNews) CFU[mode] = next;
  return isNews;
}

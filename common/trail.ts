import { clockText } from './numbers';

/** The plots at the trail, the one with the shortest way to the eggs first. */
export const TRAIL_PLOTS: readonly number[] = [2, 1, 3, 7, 0, 6, 8, 4, 5, 9];
/** Each egg world has three. */
export const NESTS = 39;
/** Kinds of eggs that only a legendary nest holds. */
export const EXCLUSIVE_EGGS = 4;

/** The guardians' trail closes for the last ten seconds of each of its days. All devices go by their clocks. */
export const EGG_DAY_MS = 310_000;
const EGG_NIGHT_AT_MS = 300_000;

export const isNight = (now = Date.now()): boolean => now % EGG_DAY_MS >= EGG_NIGHT_AT_MS;

/** By day. */
export const secondsToNight = (now = Date.now()): number =>
  Math.ceil((EGG_NIGHT_AT_MS - (now % EGG_DAY_MS)) / 1000);

/** Until the night, or at night until the morning. */
export function dayClockText(now = Date.now()): string {
  const seconds = isNight(now) ? Math.ceil((EGG_DAY_MS - (now % EGG_DAY_MS)) / 1000) : secondsToNight(now);
  return clockText(seconds);
}

/** On this side of the line an egg is home. */
export const EGG_HOME_Z = 23;

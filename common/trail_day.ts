import { clockText } from './numbers';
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

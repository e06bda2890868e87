/**
 * Stateless helpers that bound, round and show numbers; when the bounds cross, `clamp` gives
 * `from`.
 */
export function clamp(value: number, from: number, to: number): number {
  return Math.max(from, Math.min(to, value));
}

/**
 * Halves go up, also below zero: -0.125 becomes -0.12.
 */
export const round2 = (value: number): number => Math.round(value * 100) / 100;

/** Seconds as a clock shows them: 75 is "1:15". */
export const clockText = (seconds: number): string =>
  `${Math.floor(seconds / 60)}:${String(Math.floor(seconds % 60)).padStart(2, '0')}`;

/** The shorter way from one heading to another, in radians. */
export const turnBetween = (from: number, to: number): number =>
  Math.atan2(Math.sin(to - from), Math.cos(to - from));

/** Turns a heading towards another by a share of the shorter way. Radians. */
export function turnTowards(from: number, to: number, share: number): number {
  return from + turnBetween(from, to) * Math.min(1, share);
}

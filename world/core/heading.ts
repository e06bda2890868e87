/** Turns a heading towards another by a share of the shorter way. Radians. */
export function turnTowards(from: number, to: number, share: number): number {
  const way = to - from;
  return from + Math.atan2(Math.sin(way), Math.cos(way)) * Math.min(1, share);
}

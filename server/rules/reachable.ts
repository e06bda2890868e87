// A page may say anything. What no child can reach, by a wide margin, is not ranked.

/** First-try answers: one every six seconds for five hours. */
const STARS_A_DAY = 3000;

/**
 * Whether a player can have come to so many stars in a week. New and restored profiles bring those of some days at
 * once; from then on nobody collects more than one a second.
 */
export function canHaveStars(stars: number, before: number, secondsSince: number): boolean {
  if (stars > 7 * STARS_A_DAY) return false;
  return stars <= STARS_A_DAY || stars - before <= secondsSince;
}

/** From and to, on the boards that never begin anew. */
const REACHABLE = {
  /** Over two hundred stars on every day of a childhood. */
  total: [1, 1_000_000],
  /** Milliseconds for an answer: the pages don't count faster or slower ones. */
  speed: [300, 120_000],
  /** The owner may give a million medals at once. */
  spent: [1, 100_000_000],
  wins: [1, 100_000],
} as const;

/** The value, or none when it is out of reach. */
export function reachable(board: keyof typeof REACHABLE, value: number): number {
  const [from, to] = REACHABLE[board];
  return value >= from && value <= to ? value : 0;
}

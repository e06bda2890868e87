/** Of the first three places; the first one is 1. */
export const medalOf = (place: number): string | undefined => ['🥇', '🥈', '🥉'][place - 1];

/** How a place is shown; the first one is 1. */
export const placeMark = (place: number): string => ['🥇', '🥈', '🥉'][place - 1] ?? String(place);

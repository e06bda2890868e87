const HOUR = 3_600_000;
export const DAY = 24 * HOUR;
const WEEK = 7 * DAY;

/** The clock in Moscow at a moment: its UTC fields (`getUTCHours`, ...) read Moscow's time. */
export const moscow = (now: number): Date => new Date(now + 3 * HOUR);

/** The day in Moscow, as 2026-12-21. */
export const dayOf = (now: number): string => moscow(now).toISOString().slice(0, 10);

/** The week that runs, named by its Monday. It changes at midnight in Moscow. */
export const weekOf = (now: number): string => dayOf(now - ((moscow(now).getUTCDay() + 6) % 7) * DAY);

/** When a week named by its Monday is over. */
export const weekEnd = (week: string): number => Date.parse(`${week}T00:00:00+03:00`) + WEEK;

export const weekBefore = (week: string): string => weekOf(weekEnd(week) - WEEK - DAY);

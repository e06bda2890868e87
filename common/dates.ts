/** In ms. */
export const DAY = 86_400_000;

/** The local calendar date of a moment, as 2026-09-01. */
export function dstr(moment: Date): string {
  const two = (n: number) => String(n).padStart(2, '0');
  return `${String(moment.getFullYear()).padStart(4, '0')}-${two(moment.getMonth() + 1)}-${two(moment.getDate())}`;
}

export function todayStr(): string {
  return dstr(new Date());
}

/** The date so many days before a moment's own. Counted from noon: a day with a changed clock is still one day. */
export function dateBefore(moment: Date, days: number): string {
  return dstr(new Date(moment.getFullYear(), moment.getMonth(), moment.getDate() - days, 12));
}

/** When children sleep, and their pets. */
export function isNight(moment: Date): boolean {
  const hour = moment.getHours();
  return hour >= 21 || hour < 7;
}

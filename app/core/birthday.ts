import { S, save } from './profile';

/** The ages the game is made for. */
export const YOUNGEST = 6;
export const OLDEST = 17;

/** Whole years on a day; 0 without a year, negative for a birth date to come. */
export function ageFromBirth(birth: string, now = new Date()): number {
  const [year, month = 1, day = 1] = birth.split('-').map(Number);
  if (!year) return 0;
  const thisMonth = now.getMonth() + 1;
  const early = thisMonth < month || (thisMonth === month && now.getDate() < day);
  return now.getFullYear() - year - (early ? 1 : 0);
}

/** Keeps the stored age in step with the birth date. */
export function refreshAge(): void {
  if (!S.birth) return;
  const years = ageFromBirth(S.birth);
  const age = Math.min(years, OLDEST);
  if (years < YOUNGEST || age === S.age) return;
  S.age = age;
  save();
}

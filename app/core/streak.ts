import { dstr } from '../../common/dates';
import { S } from './profile';

/** Days in a row with a finished adventure, up to today, or up to yesterday while today's is not done. */
export function streak(now = new Date()): number {
  const finished = new Set(S.days);
  // Noon: a day with a changed clock is still one day long.
  const day = new Date(now.getFullYear(), now.getMonth(), now.getDate(), 12);
  const back = () => day.setDate(day.getDate() - 1);
  if (!finished.has(dstr(day))) back();
  let days = 0;
  for (; finished.has(dstr(day)); back()) days++;
  return days;
}

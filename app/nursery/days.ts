import { DAY, dateBefore, dstr } from '../../common/dates';
import type { NurseryDay, NurseryRecord } from './record';

/** What is done on one date. It begins anew at the first look on the next. */
export function nuD(nu: NurseryRecord, now: Date): NurseryDay {
  const day = dstr(now);
  if (nu.d?.day !== day) {
    nu.d = { day, feeds: 0, plays: 0, gifts: 0, island: 0, claimed: [], chest: 0, sclaim: 0 };
  }
  return nu.d;
}

/**
 * The child opens the nursery: the streak of days goes on, and the pets have grown hungry. Until then they stay as they
 * were left, also over midnight.
 */
export function nuTouch(nu: NurseryRecord, now: Date): void {
  goOn(nu.streak, now);
  const today = dstr(now);
  for (const pet of nu.pets) {
    if (pet.dk === today) continue;
    const lost = 10 + 10 * missedDays(pet.dk, today);
    pet.food = Math.max(20, (pet.food ?? 60) - lost);
    pet.joy = Math.max(20, (pet.joy ?? 60) - lost);
    pet.fed = 0;
    pet.pl = 0;
    pet.dk = today;
  }
  nuD(nu, now);
}

/** A new week brings its freeze before the gap is judged. */
function goOn(streak: NurseryRecord['streak'], now: Date): void {
  const monday = dateBefore(now, (now.getDay() + 6) % 7);
  if (streak.fw !== monday) {
    streak.fw = monday;
    streak.freeze = 1;
  }
  const today = dstr(now);
  // A clock that was set back by a day, or a flight to the west, costs no streak.
  if (streak.last === today || streak.last === dateBefore(now, -1)) return;
  if (streak.last === dateBefore(now, 1)) streak.n++;
  else if (streak.last === dateBefore(now, 2) && streak.freeze > 0) {
    streak.freeze--;
    streak.n++;
  } else streak.n = 1;
  streak.last = today;
}

/** Whole days between two dates; a date that is none counts as yesterday. */
const missedDays = (from: string, to: string) =>
  Math.max(0, (Date.parse(to) - Date.parse(from)) / DAY - 1 || 0);

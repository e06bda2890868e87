import { todayStr } from '../../common/dates';
import { clamp } from '../../common/numbers';
import { addCarrots } from '../core/medals';
import { S, save } from '../core/profile';
import { toast } from '../core/toast';
import { sWin } from '../core/tones';

interface Reward {
  /** Medals: a report may ask for fewer, never for more. */
  most: number;
  /** The day record of the profile that counts them, and the most it pays. */
  day?: 'fruitDay' | 'woodDay';
  aDay?: number;
  /** Only each such report of the day is paid. */
  every?: number;
  /** Told when they are paid, and when the day has no more. */
  text?: string;
  full?: string;
  fanfare?: true;
}

/** Everything that the world pays for with medals. The world reports; the rules are here alone. */
const REWARDS = {
  chest: { most: 25, text: 'Сундук открыт! +25 медалей', fanfare: true },
  /** The world tells the child itself. */
  income: { most: 200 },
  secret: { most: 15, fanfare: true },
  fruit: {
    most: 1,
    day: 'fruitDay',
    aDay: 10,
    text: '🦉 Сова: +1 медаль за фрукты',
    full: '🦉 Сова: на сегодня хватит фруктов, приходи завтра!',
  },
  wood: { most: 1, day: 'woodDay', aDay: 10, every: 3, text: '🪓 Лесоруб! 3 дерева — +1 медаль' },
} as const satisfies Record<string, Reward>;

/** Pays a reward within its rules, and says so in its own text or the given one. Without a number it is paid whole. */
export function pay(name: keyof typeof REWARDS, { n, text }: { n?: number; text?: string } = {}): void {
  const reward: Reward = REWARDS[name];
  const day = reward.day && paidToday(reward.day);
  if (day && reward.every) {
    day.n = (day.n ?? 0) + 1;
    save();
    if (day.n % reward.every > 0) return;
  }
  const left = day && reward.aDay ? reward.aDay - day.m : reward.most;
  if (left <= 0 && reward.full) return toast(reward.full);
  const medals = clamp(n ?? reward.most, 0, Math.min(reward.most, left));
  if (medals <= 0) return;
  if (day) day.m += medals;
  addCarrots(medals);
  if (reward.fanfare) sWin();
  const told = text ?? reward.text;
  if (told) toast(told);
}

/** The day record of a reward; one of another day begins anew. */
function paidToday(name: NonNullable<Reward['day']>): { d: string; m: number; n?: number } {
  const today = todayStr();
  const stored = S[name];
  if (stored?.d === today) return stored;
  const fresh = { d: today, m: 0, n: 0 };
  S[name] = fresh;
  return fresh;
}

import { clamp } from '../../common/numbers';
import { addCarrots } from '../core/medals';
import { save } from '../core/profile';
import { toast } from '../core/toast';
import { sWin } from '../core/tones';
import { paidToday } from './day_records';
import { WORLD } from './visit';

interface Terms {
  /** Medals: a report may ask for fewer, never for more. */
  most: number;
  /** The day record of the profile that counts them, and the most it pays. */
  day?: 'fruitDay' | 'woodDay' | 'parkDay' | 'raceDay' | 'cbDay' | 'arDay' | 'seaDay' | 'skyDay';
  aDay?: number;
  /** For so many ms of the same visit it is not paid again. */
  pause?: number;
  /** Told when they are paid, and when the day has no more. */
  text?: string;
  full?: string;
  fanfare?: true;
}

/** With `every`, only each such report of the day is paid; the day record counts them. */
type Reward = Terms & ({ every?: never } | { every: number; day: 'woodDay' });

const WHOLE_VISIT = Number.POSITIVE_INFINITY;
const GAME_PAUSE = 20_000;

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
  uniChest: { most: 50, text: '🦄 Единорог нашёл сундучок: +50 медалей!', fanfare: true },
  boss: { most: 60, pause: WHOLE_VISIT, fanfare: true },
  camp: { most: 150, pause: 60_000 },
  game: { most: 15, pause: GAME_PAUSE, fanfare: true },
  school: { most: 40, pause: GAME_PAUSE, fanfare: true },
  chase: { most: 1000, pause: GAME_PAUSE, fanfare: true },
  park: {
    most: 5,
    day: 'parkDay',
    aDay: 40,
    full: 'Сегодня в парке уже 40 медалей — это максимум. Дальше медали — за задания!',
    fanfare: true,
  },
  sideChest: { most: 50, fanfare: true },
  /** Rings to swim and to fly through. */
  reef: { most: 24, day: 'seaDay', aDay: 72, fanfare: true },
  rings: { most: 24, day: 'skyDay', aDay: 72, fanfare: true },
  race: {
    most: 9,
    day: 'raceDay',
    aDay: 30,
    full: 'Сегодня в гонках уже 30 медалей — это максимум. Дальше медали — за задания!',
    fanfare: true,
  },
  carball: {
    most: 60,
    day: 'cbDay',
    aDay: 300,
    full: '⚽ Сегодня медали за футбол уже все получены (до 300 в день)',
    fanfare: true,
  },
  /** The fight tells its outcome itself, also when the day has no more. */
  arena: { most: 150, day: 'arDay', aDay: 800, fanfare: true },
  drivingSchool: { most: 30, text: '🎓 Школа вождения пройдена — +30 медалей', fanfare: true },
} as const satisfies Record<string, Reward>;

interface Report {
  /** Medals asked for; without a number it is paid whole. */
  n?: number;
  /** Which boss or game: each has a pause of its own. */
  of?: string;
  text?: (paid: number) => string;
}

/** Pays a reward within its rules and says so, in the table's text or the given one. Gives what was paid. */
export function pay(name: keyof typeof REWARDS, { n, of = '', text }: Report = {}): number {
  const reward: Reward = REWARDS[name];
  const wanted = clamp(n ?? reward.most, 0, reward.most);
  if (wanted <= 0 || !isTurn(reward)) return 0;
  const day = reward.day && paidToday(reward.day);
  const left = day && reward.aDay ? reward.aDay - day.m : reward.most;
  if (left <= 0) {
    if (reward.full) toast(reward.full);
    return 0;
  }
  if (reward.pause && isPaused(`${name} ${of}`, reward.pause)) return 0;
  const medals = Math.min(wanted, left);
  if (day) day.m += medals;
  addCarrots(medals);
  if (reward.fanfare) sWin();
  const told = text?.(medals) ?? reward.text;
  if (told) toast(told);
  return medals;
}

function isTurn(reward: Reward): boolean {
  if (!reward.every) return true;
  const day = paidToday(reward.day);
  day.n += 1;
  save();
  return day.n % reward.every === 0;
}

/** Was the same paid a short while ago in this visit? If not, its pause begins now. */
function isPaused(what: string, pause: number): boolean {
  const last = WORLD?.paid.get(what);
  if (last !== undefined && Date.now() - last < pause) return true;
  WORLD?.paid.set(what, Date.now());
  return false;
}

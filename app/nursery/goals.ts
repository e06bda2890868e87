import { nuD } from './days';
import type { NurseryDay, NurseryRecord } from './record';

interface Task {
  id: string;
  t: string;
  /** How much is to be done, and the medals for it. */
  n: number;
  r: number;
  /** `stars` are today's right first answers. */
  done(day: NurseryDay, stars: number): number;
}

/** Five small goals for every day. Profiles hold the ids. */
export const NU_TASKS: readonly Task[] = [
  { id: 'stars', t: 'Собери 10 ⭐ в уроках', n: 10, r: 15, done: (_, stars) => stars },
  { id: 'feed', t: 'Покорми питомца', n: 1, r: 15, done: ({ feeds }) => feeds },
  { id: 'play', t: 'Поиграй с питомцами 3 раза', n: 3, r: 15, done: ({ plays }) => plays },
  { id: 'island', t: 'Загляни на Остров героев', n: 1, r: 20, done: ({ island }) => island },
  { id: 'gift', t: 'Забери подарок у питомца', n: 1, r: 20, done: ({ gifts }) => gifts },
];

/** Medals for the days of a streak. After the last it begins again. */
export const NU_STREAK = [20, 30, 50, 80, 120, 200, 500] as const;

export const CHEST = { medals: 100, star: 2 } as const;

export const taskProgress = (task: Task, day: NurseryDay, stars: number): number =>
  Math.min(task.n, task.done(day, stars));

/** The medals for a task that is done, once a day; 0 when there are none. */
export function nuClaimTask(nu: NurseryRecord, id: string, now: Date, stars: number): number {
  const day = nuD(nu, now);
  const task = NU_TASKS.find(each => each.id === id);
  if (!task || day.claimed.includes(id) || taskProgress(task, day, stars) < task.n) return 0;
  day.claimed.push(id);
  return task.r;
}

export const chestReady = ({ chest, claimed }: NurseryDay): boolean =>
  !chest && NU_TASKS.every(({ id }) => claimed.includes(id));

export function nuChestOpen(nu: NurseryRecord, now: Date): boolean {
  const day = nuD(nu, now);
  if (!chestReady(day)) return false;
  day.chest = 1;
  nu.star += CHEST.star;
  return true;
}

/** The day's place in the row of seven, from 0. A streak that has not begun is on its first day. */
export const streakPlace = ({ streak }: NurseryRecord): number =>
  (Math.max(1, streak.n) - 1) % NU_STREAK.length;

export const streakReward = (nu: NurseryRecord): number => NU_STREAK[streakPlace(nu)] as number;

/** The medals of today's place, once a day; 0 when they are taken. */
export function nuStreakClaim(nu: NurseryRecord, now: Date): number {
  const day = nuD(nu, now);
  if (day.sclaim) return 0;
  day.sclaim = 1;
  return streakReward(nu);
}

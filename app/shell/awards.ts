/*
 * Defines the awards and grants them. Each entry of AWARDS carries a condition that reads the
 * current profile, so checkAwards can run at any time without arguments. It adds the ids of newly
 * met conditions to S.awards, saves, and shows one toast a moment later. Ids are only ever added
 * here, so an award outlives the condition that earned it.
 */
import { S, save } from '../core/profile';
import { streak } from '../core/streak';
import { TH } from '../core/themes';
import { toast } from '../core/toast';
import { sWin } from '../core/tones';

interface Award {
  /**
   * This is the key kept in S.awards; changing it would lock the award again for those who have
   * it.
   */
  id: string;
  t: string;
  d: string;
  /** Picks one of the hero's three award icons. */
  tier: 0 | 1 | 2;
  earned: () => boolean;
}

/** Right first answers in all subjects. */
export function totalOk(): number {
  // Only ok is summed, so 20, 0 and 29 give 49 whatever the wrong answers are.
  return Object.values(S.stats).reduce((sum, { ok }) => sum + ok, 0);
}

/** Chapters and articles read. */
export function readTotal(): number {
  // A counter that is missing counts as zero.
  return (S.readCount || 0) + (S.enc.count || 0);
}

/** In the order in which a check announces them. */
export const AWARDS: readonly Award[] = [
  {
    id: 'first',
    t: 'Первое приключение',
    d: 'Пройди приключение дня',
    tier: 0,
    earned: () => S.days.length >= 1,
  },
  {
    id: 'streak3',
    t: 'Три дня подряд',
    d: 'Занимайся 3 дня без пропусков',
    tier: 0,
    earned: () => streak() >= 3,
  },
  {
    id: 'ok50',
    t: '50 верных ответов',
    d: 'Ответь верно с первого раза 50 раз',
    tier: 0,
    earned: () => totalOk() >= 50,
  },
  {
    id: 'art5',
    t: 'Художник',
    d: 'Сохрани 5 рисунков в альбом',
    tier: 0,
    earned: () => S.gallery.length >= 5,
  },
  {
    id: 'read5',
    t: 'Читатель',
    d: 'Прочитай 5 глав или статей',
    tier: 1,
    earned: () => readTotal() >= 5,
  },
  {
    id: 'streak7',
    t: 'Неделя без пропусков',
    d: 'Занимайся 7 дней подряд',
    tier: 1,
    earned: () => streak() >= 7,
  },
  {
    id: 'lvl',
    t: 'Новая высота',
    d: 'Подними уровень в любом предмете',
    tier: 1,
    // One raised subject is enough, even if another went down: rus -1 with eng +1 earns it.
    earned: () => Object.values(S.adj).some(offset => offset > 0),
  },
  {
    id: 'eng30',
    t: 'Полиглот',
    d: '30 верных ответов по английскому',
    tier: 1,
    // A subject without any statistics yet counts as zero right answers.
    earned: () => (S.stats.eng?.ok ?? 0) >= 30,
  },
  {
    id: 'math100',
    t: 'Математик',
    d: '100 верных ответов по математике',
    tier: 2,
    earned: () => (S.stats.math?.ok ?? 0) >= 100,
  },
  { id: 'ok300', t: 'Знаток', d: '300 верных ответов', tier: 2, earned: () => totalOk() >= 300 },
  {
    id: 'read20',
    t: 'Книжный червячок',
    d: 'Прочитай 20 глав или статей',
    tier: 2,
    earned: () => readTotal() >= 20,
  },
  { id: 'days30', t: 'Чемпион', d: '30 дней занятий', tier: 2, earned: () => S.days.length >= 30 },
];

/** Grants what is newly earned and announces the last of it. An earned award stays. */
export function checkAwards(): void {
  // The check for an id already held comes first, so a repeated call grants nothing twice and does
  // not evaluate conditions already met.
  const granted = AWARDS.filter(({ id, earned }) => !S.awards.includes(id) && earned());
  const last = granted.at(-1);
  // With nothing new there is neither a save nor a toast.
  if (!last) return;
  // All new ids are stored at once, though only the last is announced. Thirty days in a row can
  // grant four awards and show just the one for 30 days.
  S.awards.push(...granted.map(({ id }) => id));
  save();
  setTimeout(() => {
    toast(`${TH().award[last.tier]} Новая награда: «${last.t}»!`);
    sWin();
  }, 400);
}

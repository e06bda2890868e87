import { todayStr } from '../../common/dates';
import { bookSt, dailyBook, TITLES } from '../content/reading/contents';
import { type DayPlan, S, save } from '../core/profile';

/** The nine steps of the daily adventure, in their order. */
export const STEPS = [
  { id: 'review', t: 'Повторялка', ic: '🔁' },
  { id: 'read', t: 'Читаем', ic: '📖' },
  { id: 'draw', t: 'Рисуем', ic: '🎨' },
  { id: 'math', t: 'Математика', ic: '🔢' },
  { id: 'break', t: 'Зарядка', ic: '🤸' },
  { id: 'rus', t: 'Русский язык', ic: '🔤' },
  { id: 'world', t: 'Мир вокруг', ic: '🌍' },
  { id: 'eng', t: 'Английский', ic: '💬' },
  { id: 'finish', t: 'Финиш', ic: '🏁' },
] as const;

export type StepId = (typeof STEPS)[number]['id'];

/** The plan of today, made when the stored one belongs to another day or names a text that is not there. */
export function ensureDay(): DayPlan {
  const date = todayStr();
  // Earlier versions had one book.
  if (S.today) S.today.book ||= 'story';
  if (S.today?.date !== date || !TITLES[S.today.book]?.[S.today.chapter]) {
    const book = dailyBook();
    S.today = { date, step: 0, book, chapter: bookSt(book).next % TITLES[book].length, done: false };
    save();
  }
  return S.today;
}

export const dayTitle = ({ book, chapter }: DayPlan) => TITLES[book][chapter]!;

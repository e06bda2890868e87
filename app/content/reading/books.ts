import type { ChoiceQuestion } from '../../../common/question';
import { L } from '../../core/levels';
import { type BookId, S } from '../../core/profile';
import type { BookItem } from './book_item';
import { ENC } from './encyclopedia';
import { answersQ } from './reading_questions';
import { CH } from './story';

interface Book {
  t: string;
  ic: string;
  /** What one item is called. */
  unit: string;
  items: readonly BookItem[];
}

export const BOOKS: Record<BookId, Book> = {
  story: { t: 'Сказка про Бусю и Тимку', ic: '🐰', unit: 'Глава', items: CH },
  enc: { t: 'Энциклопедия юного героя', ic: '🔭', unit: 'Статья', items: ENC },
};

/** From this reading level on the day's text comes from the encyclopedia. */
const ENCYCLOPEDIA_FROM = 5;

/** The book for a new day. */
export function dailyBook(): BookId {
  return L('lit') >= ENCYCLOPEDIA_FROM ? 'enc' : 'story';
}

/** Where a child is in a book: the item of the next new day, and how many daily readings are done. */
interface ReadingPosition {
  next: number;
  count: number;
}

/** The live position in the open profile: writing to it changes the profile. */
export function bookSt(book: BookId): ReadingPosition {
  if (book === 'enc') {
    S.enc ??= { next: 0, count: 0 };
    return S.enc;
  }
  return {
    get next() {
      return S.chapter;
    },
    set next(item) {
      S.chapter = item;
    },
    get count() {
      return S.readCount || 0;
    },
    set count(readings) {
      S.readCount = readings;
    },
  };
}

/** The questions on one chapter or article. */
export function bookQs(book: BookId, item: number): ChoiceQuestion[] {
  return BOOKS[book].items[item]!.q.map((row, i) => answersQ(row, `${book}${item}-${i}`));
}

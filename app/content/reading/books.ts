/*
 * Joins the titles, kept apart from the texts, with the chapters and articles of both books, and
 * turns an item's rows into choice questions. Titles and texts are matched by position alone.
 */
import type { ChoiceQuestion } from '../../../common/question';
import type { BookId } from '../../core/profile';
import type { BookItem, BookText } from './book_item';
import { TITLES } from './contents';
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

/**
 * Adding or moving a text means doing the same in TITLES; a missing title would show up as
 * undefined, not as an error.
 */
const titled = (book: BookId, texts: readonly BookText[]): BookItem[] =>
  texts.map((text, i) => ({ t: TITLES[book][i]!, ...text }));

export const BOOKS: Record<BookId, Book> = {
  story: { t: 'Сказка про Бусю и Тимку', ic: '🐰', unit: 'Глава', items: titled('story', CH) },
  enc: { t: 'Энциклопедия юного героя', ic: '🔭', unit: 'Статья', items: titled('enc', ENC) },
};

/** The questions on one chapter or article. */
export function bookQs(book: BookId, item: number): ChoiceQuestion[] {
  // The key carries book, item and row, counted from zero, so reordering rows changes which
  // question a key names.
  return BOOKS[book].items[item]!.q.map((row, i) => answersQ(row, `${book}${item}-${i}`));
}

import { L } from '../../core/levels';
import { type BookId, S } from '../../core/profile';

/** The titles in the order of the texts: the home screen names the day's reading without loading the books. */
export const TITLES: Record<BookId, readonly string[]> = {
  story: [
    'Волшебная кисточка',
    'Девять волосков',
    'Сорок сапожек',
    'Кривой мостик',
    'Буква на ручке',
    'Чужие следы',
    'Снеговик Пломбир',
    'Звезда для ёлки',
    'Голос в метели',
    'Мокрое письмо',
    'В гости к Марту',
    'Мальчик в мокрых сапогах',
    'Подарок от всего леса',
    'Чёрные точки',
    'До свидания, Пломбир!',
    'Обычная кисточка',
    'Качели до облаков',
    'Ночной гость',
    'Как разбудить медведя',
    'Праздник лета',
  ],
  enc: [
    'Почему небо голубое?',
    'Байкал',
    'Круговорот воды',
    'Тайга',
    'Как книга стала доступной',
    'Мотор внутри нас',
    'Почему меняются времена года?',
    'Первый человек в космосе',
    'Танец пчелы',
    'Зачем мы спим?',
  ],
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

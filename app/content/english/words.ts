/** An English word, its translation, its picture and the level at which it is first asked. */
export type EnWord = readonly [en: string, ru: string, pic: string, level: number];

/** The picture of every weekday: it names none of them. */
export const CALENDAR = '📅';

const COLOURS: EnWord[] = [
  ['red', 'красный', '🔴', 1],
  ['blue', 'синий', '🔵', 1],
  ['green', 'зелёный', '🟢', 1],
  ['yellow', 'жёлтый', '🟡', 1],
  ['black', 'чёрный', '⚫', 2],
  ['white', 'белый', '⚪', 2],
  ['orange', 'оранжевый', '🟠', 2],
  ['brown', 'коричневый', '🟤', 3],
  ['purple', 'фиолетовый', '🟣', 3],
];

const THINGS: EnWord[] = [
  // animals
  ['cat', 'кошка', '🐱', 1],
  ['dog', 'собака', '🐶', 1],
  ['fish', 'рыба', '🐟', 1],
  ['bird', 'птица', '🐦', 1],
  ['rabbit', 'кролик', '🐰', 2],
  ['bear', 'медведь', '🐻', 2],
  ['mouse', 'мышь', '🐭', 2],
  ['frog', 'лягушка', '🐸', 2],
  ['horse', 'лошадь', '🐴', 2],
  ['cow', 'корова', '🐮', 2],
  ['lion', 'лев', '🦁', 3],
  ['elephant', 'слон', '🐘', 3],
  ['fox', 'лиса', '🦊', 3],
  ['monkey', 'обезьяна', '🐵', 3],
  ['tiger', 'тигр', '🐯', 3],
  // family
  ['mother', 'мама', '👩', 2],
  ['father', 'папа', '👨', 2],
  ['brother', 'брат', '👦', 2],
  ['sister', 'сестра', '👧', 2],
  ['grandmother', 'бабушка', '👵', 3],
  ['grandfather', 'дедушка', '👴', 3],
  ['baby', 'малыш', '👶', 3],
  // food
  ['apple', 'яблоко', '🍎', 1],
  ['milk', 'молоко', '🥛', 1],
  ['banana', 'банан', '🍌', 1],
  ['bread', 'хлеб', '🍞', 2],
  ['cheese', 'сыр', '🧀', 2],
  ['egg', 'яйцо', '🥚', 2],
  ['cake', 'торт', '🎂', 2],
  ['water', 'вода', '💧', 2],
  ['soup', 'суп', '🍲', 3],
  ['carrot', 'морковь', '🥕', 3],
  ['tomato', 'помидор', '🍅', 3],
  // school
  ['school', 'школа', '🏫', 2],
  ['book', 'книга', '📕', 2],
  ['pen', 'ручка', '🖊️', 2],
  ['pencil', 'карандаш', '✏️', 3],
  ['ruler', 'линейка', '📏', 3],
  ['scissors', 'ножницы', '✂️', 4],
  ['map', 'карта', '🗺️', 4],
  // body
  ['eye', 'глаз', '👁️', 3],
  ['ear', 'ухо', '👂', 3],
  ['nose', 'нос', '👃', 3],
  ['hand', 'рука', '🖐️', 3],
  ['leg', 'нога', '🦵', 4],
  ['tooth', 'зуб', '🦷', 4],
  ['heart', 'сердце', '❤️', 5],
  // around us
  ['sun', 'солнце', '☀️', 1],
  ['ball', 'мяч', '⚽', 1],
  ['house', 'дом', '🏠', 2],
  ['car', 'машина', '🚗', 2],
  ['tree', 'дерево', '🌳', 2],
  ['flower', 'цветок', '🌸', 2],
  ['star', 'звезда', '⭐', 3],
  ['moon', 'луна', '🌙', 3],
  ['key', 'ключ', '🔑', 3],
  ['door', 'дверь', '🚪', 3],
  ['clock', 'часы', '⏰', 4],
  ['umbrella', 'зонт', '☂️', 4],
  // days of the week
  ['Monday', 'понедельник', CALENDAR, 5],
  ['Tuesday', 'вторник', CALENDAR, 5],
  ['Wednesday', 'среда', CALENDAR, 5],
  ['Thursday', 'четверг', CALENDAR, 5],
  ['Friday', 'пятница', CALENDAR, 5],
  ['Saturday', 'суббота', CALENDAR, 5],
  ['Sunday', 'воскресенье', CALENDAR, 5],
  // seasons
  ['spring', 'весна', '🌸', 4],
  ['summer', 'лето', '☀️', 4],
  ['autumn', 'осень', '🍂', 4],
  ['winter', 'зима', '❄️', 4],
];

const VERBS: EnWord[] = [
  ['run', 'бежать', '🏃', 4],
  ['swim', 'плавать', '🏊', 4],
  ['read', 'читать', '📖', 4],
  ['write', 'писать', '✍️', 4],
  ['sleep', 'спать', '😴', 4],
  ['eat', 'есть', '🍽️', 4],
  ['drink', 'пить', '🥤', 4],
  ['sing', 'петь', '🎤', 5],
  ['dance', 'танцевать', '💃', 5],
  ['draw', 'рисовать', '🎨', 5],
  ['think', 'думать', '🤔', 5],
  ['listen', 'слушать', '🎧', 5],
];

const ADJECTIVES: EnWord[] = [
  ['big', 'большой', '🐘', 4],
  ['small', 'маленький', '🐭', 4],
  ['happy', 'счастливый', '😊', 4],
  ['sad', 'грустный', '😢', 4],
  ['hot', 'горячий', '🔥', 5],
  ['cold', 'холодный', '🧊', 5],
  ['angry', 'сердитый', '😠', 6],
  ['tired', 'уставший', '🥱', 6],
  ['surprised', 'удивлённый', '😲', 6],
  ['sick', 'больной', '🤒', 6],
  ['brave', 'смелый', '🦁', 7],
  ['clever', 'умный', '🤓', 7],
];

const SORTS = [COLOURS, THINGS, VERBS, ADJECTIVES];

export const EN: readonly EnWord[] = SORTS.flat();

/** Words that could each be said of the other's picture. */
const ALIKE = [
  ['mother', 'sister', 'grandmother'],
  ['father', 'brother', 'grandfather'],
  ['baby', 'brother', 'sister'],
  ['pen', 'pencil'],
  ['write', 'draw'],
  ['big', 'brave'],
  ['brave', 'angry'],
  ['sun', 'star'],
  ['school', 'house'],
  ['happy', 'clever'],
  ['sick', 'tired', 'sad'],
  ['sick', 'hot'],
  ['sick', 'cold'],
  ['tired', 'surprised'],
  ['spring', 'summer', 'sun'],
  ['spring', 'summer', 'flower', 'tree'],
  ['autumn', 'umbrella'],
  ['milk', 'water'],
  // One boy in twelve sees these colours alike.
  ['red', 'green', 'brown', 'orange'],
  ['yellow', 'green', 'orange'],
  ['blue', 'purple'],
];

/**
 * The rows that may stand beside a word in a question about its picture: only one of the words must fit it.
 * So a colour stands among colours (an apple is red too), a deed among deeds.
 */
export function besidePicture(pool: readonly EnWord[], row: EnWord): EnWord[] {
  const sort = SORTS.find(words => words.includes(row)) ?? [];
  const fits = (other: EnWord) =>
    sort.includes(other) &&
    other[2] !== row[2] &&
    !ALIKE.some(words => words.includes(row[0]) && words.includes(other[0]));
  const near = pool.filter(fits);
  return near.length >= 2 ? near : EN.filter(fits);
}

/** Number words, each at its value. */
export const NUMS = [
  'zero',
  'one',
  'two',
  'three',
  'four',
  'five',
  'six',
  'seven',
  'eight',
  'nine',
  'ten',
  'eleven',
  'twelve',
  'thirteen',
  'fourteen',
  'fifteen',
  'sixteen',
  'seventeen',
  'eighteen',
  'nineteen',
  'twenty',
];

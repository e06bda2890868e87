type PictureWord = readonly [word: string, picture: string];

/**
 * The child sees only the picture: it must have one usual name, and the name's first sound must be its first letter (of
 * the letters that stand for two sounds only Ё is asked). A word has the same picture in all tables of this file.
 */
export const FIRST: readonly PictureWord[] = [
  ['арбуз', '🍉'],
  ['банан', '🍌'],
  ['велосипед', '🚲'],
  ['гитара', '🎸'],
  ['дом', '🏠'],
  ['ёжик', '🦔'],
  ['жираф', '🦒'],
  ['зебра', '🦓'],
  ['кот', '🐱'],
  ['лимон', '🍋'],
  ['морковь', '🥕'],
  ['нос', '👃'],
  ['облако', '☁️'],
  ['пингвин', '🐧'],
  ['ракета', '🚀'],
  ['рыба', '🐟'],
  ['слон', '🐘'],
  ['сыр', '🧀'],
  ['тигр', '🐯'],
  ['улитка', '🐌'],
  ['фонарик', '🔦'],
  ['хомяк', '🐹'],
  ['шар', '🎈'],
  ['чай', '🍵'],
];

/** Words to put together from letter tiles. */
export const LETW: readonly PictureWord[] = [
  ['заяц', '🐰'],
  ['лиса', '🦊'],
  ['кит', '🐳'],
  ['кот', '🐱'],
  ['дом', '🏠'],
  ['сыр', '🧀'],
  ['лев', '🦁'],
  ['нос', '👃'],
  ['слон', '🐘'],
  ['волк', '🐺'],
  ['сова', '🦉'],
  ['краб', '🦀'],
  ['утка', '🦆'],
  ['роза', '🌹'],
  ['рыба', '🐟'],
  ['ключ', '🔑'],
  ['груша', '🍐'],
  ['зебра', '🦓'],
];

/** Words of one to four syllables. */
export const SYLW: readonly PictureWord[] = [
  ['кот', '🐱'],
  ['слон', '🐘'],
  ['сыр', '🧀'],
  ['ключ', '🔑'],
  ['рыба', '🐟'],
  ['лиса', '🦊'],
  ['заяц', '🐰'],
  ['груша', '🍐'],
  ['ракета', '🚀'],
  ['корова', '🐮'],
  ['собака', '🐶'],
  ['машина', '🚗'],
  ['черепаха', '🐢'],
  ['велосипед', '🚲'],
  ['обезьяна', '🐵'],
  ['помидоры', '🍅🍅'],
];

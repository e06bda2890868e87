type PictureWord = readonly [word: string, picture: string, alsoCalled?: string];

/**
 * The child sees only the picture: the name's first sound must be its first letter (of the letters that stand for two
 * sounds only Ё is asked), and no letter may be called wrong that begins another name or spelling of it. A word has
 * the same picture in all tables of this file.
 */
export const FIRST: readonly PictureWord[] = [
  ['арбуз', '🍉'],
  ['банан', '🍌'],
  ['велосипед', '🚲'],
  ['гитара', '🎸'],
  ['дом', '🏠'],
  ['ёжик', '🦔', 'ежик'],
  ['жираф', '🦒'],
  ['зебра', '🦓'],
  ['кот', '🐱'],
  ['лимон', '🍋'],
  ['морковь', '🥕'],
  ['нос', '👃'],
  ['облако', '☁️', 'туча'],
  ['пингвин', '🐧'],
  ['ракета', '🚀'],
  ['рыба', '🐟'],
  ['слон', '🐘'],
  ['сыр', '🧀'],
  ['тигр', '🐯'],
  ['улитка', '🐌'],
  ['фонарик', '🔦', 'лампа'],
  ['хлеб', '🍞', 'батон булка тост'],
  ['шоколад', '🍫', 'плитка конфета'],
  ['чай', '🍵', 'кружка пиала миска суп'],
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

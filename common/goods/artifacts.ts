/**
 * Builds the artifact collection as one table of rows, and a second table that gives each rarity a
 * label, a number of medals and a colour. The two meet in `r`: the number in a row is the key into
 * ART_R. The rows pass through `artifacts`, which changes nothing at run time but keeps their ids
 * as exact texts, so ArtifactId follows the table by itself.
 */
type Rarity = 1 | 2 | 3;

export interface Artifact<Id extends string = string> {
  /**
   * The one field that tells rows apart. Icons repeat: 'oldkey' and 'cloudkey' share a key, 'map'
   * and 'pirmap' a map.
   */
  id: Id;
  ic: string;
  n: string;
  /**
   * With 1, as for 'compass', ART_R gives 25 medals; with 3, as for 'sword', it gives 100.
   */
  r: Rarity;
  /** Part of a small collection of its own. The main one is all without these. */
  sky?: true;
  /**
   * No row has both marks. Whoever wants the main collection has to leave out both, which gives 24
   * of the 36 rows; the marks take 6 each.
   */
  sea?: true;
}

/**
 * Typing the constant as a plain list of Artifact would widen every id to string. Inferring `Id`
 * here checks the shape of the rows and still keeps the literals. Duplicate ids are not noticed.
 */
const artifacts = <Id extends string>(rows: readonly Artifact<Id>[]): readonly Artifact<Id>[] => rows;

/** What is found in the world and kept for good, in the order of the collection. Profiles hold the ids. */
export const ARTIFACTS = artifacts([
  { id: 'compass', ic: '🧭', n: 'Старый компас', r: 1 },
  { id: 'map', ic: '🗺️', n: 'Карта сокровищ', r: 1 },
  { id: 'acorn', ic: '🌰', n: 'Золотой жёлудь', r: 1 },
  { id: 'owl', ic: '🦉', n: 'Амулет совы', r: 1 },
  { id: 'lamp', ic: '🏮', n: 'Фонарь предков', r: 1 },
  { id: 'feather', ic: '🌟', n: 'Перо жар-птицы', r: 2 },
  { id: 'coin', ic: '💰', n: 'Древняя монета', r: 1 },
  { id: 'crystal', ic: '💎', n: 'Лесной кристалл', r: 2 },
  { id: 'shell', ic: '🐚', n: 'Поющая ракушка', r: 1 },
  { id: 'bell', ic: '🔔', n: 'Колокольчик эльфов', r: 1 },
  { id: 'scroll', ic: '📜', n: 'Свиток мудреца', r: 1 },
  { id: 'oldkey', ic: '🗝️', n: 'Ключ от старой башни', r: 1 },
  { id: 'ball', ic: '🔮', n: 'Хрустальный шар', r: 2 },
  { id: 'amphora', ic: '🏺', n: 'Кувшин пиратов', r: 2 },
  { id: 'hourglass', ic: '⏳', n: 'Песочные часы времени', r: 2 },
  { id: 'dragoneye', ic: '🧿', n: 'Глаз дракона', r: 2 },
  { id: 'planet', ic: '🪐', n: 'Камень с далёкой планеты', r: 2 },
  { id: 'snowflake', ic: '❄️', n: 'Вечная снежинка', r: 2 },
  { id: 'crown1', ic: '👑', n: 'Корона первого героя', r: 3 },
  { id: 'sword', ic: '🗡️', n: 'Меч света', r: 3 },
  { id: 'shield', ic: '🛡️', n: 'Щит Тилиморы', r: 3 },
  { id: 'phxegg', ic: '🥚', n: 'Яйцо феникса', r: 3 },
  { id: 'rainbowstone', ic: '🌈', n: 'Радужный камень', r: 3 },
  { id: 'cup', ic: '🏆', n: 'Кубок чемпиона гонок', r: 3 },
  { id: 'cloudkey', ic: '🗝️', n: 'Ключ от облаков', r: 2, sky: true },
  { id: 'windbell', ic: '🔔', n: 'Колокол ветров', r: 1, sky: true },
  { id: 'starshard', ic: '⭐', n: 'Осколок звезды', r: 2, sky: true },
  { id: 'sunfeather', ic: '☀️', n: 'Солнечное перо', r: 3, sky: true },
  { id: 'moonpearl', ic: '🌙', n: 'Лунная жемчужина', r: 3, sky: true },
  { id: 'rainjar', ic: '🌈', n: 'Банка с радугой', r: 1, sky: true },
  { id: 'trident', ic: '🔱', n: 'Трезубец Нептуна', r: 3, sea: true },
  { id: 'pearlring', ic: '💍', n: 'Жемчужное кольцо', r: 2, sea: true },
  { id: 'shellhorn', ic: '🐚', n: 'Рог тритона', r: 2, sea: true },
  { id: 'anchor', ic: '⚓', n: 'Старинный якорь', r: 1, sea: true },
  { id: 'seastar', ic: '🌟', n: 'Морская звезда', r: 1, sea: true },
  { id: 'pirmap', ic: '🗺️', n: 'Карта пиратов', r: 1, sea: true },
]);
export type ArtifactId = (typeof ARTIFACTS)[number]['id'];

/**
 * The Record asks for an entry for each rarity, so a new number in Rarity does not compile until
 * it has its label, medals and colour here.
 */
export const ART_R: Readonly<Record<Rarity, readonly [name: string, medals: number, colour: string]>> = {
  1: ['обычный', 25, '#8C96A8'],
  2: ['редкий', 50, '#3B9BE0'],
  3: ['легендарный', 100, '#E0A21B'],
};

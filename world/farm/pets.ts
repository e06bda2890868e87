/*
 * Tables that describe the pets: the worth and colour of each rarity, the shown name of each kind,
 * and which kinds are giants. Saved farms point into them, a rarity and a giant by index, a kind
 * by its key. So a shown name can be reworded freely, but reordering rarities or giants would
 * change what is already saved: `ex: 1` means the mammoth only while it stands second.
 */
import type { GiantId } from '../characters/creatures/exclusive/exclusive_pets';
import type { PetId } from '../characters/creatures/looks';

/** What each rarity is worth, by the `r` of a saved pet. */
export const PET_RARITIES = [
  { n: 'Обычный', c: '#B8C2CC', inc: 1, feed: 20, sell: 20 },
  { n: 'Редкий', c: '#3B9BE0', inc: 4, feed: 90, sell: 90 },
  { n: 'Эпический', c: '#8A5CD1', inc: 14, feed: 350, sell: 350 },
  { n: 'Легендарный', c: '#FFC93C', inc: 50, feed: 1500, sell: 1500 },
  { n: 'Мифический', c: '#FF5CA8', inc: 200, feed: 6000, sell: 6000 },
] as const;

/** In the order of the pet index. Saved pets name their kind. */
export const PET_NAMES = {
  banakot: 'Бананокот',
  arbuzozavr: 'Арбузозавр',
  kaktusenok: 'Кактусёнок',
  tortozavr: 'Тортозавр',
  robopes: 'Робопёс',
  akulapchela: 'Акулопчела',
  kosmokit: 'Космокит',
  drakonchik: 'Золотой дракончик',
  unicorn: 'Единорог',
  skydragon: 'Небесный дракончик',
  phoenix: 'Феникс',
  pegasus: 'Пегас',
  wolf: 'Белый волк',
  fox: 'Лисёнок',
  husky: 'Хаски',
  deer: 'Олень',
  chicken: 'Цыплёнок',
  frog: 'Лягушонок',
  dino: 'Динозаврик',
  yeti: 'Снежный малыш',
  snowfox: 'Снежная лиса',
  snowalpaca: 'Снежная альпака',
  pinkalpaca: 'Сладкая альпака',
  mushking: 'Король грибов',
  mushkid: 'Грибочек',
  ninja: 'Ниндзя-малыш',
  whale: 'Кит',
  mammoth: 'Мамонт',
  giraffe: 'Жираф',
  archangel: 'Архангел',
  cow: 'Коровка',
  bull: 'Бычок',
  donkey: 'Ослик',
  horse: 'Лошадка',
  shiba: 'Сиба-ину',
  stag: 'Олень-король',
  alien: 'Инопланетянин',
  birb: 'Птенчик',
  spiky: 'Колючка',
  pigeon: 'Голубок',
  bigalien: 'Пришелец',
  bigbirb: 'Синяя птица',
  bluedemon: 'Синий бес',
  bunny: 'Зайка',
  bigfish: 'Рыба-зубастик',
  monkroose: 'Мартышка',
  orc: 'Орк-малыш',
  orcskull: 'Череполов',
  tribal: 'Тотемчик',
  demon: 'Бесёнок',
  cactoro: 'Кактусоро',
  fdemon: 'Летучий бес',
  ftribal: 'Летающий тотем',
} as const satisfies { readonly [id in PetId | GiantId]?: string };

/**
 * Taken from the keys of the table, so no kind can lack a name. A creature id that is left out
 * there still compiles, but isn't a pet of the farm.
 */
export type PetKind = keyof typeof PET_NAMES;
/**
 * `Object.keys` returns plain strings, hence the cast. The readers in `record.ts` check saved
 * kinds against this list, and a saved pet that fails the check becomes a new `banakot` of level
 * 1.
 */
export const PET_KINDS = Object.keys(PET_NAMES) as readonly PetKind[];

/** The giants. Saved eggs name them by their place in this list. */
export const EXCLUSIVE_PETS = [
  'whale',
  'mammoth',
  'giraffe',
  'archangel',
] as const satisfies readonly GiantId[];

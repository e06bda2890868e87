/*
 * Holds the table of things a hero can wear and derives from it the id types, the price list and
 * the groupings. The rows are literal constants, so the unions of ids, overall and for each slot,
 * follow from the data and change with it. The raw rows stay private to the module; other code
 * gets the list that `priced` returns for them. The wings are a hand-kept selection of ids that
 * the compiler checks against the rows worn on the back.
 */
import type { AccessorySlot } from '../look';
import { priced } from './price';

/**
 * `Id` defaults to `string` so that the rows can be checked against this shape before their union
 * of ids exists. The finished list then uses the same shape with the exact ids.
 */
export interface Accessory<Id extends string = string> {
  /**
   * Must be unique, which the compiler does not check: two equal ids merge into one member of the
   * union. An outfit saved under an old id no longer matches after a rename.
   */
  id: Id;
  n: string;
  /**
   * Also sorts the id into its union: 'fins' with 'feet' belongs to `AccessoryIn<'feet'>`.
   */
  slot: AccessorySlot;
  /** Medals; 0 is not sold for them. */
  p: number;
  /**
   * Left out where the name says enough. Speeds and keys in it are plain text, so a figure such as
   * ×1,3 has to be kept in step with the real effect by hand.
   */
  desc?: string;
  /** Paid with pearls under the sea, or with feathers in the sky. The shop shows it once it is owned. */
  sea?: true;
  /**
   * Left out rather than set to false. The rows that carry it have a `p` of 0 and no `sea`, a
   * pairing that the type does not enforce.
   */
  sky?: true;
  /**
   * In the table these rows cost from 5000 to 40000 before the factor, while the other rows sold
   * for medals cost from 40 to 350.
   */
  prem?: true;
}

/** With the prices before the shop's factor. */
const ROWS = [
  {
    id: 'fins',
    slot: 'feet',
    n: 'Ласты',
    p: 0,
    sea: true,
    desc: 'Награда краба-торговца: ласты, как у настоящего ныряльщика',
  },
  {
    id: 'divemask',
    slot: 'glasses',
    n: 'Маска ныряльщика',
    p: 0,
    sea: true,
    desc: 'Награда краба-торговца: маска для подводного мира',
  },
  {
    id: 'neptune',
    slot: 'hat',
    n: 'Корона Нептуна',
    p: 0,
    sea: true,
    desc: 'Награда краба-торговца: корона с трезубцем',
  },
  {
    id: 'cloudwings',
    slot: 'back',
    n: 'Облачные крылья',
    p: 0,
    sky: true,
    desc: 'Облачные крылья: лёгкий полёт на облаках — кнопка 🕊️ (V), Пробел — выше. Скорость ×1,5',
  },
  {
    id: 'skyhalo',
    slot: 'aura',
    n: 'Нимб облаков',
    p: 0,
    sky: true,
    desc: 'Награда небесной лавки: сияющий облачный нимб',
  },
  {
    id: 'cloudcrown',
    slot: 'hat',
    n: 'Корона облаков',
    p: 0,
    sky: true,
    desc: 'Награда небесной лавки: корона из облачков',
  },
  { id: 'wreath', slot: 'hat', n: 'Венок из цветов', p: 80 },
  { id: 'phones', slot: 'hat', n: 'Наушники', p: 100 },
  { id: 'wizard', slot: 'hat', n: 'Шляпа волшебника', p: 150 },
  { id: 'crown', slot: 'hat', n: 'Корона', p: 250 },
  { id: 'round', slot: 'glasses', n: 'Круглые очки', p: 50 },
  { id: 'sun', slot: 'glasses', n: 'Солнечные очки', p: 70 },
  { id: 'hearts', slot: 'glasses', n: 'Очки-сердечки', p: 90 },
  { id: 'bowtie', slot: 'neck', n: 'Бабочка', p: 40 },
  { id: 'scarf', slot: 'neck', n: 'Тёплый шарф', p: 60 },
  { id: 'beads', slot: 'neck', n: 'Бусы', p: 120 },
  { id: 'goldmedal', slot: 'neck', n: 'Золотая медаль', p: 200 },
  { id: 'backpack', slot: 'back', n: 'Рюкзак', p: 80 },
  { id: 'cape', slot: 'back', n: 'Плащ героя', p: 150 },
  {
    id: 'wings',
    slot: 'back',
    n: 'Крылья феи',
    p: 350,
    desc: 'Крылья феи: надень и лети! Кнопка 🕊️ (клавиша V) — взлёт, Пробел — выше. Скорость полёта ×1,3',
  },
  { id: 'stars', slot: 'aura', n: 'Звёздное сияние', p: 100 },
  { id: 'rainbow', slot: 'aura', n: 'Радуга', p: 150 },
  { id: 'flame', slot: 'aura', n: 'Огонь героя', p: 300 },
  { id: 'diamondcrown', slot: 'hat', n: 'Алмазная корона', p: 8000, prem: true },
  { id: 'knight', slot: 'hat', n: 'Шлем рыцаря', p: 5000, prem: true },
  { id: 'cyber', slot: 'glasses', n: 'Кибер-очки', p: 5000, prem: true },
  { id: 'goldchain', slot: 'neck', n: 'Золотая цепь с алмазом', p: 6000, prem: true },
  {
    id: 'jetpack',
    slot: 'back',
    n: 'Реактивный ранец',
    p: 9000,
    prem: true,
    desc: 'Держи Пробел в прыжке — ранец поднимает вверх! (на острове и в зонах)',
  },
  {
    id: 'dragonwings',
    slot: 'back',
    n: 'Крылья дракона',
    p: 7000,
    prem: true,
    desc: 'Крылья дракона: быстрый и мощный полёт — кнопка 🕊️ (V), Пробел — выше. Скорость ×1,75',
  },
  { id: 'rocketboots', slot: 'feet', n: 'Ракетные ботинки', p: 5000, prem: true },
  { id: 'galaxy', slot: 'aura', n: 'Галактика', p: 6000, prem: true },
  {
    id: 'magichat',
    slot: 'hat',
    n: 'Шляпа фокусника',
    p: 10000,
    prem: true,
    desc: 'В 3D-мире кнопка 🎩 (или G): из шляпы выпрыгивает кролик и устраивает салют — его видят все рядом!',
  },
  {
    id: 'hoverboard',
    slot: 'feet',
    n: 'Ховерборд',
    p: 10000,
    prem: true,
    desc: 'В 3D-мире бегаешь на 30% быстрее и можешь мчаться прямо по воде!',
  },
  {
    id: 'rainbowtrail',
    slot: 'aura',
    n: 'Радужный след',
    p: 15000,
    prem: true,
    desc: 'За героем тянется радуга — её видят все на общем острове',
  },
  {
    id: 'goldwings',
    slot: 'back',
    n: 'Золотые крылья',
    p: 20000,
    prem: true,
    desc: 'Золотые крылья: летай ×2 быстрее — кнопка 🕊️ (V), Пробел — выше. А ещё двойной прыжок и парение',
  },
  {
    id: 'phoenixcrown',
    slot: 'hat',
    n: 'Корона феникса',
    p: 25000,
    prem: true,
    desc: 'Огненная корона: над героем горит пламя, его видят все на общем острове',
  },
  {
    id: 'starvision',
    slot: 'glasses',
    n: 'Звёздные очки',
    p: 25000,
    prem: true,
    desc: 'Очки-звёзды светятся, а в 3D-мире рядом с героем вспыхивают звёздочки',
  },
  {
    id: 'heroamulet',
    slot: 'neck',
    n: 'Амулет героя',
    p: 25000,
    prem: true,
    desc: 'Магнит: кристаллы сами подлетают к герою, а амулет светится',
  },
  {
    id: 'turboskates',
    slot: 'feet',
    n: 'Турбо-ролики',
    p: 25000,
    prem: true,
    desc: 'В 3D-мире бегаешь на 40% быстрее, а колёса светятся',
  },
  {
    id: 'aurora',
    slot: 'aura',
    n: 'Северное сияние',
    p: 30000,
    prem: true,
    desc: 'Над героем переливаются зелёные и фиолетовые ленты северного сияния',
  },
  {
    id: 'rainbowwings',
    slot: 'back',
    n: 'Радужные крылья',
    p: 40000,
    prem: true,
    desc: 'Радужные крылья — самые большие и самые быстрые (×2,4): кнопка 🕊️ (V), Пробел — выше, двойной прыжок и парение',
  },
] as const satisfies readonly Accessory[];
/**
 * Exact only because the rows are `as const` and checked with `satisfies`. Annotated as `readonly
 * Accessory[]` instead, they would widen every id to `string`, and a misspelt one would compile.
 */
export type AccessoryId = (typeof ROWS)[number]['id'];
/** Those that are worn in one place. */
export type AccessoryIn<Slot extends AccessorySlot> = Extract<(typeof ROWS)[number], { slot: Slot }>['id'];

/** What a hero wears over the clothes, in the order of the shop. Saved outfits hold the ids. */
export const WARDROBE = priced<Accessory<AccessoryId>>(ROWS);

/**
 * An array, so that the order is explicit. The type rejects an unknown slot but not a forgotten
 * one: a new `AccessorySlot` needs its entry added here by hand.
 */
export const SLOTS: readonly (readonly [slot: AccessorySlot, icon: string, label: string])[] = [
  ['hat', '🎩', 'Шапки'],
  ['glasses', '👓', 'Очки'],
  ['neck', '🧣', 'На шею'],
  ['back', '🎒', 'За спину'],
  ['feet', '👟', 'Обувь'],
  ['aura', '✨', 'Сияние'],
];

/** Worn on the back, but sold on a rack of their own. */
export const WING_IDS = [
  'wings',
  'cloudwings',
  'dragonwings',
  'goldwings',
  'rainbowwings',
] as const satisfies readonly AccessoryIn<'back'>[];
/**
 * Narrower than `AccessoryIn<'back'>`, which also has 'backpack', 'cape' and 'jetpack'. New wings
 * need both a row and an entry in the list above; the compiler notices only a missing row.
 */
export type WingId = (typeof WING_IDS)[number];

/*
 * Lists the clothes of the 3D hero as five racks and derives from them the types that looks made
 * by the game must fit. `garments` gives names to the columns of a row and applies the shop factor
 * to its price. From there a rack goes two ways: as a value into WR, which joins it with a colour
 * field and a palette, and as a type through IdOf into GarmentIds, Garments and MadeLook. WR_BASE
 * is checked against those same types, so a hero cannot start in a garment that they do not know.
 */
import type { HeroId } from '../heroes';
import type { Look } from '../look';
import { priced } from './price';

/**
 * The price is the one before the factor. Gender comes last so that rows for everybody can leave
 * it out.
 */
type Row<Id> = readonly [id: Id, name: string, price: number, icon: string, gender?: 'm' | 'f'];

export interface Garment<Id extends string = string> {
  /** As the look holds it; the empty one is "no hat". */
  id: Id;
  n: string;
  /**
   * Already multiplied: 'spiky' is written with 60 and costs 60 * 20 = 1200. A price of 0 stays 0.
   */
  p: number;
  ic: string;
  /** Offered to this gender alone; the bunny wears everything. */
  g?: 'm' | 'f';
}

/**
 * Columns become fields first because `priced` looks for `p` on an object. A row without a gender
 * still gets the key `g`, holding undefined, so test its value and not whether the key is there.
 */
const garments = <Id extends string>(rows: readonly Row<Id>[]): readonly Garment<Id>[] =>
  priced(rows.map(([id, n, p, ic, g]) => ({ id, n, p, ic, g })));

const HAIR = garments([
  ['short', 'Короткая', 0, '👦'],
  ['spiky', 'Ёжик', 60, '🦔', 'm'],
  ['bob', 'Каре', 80, '👧', 'f'],
  ['pony', 'Хвостик', 80, '🎀', 'f'],
  ['pigtails', 'Два хвостика', 100, '👧', 'f'],
  ['bun', 'Пучок', 100, '🩰', 'f'],
  ['long', 'Длинные волосы', 120, '👱', 'f'],
  ['curly', 'Кудряшки', 120, '🌀'],
  ['mohawk', 'Ирокез', 150, '🦄', 'm'],
  ['tousled', 'Взъерошенная', 90, '🦁'],
  ['dreads', 'Дреды', 140, '🧶'],
  ['bunnyEars', 'Заячьи ушки', 200, '🐰'],
]);

/**
 * 'cap' and 'bow' are also ids of old accessories. They do not clash: those are read from the
 * outfit's `hat`, these from the look's.
 */
const HAT = garments([
  ['', 'Без шапки', 0, '🙂'],
  ['cap', 'Кепка', 60, '🧢'],
  ['capBack', 'Кепка козырьком назад', 60, '🧢'],
  ['beanie', 'Шапка с помпоном', 80, '⛄'],
  ['bow', 'Бант', 50, '🎀', 'f'],
  ['headband', 'Ободок', 40, '👑', 'f'],
  ['party', 'Праздничный колпак', 90, '🎉'],
  ['cowboy', 'Ковбойская шляпа', 150, '🤠'],
  ['police', 'Фуражка', 200, '👮'],
  ['fire', 'Каска пожарного', 200, '🚒'],
  ['space', 'Шлем космонавта', 250, '🚀'],
]);

const TOP = garments([
  ['tshirt', 'Футболка', 0, '👕'],
  ['stripes', 'Полосатая футболка', 70, '👕'],
  ['longsleeve', 'Лонгслив', 60, '👚'],
  ['hoodie', 'Худи', 120, '🧥'],
  ['tank', 'Майка', 50, '🎽'],
  ['sweater', 'Свитер с узором', 120, '🧶'],
  ['polo', 'Поло', 90, '👕'],
  ['raincoat', 'Дождевик', 130, '🧥'],
  ['vest', 'Жилетка-пуховик', 110, '🦺'],
  ['jersey', 'Футбольная форма', 150, '⚽', 'm'],
  ['dress', 'Платье', 150, '👗', 'f'],
  ['sundress', 'Сарафан', 200, '👗', 'f'],
  ['tutu', 'Пачка', 250, '🩰', 'f'],
  ['fairy', 'Платье феи', 400, '🧚', 'f'],
  ['gown', 'Бальное платье', 500, '👸', 'f'],
  ['flamedress', 'Огненное платье ✨', 3000, '🔥', 'f'],
  ['stardress', 'Звёздное платье ✨', 4000, '🌟', 'f'],
  ['leotard', 'Купальник гимнастки', 150, '🤸', 'f'],
  ['coat', 'Куртка пожарного', 200, '🚒'],
  ['uniform', 'Форма полицейского', 200, '👮'],
  ['suit', 'Скафандр', 250, '🚀'],
]);

const BOTTOM = garments([
  ['jeans', 'Джинсы', 0, '👖'],
  ['pants', 'Брюки', 60, '👖'],
  ['cargo', 'Карго', 100, '👖'],
  ['joggers', 'Джоггеры', 90, '👖'],
  ['shorts', 'Шорты', 60, '🩳'],
  ['skirt', 'Юбка', 80, '👗', 'f'],
  ['leggings', 'Леггинсы', 70, '🧘'],
]);

const SHOES = garments([
  ['sneakers', 'Кроссовки', 0, '👟'],
  ['boots', 'Ботинки', 60, '🥾'],
  ['rainboots', 'Резиновые сапоги', 90, '🥾'],
  ['sandals', 'Сандалии', 60, '👡'],
  ['rollers', 'Ролики', 120, '⛸️'],
  ['cleats', 'Бутсы', 80, '⚽', 'm'],
  ['ballet', 'Балетки', 80, '🩰', 'f'],
  ['heavy', 'Космические ботинки', 150, '🚀'],
]);

/**
 * Gives exact ids only because `garments` keeps them as literals. For a rack typed as plain
 * Garment[] it would yield string, and GarmentIds would then accept any text.
 */
type IdOf<Rack extends readonly Garment[]> = Rack[number]['id'];

/** All there is to wear: what hangs on the racks, and what comes only with a hero or with a whole outfit. */
export interface GarmentIds {
  /**
   * 'sweep' has no row in HAIR, so WR does not list it and it has no price; a search of the rack
   * for it finds nothing. The same goes for the ids added by hand below.
   */
  hair: IdOf<typeof HAIR> | 'sweep';
  hat: IdOf<typeof HAT> | 'pandaEars' | 'tiara' | 'antenna' | 'horns';
  top: IdOf<typeof TOP> | 'jacket';
  /**
   * 'none' is what the gymnast has under her leotard in WR_BASE.
   */
  bottom: IdOf<typeof BOTTOM> | 'none';
  shoes: IdOf<typeof SHOES>;
}
/** Without "no hat". */
export type HatId = Exclude<GarmentIds['hat'], ''>;
/**
 * Ties each category to its own ids: 'jeans' as a `top` does not compile. Every key may be
 * missing, as the bunny has no hat and the princess has nothing listed.
 */
type Garments = { readonly [category in GarmentCategory]?: GarmentIds[category] };

/** A look that comes with the game; those of players may hold any text. */
export type MadeLook = Look & Garments;

/**
 * One palette for three racks: hats, tops and bottoms.
 */
export const WR_COL = [
  '#E0503C',
  '#FF8A1F',
  '#FFC93C',
  '#3FA66B',
  '#2E9E4F',
  '#7FD0FF',
  '#3B9BE0',
  '#2F4FC8',
  '#8A5CD1',
  '#F25C9A',
  '#FFFFFF',
  '#C0C6D0',
  '#26324A',
  '#8B5A2B',
] as const;
export const WR_HAIR = [
  '#26201C',
  '#3B2A1E',
  '#5A3A20',
  '#7A5232',
  '#A0662E',
  '#C58B4A',
  '#E8C46A',
  '#F2E3B0',
  '#FFF4D6',
  '#D9481E',
  '#B8352A',
  '#E8E8F0',
  '#9CA3AF',
  '#8A5CD1',
  '#F25C9A',
  '#FF8AC4',
  '#3B9BE0',
  '#7FD0FF',
  '#3FA66B',
  '#7FE0B0',
] as const;
/**
 * Skin and eyes belong to no garment, so these two palettes are not attached to any rack in WR.
 */
export const WR_SKIN = ['#F7D2B6', '#EDB98F', '#C98E62', '#8D5A3B', '#FFFFFF'] as const;
export const WR_EYES = ['#5B3A1E', '#7A4A1E', '#3B7FD8', '#3FA66B', '#8A5CD1', '#26324A'] as const;

/**
 * The source of GarmentCategory. A name added here must also get its ids in GarmentIds and its
 * rack in WR before the types agree.
 */
export const GARMENT_CATEGORIES = ['hair', 'hat', 'top', 'bottom', 'shoes'] as const;
export type GarmentCategory = (typeof GARMENT_CATEGORIES)[number];

interface Rack {
  n: string;
  ic: string;
  /**
   * The exact ids are lost at this point: read through WR, an id is just a string. Only the rack
   * constants keep the narrow types.
   */
  items: readonly Garment[];
  /** Where the look keeps the colour, and what is offered for it. */
  col?: 'hairC' | 'hatC' | 'topC' | 'bottomC';
  /**
   * Comes together with `col`. Shoes have neither, so code that offers colours has to cope with
   * both missing.
   */
  colors?: readonly string[];
}

/** The clothes of the 3D hero, in the order of the racks. The first of each costs nothing. */
export const WR: Readonly<Record<GarmentCategory, Rack>> = {
  hair: { n: 'Причёска', ic: '💇', items: HAIR, col: 'hairC', colors: WR_HAIR },
  hat: { n: 'Головной убор', ic: '🧢', items: HAT, col: 'hatC', colors: WR_COL },
  top: { n: 'Верх', ic: '👕', items: TOP, col: 'topC', colors: WR_COL },
  bottom: { n: 'Низ', ic: '👖', items: BOTTOM, col: 'bottomC', colors: WR_COL },
  shoes: { n: 'Обувь', ic: '👟', items: SHOES },
};

/**
 * 'body' is added here and not to GARMENT_CATEGORIES, so a walk over that list meets only racks
 * that have `items`.
 */
export type Category = GarmentCategory | 'body';

/** What a child chooses its look from. The last holds no garments. */
export const RACKS: Readonly<Record<Category, { n: string; ic: string }>> = {
  ...WR,
  body: { n: 'Внешность', ic: '🙂' },
};

/** What each hero has come in. The princess never changes. */
export const WR_BASE: Readonly<Record<HeroId, Garments>> = {
  bunny: { hair: 'bunnyEars', top: 'hoodie', bottom: 'pants', shoes: 'sneakers' },
  gym: { hair: 'bun', top: 'leotard', bottom: 'none', shoes: 'ballet' },
  cosmo: { hair: 'short', hat: 'space', top: 'suit', bottom: 'pants', shoes: 'heavy' },
  soccer: { hair: 'spiky', top: 'jersey', bottom: 'shorts', shoes: 'cleats' },
  fire: { hair: 'short', hat: 'fire', top: 'coat', bottom: 'pants', shoes: 'boots' },
  police: { hair: 'short', hat: 'police', top: 'uniform', bottom: 'pants', shoes: 'boots' },
  rubi: {},
};

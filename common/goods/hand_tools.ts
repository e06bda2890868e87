/*
 * Lists the tools a hero can hold, with their prices raised to what the shop asks. The rows run
 * through `tools` for their exact ids and through `priced` for the factor, once, as the module
 * loads. HandToolId is taken from the result.
 */
import { priced } from './price';

export interface HandTool<Id extends string = string> {
  id: Id;
  n: string;
  d: string;
  /**
   * Base price in the rows, final price in GEAR_SHOP: 'axe2' goes from 150 to 3000. The first axe
   * keeps its 0, since `priced` leaves a zero untouched.
   */
  p: number;
  ic: string;
  /** Every hero has it; no profile lists it. */
  free?: true;
  prem?: true;
}

/**
 * Keeps each id as a literal on its way into `priced`; without it HandToolId would be plain
 * string.
 */
const tools = <Id extends string>(rows: readonly HandTool<Id>[]) => priced(rows);

/** What a hero holds on the island and by the campfire. */
export const GEAR_SHOP = tools([
  {
    id: 'axe',
    ic: '🪓',
    n: 'Деревянный топор',
    p: 0,
    free: true,
    d: 'Есть у каждого героя. Рубит дерево за 4 удара (F или клик). У костра из дерева выпадают брёвна.',
  },
  {
    id: 'axe2',
    ic: '🪓',
    n: 'Стальной топор',
    p: 150,
    d: 'Рубит в 2 раза быстрее — дерево падает за 2 удара',
  },
  { id: 'axe3', ic: '🪓', n: 'Золотой топор', p: 350, d: 'Дерево падает с одного удара!' },
  {
    id: 'sling',
    ic: '🎯',
    n: 'Рогатка',
    p: 120,
    d: 'Стреляет шишками туда, куда смотрит камера. Шакал убегает с одного попадания, медведю нужно 3. 12 зарядов',
  },
  {
    id: 'water',
    ic: '💦',
    n: 'Водный бластер',
    p: 200,
    d: 'Брызгает струёй вперёд — прогоняет зверей рядом. 15 зарядов',
  },
  { id: 'torch', ic: '🔥', n: 'Факел', p: 180, d: 'Звери боятся огня и не подходят близко. Ночью светит' },
  { id: 'popper', ic: '🎉', n: 'Хлопушка', p: 300, d: 'БАХ! Все звери вокруг разбегаются. 3 заряда' },
  {
    id: 'machete',
    ic: '🗡️',
    n: 'Мачете',
    p: 5000,
    prem: true,
    d: 'ПРЕМИУМ. Одним взмахом валит до 3 деревьев перед героем и отгоняет зверей рядом',
  },
  {
    id: 'shotgun',
    ic: '💥',
    n: 'Дробовик',
    p: 7000,
    prem: true,
    d: 'ПРЕМИУМ. Игрушечный: стреляет веером из 7 шишек — пугает сразу нескольких зверей, медведь убегает с одного залпа. 8 зарядов',
  },
]);
/**
 * Includes the free 'axe', although profiles do not list it. A tool in the hand can be that one,
 * so owning has to be decided by `free` as well as by the profile.
 */
export type HandToolId = (typeof GEAR_SHOP)[number]['id'];

/*
 * Lists the companions and turns their base prices into the ones that the child pays. The rows go
 * through `companions`, which fixes the exact ids as types, and on to `priced`, which multiplies
 * each price once while the module loads. CompanionId is then read off the finished list, so
 * adding a row is enough to make its id known to the types.
 */
import { priced } from './price';

export interface Companion<Id extends string = string> {
  id: Id;
  n: string;
  /**
   * Written in the rows before the factor, read from COMPANIONS after it: 150 for 'banakot'
   * becomes 150 * 20 = 3000. Multiplying again at the till would charge twenty times too much.
   */
  p: number;
  d?: string;
  prem?: true;
}

/**
 * Called directly, `priced` would infer the ids as plain string. This step binds them to `Id`
 * first, and `priced` hands the row type back as it got it.
 */
const companions = <Id extends string>(rows: readonly Companion<Id>[]) => priced(rows);

/** The creatures that follow a hero. Profiles hold the ids. */
export const COMPANIONS = companions([
  { id: 'banakot', n: 'Бананокот', p: 150 },
  { id: 'kaktusenok', n: 'Кактусёнок', p: 150 },
  { id: 'robopes', n: 'Робопёс', p: 250 },
  { id: 'akulapchela', n: 'Акулопчела', p: 250 },
  { id: 'kosmokit', n: 'Космокит', p: 400 },
  { id: 'drakonchik', n: 'Золотой дракончик', p: 400 },
  {
    id: 'rybka',
    n: 'Рыбка-прыгунья',
    p: 200,
    d: 'Водный спутник: в подводном мире раз в день находит для тебя жемчужины',
  },
  {
    id: 'kalmar',
    n: 'Морской чертёнок',
    p: 300,
    d: 'Водный спутник: в подводном мире раз в день находит для тебя жемчужины',
  },
  {
    id: 'meduza',
    n: 'Золотая рыбка',
    p: 300,
    d: 'Водный спутник: в подводном мире раз в день находит для тебя жемчужины',
  },
  {
    id: 'sinkit',
    n: 'Синий кит',
    p: 450,
    d: 'Водный спутник: в подводном мире раз в день приносит целую горсть жемчуга',
  },
  {
    id: 'unicorn',
    n: 'Единорог',
    p: 10000,
    prem: true,
    d: 'Бегает рядом, раз в день находит на острове сундучок с 50 медалями — и на нём можно скакать верхом (клавиша R)',
  },
  {
    id: 'skydragon',
    n: 'Небесный дракончик',
    p: 15000,
    prem: true,
    d: 'Показывает стрелкой ближайший кристалл или секретное место — и на нём можно летать верхом (клавиша R)',
  },
  {
    id: 'pegasus',
    n: 'Пегас',
    p: 100000,
    prem: true,
    d: 'Самый редкий спутник: белый крылатый конь со звёздным следом. На нём летают верхом (клавиша R) — быстрее всех других летающих питомцев',
  },
  {
    id: 'phoenix',
    n: 'Феникс',
    p: 50000,
    prem: true,
    d: 'Огненная птица раз в день приносит артефакт в коллекцию — сначала тот, которого у тебя ещё нет. На ней можно летать верхом (клавиша R)',
  },
]);
/**
 * PEARL_FINDERS takes its keys from this union, so an id that is renamed in the table stops
 * compiling there.
 */
export type CompanionId = (typeof COMPANIONS)[number]['id'];

/** What is raced on: scooters, karts and boards behind a boat. */
export const RACE_KIND_IDS = ['scoot', 'kart', 'wake'] as const;
export type RaceKind = (typeof RACE_KIND_IDS)[number];
export type CarStyle = 'sport' | 'gold' | 'galaxy';

export interface RaceCar {
  id: string;
  k: RaceKind;
  n: string;
  /** Medals; other prices of the shop have a factor, these have none. */
  p: number;
  /** Top speed in metres a second, before any level. */
  v: number;
  /** Colour */
  c: string;
  st?: CarStyle;
  prem?: boolean;
}

const GOLD = '#FFC93C';

const CARS = [
  { id: 'k0', k: 'kart', n: 'Карт «Старт»', p: 0, v: 15, c: '#F25C9A' },
  { id: 'k1', k: 'kart', n: 'Карт «Огонёк»', p: 1500, v: 15.5, c: '#E0503C' },
  { id: 'k2', k: 'kart', n: 'Карт «Волна»', p: 4000, v: 16, c: '#3B9BE0' },
  { id: 'k3', k: 'kart', n: 'Спорт-карт «Ящерка»', p: 9000, v: 16.8, c: '#3FA66B', st: 'sport' },
  { id: 'k4', k: 'kart', n: 'Золотой болид', p: 50000, v: 18.5, c: GOLD, st: 'gold', prem: true },
  {
    id: 'k5',
    k: 'kart',
    n: 'Ракетный болид «Галактика»',
    p: 500000,
    v: 21,
    c: '#8A5CD1',
    st: 'galaxy',
    prem: true,
  },
  { id: 's0', k: 'scoot', n: 'Самокат «Старт»', p: 0, v: 11, c: '#3FA66B' },
  { id: 's1', k: 'scoot', n: 'Самокат «Вишня»', p: 1200, v: 11.5, c: '#E0503C' },
  { id: 's2', k: 'scoot', n: 'Электросамокат «Искра»', p: 3500, v: 12.2, c: '#3B9BE0' },
  { id: 's3', k: 'scoot', n: 'Трюковой самокат', p: 8000, v: 13, c: '#26324A', st: 'sport' },
  { id: 's4', k: 'scoot', n: 'Золотой самокат', p: 50000, v: 14.5, c: GOLD, st: 'gold', prem: true },
  {
    id: 's5',
    k: 'scoot',
    n: 'Неоновый самокат «Молния»',
    p: 500000,
    v: 16.5,
    c: '#3FD8F0',
    st: 'galaxy',
    prem: true,
  },
  { id: 'w0', k: 'wake', n: 'Доска «Старт»', p: 0, v: 13, c: '#3B9BE0' },
  { id: 'w1', k: 'wake', n: 'Доска «Акула»', p: 1500, v: 13.5, c: '#9CA3AF' },
  { id: 'w2', k: 'wake', n: 'Доска «Радуга»', p: 4000, v: 14.2, c: '#F25C9A' },
  { id: 'w3', k: 'wake', n: 'Про-доска «Цунами»', p: 9000, v: 15, c: '#26324A', st: 'sport' },
  { id: 'w4', k: 'wake', n: 'Золотая доска', p: 50000, v: 16.5, c: GOLD, st: 'gold', prem: true },
  {
    id: 'w5',
    k: 'wake',
    n: 'Доска-дельфин «Океан»',
    p: 500000,
    v: 18.5,
    c: '#5BC0FF',
    st: 'galaxy',
    prem: true,
  },
] as const satisfies readonly RaceCar[];
export type KartId = Extract<(typeof CARS)[number], { k: 'kart' }>['id'];

/** Every vehicle of the race park. Ids are stored in profiles and never change. */
export const RACE_CARS: readonly RaceCar[] = CARS;

/** Price of the next parking place, by the number of those there are. */
export const GARAGE_SLOT_P = [0, 0, 3000, 8000, 20000] as const;
export const MOST_SLOTS = 5;

/** [charges, price] */
export const TURBO_PACKS = [
  [3, 1500],
  [10, 4000],
] as const;

export const TOP_CAR_LEVEL = 1000;

/*
 * Builds the garage menu and the prompt that opens it. The rows are made from the shared `garage`
 * state, and choosing one only posts a `raceBuy` message; the state is not changed here. When news
 * arrives, `renewGarageMenu` builds the open menu again from the new state. The menu's tag carries
 * the kind of garage, which is how an open one is recognised.
 */
import { RACE_KIND_IDS, type RaceKind } from '../../../../common/goods/race_cars';
import { pl } from '../../../../common/plural';
import { type MenuRow, menuFor, openMenu } from '../../../core/list_menu';
import { postToParent } from '../../../core/parent';
import type { Target } from '../../../core/target';
import { BAYS, GARAGES } from '../layout';
import { carLevel, carSpeed, garage, kmh, ownOf, raceCar } from './state';

export const GARAGE_TITLES: Record<RaceKind, string> = {
  kart: '🏎️ Гараж картов',
  scoot: '🛴 Гараж самокатов',
  wake: '🏄 Гараж досок',
};
const TOP_LEVEL = 1000;
/**
 * The text of the upgrade row spells out this number by itself, so both have to change together.
 */
const WINS_A_LEVEL = 5;

const grouped = new Intl.NumberFormat('ru-RU');
export const medals = (n: number): string => grouped.format(n);

const tagOf = (kind: RaceKind) => `garage:${kind}`;

export function garageTarget({ x, z }: { x: number; z: number }): Target | null {
  const kind = RACE_KIND_IDS.find(each => {
    const { x0, z0 } = GARAGES[each];
    // Reaches one unit past the garage on either side in x and leaves out the border itself: with
    // x0 at 0, x must lie strictly between -1 and 21.
    return x > x0 - 1 && x < x0 + 21 && z > z0 && z < z0 + 11;
  });
  if (!kind) return null;
  return {
    kind: 'race',
    text: `[E] ${GARAGE_TITLES[kind]}: машины, места, турбо`,
    act() {
      // A held key repeats: only the first press opens it and asks for news.
      if (menuFor === tagOf(kind)) return;
      // Opens at once with what is known; the answer to the request below can then refresh it.
      garageMenu(kind);
      postToParent({ t: 'raceBuy', what: 'info' });
    },
  };
}

/** The garage whose menu is open shows the latest news. */
export function renewGarageMenu(): void {
  // Finds nothing when no garage menu is open, so news never reopens one the child has closed.
  const kind = RACE_KIND_IDS.find(each => menuFor === tagOf(each));
  if (kind) garageMenu(kind);
}

export function garageMenu(kind: RaceKind): void {
  const title = `${GARAGE_TITLES[kind]} · 🏅 ${medals(garage.carrots)}`;
  // The upgrade and shop parts may be empty lists, and spreading them then adds no row.
  openMenu(title, [...bayRows(kind), ...upgradeRow(kind), ...shopRows(kind), ...turboRows()], tagOf(kind));
}

/**
 * Stops at 0, so a result above 0 always means that the price cannot be paid yet.
 */
const missing = (price: number) => Math.max(0, price - garage.carrots);

function bayRows(kind: RaceKind): MenuRow[] {
  const own = ownOf(kind);
  const open = garage.slots[kind];
  // The order of the checks matters: a car is shown even in a bay beyond the open slots, and a bay
  // is called free only after both other cases are ruled out.
  return BAYS.map(bay => {
    const id = own[bay];
    if (id) return carRow(kind, id);
    if (bay >= open) return lockedRow(kind, bay, open);
    return {
      ic: '🅿️',
      n: `Место ${bay + 1} свободно`,
      sub: 'Купи машину ниже — она встанет сюда',
      off: true,
      go: () => undefined,
    };
  });
}

function carRow(kind: RaceKind, id: string): MenuRow {
  const car = raceCar(id);
  const level = carLevel(id);
  const isChosen = garage.sel[kind] === id;
  const wins = garage.ow[id] ?? 0;
  // Runs from 5 down to 1 and is never 0: no wins give 5, seven wins give 5 - 2 = 3, and ten give
  // 5 again, for the next level.
  const left = WINS_A_LEVEL - (wins % WINS_A_LEVEL);
  const word = pl(left, 'победа', 'победы', 'побед');
  const next = level < TOP_LEVEL ? ` · до ур. ${level + 1}: ${left} ${word}` : '';
  return {
    ic: isChosen ? '✅' : car.prem ? '💎' : '🏁',
    n: `${car.n} · ур. ${level}${level >= TOP_LEVEL ? ' (макс.)' : ''}`,
    sub: `Скорость ${kmh(carSpeed(car))} км/ч · побед онлайн: ${wins}${next}${isChosen ? ' · на ней едешь' : ' · нажми, чтобы выбрать'}`,
    go() {
      // Choosing the car that is already chosen sends nothing.
      if (!isChosen) postToParent({ t: 'raceBuy', what: 'sel', id });
    },
  };
}

function lockedRow(kind: RaceKind, bay: number, open: number): MenuRow {
  const price = garage.slotP[bay] ?? 0;
  // Bays open strictly in order. With two open, bay 2 shows its price, while bay 3 asks for place
  // 3 to be opened first, as places are counted from 1.
  const isNext = bay === open;
  const short = missing(price);
  const offer = `Открыть за ${medals(price)} 🏅${short > 0 ? ` · нужно ещё ${medals(short)}` : ''}`;
  return {
    ic: '🔒',
    n: `Место ${bay + 1} закрыто`,
    sub: isNext ? offer : `Сначала открой место ${open + 1}`,
    off: !isNext || short > 0,
    // The message names only the kind and not the bay, which fits because just the next bay can be
    // on offer.
    go: () => postToParent({ t: 'raceBuy', what: 'slot', kind }),
  };
}

function upgradeRow(kind: RaceKind): MenuRow[] {
  const id = garage.sel[kind];
  const price = garage.up[id];
  const level = carLevel(id);
  // No row without a known price for the chosen car, or once it has reached the top level.
  if (price === undefined || level >= TOP_LEVEL) return [];
  const short = missing(price);
  return [
    {
      ic: '⬆️',
      n: `Улучшить «${raceCar(id).n}» до ур. ${level + 1} — ${medals(price)} 🏅`,
      sub: `${short > 0 ? `Нужно ещё ${medals(short)} · ` : ''}или 5 побед онлайн на этой машине · соперники едут на машине твоего уровня`,
      off: short > 0,
      go: () => postToParent({ t: 'raceBuy', what: 'lvl', id }),
    },
  ];
}

function shopRows(kind: RaceKind): MenuRow[] {
  const open = garage.slots[kind];
  const isFull = ownOf(kind).length >= open;
  // Tells a garage where another bay can still be opened from one that has them all.
  const noRoom = open < BAYS.length ? 'нужно свободное место в гараже' : 'гараж полон';
  return garage.cars
    .filter(({ k, id }) => k === kind && !garage.own.includes(id))
    .map(({ id, n, p, v, prem }) => {
      const short = missing(p);
      // Only one obstacle is named, and a lack of room comes before a lack of medals. With room,
      // 300 medals and a price of 500, the row says that 200 more are needed.
      const obstacle = isFull ? ` · ${noRoom}` : short > 0 ? ` · нужно ещё ${medals(short)}` : '';
      return {
        ic: prem ? '💎' : '🛒',
        n: `${n} — ${medals(p)} 🏅`,
        sub: `Скорость ${kmh(v)} км/ч${prem ? ' · премиум' : ''}${obstacle}`,
        off: obstacle !== '',
        go: () => postToParent({ t: 'raceBuy', what: 'car', id }),
      };
    });
}

function turboRows(): MenuRow[] {
  return garage.packs.map(([count, price], pack) => {
    const short = missing(price);
    return {
      ic: '🚀',
      n: `Турбо ×${count} — ${medals(price)} 🏅`,
      sub: `Сейчас у тебя ${garage.turbo} · в гонке — Shift, E или кнопка 🚀${short > 0 ? ` · нужно ещё ${medals(short)}` : ''}`,
      off: short > 0,
      // The pack is named by its position in `garage.packs`, not by its count, so the list must
      // not be sorted or filtered before this point.
      go: () => postToParent({ t: 'raceBuy', what: 'turbo', pack }),
    };
  });
}

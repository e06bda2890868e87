/*
 * Keeps the child's vehicles, parking places, levels and turbo charges in `S.race`. A wish from
 * the world is looked up in a table of handlers; each checks it, and those that cost medals hand
 * their change to `sell`, which passes it on to `buy`. The resulting text tells `raceBuy` that
 * something has changed. Everything reads the garage through `raceSt`, which fills the gaps and
 * writes the result back, so even a mere look at a level completes the profile.
 */
import {
  GARAGE_SLOT_P,
  MOST_SLOTS,
  RACE_CARS,
  RACE_KIND_IDS,
  type RaceKind,
  TOP_CAR_LEVEL,
  TURBO_PACKS,
} from '../../common/goods/race_cars';
import type { WorldMessage } from '../../common/messages/messages';
import type { RaceView } from '../../common/race_view';
import { buy } from '../core/medals';
import { S, save } from '../core/profile';
import { toast } from '../core/toast';
import { sWin } from '../core/tones';
import { send } from './visit';

/** The prices of the garage are written out as Russians do: 20 000. */
const grouped = new Intl.NumberFormat('ru-RU');

interface Garage {
  own: string[];
  sel: Record<RaceKind, string>;
  /** Parking places */
  slots: Record<RaceKind, number>;
  turbo: number;
  /** By vehicle: first places, those won online, bought levels. */
  wins: Record<string, number>;
  ow: Record<string, number>;
  pl: Record<string, number>;
}

/** The garage in the profile, with all that an older profile lacks. */
export function raceSt(): Garage {
  const { own, sel, slots, turbo, wins = {}, ow = {}, pl } = S.race ?? {};
  const garage: Garage = {
    ...S.race,
    own: own ?? ['k0', 's0', 'w0'],
    sel: { kart: 'k0', scoot: 's0', wake: 'w0', ...sel },
    slots: { kart: 2, scoot: 2, wake: 2, ...slots },
    turbo: Math.trunc(turbo ?? 0),
    wins,
    ow,
    // Before levels were sold, every second win brought one.
    pl: pl ?? Object.fromEntries(Object.entries(wins).map(([id, n]) => [id, Math.floor(n / 2)])),
  };
  // Callers change the returned object directly, and this line makes it the profile's own. The
  // next call puts another in its place, with new `sel` and `slots` and a copied `turbo`: don't
  // change those on a garage from before that call. `own`, `wins`, `ow` and `pl` stay the same
  // objects from call to call.
  S.race = garage;
  return garage;
}

/** Five online wins bring a level; others are bought. */
export function raceLvl(id: string): number {
  const { ow, pl } = raceSt();
  // With 12 online wins and 3 in `pl` the level is 2 + 3 = 5.
  return Math.min(TOP_CAR_LEVEL, Math.floor((ow[id] ?? 0) / 5) + (pl[id] ?? 0));
}

/**
 * Levels won online raise the price too: it is 8000 at level 0 and 20 000 at level 4.
 */
export const raceUpCost = (id: string): number => 8000 + 3000 * raceLvl(id);

/** What the world shows. */
export function raceInfo(): RaceView {
  const { own, sel, slots, turbo, wins, ow } = raceSt();
  // Levels and prices are worked out for owned vehicles only.
  const ofEach = (value: (id: string) => number) => Object.fromEntries(own.map(id => [id, value(id)]));
  return {
    cars: [...RACE_CARS],
    own: [...own],
    wins: { ...wins },
    ow: { ...ow },
    slots: { ...slots },
    sel: { ...sel },
    turbo,
    lvl: ofEach(raceLvl),
    up: ofEach(raceUpCost),
    slotP: [...GARAGE_SLOT_P],
    packs: TURBO_PACKS.map(([count, price]) => [count, price]),
    carrots: Math.trunc(S.carrots),
  };
}

export function tellGarage(): void {
  send({ t: 'raceState', race: raceInfo() });
}

/** `give` gives the good news. */
const sell = (price: number, give: () => string) =>
  buy(price, `Не хватает медалей: нужно ещё ${grouped.format(price - S.carrots)}`, give);

type Wish = WorldMessage<'raceBuy'>;
type Win = WorldMessage<'raceWin'>;

/** Each gives the good news, or nothing when there is none. */
const WISHES: ReadonlyMap<string, (garage: Garage, wish: Wish) => string | null> = new Map([
  ['car', buyCar],
  ['slot', openSlot],
  ['lvl', raiseLevel],
  ['turbo', buyTurbo],
  ['sel', selectCar],
]);

/** Buys, opens, raises or chooses something in a garage. True when something has changed. */
export function raceBuy(wish: Wish): boolean {
  // Nothing comes back for an unknown wish, and null for a refused one; neither goes any further.
  const news = WISHES.get(wish.what)?.(raceSt(), wish);
  if (!news) return false;
  // Choosing costs nothing and goes past `sell`, so it is saved here.
  if (wish.what === 'sel') save();
  else sWin();
  toast(news);
  return true;
}

const carOf = (id: string | null) => RACE_CARS.find(car => car.id === id);

function buyCar(garage: Garage, { id }: Wish): string | null {
  const car = carOf(id);
  if (!car || garage.own.includes(car.id)) return null;
  // Each kind has its own places, so only vehicles of the same kind are counted. An id that
  // `RACE_CARS` doesn't know takes up none.
  const parked = garage.own.filter(own => carOf(own)?.k === car.k).length;
  if (parked >= garage.slots[car.k]) {
    const hasMore = garage.slots[car.k] < MOST_SLOTS;
    toast(
      hasMore
        ? 'В гараже нет свободного места — сначала открой новое место 🔒'
        : 'Гараж полон: все места уже заняты',
    );
    return null;
  }
  return sell(car.p, () => {
    garage.own.push(car.id);
    // A new vehicle is also the chosen one of its kind at once.
    garage.sel[car.k] = car.id;
    return `🎉 ${car.n} теперь в твоём гараже!`;
  });
}

function openSlot({ slots }: Garage, { kind }: Wish): string | null {
  // The wish carries a free string. Only a listed kind may become a key of `slots`, where a name
  // like `constructor` would find something inherited.
  const known = RACE_KIND_IDS.find((each): each is RaceKind => each === kind);
  if (!known || slots[known] >= MOST_SLOTS) return null;
  // The price is found by the number of places there are now: who has two pays the entry at index
  // 2. The check above keeps the index below `MOST_SLOTS`.
  return sell(GARAGE_SLOT_P[slots[known]]!, () => {
    slots[known]++;
    return '🔓 В гараже открыто новое место!';
  });
}

function raiseLevel({ own, pl }: Garage, { id }: Wish): string | null {
  const car = carOf(id);
  // Levels from online wins count towards the top as well, so a vehicle can reach it with fewer
  // bought ones.
  if (!car || !own.includes(car.id) || raceLvl(car.id) >= TOP_CAR_LEVEL) return null;
  return sell(raceUpCost(car.id), () => {
    // `raceUpCost` has called `raceSt` again by now, but `pl` is still the profile's object, so
    // `raceLvl` below already sees the new level.
    pl[car.id] = (pl[car.id] ?? 0) + 1;
    return `⚡ ${car.n}: уровень ${raceLvl(car.id)}!`;
  });
}

function buyTurbo(garage: Garage, { pack }: Wish): string | null {
  // The pack is an index written as a string. A missing one must become NaN, which finds nothing,
  // as `Number(null)` would be 0 and choose the first pack.
  const chosen = TURBO_PACKS[Number(pack ?? Number.NaN)];
  if (!chosen) return null;
  const [count, price] = chosen;
  return sell(price, () => {
    // Charges beyond 99 are lost though the price is paid in full: 98 and a pack of 5 would make
    // 99.
    garage.turbo = Math.min(99, garage.turbo + count);
    return `🚀 +${count} турбо! Теперь у тебя ${garage.turbo}.`;
  });
}

function selectCar({ own, sel }: Garage, { id }: Wish): string | null {
  const car = carOf(id);
  if (!car || !own.includes(car.id)) return null;
  sel[car.k] = car.id;
  return `Выбрано: ${car.n}`;
}

export function useTurbo(): void {
  const garage = raceSt();
  garage.turbo = Math.max(0, garage.turbo - 1);
  save();
}

/** A first place on an own vehicle counts for it on the harder tracks. */
export function recordCarWin({ veh, lv, online }: Pick<Win, 'veh' | 'lv' | 'online'>): void {
  const { own, wins, ow } = raceSt();
  // A win that doesn't count leaves early, and the world isn't told of the garage either.
  if (lv === 1 || !own.includes(veh)) return;
  // Read before the counters change, to notice a new level: the fifth online win turns floor(4 /
  // 5) = 0 into 1. Nothing is saved here; `endRace` does that afterwards.
  const before = raceLvl(veh);
  wins[veh] = (wins[veh] ?? 0) + 1;
  if (online) ow[veh] = (ow[veh] ?? 0) + 1;
  const level = raceLvl(veh);
  if (level > before) {
    const text = `⚡ ${carOf(veh)?.n ?? 'Машина'}: уровень ${level}! Скорость +${level <= 10 ? '3' : '0,1'}%`;
    setTimeout(toast, 1500, text);
  }
  tellGarage();
}

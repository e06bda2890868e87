/*
 * Keeps the latest state of the child's garages and derives from it what a race needs to know of a
 * vehicle. setGarage swaps the whole object, and the helpers read it afresh when they are called,
 * so a new state works at once. An id becomes a car through raceCar; level and perk then give its
 * speed and look.
 */
import type { RaceCar, RaceKind } from '../../../../common/goods/race_cars';
import type { RaceView } from '../../../../common/race_view';
import { hasPerk } from '../../../core/me';
import { RACE_KINDS } from '../rules/kinds';
import { raceVehicle, type Vehicle } from '../vehicles/vehicle';

/** The garages as the main page last told them. */
export let garage: RaceView = {
  cars: [],
  own: [],
  wins: {},
  ow: {},
  lvl: {},
  up: {},
  slots: { scoot: 2, kart: 2, wake: 2 },
  sel: { scoot: 's0', kart: 'k0', wake: 'w0' },
  turbo: 0,
  slotP: [0, 0, 3000, 8000, 20000],
  packs: [],
  carrots: 0,
};

export function setGarage(state: RaceView): void {
  garage = state;
}

/**
 * Karts have no entry: another letter, or an empty id, ends up as 'kart' in raceCar.
 */
const KIND_BY_LETTER = new Map<string | undefined, RaceKind>([
  ['s', 'scoot'],
  ['w', 'wake'],
]);

/** Another child's page may name one that this page doesn't know. */
export function raceCar(id: string): RaceCar {
  const known = garage.cars.find(car => car.id === id);
  return known ?? { id, k: KIND_BY_LETTER.get(id[0]) ?? 'kart', n: 'Машина', p: 0, v: 0, c: '#F25C9A' };
}

/** In the order of the bays. */
export const ownOf = (kind: RaceKind): string[] => garage.own.filter(id => raceCar(id).k === kind);

export const raceSelCar = (kind: RaceKind): RaceCar => raceCar(garage.sel[kind]);

export const carLevel = (id: string): number => garage.lvl[id] ?? 0;

/**
 * Three percent a level up to 10, then a tenth of a percent a level up to 1000: level 10 gives
 * 0.3, level 110 gives 0.4, and 1000 or more gives 1.29.
 */
function carLevelBonus(level: number): number {
  return level <= 10 ? 0.03 * level : 0.3 + 0.001 * (Math.min(1000, level) - 10);
}

/** Metres a second */
export function carSpeed({ id, k, v }: RaceCar): number {
  const golden = hasPerk('goldkart') ? 1.1 : 1;
  // A `v` of 0, as raceCar gives an unknown id, means the usual speed of the kind.
  return (v || RACE_KINDS[k].v) * (1 + carLevelBonus(carLevel(id))) * golden;
}

export const kmh = (v: number): number => Math.round(3.6 * v);

/** The vehicle as the child drives it. */
export function carVehicle({ id, k, c, st }: RaceCar): Vehicle {
  // The car's own style goes before the gold of the perk.
  const style = st ?? (hasPerk('goldkart') ? 'gold' : undefined);
  return raceVehicle({ kind: k, color: c, ...(style && { style }), ...(k === 'kart' && { body: id }) });
}

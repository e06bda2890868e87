import { listOf, orNull, recordOf, text, tupleOf, whole } from '../../common/readers';
import { EGG_DAY_MS, EGG_HOME_Z, EXCLUSIVE_EGGS, isNight, NESTS, TRAIL_PLOTS } from '../../common/trail';
import type { Game } from '../game';
import type { Frame } from './frames';
import { send } from './line';
import type { Relay } from './relay';
import { Seats } from './seats';
import type { Duty, Guest } from './world';

/** More than there are nests: some fall, are taken up and fall again unheard. */
const MOST_FALLEN = 200;
const SLACK = 5000;

const NONE = -1;
const CHANCE = { legendaryAtDawn: 0.35, exclusive: 0.15, legendaryAtNoon: 0.25 };

const readPets = recordOf({
  pets: listOf(orNull(tupleOf(text(32), whole(0, 4), whole(0, 1000))), 12),
});

const readId = text(12);

interface Base {
  name: string;
  pets: unknown[] | null;
}

/** The guardian trail: whose base is whose, and which nests have their egg. */
export class EggTrail implements Duty {
  readonly #seats = new Seats(TRAIL_PLOTS.length, TRAIL_PLOTS);
  readonly #bases = new Map<number, Base>();
  readonly #taken = new Set<number>();
  /** The nest whose egg a child carries. */
  readonly #carried = new Map<Guest, number>();
  /** The nests of the eggs that lie on the ground. */
  readonly #fallen = new Map<string, number>();
  #legendary = NONE;
  /** Which exclusive egg the legendary nest holds. */
  #exclusive = NONE;
  #halfDay: number;

  constructor(
    readonly relay: Relay<Guest>,
    readonly game: Pick<Game, 'now' | 'chance'>,
  ) {
    this.#halfDay = this.#countHalfDays();
  }

  /** More children than bases can come: the others only look at those. */
  meet(guest: Guest): void {
    const slot = this.#seats.take(guest);
    if (slot !== null) {
      if (!this.#bases.has(slot)) this.#bases.set(slot, { name: guest.name, pets: null });
      send(guest.line, { t: 'egm', slot });
    }
    for (const [each, { name }] of this.#bases) send(guest.line, { t: 'egb', slot: each, name });
    send(guest.line, { t: 'egi', taken: [...this.#taken], ex: this.#exclusive, lg: this.#legendary });
    for (const [each, { pets }] of this.#bases) if (pets) send(guest.line, { t: 'egp', slot: each, pets });
    if (slot !== null) this.relay.tell({ t: 'egb', slot, name: guest.name }, guest);
  }

  /** The egg that the child carried is back. A page that has only lost its connection takes it again. */
  leave(guest: Guest): void {
    this.#carry(guest, null);
    const slot = this.#seats.leave(guest);
    if (slot === null) return;
    this.#bases.delete(slot);
    this.relay.tell({ t: 'egb', slot });
  }

  hear(guest: Guest, { type, record }: Frame): boolean {
    const { k, z } = record;
    const id = readId(record.id);
    if (type === 'egp') this.#showPets(guest, record);
    else if (type === 'egu' && id) this.#pickUp(guest, id);
    else if (type === 'pos' && (z as number) <= EGG_HOME_Z) this.#carried.delete(guest);
    else if (isNest(k)) {
      if (type === 'egt') this.#take(guest, k);
      if (type === 'egd') this.#giveBack(guest, k);
      if (type === 'egy' && id) this.#drop(guest, id, k);
    }
    return type === 'egt' || type === 'egd' || type === 'egp';
  }

  #drop(guest: Guest, id: string, k: number): void {
    this.#carried.delete(guest);
    if (this.#fallen.size < MOST_FALLEN) this.#fallen.set(id, k);
  }

  #pickUp(guest: Guest, id: string): void {
    const k = this.#fallen.get(id);
    if (k !== undefined) this.#carry(guest, k);
    this.#fallen.delete(id);
  }

  /** Nobody has two: the egg that the child had before is back in its nest. */
  #carry(guest: Guest, k: number | null): void {
    const before = this.#carried.get(guest);
    if (k === null) this.#carried.delete(guest);
    else this.#carried.set(guest, k);
    if (before !== undefined && ![...this.#carried.values()].includes(before))
      this.#setTaken(guest, before, false);
  }

  #take(guest: Guest, k: number): void {
    this.#carry(guest, k);
    this.#setTaken(guest, k, true);
  }

  /** At nightfall every page sends all eggs home. By day one with a wrong clock must not take them from others. */
  #giveBack(guest: Guest, k: number): void {
    if (this.#carried.get(guest) !== k && !isAboutNight(this.game.now())) return;
    this.#carried.delete(guest);
    this.#setTaken(guest, k, false);
  }

  tick(): void {
    const halfDay = this.#countHalfDays();
    if (halfDay === this.#halfDay) return;
    const isNewDay = Math.floor(halfDay / 2) !== Math.floor(this.#halfDay / 2);
    this.#halfDay = halfDay;
    if (isNewDay) this.#dawn();
    else this.#noon();
  }

  /** All eggs are back, and sometimes one of them is a rare one. */
  #dawn(): void {
    this.#taken.clear();
    this.#carried.clear();
    this.#fallen.clear();
    const { chance } = this.game;
    this.#legendary = chance() < CHANCE.legendaryAtDawn ? this.#freeNest() : NONE;
    const isExclusive = this.#legendary !== NONE && chance() < CHANCE.exclusive;
    this.#exclusive = isExclusive ? Math.floor(chance() * EXCLUSIVE_EGGS) : NONE;
    this.relay.tell({ t: 'egr', ex: this.#exclusive, lg: this.#legendary });
  }

  #noon(): void {
    if (this.#legendary !== NONE || this.game.chance() >= CHANCE.legendaryAtNoon) return;
    this.#legendary = this.#freeNest();
    if (this.#legendary !== NONE) this.relay.tell({ t: 'egl', k: this.#legendary });
  }

  #setTaken(guest: Guest, k: number, taken: boolean): void {
    if (this.#taken.has(k) === taken) return;
    if (taken) this.#taken.add(k);
    else this.#taken.delete(k);
    this.relay.tell({ t: 'egs', k, taken });
    if (k !== this.#legendary) return;
    // Whatever happens to the egg now, the nest is an ordinary one again.
    this.#legendary = NONE;
    this.#exclusive = NONE;
    // The child itself reads that it must run now.
    this.relay.tell({ t: 'egw', name: guest.name }, guest);
  }

  #showPets(guest: Guest, record: Frame['record']): void {
    const slot = this.#seats.of(guest);
    const pets = readPets(record)?.pets;
    if (slot === null || !pets) return;
    this.#bases.get(slot)!.pets = pets;
    this.relay.tell({ t: 'egp', slot, pets }, guest);
  }

  #freeNest(): number {
    const free = Array.from({ length: NESTS }, (_, k) => k).filter(k => !this.#taken.has(k));
    return free[Math.floor(this.game.chance() * free.length)] ?? NONE;
  }

  #countHalfDays = () => Math.floor((this.game.now() / EGG_DAY_MS) * 2);
}

/** Clocks of pages differ by some seconds. */
const isAboutNight = (now: number) => isNight(now - SLACK) || isNight(now + SLACK);

const isNest = (k: unknown): k is number =>
  Number.isInteger(k) && (k as number) >= 0 && (k as number) < NESTS;

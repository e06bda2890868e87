import { listOf, orNull, recordOf, text, tupleOf, whole } from '../../common/readers';
import type { Game } from '../game';
import type { Frame } from './frames';
import { send } from './line';
import type { Relay } from './relay';
import { Seats } from './seats';
import type { Duty, Guest } from './world';

export const BASES = 10;
const NESTS = 39;
/** The last ten seconds are the night. All pages keep this time by the wall clock. */
const DAY = 310_000;
const EXCLUSIVE_EGGS = 4;

const NONE = -1;
const CHANCE = { legendaryAtDawn: 0.35, exclusive: 0.15, legendaryAtNoon: 0.25 };

const readPets = recordOf({
  pets: listOf(orNull(tupleOf(text(32), whole(0, 4), whole(0, 1000))), 12),
});

interface Base {
  name: string;
  pets: unknown[] | null;
}

/** The guardian trail: whose base is whose, and which nests have their egg. */
export class EggTrail implements Duty {
  readonly #seats = new Seats(BASES);
  readonly #bases = new Map<number, Base>();
  readonly #taken = new Set<number>();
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

  meet(guest: Guest): void {
    const slot = this.#seats.take(guest);
    if (slot === null) return;
    if (!this.#bases.has(slot)) this.#bases.set(slot, { name: guest.name, pets: null });
    send(guest.line, { t: 'egm', slot });
    for (const [each, { name }] of this.#bases) send(guest.line, { t: 'egb', slot: each, name });
    send(guest.line, { t: 'egi', taken: [...this.#taken], ex: this.#exclusive, lg: this.#legendary });
    for (const [each, { pets }] of this.#bases) if (pets) send(guest.line, { t: 'egp', slot: each, pets });
    this.relay.tell({ t: 'egb', slot, name: guest.name }, guest);
  }

  leave(guest: Guest): void {
    const slot = this.#seats.leave(guest);
    if (slot === null) return;
    this.#bases.delete(slot);
    this.relay.tell({ t: 'egb', slot });
  }

  hear(guest: Guest, { type, record }: Frame): boolean {
    const slot = this.#seats.of(guest);
    if (type !== 'egt' && type !== 'egd' && type !== 'egp') return false;
    if (slot === null) return true;
    if (type === 'egp') this.#showPets(guest, slot, record);
    else if (isNest(record.k)) this.#setTaken(guest, record.k, type === 'egt');
    return true;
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
    this.relay.tell({ t: 'egw', name: guest.name });
  }

  #showPets(guest: Guest, slot: number, record: Frame['record']): void {
    const pets = readPets(record)?.pets;
    if (!pets) return;
    this.#bases.get(slot)!.pets = pets;
    this.relay.tell({ t: 'egp', slot, pets }, guest);
  }

  #freeNest(): number {
    const free = Array.from({ length: NESTS }, (_, k) => k).filter(k => !this.#taken.has(k));
    return free[Math.floor(this.game.chance() * free.length)] ?? NONE;
  }

  #countHalfDays = () => Math.floor((this.game.now() / DAY) * 2);
}

const isNest = (k: unknown): k is number =>
  Number.isInteger(k) && (k as number) >= 0 && (k as number) < NESTS;

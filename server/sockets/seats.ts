import { type Guest, playerOf } from './world';

/**
 * Numbered places, one for each child. A page that was loaded anew gets the place of its old connection, which may
 * end later.
 */
export class Seats {
  readonly #owners: (string | null)[];
  readonly #taken = new Map<Guest, number>();

  /** Children get the first free place of the order; without one each has a favourite, the same at every visit. */
  constructor(
    size: number,
    readonly order?: readonly number[],
  ) {
    this.#owners = Array<null>(size).fill(null);
  }

  take(guest: Guest): number | null {
    const owner = playerOf(guest);
    const seat = this.#seatOf(owner) ?? this.#freeFor(owner);
    if (seat === null) return null;
    this.#owners[seat] = owner;
    this.#taken.set(guest, seat);
    return seat;
  }

  of(guest: Guest): number | null {
    return this.#taken.get(guest) ?? null;
  }

  /** The place that became free. */
  leave(guest: Guest): number | null {
    const seat = this.of(guest);
    this.#taken.delete(guest);
    if (seat === null || [...this.#taken.values()].includes(seat)) return null;
    this.#owners[seat] = null;
    return seat;
  }

  #seatOf(owner: string): number | null {
    const seat = this.#owners.indexOf(owner);
    return seat < 0 ? null : seat;
  }

  #freeFor(owner: string): number | null {
    const owners = this.#owners;
    const wishes = this.order ?? [favourite(owner, owners.length), ...owners.keys()];
    return wishes.find(seat => owners[seat] === null) ?? null;
  }
}

const favourite = (owner: string, size: number) =>
  [...owner].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % size, 0);

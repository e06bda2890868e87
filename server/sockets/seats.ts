import { type Guest, playerOf } from './world';

/**
 * Numbered places, one for each child. A page that was loaded anew gets the place of its old connection, which may
 * end later.
 */
export class Seats {
  readonly #owners: (string | null)[];
  readonly #taken = new Map<Guest, number>();

  constructor(size: number) {
    this.#owners = Array<null>(size).fill(null);
  }

  /** The same child gets the same number each time if it is free. */
  take(guest: Guest): number | null {
    const owner = playerOf(guest);
    const owners = this.#owners;
    let seat = owners.indexOf(owner);
    if (seat < 0) seat = favourite(owner, owners.length);
    if (owners[seat] !== owner && owners[seat] !== null) seat = owners.indexOf(null);
    if (seat < 0) return null;
    owners[seat] = owner;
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
}

const favourite = (owner: string, size: number) =>
  [...owner].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % size, 0);

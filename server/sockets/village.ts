import { kindOrNone } from '../../common/block_edits';
import { PLOTS, readPlotKey } from '../../common/plot';
import { optional, type Read, recordOf, whole } from '../../common/readers';
import type { Frame } from './frames';
import { send } from './line';
import type { Plot, PlotBook } from './plots';
import type { Relay } from './relay';
import { Seats } from './seats';
import type { Duty, Guest } from './world';

const readBuilding = recordOf({
  k: readPlotKey,
  v: kindOrNone,
  /** Rises with each message, also from one page of the child to the next. */
  n: optional(whole(0)),
  /** How often the plot had been cleared, as far as the page knew. */
  c: optional(whole(0)),
});

/** The village of a shared island: a plot for each child who is there. */
export class Village implements Duty {
  readonly #seats = new Seats(PLOTS);
  readonly #plots = new Map<number, Plot>();
  /** The last message of each child that is not in the database yet. */
  readonly #unconfirmed = new Map<Guest, number>();

  constructor(
    readonly relay: Relay<Guest>,
    readonly book: PlotBook,
  ) {}

  meet(guest: Guest): void {
    const slot = this.#seats.take(guest);
    if (slot !== null && !this.#plots.has(slot)) {
      this.#plots.set(slot, this.book.open(guest.device, guest.id!, guest.name));
      this.relay.tell({ t: 'plot', ...this.#describe(slot) }, guest);
    }
    const list = [...this.#plots.keys()].map(each => this.#describe(each));
    const cleared = slot === null ? 0 : this.#plots.get(slot)!.cleared;
    send(guest.line, { t: 'plots', mine: slot ?? -1, cleared, list });
  }

  leave(guest: Guest): void {
    this.#unconfirmed.delete(guest);
    const slot = this.#seats.leave(guest);
    if (slot === null) return;
    this.#plots.get(slot)!.seen--;
    this.#plots.delete(slot);
    this.relay.tell({ t: 'plotoff', slot });
  }

  hear(guest: Guest, { type, record }: Frame): boolean {
    if (type !== 'pb') return false;
    const slot = this.#seats.of(guest);
    const building = readBuilding(record);
    if (slot !== null && building) this.#build(guest, slot, building);
    return true;
  }

  #build(guest: Guest, slot: number, { k, v, n, c }: Read<typeof readBuilding>): void {
    const plot = this.#plots.get(slot)!;
    // The page had not heard yet that its plot was cleared.
    if (c !== undefined && c < plot.cleared) return;
    if (n !== undefined) {
      // A lost connection's last words may come after the next one's first.
      if (n <= plot.newest) return;
      plot.newest = n;
      this.#unconfirmed.set(guest, n);
    }
    if (plot.build(k, v)) this.relay.tell({ t: 'pb', slot, k, v }, guest);
    else if (n !== undefined) send(guest.line, { t: 'pbr', n, k, v: plot.cells.get(k) ?? null });
  }

  /** The database has all that was built. */
  confirm(): void {
    for (const [{ line }, n] of this.#unconfirmed) send(line, { t: 'pbk', n });
    this.#unconfirmed.clear();
  }

  cleared(plot: Plot): void {
    for (const [slot, each] of this.#plots)
      if (each === plot) this.relay.tell({ t: 'plotwipe', slot, cleared: plot.cleared });
  }

  #describe(slot: number) {
    const { name, cells } = this.#plots.get(slot)!;
    return { slot, name, e: Object.fromEntries(cells) };
  }
}

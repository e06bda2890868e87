import { kindOrNone } from '../../common/block_edits';
import { recordOf, textLike } from '../../common/readers';
import type { Frame } from './frames';
import { send } from './line';
import type { Plot, PlotBook } from './plots';
import type { Relay } from './relay';
import { Seats } from './seats';
import type { Duty, Guest } from './world';

const PLOTS = 30;

/** A cell counts from its plot's corner: dx, height, dz. */
const readBuilding = recordOf({ k: textLike(/^[0-7],([3-9]|1[0-5]),[0-7]$/), v: kindOrNone });

/** The village of a shared island: a plot for each child who is there. */
export class Village implements Duty {
  readonly #seats = new Seats(PLOTS);
  readonly #plots = new Map<number, Plot>();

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
    send(guest.line, { t: 'plots', mine: slot ?? -1, list });
  }

  leave(guest: Guest): void {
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
    if (slot !== null && building && this.#plots.get(slot)!.build(building.k, building.v)) {
      this.relay.tell({ t: 'pb', slot, ...building }, guest);
    }
    return true;
  }

  cleared(plot: Plot): void {
    for (const [slot, each] of this.#plots) if (each === plot) this.relay.tell({ t: 'plotwipe', slot });
  }

  #describe(slot: number) {
    const { name, cells } = this.#plots.get(slot)!;
    return { slot, name, e: Object.fromEntries(cells) };
  }
}

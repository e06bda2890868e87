import { MOST_PLOT_CELLS } from '../../common/plot';
import type { Game } from '../game';

/** What one child has built in the village: kinds by cell. */
export class Plot {
  readonly cells = new Map<string, string>();
  /** Cells that the database doesn't know yet. */
  readonly changed = new Set<string>();
  /** Worlds where it is seen. */
  seen = 0;
  /** How often the owner of the server has emptied it. */
  cleared = 0;
  /** The number of the page's newest message. */
  newest = 0;

  constructor(
    readonly device: string,
    readonly netId: string,
    public name: string,
  ) {}

  /** False when the plot is full. */
  build(cell: string, kind: string | null): boolean {
    if (kind === null) this.cells.delete(cell);
    else if (this.cells.size < MOST_PLOT_CELLS || this.cells.has(cell)) this.cells.set(cell, kind);
    else return false;
    this.changed.add(cell);
    return true;
  }

  /** The database knows already. */
  clear(): void {
    this.cells.clear();
    this.changed.clear();
    this.cleared++;
  }
}

/** The plots of the children who are there. What they build is written down every second, all at once. */
export class PlotBook {
  readonly #plots = new Map<string, Plot>();

  constructor(readonly game: Pick<Game, 'database' | 'now'>) {}

  open(device: string, netId: string, name: string): Plot {
    let plot = this.find(device, netId);
    if (!plot) {
      plot = new Plot(device, netId, name);
      const { database } = this.game;
      const row = database
        .query('select cleared from plots where device = ? and net_id = ?')
        .get(device, netId);
      if (row) plot.cleared = row.cleared as number;
      const cells = database
        .query('select k, v from plot_edits join plots on plots.id = plot where device = ? and net_id = ?')
        .all(device, netId);
      for (const { k, v } of cells) plot.cells.set(k as string, v as string);
      this.#plots.set(`${device} ${netId}`, plot);
    }
    plot.name = name;
    plot.seen++;
    return plot;
  }

  find(device: string, netId: string): Plot | undefined {
    return this.#plots.get(`${device} ${netId}`);
  }

  save(): void {
    const changed = [...this.#plots.values()].filter(plot => plot.changed.size > 0);
    if (changed.length > 0) {
      this.game.database.whole(() => {
        for (const plot of changed) this.#write(plot);
      });
    }
    for (const plot of changed) plot.changed.clear();
    for (const [key, plot] of this.#plots) if (plot.seen === 0) this.#plots.delete(key);
  }

  #write({ device, netId, name, cells, changed }: Plot): void {
    const { database, now } = this.game;
    const row = database
      .query(`
        insert into plots (device, net_id, name, at) values (?, ?, ?, ?)
        on conflict (device, net_id) do update set name = excluded.name, at = excluded.at
        returning id`)
      .get(device, netId, name, now());
    const id = row!.id as number;
    for (const cell of changed) {
      const kind = cells.get(cell);
      if (kind === undefined) database.query('delete from plot_edits where plot = ? and k = ?').run(id, cell);
      else
        database.query('insert or replace into plot_edits (plot, k, v) values (?, ?, ?)').run(id, cell, kind);
    }
  }
}

import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync } from 'node:fs';
import { join } from 'node:path';

/** What a copy consists of. */
const PARTS = ['profiles', 'drawings'] as const;
const COPY = /^(?:all|daily)-(\d{4})(\d\d)(\d\d)(\d\d)(\d\d)\d+$/;
const IN_WORDS = new Intl.DateTimeFormat('ru-RU', {
  day: '2-digit',
  month: '2-digit',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
});
/** More days are not kept. */
const DAYS = 14;

/** The time now, in an order that names can be sorted by. */
const stamp = () => new Date().toISOString().replace(/\D/g, '');

interface Copy {
  name: string;
  /** Tells a parent which one it is. */
  players: string;
}

/** When a copy was made, by the clock on the wall; its name has the time of Greenwich. */
const madeAt = (name: string) => IN_WORDS.format(new Date(name.replace(COPY, '$1-$2-$3T$4:$5Z')));

/** Copies of the whole family, in its folder `backups`. */
export class Copies {
  constructor(private readonly folder: string) {}

  private path(...names: string[]): string {
    return join(this.folder, 'backups', ...names);
  }

  make(kind: 'all' | 'daily'): { ok: true; path: string } {
    const copy = this.path(`${kind}-${stamp()}`);
    // It gets its name when it is whole.
    for (const part of PARTS) cpSync(join(this.folder, part), join(`${copy}.new`, part), { recursive: true });
    renameSync(`${copy}.new`, copy);
    return { ok: true, path: copy };
  }

  /** The first start of a day copies the players, once there are any. */
  makeDaily(): void {
    const days = this.names().filter(name => name.startsWith('daily-'));
    if (days[0]?.startsWith(`daily-${stamp().slice(0, 8)}`) || !this.playersOf(this.folder)) return;
    this.make('daily');
    for (const old of days.slice(DAYS - 1)) rmSync(this.path(old), { recursive: true });
  }

  /** The latest comes first. */
  private names(): string[] {
    const time = (name: string) => name.replace(/\D/g, '');
    return readdirSync(this.path())
      .filter(name => COPY.test(name))
      .sort((a, b) => time(b).localeCompare(time(a)));
  }

  /** The copies in which a player can be read. */
  list(): Copy[] {
    return this.names().flatMap(name => {
      const players = this.playersOf(this.path(name));
      return players ? { name, players: `${madeAt(name)} — ${players}` } : [];
    });
  }

  private playersOf(folder: string): string {
    const profiles = join(folder, 'profiles');
    if (!existsSync(profiles)) return '';
    return readdirSync(profiles)
      .flatMap(file => {
        try {
          const record = JSON.parse(readFileSync(join(profiles, file), 'utf8')) as { name?: unknown } | null;
          return record ? String(record.name || 'Без имени') : [];
        } catch {
          return [];
        }
      })
      .join(', ');
  }

  /** Brings a copy back. What it replaces becomes a copy itself; when something fails, all stays as it was. */
  restore(name: unknown): { ok: boolean; error?: string } {
    const copy = this.list().find(each => each.name === name);
    if (!copy) return { ok: false, error: 'Такой копии нет, или она повреждена' };
    const replaced = this.path(`all-${stamp()}`);
    const undo: (() => void)[] = [];
    const move = (from: string, to: string) => {
      renameSync(from, to);
      undo.unshift(() => renameSync(to, from));
    };
    const fresh = (part: string) => join(this.folder, `${part}.new`);
    try {
      for (const part of PARTS) {
        rmSync(fresh(part), { recursive: true, force: true });
        cpSync(this.path(copy.name, part), fresh(part), { recursive: true });
      }
      mkdirSync(replaced);
      for (const part of PARTS) {
        move(join(this.folder, part), join(replaced, part));
        move(fresh(part), join(this.folder, part));
      }
      return { ok: true };
    } catch (error) {
      for (const back of undo) back();
      return { ok: false, error: (error as Error).message };
    }
  }
}

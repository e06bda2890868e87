import type { Game } from '../game';
import { moscow, weekOf } from '../rules/week';
import { type Frame, type Message, written } from './frames';
import { send } from './line';
import { type Duty, type Guest, playerOf } from './world';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const STAYS = 15 * MINUTE;
const KINDS = ['golem', 'yeti', 'cloud', 'dragon'] as const;
/** A page waits for 3.2 seconds; a slow connection may bring two hits closer together. */
const BETWEEN_HITS = 2500;
const BEST = 5;

/** A child alone beats it in five minutes, many together need their share each. */
const strength = (children: number) => 18 + 12 * Math.min(Math.max(children, 1), 60);

interface Boss {
  id: string;
  kind: string;
  hp: number;
  max: number;
  until: number;
  hits: Map<string, { name: string; n: number }>;
}

/** The next full hour at which a boss comes: from 8 to 21 in Moscow. */
export function nextArrival(now: number): number {
  let next = (Math.floor(now / HOUR) + 1) * HOUR;
  while (moscow(next).getUTCHours() < 8 || moscow(next).getUTCHours() > 21) next += HOUR;
  return next;
}

/** The boss whom all shared islands fight together. */
export class BossRaid implements Duty {
  readonly #guests = new Set<Guest>();
  readonly #lastHits = new Map<string, number>();
  /** Hits that the database doesn't know yet, by player. */
  readonly #unsaved = new Map<string, { guest: Guest; n: number }>();
  #boss: Boss | null = null;
  /** What they read who hit the last beaten boss and were away at the end, by player. */
  readonly #missed = new Map<string, Message>();
  #next: number;
  #changed = false;

  constructor(readonly game: Pick<Game, 'database' | 'now' | 'chance'>) {
    this.#next = nextArrival(game.now());
  }

  arrive(guest: Guest): void {
    this.#guests.add(guest);
    send(guest.line, this.#news());
  }

  /** Whoever comes back has its hits still, and hears of a victory that it has missed. */
  meet(guest: Guest): void {
    const player = playerOf(guest);
    const boss = this.#boss;
    if (boss) send(guest.line, { ...this.#news(), mine: boss.hits.get(player)?.n ?? 0 });
    const missed = this.#missed.get(player);
    if (missed) send(guest.line, missed);
    this.#missed.delete(player);
  }

  leave(guest: Guest): void {
    this.#guests.delete(guest);
  }

  hear(guest: Guest, { type }: Frame): boolean {
    if (type !== 'hit') return false;
    const now = this.game.now();
    const boss = this.#boss;
    if (!boss || guest.id === null || now >= boss.until) return true;
    if (now - (this.#lastHits.get(guest.device) ?? 0) < BETWEEN_HITS) return true;
    this.#lastHits.set(guest.device, now);

    const player = playerOf(guest);
    boss.hits.set(player, { name: guest.name, n: (boss.hits.get(player)?.n ?? 0) + 1 });
    this.#unsaved.set(player, { guest, n: (this.#unsaved.get(player)?.n ?? 0) + 1 });
    boss.hp--;
    this.#changed = true;
    if (boss.hp === 0) this.#win(boss);
    return true;
  }

  /** False when one is there already. */
  call(): boolean {
    if (this.#boss) return false;
    const now = this.game.now();
    const max = strength(this.#guests.size);
    const kind = KINDS[Math.floor(this.game.chance() * KINDS.length)] as string;
    this.#boss = { id: `b${now.toString(36)}`, kind, hp: max, max, until: now + STAYS, hits: new Map() };
    this.#tell(this.#news());
    return true;
  }

  tick(): void {
    const now = this.game.now();
    if (this.#boss && now >= this.#boss.until) {
      this.#end();
      this.#tell({ ...this.#news(), gone: true });
    }
    if (now >= this.#next) {
      // After a long sleep of the machine the hour of the boss may be over.
      const isLate = now - this.#next >= STAYS;
      this.#next = nextArrival(now);
      if (!isLate) this.call();
    }
    // Many hits make one message.
    if (this.#changed) this.#tell(this.#news());
    this.#changed = false;
  }

  save(): void {
    if (this.#unsaved.size === 0) return;
    const { database, now } = this.game;
    const count = database.query(`
      insert into boss_hits (week, device, net_id, name, hits) values (?, ?, ?, ?, ?)
      on conflict (week, device, net_id) do update set name = excluded.name, hits = hits + excluded.hits`);
    database.whole(() => {
      for (const { guest, n } of this.#unsaved.values()) {
        count.run(weekOf(now()), guest.device, guest.id, guest.name, n);
      }
    });
    this.#unsaved.clear();
  }

  #win(boss: Boss): void {
    const news: Message = { t: 'bossWin', id: boss.id, next: this.#next, top: best(boss) };
    this.#tell(news);
    this.#missed.clear();
    const present = new Set([...this.#guests].map(playerOf));
    for (const [player, { n }] of boss.hits)
      if (!present.has(player)) this.#missed.set(player, { ...news, missed: n });
    this.#end();
  }

  #end(): void {
    this.#boss = null;
    this.#lastHits.clear();
    this.#changed = false;
  }

  #news(): Message {
    const { id, kind, hp, max, until } = this.#boss ?? {};
    const b = this.#boss && { id, kind, hp, max, until, top: best(this.#boss) };
    // A page tells the time left even where the device's clock is wrong.
    return { t: 'boss', b, next: this.#next, gone: false, now: this.game.now() };
  }

  #tell(record: Message): void {
    const bytes = written(record);
    for (const { line } of this.#guests) line.send(bytes);
  }
}

const best = (boss: Boss) => [...boss.hits.values()].toSorted((a, b) => b.n - a.n).slice(0, BEST);

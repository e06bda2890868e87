/*
 * Puts children into numbered worlds of a zone and keeps the services that these worlds share.
 * Joining checks zone, device and ban, then finds the first world with room or opens one, giving
 * it the duties that its zone needs. One plot book, one boss raid and one team queue are made here
 * and handed to the worlds, so their state crosses from one world to another. Ticks, saves and the
 * owner's actions reach the running worlds through the two maps.
 */
import { TRAIL_PLOTS } from '../../common/trail';
import { ZONE_IDS, type ZoneId, zoneFacts } from '../../common/zones';
import type { Game, LiveWorlds, Visitor } from '../game';
import { Refusal } from '../rules/refusal';
import { BossRaid } from './boss_raid';
import { EggTrail } from './egg_trail';
import { type Company, type Line, send } from './line';
import { PlotBook } from './plots';
import { Relay } from './relay';
import { TeamQueue } from './team_queue';
import { Village } from './village';
import { type Duty, type Guest, World } from './world';

const NOT_WELCOME =
  'Тебе пока нельзя в общие миры. Играть одному и с друзьями по коду можно. Спроси взрослых.';

const MOST_CHILDREN = 30;

/** The worlds that run now. When one is full, the next child opens another. */
export class SharedWorlds implements LiveWorlds {
  readonly #worlds = new Map<string, World>();
  /**
   * Only islands have an entry, and it is removed together with the world.
   */
  readonly #villages = new Map<World, Village>();
  readonly #book: PlotBook;
  readonly #raid: BossRaid;
  readonly #queue: TeamQueue;

  constructor(
    readonly game: Game,
    openTeamRoom: TeamQueue['openRoom'],
  ) {
    this.#book = new PlotBook(game);
    this.#raid = new BossRaid(game);
    this.#queue = new TeamQueue(game, openTeamRoom);
  }

  join(line: Line, zone: string, device: string): Company {
    const place = ZONE_IDS.find(id => id === zone);
    const title = place && zoneFacts(place).shared;
    if (!place || !title) throw new Refusal(404, 'Такого общего мира нет');
    if (!device) throw new Refusal(400, 'Не получилось войти. Обнови страницу');
    if (this.game.database.query('select 1 from bans where device = ?').get(device))
      throw new Refusal(403, NOT_WELCOME);
    return this.#roomIn(place, title).join(line, device, this.game.now());
  }

  tick(): void {
    // Two islands both list the raid; the Set below keeps it to one tick a pass.
    const duties = [...this.#worlds.values()].flatMap(world => world.duties);
    // The boss and the queue serve many worlds, and go on when all are empty.
    for (const duty of new Set<Duty>([this.#raid, this.#queue, ...duties])) duty.tick?.();
  }

  save(): void {
    this.#book.save();
    for (const village of this.#villages.values()) village.confirm();
    this.#raid.save();
  }

  /**
   * Guests who haven't said hello are left out, and `id!` relies on that filter.
   */
  visitors(): Visitor[] {
    return [...this.#villages.keys()].flatMap(({ code, relay }) =>
      [...relay.members]
        .filter(guest => guest.hello !== null)
        .map(({ device, id, name, hero, since }) => ({
          shard: code,
          device,
          netId: id!,
          name,
          hero,
          since,
        })),
    );
  }

  /**
   * Goes on after a hit, since one device may have several pages open, also in several worlds. The
   * reason is sent before the line ends, or the child would not learn it.
   */
  expel(device: string): void {
    for (const { relay } of this.#worlds.values()) {
      for (const guest of relay.members) {
        if (guest.device !== device) continue;
        send(guest.line, { t: 'err', msg: NOT_WELCOME });
        guest.line.end();
      }
    }
  }

  callBoss(): boolean {
    return this.#raid.call();
  }

  /**
   * Does nothing when the book finds no plot. The plot is cleared once, before the villages are
   * told.
   */
  plotCleared(device: string, netId: string): void {
    const plot = this.#book.find(device, netId);
    if (!plot) return;
    plot.clear();
    for (const village of this.#villages.values()) village.cleared(plot);
  }

  #roomIn(zone: ZoneId, title: string): World {
    const most = zone === 'egg1' ? TRAIL_PLOTS.length : MOST_CHILDREN;
    // Fills the lowest number first: with 30 children on island 1, the next one gets number 2. A
    // world opened here is empty, so the loop ends with it at the latest.
    for (let number = 1; ; number++) {
      const code = `${title}-${number}`;
      const world = this.#worlds.get(code) ?? this.#open(zone, code);
      if (world.relay.members.size < most) return world;
    }
  }

  #open(zone: ZoneId, code: string): World {
    const relay = new Relay<Guest>();
    // Removes the world from both maps, so that its code can be opened afresh. It reads `world`,
    // so it must not run before the constructor has returned.
    const world = new World(code, relay, () => {
      this.#worlds.delete(code);
      this.#villages.delete(world);
    });
    world.duties.push(this.#queue);
    if (zone === 'egg1') world.duties.push(new EggTrail(relay, this.game));
    if (zone === 'island') {
      const village = new Village(relay, this.#book);
      this.#villages.set(world, village);
      world.duties.push(this.#raid, village);
    }
    this.#worlds.set(code, world);
    return world;
  }
}

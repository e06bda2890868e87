import { oneOf } from '../../common/readers';
import { ZONE_IDS, type ZoneId, zoneFacts, zoneId } from '../../common/zones';
import type { Game } from '../game';
import { type Frame, written } from './frames';
import { isGone, send } from './line';
import { type Duty, type Guest, playerOf } from './world';

const FEWEST = 2;

/** What a child can wait for: a game, or a level of it like `color:3`. */
const readWish = oneOf(
  ZONE_IDS.flatMap(game => {
    const { team, levels } = zoneFacts(game);
    if (!team) return [];
    return levels ? Array.from({ length: levels }, (_, i) => `${game}:${i + 1}`) : game;
  }),
);

/** Milliseconds for others to come once there are enough. The colour floor fills up with bots. */
const gathers = (game: ZoneId) => (game === 'color' ? 10_000 : 20_000);

export type Teammate = Pick<Guest, 'id' | 'device'>;

interface Team {
  game: ZoneId;
  level: number;
  /** By player: whoever has lost the line waits on over the next, and the old one may end much later. */
  waiting: Map<string, Guest>;
  /** Null until there are enough. */
  startsAt: number | null;
  /** What the waiting were told last. */
  told: Buffer | null;
}

/** Gathers teams from all shared worlds. */
export class TeamQueue implements Duty {
  readonly #teams = new Map<string, Team>();

  constructor(
    readonly game: Pick<Game, 'now'>,
    /** Makes the room of a team, where the first decides, and gives its code. */
    readonly openRoom: (game: string, team: readonly Teammate[]) => string,
  ) {}

  hear(guest: Guest, { type, record }: Frame): boolean {
    if (type !== 'q' && type !== 'unq') return false;
    const wish = type === 'q' ? readWish(record.g) : undefined;
    if (type === 'q' && (!wish || guest.id === null)) return true;
    const player = playerOf(guest);
    for (const { waiting } of this.#teams.values()) if (waiting.has(player)) waiting.set(player, guest);
    if (!wish || !this.#teams.get(wish)?.waiting.has(player)) this.leave(guest);
    if (wish) this.#wait(guest, wish);
    return true;
  }

  leave(guest: Guest): void {
    const player = playerOf(guest);
    for (const [wish, team] of this.#teams) {
      if (team.waiting.get(player) !== guest) continue;
      team.waiting.delete(player);
      this.#gather(wish, team);
    }
  }

  tick(): void {
    for (const [wish, team] of this.#teams) this.#gather(wish, team);
  }

  #wait(guest: Guest, wish: string): void {
    let team = this.#teams.get(wish);
    if (!team) {
      const [game, level = 0] = wish.split(':');
      team = { game: zoneId(game), level: Number(level), waiting: new Map(), startsAt: null, told: null };
      this.#teams.set(wish, team);
    }
    team.waiting.set(playerOf(guest), guest);
    team.told = null;
    this.#gather(wish, team);
  }

  /** Sends the team to its game when it is complete or has waited long enough, else tells how it stands. */
  #gather(wish: string, team: Team): void {
    const { waiting, game } = team;
    const max = zoneFacts(game).team!;
    const now = this.game.now();
    // Whoever is gone may be the one who would decide, and the others would wait for it.
    const present = [...waiting.values()].filter(({ line }) => !isGone(line)).slice(0, max);
    if (present.length < FEWEST) team.startsAt = null;
    else team.startsAt ??= now + gathers(game);
    if (present.length >= max || (team.startsAt !== null && now >= team.startsAt)) {
      for (const guest of present) waiting.delete(playerOf(guest));
      team.startsAt = null;
      this.#start(wish, team, present);
      // Whoever came too late for this team waits for the next.
      return this.#gather(wish, team);
    }
    if (waiting.size === 0) return void this.#teams.delete(wish);

    const left = team.startsAt && Math.ceil((team.startsAt - now) / 1000);
    const names = present.map(({ name }) => name || 'Игрок');
    const news = written({ t: 'qs', g: wish, n: present.length, max, min: FEWEST, left, names });
    if (team.told?.equals(news)) return;
    team.told = news;
    for (const { line } of waiting.values()) line.send(news);
  }

  #start(wish: string, { game, level }: Team, present: readonly Guest[]): void {
    const code = this.openRoom(game, present);
    for (const guest of present)
      send(guest.line, {
        t: 'match',
        g: wish,
        code,
        host: guest === present[0],
        n: present.length,
        lvl: level,
      });
  }
}

import { oneOf } from '../../common/readers';
import type { Game } from '../game';
import { type Frame, type Packet, pack } from './frames';
import { send } from './line';
import type { Duty, Guest } from './world';

/** How many may play together. */
const MOST: Readonly<Record<string, number>> = {
  ...{ laser: 8, bridge: 8, rope: 8, tower: 8, hide: 8, snowball: 8, td: 8, camp: 8 },
  ...{ chase: 12, carball: 4, arena: 2, school: 3, color: 30 },
};
const FEWEST = 2;
const LEVELS = 10;

/** What a child can wait for: a game, the colour floor with its level, like `color:3`. */
const readGame = oneOf([
  ...Object.keys(MOST).filter(game => game !== 'color'),
  ...Array.from({ length: LEVELS }, (_, i) => `color:${i + 1}`),
]);

/** Milliseconds for others to come once there are enough. The colour floor fills up with bots. */
const gathers = (game: string) => (game === 'color' ? 10_000 : 20_000);

interface Team {
  game: string;
  level: number;
  waiting: Set<Guest>;
  /** Null until there are enough. */
  startsAt: number | null;
  /** What the waiting were told last. */
  told: Packet | null;
}

/** Gathers teams from all shared worlds. */
export class TeamQueue implements Duty {
  readonly #teams = new Map<string, Team>();

  constructor(
    readonly game: Pick<Game, 'now'>,
    /** Makes the room of a team, where one player decides, and gives its code. */
    readonly openRoom: (game: string, places: number, host: string | null) => string,
  ) {}

  hear(guest: Guest, { type, record }: Frame): boolean {
    if (type !== 'q' && type !== 'unq') return false;
    const wish = type === 'q' ? readGame(record.g) : undefined;
    if (type === 'q' && !wish) return true;
    if (!wish || !this.#teams.get(wish)?.waiting.has(guest)) this.leave(guest);
    if (wish) this.#wait(guest, wish);
    return true;
  }

  leave(guest: Guest): void {
    for (const [wish, team] of this.#teams) {
      if (!team.waiting.delete(guest)) continue;
      this.#gather(wish, team);
    }
  }

  tick(): void {
    for (const [wish, team] of this.#teams) this.#gather(wish, team);
  }

  #wait(guest: Guest, wish: string): void {
    let team = this.#teams.get(wish);
    if (!team) {
      const [game = '', level = 0] = wish.split(':');
      team = { game, level: Number(level), waiting: new Set(), startsAt: null, told: null };
      this.#teams.set(wish, team);
    }
    team.waiting.add(guest);
    team.told = null;
    this.#gather(wish, team);
  }

  /** Sends the team to its game when it is complete or has waited long enough, else tells how it stands. */
  #gather(wish: string, team: Team): void {
    const { waiting, game } = team;
    const max = MOST[game]!;
    const now = this.game.now();
    if (waiting.size < FEWEST) team.startsAt = null;
    else team.startsAt ??= now + gathers(game);
    if (waiting.size >= max || (team.startsAt !== null && now >= team.startsAt))
      return this.#start(wish, team);
    if (waiting.size === 0) return void this.#teams.delete(wish);

    const left = team.startsAt && Math.ceil((team.startsAt - now) / 1000);
    const names = [...waiting].map(({ name }) => name || 'Игрок');
    const news = pack({ t: 'qs', g: wish, n: waiting.size, max, min: FEWEST, left, names });
    if (team.told?.equals(news)) return;
    team.told = news;
    for (const { line } of waiting) line.send(news);
  }

  #start(wish: string, { game, level, waiting }: Team): void {
    this.#teams.delete(wish);
    const [host] = waiting;
    const code = this.openRoom(game, waiting.size, host?.id ?? null);
    for (const guest of waiting)
      send(guest.line, { t: 'match', g: wish, code, host: guest === host, n: waiting.size, lvl: level });
  }
}

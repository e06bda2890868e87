import type { Company, Line } from '../server/sockets/line';
import { joinRelay, type Member, Relay } from '../server/sockets/relay';

/** Milliseconds that friends wait for the host: each change of place loads its page anew. */
const PATIENCE = 60_000;

/** A room for the home network: it passes on what the players say. */
export class HomeRoom {
  readonly #relay = new Relay();
  /** Lines of this computer. The host's is the first that speaks. */
  readonly #local = new Set<Line>();
  #host: string | null = null;
  #hostSeen: number;

  constructor(
    readonly game: { readonly name: string; readonly game: string },
    now: number,
  ) {
    this.#hostSeen = now;
  }

  join(line: Line, isLocal: boolean): Company {
    if (isLocal) this.#local.add(line);
    const { hear, leave } = joinRelay(this.#relay, line);
    return {
      hear,
      leave: () => {
        this.#local.delete(line);
        leave();
      },
    };
  }

  /** Its host went without a word: the program or its page has crashed. Asked every few seconds. */
  isForsaken(now: number): boolean {
    const members = [...this.#relay.members];
    this.#host ??= members.find(member => this.#speaksHere(member))?.id ?? null;
    if (members.some(({ id }) => id !== null && id === this.#host)) this.#hostSeen = now;
    return now - this.#hostSeen > PATIENCE;
  }

  #speaksHere = ({ id, line }: Member) => id !== null && this.#local.has(line);

  close(): void {
    for (const { line } of this.#relay.members) line.end();
  }
}

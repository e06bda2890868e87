import type { Company, Line } from '../server/sockets/line';
import { joinRelay, Relay } from '../server/sockets/relay';

/** Milliseconds that friends wait for the host: each change of place loads its page anew. */
const PATIENCE = 60_000;

/** A room for the home network: it passes on what the players say. */
export class HomeRoom {
  readonly #relay = new Relay();
  #hostSeen: number;

  constructor(
    readonly game: { readonly name: string; readonly game: string },
    now: number,
  ) {
    this.#hostSeen = now;
  }

  /** The first who speaks from this computer is the host. A friend's device may get another address. */
  join(line: Line, address: string, isLocal: boolean): Company {
    const device = isLocal ? 'here' : address;
    return joinRelay(this.#relay, line, { device, isLasting: isLocal }, isLocal);
  }

  /** Its host went without a word: the program or its page has crashed. Asked every few seconds. */
  isForsaken(now: number): boolean {
    const { members, host } = this.#relay;
    if (host !== null && [...members].some(({ id }) => id === host)) this.#hostSeen = now;
    return now - this.#hostSeen > PATIENCE;
  }

  close(): void {
    for (const { line } of this.#relay.members) line.end();
  }
}

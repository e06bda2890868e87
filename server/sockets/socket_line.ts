import type { Duplex } from 'node:stream';
import { WebSocket } from 'ws';
import type { Line } from './line';

/** The host of a room sends all that was built in it at once. */
export const LONGEST_FRAME = 4 * 2 ** 20;
/** Shared worlds have no longer ones. */
export const LONG_FRAME = 2 ** 16;

/** Bytes. Somebody who reads so slowly that more piles up is sent away. */
const MOST_UNREAD = 2 ** 20;
const MOST_LONG_UNREAD = 4 * LONGEST_FRAME;

/** Frames a second. Long ones count for several, and a line that was held up may catch up. */
const PACE = 60;
const MOST_AT_ONCE = 10 * PACE;

/** Seconds of silence. A page in the background answers too: who stays silent for longer is not there. */
const ASK_AFTER = 3;
const GIVE_UP_AFTER = 40;

const TEXT = { binary: false };

/**
 * Milliseconds for which short frames are gathered to leave in one write. Writing is most of the server's work: a frame
 * costs it 3 µs so, and 9 µs when it leaves alone. Nobody sees the delay: others glide to where they are said to be.
 */
const GATHERED = 10;
const gathering = new Set<SocketLine>();

function letGo(): void {
  for (const line of gathering) line.flush();
  gathering.clear();
}

export class SocketLine implements Line {
  silence = 0;
  #allowance = MOST_AT_ONCE;
  #gathered: Buffer[] = [];
  /** Bytes of long frames since all was read. They may take their time. */
  #long = 0;

  constructor(
    readonly socket: WebSocket,
    readonly stream: Duplex,
  ) {}

  send(bytes: Buffer): void {
    if (this.socket.readyState !== WebSocket.OPEN) return;
    const unread = this.stream.writableLength;
    if (unread === 0) this.#long = 0;
    if (unread > MOST_UNREAD + Math.min(this.#long, MOST_LONG_UNREAD)) return this.socket.terminate();
    if (bytes.length > LONG_FRAME) {
      this.flush();
      this.#long += bytes.length;
      this.socket.send(bytes, TEXT);
      return;
    }
    this.#gathered.push(bytes);
    if (gathering.size === 0) setTimeout(letGo, GATHERED);
    gathering.add(this);
  }

  flush(): void {
    const frames = this.#gathered;
    this.#gathered = [];
    this.stream.cork();
    for (const bytes of frames) this.socket.send(bytes, TEXT);
    this.stream.uncork();
  }

  end(): void {
    this.flush();
    this.socket.close();
  }

  /** False when it says more than a game ever would. */
  allows(bytes: Buffer): boolean {
    this.silence = 0;
    this.#allowance -= 1 + bytes.length / LONG_FRAME;
    return this.#allowance > 0;
  }

  everySecond(): void {
    this.#allowance = Math.min(this.#allowance + PACE, MOST_AT_ONCE);
    this.silence++;
    if (this.silence > GIVE_UP_AFTER) this.socket.terminate();
    else if (this.silence % ASK_AFTER === 0) this.socket.ping();
  }
}

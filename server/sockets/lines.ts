import type { IncomingMessage, Server } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocket, WebSocketServer } from 'ws';
import { Refusal } from '../rules/refusal';
import { type Frame, readFrame } from './frames';

/** The host of a room sends all that was built in it at once. */
const LONGEST_FRAME = 4 * 2 ** 20;
/** Somebody who reads slower than this much piles up is sent away. */
const MOST_UNREAD = 2 * LONGEST_FRAME;

/** Frames a second. Long ones count for several, and a line that was held up may catch up. */
const PACE = 60;
const MOST_AT_ONCE = 10 * PACE;
const BYTES_A_FRAME = 2 ** 16;

/** Seconds of silence. */
const ASK_AFTER = 15;
const GIVE_UP_AFTER = 40;

/** The connection to one page. */
export interface Line {
  send(frame: Buffer | string): void;
  /** What was sent before still arrives. */
  end(): void;
  /** Seconds since anything was heard from there. */
  readonly silence: number;
}

/** What a page is connected to. */
export interface Company {
  hear(frame: Frame): void;
  leave(): void;
}

/** What the server says itself. */
export type Message = { t: string; [field: string]: unknown };

export const send = (line: Line, record: Message) => line.send(JSON.stringify(record));

/**
 * Milliseconds for which small frames are gathered to leave as one. Writing is most of the server's work, and nobody
 * sees the delay: others glide to where they are said to be.
 */
const HELD = 10;
const held = new Set<Duplex>();

function letGo(): void {
  for (const stream of held) stream.uncork();
  held.clear();
}

function hold(stream: Duplex): void {
  if (held.has(stream)) return;
  if (held.size === 0) setTimeout(letGo, HELD);
  held.add(stream);
  stream.cork();
}

class SocketLine implements Line {
  silence = 0;
  #allowance = MOST_AT_ONCE;

  constructor(
    readonly socket: WebSocket,
    readonly stream: Duplex,
  ) {}

  send(frame: Buffer | string): void {
    if (this.socket.readyState !== WebSocket.OPEN) return;
    if (this.socket.bufferedAmount > MOST_UNREAD) return this.socket.terminate();
    hold(this.stream);
    this.socket.send(frame, { binary: false });
  }

  end(): void {
    this.socket.close();
  }

  /** False when it says more than a game ever would. */
  allows(bytes: Buffer): boolean {
    this.silence = 0;
    this.#allowance -= 1 + bytes.length / BYTES_A_FRAME;
    return this.#allowance > 0;
  }

  everySecond(): void {
    this.#allowance = Math.min(this.#allowance + PACE, MOST_AT_ONCE);
    this.silence++;
    if (this.silence > GIVE_UP_AFTER) this.socket.terminate();
    else if (this.silence % ASK_AFTER === 0) this.socket.ping();
  }
}

/**
 * Takes the connections that ask for the path. `welcome` finds the company or throws a refusal for the child to read.
 * Whoever breaks the rules of talking loses the own line only.
 */
export function openLines(
  http: Server,
  welcome: (line: Line, request: IncomingMessage) => Company,
  path = '/ws',
): { close(): void } {
  const server = new WebSocketServer({ noServer: true, clientTracking: false, maxPayload: LONGEST_FRAME });
  const lines = new Set<SocketLine>();

  function admit(line: Line, request: IncomingMessage): Company | null {
    try {
      return welcome(line, request);
    } catch (error) {
      if (!(error instanceof Refusal)) console.error(error);
      send(line, { t: 'err', msg: error instanceof Refusal ? error.message : 'На сервере что-то сломалось' });
      line.end();
      return null;
    }
  }

  function connect(socket: WebSocket, stream: Duplex, request: IncomingMessage): void {
    const line = new SocketLine(socket, stream);
    lines.add(line);
    socket.on('close', () => lines.delete(line));
    // The socket closes itself after an error.
    socket.on('error', () => {});
    const company = admit(line, request);
    if (!company) return;
    socket.on('pong', () => {
      line.silence = 0;
    });
    socket.on('message', (data, isBinary) => {
      if (socket.readyState !== WebSocket.OPEN) return;
      const bytes = data as Buffer;
      const frame = !isBinary && line.allows(bytes) ? readFrame(bytes) : null;
      try {
        if (frame) return company.hear(frame);
      } catch (error) {
        console.error(error);
      }
      socket.terminate();
    });
    socket.on('close', () => company.leave());
  }

  http.on('upgrade', (request, stream, head) => {
    stream.on('error', () => stream.destroy());
    if (request.url?.split('?', 1)[0] !== path) return stream.end('HTTP/1.1 404 Not Found\r\n\r\n');
    server.handleUpgrade(request, stream, head, socket => connect(socket, stream, request));
  });
  const clock = setInterval(() => {
    for (const line of lines) line.everySecond();
  }, 1000);

  return {
    close() {
      clearInterval(clock);
      for (const line of lines) line.socket.terminate();
    },
  };
}

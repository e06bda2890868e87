/*
 * Turns upgrade requests into lines: the address decides the size limit, the handshake gives a
 * socket, and `welcome` gives the company that hears its messages until it closes. One timer
 * serves all open lines, refused ones included until they have closed.
 */
import type { IncomingMessage, Server } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocket, WebSocketServer } from 'ws';
import { carryOn } from '../carry_on';
import { Refusal } from '../rules/refusal';
import { readFrame } from './frames';
import { type Company, type Line, send } from './line';
import { LONG_FRAME, LONGEST_FRAME, SocketLine } from './socket_line';
import { limitUnfinished } from './unfinished';

/**
 * Takes the connections that ask for the path. `welcome` finds the company or throws a refusal for the child to read.
 * Whoever breaks the rules of talking loses the own line only.
 */
export function openLines(
  http: Server,
  welcome: (line: Line, request: IncomingMessage) => Company,
  path = '/ws',
): { close(): void } {
  // Paths and sizes are chosen below, so these servers don't listen themselves; `lines` does the
  // tracking.
  const upTo = (maxPayload: number) =>
    new WebSocketServer({ noServer: true, clientTracking: false, maxPayload });
  const amongFriends = upTo(LONGEST_FRAME);
  const amongAll = upTo(LONG_FRAME);
  const lines = new Set<SocketLine>();
  const watch = limitUnfinished();

  function admit(line: Line, request: IncomingMessage): Company | null {
    try {
      return welcome(line, request);
    } catch (error) {
      // Only a refusal's own words reach the child; other errors are logged and get a general
      // text.
      const refusal = error instanceof Refusal ? error : null;
      if (!refusal) console.error(error);
      const msg = refusal?.message ?? 'На сервере что-то сломалось';
      // Who comes back after a lost connection needn't try again.
      send(line, { t: 'err', msg, ...(refusal?.status === 404 && { gone: true }) });
      line.end();
      return null;
    }
  }

  function connect(socket: WebSocket, stream: Duplex, request: IncomingMessage): void {
    const line = new SocketLine(socket, stream);
    lines.add(line);
    watch(socket, stream);
    // These come before `welcome`, so that a refused line is cleaned up too. An error without a
    // listener would be thrown.
    socket.on('close', () => lines.delete(line));
    socket.on('error', () => socket.terminate());
    const company = admit(line, request);
    if (!company) return;
    socket.on('pong', () => {
      line.silence = 0;
    });
    socket.on('message', (data, isBinary) => {
      // Messages that were already received can still come up after `terminate`.
      if (socket.readyState !== WebSocket.OPEN) return;
      const bytes = data as Buffer;
      const frame = !isBinary && line.allows(bytes) ? readFrame(bytes) : null;
      try {
        // Returning skips the `terminate` below, which meets binary, disallowed or unreadable
        // messages and those whose handling threw.
        if (frame) return company.hear(frame);
      } catch (error) {
        console.error(error);
      }
      socket.terminate();
    });
    // Added only for admitted lines: a refused one has no company to leave.
    socket.on('close', () => carryOn(() => company.leave()));
  }

  http.on('upgrade', (request, stream, head) => {
    stream.on('error', () => stream.destroy());
    if (request.url?.split('?', 1)[0] !== path) {
      stream.end('HTTP/1.1 404 Not Found\r\n\r\n', () => stream.destroy());
      return;
    }
    // `/ws?world=1` gets the limit LONG_FRAME, `/ws` gets LONGEST_FRAME.
    const server = new URLSearchParams(request.url.split('?')[1]).has('world') ? amongAll : amongFriends;
    server.handleUpgrade(request, stream, head, socket => connect(socket, stream, request));
  });
  const clock = setInterval(() => {
    for (const line of lines) line.everySecond();
  }, 1000);

  return {
    close() {
      clearInterval(clock);
      // Node's `closeAllConnections` leaves upgraded sockets open, so they are ended here.
      for (const line of lines) line.socket.terminate();
    },
  };
}

import type { Duplex } from 'node:stream';
import type { WebSocket } from 'ws';

/** Bytes of frames that have begun and not ended, of all lines together. */
const MOST_UNFINISHED = 300 * 2 ** 20;

/** Gives the function that watches a line. When too much is held half sent, the longest of these frames ends its line. */
export function limitUnfinished(most = MOST_UNFINISHED) {
  const pending = new Map<WebSocket, number>();
  let sum = 0;

  function finish(socket: WebSocket): void {
    sum -= pending.get(socket) ?? 0;
    pending.delete(socket);
  }

  return (socket: WebSocket, stream: Duplex): void => {
    // Before the socket itself reads: what ends its frame is counted and forgotten at once.
    stream.prependListener('data', (bytes: Buffer) => {
      pending.set(socket, (pending.get(socket) ?? 0) + bytes.length);
      sum += bytes.length;
      if (sum <= most) return;
      const [longest] = [...pending].reduce((one, other) => (other[1] > one[1] ? other : one));
      finish(longest);
      longest.terminate();
    });
    socket.on('message', () => finish(socket));
    socket.on('close', () => finish(socket));
  };
}

import type { Duplex } from 'node:stream';
import type { WebSocket } from 'ws';

/** Bytes of long frames that have begun and not ended, of all lines together. */
const MOST_UNFINISHED = 300 * 2 ** 20;
/** Nearly all frames are shorter, and cost nothing here. */
const SHORT = 2 ** 14;

/** Gives the function that watches a line. When too much is held half sent, the longest of these frames ends its line. */
export function limitUnfinished(most = MOST_UNFINISHED, short = SHORT) {
  const long = new Map<WebSocket, number>();
  let sum = 0;

  function finish(socket: WebSocket): void {
    sum -= long.get(socket) ?? 0;
    long.delete(socket);
  }

  return (socket: WebSocket, stream: Duplex): void => {
    let held = 0;
    // Before the socket itself reads: what ends its frame is counted and forgotten at once.
    stream.prependListener('data', (bytes: Buffer) => {
      held += bytes.length;
      if (held <= short) return;
      finish(socket);
      long.set(socket, held);
      sum += held;
      if (sum <= most) return;
      const [longest] = [...long].reduce((one, other) => (other[1] > one[1] ? other : one));
      finish(longest);
      longest.terminate();
    });
    socket.on('message', () => {
      if (held > short) finish(socket);
      held = 0;
    });
    socket.on('close', () => finish(socket));
  };
}

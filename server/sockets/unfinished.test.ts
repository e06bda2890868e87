/*
 * Checks the limit on half-sent frames with bare event emitters in place of sockets and streams.
 */
import { EventEmitter } from 'node:events';
import type { Duplex } from 'node:stream';
import { expect, test } from 'vitest';
import type { WebSocket } from 'ws';
import { limitUnfinished } from './unfinished';

test('when too much is held half sent, the longest frame goes first', () => {
  const watch = limitUnfinished(100, 5);
  const ended: string[] = [];
  const line = (name: string) => {
    const socket = Object.assign(new EventEmitter(), { terminate: () => ended.push(name) });
    const stream = new EventEmitter();
    watch(socket as unknown as WebSocket, stream as unknown as Duplex);
    return { send: (bytes: number) => stream.emit('data', Buffer.alloc(bytes)), socket };
  };
  const [short, long, whole] = [line('short'), line('long'), line('whole')];
  short.send(20);
  long.send(70);
  // Each round brings the sum to 20 + 70 + 10 = 100, which is still allowed, and the message takes
  // the 10 off again.
  for (let i = 0; i < 100; i++) {
    whole.send(10);
    whole.socket.emit('message');
  }
  expect(ended).toEqual([]);
  short.send(20);
  expect(ended).toEqual(['long']);
  // Without the ended line's 70, the sum is 20 + 20 + 50 = 90.
  short.send(50);
  expect(ended).toEqual(['long']);
});

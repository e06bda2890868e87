// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { askRoom } from './ask_room';

/**
 * Takes the place of the browser's socket. `askRoom` makes its socket inside, so `last` is how a
 * test gets hold of it.
 */
class FakeSocket {
  static last: FakeSocket;
  closed = false;
  onmessage?: ((event: { data: string }) => void) | null;
  onerror?: (() => void) | null;
  onclose?: (() => void) | null;
  constructor(readonly url: string) {
    FakeSocket.last = this;
  }
  /** As a browser does with a socket that still connects. */
  close(): void {
    this.closed = true;
    // If `askRoom` did not take its handlers off before closing, these calls would enter its `end`
    // again before it had resolved.
    this.onerror?.();
    this.onclose?.();
  }
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('WebSocket', FakeSocket);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const NO_LINE = { refusal: 'Нет связи с сервером игры' };

// The first row sends a frame that is not JSON, which must be skipped while the question goes on.
// Fields the reader does not know, such as `players`, do not reach the answer.
test.each<[string, (socket: FakeSocket) => void, object]>([
  [
    'a room',
    say('что', '{"t":"room","code":"СОВА-42","players":2,"game":"park"}'),
    { code: 'СОВА-42', game: 'park' },
  ],
  ['a room without a game', say('{"t":"room","code":"СОВА-42"}'), { code: 'СОВА-42', game: '' }],
  ['a refusal', say('{"t":"err","msg":"Комната заполнена"}'), { refusal: 'Комната заполнена' }],
  ['something else', say('{"t":"cnt"}'), NO_LINE],
  ['an end', socket => socket.onclose?.(), NO_LINE],
  ['an error', socket => socket.onerror?.(), { refusal: 'Нет связи с сервером игры. Проверьте интернет.' }],
  ['silence', () => vi.advanceTimersByTime(8000), { refusal: 'Сервер не отвечает. Проверьте интернет.' }],
])('%s is told once, and the question ends', async (_, happens, answer) => {
  const asked = askRoom('СОВА-42');
  // The handlers are already set: a promise runs its executor at once.
  happens(FakeSocket.last);
  expect(await asked).toEqual(answer);
  expect(FakeSocket.last.closed).toBe(true);
});

function say(...frames: string[]) {
  return (socket: FakeSocket) => {
    for (const data of frames) socket.onmessage?.({ data });
  };
}

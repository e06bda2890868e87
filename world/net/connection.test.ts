// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import type { GameMessage } from '../../common/messages/messages';
import type { Place } from '../core/place';

type Net = NonNullable<GameMessage<'init'>['net']>;

// Resetting the modules keeps this mock registered, so it holds for the fresh imports of every
// test.
vi.mock('../core/sfx', () => ({ sfx: () => {} }));

/**
 * Lets a test play the server: netConnect sets the handlers, and answer and end call them at once.
 * Each new socket joins the list, so its length counts the attempts to connect.
 */
class FakeSocket {
  static readonly OPEN = 1;
  static all: FakeSocket[] = [];
  readyState = 0;
  onopen = () => {};
  onclose = () => {};
  onmessage = (_: { data: string }) => {};

  /**
   * The state stays 0, still connecting, until a test answers, so a socket left alone is a server
   * that is silent.
   */
  constructor(readonly url: string) {
    FakeSocket.all.push(this);
  }
  readonly sent: { t: string; [field: string]: unknown }[] = [];
  send(text: string) {
    this.sent.push(JSON.parse(text));
  }

  /** The line stands, the room says this, and what may follow ends it. */
  answer(...records: object[]) {
    this.readyState = FakeSocket.OPEN;
    this.onopen();
    for (const record of records) this.onmessage({ data: JSON.stringify(record) });
    return this;
  }
  end() {
    this.readyState = 3;
    this.onclose();
  }
  /**
   * When the child may not go back, netConnect closes the socket in onopen. Here onclose then runs
   * inside answer, before it returns.
   */
  readonly close = this.end;
}
const latest = () => FakeSocket.all.at(-1)!;
const told = () => document.getElementById('msg')!.textContent;
const posted = vi.fn();

async function open(query: string, net: Partial<Net>, place: Partial<Place> = {}) {
  // The modules keep the connection, the tries and the badge between calls. Each test needs new
  // ones, so everything is imported after the reset, and the spy sits on the same copy of the
  // parent module that the connection uses.
  vi.resetModules();
  const parent = await import('../core/parent');
  vi.spyOn(parent, 'postToParent').mockImplementation(posted);
  const { readPageParameters } = await import('../core/params');
  readPageParameters(query);
  const { openPlace } = await import('../core/place');
  openPlace({ ground() {}, ...place });
  const { netStart } = await import('./connection');
  // Starting is left to the test, which may let time pass first or start at once.
  return () =>
    netStart({ auto: null, net: { url: 'ws://server/ws', id: 'anna', host: false, ...net } as Net });
}

beforeEach(() => {
  // Waits between tries and pauses for reading now pass only when a test advances the clock.
  vi.useFakeTimers();
  vi.stubGlobal('WebSocket', FakeSocket);
  FakeSocket.all = [];
  // The tests share this spy, and calls from an earlier one would break the checks that nothing
  // was posted yet.
  posted.mockClear();
  document.body.innerHTML = ['msg', 'online', 'onlinep', 'qbox', 'chatb', 'plotb', 'chatp']
    .map(id => `<div id="${id}"></div>`)
    .join('');
});

const ROOM = { t: 'room', code: 'СОВА-42', players: 2 };

test('a child is back when the room answers, not when a connection opens', async () => {
  (await open('?zone=school', {}))();
  latest().answer(ROOM).end();
  for (const attempt of [1, 2, 3]) {
    expect(told()).toContain(`попытка ${attempt} из 6`);
    vi.advanceTimersByTime(1500);
    // An open line without a record leaves the count of tries alone, and so does the refusal
    // below. Hence the messages go on with 1, 2, 3 instead of starting at 1 again.
    latest().answer();
    expect(told()).toContain('Пробуем вернуться');
    // The old connection still holds the place.
    if (attempt < 3) latest().answer({ t: 'err', msg: 'Комната заполнена' }).end();
  }
  latest().answer(ROOM);
  expect(told()).toContain('Связь восстановлена');
});

test('where friends build, the page comes back to them by itself, and forgets who went meanwhile', async () => {
  (await open('?zone=island', {}))();
  const { WNET } = await import('../core/net');
  const boris = { t: 'hello', id: 'boris', name: 'Боря' };
  latest()
    .answer(ROOM, boris, { ...boris, id: 'vera', name: 'Вера' }, { ...boris, id: 'gleb', name: 'Глеб' })
    .end();
  expect(told()).toBe('Связь с друзьями потеряна. Можно играть дальше одному.');
  // Unlike at school there is no limit of six tries, and the loss is told only at the first.
  for (let attempt = 0; attempt < 10; attempt++) {
    vi.advanceTimersByTime(5000);
    latest().end();
  }
  // The first connection and ten tries, one every five seconds.
  expect(FakeSocket.all).toHaveLength(11);
  vi.advanceTimersByTime(5000);
  // An older page doesn't answer whom it knows, but is seen to move.
  latest().answer(ROOM, boris, { t: 'pos', id: 'gleb', zone: 'island', x: 1, y: 2, z: 3 });
  expect(told()).toContain('Связь восстановлена');
  // Boris has said hello and Gleb has moved since the line came back. Vera has done neither, so
  // she is dropped once this time is over.
  vi.advanceTimersByTime(2000);
  expect([...WNET.peers.keys()]).toEqual(['boris', 'gleb']);
});

test('who begins to play alone in a lost lobby comes back after its round, when it has read the results', async () => {
  let isPlaying = false;
  (await open('?zone=bridge', {}, { isPlaying: () => isPlaying }))();
  latest().answer(ROOM).end();
  vi.advanceTimersByTime(5000);
  isPlaying = true;
  // The round began while the line was being made, so the socket is closed before a hello goes
  // out.
  expect(latest().answer().sent).toEqual([]);
  expect(told()).toBe('Связь с друзьями потеряна. Можно играть дальше одному.');
  vi.advanceTimersByTime(60_000);
  expect(FakeSocket.all).toHaveLength(2);
  isPlaying = false;
  vi.advanceTimersByTime(5000);
  // This wait began during the round, so its end only starts another one. The child has those five
  // seconds for the results, and the next wait connects.
  expect(FakeSocket.all).toHaveLength(2);
  vi.advanceTimersByTime(5000);
  latest().answer(ROOM);
  expect(FakeSocket.all).toHaveLength(3);
  expect(told()).toContain('Связь восстановлена');
});

test('a matched game that ends with the line promises nothing', async () => {
  (await open('?zone=arena', { match: 2 }))();
  latest().answer(ROOM).end();
  // Nobody was refused, so the message waits for a timer of zero milliseconds, which still has to
  // run.
  vi.advanceTimersByTime(0);
  expect(told()).toBe('Связь с друзьями потеряна.');
});

test('a room that is gone ends the tries', async () => {
  (await open('?zone=school', {}))();
  latest().answer(ROOM).end();
  vi.advanceTimersByTime(1500);
  latest().answer({ t: 'err', msg: 'Комнаты с таким кодом нет', gone: true }).end();
  vi.advanceTimersByTime(60_000);
  expect(told()).toBe('Связь с друзьями потеряна. Можно играть дальше одному.');
  // Only one of the six tries was used, yet no third socket follows in a whole minute.
  expect(FakeSocket.all).toHaveLength(2);
});

test('whom the shared island refuses reads why, and then has the own one', async () => {
  (await open('?zone=island', { pub: true }))();
  latest().answer({ t: 'room', pub: true, code: 'Остров-1', players: 2 });
  latest().answer({ t: 'err', msg: 'Этот игрок уже вошёл сюда с другого устройства' }).end();
  // A refusal holds the journey back for 6000 milliseconds: at 5900 the reason can still be read,
  // at 6100 the page has asked to leave.
  vi.advanceTimersByTime(5900);
  expect(told()).toContain('с другого устройства');
  expect(posted).not.toHaveBeenCalled();
  vi.advanceTimersByTime(200);
  expect(posted).toHaveBeenCalledWith({ t: 'zone', zone: 'island', alone: true, refused: true });
  vi.advanceTimersByTime(60_000);
  expect(FakeSocket.all).toHaveLength(1);
});

test('who came for a game with others gets it with bots ten seconds after the page began to connect', async () => {
  const start = await open('?zone=prep&q=arena', { pub: true });
  // This half minute before the start must not count towards the ten seconds.
  vi.advanceTimersByTime(30_000);
  start();
  // The socket never answers; 9900 milliseconds are just too few, and the next 200 pass the limit.
  vi.advanceTimersByTime(9900);
  expect(posted).not.toHaveBeenCalled();
  vi.advanceTimersByTime(200);
  expect(posted).toHaveBeenCalledWith(expect.objectContaining({ t: 'zone', zone: 'arena' }));
});

test('whoever waits for a team waits on after a lost line, and gets bots if it stays lost', async () => {
  const island = { t: 'room', pub: true, code: 'Остров-1', players: 2 };
  const gathers = { t: 'qs', g: 'bridge', n: 1, max: 6, min: 2, left: null, names: ['Аня'] };
  (await open('?zone=island', { pub: true }))();
  const { pubQueue } = await import('./team_queue');
  const box = document.getElementById('qbox')!;
  latest().answer(island);
  pubQueue('bridge');
  latest().answer(gathers).end();
  expect(box.hidden).toBe(true);

  vi.advanceTimersByTime(5000);
  latest().answer(island, gathers);
  // The test asked for the game only on the first socket, so this request was sent again by the
  // page itself. The filter leaves out other records, such as the hello.
  expect(latest().sent.filter(({ t }) => t === 'q')).toEqual([{ t: 'q', g: 'bridge' }]);
  expect(box.textContent).toContain('сбор героев: 1 из 6');

  latest().end();
  // Emptied so that the text expected below can come only from the next request.
  document.getElementById('msg')!.textContent = '';
  pubQueue('bridge');
  expect(told()).toContain('Подключаемся снова');
  // The socket that is made after five seconds gets no answer, so the wait ends with bots.
  vi.advanceTimersByTime(30_000);
  const say = 'Нет связи с общим залом — играем с ботами! 🤖';
  expect(posted).toHaveBeenCalledWith({ t: 'zone', zone: 'bridge', say });
});

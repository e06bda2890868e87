/*
 * Runs the whole server on a free port with a database in a temporary folder, and talks to it
 * through real WebSockets. Each test opens pages by a query, says records and waits for the ones
 * that the server or the other pages send. Server, folder, clock and the list of pages are shared
 * variables that are set anew before each test and cleared up after it. Since records travel in
 * the background, the tests wait for a certain record, a pong or a closing before they take the
 * next step that depends on it.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { connect } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { WebSocket } from 'ws';
import { lockFor } from '../rules/owner_lock';
import { type GameServer, startServer } from '../server';
import { openDatabase } from '../store/database';
import type { Message } from './frames';

let folder: string;
let server: GameServer;
let now: number;
let pages: Page[];

/**
 * Reads the shared folder, so calling it again after a close brings up a new server on the same
 * data.
 */
const start = async () => {
  const game = {
    owner: lockFor('secret'),
    database: openDatabase(folder),
    // A function and not a value: a test that changes `now` moves the clock of the server that is
    // already running.
    now: () => now,
    chance: Math.random,
  };
  server = await startServer({ site: folder, port: 0, game });
};

beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), 'tilimora-sockets-'));
  // Half an hour before a full hour, which the boss test counts on.
  now = Date.parse('2026-12-21T12:30:00+03:00');
  pages = [];
  await start();
});

afterEach(async () => {
  // A test may fail halfway and leave pages connected, so they are cut off here and not in the
  // tests.
  for (const page of pages) page.socket.terminate();
  await server.close();
  rmSync(folder, { recursive: true });
});

/** A game page, as far as its connection goes. */
class Page {
  readonly socket: WebSocket;
  readonly heard: Message[] = [];
  /**
   * Made in the constructor, so a closing that comes before anybody waits for it isn't missed.
   */
  readonly closed: Promise<number>;
  /**
   * Holds one waiter: a second `hear` on the same page at the same time would replace the first,
   * which would then not be woken.
   */
  #wake = () => {};

  constructor(query: string) {
    // Turns the address of the site into that of the socket: http becomes ws, and the path play/
    // becomes ws.
    this.socket = new WebSocket(`${server.url.replace('http', 'ws').replace('play/', 'ws')}?${query}`);
    this.closed = new Promise(resolve => this.socket.on('close', resolve));
    // An 'error' event without a listener would be thrown and fail the run, though broken
    // connections are expected in some tests.
    this.socket.on('error', () => {});
    this.socket.on('message', data => {
      this.heard.push(JSON.parse(String(data)));
      this.#wake();
    });
    pages.push(this);
  }

  /**
   * Needs an open connection, as `ws` throws while it is still connecting. Waiting for a first
   * record before speaking makes sure of that.
   */
  say(record: Message): void {
    this.socket.send(JSON.stringify(record));
  }

  /** The next record of a type; it and all before it are forgotten. */
  async hear(type: string): Promise<Message> {
    // Looks again after each waking, because the record that came may be of another type.
    for (;;) {
      const at = this.heard.findIndex(record => record.t === type);
      // With cnt, hello, pos in the list, asking for hello returns it and leaves only pos. A later
      // call therefore can't find a record that was skipped.
      if (at >= 0) return this.heard.splice(0, at + 1).at(-1)!;
      await new Promise<void>(resolve => {
        this.#wake = resolve;
      });
    }
  }

  /** Everything that was sent to this page so far has arrived. */
  async settle(): Promise<void> {
    // Listens before it asks, so the pong can't be missed. Frames of one connection are read in
    // order, so by then the server has also read what this page said before.
    const answered = new Promise(resolve => this.socket.once('pong', resolve));
    this.socket.ping();
    await answered;
  }
}

/**
 * The sixteen zeros make the name long enough: `dev=anna` alone is among the refused queries at
 * the end.
 */
const device = (name: string) => `${name}0000000000000000`;

/** A child in a shared world who has said hello. */
async function visit(zone: string, name: string, id = name): Promise<Page> {
  const page = new Page(`world=${zone}&dev=${device(name)}`);
  // The hello has to wait for the room record, which shows that the connection is open and the
  // child has been let in.
  await page.hear('room');
  page.say({ t: 'hello', id, name, hero: 'bunny' });
  return page;
}

describe('a room with a code', () => {
  async function open(game = 'camp') {
    const host = new Page(`room=NEW&game=${game}`);
    const { code } = await host.hear('room');
    return { host, code: code as string };
  }

  test('friends meet, and it outlives them for a while', async () => {
    const { host, code } = await open();
    // The number has three digits while few codes are taken: 100 + floor(chance * 900) is at most
    // 999.
    expect(code).toMatch(/^[А-Я]+-\d{3}$/);
    host.say({ t: 'hello', id: 'host' });

    const probe = new Page(`room=${encodeURIComponent(code)}`);
    // The count is of connections, so the probe makes two without having said hello. For the same
    // reason its leaving isn't told to the host, who later hears `left` for the friend first.
    expect(await probe.hear('room')).toEqual({ t: 'room', code, players: 2, game: 'camp' });
    probe.socket.close();
    await probe.closed;

    // Types the code as a child might, in small letters and with a space for the hyphen; readCode
    // turns it back.
    const friend = new Page(`room=${encodeURIComponent(code.toLowerCase().replace('-', ' '))}`);
    await friend.hear('room');
    friend.say({ t: 'join', id: 'friend' });
    expect(await host.hear('join')).toEqual({ t: 'join', id: 'friend' });
    // Three million characters stay below the 4 MiB of LONGEST_FRAME, but are far above
    // LONG_FRAME, so this takes the path of frames that are sent at once and not gathered.
    host.say({ t: 'sync', to: 'friend', edits: 'x'.repeat(3_000_000) });
    expect((await friend.hear('sync')).edits).toHaveLength(3_000_000);
    friend.socket.terminate();
    expect(await host.hear('left')).toEqual({ t: 'left', id: 'friend' });
    host.socket.close();
    await host.closed;

    // Four minutes are within the five for which an empty room is kept. The visit then starts the
    // count anew, and the six minutes after it are too many.
    now += 4 * 60_000;
    const back = new Page(`room=${encodeURIComponent(code)}`);
    await back.hear('room');
    back.socket.close();
    await back.closed;
    now += 6 * 60_000;
    await expect.poll(async () => (await first(`room=${encodeURIComponent(code)}`)).t).toBe('err');
  });

  test('who stops reading is sent away', async () => {
    const { host, code } = await open();
    const friend = new Page(`room=${encodeURIComponent(code)}`);
    await friend.hear('room');
    friend.say({ t: 'hello', id: 'friend' });
    await host.hear('hello');
    friend.socket.pause();
    // The friend's line may hold 1 MiB plus at most 16 MiB of long frames, about 17.8 million
    // bytes. Eight frames of 4 million make 32 million, which leaves room for what the system
    // buffers on the way.
    for (let i = 0; i < 8; i++) host.say({ t: 'sync', edits: 'x'.repeat(4_000_000) });
    expect(await host.hear('left')).toEqual({ t: 'left', id: 'friend' });
  });
});

/** The first record, after which the page leaves. */
async function first(query: string): Promise<Message> {
  const page = new Page(query);
  // Polls the list and leaves the record in it, since the type isn't known beforehand: it may be
  // `room` or `err`.
  await expect.poll(() => page.heard.length).toBeGreaterThan(0);
  page.socket.close();
  await page.closed;
  return page.heard[0]!;
}

describe('a shared world', () => {
  test('a newcomer learns who is there, also after a reload', async () => {
    const anna = await visit('winter', 'anna');
    anna.say({ t: 'base', id: 'anna', base: 2 });
    // Without this boris might arrive before the server has read the base, and would not be told
    // of it on entering.
    await anna.settle();
    const boris = await visit('winter', 'boris');
    expect(await boris.hear('hello')).toMatchObject({ id: 'anna' });
    expect(await boris.hear('base')).toMatchObject({ base: 2 });
    expect(await boris.hear('cnt')).toEqual({ t: 'cnt', code: 'Лес-1', n: 2 });

    const again = await visit('winter', 'anna');
    await boris.hear('hello');
    anna.socket.terminate();
    // For a moment the child has two connections and both are counted: two of anna and one of
    // boris make 3. Once the old one is gone it is 2.
    expect(await again.hear('cnt')).toMatchObject({ n: 3 });
    expect(await again.hear('cnt')).toMatchObject({ n: 2 });
    again.say({ t: 'emo', id: 'anna', k: 1 });
    await boris.hear('emo');
    expect(boris.heard.filter(({ t }) => t === 'left')).toEqual([]);
  });

  test('nobody takes the place of a child who is there', async () => {
    const [anna, boris] = [await visit('winter', 'anna'), await visit('winter', 'boris')];
    await boris.hear('hello');
    // Uses the id of anna from another device. The world lets the page in at first; the refusal
    // follows its hello, which is why `visit` still gets its room record.
    const stranger = await visit('winter', 'mallory', 'anna');
    expect(await stranger.hear('err')).toMatchObject({
      msg: expect.stringContaining('с другого устройства'),
    });
    await stranger.closed;
    anna.say({ t: 'emo', id: 'anna', k: 1 });
    await boris.hear('emo');
    expect(boris.heard.filter(({ t }) => t === 'left')).toEqual([]);
  });

  test('nobody builds or steals there', async () => {
    const [anna, boris] = [await visit('winter', 'anna'), await visit('winter', 'boris')];
    await boris.settle();
    boris.say({ t: 'block', zone: 'winter', k: '1,2,3', v: 'stone' });
    boris.say({ t: 'steal', owner: 'anna', thief: 'boris', idx: 0 });
    boris.say({ t: 'mg', g: 'winter', s: {} });
    boris.say({ t: 'emo', id: 'boris', k: 1 });
    await anna.hear('hello');
    expect((await anna.hear('emo')) && anna.heard).toEqual([]);
    expect(anna.heard).toEqual([]);
  });

  test('the 31st child opens another island', async () => {
    // One after another, so that all thirty are in before the late one asks. That one doesn't go
    // through `visit`, which would use up the room record.
    for (let i = 0; i < 30; i++) await visit('island', `child${i}`);
    const late = new Page(`world=island&dev=${device('late')}`);
    expect(await late.hear('room')).toEqual({ t: 'room', pub: true, code: 'Остров-2', players: 1 });
  });

  test('a plot outlives the server; brothers and sisters have their own', async () => {
    const anna = await visit('island', 'anna');
    const { mine } = await anna.hear('plots');
    // The same device under another id, which gets a plot of its own beside the first.
    const boris = await visit('island', 'anna', 'boris');
    const { list } = await boris.hear('plots');
    expect(list).toHaveLength(2);
    anna.say({ t: 'pb', k: '1,3,1', v: 'stone' });
    anna.say({ t: 'pb', k: '8,3,1', v: 'stone' });
    anna.say({ t: 'pb', k: '2,3,1', v: '<b>' });
    anna.say({ t: 'pb', k: '2,3,2', v: 'wood' });
    anna.say({ t: 'pb', k: '2,3,2', v: null });
    // Each call takes the next `pb`, so the order proves what was held back: after the first stone
    // comes the wood, and neither the block at 8,3,1 nor the one named <b> in between.
    expect(await boris.hear('pb')).toEqual({ t: 'pb', slot: mine, k: '1,3,1', v: 'stone' });
    expect(await boris.hear('pb')).toMatchObject({ v: 'wood' });
    expect(await boris.hear('pb')).toMatchObject({ v: null });
    anna.socket.close();
    expect(await boris.hear('plotoff')).toEqual({ t: 'plotoff', slot: mine });

    await server.close();
    await start();
    const again = await visit('island', 'anna');
    // The slot is the same as before the restart. The wood was taken away again, so the stone is
    // all that is left.
    expect(await again.hear('plots')).toEqual({
      t: 'plots',
      mine,
      cleared: 0,
      list: [{ slot: mine, name: 'anna', e: { '1,3,1': 'stone' } }],
    });
  });

  test('the owner empties a plot and bars a device', async () => {
    const post = async (path: string, body: object, token = '') => {
      const headers = { Authorization: `Bearer ${token}` };
      // The path begins with a slash, so it replaces the path of the site and doesn't follow it.
      const address = new URL(`/api/${path}`, server.url);
      return (await fetch(address, { method: 'POST', headers, body: JSON.stringify(body) })).json();
    };
    const anna = await visit('island', 'anna');
    const { mine } = await anna.hear('plots');
    anna.say({ t: 'pb', k: '1,3,1', v: 'stone' });
    const card = { device: device('anna'), pid: 'web', name: 'anna', age: 8, hero: 'bunny', carrots: 0 };
    expect(await post('sync', card)).toMatchObject({ ok: true });
    const { token } = await post('admin/login', { pw: 'secret' });
    const clear = () => post('admin/plotclear', { key: `${device('anna')}:web` }, token);
    // The block goes over the socket and this request over HTTP, so nothing orders the two. It is
    // repeated until the answer is ok.
    await expect.poll(async () => (await clear()).ok).toBe(true);
    expect(await anna.hear('plotwipe')).toEqual({ t: 'plotwipe', slot: mine, cleared: 1 });

    await post('admin/ban', { dev: device('anna'), name: 'anna' }, token);
    expect(await anna.hear('err')).toMatchObject({ msg: expect.stringContaining('нельзя') });
    await anna.closed;
    // The ban holds in another zone too, while a private room still opens for a page that names no
    // device.
    expect((await first(`world=park&dev=${device('anna')}`)).t).toBe('err');
    expect((await first('room=NEW&game=fire')).t).toBe('room');
  });

  test('a boss comes at the full hour', async () => {
    const anna = await visit('island', 'anna');
    expect(await anna.hear('boss')).toMatchObject({ b: null });
    await anna.settle();
    // From 12:30 to 13:00, the full hour.
    now += 30 * 60_000;
    const { b } = (await anna.hear('boss')) as unknown as { b: { hp: number; max: number } };
    expect(b.hp).toBe(b.max);
    anna.say({ t: 'hit' });
    // One hit takes one point and is counted under the name from the hello.
    expect(await anna.hear('boss')).toMatchObject({ b: { hp: b.max - 1, top: [{ name: 'anna', n: 1 }] } });
  });

  test('a team from two worlds gets a room of its own', async () => {
    const [anna, boris] = [await visit('island', 'anna'), await visit('park', 'boris')];
    anna.say({ t: 'q', g: 'arena' });
    // Waiting for the answer makes sure that anna is in the queue before boris, and the match then
    // names her as host.
    await anna.hear('qs');
    boris.say({ t: 'q', g: 'arena' });
    const { code } = await boris.hear('match');
    expect(await anna.hear('match')).toMatchObject({ code, n: 2, host: true });
    const room = `room=${encodeURIComponent(code as string)}`;
    const team = [new Page(room), new Page(room)];
    // Both places must be taken before the next page tries. These pages name no device, yet each
    // counts as present, so the third finds the room full.
    for (const page of team) expect(await page.hear('room')).toMatchObject({ game: 'arena' });
    expect(await first(room)).toEqual({ t: 'err', msg: 'Комната заполнена' });
  });

  test('on the trail an egg is taken once, and comes back in the morning', async () => {
    const anna = await visit('egg1', 'anna');
    const { slot } = await anna.hear('egm');
    anna.say({ t: 'egt', k: 5 });
    anna.say({ t: 'egt', k: 39 });
    anna.say({ t: 'egp', pets: [['fox', 2, 7], null] });
    // The egg 39 leaves no trace: had it been taken, 5 would have gone back, but boris is told
    // below that 5 is the one that is missing.
    expect(await anna.hear('egs')).toEqual({ t: 'egs', k: 5, taken: true });
    await anna.settle();
    const boris = await visit('egg1', 'boris');
    expect(await boris.hear('egb')).toEqual({ t: 'egb', slot, name: 'anna' });
    expect(await boris.hear('egi')).toMatchObject({ taken: [5] });
    expect(await boris.hear('egp')).toEqual({ t: 'egp', slot, pets: [['fox', 2, 7], null] });
    boris.say({ t: 'egd', k: 5 });
    boris.say({ t: 'egt', k: 7 });
    // Bringing back 5 gets no answer, as anna has it and not boris. The next `egs` is therefore
    // the one for 7.
    expect(await boris.hear('egs'), 'by day only who has an egg brings it back').toMatchObject({ k: 7 });
    now += 310_000;
    await boris.hear('egr');
    anna.socket.close();
    // A plot on the trail without a name is one that nobody has any more.
    expect(await boris.hear('egb')).toEqual({ t: 'egb', slot });
  });
});

describe('the egg of a thief whose line ends', () => {
  // The columns: what the thief does after taking egg 5, and whether the egg is back in its place
  // once the line has ended.
  test.each<[string, Message[], boolean]>([
    ['in the own hands', [], true],
    [
      'picked up again',
      [
        { t: 'egy', id: 'a1', k: 5 },
        { t: 'egu', id: 'a1' },
      ],
      true,
    ],
    ['on the ground', [{ t: 'egy', id: 'a1', k: 5 }], false],
    ['brought home', [{ t: 'pos', id: 'anna', z: 22.95 }], false],
  ])('%s', async (_, deeds, isBack) => {
    const [anna, boris] = [await visit('egg1', 'anna'), await visit('egg1', 'boris')];
    anna.say({ t: 'egt', k: 5 });
    for (const deed of deeds) anna.say(deed);
    await anna.settle();
    anna.socket.terminate();
    // Waits until boris is alone, so the server has dealt with the leaving before clara comes.
    // What she is told on entering then shows where the egg is.
    while ((await boris.hear('cnt')).n !== 1);
    const clara = await visit('egg1', 'clara');
    expect(await clara.hear('egi')).toMatchObject({ taken: isBack ? [] : [5] });
  });

  test('is back when the thief takes another: nobody carries two', async () => {
    const anna = await visit('egg1', 'anna');
    for (const k of [5, 6, 7]) anna.say({ t: 'egt', k });
    await anna.settle();
    const clara = await visit('egg1', 'clara');
    // Taking 6 puts back 5, and taking 7 puts back 6, so one egg is missing and not three.
    expect(await clara.hear('egi')).toMatchObject({ taken: [7] });
  });

  test('stays taken when the thief is back before', async () => {
    const [anna, again] = [await visit('egg1', 'anna'), await visit('egg1', 'anna')];
    // Both pages belong to the same child. Settling each in turn makes the old one take the egg
    // first, so its end comes while the new one already stands for the thief.
    for (const page of [anna, again]) {
      page.say({ t: 'egt', k: 5 });
      await page.settle();
    }
    anna.socket.terminate();
    while ((await again.hear('cnt')).n !== 1);
    const clara = await visit('egg1', 'clara');
    expect(await clara.hear('egi')).toMatchObject({ taken: [5] });
  });
});

describe('whoever talks nonsense loses the own connection only', () => {
  test.each<[string, (socket: WebSocket) => void]>([
    ['no JSON', socket => socket.send('{"t":')],
    ['no record', socket => socket.send('[1]')],
    ['a type that is no text', socket => socket.send('{"t":["match"]}')],
    ['bytes', socket => socket.send(Buffer.from('{"t":"pos"}'))],
    ['a deep nest', socket => socket.send('['.repeat(500_000))],
    ['too much', socket => socket.send('x'.repeat(5_000_000))],
    ['too much for a shared world', socket => socket.send(`{"t":"emo","x":"${'x'.repeat(70_000)}"}`)],
    [
      'too many records',
      socket => {
        // Each frame costs a little over 1 of an allowance of 600 that regains 60 a second, so 700
        // in one go use it up.
        for (let i = 0; i < 700; i++) socket.send('{"t":"chop"}');
      },
    ],
    [
      'a record without end',
      socket => {
        // No frame is long by itself and none is marked as the last, so only their sum of 6
        // million bytes can give it away.
        for (let i = 0; i < 100; i++) socket.send('x'.repeat(60_000), { fin: false });
      },
    ],
  ])('%s', async (_, attack) => {
    const [anna, boris, enemy] = [
      await visit('winter', 'anna'),
      await visit('winter', 'boris'),
      await visit('winter', 'enemy'),
    ];
    attack(enemy.socket);
    await enemy.closed;
    // The others see an ordinary leaving, and the record after it shows that both of them are
    // still served.
    expect(await anna.hear('left')).toEqual({ t: 'left', id: 'enemy' });
    boris.say({ t: 'emo', id: 'boris', k: 1 });
    expect(await anna.hear('emo')).toMatchObject({ id: 'boris' });
  });

  test('garbage instead of frames', async () => {
    const anna = await visit('winter', 'anna');
    const { port } = new URL(server.url);
    // A bare TCP connection, because a WebSocket client would only send well-formed frames. The
    // handshake is therefore written by hand.
    const raw = connect(Number(port), 'localhost');
    raw.write(
      'GET /ws?world=winter&dev=enemy00000000000000 HTTP/1.1\r\nHost: x\r\nUpgrade: websocket\r\n' +
        'Connection: Upgrade\r\nSec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\nSec-WebSocket-Version: 13\r\n\r\n',
    );
    // The first data is the answer to the handshake; bytes sent earlier would not be read as
    // frames. A first byte of 0xff sets all reserved bits and an undefined opcode.
    raw.once('data', () => raw.write(Buffer.alloc(1000, 0xff)));
    await new Promise(resolve => raw.on('close', resolve));
    await anna.settle();
    expect(anna.socket.readyState).toBe(WebSocket.OPEN);
  });

  test.each([
    'world=mars&dev=anna0000000000000000',
    'world=island&dev=anna',
    'world=island',
    'room=',
    'room=NEW&game=%3Cb%3E',
    '',
    '%%%',
  ])('?%s is refused in words', async query => {
    // The connection is accepted first and the refusal comes as a record, so a page can show it.
    // The pattern asks for at least one Russian letter in the message.
    expect(await first(query)).toMatchObject({ t: 'err', msg: expect.stringMatching(/[а-я]/) });
  });
});

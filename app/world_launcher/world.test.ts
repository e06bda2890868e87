// @vitest-environment happy-dom
import pageConsole from 'node:console';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { NurseryEvent, NurseryInfo } from '../../common/messages/pets';
import type { ZoneId } from '../../common/zones';
import { fakeServer } from '../../tests/fake_server';
import { defaults, openRecord, S } from '../core/profile';
import { go, startRouter } from '../core/router';
import type { Screens, WorldVisitArgs } from '../core/screens';
import { SHOP_HOST } from '../core/shop_host';
import { toast } from '../core/toast';
import { resumeBanner } from './resume';
import { WORLD, worldClose } from './visit';
import { renderWorld } from './world';

/** Renders nothing and remembers how its callback is reached, as a real card does while it is praised. */
const cards = vi.hoisted(() => [] as ((ok: boolean) => void)[]);
vi.mock('../quiz/quiz', () => ({
  renderQ(container: HTMLElement, _question: unknown, done: (ok: boolean) => void) {
    const card = document.createElement('div');
    container.replaceChildren(card);
    cards.push(ok => card.isConnected && done(ok));
  },
}));

const sent: Record<string, unknown>[] = [];
let server: ReturnType<typeof fakeServer>;
const $ = (selector: string) => document.querySelector<HTMLElement>(selector);
const types = () => sent.map(({ t }) => t);

beforeEach(() => {
  // Neither animations nor pages in frames run here; the frames complain.
  for (const each of [console, pageConsole]) vi.spyOn(each, 'error').mockImplementation(() => {});
  Reflect.deleteProperty(Element.prototype, 'animate');
  vi.useFakeTimers();
  vi.setSystemTime(new Date(2026, 8, 1, 12));
  localStorage.clear();
  server = fakeServer();
  openRecord({ ...defaults(), name: 'Аня', hero: 'cosmo', carrots: 100 });
  document.body.innerHTML = '<header id="top"></header><main id="app"></main>';
  const screens = {
    home: () => $('#app')?.replaceChildren(),
    world: renderWorld,
    shop: () => SHOP_HOST?.root.append(document.createElement('h1')),
  } as unknown as Screens;
  startRouter(screens, target => {
    if (target !== 'world') worldClose();
  });
  open();
});

afterEach(() => {
  worldClose();
  vi.useRealTimers();
});

function open(launch?: WorldVisitArgs): void {
  go('home');
  go('world', launch);
  sent.length = 0;
  cards.length = 0;
  const world = { postMessage: (message: Record<string, unknown>) => sent.push(message) };
  Object.defineProperty(WORLD!.frame, 'contentWindow', { value: world });
}

function post(t: string, fields: object = {}, source: unknown = WORLD?.frame.contentWindow): void {
  const event = new Event('message');
  Object.assign(event, { data: { from: 'world', t, ...fields }, source });
  dispatchEvent(event);
}

const posts = (list: [t: string, fields: object][]) => {
  for (const [t, fields] of list) post(t, fields);
};

test('rewards pay within their caps', () => {
  const cases: [paid: number, messages: [t: string, fields: object][]][] = [
    [25, [['chest', { zone: 'gym' }]]],
    [
      25,
      [
        ['chest', { zone: 'gym' }],
        ['chest', { zone: 'gym' }],
      ],
    ],
    [
      50,
      [
        ['chest', { zone: 'gym' }],
        ['chest', { zone: 'winter' }],
      ],
    ],
    [0, [['chest', { zone: 'moon' }]]],
    [12, [['income', { n: 12.9 }]]],
    [200, [['income', { n: 500 }]]],
    [
      0,
      [
        ['income', { n: -3 }],
        ['income', { n: 'много' }],
      ],
    ],
    [10, Array.from({ length: 12 }, () => ['fruit', {}])],
    [
      15,
      [
        ['secret', { id: 'cave', name: 'Пещера' }],
        ['secret', { id: 'cave', name: 'Пещера' }],
      ],
    ],
    [0, [['medals', { n: 5 }]]],
    [
      50,
      [
        ['uniChest', {}],
        ['uniChest', {}],
      ],
    ],
    [
      70,
      [
        ['bossWin', { n: 90, id: 'a' }],
        ['bossWin', { n: 60, id: 'a' }],
        ['bossWin', { n: 10, id: 'b' }],
      ],
    ],
    [
      150,
      [
        ['campWin', { n: 150 }],
        ['campWin', { n: 30 }],
      ],
    ],
    [
      30,
      [
        ['mgWin', { g: 'hide', n: 99 }],
        ['mgWin', { g: 'hide', n: 5 }],
        ['mgWin', { g: 'td', n: 15 }],
      ],
    ],
    [40, [['mgWin', { g: 'school', n: 99 }]]],
    [1000, Array.from({ length: 6 }, () => ['mgWin', { g: 'chase', n: 5000 }])],
    [
      5,
      [
        ['parkWin', { id: 'wheel', n: 5, ride: 1 }],
        ['parkWin', { id: 'wheel', n: 5, ride: 1 }],
      ],
    ],
    [35, Array.from({ length: 9 }, () => ['parkWin', { id: 'darts', n: 9 }])],
    [3, [['raceWin', { place: 1, lv: 1 }]]],
    [5, [['raceWin', { place: 3, lv: 3 }]]],
    [1, [['raceWin', { place: 8, lv: 1 }]]],
    [21, Array.from({ length: 9 }, () => ['raceWin', { place: 2, lv: 3 }])],
    [2, Array.from({ length: 8 }, () => ['wood', {}])],
    [8, Array.from({ length: 40 }, () => ['wood', {}])],
  ];
  S.companion = 'unicorn';
  for (const [paid, messages] of cases) {
    S.carrots = 0;
    delete S.world;
    posts(messages);
    expect(S.carrots, JSON.stringify(messages)).toBe(paid);
  }
});

test('furniture is bought for medals, and its stock follows what is placed and taken back', () => {
  const cases: [message: [t: string, fields: object], bed: number | undefined, medals: number][] = [
    [['furnUse', { id: 'bed', d: -1 }], 0, 100],
    [['furnBuy', { id: 'bed' }], 1, 40],
    [['furnBuy', { id: 'bed' }], 1, 40],
    [['furnBuy', { id: '__proto__' }], 1, 40],
    [['furnUse', { id: 'bed', d: 2 }], 1, 40],
    [['furnUse', { id: 'bed', d: -1 }], 0, 40],
    [['furnUse', { id: 'bed', d: 1 }], 1, 40],
  ];
  for (const [message, bed, medals] of cases) {
    sent.length = 0;
    posts([message]);
    expect([S.furnStock?.['bed'], S.carrots], JSON.stringify(message)).toEqual([bed, medals]);
    const answer = { t: 'furnState', from: 'game', own: ['bed'], stock: { bed }, medals };
    expect(sent).toEqual(message[0] === 'furnBuy' ? [answer] : []);
  }
  expect(S.spent).toBe(60);
});

test('furniture that a friend’s page never answers for comes back, and the friend will hear of it', () => {
  open({ net: { url: 'ws://friend' } });
  S.furnStock = { bed: 1, sofa: 1 };
  const wish = (k: string, v: string | null, w: string | null, asked: boolean) => {
    const n = Date.now() + Number(k[0]);
    return { n, zone: 'island', k, v, w, host: 'boris', room: 'ws://friend', asked };
  };
  const unheard = wish('1,3,1', 'fubedr0', null, false);
  const heard = wish('2,3,1', 'fusofar0', null, true);
  const taking = wish('3,3,1', null, 'furugr0', true);
  const block = wish('4,3,1', 'brick', null, true);
  const moves = [
    ['bed', -1],
    ['sofa', -1],
  ];
  post('wishes', { wishes: [unheard, heard, taking, block], moves, n: 7 });
  expect(sent).toEqual([{ from: 'game', t: 'kept', n: 7 }]);
  expect(JSON.parse(localStorage.getItem('lorvinal-v1')!)).toMatchObject({ furnStock: { bed: 0, sofa: 0 } });

  const start = () => {
    sent.length = 0;
    post('ready', { zone: 'island' });
    return sent[0]!['wishes'];
  };
  expect(start()).toEqual([heard, taking, block]);
  expect(S.furnStock).toEqual({ bed: 1, sofa: 0 });
  vi.setSystemTime(new Date(2026, 8, 2, 13));
  for (let page = 0; page < 2; page++) expect(start()).toEqual([{ ...heard, off: true }, taking]);
  expect(S.furnStock).toEqual({ bed: 1, sofa: 1 });
});

test('a chest can be opened again on the next day', () => {
  post('chest', { zone: 'gym' });
  vi.setSystemTime(new Date(2026, 8, 2, 12));
  post('chest', { zone: 'gym' });
  expect(S.carrots).toBe(150);
});

test('games open their next level, keep the best time and count online wins', () => {
  posts([
    ['mgWin', { g: 'school', win: 1, lvl: 2, time: 90 }],
    ['mgWin', { g: 'school', win: 1, lvl: 1, time: 50 }],
    ['mgWin', { g: 'school', win: 0, lvl: 2, time: 80.5 }],
    ['mgWin', { g: 'color', win: 1, lvl: 10, online: 1 }],
    ['mgWin', { g: 'chase', win: 1, online: 1, real: 1 }],
    ['mgWin', { g: 'tower', win: 1, online: 1, time: 70 }],
  ]);
  expect(S).toMatchObject({
    school: { max: 3 },
    color: { a: 1, r: 5 },
    mgBest: { 'school-2': 80.5, 'school-1': 50, tower: 70 },
    wins: { color: 1 },
  });
  expect(Object.keys(S.wins ?? {})).toEqual(['color']);
  expect(server.asked).toMatchObject([{ path: 'tourney', body: { g: 'tower', time: 70 } }]);
});

test('in the preparation room a skill grows for medals, and every fifth online win trains all three', () => {
  post('ready', { zone: 'prep' });
  expect(sent[0]).toMatchObject({ prep: { lv: { run: 0 }, cost: { run: 300 }, gen: 0, need: 5, left: 5 } });
  const news = () => sent.filter(({ t }) => t === 'prepState');
  S.carrots = 699;
  posts(['run', 'run', 'constructor'].map(k => ['prepBuy', { k }]));
  expect(news()).toMatchObject([{ prep: { lv: { run: 1 }, cost: { run: 400 }, medals: 399 } }]);
  S.carrots = 400;
  post('prepBuy', { k: 'run' });
  expect(S).toMatchObject({ carrots: 0, spent: 700, csk: { run: 2, jump: 0, stealth: 0 } });

  const wins = (n: number, real = 2) =>
    posts(Array.from({ length: n }, () => ['mgWin', { g: 'chase', win: 1, online: 1, real }]));
  wins(9, 1);
  wins(4);
  expect(S.csk).toEqual({ run: 2, jump: 0, stealth: 0 });
  wins(1);
  expect(S).toMatchObject({ cwins: 5, cwinsAt: 5, csk: { run: 3, jump: 1, stealth: 1 }, wins: { chase: 5 } });
  // The more a hero can, the more wins it takes.
  S.csk!.jump = 1000;
  wins(9);
  expect(S.csk!.run).toBe(3);
  wins(1);
  expect(S.csk).toEqual({ run: 4, jump: 1000, stealth: 2 });
});

test('from the shared preparation room the way leads to bots alone, or to a team', () => {
  open({ zone: 'prep', next: 'online', pub: true, queue: 'chase' });
  post('prepGo', { next: 'solo' });
  expect(WORLD?.mode.net).toBeNull();
  expect(WORLD?.frame.getAttribute('src')).toMatch(/zone=chase&gfx=auto&arena=\d$/);
  post('prepGo', { next: 'online' });
  expect(WORLD?.mode.net).toMatchObject({ pub: true });
  expect(WORLD?.frame.getAttribute('src')).toContain('zone=island&gfx=auto&q=chase');
});

test('a won kart event pays the farm once', () => {
  S.farm = { b: 5, spd: 1000, eggs: 2 };
  posts([3, 3, 4].map(ev => ['raceWin', { place: 1, ev }]));
  expect(S.farm).toEqual({ b: 2_000_005, spd: 1000, eggs: 2, evWin: 4 });
});

test('a trophy that is still to come belongs to the child who won it', () => {
  posts([['raceWin', { place: 1, lv: 2 }]]);
  const winner = S;
  expect(winner.artifacts).toBeUndefined();
  openRecord({ ...defaults(), name: 'Боря' });
  vi.runAllTimers();
  expect(winner).toMatchObject({ artifacts: ['cup'], carrots: 206 });
  expect(S).toMatchObject({ carrots: 0 });
  expect(S.artifacts).toBeUndefined();
});

test('the phoenix brings one artifact a day', () => {
  S.companion = 'phoenix';
  posts([
    ['ready', { zone: 'island' }],
    ['ready', { zone: 'winter' }],
  ]);
  go('home');
  vi.runAllTimers();
  expect(S.artifacts).toHaveLength(1);
});

test('strangers are not heard', () => {
  post('income', { n: 50 }, window);
  post('income', { n: 50, from: 'game' });
  post('income', { n: 50, from: undefined });
  const old = WORLD?.frame.contentWindow;
  go('home');
  post('income', { n: 50 }, old);
  expect(S.carrots).toBe(100);
});

test('finds and buildings come back with the next page of the world', () => {
  S.world = { date: '2026-09-01', got: ['island-4', 'winter-9'], chests: {} };
  S.worldEdits = { island: { '1,5,2': 'wood', '-20,3,-20': null } };
  posts([
    ['save', { zone: 'winter', got: ['winter-1', 'winter-1', 'island-7'] }],
    ['chest', { zone: 'winter' }],
    ['edits', { zone: 'winter', edits: [['3,1,4', 'stone'], null, ['3,2,4', null]] }],
    ['pets', { pets: Array.from({ length: 50 }, () => ({ type: 'slime' })) }],
    ['ready', { zone: 'winter' }],
    ['ready', { zone: 'island' }],
    ['ready', { zone: 'island' }],
  ]);
  // What was told stays until there was time to read it, whatever page is open.
  const news = ['init', 'medals', 'notices'];
  expect(types()).toEqual([...news, ...news, ...news]);
  const [winter, , notice, island, , , again] = sent;
  expect(notice).toMatchObject({ texts: ['Сундук открыт! +25 медалей'] });
  expect(winter).toMatchObject({
    from: 'game',
    hero: 'cosmo',
    got: ['island-4', 'winter-1'],
    chest: true,
    edits: { '3,1,4': 'stone', '3,2,4': null },
    farm: null,
    rev: 0,
  });
  expect(winter?.['pets']).toHaveLength(40);
  expect(island).toMatchObject({ chest: false, edits: { '21,5,22': 'wood', '0,3,0': null } });
  expect(again?.['edits']).toEqual(island?.['edits']);
});

test('the host of a room keeps what is built in it, a guest nothing', () => {
  const mine = { island: { '1,2,3': 'stone' }, gym: { '4,5,6': null } };
  const theirs = { island: { '7,8,9': 'wood' } };
  const report: [t: string, fields: object][] = [
    ['hostEdits', { edits: theirs }],
    ['edits', { zone: 'gym', edits: [] }],
  ];
  const record = () => ({ ...S.worldEdits });
  const start = () => {
    sent.length = 0;
    post('ready', { zone: 'island' });
    return sent[0];
  };
  S.islandV2 = true;
  S.worldEdits = mine;

  open({ net: { url: 'ws://friend' } });
  expect(start()).toMatchObject({ edits: {}, net: { host: false } });
  posts(report);
  expect(record()).toEqual(mine);

  open({ online: true });
  expect(start()).toMatchObject({
    edits: mine.island,
    net: { hostEdits: mine, hint: 'Создаём комнату на сервере…' },
  });
  post('roomCode', { code: 'СОВА-42' });
  posts(report);
  expect(record()).toEqual({ ...theirs, gym: {} });
  const again = start()?.['net'] as { url: string; hint: unknown };
  expect(decodeURIComponent(again.url)).toMatch(/room=СОВА-42&/);
  expect(again.hint).toBeNull();
});

test('who leaves friends in the school escape may come back for a while', () => {
  const home = () => {
    go('home');
    resumeBanner($('#app')!);
    return $('.rsm');
  };
  const play = (on: boolean) => {
    open({ online: true });
    WORLD!.zone = 'school';
    posts([
      ['roomCode', { code: 'СОВА-42' }],
      ['resume', { on: true }],
    ]);
    vi.advanceTimersByTime(1000);
    if (!on) post('resume', { on });
  };
  play(false);
  expect(home()).toBeNull();
  play(true);
  expect(home()?.textContent).toContain('в течение 11 с');
  vi.advanceTimersByTime(10_000);
  expect($('.rsm-left')?.textContent).toBe('1');
  vi.advanceTimersByTime(750);
  expect($('.rsm')).toBeNull();
  for (const damaged of ['{', '{"zone":"school","code":7,"t":1}', '{"zone":"school","code":"СОВА-42"}']) {
    localStorage.setItem('lorvi-resume', damaged);
    expect(home()).toBeNull();
  }
});

test('the arcade hears what each win has brought, up to the last medal of the day', () => {
  for (const n of [5, 5, 5, 5, 5, 5, 5, 3, 5, 5]) post('parkWin', { id: 'arc-snake', n });
  const paid = sent.filter(({ t }) => t === 'parkPaid').map(({ n }) => n);
  expect(paid).toEqual([5, 5, 5, 5, 5, 5, 5, 3, 2, 0]);
});

test('a closed question is dropped, and its late result does not answer the next one', () => {
  post('ask', { diff: 3, subj: 'chem' });
  expect($('.wq')?.hidden).toBe(false);
  $('.wq-x')?.click();
  post('ask');
  cards[0]?.(true);
  expect(sent).toEqual([{ from: 'game', t: 'answer', cancel: 1 }]);
  expect($('.wq')?.hidden).toBe(false);

  cards[1]?.(false);
  expect(sent[1]).toEqual({ from: 'game', t: 'answer', ok: false });
  expect($('.wq')?.hidden).toBe(true);

  post('ask');
  post('zone', { zone: 'gym' });
  cards[2]?.(true);
  expect(sent).toHaveLength(2);
});

test('a right answer counts though the child closes the question during the praise', () => {
  post('ask');
  $('.wq-in > div')!.dataset['right'] = '';
  $('.wq-x')?.click();
  expect(sent).toEqual([{ from: 'game', t: 'answer', ok: true }]);
});

test('the game hears nothing while a question lies over it, and Escape closes the question', () => {
  const frame = $('.worldframe')!;
  const press = (code: string) =>
    document.body.dispatchEvent(new KeyboardEvent('keydown', { code, bubbles: true }));
  post('ask');
  expect(frame.inert).toBe(true);
  press('KeyW');
  press('Escape');
  expect(sent).toEqual([{ from: 'game', t: 'answer', cancel: 1 }]);
  expect([frame.inert, $('.wq')?.hidden]).toEqual([false, true]);
  press('Escape');
  expect(sent[1]).toMatchObject({ t: 'key', code: 'Escape' });
});

test('what is told during a question waits until it is answered', async () => {
  post('gpu', { webgl2: true, gpu: 'card' });
  post('ask');
  toast('Новый уровень!');
  toast('Новая награда!');
  expect(sent).toEqual([]);
  cards.at(-1)?.(true);
  await Promise.resolve();
  expect(sent).toMatchObject([
    { t: 'answer', ok: true },
    { t: 'notices', texts: ['Новый уровень!', 'Новая награда!'] },
  ]);
  // A small phone has room for two.
  toast('+5 медалей');
  vi.advanceTimersByTime(3400);
  expect(sent.at(-1)).toMatchObject({ t: 'notices', texts: ['+5 медалей'] });
  vi.advanceTimersByTime(3400);
  expect(sent.at(-1)).toMatchObject({ t: 'notices', texts: [] });

  // The same behind a game of the arcade, however long it is.
  post('readable', { on: false });
  toast('Змейка: +3 медали');
  vi.advanceTimersByTime(60_000);
  expect(sent.at(-1)).toMatchObject({ t: 'notices', texts: [] });
  post('readable', { on: true });
  expect(sent.at(-1)).toMatchObject({ t: 'notices', texts: ['Змейка: +3 медали'] });
});

test('what stood there when the shop opened is read after it; a game of a found team closes the shop', async () => {
  const read = () => sent.findLast(({ t }) => t === 'notices')?.['texts'];
  post('gpu', { webgl2: true, gpu: 'card' });
  toast('Новый уровень!');
  post('shop');
  await Promise.resolve();
  vi.advanceTimersByTime(10_000);
  SHOP_HOST!.onClose();
  expect(sent.findLast(({ t }) => t === 'shopClosed')).toBeDefined();
  toast('+5 медалей');
  expect(read()).toEqual(['Новый уровень!', '+5 медалей']);
  vi.advanceTimersByTime(3400);
  expect(read()).toEqual([]);

  post('shop');
  await Promise.resolve();
  post('zone', { zone: 'bridge' });
  expect([SHOP_HOST, $('.wshop'), WORLD!.frame.inert]).toEqual([null, null, false]);
});

test('what was told as a page ended is read on the next, and why the child came there only there', () => {
  const arrive = (zone: ZoneId) => {
    posts([
      ['gpu', { webgl2: true, gpu: 'card' }],
      ['ready', { zone }],
    ]);
    return sent.findLast(({ t }) => t === 'notices')?.['texts'];
  };
  arrive('island');
  toast('+5 медалей');
  vi.advanceTimersByTime(3000);
  post('zone', { zone: 'snowball', say: 'Играем с ботами!' });
  vi.advanceTimersByTime(3000);
  expect(arrive('snowball')).toEqual(['+5 медалей', 'Играем с ботами!']);
  post('zone', { zone: 'island' });
  expect(arrive('island')).toEqual(['+5 медалей']);
});

test('a world that does not start says why and can be tried again', () => {
  vi.advanceTimersByTime(14_900);
  expect($('.wfail')).toBeNull();
  vi.advanceTimersByTime(100);
  expect($('.wfail')?.textContent).toContain('3D-мир не ответил за 15 секунд');
  post('error', { msg: 'later' });
  expect($('.wfail')?.textContent).not.toContain('later');
  $('[data-retry]')?.click();
  expect($('.wfail')).toBeNull();
  vi.advanceTimersByTime(10_000);
  post('gpu', { webgl2: true, gpu: 'card' });
  vi.advanceTimersByTime(20_000);
  expect($('.wfail')).toBeNull();

  post('error', { msg: 'oops', soft: true });
  expect($('.wfail')).toBeNull();
  post('error', { msg: 'Lost CONTEXT <b>' });
  expect($('.wfail p')?.textContent).toContain('Видеокарта');
  expect($('.wfail small')?.textContent).toBe('Техническая причина: Lost CONTEXT <b>');
  $('[data-home]')?.click();
  expect(WORLD).toBeNull();
  expect(document.body.className).toBe('');
});

test('zones change inside one frame', () => {
  const frame = WORLD?.frame;
  const cases: [zone: ZoneId, loaded: string][] = [
    ['gym', 'world.html?zone=gym&gfx=auto'],
    ['park', 'world.html?zone=park&gfx=auto'],
  ];
  for (const [zone, loaded] of cases) {
    post('zone', { zone });
    expect(frame?.getAttribute('src')).toBe(loaded);
  }
  localStorage.setItem('lorvi-gfx', '2');
  go('world', { zone: 'space' });
  expect(WORLD?.frame).toBe(frame);
  expect(frame?.getAttribute('src')).toBe('world.html?zone=space&gfx=2');
});

test('keys pressed on this page move the hero, but not while the child answers or types', () => {
  const press = (target: Element, code: string) => {
    const event = new KeyboardEvent('keydown', { code, bubbles: true, cancelable: true });
    target.dispatchEvent(event);
    return event.defaultPrevented;
  };
  expect(press(document.body, 'ArrowUp')).toBe(true);
  expect(press(document.body, 'KeyW')).toBe(false);
  const field = document.body.appendChild(document.createElement('input'));
  press(field, 'KeyA');
  post('ask');
  press(document.body, 'KeyS');
  expect(sent.map(({ code }) => code)).toEqual(['ArrowUp', 'KeyW']);
  press(document.body, 'Escape');
  expect($('.wq')?.hidden).toBe(true);
  expect(sent.at(-1), 'the visit goes on').toEqual({ from: 'game', t: 'answer', cancel: 1 });
});

describe('on the nursery’s meadow', () => {
  /** The view and the event of the last answer. */
  const last = () => sent.findLast(({ t }) => t === 'nuState') as { nu: NurseryInfo; ev: NurseryEvent };
  const start = (): string => {
    post('ready', { zone: 'nursery' });
    const [pet] = (sent[0]!['nu'] as NurseryInfo).pets;
    return pet!.u;
  };
  /** Settles the question on screen; the next one follows after a pause. */
  const settle = (isRight: boolean) => {
    cards.at(-1)?.(isRight);
    vi.advanceTimersByTime(300);
  };

  test('a first pet waits, and two right answers of three feed it', () => {
    const u = start();
    expect(S.nu?.pets).toHaveLength(1);
    for (const [answers, fed] of [
      [[true, false, false], 0],
      [[true, false, true], 1],
    ] as const) {
      post('nuFeed', { u, f: 'math' });
      for (const isRight of answers) settle(isRight);
      expect(last()).toMatchObject({ nu: { pets: [{ u, fed }] }, ev: { fed: fed ? u : null, evo: null } });
      expect($('.wq')?.hidden).toBe(true);
    }
  });

  test('a meal ends when its overlay is closed or taken, also between two questions', () => {
    const u = start();
    post('nuFeed', { u, f: 'math' });
    cards.at(-1)?.(true);
    $('.wq-x')?.click();
    post('nuFeed', { u, f: 'rus' });
    vi.advanceTimersByTime(300);
    expect($('.wq-count')?.textContent).toContain('1 из 3');
    expect(cards).toHaveLength(2);
    cards.at(-1)?.(true);
    post('ask');
    vi.advanceTimersByTime(300);
    expect(cards).toHaveLength(3);
    expect(last()).toBeUndefined();
  });

  test('every wish is answered, and what is refused costs nothing', () => {
    const u = start();
    posts([
      ['nuStar', { u }],
      ['nuGift', { u }],
      ['nuClaim', { id: 'island' }],
      ['nuChest', {}],
      ['nuEgg', {}],
      ['nuPrem', { id: 'p_uni' }],
      ['nuPlay', { u: 'nobody' }],
    ]);
    expect(sent.filter(({ t }) => t === 'nuState').map(({ ev }) => ev)).toEqual(Array(7).fill({}));
    // The visit began on the island, which was a task of the day.
    expect(S.carrots).toBe(120);
    S.carrots = 4000;
    post('nuEgg');
    expect(last().nu).toMatchObject({ medals: 0, pets: [{ u }, { u: last().ev.hatch }] });
  });
});

// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { fakeBridge } from '../../tests/fake_bridge';
import { fakeServer, fullStore } from '../../tests/fake_server';
import { keepBasePets, tellBasePets } from '../core/base_pets';
import { tempSweep } from '../core/loans';
import { defaults, openRecord, type ProfileState, S } from '../core/profile';
import { CLOUD } from './cloud_save';
import { adminGive, adminOwns } from './granting';
import { avgSpeed, platform, playerCard, weekStars } from './player_card';
import { cloudSync } from './player_sync';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
const NOW = new Date(2026, 8, 10, 12).getTime();
const child = (fields: Partial<ProfileState> = {}): ProfileState => ({
  ...defaults(),
  name: 'Аня',
  hero: 'gym',
  ...fields,
});

let server: ReturnType<typeof fakeServer>;
beforeEach(() => {
  vi.useFakeTimers({ now: NOW, toFake: ['Date', 'setTimeout'] });
  server = fakeServer();
  localStorage.clear();
  document.body.innerHTML = '<header id="top"></header><main id="app"></main><div id="layer"></div>';
  openRecord(child());
});

async function sync(reply: object): Promise<void> {
  const done = cloudSync(true);
  await server.reply({ ok: true, ...reply });
  await done;
}

test('a gift arrives once, is told in order and acknowledged each time', async () => {
  const gift = {
    id: 'g1',
    medals: 500,
    items: [
      ['frame', 'sky'],
      ['clothes', 'wand', 'Палочка'],
      ['of-a-later-version', 'x', 'Сюрприз'],
    ],
    note: 'С праздником!',
  };
  await sync({ gifts: [gift] });
  await sync({ gifts: [gift] });
  expect(S).toMatchObject({ carrots: 500, owned: ['wand'], giftAck: ['g1'], giftsDone: ['g1'] });
  const notes = [...document.querySelectorAll('.gift-notes li')].map(note => note.textContent);
  expect(notes).toEqual(['🏅 +500 медалей', '🎁 sky', '🎁 Палочка', '🎁 Сюрприз', '💬 С праздником!']);
  expect(server.asked[1]?.body['ack']).toEqual(['g1']);
});

test('whatever a broken reply holds, the balance stays a number', async () => {
  await sync({
    gifts: [{ id: 1, medals: '500', items: [['clothes'], 5] }, { medals: 5 }, null],
    frames: [{ id: 'sky' }],
  });
  expect(S).toMatchObject({ carrots: 0, owned: [], giftAck: [1] });
  expect(S.frames).toBeUndefined();
});

test('a reply for the child who played before is dropped whole', async () => {
  const done = cloudSync(true);
  openRecord(child({ name: 'Петя' }));
  await server.reply({ ok: true, pn: 'Аня 2', gifts: [{ id: 1, medals: 5 }] });
  await done;
  expect(S).toEqual(child({ name: 'Петя' }));
});

test('a gift that could not be stored is not acknowledged', async () => {
  const browserStore = localStorage;
  vi.stubGlobal('localStorage', fullStore);
  await sync({ gifts: [{ id: 1, medals: 5 }] });
  vi.stubGlobal('localStorage', browserStore);
  expect(S.giftAck).toEqual([]);
  await sync({ gifts: [{ id: 1, medals: 5 }] });
  expect(S).toMatchObject({ carrots: 5, giftAck: [1] });
});

test('an unforced sync keeps a minute’s distance, a forced one does not', async () => {
  vi.setSystemTime(NOW + DAY);
  await sync({});
  const tries = async (later: number, forced: boolean) => {
    vi.setSystemTime(NOW + DAY + later);
    const before = server.asked.length;
    const done = cloudSync(forced);
    await server.fail();
    await done;
    return server.asked.length - before;
  };
  expect([await tries(10_000, false), await tries(10_000, true), await tries(70_000, false)]).toEqual([
    0, 1, 1,
  ]);
});

test('a sync waits while a save tells who plays here', async () => {
  CLOUD.busy = true;
  await cloudSync(true);
  expect(server.asked).toEqual([]);
  CLOUD.busy = false;
  vi.advanceTimersByTime(500);
  expect(server.asked).toMatchObject([{ path: 'sync' }]);
  await server.fail();
});

test('what the player card tells', () => {
  openRecord(child({ starLog: { '2026-09-10': 3, '2026-09-04': 2, '2026-09-03': 50 } }));
  expect(weekStars(S)).toBe(5);
  expect(avgSpeed(child({ speed: [900, 800, 700, 600, 500, 400, 300, 200, 100] }))).toBeNull();
  expect(avgSpeed(child({ speed: [99_000, 900, 800, 700, 600, 500, 400, 300, 200, 100] }))).toBe(500);
  expect(
    ['(Linux; ANDROID 14)', '(iPad)', '(Macintosh) Mobile/15', '(Macintosh)'].map(agent => platform(agent)),
  ).toEqual(['android', 'ios', 'ios', 'web']);
  openRecord(child({ giftAck: Array.from({ length: 60 }, (_, i) => i), frame: 'sky' }));
  expect(playerCard()).toMatchObject({ pid: 'web', sp: 0, pubr: 1, fr: '', wn: {} });
  expect(playerCard().ack).toHaveLength(50);
});

test('things are given once, boosts and loans grow', () => {
  for (const _twice of [1, 2]) {
    for (const category of ['clothes', 'skins', 'gear', 'perks', 'blocks'])
      adminGive(S, category, 'constructor');
    adminGive(S, 'perks', 'x2');
    adminGive(S, 'temppet', 'kalmar:3');
  }
  expect(S).toMatchObject({
    owned: ['constructor'],
    skinsOwned: ['constructor'],
    gear: ['constructor'],
    perks: ['constructor'],
    blocksOwned: ['constructor'],
    boosts: { x2: NOW + 2 * DAY },
    compsOwned: ['kalmar'],
    tempComp: { kalmar: { u: NOW + 6 * DAY, had: false } },
  });
  expect(adminOwns(S, 'perks', 'x2')).toBe(false);
});

test('a lent companion leaves at the end, unless it was owned before or given since', () => {
  openRecord(child({ compsOwned: ['fox'] }));
  for (const id of ['fox', 'owl', 'bee']) adminGive(S, 'temppet', `${id}:1`);
  adminGive(S, 'pets', 'owl');
  S.companion = 'bee';
  S.frames = [
    { id: 'sky', until: NOW + HOUR },
    { id: 'hall', until: 0 },
  ];
  S.frame = 'sky';
  vi.setSystemTime(NOW + DAY);
  tempSweep();
  expect(S).toMatchObject({ compsOwned: ['fox', 'owl'], companion: null, frame: '', tempComp: {} });
  expect(S.frames).toEqual([{ id: 'hall', until: 0 }]);
});

test('a creature given during a visit outlives the island’s reports, also in a full base', () => {
  const full = Array.from({ length: 40 }, (_, i) => ({ type: i === 7 ? 'banakot' : 'kosmokit' }));
  openRecord(child({ pets: full }));
  tellBasePets(S);
  adminGive(S, 'creature', 'champ1');
  keepBasePets(S, full);
  expect(S.pets).toHaveLength(40);
  expect(S.pets?.map(({ type }) => type)).not.toContain('banakot');
  expect(S.pets?.at(-1)).toEqual({ type: 'champ1' });
  expect(tellBasePets(S)).toHaveLength(40);
  keepBasePets(S, []);
  expect(S.pets).toEqual([]);
});

test('a creature that came in another window stays through the island’s reports, beside others of its kind', () => {
  const [cat, dog] = [{ type: 'banakot' }, { type: 'robopes' }];
  openRecord(child({ pets: [cat, dog] }));
  tellBasePets(S);
  S.pets = [cat, dog, { ...cat }];
  // The first cat is given away, another dog is caught.
  for (const reported of [[dog], [dog, dog], [dog]]) {
    keepBasePets(S, reported);
    expect(S.pets).toEqual([...reported, cat]);
  }
});

test('the owner edits another child of the family, never one that cannot be read', async () => {
  vi.resetModules();
  const bridge = fakeBridge({ one: { name: 'Маша', carrots: 5 }, two: null });
  window.lorvi = bridge;
  const { adminEdit } = await import('./edit_profile');
  const pay = (record: ProfileState) => {
    record.carrots += 10;
  };
  expect([adminEdit('one', pay), adminEdit('two', pay)]).toEqual([true, false]);
  expect(bridge.players.get('one')).toMatchObject({ name: 'Маша', carrots: 15 });
  expect(bridge.players.get('two')).toBeNull();
  Reflect.deleteProperty(window, 'lorvi');
});

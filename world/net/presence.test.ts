// @vitest-environment happy-dom
import { PerspectiveCamera } from 'three';
import { beforeEach, expect, test, vi } from 'vitest';
import { seededRandom } from '../../common/random';
import { FakeRoom } from '../../tests/fake_room';

vi.mock('../core/sfx', () => ({ sfx: () => {} }));

let room: FakeRoom;

beforeEach(() => {
  document.body.innerHTML = '<div id="msg"></div>';
  room = new FakeRoom();
});

/**
 * Greets with a question and tells its position, then lets the room carry the messages and the
 * answers to them.
 */
async function join(id: string) {
  const page = await room.join(id);
  page.sendHello(true);
  page.sendPos(true);
  room.deliver();
  return page;
}

test('a newcomer meets everybody, with few words', async () => {
  const pages = [];
  for (let i = 0; i < 8; i++) pages.push(await join(`child${i}`));
  // From here on only what the newcomer causes is counted.
  room.delivered = 0;
  const last = await join('newcomer');
  expect(last.WNET.peers.size).toBe(8);
  // The others must know the newcomer by its greeting, not only by a position.
  for (const { WNET } of pages) expect(WNET.peers.get('newcomer')?.greeted).toBe(true);
  // Its two messages reach eight pages, whose answers reach eight pages each.
  expect(room.delivered).toBeLessThanOrEqual(8 * 2 + 8 * 8);
});

test('a page that was loaded anew is answered by those who never missed it', async () => {
  await join('anna');
  await join('boris');
  // The same id joins a second time, so for boris anna isn't new; he answers because the greeting
  // asks.
  const again = await join('anna');
  expect(again.WNET.peers.get('boris')?.greeted).toBe(true);
});

test('whoever comes where somebody stands takes a place beside, and the other stays', async () => {
  // Each child needs its own `P`, so the modules are imported after its page has joined.
  const arrive = async (id: string) => {
    const page = await room.join(id);
    const { setBlock } = await import('../core/blocks');
    const { P, placeAt } = await import('../core/player');
    const { W } = await import('../core/world_record');
    W.spawn = { x: 10, y: 0.5, z: 10 };
    // A floor of 7 by 7 blocks around the spawn leaves room to step aside.
    for (let x = 7; x <= 13; x++) for (let z = 7; z <= 13; z++) setBlock(x, 0, z, 'grass');
    placeAt();
    return { page, P };
  };
  const anna = await arrive('anna');
  const start = anna.P.pos.clone();
  const boris = await arrive('boris');
  // Opens the time for answers; only a first position that comes within it makes the page stand
  // apart.
  boris.page.sendHello(true);
  boris.page.hear({ t: 'pos', id: 'anna', zone: 'island', ...start });
  const apart = boris.P.pos.distanceTo(start);
  expect(apart).toBeGreaterThan(0.9);
  expect(apart).toBeLessThan(2);
  // Anna's page has never asked, so this first position of boris doesn't move her.
  anna.page.hear({ t: 'pos', id: 'boris', zone: 'island', ...start });
  expect(anna.P.pos).toEqual(start);
});

test('whoever speaks only the written protocol is answered once, and told what the host has built', async () => {
  const anna = await join('anna');
  anna.WNET.host = true;
  const heard: unknown[] = [];
  room.listen('robot', ({ t }) => heard.push(t));
  // Has no `ask`, so an answer is due only while the sender is unknown: the first of the three
  // greetings gets it.
  const hello = { t: 'hello', id: 'robot', name: 'Робот', hero: 'bunny', zone: 'island' };
  for (let i = 0; i < 3; i++) anna.hear(hello);
  room.deliver();
  // The `sync` comes because anna is the host, and also just once.
  expect(heard).toEqual(['hello', 'sync']);
});

test('positions that overtake the answer make nobody ask again', async () => {
  const anna = await join('anna');
  room.delivered = 0;
  room.listen('robot', () => undefined);
  const pos = { t: 'pos', zone: 'island', x: 1, y: 5, z: 1 };
  // All three are unknown to anna, but she asked when she joined a moment ago and still waits for
  // answers.
  for (const id of ['boris', 'clara', 'robot']) anna.hear({ ...pos, id });
  room.deliver();
  expect(room.delivered).toBe(0);
});

test('others run smoothly, 100 ms late and with some records held up', async () => {
  const page = await room.join('anna');
  const graphics = await import('../core/graphics');
  // `peersTick` measures distances from the camera, so a plain one is enough.
  vi.spyOn(graphics, 'camera', 'get').mockReturnValue(new PerspectiveCamera());
  const { peersTick } = await import('./figures');
  // A fixed seed gives the same delays in every run.
  const chance = seededRandom(3);
  const SPEED = 4.8;
  const FRAME = 1 / 60;
  const coming: { at: number; x: number }[] = [];
  const steps: number[] = [];
  let told = -1;
  let shown = 0;
  for (let time = 0; time < 20; time += FRAME) {
    // As often as `sendPos` sends, every 90 ms.
    if (time - told >= 0.09) {
      told = time;
      // One record in twenty takes 250 ms instead of 100.
      const delay = chance() < 0.05 ? 0.25 : 0.1;
      // What was sent earlier comes earlier.
      coming.push({ at: Math.max(time + delay, coming.at(-1)?.at ?? 0), x: SPEED * time });
    }
    while (coming[0] && coming[0].at <= time) {
      const { x } = coming.shift()!;
      // Boris never greets, so `peersTick` moves him but builds no hero.
      page.hear({ t: 'pos', id: 'boris', zone: 'island', x, y: 5, z: 0, yaw: 0, mv: 1, air: 0 });
    }
    peersTick(FRAME);
    const x = page.WNET.peers.get('boris')?.pos.x ?? 0;
    // The first second is left out, while the movement is still settling.
    if (time > 1) {
      steps.push((x - shown) / FRAME);
      // The shown place may lag behind the true one by half a second of running, which is 2.4.
      expect(SPEED * time - x).toBeLessThan(SPEED * 0.5);
    }
    shown = x;
  }
  // Above zero in every frame: the runner neither halts nor slips back while a record is held up.
  expect(Math.min(...steps)).toBeGreaterThan(0);
  // Catching up afterwards must stay below 14.4, three times the true speed, or it would look like
  // a jump.
  expect(Math.max(...steps)).toBeLessThan(3 * SPEED);
});

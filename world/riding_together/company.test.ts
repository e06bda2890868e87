// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { FakeRoom } from '../../tests/fake_room';
import type { Outing, Start } from './company';

let room: FakeRoom;
/**
 * What the mocked clock shows, in ms. The mock reads it at each call, so raising it is enough to
 * let time pass.
 */
let now = 0;

beforeEach(() => {
  document.body.innerHTML = '<div id="msg"></div>';
  room = new FakeRoom();
  now = 0;
  vi.spyOn(performance, 'now').mockImplementation(() => now);
});

type Ride = 'wheel' | 'slide';

/** A page of a park in which each trip costs a token. */
async function visit(id: string) {
  // The outing's functions and the tests share this one object: a test that sets `busy` changes
  // what the company sees, and `tokens` shows each payment and return.
  const page = { tokens: 1, busy: false, started: [] as [Ride, Start][], finished: [] as string[] };
  const outing: Outing<Ride> = {
    ids: ['wheel', 'slide'],
    most: 3,
    kind: 'ride',
    isBusy: () => page.busy,
    start(ride, start) {
      page.busy = true;
      page.started.push([ride, start]);
    },
    pay() {
      // With no token left the company neither calls nor joins, so the count can't fall below 0.
      if (page.tokens === 0) return false;
      page.tokens--;
      return true;
    },
    giveBack: () => void page.tokens++,
    level: () => 3,
    finished: (rider, host) => void page.finished.push(`${rider} ${host}`),
    says: {
      called: ride => `called ${ride}`,
      invited: (ride, name) => `${name} calls to ${ride}`,
      joined: name => `joined ${name}`,
      newRider: name => `${name} comes`,
      countdown: (friends, seconds) => `${friends} friends, ${seconds} s`,
      alone: 'alone',
      started: 'started',
      startedFor: 2,
      failed: 'failed',
      go: (friends, seconds) => `go with ${friends} in ${seconds}`,
      waiting: 'waiting',
      join: (ride, { lv }) => `join ${ride} on ${lv}`,
    },
  };
  // The room wants the place before there is a company to listen for it. The same object gets
  // `hearsPeers` below, once the company exists.
  const place = {};
  const { hear, sendHello } = await room.join(id, { place });
  const { setPaused } = await import('../core/pause');
  setPaused(false);
  const { Company } = await import('./company');
  const company = new Company(outing);
  Object.assign(place, { hearsPeers: company.hears });
  // Adds to `page` itself; a copy would no longer show the tests what the outing counts.
  return Object.assign(page, { hear, sendHello, company, setPaused });
}

/** They know of each other. */
function meet(...pages: Awaited<ReturnType<typeof visit>>[]): void {
  for (const { sendHello } of pages) sendHello();
  room.deliver();
}

/**
 * Goes in steps of 100 ms, so 0.1 is a single tick. The clock moves for everybody, but only the
 * pages given here tick. Messages go out after the ticks of each step and are thus heard within
 * it.
 */
function wait(seconds: number, ...pages: Awaited<ReturnType<typeof visit>>[]): void {
  for (let i = 0; i < seconds * 10; i++) {
    now += 100;
    for (const { company } of pages) company.tick();
    room.deliver();
  }
}

test('friends join one who calls and start from the same list; who finds no place gets the token back', async () => {
  const pages = [await visit('anna'), await visit('boris'), await visit('clara'), await visit('dima')];
  const [anna, boris, clara, dima] = pages as [(typeof pages)[0], ...typeof pages];
  meet(...pages);
  anna.company.gather('wheel');
  room.deliver();
  for (const friend of [boris, clara, dima]) {
    expect(friend!.company.target('wheel')?.text).toBe('join wheel on 3');
    friend!.company.target('wheel')!.act();
    room.deliver();
  }
  // Asks anew each time, as the text counts only the riders who are there at that moment.
  const counted = () => anna.company.target('wheel')?.text;
  expect(counted()).toBe('go with 2 in 15');
  // His line is lost for a moment.
  anna.hear({ t: 'left', id: 'boris' });
  // Boris keeps his place in the list of riders and is only left out of the count, so his hello
  // alone brings him back without a second `join`.
  expect(counted()).toBe('go with 1 in 15');
  meet(boris!);
  expect(counted()).toBe('go with 2 in 15');
  wait(15, ...pages);
  const riders = ['anna', 'boris', 'clara'];
  expect(anna.started).toEqual([['wheel', { riders, slot: 0, host: 'anna', lv: 3 }]]);
  expect(clara!.started).toEqual([['wheel', { riders, slot: 2, host: 'anna', lv: 3 }]]);
  // Dima was the fourth for three places. Nobody tells him so: he isn't in the list that he hears,
  // and goes on waiting with his token spent.
  expect([dima!.started, dima!.tokens]).toEqual([[], 0]);
  // He gives up after 15 + 6 seconds, and only when the clock is past that: the tick at 21.1 s
  // returns his token, so 6 seconds more would not be enough.
  wait(6.2, ...pages);
  expect(pages.map(({ tokens }) => tokens)).toEqual([0, 0, 0, 1]);
  boris!.company.finish('wheel', 'anna');
  room.deliver();
  expect(anna.finished).toEqual(['boris anna']);
});

test('whoever leaves before the start is not counted', async () => {
  const pages = [await visit('anna'), await visit('boris'), await visit('clara'), await visit('dima')];
  const [anna, boris, clara, dima] = pages as [(typeof pages)[0], ...typeof pages];
  meet(...pages);
  anna.company.gather('wheel');
  room.deliver();
  for (const friend of [boris, clara]) friend!.company.target('wheel')!.act();
  room.deliver();
  // Sends a `join` with himself as the host, by which Anna strikes him off her list. Clara in the
  // next line sends no such thing; she drops out because Anna no longer knows her as a peer.
  boris!.company.leave();
  room.leave('clara');
  room.deliver();
  expect(anna.company.target('wheel')?.text).toBe('go with 0 in 15');
  // Their places are free again.
  dima!.company.target('wheel')!.act();
  wait(15, ...pages);
  expect(anna.started).toMatchObject([['wheel', { riders: ['anna', 'dima'] }]]);
  expect(boris!.started).toEqual([]);
});

test('whoever comes while friends gather is called too; the others hear it once', async () => {
  const anna = await visit('anna');
  const boris = await visit('boris');
  boris.sendHello();
  room.deliver();
  anna.company.gather('wheel');
  room.deliver();
  const clara = await visit('clara');
  // Anna calls again only for a peer she knows of, and Clara has not said hello yet.
  wait(5, anna);
  expect(clara.company.target('wheel')).toBeNull();
  clara.sendHello();
  // The hello arrives in the first step; the new call goes out when the next whole second is
  // counted, at 6 s.
  wait(1, anna);
  expect(clara.company.target('wheel')).not.toBeNull();
  const line = document.getElementById('msg')!;
  // All pages of a test write to this one line, so it is emptied before Boris hears the repeated
  // call.
  line.textContent = '';
  boris.hear({ t: 'ride', id: 'anna', a: 'gather', r: 'wheel', n: 1 });
  expect(line.textContent).toBe('');
});

test('a token is never lost to a trip that does not take place', async () => {
  const anna = await visit('anna');
  const boris = await visit('boris');
  anna.company.gather('wheel');
  room.deliver();
  boris.company.target('wheel')!.act();
  boris.company.gather('slide');
  // The token went to the ride, came back as he left it, and was paid again for the slide: 1, 0,
  // 1, 0.
  expect(boris.tokens).toBe(0);
  room.deliver();
  // Anna takes another ride before her gathering ends.
  anna.busy = true;
  wait(15, anna);
  anna.busy = false;
  // At 15 s Anna's start was held back because she was busy. The first tick after that returns her
  // token.
  wait(0.1, anna);
  expect([anna.tokens, anna.started]).toEqual([1, []]);
  // Boris's page did not tick, so his own gathering is still open and leaving it pays back.
  boris.company.leave();
  expect(boris.tokens).toBe(1);
});

test('nothing begins behind an open task; who is back from it gets the token and is told', async () => {
  const anna = await visit('anna');
  const boris = await visit('boris');
  meet(anna, boris);
  anna.company.gather('wheel');
  room.deliver();
  boris.company.target('wheel')!.act();
  room.deliver();
  anna.setPaused(true);
  // Anna's list goes out at 15 s although her own start is held back. Her ticks up to 30 s return
  // nothing while the task is open.
  wait(30, anna, boris);
  expect(boris.started, 'friends go without the one who called').toHaveLength(1);
  expect([anna.tokens, anna.started]).toEqual([0, []]);
  anna.setPaused(false);
  wait(0.1, anna);
  expect([anna.tokens, document.getElementById('msg')!.textContent]).toEqual([1, 'failed']);
});

test('what no honest page sends changes nothing', async () => {
  const anna = await visit('anna');
  const ride = { t: 'ride', id: 'eve' };
  // Not one of the outing's ids, so the call is dropped before it could become a key of
  // `invitations`.
  anna.hear({ ...ride, a: 'gather', r: 'constructor', n: 1 });
  // A level out of range doesn't spoil the call: 99 becomes 3, while a missing level, as in the
  // last message below, becomes 2.
  anna.hear({ ...ride, a: 'gather', r: 'wheel', lv: 99 });
  expect(anna.company.invitations).toEqual({
    wheel: { host: 'eve', name: 'Друг', until: 15_000, lv: 3 },
  });
  anna.company.target('wheel')!.act();
  // Anna has joined Eve, so a start from another host doesn't set her off, even with her name in
  // the list.
  anna.hear({ ...ride, id: 'mallory', a: 'go', r: 'wheel', riders: ['mallory', 'anna'] });
  anna.hear({ ...ride, a: 'go', r: 'wheel', riders: 'anna' });
  // Every object inherits this name; only the company's own deeds are looked up.
  anna.hear({ ...ride, a: 'toString', r: 'wheel' });
  expect(anna.started).toEqual([]);
  anna.hear({ ...ride, a: 'go', r: 'wheel', riders: ['eve', 'anna'] });
  expect(anna.started).toEqual([['wheel', { riders: ['eve', 'anna'], slot: 1, host: 'eve', lv: 2 }]]);
});

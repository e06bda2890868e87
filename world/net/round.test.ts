// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { seededRandom } from '../../common/random';
import { listOf, oneOf, orElse, recordOf, text, whole } from '../../common/readers';
import { FakeRoom } from '../../tests/fake_room';
import type { Rules } from './round';

// Runs several simulated pages of one room in a single process and checks how they agree on a
// round. Each page gets its own Round over a tiny game; a fake clock, the ticks and the delivery
// of messages advance together, so nothing depends on real time. The tests send actions or raw
// messages, let time pass and compare the state that each page holds. They cover the host's
// authority, its absence and return, and the refusal of unfit input.
vi.mock('../core/sfx', () => ({ sfx: () => {} }));

/** Whoever grabs first gets the lucky number; the round ends after three seconds. */
interface Grabbing {
  phase: 'lobby' | 'play' | 'over';
  left: number;
  lucky: number;
  log: string[];
}

const GRABBING: Rules<Grabbing, { a: 'start' | 'grab'; n: number }> = {
  // The lobby's lucky number is 0; a started round draws 1 to 9, so both pass the reader's range
  // of 0 to 9.
  fresh: () => ({ phase: 'lobby', left: 0, lucky: 0, log: [] }),
  apply(state, { a, n }, player, players, chance) {
    if (a === 'start' && state.phase !== 'play') {
      const lucky = 1 + Math.floor(chance() * 9);
      return { phase: 'play', left: 3, lucky, log: players.map(({ name }) => `${name} играет`) };
    }
    // Changes the given state in place, which Rules allows. A test that compares before and after
    // must therefore clone the state first.
    if (a === 'grab' && state.phase === 'play') state.log.push(`${player.name}: ${n}`);
    return state;
  },
  tick(state, dt) {
    if (state.phase !== 'play') return state;
    const left = state.left - dt;
    return { ...state, left, phase: left > 0 ? 'play' : 'over' };
  },
  readState: recordOf({
    phase: oneOf(['lobby', 'play', 'over']),
    // The countdown runs in fractions and may end slightly below zero, so any number passes, while
    // a string such as '0' makes the whole state unfit.
    left: (value: unknown) => (typeof value === 'number' ? value : undefined),
    lucky: whole(0, 9),
    log: listOf(text(40), 50),
  }),
  readAction: recordOf({ a: oneOf(['start', 'grab']), n: orElse(whole(0, 9), 0) }),
  isRunning: ({ phase }) => phase === 'play',
};

let room: FakeRoom;
/**
 * Milliseconds on the fake clock. Round reads it only to space out what the host tells; waiting
 * and the countdown use the dt given to tick.
 */
let now = 0;

beforeEach(() => {
  document.body.innerHTML = '<div id="msg"></div>';
  room = new FakeRoom();
  now = 0;
  vi.spyOn(performance, 'now').mockImplementation(() => now);
});

/**
 * Round needs the page to exist first, so the place is handed over empty and gets its hearsPeers
 * afterwards, on the same object. The name is set before the hello goes out, because a peer counts
 * as a player only once greeted.
 */
async function join(id: string, host = false) {
  const place = {};
  const page = await room.join(id, { host, place });
  const { setMe, newProfile } = await import('../core/me');
  setMe({ ...newProfile(), name: id.toUpperCase() });
  const { Round } = await import('./round');
  const round = new Round(GRABBING, undefined, seededRandom(7));
  Object.assign(place, { hearsPeers: round.hears });
  page.sendHello(true);
  page.sendPos(true);
  room.deliver();
  return { ...page, round };
}

/** All pages live on for a while. */
function play(seconds: number, ...pages: Awaited<ReturnType<typeof join>>[]): void {
  for (let step = 0; step < Math.round(seconds * 10); step++) {
    // Clock and dt must move by the same 0.1 s. The host tells only when more than 200 ms have
    // passed, so after telling at 100 it skips 200 and 300 and tells again at 400; half a second
    // is enough for news to arrive.
    now += 100;
    for (const { round } of pages) round.tick(0.1);
    room.deliver();
  }
}

test('the host decides, all see the same, and whoever comes late is in at once', async () => {
  const anna = await join('anna', true);
  const boris = await join('boris');
  // Boris is no authority, so send only queues a message, and his own state stays as it was.
  boris.round.send({ a: 'start', n: 0 });
  // Nothing happens before the host has agreed.
  expect(boris.round.state.phase).toBe('lobby');
  play(0.5, anna, boris);
  expect(boris.round.state).toMatchObject({ phase: 'play', log: ['ANNA играет', 'BORIS играет'] });

  const clara = await join('clara');
  play(0.5, anna, boris, clara);
  clara.round.send({ a: 'grab', n: 5 });
  play(0.5, anna, boris, clara);
  expect(anna.round.state.log.at(-1)).toBe('CLARA: 5');
  expect(clara.round.state).toEqual(boris.round.state);
  play(3, anna, boris, clara);
  expect([anna, boris, clara].map(({ round }) => round.state.phase)).toEqual(['over', 'over', 'over']);
});

test('without the host a child waits a moment, plays alone, and joins when the own round is over', async () => {
  const boris = await join('boris');
  // Patience for friends is 3 seconds: after 2.5 he still waits, after 3.5 he plays solo.
  play(2.5, boris);
  expect(boris.round.isAuthority).toBe(false);
  play(1, boris);
  expect(document.querySelector('#msg')?.textContent).toContain('Хозяин комнаты сейчас в другом месте');
  boris.round.send({ a: 'start', n: 0 });
  boris.round.send({ a: 'grab', n: 1 });

  const anna = await join('anna', true);
  // The host's lobby is heard now, but a solo round that is running is not given up for it.
  play(1, anna, boris);
  expect(boris.round.state).toMatchObject({ phase: 'play', log: ['BORIS играет', 'BORIS: 1'] });
  // Together with the second before, this outlasts the 3-second round. Once it is over, the next
  // news from the host ends solo and brings the lobby.
  play(3, anna, boris);
  expect(boris.round.state).toMatchObject({ phase: 'lobby', log: [] });
  expect(boris.round.isAuthority).toBe(false);
});

test('when the host leaves the game stands still and says so, and a lost connection lets the round go on', async () => {
  const anna = await join('anna', true);
  const boris = await join('boris');
  anna.round.send({ a: 'start', n: 0 });
  play(0.5, anna, boris);
  anna.leave();
  const { left } = boris.round.state;
  expect(boris.round.standsStill).toBe(false);
  // Seven seconds pass both limits: over 1 the game stands still, over 6 the child is told. A
  // guest who waits never ticks the rules, so the time left is unchanged.
  play(7, boris);
  expect(boris.round.standsStill).toBe(true);
  expect(boris.round.state).toMatchObject({ phase: 'play', left });
  expect(document.querySelector('#msg')?.textContent).toContain('Хозяин комнаты не отвечает');
  const { ws } = boris.WNET;
  // Without a socket the page is its own authority and counts down by itself.
  boris.WNET.ws = null;
  play(1, boris);
  expect(boris.round.state.left).toBeCloseTo(left - 1);
  // It tries to connect again, and nobody answers yet.
  Object.assign(boris.WNET, { ws, rc: 1 });
  play(1, boris);
  expect(boris.round.state.left).toBeCloseTo(left - 2);
});

test('a host who loads the page anew gets the running game back from the others', async () => {
  const anna = await join('anna', true);
  const boris = await join('boris');
  anna.round.send({ a: 'start', n: 0 });
  play(0.5, anna, boris);
  boris.round.send({ a: 'grab', n: 5 });
  play(0.5, anna, boris);
  anna.leave();
  // The new page starts in a lobby. When it tells this, Boris, who holds a running round, answers
  // with his state instead of following, and the host takes it over.
  const back = await join('anna', true);
  play(0.5, back, boris);
  for (const { round } of [back, boris])
    expect(round.state).toMatchObject({ phase: 'play', log: ['ANNA играет', 'BORIS играет', 'BORIS: 5'] });
  play(3, back, boris);
  expect(boris.round.state.phase).toBe('over');
});

test('whoever plays beside the others waits for nobody, and no stranger of a shared world decides', async () => {
  const boris = await join('boris');
  const anna = await join('anna');
  expect(anna.round.players.map(({ id }) => id)).toEqual(['anna', 'boris']);
  anna.round.solo = true;
  expect(anna.round.players).toHaveLength(1);
  // In a shared world a state from others is dropped before anything else is looked at, though
  // this one is well formed.
  boris.WNET.pub = true;
  boris.hear({ t: 'mg', g: 'island', s: { phase: 'play', left: 3, lucky: 1, log: [] } });
  expect(boris.round.state.phase).toBe('lobby');
});

test('a game begins with the names of all, though a position comes before the name', async () => {
  const anna = await join('anna', true);
  // The position alone makes no player: the peer is left out until its hello has come.
  anna.hear({ t: 'pos', id: 'boris', zone: 'island', x: 1, y: 5, z: 1 });
  expect(anna.round.players.map(({ name }) => name)).toEqual(['ANNA']);
  anna.hear({ t: 'hello', id: 'boris', name: 'Боря', hero: 'fire', zone: 'island' });
  expect(anna.round.players.map(({ name }) => name)).toEqual(['ANNA', 'Боря']);
});

test('what does not fit the rules is not let in', async () => {
  const anna = await join('anna', true);
  const boris = await join('boris');
  anna.round.send({ a: 'start', n: 0 });
  play(0.5, anna, boris);
  // Clones, since a wrongly accepted grab would be pushed into the very log that is compared.
  const before = [structuredClone(anna.round.state), structuredClone(boris.round.state)];
  const act = { t: 'mact', g: 'island' };
  // In turn: an unknown player, no player at all, an unknown action, another place, and a state
  // sent to a host whose own round is running, which it takes only while in the lobby.
  for (const message of [
    { ...act, a: { a: 'grab', n: 1, pid: 'stranger' } },
    { ...act, a: { a: 'grab', n: 1 } },
    { ...act, a: { a: 'win', n: 1, pid: 'boris' } },
    { ...act, g: 'gym', a: { a: 'grab', n: 1, pid: 'boris' } },
    { t: 'mg', g: 'island', s: { phase: 'over', left: 0, lucky: 1, log: [] } },
  ])
    anna.hear(message);
  for (const s of [null, [], { phase: 'won' }, { phase: 'over', left: '0', lucky: 1, log: [] }])
    boris.hear({ t: 'mg', g: 'island', s });
  // The state itself is readable here, so only the other place can keep it out.
  boris.hear({ t: 'mg', g: 'gym', s: before[0] });
  expect([anna.round.state, boris.round.state]).toEqual(before);
});

test('others are told round numbers, while the host goes on with the exact ones', async () => {
  const host = await join('anna', true);
  const guest = await join('boris');
  // In the lobby tick returns the state untouched, so 4.56789 stays with the host, and rounding
  // happens only in what is sent: 4.57.
  host.round.state = { phase: 'lobby', left: 4.56789, lucky: 7, log: [] };
  play(0.5, host, guest);
  expect([host.round.state.left, guest.round.state.left]).toEqual([4.56789, 4.57]);
});

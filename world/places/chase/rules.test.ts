/*
 * Plays the chase by calling its rules directly: a game is started, its state is bent to the
 * wanted moment, and ticks run until the outcome shows. The helpers share state, which is renewed
 * before each test. genChase must run first, as bots are seated on the spots it finds. The last
 * test loads the modules anew for each arena and keeps a game of its own.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { seededRandom } from '../../../common/random';
import type { Player } from '../../net/round';
import { genChase } from './ground';
import { chaseRules } from './rules';
import { chaseRunners } from './state';

const RULES = chaseRules(() => 0);

const child = (id: string, x = 40, z = 40): Player & { pos: { x: number; y: number; z: number } } => ({
  id,
  name: id,
  hero: 'bunny',
  pos: { x, y: 0.5, z },
});
/** Far apart, on the open pitch. */
const four = () => [
  child('anna', 30, 40),
  child('boris', 50, 40),
  child('vera', 40, 30),
  child('gleb', 40, 50),
];

let state = RULES.fresh();

/** The hunt is on, with these catchers; bots stand out of the way. */
function hunt(players: Player[], catchers: string[]): void {
  state = RULES.apply(state, { a: 'start' }, players[0]!, players, Math.random);
  // Covers the wait before play; the counting of the catchers is then skipped by setting sub.
  pass(3, players);
  Object.assign(state, { sub: 'run', catchers });
}

const pass = (seconds: number, players: Player[], step = 0.1) => {
  // The margin absorbs rounding: subtracting 0.1 over and over may leave a tiny rest, which would
  // cost one step more.
  for (let left = seconds; left > 0.001; left -= step) state = RULES.tick(state, step, players, Math.random);
};

beforeAll(() => genChase());
beforeEach(() => {
  state = RULES.fresh();
});

test('bots fill the twelve places, and a child alone begins as a runner', () => {
  const anna = child('anna');
  for (let game = 0; game < 10; game++) {
    state = RULES.apply({ ...state, phase: 'over' }, { a: 'start' }, anna, [anna], Math.random);
    expect(state).toMatchObject({ realN: 1, sub: 'head', t2: 8, arena: 0 });
    expect([state.ids.length, state.bots.length, state.catchers.length]).toEqual([12, 11, 2]);
    expect(state.catchers).not.toContain('anna');
  }
  // Guests read the same state that the host has, bots included.
  expect(RULES.readState(JSON.parse(JSON.stringify(state)))).toEqual(state);
});

test('nobody is caught while the catchers count, and whoever is caught then catches too', () => {
  const players = four();
  const [anna, boris] = players as [Player, ReturnType<typeof child>];
  hunt(players, ['anna']);
  // ids still holds the bots that the start brought in, so it is cut down together with bots.
  Object.assign(state, { sub: 'head', t2: 1, bots: [], ids: players.map(({ id }) => id) });
  // One block from anna, within the RADIUS of 1.15, while vera and gleb are out of reach.
  Object.assign(boris.pos, { x: 31 });
  pass(0.5, players);
  expect(state.catchers).toEqual(['anna']);
  // Together 1.2 seconds, past the single second of counting; the hunt begins in the very tick
  // that ends it.
  pass(0.7, players);
  expect(state.catchers).toEqual(['anna', 'boris']);
  expect(state).toMatchObject({
    log: 'boris пойман(а) и становится ловцом!',
    score: { anna: { caught: 1 }, boris: { role: 'catcher' } },
  });
  expect(anna.id).toBe('anna');
});

test('the last runner cannot be caught and wins', () => {
  const players = four();
  hunt(players, ['anna', 'boris']);
  Object.assign(state, { bots: [], ids: players.map(({ id }) => id) });
  // All stand on one block. Runners are tried in the order of ids: vera is caught, and gleb is
  // left as the last.
  for (const { pos } of players) Object.assign(pos, { x: 40, z: 40 });
  pass(0.1, players);
  expect(state).toMatchObject({ phase: 'over', winners: ['gleb'], score: { gleb: { role: 'winner' } } });
  expect(state.log).toBe('gleb — последний, кого не поймали!');
});

test('whoever stands still for two minutes becomes a catcher; a few steps begin the time anew', () => {
  const players = four();
  hunt(players, ['anna']);
  Object.assign(state, { bots: [], ids: players.map(({ id }) => id) });
  pass(110, players, 0.5);
  // 3 blocks are more than ONE_SPOT, so boris has stood for only about 12 seconds at the end,
  // while vera and gleb pass 120.
  players[1]!.pos.x += 3;
  pass(12, players, 0.5);
  expect(chaseRunners(state)).toEqual(['boris']);
  expect(state.phase).toBe('over');
});

test('who has been away for long is out, and there is always somebody who catches', () => {
  const players = four();
  hunt(players, ['anna']);
  Object.assign(state, { bots: [], ids: players.map(({ id }) => id) });
  const left = players.slice(1);
  pass(7.9, left);
  expect(state.ids).toContain('anna');
  // The limit for being away lies between 7.9 and 8.3 seconds. The new catcher is drawn at random,
  // so only the number is checked.
  pass(0.4, left);
  expect(state.ids).toEqual(['boris', 'vera', 'gleb']);
  expect(state.catchers).toHaveLength(1);
  expect(state.score).not.toHaveProperty('anna');
});

test('who comes late is neither hunted nor a winner when the time is up', () => {
  const players = four();
  hunt(players, ['anna']);
  // One step of 0.1 carries el over the CAP of 600. The late child stands one block from anna, but
  // without an entry in ids it is no runner.
  Object.assign(state, { bots: [], ids: players.map(({ id }) => id), el: 599.95 });
  const late = child('late', 31, 40);
  state = RULES.apply(state, { a: 'sk', t: 500 }, late, [...players, late], Math.random);
  pass(0.1, [...players, late]);
  expect(state).toMatchObject({ phase: 'over', winners: ['boris', 'vera', 'gleb'] });
  expect(state.score['late']).toMatchObject({ role: 'runner', sk: 500 });
});

test.each([0, 1, 2])('in arena %i bots leave their starts on the ground and decide the game', async arena => {
  // ARENA is worked out once, when layout loads. So the modules are forgotten first, then the
  // parameters set, and only then the imports made.
  vi.resetModules();
  const { readPageParameters } = await import('../../core/params');
  readPageParameters(`zone=chase&arena=${arena}`);
  const { genChase: build } = await import('./ground');
  const { SPOTS } = await import('./layout');
  const { chaseRules: rulesHere } = await import('./rules');
  build();
  expect(new Set(SPOTS.map(({ x, z }) => `${x},${z}`)).size).toBe(12);

  const rules = rulesHere(() => 0);
  const anna = child('anna', 2, 2);
  const chance = seededRandom(7);
  let game = rules.apply(rules.fresh(), { a: 'start' }, anna, [anna], chance);
  expect(game.arena).toBe(arena);
  const starts = structuredClone(game.bots);
  const go = (seconds: number) => {
    for (let left = seconds; left > 0 && game.phase !== 'over'; left -= 1 / 30)
      game = rules.tick(game, 1 / 30, [anna], chance);
  };
  go(3 + 8 + 0.5);
  // Some begin under a roof and must not jump onto it.
  for (const [i, { y }] of game.bots.entries()) expect(y - starts[i]!.y).toBeLessThan(3);
  // 11.5 and 590 seconds, less the 3 before play, make 598.5: still under the CAP, so the one
  // winner comes from the hunt and not from the clock.
  go(590);
  expect(game.winners).toHaveLength(1);
});

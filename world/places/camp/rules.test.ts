/*
 * Plays the camp's rules with no scene, page or network. `open` starts a game for one player and
 * gives helpers that send actions and let time pass through the same reader, `apply` and `tick`
 * that a real round uses. Tests then set beasts, fire or buildings right in the state and look at
 * what comes out. `play` adds a scripted child that goes on until the game is won or lost. The
 * chance is seeded, so a run can be repeated exactly.
 */
import { expect, test } from 'vitest';
import { seededRandom } from '../../../common/random';
import type { Player } from '../../net/round';
import type { CampAction } from './actions';
import { FIRE, fromFire } from './layout';
import { campRules } from './rules';
import type { CampState } from './state';

const ANNA: Player = { id: 'anna', name: 'Аня', hero: 'fire' };

function open({
  isTaken = (): boolean => false,
  torches = [] as { x: number; z: number }[],
  fps = 60,
  seed = 7,
} = {}) {
  const rules = campRules({ isTaken, torches: () => torches });
  const chance = seededRandom(seed);
  const game = {
    state: rules.fresh(),
    send(action: CampAction | object, player = ANNA) {
      // Whatever the reader turns down is dropped here, so tests may send any nonsense.
      const read = rules.readAction(action);
      if (read) game.state = rules.apply(game.state, read, player, [ANNA], chance);
    },
    run(seconds: number) {
      for (let frame = 0; frame < Math.round(seconds * fps); frame++)
        game.state = rules.tick(game.state, 1 / fps, [ANNA], chance);
    },
    /** The night of that number begins. */
    nightfall(night: number) {
      // The first step uses up the 0.001 seconds and ends the day. The full fire keeps the game
      // from being lost before that.
      Object.assign(game.state, { night, t: 0.001, fire: 100 });
      game.run(0.1);
    },
  };
  // These ticks enter Anna in the score while the lobby is open; the start then carries her row
  // into the new state.
  game.run(0.1);
  game.send({ a: 'start' });
  return game;
}

/** A child who fells trees, builds, and chases what comes near; each takes it some seconds. */
function play(fps: number, seed: number, trip: number, task: number): CampState {
  const game = open({ fps, seed });
  const isOver = () => ['win', 'lose'].includes(game.state.phase);
  // `busy` falls by 0.5 for each half second played. Set to 7, it reaches 0 after 14 rounds, so
  // the next deed comes 7 seconds later.
  for (let busy = 0; !isOver(); busy -= 0.5) {
    game.run(0.5);
    if (busy > 0) continue;
    const { fire, wolves, phase } = game.state;
    // An order that the store can't pay for changes nothing, so all four can be tried each time.
    for (const what of ['tower', 'big', 'fence', 'stakes']) game.send({ a: 'build', what });
    const near = wolves
      .filter(({ x, z }) => fromFire(x, z) < 14)
      .sort((a, b) => fromFire(a.x, a.z) - fromFire(b.x, b.z))[0];
    if (near) game.send({ a: 'scare', id: near.id, dmg: 2 });
    else {
      game.send({ a: 'drop', n: 3, x: 48, z: 62 });
      // New logs are added at the end of the list, so the last three are normally those just
      // dropped. `slice` makes a copy, which picking can't disturb.
      for (const { id } of game.state.logs.slice(-3)) game.send({ a: 'pick', id });
      // At 70 percent the logs go to the store by day but into the fire by night.
      game.send({ a: fire < (phase === 'day' ? 60 : 75) ? 'feed' : 'deposit' });
    }
    busy = near ? task : trip;
  }
  // `gid` comes from `Math.random`, not from the seed, and would make equal games differ.
  return { ...game.state, gid: 0 };
}

test('a game goes the same way on slow and fast screens; a quick child wins it alone, a slow one does not', () => {
  for (const [trip, task, end] of [
    [7, 4, { phase: 'win', night: 10 }],
    [12, 8, { phase: 'lose', fire: 0 }],
  ] as const) {
    // Half a second is 15, 30 or 72 frames here but 30 steps each time. At 30 frames a second one
    // frame holds two steps; at 144 many hold none.
    const [slow, ...faster] = [30, 60, 144].map(fps => play(fps, 3, trip, task));
    expect(slow).toMatchObject(end);
    expect(slow!.night).toBeGreaterThan(3);
    for (const state of faster) expect(state).toEqual(slow);
  }
});

test.each([
  [1, 1, 4, 0],
  [2, 1, 5, 1],
  [12, 3, 14, 5],
  [60, 3, 14, 5],
])('night %i with %i players brings %i beasts, %i of them bears', (night, players, all, bears) => {
  const game = open();
  // `apply` gives each new sender a row in the score, which makes a player of it. For three
  // players the loop adds p1 and p2 to Anna.
  for (let i = 1; i < players; i++) game.send({ a: 'miss' }, { ...ANNA, id: `p${i}` });
  game.nightfall(night);
  const { wolves, log } = game.state;
  expect([wolves.length, wolves.filter(({ k }) => k === 'bear').length]).toEqual([all, bears]);
  expect(log).toBe(`Ночь ${night}. Из леса идут шакалы${bears > 0 ? ' и медведи!' : '!'}`);
});

// A bear has 3 `hp`: hits of 1 need three, hits of 2 leave 1 and need a second. The row with 0
// expects the same count as 2, and 5 does it at once.
test.each([
  [1, 3],
  [2, 2],
  [0, 2],
  [5, 1],
])('a bear flees from hits of %i after %i of them', (dmg, hits) => {
  const game = open();
  game.nightfall(2);
  const { id } = game.state.wolves.find(({ k }) => k === 'bear')!;
  for (let hit = 1; hit <= hits; hit++) {
    // Checked before every hit, so a bear that flees too early fails the test as well.
    expect(game.state.wolves.some(wolf => wolf.id === id)).toBe(true);
    game.send({ a: 'scare', id, dmg });
  }
  expect(game.state).toMatchObject({ log: 'Аня прогнал(а) медведя!', score: { anna: { wolves: 1 } } });
  expect(game.state.wolves.some(wolf => wolf.id === id)).toBe(false);
});

test('what makes no sense changes nothing', () => {
  const game = open();
  for (const a of ['drop', 'feed']) game.send({ a });
  // The rules change the state in place, so a plain reference would always equal itself.
  const before = structuredClone(game.state);
  // A start or a goal is refused once the game runs. `constructor` and `__proto__` are names that
  // plain objects inherit, and a careless lookup would find something under them.
  for (const action of [
    ...[{ a: 'start' }, { a: 'goal', n: 100 }, { a: 'constructor' }, { a: 'pick', id: 999 }, { a: 'feed' }],
    ...[
      { a: 'drop', x: 'here' },
      { a: 'drop', n: 3, x: Number.NaN, z: 1 },
      { a: 'drop', n: 3, z: null },
    ],
    ...[{ a: 'build', what: 'tower' }, { a: 'build', what: '__proto__' }, { a: 'deposit' }],
  ])
    game.send(action);
  expect(game.state).toEqual(before);
});

test('three logs fit on a back, all count for the score, and the fire takes what it can', () => {
  const game = open();
  game.state.fire = 95;
  // The list is copied because picking takes logs out of it. Of the 12 at the start three fit on
  // the back and 9 stay.
  for (const { id } of [...game.state.logs]) game.send({ a: 'pick', id });
  expect([game.state.carry, game.state.logs.length]).toEqual([{ anna: 3 }, 9]);
  game.send({ a: 'feed' });
  // From 95 the fire stops at 100, yet all three logs are gone from the back and stand in the
  // score.
  expect(game.state).toMatchObject({ fire: 100, carry: { anna: 0 }, score: { anna: { wood: 3 } } });
  expect(open({ isTaken: () => true }).state.logs).toEqual([]);
});

test('the fence turns jackals aside, a bear breaks it, and whoever gets through bites the fire', () => {
  const game = open();
  game.nightfall(2);
  const { state } = game;
  state.build.fence.fill(3);
  // The bear has to be first in the list and a jackal second, for the places and checks below
  // depend on it.
  const [bear, jackal] = state.wolves;
  // With `d` at 0 the beasts don't stand waiting but set out at once, from opposite sides of the
  // fire.
  Object.assign(bear!, { x: FIRE.x + 10, z: FIRE.z + 1, d: 0 });
  Object.assign(jackal!, { x: FIRE.x - 10, z: FIRE.z + 1, d: 0 });
  state.wolves = [bear!, jackal!];
  game.run(6);
  // Exactly one part is damaged, down to about 0.3 of 3: the bear gnaws at one place, and the
  // jackal harms none.
  expect(state.build.fence.filter(strength => strength < 3)).toEqual([expect.closeTo(0.3, 1)]);
  expect(fromFire(jackal!.x, jackal!.z)).toBeCloseTo(10.4, 0);
  game.run(15);
  // The bear is gone from the list after its bite, which costs its `dmg` of 15, while the jackal
  // is still kept out.
  expect(state).toMatchObject({ wolves: [{ k: 'jackal' }], log: 'Медведь добрался до костра! −15%' });
});

test('a torch drives beasts away, and an owl throws at the nearest', () => {
  const torch = { x: FIRE.x + 12, z: FIRE.z };
  const game = open({ torches: [torch] });
  game.nightfall(1);
  const { state } = game;
  state.wolves.splice(1);
  Object.assign(state.wolves[0]!, { x: FIRE.x + 13, z: FIRE.z, d: 0 });
  game.run(1);
  // It starts 1 away from the torch and has to be more than 2.5 away after a second.
  expect(state.wolves[0]!.x).toBeGreaterThan(FIRE.x + 14.5);
  state.build.towers[1] = true;
  game.run(0.1);
  // The second tower is ready to throw but has no beast in reach, so no throw is noted. The first
  // one then hits, and its 1 of damage is all that a jackal can take.
  expect(state.tfx).toBeNull();
  state.build.towers[0] = true;
  game.run(0.1);
  expect(state).toMatchObject({ wolves: [], tfx: { n: 1, i: 0 }, log: '🦉 Сова прогнал(а) шакала!' });
});

test('others read the state as it was sent', () => {
  const rules = campRules({ isTaken: () => false, torches: () => [] });
  const game = open();
  game.nightfall(3);
  game.run(3);
  // Through JSON and back, as on the way to another page: the reader must neither lose nor round
  // anything.
  const told = JSON.parse(JSON.stringify(game.state));
  expect(rules.readState(told)).toEqual(told);
  // A phase that isn't on the list makes the whole state unreadable; it isn't replaced by a
  // default.
  expect(rules.readState({ ...told, phase: '<b>' })).toBeUndefined();
});

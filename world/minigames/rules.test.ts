/*
 * Plays a tiny game through the shared rules, to pin down how rounds begin and end, what is let in
 * and who has a row. The tests change one `state`, made fresh before each; `act` puts an action
 * through the reader before it is applied, and `pass` lets time run in small steps.
 */
import { beforeEach, expect, test } from 'vitest';
import { decimal, orElse, whole } from '../../common/readers';
import type { Player } from '../net/round';
import { gameRules } from './rules';

/** Whoever has picked three apples is done. */
const APPLES = gameRules(
  {
    state: { picked: orElse(whole(0), 0) },
    row: { apples: orElse(whole(0), 0) },
    actions: { pick: { n: decimal() } },
  },
  {
    time: ({ lvl }) => 10 * lvl,
    isLocked: level => level === 2,
    act(state, { n }, row) {
      row.apples += n;
      state.picked += n;
    },
    isDone: rows => rows.every(({ apples }) => apples >= 3),
  },
);

const ANNA: Player = { id: 'anna', name: 'Аня', hero: 'fire' };
const BORIS: Player = { id: 'boris', name: 'Боря', hero: 'bunny' };
let state = APPLES.fresh();

const act = (player: Player, action: object, players = [ANNA]) => {
  const read = APPLES.readAction({ ...action, pid: player.id });
  if (read) state = APPLES.apply(state, read, player, players, Math.random);
};
/**
 * Half a second is exact in binary, so six steps bring the countdown of 3 to 0 with no rest.
 */
const pass = (seconds: number, players = [ANNA]) => {
  for (let left = seconds; left > 0; left -= 0.5) state = APPLES.tick(state, 0.5, players, Math.random);
};

beforeEach(() => {
  state = APPLES.fresh();
});

// 2 is locked and leaves the level at 1; 99 is clamped to 3, the highest when a game names no
// other; 'x' is read as 1.
test.each([
  [3, 3],
  [2, 1],
  [0, 1],
  [99, 3],
  ['x', 1],
])('level %s becomes %s', (lvl, expected) => {
  act(ANNA, { a: 'lvl', lvl });
  expect(state.lvl).toBe(expected);
});

test('a round counts down, is played, and ends when all are done or its time is up', () => {
  act(ANNA, { a: 'pick', n: 3 });
  act(ANNA, { a: 'start' });
  expect(state).toMatchObject({ phase: 'ready', t: 3, round: 1, picked: 0 });
  pass(3);
  expect(state).toMatchObject({ phase: 'play', t: 10, log: 'Старт!' });
  act(ANNA, { a: 'start' });
  act(ANNA, { a: 'lvl', lvl: 3 });
  expect(state).toMatchObject({ round: 1, lvl: 1 });
  act(ANNA, { a: 'pick', n: 3 });
  pass(0.5);
  expect(state).toMatchObject({ phase: 'over', log: 'Старт!', picked: 3 });

  act(ANNA, { a: 'start' });
  expect(state).toMatchObject({ round: 2, picked: 0, score: { anna: { apples: 0 } } });
  // 3 seconds of countdown and 10 of play at level 1.
  pass(13);
  expect(state).toMatchObject({ phase: 'over', log: 'Время вышло!' });
});

test('who comes during play is in with the first thing done; who leaves holds nobody up', () => {
  act(ANNA, { a: 'start' });
  pass(3);
  const both = [ANNA, BORIS];
  pass(0.5, both);
  expect(state.score).not.toHaveProperty('boris');
  act(BORIS, { a: 'pick', n: 1 }, both);
  act(ANNA, { a: 'pick', n: 3 }, both);
  pass(0.5, both);
  expect(state).toMatchObject({
    phase: 'play',
    score: { boris: { name: 'Боря', hero: 'bunny', apples: 1 } },
  });
  // The second player's row stays with its 1 apple, but only the rows of those present are asked,
  // and the one left has 3.
  pass(0.5);
  expect(state.phase).toBe('over');
});

test('a prize is noted for its own round, however late it is told', () => {
  act(ANNA, { a: 'start' });
  pass(13);
  act(ANNA, { a: 'paid', round: 1 });
  expect(state.score['anna']).toHaveProperty('paid', true);
  act(ANNA, { a: 'start' });
  // The state is in round 2 by now, so a prize for round 1 leaves the new row unmarked.
  act(ANNA, { a: 'paid', round: 1 });
  expect(state.score['anna']).not.toHaveProperty('paid');
});

test('only a state of the right form is let in, and only players have rows', () => {
  const good = {
    phase: 'play',
    t: 5,
    lvl: 1,
    round: 1,
    score: { anna: {}, ['__proto__x']: {} },
    picked: 'x',
  };
  // `picked` and the missing `log` fall back to their first values, and the row under the odd id
  // is dropped.
  expect(APPLES.readState(good)).toEqual({
    phase: 'play',
    t: 5,
    lvl: 1,
    round: 1,
    log: '',
    picked: 0,
    score: { anna: { name: 'Игрок', hero: 'bunny', apples: 0 } },
  });
  // These four fields have no fallback: one wrong value among them and the whole state is refused.
  for (const wrong of [{ phase: 'won' }, { t: Number.NaN }, { lvl: '1' }, { round: null }])
    expect(APPLES.readState({ ...good, ...wrong })).toBeUndefined();
});

/*
 * Checks the bridge's rules and layout without a page. The first test plays a round of two through
 * `readAction`, `apply` and `tick`, with fixed chances in place of random ones; the second checks
 * colours, cells and rows.
 */
import { expect, test } from 'vitest';
import type { Player } from '../../net/round';
import { bridgeRow, glassTileKind, TILES, tileAt } from './layout';
import { BRIDGE } from './rules';

const ANNA: Player = { id: 'anna', name: 'Аня', hero: 'fire' };
const BORIS: Player = { id: 'boris', name: 'Боря', hero: 'bunny' };

test('a tile breaks once for all, and whoever has crossed keeps the first time', () => {
  const both = [ANNA, BORIS];
  let state = BRIDGE.fresh();
  const act = (player: Player, action: object) => {
    // An action that the reader refuses never reaches the state, as in the loop of impossible
    // tiles below.
    const read = BRIDGE.readAction(action);
    if (read) state = BRIDGE.apply(state, read, player, both, () => 0.7);
  };
  act(ANNA, { a: 'start' });
  state = BRIDGE.tick(state, 3, both, () => 0);
  // 0.7 is not under 0.5, which gives lane 1. The ticks' chance of 0 would give lane 0, so this
  // also shows that the way is drawn at the start.
  expect(state.safe).toEqual(Array.from({ length: 16 }, () => 1));
  act(ANNA, { a: 'break', r: 3, s: 0 });
  act(BORIS, { a: 'break', r: 3, s: 0 });
  // The start platform is no glass.
  for (const tile of [
    { r: -1, s: 0 },
    { r: 16, s: 0 },
    { r: 2, s: 2 },
    { r: 1.5, s: 0 },
  ])
    act(BORIS, { a: 'break', ...tile });
  expect(state.broken).toEqual(['3,0']);
  // Boris falls too, though the tile was broken already; the refused tiles add nothing.
  expect(state.score).toMatchObject({ anna: { falls: 1 }, boris: { falls: 1 } });
  act(ANNA, { a: 'hint' });
  expect(state.score['anna']).toMatchObject({ hints: 1 });
  act(ANNA, { a: 'finish', time: 30, hints: 1 });
  act(ANNA, { a: 'finish', time: 5, hints: 0 });
  act(ANNA, { a: 'hint' });
  state = BRIDGE.tick(state, 1, both, () => 0);
  // One player across is not enough: the round goes on until everybody in the score is done.
  expect(state).toMatchObject({ phase: 'play', log: 'Аня перешёл(-ла) мост!' });
  act(BORIS, { a: 'finish', time: 40, hints: 0 });
  state = BRIDGE.tick(state, 1, both, () => 0);
  expect(state).toMatchObject({ phase: 'over', score: { anna: { done: true, time: 30, hints: 1 } } });
});

test('tiles lie in pairs of their colours, and the row ahead is told', () => {
  // The colour is (r + 3s) % 6: tile 11 is row 5, lane 1, so 8 % 6 = 2, yellow.
  expect([0, 1, 11].map(i => glassTileKind(TILES[i]!))).toEqual(['glassR', 'glassG', 'glassY']);
  expect([tileAt(10.4, 8), tileAt(13.6, 54.4), tileAt(12, 8), tileAt(10, 10)]).toEqual([
    { r: 0, s: 0 },
    { r: 15, s: 1 },
    undefined,
    undefined,
  ]);
  // Rows change every 3 from 7.5 on: 10.4 is still 1, 10.5 is 2.
  expect([2, 7.5, 10.4, 10.5, 53, 58].map(bridgeRow)).toEqual([0, 1, 1, 2, 16, 17]);
});

/*
 * Runs both doors of the message protocol on hand-made events and compares what the handlers get.
 * `arrive` uses the main page's door and returns the message, or undefined when it was dropped;
 * the start record goes through the world's door. Plain objects can play the windows, since source
 * and expected sender are compared by identity.
 */
import { expect, test, vi } from 'vitest';
import { deliverFromGame, deliverFromWorld, type GameHandlers, type WorldHandlers } from './messages';

const frame = {};
/**
 * `deliver` asks Object.hasOwn before it calls a handler, which on a proxy runs the descriptor
 * trap. It must report `configurable: true`, or the engine throws because the empty target lacks
 * the property.
 */
const everything = <Handlers>(handler: (message: unknown) => void) =>
  new Proxy(
    {},
    { getOwnPropertyDescriptor: () => ({ configurable: true, value: handler }), get: () => handler },
  ) as Handlers;

function arrive(data: unknown, source: unknown = frame, expected: unknown = frame) {
  const handler = vi.fn();
  const event = { data, source } as MessageEvent;
  deliverFromWorld(event, expected, everything<WorldHandlers>(handler));
  return handler.mock.calls[0]?.[0];
}

test('only the expected window is heard, speaking for the right side, in known words', () => {
  const message = { from: 'world', t: 'income', n: 5 };
  expect(arrive(message)).toEqual({ t: 'income', n: 5 });
  expect(arrive(message, {})).toBeUndefined();
  // Two nulls are equal, so this one is stopped by the check that a sender exists.
  expect(arrive(message, null, null)).toBeUndefined();
  // `constructor` is inherited by every table object, `medals` travels only to the world, and
  // `['income']` would become a valid key if the type were not checked to be a string.
  for (const data of [
    { t: 'income', n: 5 },
    { ...message, from: 'game' },
    { ...message, t: 'constructor' },
    { ...message, t: 'medals' },
    { ...message, t: ['income'] },
    [message],
    'income',
    null,
  ]) {
    expect(arrive(data), JSON.stringify(data)).toBeUndefined();
  }
});

test('fields are read once, whatever was posted', () => {
  for (const [n, read] of [
    [7.9, 7],
    [-3.5, -3],
    ['12', 12],
    [3e12, 3e12],
    [Number.POSITIVE_INFINITY, 0],
    ['много', 0],
    [undefined, 0],
    [{}, 0],
  ]) {
    expect(arrive({ from: 'world', t: 'income', n })).toEqual({ t: 'income', n: read });
  }
  // `more` is not in the table of `save`, so it is never copied.
  expect(arrive({ from: 'world', t: 'save', zone: 'moon', got: ['winter-1', 4], more: 1 })).toEqual({
    t: 'save',
    zone: null,
    got: ['winter-1'],
  });
  expect(arrive({ from: 'world', t: 'ask' })).toEqual({ t: 'ask', diff: 0, subj: null });
});

test('a damaged start record still tells all that is sound in it', () => {
  const init = vi.fn();
  const look = { hero: 'fox', perks: 5, gear: ['axe', 7], csk: { run: 4000 }, medals: 12 };
  const data = {
    from: 'game',
    t: 'init',
    hero: 'gym',
    look,
    got: 'winter-1',
    pets: [{ type: 'robopes' }, 'x', null],
    edits: { '1,2,3': 'plank', '1,2': 'plank', '4,5,6': 7, '7,8,9': null },
  };
  deliverFromGame({ data, source: frame } as MessageEvent, frame, everything<GameHandlers>(init));
  // Each damaged field falls back alone: `run: 4000` is cut to 1000 and the missing `jump` becomes
  // 0.
  expect(init.mock.calls[0]?.[0]).toMatchObject({
    hero: 'gym',
    outfit: null,
    look: {
      hero: 'bunny',
      perks: [],
      gear: ['axe'],
      csk: { run: 1000, jump: 0 },
      companion: null,
      medals: 12,
    },
    got: [],
    pets: [{ type: 'robopes' }],
    edits: { '1,2,3': 'plank', '7,8,9': null },
    farm: null,
  });
});

test('buildings are saved only where a cell, a kind and a place are named', () => {
  // Only the first and last pairs survive; null is a valid kind, 5 is not.
  const pairs = [['1,2,3', 'brick'], ['1,2,3', 5], ['here', 'brick'], 'x', ['-4,0,9', null]];
  expect(arrive({ from: 'world', t: 'edits', zone: 'a', edits: pairs })).toEqual({
    t: 'edits',
    zone: null,
    edits: [
      ['1,2,3', 'brick'],
      ['-4,0,9', null],
    ],
  });
});

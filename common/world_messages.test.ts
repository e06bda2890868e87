/*
 * Messages are passed straight to the two doors as bare `data` and `source` pairs, with no real
 * windows. A handler set that answers to every name records what gets through, so a refusal comes
 * from the door's own checks or its message table.
 */
import { expect, test, vi } from 'vitest';
import { deliverFromGame, deliverFromWorld, type GameHandlers, type WorldHandlers } from './world_messages';

const frame = {};
/**
 * `deliver` asks `Object.hasOwn` before it calls, which lands in the descriptor trap. The
 * descriptor must be configurable, since a proxy may not report a fixed property that its target
 * lacks.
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
  // Undefined when the handler was never called, which is how a refused message shows.
  return handler.mock.calls[0]?.[0];
}

test('only the expected window is heard, speaking for the right side, in known words', () => {
  const message = { from: 'world', t: 'income', n: 5 };
  expect(arrive(message)).toEqual({ t: 'income', n: 5 });
  expect(arrive(message, {})).toBeUndefined();
  // Source and expected window are equal here, yet a null sender is refused before they are
  // compared.
  expect(arrive(message, null, null)).toBeUndefined();
  // `medals` is a word of the other direction, and `['income']` would turn into a known name if
  // used as a key, so the type must be a string.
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
  // An unknown zone becomes null, the 4 is filtered out of `got`, and `more` is not in the table,
  // so it isn't copied.
  expect(arrive({ from: 'world', t: 'save', zone: 'moon', got: ['winter-1', 4], more: 1 })).toEqual({
    t: 'save',
    zone: null,
    got: ['winter-1'],
  });
  expect(arrive({ from: 'world', t: 'ask' })).toEqual({ t: 'ask', diff: 0, subj: null });
});

test('the world tells a null from a field that was left out', () => {
  const init = vi.fn();
  const data = { from: 'game', t: 'init', farm: null };
  deliverFromGame({ data, source: frame } as MessageEvent, frame, everything<GameHandlers>(init));
  // `init` fields are carried unchanged: the posted null stays null, and the absent `look` is read
  // as undefined.
  expect(init.mock.calls[0]?.[0]).toMatchObject({ farm: null, look: undefined });
});

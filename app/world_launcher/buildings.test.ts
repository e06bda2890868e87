// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { defaults, openRecord, S } from '../core/profile';
import { flushBuildings, keepEdits, keepHostEdits, tellEdits } from './buildings';

const notices = vi.hoisted(() => [] as string[]);
vi.mock('../core/toast', () => ({ toast: (text: string) => notices.push(text) }));

/**
 * Edits in a row along the first coordinate. Those past the first 5000 are glass.
 */
const wall = (length: number) =>
  Array.from({ length }, (_, i): [string, string] => [`${i},3,0`, i < 5000 ? 'brick' : 'glass']);
const kept = () => Object.keys(S.worldEdits?.island ?? {}).length;
/**
 * Reads what reached the storage, while kept counts what the profile holds in memory.
 */
const stored = () => Object.keys(JSON.parse(localStorage.getItem('lorvinal-v1')!).worldEdits.island).length;

beforeEach(() => {
  vi.useFakeTimers();
  localStorage.clear();
  openRecord(defaults());
  // What the page was told lives in the module and outlasts a test, so it is taken anew from the
  // empty profile.
  tellEdits();
});

afterEach(() => {
  // Ends a pause still running; otherwise the next test's first edit would wait instead of being
  // written at once.
  vi.runAllTimers();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('the first 5000 edits are kept, and never fewer than before', () => {
  keepEdits('island', wall(6000));
  expect(kept()).toBe(5000);
  expect(S.worldEdits?.island).not.toHaveProperty(['5000,3,0']);
  // The host's edits are not cut to 5000. With 6000 there before, the next report of 6001 may keep
  // 6000.
  keepHostEdits({ island: Object.fromEntries(wall(6000)) }, null);
  keepEdits('island', wall(6001));
  expect(kept()).toBe(6000);
});

test('quick building is written together, and whoever leaves meanwhile loses nothing', () => {
  keepEdits('island', wall(1));
  expect(stored()).toBe(1);
  keepEdits('island', wall(2));
  expect(stored()).toBe(1);
  flushBuildings();
  expect(stored()).toBe(2);
  keepEdits('island', wall(3));
  vi.advanceTimersByTime(1000);
  expect(stored()).toBe(3);
});

test('a full device is told once, until there was room again', () => {
  // Waiting out the pause gives each build its own attempt to write.
  const build = () => {
    keepEdits('island', wall(1));
    vi.advanceTimersByTime(1000);
  };
  const setItem = () => {
    throw new Error('full');
  };
  vi.stubGlobal('localStorage', { setItem });
  build();
  build();
  expect(notices).toHaveLength(1);
  // With storage back, one write succeeds, and the next failure is told again.
  vi.unstubAllGlobals();
  build();
  vi.stubGlobal('localStorage', { setItem });
  build();
  expect(notices).toHaveLength(2);
});

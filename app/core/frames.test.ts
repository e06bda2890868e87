/*
 * Checks the end that frameGive() works out, with the clock held at day 100.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { frameGive } from './frames';
import { defaults, openRecord, S } from './profile';

const DAY = 86_400_000;

beforeEach(() => void vi.useFakeTimers({ now: 100 * DAY }));

// Until 0 means for ever. Day 98 has passed, so its 7 days count from now; day 107 is extended.
test.each<[had: number | null, days: number, until: number]>([
  [null, 7, 107],
  [null, 0, 0],
  [107, 7, 114],
  [98, 7, 107],
  [107, 0, 0],
  [0, 7, 0],
])('a frame until day %s, given for %s days, lasts until day %s', (had, days, until) => {
  openRecord({ ...defaults(), frames: had === null ? [] : [{ id: 'sky', until: had * DAY }] });
  frameGive('sky', days);
  expect(S.frames).toEqual([{ id: 'sky', until: until * DAY }]);
});

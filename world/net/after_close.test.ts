/*
 * Checks the decision that afterClose makes from a snapshot of a lost connection. The rows start
 * from a room of friends, a shared world, or a shared world that never answered, and change just
 * the fields that matter, so two neighbouring rows often show which field tips the result.
 */
import { expect, test } from 'vitest';
import { afterClose } from './after_close';

/**
 * Was open once, was not refused and has made no tries yet: the moment right after the first loss.
 */
const FRIENDS = {
  zone: 'island',
  pub: false,
  everOpen: true,
  stop: false,
  rc: 0,
  auto: false,
  match: 0,
  isPlaying: false,
} as const;
const ALL = { ...FRIENDS, pub: true } as const;
const NEVER = { ...ALL, everOpen: false } as const;

// With rc 5 a school still tries again, with rc 6 it gives up. A running snowball fight is lost at
// rc 0, but at rc 1 the search that has already begun goes on.
test.each([
  ['a shared island that never answered', NEVER, 'playIslandAlone'],
  ['a shared forest that never answered', { ...NEVER, zone: 'winter' }, 'comeBackToAll'],
  ['a colour floor that never answered', { ...NEVER, zone: 'color' }, 'playColorAlone'],
  ['one with bots', { ...NEVER, zone: 'color', auto: true }, 'comeBackToAll'],
  ['a shared island that was lost', ALL, 'comeBackToAll'],
  ['one that has refused the child', { ...ALL, stop: true }, 'playIslandAlone'],
  ['a shared forest that has refused the child', { ...ALL, zone: 'winter', stop: true }, null],
  ['a school with friends', { ...FRIENDS, zone: 'school', rc: 5 }, 'comeBackToFriends'],
  ['the same after six tries', { ...FRIENDS, zone: 'school', rc: 6 }, 'lost'],
  ['a school that has refused the child', { ...FRIENDS, zone: 'school', stop: true }, 'lost'],
  ['an island with friends', FRIENDS, 'lookForFriends'],
  ['one that has refused the child', { ...FRIENDS, stop: true }, 'lost'],
  ['one whose room is gone when the child comes back', { ...FRIENDS, stop: true, rc: 1 }, null],
  ['one that never answered', { ...FRIENDS, everOpen: false }, 'lost'],
  ['the lobby of a snowball fight', { ...FRIENDS, zone: 'snowball' }, 'lookForFriends'],
  ['a snowball fight with friends', { ...FRIENDS, zone: 'snowball', isPlaying: true }, 'lost'],
  [
    'one that began while the page looked for them',
    { ...FRIENDS, zone: 'snowball', isPlaying: true, rc: 1 },
    'lookForFriends',
  ],
  ['one with a matched team', { ...FRIENDS, zone: 'snowball', match: 3 }, 'lost'],
] as const)('%s', (_, closed, next) => {
  expect(afterClose(closed)).toBe(next);
});

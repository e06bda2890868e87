/*
 * Checks how the queue gathers children into teams, with a clock that moves only when a test moves
 * it. Fake lines keep what each child was told, and `rooms` keeps each opened room as its game
 * followed by the team in order. Joining and leaving gather at once, while a countdown that has
 * run out needs a `tick` to be noticed.
 */
import { beforeEach, expect, test } from 'vitest';
import { FakeLine, frame } from '../../tests/fake_line';
import { TeamQueue } from './team_queue';
import type { Guest } from './world';

let now: number;
let queue: TeamQueue;
let rooms: [string, ...(string | null)[]][];

beforeEach(() => {
  now = 1_000_000;
  rooms = [];
  queue = new TeamQueue({ now: () => now }, (game, team) => {
    rooms.push([game, ...team.map(({ id }) => id)]);
    return 'СОВА-42';
  });
});

function child(name: string) {
  const line = new FakeLine();
  // No device is set, so two children with the same name count as one player. The test of the lost
  // line relies on this.
  const guest = { line, name, id: name } as unknown as Guest;
  return {
    guest,
    line,
    wait: (g: unknown) => queue.hear(guest, frame({ t: 'q', g })),
    stop: () => queue.hear(guest, frame({ t: 'unq' })),
  };
}

const children = (count: number) => Array.from({ length: count }, (_, i) => child(`Герой ${i}`));

test.each([
  ['arena', 2],
  ['school', 3],
  ['carball', 4],
  ['laser', 8],
  ['chase', 12],
])('%s starts at once with %i', (game, most) => {
  const team = children(most);
  team.forEach(({ line, wait }) => {
    expect(line.last('match')).toBeUndefined();
    wait(game);
  });
  // One room for all shows that nobody was sent off before the team was full. The order is that of
  // joining, so the first child is the host.
  expect(rooms).toEqual([[game, ...team.map(({ guest }) => guest.id)]]);
  const calls = team.map(({ line }) => line.last('match'));
  expect(calls.map(call => call!.host)).toEqual([true, ...Array(most - 1).fill(false)]);
  expect(calls[1]).toEqual({ t: 'match', g: game, code: 'СОВА-42', host: false, n: most, lvl: 0 });
});

test('two wait for more, then go', () => {
  const [anna, boris] = children(2);
  anna!.wait('tower');
  expect(anna!.line.last('qs')).toMatchObject({ n: 1, min: 2, max: 8, left: null });
  boris!.wait('tower');
  expect(anna!.line.last('qs')).toMatchObject({ n: 2, left: 20, names: ['Герой 0', 'Герой 1'] });
  now += 1000;
  queue.tick();
  expect(boris!.line.last('qs')).toMatchObject({ left: 19 });
  // The countdown began when the second child came: 1000 + 19,000 reaches its 20,000 exactly, and
  // that is enough to start.
  now += 19_000;
  queue.tick();
  expect(boris!.line.last('match')).toMatchObject({ n: 2 });
});

test('the countdown ends when too few are left, and begins anew', () => {
  const [anna, boris, vera] = children(3);
  anna!.wait('tower');
  boris!.wait('tower');
  now += 15_000;
  boris!.stop();
  expect(anna!.line.last('qs')).toMatchObject({ n: 1, left: null });
  // 30 seconds have passed since the first countdown began. Had it survived the stop, Vera would
  // be sent off at once instead of seeing 20.
  now += 15_000;
  queue.tick();
  vera!.wait('tower');
  expect(anna!.line.last('qs')).toMatchObject({ n: 2, left: 20 });
});

test('three in one moment: two go, and the third waits for the next', () => {
  const [anna, boris, vera] = children(3);
  // A silent line counts as gone, so Boris finds no partner yet. Once Anna is heard again, Vera's
  // arrival finds three present for a game of two.
  anna!.line.silence = 9;
  anna!.wait('arena');
  boris!.wait('arena');
  anna!.line.silence = 0;
  vera!.wait('arena');
  expect(rooms).toEqual([['arena', 'Герой 0', 'Герой 1']]);
  expect(vera!.line.last('match')).toBeUndefined();
  expect(vera!.line.last('qs')).toMatchObject({ n: 1, left: null, names: ['Герой 2'] });
});

test('a second wish replaces the first; a strange one changes nothing', () => {
  const [anna, boris] = children(2);
  anna!.wait('arena');
  anna!.wait('color:3');
  for (const strange of ['color:11', 'color', 'toString', '__proto__', 7, null]) anna!.wait(strange);
  boris!.wait('arena');
  // Anna's second wish took her out of `arena`, so Boris waits there alone. The strange wishes
  // after it left her place in `color:3` alone.
  expect(rooms).toEqual([]);
  boris!.wait('color:3');
  now += 10_000;
  queue.tick();
  expect(anna!.line.last('match')).toMatchObject({ g: 'color:3', lvl: 3, host: true });
  // The room is opened for the bare game; the level reaches the children only in `match`.
  expect(rooms).toEqual([['color', 'Герой 0', 'Герой 1']]);
});

test('who has lost the line and comes back waits once; nobody waits for one who is gone', () => {
  const [anna, boris] = children(2);
  anna!.wait('arena');
  const again = child('Герой 0');
  again.wait('arena');
  expect(again.line.last('qs')).toMatchObject({ n: 1, names: ['Герой 0'] });
  // The place already belongs to the newer line, so the late end of the old one must not remove
  // it.
  queue.leave(anna!.guest);
  again.line.silence = 9;
  boris!.wait('arena');
  expect(boris!.line.last('qs')).toMatchObject({ n: 1, names: ['Герой 1'] });
  again.line.silence = 0;
  queue.tick();
  // Setting a known key in a Map keeps its position, so the returned child is still ahead of Boris
  // and becomes host.
  expect(again.line.last('match')).toMatchObject({ n: 2, host: true });
  expect(boris!.line.last('match')).toMatchObject({ n: 2, host: false });
});

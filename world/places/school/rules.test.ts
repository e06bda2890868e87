/*
 * Drives the school rules as a page would. begin starts a round and has to come first, because it
 * fills state and here; does passes an action through readAction, and wait lets time run in steps
 * of 0.05 seconds. Between these calls the tests write straight into the state to put children,
 * pursuers, codes and keys where they need them. The map and unlockedLevel outlive a single test,
 * while the players and the seeded chance are made anew for each.
 */
import { beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { seededRandom } from '../../../common/random';
import type { Player } from '../../net/round';
import { clearSight, scPath, scWalk } from './grid';
import { genSchool } from './ground';
import { SCHOOL, type Spot } from './layout';
import { canSee } from './pursuit';
import { schoolReward, unlock, unlockedLevel } from './reward';
import { SCHOOL_RULES } from './rules';
import type { SchoolState } from './state';

beforeAll(genSchool);

const player = (id: string, name: string): Player => ({
  id,
  name,
  hero: 'bunny',
  pos: { x: SCHOOL.start.x, y: 0.5, z: SCHOOL.start.z },
});

let anna: Player;
let boris: Player;
let chance: () => number;
let state: SchoolState;
/** Who is in the place now. */
let here: Player[];

beforeEach(() => {
  anna = player('anna', 'Аня');
  boris = player('boris', 'Боря');
  // The same seed before each test hides the same things in the same places, whichever tests ran
  // before.
  chance = seededRandom(5);
});

function begin(lvl: number, ...players: Player[]): void {
  here = players;
  const lobby = { ...SCHOOL_RULES.fresh(), lvl };
  state = SCHOOL_RULES.apply(lobby, { a: 'start' }, players[0]!, players, chance);
  state = SCHOOL_RULES.tick(state, 3, players, chance);
}

/**
 * Changes pos in place, so the same player in here moves too; the height stays as it was.
 */
const stand = (who: Player, { x, z }: Spot) => Object.assign(who.pos!, { x, z });

/** As it comes from another page. */
function does(who: Player, action: object): void {
  const read = SCHOOL_RULES.readAction({ ...action, pid: who.id });
  // An action that readAction refuses leaves the state untouched.
  if (read) state = SCHOOL_RULES.apply(state, read, who, here, chance);
}

function wait(seconds: number): void {
  // Rounded to whole steps: 11.9 seconds make 238 of them, and 0.3 seconds make 6.
  for (let i = 0; i < Math.round(seconds * 20); i++) state = SCHOOL_RULES.tick(state, 0.05, here, chance);
}

/** Nobody looks for the children. */
const sendHome = () => Object.assign(state.dir, { stun: 9999 });

describe('ways', () => {
  test('lead round corners, and nowhere into walls', () => {
    const path = scPath(39, 70, 10, 8);
    expect(path.at(-1)).toEqual([10, 8]);
    let [x, z] = [39, 70];
    for (const [nx, nz] of path) {
      // Besides the cell itself, both cells beside a diagonal step must be free, or a walker would
      // cut through the corner of a wall.
      expect([scWalk(nx, nz), scWalk(nx, z), scWalk(x, nz)]).toEqual([true, true, true]);
      [x, z] = [nx, nz];
    }
    // An empty path stands both for being there already and for a place that cannot be reached.
    expect([scPath(39, 70, 39, 70), scPath(39, 70, 35, 60), scPath(39, 70, 39, 240)]).toEqual([[], [], []]);
    expect([clearSight(39, 70, 39, 10), clearSight(39, 70, 10, 8)]).toEqual([true, false]);
  });
});

test.each([
  { lvl: 1, n: 1, need: 3, inSafes: 2, inLockers: 1, rooms: 5, bananas: 0 },
  { lvl: 4, n: 2, need: 9, inSafes: 6, inLockers: 3, rooms: 13, bananas: 0 },
  { lvl: 5, n: 1, need: 8, inSafes: 5, inLockers: 2, rooms: 13, bananas: 6 },
  { lvl: 5, n: 3, need: 14, inSafes: 8, inLockers: 5, rooms: 13, bananas: 9 },
])('level $lvl hides $need keys for $n', ({ lvl, n, need, inSafes, inLockers, rooms, bananas }) => {
  begin(lvl, ...[anna, boris, player('vera', 'Вера')].slice(0, n));
  const safes = Object.values(state.safes);
  expect([safes.length, safes.filter(({ key }) => key).length]).toEqual([rooms, inSafes]);
  // On level 5 the attic holds one key more: 5 in safes, 2 in lockers and 1 there make 8. For
  // three children it is 8 + 5 + 1 = 14, which is 3 more for each friend.
  expect(state).toMatchObject({ n, need, ak: lvl === 5 });
  expect([state.lks.length, state.traps.length]).toEqual([inLockers, bananas]);
});

test('a safe opens by its three digits, which may come as text; anything else makes a noise', () => {
  begin(1, anna);
  // A director who is up could hear the noise and mark it as done, but below it has to be still
  // undone.
  sendHome();
  const safe = state.safes[0]!;
  Object.assign(safe, { code: [7, 0, 3], key: true });
  const at = SCHOOL.rooms[0]!.safe!;
  stand(anna, { x: at.x - 5.1, z: at.z });
  // From 5.1 metres the safe is out of reach: the code makes no noise and is not counted among the
  // tries below.
  does(anna, { a: 'safe', room: 0, code: [1, 1, 1] });
  expect(state.noise).toBeNull();
  stand(anna, { x: at.x - 2, z: at.z });
  // Too short, too long, or not made of digits: each of the four counts as a wrong try.
  for (const code of [
    [7, 0],
    [7, 0, 3, 0],
    [7, 'x', 0, 3],
    [null, null, null],
  ])
    does(anna, { a: 'safe', room: 0, code });
  expect([safe.tries, safe.open]).toEqual([4, false]);
  expect(state.noise).toMatchObject({ x: at.x, z: at.z, done: false });
  does(anna, { a: 'safe', room: 0, code: ['7', 0, 3] });
  // The right code for a safe that is open already must not give a second key, so nk stays 1.
  does(anna, { a: 'safe', room: 0, code: [7, 0, 3] });
  expect([safe.open, state.nk]).toEqual([true, 1]);
});

test('a task gives one of three digits, once', () => {
  begin(1, anna);
  const safe = state.safes[0]!;
  safe.code = [4, 5, 6];
  const solve = (c: number, ok: boolean) => does(anna, { a: 'clue', room: 0, c, ok, x: 17, z: 2 });
  solve(1, true);
  // c counts from 0 and the news from 1, so c = 1 is told as digit 2, with the value 5.
  expect([safe.clue, state.log]).toEqual([[null, 5, null], '🔢 Верно! Цифра 2 кода сейфа: 5']);
  // Wrong answers for a digit that is known already, or for one outside 0 to 2, make no noise.
  // Digit 0 is still unknown, so the wrong answer after them does.
  for (const c of [1, 7, -1]) solve(c, false);
  expect(state.noise).toBeNull();
  solve(0, false);
  expect(state.noise).toMatchObject({ x: 17, z: 2, done: false });
});

test('why somebody comes is not hidden by the news that he comes', () => {
  begin(2, anna);
  state.guards = [];
  const { x, z } = state.dir;
  stand(anna, { x: 39, z: 76 });
  // The noise is made right where the director stands, so that he hears it in the next step.
  does(anna, { a: 'clue', room: 0, c: 0, ok: false, x, z });
  wait(0.05);
  // He turns alert in this very step, yet the news still gives the reason. The ball below has no
  // such news of its own, so there his own line appears.
  expect([state.dir.st, state.log]).toEqual(['alert', '🚨 Неверно! Шум — директор услышал…']);
  does(anna, { a: 'ball', x, z });
  wait(0.05);
  expect(state.log).toBe('Директор пошёл смотреть, что за шум');

  begin(2, anna);
  const guard = state.guards[0]!;
  // Two metres away is near enough for the guard to notice her within one step.
  stand(anna, { x: guard.x + 2, z: guard.z });
  wait(0.05);
  expect([state.dir.g, state.log]).toEqual([1, '📻 Охранник заметил тебя и вызвал директора!']);
});

test('a locker hides one child and gives its key once', () => {
  begin(1, anna, boris);
  const i = 3;
  const locker = SCHOOL.lockers[i]!;
  state.lks = [i];
  // From 4.6 metres the locker is out of reach, so hid stays -1.
  stand(anna, { x: locker.x + 4.6, z: locker.z });
  stand(boris, locker);
  does(anna, { a: 'hide', i });
  expect(state.pl).toMatchObject({ anna: { hid: -1 } });
  stand(anna, locker);
  // Anna goes in first, so Boris finds the locker taken. She then leaves it and comes back, and nk
  // must still be 1.
  for (const who of [anna, boris]) does(who, { a: 'hide', i });
  does(anna, { a: 'out' });
  does(anna, { a: 'hide', i });
  expect(state).toMatchObject({ nk: 1, pl: { anna: { hid: i }, boris: { hid: -1 } } });
});

test('the director sees ahead, and close behind; whoever he finds in a locker goes back to the start', () => {
  const watcher = { x: 39, z: 40, yaw: 0 };
  const sees = (z: number) => canSee(watcher, { x: 39, z }, 15);
  // Yaw 0 looks along growing z, with a range of 15. From z 40, 54 is 14 metres ahead and seen,
  // while 56 is 16 and too far. Behind him, 38 is 2 metres off and noticed, but 37 is 3 and not.
  expect([sees(54), sees(56), sees(38), sees(37)]).toEqual([true, false, true, false]);

  begin(1, anna);
  const i = 3;
  const { x, z } = SCHOOL.lockers[i]!;
  stand(anna, { x, z });
  does(anna, { a: 'hide', i });
  // Puts him at the locker with the check already chosen and no pause left, so the next step opens
  // it.
  Object.assign(state.dir, { x, z, pause: 0, chk: i });
  wait(0.05);
  expect(state).toMatchObject({ caught: 1, pl: { anna: { hid: -1, tp: 1 } }, dir: { pause: 3, chk: -1 } });
  expect(state.log).toContain('Директор открыл шкафчик!');
});

test('a guard who catches somebody at the door to the yard does not wait there for the next time', () => {
  begin(4, anna);
  // With the director out of play, a catch can only be the work of the guard.
  sendHome();
  state.guards = state.guards.filter(({ yard }) => yard);
  Object.assign(state.guards[0]!, { x: 39, z: 82 });
  stand(anna, { x: 39, z: 81 });
  // Ten seconds leave time for a second catch, so a count of 1 shows that he did not stay on.
  wait(10);
  expect(state.caught).toBe(1);
});

test('the director slips on a banana and hears the noise when he is up again', () => {
  begin(5, anna);
  state.guards = [];
  stand(anna, { x: 39, z: 170 });
  const { x, z } = state.dir;
  // A banana right under his feet, so that he slips as soon as time runs.
  state.tr = [{ x, z, g: 0, id: 1 }];
  wait(0.1);
  does(anna, { a: 'ball', x: x + 3, z });
  wait(4);
  // 4.1 seconds after the banana was laid he is still down, and the noise must wait for him
  // unheard. At 5.2 seconds he is up and turns alert.
  expect([state.tr, state.noise?.done, state.dir.st]).toEqual([[], false, 'patrol']);
  wait(1.1);
  expect([state.noise?.done, state.dir.st]).toEqual([true, 'alert']);
});

test('a friend who stays away is not waited for, and the other wins alone', () => {
  begin(1, anna, boris);
  sendHome();
  state.open = true;
  here = [anna];
  // These 5 seconds use up part of the patience with Boris. His return must give him the full 12
  // again, or he would be given up too early below.
  wait(5);
  here = [anna, boris];
  wait(0.1);
  expect(state.log).toBe('✅ Боря вернулся(лась) в игру!');
  here = [anna];
  stand(anna, { x: 39.5, z: 0 });
  // 11.9 of the 12 seconds: Anna is out already, but the round still waits. The next 0.3 go past
  // the limit, Boris is given up, and Anna alone makes up the team.
  wait(11.9);
  expect(state).toMatchObject({ phase: 'play', pl: { anna: { esc: true }, boris: { out: false } } });
  wait(0.3);
  expect(state).toMatchObject({ phase: 'over', won: true, stars: 3, pl: { boris: { out: true } } });
});

test('a page that takes over a round goes on with it', () => {
  begin(3, anna, boris);
  wait(20);
  // Only plain data survives JSON, so whatever the guards need to walk on must be in the state
  // itself.
  const told = JSON.parse(JSON.stringify(state));
  state = SCHOOL_RULES.readState(told)!;
  expect(state).toEqual(told);
  const before = state.guards.map(({ x, z }) => [x, z]);
  wait(10);
  expect(state.guards.map(({ x, z }) => [x, z])).not.toEqual(before);
});

test('a won round opens the next level and tells so once', () => {
  // unlockedLevel must still be 1 here. The tests above play higher levels but do not unlock any.
  begin(1, anna);
  Object.assign(state, { won: true, stars: 2 });
  expect(schoolReward(state)).toEqual({
    n: 12,
    win: true,
    lvl: 1,
    text: 'Побег из школы, уровень 1! ⭐⭐ +12 медалей · открыт уровень 2!',
  });
  expect([schoolReward(state).text, unlockedLevel]).toEqual([
    'Побег из школы, уровень 1! ⭐⭐ +12 медалей',
    2,
  ]);
  Object.assign(state, { won: false, nk: 0 });
  expect(schoolReward(state)).toEqual({ n: 0 });
  // 9 is past the last level and counts as 5.
  unlock(9);
  expect(unlockedLevel).toBe(5);
});

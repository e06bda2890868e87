/*
 * Tests the nursery's rules without a screen, by passing the time and the random draw into them.
 * The tests work on the shared record nu, which is made anew before each one. The rule functions
 * change the record and its pets in place, so a test keeps its reference to a pet and reads the
 * fields afterwards.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { dstr } from '../../common/dates';
import { awaitsFirstEgg, linesLeft, nuHatch, welcomeRare } from './arrivals';
import { nuFedLogic, nuGiftLogic, nuPlayLogic } from './care';
import { nuD, nuTouch } from './days';
import { NU_TASKS, nuChestOpen, nuClaimTask, nuStreakClaim, streakReward } from './goals';
import { giftReady, nuNew, nuStageCheck } from './pets';
import { freshNursery, type NurseryPet, type NurseryRecord } from './record';

/**
 * With this draw, pets that add makes for the same moment get the same ending, 499, and so the
 * same u; the tests tell them apart by object.
 */
const chance = () => 0.5;
let nu: NurseryRecord;
const add = (line: string, st = 0, now = NOON): NurseryPet => {
  const pet = nuNew(line, st, now, chance);
  nu.pets.push(pet);
  return pet;
};

/** A Thursday. */
const NOON = new Date(2026, 8, 3, 12);
const at = (hour: number, minute = 0) => new Date(2026, 8, 3, hour, minute);

beforeEach(() => {
  nu = freshNursery();
});

test.each([
  // Clocks go forward in the night to 29 March and back in the night to 25 October.
  ['spring', new Date(2026, 2, 16, 0, 30), 0, 30],
  ['autumn', new Date(2026, 9, 12, 23, 30), 23, 30],
])(
  'four weeks with a dragon in %s: it grows up, and one missed day a week is forgiven',
  (_, start, hour, minute) => {
    // Counted from a Monday, so each of the four weeks loses one day: a Thursday, a Tuesday, a
    // Sunday and a Monday.
    const missed = [3, 8, 20, 21];
    const streaks: number[] = [];
    let dragon: NurseryPet | undefined;
    const grewOn: number[] = [];
    for (let i = 0; i < 28; i++) {
      if (missed.includes(i)) continue;
      // Built from calendar parts: adding 24 hours across a clock change would move 0:30 to 1:30
      // in spring and 23:30 to 22:30 in autumn.
      const now = new Date(start.getFullYear(), start.getMonth(), start.getDate() + i, hour, minute);
      nuTouch(nu, now);
      streaks.push(nu.streak.n);
      dragon ??= add('drag', 0, now);
      const grew = [nuFedLogic(nu, dragon, now), nuPlayLogic(nu, dragon, now)?.up];
      if (grew.includes(true)) grewOn.push(i);
      expect(nuGiftLogic(nu, dragon, now, chance)?.medals).toBe([10, 25, 60][dragon.st]);
      expect(nuGiftLogic(nu, dragon, now, chance)).toBeNull();
      expect(nuD(nu, now)).toMatchObject({ day: dstr(now), feeds: 1, plays: 1, gifts: 1 });
    }
    // Day 20 is a Sunday and day 21 a Monday: two in a row are too many.
    expect(streaks).toEqual([...Array.from({ length: 18 }, (_, i) => i + 1), 1, 2, 3, 4, 5, 6]);
    expect(dragon).toMatchObject({ st: 2, days: 24, xp: 24 * 25 });
    // Leaving stage 0 takes 80 xp and 3 days: three cared days give 75, and the fourth, on day 4,
    // makes it 100. The next step takes 300 xp, reached with the twelfth cared day, which is day
    // 13.
    expect(grewOn).toEqual([4, 13]);
  },
);

test('whoever misses Sunday uses the freeze of the new week', () => {
  // Last seen on a Saturday, opened on Monday. The new week renews the freeze, which is then spent
  // on the Sunday, so it ends at 0 while the streak goes on from 4 to 5.
  nu.streak = { n: 4, last: '2026-09-05', freeze: 0, fw: '2026-08-31' };
  nuTouch(nu, new Date(2026, 8, 7, 9));
  expect(nu.streak).toEqual({ n: 5, last: '2026-09-07', freeze: 0, fw: '2026-09-07' });
});

test.each([
  ['a day back', 5, [4, 4, 5]],
  // Such a date was wrong before.
  ['a month back', 34, [4, 1, 2]],
])('a clock that is set %s', (_, ahead, streaks) => {
  // Day 34 of September runs over into 4 October, so the second case opens there first and then on
  // 4 and 5 September.
  nu.streak = { n: 3, last: dstr(new Date(2026, 8, ahead - 1)), freeze: 0, fw: '2026-08-31' };
  const opened = [ahead, 4, ahead === 5 ? 6 : 5].map(day => {
    nuTouch(nu, new Date(2026, 8, day, 9));
    return nu.streak.n;
  });
  expect(opened).toEqual(streaks);
});

test('a pet left for five days is hungry, but never starves', () => {
  const [full, empty] = [add('bee'), add('mush')];
  Object.assign(full, { food: 100, joy: 60, dk: '2026-08-29', fed: 3 });
  // Missing food and an unreadable dk must still lead to plain numbers, not to NaN.
  Object.assign(empty, { food: undefined, joy: 25, dk: 'damaged' });
  nuTouch(nu, NOON);
  expect(full).toMatchObject({ food: 50, joy: 20, fed: 0, dk: '2026-09-03' });
  expect(empty).toMatchObject({ food: 50, joy: 20 });
});

test('after midnight the day begins anew, the pets only when the nursery is opened', () => {
  const pet = add('bee');
  for (let i = 0; i < 3; i++) nuFedLogic(nu, pet, at(23));
  const later = new Date(2026, 8, 4, 0, 10);
  // The day's counters are new as soon as nuD is asked, while pet.fed waits for nuTouch.
  expect([nuD(nu, later).feeds, pet.fed]).toEqual([0, 3]);
  nuTouch(nu, later);
  expect(pet.fed).toBe(0);
});

describe('gifts', () => {
  const gift = (line: string, st: number, now: Date, draw = 0.5) => {
    const pet = add(line, st);
    // Set directly, so that no experience or growth from real care shifts the stage.
    Object.assign(pet, { fed: 1, pl: 1 });
    return nuGiftLogic(nu, pet, now, () => draw);
  };

  // Medals start from 10, 25 or 60 by stage: a bee of stage 1 brings 25 × 1.5 = 37.5, rounded to
  // 38, and an alpaca of stage 2 brings 60 + 20 = 80.
  test.each([
    ['bee', 0, 12, { medals: 15 }],
    ['bee', 1, 12, { medals: 38 }],
    ['alp', 2, 12, { medals: 80 }],
    ['ghost', 2, 16.99, { medals: 60 }],
    ['ghost', 2, 17, { medals: 120 }],
    ['p_moon', 2, 17, { medals: 2000 }],
    ['p_star', 2, 12, { medals: 650, pearls: 3 }],
    ['glub', 1, 12, { medals: 25, pearls: 2 }],
    ['mush', 0, 12, { medals: 10, star: 1 }],
  ])('%s of stage %i at %f o’clock', (line, st, hour, brought) => {
    expect(gift(line, st, at(Math.floor(hour), (hour % 1) * 60))).toEqual(brought);
    expect(nu.star).toBe('star' in brought ? 1 : 0);
  });

  test('a goblin finds an artifact now and then', () => {
    expect(gift('gob', 0, NOON, 0.149)?.artifact).toBe(true);
    expect(gift('gob', 0, NOON, 0.15)?.artifact).toBe(false);
  });

  test('a cactus teaches its friends, who grow at their next care', () => {
    const [friend, rare] = [add('bee'), add('p_uni', 2)];
    // Five points short of 80, with its days complete: the lesson fills xp but leaves st at 0
    // until nuStageCheck. Stage 1 then asks for 300, so the second check fails.
    Object.assign(friend, { xp: 75, days: 3 });
    gift('cact', 0, NOON);
    expect([friend.xp, friend.st, rare.xp]).toEqual([80, 0, 0]);
    expect(nuStageCheck(friend)).toBe(true);
    expect(nuStageCheck(friend)).toBe(false);
  });

  test('only a pet that was fed and played with has one', () => {
    const pet = add('bee');
    nuFedLogic(nu, pet, NOON);
    expect(giftReady(pet, NOON)).toBe(false);
    nuPlayLogic(nu, pet, NOON);
    expect(giftReady(pet, NOON)).toBe(true);
  });
});

test('a pet plays three times a day, and a rare one learns nothing by it', () => {
  const pet = add('p_uni', 2);
  const plays = Array.from({ length: 4 }, () => nuPlayLogic(nu, pet, NOON));
  expect(plays).toEqual([{ up: false }, { up: false }, { up: false }, null]);
  expect(pet).toMatchObject({ pl: 3, joy: 100, xp: 0, st: 2 });
});

test('the chest opens after five claimed tasks, not after five done ones', () => {
  Object.assign(nuD(nu, NOON), { feeds: 1, plays: 3, gifts: 1, island: 1 });
  expect(nuClaimTask(nu, 'stars', NOON, 9)).toBe(0);
  // Plain objects inherit a property of this name, so a lookup by id must not take it for a task.
  expect(nuClaimTask(nu, 'constructor', NOON, 10)).toBe(0);
  expect(nuChestOpen(nu, NOON)).toBe(false);
  const claimed = NU_TASKS.map(({ id }) => nuClaimTask(nu, id, NOON, 10));
  expect(claimed).toEqual([15, 15, 15, 20, 20]);
  expect(nuClaimTask(nu, 'feed', NOON, 10)).toBe(0);
  expect([nuChestOpen(nu, NOON), nuChestOpen(nu, NOON), nu.star]).toEqual([true, false, 2]);
});

// Rewards repeat every seven days, so day 8 pays like day 1; a streak of 0 pays the same 20.
test.each([
  [0, 20],
  [1, 20],
  [7, 500],
  [8, 20],
  [14, 500],
])('day %i of a streak pays %i, once', (n, medals) => {
  nu.streak.n = n;
  expect(streakReward(nu)).toBe(medals);
  expect([nuStreakClaim(nu, NOON), nuStreakClaim(nu, NOON)]).toEqual([medals, 0]);
});

test('eggs bring every line once, and each rare pet comes once', () => {
  expect(awaitsFirstEgg(nu)).toBe(true);
  expect(welcomeRare(nu, 'p_ice', NOON, chance)?.st).toBe(2);
  expect(welcomeRare(nu, 'p_ice', NOON, chance)).toBeNull();
  expect(welcomeRare(nu, 'bee', NOON, chance)).toBeNull();
  expect(awaitsFirstEgg(nu)).toBe(false);
  // The draws swing between the two ends of the range, and the ninth egg finds no line left.
  const hatched = Array.from({ length: 9 }, (_, i) => nuHatch(nu, NOON, () => (i % 2 ? 0 : 0.999))?.l);
  expect(new Set(hatched.slice(0, 8)).size).toBe(8);
  expect(hatched[8]).toBeUndefined();
  expect(linesLeft(nu)).toEqual([]);
});

/*
 * Pins the farm's prices, times and rules to exact numbers, so that a changed formula or table
 * shows up at once. Most cases build a record with farmOf, run one or more rules on it and compare
 * the fields that should have changed. The time is handed in as an argument and chance as a number
 * or a function, which makes the results the same on each run.
 */
import { expect, test, vi } from 'vitest';
import { comboBonus } from './combo';
import {
  eggMulAt,
  feedCost,
  hatchSeconds,
  incubatorCost,
  levelSeconds,
  merchantPrice,
  padCost,
  sellPrice,
  speedLevelCost,
  trackUpgradeCost,
  upgradeCost,
} from './economy';
import { EGG_WORLDS } from './egg_worlds';
import { earnAsleep } from './load';
import { nextGoal } from './next_goal';
import { EXCLUSIVE_PETS, PET_KINDS } from './pets';
import { type FarmRecord, openFarm, type Pet } from './record';
import {
  drawRarity,
  dropPet,
  earnWhileAway,
  hatch,
  layEgg,
  movePet,
  openPad,
  placeBest,
  speedUp,
  train,
} from './rules';
import { fmtBucks, fmtDuration, fmtOneDecimal } from './words';

/**
 * Any fixed moment would do; the cases only use distances from it.
 */
const NOW = 1_800_000_000_000;
const HOUR = 3_600_000;

/**
 * Goes through openFarm, so fields left out get the values of a new farm, such as 150 bucks and
 * two pads. `v: 2` is needed, since an older version would be thrown away with all its fields.
 */
const farmOf = (fields: Partial<FarmRecord> = {}) => openFarm({ v: 2, last: NOW, ...fields }, NOW).farm;
/**
 * Doesn't look at the pools, so a fox may have rarity 0 here though they list it under 1.
 */
const pet = (t: Pet['t'], r = 0, lv = 1): Pet => ({ t, r, lv });

test('the tables are whole: pools name known pets, odds make a hundred', () => {
  expect(PET_KINDS).toHaveLength(53);
  for (const { tiers, pool, id } of EGG_WORLDS) {
    for (const { odds } of tiers)
      expect(
        odds.reduce((a, b) => a + b),
        id,
      ).toBe(100);
    for (const kind of pool.flat()) {
      expect(PET_KINDS).toContain(kind);
      // Exclusive kinds come from eggs with `ex`, never from a world's pool.
      expect(EXCLUSIVE_PETS).not.toContain(kind);
    }
  }
});

test('prices grow with the level', () => {
  const pads = (n: number) => padCost({ pads: Array(n).fill(null) });
  expect([2, 3, 4, 7, 11].map(pads)).toEqual([150, 285, 542, 3714, 48_403]);
  // With all four open the cost table has no entry left, and the price falls back to 0.
  expect([1, 2, 3, 4].map(inc => incubatorCost({ inc }))).toEqual([400, 1500, 6000, 0]);
  const at = (level: number) => ({ up: { mul: level, cap: level, spd: level, trk: level } });
  expect([0, 2, 3, 10, 20].map(k => trackUpgradeCost(at(k)))).toEqual([200, 313, 391, 1863, 17_347]);
  expect([0, 3, 9].map(k => upgradeCost(at(k), 'mul'))).toEqual([300, 3194, 362_181]);
  expect([0, 3, 10].map(k => hatchSeconds(at(k), 0, 0))).toEqual([20, 15, 7]);
  // Above level 200 the cost is tenfold: 200 gives 18 + 180 + 1000 = 1198, but 201 gives 1208.925
  // * 10, rounded to 12 089.
  expect([0, 10, 25, 200, 201, 999].map(speedLevelCost)).toEqual([18, 30, 56, 1198, 12_089, 258_671]);
  // 25 and 100 are the joints of the curve, where both neighbouring formulas give the same value.
  expect([0, 25, 100, 1000].map(eggMulAt)).toEqual([1, 4, 8.5, 17.5]);
  expect([1, 5, 9].map(lv => feedCost(pet('fox', 0, lv)))).toEqual([20, 210, 2204]);
  expect([1, 5, 10].map(lv => sellPrice(pet('fox', 0, lv)))).toEqual([20, 92, 182]);
  // Built on the sell price after rounding: 1.2 * 92 = 110.4, so 110.
  expect([1, 5, 10].map(lv => merchantPrice(pet('fox', 0, lv)))).toEqual([24, 110, 218]);
});

test('money and times read as children know them', () => {
  // The groups are parted by no-break spaces, and the fraction is cut off, not rounded up.
  expect(fmtBucks(1_234_567.9)).toBe('1\u00A0234\u00A0567');
  expect([0.05, 12.34, 2].map(fmtOneDecimal)).toEqual(['0,1', '12,3', '2']);
  // Started seconds count as whole ones, so 59.2 already reads as a minute.
  expect([0, 59.2, 3600, 90_000].map(fmtDuration)).toEqual(['0 с', '1:00', '1 ч 00 мин', '1 д 1 ч']);
});

test('a missing record and one of an old version begin a new farm', () => {
  for (const stored of [null, { v: 1, b: 9999 }]) {
    const { farm, isKept } = openFarm(stored, NOW);
    expect(farm).toMatchObject({ b: 150, pads: [0, null], inc: 2, seen: ['banakot'] });
    expect(isKept).toBe(false);
  }
});

test('a kept farm comes through the door with all that the farm does not know', () => {
  // `evWin` stands for fields the farm doesn't know: they must survive. The carried egg moves to
  // the bag, where its `tier` is called `t`.
  const { farm, hasCarried } = openFarm({ v: 2, b: 3e12, evWin: 7, carry: { w: 2, tier: 1 } }, NOW);
  expect(farm).toMatchObject({ b: 3e12, evWin: 7, carry: null, bag: [{ w: 2, t: 1 }] });
  expect(hasCarried).toBe(true);
});

test('what does not fit is mended in its place, so that pads still find their pets', () => {
  const far = NOW + 1000 * HOUR;
  const stored = {
    v: 2,
    b: 'many',
    pets: [pet('fox', 1, 99), { t: 'dragon-from-nowhere' }, pet('cow')],
    pads: [2, 2, 7, 'x', 0],
    eggs: [{ w: 0, t: 0, at: far }, { w: 99 }],
  };
  // The unknown pet is replaced and not removed, since pads hold indexes and the cow must stay at
  // 2. The second 2, the 7 and the 'x' become null, level 99 drops to 10, and the far egg gets its
  // full 20 seconds from now.
  const { farm } = openFarm(stored, NOW);
  expect(farm).toMatchObject({
    b: 150,
    pets: [pet('fox', 1, 10), pet('banakot'), pet('cow')],
    pads: [2, null, null, null, 0],
    eggs: [{ w: 0, t: 0, at: NOW + 20_000 }, null, null, null],
  });
});

test.each([
  ['ten hours, with room for half an hour', { last: NOW - 10 * HOUR }, 1800],
  [
    'ten hours, with room for three',
    { last: NOW - 10 * HOUR, up: { spd: 0, mul: 0, cap: 10, trk: 0 } },
    10_800,
  ],
  ['a minute', { last: NOW - 60_000 }, 60],
  ['a clock that was set back', { last: NOW + HOUR }, 0],
])('away for %s', (_, fields, earned) => {
  // The one pet of a new farm earns a buck a second, so the sums equal the paid seconds. The limit
  // is 1800 + 900 * 10 = 10 800 with ten `cap` upgrades.
  const farm = farmOf(fields);
  earnWhileAway(farm, NOW);
  expect(farm.b).toBe(150 + earned);
  earnWhileAway(farm, NOW);
  expect(farm.b, 'paid once').toBe(150 + earned);
});

test('an open farm earns while its page lies aside', () => {
  vi.useFakeTimers();
  const farm = farmOf();
  // Gaps of 16 ms pay nothing; the long one is cut to 1800 seconds, just like time away.
  const earned = [0, 16, HOUR, HOUR + 16].map(time => {
    earnAsleep(farm, NOW + time);
    return farm.b - 150;
  });
  expect(earned).toEqual([0, 0, 1800, 1800]);
  vi.useRealTimers();
});

test('pads keep their pets when others are sold, moved or ranked', () => {
  const pets = [pet('cow'), pet('fox', 1), pet('unicorn', 3)];
  // A copy of the list, as the next two farms still use `pets`.
  const sold = farmOf({ pets: [...pets], pads: [0, 1, 2] });
  dropPet(sold, 1);
  // The sold pet's pad is emptied, and the unicorn's index moves from 2 to 1 along with its place
  // in the list.
  expect(sold.pads).toEqual([0, null, 1]);

  const moved = farmOf({ pets, pads: [0, null, 2] });
  // Takes the index of a pet, then a pad. On a taken pad the two pets swap; on a free one the old
  // pad is left empty.
  movePet(moved, 0, 2);
  expect(moved.pads).toEqual([2, null, 0]);
  movePet(moved, 0, 1);
  expect(moved.pads).toEqual([2, 0, null]);

  const best = farmOf({ pets, pads: [0, null, null, null] });
  placeBest(best);
  expect(best.pads).toEqual([2, 1, 0, null]);
});

test('an egg grows, can be hurried for money until it is ripe, and hatches once', () => {
  const farm = farmOf({
    b: 100,
    bag: [
      { w: 0, t: 0 },
      { w: 0, t: 0, ex: 0 },
    ],
  });
  const egg = layEgg(farm, 0, NOW)!;
  expect(hatch(farm, 0, NOW, Math.random)).toBeNull();
  expect(speedUp(farm, egg, 40, NOW)).toBe(true);
  // The egg is ripe by now: the call still succeeds but takes nothing, so 60 is left of 100.
  expect(speedUp(farm, egg, 40, NOW + 1)).toBe(true);
  expect(farm.b).toBe(60);
  // A draw of 0 gives the first kind of the lowest rarity that has a chance.
  expect(hatch(farm, 0, NOW, () => 0)).toEqual({ pet: pet('banakot'), onPad: true });
  expect(hatch(farm, 0, NOW, () => 0)).toBeNull();

  layEgg(farm, 1, NOW);
  // Both pads are taken, so the whale has to wait without one.
  expect(hatch(farm, 1, NOW + 20_000, () => 0)).toEqual({ pet: pet('whale', 4), onPad: false });
  expect(openPad(farm), 'too dear').toBe(false);
  farm.b = 150;
  openPad(farm);
  // Exactly 150 is enough, and the new pad at once takes in the waiting whale, pet 2.
  expect(farm).toMatchObject({ b: 0, pads: [0, 1, 2], seen: ['banakot', 'whale'] });
});

test('a rarity without a chance is never drawn', () => {
  const odds = [0, 15, 55, 28, 2];
  // The odds add up to the borders 0.15, 0.70 and 0.98, and a draw right on a border belongs to
  // the next rarity.
  expect([0, 0.149, 0.15, 0.7, 0.979, 0.98, 0.9999].map(x => drawRarity(odds, x))).toEqual([
    1, 1, 2, 3, 3, 4, 4,
  ]);
  expect(drawRarity([80, 20, 0, 0, 0], 0.9999)).toBe(1);
});

test('the first speed level takes 18 seconds, a better belt saves time, and the last level is the last', () => {
  const farm = farmOf();
  expect(levelSeconds(farm)).toBe(18);
  // 17.9 + 0.2 passes the 18 that are needed; the 0.1 left over is dropped.
  expect([train(farm, 17.9), train(farm, 0.2), farm.spd, farm.spx]).toEqual([false, true, 1, 0]);
  // Level 100 costs 18 + 90 + 250 = 358. With 28 done and a gain of 10 a second, 33 seconds
  // remain.
  expect(levelSeconds({ up: { ...farm.up, trk: 9 }, spd: 100, spx: 28 })).toBe(33);
  farm.spd = 1000;
  expect(train(farm, 1e9)).toBe(false);
  // At the top the progress stops at a full bar instead of growing on.
  expect(farm.spx).toBe(speedLevelCost(1000));
});

test('the combo counts the pads, and every kind ever found', () => {
  const four = [pet('cow', 0, 5), pet('fox', 0, 5), pet('frog', 0, 5), pet('bull', 0, 1)];
  const farm = farmOf({ pets: [...four, pet('orc', 0, 9)], pads: [0, 1, 2, 3] });
  // Four of one rarity, three of level 5, four kinds and five found. The orc has no pad, so it
  // counts only among the found.
  expect(comboBonus(farm).factor).toBeCloseTo(1 + 0.3 + 0.1 + 0.12 + 0.1);
});

test.each([
  ['a new child', {}, 'Добудь яйцо на Тропе стражей! Впереди ❄️ Зима: скорость ⚡0 из 5'],
  ['an egg in the bag', { bag: [{ w: 0, t: 0 }], spd: 5 }, 'Положи яйцо в инкубатор! Впереди 🧱 Лего-город'],
  ['a ripe egg', { bag: [{ w: 0, t: 0 }], eggs: [{ w: 0, t: 0, at: NOW }] }, 'вылупи питомца!'],
  ['all pads taken', { pets: [pet('cow'), pet('fox')], pads: [0, 1], b: 150 }, 'новую дорожку!'],
  ['the fastest', { spd: 1000 }, 'Впереди все питомцы: 📖 1 из 53'],
])('%s sees the next goal', (_, fields, goal) => {
  // Looks for a part of the text only, as a goal may say more around it.
  expect(nextGoal(farmOf(fields), NOW)).toContain(goal);
});

/*
 * Checks the rules of the egg trail: how z maps to stretches, the order of the plots, the blocks
 * that are laid, the guards, and the hours of the race gate. The guard tests run no scene. They
 * wake a guard, then move hero and guard in fixed steps of 1/20 second, until moveGuard reports a
 * catch or the hero gets away. Changes to guard speed, egg weight or nest positions can therefore
 * tip these results.
 */
import { expect, test } from 'vitest';
import { EXCLUSIVE_EGGS, NESTS, TRAIL_PLOTS } from '../../../common/trail';
import { solid } from '../../core/blocks';
import { eggMulAt } from '../../farm/economy';
import { EGG_WORLDS } from '../../farm/egg_worlds';
import { plotLayout } from '../../farm/layout';
import { EXCLUSIVE_PETS } from '../../farm/pets';
import { genGuardianTrail } from './ground';
import { eggGuardSp, moveGuard, sleepingGuard, wakeGuard } from './guard_rules';
import { kartPortalState } from './kart_event';
import { EGG_ZB, eggStretchAt, NEST_SPOTS, type NestSpot } from './map';

const STEP = 1 / 20;
const WITH_AN_EGG = 0.85;

test('every z belongs to the village or to a stretch', () => {
  // Stretches are 140 long and start at z 24, so 164 opens stretch 1 and 24 + 12 * 140 = 1704
  // opens stretch 12. Anything beyond stays in 12, and the village is -1.
  expect([23.9, 24, 163.9, 164, 1704, 5000].map(eggStretchAt)).toEqual([-1, 0, 0, 1, 12, 12]);
});

test('whoever comes first lives nearest to the eggs', () => {
  // Straight distance from a plot's spawn to the middle of the trail's entrance.
  const way = (slot: number) => {
    const [x, z] = plotLayout(slot).spawn;
    return Math.hypot(x, EGG_ZB[0]! - z);
  };
  expect(TRAIL_PLOTS).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9].sort((a, b) => way(a) - way(b)));
});

test('the trail is laid, also where coordinates are negative', () => {
  genGuardianTrail();
  for (const [x, y, z, kind] of [
    [-100, 0, -95, 'grass'],
    [-100, 3, -95, 'plank2'],
    [0, 0, 23, 'c0'],
    [0, 0, 24, 'snow'],
    [0, 1, 24, undefined],
    [-1, 0, 304, 'c3'],
    [-1, 0, 305, 'c1'],
    [-12, 0, 1005, 'c2'],
    [0, 0, 1844, 'plank2'],
    [-5, 1, 257, 'baseB'],
    [-90, 0, -44, 'plank2'],
    [-90, 1, -44, undefined],
  ] as const)
    expect(solid.kindAt(x, y, z), `${x} ${y} ${z}`).toBe(kind);
  expect([NEST_SPOTS.length, EXCLUSIVE_PETS.length]).toEqual([NESTS, EXCLUSIVE_EGGS]);
  expect(NEST_SPOTS.slice(0, 4).map(({ x, z }) => [x, z])).toEqual([
    [5, 117],
    [3, 120],
    [5, 123],
    [-5, 257],
  ]);
});

/** Seconds until the guard of a stretch catches a hero who stands so far away, or runs. */
function chase(w: number, distance: number, pace = 0): number {
  const guard = sleepingGuard(w);
  // The hero stands on the village side of the guard, so running lowers z and widens the gap.
  const hero = { x: guard.x, y: 0.5, z: guard.z - distance };
  wakeGuard(guard);
  for (let time = STEP; time < 60; time += STEP) {
    hero.z -= pace * STEP;
    if (moveGuard(guard, hero, 0, STEP)) return time;
  }
  // A hero still free after 60 seconds counts as never caught.
  return Number.POSITIVE_INFINITY;
}

test('a guard wakes, runs after its egg and catches whoever is slower', () => {
  expect(chase(0, 0)).toBeCloseTo(2.5, 0);
  expect(chase(5, 0)).toBeCloseTo(1, 0);
  expect(chase(0, 8, 3), 'a slow hero').toBeLessThan(20);
  expect(chase(0, 8, 7), 'a fast one').toBe(Number.POSITIVE_INFINITY);
  expect(eggGuardSp(12, 0)).toBeGreaterThan(100);
  // At a speed above 100 one step covers more than 5, so a check of the end point alone could pass
  // over the hero.
  for (let distance = 10; distance < 20; distance++)
    expect(chase(12, distance), 'the fastest leaps over nobody').toBeLessThan(2);
});

/** Whether a hero as fast as a world asks brings its egg home, at this usual pace. */
function bringsHome({ w, tier, x, z }: NestSpot, pace: number): boolean {
  const guard = sleepingGuard(w);
  const hero = { x, y: 0.5, z };
  wakeGuard(guard);
  while (hero.z > 23) {
    hero.z -= pace * eggMulAt(EGG_WORLDS[w]!.need) * WITH_AN_EGG * STEP;
    if (moveGuard(guard, hero, tier, STEP)) return false;
  }
  return true;
}

test('whoever has the speed that a world asks for gets away with a small egg, but only by running', () => {
  const small = NEST_SPOTS.filter(({ tier }) => tier === 0);
  // The filter keeps the failing nests, so a failed test prints which ones they are.
  expect(small.filter(nest => !bringsHome(nest, 7.5))).toEqual([]);
  expect(small.filter(nest => bringsHome(nest, 4.8)).length).toBeLessThan(6);
});

test('without its egg it goes home and sleeps', () => {
  const guard = sleepingGuard(1);
  wakeGuard(guard);
  // 80 steps are 4 seconds with an egg of tier 2; the 400 steps below, with null for no egg, are
  // 20 seconds.
  for (let i = 0; i < 80; i++) moveGuard(guard, { x: 0, y: 0.5, z: 30 }, 2, STEP);
  expect(guard.st).toBe('chase');
  for (let i = 0; i < 400; i++) moveGuard(guard, { x: 0, y: 0.5, z: 30 }, null, STEP);
  expect(guard).toMatchObject({ st: 'sleep', ...guard.home });
});

test('the gate to the races opens every half hour', () => {
  // The gate is open for the first 150 seconds of each half hour. At 149.9 the remaining tenth is
  // rounded up to 0:01, and at 150 there are 1800 - 150 = 1650 seconds left, or 27:30.
  expect(kartPortalState(149_900)).toEqual({ isOpen: true, left: '0:01' });
  expect(kartPortalState(150_000)).toEqual({ isOpen: false, left: '27:30' });
});

/*
 * Plays races without a screen, on the real tracks, and checks the rules by the state they leave
 * behind. `race` builds a run with recording or silent surroundings, and its `go` drives that run
 * through raceTick at 60 ticks a second. Many tests first drive for some seconds to get past the
 * start signal, then write straight into the child, a bot or an oil patch to set up a situation,
 * and drive on or call an item function.
 */
import { describe, expect, test } from 'vitest';
import { RACE_KIND_IDS } from '../../../../common/goods/race_cars';
import { seededRandom } from '../../../../common/random';
import { LEVELS, type Level } from '../layout';
import { raceAt, trackNearest } from '../tracks/track';
import { buildRaceTracks } from '../tracks/tracks';
import { botDist, makeBots, raceSeedHash } from './bots';
import { drawbridgeOpen } from './drawbridge';
import { type ItemId, raceItemRoll, raceItemsSetup, raceItemUse, raceMeHit, rocketTarget } from './items';
import { LAPS, RACE_KINDS } from './kinds';
import type { Pedals } from './racer';
import { newRacer, racePlace, raceTick, START_CLOCK } from './run';
import { type RaceRun, raceProg, type Surroundings } from './state';

/**
 * Throttle is counted towards the child, so -1 is full speed ahead.
 */
const GAS: Pedals = { steer: 0, throttle: -1 };

/**
 * One child on a grid of six leaves five bots. The fixed seed serves both the bots and
 * `around.chance`, so a race repeats exactly.
 */
function race(kind: RaceRun['kind'] = 'kart', lv: Level = 1, vmax = RACE_KINDS[kind].v) {
  const T = buildRaceTracks()[RACE_KINDS[kind].set][lv];
  const chance = seededRandom(5);
  const grid = { kind, T, lv, riders: ['me'], slot: 0, host: 'me' };
  const run: RaceRun = {
    ...grid,
    t: START_CLOCK,
    place: 0,
    endAt: 0,
    finIds: new Set(),
    items: raceItemsSetup(T),
    me: newRacer(T, 0, vmax),
    bots: makeBots(grid, vmax, false, chance),
  };
  const said: string[] = [];
  const around: Surroundings = {
    say: text => void said.push(text),
    remark: text => void said.push(text),
    sparks: () => undefined,
    sound: () => undefined,
    chance,
    progressOf: () => null,
  };
  const go = (seconds: number, pedals = GAS) => {
    // A part of a tick counts as a whole one: an eighth of a second is 7.5 ticks and gives 8.
    for (let i = 0; i < seconds * 60; i++) raceTick(run, 1 / 60, pedals, around);
  };
  return { run, around, said, go };
}

/** Where a child looks ahead, it steers to: with keys, so all or nothing, and eight times a second. */
function steerByKeys({ me, T }: RaceRun): number {
  // The point aimed at moves away with speed: 4 metres ahead when standing, 12.25 at 15 metres a
  // second.
  const { p } = raceAt(T, (me.idx / T.N) * T.L + 4 + Math.abs(me.v) * 0.55);
  const turn = Math.sin(Math.atan2(p.x - me.x, p.z - me.z) - me.yaw);
  // The sign is turned round because driveRacer subtracts the steering from the yaw.
  return Math.abs(turn) > 0.12 ? -Math.sign(turn) : 0;
}

describe.each(RACE_KIND_IDS)('%s', kind => {
  test('a child with keys gets round every track and is never held up for more than three seconds', () => {
    for (const lv of LEVELS) {
      const { run, go } = race(kind, lv);
      let still = 0;
      let longest = 0;
      // The limit of 600 seconds makes a child that never finishes fail the lap check instead of
      // hanging the test.
      while (run.place === 0 && run.t < 600) {
        go(1 / 8, { steer: steerByKeys(run), throttle: -1 });
        still = run.t > 1 && run.me.v < 1.2 ? still + 1 / 8 : 0;
        longest = Math.max(longest, still);
      }
      expect(raceProg(run)).toBeGreaterThanOrEqual(LAPS);
      // A stuck child is put back after 3 seconds, and a drawbridge's barrier holds for about 2.6
      // seconds of its cycle; both must fit in here.
      expect(longest).toBeLessThanOrEqual(3.2);
    }
  });

  test('bots are faster on each harder track', () => {
    // The level is not part of the bots' seed, so the three levels draw the same random shares.
    // The means therefore differ by 0.16 to 0.17 and then by 0.09 to 0.10, well above the bounds
    // below.
    const means = LEVELS.map(lv => {
      const { run } = race(kind, lv);
      const pace = run.bots.map(({ V }) => V / run.me.vmax);
      return pace.reduce((sum, share) => sum + share) / pace.length;
    });
    expect(means[1]! - means[0]!).toBeGreaterThan(0.08);
    expect(means[2]! - means[1]!).toBeGreaterThan(0.05);
  });
});

test('the line counts both ways, and only for whoever comes along the road', () => {
  const { run, go } = race();
  // The grid lies behind the line, so the first crossing brings the lap from -1 to 0.
  expect(run.me.lap).toBe(-1);
  go(6);
  expect(run.me.lap).toBe(0);
  const { S, N } = run.T;
  // Put across the park, the child is still where it was on its lap.
  Object.assign(run.me, { x: S[N / 2]!.x, z: S[N / 2]!.z });
  go(0.1);
  expect(raceProg(run)).toBeLessThan(0.1);
  // This must lie within the first fifth of the samples: followTrack takes a lap off only for a
  // step from there into the last fifth.
  const i = 20;
  const back = Math.atan2(-run.T.Tn[i]!.x, -run.T.Tn[i]!.z);
  Object.assign(run.me, { x: S[i]!.x, z: S[i]!.z, idx: i, lap: 0, yaw: back, v: 0 });
  go(5);
  expect(run.me.lap).toBe(-1);
  expect(trackNearest(run.T, run.me.x, run.me.z)).toBe(run.me.idx);
});

test('a slow device drives as far as a fast one', () => {
  const drive = (frame: number) => {
    const { run, around } = race();
    for (let time = 0; time < 9.9; time += frame) raceTick(run, frame, GAS, around);
    return raceProg(run) * run.T.L;
  };
  // Losses at the edge are powers of the time step: one step of 1/20 keeps 0.8³ = 0.512 of the
  // speed, just as three of 1/60 do.
  expect(Math.abs(drive(1 / 20) - drive(1 / 60))).toBeLessThan(2);
});

test('all devices of a race draw the same bots, each as fast as its own vehicle', () => {
  const { run } = race();
  const grid = { ...run, riders: ['anna', 'boris'], host: 'anna' };
  // Math.random can differ between the two calls because it affects only `nextAtk`, which `look`
  // leaves out.
  const [one, other] = [15, 30].map(vmax => makeBots(grid, vmax, false, Math.random));
  expect(one).toHaveLength(4);
  const look = (bots: typeof one) =>
    bots!.map(({ nm, hero, body, d0, lane, ph }) => [nm, hero, body, d0, lane, ph]);
  expect(look(one)).toEqual(look(other));
  expect(other![0]!.V).toBeCloseTo(2 * one![0]!.V);
  expect(raceSeedHash('a')).toBe(0xe40c292c);
  // Before the start signal the clock counts as 0, where both cruise and surge are zero.
  expect(botDist(one![0]!, -2)).toBe(one![0]!.d0);
});

test('the drawbridge opens between the countdown and the start, and stops who comes to it', () => {
  // Times below zero wrap into the cycle of 10: -2.5 becomes 7.5, with the leaves fully apart, and
  // -0.6 becomes 9.4, closed again.
  expect([-3.5, -2.5, -0.6, 0, 6.4, 7.5, 9.4].map(drawbridgeOpen)).toEqual([0, 1, 0, 0, 0, 1, 0]);
  const { run, go, said } = race('kart', 3);
  go(3.5 + 7);
  const { g0 } = run.T.draw!;
  const { S, Tn } = run.T;
  // The barrier stops whoever is within six samples of the gap, so from nine the child has to
  // drive up to it.
  const i = g0 - 9;
  Object.assign(run.me, { x: S[i]!.x, z: S[i]!.z, idx: i, yaw: Math.atan2(Tn[i]!.x, Tn[i]!.z), v: 14 });
  go(1);
  expect(run.me.idx).toBeLessThan(g0);
  // A child that fell in would also be put back before the gap, but with another message; this one
  // comes only from the barrier.
  expect(said.some(text => text.includes('Мост разведён'))).toBe(true);
  go(4);
  expect(run.me.idx).toBeGreaterThan(run.T.draw!.g1);
});

describe('items', () => {
  test('a rocket prefers a bot ahead, but not one that is far away', () => {
    const { run } = race();
    const own = raceProg(run) * run.T.L;
    const aim = (...ways: number[]) => {
      run.bots = run.bots.slice(0, ways.length).map((bot, i) => ({ ...bot, d: own + ways[i]! }));
      return run.bots.indexOf(rocketTarget(run)!);
    };
    // The scores are 100 against 70, 50 against 65, and a tie that the first bot wins.
    expect([aim(100, -10), aim(50, -5), aim(20, 20)]).toEqual([1, 0, 0]);
    run.bots = [];
    expect(rocketTarget(run)).toBeNull();
  });

  test('a shield takes one hit; the next one spins the child', () => {
    const { run, around, go } = race();
    go(5);
    run.me.item = 'shield';
    raceItemUse(run, around);
    raceMeHit(run, around);
    expect([run.me.shield, run.me.spinT]).toEqual([0, 0]);
    const { yaw } = run.me;
    raceMeHit(run, around);
    expect(run.me.spinT).toBeGreaterThan(0);
    // Steering is ignored for the 0.9 seconds of the spin. The tenth left over turns the child by
    // at most about 0.23 radians, within the tolerance of 0.5.
    go(1, { steer: 1, throttle: 0 });
    expect(run.me.yaw).toBeCloseTo(yaw, 0);
  });

  test('oil holds up each bot once, and lets its owner get away', () => {
    const { run, around, go } = race();
    go(6);
    run.me.item = 'oil';
    raceItemUse(run, around);
    // Braking keeps the child near its patch, and 0.9 seconds is still inside the second that
    // spares it.
    go(0.9, { steer: 0, throttle: 1 });
    expect(run.me.spinT).toBeLessThanOrEqual(0);
    const patch = run.items.oil[0]!;
    const bot = run.bots[0]!;
    Object.assign(patch, bot.at.p);
    go(0.2);
    // Twelve ticks over the patch cost one loss, not twelve. `penT` has it in full at once, while
    // `pen` is still catching up.
    expect(bot.penT).toBe(5);
  });

  test('each comes as often as its weight says', () => {
    // The running sums are 30, 50, 60, 75 and 100; a roll of exactly 30 still belongs to the
    // rocket.
    const rolls: ItemId[] = [0, 0.3, 0.31, 0.55, 0.7, 0.99].map(x => raceItemRoll(() => x));
    expect(rolls).toEqual(['rocket', 'rocket', 'oil', 'bolt', 'shield', 'turbo']);
  });
});

test('whoever has told of the finish is ahead, whatever its last position says', () => {
  const { run } = race();
  run.riders = ['me', 'boris', 'clara'];
  run.bots = [];
  const progress = new Map([
    ['boris', -1],
    ['clara', 0.5],
  ]);
  const place = () => racePlace(run, { progressOf: rider => progress.get(rider) ?? null });
  // The child waits just behind the line, so its progress lies between -1 and 0.5 and only clara
  // is ahead.
  expect(place()).toBe(2);
  run.finIds.add('boris');
  expect(place()).toBe(3);
});

import { expect, test } from 'vitest';
import { seededRandom } from '../../../common/random';
import { cbBotDrive } from './bots';
import type { CarKind } from './kinds';
import { beginMatch, tickMatch } from './match';
import { newOnline } from './online/record';
import { cbInterpolate } from './online/snapshots';
import { cbOfflineRoster } from './roster';
import { enterSchool } from './school';
import { type Car, cbNewCar, type Input, type Match, newMatch, placeBall } from './state';

/** A match with one car on an empty pitch, in play: straight before the ball. */
function alone(kind: CarKind = 'buggy'): { match: Match; car: Car } {
  const match = newMatch();
  const car = cbNewCar('c00', 0, true, kind, '#FFFFFF');
  match.cars = [car];
  beginStraight(match);
  return { match, car };
}

function beginStraight(match: Match): void {
  beginMatch(match);
  for (const car of match.cars) car.z = match.ball.z;
  match.ph = 'play';
}

/** Lets a match go on with the car asked for the same all the time; tells the highest speed and height. */
function run(match: Match, seconds: number, ask: Partial<Input>, fps = 60) {
  const most = { speed: 0, height: 0 };
  for (let i = 0; i < Math.round(seconds * fps); i++) {
    tickMatch(match, 1 / fps, ({ inp }) => Object.assign(inp, ask));
    const car = match.cars[0]!;
    most.speed = Math.max(most.speed, Math.hypot(car.vx, car.vz));
    most.height = Math.max(most.height, car.y - 2);
  }
  return most;
}

const told = (match: Match, type: string) => match.news.filter(({ t }) => t === type).length;

test.each([
  ['buggy', { thr: 1 }, 21],
  ['monster', { thr: 1 }, 18.5],
  ['buggy', { thr: 1, boost: true }, 33.6],
  ['buggy', { thr: -1 }, 9.45],
] as const)('a %s with %j reaches %d m/s', (kind, ask, top) => {
  const { match, car } = alone(kind);
  match.ball.y = 15;
  Object.assign(car, { x: 20, z: 70, boost: 100 });
  expect(run(match, 1.1, ask).speed).toBeCloseTo(top, 0);
});

test.each([
  ['buggy', 1.88],
  ['monster', 1.51],
  ['mini', 2.08],
] as const)('a %s jumps %d m high and turns over once', (kind, height) => {
  const { match, car } = alone(kind);
  car.inp.jumpEdge = true;
  expect(run(match, 1, {}).height).toBeCloseTo(height, 0);
  car.inp.jumpEdge = true;
  run(match, 0.1, { thr: 1 });
  car.inp.jumpEdge = true;
  run(match, 0.1, { thr: 1 });
  car.inp.jumpEdge = true;
  run(match, 0.1, { thr: 1 });
  expect([match.flipCount, car.flipDir, car.flipAx]).toEqual([1, 1, 0]);
});

test('a kick flies the same way at every frame rate, also when frames are shorter than a step', () => {
  const landed = [30, 60, 144].map(fps => {
    const { match, car } = alone();
    Object.assign(car, { x: 40, vx: 20 });
    run(match, 2, { thr: 1 }, fps);
    const { x, y, z, last } = match.ball;
    return [x, y, z, last].map(value => value.toFixed(9));
  });
  expect(landed[1]).toEqual(landed[0]);
  expect(landed[2]).toEqual(landed[0]);
  expect(landed[0]![3]).toBe('0.000000000');
});

test('a jump pressed in a frame without a step is made in the next', () => {
  const { match, car } = alone();
  tickMatch(match, 0.004, ({ inp }) => Object.assign(inp, { jumpEdge: true }));
  expect(car.onG).toBe(true);
  run(match, 0.1, {}, 144);
  expect(car.onG).toBe(false);
});

test('the ball stays on the pitch, and inside a car it stays a number', () => {
  const random = seededRandom(4);
  const { match, car } = alone();
  for (let i = 0; i < 200; i++) {
    const speed = () => 160 * random() - 80;
    Object.assign(match.ball, { vx: speed(), vy: speed(), vz: speed() });
    match.ph = 'play';
    run(match, 0.5, { thr: 1, boost: true });
    const { x, y, z } = match.ball;
    expect(Math.abs(x - 48)).toBeLessThan(42.9);
    expect(Math.abs(z - 52)).toBeLessThan(29);
    expect(y).toBeGreaterThan(3.1);
  }
  Object.assign(match.ball, { x: car.x, y: car.y, z: car.z, vx: 0, vy: 0, vz: 0 });
  run(match, 0.5, {});
  expect(Number.isFinite(match.ball.x)).toBe(true);
});

test('cars that meet at the ball share it: no side wins every kickoff', () => {
  const { match } = alone();
  match.cars.push(cbNewCar('c10', 1, false, 'buggy', '#FFFFFF'));
  beginStraight(match);
  run(match, 1, { thr: 1, boost: true });
  expect(match.ball.last).toBe(1);
  expect(match.ball.x).toBeCloseTo(48, 6);
});

test.each<[string, [number, number], number, [string, number, boolean], number?]>([
  ['equal scores lead to overtime, and a goal in that frame counts', [1, 1], 91, ['goal', 2, true]],
  ['unequal scores end the match before a goal in that frame', [1, 0], 91, ['over', 1, false]],
  ['a goal while time is left', [0, 0], 91, ['goal', 1, false], 60],
])('%s', (_, score, x, [ph, blue, ot], clock = 0.01) => {
  const { match } = alone();
  Object.assign(match, { clock, score: [...score] });
  match.ball.x = x - 1;
  run(match, 1 / 60, {});
  expect([match.ph, match.score[0], match.ot]).toEqual([ph, blue, ot]);
  run(match, 2.7, {});
  expect(match.ph).toBe(ph === 'goal' && !ot ? 'count' : 'over');
  expect(told(match, 'end')).toBe(match.ph === 'over' ? 1 : 0);
});

test('a goal counts for the child who made it, not for an own goal', () => {
  for (const [x, goals] of [
    [90, 1],
    [6, 0],
  ] as const) {
    const { match } = alone();
    Object.assign(match.ball, { x, last: 0 });
    run(match, 1 / 60, {});
    expect([match.ph, match.myGoals]).toEqual(['goal', goals]);
  }
});

test.each([1, 2] as const)(
  'bots play football, %d a side: a few goals a match, and no side is better for its place',
  mode => {
    const matches = 30;
    const won = [0, 0];
    let goals = 0;
    for (let seed = 1; seed <= matches; seed++) {
      const random = seededRandom(seed * 7919);
      const match = newMatch();
      match.cfg.mode = mode;
      cbOfflineRoster(match);
      for (const car of match.cars) car.human = false;
      beginMatch(match);
      while (match.ph !== 'over') {
        tickMatch(match, 1 / 30, (car, h) => cbBotDrive(match, car, h, random));
        match.news.length = 0;
      }
      const [blue, orange] = match.score;
      goals += blue + orange;
      if (blue !== orange) won[blue > orange ? 0 : 1]! += 1;
    }
    expect(goals / matches).toBeGreaterThan(2);
    expect(goals / matches).toBeLessThan(6);
    expect(Math.max(...won)).toBeLessThan(0.7 * matches);
  },
);

test('a bot jumps at a ball in the air, not at one that lies on the floor', () => {
  const { match, car } = alone();
  Object.assign(car, { x: 43, human: false });
  for (const [up, jumps] of [
    [0, false],
    [0.5, true],
  ] as const) {
    match.ball.y = 1.5 + 1.7 + up;
    car.inp.jumpEdge = false;
    cbBotDrive(match, car, 1 / 60, () => 0);
    expect(car.inp.jumpEdge).toBe(jumps);
  }
});

test.each([3, 5, 7])('a bot at full speed reaches a ball that lies %d m beside its way', aside => {
  const { match, car } = alone();
  Object.assign(car, { x: match.ball.x - aside, z: match.ball.z, yaw: 0, vz: 18, human: false });
  for (let t = 0; t < 8 && match.ball.last < 0; t += 1 / 60)
    tickMatch(match, 1 / 60, (each, h) => cbBotDrive(match, each, h, () => 0.5));
  expect(match.ball.last).toBe(0);
});

test('a guest lets the ball go on between news, but not for ever', () => {
  const { match } = alone();
  const ball = { x: 80, y: 3.2, z: 52, vx: 30, vy: 0, vz: 0 };
  const net = { ...newOnline(false, 2, 0), tg: { ball, cars: [] } };
  for (let now = 0; now < 5000; now += 20) cbInterpolate(match, net, 0.02, now);
  expect(match.ball.x).toBeGreaterThan(86);
  expect(match.ball.x).toBeLessThan(89);
});

test('the school goes from lesson to lesson, and its time never ends', () => {
  const match = newMatch();
  enterSchool(match);
  run(match, 1200, {});
  expect([match.ph, match.train?.i]).toEqual(['play', 0]);
  const car = match.cars[0]!;
  const jump = () => {
    car.inp.jumpEdge = true;
    run(match, 0.3, {});
  };
  const lessons = [
    () => run(match, 2, { thr: 1 }),
    jump,
    () => {
      run(match, 2, { thr: 0 });
      jump();
      jump();
    },
    () => run(match, 1.5, { boost: true }),
    () => Object.assign(match.ball, { last: 0 }),
    () => {
      placeBall(match, 42);
    },
  ];
  for (const [i, learn] of lessons.entries()) {
    expect(match.train?.i).toBe(i);
    learn();
    run(match, 1, { thr: 0, boost: false });
  }
  expect([match.ph, match.train, told(match, 'graduate')]).toEqual(['over', null, 1]);
});

/*
 * Checks single rules of the arcade, from sums and the stick to the moves of single games, without
 * a canvas. Most game tests take a fresh state from the rules, overwrite the few fields that set
 * up the case, and then call `key`, `click` or `step` directly. `table` supplies predictable sums
 * and collects the closing words, so that scores and messages can be compared exactly.
 */
import { describe, expect, test } from 'vitest';
import { seededRandom } from '../../common/random';
import type { Play } from './game';
import { blocksRules } from './games/blocks';
import { breakoutRules } from './games/breakout';
import { afloat, cellAt } from './games/fleet';
import { memoryRules } from './games/memory';
import { raceRules } from './games/race';
import { seaBattleRules } from './games/seabattle';
import { snakeRules } from './games/snake';
import { spaceRules } from './games/space';
import { stickKey } from './stick';
import { amongOthers, arcQuestion } from './sums';

/** Sums 1 + 1, 2 + 1, 3 + 1 and so on; what a game says at its end goes to `ends`. */
function table() {
  const ends: string[] = [];
  const held = new Set<string>();
  let sums = 0;
  const play: Play = {
    random: seededRandom(5),
    // The text is built first and raises the counter, so `a` already sees the new value: the first
    // sum is "1 + 1" with the answer 2.
    ask: () => ({ q: `${++sums} + 1`, a: sums + 1 }),
    held: code => held.has(code),
    sound() {},
    burst() {},
    finish: (_win, info) => ends.push(info),
  };
  return { play, ends, held };
}

/**
 * Keyed by the very characters that `arcQuestion` writes; its minus is the long sign, not the
 * hyphen of the keyboard.
 */
const SIGNS: Record<string, (a: number, b: number) => number> = {
  '+': (a, b) => a + b,
  '−': (a, b) => a - b,
  '×': (a, b) => a * b,
  ':': (a, b) => a / b,
};

test.each([
  [1, 19, ['+', '−']],
  [2, 19, ['+', '−']],
  [3, 99, ['+', '−', '×']],
  [4, 99, ['+', '−', '×']],
  [5, 800, ['+', '×', ':']],
  [12, 800, ['+', '×', ':']],
])('sums of level %i are right and stay within it', (level, most, signs) => {
  const random = seededRandom(level);
  const seen = new Set<string>();
  for (let i = 0; i < 500; i++) {
    const { q, a } = arcQuestion(level, random);
    const [left, sign, right] = q.split(' ') as [string, string, string];
    seen.add(sign);
    expect(SIGNS[sign]!(Number(left), Number(right))).toBe(a);
    // For subtraction and division the left number is the largest, so all three are held to the
    // limit.
    expect(Math.max(Number(left), Number(right), a)).toBeLessThanOrEqual(most);
    const options = amongOthers(a, 3, random);
    expect(options.filter(option => option === a)).toHaveLength(1);
    expect(new Set(options).size).toBe(4);
    expect(Math.min(...options)).toBeGreaterThanOrEqual(0);
  }
  // Both lists are sorted because the signs turn up in random order; 500 sums leave room for each
  // kind to appear.
  expect([...seen].sort()).toEqual([...signs].sort());
});

test('the stick presses the arrow that the thumb leans to', () => {
  const ways = [
    [0.2, 0.2],
    [0.5, 0.3],
    [-0.5, 0.3],
    [0.1, -0.9],
    [0.2, 0.4],
  ] as const;
  // The first thumb is only about 0.28 from the middle, under the limit of 0.32; after that the
  // longer side decides, so 0.2 across and 0.4 down means down.
  expect(ways.map(([x, y]) => stickKey(x, y))).toEqual([
    null,
    'ArrowRight',
    'ArrowLeft',
    'ArrowUp',
    'ArrowDown',
  ]);
});

describe('the snake', () => {
  const STEP = 0.14;

  test('lets a child look around first, and starts at once with its first turn', () => {
    const { play } = table();
    const snake = snakeRules.fresh(play);
    // Nearly two seconds pass in small steps, and the head must still be where it began.
    for (let time = 0; time < 1.9; time += 0.05) snakeRules.step!(snake, 0.05, play);
    expect(snake.body[0]).toEqual([8, 8]);
    snakeRules.key!(snake, 'ArrowUp', play);
    snakeRules.step!(snake, STEP, play);
    expect(snake.body[0]).toEqual([8, 7]);
  });

  test('does not turn back, and keeps the last allowed turn', () => {
    const { play } = table();
    const snake = snakeRules.fresh(play);
    // The snake is heading right, and turns are measured against its last step, not the last key.
    // Up and down are both allowed, left is refused, so down remains.
    for (const code of ['ArrowUp', 'ArrowDown', 'ArrowLeft']) snakeRules.key!(snake, code, play);
    snakeRules.step!(snake, STEP, play);
    expect(snake.body[0]).toEqual([8, 9]);
  });

  test.each([
    ['the answer', 2, 4, 4],
    ['a wrong number', 9, 0, 3],
  ])('eats %s', (_, value, score, length) => {
    const { play } = table();
    const snake = snakeRules.fresh(play);
    // No waiting time is left, the apple is out of the way, and the tile lies right before the
    // head. The score of 1 lets a fine show: the answer 2 brings it to 4, a wrong 9 takes it to 0.
    Object.assign(snake, { wait: 0, score: 1, apple: [0, 0], tiles: [{ value, at: [9, 8] }] });
    snakeRules.step!(snake, STEP, play);
    expect([snake.score, snake.body.length]).toEqual([score, length]);
  });
});

describe('falling blocks', () => {
  const BAR = [[1], [1], [1], [1]];

  test.each([
    ['makes room at the right wall', 7, 1, 6],
    ['stays upright where one column is not enough', 9, 4, 9],
  ])('a turned bar %s', (_, from, rows, to) => {
    const { play } = table();
    const blocks = blocksRules.fresh(play);
    // Lying down, the bar needs four columns. From 7 it would reach column 10, one too far, so it
    // moves to 6; from 9 it would have to move by three and stays upright.
    blocks.piece = { shape: BAR, color: 1, column: from, row: 3 };
    blocksRules.key!(blocks, 'ArrowUp', play);
    expect([blocks.piece.shape.length, blocks.piece.column]).toEqual([rows, to]);
  });

  test('clear two rows at once', () => {
    const { play } = table();
    const blocks = blocksRules.fresh(play);
    for (const row of [15, 16]) blocks.well[row] = [0, ...Array(9).fill(2)];
    blocks.well[14]![5] = 3;
    blocks.piece = { shape: BAR, color: 1, column: 0, row: 0 };
    blocksRules.key!(blocks, 'Space', play);
    expect(blocks.lines).toBe(2);
    // The bar fills rows 13 to 16 of the first column. Rows 15 and 16 go, so row 14 with its 3 and
    // one cell of the bar sinks to the bottom.
    expect(blocks.well[16]).toEqual([1, 0, 0, 0, 0, 3, 0, 0, 0, 0]);
  });
});

test('a ball beyond the side wall comes back into the field', () => {
  const { play } = table();
  const state = breakoutRules.fresh(play);
  Object.assign(state, { held: false, bricks: state.bricks.slice(0, 1) });
  // The ball is already outside and flying further out. At 7.5 a step it can get past 15 in four
  // steps only if it turns once and then keeps its direction.
  Object.assign(state.ball, { x: -3, y: 200, vx: -150, vy: 1 });
  for (let i = 0; i < 4; i++) breakoutRules.step!(state, 0.05, play);
  expect(state.ball.x).toBeGreaterThan(15);
});

test('a fast ball never falls through the paddle', () => {
  const { play } = table();
  // At this speed one step covers 75, so the starting heights vary by 3 to let the ball meet the
  // paddle at different points of a step.
  for (let y = 240; y < 326; y += 3) {
    const state = breakoutRules.fresh(play);
    Object.assign(state, { held: false });
    Object.assign(state.ball, { x: 240, y, vx: 0, vy: 1500 });
    for (let i = 0; i < 3; i++) breakoutRules.step!(state, 0.05, play);
    expect(state.lives).toBe(3);
  }
});

test('the answer takes the other numbers of its sum along, without a fine', () => {
  const { play } = table();
  const state = spaceRules.fresh(play);
  const rock = (value: number) => ({ x: 240, y: 200, speed: 0, value });
  // The second would be the answer of the next sum.
  Object.assign(state, { rocks: [rock(2), rock(3), rock(9)], shots: [{ x: 240, y: 205 }], nextRock: 9 });
  spaceRules.step!(state, 0.001, play);
  // Three points are for the answer 2 alone. The 3 is gone with the rest, although the new sum "2
  // + 1" asks for it.
  expect(state).toMatchObject({ score: 3, rocks: [], shots: [], sum: { a: 3 } });
});

test('a hit in the sea battle earns another shot, and a cell is shot at once', () => {
  const { play } = table();
  const battle = seaBattleRules.fresh(play);
  // Counts the enemy's shots at the player's own field, which shows whether the turn has passed.
  const answers = () => battle.own.shots.filter(Boolean).length;
  battle.cursor = cellAt(afloat(battle.enemy)[0]!);
  seaBattleRules.key!(battle, 'Space', play);
  expect(answers()).toBe(0);
  battle.cursor = cellAt(battle.enemy.ships.indexOf(false));
  seaBattleRules.key!(battle, 'Space', play);
  // The second press aims at a cell already shot, so it must not bring a second answer.
  seaBattleRules.key!(battle, 'Space', play);
  expect(answers()).toBe(1);
});

test('a wrong pair closes by itself, and until then no third card opens', () => {
  const { play, ends } = table();
  const memory = memoryRules.fresh(play);
  const tap = (i: number) =>
    memoryRules.click!(memory, 80 + 108 * (i % 4), 60 + 78 * Math.floor(i / 4), play);
  const open = () => memory.cards.filter(card => card.open).length;
  const other = memory.cards.findIndex(card => card.pair !== memory.cards[0]!.pair);
  const third = memory.cards.findIndex((_, i) => i !== 0 && i !== other);
  for (const card of [0, other, third]) tap(card);
  expect(open()).toBe(2);
  for (let i = 0; i < 20; i++) memoryRules.step!(memory, 0.05, play);
  expect(open()).toBe(0);
  for (let pair = 0; pair < 8; pair++)
    for (const [i, card] of memory.cards.entries()) if (card.pair === pair) tap(i);
  // Opened cards are counted: two of the wrong pair and sixteen of the right ones make 18, and the
  // refused third tap adds nothing.
  expect(ends).toEqual(['Все пары найдены за 18 ходов']);
});

test('a crash costs one life, not one for each frame', () => {
  const { play, ends } = table();
  const race = raceRules.fresh(play);
  const car = () => ({ lane: 1, y: 300, color: '', hit: false });
  race.cars = [car(), car()];
  // Two cars on the same spot for three frames would take up to six lives if every touch counted.
  for (let i = 0; i < 3; i++) raceRules.step!(race, 0.01, play);
  expect(race.lives).toBe(2);
  // With `safe` at 0 the protection after a crash is over, so this touch takes the last life; 12.3
  // seconds are told as the 12th.
  Object.assign(race, { t: 12.3, lives: 1, safe: 0, cars: [car()] });
  raceRules.step!(race, 0.01, play);
  expect(ends).toEqual(['Машинка разбилась на 12-й секунде']);
});

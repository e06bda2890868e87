/*
 * Moves a snake from cell to cell on a grid, where it eats apples and number tiles. Keys and
 * clicks only set turn; step gathers time in wait and, after PACE seconds, moves the head by one
 * cell, tests for a crash and calls eat. What eat returns decides whether the tail stays, which is
 * how the snake grows. A right number brings a new sum with new tiles, and the game is won at GOAL
 * points.
 */
import { pick } from '../../../common/random';
import { reached } from '../best';
import { type Play, READY, type Rules } from '../game';
import { amongOthers, type Sum } from '../sums';
import { type Cell, isReverse, isSame, next, towards, type Way, wayOf } from '../ways';

export const COLUMNS = 24;
export const ROWS = 16;
export const CELL = 20;
/** Above the field stands the sum. */
export const TOP = 40;
const GOAL = 15;
/** Seconds from cell to cell. */
const PACE = 0.13;

interface Tile {
  value: number;
  at: Cell;
}

export interface Snake {
  /** The head comes first. */
  body: Cell[];
  way: Way;
  /** The way it takes with its next step. */
  turn: Way;
  wait: number;
  score: number;
  sum: Sum;
  apple: Cell;
  tiles: Tile[];
}

const ALL: Cell[] = Array.from({ length: COLUMNS * ROWS }, (_, i) => [i % COLUMNS, Math.floor(i / COLUMNS)]);

/** Neither under the snake nor under a number, which is wider than its cell. */
function freeCell({ body, tiles }: Snake, random: () => number): Cell {
  // Keeps three columns to either side and the rows next to it free: a tile at column 10, row 5
  // blocks columns 7 to 13 in rows 4 to 6.
  const isCovered = ([column, row]: Cell) =>
    tiles.some(({ at }) => Math.abs(at[0] - column) < 4 && Math.abs(at[1] - row) < 2);
  const free = ALL.filter(cell => !isCovered(cell) && !body.some(part => isSame(cell, part)));
  return pick(free, random);
}

function newSum(snake: Snake, { ask, random }: Play): void {
  snake.sum = ask();
  snake.tiles = [];
  // Each tile is added before the next is placed, so freeCell keeps them apart from one another.
  for (const value of amongOthers(snake.sum.a, 2, random))
    snake.tiles.push({ value, at: freeCell(snake, random) });
}

const isOutside = ([column, row]: Cell) => column < 0 || row < 0 || column >= COLUMNS || row >= ROWS;

/**
 * The cell at column 8, row 8 has its middle at 170, 210.
 */
const middle = ([column, row]: Cell) => [(column + 0.5) * CELL, TOP + (row + 0.5) * CELL] as const;

/** It eats apples and the answer of the sum. */
export const snakeRules: Rules<Snake> = {
  fresh(play) {
    const snake: Snake = {
      body: [
        [8, 8],
        [7, 8],
        [6, 8],
      ],
      way: [1, 0],
      turn: [1, 0],
      wait: -READY,
      score: 0,
      sum: { q: '', a: 0 },
      apple: [0, 0],
      tiles: [],
    };
    // The apple is placed once the body is known, and the 0, 0 above only fills the field until
    // then.
    snake.apple = freeCell(snake, play.random);
    newSum(snake, play);
    return snake;
  },
  status: ({ score, sum }) => `Очки: ${score} из ${GOAL} · съешь ответ: ${sum.q} = ?`,
  best: ({ score }, seconds) => reached(score, GOAL, seconds),
  key(snake, code) {
    const way = wayOf(code);
    if (way) turn(snake, way);
  },
  click(snake, x, y) {
    const [headX, headY] = middle(snake.body[0]!);
    turn(snake, towards(x - headX, y - headY));
  },
  step(snake, dt, play) {
    snake.wait += dt;
    if (snake.wait < PACE) return;
    // Left-over time is dropped, so one call never moves the snake by more than one cell.
    snake.wait = 0;
    snake.way = snake.turn;
    const head = next(snake.body[0]!, snake.way);
    // The tail has not moved yet, so its cell counts as an obstacle too.
    if (isOutside(head) || snake.body.some(cell => isSame(cell, head)))
      return play.finish(false, `Змейка врезалась. Очки: ${snake.score}`);
    // The head joins the body before eat runs, so that a new apple or tile cannot land under it.
    snake.body.unshift(head);
    if (!eat(snake, head, play)) snake.body.pop();
    if (snake.score >= GOAL) play.finish(true, 'Змейка сыта!');
  },
};

function turn(snake: Snake, way: Way): void {
  // Wait starts below zero to give the player time; the first turn ends that pause.
  snake.wait = Math.max(0, snake.wait);
  // Compares with the last step taken, not with the turn chosen since. When it runs right, a quick
  // up and left within one step leaves it going up, instead of sending it back into its own neck.
  if (!isReverse(way, snake.way)) snake.turn = way;
}

/** Takes what lies under the head; true when the snake grows from it. */
function eat(snake: Snake, head: Cell, play: Play): boolean {
  const [x, y] = middle(head);
  const ateApple = isSame(head, snake.apple);
  if (ateApple) {
    snake.score += 1;
    snake.apple = freeCell(snake, play.random);
    play.sound('munch');
    play.burst(x, y, '#E0503C', '+1');
  }
  // The tile is looked up even after an apple, because both can lie in one cell.
  const tile = snake.tiles.find(({ at }) => isSame(at, head));
  if (!tile) return ateApple;
  // A wrong number costs up to 2 points and its tile, while the sum and the other tiles stay.
  if (tile.value !== snake.sum.a) {
    snake.score = Math.max(0, snake.score - 2);
    snake.tiles = snake.tiles.filter(other => other !== tile);
    play.sound('bad');
    play.burst(x, y, '#9CA3AF', '−2');
    return ateApple;
  }
  snake.score += 3;
  newSum(snake, play);
  play.sound('good');
  play.burst(x, y, '#FFE14D', '+3');
  return true;
}

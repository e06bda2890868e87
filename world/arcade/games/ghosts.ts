/*
 * Moves the hero and three ghosts from cell to cell of a fixed maze, all in the same beat. Keys
 * and taps only note a wish; the hero's walk takes it up when the beat comes. In each beat the
 * hero walks and eats first, then a finished maze ends the game, then the ghosts move, and last
 * comes the look at who is caught. The exported helpers for cells and pixels serve the rules and
 * the picture alike.
 */
import { pick } from '../../../common/random';
import { reached } from '../best';
import { hearts, type Play, READY, type Rules } from '../game';
import { type Cell, isReverse, isSame, next, towards, WAYS, type Way, wayOf } from '../ways';

/** Walls, crystals and the hero's start. */
const MAZE = [
  '███████████████████',
  '█········█········█',
  '█·██·███·█·███·██·█',
  '█·················█',
  '█·██·█·█████·█·██·█',
  '█····█···█···█····█',
  '████·███○█○███·████',
  '█·······○○○·······█',
  '█·██·█·█████·█·██·█',
  '█····█···█···█····█',
  '█·██·███·█·███·██·█',
  '█········H········█',
  '███████████████████',
];
/**
 * Must be the cell of the H in the maze. The letter itself places nobody; it only leaves its cell
 * without a crystal.
 */
const START: Cell = [9, 11];
/** Seconds from cell to cell, for all. */
const PACE = 0.16;
/** Seconds in which a caught hero is safe. */
const SAFE = 2;
/** How often a ghost takes the way to the hero. */
const HUNT = 0.55;

export const CELL = 24;
export const LEFT = 12;
export const TOP = 30;

interface Ghost {
  at: Cell;
  way: Way;
  color: string;
}

export interface Ghosts {
  /** By `cellName`. */
  crystals: Set<string>;
  hero: Cell;
  /** The way that the child wants, taken as soon as it is open. */
  wish: Way | null;
  /**
   * Null while the hero has not set out, at the start and after being caught.
   */
  way: Way | null;
  /**
   * Seconds gathered towards the next beat; below zero at the start, which gives the time to look
   * around.
   */
  wait: number;
  lives: number;
  /**
   * Counts down in every step and runs on below zero; the hero can be caught once it is 0 or less.
   */
  safe: number;
  ghosts: Ghost[];
}

export const cellName = ([column, row]: Cell): string => `${column},${row}`;

export const CELLS: Cell[] = MAZE.flatMap((line, row) => [...line].map((_, column): Cell => [column, row]));

/**
 * Whatever lies outside the maze counts as wall, so nobody can leave it.
 */
export const isWall = ([column, row]: Cell): boolean => (MAZE[row]?.[column] ?? '█') === '█';

const CRYSTALS = CELLS.filter(([column, row]) => MAZE[row]![column] === '·').map(cellName);

const isOpen = (from: Cell, way: Way | null): way is Way => way !== null && !isWall(next(from, way));

/**
 * The hero's start [9, 11] has its middle at 12 + 9.5 * 24 = 240 and 30 + 11.5 * 24 = 306.
 */
export const middle = ([column, row]: Cell): readonly [x: number, y: number] => [
  LEFT + (column + 0.5) * CELL,
  TOP + (row + 0.5) * CELL,
];

/** All crystals of the maze, with three ghosts behind the hero. */
export const ghostsRules: Rules<Ghosts> = {
  fresh: () => ({
    crystals: new Set(CRYSTALS),
    hero: START,
    wish: null,
    way: null,
    wait: -READY,
    lives: 3,
    safe: 0,
    ghosts: [
      { at: [9, 7], way: [1, 0], color: '#E0503C' },
      { at: [10, 7], way: [-1, 0], color: '#7FD0FF' },
      { at: [8, 7], way: [0, -1], color: '#F25C9A' },
    ],
  }),
  status: ({ crystals, lives }) => `Кристаллов осталось: ${crystals.size} · ${hearts(lives)}`,
  best: ({ crystals }, seconds) => reached(CRYSTALS.length - crystals.size, CRYSTALS.length, seconds),
  key(state, code) {
    const way = wayOf(code);
    if (way) turn(state, way);
  },
  click(state, x, y) {
    const [heroX, heroY] = middle(state.hero);
    // A tap counts by where it lies from the hero, not as a goal to walk to.
    turn(state, towards(x - heroX, y - heroY));
  },
  step(state, dt, play) {
    state.safe -= dt;
    state.wait += dt;
    if (state.wait < PACE) return;
    state.wait = 0;
    walk(state, play);
    // Looked at before the ghosts move, so the last crystal wins even if a ghost would reach the
    // hero in this beat.
    if (state.crystals.size === 0) return play.finish(true, 'Все кристаллы собраны!');
    for (const ghost of state.ghosts) haunt(ghost, state.hero, play.random);
    if (state.safe <= 0 && state.ghosts.some(({ at }) => isSame(at, state.hero))) getCaught(state, play);
  },
};

function turn(state: Ghosts, way: Way): void {
  state.wish = way;
  // Ends the pause at the start, where `wait` is negative. Later it changes nothing, so quick
  // presses do not speed up the hero.
  state.wait = Math.max(0, state.wait);
}

function walk(state: Ghosts, play: Play): void {
  // A wish into a wall is kept while the hero goes on his old way, so the child may press before
  // the corner comes.
  if (isOpen(state.hero, state.wish)) state.way = state.wish;
  if (!isOpen(state.hero, state.way)) return;
  state.hero = next(state.hero, state.way);
  // `delete` tells whether a crystal was there, so an empty cell makes no sound.
  if (state.crystals.delete(cellName(state.hero))) play.sound('click');
}

function haunt(ghost: Ghost, hero: Cell, random: () => number): void {
  // A ghost does not turn back while another way is open; otherwise it could tremble between two
  // cells.
  const open = WAYS.filter(way => !isReverse(way, ghost.way) && isOpen(ghost.at, way));
  const isHunting = random() < HUNT;
  // A dead end: the way back needs no look at the walls, since the ghost came from there.
  if (open.length === 0) ghost.way = [-ghost.way[0], -ghost.way[1]];
  else ghost.way = isHunting ? nearest(ghost.at, open, hero) : pick(open, random);
  ghost.at = next(ghost.at, ghost.way);
}

/**
 * Measures in a straight line, through walls, so a hunting ghost may take a detour. Of equally
 * near ways the earlier one in the list stays.
 */
function nearest(from: Cell, ways: Way[], hero: Cell): Way {
  const distance = (way: Way) => {
    const [column, row] = next(from, way);
    return Math.hypot(column - hero[0], row - hero[1]);
  };
  return ways.reduce((best, way) => (distance(way) < distance(best) ? way : best));
}

function getCaught(state: Ghosts, play: Play): void {
  // Comes before the hero is moved, so the sparks fly where he was caught.
  play.burst(...middle(state.hero), '#FFE14D');
  play.sound('bad');
  state.lives -= 1;
  state.safe = SAFE;
  // The ghosts stay where they are, which is why the hero needs the safe seconds. His wish stays
  // too: if that way is open from the start, he sets out again by himself.
  state.hero = START;
  state.way = null;
  if (state.lives === 0) play.finish(false, 'Привидения поймали героя');
}

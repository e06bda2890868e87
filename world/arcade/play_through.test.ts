/*
 * Plays the games in `GAMES` without a screen, to check that they come to an end and that a player
 * who knows the rules can win. `play` gives the rules a table and a fresh state, then lets the
 * player act and time step on by turns until the game calls `finish` or time runs out. `trial`
 * runs the skilled player and the random `anyhow` with the same seed, and the tests at the end
 * count the wins at two frame rates.
 */
import { describe, expect, test } from 'vitest';
import { seededRandom } from '../../common/random';
import type { Play, Rules } from './game';
import { blocksRules } from './games/blocks';
import { breakoutRules } from './games/breakout';
import { flappyRules } from './games/flappy';
import { afloat, cellAt } from './games/fleet';
import { cellName, ghostsRules, isWall } from './games/ghosts';
import { memoryRules } from './games/memory';
import { raceRules } from './games/race';
import { ENEMY, seaBattleRules } from './games/seabattle';
import { snakeRules } from './games/snake';
import { spaceRules } from './games/space';
import { tirRules } from './games/tir';
import { arcQuestion } from './sums';
import { type Cell, isSame, next, WAYS } from './ways';

interface Hands {
  press(code: string): void;
  tap(x: number, y: number): void;
  /** Lets go of all other keys. */
  hold(...codes: string[]): void;
  random(): number;
}
type Player<State> = (state: State, hands: Hands) => void;

/** How often a player looks at the game and acts. */
const REACTION = 0.1;
/**
 * Seconds of game time, not of the clock; a run that gets this far gives null, which fails the
 * test.
 */
const TOO_LONG = 1200;

/** Plays one game to its end and tells whether it was won, or null if it had none. */
function play<State>(rules: Rules<State>, player: Player<State>, frames: number, seed: number) {
  const random = seededRandom(seed * 7919);
  let won: boolean | null = null;
  const held = new Set<string>();
  const table: Play = {
    random,
    // Seeds 1 to 11 get sums of level 2 to 12 and seed 12 gets level 1, so the twelve runs meet
    // every level once.
    ask: () => arcQuestion(1 + (seed % 12), random),
    held: code => held.has(code),
    sound() {},
    burst() {},
    finish(win) {
      won ??= win;
    },
  };
  const state = rules.fresh(table);
  const hands: Hands = {
    // Once `won` is true or false, `??` stops here, so keys still pressed in the same turn no
    // longer reach the game.
    press: code => won ?? rules.key?.(state, code, table),
    tap: (x, y) => won ?? rules.click?.(state, x, y, table),
    hold(...codes) {
      held.clear();
      for (const code of codes) held.add(code);
    },
    random,
  };
  let wait = 0;
  for (let time = 0; time < TOO_LONG && won === null; time += 1 / frames) {
    wait -= 1 / frames;
    if (wait <= 0) {
      // Adding keeps the remainder, so that players act about ten times a second at both rates: at
      // 144 frames that is after 14 or 15 of them.
      wait += REACTION;
      player(state, hands);
    }
    if (won === null) rules.step?.(state, 1 / frames, table);
  }
  return won;
}

/**
 * In the order of `WAYS`, since `arrowTo` pairs the two by index.
 */
const ARROWS = ['ArrowRight', 'ArrowLeft', 'ArrowDown', 'ArrowUp'];
const KEYS = [...ARROWS, 'Space', 'Enter', 'KeyR'];

const anyhow: Player<unknown> = (_state, { press, tap, hold, random }) => {
  press(KEYS[Math.floor(random() * KEYS.length)]!);
  if (random() < 0.3) tap(random() * 480, random() * 360);
  hold(...KEYS.filter(() => random() < 0.3));
};

/** The arrow towards the nearest goal, around what is not free. */
function arrowTo(from: Cell, isGoal: (cell: Cell) => boolean, isFree: (cell: Cell) => boolean) {
  const seen = new Set([cellName(from)]);
  let front = WAYS.map((way, i) => ({ cell: next(from, way), arrow: ARROWS[i]! }));
  while (front.length) {
    const open = front.filter(({ cell }) => {
      const isNew = isFree(cell) && !seen.has(cellName(cell));
      seen.add(cellName(cell));
      return isNew;
    });
    const found = open.find(({ cell }) => isGoal(cell));
    if (found) return found.arrow;
    front = open.flatMap(({ cell, arrow }) => WAYS.map(way => ({ cell: next(cell, way), arrow })));
  }
  return 'none';
}

/**
 * Within `slack` no key is held, which keeps the player from swaying: with a slack of 12, a
 * distance of 5 gives nothing and −20 gives the left arrow.
 */
const steer = (by: number, slack: number): string[] =>
  Math.abs(by) < slack ? [] : [by > 0 ? 'ArrowRight' : 'ArrowLeft'];

const trial =
  <State>(rules: Rules<State>, player: Player<State>) =>
  (frames: number, seed: number) => ({
    fair: play(rules, player, frames, seed),
    anyhow: play(rules, anyhow, frames, seed),
  });

/** A player who knows the rules, and of 12 games the fewest that it must win. */
const GAMES = {
  seabattle: [
    trial(seaBattleRules, ({ enemy }, { tap, random }) => {
      const left = enemy.shots.flatMap((shot, i) => (shot ? [] : [i]));
      const isBesideHit = (i: number) =>
        afloat(enemy).length > 0 &&
        enemy.ships.some((ship, j) => {
          const [a, b] = [cellAt(i), cellAt(j)];
          return ship && enemy.shots[j] && Math.abs(a[0] - b[0]) + Math.abs(a[1] - b[1]) === 1;
        });
      // Cells beside a hit come first, then any cell not yet shot at.
      const target = left.find(isBesideHit) ?? left[Math.floor(random() * left.length)]!;
      const [column, row] = cellAt(target);
      tap(ENEMY.x + ENEMY.cell * (column + 0.5), ENEMY.y + ENEMY.cell * (row + 0.5));
    }),
    3,
  ],
  snake: [
    trial(snakeRules, ({ body, tiles, sum, apple }, { press }) => {
      const isTile = (cell: Cell, right: boolean) =>
        tiles.some(({ at, value }) => isSame(at, cell) && (value === sum.a) === right);
      const isFree = (cell: Cell) =>
        cell[0] >= 0 &&
        cell[1] >= 0 &&
        cell[0] < 24 &&
        cell[1] < 16 &&
        !isTile(cell, false) &&
        !body.some(part => isSame(part, cell));
      press(arrowTo(body[0]!, cell => isSame(cell, apple) || isTile(cell, true), isFree));
    }),
    8,
  ],
  blocks: [
    trial(blocksRules, (state, { press }) => {
      // Trial moves go to this silent table, so they can't finish the real game or use up its
      // random numbers.
      const dumb = { random: () => 0, sound() {}, burst() {}, finish() {} } as unknown as Play;
      let best = { cost: Number.POSITIVE_INFINITY, keys: [] as string[] };
      for (let turns = 0; turns < 4; turns++) {
        for (let shift = -6; shift <= 6; shift++) {
          const arrow = shift < 0 ? 'ArrowLeft' : 'ArrowRight';
          const keys = [
            ...Array(turns).fill('ArrowUp'),
            ...Array(Math.abs(shift)).fill(arrow),
            'Space',
          ] as string[];
          // Keys change the state, so each of the 52 landings is tried on its own copy.
          const trying = structuredClone(state);
          for (const key of keys) blocksRules.key!(trying, key, dumb);
          let cost = -20 * trying.lines;
          for (let column = 0; column < 10; column++) {
            const cells = trying.well.map(line => line[column]!);
            const top = cells.findIndex(Boolean);
            // High columns and holes cost: a top in row 13 of 17 costs 16 / 4 = 4, and a single
            // hole under it 25 more, which outweighs a cleared line.
            if (top >= 0) cost += (17 - top) ** 2 / 4 + 25 * cells.slice(top).filter(cell => !cell).length;
          }
          if (cost < best.cost) best = { cost, keys };
        }
      }
      for (const key of best.keys) press(key);
    }),
    7,
  ],
  breakout: [
    trial(breakoutRules, ({ ball, paddle, held, bricks }, { hold, press }) => {
      if (held) press('Space');
      // Meets the ball off centre to send it towards the first brick: with the ball at 240 and the
      // brick at 120 the aim is −10, so the paddle makes for 250.
      const aim = (bricks[0]!.x - ball.x) / 12;
      hold(...steer(ball.x - paddle - aim, 12));
    }),
    8,
  ],
  space: [
    trial(spaceRules, ({ ship, rocks, sum }, { hold }) => {
      const targets = rocks.filter(({ value }) => value === null || value === sum.a);
      const [lowest] = targets.sort((a, b) => b.y - a.y);
      const by = lowest ? lowest.x - ship : 0;
      // A wrong number near the ship's column and below the target would take the shot, so the
      // player holds fire.
      const isWrong = rocks.some(
        rock => !targets.includes(rock) && Math.abs(rock.x - ship) < 24 && rock.y > (lowest?.y ?? 0),
      );
      hold(...steer(by, 15), ...(lowest && Math.abs(by) < 18 && !isWrong ? ['Space'] : []));
    }),
    8,
  ],
  ghosts: [
    trial(ghostsRules, ({ hero, crystals, ghosts }, { press }) => {
      const isNear = ([column, row]: Cell) =>
        ghosts.some(({ at }) => Math.abs(at[0] - column) + Math.abs(at[1] - row) < 4);
      const isCrystal = (cell: Cell) => crystals.has(cellName(cell));
      const safe = arrowTo(hero, isCrystal, cell => !isWall(cell) && !isNear(cell));
      // With no crystal in reach away from the ghosts, it runs for the nearest cell that is not
      // near one, even past them.
      press(
        safe === 'none'
          ? arrowTo(
              hero,
              cell => !isNear(cell),
              cell => !isWall(cell),
            )
          : safe,
      );
    }),
    1,
  ],
  race: [
    trial(raceRules, ({ lane, cars }, { press }) => {
      const room = (there: number) =>
        Math.min(...cars.filter(car => car.lane === there && car.y < 345).map(car => 345 - car.y), 999);
      // The present lane stands first and only more room beats it, so equal lanes cause no
      // swerving.
      const best = [lane, lane - 1, lane + 1]
        .filter(there => there >= 0 && there <= 2)
        .reduce((a, b) => (room(b) > room(a) ? b : a));
      if (best !== lane) press(best < lane ? 'ArrowLeft' : 'ArrowRight');
    }),
    11,
  ],
  flappy: [
    trial(flappyRules, ({ y, pipes, speed, flies }, { press }) => {
      const gap = pipes.find(({ x }) => x > 52)?.gap ?? 160;
      if (!flies || (y > gap + 12 && speed > -50)) press('Space');
    }),
    8,
  ],
  memory: [trial(memoryRules, anyhow), 12],
  tir: [
    trial(tirRules, ({ balloons, sum }, { tap }) => {
      const answer = balloons.find(({ value, y }) => value === sum.a && y < 340);
      if (answer) tap(answer.x, answer.y);
    }),
    12,
  ],
} as const;

describe.each(Object.entries(GAMES))('%s', (_, [trialOf, fewest]) => {
  test.each([20, 144])('ends, and can be won, at %i frames a second', frames => {
    const ends = Array.from({ length: 12 }, (_, seed) => trialOf(frames, seed + 1));
    const wins = ends.filter(({ fair }) => fair).length;
    expect(ends.flatMap(({ fair, anyhow }) => [fair, anyhow])).not.toContain(null);
    expect(wins).toBeGreaterThanOrEqual(fewest);
  });
});

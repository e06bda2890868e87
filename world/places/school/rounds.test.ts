/*
 * Plays whole rounds without a page: a TryChild moves, then SCHOOL_RULES.tick moves the rest, 20
 * steps to a second. One seeded chance serves both the child and the rules, so a round can be
 * repeated by its seed. The map is built once and shared by the rounds, which is why playRound
 * sets both doors anew before it starts.
 */
import { beforeAll, expect, test } from 'vitest';
import { seededRandom } from '../../../common/random';
import { TryChild } from '../../../tests/school_child';
import { solid } from '../../core/blocks';
import { wallAt } from './grid';
import { genSchool } from './ground';
import { SCHOOL, type SchoolLayout } from './layout';
import { schoolLevel } from './levels';
import { unlock } from './reward';
import { SCHOOL_RULES } from './rules';
import type { Walker } from './state';

beforeAll(() => {
  genSchool();
  // The rules count levels above unlockedLevel as locked, and the tests play up to level 5.
  unlock(5);
});

function setDoor(cells: SchoolLayout['exitCells'], isOpen: boolean): void {
  for (const [x, y, z] of cells) isOpen ? solid.deleteAt(x, y, z) : solid.setAt(x, y, z, 'metal');
}

const STEP = 1 / 20;

/** Plays a whole round on the real map, and holds the pursuers to their ways at every step. */
function playRound(lvl: number, isCareful: boolean, seed: number) {
  const chance = seededRandom(seed);
  const child = new TryChild('anna', isCareful, chance);
  const players = [child.player];
  setDoor(SCHOOL.exitCells, false);
  // A level with a yard leaves this door open in the shared map, so the next round has to close it
  // again.
  setDoor(SCHOOL.entryCells, schoolLevel({ lvl }).yard === true);
  let state = SCHOOL_RULES.apply(
    { ...SCHOOL_RULES.fresh(), lvl },
    { a: 'start' },
    child.player,
    players,
    chance,
  );
  // Keyed by the walker object itself, so a walker that is replaced by a new object starts a new
  // count.
  const rest = new Map<Walker, { x: number; z: number; t: number }>();
  let longestRest = 0;
  let inWalls = 0;
  while (state.phase !== 'over') {
    if (state.phase === 'play') child.live(state, STEP);
    state = SCHOOL_RULES.tick(state, STEP, players, chance);
    for (const walker of [state.dir, ...state.guards]) {
      const { x, z } = walker;
      if (wallAt(x, z)) inWalls++;
      const last = rest.get(walker);
      // At first sight last is undefined, which differs from x, so last.z is not read and the
      // count starts at 0.
      if (last?.x !== x || last.z !== z) rest.set(walker, { x, z, t: 0 });
      else last.t += STEP;
      longestRest = Math.max(longestRest, last?.t ?? 0);
    }
  }
  // Stuck means over 30 seconds on exactly the same spot, some 600 steps.
  return { won: state.won, caught: state.caught, inWalls, isStuck: longestRest > 30 };
}

test.each([1, 2, 3, 4, 5])('level %i: a careful child escapes, and nobody goes through walls', lvl => {
  expect(playRound(lvl, true, 10 * lvl)).toMatchObject({ won: true, inWalls: 0, isStuck: false });
});

test('a careless child is caught', () => {
  for (const lvl of [1, 3]) {
    const { caught, ...round } = playRound(lvl, false, lvl);
    expect(caught).toBeGreaterThan(0);
    expect(round).toMatchObject({ inWalls: 0, isStuck: false });
  }
});

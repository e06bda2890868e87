/*
 * Plays whole matches between bots in steps of a twentieth of a second and checks that crystal
 * games seldom end without a goal. The 'end' event sets the phase to 'over', which is what stops
 * the loop.
 */
import { expect, test } from 'vitest';
import { seededRandom } from '../../../common/random';
import { directMatch, ltSoloRoster, runDown, startMatch } from './rules';
import { type LtEvent, type Match, type Mode, newMatch } from './state';

function botMatch(seed: number, mode: Mode): { m: Match; events: LtEvent[] } {
  const events: LtEvent[] = [];
  const m = newMatch(event => {
    events.push(event);
    if (event[0] === 'end') m.ph = 'over';
  }, seededRandom(seed));
  // The child's row becomes a bot as well, because directMatch moves only fighters with ai set.
  startMatch(
    m,
    ltSoloRoster('').map(row => ({ ...row, human: 0 })),
    mode,
  );
  while (m.ph !== 'over') {
    runDown(m, 1 / 20);
    directMatch(m, 1 / 20);
  }
  return { m, events };
}

test('sim', () => {
  let none = 0,
    goals = 0,
    hits = 0;
  const sc = [0, 0];
  for (let s = 1; s <= 200; s++) {
    const { m, events } = botMatch(s * 7919, 'crystal');
    const g = events.filter(([t]) => t === 'goal').length;
    goals += g;
    if (!g) none++;
    hits += events.filter(([t]) => t === 'h').length;
    sc[0] += m.score[0];
    sc[1] += m.score[1];
  }
  let t = 0;
  for (let s = 1; s <= 50; s++) {
    const { m } = botMatch(s * 31, 'team');
    t += m.score[0] + m.score[1];
  }
  console.log({ none, goals: goals / 200, hits: hits / 200, sc, team: t / 50 });
  // Of 200 matches 20 may stay without a goal, one in ten.
  expect(none).toBeLessThanOrEqual(20);
});

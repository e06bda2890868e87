// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { html } from '../../../common/html';
import { seededRandom } from '../../../common/random';
import { LASER_COVER, ltBlocked, ltClamp } from './layout';
import { directMatch, ltOnlineRoster, ltSoloRoster, runDown, startMatch } from './rules';
import { showPanel } from './screen';
import { ltAutoAim, ltFire, ltHit } from './shots';
import { type LtEvent, type Match, type Mode, newMatch } from './state';

function begin(mode: Mode, seed = 1): { m: Match; events: LtEvent[] } {
  const events: LtEvent[] = [];
  const m = newMatch(event => void events.push(event), seededRandom(seed));
  startMatch(
    m,
    ltSoloRoster('').map(row => ({ ...row, human: 0 })),
    mode,
  );
  return { m, events };
}

/** Two opponents, who stand face to face in the open; the others are switched off. */
function duel(mode: Mode = 'team') {
  const { m, events } = begin(mode);
  m.ph = 'play';
  const [by, who] = [m.fs[0]!, m.fs[4]!];
  for (const each of m.fs) {
    each.stun = 3;
    each.ai = false;
  }
  Object.assign(by, { stun: 0, pos: { x: 40, y: 1.5, z: 48 }, yaw: Math.PI / 2 });
  Object.assign(who, { stun: 0, pos: { x: 56, y: 1.5, z: 48 } });
  return { m, events, by, who };
}

test('boxes keep bodies out and end the sight', () => {
  expect(LASER_COVER).toHaveLength(16);
  const inside = { x: 48, z: 55 };
  ltClamp(inside);
  expect(inside).toEqual({ x: 48, z: 57.1 });
  const outside = { x: 0, z: 99 };
  ltClamp(outside, true);
  expect(outside).toEqual({ x: 23, z: 64 });
  expect(ltBlocked({ x: 48, z: 52 }, { x: 48, z: 58 })).toBe(true);
  expect(ltBlocked({ x: 40, z: 48 }, { x: 56, z: 48 })).toBe(false);
});

test.each([
  ['at 38 m', { pos: { x: 78, y: 1.5, z: 48 } }, {}, true],
  ['farther away', { pos: { x: 78.1, y: 1.5, z: 48 } }, {}, false],
  ['switched off', { stun: 1 }, {}, false],
  ['invisible and far', { inv: 1 }, {}, false],
  ['invisible and near', { inv: 1, pos: { x: 46, y: 1.5, z: 48 } }, {}, true],
  ['after many turns', {}, { yaw: Math.PI / 2 + 20 * Math.PI }, true],
  ['aside of a rifle', {}, { yaw: Math.PI / 2 + 0.6 }, false],
  ['aside of a pistol', {}, { yaw: Math.PI / 2 + 0.6, wt: 'pistol' }, true],
])('the gun finds an opponent %s: %o', (_, target, shooter, isFound) => {
  const { m, by, who } = duel();
  // Nothing stands in the way of the farthest ones.
  for (const each of [by, who]) each.pos.z = 48;
  Object.assign(who, target);
  Object.assign(by, shooter);
  if (who.pos.x > 70) by.pos.z = who.pos.z = 31;
  expect(ltAutoAim(m, by)).toBe(isFound ? who : null);
});

test('a hit scores, switches off and frees the crystal; a shield takes it all', () => {
  const { m, by, who, events } = duel('crystal');
  m.cr!.holder = who;
  who.shield = 1;
  ltHit(m, by, who);
  expect(m.cr!.holder).toBe(who);
  expect(who).toMatchObject({ shield: 0, stun: 0 });
  ltFire(m, by);
  expect(by).toMatchObject({ cd: 0.3, hits: 1 });
  expect(who.stun).toBe(3);
  expect(m.cr).toMatchObject({ holder: null, by: who, x: 56, free: 1.5 });
  expect(m.score).toEqual([0, 0]);
  expect(events.map(([type]) => type)).toEqual(['sh', 'b', 'h']);
  ltFire(m, by);
  expect(events).toHaveLength(3);
});

test('children take the teams in turn, and bots the free places', () => {
  const roster = ltOnlineRoster(['x', 'y', 'z'].map(id => ({ id, name: id })));
  const team = (wanted: 0 | 1) =>
    roster.filter(row => row.team === wanted).map(({ id, name }) => `${id} ${name}`);
  expect(team(0)).toEqual(['x x', 'z z', 'b02 Искра', 'b03 Лазерок']);
  expect(team(1)).toEqual(['y y', 'b11 Зарница', 'b12 Молния', 'b13 Фотон']);
});

test('bots carry the crystal home around the boxes, and no team has the better place', () => {
  const wins = [0, 0];
  let captures = 0;
  for (let seed = 1; seed <= 24; seed++) {
    const { m, events } = begin('crystal', seed * 7919);
    while (m.clock > 0) {
      runDown(m, 0.05);
      directMatch(m, 0.05);
    }
    if (events.some(([type]) => type === 'goal')) captures++;
    if (m.score[0] !== m.score[1]) wins[m.score[0] > m.score[1] ? 0 : 1]!++;
  }
  expect(captures).toBeGreaterThanOrEqual(22);
  expect(Math.min(...wins)).toBeGreaterThan(3);
});

test('a panel that says the same keeps its buttons under the finger', () => {
  document.body.innerHTML = '<div id="ltpn" hidden></div>';
  const show = (text: string) => {
    showPanel(html`<p>${text}</p>`);
    return document.querySelector('.lt-exit');
  };
  const exit = show('1 из 2');
  expect(exit).not.toBeNull();
  expect(show('1 из 2')).toBe(exit);
  expect(show('2 из 2')).not.toBe(exit);
});

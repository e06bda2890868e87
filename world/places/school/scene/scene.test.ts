// @vitest-environment happy-dom
import { Group } from 'three';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { Avatar } from '../../../characters/avatar_parts';
import { heroAvatar, setHeroAvatar } from '../../../characters/own_hero';
import { createScene } from '../../../core/graphics';
import { orbitPitch } from '../../../core/orbit';
import { P } from '../../../core/player';
import { pendingQuestion, questionDone } from '../../../core/questions';
import { tickZip } from '../../../minigames/zipline';
import { game } from '../game';
import { scWalk } from '../grid';
import { genSchool } from '../ground';
import { SCHOOL } from '../layout';
import { landing } from './ball';
import { schoolHud } from './hud';
import { followOwnPart, forgetOwnPart } from './own_part';
import { SC } from './own_view';
import { forgetClosedClues, schoolTarget } from './targets';

const stand = (x: number, z: number) => P.pos.set(x, 0.5, z);

beforeAll(genSchool);

beforeEach(() => {
  stand(39.5, 76);
  forgetClosedClues();
  game.state = game.rules.fresh();
  game.send({ a: 'start' });
  game.state.phase = 'play';
  game.state.el = 0;
});

function see(width: number, height: number): string {
  vi.stubGlobal('innerWidth', width);
  vi.stubGlobal('innerHeight', height);
  return schoolHud().text;
}

test('a wide window tells the round in words, a small one in signs', () => {
  const { state } = game;
  stand(10, 10);
  state.safes[0] = { code: [4, 7, 1], clue: [4, null, 1], open: true, key: false, tries: 0 };
  Object.assign(state, { nk: 1, el: 61, caught: 2 });
  state.dir.st = 'search';
  expect(see(1100, 541)).toBe(
    '📍 1 этаж · 🔑 <b>1/3</b> · 🔐 «Математика»: <b>4 ? 1</b> ✓ · 👟 бежишь (шумно) · директор: 🔎 ищет · поймали: 2 · ⏱ 13:59 · ⚽ F',
  );
  for (const [width, height] of [
    [1099, 800],
    [1280, 540],
  ] as const)
    expect(see(width, height)).toBe('📍1 этаж 🔑<b>1/3</b> 🔐<b>4?1</b> 👟 🎩🔎 ⏱13:59');

  SC.ballCd = 3;
  SC.sneak = true;
  stand(39.5, 240);
  const friend = { ...state.pl['me']!, name: '<i>Боря', lft: 7.2 };
  Object.assign(state, { lvl: 5, n: 2, tn: 2, open: true, pl: { ...state.pl, boris: friend } });
  state.guards = [{ ...state.dir, st: 'chase', yard: false, cos: 0.5, range: 12, callCd: 0 }];
  expect(see(1280, 800)).toBe(
    '📍 2 этаж · 🔑 <b>1/3</b> · 🤫 крадёшься · 🛡️ охранников: 1 ❗ · 🍌 2 (G) · директор: 🔎 ищет (на другом этаже) 👥2 (выбрались: 0) · поймали: 2 · ⏱ 23:59 · 🚪 <b>ВЫХОД ОТКРЫТ!</b> · ⏳ &lt;i&gt;Боря вернётся? 8 с',
  );
  expect(see(390, 844)).toBe(
    '📍2 этаж 🔑<b>1/3</b> 🤫 🎩🔎↕ 🛡️❗ 🍌2 👥2 ⏱23:59 🚪ВЫХОД! · ⏳ &lt;i&gt;Боря вернётся? 8 с',
  );
  Object.assign(SC, { ballCd: 0, sneak: false });
});

test('whoever came too late reads so', () => {
  game.state.pl = {};
  expect(see(1280, 800)).toContain(' · 👀 ты в следующей игре · ');
  expect(see(390, 844)).toContain(' 👀 ты в следующей игре 🎩');
});

test('the nearest thing is offered, and a task that went wrong not for a while', () => {
  game.state.lks = [];
  expect(schoolTarget()).toBeNull();
  const { x, z } = SCHOOL.lockers[0]!;
  stand(x + 1.6, z);
  expect(schoolTarget()?.text).toBe('[E] 🚪 Спрятаться в шкафчике');
  schoolTarget()!.act();
  expect(schoolTarget()?.text).toBe('[E] Выйти из шкафчика');
  schoolTarget()!.act();

  const { safe, board } = SCHOOL.rooms[0]!;
  stand(safe!.x - 1, safe!.z);
  expect(schoolTarget()?.text).toBe('[E] 🔐 Ввести код сейфа (найдено цифр: 0 из 3)');
  stand(board.x, board.z + 3);
  expect(schoolTarget()?.text).toBe('[E] 📋 Доска: решить задание');
  schoolTarget()!.act();
  expect(pendingQuestion).not.toBeNull();
  questionDone(false);
  expect(schoolTarget()).toBeNull();
  expect(game.state.noise).toMatchObject({ x: board.x, z: board.z });

  stand(39.5, 3);
  expect(schoolTarget()?.text).toBe('🔒 Дверь закрыта. Ключей: 0 из 3');
});

test('the ball stops before a wall', () => {
  const far = landing({ x: 39.5, z: 60 }, Math.PI);
  expect(far.z).toBeCloseTo(50);
  const near = landing({ x: 41, z: 54.5 }, Math.PI / 2);
  expect(near.x).toBe(43);
  expect(scWalk(Math.round(near.x), Math.round(near.z))).toBe(true);
});

test('whoever comes out of a locker looks ahead again, and is seen, also when the round ends', () => {
  document.body.innerHTML = '<div id="msg"></div>';
  createScene();
  const dress = () => setHeroAvatar({ g: new Group(), parts: {} } as Avatar);
  dress();
  const follow = () => {
    for (let i = 0; i < 60; i++) followOwnPart(0.05);
  };
  const { x, z } = SCHOOL.lockers[0]!;
  stand(x + 1, z);
  follow();
  const ahead = orbitPitch;
  game.send({ a: 'hide', i: 0 });
  follow();
  expect(orbitPitch).toBeGreaterThan(ahead + 0.3);
  game.send({ a: 'out' });
  follow();
  expect(orbitPitch).toBeCloseTo(ahead, 1);

  game.send({ a: 'hide', i: 0 });
  follow();
  dress();
  follow();
  expect(heroAvatar.g.visible).toBe(false);
  game.state = game.rules.fresh();
  forgetOwnPart();
  follow();
  expect(heroAvatar.g.visible).toBe(true);
});

test('whoever is caught on the zipline lets go of it', () => {
  document.body.innerHTML = '<div id="msg"></div>';
  createScene();
  setHeroAvatar({ g: new Group(), parts: {} } as Avatar);
  game.state.lvl = 5;
  stand(74, 464);
  followOwnPart(0.05);
  schoolTarget()!.act();
  tickZip(1);
  game.state.pl['me']!.tp++;
  followOwnPart(0.05);
  tickZip(1);
  expect(P.pos).toMatchObject(SCHOOL.start);
});

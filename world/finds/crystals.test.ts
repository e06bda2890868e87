// @vitest-environment happy-dom
import { Mesh, Scene, Vector3 } from 'three';
import { beforeEach, expect, test, vi } from 'vitest';
import * as graphics from '../core/graphics';
import { newProfile, setMe } from '../core/me';
import { paused, setPaused } from '../core/pause';
import { P } from '../core/player';
import { dropQuestion, pendingQuestion, questionDone } from '../core/questions';
import { type Crystal, crystals } from './crystal_model';
import { restoreCrystals, tickCrystals } from './crystals';

const posted = vi.hoisted(() => [] as Record<string, unknown>[]);
vi.mock('../core/parent', () => ({
  parentWin: {},
  postToParent: (message: Record<string, unknown>) => posted.push(message),
}));
vi.mock('../core/sfx', () => ({ sfx: () => {} }));

function crystal(id: string, x: number): Crystal {
  const mesh = new Mesh();
  mesh.position.set(x, 1, 0);
  const light = { position: new Vector3(x, 1, 0), visible: true };
  return { id, mesh, color: '#FFFFFF', light, got: false, base: 1, cool: 0 };
}

beforeEach(() => {
  document.body.innerHTML = '<div id="msg"></div><b id="crys"></b>';
  vi.spyOn(graphics, 'scene', 'get').mockReturnValue(new Scene());
  crystals.splice(0, crystals.length, crystal('island-0', 0), crystal('island-1', 4));
  restoreCrystals([]);
  posted.length = 0;
  P.pos.set(0, 0, 0);
  P.onGround = true;
  setPaused(false);
});

test('a crystal asks whoever stands at it, once', () => {
  P.onGround = false;
  tickCrystals(0.01);
  expect(posted).toEqual([]);
  P.onGround = true;
  tickCrystals(0.01);
  tickCrystals(0.01);
  expect(posted).toEqual([{ t: 'ask', diff: 0, subj: null }]);
  expect(paused).toBe(true);

  questionDone(false);
  for (let i = 0; i < 39; i++) tickCrystals(0.1);
  expect(pendingQuestion).toBeNull();
  for (let i = 0; i < 3; i++) tickCrystals(0.1);
  expect(pendingQuestion).not.toBeNull();
  dropQuestion();
});

test('whoever closes the task can go, and comes back to it', () => {
  const stand = (x: number) => {
    P.pos.x = x;
    tickCrystals(0.01);
    return pendingQuestion !== null;
  };
  expect(stand(0)).toBe(true);
  dropQuestion();
  expect([stand(0), stand(1), stand(2.1), stand(1)]).toEqual([false, false, false, true]);
  dropQuestion();
  expect(stand(2.1)).toBe(false);
});

test('a taken crystal is reported with those of its zone only', () => {
  restoreCrystals(['winter-3', 'island-1']);
  tickCrystals(0.01);
  questionDone(true);
  expect(posted.slice(1)).toEqual([{ t: 'save', zone: 'island', got: ['island-1', 'island-0'] }]);
  expect(document.querySelector('#crys')?.textContent).toBe('2');
  expect(document.querySelector('#msg')?.textContent).toBe('Все кристаллы собраны! Сундук ждёт тебя!');
});

test('a magnet pulls what is near', () => {
  P.pos.set(2, 0, 0);
  crystals[0].cool = 9;
  tickCrystals(0.1);
  expect(crystals[1].mesh.position.x).toBe(4);
  setMe({ ...newProfile(), perks: ['magnet'] });
  tickCrystals(0.1);
  expect(crystals[1].mesh.position.x).toBe(3.5);
  expect(crystals[0].mesh.position.x).toBe(0);
  setMe(newProfile());
});

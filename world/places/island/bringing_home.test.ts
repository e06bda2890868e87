// @vitest-environment happy-dom
import { Group, Scene, Sprite } from 'three';
import { beforeEach, expect, test, vi } from 'vitest';
import * as graphics from '../../core/graphics';
import { setPaused } from '../../core/pause';
import { P } from '../../core/player';
import { W } from '../../core/world_record';
import { bringHome, swapTarget, takeTarget } from './bringing_home';
import { carry, carrying, letGo } from './carrying';
import { baseSpot, myBase, settleBase } from './my_base';

/**
 * Hoisted, because vi.mock calls are moved above the imports and the factory below uses this
 * array.
 */
const posted = vi.hoisted(() => [] as { t: string; pets?: { type: string }[] }[]);
vi.mock('../../core/parent', () => ({ postToParent: (message: { t: string }) => posted.push(message) }));
vi.mock('../../core/sfx', () => ({ sfx: () => {} }));
// removeLabelled still detaches the object here, so a creature that is let go really leaves the
// scene.
vi.mock('../../drawing/labels', () => ({
  makeLabelSprite: () => new Sprite(),
  removeLabelled: (label: Sprite) => label.removeFromParent(),
}));
vi.mock('../../characters/creatures/build_pet', () => ({ buildPet: () => new Group() }));

/**
 * The hero counts as inside up to 0.3 beyond these edges, so INSIDE with z 3.8 is well within z1 =
 * 4, and OUTSIDE at 20 is far off.
 */
const BASE = { i: 0, x0: 0, x1: 5, z0: 0, z1: 4, y: 1, spots: [], color: '#E0503C' };
const OUTSIDE = [20, 1, 20] as const;
const INSIDE = [2.5, 1, 3.8] as const;

const message = () => document.querySelector('#msg')?.textContent;
const at = (place: readonly [number, number, number]) => P.pos.set(...place);
const settle = (...types: string[]) => settleBase(types.map(type => ({ type })));
const types = () => myBase.pets.map(({ type }) => type);
/**
 * Takes the newest pets message, since one test can cause several.
 */
const saved = () => posted.findLast(({ t }) => t === 'pets')?.pets?.map(({ type }) => type);

beforeEach(() => {
  document.body.innerHTML = '<div id="msg"></div>';
  // carry adds its mesh to the scene, so the getter has to give a real Scene.
  vi.spyOn(graphics, 'scene', 'get').mockReturnValue(new Scene());
  W.bases = [BASE];
  posted.length = 0;
  // The carried creature is module state and would otherwise pass from one test to the next.
  letGo();
  setPaused(false);
});

test('a caught creature stays where the hero brings it', () => {
  // The unknown type is dropped when the base is settled, so only banakot is expected below.
  settle('banakot', 'unknown');
  // Carried without the own flag, so hold is false and the first arrival inside puts it down.
  carry('robopes');
  at(OUTSIDE);
  bringHome();
  expect(types()).toEqual(['banakot']);
  at(INSIDE);
  bringHome();
  expect(types()).toEqual(['banakot', 'robopes']);
  expect(saved()).toEqual(['banakot', 'robopes']);
  expect(carrying).toBeNull();
});

test('a creature taken from the base is put down only after a walk, and is never lost on the way', () => {
  settle('banakot', 'champ1');
  const { x, y, z } = baseSpot(BASE, 1);
  at([x, y, z + 0.5]);
  const target = takeTarget();
  expect(target?.text).toContain('Бананокот');
  target?.act();
  expect(types()).toEqual(['champ1']);
  // The visit may end now, by a portal, the exit or a closed page.
  expect(saved()).toEqual(['champ1', 'banakot']);
  // Its hands are full.
  expect(takeTarget()).toBeNull();
  // The hero has not left the base yet, so hold is still set and nothing is put down.
  bringHome();
  expect(types()).toEqual(['champ1']);
  // This call outside clears hold. The next arrival appends the creature, which is why it now
  // comes after champ1.
  at(OUTSIDE);
  bringHome();
  at(INSIDE);
  bringHome();
  expect(saved()).toEqual(['champ1', 'banakot']);
});

test('on a full base the weakest gives way to a better one, champions never', () => {
  // Eight creatures fill the base. Of those that are no champions, none earns less than banakot at
  // index 3.
  settle('champ3', 'kosmokit', 'robopes', 'banakot', 'kaktusenok', 'champ1', 'champ2', 'champ3');
  at(INSIDE);
  carry('robopes');
  // On a full base this leaves the creature in the hero's hands; only the swap can place it.
  bringHome();
  const target = swapTarget();
  expect(target?.text).toBe('[E] Поменять: Бананокот уйдёт, а Робопёс останется');
  target?.act();
  // A swap keeps the index, so the other creatures keep their spots.
  expect(types()[3]).toBe('robopes');

  // No creature left on the base earns less than banakot, and an equal one does not give way.
  carry('banakot');
  expect(swapTarget()).toBeNull();
  bringHome();
  expect(message()).toContain('База заполнена');
  // Among champions alone there is no candidate to leave, whatever is carried.
  settle(...Array(8).fill('champ3'));
  expect(swapTarget()).toBeNull();
});

// @vitest-environment happy-dom
import { Mesh } from 'three';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { closeMenu, menuFor, openMenu } from '../core/list_menu';
import { setPaused } from '../core/pause';
import { openPlace, type Place } from '../core/place';
import { P } from '../core/player';
import { type Crystal, crystals } from '../finds/crystal_model';
import { GUIDE, guidePoint, guideTick } from './arrow';
import { currentGoals } from './goals';
import { guideFirstVisit, guideKey, guideOpen } from './guide';

vi.mock('../core/sfx', () => ({ sfx: () => {} }));

function crystalAt(x: number, y: number): Crystal {
  const mesh = new Mesh();
  mesh.position.set(x, y, 0);
  return { mesh, got: false } as Crystal;
}

const openWith = (place: Partial<Place>) => openPlace({ ground() {}, goals: () => [], ...place });
const arrow = () => document.querySelector('#guidearrow:not([hidden])')?.textContent;
const said = () => document.querySelector('#msg')!.textContent;

beforeEach(() => {
  document.body.innerHTML =
    '<div id="screen"></div><div id="notes"></div><div id="msg"></div><div id="campmenu"></div>';
  crystals.splice(0, crystals.length, crystalAt(-13, 6.9), crystalAt(14.2, 1.4));
  P.pos.set(0, 0, 0);
  setPaused(false);
  GUIDE.target = GUIDE.tgt = null;
  openWith({});
});

afterEach(() => void vi.useRealTimers());

test('the first arrow leads to a crystal on the flat rather than up a cliff', async () => {
  await guideOpen(true);
  expect(guideKey('KeyW')).toBe(false);
  expect(guideKey('Enter')).toBe(true);
  expect(document.querySelector('#guidep')).toBeNull();
  expect(guideKey('Escape'), 'the next one leaves the zone').toBe(false);
  guideTick(0.1);
  expect(arrow()).toContain('14 м');
  P.pos.x = 11;
  guideTick(0.1);
  expect(said()).toBe('✅ Ты на месте: Ближайший кристалл!');
  expect(arrow()).toBeUndefined();
});

test('whoever stands below a goal has not arrived', () => {
  crystals.pop();
  guidePoint(currentGoals()[0]!);
  P.pos.x = -11;
  guideTick(0.1);
  expect(arrow()).toContain('2 м');
  P.pos.y = 5.5;
  guideTick(0.1);
  expect(said()).toContain('Ты на месте');
});

test('the arrow waits while the hero is carried', () => {
  guidePoint(currentGoals()[0]!);
  openWith({ hold: () => 'carried' });
  guideTick(0.1);
  expect(arrow()).toBeUndefined();
  openWith({});
  guideTick(0.1);
  expect(arrow()).toContain('14 м');
});

test('the greeting waits until the child has closed what it opened itself', async () => {
  vi.useFakeTimers();
  const seconds = (time: number) => vi.advanceTimersByTimeAsync(time * 1000);
  const greeting = () => document.querySelector('#guidep h2')?.textContent;
  guideFirstVisit();
  openMenu('Карусель', [], 'ride');
  await seconds(5);
  expect([menuFor, greeting()]).toEqual(['ride', undefined]);
  closeMenu();
  await seconds(2);
  expect(greeting()).toContain('Ты здесь впервые!');
});

// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { setBlock } from '../core/blocks';
import { keyState, releaseKeys, stickVec } from '../core/controls';
import { newProfile, setMe } from '../core/me';
import { setPaused } from '../core/pause';
import { openPlace, type Place } from '../core/place';
import { askForJump, P, placeAt } from '../core/player';
import { moveHero } from './hero';

vi.mock('../core/sfx', () => ({ sfx: () => {} }));
vi.mock('../drawing/sparks', () => ({ sparkBurst: () => {} }));
vi.mock('../characters/animator', () => ({ animateCharacter: () => {} }));
vi.mock('../characters/own_hero', () => ({
  heroAvatar: { g: { position: { copy: () => {} }, rotation: {} } },
}));

beforeEach(() => {
  for (let z = -9; z <= 9; z++) setBlock(0, 9, z, 'grass');
  setPaused(false);
  releaseKeys();
  setMe(newProfile());
});

/** Lets the hero run forward for a second, on the ground or from a little above it. */
function run(place: Partial<Place>, onGround = true): { way: number; height: number } {
  openPlace({ ground() {}, ...place });
  placeAt({ x: 0, y: onGround ? 9.5 : 10, z: 0 });
  P.onGround = onGround;
  P.fuel = 1;
  keyState['KeyW'] = true;
  for (let i = 0; i < 100; i++) moveHero(0.01);
  return { way: 0 - P.pos.z, height: P.pos.y };
}

test('a place may change the speed, hold the hero or carry it', () => {
  const { way } = run({});
  expect(way).toBeGreaterThan(2);
  expect(run({ speed: usual => usual / 2 }).way).toBeCloseTo(way / 2);
  expect(run({ hold: () => 'still' }, false)).toEqual({ way: 0, height: 9.5 });
  expect(run({ hold: () => 'carried' }, false)).toEqual({ way: 0, height: 10 });
});

test('a jump that was pressed on a ride is not made afterwards', () => {
  let hold: 'carried' | null = 'carried';
  const ride = () => {
    askForJump();
    moveHero(0.01);
    hold = null;
    moveHero(0.01);
    return P.pos.y;
  };
  run({ hold: () => hold });
  releaseKeys();
  expect(ride()).toBe(9.5);
});

test('only where a place wants it, the stick at its rim runs', () => {
  const { way } = run({});
  stickVec.y = -1;
  expect(run({}).way).toBeCloseTo(way);
  expect(run({ runsByStick: true }).way / way).toBeCloseTo(7.5 / 4.8);
  stickVec.y = 0;
});

test('jets work everywhere but in games', () => {
  setMe({ ...newProfile(), outfit: { back: 'jetpack' } });
  keyState['Space'] = true;
  const flight = run({}).height;
  expect(flight).toBeGreaterThan(run({ isGame: true }).height + 1);
});

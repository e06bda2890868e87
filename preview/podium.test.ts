// @vitest-environment happy-dom
import { Scene } from 'three';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import rig from '../data/rig.json';
import type { SkinnedParts } from '../world/characters/avatar_parts';
import { setRigData } from '../world/characters/rig';
import { Podium } from './podium';

vi.mock('../world/characters/face', async original => ({
  ...(await original<typeof import('../world/characters/face')>()),
  faceMaterial: () => undefined,
  passingFace: () => null,
}));

let scene: Scene;
let podium: Podium;
const model = () => scene.children[0]!;
const turned = (work: () => void) => {
  const before = model().rotation.y;
  work();
  podium.update(0);
  return model().rotation.y - before;
};

beforeEach(() => {
  vi.useFakeTimers();
  setRigData(rig);
  scene = new Scene();
  podium = new Podium(scene, null);
  podium.show('gym');
  podium.update(0);
});
afterEach(() => void vi.useRealTimers());

describe('the podium', () => {
  it('builds a look once and replaces it by another', () => {
    const first = model();
    podium.show('gym', {});
    expect(model()).toBe(first);
    podium.show('gym', { topC: '#FF0000' });
    expect(scene.children.length).toBe(1);
    expect(model()).not.toBe(first);
  });

  it('turns by itself, stops when pressed, and goes on 2.5 s after it is let go', () => {
    expect(turned(() => podium.update(1))).toBeCloseTo(0.35);
    podium.press(100);
    expect(turned(() => podium.update(1))).toBe(0);
    podium.release();
    vi.advanceTimersByTime(2400);
    expect(turned(() => podium.update(1))).toBe(0);
    vi.advanceTimersByTime(200);
    expect(turned(() => podium.update(1))).toBeCloseTo(0.35);
  });

  it('turns and dances without a pointer, then goes on turning by itself', () => {
    expect(turned(() => podium.turn(0.3))).toBeCloseTo(0.3);
    expect(turned(() => podium.update(1))).toBe(0);
    vi.advanceTimersByTime(2600);
    expect(turned(() => podium.update(1))).toBeCloseTo(0.35);
    podium.dance();
    expect((podium.shownModel!.parts as SkinnedParts).cur).toBe('dance');
  });

  it('stands still at a given angle', () => {
    podium = new Podium(new Scene(), 1.5);
    podium.show('rubi');
    expect(() => podium.update(1)).not.toThrow();
    podium.press(0);
    expect(() => podium.release()).not.toThrow();
  });

  it.each([
    ['a tap', [], true],
    ['a slow drag', [101, 103, 105], true],
    ['a quick drag', [101, 110], false],
  ])('%s of the hero: dances %3$s', (_name, moves, dances) => {
    const parts = podium.shownModel!.parts as SkinnedParts;
    podium.press(100);
    const drag = turned(() => {
      for (const x of moves) podium.move(x);
    });
    expect(drag).toBeCloseTo(((moves.at(-1) ?? 100) - 100) * 0.012);
    podium.release();
    expect(parts.cur).toBe(dances ? 'dance' : 'interact');
    podium.update(3.9);
    expect(parts.cur).toBe(dances ? 'dance' : 'interact');
    podium.update(0.2);
    podium.update(0.01);
    expect(parts.cur).toBe('idle');
  });
});

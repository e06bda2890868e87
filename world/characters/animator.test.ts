/*
 * Checks `animateCharacter` on a hero with bones and on a blocky one. Each test calls it frame by
 * frame and then reads the clip, the bones or the limb rotations. The mocked `own_hero` decides
 * whether the hero counts as the child's own.
 */
import { Group, Object3D, Quaternion, Vector3 } from 'three';
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import rigData from '../../data/rig.json';
import { animateCharacter } from './animator';
import { buildAvatar } from './avatar';
import type { Avatar, BlockyParts, SkinnedParts } from './avatar_parts';
import { setRigData } from './rig';

vi.mock('./face', () => ({ faceMaterial: () => undefined, faceTimer: () => () => undefined }));

/**
 * `vi.mock` is moved above the imports, so what its factory uses has to be hoisted too. The tests
 * change `heroAvatar` on this one object, and the animator sees it at its next call.
 */
const own = vi.hoisted((): { heroAvatar: Avatar | null } => ({ heroAvatar: null }));
vi.mock('./own_hero', () => own);

interface Doing {
  moving: boolean;
  air?: boolean;
  sprint?: boolean;
  anim?: string | null;
}

let hero: Avatar<SkinnedParts>;

beforeAll(() => {
  setRigData(rigData);
});
beforeEach(() => {
  own.heroAvatar = null;
  hero = buildAvatar({});
  // An empty object is enough: the animator only reads the wanted turn from its `rotation.x`.
  hero.parts.armR = new Object3D();
});

const placeOf = (name: 'hand_l' | 'hand_r' | 'spine_03') => {
  // Bones are moved without their world matrices following, so these are brought up to date before
  // reading.
  hero.g.updateMatrixWorld(true);
  return new Vector3().setFromMatrixPosition(hero.parts.bones[name].matrixWorld);
};

describe('a hero with bones', () => {
  // Air goes before running, and a set `anim` before both: the last row would otherwise play
  // `jump`.
  it.each([
    ['idle', { moving: false }],
    ['run', { moving: true }],
    ['sprint', { moving: true, sprint: true }],
    ['jump', { moving: true, air: true }],
    ['drive', { moving: true, air: true, anim: 'drive' }],
  ])('plays %s for %o', (clip, { moving, air = false, sprint = false, anim = null }: Doing) => {
    Object.assign(hero, { sprint, anim });
    animateCharacter(hero, moving, air, 0, 0.01);
    expect(hero.parts.cur).toBe(clip);
  });

  // With `dt` 0 no clip time passes, so the difference comes from the request alone. The animator
  // sets `armR` back to 0 as it reads it, which is why the third call, without a new request,
  // finds the arm calm. `angleTo` has no sign: -1.5 is measured as 1.5.
  it('swings its arm for one frame when asked', () => {
    const arm = () => hero.parts.bones.upperarm_r.getWorldQuaternion(new Quaternion());
    animateCharacter(hero, false, false, 0, 0);
    const calm = arm();
    hero.parts.armR!.rotation.x = -1.5;
    animateCharacter(hero, false, false, 0, 0);
    expect(arm().angleTo(calm)).toBeCloseTo(1.5, 2);
    animateCharacter(hero, false, false, 0, 0);
    expect(arm().angleTo(calm)).toBeLessThan(0.01);
  });

  it('holds on to its targets, but the own hero waits for the frame update', () => {
    const target = placeOf('spine_03').add(new Vector3(0.1, 0, 0.25));
    hero.reach = [target];
    own.heroAvatar = hero;
    animateCharacter(hero, false, false, 0, 0);
    expect(placeOf('hand_l').distanceTo(target)).toBeGreaterThan(0.05);
    own.heroAvatar = null;
    animateCharacter(hero, false, false, 0, 0);
    expect(placeOf('hand_l').distanceTo(target)).toBeLessThan(0.002);
  });
});

it('swings the limbs of a blocky hero and raises both arms in the air', () => {
  const limb = () => new Object3D();
  const parts: BlockyParts = { armL: limb(), armR: limb(), legL: limb(), legR: limb() };
  const blocky: Avatar = { g: new Group(), parts };
  animateCharacter(blocky, true, false, Math.PI / 2, 0.01);
  // The sine of π/2 is 1, so the swing is the full 0.7, and each arm goes against the leg of its
  // side.
  expect([parts.legL, parts.legR, parts.armL, parts.armR].map(({ rotation }) => rotation.x)).toEqual([
    0.7, -0.7, -0.7, 0.7,
  ]);
  animateCharacter(blocky, true, true, 1, 0.01);
  expect([parts.armL.rotation.x, parts.armR.rotation.x]).toEqual([-2.6, -2.6]);
});

/*
 * Tests the rig data and the code that plays clips, turns bones and reaches with the arms, on real
 * bones without a visible body. The rig data is set once for the whole file, while each test gets
 * a fresh skeleton, mixer and set of actions with idle already started. Starting a clip does not
 * pose the bones: that takes a mixer update, which is why some tests first call `kidUpdate` with
 * 0. Results are mostly read as world positions or as the time and weight of an action.
 */
import { AnimationMixer, Group, LoopOnce, Object3D, Quaternion, Vector3 } from 'three';
import { beforeAll, beforeEach, describe, expect, it } from 'vitest';
import rigData from '../../data/rig.json';
import type { Avatar, SkinnedParts } from './avatar_parts';
import { aimBone, kidUpdate, playClip, turnBone } from './motion';
import { heroReach, reachArm } from './reach';
import { buildClips, buildSkeleton, PELVIS_SCALE, setRigData } from './rig';

let hero: Avatar<SkinnedParts>;
let parts: SkinnedParts;

beforeAll(() => {
  // Has to come before the data is set: without it there are no clips, and that is not an error.
  expect(buildClips().size).toBe(0);
  setRigData(rigData);
});

beforeEach(() => {
  const g = new Group();
  const bones = buildSkeleton();
  g.add(bones.root);
  const mixer = new AnimationMixer(g);
  const acts = new Map([...buildClips()].map(([name, clip]) => [name, mixer.clipAction(clip)]));
  // Plays once and then holds its last pose, so that a test can look at a clip that has ended.
  acts.get('interact')!.setLoop(LoopOnce, 1).clampWhenFinished = true;
  // The head is an empty node and the group doubles as the rig, since these tests look only at
  // bones and actions.
  parts = { mixer, acts, bones, head: new Object3D(), cur: null, rig: g, fx: [], t: 0 };
  hero = { g, parts };
  playClip(parts, 'idle', 0);
  g.updateMatrixWorld(true);
});

/**
 * Brings the matrices of the whole hero up to date first, so it may be called right after a bone
 * was turned.
 */
const placeOf = (bone: Object3D) => {
  hero.g.updateMatrixWorld(true);
  return new Vector3().setFromMatrixPosition(bone.matrixWorld);
};

describe('the rig data', () => {
  it('has a full list of numbers for every track and ends each loop where it starts', () => {
    const names = rigData.bones.map(bone => bone.n);
    for (const [name, clip] of Object.entries(rigData.clips)) {
      // The order counts too: root, then the pelvis position, then the other bones as they are
      // listed.
      expect(Object.keys(clip.tr)).toEqual(['root', '$pelvis', ...names.slice(1)]);
      expect(clip.t.at(-1)).toBe(clip.d);
      for (const [key, values] of Object.entries(clip.tr)) {
        const size = key === '$pelvis' ? 3 : 4;
        expect(values.length, `${name} ${key}`).toBe(clip.t.length * size);
        // Compares the first key with the last, number by number: with a size of 4, index 0 is set
        // against `at(-4)`. A larger gap would show as a jerk at each repeat.
        const gap = Math.max(...values.slice(0, size).map((v, i) => Math.abs(v - values.at(i - size)!)));
        // The arm's poses with a tool are picked from their clip, which never plays.
        if (name !== 'hold') expect(gap, `${name} ${key}`).toBeLessThanOrEqual(0.003);
        for (let i = size; size === 4 && i < values.length; i += 4) {
          // A quaternion and its negative are the same turn, but a change of sign between keys
          // would spoil blending. The dot product is the cosine of half the angle, so 0.8 also
          // limits a step to about 74 degrees.
          const dot = [0, 1, 2, 3].reduce((sum, k) => sum + values[i + k]! * values[i + k - 4]!, 0);
          expect(dot, `${name} ${key} turns over at ${i / 4}`).toBeGreaterThan(0.8);
        }
      }
    }
  });

  it('breathes quietly in idle and keeps both feet where they stand', () => {
    const { idle } = rigData.clips;
    // Each key holds three numbers, and the third is the height in the track's own axes.
    const heights = idle.tr['$pelvis'].filter((_, i) => i % 3 === 2);
    expect(Math.min(...heights)).toBeCloseTo(0.869, 3);
    expect(Math.max(...heights)).toBeLessThanOrEqual(0.877);
    // Puts the bones into the first pose of idle; before this they stand as the skeleton was
    // built, and the start would be measured wrongly.
    kidUpdate(parts, 0);
    const start = placeOf(parts.bones.foot_l);
    for (let k = 0; k < 20; k++) {
      kidUpdate(parts, 0.11);
      expect(placeOf(parts.bones.foot_l).distanceTo(start)).toBeLessThan(0.006);
    }
  });

  it('scales the pelvis in all three axes of its track', () => {
    kidUpdate(parts, 0);
    // Takes just the first key, which is the pose at time 0.
    const [x, y, z] = rigData.clips.idle.tr['$pelvis'] as [number, number, number];
    const { position } = parts.bones.pelvis;
    expect(position.distanceTo(new Vector3(x, y, z).multiplyScalar(PELVIS_SCALE))).toBeLessThan(1e-6);
  });
});

describe('playClip', () => {
  it('leaves the current clip alone, even when it has ended, and ignores unknown names', () => {
    playClip(parts, 'interact', 0);
    kidUpdate(parts, 5);
    // A restart would set this time back to 0, so an unchanged time shows that the ended clip was
    // left alone.
    const { time } = parts.acts.get('interact')!;
    playClip(parts, 'interact');
    playClip(parts, 'moonwalk');
    expect(parts.cur).toBe('interact');
    expect(parts.acts.get('interact')!.time).toBe(time);
  });

  it.each([
    [0, 0],
    [undefined, 0.2],
    [0.18, 0.18],
  ])('with fade %s the old clip fades out within %s s', (fade, seconds) => {
    playClip(parts, 'run', fade);
    const idle = parts.acts.get('idle')!;
    if (seconds > 0) {
      // Stops just short of the end: with 0.2 s, 0.19 s leaves the old clip a weight of about
      // 0.05. The next step goes 0.01 s past the end.
      kidUpdate(parts, seconds - 0.01);
      expect(idle.getEffectiveWeight()).toBeGreaterThan(0);
      kidUpdate(parts, 0.02);
    }
    // Either condition will do, because a clip stopped at once may keep its weight although it no
    // longer runs.
    expect(idle.isRunning() && idle.getEffectiveWeight() > 0).toBe(false);
    expect(parts.acts.get('run')!.getEffectiveWeight()).toBeCloseTo(1);
  });
});

describe('kidUpdate', () => {
  it('runs the clock only for effects, and keeps a time scale', () => {
    kidUpdate(parts, 0.5, 2);
    // The scale of 2 still holds here, so two steps of 0.5 s move the clip by 2 s.
    kidUpdate(parts, 0.5);
    expect(parts.t).toBe(0);
    expect(parts.acts.get('idle')!.time).toBeCloseTo(2);
    const calls: number[][] = [];
    // Effects get the clock after the step was added, and the plain `dt` without the clip's time
    // scale.
    parts.fx.push((time, dt) => calls.push([time, dt]));
    kidUpdate(parts, 0.25);
    kidUpdate(parts, 0.25);
    expect(calls).toEqual([
      [0.25, 0.25],
      [0.5, 0.25],
    ]);
  });
});

describe('turning bones in the world', () => {
  it('aims a bone under a turned hero and ignores directions without length', () => {
    hero.g.rotation.set(0.3, 1.1, 0);
    const { upperarm_l: arm, lowerarm_l: elbow } = parts.bones;
    const along = placeOf(elbow).sub(placeOf(arm));
    const target = new Vector3(0, 1, 1);
    // The zero vector must leave the arm as it is, which also keeps `along` right for the next
    // call.
    aimBone(arm, along, new Vector3());
    expect(placeOf(elbow).sub(placeOf(arm)).distanceTo(along)).toBeLessThan(1e-6);
    aimBone(arm, along, target);
    expect(placeOf(elbow).sub(placeOf(arm)).angleTo(target)).toBeLessThan(1e-4);
  });

  it('turns the upper arm about an axis of the world', () => {
    const { upperarm_r: arm } = parts.bones;
    const before = arm.getWorldQuaternion(new Quaternion());
    turnBone(parts.bones.upperarm_r, new Vector3(1, 0, 0), -1.5);
    const after = arm.getWorldQuaternion(new Quaternion());
    // The angle between two quaternions has no sign, so a turn by -1.5 reads as 1.5.
    expect(after.angleTo(before)).toBeCloseTo(1.5, 3);
  });
});

describe('reaching', () => {
  const wrist = (side: 'l' | 'r') => placeOf(parts.bones[`hand_${side}`]);

  it('brings the wrist to a point within reach, and stays there when asked again', () => {
    kidUpdate(parts, 0);
    // About 0.23 from the shoulder, so the elbow has to bend.
    const target = placeOf(parts.bones.upperarm_l).add(new Vector3(0.05, -0.1, 0.2));
    reachArm(parts, 'l', target);
    expect(wrist('l').distanceTo(target)).toBeLessThan(1e-3);
    reachArm(parts, 'l', target);
    expect(wrist('l').distanceTo(target)).toBeLessThan(1e-3);
  });

  it('stretches the arm towards a point too far away', () => {
    const shoulder = placeOf(parts.bones.upperarm_r);
    // Five units away, so only the direction and a nearly straight arm can be checked.
    const far = shoulder.clone().add(new Vector3(0, 3, 4));
    reachArm(parts, 'r', far);
    const arm = wrist('r').sub(shoulder);
    expect(arm.angleTo(far.clone().sub(shoulder))).toBeLessThan(1e-3);
    expect(arm.length()).toBeGreaterThan(0.37);
  });

  it('never crosses the hands', () => {
    const chest = placeOf(parts.bones.spine_03);
    const left = chest.clone().add(new Vector3(0.12, 0, 0.25));
    const right = new Object3D();
    right.position.copy(chest).add(new Vector3(-0.12, 0, 0.25));
    // Each hand is given the target on the other side, and the checks expect them exchanged. One
    // is an object and the other a plain point, so both kinds are covered.
    hero.reach = { l: right, r: left };
    heroReach(hero);
    expect(wrist('l').distanceTo(left)).toBeLessThan(1e-3);
    expect(wrist('r').distanceTo(right.position)).toBeLessThan(1e-3);
  });
});

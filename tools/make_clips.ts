import { writeFileSync } from 'node:fs';
import type { Quaternion } from 'three';
import { BONE_NAMES } from '../world/characters/bones';
import type { ClipRecord, RigData } from '../world/characters/rig';
import { MOVES, type Move } from './clips/moves';
import { solvePose } from './clips/pose';
import { RIG_BONES } from './clips/rig_bones';

// Writes data/rig.json: the heroes' skeleton and how they move.

const rounded = (value: number, decimals: number) => Number(value.toFixed(decimals)) + 0;

function sampleClip({ duration, keysPerSecond, at }: Move): ClipRecord {
  const steps = Math.round(duration * keysPerSecond);
  const t = Array.from({ length: steps + 1 }, (_, k) => rounded((k / steps) * duration, 4));
  const poses = t.map((_, k) => solvePose(at(k / steps)));
  const tr: ClipRecord['tr'] = {};
  for (const bone of BONE_NAMES) {
    // Of the two ways to write a turn, take the one next to the key before: the blend then never goes the long way.
    let previous: Quaternion | null = null;
    tr[bone] = poses.flatMap(({ turns }) => {
      const turn = turns.get(bone)!;
      if (previous && previous.dot(turn) < 0) turn.set(-turn.x, -turn.y, -turn.z, -turn.w);
      previous = turn;
      return turn.toArray().map(value => rounded(value, 3));
    });
    if (bone === 'root')
      tr['$pelvis'] = poses.flatMap(({ pelvis }) => pelvis.map(value => rounded(value, 3)));
  }
  return { d: duration, t, tr };
}

const rig: RigData = {
  src: 'Own work: poses and clips written by tools/make_clips.ts',
  bones: RIG_BONES,
  clips: Object.fromEntries(Object.entries(MOVES).map(([name, move]) => [name, sampleClip(move)])),
  rootScale: 1,
  pelvisH: 0.9167,
};
writeFileSync('data/rig.json', `${JSON.stringify(rig)}\n`);
console.log(`data/rig.json: ${Object.keys(rig.clips).join(', ')}`);

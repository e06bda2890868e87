import { AnimationClip, Bone, QuaternionKeyframeTrack, VectorKeyframeTrack } from 'three';
import type { BoneName, Bones } from './bones';

interface BoneRecord {
  n: string;
  p: string | null;
  /** Rest place and turn (x, y, z, w) in the parent's frame. */
  pos: number[];
  q: number[];
  s: number[];
}

export interface ClipRecord {
  /** Seconds. */
  d: number;
  t: number[];
  /** Bone name to four numbers a key; "$pelvis" to three, the pelvis in the z-up frame of the root. */
  tr: Record<string, number[]>;
}

/** The humanoid rig and its clips, as data/rig.json holds them. */
export interface RigData {
  src: string;
  bones: BoneRecord[];
  clips: Record<string, ClipRecord>;
  rootScale: number;
  pelvisH: number;
}

/** The rig has grown-up proportions; these factors shorten the way to a bone to that of a cartoon child. */
const BONE_SCALE: ReadonlyMap<string, number> = new Map([
  ['calf_l', 0.62],
  ['calf_r', 0.62],
  ['foot_l', 0.62],
  ['foot_r', 0.62],
  ['ball_l', 0.8],
  ['ball_r', 0.8],
  ['spine_01', 0.8],
  ['spine_02', 0.8],
  ['spine_03', 0.8],
  ['neck_01', 0.75],
  ['Head', 0.5],
  ['clavicle_l', 0.85],
  ['clavicle_r', 0.85],
  ['upperarm_l', 0.85],
  ['upperarm_r', 0.85],
  ['lowerarm_l', 0.7],
  ['lowerarm_r', 0.7],
  ['hand_l', 0.7],
  ['hand_r', 0.7],
]);
export const PELVIS_SCALE = 0.66;

let rig: RigData | null = null;
const clips = new Map<string, AnimationClip>();

/** Each page calls this once, before it builds its first hero. */
export function setRigData(data: RigData): void {
  rig = data;
}

/** A fresh bone tree; its `root` has no parent yet. */
export function buildSkeleton(): Bones {
  if (!rig) throw new Error('setRigData must come before the first hero');
  const bones = {} as Bones;
  for (const { n, p, pos, q } of rig.bones) {
    const bone = new Bone();
    bone.name = n;
    bone.position.fromArray(pos).multiplyScalar(BONE_SCALE.get(n) ?? 1);
    if (n === 'pelvis') bone.position.z *= PELVIS_SCALE;
    bone.quaternion.fromArray(q);
    bones[n as BoneName] = bone;
    if (p) bones[p as BoneName].add(bone);
  }
  return bones;
}

/** The clips all heroes of the page share, by name. */
export function buildClips(): ReadonlyMap<string, AnimationClip> {
  if (clips.size > 0 || !rig) return clips;
  for (const [name, { d, t, tr }] of Object.entries(rig.clips)) {
    const tracks = Object.entries(tr).map(([key, values]) =>
      key === '$pelvis'
        ? new VectorKeyframeTrack(
            'pelvis.position',
            t,
            values.map(value => value * PELVIS_SCALE),
          )
        : new QuaternionKeyframeTrack(`${key}.quaternion`, t, values),
    );
    clips.set(name, new AnimationClip(name, d, tracks));
  }
  return clips;
}

import { type Bone, type Matrix4, Vector3 } from 'three';
import type { Bones } from '../bones';

interface Leg {
  hip: Vector3;
  knee: Vector3;
  ankle: Vector3;
  toes: Vector3;
}
const JOINTS = ['hip', 'knee', 'ankle', 'toes'] as const;

const leg = (): Leg => ({
  hip: new Vector3(),
  knee: new Vector3(),
  ankle: new Vector3(),
  toes: new Vector3(),
});
const [left, right, between] = [leg(), leg(), leg()];
/** The legs that cloth was last felt for. It is as tight between them as if there were a third. */
export const legs: readonly Leg[] = [left, right, between];

/** What pushes cloth, in shares of thigh, shin and foot. Shoes are longer than the bones from ankle to toes. */
const THIGH = [0.4, 0.7, 1];
const SHIN = [0.35, 0.7, 1];
const FOOT = [0.8, 1.6];
export const pushingPoints: readonly Vector3[] = legs.flatMap(() =>
  [...THIGH, ...SHIN, ...FOOT].map(() => new Vector3()),
);

const SOLE = 0.06;

/** Takes a point from the frame of a bone to that of its parent. */
const climb = (point: Vector3, bone: Bone) => point.applyQuaternion(bone.quaternion).add(bone.position);

/** Finds the legs of a hero in a frame given from that of the pelvis. Returns the height of the lower sole. */
export function feelLegs(body: Bones, frame: Matrix4): number {
  for (const [side, { hip, knee, ankle, toes }] of [
    ['l', left],
    ['r', right],
  ] as const) {
    const [thigh, calf, foot] = [body[`thigh_${side}`], body[`calf_${side}`], body[`foot_${side}`]];
    hip.copy(thigh.position);
    climb(knee.copy(calf.position), thigh);
    climb(climb(ankle.copy(foot.position), calf), thigh);
    climb(climb(climb(toes.copy(body[`ball_${side}`].position), foot), calf), thigh);
    for (const joint of [hip, knee, ankle, toes]) joint.applyMatrix4(frame);
  }
  for (const joint of JOINTS) between[joint].lerpVectors(left[joint], right[joint], 0.5);
  let i = 0;
  for (const { hip, knee, ankle, toes } of legs) {
    for (const share of THIGH) pushingPoints[i++]!.lerpVectors(hip, knee, share);
    for (const share of SHIN) pushingPoints[i++]!.lerpVectors(knee, ankle, share);
    for (const share of FOOT) pushingPoints[i++]!.lerpVectors(ankle, toes, share);
  }
  return Math.min(left.ankle.y, left.toes.y, right.ankle.y, right.toes.y) - SOLE;
}

import { Vector3 } from 'three';
import type { Avatar, ReachTarget, SkinnedParts } from './avatar_parts';
import type { Side } from './bones';
import { aimBone } from './motion';

/** The arm never locks fully straight. */
const ELBOW_SLACK = 0.002;

const shoulder = new Vector3();
const elbow = new Vector3();
const wrist = new Vector3();
const toTarget = new Vector3();
const bend = new Vector3();
const from = new Vector3();
const to = new Vector3();

function worldPoint(target: ReachTarget, out: Vector3): Vector3 {
  return target instanceof Vector3 ? out.copy(target) : target.getWorldPosition(out);
}

/**
 * Bends one arm so that its wrist reaches a point of the world, or as far towards it as the arm goes. Holds for this
 * frame only: the next one poses the arm from the clip again. The hero's world matrices must be up to date.
 */
export function reachArm(parts: SkinnedParts, side: Side, target: ReachTarget): void {
  const upper = parts.bones[`upperarm_${side}`];
  const lower = parts.bones[`lowerarm_${side}`];
  const hand = parts.bones[`hand_${side}`];
  upper.updateMatrixWorld(true);
  shoulder.setFromMatrixPosition(upper.matrixWorld);
  elbow.setFromMatrixPosition(lower.matrixWorld);
  wrist.setFromMatrixPosition(hand.matrixWorld);
  const a = elbow.distanceTo(shoulder);
  const b = wrist.distanceTo(elbow);
  worldPoint(target, toTarget).sub(shoulder);
  const reach = Math.min(Math.max(toTarget.length(), 0.01), a + b - ELBOW_SLACK);
  toTarget.normalize();

  const cosine = Math.max(-1, Math.min(1, (a * a + reach * reach - b * b) / (2 * a * reach)));
  const sine = Math.sqrt(1 - cosine * cosine);
  from.copy(elbow).sub(shoulder);
  bend.copy(from).addScaledVector(toTarget, -from.dot(toTarget));
  if (bend.lengthSq() < 1e-6) bend.set(0, -1, 0);
  bend.normalize();

  to.set(0, 0, 0)
    .addScaledVector(toTarget, cosine * a)
    .addScaledVector(bend, sine * a);
  aimBone(upper, from, to);

  elbow.setFromMatrixPosition(lower.matrixWorld);
  wrist.setFromMatrixPosition(hand.matrixWorld);
  from.copy(wrist).sub(elbow);
  to.copy(shoulder).addScaledVector(toTarget, reach).sub(elbow);
  aimBone(lower, from, to);
}

/** Both hands of a hero take hold of its `reach` targets without crossing; one target serves both. */
export function heroReach({ g, parts, reach }: Avatar): void {
  if (!reach || !parts.bones) return;
  g.updateMatrixWorld(true);
  const given: (ReachTarget | undefined)[] = Array.isArray(reach)
    ? [...reach]
    : 'l' in reach || 'r' in reach
      ? [reach.l, reach.r]
      : [];
  const points = given.filter(target => !!target).map(target => worldPoint(target, new Vector3()));
  const [first, second = first] = points;
  if (!first || !second) return;
  const left = new Vector3().setFromMatrixPosition(parts.bones.upperarm_l.matrixWorld);
  const swap = left.distanceToSquared(second) < left.distanceToSquared(first);
  reachArm(parts, 'l', swap ? second : first);
  reachArm(parts, 'r', swap ? first : second);
}

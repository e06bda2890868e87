import { Group, Mesh, Object3D } from 'three';
import type { Avatar, RubiParts } from '../avatar_parts';
import { fuse } from '../bake';
import { outlineMaterial } from '../toon';
import { rubiModel } from './rubi_model';

const SCALE = 1.5;
const ARM_SCALE = 1.45;
/** Finer than that of the other heroes. */
const OUTLINE_WIDTH = 0.0105;
const FACE_DETAILS: readonly string[] = ['Blush', 'Brow', 'Smile', 'Nose', 'EyeR', 'EyeL'];

/** Merges all pieces of a group, but for the groups kept apart: an outlined mesh, and one of the face without. */
function bakeGroup(group: Object3D, apart: readonly Object3D[] = []): void {
  const plain: Mesh[] = [];
  const face: Mesh[] = [];
  const walk = (node: Object3D, ofFace: boolean) => {
    for (const child of node.children) {
      if (apart.includes(child)) continue;
      const detail = ofFace || FACE_DETAILS.includes(child.name);
      if (child instanceof Mesh) (detail ? face : plain).push(child);
      walk(child, detail);
    }
  };
  walk(group, false);
  if (plain.length > 0) fuse(group, plain, outlineMaterial(OUTLINE_WIDTH));
  if (face.length > 0) fuse(group, face, null);
}

/** Princess Rubi, who always wears the same. */
export function makeRubi(graphicsLevel: number): Avatar<RubiParts> {
  const root = rubiModel(graphicsLevel > 1 ? 0.7 : 0.5);
  const find = (name: string) => root.getObjectByName(name)!;
  const [body, head, tail] = [find('Body'), find('Head'), find('Tail')];
  const [armL, armR, legL, legR] = [find('ArmL'), find('ArmR'), find('LegL'), find('LegR')];
  const tails = [find('TwinTailR'), find('TwinTailL')];

  root.updateMatrixWorld(true);
  for (const twin of tails) {
    twin.userData['z0'] = twin.rotation.z;
    bakeGroup(twin);
  }
  for (const group of [body, head, armR, armL, legR, legL, tail]) bakeGroup(group, tails);
  for (const arm of [armL, armR]) arm.scale.setScalar(ARM_SCALE);
  root.scale.setScalar(SCALE);

  const hand = new Object3D();
  hand.position.set(0, -0.09, 0.03);
  hand.scale.setScalar(0.4);
  armR.getObjectByName('Forearm')!.add(hand);

  const g = new Group();
  g.add(root);
  return {
    g,
    parts: { rubi: true, root, body, head, armL, armR, legL, legR, tail, tails, hand, scale: SCALE },
  };
}

const SIT_LEGS = -1.35;
const SIT_SPREAD = 0.2;
const SIT_ARMS = -0.9;
const ARMS_UP = -2.4;
const HOLD_ARM = -1.3;
/** How far her arm stands off; a tool must pass beside the head. */
const ARM_SPREAD = 0.55;
const HOLD_SPREAD = 1.3;
/** Seconds a swing with a tool takes. */
const SWING_TIME = 0.3;

/** One frame of Rubi. `phase` grows with her steps, `swing` is the time left of a swing with the tool in her hand. */
export function animateRubi(
  { parts }: Avatar<RubiParts>,
  moving: boolean,
  air: boolean,
  phase: number,
  dt: number,
  sitting: boolean,
  swing: number,
): void {
  const { root, body, head, armL, armR, legL, legR, tail, tails, hand, scale } = parts;
  const time = performance.now() / 1000;
  const stride = moving ? 0.9 * Math.sin(phase) : 0;
  const ease = Math.min(1, 12 * dt);
  const turn = (limb: Object3D, axis: 'x' | 'z', target: number) => {
    limb.rotation[axis] += (target - limb.rotation[axis]) * ease;
  };
  turn(legL, 'x', sitting ? SIT_LEGS : air ? 0.5 : stride);
  turn(legR, 'x', sitting ? SIT_LEGS : air ? -0.3 : -stride);
  turn(legL, 'z', sitting ? SIT_SPREAD : 0);
  turn(legR, 'z', sitting ? -SIT_SPREAD : 0);

  const freeArm = (side: number) => (sitting ? SIT_ARMS : air ? ARMS_UP : side * 1.1 * stride);
  turn(armL, 'x', freeArm(-1));
  const holds = hand.children.length > 0;
  turn(armR, 'z', Math.sign(armR.position.x) * (holds ? HOLD_SPREAD : ARM_SPREAD));
  if (swing > 0) turn(armR, 'x', -0.3 - 2.3 * (swing / SWING_TIME));
  else turn(armR, 'x', holds ? HOLD_ARM : freeArm(1));
  // However far the arm stands off, the tool points ahead and a little away from the head.
  hand.rotation.set(0.95 * armR.rotation.x, 0, -1.08 * armR.rotation.z, 'ZYX');

  const walking = moving && !air;
  root.position.y = walking && !sitting ? Math.abs(Math.sin(phase)) * 0.03 : 0.006 * Math.sin(2 * time);
  root.scale.y = moving ? scale : scale * (1 + 0.012 * Math.sin(2.2 * time));
  body.rotation.z = moving ? 0.05 * Math.sin(phase) : 0;
  head.rotation.z = 0.04 * Math.sin(1.3 * time) + (moving ? 0.03 * Math.sin(phase) : 0);
  head.rotation.x = walking ? 0.05 : 0;
  tail.rotation.y = moving ? 0.5 * Math.sin(7 * time) : 0.3 * Math.sin(2.5 * time);
  tail.rotation.z = 0.08 * Math.sin(3 * time + 1);
  tails.forEach((twin, i) => {
    const sway = moving ? 0.22 * Math.sin(6 * time + 2 * i) : 0.06 * Math.sin(1.8 * time + 2 * i);
    twin.rotation.z = (twin.userData['z0'] as number) + sway;
    twin.rotation.x = moving ? -0.18 + 0.1 * Math.sin(2 * phase + i) : 0;
  });
}

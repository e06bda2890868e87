import { Quaternion, Vector3 } from 'three';
import { BONE_NAMES, type BoneName, type Side } from '../../world/characters/bones';
import { buildSkeleton, PELVIS_SCALE, setRigData } from '../../world/characters/rig';
import { RIG_BONES } from './rig_bones';

/** Limb places and directions are given as (outwards, up, forward), so that left and right read alike. */
type Vec = [outwards: number, up: number, forward: number];

/** Turns in radians: nod forward, turn to the hero's left, lean to the hero's right. */
type Turn = [nod: number, left: number, lean: number];

interface Arm {
  /** Directions of upper arm and forearm, in the frame of the chest. */
  upper: Vec;
  fore: Vec;
  /** Turns the hand about the forearm, thumb outwards. */
  roll?: number;
}

interface Leg {
  /** Place of the ankle over the ground; 0.11 stands on the sole. */
  ankle: Vec;
  /** Toes down, and the toes bent up against the foot. */
  pitch: number;
  toes: number;
  /** How far the knee and the toes point outwards. */
  out: number;
}

/** One moment of a hero, all in the scene's frame on the skeleton as it is shown. */
export interface Pose {
  /** The pelvis: to the left, height, forward. */
  pelvis: [left: number, height: number, forward: number];
  hips: Turn;
  chest: Turn;
  head: Turn;
  armL: Arm;
  armR: Arm;
  legL: Leg;
  legR: Leg;
}

type Numbers = number | readonly Numbers[] | { readonly [key: string]: Numbers };

function mixNumbers(a: Numbers, b: Numbers, share: number): Numbers {
  if (typeof a === 'number') return a + ((b as number) - a) * share;
  if (Array.isArray(a)) return a.map((value, i) => mixNumbers(value, (b as Numbers[])[i]!, share));
  return Object.fromEntries(
    Object.entries(a).map(([key, value]) => [
      key,
      mixNumbers(value, (b as Record<string, Numbers>)[key]!, share),
    ]),
  );
}

/** A pose between two others. */
export function mixPoses(a: Pose, b: Pose, share: number): Pose {
  return mixNumbers(a as unknown as Numbers, b as unknown as Numbers, share) as unknown as Pose;
}

setRigData({ src: '', bones: RIG_BONES, clips: {}, rootScale: 1, pelvisH: 0 });
const rest = buildSkeleton();
rest.root.updateMatrixWorld(true);
const restPlace = (bone: BoneName) => new Vector3().setFromMatrixPosition(rest[bone].matrixWorld);
const restTurn = new Map(BONE_NAMES.map(name => [name, rest[name].getWorldQuaternion(new Quaternion())]));

/** The avatar builder lifts the rig until the balls of the feet stand this high. */
const RIG_LIFT = 0.07 - Math.min(restPlace('foot_l').y, restPlace('ball_l').y);

const [X, Y, Z] = [new Vector3(1, 0, 0), new Vector3(0, 1, 0), new Vector3(0, 0, 1)];
const about = (axis: Vector3, angle: number) => new Quaternion().setFromAxisAngle(axis, angle);
const turned = ([nod, left, lean]: Turn) => about(Y, left).multiply(about(Z, lean)).multiply(about(X, nod));
const sided = ([outwards, up, forward]: Vec, side: Side) =>
  new Vector3(side === 'l' ? outwards : -outwards, up, forward);

/** Carries a bone on with `parent` and then the shortest way until it points along `direction`. */
function aimed(bone: BoneName, child: BoneName, parent: Quaternion, direction: Vector3): Quaternion {
  const now = restPlace(child).sub(restPlace(bone)).normalize().applyQuaternion(parent);
  return new Quaternion().setFromUnitVectors(now, direction.clone().normalize()).multiply(parent);
}

/** Turns of the bones against the T-pose, in the scene's frame. */
type Deltas = Map<BoneName, Quaternion>;

function poseArm(deltas: Deltas, side: Side, { upper, fore, roll = 0 }: Arm): void {
  const chest = deltas.get('spine_03')!;
  const inChest = (direction: Vec) => sided(direction, side).applyQuaternion(chest);
  const arm = aimed(`upperarm_${side}`, `lowerarm_${side}`, chest, inChest(upper));
  const forearm = aimed(`lowerarm_${side}`, `hand_${side}`, arm, inChest(fore));
  const rolled = about(inChest(fore).normalize(), side === 'l' ? -roll : roll);
  deltas.set(`clavicle_${side}`, chest).set(`upperarm_${side}`, arm);
  deltas.set(`lowerarm_${side}`, forearm).set(`hand_${side}`, rolled.multiply(forearm));
}

/** Two bones from hip to ankle; the knee bends forward. */
function poseLeg(deltas: Deltas, side: Side, leg: Leg, pelvis: Vector3): void {
  const hips = deltas.get('pelvis')!;
  const [thigh, knee, ankle] = [
    restPlace(`thigh_${side}`),
    restPlace(`calf_${side}`),
    restPlace(`foot_${side}`),
  ];
  const hip = thigh.clone().sub(restPlace('pelvis')).applyQuaternion(hips).add(pelvis);
  const way = sided(leg.ankle, side).sub(hip);
  const [a, b] = [thigh.distanceTo(knee), knee.distanceTo(ankle)];
  const reach = Math.min(way.length(), a + b - 0.0005);
  way.normalize();
  const forward = sided([Math.sin(leg.out), 0, Math.cos(leg.out)], side).applyQuaternion(hips);
  const bend = forward.addScaledVector(way, -forward.dot(way)).normalize();
  const cosine = (a * a + reach * reach - b * b) / (2 * a * reach);
  const toKnee = way
    .clone()
    .multiplyScalar(cosine * a)
    .addScaledVector(bend, Math.sqrt(Math.max(0, 1 - cosine * cosine)) * a);
  const upper = aimed(`thigh_${side}`, `calf_${side}`, hips, toKnee);
  const lower = aimed(`calf_${side}`, `foot_${side}`, upper, way.multiplyScalar(reach).sub(toKnee));
  const heading = about(Y, side === 'l' ? leg.out : -leg.out);
  const foot = heading.clone().multiply(about(X, leg.pitch));
  deltas.set(`thigh_${side}`, upper).set(`calf_${side}`, lower).set(`foot_${side}`, foot);
  deltas.set(`ball_${side}`, heading.multiply(about(X, leg.pitch - leg.toes)));
}

interface SolvedPose {
  /** The pelvis in the z-up frame of the root, in the units of the rig data. */
  pelvis: [number, number, number];
  /** Each bone's turn in its parent's frame. */
  turns: Map<BoneName, Quaternion>;
}

/** The rig carries its hips behind the chest; a bend here brings the chest back over them. */
const SMALL_OF_BACK = -0.4;

export function solvePose(pose: Pose): SolvedPose {
  const hips = turned(pose.hips);
  const chest = turned(pose.chest);
  const head = turned(pose.head);
  const place = new Vector3(...pose.pelvis);
  const deltas: Deltas = new Map([
    ['root', new Quaternion()],
    ['pelvis', hips],
    ['spine_01', hips.clone().slerp(chest, 0.35).multiply(about(X, SMALL_OF_BACK))],
    ['spine_02', hips.clone().slerp(chest, 0.7)],
    ['spine_03', chest],
    ['neck_01', chest.clone().slerp(head, 0.5)],
    ['Head', head],
  ]);
  poseArm(deltas, 'l', pose.armL);
  poseArm(deltas, 'r', pose.armR);
  poseLeg(deltas, 'l', pose.legL, place);
  poseLeg(deltas, 'r', pose.legR, place);

  const world = (bone: BoneName) => deltas.get(bone)!.clone().multiply(restTurn.get(bone)!);
  const turns = new Map(
    RIG_BONES.map(({ n, p }) => {
      const turn = world(n as BoneName);
      return [n as BoneName, p ? turn.premultiply(world(p as BoneName).invert()) : turn];
    }),
  );
  const inRoot = place.setY(place.y - RIG_LIFT).applyQuaternion(restTurn.get('root')!.clone().invert());
  inRoot.divideScalar(PELVIS_SCALE);
  return { pelvis: [inRoot.x, inRoot.y, inRoot.z], turns };
}

/*
 * Shows the guards whose behaviour is worked out in the guard rules. `bringGuard` builds the body
 * and three signs once; `poseGuard` then copies a guard's place, turn and state onto them and
 * changes nothing in the guard. The outer group stays where it is, and body and signs are moved
 * inside it. As the signs aren't children of the body, its crouching neither squashes nor tilts
 * them.
 */
import { BoxGeometry, Group, Mesh, type Sprite } from 'three';
import { attachPetModel } from '../../characters/creatures/attach';
import type { Creature } from '../../characters/creatures/creature';
import { markFigure } from '../../drawing/figures';
import { glowMaterial } from '../../drawing/materials';
import { EGG_WORLDS } from '../../farm/egg_worlds';
import type { EggGuard } from './guard_rules';
import { buildRobotGuard, moveRobot, type RobotGuard } from './robot';
import { sign } from './signs';

/** They stand taller than their pets. */
const SIZE = 1.25;
const ROBOT_SCALE = 0.62;
const ROBOT_HEIGHT = 3.8;

/** A guard as it is seen. */
export interface GuardView {
  g: Group;
  body: Creature;
  robot: RobotGuard | null;
  height: number;
  name: Sprite;
  zz: Sprite;
  al: Sprite;
}

export function bringGuard({ w }: EggGuard): GuardView {
  const { guard } = EGG_WORLDS[w]!;
  const body: Creature = new Group();
  // It leans the way it faces.
  body.rotation.order = 'YXZ';
  let robot: RobotGuard | null = null;
  // For a robot 3.8 * 1.25 = 4.75; a model replaces it with its own height below. `poseGuard`
  // needs it to sink the body and to place the signs.
  let height = ROBOT_HEIGHT * SIZE;
  if (guard.kind === 'robot') {
    robot = buildRobotGuard();
    markFigure(body, height);
    robot.g.scale.setScalar(ROBOT_SCALE * SIZE);
    body.add(robot.g);
  } else {
    height = guard.def.h * SIZE;
    const cube = new Mesh(new BoxGeometry(0.9, 0.9, 0.9).translate(0, 0.45, 0), glowMaterial('#FFC93C'));
    attachPetModel(body.add(cube), { ...guard.def, h: height }, guard.def.m);
  }
  const name = sign(`🛡️ ${guard.name}`, '#FFE9A8', [0, 0, 0], 5.8);
  const zz = sign('💤', '#BFD4FF', [0, 0, 0], 7);
  const al = sign('❗ Проснулся!', '#FF8A7A', [0, 0, 0], 5.8);
  return { g: new Group().add(body, name, zz, al), body, robot, height, name, zz, al };
}

export function poseGuard(view: GuardView, guard: EggGuard, time: number): void {
  const { body, robot, height, name, zz, al } = view;
  const { x, y, z, yaw, up, st } = guard;
  // At 1 the body leans by 0.55 radians, is squashed to about 0.82 of its height and sinks by 0.16
  // of it, 0.76 for a robot. At 0 all of this is gone, the breathing too.
  const crouch = 1 - up;
  body.position.set(x, y - 0.16 * crouch * height, z);
  body.rotation.set(0.55 * crouch, yaw, 0);
  const breath = 0.02 * crouch * Math.sin(1.6 * time);
  body.scale.set(1 + 0.04 * crouch, 1 - 0.18 * crouch + breath, 1 + 0.04 * crouch);
  // While it wakes, a guard only straightens up: its legs count as running once it chases or goes
  // home.
  const isRunning = st === 'chase' || st === 'back';
  if (robot) moveRobot(robot, isRunning, time);

  // Taken from the full height, so the signs don't sink with a crouching body.
  const top = y + height;
  name.position.set(x, top + 0.7, z);
  zz.visible = st === 'sleep';
  zz.position.set(x, top + 1.5 + 0.25 * Math.sin(2 * time), z);
  al.visible = st === 'wake';
  // The absolute value makes the sign hop up from 1.5 to 1.8, where the sleeping one sways both
  // ways around 1.5.
  al.position.set(x, top + 1.5 + 0.3 * Math.abs(Math.sin(9 * time)), z);
}

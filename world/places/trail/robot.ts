/*
 * Builds a robot out of coloured blocks and moves it from frame to frame. The body is one rigid
 * shape, while the arms and the flame are meshes of their own, handed back beside the group so
 * that moveRobot can reach them. The pose follows from the running flag and the time alone, so
 * nothing has to be remembered between frames.
 */
import { ConeGeometry, Group, Mesh } from 'three';
import {
  box,
  glowingShape,
  type Part,
  pair,
  sphere,
  tube,
} from '../../characters/creatures/exclusive/glowing_shape';
import type { Point } from '../../characters/shapes';
import { makeMaterial } from '../../drawing/materials';

const RED = '#E0503C';
const YELLOW = '#FFC93C';
const BLUE = '#3B9BE0';
const DARK = '#26324A';

const brick = (size: Point, color: string, at: Point): Part => ({
  solid: box(...size),
  color,
  at,
  glow: 0.12,
});
const stud = (color: string, at: Point): Part => ({ solid: tube(0.22, 0.22, 0.2, 12), color, at, glow: 0 });

const BODY: readonly Part[] = [
  brick([2.2, 2, 1.5], RED, [0, 1.8, 0]),
  ...pair(stud(RED, [0.6, 2.9, 0.35])),
  ...pair(stud(RED, [0.6, 2.9, -0.35])),
  brick([0.9, 0.55, 0.1], YELLOW, [0, 1.9, 0.78]),
  brick([1.5, 1.2, 1.3], YELLOW, [0, 3.4, 0]),
  ...pair(stud(YELLOW, [0.3, 4.05, 0])),
  ...pair(brick([0.3, 0.3, 0.12], DARK, [0.35, 3.5, 0.68])),
  brick([0.7, 0.14, 0.12], DARK, [0, 3.1, 0.68]),
  brick([0.12, 0.7, 0.12], '#8A8FA0', [0, 4.4, 0]),
  { solid: sphere(0.2), color: '#FF3B2F', at: [0, 4.8, 0], glow: 0.9 },
  ...pair(brick([0.8, 0.9, 0.8], BLUE, [0.5, 0.35, 0])),
];
/**
 * Measured from the shoulder, which sits at height 2.5. Both blocks lie below zero, so turning the
 * mesh swings the arm from its upper end and not around its middle.
 */
const ARM: readonly Part[] = [
  brick([0.6, 1.5, 0.6], BLUE, [0, -0.6, 0]),
  brick([0.8, 0.5, 0.8], YELLOW, [0, -1.5, 0]),
];

export interface RobotGuard {
  g: Group;
  arms: readonly [Mesh, Mesh];
  flame: Mesh;
}

/** A builder of toy bricks. It looks along +z. */
export function buildRobotGuard(): RobotGuard {
  const arm = (x: number) => {
    const mesh = glowingShape('arm of the robot', ARM);
    mesh.position.set(x, 2.5, 0);
    return mesh;
  };
  // The order counts: moveRobot takes the first as left and the second as right.
  const arms = [arm(-1.4), arm(1.4)] as const;
  // A cone points up by default, so half a turn makes the tip point down. The turn is baked into
  // the geometry, which leaves the mesh's own y scale free to stretch the flame along its length.
  const flame = new Mesh(
    new ConeGeometry(0.5, 1, 10).rotateX(Math.PI),
    makeMaterial('#FFB347', { emissive: '#FFB347', transparent: true, opacity: 0.8 }),
  );
  flame.position.y = -0.35;
  return { g: new Group().add(glowingShape('robot', BODY), ...arms, flame), arms, flame };
}

export function moveRobot(
  { arms: [left, right], flame }: RobotGuard,
  isRunning: boolean,
  time: number,
): void {
  // Swings up to 0.7 radians either way, about 40 degrees, and hangs straight down when the robot
  // isn't running.
  left.rotation.x = isRunning ? 0.7 * Math.sin(6 * time) : 0;
  right.rotation.x = -left.rotation.x;
  // Flickers between 0.5 and 1.1 of its length, also while the robot stands still.
  flame.scale.y = 0.8 + 0.3 * Math.sin(20 * time);
}

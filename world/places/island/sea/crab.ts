import {
  type BufferGeometry,
  CapsuleGeometry,
  ExtrudeGeometry,
  Mesh,
  Quaternion,
  Shape,
  Vector3,
} from 'three';
import type { Creature } from '../../../characters/creatures/creature';
import { makeKeeper } from '../../../characters/creatures/keeper';
import { toonMaterial } from '../../../characters/toon';
import type { Point } from '../../../core/world_record';
import { ball, join, onBothSides, piece } from '../../../drawing/painted';

const RED = '#F2503F';
const DARK = '#C9362F';
const UP = new Vector3(0, 1, 0);
type Place = readonly [x: number, y: number, z: number];

/** The trader of the sea: a round body between two claws and on four legs. */
export function makeCrab(at: Point): Creature {
  const crab = makeKeeper(at, '🦀 Краб-торговец', 2.7, {
    m: 'B_GreenBlob',
    h: 1.5,
    gray: 1.5,
    tint: '#FF5A4D',
  });
  const pieces = onBothSides(side => [...eye(side), ...arm(side), ...leg(side, 0.16), ...leg(side, -0.36)]);
  const limbs = new Mesh(
    // Only what is cut from a sheet has no index.
    join(pieces.map(one => (one.index ? one.toNonIndexed() : one))),
    toonMaterial('#FFFFFF', { vertexColors: true }),
  );
  limbs.castShadow = true;
  return crab.add(limbs);
}

const eye = (side: number): BufferGeometry[] => [
  ball(0.2, '#FFFFFF', { at: [0.2 * side, 0.82, 0.57], scale: [1, 1.28, 0.8] }),
  ball(0.12, '#2B2340', { at: [0.2 * side, 0.83, 0.66], scale: [1, 1.25, 0.6] }),
  ball(0.042, '#FFFFFF', { at: [0.2 * side + 0.03, 0.89, 0.725] }),
];

const arm = (side: number): BufferGeometry[] => [
  rod([0.7 * side, 0.5, 0.28], [1 * side, 0.52, 0.42], 0.12, RED),
  rod([1 * side, 0.52, 0.42], [1.08 * side, 0.82, 0.5], 0.12, RED),
  piece(claw(side), RED, { at: [1.1 * side, 1.12, 0.5], turn: [0, -0.25 * side, -0.1 * side] }),
];

const leg = (side: number, z: number): BufferGeometry[] => [
  rod([0.5 * side, 0.3, z * 0.8], [0.9 * side, 0.44, z * 1.1], 0.1, DARK),
  rod([0.9 * side, 0.44, z * 1.1], [1.08 * side, 0.07, z * 1.4], 0.08, DARK),
];

function rod(from: Place, to: Place, radius: number, color: string): BufferGeometry {
  const [start, end] = [new Vector3(...from), new Vector3(...to)];
  const way = end.clone().sub(start);
  const turn = new Quaternion().setFromUnitVectors(UP, way.clone().normalize());
  const shape = new CapsuleGeometry(radius, way.length(), 3, 8).applyQuaternion(turn);
  return piece(shape, color, { at: start.lerp(end, 0.5).toArray() });
}

/** Open pincers, the large one outside. */
function claw(side: number): BufferGeometry {
  const outline = new Shape()
    .moveTo(0, -0.32)
    .bezierCurveTo(0.38 * side, -0.3, 0.46 * side, 0.24, 0.06 * side, 0.46)
    .quadraticCurveTo(0.18 * side, 0.2, 0.02 * side, 0.02)
    .quadraticCurveTo(-0.02 * side, 0.18, -0.17 * side, 0.32)
    .bezierCurveTo(-0.38 * side, 0.12, -0.3 * side, -0.3, 0, -0.32);
  const bevel = { bevelSize: 0.05, bevelThickness: 0.1, bevelSegments: 2 };
  return new ExtrudeGeometry(outline, { depth: 0.1, curveSegments: 7, ...bevel }).translate(0, 0, -0.05);
}

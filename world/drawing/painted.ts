import {
  BoxGeometry,
  BufferAttribute,
  type BufferGeometry,
  Color,
  CylinderGeometry,
  Euler,
  Matrix4,
  Mesh,
  Quaternion,
  SphereGeometry,
  Vector3,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { glowInOwnColor, makeMaterial } from './materials';

type Triple = readonly [x: number, y: number, z: number];

interface Pose {
  at?: Triple;
  scale?: Triple;
  turn?: Triple;
}

/** A shape in its own colour at its place, ready to be joined with others. A glow makes it so much brighter. */
export function piece(shape: BufferGeometry, color: string, pose: Pose = {}, glow = 0): BufferGeometry {
  const { at = [0, 0, 0], scale = [1, 1, 1], turn = [0, 0, 0] } = pose;
  shape.applyMatrix4(
    new Matrix4().compose(
      new Vector3(...at),
      new Quaternion().setFromEuler(new Euler(...turn)),
      new Vector3(...scale),
    ),
  );
  const { r, g, b } = new Color(color).multiplyScalar(1 + glow);
  const colors = new Float32Array(3 * shape.getAttribute('position').count);
  for (let i = 0; i < colors.length; i += 3) colors.set([r, g, b], i);
  return shape.setAttribute('color', new BufferAttribute(colors, 3));
}

export const ball = (radius: number, color: string, pose?: Pose, glow?: number): BufferGeometry =>
  piece(new SphereGeometry(radius, 14, 10), color, pose, glow);

export const brick = (size: Triple, color: string, pose?: Pose, glow?: number): BufferGeometry =>
  piece(new BoxGeometry(...size), color, pose, glow);

/** Upright, or a cone when one radius is 0. */
export const pillar = (
  top: number,
  bottom: number,
  height: number,
  color: string,
  pose?: Pose,
  glow?: number,
  sides = 20,
): BufferGeometry => piece(new CylinderGeometry(top, bottom, height, sides), color, pose, glow);

/** Calls for the left and the right. */
export const onBothSides = (make: (side: 1 | -1) => BufferGeometry[]): BufferGeometry[] => [
  ...make(-1),
  ...make(1),
];

/** Pieces joined to one shape, which costs one draw. */
export const join = (pieces: readonly BufferGeometry[]): BufferGeometry => mergeGeometries([...pieces]);

const paint = makeMaterial('#FFFFFF', { vertexColors: true });

/** All that is made of pieces shares one material. */
export function paintedMesh(shape: BufferGeometry): Mesh {
  const mesh = new Mesh(shape, paint);
  mesh.castShadow = true;
  return mesh;
}

const light = makeMaterial('#FFFFFF', {
  vertexColors: true,
  emissive: '#FFFFFF',
  emissiveIntensity: 0.7,
});
glowInOwnColor(light);

/** Lamps, bulbs and signs: they shine in their colours on the dark side too. */
export const shiningMesh = (shape: BufferGeometry): Mesh => new Mesh(shape, light);

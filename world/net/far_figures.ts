import {
  type BufferGeometry,
  CapsuleGeometry,
  Color,
  InstancedMesh,
  Matrix4,
  Quaternion,
  SphereGeometry,
  Vector3,
} from 'three';
import { fullLook, heroLook } from '../characters/hero_looks';
import { scene } from '../core/graphics';
import type { Peer } from '../core/peer';
import type { Point } from '../core/world_record';
import { makeMaterial } from '../drawing/materials';

/** Rooms hold fewer. */
const MOST = 64;
/** The height of a hero. */
const H = 2;

interface Part {
  color: Color;
  /** The height of its middle and half its size, as shares of the hero's height. */
  y: number;
  size: readonly [number, number, number];
}

/** What is seen of a hero from afar: legs, body, head, and hair or hat. */
export type FarLook = readonly [legs: Part, body: Part, head: Part, hair: Part];

export function farLook({ hero, outfit }: Pick<Peer, 'hero' | 'outfit'>): FarLook {
  const look = fullLook({ ...heroLook(hero), ...outfit.look });
  const isBarelegged = look.bottom === 'none' || look.top === 'leotard' || look.top === 'dress';
  return [
    { color: new Color(isBarelegged ? look.skin : look.bottomC), y: 0.2, size: [0.1, 0.11, 0.08] },
    { color: new Color(look.topC), y: 0.5, size: [0.13, 0.09, 0.1] },
    { color: new Color(look.skin), y: 0.8, size: [0.17, 0.17, 0.17] },
    { color: new Color(look.hat ? look.hatC : look.hairC), y: 0.88, size: [0.18, 0.11, 0.18] },
  ];
}

/** All far players together are two draws. */
let shapes: readonly [capsules: InstancedMesh, balls: InstancedMesh] | null = null;

function makeShapes(): NonNullable<typeof shapes> {
  const make = (shape: BufferGeometry) => {
    const mesh = new InstancedMesh(shape, makeMaterial('#FFFFFF'), 2 * MOST);
    mesh.frustumCulled = false;
    mesh.count = 0;
    scene.add(mesh);
    return mesh;
  };
  return [make(new CapsuleGeometry(1, 1, 3, 8)), make(new SphereGeometry(1, 10, 8))];
}

/** Begins a frame: nobody is far yet. */
export function clearFarFigures(): void {
  for (const mesh of shapes ?? []) mesh.count = 0;
}

const matrix = new Matrix4();
const place = new Vector3();
const size = new Vector3();
const turn = new Quaternion();
const UP = new Vector3(0, 1, 0);

/** Stands a far player there for this frame. */
export function showFarFigure(look: FarLook, { x, y, z }: Point, yaw: number): void {
  shapes ??= makeShapes();
  if (shapes[0].count >= 2 * MOST) return;
  turn.setFromAxisAngle(UP, yaw);
  for (const [i, part] of look.entries()) {
    const mesh = shapes[i < 2 ? 0 : 1];
    matrix.compose(place.set(x, y + part.y * H, z), turn, size.set(...part.size).multiplyScalar(H));
    mesh.setMatrixAt(mesh.count, matrix);
    mesh.setColorAt(mesh.count, part.color);
    mesh.count++;
  }
}

/** Ends the frame. */
export function drawFarFigures(): void {
  for (const mesh of shapes ?? []) {
    mesh.visible = mesh.count > 0;
    if (!mesh.visible) continue;
    mesh.instanceMatrix.needsUpdate = true;
    mesh.instanceColor!.needsUpdate = true;
  }
}

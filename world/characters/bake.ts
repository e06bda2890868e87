import {
  BufferAttribute,
  BufferGeometry,
  Matrix3,
  Matrix4,
  Mesh,
  type MeshBasicMaterial,
  MeshToonMaterial,
  type Object3D,
  Sprite,
} from 'three';
import { outlineMaterial, toonMaterial } from './toon';

const OUTLINE_WIDTH = 0.022;
let shell: MeshBasicMaterial | null = null;

const normalMatrix = new Matrix3();
const toFrame = new Matrix4();
const frameInverse = new Matrix4();

/** One geometry of many meshes, in the frame of `frame`, each vertex in the colour of its mesh's material. */
export function mergeMeshes(meshes: readonly Mesh[], frame: Object3D): BufferGeometry {
  let vertices = 0;
  let corners = 0;
  for (const { geometry } of meshes) {
    const count = geometry.getAttribute('position').count;
    vertices += count;
    corners += geometry.index?.count ?? count;
  }
  const positions = new Float32Array(vertices * 3);
  const normals = new Float32Array(vertices * 3);
  const colors = new Float32Array(vertices * 3);
  const index = vertices > 65535 ? new Uint32Array(corners) : new Uint16Array(corners);

  frameInverse.copy(frame.matrixWorld).invert();
  let vertex = 0;
  let corner = 0;
  for (const { geometry, material, matrixWorld } of meshes) {
    const from = geometry.getAttribute('position').array;
    const fromNormals = geometry.getAttribute('normal').array;
    const m = toFrame.multiplyMatrices(frameInverse, matrixWorld).elements as number[];
    const n = normalMatrix.getNormalMatrix(toFrame).elements as number[];
    const { r, g, b } = (material as MeshToonMaterial).color;
    const count = geometry.getAttribute('position').count;
    for (let i = 0; i < count * 3; i += 3) {
      const at = vertex * 3 + i;
      const x = from[i]!;
      const y = from[i + 1]!;
      const z = from[i + 2]!;
      positions[at] = m[0]! * x + m[4]! * y + m[8]! * z + m[12]!;
      positions[at + 1] = m[1]! * x + m[5]! * y + m[9]! * z + m[13]!;
      positions[at + 2] = m[2]! * x + m[6]! * y + m[10]! * z + m[14]!;
      const u = fromNormals[i]!;
      const v = fromNormals[i + 1]!;
      const w = fromNormals[i + 2]!;
      const nx = n[0]! * u + n[3]! * v + n[6]! * w;
      const ny = n[1]! * u + n[4]! * v + n[7]! * w;
      const nz = n[2]! * u + n[5]! * v + n[8]! * w;
      const length = Math.sqrt(nx * nx + ny * ny + nz * nz) || 1;
      normals[at] = nx / length;
      normals[at + 1] = ny / length;
      normals[at + 2] = nz / length;
      colors[at] = r;
      colors[at + 1] = g;
      colors[at + 2] = b;
    }
    const order = geometry.index?.array;
    const length = order?.length ?? count;
    for (let i = 0; i < length; i++) index[corner + i] = vertex + (order ? order[i]! : i);
    vertex += count;
    corner += length;
  }
  const merged = new BufferGeometry();
  merged.setAttribute('position', new BufferAttribute(positions, 3));
  merged.setAttribute('normal', new BufferAttribute(normals, 3));
  merged.setAttribute('color', new BufferAttribute(colors, 3));
  merged.setIndex(new BufferAttribute(index, 1));
  return merged;
}

/** `outline` keeps the world's outline pass away, `ol` that of the fitting room. */
export function markOutlined<T extends Object3D>(piece: T): T {
  piece.userData['outline'] = true;
  piece.userData['ol'] = true;
  return piece;
}

/** The material of merged meshes: the colours come from their vertices. */
export const vertexToon = () => toonMaterial('#FFFFFF', { vertexColors: true });

function isOpaquePaint(piece: Object3D): piece is Mesh {
  return (
    piece instanceof Mesh &&
    piece.material instanceof MeshToonMaterial &&
    !piece.material.transparent &&
    !piece.material.map
  );
}

/**
 * Makes one mesh and its outline of the opaque pieces on a bone. Everything else on it moves directly under the bone.
 * World matrices must be up to date.
 */
export function bakeBone(bone: Object3D): void {
  const opaque: Mesh[] = [];
  const kept: Object3D[] = [];
  const walk = (node: Object3D) => {
    for (const child of node.children) {
      if ('isBone' in child) continue;
      if (isOpaquePaint(child)) opaque.push(child);
      else if (child instanceof Mesh || child instanceof Sprite) kept.push(child);
      walk(child);
    }
  };
  walk(bone);
  if (opaque.length < 2) return;
  const merged = mergeMeshes(opaque, bone);
  for (const piece of kept) bone.attach(piece);
  for (const piece of opaque) piece.removeFromParent();
  shell ??= outlineMaterial(OUTLINE_WIDTH);
  const body = markOutlined(new Mesh(merged, vertexToon()));
  body.castShadow = true;
  bone.add(body, markOutlined(new Mesh(merged, shell)));
}

import {
  BufferAttribute,
  BufferGeometry,
  DoubleSide,
  type Material,
  Matrix3,
  Matrix4,
  Mesh,
  type MeshBasicMaterial,
  MeshToonMaterial,
  type Object3D,
  Sprite,
  Vector3,
} from 'three';
import { outlineMaterial, toonMaterial } from './toon';

const OUTLINE_WIDTH = 0.022;

const normalMatrix = new Matrix3();
const toFrame = new Matrix4();
const frameInverse = new Matrix4();

/** Turned normals keep their length. */
function turnNormals(from: ArrayLike<number>, turn: Matrix4, to: Float32Array, at: number): void {
  const n = normalMatrix.getNormalMatrix(turn).elements as number[];
  for (let i = 0; i < from.length; i += 3) {
    const u = from[i]!;
    const v = from[i + 1]!;
    const w = from[i + 2]!;
    const x = n[0]! * u + n[3]! * v + n[6]! * w;
    const y = n[1]! * u + n[4]! * v + n[7]! * w;
    const z = n[2]! * u + n[5]! * v + n[8]! * w;
    const scale = Math.sqrt((u * u + v * v + w * w) / (x * x + y * y + z * z || 1));
    to[at + i] = x * scale;
    to[at + i + 1] = y * scale;
    to[at + i + 2] = z * scale;
  }
}

/** How far beyond its own width an outline may reach at a sharp tip. */
const LONGEST_TIP = 2;

const rounded = new WeakMap<BufferGeometry, Float32Array>();

/**
 * Normals that agree where faces meet in an edge or a tip: along them an outline grows without tearing open. They are
 * longer there, so that it stays equally wide on every face.
 */
function roundedNormals(geometry: BufferGeometry): Float32Array {
  const known = rounded.get(geometry);
  if (known) return known;
  const places = geometry.getAttribute('position').array;
  const normals = Float32Array.from(geometry.getAttribute('normal').array);
  const corners = new Map<number, number[]>();
  // Places to a tenth of a millimetre, packed into one number.
  const step = (i: number) => Math.round(places[i]! * 1e4) + 5e4;
  for (let i = 0; i < places.length; i += 3) {
    const key = (step(i) * 1e5 + step(i + 1)) * 1e5 + step(i + 2);
    const corner = corners.get(key);
    if (corner) corner.push(i);
    else corners.set(key, [i]);
  }
  const normal = new Vector3();
  for (const corner of corners.values()) {
    const sum = new Vector3();
    for (const i of corner) sum.add(normal.fromArray(normals, i));
    if (sum.length() < 1e-3) continue;
    sum.normalize();
    const steepest = Math.min(...corner.map(i => sum.dot(normal.fromArray(normals, i))));
    sum.multiplyScalar(1 / Math.max(steepest, 1 / LONGEST_TIP));
    for (const i of corner) sum.toArray(normals, i);
  }
  rounded.set(geometry, normals);
  return normals;
}

/** A small thing on a bigger one, which shows no outline of its own. */
export function markTrim<T extends Object3D>(piece: T): T {
  piece.userData['trim'] = true;
  return piece;
}

/** The merged body once more, its normals rounded, without what is trim. */
function outlineGeometry(body: BufferGeometry, meshes: readonly Mesh[], frame: Object3D): BufferGeometry {
  const normals = new Float32Array(body.getAttribute('position').count * 3);
  frameInverse.copy(frame.matrixWorld).invert();
  let at = 0;
  let corner = 0;
  const corners: number[] = [];
  for (const { geometry, matrixWorld, userData } of meshes) {
    const end = corner + (geometry.index?.count ?? geometry.getAttribute('position').count);
    if (userData['trim']) corner = end;
    while (corner < end) corners.push(body.index!.getX(corner++));
    const from = roundedNormals(geometry);
    turnNormals(from, toFrame.multiplyMatrices(frameInverse, matrixWorld), normals, at);
    at += from.length;
  }
  const outline = new BufferGeometry();
  for (const name of ['position', 'skinIndex', 'skinWeight']) {
    if (body.hasAttribute(name)) outline.setAttribute(name, body.getAttribute(name));
  }
  outline.setAttribute('normal', new BufferAttribute(normals, 3));
  outline.setIndex(corners);
  return outline;
}

/** One geometry of many meshes, in the frame of `frame`, each vertex in the colour of its mesh's material. */
function mergeGeometries(meshes: readonly Mesh[], frame: Object3D): BufferGeometry {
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
    const m = toFrame.multiplyMatrices(frameInverse, matrixWorld).elements as number[];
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
      colors[at] = r;
      colors[at + 1] = g;
      colors[at + 2] = b;
    }
    turnNormals(geometry.getAttribute('normal').array, toFrame, normals, vertex * 3);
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

/** Makes the mesh of many merged pieces. */
type Hang = (geometry: BufferGeometry, paint: Material, pieces: readonly Mesh[]) => Mesh;
const still: Hang = (geometry, paint) => new Mesh(geometry, paint);

/** One mesh that takes the place of many; its paint must take the colours from the vertices. */
export function mergeMeshes(meshes: readonly Mesh[], frame: Object3D, paint: Material, hang = still): Mesh {
  const merged = markOutlined(hang(mergeGeometries(meshes, frame), paint, meshes));
  merged.castShadow = true;
  return merged;
}

/**
 * Replaces toon pieces by one mesh that takes its colours from its vertices, and gives it an outline if one is named.
 * World matrices must be up to date.
 */
export function fuse(
  parent: Object3D,
  pieces: readonly Mesh[],
  outline: MeshBasicMaterial | null,
  hang = still,
): void {
  const paint = toonMaterial('#FFFFFF', { vertexColors: true, shadowSide: DoubleSide });
  const body = mergeMeshes(pieces, parent, paint, hang);
  parent.add(body);
  if (outline)
    parent.add(markOutlined(hang(outlineGeometry(body.geometry, pieces, parent), outline, pieces)));
  for (const piece of pieces) piece.removeFromParent();
}

function isOpaquePaint(piece: Object3D): piece is Mesh {
  return (
    piece instanceof Mesh &&
    piece.material instanceof MeshToonMaterial &&
    !piece.material.transparent &&
    !piece.material.map
  );
}

/**
 * Makes one mesh and its outline of the opaque pieces on a bone, if there are so many. Everything else on it moves directly under the bone.
 * World matrices must be up to date.
 */
export function bakeBone(bone: Object3D, hang?: Hang, fewest = 2): void {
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
  if (opaque.length < fewest) return;
  for (const piece of kept) bone.attach(piece);
  fuse(bone, opaque, outlineMaterial(OUTLINE_WIDTH), hang);
}

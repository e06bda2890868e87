import {
  BackSide,
  type BufferGeometry,
  Color,
  DataTexture,
  type Material,
  Mesh,
  MeshBasicMaterial,
  MeshToonMaterial,
  type MeshToonMaterialParameters,
  NearestFilter,
  type Object3D,
  RedFormat,
  Vector3,
} from 'three';
import { capsule, fineSphere, type Point, unitSphere } from './shapes';

export const OUTLINE_COLOR = '#26324A';
const SHADING_LEVELS = [78, 150, 222];

let gradient: DataTexture | null = null;

/** The three flat shading steps that all toon materials share. */
function shadingSteps(): DataTexture {
  if (!gradient) {
    gradient = new DataTexture(new Uint8Array(SHADING_LEVELS), SHADING_LEVELS.length, 1, RedFormat);
    gradient.minFilter = NearestFilter;
    gradient.magFilter = NearestFilter;
    gradient.needsUpdate = true;
  }
  return gradient;
}

const materials = new Map<string, MeshToonMaterial>();

/** A toon material from the page's cache. It is shared: never change or dispose of it. */
export function toonMaterial(color: string, options: MeshToonMaterialParameters = {}): MeshToonMaterial {
  const key = color + JSON.stringify(options);
  let material = materials.get(key);
  if (!material) {
    material = ownToonMaterial({ color, ...options });
    material.userData['shared'] = true;
    materials.set(key, material);
  }
  return material;
}

/** A toon material outside the cache, for what carries a texture. */
export function ownToonMaterial(options: MeshToonMaterialParameters): MeshToonMaterial {
  return new MeshToonMaterial({ gradientMap: shadingSteps(), ...options });
}

const rims = new Map<number, MeshBasicMaterial>();

/** Draws a dark rim: back faces pushed outwards along their normals by `thickness`. Shared by all who ask for it. */
export function outlineMaterial(thickness: number): MeshBasicMaterial {
  const known = rims.get(thickness);
  if (known) return known;
  const material = new MeshBasicMaterial({ color: OUTLINE_COLOR, side: BackSide, toneMapped: false });
  material.userData['shared'] = true;
  material.onBeforeCompile = shader => {
    shader.vertexShader = shader.vertexShader.replace(
      '#include <begin_vertex>',
      `vec3 transformed = position + normal * ${thickness.toFixed(5)};`,
    );
  };
  material.customProgramCacheKey = () => `outline ${thickness}`;
  rims.set(thickness, material);
  return material;
}

/** Darker below 1, lighter above; works in linear light like the renderer. */
export function shadeColor(color: string, factor: number): string {
  return `#${new Color(color).multiplyScalar(factor).getHexString()}`;
}

export function mixToWhite(color: string, share: number): string {
  return `#${new Color(color).lerp(new Color('#FFFFFF'), share).getHexString()}`;
}

/** Places a piece. A colour text stands for its toon material; one scale factor serves all axes. */
export function addMesh(
  parent: Object3D,
  geometry: BufferGeometry,
  paint: Material | string,
  x = 0,
  y = 0,
  z = 0,
  sx?: number,
  sy?: number,
  sz?: number,
): Mesh {
  const mesh = new Mesh(geometry, typeof paint === 'string' ? toonMaterial(paint) : paint);
  mesh.position.set(x, y, z);
  if (sx !== undefined) mesh.scale.set(sx, sy ?? sx, sz ?? sx);
  mesh.castShadow = true;
  parent.add(mesh);
  return mesh;
}

export interface Placing {
  turn?: Point;
  scale?: Point;
}

/** Places a piece that is turned or stretched. */
export function place(
  parent: Object3D,
  geometry: BufferGeometry,
  paint: Material | string,
  at: Point,
  { turn = [0, 0, 0], scale = [1, 1, 1] }: Placing = {},
): Mesh {
  const piece = addMesh(parent, geometry, paint, ...at, ...scale);
  piece.rotation.set(...turn);
  return piece;
}

/** Larger balls are heads and their hair: coarse ones would meet in a ragged hairline. */
const LARGE = 0.3;

/** A ball of radius `sx`, or an ellipsoid of three radii. */
export function addBlob(
  parent: Object3D,
  paint: Material | string,
  x: number,
  y: number,
  z: number,
  sx: number,
  sy?: number,
  sz?: number,
): Mesh {
  return addMesh(parent, sx > LARGE ? fineSphere() : unitSphere(), paint, x, y, z, sx, sy, sz);
}

const UP = new Vector3(0, 1, 0);
const FORWARD = new Vector3(0, 0, 1);

/** A capsule whose straight part runs from `a` to `b`. */
export function addLimb(
  parent: Object3D,
  a: Vector3,
  b: Vector3,
  radius: number,
  paint: Material | string,
): Mesh {
  const along = b.clone().sub(a);
  const middle = a.clone().lerp(b, 0.5);
  const limb = addMesh(parent, capsule(radius, along.length()), paint, middle.x, middle.y, middle.z);
  if (along.lengthSq() > 0) limb.quaternion.setFromUnitVectors(UP, along.normalize());
  return limb;
}

/** Turns a ring so that the segment from `a` to `b` runs through it. */
export function threadRing<T extends Object3D>(piece: T, a: Vector3, b: Vector3): T {
  piece.quaternion.setFromUnitVectors(FORWARD, b.clone().sub(a).normalize());
  return piece;
}

import { BufferAttribute, BufferGeometry, Fog, type Material, Mesh, Sphere, Vector3 } from 'three';
import { CHUNK_SIZE, type Chunk, chunkKey } from '../core/block_map';
import { chunkIndex, dirtyChunks } from '../core/blocks';
import { camera, GFX, renderer, scene } from '../core/graphics';
import { W } from '../core/world_record';
import { BLOCK_MATS } from './block_materials';
import { HOLED } from './block_palette';
import { type ChunkFaces, type FaceBatch, findFaces, TILED } from './chunk_faces';
import { tiledMaterial } from './tiled_material';

/** The meshes of each chunk now in the scene, one for each face material. */
export const chunkMeshes = new Map<string, Mesh[]>();

/** Whether new chunk meshes cast shadows. */
export let chunkShadows = true;

export function setChunkShadows(on: boolean): void {
  chunkShadows = on;
}

let syncFurniture = (): void => {};

/** Furniture lies among the blocks, and has models of its own. */
export function connectFurniture(sync: () => void): void {
  syncFurniture = sync;
}

/** Brings the scene up to date. Whoever changes blocks calls it once after the changes. */
export function rebuildDirtyChunks(): void {
  for (const key of dirtyChunks) meshChunk(key);
  syncFurniture();
}

/** Chunks that the mist hides at the start, the nearest last. */
let misty: string[] = [];
/** Milliseconds of a frame for them. */
const MISTY_TIME = 3;

/** The first picture needs only what is seen in it: the rest of a large place follows while the child plays. */
export function meshFirstView(): void {
  const distance = (key: string) => {
    const { cx, cz } = chunkIndex.get(key) ?? { cx: 0, cz: 0 };
    return Math.hypot((cx + 0.5) * CHUNK_SIZE - W.spawn.x, (cz + 0.5) * CHUNK_SIZE - W.spawn.z);
  };
  const sight = W.fog[1] + CHUNK_SIZE;
  misty = [...dirtyChunks].filter(key => distance(key) > sight).sort((a, b) => distance(b) - distance(a));
  for (const key of misty) dirtyChunks.delete(key);
  rebuildDirtyChunks();
}

/** Called every frame. */
export function meshMistyChunks(): void {
  const end = performance.now() + MISTY_TIME;
  while (misty.length > 0 && performance.now() < end) meshChunk(misty.pop()!);
}

/**
 * Lets the graphics card prepare what the scene is drawn with while the page goes on building it. The chunk at the
 * start point, meshed ahead of the others, brings the blocks' own materials in.
 */
export function prepareShaders(): void {
  meshChunk(chunkKey(Math.floor(W.spawn.x / CHUNK_SIZE), Math.floor(W.spawn.z / CHUNK_SIZE)));
  renderer.compile(scene, camera);
}

/**
 * On simple graphics the sky has the colour of the mist, so a chunk that lies wholly in it can't be seen. With a sky
 * dome it still shows against the sky.
 */
export function hideMistyChunks(): void {
  if (GFX > 0 || !(scene.fog instanceof Fog)) return;
  const reach = scene.fog.far + CHUNK_SIZE;
  const { x, z } = camera.position;
  for (const meshes of chunkMeshes.values()) {
    for (const mesh of meshes) {
      const { center } = mesh.geometry.boundingSphere as Sphere;
      mesh.visible = Math.hypot(center.x - x, center.z - z) < reach;
    }
  }
}

function meshChunk(key: string): void {
  dirtyChunks.delete(key);
  for (const mesh of chunkMeshes.get(key) ?? []) {
    scene.remove(mesh);
    // The index is shared by all chunks and must outlive this one.
    mesh.geometry.setIndex(null);
    mesh.geometry.dispose();
  }
  chunkMeshes.delete(key);
  const chunk = chunkIndex.get(key);
  if (chunk === undefined || chunk.size === 0) return;
  const meshes = makeMeshes(chunk, findFaces(chunk, GFX > 0));
  if (meshes.length === 0) return;
  scene.add(...meshes);
  chunkMeshes.set(key, meshes);
}

/** All meshes of a chunk draw from the same arrays, each its own stretch. */
function makeMeshes(chunk: Chunk, { batches, positions, normals, uvs, colors }: ChunkFaces): Mesh[] {
  const attributes: Record<string, BufferAttribute> = {
    position: new BufferAttribute(positions, 3),
    normal: new BufferAttribute(normals, 4, true),
    uv: new BufferAttribute(uvs, 2),
  };
  if (colors) attributes.color = new BufferAttribute(colors, 4, true);
  const index = quadIndex(positions.length / 12);

  const meshes = batches.map(({ kind, start, faces, bottom, top }) => {
    const geometry = new BufferGeometry();
    for (const name in attributes) geometry.setAttribute(name, attributes[name] as BufferAttribute);
    geometry.setIndex(index);
    geometry.setDrawRange(start * 6, faces * 6);
    geometry.boundingSphere = sphereAround(chunk, bottom, top);
    const mesh = new Mesh(geometry, kind === TILED ? tiledMaterial() : chunkMaterial(kind));
    mesh.matrixAutoUpdate = false;
    mesh.castShadow = chunkShadows && HOLED.has(kind);
    mesh.receiveShadow = true;
    return mesh;
  });
  const whole = batches.filter(({ kind }) => !HOLED.has(kind));
  const caster = meshes[0];
  if (caster && whole.length > 0) castForAll(caster, chunk, whole);
  return meshes;
}

/** A shadow has no colours: the first mesh casts that of all whole blocks in the chunk, in one draw. */
function castForAll(mesh: Mesh, chunk: Chunk, whole: FaceBatch[]): void {
  const { geometry } = mesh;
  const { start, count } = geometry.drawRange;
  const last = whole[whole.length - 1] as FaceBatch;
  const bottom = Math.min(...whole.map(batch => batch.bottom));
  const top = Math.max(...whole.map(batch => batch.top));
  geometry.boundingSphere = sphereAround(chunk, bottom, top);
  mesh.castShadow = chunkShadows;
  mesh.onBeforeShadow = () => geometry.setDrawRange(0, (last.start + last.faces) * 6);
  mesh.onAfterShadow = () => geometry.setDrawRange(start, count);
}

function sphereAround(chunk: Chunk, bottom: number, top: number): Sphere {
  const half = CHUNK_SIZE / 2;
  const x = chunk.cx * CHUNK_SIZE + half - 0.5;
  const z = chunk.cz * CHUNK_SIZE + half - 0.5;
  return new Sphere(new Vector3(x, (bottom + top) / 2, z), Math.hypot(half, (top - bottom) / 2, half));
}

/** Every face is two triangles, (0, 1, 2) and (0, 2, 3), so a few lists of growing length serve all chunks. */
const quadIndexes = new Map<number, BufferAttribute>();

function quadIndex(faces: number): BufferAttribute {
  const room = Math.max(1024, 2 ** Math.ceil(Math.log2(faces)));
  let index = quadIndexes.get(room);
  if (index === undefined) {
    const corners = room * 4 > 65536 ? new Uint32Array(room * 6) : new Uint16Array(room * 6);
    for (let face = 0; face < room; face++) {
      const v = face * 4;
      corners.set([v, v + 1, v + 2, v, v + 2, v + 3], face * 6);
    }
    index = new BufferAttribute(corners, 1);
    quadIndexes.set(room, index);
  }
  return index;
}

const shadedMaterials = new Map<string, Material>();

/** The material for chunk faces of a kind: where corners are shaded, a copy that heeds the corner colours. */
function chunkMaterial(kind: string): Material {
  const plain = BLOCK_MATS.get(kind) ?? (BLOCK_MATS.get('stone') as Material);
  if (GFX === 0) return plain;
  let shaded = shadedMaterials.get(kind);
  if (shaded === undefined) {
    shaded = plain.clone();
    shaded.vertexColors = true;
    shadedMaterials.set(kind, shaded);
  }
  return shaded;
}

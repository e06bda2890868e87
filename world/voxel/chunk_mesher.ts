import { BufferAttribute, BufferGeometry, type Material, Mesh, Sphere, Vector3 } from 'three';
import { CHUNK_SIZE, type Chunk } from '../core/block_map';
import { chunkIndex, dirtyChunks } from '../core/blocks';
import { GFX, scene } from '../core/graphics';
import { BLOCK_MATS } from './block_materials';
import { type FaceBatch, findFaces } from './chunk_faces';

/** The meshes of each chunk now in the scene, one for each face material. */
export const chunkMeshes = new Map<string, Mesh[]>();

/** Whether new chunk meshes cast shadows. */
export let chunkShadows = true;

export function setChunkShadows(on: boolean): void {
  chunkShadows = on;
}

/** Brings the scene up to date. Whoever changes blocks calls it once after the changes. */
export function rebuildDirtyChunks(): void {
  for (const key of dirtyChunks) meshChunk(key);
  dirtyChunks.clear();
}

export function meshChunk(key: string): void {
  for (const mesh of chunkMeshes.get(key) ?? []) {
    scene.remove(mesh);
    // The index is shared by all chunks and must outlive this one.
    mesh.geometry.setIndex(null);
    mesh.geometry.dispose();
  }
  chunkMeshes.delete(key);
  const chunk = chunkIndex.get(key);
  if (chunk === undefined || chunk.size === 0) return;
  const meshes = findFaces(chunk, GFX > 0).map(batch => chunkMesh(chunk, batch));
  if (meshes.length === 0) return;
  scene.add(...meshes);
  chunkMeshes.set(key, meshes);
}

function chunkMesh(chunk: Chunk, batch: FaceBatch): Mesh {
  const geometry = new BufferGeometry();
  geometry.setAttribute('position', new BufferAttribute(batch.positions, 3));
  geometry.setAttribute('normal', new BufferAttribute(batch.normals, 4, true));
  geometry.setAttribute('uv', new BufferAttribute(batch.uvs, 2, true));
  if (batch.colors) geometry.setAttribute('color', new BufferAttribute(batch.colors, 4, true));
  geometry.setIndex(quadIndex(batch.faces));
  geometry.setDrawRange(0, batch.faces * 6);

  const half = CHUNK_SIZE / 2;
  const height = (batch.top - batch.bottom) / 2;
  const center = new Vector3(
    chunk.cx * CHUNK_SIZE + half - 0.5,
    batch.bottom + height,
    chunk.cz * CHUNK_SIZE + half - 0.5,
  );
  geometry.boundingSphere = new Sphere(center, Math.hypot(half, height, half));

  const mesh = new Mesh(geometry, chunkMaterial(batch.kind));
  mesh.matrixAutoUpdate = false;
  mesh.castShadow = chunkShadows;
  mesh.receiveShadow = true;
  return mesh;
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
export function chunkMaterial(kind: string): Material {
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

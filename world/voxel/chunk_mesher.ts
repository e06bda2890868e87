import { BufferAttribute, BufferGeometry, Fog, type Material, Mesh, Sphere, Vector3 } from 'three';
import { CHUNK_SIZE, chunkKey } from '../core/block_map';
import { chunkIndex, dirtyChunks } from '../core/blocks';
import { camera, GFX, renderer, scene } from '../core/graphics';
import { place } from '../core/place';
import { W } from '../core/world_record';
import { HOLED } from './block_kinds';
import { BLOCK_MATS } from './block_materials';
import { type ChunkFaces, type FaceBatch, findFaces, TILED } from './chunk_faces';
import { joinFaces } from './join_faces';
import { tiledMaterial } from './tiled_material';

/** The meshes of each tract now in the scene, one for each face material. A tract is a square of chunks drawn as one. */
const tractMeshes = new Map<string, Mesh[]>();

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
  for (const key of dirtyChunks) meshTract(tractOf(key));
  syncFurniture();
}

/** Tracts that the mist hides at the start, the nearest last. */
let misty: string[] = [];
/** Milliseconds of a frame for them. */
const MISTY_TIME = 3;

/** The first picture needs only what is seen in it: the rest of a large place follows while the child plays. */
export function meshFirstView(): void {
  const distance = (tract: string) => {
    const { x, z } = middleOf(tract);
    return Math.hypot(x - W.spawn.x, z - W.spawn.z);
  };
  const sight = W.fog[1] + CHUNK_SIZE * tractSide();
  misty = [...new Set([...dirtyChunks].map(tractOf))]
    .filter(tract => distance(tract) > sight)
    .sort((a, b) => distance(b) - distance(a));
  for (const tract of misty) for (const key of chunksOf(tract)) dirtyChunks.delete(key);
  rebuildDirtyChunks();
}

/** The misty tract at hand, a chunk a step. */
let work: Generator | null = null;

/** Called every frame. */
export function meshMistyChunks(): void {
  const end = performance.now() + MISTY_TIME;
  while ((work || misty.length > 0) && performance.now() < end) {
    work ??= meshInSteps(misty.pop()!);
    if (work.next().done) work = null;
  }
}

/**
 * Lets the graphics card prepare what the scene is drawn with while the page goes on building it. The tract at the
 * start point, meshed ahead of the others, brings the blocks' own materials in.
 */
export function prepareShaders(): void {
  meshTract(tractOf(chunkKey(Math.floor(W.spawn.x / CHUNK_SIZE), Math.floor(W.spawn.z / CHUNK_SIZE))));
  renderer.compile(scene, camera);
}

/**
 * On simple graphics the sky has the colour of the mist, so a tract that lies wholly in it can't be seen. With a sky
 * dome it still shows against the sky.
 */
export function hideMistyChunks(): void {
  if (GFX > 0 || !(scene.fog instanceof Fog)) return;
  const reach = scene.fog.far + CHUNK_SIZE * tractSide();
  const { x, z } = camera.position;
  for (const meshes of tractMeshes.values()) {
    for (const mesh of meshes) {
      const { center } = mesh.geometry.boundingSphere as Sphere;
      mesh.visible = Math.hypot(center.x - x, center.z - z) < reach;
    }
  }
}

const tractSide = () => place.tract ?? 1;

function tractOf(chunk: string): string {
  if (tractSide() === 1) return chunk;
  const [cx, cz] = chunk.split(',').map(n => Math.floor(Number(n) / tractSide())) as [number, number];
  return chunkKey(cx, cz);
}

interface Middle {
  x: number;
  z: number;
}

function middleOf(tract: string): Middle {
  const [x, z] = tract.split(',').map(n => (Number(n) + 0.5) * CHUNK_SIZE * tractSide() - 0.5) as [
    number,
    number,
  ];
  return { x, z };
}

function chunksOf(tract: string): string[] {
  if (tractSide() === 1) return [tract];
  const [tx, tz] = tract.split(',').map(n => Number(n) * tractSide()) as [number, number];
  const steps = Array.from({ length: tractSide() }, (_, i) => i);
  return steps.flatMap(x => steps.map(z => chunkKey(tx + x, tz + z)));
}

function meshTract(tract: string): void {
  for (const _ of meshInSteps(tract));
}

/** Looks at a chunk in each step, and shows the tract in the last. */
function* meshInSteps(tract: string): Generator {
  const parts: ChunkFaces[] = [];
  for (const key of chunksOf(tract)) {
    dirtyChunks.delete(key);
    const chunk = chunkIndex.get(key);
    if (!chunk || chunk.size === 0) continue;
    // A chunk that stands alone is done in one step: it may change before the next.
    if (parts.length > 0) yield;
    parts.push(findFaces(chunk, GFX > 0));
  }
  for (const mesh of tractMeshes.get(tract) ?? []) {
    scene.remove(mesh);
    // The index is shared by all tracts and must outlive this one.
    mesh.geometry.setIndex(null);
    mesh.geometry.dispose();
  }
  tractMeshes.delete(tract);
  if (parts.length === 0) return;
  const meshes = makeMeshes(middleOf(tract), joinFaces(parts));
  if (meshes.length === 0) return;
  scene.add(...meshes);
  tractMeshes.set(tract, meshes);
}

/** All meshes of a tract draw from the same arrays, each its own stretch. */
function makeMeshes(middle: Middle, { batches, positions, normals, uvs, colors }: ChunkFaces): Mesh[] {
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
    geometry.boundingSphere = sphereAround(middle, bottom, top);
    const mesh = new Mesh(geometry, kind === TILED ? tiledMaterial() : chunkMaterial(kind));
    mesh.matrixAutoUpdate = false;
    mesh.castShadow = chunkShadows && HOLED.has(kind);
    mesh.receiveShadow = true;
    return mesh;
  });
  const whole = batches.filter(({ kind }) => !HOLED.has(kind));
  const caster = meshes[0];
  if (caster && whole.length > 0) castForAll(caster, middle, whole);
  return meshes;
}

/** A shadow has no colours: the first mesh casts that of all whole blocks in the tract, in one draw. */
function castForAll(mesh: Mesh, middle: Middle, whole: FaceBatch[]): void {
  const { geometry } = mesh;
  const { start, count } = geometry.drawRange;
  const last = whole[whole.length - 1] as FaceBatch;
  const bottom = Math.min(...whole.map(batch => batch.bottom));
  const top = Math.max(...whole.map(batch => batch.top));
  geometry.boundingSphere = sphereAround(middle, bottom, top);
  mesh.castShadow = chunkShadows;
  mesh.onBeforeShadow = () => geometry.setDrawRange(0, (last.start + last.faces) * 6);
  mesh.onAfterShadow = () => geometry.setDrawRange(start, count);
}

function sphereAround({ x, z }: Middle, bottom: number, top: number): Sphere {
  const half = (CHUNK_SIZE * tractSide()) / 2;
  return new Sphere(new Vector3(x, (bottom + top) / 2, z), Math.hypot(half, (top - bottom) / 2, half));
}

/** Every face is two triangles, (0, 1, 2) and (0, 2, 3), so a few lists of growing length serve all tracts. */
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

import { BlockMap, CHUNK_SIZE, type Chunk, chunkKey, kindName, type ReadonlyBlockMap } from './block_map';

/** The text of a cell of whole coordinates: the name under which edits are saved and sent. */
export function blockKey(x: number, y: number, z: number): string {
  return `${x},${y},${z}`;
}

export function parseBlockKey(key: string): [x: number, y: number, z: number] {
  return key.split(',').map(Number) as [number, number, number];
}

/** Chunks to mesh again at the next rebuild. */
export const dirtyChunks = new Set<string>();

/** Cells whose furniture model must be replaced at the next rebuild. */
export const dirtyFurniture = new Set<string>();

/** Furniture is kept among the blocks, under a kind that begins so. */
export function isFurniture(kind: string | undefined): boolean {
  return kind?.startsWith('fu') ?? false;
}

/** Marks the chunk of a block and the chunks whose faces touch it. Returns the block's own chunk key. @public */
export function markChunkDirty(key: string): string {
  const [x, , z] = parseBlockKey(key);
  return markColumnDirty(x, z);
}

/** Generators fill column after column: the one marked last needs no second look. */
let marked = { x: Number.NaN, z: Number.NaN, own: '' };

function markColumnDirty(x: number, z: number): string {
  if (x === marked.x && z === marked.z && dirtyChunks.has(marked.own)) return marked.own;
  const cx = Math.floor(x / CHUNK_SIZE);
  const cz = Math.floor(z / CHUNK_SIZE);
  const lx = x - cx * CHUNK_SIZE;
  const lz = z - cz * CHUNK_SIZE;
  const own = solid.chunkAt(cx, cz)?.key ?? chunkKey(cx, cz);
  dirtyChunks.add(own);
  if (lx === 0) dirtyChunks.add(chunkKey(cx - 1, cz));
  if (lx === CHUNK_SIZE - 1) dirtyChunks.add(chunkKey(cx + 1, cz));
  if (lz === 0) dirtyChunks.add(chunkKey(cx, cz - 1));
  if (lz === CHUNK_SIZE - 1) dirtyChunks.add(chunkKey(cx, cz + 1));
  marked = { x, z, own };
  return own;
}

/** The block map that notes what each real change makes stale. */
class SolidMap extends BlockMap {
  /** Grows with each of them: whoever has drawn a map of the blocks sees that it is old. */
  changes = 0;

  override setAt(x: number, y: number, z: number, kind: string): void {
    const old = this.kindAt(x, y, z);
    if (kind === old) return;
    super.setAt(x, y, z, kind);
    this.changes++;
    if (isFurniture(kind) || isFurniture(old)) dirtyFurniture.add(blockKey(x, y, z));
    markColumnDirty(x, z);
  }

  override deleteAt(x: number, y: number, z: number): boolean {
    const old = this.kindAt(x, y, z);
    if (old === undefined) return false;
    super.deleteAt(x, y, z);
    this.changes++;
    if (isFurniture(old)) dirtyFurniture.add(blockKey(x, y, z));
    markColumnDirty(x, z);
    return true;
  }
}

/** Every block of the zone. */
export const solid = new SolidMap();

/** Chunk key to the keys of the blocks in it. A chunk once met stays, even empty. */
export const chunkIndex: ReadonlyMap<string, Chunk> = solid.chunks;

/** The generators' way of writing blocks. */
export function setBlock(x: number, y: number, z: number, kind: string): void {
  solid.setAt(x, y, z, kind);
}

/** The highest block of a column and its kind, from the tree tops or a given height down to the sea bed or another. */
export function topBlockAt(x: number, z: number, from = 48, to = -1): { y: number; t: string } | null {
  const chunk = solid.chunkAt(x >> 4, z >> 4);
  for (let y = from; chunk && y >= to; y--) {
    // Most of the way down leads through empty air, a cube of 16 heights at a time.
    if (chunk.sectionAt(y) === undefined) y &= ~15;
    const number = chunk.at(x & 15, y, z & 15);
    if (number > 0) return { y, t: kindName(number) };
  }
  return null;
}

const generated = new BlockMap();

/** The zone as it was generated: edits, plots and courses are measured against it. */
export const generatedBlocks: ReadonlyBlockMap = generated;

/** Called once, right after the zone's generators. */
export function keepGeneratedBlocks(): void {
  generated.copyFrom(solid);
}

/** Columns, as "x,z", where nothing may be built or broken. */
export const noBuildColumns = new Set<string>();

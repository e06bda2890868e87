import { CHUNK_SIZE, type Chunk, kindName, kindNumber } from '../core/block_map';
import { isFurniture, solid } from '../core/blocks';
import { HOLED, SEE_THROUGH, TILED_KINDS } from './block_kinds';

/**
 * Finds the visible faces of a chunk and writes them into arrays the graphics card takes as they are.
 *
 * A cube of 16 cells a side is looked at as rows: one number holds a bit for each of 18 cells along z, the
 * cube's own 16 (bits 1 to 16) between one neighbour at either end. Comparing two rows then finds the
 * visible faces of 16 cells at once, and the cells inside the ground are never visited.
 */

/** Grey level of a face corner by how free it stands: 0 deep in a corner, 3 in the open. */
export const AO_SHADE = [0.52, 0.7, 0.86, 1] as const;

/** Stands for all kinds that differ only in their picture: their faces are one batch. */
export const TILED = '';
const TILED_NUMBER = kindNumber(TILED);

/** The faces of one material: a stretch of the chunk's faces. */
export interface FaceBatch {
  /** The kind whose material the faces wear, or `TILED`. */
  kind: string;
  start: number;
  faces: number;
  bottom: number;
  top: number;
}

/** A chunk's visible faces, four corners each, as the shared quad index expects them. */
export interface ChunkFaces {
  /** Those with holes come last. */
  batches: FaceBatch[];
  positions: Float32Array;
  /** Four bytes for each corner: the normal and a spare byte. */
  normals: Int8Array;
  /** Whole numbers. In the tiled batch u is 4 x layer + 1 more: the picture, with room on both sides. */
  uvs: Uint16Array;
  /** Four bytes for each corner. Missing when corners are not shaded. */
  colors?: Uint8Array;
}

type Corner = readonly [x: number, y: number, z: number];

/** Outward normal, then the corners counter-clockwise seen from outside. Their order fixes the picture's place. */
export const CUBE_FACES: readonly (readonly [Corner, Corner, Corner, Corner, Corner])[] = [
  [
    [1, 0, 0],
    [0.5, -0.5, 0.5],
    [0.5, -0.5, -0.5],
    [0.5, 0.5, -0.5],
    [0.5, 0.5, 0.5],
  ],
  [
    [-1, 0, 0],
    [-0.5, -0.5, -0.5],
    [-0.5, -0.5, 0.5],
    [-0.5, 0.5, 0.5],
    [-0.5, 0.5, -0.5],
  ],
  [
    [0, 1, 0],
    [-0.5, 0.5, 0.5],
    [0.5, 0.5, 0.5],
    [0.5, 0.5, -0.5],
    [-0.5, 0.5, -0.5],
  ],
  [
    [0, -1, 0],
    [-0.5, -0.5, -0.5],
    [0.5, -0.5, -0.5],
    [0.5, -0.5, 0.5],
    [-0.5, -0.5, 0.5],
  ],
  [
    [0, 0, 1],
    [-0.5, -0.5, 0.5],
    [0.5, -0.5, 0.5],
    [0.5, 0.5, 0.5],
    [-0.5, 0.5, 0.5],
  ],
  [
    [0, 0, -1],
    [0.5, -0.5, -0.5],
    [-0.5, -0.5, -0.5],
    [-0.5, 0.5, -0.5],
    [0.5, 0.5, -0.5],
  ],
];
const UP = 2;
const DOWN = 3;

/** What a kind does to its surroundings, by its number. */
const HIDES = 1;
const DARKENS = 2;
const CLEAR = 4;
const traits: number[] = [0];

function learnTraits(number: number): number {
  const kind = kindName(number);
  const trait = isFurniture(kind) ? DARKENS : SEE_THROUGH.has(kind) ? CLEAR : HIDES | DARKENS;
  while (traits.length < number) learnTraits(traits.length);
  traits[number] = trait;
  return trait;
}

/** The layer of a tiled kind, by the kind's number. */
const layers: (number | undefined)[] = [];
TILED_KINDS.forEach((kind, layer) => {
  layers[kindNumber(kind)] = layer;
});

const GRASS = kindNumber('grass');
const GRASS_SIDE = kindNumber('grassS');
const DIRT = kindNumber('dirt');

// Rows of the cube at hand and one layer around it, numbered (y + 1) * 18 + (x + 1).
const ROW = 18;
const OWN_CELLS = 0x1fffe;
const hides = new Int32Array(ROW * ROW);
const darkens = new Int32Array(ROW * ROW);
const clears = new Int32Array(ROW * ROW);
const ROW_STEP = [1, -1, ROW, -ROW, 0, 0] as const;

/**
 * `SHADES` holds a face's four corners, two bits each, by the cells around the one before the face: bit
 * 3 (i + 1) + (j + 1) is the cell moved by i along the first axis that lies in the face and j along the second.
 * Bit 8 says that the face is split along its other diagonal, where the brighter corners are.
 */
const OPEN = 0xff;
const OTHER_SPLIT = 0x100;
const SHADES = makeShades();

function makeShades(): Uint16Array {
  const table = new Uint16Array(6 * 512);
  CUBE_FACES.forEach(([normal, ...corners], side) => {
    const [first, second] = [0, 1, 2].filter(axis => normal[axis] === 0) as [0 | 1 | 2, 0 | 1 | 2];
    for (let around = 0; around < 512; around++) {
      const taken = (i: number, j: number) => (around >> (3 * (i + 1) + j + 1)) & 1;
      const levels = corners.map(corner => {
        const i = corner[first] > 0 ? 1 : -1;
        const j = corner[second] > 0 ? 1 : -1;
        const sides = taken(i, 0) + taken(0, j);
        return sides === 2 ? 0 : 3 - sides - taken(i, j);
      }) as [number, number, number, number];
      const [q0, q1, q2, q3] = levels;
      const split = q0 + q2 < q1 + q3 ? OTHER_SPLIT : 0;
      table[side * 512 + around] = q0 | (q1 << 2) | (q2 << 4) | (q3 << 6) | split;
    }
  });
  return table;
}

// The faces found so far. A place is (rise << 8) | (x << 4) | z, a look (u << 12) | (side << 9) | shades, where
// u is what the face's layer adds to its picture's u.
let found = 0;
let places = new Uint32Array(1 << 14);
let looks = new Uint32Array(1 << 14);
let materials = new Uint16Array(1 << 14);
let ordered = new Uint32Array(1 << 14);
/** How many faces wear each material, by kind number. */
let counts = new Uint32Array(256);
const worn: number[] = [];

function addFace(place: number, side: number, number: number, shades: number): void {
  let material = number;
  if (number === GRASS && side !== UP) material = side === DOWN ? DIRT : GRASS_SIDE;
  if (found === places.length) growLists();
  if (material >= counts.length) counts = grown(counts, material + 1);
  const layer = layers[material];
  let u = 0;
  if (layer !== undefined) {
    u = 4 * layer + 1;
    material = TILED_NUMBER;
  }
  places[found] = place;
  looks[found] = (u << 12) | (side << 9) | shades;
  materials[found] = material;
  found++;
  if (counts[material]++ === 0) worn.push(material);
}

function growLists(): void {
  places = grown(places, found * 2);
  looks = grown(looks, found * 2);
  materials = grown(materials, found * 2);
  ordered = new Uint32Array(found * 2);
}

function grown<T extends Uint32Array | Uint16Array>(list: T, length: number): T {
  const longer = new (list.constructor as new (length: number) => T)(length);
  longer.set(list);
  return longer;
}

export function findFaces(chunk: Chunk, shaded: boolean): ChunkFaces {
  found = 0;
  const [from, to] = chunk.heights();
  for (let y = from; y < to; y += 16) {
    if (chunk.sectionAt(y) === undefined) continue;
    readRows(chunk, y);
    findFacesOfCube(chunk, y, y - from, shaded);
  }
  return writeFaces(chunk, from, shaded);
}

function readRows(chunk: Chunk, bottom: number): void {
  for (let x = -1; x <= CHUNK_SIZE; x++) {
    const cx = chunk.cx + (x >> 4);
    const near = solid.chunkAt(cx, chunk.cz - 1);
    const own = solid.chunkAt(cx, chunk.cz);
    const far = solid.chunkAt(cx, chunk.cz + 1);
    const column = (x & 15) << 4;
    for (let y = -1; y <= 16; y++) {
      const height = bottom + y;
      const start = ((y & 15) << 8) | column;
      let hide = 0;
      let darken = 0;
      let clear = 0;
      const cells = own?.sectionAt(height);
      if (cells !== undefined) {
        for (let z = 0; z < 16; z++) {
          const number = cells[start | z] as number;
          if (number === 0) continue;
          const trait = traits[number] ?? learnTraits(number);
          hide |= (trait & 1) << (z + 1);
          darken |= ((trait >> 1) & 1) << (z + 1);
          clear |= (trait >> 2) << (z + 1);
        }
      }
      const before = near?.sectionAt(height)?.[start | 15] ?? 0;
      const after = far?.sectionAt(height)?.[start] ?? 0;
      if (before !== 0) {
        const trait = traits[before] ?? learnTraits(before);
        hide |= trait & 1;
        darken |= (trait >> 1) & 1;
      }
      if (after !== 0) {
        const trait = traits[after] ?? learnTraits(after);
        hide |= (trait & 1) << 17;
        darken |= ((trait >> 1) & 1) << 17;
      }
      const row = (y + 1) * ROW + x + 1;
      hides[row] = hide;
      darkens[row] = darken;
      clears[row] = clear;
    }
  }
}

function findFacesOfCube(chunk: Chunk, bottom: number, rise: number, shaded: boolean): void {
  const cells = chunk.sectionAt(bottom) as Uint8Array | Uint16Array;
  for (let y = 0; y < 16; y++) {
    for (let x = 0; x < 16; x++) {
      const row = (y + 1) * ROW + x + 1;
      const full = (hides[row] as number) & OWN_CELLS;
      const clear = (clears[row] as number) & OWN_CELLS;
      if ((full | clear) === 0) continue;
      const start = (y << 8) | (x << 4);
      const place = ((rise + y) << 8) | (x << 4);
      for (let side = 0; side < 6; side++) {
        let cover = hides[row + (ROW_STEP[side] as number)] as number;
        if (side === 4) cover >>= 1;
        else if (side === 5) cover <<= 1;
        for (let open = full & ~cover; open !== 0; open &= open - 1) {
          const bit = 31 - Math.clz32(open & -open);
          const shades = shaded ? (SHADES[(side << 9) | cellsAround(row, side, bit)] as number) : OPEN;
          addFace(place | (bit - 1), side, cells[start | (bit - 1)] as number, shades);
        }
        for (let open = clear & ~cover; open !== 0; open &= open - 1) {
          const z = 30 - Math.clz32(open & -open);
          const number = cells[start | z] as number;
          const [dx, dy, dz] = (CUBE_FACES[side] as (typeof CUBE_FACES)[number])[0];
          const nextX = chunk.cx * CHUNK_SIZE + x + dx;
          const nextZ = chunk.cz * CHUNK_SIZE + z + dz;
          if (solid.numberAt(nextX, bottom + y + dy, nextZ) === number) continue;
          addFace(place | z, side, number, OPEN);
        }
      }
    }
  }
}

/** Nine bits for the dark cells around the one before a face, in the order that `SHADES` is made for. */
function cellsAround(row: number, side: number, bit: number): number {
  if (side < 4) {
    const middle = row + (ROW_STEP[side] as number);
    const step = side < 2 ? ROW : 1;
    const shift = bit - 1;
    return (
      (((darkens[middle - step] as number) >> shift) & 7) |
      ((((darkens[middle] as number) >> shift) & 7) << 3) |
      ((((darkens[middle + step] as number) >> shift) & 7) << 6)
    );
  }
  const shift = side === 4 ? bit + 1 : bit - 1;
  let around = 0;
  for (let i = 0; i < 3; i++)
    for (let j = 0; j < 3; j++)
      around |= (((darkens[row + (j - 1) * ROW + i - 1] as number) >> shift) & 1) << (3 * i + j);
  return around;
}

// What a corner's place, normal and picture point are, by side and corner.
const CORNERS = Float32Array.from(CUBE_FACES.flatMap(([, ...corners]) => corners.flat()));
const PACKED_NORMALS = new Int32Array(
  Int8Array.from(CUBE_FACES.flatMap(([[x, y, z]]) => [x * 127, y * 127, z * 127, 0])).buffer,
);
const PACKED_UVS = new Uint32Array(Uint16Array.of(0, 0, 1, 0, 1, 1, 0, 1).buffer);
const PACKED_SHADES = new Uint32Array(
  Uint8Array.from(AO_SHADE.flatMap(shade => [shade, shade, shade, 1].map(v => Math.round(v * 255)))).buffer,
);

function writeFaces(chunk: Chunk, from: number, shaded: boolean): ChunkFaces {
  const batches = sortByMaterial();
  const positions = new Float32Array(found * 12);
  const normals = new Int32Array(found * 4);
  const uvs = new Uint32Array(found * 4);
  const colors = shaded ? new Uint32Array(found * 4) : undefined;
  const west = chunk.cx * CHUNK_SIZE;
  const north = chunk.cz * CHUNK_SIZE;
  let vertex = 0;
  for (const batch of batches) {
    let lowest = 1 << 20;
    let highest = 0;
    for (let i = batch.start; i < batch.start + batch.faces; i++) {
      const face = ordered[i] as number;
      const place = places[face] as number;
      const look = looks[face] as number;
      const side = (look >> 9) & 7;
      const u = look >> 12;
      const rise = place >> 8;
      const x = west + ((place >> 4) & 15);
      const y = from + rise;
      const z = north + (place & 15);
      if (rise < lowest) lowest = rise;
      if (rise > highest) highest = rise;
      // The other split is the same face begun at its second corner.
      const turn = (look & OTHER_SPLIT) === 0 ? 0 : 1;
      for (let k = 0; k < 4; k++) {
        const corner = (k + turn) & 3;
        const offset = side * 12 + corner * 3;
        const at = vertex * 3;
        positions[at] = x + (CORNERS[offset] as number);
        positions[at + 1] = y + (CORNERS[offset + 1] as number);
        positions[at + 2] = z + (CORNERS[offset + 2] as number);
        normals[vertex] = PACKED_NORMALS[side] as number;
        uvs[vertex] = u + (PACKED_UVS[corner] as number);
        if (colors !== undefined) colors[vertex] = PACKED_SHADES[(look >> (corner * 2)) & 3] as number;
        vertex++;
      }
    }
    batch.bottom = from + lowest - 0.5;
    batch.top = from + highest + 0.5;
  }
  return {
    batches,
    positions,
    normals: new Int8Array(normals.buffer),
    uvs: new Uint16Array(uvs.buffer),
    colors: colors && new Uint8Array(colors.buffer),
  };
}

/** Lays the faces of each material side by side in `ordered`. */
function sortByMaterial(): FaceBatch[] {
  let start = 0;
  const batches = worn
    .map(number => ({ number, kind: kindName(number) }))
    .sort((a, b) => Number(HOLED.has(a.kind)) - Number(HOLED.has(b.kind)))
    .map(({ number, kind }) => {
      const faces = counts[number] as number;
      counts[number] = start;
      start += faces;
      return { kind, start: start - faces, faces, bottom: 0, top: 0 };
    });
  for (let face = 0; face < found; face++) ordered[counts[materials[face] as number]++] = face;
  for (const number of worn) counts[number] = 0;
  worn.length = 0;
  return batches;
}

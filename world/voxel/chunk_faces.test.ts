/*
 * Checks `findFaces` on small scenes with face counts worked out by hand, and on a random jumble
 * against a slow search that looks at each cell by itself. A test puts blocks into the shared
 * store with `setBlock`, takes the chunk from `chunkIndex`, and turns the packed arrays back into
 * kind names or texts that can be compared. The store outlives a test, so it is emptied before
 * each one.
 */
import { beforeEach, expect, test } from 'vitest';
import { seededRandom } from '../../common/random';
import type { Chunk } from '../core/block_map';
import { blockKey, chunkIndex, isFurniture, setBlock, solid } from '../core/blocks';
import { SEE_THROUGH, TILED_KINDS } from './block_kinds';
import { AO_SHADE, type ChunkFaces, CUBE_FACES, findFaces, TILED } from './chunk_faces';

beforeEach(() => {
  // The spread copies the entries first, so deleting does not disturb the loop.
  for (const [key] of [...solid]) solid.delete(key);
});

/**
 * The chunk must already be in `chunkIndex`: the cast hides a missing one, and `findFaces` would
 * then throw.
 */
function facesOf(chunk: string, shaded = true): ChunkFaces {
  return findFaces(chunkIndex.get(chunk) as Chunk, shaded);
}

/** The kind whose picture each face shows. */
function pictures({ batches, uvs }: ChunkFaces): string[] {
  // A face has 8 uv numbers, two for each corner. Layer 5 gives a first u of 21, or 22 when the
  // face is turned, and both shifted by 2 give 5 again.
  return batches.flatMap(({ kind, start, faces }) =>
    Array.from({ length: faces }, (_, i) =>
      kind === TILED ? (TILED_KINDS[(uvs[(start + i) * 8] as number) >> 2] as string) : kind,
    ),
  );
}

function counts(): Record<string, number> {
  const count: Record<string, number> = {};
  for (const kind of pictures(facesOf('0,0'))) count[kind] = (count[kind] ?? 0) + 1;
  return count;
}

// Only chunk 0,0 is counted. So the stone at x = 15 loses one face to x = 16 and one to z = -1,
// which leaves 4, while the two stones at heights 15 and 16 share a chunk and keep 12 - 2 = 10.
test.each<[string, [number, number, number, string][], Record<string, number>]>([
  ['a lone block shows all sides', [[3, 3, 3, 'stone']], { stone: 6 }],
  ['grass shows three pictures', [[3, 3, 3, 'grass']], { grass: 1, grassS: 4, dirt: 1 }],
  [
    'glass hides its like',
    [
      [3, 3, 3, 'glass'],
      [4, 3, 3, 'glass'],
    ],
    { glass: 10 },
  ],
  [
    'glass shows other glass',
    [
      [3, 3, 3, 'glass'],
      [4, 3, 3, 'glassR'],
    ],
    { glass: 6, glassR: 6 },
  ],
  [
    'stone shows through glass',
    [
      [3, 3, 3, 'stone'],
      [3, 4, 3, 'glass'],
    ],
    { stone: 6, glass: 5 },
  ],
  [
    'furniture hides nothing',
    [
      [3, 3, 3, 'stone'],
      [3, 3, 4, 'fusofar2'],
    ],
    { stone: 6 },
  ],
  [
    'across a chunk edge',
    [
      [15, 3, 0, 'stone'],
      [16, 3, 0, 'stone'],
      [15, 3, -1, 'stone'],
    ],
    { stone: 4 },
  ],
  [
    'across a cube edge',
    [
      [0, 15, 0, 'stone'],
      [0, 16, 0, 'stone'],
    ],
    { stone: 10 },
  ],
])('%s', (_, blocks, expected) => {
  for (const block of blocks) setBlock(...block);
  expect(counts()).toEqual(expected);
});

test('an emptied chunk has no faces', () => {
  setBlock(1, 1, 1, 'stone');
  solid.delete('1,1,1');
  expect(facesOf('0,0').batches).toEqual([]);
});

test('without shading there are no colours and no turned faces', () => {
  for (const [x, z] of [
    [3, 3],
    [4, 4],
    [3, 5],
  ] as const)
    setBlock(x, 1, z, 'stone');
  // With shading, this floor would have turned faces: the top at (4, 0, 3) has corner levels 0, 2,
  // 3, 2, and 0 + 3 is less than 2 + 2.
  for (let x = 0; x < 8; x++) for (let z = 0; z < 8; z++) setBlock(x, 0, z, 'stone');
  const { colors, uvs } = facesOf('0,0', false);
  expect(colors).toBeUndefined();
  for (let face = 0; face < uvs.length; face += 8)
    expect([(uvs[face] as number) & 3, uvs[face + 1]]).toEqual([1, 0]);
});

/** One text for each face: kind, normal and each corner's place and shade, beginning where the split begins. */
function described(faces: ChunkFaces): string[] {
  const { positions, normals, colors } = faces;
  // Batches follow one another without gaps, so a name's index is also its face's number in the
  // arrays.
  return pictures(faces)
    .map((kind, face) => {
      const normal = [...normals.subarray(face * 16, face * 16 + 3)].map(v => Math.sign(v)).join();
      const corners = [0, 1, 2, 3].map(k => {
        const vertex = face * 4 + k;
        // The shades are grey, so the first of the four colour bytes is enough.
        return `${positions.subarray(vertex * 3, vertex * 3 + 3).join()}:${colors?.[vertex * 4]}`;
      });
      return `${kind} ${normal} ${corners.join(' ')}`;
    })
    .sort();
}

/** The same faces found the slow and plain way, cell by cell. */
function plainFaces(chunk: string): string[] {
  // Furniture counts as dark here, although it hides no faces.
  const dark = (cell: number[]) => {
    const kind = solid.get(blockKey(...(cell as [number, number, number])));
    return kind !== undefined && !SEE_THROUGH.has(kind) ? 1 : 0;
  };
  const faces: string[] = [];
  for (const key of chunkIndex.get(chunk) ?? []) {
    const kind = solid.get(key) as string;
    if (isFurniture(kind)) continue;
    const cell = key.split(',').map(Number);
    for (const [normal, ...corners] of CUBE_FACES) {
      const front = cell.map((v, axis) => v + (normal[axis] as number));
      const next = solid.get(front.join());
      // An opaque neighbour hides the face, a see-through one only if it is of the same kind.
      if (next && !isFurniture(next) && (!SEE_THROUGH.has(next) || next === kind)) continue;
      const levels = corners.map(corner => {
        if (SEE_THROUGH.has(kind)) return 3;
        // Steps from the cell before the face towards the corner, along the given axes.
        const moved = (...axes: number[]) =>
          dark(front.map((v, axis) => (axes.includes(axis) ? v + Math.sign(corner[axis] as number) : v)));
        const [a, b] = [0, 1, 2].filter(axis => normal[axis] === 0) as [number, number];
        const sides = moved(a) + moved(b);
        // Two dark sides close the corner whatever lies diagonally. One dark side with an open
        // diagonal gives 2, which is written as 219.
        return sides === 2 ? 0 : 3 - sides - moved(a, b);
      }) as [number, number, number, number];
      const texts = corners.map((corner, k) => {
        const place = corner.map((v, axis) => v + (cell[axis] as number)).join();
        return `${place}:${Math.round((AO_SHADE[levels[k] as number] as number) * 255)}`;
      });
      // Matches the turned split: the same corners in the same order, begun at the second.
      if (levels[0] + levels[2] < levels[1] + levels[3]) texts.push(texts.shift() as string);
      faces.push(`${kind} ${normal.join()} ${texts.join(' ')}`);
    }
  }
  return faces.sort();
}

test('a jumble of blocks gives the same faces and shades as looking at every cell', () => {
  const draw = seededRandom(11);
  const kinds = ['stone', 'stone', 'plank', 'glass', 'glassR', 'net', 'fulampr1'];
  // The jumble reaches two cells past the chunk on all four sides and across height 16, so faces
  // and shades also depend on neighbouring chunks and on the cube above or below.
  for (let x = -2; x < 18; x++)
    for (let y = 10; y < 20; y++)
      for (let z = -2; z < 18; z++)
        if (draw() < 0.4) setBlock(x, y, z, kinds[Math.floor(draw() * kinds.length)] as string);
  const found = described(facesOf('0,0'));
  // Keeps the comparison from passing on two empty or tiny lists.
  expect(found.length).toBeGreaterThan(2000);
  expect(found).toEqual(plainFaces('0,0'));
});

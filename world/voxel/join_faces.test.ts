/*
 * Builds five blocks in two neighbouring chunks, finds each chunk's faces, joins them and checks
 * batch order, height range, vertex placement and array lengths.
 */
import { expect, test } from 'vitest';
import type { Chunk } from '../core/block_map';
import { chunkIndex, setBlock } from '../core/blocks';
import { findFaces } from './chunk_faces';
import { joinFaces } from './join_faces';

test('joined chunks show the same faces, those of one material side by side and those with holes last', () => {
  setBlock(0, 1, 0, 'net');
  setBlock(3, 1, 0, 'stone');
  setBlock(5, 1, 0, 'glass');
  setBlock(20, 4, 0, 'glass');
  setBlock(22, 9, 0, 'stone');
  const parts = ['0,0', '1,0'].map(key => findFaces(chunkIndex.get(key) as Chunk, true));
  const joined = joinFaces(parts);
  // Lone blocks show six faces each: two glass and two stone blocks give 12 and 12, the single net
  // 6.
  expect(joined.batches.map(({ faces }) => faces)).toEqual([12, 12, 6]);
  const glass = joined.batches.find(({ kind }) => kind === 'glass')!;
  expect([glass.bottom, glass.top]).toEqual([0.5, 4.5]);
  expect(joined.batches.at(-1)!.kind).toBe('net');
  const xs = joined.positions.filter((_, i) => i % 3 === 0);
  // Batches count faces, and a face has four vertices, hence the factor 4. Corners lie half a
  // block from the centre, so after rounding they stay within 1 of x = 5 or 20.
  const ofGlass = [...xs.slice(glass.start * 4, (glass.start + glass.faces) * 4)].map(Math.round);
  expect(ofGlass.every(x => Math.abs(x - 5) <= 1 || Math.abs(x - 20) <= 1)).toBe(true);
  for (const name of ['normals', 'uvs', 'colors', 'positions'] as const)
    expect(joined[name]).toHaveLength(parts[0]![name]!.length + parts[1]![name]!.length);
});

import { beforeEach, expect, test } from 'vitest';
import {
  blockKey,
  chunkIndex,
  dirtyChunks,
  dirtyFurniture,
  generatedBlocks,
  keepGeneratedBlocks,
  parseBlockKey,
  setBlock,
  solid,
} from './blocks';

beforeEach(() => {
  for (const [key] of [...solid]) solid.delete(key);
  dirtyChunks.clear();
  dirtyFurniture.clear();
});

test('a block key names a cell and is read back', () => {
  expect(blockKey(-3, -0, 12)).toBe('-3,0,12');
  expect(parseBlockKey('-3,0,12')).toEqual([-3, 0, 12]);
});

test.each([
  ['inside a chunk', [5, 3, 5], ['0,0']],
  ['in a corner, never the diagonal chunk', [16, 0, 31], ['1,1', '0,1', '1,2']],
  ['left of zero', [-1, -40, 5], ['-1,0', '0,0']],
] as const)('a change marks its chunk and the ones it touches: %s', (_, [x, y, z], chunks) => {
  setBlock(x, y, z, 'stone');
  expect([...dirtyChunks].sort()).toEqual([...chunks].sort());
  dirtyChunks.clear();
  setBlock(x, y, z, 'stone');
  expect(dirtyChunks.size).toBe(0);
  expect(solid.delete(blockKey(x, y, z))).toBe(true);
  expect(solid.delete(blockKey(x, y, z))).toBe(false);
  expect([...dirtyChunks].sort()).toEqual([...chunks].sort());
});

test('cells that gain or lose furniture are noted', () => {
  solid.set('1,2,3', 'fusofar2');
  solid.set('1,2,4', 'stone');
  expect([...dirtyFurniture]).toEqual(['1,2,3']);
  dirtyFurniture.clear();
  solid.set('1,2,3', 'stone');
  expect([...dirtyFurniture]).toEqual(['1,2,3']);
});

test('texts that name no cell change nothing', () => {
  for (const key of ['constructor', '1,2', '1.5,2,3', '01,2,3', '4294967296,2,3', '1,99999,3'])
    solid.set(key, 'stone');
  expect(solid.size).toBe(0);
  expect(solid.get('4294967296,2,3')).toBeUndefined();
});

test('the map keeps more kinds than a byte can count', () => {
  const kinds = Array.from({ length: 400 }, (_, i) => `fupiece${i}r0`);
  kinds.forEach((kind, i) => {
    solid.set(`${i % 16},${i >> 4},0`, kind);
  });
  expect(kinds.every((kind, i) => solid.get(`${i % 16},${i >> 4},0`) === kind)).toBe(true);
  expect(solid.size).toBe(400);
  expect(new Set(solid.keys()).size).toBe(400);
});

test('an emptied chunk stays known, and the generated copy keeps its blocks', () => {
  setBlock(100, 110, -100, 'grass');
  keepGeneratedBlocks();
  solid.delete('100,110,-100');
  expect([...(chunkIndex.get('6,-7') ?? ['missing'])]).toEqual([]);
  expect([...generatedBlocks]).toEqual([['100,110,-100', 'grass']]);
});

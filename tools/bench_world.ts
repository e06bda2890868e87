import { serialize } from 'node:v8';
import { seededRandom } from '../common/random';
import { CHUNK_SIZE, type Chunk } from '../world/core/block_map';
import {
  blockKey,
  chunkIndex,
  dirtyChunks,
  keepGeneratedBlocks,
  setBlock,
  solid,
} from '../world/core/blocks';
import { findFaces } from '../world/voxel/chunk_faces';
import { type BenchResult, median, time, usedMegabytes } from './measure';

const SIDE = 8;

/** Meshing, one edit on a chunk border, and the biggest zone's memory. */
export function benchWorld(): BenchResult[] {
  const racePark = measureRacePark();
  const chunks = makeHills();
  const rounds = Array.from({ length: 40 }, () =>
    time(() => chunks.forEach(chunk => void findFaces(chunk, true))),
  );
  return [
    { name: 'mesh a column of 16 x 16', value: median(rounds) / chunks.length, unit: 'ms', limit: 0.6 },
    { name: 'edit on a chunk corner', value: median(timeEdits()), unit: 'ms', limit: 2 },
    ...benchBigBase(),
    { name: 'blocks of 500 x 1420 columns', value: racePark, unit: 'MB', limit: 150 },
  ];
}

function makeHills(): Chunk[] {
  const draw = seededRandom(7);
  const size = SIDE * CHUNK_SIZE;
  for (let x = 0; x < size; x++) {
    for (let z = 0; z < size; z++) {
      const top = Math.floor(12 + 5 * Math.sin(x / 9) + 5 * Math.cos(z / 7) + draw() * 2);
      for (let y = 0; y <= top; y++) setBlock(x, y, z, y === top ? 'grass' : y < top - 3 ? 'stone' : 'dirt');
      if (draw() < 0.01) for (let y = 1; y < 5; y++) setBlock(x, top + y, z, 'wood');
    }
  }
  dirtyChunks.clear();
  return [...chunkIndex.values()].filter(chunk => chunk.cx < SIDE);
}

function timeEdits(): number[] {
  return Array.from({ length: 60 }, (_, i) =>
    time(() => {
      setBlock(32, 28, 32, i % 2 ? 'stone' : 'brick');
      meshDirtyChunks();
    }),
  );
}

/** Walls with windows, of as many blocks as a child can keep: bringing them back, then one more with its report. */
function benchBigBase(): BenchResult[] {
  const edits = new Map<string, string>();
  for (let i = 0; i < 5000; i++) {
    const [x, y, row] = [i % 50, Math.floor(i / 50) % 5, Math.floor(i / 250)];
    edits.set(blockKey(20 + x, 30 + y, 20 + 2 * row), y === 2 && x % 4 < 2 ? 'glass' : 'brick');
  }
  const restore = time(() => {
    for (const [key, kind] of edits) solid.set(key, kind);
    meshDirtyChunks();
  });
  const blocks = Array.from({ length: 60 }, (_, i) =>
    time(() => {
      solid.set('40,36,40', i % 2 ? 'stone' : 'brick');
      meshDirtyChunks();
      serialize([...edits]);
    }),
  );
  return [
    { name: 'bring back 5000 edits', value: restore, unit: 'ms', limit: 50 },
    { name: 'one more block on that base', value: median(blocks), unit: 'ms', limit: 2 },
  ];
}

function meshDirtyChunks(): void {
  for (const key of dirtyChunks) findFaces(chunkIndex.get(key) as Chunk, true);
  dirtyChunks.clear();
}

/** Flat ground with curbs, twice: as it stands and as it was generated. */
function measureRacePark(): number {
  const before = usedMegabytes();
  for (let x = 1000; x < 1500; x++)
    for (let z = 0; z < 1420; z++)
      for (let y = 0; y < (x % 25 ? 3 : 8); y++) setBlock(x, y, z, y ? 'path' : 'dirt');
  keepGeneratedBlocks();
  return usedMegabytes() - before;
}

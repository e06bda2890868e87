/*
 * Sorts the batches of all parts by material, then copies their vertex data one after another into
 * new arrays, so that each material ends up in one unbroken stretch.
 */
import { HOLED } from './block_kinds';
import type { ChunkFaces, FaceBatch } from './chunk_faces';

/** The faces of several chunks as if they were one: each material has a single batch. */
export function joinFaces(parts: readonly ChunkFaces[]): ChunkFaces {
  // A single part comes back as the same object, not as a copy.
  if (parts.length === 1) return parts[0] as ChunkFaces;
  const byKind = new Map<string, { part: ChunkFaces; batch: FaceBatch }[]>();
  for (const part of parts)
    for (const batch of part.batches)
      byKind.set(batch.kind, [...(byKind.get(batch.kind) ?? []), { part, batch }]);

  const total = parts.reduce((sum, { positions }) => sum + positions.length / 12, 0);
  const joined: ChunkFaces = {
    batches: [],
    positions: new Float32Array(total * 12),
    normals: new Int8Array(total * 16),
    uvs: new Uint16Array(total * 8),
  };
  if (parts.some(({ colors }) => colors)) joined.colors = new Uint8Array(total * 16);
  // The sort is stable: apart from holed kinds going last, materials keep the order in which they
  // were first met.
  const kinds = [...byKind.keys()].sort((a, b) => Number(HOLED.has(a)) - Number(HOLED.has(b)));
  let at = 0;
  for (const kind of kinds) {
    const stretch = { kind, start: at, faces: 0, bottom: Infinity, top: -Infinity };
    for (const { part, batch } of byKind.get(kind)!) {
      const { start, faces, bottom, top } = batch;
      // Without joined colors the optional call skips its arguments too, so a missing part.colors
      // isn't read. With start 2, faces 3 and size 12, numbers 24 to 59 are copied.
      const copy = <T extends 'positions' | 'normals' | 'uvs' | 'colors'>(name: T, size: number) =>
        joined[name]?.set(part[name]!.subarray(start * size, (start + faces) * size), at * size);
      copy('positions', 12);
      copy('normals', 16);
      copy('uvs', 8);
      copy('colors', 16);
      at += faces;
      stretch.faces += faces;
      stretch.bottom = Math.min(stretch.bottom, bottom);
      stretch.top = Math.max(stretch.top, top);
    }
    joined.batches.push(stretch);
  }
  return joined;
}

import { kindName } from '../world/core/block_map';
import { isFurniture, solid } from '../world/core/blocks';
import { PAINTED_KINDS } from '../world/voxel/block_kinds';

/** Air, the mirror, which has no painted picture, and all that have one. */
const KNOWN = new Set(['', 'mirror', ...PAINTED_KINDS.map(([kind]) => kind)]);

/** Kinds of blocks that stand in the world and have no picture: a child would see stone. */
export function unknownBlocks(): string[] {
  const numbers = new Set<number>();
  for (const { sections } of solid.chunks.values())
    for (const cells of sections) for (const number of cells ?? []) numbers.add(number);
  return [...numbers].map(kindName).filter(kind => !KNOWN.has(kind) && !isFurniture(kind));
}

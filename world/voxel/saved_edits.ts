import type { BlockEdits } from '../../common/block_edits';
import { solid } from '../core/blocks';
import { rebuildDirtyChunks } from './chunk_mesher';

/** Brings back what was built and broken in this zone. */
export function applySavedEdits(edits: BlockEdits): void {
  for (const [key, kind] of Object.entries(edits)) {
    if (kind) solid.set(key, kind);
    else solid.delete(key);
  }
  // Here building takes them over as its own.
  rebuildDirtyChunks();
}

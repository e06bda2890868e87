import { setBlock, solid } from '../../core/blocks';
import { rebuildDirtyChunks } from '../../voxel/chunk_mesher';
import { SCHOOL } from './layout';

type Cells = typeof SCHOOL.exitCells;

function setCells(cells: Cells, kind: string | null): void {
  for (const [x, y, z] of cells) {
    if (kind) setBlock(x, y, z, kind);
    else solid.deleteAt(x, y, z);
  }
}

/** The way out, and the lamps above it. */
export function setExitCells(isOpen: boolean): void {
  setCells(SCHOOL.exitCells, isOpen ? null : 'metal');
  for (const x of [39, 40]) setBlock(x, 3, 0, isOpen ? 'gold' : 'lamp');
  rebuildDirtyChunks();
}

/** The door between the ground floor and the yard. */
export function setEntryCells(isOpen: boolean): void {
  setCells(SCHOOL.entryCells, isOpen ? null : 'plank2');
  rebuildDirtyChunks();
}

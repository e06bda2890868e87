/*
 * Keeps the furniture models in the scene in step with the block cells. Once started, it hands its
 * sync to the mesher, and each sync takes the changed keys, removes the old piece and builds a new
 * one where the cell holds a known kind. `FURN` keeps the pieces by key, and those with a named
 * child in `live` too.
 */
import { FURN_BY_ID, FURN_CAT, type FurnitureId, parseFurnKind } from '../../common/goods/furniture';
import { dirtyFurniture, parseBlockKey, solid } from '../core/blocks';
import { connectWalkThrough } from '../core/collisions';
import { publish } from '../core/exports';
import { scene } from '../core/graphics';
import { connectFurniture } from '../voxel/chunk_mesher';
import { buildFurniture } from './models';
import { FURN } from './state';

export const furnitureMembers = { FURN, FURN_CAT, furnPass };

export function startFurniture(): void {
  connectWalkThrough(furnPass);
  connectFurniture(syncFurniture);
  publish(furnitureMembers);
}

/** Brings the models up to date with the cells that hold furniture. What the catalogue lacks is not shown. */
function syncFurniture(): void {
  for (const key of dirtyFurniture) {
    remove(key);
    const [id, turn] = parseFurnKind(solid.get(key) ?? '') ?? ['', 0];
    if (FURN_BY_ID.has(id)) place(key, id as FurnitureId, turn);
  }
  dirtyFurniture.clear();
}

function remove(key: string): void {
  const piece = FURN.meshes.get(key);
  if (!piece) return;
  scene.remove(piece);
  FURN.meshes.delete(key);
  // Must leave this list as well, or a removed piece would still count as live.
  FURN.live = FURN.live.filter(each => each !== piece);
}

function place(key: string, id: FurnitureId, turn: number): void {
  const [x, y, z] = parseBlockKey(key);
  const piece = buildFurniture(id);
  // Half a block down, from the cell's middle to its floor.
  piece.position.set(x, y - 0.5, z);
  piece.rotation.y = (turn * Math.PI) / 2;
  piece.updateMatrix();
  // Later changes to place or turn need another `updateMatrix`.
  piece.matrixAutoUpdate = false;
  scene.add(piece);
  FURN.meshes.set(key, piece);
  if (piece.children.some(({ name }) => name)) FURN.live.push(piece);
}

/** Rugs and what hangs from the ceiling don't stop the hero. */
export function furnPass(kind: string): boolean {
  return kind.startsWith('fu') && (FURN_BY_ID.get(parseFurnKind(kind)?.[0] ?? '')?.pass ?? false);
}

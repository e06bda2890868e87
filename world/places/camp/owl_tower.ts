/*
 * Puts up and takes down the block towers with an owl on each, and acts out the owls' throws.
 * `owls` doubles as the record of what stands on this page: `showTowers` compares it with the
 * state and calls `owlTower` only where they differ. Throws are told apart by their running
 * number, so each is shown once however often the same state comes in.
 */
import type { Object3D } from 'three';
import { solid } from '../../core/blocks';
import { scene } from '../../core/graphics';
import { bothSides, litBoxes } from '../../drawing/box_model';
import { spawnShot } from '../../tools/shots';
import { rebuildDirtyChunks } from '../../voxel/chunk_mesher';
import { TOWER_SPOTS } from './layout';
import type { CampState } from './state';

const DECK = 6;

type Cell = readonly [x: number, y: number, z: number, kind: string];

/** Four posts, a deck, and a net to climb. */
function towerCells(index: number): Cell[] {
  const [x, z] = TOWER_SPOTS[index]!;
  const cells: Cell[] = [];
  for (const a of [-1, 0, 1]) {
    for (const b of [-1, 0, 1]) {
      cells.push([x + a, DECK, z + b, 'plank']);
      // Both offsets differ from 0 only at the corners, which gives the four posts, each from 2 up
      // to 5, right under the deck.
      if (a !== 0 && b !== 0) for (let y = 2; y < DECK; y++) cells.push([x + a, y, z + b, 'wood2']);
    }
  }
  // The deck ends at z + 1, so the net hangs just outside it and reaches up to its height.
  for (let y = 2; y <= DECK; y++) cells.push([x, y, z + 2, 'net']);
  return cells;
}

function owlModel(): Object3D {
  const brown = '#8B6A4E';
  return litBoxes([
    { size: [0.56, 0.62, 0.46], at: [0, 0.35, 0], color: brown },
    { size: [0.34, 0.4, 0.04], at: [0, 0.32, 0.24], color: '#C9A27A' },
    { size: [0.62, 0.44, 0.5], at: [0, 0.86, 0], color: brown },
    ...bothSides({ size: [0.12, 0.46, 0.36], at: [0.32, 0.36, -0.02], color: '#6B4A2E' }),
    ...bothSides({ size: [0.14, 0.16, 0.1], at: [0.22, 1.13, 0], color: '#6B4A2E' }),
    ...bothSides({ size: [0.22, 0.22, 0.04], at: [0.15, 0.9, 0.26], color: '#FFF3C4' }),
    ...bothSides({ size: [0.1, 0.12, 0.03], at: [0.15, 0.9, 0.285], color: '#1B1847' }),
    { size: [0.1, 0.12, 0.1], at: [0, 0.78, 0.28], color: '#FFC93C' },
  ]);
}

/** The owls of the towers that this page has put up. */
const owls: (Object3D | null)[] = [null, null];
let seenThrow = 0;

/** Puts a tower up or takes it down. What somebody has built in its place stays. */
export function owlTower(index: number, built: boolean): void {
  for (const [x, y, z, kind] of towerCells(index)) {
    if (built) solid.setAt(x, y, z, kind);
    else if (solid.kindAt(x, y, z) === kind) solid.deleteAt(x, y, z);
  }
  rebuildDirtyChunks();
  // The old owl goes first, so a second call for a standing tower doesn't leave two owls in the
  // scene.
  owls[index]?.removeFromParent();
  owls[index] = null;
  if (!built) return;
  const [x, z] = TOWER_SPOTS[index]!;
  const owl = owlModel();
  owl.position.set(x, DECK + 0.5, z);
  scene.add(owl);
  owls[index] = owl;
}

export function showTowers({ build: { towers }, tfx }: CampState): void {
  // Towers come before the throw, so that the owl which turns and throws below is already there.
  for (const [i, built] of towers.entries()) if (built !== (owls[i] !== null)) owlTower(i, built);
  // No throw counts as number 0. A new game starts with null, which sets `seenThrow` back, and its
  // first throw, number 1, is shown again.
  const shot = tfx?.n ?? 0;
  if (shot === seenThrow) return;
  seenThrow = shot;
  if (!tfx) return;
  const [x, z] = TOWER_SPOTS[tfx.i]!;
  const way = { x: tfx.x - x, z: tfx.z - z };
  // The owl's face is on its +z side, hence x before z in the arctangent.
  owls[tfx.i]?.rotation.set(0, Math.atan2(way.x, way.z), 0);
  spawnShot('acorn', { x, y: DECK + 1, z }, { x: 1.6 * way.x, y: 3, z: 1.6 * way.z }, false);
}

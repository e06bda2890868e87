import { blockKey, parseBlockKey } from '../core/blocks';
import { buildMode } from '../core/build_mode';
import { showMsg } from '../core/hud';
import { paused } from '../core/pause';
import { P } from '../core/player';
import { sfx } from '../core/sfx';
import type { Target } from '../core/target';
import { sparkBurst } from '../drawing/sparks';
import { fellOwnTree } from './felling';
import { chopsNeeded, GEAR } from './gear';
import type { ToolId } from './tool_table';
import { isTree, treeCells, trunkBase, trunksAround } from './trees';

const ARM = 2.1;
const MACHETE = 2.8;
const TREES_A_SWING = 3;

/** The trunk cell that a chop would hit: near and ahead. */
export function chopTarget(): string | null {
  const chops = GEAR.cur === 'axe' || GEAR.cur === 'hand' || GEAR.cur === 'machete';
  if (!GEAR.on || !chops || buildMode) return null;
  let best = Number.NEGATIVE_INFINITY;
  let found: string | null = null;
  for (const { x, y, z, distance, ahead } of trunksAround(2)) {
    const score = ahead / Math.max(0.3, distance) - 0.5 * distance;
    if (distance > ARM || score <= best || !isTree(x, y, z)) continue;
    best = score;
    found = blockKey(x, y, z);
  }
  return found;
}

function treeOf(trunk: string): string {
  const [x, y, z] = parseBlockKey(trunk);
  return blockKey(x, trunkBase(x, y, z), z);
}

/** Offers the tree ahead, with a mark for each chop that it takes. */
export function chopHint(use: () => void): Target | null {
  const trunk = paused ? null : chopTarget();
  if (!trunk) return null;
  const need = chopsNeeded(GEAR.cur);
  const done = Math.min(need, GEAR.hits.get(treeOf(trunk)) ?? 0);
  const progress = need > 1 ? '▰'.repeat(done) + '▱'.repeat(need - done) : '';
  return { kind: 'chop', text: `[F] Рубить дерево ${progress}`, act: use };
}

/** One chop with the axe or the bare hands. */
export function chopTree(tool: ToolId): void {
  const trunk = chopTarget();
  const tree = trunk && treeCells(trunk);
  if (!tree) {
    if (tool === 'axe') showMsg('Подойди к стволу дерева вплотную — и руби!', 2);
    return;
  }
  const { pos } = P;
  const dx = tree.x - pos.x;
  const dz = tree.z - pos.z;
  const distance = Math.hypot(dx, dz) || 1;
  P.yaw = Math.atan2(dx, dz);
  sfx('chop');
  const bark = { x: tree.x - (0.5 * dx) / distance, y: pos.y + 1.1, z: tree.z - (0.5 * dz) / distance };
  sparkBurst(bark, '#C48B52');

  const key = blockKey(tree.x, tree.base, tree.z);
  const chops = (GEAR.hits.get(key) ?? 0) + 1;
  if (chops >= chopsNeeded(tool)) {
    GEAR.hits.delete(key);
    return fellOwnTree(tree);
  }
  GEAR.hits.set(key, chops);
  if (tool === 'hand' && chops === 1) showMsg('Руками долго… Возьми топор 🪓 (клавиша 2).', 2.5);
}

/** The machete fells the trees ahead, a few at once. Returns how many. */
export function sweepTrees(): number {
  let felled = 0;
  for (const { x, y, z, distance, ahead } of trunksAround(3)) {
    if (felled === TREES_A_SWING) break;
    if (distance > MACHETE || (distance > 0 && ahead / distance < 0.2)) continue;
    const tree = treeCells(blockKey(x, y, z));
    // Its other cells have fallen with it, or it is no tree.
    if (!tree) continue;
    fellOwnTree(tree);
    felled++;
  }
  return felled;
}

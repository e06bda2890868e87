import { Group, Vector3 } from 'three';
import { standsIn } from '../building/doors';
import { blockKey, solid } from '../core/blocks';
import { scene } from '../core/graphics';
import { showMsg } from '../core/hud';
import { isNearOnMap } from '../core/near';
import { wsSend } from '../core/net';
import { zone } from '../core/params';
import { postToParent } from '../core/parent';
import { place } from '../core/place';
import { P } from '../core/player';
import { sfx } from '../core/sfx';
import { sparkBurst } from '../drawing/sparks';
import { rebuildDirtyChunks } from '../voxel/chunk_mesher';
import { looseBlocks } from '../voxel/loose_blocks';
import { GEAR } from './gear';
import type { Tree } from './trees';

/** Seconds after the last chop. */
const LANDS = 0.9;
const SHRINKS = 1.25;
const GONE = 1.5;
/** Seconds until a tree stands again; at the campfire wood is needed sooner. */
const REGROWS = 150;
const REGROWS_AT_CAMP = 90;
/** The hero stands in the way: it waits so long. */
const WAITS = 4;
const MOST_CUBES = 110;

/** The child has felled a tree: all others see it fall. */
export function fellOwnTree(tree: Tree): void {
  fellTree(tree, true);
  wsSend({ t: 'chop', zone, k: blockKey(tree.x, tree.base, tree.z) });
}

/** Takes a tree out of the ground and lets it fall, away from this hero. The cells are no edits: they come back. */
export function fellTree(tree: Tree, mine: boolean): void {
  const { x, z, base, cells } = tree;
  sfx('treefall');
  const g = new Group();
  g.position.set(x, base - 0.5, z);
  const blocks = looseBlocks(cells.slice(0, MOST_CUBES));
  blocks.position.copy(g.position).negate();
  g.add(blocks);
  scene.add(g);
  for (const [key] of cells) solid.delete(key);
  rebuildDirtyChunks();

  const way = Math.hypot(x - P.pos.x, z - P.pos.z) || 1;
  const fx = (x - P.pos.x) / way;
  const fz = (z - P.pos.z) / way;
  GEAR.fallen.push({
    g,
    blocks,
    t: 0,
    axis: new Vector3(fz, 0, -fx).normalize(),
    tree,
    mine,
    fx,
    fz,
    landed: false,
  });
  GEAR.regrow.push({ cells, x, z, base, t: place.campfire ? REGROWS_AT_CAMP : REGROWS });
}

export function tickFallingTrees(dt: number): void {
  for (const falling of [...GEAR.fallen].reverse()) {
    const { g, axis } = falling;
    falling.t += dt;
    g.setRotationFromAxisAngle(axis, (Math.PI / 2) * Math.min(1, falling.t / LANDS) ** 2);
    if (falling.t > SHRINKS) g.scale.setScalar(Math.max(0.01, 1 - 4 * (falling.t - SHRINKS)));
    if (falling.t >= LANDS && !falling.landed) {
      falling.landed = true;
      treeLanded(falling);
    }
    if (falling.t <= GONE) continue;
    g.removeFromParent();
    falling.blocks.geometry.dispose();
    GEAR.fallen.splice(GEAR.fallen.indexOf(falling), 1);
  }
}

function treeLanded({ tree, mine, fx, fz }: (typeof GEAR.fallen)[number]): void {
  const { x, z, base, top } = tree;
  const length = top - base + 1;
  const crown = { x: x + fx * length, y: base, z: z + fz * length };
  sparkBurst(crown, '#3FA34D');
  sparkBurst(crown, '#8B5A2B');
  if (!mine) return;
  if (place.campfire) {
    const gives = place.campfire.dropLogs(x + 2.2 * fx, z + 2.2 * fz);
    const news = gives ? 'Собери брёвна 🌲 и неси к костру.' : 'Брёвна 🌲 будут, когда начнётся игра.';
    return showMsg(`Дерево упало! ${news}`, 3);
  }
  postToParent({ t: 'wood' });
  showMsg('Дерево срублено! 🌲 Через пару минут вырастет новое.', 3);
}

export function tickRegrowth(dt: number): void {
  for (const felled of [...GEAR.regrow].reverse()) {
    felled.t -= dt;
    if (felled.t > 0) continue;
    const { cells, x, z, base } = felled;
    // Leaves that close around a hero on a branch or a roof would hold him fast.
    if (isNearOnMap(x, z, 1.5) || cells.some(([key]) => standsIn(key))) {
      felled.t = WAITS;
      continue;
    }
    // What was built there meanwhile stays.
    for (const [key, kind] of cells) if (!solid.has(key)) solid.set(key, kind);
    rebuildDirtyChunks();
    sparkBurst({ x, y: base + 1, z }, '#7CE38B');
    GEAR.regrow.splice(GEAR.regrow.indexOf(felled), 1);
  }
}

import { BoxGeometry, Mesh } from 'three';
import { solid } from '../../core/blocks';
import { worldClock } from '../../core/clock';
import { scene } from '../../core/graphics';
import { sfx } from '../../core/sfx';
import { makeMaterial } from '../../drawing/materials';
import { brick, join, onBothSides, shiningMesh } from '../../drawing/painted';
import { sparkBurst } from '../../drawing/sparks';
import { rebuildDirtyChunks } from '../../voxel/chunk_mesher';
import { GLASS_Y, glassPairCells, glassTileKind, TILES, type Tile } from './layout';
import { tileName } from './rules';

/** Seconds that an own break may take to come back from the host. */
const GRACE = 2.5;
const SPLINTERS = ['#DDF7FF', '#FFFFFF', '#7FD0FF'] as const;

/** What is broken on this page, and when the own hero did it (`worldClock`); null for others. */
const broken = new Map<string, number | null>();

function middleOf(tile: Tile): { x: number; z: number } {
  const [x, z] = glassPairCells(tile)[0]!;
  return { x: x + 0.5, z: z + 0.5 };
}

/** Breaks a tile on this page. False when it is broken already. */
export function breakGlass(tile: Tile, isMine: boolean): boolean {
  if (broken.has(tileName(tile))) return false;
  broken.set(tileName(tile), isMine ? worldClock : null);
  for (const [x, z] of glassPairCells(tile)) solid.deleteAt(x, GLASS_Y, z);
  rebuildDirtyChunks();
  for (const color of SPLINTERS) sparkBurst({ ...middleOf(tile), y: GLASS_Y }, color);
  sfx('glass', isMine ? 1 : 0.4);
  return true;
}

/** Makes the page's glass that of the round. */
export function syncBrokenGlass(shared: readonly string[], isPlay: boolean): void {
  let isMended = false;
  for (const tile of TILES) {
    const name = tileName(tile);
    if (shared.includes(name)) {
      breakGlass(tile, false);
      continue;
    }
    const since = broken.get(name);
    if (since === undefined || (isPlay && since !== null && worldClock - since < GRACE)) continue;
    broken.delete(name);
    for (const [x, z] of glassPairCells(tile)) solid.setAt(x, GLASS_Y, z, glassTileKind(tile));
    isMended = true;
  }
  if (isMended) rebuildDirtyChunks();
}

const HINT_TIME = 3;
let hint: Mesh<BoxGeometry, ReturnType<typeof makeMaterial>> | null = null;
let hintTime = 0;

/** A tile of light in a white frame: green glass must not swallow it. */
function makeHint(): NonNullable<typeof hint> {
  const light = new Mesh(
    new BoxGeometry(2.1, 0.25, 2.1),
    makeMaterial('#7CFF9A', { transparent: true, opacity: 0.6, depthWrite: false }),
  );
  // After all glass, which would cover it.
  light.renderOrder = 1;
  const frame = onBothSides(side => [
    brick([2.3, 0.3, 0.16], '#FFFFFF', { at: [0, 0, side * 1.07] }),
    brick([0.16, 0.3, 2.3], '#FFFFFF', { at: [side * 1.07, 0, 0] }),
  ]);
  return light.add(shiningMesh(join(frame)));
}

/** Lets a tile shine for a moment. */
export function showHint(tile: Tile): void {
  hint ??= makeHint();
  const { x, z } = middleOf(tile);
  hint.position.set(x, GLASS_Y + 0.6, z);
  scene.add(hint);
  hintTime = HINT_TIME;
}

export function tickHint(dt: number): void {
  if (!hint || hintTime <= 0) return;
  hintTime -= dt;
  hint.material.opacity = 0.35 + Math.sin(worldClock * 10) * 0.25;
  if (hintTime <= 0) hint.removeFromParent();
}

import { solid } from '../../core/blocks';
import { rebuildDirtyChunks } from '../../voxel/chunk_mesher';
import { cellsOf, FINISH_DEPTH, FLOOR_Y, runFinishZ, stripes, type Tile, TRACK } from './layout';
import { type ColorLevel, colorLevel } from './levels';
import type { ColorState } from './state';
import { cfTiles } from './tiles';

/** What lies there now, told by all that decides it. */
let painted = '';

/** A new round lays its floor anew. */
export function forgetFloor(): void {
  painted = '';
}

/** Brings the blocks of the dance floor and of the run in line with the round. May be called every frame. */
export function paintColorFloor(state: ColorState): void {
  const { seed, k, sub, target, phase, lvl } = state;
  const wanted = [seed, k, sub, target, phase === 'play', lvl].join(':');
  if (wanted === painted) return;
  painted = wanted;
  const isDropping = phase === 'play' && sub === 'drop';
  const isGone = ({ c }: Tile) => isDropping && c !== target;
  const level = colorLevel(state);
  if (level.mode === 'arena')
    for (const tile of seed ? cfTiles(state, 0) : stripes())
      for (const [x, z] of cellsOf(tile)) lay(x, z, isGone(tile) ? undefined : `c${tile.c}`);
  layTrack(level.mode === 'run' ? trackKinds(state, level, isGone) : new Map());
  rebuildDirtyChunks();
}

/** Only a block that changes costs something. */
function lay(x: number, z: number, kind: string | undefined): void {
  if (kind) solid.setAt(x, FLOOR_Y, z, kind);
  else solid.deleteAt(x, FLOOR_Y, z);
}

const cell = (x: number, z: number) => 1000 * x + z;

function trackKinds(
  state: ColorState,
  level: ColorLevel,
  isGone: (tile: Tile) => boolean,
): ReadonlyMap<number, string> {
  const kinds = new Map<number, string>();
  for (let section = 1; section <= level.rounds; section++)
    for (const tile of cfTiles(state, section))
      if (!isGone(tile)) for (const [x, z] of cellsOf(tile)) kinds.set(cell(x, z), `c${tile.c}`);
  const finish = runFinishZ(level);
  for (let x = TRACK.x0; x <= TRACK.x1; x++)
    for (let z = finish; z < finish + FINISH_DEPTH; z++) kinds.set(cell(x, z), (x + z) % 2 ? 'c3' : 'plank2');
  return kinds;
}

function layTrack(kinds: ReadonlyMap<number, string>): void {
  for (let x = TRACK.x0; x <= TRACK.x1; x++)
    for (let z = TRACK.z0; z <= TRACK.end; z++) lay(x, z, kinds.get(cell(x, z)));
}

/*
 * Makes blocks of the kind 'vanish' give way under the hero and come back later. A block that is
 * stood on gets one timer, kept under its cell's key, which counts down first to the removal and
 * then to the return; the entry is dropped once the block is back.
 */
import { blockKey, solid } from '../../core/blocks';
import { blockUnder } from '../../core/collisions';
import { P } from '../../core/player';
import type { Point } from '../../core/world_record';
import { sparkBurst } from '../../drawing/sparks';
import { rebuildDirtyChunks } from '../../voxel/chunk_mesher';

interface Timer extends Point {
  /** Seconds until the block goes. */
  t: number;
  /** Seconds it stays away. */
  back: number;
}

const STANDS = 0.6;
const GONE = 3.2;

const timers = new Map<string, Timer>();

/** Blocks that carry the hero for a moment only. */
export function vanishTick(dt: number): void {
  if (P.onGround && blockUnder(P.pos) === 'vanish') startTimer();
  let changed = false;
  for (const [key, timer] of timers) {
    if (timer.t > 0) {
      timer.t -= dt;
      if (timer.t > 0) continue;
      solid.delete(key);
      sparkBurst(timer, '#9EE6B8');
      changed = true;
    } else {
      timer.back -= dt;
      if (timer.back > 0) continue;
      solid.set(key, 'vanish');
      timers.delete(key);
      changed = true;
    }
  }
  if (changed) rebuildDirtyChunks();
}

function startTimer(): void {
  const [x, y, z] = [Math.round(P.pos.x), Math.round(P.pos.y - 0.6), Math.round(P.pos.z)];
  const key = blockKey(x, y, z);
  // A timer already running is left alone, so staying on the block does not put off its end.
  if (!timers.has(key)) timers.set(key, { x, y, z, t: STANDS, back: GONE });
}

export function forgetVanished(): void {
  timers.clear();
}

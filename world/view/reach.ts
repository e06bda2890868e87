import { hidesView } from '../core/collisions';
import type { Point } from '../core/world_record';

const STEP = 0.2;
const WALL_GAP = 0.45;

/** How far one gets from a point before a wall, in a direction of length 1; `reach` if none is there. */
export function freeReach(
  from: Point,
  { x, y, z }: Point,
  reach: number,
  roof = Number.POSITIVE_INFINITY,
): number {
  const isHidden = (s: number) =>
    from.y + y * s > roof || hidesView(from.x + x * s, from.y + y * s, from.z + z * s);
  for (let s = 2 * STEP; s <= reach; s += STEP)
    if (isHidden(s)) return Math.max(0, surfaceBefore(s, isHidden) - WALL_GAP);
  return reach;
}

/** Where exactly the wall begins: a camera that moves from step to step would tremble. */
function surfaceBefore(hidden: number, isHidden: (s: number) => boolean): number {
  let free = hidden - STEP;
  for (let i = 0; i < 5; i++) {
    const middle = (free + hidden) / 2;
    if (isHidden(middle)) hidden = middle;
    else free = middle;
  }
  return hidden;
}

import { freeCell, type Path, scPath, scWalk } from './grid';
import type { Spot } from './layout';
import type { Walker } from './state';

/** Ways are never told to others: whoever takes over the round looks for new ones. */
const ways = new WeakMap<Spot, Path>();

export const hasWay = (walker: Spot): boolean => (ways.get(walker)?.length ?? 0) > 0;

/** Without a path it stops where it is. */
export function setWay(walker: Spot, path: Path = []): void {
  ways.set(walker, path);
}

/** Looks for the way to a place, and tells whether there is one. */
export function goTo(walker: Walker, { x, z }: Spot): boolean {
  const path = scPath(walker.x, walker.z, x, z);
  // A chase can end in the middle of a stage or table, from which no way leads on.
  const isStranded = path.length === 0 && !scWalk(Math.round(walker.x), Math.round(walker.z));
  const ground = isStranded && freeCell(walker);
  if (ground) path.push([ground.x, ground.z], ...scPath(ground.x, ground.z, x, z));
  setWay(walker, path);
  return path.length > 0;
}

/** Goes on along the way; true while some of it is left. */
export function followPath(walker: Pick<Walker, 'x' | 'z' | 'yaw'>, speed: number, dt: number): boolean {
  const path = ways.get(walker) ?? [];
  let budget = speed * dt;
  while (budget > 0 && path[0]) {
    const [x, z] = path[0];
    const dx = x - walker.x;
    const dz = z - walker.z;
    const step = Math.hypot(dx, dz);
    if (step > 0.01) walker.yaw = Math.atan2(dx, dz);
    if (step > budget) {
      walker.x += (dx / step) * budget;
      walker.z += (dz / step) * budget;
      break;
    }
    Object.assign(walker, { x, z });
    path.shift();
    budget -= step;
  }
  return path.length > 0;
}

/** Walks on. True when it has moved and stands at the end of the way. */
export function walk(walker: Walker, speed: number, dt: number): boolean {
  walker.moving = hasWay(walker);
  return !followPath(walker, speed, dt);
}

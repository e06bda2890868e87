import { clamp } from '../../../common/numbers';
import type { Point } from '../../core/world_record';

/** The middle of the hall's floor, the height to stand at, and half its size. */
export const LASER_ARENA = { x: 48, y: 1.5, z: 48, hx: 26, hz: 17 } as const;

/** A box to hide behind: its middle, seen from that of the hall, half its size in blocks, and its height. */
interface Cover {
  x: number;
  z: number;
  hx: number;
  hz: number;
  h: number;
}

const MIRRORS = [
  [1, 1],
  [1, -1],
  [-1, 1],
  [-1, -1],
] as const;

/** Each row stands in all four quarters; one on an axis stands there only twice. */
export const LASER_COVER: readonly Cover[] = [
  [8, 7, 1, 2, 3],
  [14, 0, 1, 3, 3],
  [4, 13, 3, 1, 3],
  [18, 10, 2, 1, 2],
  [0, 7, 1, 1, 3],
].flatMap(([x = 0, z = 0, hx = 0, hz = 0, h = 0]) =>
  MIRRORS.filter(([sx, sz]) => (x !== 0 || sx > 0) && (z !== 0 || sz > 0)).map(([sx, sz]) => ({
    x: x * sx,
    z: z * sz,
    hx,
    hz,
    h,
  })),
);

export type Team = 0 | 1;

/** The teams' bases, seen from the middle. */
export const LT_BASE_X = [-(LASER_ARENA.hx - 2.5), LASER_ARENA.hx - 2.5] as const;

const SIGHT_STEP = 0.6;
const SIGHT_GAP = 0.5;
/** How far bots stay away from the middle line of a box's side, and everybody from the walls. */
const BODY = 1.1;
const WALL_GAP = 1;

type Spot = Pick<Point, 'x' | 'z'>;

/** Puts a position back into the hall and, unless told not to, out of the boxes. */
export function ltClamp(at: Spot, boundsOnly = false): void {
  const { x, z, hx, hz } = LASER_ARENA;
  at.x = clamp(at.x, x - hx + WALL_GAP, x + hx - WALL_GAP);
  at.z = clamp(at.z, z - hz + WALL_GAP, z + hz - WALL_GAP);
  if (boundsOnly) return;
  for (const box of LASER_COVER) {
    const dx = at.x - x - box.x;
    const dz = at.z - z - box.z;
    const overX = box.hx + BODY - Math.abs(dx);
    const overZ = box.hz + BODY - Math.abs(dz);
    if (overX <= 0 || overZ <= 0) continue;
    if (overX < overZ) at.x += dx < 0 ? -overX : overX;
    else at.z += dz < 0 ? -overZ : overZ;
  }
}

/** The first box between two points. */
function boxBetween(from: Spot, to: Spot): Cover | undefined {
  const dx = to.x - from.x;
  const dz = to.z - from.z;
  const steps = Math.max(2, Math.ceil(Math.hypot(dx, dz) / SIGHT_STEP));
  for (let i = 1; i < steps; i++) {
    const x = from.x + (dx * i) / steps - LASER_ARENA.x;
    const z = from.z + (dz * i) / steps - LASER_ARENA.z;
    for (const box of LASER_COVER)
      if (Math.abs(x - box.x) <= box.hx + SIGHT_GAP && Math.abs(z - box.z) <= box.hz + SIGHT_GAP) return box;
  }
  return undefined;
}

export const ltBlocked = (from: Spot, to: Spot): boolean => boxBetween(from, to) !== undefined;

/** Corners are passed this far outside: a body that is kept out of the box still gets by. */
const CORNER_GAP = BODY + 0.1;
const REACHED = 0.4;

/** Where to walk to get somewhere: there, or first to the better free corner of the box in the way. */
export function wayTo(from: Spot, goal: Spot): Spot {
  const box = boxBetween(from, goal);
  if (!box) return goal;
  let best = goal;
  let shortest = Number.POSITIVE_INFINITY;
  for (const [sx, sz] of MIRRORS) {
    const corner = {
      x: LASER_ARENA.x + box.x + sx * (box.hx + CORNER_GAP),
      z: LASER_ARENA.z + box.z + sz * (box.hz + CORNER_GAP),
    };
    const way = flat(from, corner);
    const whole = way + flat(corner, goal);
    if (way < REACHED || whole >= shortest || ltBlocked(from, corner)) continue;
    best = corner;
    shortest = whole;
  }
  return best;
}

/** Distance on the floor. */
export const flat = (a: Spot, b: Spot): number => Math.hypot(b.x - a.x, b.z - a.z);

export const baseOf = (team: Team): Spot => ({ x: LASER_ARENA.x + LT_BASE_X[team], z: LASER_ARENA.z });

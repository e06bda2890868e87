/** How far from above everything is seen: low enough to look heroes in the face. */
export const SLANT = Math.PI / 9;
const ACROSS = Math.SQRT1_2;
const DOWN = ACROSS * Math.sin(SLANT);
export const UP = Math.cos(SLANT);
/** How far a point may rise while it walks one step towards the viewer and stays on the same spot. */
const RISE = (2 * DOWN) / UP;

/** Of a hero's photograph: the middle's height and how far it reaches from there, in metres. */
export const FIGURE_MIDDLE = 1.05;
export const FIGURE_REACH = 1.5;

export type Point = readonly [x: number, y: number, z: number];

export interface Span {
  from: Point;
  to: Point;
}

/** Blocks into pixels: x runs to the lower right, z to the lower left, y up. */
export interface View {
  /** Pixels of one metre. */
  unit: number;
  /** Where the world's zero lies in the picture. */
  zero: readonly [number, number];
}

export function place({ unit, zero }: View, [x, y, z]: Point): [number, number] {
  return [zero[0] + (x - z) * ACROSS * unit, zero[1] + (x + z) * DOWN * unit - y * UP * unit];
}

/** Lays flat drawings in metres on the top ('y'), the left ('z') or the right side ('x') of a block. */
export function layOn(view: View, side: 'x' | 'y' | 'z', at: Point): string {
  const [a, d, u] = [ACROSS * view.unit, DOWN * view.unit, UP * view.unit];
  const turn = { y: [a, d, -a, d], z: [a, d, 0, u], x: [a, -d, 0, u] }[side];
  return `matrix(${[...turn, ...place(view, at)].map(n => n.toFixed(3)).join(' ')})`;
}

type Interval = readonly [number, number];
const apart = ([a0, a1]: Interval, [b0, b1]: Interval) => a1 <= b0 + 1e-6 || b1 <= a0 + 1e-6;

/** What a span covers along the three directions that part two blocks in the picture. */
function shadows({ from, to }: Span): Interval[] {
  const [x0, y0, z0] = [from[0], from[1] / RISE, from[2]];
  const [x1, y1, z1] = [to[0], to[1] / RISE, to[2]];
  return [
    [x0 - z1, x1 - z0],
    [x0 - y1, x1 - y0],
    [z0 - y1, z1 - y0],
  ];
}

/** Below 0 when `a` must be drawn before `b`, above 0 when after it, 0 when they do not meet in the picture. */
function order(a: Span, b: Span): number {
  const [of, and] = [shadows(a), shadows(b)];
  if (of.some((interval, i) => apart(interval, and[i]!))) return 0;
  for (const axis of [0, 1, 2] as const) {
    if (a.to[axis] <= b.from[axis] + 1e-6) return -1;
    if (b.to[axis] <= a.from[axis] + 1e-6) return 1;
  }
  const near = ({ from, to }: Span) => from[0] + to[0] + from[1] + to[1] + from[2] + to[2];
  return near(a) - near(b);
}

/** Brings things into the order in which each hides only what is behind it. */
export function fromBackToFront<T extends Span>(things: readonly T[]): T[] {
  const behind = things.map(thing => things.filter(other => other !== thing && order(other, thing) < 0));
  const rest = new Map(things.map((thing, i) => [thing, behind[i]!]));
  const done: T[] = [];
  const draw = (thing: T) => {
    const before = rest.get(thing);
    if (!before) return;
    rest.delete(thing);
    before.forEach(draw);
    done.push(thing);
  };
  things.forEach(draw);
  return done;
}

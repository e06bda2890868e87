import { cross, dot, length, minus, mirrored, otherSide, type Point, unit } from './geometry';

/** Soft forms that flow together into the creature's skin. */
export interface Shape {
  /** Below 0 inside. */
  distance(x: number, y: number, z: number): number;
  /** No point of the form is farther than `reach` from `middle`. */
  middle: Point;
  reach: number;
  color: string;
  /** The skin follows the first bone; towards the form's other end more and more the second. */
  bones: readonly [near: string, far: string];
  /** 0 at the near end, 1 at the far end. */
  along(p: Point): number;
  /** How softly it flows into the forms before it. */
  blend: number;
}

export interface ShapeOptions {
  blend?: number;
  /** Turns the form about x, then y, then z. */
  turn?: Point;
}

/** An egg: one radius, or one for each axis. */
export function ball(
  at: Point,
  radius: number | Point,
  color: string,
  bone: string,
  { blend = 0.06, turn = [0, 0, 0] }: ShapeOptions = {},
): Shape {
  const [rx, ry, rz] = typeof radius === 'number' ? [radius, radius, radius] : radius;
  const least = Math.min(rx, ry, rz);
  const [cx, cy, cz] = [Math.cos(turn[0]), Math.cos(turn[1]), Math.cos(turn[2])];
  const [sx, sy, sz] = [Math.sin(turn[0]), Math.sin(turn[1]), Math.sin(turn[2])];
  return {
    distance(x, y, z) {
      const p = x - at[0];
      const q = y - at[1];
      const r = z - at[2];
      // Back through the turns, last one first.
      const a = p * cz + q * sz;
      const b = q * cz - p * sz;
      const c = r * cy + a * sy;
      const u = (a * cy - r * sy) / rx;
      const v = (b * cx + c * sx) / ry;
      const w = (c * cx - b * sx) / rz;
      const far = Math.sqrt(u * u + v * v + w * w);
      if (far < 1e-6) return -least;
      const steep = Math.sqrt((u * u) / (rx * rx) + (v * v) / (ry * ry) + (w * w) / (rz * rz));
      return (far * (far - 1)) / steep;
    },
    middle: at,
    reach: Math.max(rx, ry, rz),
    color,
    bones: [bone, bone],
    along: () => 0,
    blend,
  };
}

/** A box with round edges, for robots and stones. `half` is how far it reaches from its middle. */
export function block(
  at: Point,
  half: Point,
  round: number,
  color: string,
  bone: string,
  { blend = 0.03 }: { blend?: number } = {},
): Shape {
  return {
    distance(x, y, z) {
      const u = Math.abs(x - at[0]) - half[0] + round;
      const v = Math.abs(y - at[1]) - half[1] + round;
      const w = Math.abs(z - at[2]) - half[2] + round;
      const outside = Math.hypot(Math.max(0, u), Math.max(0, v), Math.max(0, w));
      return outside + Math.min(0, Math.max(u, v, w)) - round;
    },
    middle: at,
    reach: length(half),
    color,
    bones: [bone, bone],
    along: () => 0,
    blend,
  };
}

/** A cone with round ends; `flat` below 1 makes it thin from front to back, like an ear. */
export function limb(
  from: Point,
  startRadius: number,
  to: Point,
  endRadius: number,
  color: string,
  bones: string | readonly [near: string, far: string],
  { blend = 0.06, flat = 1 }: { blend?: number; flat?: number } = {},
): Shape {
  const axis = minus(to, from);
  const long = length(axis);
  const way = unit(axis);
  const thin = unit(cross(way, Math.abs(way[0]) > 0.9 ? [0, 1, 0] : [1, 0, 0]));
  const slope = (startRadius - endRadius) / long;
  if (Math.abs(slope) >= 1) throw new Error('One end of a limb swallows the other: use a ball');
  const side = Math.sqrt(1 - slope * slope);
  const along = (x: number, y: number, z: number) =>
    (x - from[0]) * way[0] + (y - from[1]) * way[1] + (z - from[2]) * way[2];
  return {
    distance(x, y, z) {
      const t = along(x, y, z);
      const u = x - from[0];
      const v = y - from[1];
      const w = z - from[2];
      let off = Math.sqrt(Math.max(0, u * u + v * v + w * w - t * t));
      if (flat !== 1) {
        const depth = u * thin[0] + v * thin[1] + w * thin[2];
        off = Math.sqrt(Math.max(0, off * off - depth * depth) + (depth / flat) ** 2);
      }
      // Where on the axis a line at a right angle to the side begins.
      const foot = t - (off * slope) / side;
      const distance =
        foot <= 0
          ? Math.hypot(t, off) - startRadius
          : foot >= long
            ? Math.hypot(t - long, off) - endRadius
            : t * slope + off * side - startRadius;
      return distance * Math.min(1, flat);
    },
    middle: [from[0] + axis[0] / 2, from[1] + axis[1] / 2, from[2] + axis[2] / 2],
    reach: long / 2 + Math.max(startRadius, endRadius),
    color,
    bones: typeof bones === 'string' ? [bones, bones] : bones,
    along: p => Math.min(1, Math.max(0, dot(minus(p, from), way) / long)),
    blend,
  };
}

/** The same form on the other side too. */
export function pair(shape: Shape): [Shape, Shape] {
  return [
    shape,
    {
      ...shape,
      distance: (x, y, z) => shape.distance(-x, y, z),
      middle: mirrored(shape.middle),
      bones: [otherSide(shape.bones[0]), otherSide(shape.bones[1])],
      along: p => shape.along(mirrored(p)),
    },
  ];
}

/** A row of limbs through points with a radius each, for tails and manes. */
export function chain(
  points: readonly (readonly [at: Point, radius: number, bone: string])[],
  color: string,
  options?: { blend?: number; flat?: number },
): Shape[] {
  return points.slice(1).map(([to, end, far], i) => {
    const [from, start, near] = points[i]!;
    return limb(from, start, to, end, color, [near, far], options);
  });
}

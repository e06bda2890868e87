import { type Facet, loft, mirroredFacet } from './facets';
import { cross, dot, minus, mix, type Point, plus, times, turned, unit } from './geometry';
import type { Skin } from './skin';

/** Something crisp that one bone carries. It finds its own place on the skin, so that it neither floats nor sinks. */
export type Part = (skin: Skin) => Facet[];

/** The same part on the other side too. */
export const both =
  (part: Part): Part =>
  skin => {
    const facets = part(skin);
    return [...facets, ...facets.map(mirroredFacet)];
  };

const circle = (sides: number): [cos: number, sin: number][] =>
  Array.from({ length: sides }, (_, k) => {
    const angle = (k / sides) * 2 * Math.PI;
    return [Math.cos(angle), Math.sin(angle)];
  });

/** Two directions at right angles to `way`, the second one as upright as can be. */
function frame(way: Point): [side: Point, up: Point] {
  const side = unit(cross(Math.abs(way[1]) > 0.95 ? [0, 0, -Math.sign(way[1])] : [0, 1, 0], way));
  return [side, cross(way, side)];
}

/** Where a ray from `p` against `way` meets the skin, or the nearest place of the skin if it goes by. */
function land(skin: Skin, p: Point, way: Point, reach: number): Point {
  let far = 0;
  const start = plus(p, times(way, reach));
  for (let i = 0; i < 24 && far < 2.5 * reach; i++) {
    const at = plus(start, times(way, -far));
    const gap = skin.distance(...at);
    if (gap < 0.0015) return at;
    far += gap * 0.9;
  }
  return skin.settle(p);
}

export interface PatchOptions {
  bone?: string;
  /** How far its middle rises out of the skin, in radii. */
  rise?: number;
  /** Turns it on the skin, in radians. */
  roll?: number;
  /** Where each colour begins, from the rim (1) to the middle (0), and how far it has sunk by then. */
  rings?: readonly (readonly [share: number, color: string, sunk?: number])[];
  light?: number | ((v: number) => number);
  sides?: number;
  /** Looks forward rather than away from the skin: 0 not at all, 1 fully. */
  ahead?: number;
}

/** A round piece that follows the skin under it: a cheek, a nostril, a spot, a nose. */
export function patch(
  near: Point,
  radius: number | readonly [wide: number, high: number],
  color: string,
  {
    bone = 'Head',
    rise = 0.25,
    roll = 0,
    rings = [[1, color]],
    light,
    sides = 12,
    ahead = 0,
  }: PatchOptions = {},
): Part {
  const [wide, high] = typeof radius === 'number' ? [radius, radius] : radius;
  return skin => {
    const middle = skin.settle(near);
    const way = unit(mix(skin.normal(middle), [0, 0, 1], ahead));
    const [side, up] = frame(way);
    const place = (u: number, v: number, lift: number): Point => {
      const x = u * Math.cos(roll) - v * Math.sin(roll);
      const y = u * Math.sin(roll) + v * Math.cos(roll);
      const flat = plus(middle, plus(times(side, x), times(up, y)));
      return plus(land(skin, flat, way, 2 * Math.max(wide, high)), times(way, lift));
    };
    const thick = Math.min(wide, high) * rise;
    const round = circle(sides);
    const hoops = rings.map(([share, , sunk = 0], i) =>
      round.map(([c, s]) => {
        const lift = thick * Math.sqrt(1 - (share * 0.97) ** 2);
        return place(c * wide * share, (s * share - sunk) * high, i ? lift + 0.006 : 0.003);
      }),
    );
    const lit =
      typeof light === 'function' ? (p: Point) => light(dot(plus(p, times(middle, -1)), up) / high) : light;
    return loft([...hoops, [place(0, -(rings.at(-1)![2] ?? 0) * high, 0.006 + thick)]], {
      bone,
      color: ring => rings[ring]![1],
      light: lit,
    });
  };
}

export interface EyeOptions {
  bone?: string;
  iris?: string;
  /** How much of the eye the coloured ring takes; the rest is white. */
  open?: number;
  rim?: string;
  white?: string;
  /** How high it is for its width. */
  tall?: number;
  roll?: number;
  ahead?: number;
}

const NIGHT = '#221C35';

/** A big glossy eye with two lights in it. */
export function eye(
  near: Point,
  radius: number,
  {
    bone = 'Eyes',
    iris = '#7A4A2A',
    open = 0.78,
    rim = NIGHT,
    white = '#FFFFFF',
    tall = 1.2,
    roll = 0,
    ahead = 0.35,
  }: EyeOptions = {},
): Part {
  const ball = patch(near, [radius, radius * tall], rim, {
    bone,
    roll,
    ahead,
    rise: 0.3,
    rings: [
      // The rim is thicker above, like a lid with lashes.
      [1, rim],
      [0.86, white, 0.07],
      [open, iris, 0.07],
      [open * 0.66, NIGHT, 0.05],
    ],
    // The iris is darker under the lid.
    light: v => 0.72 - 0.4 * v,
    sides: 12,
  });
  return skin => {
    const middle = skin.settle(near);
    const way = unit(mix(skin.normal(middle), [0, 0, 1], ahead));
    const [side, up] = frame(way);
    const light = (u: number, v: number, size: number): Facet[] => {
      const hub = plus(middle, plus(times(side, u * radius), times(up, v * radius * tall)));
      const lift = radius * 0.3 * Math.sqrt(1 - u * u - v * v) + 0.012;
      const on = (x: number, y: number) =>
        plus(
          land(skin, plus(hub, plus(times(side, x * size), times(up, y * size))), way, radius * 2),
          times(way, lift),
        );
      return loft([circle(8).map(([c, s]) => on(c * radius, s * radius)), [on(0, 0)]], {
        bone,
        color: '#FFFFFF',
        light: 1,
      });
    };
    return [...ball(skin), ...light(0.02, 0.4, 0.27), ...light(-0.1, -0.42, 0.13)];
  };
}

export interface SpikeOptions {
  bone?: string;
  /** Where it points; away from the skin when not given. */
  way?: Point;
  /** Bends the tip this far aside, in lengths. */
  bend?: Point;
  /** Colours from the root to the tip, in bands of equal length. */
  bands?: readonly string[];
  sides?: number;
  /** Radius of the end; 0 is a sharp tip. */
  end?: number;
  /** How flat it is from front to back. */
  flat?: number;
  /** Rings from root to tip; a small straight thorn needs but one. */
  steps?: number;
}

/** A horn, tooth, thorn, beak or claw that stands on the skin. */
export function spike(
  near: Point,
  radius: number,
  long: number,
  color: string,
  {
    bone = 'Head',
    way,
    bend = [0, 0, 0],
    bands = [color],
    sides = 7,
    end = 0,
    flat = 1,
    steps = Math.max(3, bands.length),
  }: SpikeOptions = {},
): Part {
  return skin => {
    const root = skin.settle(near);
    const along = unit(way ?? skin.normal(root));
    const [side, up] = frame(along);
    const rings = Array.from({ length: steps + 1 }, (_, i) => {
      const t = i / steps;
      const middle = plus(
        plus(root, times(along, long * t - radius * 0.4 * (1 - t))),
        times(bend, long * t * t),
      );
      const r = radius * (1 - t) ** 0.8 + end * t;
      if (r < 1e-4) return [middle];
      return circle(sides).map(([c, s]) => plus(middle, plus(times(side, c * r), times(up, s * r * flat))));
    });
    if (end) rings.push([plus(plus(root, times(along, long + end * 0.5)), times(bend, long))]);
    return loft(rings, {
      bone,
      color: ring => bands[Math.min(bands.length - 1, Math.floor((ring / steps) * bands.length))]!,
    });
  };
}

/** A bent rod that stands free: an antler, a stalk, a string. It runs through places with a radius each. */
export function rod(
  points: readonly (readonly [at: Point, radius: number])[],
  color: string,
  { bone = 'Head', sides = 6, bands = [color] }: Omit<TurnedOptions, 'turn' | 'stretch'> = {},
): Part {
  const places = points.map(([at]) => at);
  let side: Point | undefined;
  const rings = points.map(([at, radius], i) => {
    const way = unit(minus(places[i + 1] ?? at, places[i - 1] ?? at));
    side = side ? unit(minus(side, times(way, dot(side, way)))) : frame(way)[0];
    const up = cross(way, side);
    return radius
      ? circle(sides).map(([c, s]) => plus(at, plus(times(side!, c * radius), times(up, s * radius))))
      : [at];
  });
  return () => loft(rings, { bone, color: ring => bands[Math.min(ring, bands.length - 1)]! });
}

/** A line drawn on the skin through a few places: a smile, a brow, a seam. */
export function line(
  points: readonly Point[],
  radius: number,
  color: string,
  { bone = 'Head', steps = 8 }: { bone?: string; steps?: number } = {},
): Part {
  return skin => {
    const places = smoothly(points, steps).map(p => skin.settle(p));
    const rings = places.map((p, i) => {
      const way = unit(plus(places[Math.min(i + 1, steps)]!, times(places[Math.max(i - 1, 0)]!, -1)));
      const out = skin.normal(p);
      const side = cross(way, out);
      const r = radius * (i === 0 || i === steps ? 0.45 : 1);
      return [-1.1, 0, 1.1].map(a =>
        plus(p, plus(times(side, Math.sin(a) * r * 1.1), times(out, Math.cos(a) * r - 0.3 * radius))),
      );
    });
    return loft(rings, { bone, color, light: 0.8 });
  };
}

/** A curve through the first, middle and last of three points, or straight between two. */
function smoothly(points: readonly Point[], steps: number): Point[] {
  return Array.from({ length: steps + 1 }, (_, i) => {
    const t = i / steps;
    if (points.length === 2) return mix(points[0]!, points[1]!, t);
    const [a, b, c] = points as [Point, Point, Point];
    const pull = plus(times(b, 2), times(plus(a, c), -0.5));
    return mix(mix(a, pull, t), mix(pull, c, t), t);
  });
}

export interface TurnedOptions {
  bone?: string;
  turn?: Point;
  /** Colours of the bands between the rings, from the first on; the last one goes on. */
  bands?: readonly string[];
  sides?: number;
  /** Stretches it along x and z. */
  stretch?: readonly [x: number, z: number];
}

/** A round thing as from a lathe: a hat, a hoof, a crown's ring, a berry. Rings run from the bottom up. */
export function lathe(
  at: Point,
  rings: readonly (readonly [radius: number, height: number])[],
  color: string,
  { bone = 'Head', turn = [0, 0, 0], bands = [color], sides = 12, stretch = [1, 1] }: TurnedOptions = {},
): Part {
  return () =>
    loft(
      rings.map(([r, y]) =>
        r === 0
          ? [plus(at, turned([0, y, 0], turn))]
          : circle(sides).map(([c, s]) =>
              plus(at, turned([c * r * stretch[0], y, -s * r * stretch[1]], turn)),
            ),
      ),
      { bone, color: ring => bands[Math.min(ring, bands.length - 1)]! },
    );
}

/** A crisp egg, for noses and bobbles. */
export function bead(
  at: Point,
  [rx, ry, rz]: Point,
  color: string,
  { bone = 'Head', turn = [0, 0, 0], bands = [color], sides = 10 }: TurnedOptions = {},
): Part {
  const steps = Math.ceil(sides / 2);
  const rings = Array.from({ length: steps + 1 }, (_, i): [number, number] => {
    const angle = (i / steps) * Math.PI;
    return [i % steps ? Math.sin(angle) : 0, -Math.cos(angle) * ry];
  });
  return lathe(at, rings, color, { bone, turn, bands, sides, stretch: [rx, rz] });
}

/** A plump star that looks ahead, for badges, wands and spots. */
export function star(
  at: Point,
  radius: number,
  color: string,
  { bone = 'Head', turn = [0, 0, 0], points = 5 }: { bone?: string; turn?: Point; points?: number } = {},
): Part {
  const place = (x: number, y: number, z: number) =>
    plus(at, turned([x * radius, y * radius, z * radius], turn));
  const rim = circle(points * 2).map(([c, s], k) => {
    const far = k % 2 ? 0.5 : 1;
    return place(-s * far, c * far, 0);
  });
  return () => loft([[place(0, 0, -0.25)], rim, [place(0, 0, 0.25)]], { bone, color });
}

import { loft } from './facets';
import { cross, dot, minus, type Point, plus, times, unit } from './geometry';
import { bead, type Part } from './parts';

export interface HornOptions {
  bone?: string;
  /** Colours from the root to the tip, in bands of equal length. */
  bands?: readonly string[];
  sides?: number;
  /** Rings between two places. */
  steps?: number;
  /** How thick it is across `face`, for leaves and flames. */
  flat?: number;
  /** Where a flat one shows its broad side. */
  face?: Point;
}

/** What grows along a smooth curve through places with a radius each: a curled horn, a leaf, a flame, a scarf's end. */
export function horn(
  places: readonly (readonly [at: Point, radius: number])[],
  color: string,
  { bone = 'Head', bands = [color], sides = 5, steps = 1, flat = 1, face = [0, 0, 1] }: HornOptions = {},
): Part {
  const last = (places.length - 1) * steps;
  const curve = Array.from({ length: last + 1 }, (_, i) => {
    const k = Math.min(places.length - 2, Math.floor(i / steps));
    const t = i / steps - k;
    const [before, from, to, after] = [-1, 0, 1, 2].map(
      j => places[Math.max(0, Math.min(places.length - 1, k + j))]!,
    ) as [(typeof places)[0], (typeof places)[0], (typeof places)[0], (typeof places)[0]];
    const through = (a: number, b: number, c: number, d: number) =>
      b + 0.5 * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
    const at = [0, 1, 2].map(axis =>
      through(before[0][axis]!, from[0][axis]!, to[0][axis]!, after[0][axis]!),
    ) as unknown as Point;
    return { at, radius: from[1] + (to[1] - from[1]) * t };
  });
  const rings = curve.map(({ at, radius }, i) => {
    if (radius < 1e-4) return [at];
    const way = unit(minus(curve[Math.min(last, i + 1)]!.at, curve[Math.max(0, i - 1)]!.at));
    const out = unit(minus(face, times(way, dot(face, way))));
    const side = cross(out, way);
    return Array.from({ length: sides }, (_, k) => {
      const angle = (k / sides) * 2 * Math.PI;
      return plus(
        at,
        plus(times(side, Math.cos(angle) * radius), times(out, Math.sin(angle) * radius * flat)),
      );
    });
  });
  return () => loft(rings, { bone, color: ring => bands[Math.floor((ring / last) * bands.length)] ?? color });
}

export interface CrownOptions {
  bone?: string;
  points?: number;
  /** Leans forward by these radians. */
  lean?: number;
  gem?: string;
}

/** A golden crown whose lower edge has its middle at `at`. */
export function crown(
  at: Point,
  radius: number,
  color: string,
  { bone = 'Head', points = 5, lean = 0, gem = '#FF6B8B' }: CrownOptions = {},
): Part {
  const [cos, sin] = [Math.cos(lean), Math.sin(lean)];
  const place = (angle: number, far: number, high: number): Point => {
    const ahead = Math.cos(angle) * far * radius;
    const up = high * radius;
    return plus(at, [Math.sin(angle) * far * radius, up * cos - ahead * sin, up * sin + ahead * cos]);
  };
  const rim = (high: (k: number) => number) =>
    Array.from({ length: points * 2 }, (_, k) =>
      place((k / points) * Math.PI, high(k) > 0.6 ? 1.2 : 1, high(k)),
    );
  const foot = rim(() => 0);
  const teeth = rim(k => (k % 2 ? 0.45 : 1.05));
  return skin => [
    ...loft([foot, teeth], { bone, color }),
    ...loft([teeth, [place(0, 0, 0.2)]], { bone, color, light: 0.35 }),
    ...bead(place(0, 1.06, 0.32), [0.17 * radius, 0.2 * radius, 0.1 * radius], gem, { bone, sides: 5 })(skin),
  ];
}

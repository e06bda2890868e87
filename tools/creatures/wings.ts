import { type Corner, type Facet, loft } from './facets';
import { cross, dot, length, minus, mix, type Point, plus, times, unit } from './geometry';
import type { Part } from './parts';

/** The bone that carries the root, and the one that takes over towards the far end. */
type Bones = string | readonly [near: string, far: string];

/** Lets the far end go with its own bone, in a soft bend. */
function bending(facets: Facet[], bones: Bones, from: Point, to: Point): Facet[] {
  if (typeof bones === 'string') return facets;
  const [near, far] = bones;
  const long = length(minus(to, from));
  return facets.map(({ color, corners }) => ({
    color,
    corners: corners.map(corner => {
      const out = length(minus(corner.at, from)) / long;
      const share = Math.min(1, Math.max(0, (out - 0.3) / 0.4));
      return {
        ...corner,
        bones: [
          [near, 1 - share],
          [far, share],
        ],
      };
    }) as unknown as Facet['corners'],
  }));
}

/** Any part whose far end goes with a bone of its own. */
export const bent =
  (part: Part, bones: readonly [near: string, far: string], from: Point, to: Point): Part =>
  skin =>
    bending(part(skin), bones, from, to);

export interface FanOptions {
  bone?: Bones;
  /** Colours of the feathers' roots, middles and ends. */
  bands: readonly [root: string, middle: string, end: string];
  /** How far each feather's ridge rises over its edges. */
  thick?: number;
  /** How far the edges lie from the middle of the wing, for a row that covers another. */
  lift?: number;
  /** Where the feathers part, as a share of their length. */
  parting?: number;
}

/** A wing of feathers that lie side by side and part only near their ends; the first one is in front. */
export function fan(
  quills: readonly (readonly [root: Point, tip: Point])[],
  { bone = ['WingL', 'WingTipL'], bands, thick = 0.03, lift: low = 0.004, parting = 0.84 }: FanOptions,
): Part {
  const near = typeof bone === 'string' ? bone : bone[0];
  const shares = [0, parting * 0.6, parting];
  const [firstRoot, firstTip] = quills[0]!;
  const [lastRoot, lastTip] = quills.at(-1)!;
  const across = unit(cross(minus(lastTip, firstRoot), minus(firstTip, lastRoot)));
  /** Two feathers meet halfway; the outer ones end half a feather farther out. */
  const edge = (i: number, share: number): Point => {
    const at = (k: number) => mix(...quills[k]!, share);
    if (i === 0) return plus(at(0), times(minus(at(0), at(1)), 0.5));
    if (i === quills.length) return plus(at(i - 1), times(minus(at(i - 1), at(i - 2)), 0.5));
    return mix(at(i - 1), at(i), 0.5);
  };
  const sheet = (side: 1 | -1): Facet[] =>
    quills.flatMap(([root, tip], i) => {
      const corner = (at: Point, light: number, lift: number): Corner => ({
        at: plus(at, times(across, side * lift)),
        normal: times(across, side),
        bones: [[near, 1]],
        light,
      });
      const left = shares.map(share => corner(edge(i, share), 0.5, low));
      const ridge = shares.map(share => corner(mix(root, tip, share), 1, thick));
      const right = shares.map(share => corner(edge(i + 1, share), 0.5, low));
      // Round ends: a tip as broad as a third of the feather.
      const [endLeft, endRight] = [i, i + 1].map(k =>
        corner(plus(tip, times(minus(edge(k, 1), tip), 0.4)), 0.85, low),
      ) as [Corner, Corner];
      const faces = [0, 1].flatMap(k =>
        [
          [left[k]!, ridge[k]!, ridge[k + 1]!],
          [left[k]!, ridge[k + 1]!, left[k + 1]!],
          [ridge[k]!, right[k]!, right[k + 1]!],
          [ridge[k]!, right[k + 1]!, ridge[k + 1]!],
        ].map(corners => ({ color: bands[k]!, corners })),
      );
      faces.push(
        { color: bands[2], corners: [left[2]!, ridge[2]!, endLeft] },
        { color: bands[2], corners: [ridge[2]!, endRight, endLeft] },
        { color: bands[2], corners: [ridge[2]!, right[2]!, endRight] },
      );
      return faces.map(({ color, corners }) => {
        const [a, b, c] = corners as [Corner, Corner, Corner];
        const outward = dot(cross(minus(b.at, a.at), minus(c.at, a.at)), a.normal) > 0;
        return { color, corners: outward ? [a, b, c] : [a, c, b] };
      });
    });
  return () => bending([...sheet(1), ...sheet(-1)], bone, firstRoot, firstTip);
}

export interface PlumeOptions {
  bone?: Bones;
  /** The way its flat side looks. */
  face?: Point;
  /** Colours from the root to the tip, in bands of equal length. */
  bands?: readonly string[];
  /** How thick it is for its width. */
  thick?: number;
  /** Bends its middle this far aside. */
  bend?: Point;
}

/** A long leaf: a feather, a fin's ray, a petal, a flame. `width` is that of its widest place. */
export function plume(
  root: Point,
  tip: Point,
  width: number,
  color: string,
  { bone = 'Body', face = [0, 1, 0], bands = [color], thick = 0.3, bend = [0, 0, 0] }: PlumeOptions = {},
): Part {
  const way = unit(minus(tip, root));
  const side = unit(cross(face, way));
  const up = cross(way, side);
  const rings = [0.8, 1].map((wide, i) => {
    const t = [0.3, 0.78][i]!;
    const middle = plus(mix(root, tip, t), times(bend, Math.sin(t * Math.PI)));
    const half = (width / 2) * wide;
    return [plus(middle, times(side, half)), plus(middle, times(up, half * thick))].flatMap((p, k) =>
      k ? [p, plus(middle, times(side, -half)), plus(middle, times(up, -half * thick))] : [p],
    );
  });
  return () =>
    bending(
      loft([[root], ...rings, [tip]], {
        bone: typeof bone === 'string' ? bone : bone[0],
        color: ring => bands[Math.min(bands.length - 1, Math.floor((ring / 3) * bands.length))]!,
      }),
      bone,
      root,
      tip,
    );
}

export interface WebOptions {
  bone?: Bones;
  /** Colour of the arm and the fingers. */
  rib?: string;
  /** Thickness of the arm. */
  thick?: number;
  /** How deep the cloth is cut in between the fingers. */
  scallop?: number;
}

/**
 * A wing of cloth between fingers, like a bat's: an arm from the shoulder to the wrist, fingers from there to the
 * `tips`, the first one in front; the last tip lies on the body.
 */
export function web(
  shoulder: Point,
  wrist: Point,
  tips: readonly Point[],
  color: string,
  { bone = ['WingL', 'WingTipL'], rib = color, thick = 0.05, scallop = 0.28 }: WebOptions = {},
): Part {
  const near = typeof bone === 'string' ? bone : bone[0];
  const rim = tips.flatMap((tip, i) => {
    const next = tips[i + 1];
    return next ? [tip, mix(mix(tip, next, 0.5), wrist, scallop)] : [tip];
  });
  const edge = [shoulder, ...rim];
  const up = unit(cross(minus(rim[0]!, wrist), minus(shoulder, wrist)));
  const above = up[1] < 0 ? times(up, -1) : up;
  const tube = (from: Point, to: Point, start: number, end: number) => {
    const way = unit(minus(to, from));
    const side = unit(cross(above, way));
    const ring = (at: Point, r: number) =>
      [0, 1, 2, 3].map(k => {
        const angle = (k / 4) * 2 * Math.PI;
        return plus(at, plus(times(side, r * Math.cos(angle)), times(cross(way, side), r * Math.sin(angle))));
      });
    return loft([ring(from, start), ring(to, end), [plus(to, times(way, end))]], { bone: near, color: rib });
  };
  /** Folds lie deeper than the fingers, and in their shade. */
  const sheet = (side: 1 | -1): Facet[] =>
    edge.slice(1).map((b, i) => {
      const a = edge[i]!;
      const corner = (at: Point, light: number) => ({
        at: plus(at, times(above, side * 0.006)),
        normal: times(above, side),
        bones: [[near, 1]] as const,
        light,
      });
      const light = (k: number) => (k === 0 || k % 2 ? 1 : 0.45);
      const [p, q, r] = [corner(wrist, 0.9), corner(a, light(i)), corner(b, light(i + 1))];
      const faces = cross(minus(a, wrist), minus(b, wrist));
      const outward = faces[0] * above[0] + faces[1] * above[1] + faces[2] * above[2] > 0;
      return { color, corners: outward === side > 0 ? [p, q, r] : [p, r, q] };
    });
  return () =>
    bending(
      [
        ...sheet(1),
        ...sheet(-1),
        ...tube(shoulder, wrist, thick, thick * 0.8),
        ...tips.slice(0, -1).flatMap(tip => tube(wrist, tip, thick * 0.7, thick * 0.25)),
      ],
      bone,
      shoulder,
      tips[0]!,
    );
}

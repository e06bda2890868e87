import { cross, minus, mirrored, otherSide, type Point, plus, unit } from './geometry';

/** A triangle with all that the model's file will say about it. */
export interface Facet {
  color: string;
  /** The only roles in which it is seen; none for what every role shows. */
  roles?: readonly string[];
  corners: readonly [Corner, Corner, Corner];
}

export interface Corner {
  at: Point;
  normal: Point;
  /** Its bones and their shares, which add up to 1. */
  bones: readonly (readonly [bone: string, share: number])[];
  /** 0 lies in deep shade, 1 is fully lit. */
  light: number;
}

/** Light from above, before the world adds its own. */
export const lightFrom = (normal: Point): number => 0.84 + 0.16 * normal[1];

export interface LoftOptions {
  bone: string;
  /** The colour of the band that begins with a ring. */
  color: string | ((ring: number) => string);
  /** For what shines by itself, like the light in an eye. */
  light?: number | ((p: Point) => number);
}

/**
 * Spans a crisp surface over rings of points, from the first ring to the last. Seen from the last one the points of a
 * ring run anticlockwise. A ring of one point is a tip.
 */
export function loft(rings: readonly (readonly Point[])[], { bone, color, light }: LoftOptions): Facet[] {
  const normals = rings.map(ring => ring.map((): Point => [0, 0, 0]));
  const faces: { ring: number; corners: [ring: number, k: number][] }[] = [];
  for (let i = 0; i + 1 < rings.length; i++) {
    const [low, high] = [rings[i]!, rings[i + 1]!];
    const sides = Math.max(low.length, high.length);
    for (let k = 0; k < sides; k++) {
      const next = (k + 1) % sides;
      if (high.length > 1 || low.length === 1)
        faces.push({
          ring: i,
          corners: [
            [i, k % low.length],
            [i + 1, next],
            [i + 1, k],
          ],
        });
      if (low.length > 1)
        faces.push({
          ring: i,
          corners: [
            [i, k],
            [i, next],
            [i + 1, next % high.length],
          ],
        });
    }
  }
  for (const { corners } of faces) {
    const [a, b, c] = corners.map(([i, k]) => rings[i]![k]!) as [Point, Point, Point];
    const across = cross(minus(b, a), minus(c, a));
    for (const [i, k] of corners) normals[i]![k] = plus(normals[i]![k]!, across);
  }
  return faces.map(({ ring, corners }) => ({
    color: typeof color === 'string' ? color : color(ring),
    corners: corners.map(([i, k]) => {
      const at = rings[i]![k]!;
      const normal = unit(normals[i]![k]!);
      const lit = typeof light === 'function' ? light(at) : (light ?? lightFrom(normal));
      return { at, normal, bones: [[bone, 1]], light: lit };
    }) as unknown as Facet['corners'],
  }));
}

export function mirroredFacet({ color, corners: [a, b, c] }: Facet): Facet {
  const over = ({ at, normal, bones, light }: Corner): Corner => ({
    at: mirrored(at),
    normal: mirrored(normal),
    bones: bones.map(([bone, share]) => [otherSide(bone), share]),
    light,
  });
  return { color, corners: [over(a), over(c), over(b)] };
}

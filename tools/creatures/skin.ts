import { type Point, unit } from './geometry';
import type { Shape } from './shapes';

/** A form that only paints the skin inside it; `over` names the one colour that takes the paint. */
export interface Mark {
  shape: Shape;
  over?: string;
}

/** Paints all these forms, wherever they lie or only `over` one colour. */
export const painted = (shapes: readonly Shape[], over?: string): Mark[] =>
  shapes.map(shape => (over ? { shape, over } : { shape }));

/** The soft surface that all forms of a creature make together. */
export interface Skin {
  shapes: readonly Shape[];
  distance(x: number, y: number, z: number): number;
  /** Points out of the skin; `reach` smooths over finer folds. */
  normal(p: Point, reach?: number): Point;
  /** The nearest point of the surface. */
  settle(p: Point): Point;
  color(p: Point): string;
}

export function skinOf({ shapes, marks = [] }: { shapes: readonly Shape[]; marks?: readonly Mark[] }): Skin {
  /** A smooth minimum: where two forms are less than `blend` apart, the surface swells between them. */
  const distance = (x: number, y: number, z: number) => {
    let all = 1e3;
    for (const { distance, middle, reach, blend } of shapes) {
      const u = x - middle[0];
      const v = y - middle[1];
      const w = z - middle[2];
      const beyond = all + blend + reach;
      if (beyond <= 0 || u * u + v * v + w * w > beyond * beyond) continue;
      const one = distance(x, y, z);
      const near = Math.max(0, blend - Math.abs(all - one)) / (blend || 1);
      all = Math.min(all, one) - (near * near * blend) / 4;
    }
    return all;
  };
  const slope = ([x, y, z]: Point, step = 0.004): Point => [
    (distance(x + step, y, z) - distance(x - step, y, z)) / (2 * step),
    (distance(x, y + step, z) - distance(x, y - step, z)) / (2 * step),
    (distance(x, y, z + step) - distance(x, y, z - step)) / (2 * step),
  ];
  return {
    shapes,
    distance,
    normal: (p, reach) => unit(slope(p, reach)),
    settle(p) {
      for (let i = 0; i < 6; i++) {
        const way = slope(p);
        const steep = Math.max(0.2, way[0] ** 2 + way[1] ** 2 + way[2] ** 2);
        const far = distance(...p) / steep;
        p = [p[0] - way[0] * far, p[1] - way[1] * far, p[2] - way[2] * far];
      }
      return p;
    },
    color(p) {
      let nearest = Number.POSITIVE_INFINITY;
      let color = '';
      for (const shape of shapes) {
        const distance = shape.distance(...p);
        if (distance < nearest) [nearest, color] = [distance, shape.color];
      }
      for (const { shape, over } of marks)
        if ((!over || over === color) && shape.distance(...p) < 0) color = shape.color;
      return color;
    },
  };
}

/** How far apart, in heights of a creature, two forms may lie and still both pull at the skin. */
const PULL = 0.035;

/** Up to four bones with their shares of a point of the skin. */
export function boneShares({ shapes }: Skin, p: Point, height: number): [bone: string, share: number][] {
  const distances = shapes.map(shape => shape.distance(...p));
  const nearest = Math.min(...distances);
  const shares = new Map<string, number>();
  const add = (bone: string, share: number) => shares.set(bone, (shares.get(bone) ?? 0) + share);
  shapes.forEach((shape, i) => {
    const share = Math.exp((nearest - distances[i]!) / (PULL * height));
    const along = shape.along(p);
    add(shape.bones[0], share * (1 - along));
    add(shape.bones[1], share * along);
  });
  const most = [...shares].sort((a, b) => b[1] - a[1]).slice(0, 4);
  const sum = most.reduce((sum, [, share]) => sum + share, 0);
  return most.map(([bone, share]) => [bone, share / sum]);
}

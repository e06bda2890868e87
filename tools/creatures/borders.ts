import { mix } from './geometry';
import type { Skin } from './skin';
import type { Triangles } from './surface_nets';

export interface Painted extends Triangles {
  /** One for each face. */
  colors: string[];
}

/** Closer to a corner than this share of an edge, a border goes through the corner. */
const SNAP = 0.15;

/** Paints the net and cuts its triangles along the borders of the colours, so that these are sharp lines. */
export function paint(net: Triangles, skin: Skin): Painted {
  const points = [...net.points];
  const kinds = points.map(p => skin.color(p));
  const cuts = new Map<number, number>();
  /** The point of an edge where the colour changes; both triangles beside the edge must find the same. */
  const cut = (i: number, j: number): number => {
    if (i > j) [i, j] = [j, i];
    const key = i * net.points.length + j;
    const known = cuts.get(key);
    if (known !== undefined) return known;
    let [low, high] = [0, 1];
    for (let k = 0; k < 7; k++) {
      const middle = (low + high) / 2;
      if (skin.color(mix(points[i]!, points[j]!, middle)) === kinds[i]) low = middle;
      else high = middle;
    }
    const place = low < SNAP ? i : low > 1 - SNAP ? j : points.push(mix(points[i]!, points[j]!, low)) - 1;
    cuts.set(key, place);
    return place;
  };

  const faces: Triangles['faces'] = [];
  const colors: string[] = [];
  const add = (color: string, a: number, b: number, c: number) => {
    if (a === b || b === c || c === a) return;
    faces.push([a, b, c]);
    colors.push(color);
  };
  for (const face of net.faces) {
    const [a, b, c] = face;
    const [p, q, r] = [kinds[a]!, kinds[b]!, kinds[c]!];
    if (p === q && q === r) add(p, a, b, c);
    else if (p !== q && q !== r && r !== p) {
      const [ab, bc, ca] = [cut(a, b), cut(b, c), cut(c, a)];
      add(p, a, ab, ca);
      add(q, b, bc, ab);
      add(r, c, ca, bc);
      add(p, ab, bc, ca);
    } else {
      // Begin at the corner that stands alone.
      const [i, j, k] = q === r ? [a, b, c] : r === p ? [b, c, a] : [c, a, b];
      const [ij, ik] = [cut(i, j), cut(i, k)];
      add(kinds[i]!, i, ij, ik);
      add(kinds[j]!, ij, j, k);
      add(kinds[j]!, ij, k, ik);
    }
  }
  return { points, faces, colors };
}

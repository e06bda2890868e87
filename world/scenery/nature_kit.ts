import packed from '../../data/nature_kit.json';

/** As the file holds it: the faces are rows of three corners and a colour, by their places in the other lists. */
export interface PackedModel {
  /** x, y, z in thousandths. */
  points: number[];
  colors: string[];
  faces: number[];
}

/** Triangles without an index. Every corner has its position, its normal and its sRGB colour from 0 to 1. */
interface NatureModel {
  p: number[];
  n: number[];
  c: number[];
  h: number;
  w: number;
}

function unpack({ points, colors, faces }: PackedModel): NatureModel {
  const p: number[] = [];
  const n: number[] = [];
  const c: number[] = [];
  const rgb = colors.map(color => [1, 3, 5].map(at => Number.parseInt(color.slice(at, at + 2), 16) / 255));
  for (let i = 0; i < faces.length; i += 4) {
    for (let corner = 0; corner < 3; corner++) {
      const at = faces[i + corner]! * 3;
      p.push(points[at]! / 1000, points[at + 1]! / 1000, points[at + 2]! / 1000);
    }
    const [x, y, z] = faceNormal(p, p.length - 9);
    const [red, green, blue] = rgb[faces[i + 3]!]! as [number, number, number];
    n.push(x, y, z, x, y, z, x, y, z);
    c.push(red, green, blue, red, green, blue, red, green, blue);
  }
  const extent = (axis: number) => {
    const values = points.filter((_, i) => i % 3 === axis);
    return (Math.max(...values) - Math.min(...values)) / 1000;
  };
  return { p, n, c, h: extent(1), w: Math.max(extent(0), extent(2)) };
}

/** Of the triangle whose nine numbers begin at `at`. */
function faceNormal(p: readonly number[], at: number): [x: number, y: number, z: number] {
  const side = (corner: number, axis: number) => p[at + 3 * corner + axis]! - p[at + axis]!;
  const x = side(1, 1) * side(2, 2) - side(1, 2) * side(2, 1);
  const y = side(1, 2) * side(2, 0) - side(1, 0) * side(2, 2);
  const z = side(1, 0) * side(2, 1) - side(1, 1) * side(2, 0);
  const length = Math.sqrt(x * x + y * y + z * z);
  return [x / length, y / length, z / length];
}

const models: Record<string, PackedModel> = packed.models;

export const NATURE_KIT = {
  src: packed.src,
  models: new Map(Object.entries(models).map(([name, model]) => [name, unpack(model)])),
};

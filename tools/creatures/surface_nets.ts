/*
 * Turns the distance function of a skin into a triangle mesh. The distance is sampled on a regular
 * grid, and a cell whose corners differ in sign gets one point. A grid edge that passes through
 * the skin then joins the points of the four cells around it into two triangles. One pass does
 * both, because the other three cells come earlier in the loops. Last, the points are moved onto
 * the skin, which leaves the faces' indices valid.
 */
import type { Point } from './geometry';
import type { Skin } from './skin';

export interface Triangles {
  points: Point[];
  faces: [number, number, number][];
}

/** Cells to a side of the blocks that are skipped when no skin runs through them. */
const BLOCK = 4;

/** Lays a net of quads over the surface: one knot in each cell that it runs through, at the middle of its cuts. */
export function layNet(skin: Skin, cellsAcross: number): Triangles {
  const low = [0, 1, 2].map(a => Math.min(...skin.shapes.map(s => s.middle[a]! - s.reach)));
  const high = [0, 1, 2].map(a => Math.max(...skin.shapes.map(s => s.middle[a]! + s.reach)));
  const cell = Math.max(...high.map((h, a) => h - low[a]!)) / cellsAcross;
  // Space for the swelling between forms.
  const start = low.map(l => l - 2 * cell);
  // Whole blocks plus one closing sample, at least four cells past `high`: 12 cells from `start`
  // give (12 / 4 + 1) * 4 + 1 = 17 samples.
  const size = high.map((h, a) => Math.ceil((h - start[a]!) / cell / BLOCK + 1) * BLOCK + 1);
  const [nx, ny, nz] = size as [number, number, number];
  const at = (x: number, y: number, z: number) => x + nx * (y + ny * z);
  const values = fill(skin, start, cell, [nx, ny, nz]);

  const points: Point[] = [];
  const faces: Triangles['faces'] = [];
  const knots = new Int32Array(values.length).fill(-1);
  const ways = [1, nx, nx * ny] as const;
  for (let z = 0; z < nz - 1; z++)
    for (let y = 0; y < ny - 1; y++)
      for (let x = 0; x < nx - 1; x++) {
        const here = at(x, y, z);
        if (!isCut(values, here, ways)) continue;
        const knot = middleOfCuts(values, here, ways);
        knots[here] = points.length;
        points.push([
          start[0]! + (x + knot[0]) * cell,
          start[1]! + (y + knot[1]) * cell,
          start[2]! + (z + knot[2]) * cell,
        ]);
        const inside = values[here]! < 0;
        // The axes stay in cyclic order, so one winding rule fits all three.
        for (const [a, b, c] of [
          [0, 1, 2],
          [1, 2, 0],
          [2, 0, 1],
        ] as const) {
          // There is no cell behind the border; its index would land in another row.
          if ([x, y, z][b] === 0 || [x, y, z][c] === 0) continue;
          if (inside === values[here + ways[a]]! < 0) continue;
          const quad = [
            knots[here]!,
            knots[here - ways[b]]!,
            knots[here - ways[b] - ways[c]]!,
            knots[here - ways[c]]!,
          ] as const;
          // With `here` inside, this order runs counterclockwise seen from outside; otherwise it
          // must be reversed.
          const [p, q, r, s] = inside ? quad : ([quad[3], quad[2], quad[1], quad[0]] as const);
          faces.push([p, q, r], [p, r, s]);
        }
      }
  return { points: points.map(p => skin.settle(p)), faces };
}

function fill(skin: Skin, start: number[], cell: number, [nx, ny, nz]: Point): Float32Array {
  const values = new Float32Array(nx * ny * nz);
  const half = BLOCK / 2;
  const valueAt = (x: number, y: number, z: number) =>
    skin.distance(start[0]! + x * cell, start[1]! + y * cell, start[2]! + z * cell);
  for (let z = 0; z < nz; z += BLOCK)
    for (let y = 0; y < ny; y += BLOCK)
      for (let x = 0; x < nx; x += BLOCK) {
        const middle = valueAt(x + half, y + half, z + half);
        // Beyond 6 cells one value serves the whole block. Its samples lie at most 3.5 cells from
        // the middle, so the sign holds while the distance changes by less than about 1.7 per unit
        // of length.
        const far = Math.abs(middle) > BLOCK * cell * 1.5;
        for (let k = z; k < Math.min(nz, z + BLOCK); k++)
          for (let j = y; j < Math.min(ny, y + BLOCK); j++)
            for (let i = x; i < Math.min(nx, x + BLOCK); i++)
              values[i + nx * (j + ny * k)] = far ? middle : valueAt(i, j, k);
      }
  return values;
}

function isCut(values: Float32Array, here: number, [x, y, z]: Point): boolean {
  const inside = values[here]! < 0;
  // The bits of `corner` pick the axes to step along: 5 is one step in x and one in z.
  for (let corner = 1; corner < 8; corner++)
    if (values[here + (corner & 1 && x) + (corner & 2 && y) + (corner & 4 && z)]! < 0 !== inside) return true;
  return false;
}

/** In cells, from the cell's own corner. */
function middleOfCuts(values: Float32Array, here: number, ways: Point): Point {
  let cuts = 0;
  const sum: [number, number, number] = [0, 0, 0];
  for (let corner = 0; corner < 8; corner++)
    for (let a = 0; a < 3; a++) {
      // Starting only from the low end counts each of the twelve edges once.
      if (corner & (1 << a)) continue;
      const bits = [corner & 1, (corner >> 1) & 1, (corner >> 2) & 1];
      const from = here + bits[0]! * ways[0] + bits[1]! * ways[1] + bits[2]! * ways[2];
      const [p, q] = [values[from]!, values[from + ways[a]!]!];
      if (p < 0 === q < 0) continue;
      cuts++;
      // Where the value reaches zero on a straight line: -1 and 3 give 0.25.
      bits[a] = p / (p - q);
      for (let i = 0; i < 3; i++) sum[i]! += bits[i]!;
    }
  // Needs a cell that passed `isCut`, or this divides by zero.
  return [sum[0] / cuts, sum[1] / cuts, sum[2] / cuts];
}

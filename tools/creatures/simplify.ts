import type { Painted } from './borders';
import { cross, dot, length, minus, mix, type Point, unit } from './geometry';

/** A border between colours counts as much as a fold this many times as sharp. */
const BORDER = 6;
/** Triangles may not turn by more than this cosine when a point goes. */
const STEADY = 0.35;

/**
 * Takes points away, the least missed first, until so many triangles are left. `care` says how much a place
 * counts: 1 is usual, a face deserves more.
 */
export function simplify(mesh: Painted, wanted: number, care: (p: Point) => number): Painted {
  const points = [...mesh.points];
  const faces = mesh.faces.map(face => [...face]);
  const around: number[][] = points.map(() => []);
  const errors = points.map(() => new Float64Array(10));
  /** Rises when a point changes, so that edges reckoned before are known as stale. */
  const ages = new Int32Array(points.length);

  const beside = new Map<number, number>();
  faces.forEach((face, f) => {
    const [a, b, c] = face.map(i => points[i]!) as [Point, Point, Point];
    const across = cross(minus(b, a), minus(c, a));
    const n = unit(across);
    for (const [k, i] of face.entries()) {
      around[i]!.push(f);
      addPlane(errors[i]!, n, a, length(across) * care(a));
      const j = face[(k + 1) % 3]!;
      const key = Math.min(i, j) * points.length + Math.max(i, j);
      const other = beside.get(key);
      if (other === undefined) beside.set(key, f);
      else if (mesh.colors[other] !== mesh.colors[f]) {
        const edge = minus(points[j]!, points[i]!);
        const wall = unit(cross(edge, n));
        for (const end of [i, j]) addPlane(errors[end]!, wall, points[i]!, dot(edge, edge) * BORDER);
      }
    }
  });

  const neighbours = (i: number) => {
    const near: number[] = [];
    for (const f of around[i]!) for (const j of faces[f]!) if (j !== i && !near.includes(j)) near.push(j);
    return near;
  };
  const edges = new Heap();
  const sum = new Float64Array(10);
  const consider = (from: number, to: number) => {
    const [a, b] = [points[from]!, points[to]!];
    for (let k = 0; k < 10; k++) sum[k] = errors[from]![k]! + errors[to]![k]!;
    const edge = minus(a, b);
    // Long edges go last, so that triangles stay well shaped.
    const long = dot(edge, edge) ** 2 * 0.04;
    let [cost, share] = [Number.POSITIVE_INFINITY, 0];
    for (const s of [0, 0.5, 1]) {
      const missed = errorAt(sum, a[0] - edge[0] * s, a[1] - edge[1] * s, a[2] - edge[2] * s) + long;
      if (missed < cost) [cost, share] = [missed, s];
    }
    edges.push({ cost, share, from, to, age: ages[from]! + ages[to]! });
  };
  points.forEach((_, i) => {
    for (const j of neighbours(i)) if (i < j) consider(i, j);
  });

  /** Whether a triangle would turn over when its corner moves. */
  const turnsOver = (i: number, other: number, meet: Point) =>
    around[i]!.some(f => {
      const face = faces[f]!;
      if (face.includes(other)) return false;
      const k = face.indexOf(i);
      const [b, c] = [points[face[(k + 1) % 3]!]!, points[face[(k + 2) % 3]!]!];
      const side = minus(c, b);
      const [before, after] = [cross(side, minus(points[i]!, b)), cross(side, minus(meet, b))];
      return dot(before, after) < STEADY * length(before) * length(after);
    });

  let left = faces.length;
  while (left > wanted) {
    const edge = edges.pop();
    if (!edge) break;
    const { from, to, share } = edge;
    if (!around[from]!.length || !around[to]!.length || ages[from]! + ages[to]! !== edge.age) continue;
    const near = neighbours(to);
    // More would pinch the surface.
    if (neighbours(from).filter(i => near.includes(i)).length !== 2) continue;
    const meet = mix(points[from]!, points[to]!, share);
    if (turnsOver(from, to, meet) || turnsOver(to, from, meet)) continue;
    points[from] = meet;
    for (let k = 0; k < 10; k++) errors[from]![k]! += errors[to]![k]!;
    for (const f of around[to]!) {
      const face = faces[f]!;
      if (face.includes(from)) {
        for (const i of face) if (i !== to) around[i]!.splice(around[i]!.indexOf(f), 1);
        faces[f] = [];
        left--;
      } else {
        face[face.indexOf(to)] = from;
        around[from]!.push(f);
      }
    }
    around[to] = [];
    ages[from]!++;
    for (const i of neighbours(from)) consider(from, i);
  }

  const places = new Map<number, number>();
  for (const i of faces.flat()) if (!places.has(i)) places.set(i, places.size);
  return {
    points: [...places.keys()].map(i => points[i]!),
    faces: faces.filter(face => face.length).map(([a, b, c]) => [places.get(a!)!, places.get(b!)!, places.get(c!)!]),
    colors: mesh.colors.filter((_, f) => faces[f]!.length),
  };
}

/** Adds the squared distance to a plane through `p`, as the ten numbers of a symmetrical matrix. */
function addPlane(error: Float64Array, [a, b, c]: Point, p: Point, weight: number): void {
  const d = -(a * p[0] + b * p[1] + c * p[2]);
  const terms = [a * a, a * b, a * c, a * d, b * b, b * c, b * d, c * c, c * d, d * d];
  for (let k = 0; k < 10; k++) error[k]! += terms[k]! * weight;
}

const errorAt = (q: Float64Array, x: number, y: number, z: number): number =>
  x * (q[0]! * x + 2 * (q[1]! * y + q[2]! * z + q[3]!)) +
  y * (q[4]! * y + 2 * (q[5]! * z + q[6]!)) +
  z * (q[7]! * z + 2 * q[8]!) +
  q[9]!;

interface Edge {
  cost: number;
  from: number;
  to: number;
  /** Where on the edge both ends meet. */
  share: number;
  age: number;
}

/** Gives the cheapest edge first. */
class Heap {
  private readonly edges: Edge[] = [];

  push(edge: Edge): void {
    const { edges } = this;
    let i = edges.length;
    while (i > 0) {
      const above = (i - 1) >> 1;
      if (edges[above]!.cost <= edge.cost) break;
      edges[i] = edges[above]!;
      i = above;
    }
    edges[i] = edge;
  }

  pop(): Edge | undefined {
    const { edges } = this;
    const top = edges[0];
    const last = edges.pop();
    if (!last || !edges.length) return top;
    let i = 0;
    while (true) {
      let below = 2 * i + 1;
      if (below >= edges.length) break;
      if (below + 1 < edges.length && edges[below + 1]!.cost < edges[below]!.cost) below++;
      if (edges[below]!.cost >= last.cost) break;
      edges[i] = edges[below]!;
      i = below;
    }
    edges[i] = last;
    return top;
  }
}

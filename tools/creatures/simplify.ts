import type { Painted } from './borders';
import { cross, dot, length, minus, type Point, unit } from './geometry';

/** A border between colours counts as much as a fold this many times as sharp. */
const BORDER = 6;
/** Triangles may not turn by more than this cosine when a point goes. */
const STEADY = 0.35;
/** Keeps long edges for last, so that triangles stay well shaped. */
const EVENNESS = 0.008;

/**
 * Takes points away, the least missed first, until so many triangles are left. `care` says how much a place
 * counts: 1 is usual, a face deserves more. Plain numbers in long arrays, as this is most of the work.
 */
export function simplify(mesh: Painted, wanted: number, care: (p: Point) => number): Painted {
  const at = Float64Array.from(mesh.points.flat());
  const faces = mesh.faces.map(face => [...face]);
  const around: number[][] = mesh.points.map(() => []);
  const errors = mesh.points.map(() => new Float64Array(10));
  /** Rises when a point changes, so that edges reckoned before are known as stale. */
  const ages = new Int32Array(mesh.points.length);

  const beside = new Map<number, number>();
  mesh.faces.forEach((face, f) => {
    const [a, b, c] = face.map(i => mesh.points[i]!) as [Point, Point, Point];
    const across = cross(minus(b, a), minus(c, a));
    const n = unit(across);
    for (const [k, i] of face.entries()) {
      around[i]!.push(f);
      addPlane(errors[i]!, n, a, length(across) * care(a));
      const j = face[(k + 1) % 3]!;
      const key = Math.min(i, j) * ages.length + Math.max(i, j);
      const other = beside.get(key);
      if (other === undefined) beside.set(key, f);
      else if (mesh.colors[other] !== mesh.colors[f]) {
        const edge = minus(mesh.points[j]!, mesh.points[i]!);
        const wall = unit(cross(edge, n));
        for (const end of [i, j]) addPlane(errors[end]!, wall, mesh.points[i]!, dot(edge, edge) * BORDER);
      }
    }
  });

  const edges = new Heap();
  const sum = new Float64Array(10);
  const consider = (from: number, to: number) => {
    const p = from * 3;
    const q = to * 3;
    const x = at[p]!;
    const y = at[p + 1]!;
    const z = at[p + 2]!;
    const u = at[q]! - x;
    const v = at[q + 1]! - y;
    const w = at[q + 2]! - z;
    for (let k = 0; k < 10; k++) sum[k] = errors[from]![k]! + errors[to]![k]!;
    let cost = Number.POSITIVE_INFINITY;
    let share = 0;
    for (let s = 0; s <= 1; s += 0.5) {
      const missed = errorAt(sum, x + u * s, y + v * s, z + w * s);
      if (missed < cost) {
        cost = missed;
        share = s;
      }
    }
    cost += EVENNESS * (u * u + v * v + w * w) ** 2;
    edges.push({ cost, share, from, to, age: ages[from]! + ages[to]! });
  };
  for (const [a, b, c] of mesh.faces) {
    // Each edge belongs to two triangles, which run along it in opposite ways.
    if (a < b) consider(a, b);
    if (b < c) consider(b, c);
    if (c < a) consider(c, a);
  }

  /** Whether a triangle would turn over when its corner moves. */
  const turnsOver = (i: number, other: number, x: number, y: number, z: number) => {
    for (const f of around[i]!) {
      const face = faces[f]!;
      if (face.includes(other)) continue;
      const k = face.indexOf(i);
      const b = face[(k + 1) % 3]! * 3;
      const c = face[(k + 2) % 3]! * 3;
      const bx = at[b]!;
      const by = at[b + 1]!;
      const bz = at[b + 2]!;
      const u = at[c]! - bx;
      const v = at[c + 1]! - by;
      const w = at[c + 2]! - bz;
      const p = at[i * 3]! - bx;
      const q = at[i * 3 + 1]! - by;
      const r = at[i * 3 + 2]! - bz;
      const s = x - bx;
      const t = y - by;
      const o = z - bz;
      const ax = v * r - w * q;
      const ay = w * p - u * r;
      const az = u * q - v * p;
      const nx = v * o - w * t;
      const ny = w * s - u * o;
      const nz = u * t - v * s;
      const sizes = Math.sqrt((ax * ax + ay * ay + az * az) * (nx * nx + ny * ny + nz * nz));
      if (ax * nx + ay * ny + az * nz < STEADY * sizes) return true;
    }
    return false;
  };

  const seen = new Int32Array(ages.length);
  let round = 0;
  /** Neighbours of one point that are neighbours of the other, too. */
  const shared = (i: number, j: number) => {
    round += 2;
    for (const f of around[i]!) for (const k of faces[f]!) seen[k] = round;
    let count = 0;
    for (const f of around[j]!)
      for (const k of faces[f]!)
        if (k !== i && k !== j && seen[k] === round) {
          seen[k] = round + 1;
          count++;
        }
    return count;
  };

  let left = faces.length;
  while (left > wanted) {
    const edge = edges.pop();
    if (!edge) break;
    const { from, to, share } = edge;
    if (!around[from]!.length || !around[to]!.length || ages[from]! + ages[to]! !== edge.age) continue;
    // More would pinch the surface.
    if (shared(from, to) !== 2) continue;
    const [x, y, z] = [0, 1, 2].map(a => at[from * 3 + a]! * (1 - share) + at[to * 3 + a]! * share) as [
      number,
      number,
      number,
    ];
    if (turnsOver(from, to, x, y, z) || turnsOver(to, from, x, y, z)) continue;
    at.set([x, y, z], from * 3);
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
    for (const f of around[from]!) {
      const face = faces[f]!;
      consider(from, face[(face.indexOf(from) + 1) % 3]!);
    }
  }

  const places = new Map<number, number>();
  for (const i of faces.flat()) if (!places.has(i)) places.set(i, places.size);
  return {
    points: [...places.keys()].map(i => [at[i * 3]!, at[i * 3 + 1]!, at[i * 3 + 2]!]),
    faces: faces
      .filter(face => face.length)
      .map(([a, b, c]) => [places.get(a!)!, places.get(b!)!, places.get(c!)!]),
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

import { BufferAttribute, BufferGeometry, Color, DoubleSide, Mesh } from 'three';
import { makeMaterial } from '../../../drawing/materials';
import { type FeatureKind, isInGap, isOnRoad, type RaceTrack } from '../tracks/track';

const ASPHALT = '#4A4F5C';
const WHITE = '#FFFFFF';
const RED = '#E0503C';
const KERB = 0.7;
const HALF_LINE = 0.12;

export const RAINBOW_COLORS = ['#E0503C', '#FF8A1F', '#FFC93C', '#3FA66B', '#3B9BE0', '#5B4BC4', '#B05CD1'];

/** A stripe along the road, between two distances to the right of its middle. */
type Band = readonly [from: number, to: number, color: string];

/** The stripes lie side by side: what lies on another flickers from afar. */
function bandsAt({ w, feats }: RaceTrack, i: number): Band[] {
  const kerb = Math.floor(i / 4) % 2 === 0 ? WHITE : RED;
  const kerbs: Band[] = [
    [-w - KERB, -w, kerb],
    [w, w + KERB, kerb],
  ];
  const under = feats.find(({ i0, i1 }) => i >= i0 && i < i1);
  const deck = under && DECKS[under.k]?.(w, i);
  const line = i % 6 < 2 ? WHITE : ASPHALT;
  return [
    ...kerbs,
    ...(deck ?? [
      [-w, -HALF_LINE, ASPHALT] as const,
      [-HALF_LINE, HALF_LINE, line] as const,
      [HALF_LINE, w, ASPHALT] as const,
    ]),
  ];
}

const planks =
  (every: number, one: string, other: string) =>
  (w: number, i: number): Band[] => [[-w, w, Math.floor(i / every) % 2 === 0 ? one : other]];

const DECKS: Partial<Record<FeatureKind, (w: number, i: number) => Band[]>> = {
  rainbow: w =>
    RAINBOW_COLORS.map((color, k) => [-w + (2 * w * k) / 7, -w + (2 * w * (k + 1)) / 7, color] as const),
  logb: planks(2, '#B07A45', '#9A6A3A'),
  bridge: planks(4, '#7B8798', '#6E7A8C'),
};

const LIFT = 0.04;
const material = makeMaterial('#FFFFFF', { vertexColors: true, side: DoubleSide });

/** The whole road as one mesh, without the gap of a drawbridge. */
export function makeRoad(track: RaceTrack): Mesh {
  const { N, w } = track;
  const strip = new Strip(track, LIFT);
  for (let i = 0; i < N; i++) {
    if (isInGap(track, i)) continue;
    for (const [from, to, color] of bandsAt(track, i)) {
      // In a narrow bend the inner kerb would come to lie on the road.
      const isFolded = Math.abs(from + to) > 2 * w && isOnRoad(track, i, (from + to) / 2);
      if (!isFolded) strip.add(i, from, to, color);
    }
  }
  const road = new Mesh(strip.geometry(), material);
  road.receiveShadow = true;
  return road;
}

const foam = makeMaterial('#BDE6FF', {
  transparent: true,
  opacity: 0.25,
  side: DoubleSide,
  depthWrite: false,
});

/** The course on a lake: a pale ribbon on the water. */
export function makeWake(track: RaceTrack): Mesh {
  const strip = new Strip(track, 0.03);
  for (let i = 0; i < track.N; i++) strip.add(i, -track.w, track.w, WHITE);
  return new Mesh(strip.geometry(), foam);
}

const tint = new Color();

/** Collects quads, each from one sample to the next. */
class Strip {
  readonly #positions: number[] = [];
  readonly #colors: number[] = [];

  constructor(
    readonly track: RaceTrack,
    readonly lift: number,
  ) {}

  add(i: number, from: number, to: number, color: string): void {
    const next = (i + 1) % this.track.N;
    const a = this.#corner(i, from);
    const b = this.#corner(next, from);
    const c = this.#corner(next, to);
    const d = this.#corner(i, to);
    // Where the inner edge folds back, a triangle's corners run the other way round: its light must come from above too.
    for (const [p, q, r] of [
      [a, b, c],
      [a, c, d],
    ] as const) {
      const isUp = (q[2] - p[2]) * (r[0] - p[0]) > (q[0] - p[0]) * (r[2] - p[2]);
      this.#positions.push(...p, ...(isUp ? [...q, ...r] : [...r, ...q]));
    }
    const { r, g, b: blue } = tint.set(color);
    for (let k = 0; k < 6; k++) this.#colors.push(r, g, blue);
  }

  #corner(i: number, off: number): [number, number, number] {
    const { S, Nr, H, y } = this.track;
    return [S[i]!.x + off * Nr[i]!.x, y + this.lift + H[i]!, S[i]!.z + off * Nr[i]!.z];
  }

  geometry(): BufferGeometry {
    const normals = new Float32Array(this.#positions.length);
    for (let i = 1; i < normals.length; i += 3) normals[i] = 1;
    return new BufferGeometry()
      .setAttribute('position', new BufferAttribute(new Float32Array(this.#positions), 3))
      .setAttribute('normal', new BufferAttribute(normals, 3))
      .setAttribute('color', new BufferAttribute(new Float32Array(this.#colors), 3));
  }
}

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
/** No road has more stripes side by side: seven colours and two kerbs. */
const MOST_BANDS = 9;
const VALUES = 3;

/** Collects quads, each from one sample to the next. */
class Strip {
  readonly #positions: Float32Array;
  readonly #colors: Float32Array;
  #length = 0;

  constructor(
    readonly track: RaceTrack,
    readonly lift: number,
  ) {
    const room = track.N * MOST_BANDS * 6 * VALUES;
    this.#positions = new Float32Array(room);
    this.#colors = new Float32Array(room);
  }

  add(i: number, from: number, to: number, color: string): void {
    const next = (i + 1) % this.track.N;
    tint.set(color);
    this.#triangle(i, from, next, from, next, to);
    this.#triangle(i, from, next, to, i, to);
  }

  /** Each corner is a sample and the distance to the right of it. */
  #triangle(i: number, a: number, j: number, b: number, k: number, c: number): void {
    const start = this.#length;
    this.#corner(i, a);
    this.#corner(j, b);
    this.#corner(k, c);
    const at = this.#positions;
    const [x, z] = [at[start]!, at[start + 2]!];
    const turn = (at[start + 5]! - z) * (at[start + 6]! - x) - (at[start + 3]! - x) * (at[start + 8]! - z);
    // Where the inner edge folds back, corners run the other way round: the light must come from above there too.
    if (turn < 0) {
      this.#length = start + VALUES;
      this.#corner(k, c);
      this.#corner(j, b);
    }
  }

  #corner(i: number, off: number): void {
    const { S, Nr, H, y } = this.track;
    const n = this.#length;
    this.#positions[n] = S[i]!.x + off * Nr[i]!.x;
    this.#positions[n + 1] = y + this.lift + H[i]!;
    this.#positions[n + 2] = S[i]!.z + off * Nr[i]!.z;
    this.#colors[n] = tint.r;
    this.#colors[n + 1] = tint.g;
    this.#colors[n + 2] = tint.b;
    this.#length = n + VALUES;
  }

  geometry(): BufferGeometry {
    const normals = new Float32Array(this.#length);
    for (let i = 1; i < normals.length; i += VALUES) normals[i] = 1;
    const attribute = (values: Float32Array) => new BufferAttribute(values.slice(0, this.#length), VALUES);
    return new BufferGeometry()
      .setAttribute('position', attribute(this.#positions))
      .setAttribute('normal', attribute(normals))
      .setAttribute('color', attribute(this.#colors));
  }
}

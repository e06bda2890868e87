import { BoxGeometry, BufferGeometry, Float32BufferAttribute } from 'three';
import { RoundedBoxGeometry } from 'three/addons/geometries/RoundedBoxGeometry.js';

/** For each corner point the way out of its corner, then the corner itself as three signs. */
const patterns = new Map<number, { out: Float32Array; corner: Float32Array }>();

/** Rounding costs time, so it is worked out once, on a box with corners at 1 and edges of radius 1. */
function patternOf(segments: number) {
  let pattern = patterns.get(segments);
  if (!pattern) {
    const { position, normal } = new RoundedBoxGeometry(4, 4, 4, segments, 1).attributes;
    const out = normal.array as Float32Array;
    pattern = { out, corner: (position.array as Float32Array).map((at, i) => Math.round(at - out[i]!)) };
    patterns.set(segments, pattern);
  }
  return pattern;
}

/** A box with rounded edges; with a radius of 0, a plain one. */
export function softBox(size: readonly [w: number, h: number, d: number], radius: number, segments: number) {
  if (radius === 0) return new BoxGeometry(...size);
  const { out, corner } = patternOf(segments);
  const inner = size.map(side => side / 2 - radius);
  const position = out.map((way, i) => corner[i]! * inner[i % 3]! + way * radius);
  return new BufferGeometry()
    .setAttribute('position', new Float32BufferAttribute(position, 3))
    .setAttribute('normal', new Float32BufferAttribute(out, 3));
}

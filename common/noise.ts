import { clamp } from './numbers';

/**
 * Smooth 2D noise over a square, each value from -1 to 1, the same for the same draws on every device.
 * `size` and `feature` are in columns: a hill or a hollow is about one feature wide.
 */
export function smoothNoise(
  random: () => number,
  size: number,
  feature: number,
): (x: number, z: number) => number {
  const side = Math.ceil(size / feature) + 2;
  const lattice = Float64Array.from({ length: side * side }, () => random() * 2 - 1);
  const at = (i: number, j: number) =>
    lattice[clamp(j, 0, side - 1) * side + clamp(i, 0, side - 1)] as number;
  const ease = (t: number) => t * t * (3 - 2 * t);
  return (x, z) => {
    const i = Math.floor(x / feature);
    const j = Math.floor(z / feature);
    const u = ease(x / feature - i);
    const v = ease(z / feature - j);
    const near = at(i, j) + (at(i + 1, j) - at(i, j)) * u;
    const far = at(i, j + 1) + (at(i + 1, j + 1) - at(i, j + 1)) * u;
    return near + (far - near) * v;
  };
}

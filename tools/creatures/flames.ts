import { mix, type Point, plus, times } from './geometry';
import { horn } from './grown';
import type { Part } from './parts';

export interface FlameOptions {
  bone?: string;
  /** Where it shows its broad side. */
  face?: Point;
  /** How far its middle swings aside before the tip licks back. */
  sway?: Point;
  /** Rounder, for large ones. */
  round?: boolean;
  /** The bright heart floats in the middle like an ember, rather than burning from the root. */
  ember?: boolean;
}

/** A tongue of fire: a drop, and in it a smaller one for each further colour, seen from both sides. */
export function flame(
  from: Point,
  tip: Point,
  width: number,
  colors: readonly string[],
  { bone = 'Head', face = [0, 0, 1], sway = [0, 0, 0], round = false, ember = false }: FlameOptions = {},
): Part {
  const at = (share: number, swing: number) => plus(mix(from, tip, share), times(sway, swing));
  const heart = at(0.3, 0.7);
  const drop = [
    [from, width * 0.6],
    [heart, width],
    [at(0.64, 1), width * 0.56],
    [tip, 0],
  ] as const;
  const layers = colors.map((color, i) => {
    const size = [1, 0.74, 0.48][i]!;
    return horn(
      drop.map(([place, radius]) => [mix(ember ? heart : from, place, size), (radius * size) / 2]),
      color,
      // The smaller ones are thicker, so that they show through.
      { bone, face, sides: 4, steps: round ? 2 : 1, flat: [0.3, 0.7, 1.4][i]! },
    );
  });
  return skin => layers.flatMap(layer => layer(skin));
}

import { loft } from './facets';
import type { Point } from './geometry';
import type { Part } from './parts';
import { bent } from './wings';

export interface CapeOptions {
  /** From the hem up to the collar: height, distance from the middle, and how deep the folds are there. */
  rings: readonly (readonly [high: number, far: number, fold: number])[];
  hem: string;
  /** Radians that it reaches around the body. */
  around?: number;
  /** The middle of the body, along z. */
  middle?: number;
}

const FOLDS = 9;
const THICK = 0.03;

/** Cloth that lies round the shoulders and falls behind the back in folds; its lower end goes with the bone Cape. */
export function cape(color: string, { rings, hem, around = 3.3, middle = 0 }: CapeOptions): Part {
  const folds = Array.from({ length: FOLDS }, (_, k) => k);
  const edges = rings.map(([high, far, fold]) => {
    const at = (k: number, thick: number): Point => {
      const angle = (k / (FOLDS - 1) - 0.5) * around;
      const out = far + (k % 2 ? fold : 0) + thick;
      return [-Math.sin(angle) * out, high, middle - Math.cos(angle) * out];
    };
    return [...folds.map(k => at(k, THICK)), ...folds.toReversed().map(k => at(k, 0))];
  });
  const [low, top] = [rings[0]!, rings.at(-1)!];
  return bent(
    () => loft(edges, { bone: 'Body', color: ring => (ring ? color : hem) }),
    ['Body', 'Cape'],
    [0, top[0], middle - top[1]],
    [0, low[0], middle - low[1]],
  );
}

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
/** How far the lower corners are drawn up, as a share of the way to the collar. */
const ROUND = 0.5;

/** Cloth that lies round the shoulders and falls behind the back in folds; its lower end goes with the bone Cape. */
export function cape(color: string, { rings, hem, around = 3.3, middle = 0 }: CapeOptions): Part {
  const folds = Array.from({ length: FOLDS }, (_, k) => k);
  const [low, top] = [rings[0]!, rings.at(-1)!];
  const edges = rings.map(([high, far, fold], ring) => {
    const at = (k: number, thick: number): Point => {
      const angle = (k / (FOLDS - 1) - 0.5) * around;
      const out = far + (k % 2 ? fold : 0) + thick;
      const aside = Math.abs((2 * k) / (FOLDS - 1) - 1);
      const rise = (top[0] - high) * ROUND * aside ** 4;
      return [-Math.sin(angle) * out, high + rise, middle - Math.cos(angle) * out];
    };
    // Outside and lining meet at the hem, so that nobody looks in between.
    return [...folds.map(k => at(k, ring ? THICK : 0)), ...folds.toReversed().map(k => at(k, 0))];
  });
  return bent(
    () => loft(edges, { bone: 'Body', color: ring => (ring ? color : hem) }),
    ['Body', 'Cape'],
    [0, top[0], middle - top[1]],
    [0, low[0], middle - low[1]],
  );
}

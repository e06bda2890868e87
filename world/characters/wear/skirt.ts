import type { Mesh, Vector3 } from 'three';
import type { Fitting } from '../avatar_parts';
import { Drape } from './drape';

/** A skirt as it falls on one hero: from the waist at height `top` down to the hem at `bottom`. */
export interface Skirt {
  /** On the pelvis bone: the skirt's axis runs through it. */
  middle: Vector3;
  length: number;
  top: number;
  bottom: number;
  waist: number;
  hem: number;
  flare: number;
}

export function cutSkirt(
  fit: Fitting,
  { above, length, ...shape }: Pick<Skirt, 'length' | 'waist' | 'hem' | 'flare'> & { above: number },
): Skirt {
  const middle = fit.at('pelvis');
  const top = middle.y + above;
  return { middle, length, top, bottom: top - length, ...shape };
}

/** Radius of the skirt at a share of its length. */
export function skirtRadius({ waist, hem, flare }: Skirt, share: number): number {
  return waist + (hem - waist) * share ** flare;
}

/** Room for the outline of a leg. */
const OUTLINE = 0.035;

/** Gives a piece on the pelvis bone to the cloth of the skirt. The first skirt that a hero puts on leads all others. */
export function drape(fit: Fitting, skirt: Skirt, piece: Mesh): Mesh {
  if (!fit.drape) {
    const { middle, top, length, hem } = skirt;
    const radius = (share: number) => skirtRadius(skirt, share);
    fit.drape = new Drape(
      fit.bones,
      middle.clone().setY(top),
      { length, hem, radius },
      0.1 * fit.limb + OUTLINE,
    );
  }
  fit.drape.cloth.add(piece);
  return piece;
}

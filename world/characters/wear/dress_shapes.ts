import type { Fitting } from '../avatar_parts';
import { petalSkirt, plainSkirt, tulleSkirt } from './dresses';
import { shorts } from './legwear';
import { fireSkirt, nightSkirt } from './magic_dresses';
import { sewBlob } from './sewing';
import { cutSkirt, type Skirt } from './skirt';

interface DressShape {
  /** Share of the way from the hips to the ankles. */
  length: number;
  hem: number;
  flare: number;
  sewSkirt: (fit: Fitting, skirt: Skirt) => void;
}

/** Before a slim body narrows it. */
const WAIST = 0.21;

const PLAIN: DressShape = { length: 0.5, hem: 0.42, flare: 0.8, sewSkirt: plainSkirt };

const DRESS_SHAPES = {
  dress: PLAIN,
  sundress: { length: 0.4, hem: 0.4, flare: 0.7, sewSkirt: plainSkirt },
  gown: { length: 0.98, hem: 0.64, flare: 1.5, sewSkirt: plainSkirt },
  tutu: { length: 0.2, hem: 0.5, flare: 0.6, sewSkirt: tulleSkirt },
  fairy: { length: 0.56, hem: 0.46, flare: 0.9, sewSkirt: petalSkirt },
  flame: { length: 0.82, hem: 0.52, flare: 1.2, sewSkirt: fireSkirt },
  stars: { length: 0.88, hem: 0.55, flare: 1.3, sewSkirt: nightSkirt },
} satisfies Record<string, DressShape>;
export type DressCut = keyof typeof DRESS_SHAPES;

/** Cloth over the hips and shorts that end above the hem, so that nobody looks into a skirt from above or below. */
export function closeWaist(fit: Fitting, { bottom, waist }: Skirt, color: string): void {
  shorts(fit, color, bottom + 0.03);
  sewBlob(fit, 'pelvis', color, fit.at('pelvis'), [0, 0.05, 0], [waist, 0.09, waist]);
}

/** The skirt of a dress top. */
export function buildDress(fit: Fitting, shape: DressCut): void {
  const { length: share, hem, flare, sewSkirt } = DRESS_SHAPES[shape];
  const length = (fit.at('pelvis').y - fit.at('foot_l').y) * share;
  const skirt = cutSkirt(fit, { above: 0.05, length, waist: WAIST * fit.body, hem, flare });
  closeWaist(fit, skirt, fit.look.topC);
  sewSkirt(fit, skirt);
}

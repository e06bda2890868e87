import type { Object3D } from 'three';

interface Size {
  /** In the figure's own units, from its middle to the side. */
  wide: number;
  high: number;
}

const sizes = new WeakMap<Object3D, Size>();

/** Heroes and creatures say how large they are, so that the camera never draws one in part. */
export function markFigure<T extends Object3D>(figure: T, high: number, wide = 0.45 * high): T {
  sizes.set(figure, { wide, high });
  return figure;
}

/** Only of what is marked as a figure. */
export const figureSize = (figure: Object3D): Size | undefined => sizes.get(figure);

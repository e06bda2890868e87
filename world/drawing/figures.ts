import { type Object3D, Vector3 } from 'three';
import type { Point } from '../core/world_record';

interface Size {
  /** In the figure's own units, from its middle to the side. */
  wide: number;
  high: number;
}

const sizes = new WeakMap<Object3D, Size>();

/** Heroes and creatures say how large they are, so that none is ever drawn in part: see `leaveOutAround`. */
export function markFigure<T extends Object3D>(figure: T, high: number, wide = 0.45 * high): T {
  sizes.set(figure, { wide, high });
  return figure;
}

/** So near before the lens things begin to be cut off. */
const LENS = 0.2;
/** So near to a figure stands only what belongs to it; riders sit well behind the middle of a mount. */
const OWN = 0.6;

const leftOut: Object3D[] = [];
const feet = new Vector3();

/** Leaves a figure out of the next picture; one that is hidden for another reason stays so afterwards. */
export function leaveOut(figure: Object3D): void {
  if (!figure.visible) return;
  figure.visible = false;
  leftOut.push(figure);
}

export function showAgain(): void {
  for (const figure of leftOut) figure.visible = true;
  leftOut.length = 0;
}

const shown: Object3D[] = [];

/**
 * Leaves out every figure that an eye at this point stands in, or before which it has less than this room. Where the
 * eye is too near to the own hero, `own` tells where that stands. Whoever is left out goes with what it rides, carries
 * and pretends to be.
 */
export function leaveOutAround(scene: Object3D, eye: Point, own: Point | null, room = LENS): void {
  shown.length = 0;
  findShown(scene);
  const gone: Point[] = own ? [own] : [];
  for (const figure of shown) if (isIn(figure, eye, room)) gone.push(feetOf(figure).clone());
  for (const figure of shown) if (gone.some(at => flatDistance(feetOf(figure), at) < OWN)) leaveOut(figure);
}

function findShown({ children }: Object3D): void {
  for (const child of children) {
    if (!child.visible) continue;
    if (sizes.has(child)) shown.push(child);
    else if (child.type === 'Group') findShown(child);
  }
}

const feetOf = (figure: Object3D) => feet.setFromMatrixPosition(figure.matrixWorld);

const flatDistance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.z - b.z);

function isIn(figure: Object3D, eye: Point, room: number): boolean {
  const { wide, high } = sizes.get(figure)!;
  const { y } = feetOf(figure);
  const scale = figure.scale.y;
  return eye.y > y - LENS && eye.y < y + high * scale + LENS && flatDistance(eye, feet) < wide * scale + room;
}

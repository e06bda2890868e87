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
/** So near to the hero stands only what belongs to it. */
const OWN = 0.4;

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

/**
 * Leaves out every figure that an eye at this point stands in, or before which it has less than this room. Where the
 * eye is too near to the own hero, `own` tells where that stands: it goes with what it rides and pretends to be.
 */
export function leaveOutAround({ children }: Object3D, eye: Point, own: Point | null, room = LENS): void {
  for (const child of children) {
    const size = child.visible && sizes.get(child);
    if (size) {
      feet.setFromMatrixPosition(child.matrixWorld);
      if (isIn(size, child.scale.y, eye, room) || (own && flatDistance(own) < OWN)) leaveOut(child);
    } else if (child.visible && child.type === 'Group') leaveOutAround(child, eye, own, room);
  }
}

const flatDistance = ({ x, z }: Point) => Math.hypot(x - feet.x, z - feet.z);

const isIn = ({ wide, high }: Size, scale: number, eye: Point, room: number) =>
  eye.y > feet.y - LENS && eye.y < feet.y + high * scale + LENS && flatDistance(eye) < wide * scale + room;

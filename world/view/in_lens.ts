import { type Object3D, Vector3 } from 'three';
import type { Point } from '../core/world_record';
import { figureSize } from '../drawing/figures';

/** So near before the lens things begin to be cut off. */
const LENS = 0.2;
/** So near to a figure stands only what belongs to it; riders sit well behind the middle of a mount. */
const OWN = 0.6;
/** Somebody so much higher or lower stands on another floor. */
const STOREY = 2.5;

const feet = new Vector3();
const shown: Object3D[] = [];

/**
 * Every figure that an eye at this point stands in, or before which it has less than this room. Where the eye is too
 * near to the own hero, `own` tells where that stands. With each comes what it rides, carries and pretends to be.
 */
export function figuresInLens(scene: Object3D, eye: Point, own: Point | null, room = LENS): Object3D[] {
  shown.length = 0;
  findShown(scene);
  const gone: Point[] = own ? [own] : [];
  for (const figure of shown) if (isIn(figure, eye, room)) gone.push(feetOf(figure).clone());
  return shown.filter(figure => gone.some(at => belongsTo(at, feetOf(figure))));
}

function findShown({ children }: Object3D): void {
  for (const child of children) {
    if (!child.visible) continue;
    if (figureSize(child)) shown.push(child);
    else if (child.type === 'Group') findShown(child);
  }
}

const feetOf = (figure: Object3D) => feet.setFromMatrixPosition(figure.matrixWorld);

const flatDistance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.z - b.z);

const belongsTo = (at: Point, other: Point) =>
  flatDistance(at, other) < OWN && Math.abs(at.y - other.y) < STOREY;

function isIn(figure: Object3D, eye: Point, room: number): boolean {
  const { wide, high } = figureSize(figure)!;
  const at = feetOf(figure);
  const scale = figure.scale.y;
  return (
    eye.y > at.y - LENS && eye.y < at.y + high * scale + LENS && flatDistance(eye, at) < wide * scale + room
  );
}

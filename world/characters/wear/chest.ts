import {
  BoxGeometry,
  type BufferGeometry,
  CylinderGeometry,
  type Material,
  type Mesh,
  PlaneGeometry,
  SphereGeometry,
  Vector3,
} from 'three';
import type { Fitting } from '../avatar_parts';
import { markTrim } from '../bake';
import { type Point, sharedGeometry } from '../shapes';
import { sew } from './sewing';

/** So much of the way around the chest is one radian. */
const RADIAN = 0.2;
/** All the way around the chest. */
export const AROUND = 2 * Math.PI * RADIAN;

/** A point on the torso or `out` before it: `x` goes around it from the middle of the front, `y` up from its centre. */
export function onChest({ girth }: Fitting, x: number, y: number, out = 0): Vector3 {
  const [sin, cos] = [Math.sin(x / RADIAN), Math.cos(x / RADIAN)];
  const narrowing = Math.sqrt(Math.max(0.1, 1 - (y / girth.y) ** 2));
  return new Vector3((girth.x * narrowing + out) * sin, y, (girth.z * narrowing + out) * cos);
}

const pieces = (length: number) => Math.max(1, Math.ceil(length / 0.03));

const FORMS = {
  flat: ([width, height, depth]: Point) =>
    new BoxGeometry(width, height, depth, pieces(width), pieces(height), 1),
  round: ([width, height, depth]: Point) => new SphereGeometry(0.5, 12, 8).scale(width, height, depth),
  tube: ([width, height, depth]: Point) =>
    new CylinderGeometry(0.5, 0.5, width, 8, pieces(width), true)
      .rotateZ(Math.PI / 2)
      .scale(1, height, depth),
  print: ([width, height]: Point) => new PlaneGeometry(width, height, pieces(width), pieces(height)),
};

interface Trim {
  form?: keyof typeof FORMS;
  /** Distance from the cloth beneath. */
  out?: number;
  /** Turn on the cloth. */
  turn?: number;
}

function bend(fit: Fitting, geometry: BufferGeometry, x: number, y: number, out: number): BufferGeometry {
  const places = geometry.getAttribute('position');
  for (let i = 0; i < places.count; i++) {
    const place = onChest(fit, x + places.getX(i), y + places.getY(i), out + places.getZ(i));
    places.setXYZ(i, ...place.toArray());
  }
  geometry.computeVertexNormals();
  return geometry;
}

/** Sews a trim on the torso that follows its curves: at `x` around from the middle of the front and `y` above its centre. */
export function trim(
  fit: Fitting,
  paint: Material | string,
  [x, y]: readonly [x: number, y: number],
  size: Point,
  { form = 'flat', out = 0, turn = 0 }: Trim = {},
): Mesh {
  const geometry = sharedGeometry(`trim ${form} ${size} ${x} ${y} ${out} ${turn} ${fit.body}`, () =>
    bend(fit, FORMS[form](size).rotateZ(turn), x, y, out),
  );
  return markTrim(sew(fit, 'spine_02', geometry, paint, fit.torso, [0, 0, 0]));
}

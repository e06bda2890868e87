import { CatmullRomCurve3, Matrix4, type Object3D, Vector3 } from 'three';

export const closed = (points: Vector3[]): CatmullRomCurve3 =>
  new CatmullRomCurve3(points, true, 'catmullrom', 0.4);

const SAMPLES = 600;
const UP = new Vector3(0, 1, 0);

/** A closed track that lies level where it can and turns over in a loop. Places on it are shares of its length. */
export class Track {
  readonly #curve: CatmullRomCurve3;
  /** To the left of the way, at each of so many places. */
  readonly #sides: Vector3[] = [];

  constructor(points: Vector3[]) {
    this.#curve = closed(points);
    this.#curve.arcLengthDivisions = 1000;
    const side = new Vector3();
    const level = new Vector3();
    for (let i = 0; i <= SAMPLES; i++) {
      const ahead = this.#curve.getTangentAt(i / SAMPLES);
      level.crossVectors(UP, ahead);
      if (i === 0) side.copy(level);
      // In a loop the way back leads over the head: there the side stays, though "level" points the other way.
      const sign = Math.sign(level.dot(side)) || 1;
      side.addScaledVector(ahead, -ahead.dot(side)).addScaledVector(level, 0.3 * sign * level.length());
      this.#sides.push(side.normalize().clone());
    }
  }

  /** Puts something on the track, looking along it. */
  put(node: Object3D, way: number): void {
    const ahead = this.#curve.getTangentAt(way);
    const side = this.#sideAt(way);
    side.addScaledVector(ahead, -ahead.dot(side)).normalize();
    this.#curve.getPointAt(way, node.position);
    const above = new Vector3().crossVectors(ahead, side);
    node.quaternion.setFromRotationMatrix(new Matrix4().makeBasis(side, above, ahead));
  }

  beside(way: number, distance: number): Vector3 {
    return this.#curve.getPointAt(way).addScaledVector(this.#sideAt(way), distance);
  }

  #sideAt(way: number): Vector3 {
    const at = way * SAMPLES;
    const i = Math.min(SAMPLES - 1, Math.floor(at));
    return this.#sides[i]!.clone().lerp(this.#sides[i + 1]!, at - i);
  }
}

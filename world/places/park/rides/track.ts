import { CatmullRomCurve3, Matrix4, type Object3D, Vector3 } from 'three';
import { turnBetween } from '../../../core/heading';

export const closed = (points: Vector3[]): CatmullRomCurve3 =>
  new CatmullRomCurve3(points, true, 'catmullrom', 0.4);

const SAMPLES = 300;
/** Samples on each side over which the track rolls from one turn to the next. */
const ROLL = 5;
const UP = new Vector3(0, 1, 0);

/** A closed track. Places on it are shares of its length. */
export class Track {
  readonly #curve: CatmullRomCurve3;
  /** To the left of the way, at each of so many places. */
  readonly #sides: Vector3[];

  constructor(points: Vector3[]) {
    this.#curve = closed(points);
    this.#curve.arcLengthDivisions = 600;
    this.#sides = levelSides(this.#curve);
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

/**
 * A car stands upright wherever the track has a heading. Straight up and down there is none, and the heading may turn
 * round at once: there the track rolls over some metres.
 */
function levelSides(curve: CatmullRomCurve3): Vector3[] {
  const side = new Vector3(1, 0, 0);
  const level = new Vector3();
  let angle = 0;
  const samples = Array.from({ length: SAMPLES + 1 }, (_, i) => {
    const ahead = curve.getTangentAt(i / SAMPLES);
    // This side follows the way without any roll; `angle` leads from it to the level one.
    side.addScaledVector(ahead, -ahead.dot(side)).normalize();
    const above = new Vector3().crossVectors(ahead, side);
    level.crossVectors(UP, ahead);
    angle += turnBetween(angle, Math.atan2(level.dot(above), level.dot(side)));
    return { side: side.clone(), above, angle, weight: level.lengthSq() ** 2 + 1e-4 };
  });
  return samples.map(({ side: start, above }, i) => {
    let sum = 0;
    let weights = 0;
    for (const near of samples.slice(Math.max(0, i - ROLL), i + ROLL + 1)) {
      sum += near.angle * near.weight;
      weights += near.weight;
    }
    const roll = sum / weights;
    return start.multiplyScalar(Math.cos(roll)).addScaledVector(above, Math.sin(roll));
  });
}

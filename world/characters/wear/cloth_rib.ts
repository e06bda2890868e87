import { type Bone, MathUtils, Matrix4, Quaternion, Vector2, Vector3 } from 'three';
import { legs, pushingPoints } from './legs_under_cloth';

const { abs, acos, asin, atan2, cos, hypot, max, min, PI, sin, sqrt } = Math;

/** Ribs around a skirt. */
export const RIBS = 16;
/** Cloth still gives way a little when a leg passes it at this distance. */
const SOFT = 0.08;
/** A link leans out for what the next one would hit. */
const FORESIGHT = 0.08;
/** Cloth stops being pushed when it ends this far short of a leg. */
const TIP = 0.05;
/** Cloth that starts on a leg goes on along it, not straight up. */
const TOUCH = 0.85;
const STEEPEST = 2.4;
/** How strongly raised thighs draw the cloth to their own direction. */
const DRAW = 3;

const smooth = (t: number) => MathUtils.smoothstep(t, 0, 1);

/** A straight piece of cloth as it falls at rest: how far it leans out from straight down. */
export interface Link {
  length: number;
  lean: number;
}

/** What ribs need to know of the skirt, in a frame whose origin is the middle of the waist. */
export interface Hanging {
  waist: number;
  /** From the waist down; alike for all ribs. */
  links: readonly Link[];
  /** Half the thickness of a leg with its outline. */
  leg: number;
  floor: number;
}

const slope = new Vector2();
const turn = new Quaternion();
const frame = new Matrix4();
const back = new Matrix4();
const size = new Vector3();
/** Where the next link begins at rest and now, and the directions of link and rib. */
const [was, hinge, fell, falls, way] = [
  new Vector3(),
  new Vector3(),
  new Vector3(),
  new Vector3(),
  new Vector3(),
];
const [thigh, above, away] = [new Vector3(), new Vector3(), new Vector3()];

/** The direction that leans by an angle from straight down towards `out`. */
const leaning = (out: Vector3, angle: number, result: Vector3) =>
  result.copy(out).multiplyScalar(sin(angle)).setY(-cos(angle));

/** Finds where a rib begins and to where it leans. `out` is its direction from the axis at rest. */
function startRib(out: Vector3, waist: number, leg: number): void {
  was.copy(out).multiplyScalar(waist);
  hinge.copy(was);
  way.copy(out);
  for (const { hip, knee } of legs) {
    const length = thigh.subVectors(knee, hip).length();
    thigh.divideScalar(length);
    const raised = max(0, thigh.x * out.x + thigh.z * out.z);
    // A raised thigh lifts the waist ...
    above.copy(out).multiplyScalar(0.3).setY(raised);
    above.addScaledVector(thigh, -above.dot(thigh)).normalize();
    away.subVectors(hinge, hip);
    away.addScaledVector(thigh, -max(0, min(length, away.dot(thigh))));
    const height = away.dot(above);
    const room = leg ** 2 - away.lengthSq() + height ** 2;
    if (room > 0) hinge.addScaledVector(above, smooth(2 * raised) * max(0, sqrt(room) - height));
    // ... and draws the cloth along.
    way.addScaledVector(thigh.setY(0), DRAW * raised);
  }
  way.normalize();
}

/** Moves the links of a rib, from the waist down: out as far as the legs push, and down again behind them. */
export function hangRib(out: Vector3, bones: readonly Bone[], { waist, links, leg, floor }: Hanging): void {
  startRib(out, waist, leg);
  let raised = 0;
  links.forEach(({ length, lean: rest }, k) => {
    const lean = clearLegs(length, rest * (1 - 0.7 * smooth(raised)), waist, leg);
    raised = max(raised, lean - rest);
    leaning(out, rest, fell);
    leaning(way, lean, falls);
    // Whoever sits low has the cloth gathered on the floor.
    const share = max(0.1, min(1, (hinge.y - floor) / max(-falls.y * length, 1e-3)));
    frame.compose(hinge, turn.setFromUnitVectors(fell, falls), size.setScalar(share));
    bones[k]!.matrixWorld.multiplyMatrices(frame, back.makeTranslation(-was.x, -was.y, -was.z));
    was.addScaledVector(fell, length);
    hinge.addScaledVector(falls, length * share);
  });
}

/** How far the next link of the rib must lean to clear the legs. */
function clearLegs(own: number, rest: number, waist: number, leg: number): number {
  const length = own + FORESIGHT;
  // Between two ribs cloth runs straight, so both must clear what is there.
  const gap = max(0, hypot(hinge.x, hinge.z) - waist) * (PI / RIBS);
  let lean = rest;
  slope.set(sin(lean), cos(lean));
  for (const point of pushingPoints) {
    const x = point.x - hinge.x;
    const z = point.z - hinge.z;
    const beside = max(0, abs(x * way.z - z * way.x) - gap);
    if (beside > leg + SOFT) continue;
    const out = x * way.x + z * way.z;
    const down = hinge.y - point.y;
    const isUnder = down * slope.x - out * slope.y > leg;
    const distance = sqrt(out * out + down * down);
    if (isUnder || distance > length + leg + TIP) continue;
    const thickness = min(sqrt(sqrt(max(0, leg ** 4 - beside ** 4))), TOUCH * distance);
    const reach = sqrt(distance ** 2 - thickness ** 2);
    const clearance =
      reach < length
        ? asin(thickness / distance)
        : acos(min(1, (distance ** 2 + length ** 2 - thickness ** 2) / (2 * distance * length)));
    const push = smooth(1 - (beside - leg) / SOFT) * smooth(1 + (thickness + length - distance) / TIP);
    const needed = rest + (min(STEEPEST, atan2(out, down) + clearance) - rest) * push;
    if (needed <= lean) continue;
    lean = needed;
    slope.set(sin(lean), cos(lean));
  }
  return lean;
}

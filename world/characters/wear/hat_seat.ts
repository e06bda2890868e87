import { type BufferGeometry, type Matrix4, Mesh, Object3D, Vector3 } from 'three';
import type { HatId } from '../../../common/goods/garments';
import type { AccessoryHat } from '../../../common/goods/headwear';
import { byId } from '../../../common/records';

/**
 * What a hat does to the hair under it, in the hat's own measures. `closed` hats let none out above the rim, a `band`
 * holds it together, behind the glass of a `ball` it shows, and what stands `onTop` leaves no room for a bun.
 */
interface Fit {
  kind: 'closed' | 'band' | 'ball' | 'onTop';
  /** Height of the rim, or of the ball's middle. */
  y: number;
  radius?: number;
}

const closed = (y: number, radius: number): Fit => ({ kind: 'closed', y, radius });

/** How a hat sits on the head it was modelled for. */
export interface HatSeat {
  fit?: Fit;
  lift?: number;
  back?: number;
  /** Radians it leans back, so that the brows stay free. */
  lean?: number;
  /** Has its size from the head. All others rest on the hair, and are as large as that is. */
  oneSize?: true;
  /** Radians by which a rabbit's ears are spread; through most hats they just stick out. */
  ears?: number;
}

const CAP: HatSeat = { fit: closed(0.16, 0.5), lift: 0.05, lean: 0.14, oneSize: true };
const ON_TOP: HatSeat = { fit: { kind: 'onTop', y: 0.48 } };

/** Of the hats of a look, measured as the hair is. */
export const LOOK_SEATS = byId<HatId, HatSeat>({
  cap: CAP,
  capBack: CAP,
  beanie: { fit: closed(0.14, 0.5), lift: 0.07, lean: 0.16, oneSize: true },
  cowboy: { fit: closed(0.2, 0.6), lift: 0.03, lean: 0.12, oneSize: true },
  police: { fit: closed(0.24, 0.48), lean: 0.14, oneSize: true },
  fire: { fit: closed(0.18, 0.6), lift: 0.04, lean: 0.14, oneSize: true },
  space: { fit: { kind: 'ball', y: 0.04, radius: 0.56 }, ears: 2, oneSize: true },
  party: ON_TOP,
  antenna: ON_TOP,
  bow: {},
  headband: {},
  pandaEars: {},
  tiara: {},
  horns: {},
});

const CROWN: HatSeat = { fit: { kind: 'band', y: 0.33, radius: 0.29 } };
const TALL: HatSeat = { fit: closed(0.34, 0.4), lift: -0.1, lean: 0.08, ears: 0.3, oneSize: true };

export const ACCESSORY_SEATS: Readonly<Record<AccessoryHat, HatSeat>> = {
  crown: CROWN,
  diamondcrown: CROWN,
  phoenixcrown: CROWN,
  cloudcrown: CROWN,
  neptune: CROWN,
  wizard: TALL,
  magichat: TALL,
  wreath: { fit: { kind: 'band', y: 0.2, radius: 0.39 }, back: 0.05, lean: 0.12 },
  knight: { fit: closed(0.2, 0.42), lift: 0.04, lean: 0.08, oneSize: true },
  phones: { oneSize: true },
  cap: { fit: closed(0.28, 0.36), oneSize: true },
  bow: {},
};

/** What rests on the hair is a size smaller on a bare head, and larger on thick hair. */
const SIZES: ReadonlyMap<string, number> = new Map([
  ['none', 0.87],
  ['mohawk', 0.87],
  ['curly', 1.08],
  ['dreads', 1.08],
  ['tousled', 1.05],
]);

/** The node to build a hat on, so that it sits well on this hair. */
export function seatHat({ lift = 0, back = 0, lean = 0, oneSize }: HatSeat = {}, hair = ''): Object3D {
  const node = new Object3D();
  node.position.set(0, lift, -back);
  node.rotation.x = -lean;
  if (!oneSize) node.scale.setScalar(SIZES.get(hair) ?? 1);
  return node;
}

/** Share of a hat's radius that hair may fill: its outline needs room too. */
const ROOM = 0.93;
/** How quickly hair spreads again below a rim. */
const SPREAD = 1.6;
/** Locks that would show less than this below a rim stay inside. */
const SLIVER = 0.09;
/** Tails hang farther out than this, beside or behind all other hair. */
const TAIL = 0.44;

/** The share of its distance at which a point comes within the limit. Layers of hair keep their order. */
function drawIn(distance: number, limit: number): number {
  const free = 0.85 * limit;
  if (distance <= free) return 1;
  return (free + (limit - free) * (1 - Math.exp((free - distance) / (limit - free)))) / distance;
}

function press(point: Vector3, { kind, y, radius = 0 }: Fit): void {
  const room = radius * ROOM;
  if (kind === 'ball') {
    point.y -= y;
    point.multiplyScalar(drawIn(point.length(), room));
    point.y += y;
    return;
  }
  const share = drawIn(Math.hypot(point.x, point.z), room + SPREAD * Math.max(0, y - point.y));
  point.x *= share;
  point.z *= share;
  if (kind === 'closed') point.y = Math.min(point.y, y);
}

/** Moves the corners of a lock under the hat. False if the lock must go: nothing of it would be seen. */
function fitLock(lock: BufferGeometry, fit: Fit): boolean {
  lock.computeBoundingBox();
  const { min, max } = lock.boundingBox!;
  const tail = Math.hypot(min.x + max.x, Math.min(0, min.z + max.z)) / 2 > TAIL;
  const above = min.y > fit.y - SLIVER;
  if (fit.kind === 'onTop') return tail || !above;
  if (fit.kind === 'closed') {
    if (tail) lock.translate(0, Math.min(0, fit.y - max.y), 0);
    else if (above) return false;
  }
  if (tail && fit.kind !== 'ball') return true;
  const places = lock.getAttribute('position');
  const point = new Vector3();
  for (let i = 0; i < places.count; i++) {
    press(point.fromBufferAttribute(places, i), fit);
    places.setXYZ(i, point.x, point.y, point.z);
  }
  return true;
}

/** Makes the hair fit the hat that will be put over it. `fromHat` leads from the hat's measures to the hair's. */
export function fitHair(hair: Object3D, { fit, ears = 0 }: HatSeat, fromHat: Matrix4): void {
  if (!fit) return;
  const toHat = fromHat.clone().invert();
  const locks: Mesh[] = [];
  // The groups among the locks are a rabbit's ears.
  for (const child of hair.children) {
    if (child instanceof Mesh) locks.push(child);
    else {
      child.rotation.z -= Math.sign(child.position.x) * ears;
      if (fit.kind === 'ball') locks.push(...(child.children as Mesh[]));
    }
  }
  for (const lock of locks) {
    hair.attach(lock);
    lock.updateMatrix();
    const shape = lock.geometry.clone().applyMatrix4(lock.matrix).applyMatrix4(toHat);
    if (!fitLock(shape, fit)) lock.removeFromParent();
    lock.geometry = shape.applyMatrix4(fromHat);
    lock.position.setScalar(0);
    lock.quaternion.identity();
    lock.scale.setScalar(1);
  }
}

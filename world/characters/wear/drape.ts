import {
  Bone,
  BufferAttribute,
  type BufferGeometry,
  DetachedBindMode,
  type Material,
  Matrix4,
  type Mesh,
  type Object3D,
  Quaternion,
  Skeleton,
  SkinnedMesh,
  Sphere,
  Vector2,
  Vector3,
} from 'three';
import type { Bones, Fitting } from '../avatar_parts';

/** A skirt as it falls on one hero: from the waist at height `top` down to the hem at `bottom`. */
export interface Skirt {
  /** On the pelvis bone: the skirt's axis runs through it. */
  middle: Vector3;
  length: number;
  top: number;
  bottom: number;
  waist: number;
  hem: number;
  flare: number;
}

export function cutSkirt(
  fit: Fitting,
  { above, length, ...shape }: Pick<Skirt, 'length' | 'waist' | 'hem' | 'flare'> & { above: number },
): Skirt {
  const middle = fit.at('pelvis');
  const top = middle.y + above;
  return { middle, length, top, bottom: top - length, ...shape };
}

/** Radius of the skirt at a share of its length. */
export function skirtRadius({ waist, hem, flare }: Skirt, share: number): number {
  return waist + (hem - waist) * share ** flare;
}

const { abs, acos, asin, atan2, cos, floor, hypot, max, min, PI, round, sin, sqrt } = Math;

const RIBS = 16;
/** Ribs bend about so far apart. */
const LINK = 0.13;
/** Room for the outline of a leg. */
const OUTLINE = 0.035;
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
const SOLE = 0.06;
const THIGH_LENGTH = 0.25;

/** Where thigh and shin push the cloth: shares of their lengths. */
const THIGH = [0.4, 0.7, 1];
const SHIN = [0.35, 0.7, 1];
/** Shoes are longer than the bones from ankle to toes. */
const FOOT = [0.8, 1.6];
const POINTS = THIGH.length + SHIN.length + FOOT.length;

const smooth = (t: number) => {
  const x = max(0, min(1, t));
  return x * x * (3 - 2 * x);
};

type Four = [number, number, number, number];

interface Rib {
  /** Outwards from the axis. */
  out: Vector3;
  /** From the waist down. */
  links: Bone[];
}

interface Leg {
  hip: Vector3;
  knee: Vector3;
  ankle: Vector3;
  toes: Vector3;
}
const [left, right, between] = Array.from({ length: 3 }, () => ({
  hip: new Vector3(),
  knee: new Vector3(),
  ankle: new Vector3(),
  toes: new Vector3(),
})) as [Leg, Leg, Leg];
/** Cloth is as tight between the legs as if there were a third. */
const legs = [left, right, between];
/** What pushes the cloth. */
const pushing = Array.from({ length: legs.length * POINTS }, () => new Vector3());

const slope = new Vector2();
const turn = new Quaternion();
const frame = new Matrix4();
const back = new Matrix4();
const [away, along, hinge, way, fall, place, scale] = Array.from({ length: 7 }, () => new Vector3()) as [
  Vector3,
  Vector3,
  Vector3,
  Vector3,
  Vector3,
  Vector3,
  Vector3,
];

/** Moves a straight piece of cloth that began at `from` and ran along `was`. */
function lay(bone: Bone, from: Vector3, was: Vector3, to: Vector3, is: Vector3, size: number): void {
  frame.compose(to, turn.setFromUnitVectors(was, is), scale.setScalar(size));
  bone.matrixWorld.multiplyMatrices(frame, back.makeTranslation(-from.x, -from.y, -from.z));
}

/** The direction that leans by an angle from straight down towards `out`. */
const leaning = (out: Vector3, angle: number, result: Vector3) =>
  result.copy(out).multiplyScalar(sin(angle)).setY(-cos(angle));

/**
 * Cloth that hangs in ribs around the hips. A rib swings out so far that the legs stay under it, and hangs down again
 * from the knee.
 */
export class Drape extends Skeleton {
  /** What moves with the ribs; everything else on the hips keeps still. */
  readonly cloth = new Set<Mesh>();
  private readonly ribs: Rib[];
  private readonly cut = new Matrix4();
  private floor = 0;
  /** How the links of every rib fall at rest. */
  private readonly rest: readonly { length: number; lean: number }[];

  constructor(
    private readonly body: Bones,
    private readonly skirt: Skirt,
    /** Half the thickness of a leg with its outline. */
    private readonly leg: number,
  ) {
    const count = max(2, round(skirt.length / LINK));
    const rest = Array.from({ length: count }, (_, k) => {
      const out = skirtRadius(skirt, (k + 1) / count) - skirtRadius(skirt, k / count);
      const down = skirt.length / count;
      return { length: hypot(out, down), lean: atan2(out, down) };
    });
    const ribs = Array.from({ length: RIBS }, (_, i) => {
      const a = (2 * PI * i) / RIBS;
      return { out: new Vector3(sin(a), 0, cos(a)), links: rest.map(() => new Bone()) };
    });
    const bones = [new Bone(), ...ribs.flatMap(({ links }) => links)];
    super(
      bones,
      bones.map(() => new Matrix4()),
    );
    this.ribs = ribs;
    this.rest = rest;
    const { middle, top } = skirt;
    this.cut.makeTranslation(-middle.x, -top, -middle.z).multiply(body.pelvis.matrixWorld);
  }

  /** A mesh on the pelvis bone whose cloth follows the ribs. */
  readonly hang = (geometry: BufferGeometry, paint: Material, pieces: readonly Mesh[]): SkinnedMesh => {
    if (!geometry.getAttribute('skinIndex')) this.weigh(geometry, pieces);
    const mesh = new SkinnedMesh(geometry, paint);
    mesh.bindMode = DetachedBindMode;
    mesh.bind(this, this.cut);
    mesh.boundingSphere = new Sphere(new Vector3(), this.skirt.length + this.skirt.hem);
    return mesh;
  };

  private weigh(geometry: BufferGeometry, pieces: readonly Mesh[]): void {
    const places = geometry.getAttribute('position');
    const index = new Uint16Array(places.count * 4);
    const weight = new Float32Array(places.count * 4);
    let i = 0;
    for (const piece of pieces) {
      const end = i + piece.geometry.getAttribute('position').count;
      for (; i < end; i++) {
        if (this.cloth.has(piece)) {
          const { links, weights } = this.hold(place.fromBufferAttribute(places, i).applyMatrix4(this.cut));
          index.set(links, i * 4);
          weight.set(weights, i * 4);
        } else weight[i * 4] = 1;
      }
    }
    geometry.setAttribute('skinIndex', new BufferAttribute(index, 4));
    geometry.setAttribute('skinWeight', new BufferAttribute(weight, 4));
  }

  /** The four links that a point of the cloth hangs between, and how much on each. */
  private hold({ x, y, z }: Vector3): { links: Four; weights: Four } {
    const around = (atan2(x, z) / (2 * PI) + 1) * RIBS;
    const rib = floor(around);
    const next = around - rib;
    const count = this.rest.length;
    const down = max(0, min(count - 1, (-y / this.skirt.length) * count - 0.5));
    const link = min(floor(down), count - 2);
    const low = smooth(2 * (down - link) - 0.5);
    const a = 1 + (rib % RIBS) * count + link;
    const b = 1 + ((rib + 1) % RIBS) * count + link;
    return {
      links: [a, a + 1, b, b + 1],
      weights: [(1 - next) * (1 - low), (1 - next) * low, next * (1 - low), next * low],
    };
  }

  /** Takes a loose piece along that was placed on the skirt at rest, in the frame that the clothes are cut in. */
  carry(piece: Object3D): void {
    const { middle, top } = this.skirt;
    const waist = way.set(middle.x, top, middle.z);
    const { links, weights } = this.hold(place.copy(piece.position).sub(waist));
    piece.position.copy(waist);
    links.forEach((link, i) => {
      const { matrixWorld } = this.bones[link]!;
      piece.position.addScaledVector(along.copy(place).applyMatrix4(matrixWorld), weights[i]!);
    });
    const nearest = this.bones[links[weights.indexOf(max(...weights))]!]!;
    nearest.matrixWorld.decompose(along, turn, scale);
    piece.quaternion.premultiply(turn);
  }

  /** The renderer calls this before it draws the cloth. */
  override update(): void {
    this.feelLegs();
    for (const rib of this.ribs) this.hangRib(rib);
    super.update();
  }

  private feelLegs(): void {
    for (const [side, { hip, knee, ankle, toes }] of [
      ['l', left],
      ['r', right],
    ] as const) {
      const bone = (name: 'thigh' | 'calf' | 'foot' | 'ball') => this.body[`${name}_${side}`];
      const [thigh, calf, foot] = [bone('thigh'), bone('calf'), bone('foot')];
      const follow = (joint: Vector3, bone: Bone) =>
        joint.applyQuaternion(bone.quaternion).add(bone.position);
      hip.copy(thigh.position);
      follow(knee.copy(calf.position), thigh);
      follow(follow(ankle.copy(foot.position), calf), thigh);
      follow(follow(follow(toes.copy(bone('ball').position), foot), calf), thigh);
      for (const joint of [hip, knee, ankle, toes]) joint.applyMatrix4(this.cut);
    }
    for (const joint of ['hip', 'knee', 'ankle', 'toes'] as const)
      between[joint].lerpVectors(left[joint], right[joint], 0.5);
    let i = 0;
    for (const { hip, knee, ankle, toes } of legs) {
      for (const share of THIGH) pushing[i++]!.lerpVectors(hip, knee, share);
      for (const share of SHIN) pushing[i++]!.lerpVectors(knee, ankle, share);
      for (const share of FOOT) pushing[i++]!.lerpVectors(ankle, toes, share);
    }
    this.floor = min(...[left, right].flatMap(({ ankle, toes }) => [ankle.y, toes.y])) - SOLE;
  }

  private hangRib({ out, links }: Rib): void {
    const was = place.copy(out).multiplyScalar(this.skirt.waist);
    hinge.copy(was);
    way.copy(out);
    for (const { hip, knee } of legs) {
      // A raised thigh lifts the waist ...
      along.subVectors(knee, hip);
      const share = max(0, min(1, away.subVectors(hinge, hip).dot(along) / along.lengthSq()));
      away.addScaledVector(along, -share);
      const distance = away.length();
      if (distance < this.leg) hinge.addScaledVector(away, this.leg / max(distance, 0.02) - 1);
      // ... and draws the cloth along.
      along.setY(0).divideScalar(THIGH_LENGTH);
      way.addScaledVector(along, DRAW * max(0, along.dot(out)));
    }
    way.normalize();

    let raised = 0;
    this.rest.forEach(({ length, lean: rest }, k) => {
      const lean = this.clear(length, rest * (1 - 0.7 * smooth(raised)));
      raised = max(raised, lean - rest);
      leaning(way, lean, fall);
      // Whoever sits low has the cloth gathered on the floor.
      const size = max(0.1, min(1, (hinge.y - this.floor) / max(-fall.y * length, 1e-3)));
      lay(links[k]!, was, leaning(out, rest, along), hinge, fall, size);
      was.addScaledVector(along, length);
      hinge.addScaledVector(fall, length * size);
    });
  }

  /** How far the next link of a rib must lean to clear the legs. */
  private clear(own: number, rest: number): number {
    const length = own + FORESIGHT;
    // Between two ribs cloth runs straight, so both must clear what is there.
    const gap = max(0, hypot(hinge.x, hinge.z) - this.skirt.waist) * (PI / RIBS);
    const { leg } = this;
    let lean = rest;
    slope.set(sin(lean), cos(lean));
    for (const point of pushing) {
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
}

/** Gives a piece on the pelvis bone to the cloth of the skirt. The first skirt that a hero puts on leads all others. */
export function drape(fit: Fitting, skirt: Skirt, piece: Mesh): Mesh {
  fit.drape ??= new Drape(fit.bones, skirt, 0.1 * fit.limb + OUTLINE);
  fit.drape.cloth.add(piece);
  return piece;
}

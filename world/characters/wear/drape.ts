import {
  Bone,
  BufferAttribute,
  type BufferGeometry,
  DetachedBindMode,
  type Material,
  MathUtils,
  Matrix4,
  type Mesh,
  type Object3D,
  Quaternion,
  Skeleton,
  SkinnedMesh,
  Sphere,
  Vector3,
} from 'three';
import type { Bones } from '../bones';
import { type Hanging, hangRib, RIBS } from './cloth_rib';
import { feelLegs } from './legs_under_cloth';

const { atan2, cos, floor, hypot, max, min, PI, round, sin } = Math;

/** Ribs bend about so far apart. */
const LINK = 0.13;

type Four = [number, number, number, number];

interface Cut {
  length: number;
  hem: number;
  /** Radius at a share of the length. */
  radius: (share: number) => number;
}

const place = new Vector3();
const moved = new Vector3();
const turn = new Quaternion();
const scale = new Vector3();

/**
 * Cloth that hangs in ribs around the hips. A rib swings out so far that the legs stay under it, and hangs down again
 * from the knee.
 */
export class Drape extends Skeleton {
  /** What moves with the ribs; everything else on the hips keeps still. */
  readonly cloth = new Set<Mesh>();
  private readonly ribs: { out: Vector3; links: Bone[] }[];
  /** From the frame of the pelvis to that of the ribs, whose origin is the middle of the waist. */
  private readonly frame: Matrix4;
  private readonly length: number;
  private readonly reach: number;
  private readonly hanging: Hanging;

  /** `waist` is the middle of the waist in the frame that the clothes are cut in, `leg` half the thickness of a leg. */
  constructor(
    private readonly body: Bones,
    private readonly waist: Vector3,
    { length, hem, radius }: Cut,
    leg: number,
  ) {
    const count = max(2, round(length / LINK));
    const links = Array.from({ length: count }, (_, k) => {
      const out = radius((k + 1) / count) - radius(k / count);
      return { length: hypot(out, length / count), lean: atan2(out, length / count) };
    });
    const ribs = Array.from({ length: RIBS }, (_, i) => {
      const a = (2 * PI * i) / RIBS;
      return { out: new Vector3(sin(a), 0, cos(a)), links: links.map(() => new Bone()) };
    });
    const bones = [new Bone(), ...ribs.flatMap(rib => rib.links)];
    super(
      bones,
      bones.map(() => new Matrix4()),
    );
    this.ribs = ribs;
    this.frame = new Matrix4()
      .makeTranslation(-waist.x, -waist.y, -waist.z)
      .multiply(body.pelvis.matrixWorld);
    this.length = length;
    this.reach = length + hem;
    this.hanging = { waist: radius(0), links, leg, floor: 0 };
  }

  /** A mesh on the pelvis bone whose cloth follows the ribs. */
  readonly hang = (geometry: BufferGeometry, paint: Material, pieces: readonly Mesh[]): SkinnedMesh => {
    if (!geometry.getAttribute('skinIndex')) this.weigh(geometry, pieces);
    const mesh = new SkinnedMesh(geometry, paint);
    mesh.bindMode = DetachedBindMode;
    mesh.bind(this, this.frame);
    mesh.boundingSphere = new Sphere(new Vector3(), this.reach);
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
          const { links, weights } = this.hold(place.fromBufferAttribute(places, i).applyMatrix4(this.frame));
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
    const count = this.hanging.links.length;
    const down = max(0, min(count - 1, (-y / this.length) * count - 0.5));
    const link = min(floor(down), count - 2);
    const low = MathUtils.smoothstep(down - link, 0.25, 0.75);
    const a = 1 + (rib % RIBS) * count + link;
    const b = 1 + ((rib + 1) % RIBS) * count + link;
    return {
      links: [a, a + 1, b, b + 1],
      weights: [(1 - next) * (1 - low), (1 - next) * low, next * (1 - low), next * low],
    };
  }

  /** Takes a loose piece along that was placed on the skirt at rest, in the frame that the clothes are cut in. */
  carry(piece: Object3D): void {
    const { links, weights } = this.hold(place.copy(piece.position).sub(this.waist));
    piece.position.copy(this.waist);
    links.forEach((link, i) => {
      const { matrixWorld } = this.bones[link]!;
      piece.position.addScaledVector(moved.copy(place).applyMatrix4(matrixWorld), weights[i]!);
    });
    const nearest = this.bones[links[weights.indexOf(max(...weights))]!]!;
    nearest.matrixWorld.decompose(moved, turn, scale);
    piece.quaternion.premultiply(turn);
  }

  /** The renderer calls this before it draws the cloth. */
  override update(): void {
    this.hanging.floor = feelLegs(this.body, this.frame);
    for (const { out, links } of this.ribs) hangRib(out, links, this.hanging);
    super.update();
  }
}

import {
  type BufferGeometry,
  CapsuleGeometry,
  Color,
  InstancedMesh,
  type Material,
  Matrix4,
  MeshBasicMaterial,
  Quaternion,
  SphereGeometry,
  Vector3,
} from 'three';
import { fullLook, heroLook } from '../characters/hero_looks';
import { scene } from '../core/graphics';
import type { Peer } from '../core/peer';
import type { Point } from '../core/world_record';
import { makeMaterial } from '../drawing/materials';

/** Rooms hold fewer. */
const MOST = 64;
/** The height of a hero. */
const H = 2;

interface Part {
  color: Color;
  /** The height of its middle and half its size, as shares of the hero's height. */
  y: number;
  size: readonly [number, number, number];
}

/** What is seen of a hero from afar: legs, body, head, and hair or hat. */
export type FarLook = readonly [legs: Part, body: Part, head: Part, hair: Part];

export function farLook({ hero, outfit }: Pick<Peer, 'hero' | 'outfit'>): FarLook {
  const look = fullLook({ ...heroLook(hero), ...outfit.look });
  const isBarelegged = look.bottom === 'none' || look.top === 'leotard' || look.top === 'dress';
  return [
    { color: new Color(isBarelegged ? look.skin : look.bottomC), y: 0.2, size: [0.1, 0.11, 0.08] },
    { color: new Color(look.topC), y: 0.5, size: [0.13, 0.09, 0.1] },
    { color: new Color(look.skin), y: 0.8, size: [0.17, 0.17, 0.17] },
    { color: new Color(look.hat ? look.hatC : look.hairC), y: 0.88, size: [0.18, 0.11, 0.18] },
  ];
}

const matrix = new Matrix4();
const place = new Vector3();
const size = new Vector3();
const turn = new Quaternion();
const UP = new Vector3(0, 1, 0);

/** Simple figures of many players, which together cost two draws. They are placed anew in every frame. */
class SimpleFigures {
  #capsules: InstancedMesh | null = null;
  #balls: InstancedMesh | null = null;

  constructor(
    readonly material: Material,
    readonly castShadow: boolean,
  ) {}

  clear(): void {
    for (const mesh of [this.#capsules, this.#balls]) if (mesh) mesh.count = 0;
  }

  show(look: FarLook, { x, y, z }: Point, yaw: number): void {
    this.#capsules ??= this.#make(new CapsuleGeometry(1, 1, 3, 8));
    this.#balls ??= this.#make(new SphereGeometry(1, 10, 8));
    if (this.#balls.count >= 2 * MOST) return;
    turn.setFromAxisAngle(UP, yaw);
    for (const [i, part] of look.entries()) {
      const mesh = i < 2 ? this.#capsules : this.#balls;
      matrix.compose(place.set(x, y + part.y * H, z), turn, size.set(...part.size).multiplyScalar(H));
      mesh.setMatrixAt(mesh.count, matrix);
      mesh.setColorAt(mesh.count, part.color);
      mesh.count++;
    }
  }

  /** Ends the frame. */
  draw(): void {
    for (const mesh of [this.#capsules, this.#balls]) {
      if (!mesh) continue;
      mesh.visible = mesh.count > 0;
      mesh.instanceMatrix.needsUpdate = mesh.visible;
      mesh.instanceColor!.needsUpdate = mesh.visible;
    }
  }

  #make(shape: BufferGeometry): InstancedMesh {
    const mesh = new InstancedMesh(shape, this.material, 2 * MOST);
    mesh.castShadow = this.castShadow;
    mesh.frustumCulled = false;
    mesh.count = 0;
    scene.add(mesh);
    return mesh;
  }
}

/** What is seen of heroes from afar. */
export const farFigures = () => new SimpleFigures(makeMaterial('#FFFFFF'), false);

/** Only their shadows are seen: those of the many pieces of a hero would cost as much as the hero. */
export const figureShadows = () =>
  new SimpleFigures(new MeshBasicMaterial({ colorWrite: false, depthWrite: false }), true);

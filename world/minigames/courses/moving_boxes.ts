import { type BufferGeometry, type Material, Mesh, type Object3D } from 'three';
import { worldTime } from '../../core/clock';
import { collides, DYN, hitDyn, type MovingBox } from '../../core/collisions';
import { scene } from '../../core/graphics';
import { P } from '../../core/player';
import type { Point } from '../../core/world_record';
import { boxesGeometry } from '../../drawing/box_model';
import { makeMaterial } from '../../drawing/materials';
import { BLOCK_MATS } from '../../voxel/block_materials';

/** How far a platform is from its base, given the world's time and the frame's length in seconds. */
export type Motion = (clock: number, dt: number) => readonly [x: number, y: number, z: number];

export interface BoxSpec extends Point {
  /** Size along x, y and z. */
  w: number;
  h: number;
  d: number;
  /** A block kind, or a colour. */
  mat: string;
  f: Motion;
  /** Hangs on the platform and moves with it: ropes. */
  deco?: Object3D;
}

export interface DynBox extends BoxSpec, MovingBox {
  /** What it moves around, and its middle now. */
  bx: number;
  by: number;
  bz: number;
  cx: number;
  cy: number;
  cz: number;
  mesh: Mesh<BufferGeometry, Material>;
}

export const boxes: DynBox[] = [];

/** Adds a solid platform that moves by itself. */
export function addDynBox<Spec extends BoxSpec>(spec: Spec): Spec & DynBox {
  const { x, y, z, w, h, d, mat, deco } = spec;
  const mesh = new Mesh(boxShape(w, h, d), BLOCK_MATS.get(mat) ?? makeMaterial(mat));
  mesh.castShadow = mesh.receiveShadow = true;
  if (deco) mesh.add(deco);
  scene.add(mesh);
  const bounds = { x0: x, x1: x, y0: y, y1: y, z0: z, z1: z };
  const box = { ...spec, ...bounds, bx: x, by: y, bz: z, cx: x, cy: y, cz: z, dx: 0, dy: 0, dz: 0, mesh };
  moveTo(box, x, y, z);
  boxes.push(box);
  DYN.push(box);
  return box;
}

/** Laid out of pieces about as big as a block, so that a block's picture is not stretched over it. */
function boxShape(w: number, h: number, d: number): BufferGeometry {
  const along = Math.max(1, Math.round(w));
  const across = Math.max(1, Math.round(d));
  return boxesGeometry(
    Array.from({ length: along * across }, (_, i) => ({
      size: [w / along, h, d / across],
      at: [
        ((i % along) + 0.5) * (w / along) - w / 2,
        0,
        (Math.floor(i / along) + 0.5) * (d / across) - d / 2,
      ],
    })),
  );
}

/** First in a frame: moves the platforms, and the hero with the one it stands on. */
export function dynTick(dt: number): void {
  for (const box of boxes) {
    const [x, y, z] = box.f(worldTime, dt);
    moveTo(box, box.bx + x, box.by + y, box.bz + z);
  }
  carryRider();
}

function moveTo(box: DynBox, x: number, y: number, z: number): void {
  const { w, h, d } = box;
  Object.assign(box, { dx: x - box.cx, dy: y - box.cy, dz: z - box.cz, cx: x, cy: y, cz: z });
  Object.assign(box, {
    x0: x - w / 2,
    x1: x + w / 2,
    y0: y - h / 2,
    y1: y + h / 2,
    z0: z - d / 2,
    z1: z + d / 2,
  });
  box.mesh.position.set(x, y, z);
}

/** A hero that a platform has run into is lifted on top. */
function carryRider(): void {
  const { pos, onDyn } = P;
  if (onDyn && DYN.includes(onDyn)) {
    pos.x += onDyn.dx;
    pos.y += onDyn.dy;
    pos.z += onDyn.dz;
  }
  if (collides(pos.x, pos.y, pos.z) && hitDyn) pos.y = hitDyn.y1 + 0.001;
}

export function removeDynBoxes(): void {
  for (const { mesh } of boxes) {
    mesh.removeFromParent();
    mesh.geometry.dispose();
  }
  boxes.length = DYN.length = 0;
}

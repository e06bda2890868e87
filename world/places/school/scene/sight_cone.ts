/*
 * Draws a flat translucent fan just above the floor, from the viewer's spot out to what its rays
 * reach. `update` casts the rays through the wall grid with `freeLength` and writes their ends
 * into one corner buffer that is kept for the life of the fan. The constructor puts the mesh into
 * the scene, and `remove` takes it out and frees its geometry and material, so it is the last
 * call.
 */
import { BufferGeometry, DoubleSide, Float32BufferAttribute, Mesh, MeshBasicMaterial } from 'three';
import { scene } from '../../../core/graphics';
import { wallAt } from '../grid';
import type { Spot } from '../layout';

const RAYS = 21;
const HEIGHT = 0.62;
/** Metres between two looks along a ray. */
const STEP = 0.6;

/** Shows on the floor what somebody sees. It ends at walls. */
export class SightCone {
  readonly #corners = new Float32BufferAttribute(new Float32Array(3 * (RAYS + 1)), 3);
  readonly mesh = new Mesh(
    new BufferGeometry(),
    new MeshBasicMaterial({
      transparent: true,
      opacity: 0.24,
      depthWrite: false,
      side: DoubleSide,
      toneMapped: false,
    }),
  );

  constructor() {
    const { geometry } = this.mesh;
    geometry.setAttribute('position', this.#corners);
    // Corner 0 is the viewer, and each triangle joins it to two neighbouring ray ends: 21 rays
    // make 20 triangles.
    geometry.setIndex(Array.from({ length: RAYS - 1 }, (_, i) => [0, i + 1, i + 2]).flat());
    // The corners hold world positions and change under a mesh that stays at the origin, so
    // culling by a bounding sphere computed earlier could hide a visible fan.
    this.mesh.frustumCulled = false;
    this.mesh.renderOrder = 5;
    scene.add(this.mesh);
  }

  /** `half` is the angle from its middle to its edge. */
  update({ x, z, yaw }: Spot & { yaw: number }, half: number, range: number, color: string): void {
    this.mesh.material.color.set(color);
    this.#corners.setXYZ(0, x, HEIGHT, z);
    for (let i = 0; i < RAYS; i++) {
      const angle = yaw - half + (2 * half * i) / (RAYS - 1);
      const dx = Math.sin(angle);
      const dz = Math.cos(angle);
      const length = freeLength(x, z, dx, dz, range);
      this.#corners.setXYZ(i + 1, x + dx * length, HEIGHT, z + dz * length);
    }
    this.#corners.needsUpdate = true;
  }

  remove(): void {
    this.mesh.removeFromParent();
    this.mesh.geometry.dispose();
    this.mesh.material.dispose();
  }
}

function freeLength(x: number, z: number, dx: number, dz: number, range: number): number {
  for (let way = STEP; way < range; way += STEP)
    if (wallAt(x + dx * way, z + dz * way)) return way - STEP / 2;
  return range;
}

/*
 * Gathers pieces in a list and bakes them into one InstancedMesh. The mesh gets its size from the
 * list, so pieces have to be added before it is made.
 */
import {
  type BufferGeometry,
  Color,
  InstancedMesh,
  type Material,
  Matrix4,
  Quaternion,
  Vector3,
} from 'three';
import type { Point } from '../../../core/world_record';

/**
 * These scratch objects are reused for each piece; setMatrixAt and setColorAt copy the values out,
 * so overwriting them is harmless.
 */
const matrix = new Matrix4();
const turn = new Quaternion();
const at = new Vector3();
const size = new Vector3();
const tint = new Color();
const UP = new Vector3(0, 1, 0);

/** Many pieces of one shape, each with its own place, size and colour, in one draw. */
export class Instances {
  readonly #pieces: { at: Point; size: readonly [number, number, number]; color: string; yaw: number }[] = [];

  add(place: Point, sizes: readonly [x: number, y: number, z: number], color: string, yaw = 0): void {
    this.#pieces.push({ at: place, size: sizes, color, yaw });
  }

  mesh(shape: BufferGeometry, material: Material): InstancedMesh {
    const mesh = new InstancedMesh(shape, material, this.#pieces.length);
    for (const [i, piece] of this.#pieces.entries()) {
      const { x, y, z } = piece.at;
      matrix.compose(at.set(x, y, z), turn.setFromAxisAngle(UP, piece.yaw), size.set(...piece.size));
      mesh.setMatrixAt(i, matrix);
      mesh.setColorAt(i, tint.set(piece.color));
    }
    // Culling uses this sphere, which has to enclose the placed pieces, so it is taken after their
    // matrices are set.
    mesh.computeBoundingSphere();
    return mesh;
  }
}

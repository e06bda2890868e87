/**
 * Types the mesher's default export: voxels in, bytes or null out.
 */
declare module 'ao-mesher' {
  import type { NdArray } from 'ndarray';
  export default function aoMesher(voxels: NdArray<Int32Array>): Uint8Array | null;
}

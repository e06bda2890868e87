import { BufferAttribute, BufferGeometry, Mesh } from 'three';
import { parseBlockKey } from '../core/blocks';
import { TILED_KINDS } from './block_kinds';
import { CUBE_FACES } from './chunk_faces';
import { tiledMaterial } from './tiled_material';

const PICTURE = [
  [0, 0],
  [1, 0],
  [1, 1],
  [0, 1],
] as const;

/**
 * Blocks that have left the ground, as one mesh in the place where they stood. They wear the material of the ground:
 * another one would have to be prepared by the graphics card while the child plays.
 */
export function looseBlocks(cells: readonly (readonly [key: string, kind: string])[]): Mesh {
  const positions: number[] = [];
  const normals: number[] = [];
  const uvs: number[] = [];
  const index: number[] = [];
  for (const [key, kind] of cells) {
    const [x, y, z] = parseBlockKey(key);
    const layer = Math.max(0, TILED_KINDS.indexOf(kind));
    for (const [normal, ...corners] of CUBE_FACES) {
      const first = positions.length / 3;
      index.push(first, first + 1, first + 2, first, first + 2, first + 3);
      corners.forEach(([cx, cy, cz], i) => {
        positions.push(x + cx, y + cy, z + cz);
        normals.push(...normal);
        // As the faces of chunks name their picture.
        uvs.push(4 * layer + 1 + PICTURE[i]![0], PICTURE[i]![1]);
      });
    }
  }
  const geometry = new BufferGeometry();
  const attribute = (values: number[], size: number) => new BufferAttribute(Float32Array.from(values), size);
  geometry.setAttribute('position', attribute(positions, 3));
  geometry.setAttribute('normal', attribute(normals, 3));
  geometry.setAttribute('uv', attribute(uvs, 2));
  geometry.setAttribute('color', attribute(Array(uvs.length * 2).fill(1), 4));
  geometry.setIndex(index);
  const mesh = new Mesh(geometry, tiledMaterial());
  mesh.castShadow = true;
  return mesh;
}

import { BufferAttribute, BufferGeometry, Mesh } from 'three';
import { solid } from '../core/blocks';
import { hidesView } from '../core/collisions';
import { scene } from '../core/graphics';
import type { Point } from '../core/world_record';
import { TILED_KINDS } from './block_kinds';
import { tiledMaterial } from './tiled_material';

/** Squares that can be shown at once. */
const MOST = 160;
/** Glass, mirrors and lamps have no picture among the tiles. */
const GLASS = TILED_KINDS.indexOf('tileB');
const CORNERS = [
  [-0.5, 0.5],
  [0.5, 0.5],
  [0.5, -0.5],
  [-0.5, -0.5],
] as const;

/** A block under another has no upper face. Where the one above is taken out of the picture, this mesh has it. */
let tops: Mesh | undefined;
const positions = new BufferAttribute(new Float32Array(12 * MOST), 3);
const uvs = new BufferAttribute(new Float32Array(8 * MOST), 2);

function makeTops(): Mesh {
  const geometry = new BufferGeometry();
  const repeat = (values: number[]) =>
    Float32Array.from({ length: 4 * MOST * values.length }, (_, i) => values[i % values.length]!);
  geometry.setAttribute('position', positions);
  geometry.setAttribute('uv', uvs);
  geometry.setAttribute('normal', new BufferAttribute(repeat([0, 1, 0]), 3));
  geometry.setAttribute('color', new BufferAttribute(repeat([1, 1, 1, 1]), 4));
  geometry.setIndex(
    Array.from({ length: MOST }, (_, i) => [0, 1, 2, 0, 2, 3].map(corner => 4 * i + corner)).flat(),
  );
  const mesh = new Mesh(geometry, tiledMaterial());
  mesh.frustumCulled = false;
  mesh.receiveShadow = true;
  scene.add(mesh);
  return mesh;
}

/** Shows the covered squares at this height along the way from one point to another, and so far beside it. */
export function capWalls(height: number, from: Point, to: Point, reach: number): void {
  tops ??= makeTops();
  const y = Math.round(height - 0.5);
  const [dx, dz] = [to.x - from.x, to.z - from.z];
  const length = dx * dx + dz * dz || 1;
  let count = 0;
  for (let x = Math.round(Math.min(from.x, to.x) - reach); x <= Math.max(from.x, to.x) + reach; x++) {
    for (let z = Math.round(Math.min(from.z, to.z) - reach); z <= Math.max(from.z, to.z) + reach; z++) {
      if (count === MOST || !solid.hasAt(x, y + 1, z)) continue;
      if (!hidesView(x, y, z)) continue;
      const along = Math.max(0, Math.min(1, ((x - from.x) * dx + (z - from.z) * dz) / length));
      if (Math.hypot(x - from.x - along * dx, z - from.z - along * dz) > reach) continue;
      const layer = TILED_KINDS.indexOf(solid.kindAt(x, y, z)!);
      for (let i = 0; i < 4; i++) {
        const [cx, cz] = CORNERS[i]!;
        positions.setXYZ(4 * count + i, x + cx, height, z + cz);
        // As the faces of chunks name their picture.
        uvs.setXY(4 * count + i, 4 * (layer < 0 ? GLASS : layer) + 1 + cx + 0.5, cz + 0.5);
      }
      count++;
    }
  }
  tops.visible = count > 0;
  tops.geometry.setDrawRange(0, 6 * count);
  if (count === 0) return;
  positions.needsUpdate = true;
  uvs.needsUpdate = true;
}

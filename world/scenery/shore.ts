import { ClampToEdgeWrapping, DataTexture, LinearFilter, RedFormat, Vector4 } from 'three';
import { CHUNK_SIZE } from '../core/block_map';
import { chunkIndex, solid } from '../core/blocks';
import { W } from '../core/world_record';

/** How far from land the shallows reach, in columns. */
const REACH = 8;

export interface Shore {
  /** 1 on land, falling to 0 where the deep sea begins. */
  nearness: DataTexture;
  /** First column in x and z, then the columns in each direction. */
  area: Vector4;
}

/** Draws a map of the coast as the zone was generated. */
export function mapShore(): Shore {
  const chunks = [...chunkIndex.values()];
  const from = (of: number[]) => Math.min(...of) * CHUNK_SIZE - REACH - 1;
  const to = (of: number[]) => (Math.max(...of) + 1) * CHUNK_SIZE + REACH + 1;
  const columns = chunks.map(chunk => chunk.cx);
  const rows = chunks.map(chunk => chunk.cz);
  const [west, north] = [from(columns), from(rows)];
  const [width, depth] = [to(columns) - west, to(rows) - north];

  const away = new Float32Array(width * depth).fill(REACH);
  for (let z = 0; z < depth; z++) {
    for (let x = 0; x < width; x++) if (solid.hasAt(west + x, W.water, north + z)) away[z * width + x] = 0;
  }
  spread(away, width, 1);
  spread(away, width, -1);

  const nearness = new DataTexture(
    Uint8Array.from(away, far => 255 * (1 - far / REACH)),
    width,
    depth,
    RedFormat,
  );
  nearness.magFilter = LinearFilter;
  nearness.minFilter = LinearFilter;
  nearness.wrapS = ClampToEdgeWrapping;
  nearness.wrapT = ClampToEdgeWrapping;
  nearness.unpackAlignment = 1;
  nearness.needsUpdate = true;
  return { nearness, area: new Vector4(west - 0.5, north - 0.5, width, depth) };
}

/** Carries the distance to land over the map, forwards or backwards. The map's rim is open sea. */
function spread(away: Float32Array, width: number, way: 1 | -1): void {
  const last = away.length - width - 1;
  for (let step = width + 1; step < last; step++) {
    const cell = way === 1 ? step : away.length - 1 - step;
    const before = (offset: number, length: number) => (away[cell - way * offset] as number) + length;
    away[cell] = Math.min(
      away[cell] as number,
      before(1, 1),
      before(width, 1),
      before(width - 1, Math.SQRT2),
      before(width + 1, Math.SQRT2),
    );
  }
}

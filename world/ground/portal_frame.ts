import type { ZoneId } from '../../common/zones';
import { setBlock } from '../core/blocks';
import { W } from '../core/world_record';
import { column, dig, point, reserve } from './builder';

const SIGN_HEIGHT = 3.65;

/**
 * A portal frame on the ground block (x, y, z), walked through along z. A sign of its own height gets a pole,
 * so that portals in rows don't hide each other's names.
 */
export function placePortal(zone: ZoneId, x: number, y: number, z: number, signHeight?: number): void {
  dig(x, y + 1, y + 3, z);
  column(x - 1, y + 1, y + 4, z, 'portalF');
  column(x + 1, y + 1, y + 4, z, 'portalF');
  setBlock(x, y + 4, z, 'portalF');
  reserve(x - 2, x + 2, z - 2, z + 2);
  W.portals.push({ zone, pos: point(x, y + 2, z), ly: signHeight ?? SIGN_HEIGHT });
  if (signHeight !== undefined) {
    for (let k = 5; k < signHeight + 1; k++) setBlock(x, y + k, z, 'portalF');
  }
}

import { isNearOnMap } from '../core/near';
import { parentWin, postToParent } from '../core/parent';
import { setPaused } from '../core/pause';
import { P } from '../core/player';
import { W } from '../core/world_record';

export function shopTarget() {
  const { shop } = W;
  if (!shop || !isNearOnMap(shop.x, shop.z - 0.3, 2.6) || Math.abs(P.pos.y - shop.y) >= 2) return null;
  return { kind: 'shop', text: '[E] Открыть лавку: одежда, скины, плюхи' } as const;
}

/** The main page shows the shop over the world and tells when it is closed. */
export function openShop(): void {
  if (!parentWin) return;
  setPaused(true);
  postToParent({ t: 'shop' });
}

import { ZONE_TITLES, type ZoneId, zoneBuilt } from '../../common/zones';
import { worldClock } from '../core/clock';
import { showMsg } from '../core/hud';
import { isNearOnMap } from '../core/near';
import { parentWin, postToParent } from '../core/parent';
import { paused, setPaused } from '../core/pause';
import { P } from '../core/player';
import { sfx } from '../core/sfx';
import { W } from '../core/world_record';

/** Seconds until portals work. Whoever arrives on one does not go back at once. */
let portalCooldown = 2;

export function tickPortals(dt: number): void {
  portalCooldown -= dt;
  for (const { pos, zone, mesh } of W.portals) {
    if (mesh) mesh.material.opacity = 0.55 + Math.sin(3 * worldClock) * 0.2;
    if (portalCooldown > 0 || paused) continue;
    if (!isNearOnMap(pos.x, pos.z, 0.9) || Math.abs(P.pos.y - pos.y + 1) >= 1.5) continue;
    portalCooldown = 5;
    sfx('portal');
    // Here the portals of shared games join a queue instead.
    travelTo(zone);
  }
}

/** The main page opens the other zone in the place of this page. */
function travelTo(zone: ZoneId): void {
  const title = ZONE_TITLES[zone];
  if (!zoneBuilt(zone)) return showMsg(`⏳ Скоро! «${title}» ещё строится.`, 3);
  if (!parentWin) return;
  setPaused(true);
  showMsg(`Переносимся: ${title}…`, 3);
  postToParent({ t: 'zone', zone });
}

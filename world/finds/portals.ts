import { type ZoneId, zoneFacts } from '../../common/zones';
import { worldClock } from '../core/clock';
import { scene } from '../core/graphics';
import { showMsg } from '../core/hud';
import { isNearOnMap } from '../core/near';
import { parentWin } from '../core/parent';
import { paused } from '../core/pause';
import { P } from '../core/player';
import { sfx } from '../core/sfx';
import { travel } from '../core/travel';
import { type Portal, W } from '../core/world_record';
import { makePortalSign } from '../drawing/labels';
import { queueAtPortal } from '../net/team_queue';
import { makePortalGlass } from './portal_glass';

/** Seconds until portals work. Whoever arrives on one does not go back at once. */
let portalCooldown = 2;

/** The shimmering glass and the sign of a portal whose frame stands. */
export function makePortal(portal: Portal): void {
  const { x, y, z } = portal.pos;
  portal.mesh = makePortalGlass(zoneFacts(portal.zone).colour ?? '#FFFFFF');
  portal.mesh.position.set(x, y + 0.5, z);
  const sign = makePortalSign(portal.zone);
  sign.position.set(x, y + portal.ly, z);
  scene.add(portal.mesh, sign);
}

export function tickPortals(dt: number): void {
  portalCooldown -= dt;
  for (const { pos, zone, mesh } of W.portals) {
    if (mesh) mesh.material.opacity = 0.55 + Math.sin(3 * worldClock) * 0.2;
    if (portalCooldown > 0 || paused) continue;
    if (!isNearOnMap(pos.x, pos.z, 0.9) || Math.abs(P.pos.y - pos.y + 1) >= 1.5) continue;
    portalCooldown = 5;
    sfx('portal');
    if (!queueAtPortal(zone)) travelTo(zone);
  }
}

/** The main page opens the other zone in the place of this page. */
function travelTo(zone: ZoneId): void {
  if (!parentWin) return;
  showMsg(`Переносимся: ${zoneFacts(zone).title}…`, 3);
  travel({ zone });
}

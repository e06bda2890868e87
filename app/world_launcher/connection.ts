import type { Net } from '../../common/messages/visit';
import { API } from '../core/host';
import { myNetId } from '../core/net_id';
import { S } from '../core/profile';
import type { WorldVisitArgs } from '../core/screens';
import { gameServer } from '../core/server_link';
import { toast } from '../core/toast';
import { onlineObstacle } from './availability';
import { firstMode, homeRoom, type Moment } from './network_mode';
import { ownRoom } from './own_room';
import { WORLD, type WorldVisit } from './visit';
import { loadZone } from './zone_page';

export const moment = (): Moment => ({
  now: Date.now(),
  online: onlineObstacle() === null,
  id: myNetId(),
  ...gameServer(),
  ownRoom: url => ownRoom({ url, id: myNetId() }),
});

/** Opens the first page of a visit, with whom it was launched to play. */
export function startVisit(visit: WorldVisit, launch: WorldVisitArgs): void {
  if (launch.host && API?.netHost) return void hostAtHome(visit, API.netHost);
  visit.mode = firstMode(launch, visit.zone, moment());
  loadZone(visit.zone);
}

/** The desktop program opens the room; without one the child plays alone. */
async function hostAtHome(
  visit: WorldVisit,
  netHost: NonNullable<NonNullable<typeof API>['netHost']>,
): Promise<void> {
  visit.hosting = true;
  let net: Net | null = null;
  let failure: unknown;
  try {
    net = homeRoom(await netHost({ name: S.name, game: visit.zone }), myNetId(), visit.zone);
  } catch (error) {
    failure = error;
  }
  if (WORLD !== visit) {
    // The child has left meanwhile. A newer visit may host by now.
    if (net && !WORLD?.hosting) API?.netStop?.();
    return;
  }
  if (!net) {
    visit.hosting = false;
    const reason = failure instanceof Error ? failure.message : failure;
    toast(`Не получилось открыть остров по сети: ${reason}`);
  }
  visit.mode = { ...visit.mode, net };
  loadZone(visit.zone);
}

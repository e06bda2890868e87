import { arcOpen } from '../../arcade/arcade';
import { ARC_GAMES, type ArcadeGameId } from '../../arcade/cabinets';
import { isNearOnMap } from '../../core/near';
import { paused } from '../../core/pause';
import type { Target } from '../../core/target';
import { CABINETS } from './cabinets';
import { TICKETS } from './layout';
import { PARK } from './park';
import { PARK_RIDES } from './rides/table';
import { company, rideMenu } from './together';
import { askForTokens, parkReward, parkTokens, payToken } from './tokens';

const kind = 'park';

/** What E does at the ticket office, at the entrance of a ride or in front of a cabinet. */
export function parkTarget(): Target | null {
  if (paused || PARK.ride) return null;
  const purse = `(у тебя ${PARK.tokens})`;
  if (isNearOnMap(TICKETS.x, TICKETS.z, 2.6)) {
    const text = `[E] 🎟️ Касса: реши задание — получи 2 жетона ${purse}`;
    return { kind, text, act: askForTokens };
  }
  const ride = PARK.rides.find(({ at }) => isNearOnMap(...at, 2.4));
  if (ride) {
    const text = `[E] ${PARK_RIDES[ride.id].label} — одному или вместе · 🎟️ 1 ${purse}`;
    return company.target(ride.id) ?? { kind, text, act: () => rideMenu(ride) };
  }
  const cabinet = CABINETS.find(({ spot }) => isNearOnMap(...spot, 1.7));
  if (!cabinet) return null;
  const text = `[E] 🕹️ ${ARC_GAMES[cabinet.id].title} — играть за 🎟️ 1 ${purse}`;
  return { kind, text, act: () => playArcade(cabinet.id) };
}

/** Friends don't wait for somebody who plays; a token that was paid for the ride comes back. */
function playArcade(id: ArcadeGameId): void {
  company.leave();
  if (payToken()) openArcade(id);
}

/** Its token is paid. */
export const openArcade = (id: ArcadeGameId): void => arcOpen(id, { park: PARK, parkTokens, parkReward });

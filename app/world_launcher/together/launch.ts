import type { ZoneId } from '../../../common/zones';
import { go, lazy } from '../../core/router';
import type { WorldVisitArgs } from '../../core/screens';
import { isWorldGame } from './games';

/** Opens a game in the 3D world. */
export function launch(game: ZoneId, how: WorldVisitArgs): void {
  go('world', game === 'island' ? how : { zone: game, ...how });
}

const openCampfire = lazy(
  () => import('../../campfire/join'),
  (camp, [url, label]: [url: string, label: string | undefined]) => camp.coopJoin(url, label),
);

/** Goes to friends who are in a room already; the label tells a child whose it is. */
export function enterRoom(game: string, url: string, label?: string): void {
  if (isWorldGame(game)) launch(game, { net: { url } });
  else void openCampfire([url, label]);
}

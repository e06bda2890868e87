import { type ZoneId, zoneFacts } from '../../../common/zones';
import { go } from '../../core/router';
import type { WorldVisitArgs } from '../../core/screens';
import { toast } from '../../core/toast';
import { sayComing } from '../availability';
import { isWorldGame } from './games';

/** Opens a game in the 3D world, or says that it is still being built. */
export function launch(game: ZoneId, how: WorldVisitArgs): void {
  if (!zoneFacts(game).stands) return sayComing(game);
  go('world', game === 'island' ? how : { zone: game, ...how });
}

/** Goes to friends who are in a room already. */
export function enterRoom(game: string, url: string): void {
  if (isWorldGame(game)) launch(game, { net: { url } });
  // Here: the campfire on the page without 3D.
  else toast('⏳ Скоро! К этой игре пока нельзя присоединиться.');
}
